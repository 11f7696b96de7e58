import { inTime } from './inTime.ts';

export interface Fetched {
  ok: boolean;
  status: number;
  text: string;
}

async function read(address: string, request: RequestInit): Promise<Fetched> {
  const response = await fetch(address, request);
  return { ok: response.ok, status: response.status, text: await response.text() };
}

/** The whole answer, in time. */
export const fetchText = (address: string, request: RequestInit): Promise<Fetched> =>
  inTime(read(address, request));
