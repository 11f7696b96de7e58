import { StyleSheet } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { useToday } from '#common/useToday.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { SummaryCard } from '../../components/SummaryCard.tsx';
import { getProgressAnalytics } from '../../encouragement.ts';
import { ProgressVisualizer } from './ProgressVisualizer.tsx';

interface DailyProgressCardProps {
  onPress: () => void;
  testID?: string;
}

export function DailyProgressCard({ onPress, testID }: DailyProgressCardProps) {
  const userId = useAppSelector((state) => state.speech.user.userId) ?? '';
  const today = useToday();
  const encouragement = useAppSelector(() => getProgressAnalytics(userId, today));
  return (
    <SummaryCard button onPress={onPress} testID={testID}>
      <ProgressVisualizer dates={[today]} users={[userId]} isLandscape />
      <AppText variant="body2" style={styles.text}>
        {encouragement}
      </AppText>
    </SummaryCard>
  );
}

const styles = StyleSheet.create({ text: { marginTop: 16 } });
