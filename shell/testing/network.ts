import { setTimeout as wait } from 'node:timers/promises';
import { afterAll, afterEach, beforeAll, vi } from 'vitest';

interface HeldRequest {
  path: string;
  onRequest(release: () => void): void;
}

const STEP_MS = 100;

/** Tracks the requests of a test's phone, and can hold them back. */
export function createNetwork() {
  const { fetch } = globalThis;
  let pendingCount = 0;
  let heldRequests: HeldRequest[] = [];
  afterEach(() => {
    heldRequests = [];
  });

  async function sendRequest<T>(path: string, call: () => Promise<T>): Promise<T> {
    const heldRequest = heldRequests.find((other) => path.endsWith(other.path));
    if (heldRequest) {
      heldRequests = heldRequests.filter((other) => other !== heldRequest);
      await new Promise<void>(heldRequest.onRequest);
    }
    pendingCount += 1;
    return call().finally(() => {
      pendingCount -= 1;
    });
  }

  const trackedFetch: typeof fetch = (url, request) =>
    sendRequest(new URL(String(url)).pathname, async () => {
      const response = await fetch(url, request);
      // The request is pending until the whole body has arrived.
      await response.clone().arrayBuffer();
      return response;
    });
  beforeAll(() => {
    globalThis.fetch = trackedFetch;
  });
  afterAll(() => {
    globalThis.fetch = fetch;
  });

  return {
    sendRequest,

    /**
     * Holds back the next request whose path ends with `path`. Resolves when the app has made the request,
     * with a function that sends it to the backend.
     */
    holdRequest: (path: string) =>
      new Promise<() => void>((onRequest) => {
        heldRequests.push({ path, onRequest });
      }),

    /**
     * Advances the app's timers until the work is finished, by at most `seconds`. They are paused while the
     * backend handles a request, so that a slow machine causes no timeouts in the app.
     */
    async finishWithin<T>(seconds: number, work: Promise<T>): Promise<T> {
      let isFinished = false;
      const finish = () => {
        isFinished = true;
      };
      work.then(finish, finish);
      for (let remainingMs = seconds * 1000; !isFinished; await wait(0)) {
        if (pendingCount) continue;
        if (remainingMs <= 0) throw new Error(`not finished within ${seconds} seconds`);
        await vi.advanceTimersByTimeAsync(STEP_MS);
        remainingMs -= STEP_MS;
      }
      return work;
    },
  };
}
