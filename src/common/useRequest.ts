import { useEffect, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { retryLater } from './retryLater.ts';
import { useToday } from './useToday.ts';

interface Result<T> {
  response?: T;
  error?: unknown;
}

/**
 * Returns the response or the error; `undefined` until one of them arrives. When `inputs` change,
 * the request is repeated, and late responses for the earlier inputs are ignored. When `visit`
 * changes, the request is repeated too, but the previous response is returned until the new one
 * arrives. Failed requests are retried, so that the page fills when the network is back.
 */
export function useRequest<T>(
  request: () => Promise<T>,
  inputs: readonly string[],
  visit = 0,
): Result<T> | undefined {
  // Repeat the request when the language or the day changes: responses contain translated texts,
  // and periods that end today.
  const language = useAppSelector((state) => state.common.language);
  const key = [language, useToday(), ...inputs].join('\n');
  const [result, setResult] = useState<Result<T> & { key: string }>();
  const latest = useLatest(request);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key or visit repeats the request
  useEffect(() => {
    let isCurrent = true;
    let cancelRetry: (() => void) | undefined;
    const send = (tries: number) =>
      latest.current().then(
        (response) => isCurrent && setResult({ key, response }),
        (error) => {
          if (!isCurrent) return;
          setResult((previous) =>
            previous?.key === key && previous.response !== undefined ? previous : { key, error },
          );
          cancelRetry = retryLater(send, tries + 1);
        },
      );
    send(0);
    return () => {
      isCurrent = false;
      cancelRetry?.();
    };
  }, [key, visit]);
  return result?.key === key ? result : undefined;
}
