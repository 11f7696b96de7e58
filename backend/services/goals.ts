import { status } from '@grpc/grpc-js';
import {
  TargetType,
  type UserTargetStatus,
} from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import type { Init } from '#messages/message.ts';
import type { Db } from '../database.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import type { Plays } from './plays.ts';

/** Daily goal of a child whose parents have not chosen one. */
export const DEFAULT_GOAL_SECONDS = 960;
const DAY_MS = 86_400_000;

interface Goal {
  set_at: number;
  seconds: number;
}

interface Day {
  date: string;
  goal: number;
  progress: number;
  streak: number;
}

/**
 * Returns every day from the first play until today, in the given time zone. If today's goal is not
 * reached yet, today has the streak of yesterday.
 */
export function calculateDays(
  plays: readonly { endedAt: number; seconds: number }[],
  goals: readonly Goal[],
  timezoneSeconds: number,
  now: number,
): Day[] {
  const dayOf = (time: number) => Math.floor((time + timezoneSeconds * 1000) / DAY_MS);
  const secondsByDay = new Map<number, number>();
  for (const { endedAt, seconds } of plays) {
    const day = dayOf(endedAt);
    secondsByDay.set(day, (secondsByDay.get(day) ?? 0) + seconds);
  }
  const today = dayOf(now);
  const firstDay = Math.min(today, ...secondsByDay.keys());
  const days: Day[] = [];
  let streak = 0;
  for (let day = firstDay; day <= today; day++) {
    const goal =
      goals.findLast(({ set_at }) => dayOf(set_at) <= day)?.seconds ?? DEFAULT_GOAL_SECONDS;
    const playedSeconds = Math.floor(secondsByDay.get(day) ?? 0);
    if (playedSeconds >= goal) streak += 1;
    else if (day < today) streak = 0;
    days.push({
      date: new Date(day * DAY_MS).toISOString().slice(0, 10),
      goal,
      progress: playedSeconds,
      streak,
    });
  }
  return days;
}

export function goalServices(db: Db, families: Families, plays: Plays): AllHandlers {
  function statusOf(
    ownerId: string,
    timezoneSeconds: number,
    isInRange: (date: string) => boolean,
  ): Init<UserTargetStatus> {
    const goals = db
      .prepare('SELECT set_at, seconds FROM goals WHERE child_id = ? ORDER BY set_at, rowid')
      .all(ownerId) as Goal[];
    const days = calculateDays(plays.of(ownerId), goals, timezoneSeconds, Date.now());
    const currentGoal = goals.at(-1);
    return {
      activeTargets: currentGoal && [
        {
          goal: currentGoal.seconds,
          type: TargetType.GAME_PLAY,
          highestStreak: Math.max(...days.map(({ streak }) => streak)),
        },
      ],
      history: days.filter(({ date }) => isInRange(date)),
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
        const weekAgo = new Date(Date.now() - 7 * DAY_MS).toISOString().slice(0, 10);
        return statusOf(ownerId, account.timezone * 3600, (date) => date > weekAgo);
      },
    },
  };
}
