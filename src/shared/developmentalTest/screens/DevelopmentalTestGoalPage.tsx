import { StyleSheet, View } from 'react-native';
import { IS_X } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { updateUser } from '#speech/users.ts';
import { CoreSetGoal, goalLevelOf } from '../components/CoreSetGoal.tsx';

async function saveGoal(streakTarget: number): Promise<void> {
  const { common, speech } = store.getState();
  if (!common.profile) throw new Error('no profile is loaded');
  const { userId } = speech.user;
  const user = { userId, parentId: common.profile.id, streakTarget, annotations: {} };
  console.log('Goal updated', await updateUser(['streak_target'], user));
}

/** How long the child is to practise each day. The test goes on while the answer is saved. */
export function DevelopmentalTestGoalPage({ openGraph }: { openGraph: () => void }) {
  const goal = useAppSelector(({ speech }) => speech.user.streakTarget);
  const finish = (seconds: number) => {
    logEvent('speech:updateChild', { update: 'dailygoal', to: seconds, where: 'dev-test' });
    saveGoal(seconds).catch((error) => console.log('Update Error', error));
    openGraph();
  };
  return (
    <View style={styles.page}>
      <CoreSetGoal value={goalLevelOf(goal)} doneOnPress={finish} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_X ? 32 : 12, backgroundColor: 'white' },
});
