import { status } from '@grpc/grpc-js';
import {
  DataInterval,
  type DataSet,
  type RowValue,
  type SimplifiedReq,
} from '#messages/generated/apipb/analytics.ts';
import type { Init } from '#messages/message.ts';
import type { Account } from '../accounts/accounts.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import type { Play, Plays } from './plays.ts';
import type { SpeechUsers } from './speechUsers.ts';

type Cell = Init<RowValue>;
/** How to calculate one kind of report. A `SimplifiedReq` is the request for one analytics report. */
type Analysis = {
  columns: string[];
  rows(plays: Play[], request: SimplifiedReq): Cell[][];
};

const MAX_SCORE = 5;

function sumBy(
  plays: Play[],
  keyOf: (play: Play) => string | number,
  amountOf: (play: Play) => number,
) {
  const result = new Map<string | number, number>();
  for (const play of plays) {
    const key = keyOf(play);
    result.set(key, (result.get(key) ?? 0) + amountOf(play));
  }
  return [...result];
}

/**
 * Sums up plays by hour or day in the phone's time zone. The date of a day is its noon: if the
 * clocks have changed since then, its midnight could be on the previous day.
 */
const sumByPeriod = (amountOf: (play: Play) => number): Analysis => ({
  columns: ['date', 'value'],
  rows(plays, { interval, timezoneSeconds }) {
    const isDaily = interval === DataInterval.DAILY;
    const periodSeconds = isDaily ? 86_400 : 3600;
    const periodOf = ({ endedAt }: Play) => {
      const localSeconds = endedAt / 1000 + timezoneSeconds;
      return (
        Math.floor(localSeconds / periodSeconds) * periodSeconds +
        (isDaily ? periodSeconds / 2 : 0) -
        timezoneSeconds
      );
    };
    return sumBy(plays, periodOf, amountOf).map(([date, real]) => [
      { date: BigInt(date) },
      { real },
    ]);
  },
});

const analyses: Record<string, Analysis> = {
  'playing-duration': sumByPeriod(({ seconds }) => seconds),
  'daily-scores-time': sumByPeriod(({ score }) => score),
  'played-games': {
    columns: ['games', 'duration'],
    rows: (plays) =>
      sumBy(
        plays,
        ({ gameId }) => gameId,
        ({ seconds }) => seconds,
      )
        .sort(([, a], [, b]) => b - a)
        .map(([str, real]) => [{ str: String(str) }, { real }]),
  },
  'recent-games': {
    columns: ['games'],
    rows: (plays) =>
      [...new Set(plays.map(({ gameId }) => gameId).reverse())].map((str) => [{ str }]),
  },
  'success-items': {
    columns: ['item', 'success', 'failure', 'score'],
    rows(plays) {
      const items = new Map<string, { right: number; wrong: number }>();
      for (const [item, { right, wrong }] of plays.flatMap((play) => Object.entries(play.items))) {
        const totals = items.get(item) ?? { right: 0, wrong: 0 };
        items.set(item, { right: totals.right + right, wrong: totals.wrong + wrong });
      }
      return [...items].map(([str, { right, wrong }]) => [
        { str },
        { real: right },
        { real: wrong },
        { real: (MAX_SCORE * right) / Math.max(right + wrong, 1) },
      ]);
    },
  },
};

/** Milliseconds of practice for each child of the speech app, by day in the phone's time zone. */
const speechProgress = (users: SpeechUsers, account: Account): Analysis => ({
  columns: ['kid', 'date', 'duration'],
  rows: (_, { from, to, timezoneSeconds }) =>
    users.listOf(account).flatMap(({ userId }) => {
      const dayOf = (time: number) =>
        new Date(time + timezoneSeconds * 1000).toISOString().slice(0, 10);
      const days = new Map<string, number>();
      for (const { endedAt, length } of users.practiceOf(
        userId,
        Number(from) * 1000,
        Number(to) * 1000 + 999,
      )) {
        days.set(dayOf(endedAt), (days.get(dayOf(endedAt)) ?? 0) + length);
      }
      return [...days].map(([date, real]) => [{ str: userId }, { str: date }, { real }]);
    }),
});

export const analyticsServices = (
  families: Families,
  plays: Plays,
  speechUsers: SpeechUsers,
): AllHandlers => ({
  'apipb.SimplifiedAnalytics': {
    byName(request, caller): Init<DataSet> {
      const account = caller.account();
      const analysis =
        request.analysis === 'speech-progress'
          ? speechProgress(speechUsers, account)
          : Object.hasOwn(analyses, request.analysis) && analyses[request.analysis];
      if (!analysis) throw new RpcError(status.INVALID_ARGUMENT, 'unknown analysis');
      const { childId, from, to, games } = request;
      const childPlays = childId
        ? plays
            .of(families.childOf(account, childId).id, Number(from) * 1000, Number(to) * 1000 + 999)
            .filter(({ gameId }) => !games.length || games.includes(gameId))
        : [];
      const rows = analysis.rows(childPlays, request);
      return {
        label: rows.length ? request.analysis : 'no result',
        columns: analysis.columns.map((name) => ({ name })),
        rows: rows.map((values) => ({ values })),
      };
    },
  },
});
