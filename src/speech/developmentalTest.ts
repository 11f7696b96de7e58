import { store } from '#app/store/index.ts';
import { connectTest } from '#developmentalTest/app.ts';
import { FlowNotifications } from './flowNotifications.ts';
import { prepareUserLP } from './levelSkipping.ts';
import { updateUser } from './users.ts';

connectTest({
  schedule: (kind) => FlowNotifications.schedule(kind),
  prepareStages: prepareUserLP,
  async saveGoal(streakTarget) {
    const { common, speech } = store.getState();
    if (!common.profile) throw new Error('no profile is loaded');
    const { userId } = speech.user;
    const user = { userId, parentId: common.profile.id, streakTarget, annotations: {} };
    await updateUser(['streak_target'], user);
  },
});

export { default as DevelopmentalTestScreen } from '#developmentalTest/index.tsx';
