import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { IncomingMessage, OutgoingHttpHeaders, ServerResponse } from 'node:http';
import { pipeline } from 'node:stream/promises';
import { contentTypeOf } from './contentTypes.ts';

/**
 * Reads the range of bytes that a video player requests: "bytes=100-199" or "bytes=100-". Returns
 * `undefined` for other formats, and for a range after the end of the file. The whole file is sent
 * then.
 */
function readRange(header: string | undefined, size: number) {
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(header ?? '') ?? [];
  const start = Number(from);
  const end = Math.min(to ? Number(to) : size - 1, size - 1);
  return start <= end ? { start, end } : undefined;
}

/** Sends a file, or the requested part of it. Throws if the file does not exist. */
export async function streamFile(
  request: IncomingMessage,
  response: ServerResponse,
  path: string,
  headers: OutgoingHttpHeaders,
) {
  const { size } = await stat(path);
  const range = readRange(request.headers.range, size);
  response.writeHead(range ? 206 : 200, {
    ...headers,
    'content-type': contentTypeOf(path),
    'content-length': range ? range.end - range.start + 1 : size,
    ...(range && { 'content-range': `bytes ${range.start}-${range.end}/${size}` }),
    'accept-ranges': 'bytes',
  });
  await pipeline(createReadStream(path, range), response);
}
