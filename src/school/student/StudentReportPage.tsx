import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { isDemo } from '#children/demo.ts';
import { useAnswer } from '#common/useAnswer.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { Button, Divider } from '#packages/kavuni-ui/index.ts';
import { analyzePlayDuration, analyzeScore } from '#progress/averages.ts';
import { fetchPlayingDuration, fetchScore } from '#progress/reports.ts';
import { PlayedGameList } from '#reports/components/PlayedGameList.tsx';
import { RecentGames } from '#reports/components/RecentGames.tsx';
import { TodayReport } from '#reports/components/TodayReport.tsx';
import { useVisit } from '#reports/useVisit.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('school.report');

/** What the demo student is shown to have done today until somebody plays as them. */
const DEMO_MINUTES = 26;
const DEMO_POINTS = 79;

interface StudentReportProps {
  student: Child;
  visit: number;
  openReports: () => void;
}

function StudentReport({ student, visit, openReports }: StudentReportProps) {
  const { id } = student;
  const played = useAnswer(() => fetchPlayingDuration('7days', id), [id], visit);
  const scored = useAnswer(() => fetchScore('7days', id), [id], visit);
  useEffect(() => {
    if (played?.error) logger.warn('goal data error', played.error);
  }, [played?.error]);
  useEffect(() => {
    if (scored?.error) logger.warn('analytics data error', scored.error);
  }, [scored?.error]);

  const duration = played?.answer && analyzePlayDuration(played.answer);
  const score = scored?.answer && analyzeScore(scored.answer);
  if (isDemo(student)) {
    if (duration) duration.currentDuration ||= DEMO_MINUTES;
    if (score) score.currentScore ||= DEMO_POINTS;
  }
  return (
    <View style={styles.report}>
      <TodayReport isWaiting={!played || !scored} duration={duration} score={score} isTinted />
      <Button
        testID="detailedReportButton"
        title={t('mychild.seeDetailedReport')}
        style={styles.more}
        onPress={openReports}
      />
    </View>
  );
}

/** What the selected student does today, and did of late. */
export function StudentReportPage({ navigation }: ScreenProps) {
  const student = useAppSelector(({ common }) => common.child);
  const games = useAppSelector((state) => state.games.list);
  const visit = useVisit(navigation);
  if (!student) return null;
  const { id } = student;
  const demo = isDemo(student);
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <StudentReport
        student={student}
        visit={visit}
        openReports={() => navigation.navigate('DetailedReport', { childID: id, demo })}
      />
      <Divider />
      <RecentGames
        childId={id}
        isDemo={demo}
        gameIds={games.slice(0, 5).map(({ gameId }) => gameId)}
        navigation={navigation}
        visit={visit}
      />
      <Divider />
      <PlayedGameList type="24h" childId={id} navigation={navigation} visit={visit} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  // The play button stands out of the bar.
  content: { paddingBottom: 48 },
  report: { gap: 16, padding: 16, paddingVertical: 24 },
  more: { alignSelf: 'center' },
});
