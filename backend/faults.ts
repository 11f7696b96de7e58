import { setTimeout as wait } from 'node:timers/promises';

/**
 * What is to go wrong with a call:
 * - fail: it is refused with `status` (a gRPC status number, or an HTTP status for a path) and
 *   `message`; an empty message makes an answer without "error" over HTTP;
 * - delay: it is answered after `delay` milliseconds;
 * - drop: the connection is lost before the call is carried out;
 * - cut: it is carried out and the connection is lost before the answer is complete;
 * - lie: it is answered with the bytes of `message` as if all were well. By default that is the page
 *   with which a hotel's network answers everything; an empty one is a message without any field.
 */
export interface Fault {
  kind: 'fail' | 'delay' | 'drop' | 'cut' | 'lie';
  status?: number;
  message?: string;
  delay?: number;
  /** How many calls it meets; all of them when absent. */
  times?: number;
}

const kinds = ['fail', 'delay', 'drop', 'cut', 'lie'];

export const lieOf = ({ message = '<html>Sign in to this network</html>' }: Fault): Buffer =>
  Buffer.from(message);

const isCount = (value: unknown) =>
  value === undefined || (Number.isInteger(value) && Number(value) >= 0);

export function readFault(value: unknown): Fault {
  const { kind, status, message, delay, times } = (value ?? {}) as Fault;
  const isSound =
    kinds.includes(kind) &&
    [status, delay, times].every(isCount) &&
    (message === undefined || typeof message === 'string');
  if (!isSound) throw new TypeError('not a fault');
  return { kind, status, message, delay, times };
}

/** Faults by call: "kavuni.v2.ApiService/GetProfile", "/accounts/login", or "*" for every call. */
export class Faults {
  private readonly byCall = new Map<string, Fault>();
  private readonly stopped = new AbortController();

  set(call: string, fault: Fault) {
    this.byCall.set(call, { ...fault });
  }

  clear(call?: string) {
    if (call === undefined) this.byCall.clear();
    else this.byCall.delete(call);
  }

  list() {
    return Object.fromEntries(this.byCall);
  }

  /** The fault that meets this call, if any; a delay is over when this resolves. */
  async meet(call: string): Promise<Fault | undefined> {
    const key = this.byCall.has(call) ? call : '*';
    const fault = this.byCall.get(key);
    if (!fault) return undefined;
    if (fault.times !== undefined) {
      fault.times -= 1;
      if (fault.times <= 0) this.byCall.delete(key);
    }
    if (fault.delay) {
      await wait(fault.delay, undefined, { signal: this.stopped.signal }).catch(() => {});
      if (this.stopped.signal.aborted) return { kind: 'drop' };
    }
    return fault;
  }

  /** Lets go of the calls that are still held back. */
  stop() {
    this.stopped.abort();
  }
}
