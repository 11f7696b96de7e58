import { setTimeout as wait } from 'node:timers/promises';
import { afterAll, afterEach, beforeAll, vi } from 'vitest';

interface Silence {
  path: string;
  begin(letGo: () => void): void;
}

const STEP = 100;

/** Knows which calls of a test's phone are under way, and leaves some without an answer. */
export function createNetwork() {
  const { fetch } = globalThis;
  let underWay = 0;
  let silences: Silence[] = [];
  afterEach(() => {
    silences = [];
  });

  async function carry<T>(path: string, call: () => Promise<T>): Promise<T> {
    const silence = silences.find((other) => path.endsWith(other.path));
    if (silence) {
      silences = silences.filter((other) => other !== silence);
      await new Promise<void>(silence.begin);
    }
    underWay += 1;
    return call().finally(() => {
      underWay -= 1;
    });
  }

  const carried: typeof fetch = (address, request) =>
    carry(new URL(String(address)).pathname, async () => {
      const response = await fetch(address, request);
      // Its end may come later than its beginning.
      await response.clone().arrayBuffer();
      return response;
    });
  beforeAll(() => {
    globalThis.fetch = carried;
  });
  afterAll(() => {
    globalThis.fetch = fetch;
  });

  return {
    carry,

    /**
     * Keeps the next call whose path ends so from the backend. Resolves when the app has made it,
     * with what lets it arrive after all.
     */
    silence: (path: string) =>
      new Promise<() => void>((begin) => {
        silences.push({ path, begin });
      }),

    /**
     * Waits for what may take so long in the app's time. That passes quickly, but stands still while a
     * call is under way that will be answered: a busy machine exceeds no limit of the app.
     */
    async within<T>(seconds: number, work: Promise<T>): Promise<T> {
      let isOver = false;
      const end = () => {
        isOver = true;
      };
      work.then(end, end);
      for (let left = seconds * 1000; !isOver; await wait(0)) {
        if (underWay) continue;
        if (left <= 0) throw new Error(`not over in ${seconds} seconds`);
        await vi.advanceTimersByTimeAsync(STEP);
        left -= STEP;
      }
      return work;
    },
  };
}
