import { useEffect, useRef, useState } from 'react';
import { Image, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { navigate } from '#app/navigation/service.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { THERAPIST_NAME } from '#common/therapist.ts';
import { t } from '#i18n/lookup.ts';
import {
  Button,
  Divider,
  Icon,
  KavuniText,
  Navigation,
  SelectionGroup,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { saveGoal } from '#progress/actions.ts';
import { type GoalTier, goalTiers, secondsOfTier, tierOfGoal } from '#progress/goalTiers.ts';
import { reminderChannel } from '#progress/reminders/streak.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { getNotificationStatus, isNotificationChannelEnabled } from '#sdk/native/notifications.ts';

/** How long this page takes to close. `AskForNotification` must not open earlier. */
const CLOSING_MS = 300;

/** Returns `undefined` until the phone has reported the status. */
function useNotificationStatus(): string | undefined {
  const [status, setStatus] = useState<string>();
  useEffect(() => {
    const load = async () => {
      if (IS_IOS) {
        if (!deviceinfo.isUITesting) setStatus(await getNotificationStatus());
      } else {
        const isOn = await isNotificationChannelEnabled(reminderChannel());
        setStatus(isOn ? 'authorized' : 'denied');
      }
    };
    load().catch((error) => console.warn('failed to get the notification status', error));
  }, []);
  return status;
}

function TherapistNote() {
  const { subtle } = useTheme();
  return (
    <View style={[styles.note, { backgroundColor: subtle }]}>
      <View style={styles.therapist}>
        <Image source={pictures.therapist} style={styles.photo} />
        <View style={styles.name}>
          <KavuniText variant="headline">{THERAPIST_NAME}</KavuniText>
          <KavuniText variant="caption" color="textSecondary">
            {t('kavuni.family.mychild.setGoal_tsx.specialEducationTherapist')}
          </KavuniText>
        </View>
      </View>
      <KavuniText variant="body">
        {t(
          'kavuni.speech.pages.profile.setGoal_tsx.regularPracticeWillMakeDevelopmentPermanentIRecommendAtLeast16MinsPracticeADay',
        )}
      </KavuniText>
    </View>
  );
}

export function SetGoalPage({ navigation: { goBack } }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { background } = useTheme();
  const activeGoal = useAppSelector((state) => state.common.activeGoal);
  // `undefined` until the parent chooses a goal. `activeGoal` may load later and must not replace the choice.
  const [choice, setChoice] = useState<GoalTier>();
  const tier = choice ?? tierOfGoal(activeGoal);
  const notificationStatus = useNotificationStatus();

  const isDone = useRef(false);
  function finish(): void {
    // A second tap while the page closes would save and go back again.
    if (isDone.current) return;
    isDone.current = true;
    dispatch(saveGoal(secondsOfTier(tier)));
    goBack();
    const isAllowed = IS_IOS
      ? notificationStatus === 'authorized'
      : notificationStatus !== 'denied';
    if (!isAllowed)
      setTimeout(() => navigate('AskForNotification', { notificationStatus }), CLOSING_MS);
  }

  return (
    <SafeAreaView style={[styles.page, { backgroundColor: background }]}>
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <Navigation.Bar
        title={t('kavuni.family.mychild.setGoal_tsx.setADailyGoal')}
        left={
          <Navigation.BackItem Icon={<Icon name="xmark" />} apperance="subtle" onPress={goBack} />
        }
      />
      <Divider size="thin" />
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <TherapistNote />
        <SelectionGroup
          subtitle
          value={tier}
          onChange={setChoice}
          items={goalTiers.map(({ tier: value, seconds }) => ({
            value,
            title: t('mychild.minDaily', { min: seconds / 60 }),
            subtitle: t(`mychild.goalTiers.${value}`),
            testID: `goal-${value}`,
          }))}
        />
      </ScrollView>
      <View style={styles.bottom}>
        <Button
          fullWidth
          title={t('kavuni.speech.pages.profile.setGoal_tsx.done')}
          testID="setGoalDone"
          onPress={finish}
        />
      </View>
    </SafeAreaView>
  );
}

const PHOTO_SIZE = IS_IPAD ? 56 : 48;

const styles = StyleSheet.create({
  page: { flex: 1 },
  scroll: { flex: 1 },
  body: { width: '100%', maxWidth: 620, alignSelf: 'center' },
  note: { margin: 16, padding: 16, borderRadius: 16, gap: 12 },
  therapist: { flexDirection: 'row', alignItems: 'center' },
  photo: { width: PHOTO_SIZE, height: PHOTO_SIZE, borderRadius: PHOTO_SIZE / 2 },
  name: { flex: 1, marginLeft: 12 },
  bottom: { width: '100%', maxWidth: 620, alignSelf: 'center', padding: 16 },
});
