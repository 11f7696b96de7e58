import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { retryPause } from './retryPause.ts';
import { useToday } from './useToday.ts';

export interface Asked<T> {
  answer?: T;
  error?: unknown;
}

/**
 * What was answered for the inputs of now; nothing while that is awaited, and never an answer that
 * comes late for earlier inputs. A new `visit` asks again and keeps the last answer until then.
 * After a failure it asks again by itself, so that a page fills when the network is back.
 */
export function useAnswer<T>(
  ask: () => Promise<T>,
  inputs: readonly string[],
  visit = 0,
): Asked<T> | undefined {
  // Answers hold texts and count from today.
  const language = useAppSelector((state) => state.common.language);
  const key = [language, useToday(), ...inputs].join('\n');
  const [held, setHeld] = useState<Asked<T> & { key: string }>();
  const latest = useRef(ask);
  latest.current = ask;
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when to ask again
  useEffect(() => {
    let isWanted = true;
    let tries = 0;
    let timer: ReturnType<typeof setTimeout>;
    const tryIt = () =>
      latest.current().then(
        (answer) => isWanted && setHeld({ key, answer }),
        (error) => {
          if (!isWanted) return;
          setHeld((last) =>
            last?.key === key && last.answer !== undefined ? last : { key, error },
          );
          tries += 1;
          timer = setTimeout(tryIt, retryPause(tries));
        },
      );
    tryIt();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [key, visit]);
  return held?.key === key ? held : undefined;
}
