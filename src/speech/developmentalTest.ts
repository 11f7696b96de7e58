import { store } from '#app/store/index.ts';
import { connectTest } from '#developmentalTest/app.ts';
import { FlowNotifications } from './flowNotifications.ts';
import { prepareUserLP } from './levelSkipping.ts';
import { dailyGoal } from './unsentChoices.ts';

connectTest({
  scheduleLeaveNotification: (kind) => FlowNotifications.schedule(kind),
  clearLeaveNotification: FlowNotifications.clear,
  prepareStages: prepareUserLP,
  saveGoal(streakTarget) {
    const { userId } = store.getState().speech.user;
    if (!userId) return;
    dailyGoal.save(userId, streakTarget);
  },
});

export { default as DevelopmentalTestScreen } from '#developmentalTest/index.tsx';
