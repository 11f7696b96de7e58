import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { askAgain } from './askAgain.ts';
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
    let stop: (() => void) | undefined;
    const tryIt = (tries: number) =>
      latest.current().then(
        (answer) => isWanted && setHeld({ key, answer }),
        (error) => {
          if (!isWanted) return;
          setHeld((last) =>
            last?.key === key && last.answer !== undefined ? last : { key, error },
          );
          stop = askAgain(tryIt, tries + 1);
        },
      );
    tryIt(0);
    return () => {
      isWanted = false;
      stop?.();
    };
  }, [key, visit]);
  return held?.key === key ? held : undefined;
}
