import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { DEFAULT_GOAL_SECONDS } from './userInfo.ts';

/** Encouragements, each with the smallest share of the daily goal for which it is shown. */
const ENCOURAGEMENTS = [
  [1, 'whatAGreatJobCongratulations'],
  [0.6, 'youAreDoingWellAlmostDone'],
  [0.3, 'amazingProgressYouGotThis'],
  [Number.MIN_VALUE, 'greatStartReadyToKeepGoing'],
] as const;

export function progressText(goalRatio: number): string {
  const [, key = 'rightPlaceToStartLetSTry'] =
    ENCOURAGEMENTS.find(([minRatio]) => goalRatio >= minRatio) ?? [];
  return t(`kavuni.speech.pages.profile.index_tsx.${key}`);
}

/** Returns an encouragement that fits the child's practice on `date`, such as "2024-03-01". */
export function getProgressAnalytics(userId: string, date: string): string {
  const { analytics, userList } = store.getState().speech;
  const goal =
    userList.find((user) => user.userId === userId)?.streakTarget || DEFAULT_GOAL_SECONDS;
  return progressText((analytics[userId]?.byDate[date] ?? 0) / (1000 * goal));
}
