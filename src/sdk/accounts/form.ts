import { type Fetched, fetchText } from '#sdk/fetchText.ts';
import { createLogger } from '#sdk/logger.ts';
import { refuseAnswer } from '#sdk/refuseAnswer.ts';

export type Fields = Record<string, string>;
export type Answer = Record<string, unknown> & { error?: unknown };

export interface Reply {
  answer: Answer;
  isRefused: boolean;
}

const logger = createLogger('internal.account');

const body = (fields: Fields) =>
  Object.entries(fields)
    .map((field) => field.map(encodeURIComponent).join('='))
    .join('&');

function parse(text: string): Answer {
  try {
    return Object(JSON.parse(text));
  } catch {
    // The parser's own error quotes the answer.
    return refuseAnswer('the answer of the accounts service is no JSON');
  }
}

/** Answers carry tokens: only the address and the error may be logged. */
async function send(label: string, address: string, request: RequestInit): Promise<Reply> {
  let reply: Fetched;
  try {
    reply = await fetchText(address, request);
  } catch (cause) {
    // Each platform has its own words for it; screens look for these.
    throw new Error('Network request failed', { cause });
  }
  const answer = parse(reply.text);
  logger.info(label, address, ...(answer.error ? [answer.error] : []));
  return { answer, isRefused: !reply.ok };
}

export const postForm = (
  label: string,
  address: string,
  fields: Fields,
  authorization?: string,
): Promise<Reply> =>
  send(label, address, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/x-www-form-urlencoded; charset=utf-8',
      ...(authorization && { authorization }),
    },
    body: body(fields),
  });

export const get = (label: string, address: string, authorization: string): Promise<Reply> =>
  send(label, address, { headers: { authorization } });
