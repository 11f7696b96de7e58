import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { retryLater } from './retryLater.ts';
import { useToday } from './useToday.ts';

export interface Asked<T> {
  answer?: T;
  error?: unknown;
}

/**
 * Sends a request and returns its response or error for the current `inputs`; `undefined` until one arrives. Late
 * responses for earlier inputs are ignored. A new `visit` repeats the request and returns the previous
 * response meanwhile. Failed requests are retried, so that a page fills when the network is back.
 */
export function useAnswer<T>(
  request: () => Promise<T>,
  inputs: readonly string[],
  visit = 0,
): Asked<T> | undefined {
  // Responses contain translated texts, and periods that end today.
  const language = useAppSelector((state) => state.common.language);
  const key = [language, useToday(), ...inputs].join('\n');
  const [result, setResult] = useState<Asked<T> & { key: string }>();
  const latest = useRef(request);
  latest.current = request;
  // biome-ignore lint/correctness/useExhaustiveDependencies: they trigger a new request
  useEffect(() => {
    let isCurrent = true;
    let stop: (() => void) | undefined;
    const send = (tries: number) =>
      latest.current().then(
        (answer) => isCurrent && setResult({ key, answer }),
        (error) => {
          if (!isCurrent) return;
          setResult((last) =>
            last?.key === key && last.answer !== undefined ? last : { key, error },
          );
          stop = retryLater(send, tries + 1);
        },
      );
    send(0);
    return () => {
      isCurrent = false;
      stop?.();
    };
  }, [key, visit]);
  return result?.key === key ? result : undefined;
}
