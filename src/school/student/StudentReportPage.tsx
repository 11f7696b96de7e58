import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { isDemo } from '#children/demo.ts';
import { useRequest } from '#common/useRequest.ts';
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

/** Shown in the demo student's report if nobody has played as this student today. */
const DEMO_MINUTES = 26;
const DEMO_POINTS = 79;

interface StudentReportProps {
  student: Child;
  /** From `useVisit`. A new number reloads the report. */
  visit: number;
  openReports: () => void;
}

function StudentReport({ student, visit, openReports }: StudentReportProps) {
  const { id } = student;
  const playTime = useRequest(() => fetchPlayingDuration('7days', id), [id], visit);
  const scores = useRequest(() => fetchScore('7days', id), [id], visit);
  useEffect(() => {
    if (playTime?.error) logger.warn('goal data error', playTime.error);
  }, [playTime?.error]);
  useEffect(() => {
    if (scores?.error) logger.warn('analytics data error', scores.error);
  }, [scores?.error]);

  const duration = playTime?.response && analyzePlayDuration(playTime.response);
  const score = scores?.response && analyzeScore(scores.response);
  if (isDemo(student)) {
    if (duration) duration.currentDuration ||= DEMO_MINUTES;
    if (score) score.currentScore ||= DEMO_POINTS;
  }
  return (
    <View style={styles.report}>
      <TodayReport isLoading={!playTime || !scores} duration={duration} score={score} isTinted />
      <Button
        testID="detailedReportButton"
        title={t('mychild.seeDetailedReport')}
        style={styles.reportButton}
        onPress={openReports}
      />
    </View>
  );
}

/** The selected student's play today, and the games played recently. */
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
  // Keeps the last game clear of the play button, which sticks out of the tab bar.
  content: { paddingBottom: 48 },
  report: { gap: 16, padding: 16, paddingVertical: 24 },
  reportButton: { alignSelf: 'center' },
});
