import {
  type Metadata,
  type MethodDefinition,
  Server,
  ServerCredentials,
  type ServerUnaryCall,
  type ServerWritableStream,
  status,
  type UntypedServiceImplementation,
} from '@grpc/grpc-js';
import { services } from '#messages/generated/services.ts';
import type { Init, MessageType, Method } from '#messages/message.ts';
import type { Account } from './accounts/accounts.ts';
import { type Fault, type Faults, fakeResponse } from './faults.ts';
import { COMPLETE_RESPONSES_HEADER, encodeLean } from './lean.ts';

export class RpcError extends Error {
  constructor(
    readonly code: status,
    message: string,
  ) {
    super(message);
  }
}

interface Caller {
  /** Throws UNAUTHENTICATED if the access token isn't valid. */
  account(): Account;
}

type MessageOf<T> = T extends MessageType<infer M> ? M : never;
type ResponseOf<M extends { response: unknown; stream: boolean }> = M['stream'] extends true
  ? Iterable<Init<MessageOf<M['response']>>>
  : Init<MessageOf<M['response']>>;

/** Handlers by method. Calls of methods without a handler fail with UNIMPLEMENTED. */
export type Handlers<S extends keyof typeof services> = {
  [M in keyof (typeof services)[S]]?: (typeof services)[S][M] extends infer D extends {
    request: unknown;
    response: unknown;
    stream: boolean;
  }
    ? (request: MessageOf<D['request']>, caller: Caller) => ResponseOf<D>
    : never;
};

export type AllHandlers = { [S in keyof typeof services]?: Handlers<S> };

type AnyHandler = (request: object, caller: Caller) => object;
type Call = ServerUnaryCall<Buffer, Buffer> | ServerWritableStream<Buffer, Buffer>;

const lostConnection = new RpcError(status.UNAVAILABLE, 'connection lost');

function throwFault(fault: Fault | undefined) {
  if (fault?.kind === 'fail') {
    const code = fault.status && fault.status in status ? fault.status : status.UNAVAILABLE;
    throw new RpcError(code, fault.message ?? 'service unavailable');
  }
  if (fault?.kind === 'drop') throw lostConnection;
}

function decodeRequest(method: Method, bytes: Buffer) {
  try {
    return method.request.decode(bytes);
  } catch {
    throw new RpcError(status.INVALID_ARGUMENT, 'request cannot be decoded');
  }
}

function toStatus(error: unknown, path: string) {
  if (error instanceof RpcError) return { code: error.code, details: error.message };
  console.error(`backend: ${path} failed`, error);
  return { code: status.INTERNAL, details: 'internal error' };
}

export function createRpcServer(
  handlers: AllHandlers,
  faults: Faults,
  findAccount: (authorization: string | undefined) => Account | undefined,
) {
  const callerOf = (metadata: Metadata): Caller => ({
    account() {
      const account = findAccount(metadata.get('authorization')[0]?.toString());
      if (!account) throw new RpcError(status.UNAUTHENTICATED, 'access token is not valid');
      return account;
    },
  });

  async function handleCall(method: Method, handler: AnyHandler, call: Call) {
    const fault = await faults.takeFault(method.path.slice(1));
    throwFault(fault);
    if (fault?.kind === 'lie') return { encoded: [fakeResponse(fault)], isCut: false };
    const result = handler(decodeRequest(method, call.request), callerOf(call.metadata));
    const messages = method.stream ? [...(result as Iterable<object>)] : [result];
    const isTestCall = call.metadata.get(COMPLETE_RESPONSES_HEADER).length > 0;
    const encoded = messages.map((message) =>
      isTestCall ? Buffer.from(method.response.encode(message)) : encodeLean(method, message),
    );
    return { encoded, isCut: fault?.kind === 'cut' };
  }

  const server = new Server({ 'grpc.max_receive_message_length': 4 * 1024 * 1024 });
  for (const [name, service] of Object.entries(handlers)) {
    const definition: Record<string, MethodDefinition<Buffer, Buffer>> = {};
    const implementation: UntypedServiceImplementation = {};
    for (const [key, handler] of Object.entries(service)) {
      const methods = services[name as keyof typeof services] as unknown as Record<string, Method>;
      const method = methods[key];
      const keepBytes = (bytes: Buffer) => bytes;
      definition[key] = {
        path: method.path,
        requestStream: false,
        responseStream: method.stream,
        requestSerialize: keepBytes,
        requestDeserialize: keepBytes,
        responseSerialize: keepBytes,
        responseDeserialize: keepBytes,
      };
      implementation[key] = method.stream
        ? async (call: ServerWritableStream<Buffer, Buffer>) => {
            try {
              const { encoded, isCut } = await handleCall(method, handler as AnyHandler, call);
              const sentMessages = isCut ? encoded.slice(0, encoded.length / 2) : encoded;
              for (const message of sentMessages) call.write(message);
              if (isCut) throw lostConnection;
              call.end();
            } catch (error) {
              call.emit('error', toStatus(error, method.path));
            }
          }
        : async (
            call: ServerUnaryCall<Buffer, Buffer>,
            callback: (error: object | null, response?: Buffer) => void,
          ) => {
            try {
              const { encoded, isCut } = await handleCall(method, handler as AnyHandler, call);
              if (isCut) throw lostConnection;
              callback(null, encoded[0]);
            } catch (error) {
              callback(toStatus(error, method.path));
            }
          };
    }
    server.addService(definition, implementation);
  }

  return {
    listen: (host: string, port: number) =>
      new Promise<number>((resolve, reject) => {
        server.bindAsync(`${host}:${port}`, ServerCredentials.createInsecure(), (error, bound) =>
          error ? reject(error) : resolve(bound),
        );
      }),
    stop: () => server.forceShutdown(),
  };
}
