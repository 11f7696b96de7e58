import * as grpc from '@grpc/grpc-js';
import type { Emit } from './index.ts';

const keepBytes = (bytes: Buffer) => bytes;

function metadataOf(headers: Record<string, string>): grpc.Metadata {
  const metadata = new grpc.Metadata();
  for (const [name, value] of Object.entries(headers)) metadata.set(name, value);
  return metadata;
}

/** Connections to this machine are not encrypted. */
export function createGrpc(emit: Emit) {
  const clients = new Map<string, grpc.Client>();

  function clientFor(address: string): grpc.Client {
    if (!address) throw new Error('no address for this service');
    let client = clients.get(address);
    if (!client) {
      const isLoopback = /^(127\.0\.0\.1|localhost|\[::1\]):\d+$/.test(address);
      const credentials = isLoopback
        ? grpc.credentials.createInsecure()
        : grpc.credentials.createSsl();
      client = new grpc.Client(address, credentials, {
        'grpc.max_receive_message_length': 64 << 20,
        // A proxy can't connect to this machine.
        ...(isLoopback && { 'grpc.enable_http_proxy': 0 }),
        'grpc.initial_reconnect_backoff_ms': 200,
        'grpc.max_reconnect_backoff_ms': 2000,
      });
      clients.set(address, client);
    }
    return client;
  }

  const callOptions = (timeout: number) => (timeout > 0 ? { deadline: Date.now() + timeout } : {});

  return {
    unary: (
      address: string,
      path: string,
      body: string,
      timeout: number,
      headers: Record<string, string>,
    ) =>
      new Promise<string>((resolve, reject) => {
        clientFor(address).makeUnaryRequest(
          path,
          keepBytes,
          keepBytes,
          Buffer.from(body, 'base64'),
          metadataOf(headers),
          callOptions(timeout),
          (error, response) =>
            error ? reject(error) : resolve((response ?? Buffer.alloc(0)).toString('base64')),
        );
      }),

    async stream(
      address: string,
      path: string,
      body: string,
      timeout: number,
      headers: Record<string, string>,
      streamId: number | string,
    ) {
      const call = clientFor(address).makeServerStreamRequest(
        path,
        keepBytes,
        keepBytes,
        Buffer.from(body, 'base64'),
        metadataOf(headers),
        callOptions(timeout),
      );
      let hasEnded = false;
      const end = (error?: string) => {
        if (hasEnded) return;
        hasEnded = true;
        emit('ServerStreamData', { streamId, done: true, ...(error !== undefined && { error }) });
      };
      call.on('data', (data: Buffer) =>
        emit('ServerStreamData', { streamId, done: false, data: data.toString('base64') }),
      );
      call.on('error', (error) => end(error.message));
      call.on('end', () => end());
    },

    close() {
      for (const client of clients.values()) client.close();
      clients.clear();
    },
  };
}
