import { StyleSheet, View } from 'react-native';
import { IS_X } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { testApp } from '../app.ts';
import { CoreSetGoal, goalLevelOf } from '../components/CoreSetGoal.tsx';

/** The next page opens without waiting until the goal is saved. */
export function DevelopmentalTestGoalPage({ openGraph }: { openGraph: () => void }) {
  const goal = useAppSelector(({ speech }) => speech.user.streakTarget);
  const saveAndContinue = (seconds: number) => {
    logEvent('speech:updateChild', { update: 'dailygoal', to: seconds, where: 'dev-test' });
    testApp.saveGoal?.(seconds);
    openGraph();
  };
  return (
    <View style={styles.page}>
      <CoreSetGoal value={goalLevelOf(goal)} doneOnPress={saveAndContinue} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_X ? 32 : 12, backgroundColor: 'white' },
});
