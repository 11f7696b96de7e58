import { fromBase64, toBase64 } from '#messages/base64.ts';
import type { Init, Method } from '#messages/message.ts';
import {
  GrpcModule,
  type Headers,
  onStreamFrame,
  openConnection,
  type StreamFrame,
} from '#sdk/native/grpc.ts';
import { hasStatus } from '../failure.ts';
import { rejectResponse } from '../rejectResponse.ts';
import { prepareTokenRefresh } from '../session/index.ts';
import { RESPONSE_TIMEOUT_MS, timeoutError, withTimeout } from '../timeout.ts';
import { checkRecords } from './records.ts';

export interface CallOptions {
  /** Milliseconds to wait for the response, or for each message of a stream. */
  timeout?: number;
  /** Called after each message of a stream. May return another timeout for the next message. */
  getNextTimeout?: () => number | undefined;
  headers?: Headers;
}

/** `done` is true in the last call. After an error with `done` false, more messages may follow. */
export type StreamCallback<T> = (done: boolean, error?: Error, message?: T) => void;

const PROXY_KEY = 'proxy';
/** This file handles timeouts itself. */
const NO_NATIVE_TIMEOUT = 0;
const hosts = new Map<string, string>();
const connections = new Set<string>();
const frameHandlers = new Map<number, (frame: StreamFrame) => void>();
/** Negative until the first connection, which subscribes to the frames of all streams. */
let lastStreamId = -10;

/** Sets the addresses for clients created from now on. Services missing here keep their address. */
export function updateServiceAddresses(proxy: string, services: Record<string, string> = {}): void {
  hosts.set(PROXY_KEY, proxy);
  for (const [key, address] of Object.entries(services)) hosts.set(key, address);
}

let hold: Promise<unknown> | undefined;

/**
 * Delays unary calls, but not streams, until the promise is resolved or rejected. Calls that have to
 * wait longer than their timeout fail.
 */
export function holdCalls(until: Promise<unknown>): void {
  const release = () => {
    if (hold === currentHold) hold = undefined;
  };
  const currentHold = until.then(release, release);
  hold = currentHold;
}

export const addressOf = (hostKey?: string): string =>
  (hostKey && hosts.get(hostKey)) || hosts.get(PROXY_KEY) || '';

export function connect(service: string, address: string, insecure: boolean): void {
  if (!address) {
    console.error(`${service} host is undefined`);
    return;
  }
  if (lastStreamId < 0) {
    lastStreamId = 0;
    onStreamFrame((frame) => {
      const handleFrame = frameHandlers.get(frame.streamId);
      if (frame.done) frameHandlers.delete(frame.streamId);
      handleFrame?.(frame);
    });
  }
  const connection = service + address;
  if (connections.has(connection)) return;
  openConnection(service, address, insecure);
  connections.add(connection);
}

function logFailure(host: string, { path }: { path: string }): void {
  const [service, method] = path.slice(path.lastIndexOf('.') + 1).split('/');
  console.warn('host', host, `service=${service} method=${method} failed`);
}

let responseCount = 0;

/** Returns how many unary calls have succeeded. If the number rises, the services are reachable. */
export const countResponses = (): number => responseCount;

function decode<Res extends object>({ response }: Method<object, Res>, data: string): Res {
  let message: Res;
  try {
    message = response.decode(fromBase64(data));
  } catch (error) {
    return rejectResponse(`the response is not a valid ${response.typeName}: ${error}`);
  }
  return checkRecords(response, message);
}

/** With a wrong clock, the app may refresh a token too late, after it has expired. */
const isTokenRefused = (error: unknown) => hasStatus(error, 'UNAUTHENTICATED');

const tryRefreshToken = (
  refreshToken: () => Promise<boolean>,
  timeoutMs: number,
): Promise<boolean> => withTimeout(refreshToken(), timeoutMs).catch(() => false);

export async function unary<Req extends object, Res extends object>(
  host: string,
  method: Method<Req, Res>,
  request: Init<Req>,
  options: CallOptions = {},
): Promise<Res> {
  const { headers = {} } = options;
  const timeout = options.timeout || RESPONSE_TIMEOUT_MS;
  const encodedRequest = toBase64(method.request.encode(request));
  const send = () =>
    withTimeout(
      GrpcModule.unaryCustomHeader(host, method.path, encodedRequest, NO_NATIVE_TIMEOUT, headers),
      timeout,
    );
  try {
    if (hold) await withTimeout(hold, timeout);
    const refreshToken = prepareTokenRefresh();
    const data = await send().catch(async (error) => {
      if (isTokenRefused(error) && (await tryRefreshToken(refreshToken, timeout))) return send();
      throw error;
    });
    const response = decode(method, data ?? '');
    responseCount += 1;
    return response;
  } catch (error) {
    logFailure(host, method);
    throw error;
  }
}

export function serverStream<Req extends object, Res extends object>(
  host: string,
  method: Method<Req, Res>,
  request: Init<Req>,
  callback: StreamCallback<Res>,
  options: CallOptions = {},
  canRetry = true,
): void {
  const { headers = {} } = options;
  const encodedRequest = toBase64(method.request.encode(request));
  lastStreamId += 1;
  const reportError = (done: boolean, error: Error) => {
    logFailure(host, method);
    callback(done, error);
  };
  const streamId = lastStreamId;
  const onTimeout = () => {
    frameHandlers.delete(streamId);
    reportError(true, timeoutError());
  };
  const timeout = options.timeout || RESPONSE_TIMEOUT_MS;
  const startTimer = (ms: number) => setTimeout(onTimeout, ms);
  const refreshToken = prepareTokenRefresh();
  let hasStarted = false;
  let timer = startTimer(timeout);
  const handleFrame = ({ done, data, error }: StreamFrame) => {
    if (error) {
      const failure = new Error(error);
      if (hasStarted || !canRetry || !isTokenRefused(failure)) return reportError(done, failure);
      frameHandlers.delete(streamId);
      tryRefreshToken(refreshToken, timeout).then((isNew) =>
        isNew
          ? serverStream(host, method, request, callback, options, false)
          : reportError(true, failure),
      );
      return;
    }
    hasStarted = true;
    if (!data) return done ? callback(true) : undefined;
    let response: Res;
    try {
      response = decode(method, data);
    } catch (decodeError) {
      return reportError(done, decodeError as Error);
    }
    callback(done, undefined, response);
  };
  frameHandlers.set(streamId, (frame) => {
    clearTimeout(timer);
    handleFrame(frame);
    // Start the timer only now, because an old phone may need long to handle a message, and
    // `getNextTimeout` may depend on that message.
    if (frameHandlers.has(streamId)) timer = startTimer(options.getNextTimeout?.() ?? timeout);
  });
  GrpcModule.serverStream(host, method.path, encodedRequest, NO_NATIVE_TIMEOUT, headers, streamId);
}
