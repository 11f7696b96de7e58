import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Client, credentials, Metadata } from '@grpc/grpc-js';
import { afterAll, afterEach, beforeAll } from 'vitest';
import type { Init, MessageType } from '#messages/message.ts';
import { type Backend, startBackend } from './index.ts';
import { COMPLETE_RESPONSES_HEADER } from './lean.ts';

/** Runs a backend with an empty folder during the tests of a file. */
export function withBackend() {
  const dataDir = mkdtempSync(join(tmpdir(), 'backend-'));
  const fixture = {} as { backend: Backend; restart(): Promise<void> };
  fixture.restart = async () => {
    await fixture.backend.stop();
    fixture.backend = await startBackend({ dataDir });
  };
  beforeAll(async () => {
    fixture.backend = await startBackend({ dataDir });
  });
  afterEach(() => fixture.backend.faults.clear());
  afterAll(async () => {
    await fixture.backend.stop();
    rmSync(dataDir, { recursive: true });
  });
  return fixture;
}

type AccountsResponse = Record<string, string> & { identities?: string[] };

/** Sends a form with the same encoding as the app: a space becomes "%20", not "+". */
export async function postForm(url: string, form: Record<string, string>, token?: string) {
  const response = await fetch(url, {
    method: 'POST',
    headers: {
      'content-type': 'application/x-www-form-urlencoded; charset=utf-8',
      ...(token && { authorization: `Bearer ${token}` }),
    },
    body: Object.entries(form)
      .map((pair) => pair.map(encodeURIComponent).join('='))
      .join('&'),
  });
  return (await response.json()) as AccountsResponse;
}

export const claimsOf = ({ access_token }: AccountsResponse) =>
  JSON.parse(Buffer.from(access_token.split('.')[1], 'base64url').toString());

interface TypedMethod<Req extends object, Res extends object> {
  path: string;
  request: MessageType<Req>;
  response: MessageType<Res>;
  stream: boolean;
}

/** Returns functions that call the backend over gRPC. */
export function createCaller(address: string, token = '') {
  const client = new Client(address, credentials.createInsecure(), { 'grpc.enable_http_proxy': 0 });
  const metadata = new Metadata();
  metadata.set(COMPLETE_RESPONSES_HEADER, 'yes');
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
          (error, result) => (result ? resolve(result) : reject(error)),
        );
      });
    },
    async stream<Req extends object, Res extends object>(
      { path, request, response }: TypedMethod<Req, Res>,
      message: NoInfer<Init<Req>>,
      received: Res[] = [],
    ) {
      const results = client.makeServerStreamRequest(
        path,
        (value: Init<Req>) => Buffer.from(request.encode(value)),
        (bytes: Buffer) => response.decode(bytes),
        message,
        metadata,
      );
      for await (const result of results) received.push(result as Res);
      return received;
    },
    close: () => client.close(),
  };
}
