import { dayjs } from '#i18n/dates.ts';
import { byName } from './byName.ts';
import { numberOf, readColumns, textOf } from './cells.ts';
import {
  convert,
  playingDurationFetchRequest,
  type ReportPoint,
  startOfPeriod,
} from './periods.ts';

export interface MaterialSuccess {
  item: string;
  success: number;
  failure: number;
  /** From 0 to 5. */
  score: number;
}

export interface PlayedGame {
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
  const answer = await byName(
    { ...req, analysis, childId, games: gameId ? [gameId] : [] },
    `${keyPrefix}-${gameId || 'all'}-${period}`,
    validMs,
    ignoreCache,
  );
  return convert(period, answer);
}

/** Seconds of play, of one game or of all. */
export const fetchPlayingDuration = (period: string, childId: string, gameId?: string) =>
  fetchPeriod('playing-duration', 'playingDuration', period, childId, gameId);

export const fetchScore = (period: string, childId: string, gameId?: string) =>
  fetchPeriod('daily-scores-time', 'score', period, childId, gameId);

/** How well the child knows what the game shows, since the beginning. */
export async function gameMaterialSuccess(
  gameId: string,
  validMs: number,
  childId: string,
  ignoreCache = false,
): Promise<MaterialSuccess[]> {
  const answer = await byName(
    { analysis: 'success-items', games: [gameId], from: 0, to: dayjs().unix(), childId },
    `materials-${gameId}`,
    validMs,
    ignoreCache,
  );
  return readColumns(answer, ['item', 'success', 'failure', 'score']).map(
    ([item, success, failure, score]) => ({
      item: textOf(item),
      success: numberOf(success),
      failure: numberOf(failure),
      score: numberOf(score),
    }),
  );
}

/** The latest first. */
export async function fetchRecentGames(childId: string): Promise<string[]> {
  const answer = await byName(
    { analysis: 'recent-games', games: [], from: 0, to: dayjs().unix(), childId },
    `recentgames#${childId}-all`,
    30_000,
  );
  return readColumns(answer, ['games']).map(([game]) => textOf(game));
}

/** The longest played first. */
export async function fetchPlayedGames(period: string, childId: string): Promise<PlayedGame[]> {
  const now = dayjs();
  const from = startOfPeriod(period) || now.startOf('day').unix();
  const answer = await byName(
    { analysis: 'played-games', games: [], from, to: now.unix(), childId },
    `playedGames-all-${period}-${childId}`,
    60_000,
  );
  return readColumns(answer, ['games', 'duration'])
    .map(([game, duration]) => ({ gameId: textOf(game), duration: numberOf(duration) }))
    .sort((a, b) => b.duration - a.duration);
}
