import { status } from '@grpc/grpc-js';
import {
  TargetType,
  type UserTargetStatus,
} from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import type { Init } from '#messages/message.ts';
import { toTimestamp } from '#messages/time.ts';
import type { Db } from '../database.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import type { Plays } from './plays.ts';

/** Seconds of play a day, for a child whose family has chosen none. */
export const usualGoal = 960;
const dayLength = 86_400_000;

interface Goal {
  set_at: number;
  seconds: number;
}

interface Day {
  date: string;
  goal: number;
  progress: number;
  streak: number;
  inProgress: boolean;
}

/**
 * Every day from the first play until today, by the child's own calendar. The goal that is still
 * open today does not break the streak.
 */
export function reckonDays(
  plays: readonly { endedAt: number; seconds: number }[],
  goals: readonly Goal[],
  timezoneSeconds: number,
  now: number,
): Day[] {
  const dayOf = (time: number) => Math.floor((time + timezoneSeconds * 1000) / dayLength);
  const progress = new Map<number, number>();
  for (const { endedAt, seconds } of plays) {
    const day = dayOf(endedAt);
    progress.set(day, (progress.get(day) ?? 0) + seconds);
  }
  const today = dayOf(now);
  const first = Math.min(today, ...progress.keys());
  const days: Day[] = [];
  let streak = 0;
  for (let day = first; day <= today; day++) {
    const goal = goals.findLast(({ set_at }) => dayOf(set_at) <= day)?.seconds ?? usualGoal;
    const played = Math.floor(progress.get(day) ?? 0);
    if (played >= goal) streak += 1;
    else if (day < today) streak = 0;
    days.push({
      date: new Date(day * dayLength).toISOString().slice(0, 10),
      goal,
      progress: played,
      streak,
      inProgress: day === today && played < goal,
    });
  }
  return days;
}

export function goalServices(db: Db, families: Families, plays: Plays): AllHandlers {
  function statusOf(
    ownerId: string,
    timezoneSeconds: number,
    isAsked: (date: string) => boolean,
  ): Init<UserTargetStatus> {
    const goals = db
      .prepare('SELECT set_at, seconds FROM goals WHERE child_id = ? ORDER BY set_at, rowid')
      .all(ownerId) as Goal[];
    const days = reckonDays(plays.of(ownerId), goals, timezoneSeconds, Date.now());
    const current = goals.at(-1);
    return {
      ownerId,
      activeTargets: current && [
        {
          goal: current.seconds,
          type: TargetType.GAME_PLAY,
          highestStreak: Math.max(...days.map(({ streak }) => streak)),
          updatedAt: toTimestamp(current.set_at),
        },
      ],
      history: days.filter(({ date }) => isAsked(date)),
    };
  }

  return {
    'kavuni.overwatch.v1.OverwatchService': {
      status({ ownerId, dateFrom, dateTo, timezoneSeconds }, caller) {
        families.childOf(caller.account(), ownerId);
        return statusOf(ownerId, timezoneSeconds, (date) => date >= dateFrom && date <= dateTo);
      },

      updateGoal({ ownerId, goal }, caller) {
        const account = caller.account();
        families.childOf(account, ownerId);
        if (!goal || goal.goal <= 0) {
          throw new RpcError(status.INVALID_ARGUMENT, 'goal is missing');
        }
        db.prepare('INSERT INTO goals VALUES (?, ?, ?)').run(ownerId, Date.now(), goal.goal);
        const weekAgo = new Date(Date.now() - 7 * dayLength).toISOString().slice(0, 10);
        return statusOf(ownerId, account.timezone * 3600, (date) => date > weekAgo);
      },
    },
  };
}
