import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { dayjs } from '#i18n/dates.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Button } from '#packages/kavuni-ui/index.ts';
import { ChildPicture } from '../../components/ChildPicture.tsx';
import { ProgressBar } from '../../components/ProgressBar.tsx';
import { practiceMinutes } from '../../days.ts';
import { useAnalytics } from '../../progress.ts';
import { useUserInfo } from '../../userInfo.ts';

const MAX_COLLAPSED_USERS = 3;
const TEXT_PREFIX = 'kavuni.speech.pages.profile.progress_tsx';

interface UserProgressProps {
  userId: string;
  /** For example "2024-03-01". */
  date: string;
}

export function UserProgress({ userId, date }: UserProgressProps) {
  const [analytics] = useAnalytics();
  const { target } = useUserInfo(userId);
  const seconds = (analytics[userId]?.byDate[date] ?? 0) / 1000;
  return (
    <View style={styles.user} testID={`progress-${userId}-${date}`}>
      <View style={styles.bar}>
        <AppText variant="body1Wiki" allowFontScaling={false} rich style={styles.minutes}>
          {`<b>${practiceMinutes(seconds, target)} of ${target / 60}</b> mins played`}
        </AppText>
        <ProgressBar progress={seconds} maxProgress={target} />
      </View>
      <ChildPicture userId={userId} size={72} style={styles.ring} />
    </View>
  );
}

interface DailyProgressProps {
  users: readonly string[];
  date: string;
  isLandscape?: boolean;
}

/** `date` must be one of the last seven days: an older date with today's weekday would be titled "Today". */
export function DailyProgress({ users, date, isLandscape }: DailyProgressProps) {
  const [isExpanded, setExpanded] = useState(false);
  const weekday = dayjs(date).format('dddd');
  const isToday = weekday === dayjs().format('dddd');
  return (
    <View style={isLandscape ? undefined : styles.day}>
      <AppText variant="title" allowFontScaling={false} accessibilityRole="header">
        {isToday ? t(`${TEXT_PREFIX}.today`) : weekday}
      </AppText>
      {(isExpanded ? users : users.slice(0, MAX_COLLAPSED_USERS)).map((userId) => (
        <UserProgress key={userId} userId={userId} date={date} />
      ))}
      {users.length > MAX_COLLAPSED_USERS && (
        <Button
          size="small"
          apperance="subtle"
          title={t(isExpanded ? `${TEXT_PREFIX}.hide` : `${TEXT_PREFIX}.seeMore`)}
          style={styles.more}
          onPress={() => setExpanded(!isExpanded)}
        />
      )}
    </View>
  );
}

interface ProgressVisualizerProps {
  dates: readonly string[];
  users: readonly string[];
  isLandscape?: boolean;
}

export function ProgressVisualizer({ dates, users, isLandscape }: ProgressVisualizerProps) {
  return (
    <View>
      {dates.map((date, index) => (
        <View key={date}>
          {index > 0 && <View style={styles.divider} />}
          <DailyProgress date={date} users={users} isLandscape={isLandscape} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  day: { padding: 16 },
  user: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  bar: { flex: 1, marginRight: 16 },
  minutes: { marginBottom: 8, color: colors.green },
  ring: { borderWidth: 2, borderColor: colors.whiteThree },
  more: { marginTop: 16, alignSelf: 'center' },
  divider: { minHeight: 2, backgroundColor: '#f2f2f2' },
});
