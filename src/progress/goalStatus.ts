import { TargetType } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { timezoneSeconds } from '#sdk/native/device.ts';
import { OverwatchService } from '#sdk/rpc/clients.ts';
import { emptyData, lastDays, type ReportPoint } from './periods.ts';
import { requestAfterSending } from './requestAfterSending.ts';
import { cacheStreakData, getGoalSaveCount, goalFromStatus, streakFromStatus } from './streak.ts';

interface GoalDay extends ReportPoint {
  /** Seconds. */
  goal: number;
}

export interface GoalStatus {
  /** Seconds played on each of the last seven days, today last. */
  data: GoalDay[];
  /** Seconds. */
  currentGoal: number;
  /** Days. */
  highestStreak: number;
  currentStreak: number;
}

export async function getGoalStatus(childId: string): Promise<GoalStatus> {
  const dates = lastDays().map((day) => day.format('YYYY-MM-DD'));
  const days = emptyData('7days');
  const saveCountBefore = getGoalSaveCount();
  const status = await requestAfterSending(() =>
    new OverwatchService().status({
      ownerId: childId,
      dateFrom: dates[0],
      dateTo: dates.at(-1),
      types: [TargetType.GAME_PLAY],
      timezoneSeconds: timezoneSeconds(),
    }),
  );
  if (saveCountBefore !== getGoalSaveCount()) return getGoalStatus(childId);
  cacheStreakData({ ...status, ownerId: childId });

  const currentGoal = goalFromStatus(status);
  const byDate = new Map(status.history.map((entry) => [entry.date, entry]));
  return {
    data: days.map((point, i) => {
      const entry = byDate.get(dates[i]);
      return { ...point, value: entry?.progress ?? 0, goal: entry?.goal || currentGoal };
    }),
    currentGoal,
    highestStreak: status.activeTargets[0]?.highestStreak ?? 0,
    currentStreak: streakFromStatus(status),
  };
}
