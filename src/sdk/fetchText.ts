import { withTimeout } from './timeout.ts';

export interface TextResponse {
  ok: boolean;
  status: number;
  text: string;
}

async function fetchBody(url: string, request: RequestInit): Promise<TextResponse> {
  const response = await fetch(url, request);
  return { ok: response.ok, status: response.status, text: await response.text() };
}

/** Throws if the whole response doesn't arrive in time. */
export const fetchText = (url: string, request: RequestInit): Promise<TextResponse> =>
  withTimeout(fetchBody(url, request));
