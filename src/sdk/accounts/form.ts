import { fetchText, type TextResponse } from '#sdk/fetchText.ts';
import { createLogger } from '#sdk/logger.ts';
import { rejectResponse } from '#sdk/rejectResponse.ts';

export type Fields = Record<string, string>;
export type ResponseBody = Record<string, unknown> & { error?: unknown };

export interface Reply {
  body: ResponseBody;
  isRefused: boolean;
}

const logger = createLogger('internal.account');

const encodeForm = (fields: Fields) =>
  Object.entries(fields)
    .map((field) => field.map(encodeURIComponent).join('='))
    .join('&');

function parseBody(text: string): ResponseBody {
  try {
    return Object(JSON.parse(text));
  } catch {
    // Don't log the parser's error: it quotes the response, which may contain tokens.
    return rejectResponse('the response of the accounts service is not valid JSON');
  }
}

/** Responses contain tokens, so only the URL and the error may be logged. */
async function send(label: string, url: string, request: RequestInit): Promise<Reply> {
  let response: TextResponse;
  try {
    response = await fetchText(url, request);
  } catch (cause) {
    // Platforms use different texts for network errors, but screens look for this one.
    throw new Error('Network request failed', { cause });
  }
  const body = parseBody(response.text);
  logger.info(label, url, ...(body.error ? [body.error] : []));
  return { body, isRefused: !response.ok };
}

export const postForm = (
  label: string,
  url: string,
  fields: Fields,
  authorization?: string,
): Promise<Reply> =>
  send(label, url, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/x-www-form-urlencoded; charset=utf-8',
      ...(authorization && { authorization }),
    },
    body: encodeForm(fields),
  });

export const getJson = (label: string, url: string, authorization: string): Promise<Reply> =>
  send(label, url, { headers: { authorization } });
