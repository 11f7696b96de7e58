import { fromBase64, toBase64 } from '#messages/base64.ts';
import type { Init, Method } from '#messages/message.ts';
import {
  GrpcModule,
  type Headers,
  onStreamFrame,
  openConnection,
  type StreamFrame,
} from '#sdk/native/grpc.ts';
import { isRefusedAs } from '../failure.ts';
import { ANSWER_LIMIT, inTime, noAnswer } from '../inTime.ts';
import { refuseAnswer } from '../refuseAnswer.ts';
import { watchToken } from '../session/index.ts';
import { checkRecords } from './records.ts';

export interface CallOptions {
  /** In milliseconds; of a stream, how long it may pause. */
  timeout?: number;
  /** Another limit for the next message of a stream, asked for whenever one has been taken. */
  pause?: () => number | undefined;
  headers?: Headers;
}

/** `done` marks the last call. An error need not be the last one. */
export type StreamCallback<T> = (done: boolean, error?: Error, message?: T) => void;

const PROXY = 'proxy';
/** For the native side: how long an answer is waited for is the app's own matter. */
const NO_LIMIT = 0;
const hosts = new Map<string, string>();
const connections = new Set<string>();
const streams = new Map<number, (frame: StreamFrame) => void>();
let lastStreamId = -10;

/** Clients built from now on use these; a service that is not named keeps its address. */
export function updateServiceAddresses(proxy: string, services: Record<string, string> = {}): void {
  hosts.set(PROXY, proxy);
  for (const [key, address] of Object.entries(services)) hosts.set(key, address);
}

let ready: Promise<unknown> | undefined;

/** Calls that begin before this is over wait for it, whichever way it ends. */
export function holdCalls(until: Promise<unknown>): void {
  const over = () => {
    if (ready === held) ready = undefined;
  };
  const held = until.then(over, over);
  ready = held;
}

export const addressOf = (hostKey?: string): string =>
  (hostKey && hosts.get(hostKey)) || hosts.get(PROXY) || '';

export function connect(service: string, address: string, insecure: boolean): void {
  if (!address) {
    console.error(`${service} host is undefined`);
    return;
  }
  if (lastStreamId < 0) {
    lastStreamId = 0;
    onStreamFrame((frame) => {
      const take = streams.get(frame.streamId);
      if (frame.done) streams.delete(frame.streamId);
      take?.(frame);
    });
  }
  const connection = service + address;
  if (connections.has(connection)) return;
  openConnection(service, address, insecure);
  connections.add(connection);
}

function warn(host: string, { path }: { path: string }): void {
  const [service, method] = path.slice(path.lastIndexOf('.') + 1).split('/');
  console.warn('host', host, `service=${service} method=${method} failed`);
}

let answers = 0;

/** Tells, asked twice, whether the services are still there. */
export const countAnswers = (): number => answers;

function decode<Res extends object>({ response }: Method<object, Res>, data: string): Res {
  let answer: Res;
  try {
    answer = response.decode(fromBase64(data));
  } catch (error) {
    return refuseAnswer(`the answer is no ${response.typeName}: ${error}`);
  }
  return checkRecords(response, answer);
}

/** A token may end before the phone expects it: its clock may be wrong. */
const isTokenRefused = (error: unknown) => isRefusedAs(error, 'UNAUTHENTICATED');

const hasNewToken = (renewed: () => Promise<boolean>, limit: number): Promise<boolean> =>
  inTime(renewed(), limit).catch(() => false);

export async function unary<Req extends object, Res extends object>(
  host: string,
  method: Method<Req, Res>,
  request: Init<Req>,
  options: CallOptions = {},
): Promise<Res> {
  const { headers = {} } = options;
  const timeout = options.timeout || ANSWER_LIMIT;
  const message = toBase64(method.request.encode(request));
  const ask = () =>
    inTime(GrpcModule.unaryCustomHeader(host, method.path, message, NO_LIMIT, headers), timeout);
  try {
    if (ready) await inTime(ready, timeout);
    const renewed = watchToken();
    const data = await ask().catch(async (error) => {
      if (isTokenRefused(error) && (await hasNewToken(renewed, timeout))) return ask();
      throw error;
    });
    const answer = decode(method, data ?? '');
    answers += 1;
    return answer;
  } catch (error) {
    warn(host, method);
    throw error;
  }
}

export function serverStream<Req extends object, Res extends object>(
  host: string,
  method: Method<Req, Res>,
  request: Init<Req>,
  callback: StreamCallback<Res>,
  options: CallOptions = {},
  isFirstTry = true,
): void {
  const { headers = {} } = options;
  const message = toBase64(method.request.encode(request));
  lastStreamId += 1;
  const fail = (done: boolean, error: Error) => {
    warn(host, method);
    callback(done, error);
  };
  const streamId = lastStreamId;
  const giveUp = () => {
    streams.delete(streamId);
    fail(true, noAnswer());
  };
  const limit = options.timeout || ANSWER_LIMIT;
  const watch = (pause: number) => setTimeout(giveUp, pause);
  const renewed = watchToken();
  let isBegun = false;
  let timer = watch(limit);
  const take = ({ done, data, error }: StreamFrame) => {
    if (error) {
      const failure = new Error(error);
      if (isBegun || !isFirstTry || !isTokenRefused(failure)) return fail(done, failure);
      streams.delete(streamId);
      hasNewToken(renewed, limit).then((isNew) =>
        isNew ? serverStream(host, method, request, callback, options, false) : fail(true, failure),
      );
      return;
    }
    isBegun = true;
    if (!data) return done ? callback(true) : undefined;
    let answer: Res;
    try {
      answer = decode(method, data);
    } catch (broken) {
      return fail(done, broken as Error);
    }
    callback(done, undefined, answer);
  };
  streams.set(streamId, (frame) => {
    clearTimeout(timer);
    take(frame);
    // Only now: an old phone may need long for what has come, which also tells what is still to come.
    if (streams.has(streamId)) timer = watch(options.pause?.() ?? limit);
  });
  GrpcModule.serverStream(host, method.path, message, NO_LIMIT, headers, streamId);
}
