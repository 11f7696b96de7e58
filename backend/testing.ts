import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Client, credentials, Metadata } from '@grpc/grpc-js';
import { afterAll, afterEach, beforeAll } from 'vitest';
import type { Init, MessageType } from '#messages/message.ts';
import { type Backend, type BackendOptions, startBackend } from './index.ts';
import { OF_TESTS } from './lean.ts';

/** A backend for the tests of one file, in a folder of its own. */
export function withBackend(options: Omit<BackendOptions, 'dataDir'> = {}) {
  const dataDir = mkdtempSync(join(tmpdir(), 'backend-'));
  const held = {} as { backend: Backend; restart(): Promise<void> };
  held.restart = async () => {
    await held.backend.stop();
    held.backend = await startBackend({ ...options, dataDir });
  };
  beforeAll(async () => {
    held.backend = await startBackend({ ...options, dataDir });
  });
  afterEach(() => held.backend.faults.clear());
  afterAll(async () => {
    await held.backend.stop();
    rmSync(dataDir, { recursive: true });
  });
  return held;
}

type Answer = Record<string, string> & { identities?: string[] };

/** Sends a form as the app does: each part percent-encoded, a space as %20. */
export async function postForm(address: string, form: Record<string, string>, token?: string) {
  const response = await fetch(address, {
    method: 'POST',
    headers: {
      'content-type': 'application/x-www-form-urlencoded; charset=utf-8',
      ...(token && { authorization: `Bearer ${token}` }),
    },
    body: Object.entries(form)
      .map((pair) => pair.map(encodeURIComponent).join('='))
      .join('&'),
  });
  return (await response.json()) as Answer;
}

export const claimsOf = ({ access_token }: Answer) =>
  JSON.parse(Buffer.from(access_token.split('.')[1], 'base64url').toString());

interface TypedMethod<Req extends object, Res extends object> {
  path: string;
  request: MessageType<Req>;
  response: MessageType<Res>;
  stream: boolean;
}

/** Calls the backend over the wire, as the holder of `token`. */
export function createCaller(address: string, token = '') {
  const client = new Client(address, credentials.createInsecure(), { 'grpc.enable_http_proxy': 0 });
  const metadata = new Metadata();
  metadata.set(OF_TESTS, 'yes');
  if (token) metadata.set('authorization', `Bearer ${token}`);
  return {
    call<Req extends object, Res extends object>(
      { path, request, response }: TypedMethod<Req, Res>,
      message: NoInfer<Init<Req>>,
    ) {
      return new Promise<Res>((resolve, reject) => {
        client.makeUnaryRequest(
          path,
          (value: Init<Req>) => Buffer.from(request.encode(value)),
          (bytes: Buffer) => response.decode(bytes),
          message,
          metadata,
          (error, answer) => (answer ? resolve(answer) : reject(error)),
        );
      });
    },
    async stream<Req extends object, Res extends object>(
      { path, request, response }: TypedMethod<Req, Res>,
      message: NoInfer<Init<Req>>,
      received: Res[] = [],
    ) {
      const answers = client.makeServerStreamRequest(
        path,
        (value: Init<Req>) => Buffer.from(request.encode(value)),
        (bytes: Buffer) => response.decode(bytes),
        message,
        metadata,
      );
      for await (const answer of answers) received.push(answer as Res);
      return received;
    },
    close: () => client.close(),
  };
}
