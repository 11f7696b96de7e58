import { useEffect, useState } from 'react';
import type { GameRecord } from '../record.ts';

/** So long a second press may still mean what was there before. */
const PAUSE = 1000;

/** Whether it was long enough ago that this game was added or removed: a press means what is shown. */
export function useSettled({ gameId, isActive }: GameRecord): boolean {
  const [settled, setSettled] = useState({ gameId, isActive });
  // A game that takes the place of another one has not changed.
  if (settled.gameId !== gameId) setSettled({ gameId, isActive });
  const isSettled = settled.isActive === isActive;
  useEffect(() => {
    if (isSettled) return;
    const timer = setTimeout(() => setSettled({ gameId, isActive }), PAUSE);
    return () => clearTimeout(timer);
  }, [gameId, isActive, isSettled]);
  return isSettled;
}
