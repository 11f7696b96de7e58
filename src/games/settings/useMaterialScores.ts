import { useEffect, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { gameMaterialSuccess, type MaterialSuccess } from '#progress/reports.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('games.materials');
const SCORES_VALID_MS = 6 * 60 * 1000;

/**
 * Returns how well the selected child knows a game's materials; `undefined` until loaded. Without a `gameId`,
 * nothing is requested.
 */
export function useMaterialScores(gameId: string | undefined): MaterialSuccess[] | undefined {
  const childId = useAppSelector((state) => state.common.child?.id ?? '');
  const [scores, setScores] = useState<MaterialSuccess[]>();
  useEffect(() => {
    if (!gameId) return undefined;
    let isShown = true;
    gameMaterialSuccess(gameId, SCORES_VALID_MS, childId, true)
      .catch((error): MaterialSuccess[] => {
        logger.warn('failed to load the scores of the materials:', error);
        return [];
      })
      .then((loadedScores) => isShown && setScores(loadedScores));
    return () => {
      isShown = false;
    };
  }, [gameId, childId]);
  return scores;
}
