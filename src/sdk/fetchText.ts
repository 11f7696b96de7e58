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

/** Fetches a URL and reads the whole response. Throws if that takes too long. */
export const fetchText = (url: string, request: RequestInit): Promise<TextResponse> =>
  withTimeout(fetchBody(url, request));
