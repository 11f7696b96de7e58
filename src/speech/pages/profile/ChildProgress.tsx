import { Fragment } from 'react';
import { Image, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { dayjs } from '#i18n/dates.ts';
import { t } from '#i18n/lookup.ts';
import {
  colors,
  Divider,
  KavuniText,
  SimpleCircularProgress,
  TextButton,
} from '#packages/kavuni-ui/index.ts';
import { ChildPicture } from '../../components/ChildPicture.tsx';
import { getDates } from '../../days.ts';
import { MinutesPlayed } from './MinutesPlayed.tsx';
import { useFreshProgress, usePractice } from './usePractice.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.profile';

interface DayProps {
  /** Minutes practised. */
  completed: number;
  /** The daily goal in minutes. */
  goal: number;
}

function Today({ userId, completed, goal }: DayProps & { userId: string }) {
  return (
    <View style={styles.today} testID="today">
      {completed >= goal ? (
        <Image source={pictures.party} style={styles.big} />
      ) : (
        <SimpleCircularProgress
          size="medium"
          fill={(completed / goal) * 100}
          backgroundColor={colors.grayscale.b2mid}
        >
          <ChildPicture userId={userId} size={96} />
        </SimpleCircularProgress>
      )}
      <KavuniText variant="overline" color="textSecondary" style={styles.centred}>
        {t(`${TEXT_PREFIX}.progress_tsx.today`)}
      </KavuniText>
      <MinutesPlayed completed={completed} total={goal} style={styles.centred} />
    </View>
  );
}

function DayRow({ date, completed, goal }: DayProps & { date: string }) {
  return (
    <View style={styles.day} testID={`day-${date}`}>
      <View style={styles.texts}>
        <KavuniText variant="overline" color="textSecondary">
          {dayjs(date).format('dddd')}
        </KavuniText>
        <MinutesPlayed completed={completed} total={goal} />
      </View>
      {completed >= goal ? (
        <Image source={pictures.party} style={styles.small} />
      ) : completed === 0 ? (
        <Image source={pictures.unhappy} style={styles.small} />
      ) : (
        <SimpleCircularProgress fill={(completed / goal) * 100} />
      )}
    </View>
  );
}

function openGoalPage(): void {
  const { userId, annotations } = store.getState().speech.user;
  navigate('SetGoal', { name: annotations?.name, userId, ref: 'progress' });
}

/** Shows how long the active child has practised on each of the last seven days. */
export function ChildProgress({ style }: { style?: StyleProp<ViewStyle> }) {
  const { userId, goal, minutesToday, minutesOn } = usePractice();
  useFreshProgress();
  return (
    <View style={[styles.page, style]}>
      <PageFrame
        title={t(`${TEXT_PREFIX}.report_tsx.lastSevenDays`)}
        right={
          <TextButton
            size="small"
            title={t(`${TEXT_PREFIX}.report_tsx.setGoal`)}
            testID="setGoal"
            onPress={openGoalPage}
          />
        }
      >
        <ScrollView contentContainerStyle={styles.content}>
          <Today userId={userId} completed={minutesToday} goal={goal} />
          <View style={styles.days}>
            {getDates()
              .slice(1)
              .map((date) => (
                <Fragment key={date}>
                  <Divider size="thin" />
                  <DayRow date={date} completed={minutesOn(date)} goal={goal} />
                </Fragment>
              ))}
          </View>
        </ScrollView>
      </PageFrame>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: 32 },
  today: { alignItems: 'center', gap: 8, paddingVertical: 24, paddingHorizontal: 16 },
  centred: { textAlign: 'center' },
  days: { width: '100%', maxWidth: IS_IPAD_OS ? 620 : undefined, alignSelf: 'center' },
  day: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  texts: { flex: 1, marginRight: 16, gap: 4 },
  big: { width: 96, height: 96 },
  small: { width: 56, height: 56 },
});
