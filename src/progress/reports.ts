import { dayjs } from '#i18n/dates.ts';
import { byName } from './byName.ts';
import { numberOf, readColumns, textOf } from './cells.ts';
import {
  playingDurationFetchRequest,
  type ReportPoint,
  startOfPeriod,
  toReportPoints,
} from './periods.ts';

export interface MaterialSuccess {
  item: string;
  success: number;
  failure: number;
  /** From 0 to 5. */
  score: number;
}

interface PlayedGame {
  gameId: string;
  /** Seconds. */
  duration: number;
}

async function fetchPeriod(
  analysis: string,
  keyPrefix: string,
  period: string,
  childId: string,
  gameId?: string,
): Promise<ReportPoint[]> {
  const { req, validMs, ignoreCache } = playingDurationFetchRequest(period);
  const response = await byName(
    { ...req, analysis, childId, games: gameId ? [gameId] : [] },
    `${keyPrefix}-${gameId || 'all'}-${period}`,
    validMs,
    ignoreCache,
  );
  return toReportPoints(period, response);
}

/** Returns seconds of play, in one game or in all games. */
export const fetchPlayingDuration = (period: string, childId: string, gameId?: string) =>
  fetchPeriod('playing-duration', 'playingDuration', period, childId, gameId);

export const fetchScore = (period: string, childId: string, gameId?: string) =>
  fetchPeriod('daily-scores-time', 'score', period, childId, gameId);

/** Returns how well the child knows each item of a game, over all time. */
export async function gameMaterialSuccess(
  gameId: string,
  validMs: number,
  childId: string,
  ignoreCache = false,
): Promise<MaterialSuccess[]> {
  const response = await byName(
    { analysis: 'success-items', games: [gameId], from: 0, to: dayjs().unix(), childId },
    `materials-${gameId}`,
    validMs,
    ignoreCache,
  );
  return readColumns(response, ['item', 'success', 'failure', 'score']).map(
    ([item, success, failure, score]) => ({
      item: textOf(item),
      success: numberOf(success),
      failure: numberOf(failure),
      score: numberOf(score),
    }),
  );
}

/** Returns game IDs, the latest first. */
export async function fetchRecentGames(childId: string): Promise<string[]> {
  const response = await byName(
    { analysis: 'recent-games', games: [], from: 0, to: dayjs().unix(), childId },
    `recentgames#${childId}-all`,
    30_000,
  );
  return readColumns(response, ['games']).map(([game]) => textOf(game));
}

/** Returns the longest played game first. */
export async function fetchPlayedGames(period: string, childId: string): Promise<PlayedGame[]> {
  const now = dayjs();
  const from = startOfPeriod(period) || now.startOf('day').unix();
  const response = await byName(
    { analysis: 'played-games', games: [], from, to: now.unix(), childId },
    `playedGames-all-${period}-${childId}`,
    60_000,
  );
  return readColumns(response, ['games', 'duration'])
    .map(([game, duration]) => ({ gameId: textOf(game), duration: numberOf(duration) }))
    .sort((a, b) => b.duration - a.duration);
}
