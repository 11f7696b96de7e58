import { store } from '#app/store/index.ts';
import { connectTest } from '#developmentalTest/app.ts';
import { FlowNotifications } from './flowNotifications.ts';
import { prepareUserLP } from './levelSkipping.ts';
import { dailyGoal } from './unsentChoices.ts';

connectTest({
  schedule: (kind) => FlowNotifications.schedule(kind),
  endNotice: FlowNotifications.clear,
  prepareStages: prepareUserLP,
  saveGoal(streakTarget) {
    const { userId } = store.getState().speech.user;
    if (!userId) return;
    dailyGoal.keep(userId, streakTarget);
  },
});

export { default as DevelopmentalTestScreen } from '#developmentalTest/index.tsx';
