import type { AppThunk } from '#app/store/index.ts';
import { alertParent } from '#common/alertParent.ts';
import { errorMessage, failureText } from '#common/failure.ts';
import { t } from '#i18n/lookup.ts';
import { TargetType } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { logError } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT, runForAccount } from '#sdk/app.ts';
import { rejectResponse } from '#sdk/rejectResponse.ts';
import { OverwatchService } from '#sdk/rpc/clients.ts';
import { KavuniStreakNotifications } from './reminders/streak.ts';
import { cacheGoal, goalAndStreakOf } from './streak.ts';

/** Shows failures in a dialog, since the screen has already closed. */
export const saveGoal =
  (goalSeconds: number): AppThunk<Promise<void>> =>
  async (_dispatch, getState) => {
    const ownerId = getState().common.child?.id ?? '';
    try {
      // The response may contain only the goal, so the streak is read from the cache below.
      const { activeTargets } = await runForAccount(() =>
        new OverwatchService().updateGoal({
          ownerId,
          goal: { goal: goalSeconds, type: TargetType.GAME_PLAY },
        }),
      );
      const [target] = activeTargets;
      if (!target) return rejectResponse('the response has no goal');
      if (target.goal) cacheGoal(ownerId, target.goal);
      const { child, language } = getState().common;
      // Reminders are scheduled only for the selected child.
      if (child?.id !== ownerId) return;
      const { streak } = goalAndStreakOf(ownerId);
      KavuniStreakNotifications.reinitNotifications(ownerId, language, goalSeconds, streak);
    } catch (error) {
      if (failureText(error) === ACCOUNT_LEFT) return;
      logError('setGoal.updateGoal', error);
      alertParent(t('games.failHeader'), errorMessage(String(error)));
    }
  };
