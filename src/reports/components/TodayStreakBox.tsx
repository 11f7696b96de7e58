import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD, IS_SMALL } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { useRequest } from '#common/useRequest.ts';
import { dayjs } from '#i18n/dates.ts';
import type { Language } from '#i18n/languages.ts';
import { t } from '#i18n/lookup.ts';
import { Button, colors, Divider, Icon, KavuniText } from '#packages/kavuni-ui/index.ts';
import { analyzePlayDuration, analyzeScore } from '#progress/averages.ts';
import { type GoalStatus, getGoalStatus } from '#progress/goalStatus.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { fetchScore } from '#progress/reports.ts';
import {
  applyGoalChange,
  type ShownGoal,
  streakStatuses,
  streakStatusOf,
  wholeMinutes,
} from '#progress/streakStatus.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { StreakDayBubble } from './StreakDayBubble.tsx';
import { TodayReport } from './TodayReport.tsx';
import { TodayRing } from './TodayRing.tsx';

const logger = createLogger('progress');

interface TodayStreakBoxProps {
  childId: string;
  onSetGoal: () => void;
  onOpenReports: () => void;
  /** From `useVisit`. A new number reloads the data. */
  visit?: number;
}

/**
 * Returns the goal and streak of `status`, adjusted if the parent has set another goal since. Until
 * `status` is loaded, returns the active goal and no streak.
 */
function useShownGoal(status: GoalStatus | undefined): ShownGoal {
  const activeGoal = useAppSelector((state) => state.common.activeGoal);
  const goalChangeCount = useAppSelector((state) => state.common.goalChanges);
  const [lastShown, setLastShown] = useState<{
    status: GoalStatus;
    changeCount: number;
    shown: ShownGoal;
  }>();
  if (!status) return { goal: activeGoal, streak: 0 };
  const isSameStatus = lastShown?.status === status;
  if (isSameStatus && lastShown.changeCount === goalChangeCount) return lastShown.shown;
  const shownGoal = isSameStatus
    ? applyGoalChange(lastShown.shown, activeGoal, status)
    : { goal: status.currentGoal, streak: status.currentStreak };
  setLastShown({ status, changeCount: goalChangeCount, shown: shownGoal });
  return shownGoal;
}

const DATE_FORMATS: Record<Language, string> = {
  en: 'MMMM D',
  tr: 'D MMMM',
  fr: 'D MMMM',
  de: 'D. MMMM',
  es: 'D [de] MMMM',
};

function Header({ onSetGoal }: Pick<TodayStreakBoxProps, 'onSetGoal'>) {
  const language = useAppSelector((state) => state.common.language);
  return (
    <View style={styles.header}>
      <View style={styles.date}>
        <KavuniText variant="title2">{t('mychild.today')}</KavuniText>
        <KavuniText variant="body" color="textSecondary">
          {dayjs().format(DATE_FORMATS[language])}
        </KavuniText>
      </View>
      <Button
        size="small"
        apperance="subtle"
        title={t('mychild.setGoal')}
        testID="setGoalButton"
        style={IS_SMALL && styles.goal}
        onPress={onSetGoal}
      />
    </View>
  );
}

function Streak({ status, shown }: { status: GoalStatus; shown: ShownGoal }) {
  const goalMin = shown.goal / 60;
  const played = (status.data.at(-1)?.value ?? 0) / 60;
  const { text, color } =
    streakStatuses[
      streakStatusOf({
        played,
        goal: goalMin,
        currentStreak: shown.streak,
        highestStreak: status.highestStreak,
      })
    ];
  return (
    <>
      <View style={styles.week}>
        {status.data.map(({ label, value, goal }, i) => {
          const isToday = i === status.data.length - 1;
          return (
            <StreakDayBubble
              key={label}
              day={label}
              playDuration={value}
              isToday={isToday}
              goalMin={isToday ? goalMin : goal / 60}
            />
          );
        })}
      </View>
      <View style={styles.streak}>
        <Icon name="flame" size={24} color={color} />
        <KavuniText testID="streak" variant="headline" style={{ color }}>
          {t('mychild.streakDay', { day: shown.streak })}
        </KavuniText>
      </View>
      <KavuniText variant="body" style={styles.status}>
        {t(text, { duration: goalMin - wholeMinutes(played) })}
      </KavuniText>
    </>
  );
}

export function TodayStreakBox({ childId, onSetGoal, onOpenReports, visit }: TodayStreakBoxProps) {
  const language = useAppSelector((state) => state.common.language);
  const goalResult = useRequest(() => getGoalStatus(childId), [childId], visit);
  const scoreResult = useRequest(
    async () => analyzeScore(await fetchScore('7days', childId)),
    [childId],
    visit,
  );
  const status = goalResult?.response;
  const shownGoal = useShownGoal(status);

  useEffect(() => {
    if (goalResult?.error) logger.warn('goal data error', goalResult.error);
  }, [goalResult?.error]);
  useEffect(() => {
    if (scoreResult?.error) logger.warn('analytics data error', scoreResult.error);
  }, [scoreResult?.error]);
  useEffect(() => {
    if (!status || deviceinfo.edition === 'kid') return;
    const { currentGoal, currentStreak, data } = status;
    KavuniStreakNotifications.reinitNotifications(
      childId,
      language,
      currentGoal,
      currentStreak,
      data.at(-1)?.value,
    );
  }, [status, childId, language]);

  const hasFailed = Boolean(goalResult?.error || scoreResult?.error);
  return (
    <View style={styles.box}>
      <Header onSetGoal={onSetGoal} />
      <TodayRing played={status?.data.at(-1)?.value} goal={shownGoal.goal} />
      {status && <Streak status={status} shown={shownGoal} />}
      <Divider size="thin" />
      <TodayReport
        isLoading={!hasFailed && !(goalResult && scoreResult)}
        score={scoreResult?.response}
        duration={status && analyzePlayDuration(status.data)}
      />
      <Button
        title={t('mychild.seeDetailedReport')}
        testID="detailedReportButton"
        style={styles.more}
        onPress={onOpenReports}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: 24, paddingHorizontal: IS_IPAD ? 24 : 16, gap: 16 },
  date: { flexShrink: 1 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // Leaves room for the French "Aujourd'hui" beside the button
  goal: { paddingHorizontal: 12 },
  week: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
  },
  streak: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  status: { textAlign: 'center', color: colors.grayscale.c3dark },
  more: { alignSelf: 'center' },
});
