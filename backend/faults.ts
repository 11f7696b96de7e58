import { setTimeout as wait } from 'node:timers/promises';

/**
 * A simulated failure of a call:
 * - fail: responds with `message` and the error `status`, a gRPC status number or an HTTP status.
 *   Over HTTP, an empty message gives a response without "error";
 * - delay: responds after `delay` milliseconds;
 * - drop: loses the connection before the call is carried out;
 * - cut: carries out the call, but loses the connection before the response is complete. Images and
 *   videos still arrive whole;
 * - lie: responds with success and the bytes of `message`. The default is the sign-in page that a
 *   hotel's network sends instead of every response. Over gRPC, an empty message has no fields.
 */
export interface Fault {
  kind: 'fail' | 'delay' | 'drop' | 'cut' | 'lie';
  status?: number;
  message?: string;
  /** In milliseconds. Also delays the other kinds of faults. */
  delay?: number;
  /** Number of affected calls; all if missing. */
  times?: number;
}

export const fakeResponse = ({ message = '<html>Sign in to this network</html>' }: Fault): Buffer =>
  Buffer.from(message);

/** Faults by call: "kavuni.v2.ApiService/GetProfile", "/accounts/login", or "*" for all others. */
export class Faults {
  private readonly byCall = new Map<string, Fault>();
  private readonly abortController = new AbortController();

  set(call: string, fault: Fault) {
    this.byCall.set(call, { ...fault });
  }

  clear() {
    this.byCall.clear();
  }

  list() {
    return Object.fromEntries(this.byCall);
  }

  /** Resolves after the fault's delay. Each call reduces the fault's `times`. */
  async takeFault(call: string): Promise<Fault | undefined> {
    const key = this.byCall.has(call) ? call : '*';
    const fault = this.byCall.get(key);
    if (!fault) return undefined;
    if (fault.times !== undefined) {
      fault.times -= 1;
      if (fault.times <= 0) this.byCall.delete(key);
    }
    if (fault.delay) {
      await wait(fault.delay, undefined, { signal: this.abortController.signal }).catch(() => {});
      if (this.abortController.signal.aborted) return { kind: 'drop' };
    }
    return fault;
  }

  /** Drops the calls that are still delayed. */
  stop() {
    this.abortController.abort();
  }
}
