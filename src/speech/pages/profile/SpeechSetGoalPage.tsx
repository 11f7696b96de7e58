import { useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { PAGE_TOP } from '#common/PageFrame.tsx';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { CoreSetGoal, goalLevelOf } from '#developmentalTest/components/CoreSetGoal.tsx';
import { t } from '#i18n/lookup.ts';
import { Icon, Navigation, useTheme } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { type Status, StatusModal } from '../../components/StatusModal.tsx';
import { dailyGoal } from '../../unsentChoices.ts';
import { updateUser } from '../../users.ts';

const logger = createLogger('speech.goal');
const TEXT_PREFIX = 'kavuni.speech.pages.profile';

interface SetGoalParams {
  /** The active child by default. */
  userId?: string;
  /** Saved along with the goal. */
  name?: string;
  /** Where the parent opened this page; only for analytics. */
  ref?: string;
}

export function SpeechSetGoalPage({ navigation, params }: ScreenProps<SetGoalParams>) {
  const { userId, name, ref } = params;
  const child = useAppSelector(({ speech }) =>
    userId ? speech.userList.find((user) => user.userId === userId) : speech.user,
  );
  const [status, setStatus] = useState<Status>('none');
  const [chosenSeconds, setChosenSeconds] = useState(0);
  const { secondaryBackground } = useTheme();

  const updateGoal = (streakTarget: number) =>
    updateUser(['streak_target', ...(name ? ['annotations.name'] : [])], {
      userId: child?.userId,
      parentId: store.getState().common.profile?.id,
      streakTarget,
      annotations: name ? { name } : {},
    });
  const save = useOneAtATime(async (seconds: number) => {
    setChosenSeconds(seconds);
    setStatus('progress');
    logEvent('speech:updateChild', { update: 'dailygoal', to: seconds, where: ref });
    try {
      const { userId: savedUserId } = await updateGoal(seconds);
      dailyGoal.discard(savedUserId);
      setStatus('success');
      navigation.navigate('Main');
    } catch (error) {
      logger.warn('Update Error', error);
      setStatus('failure');
    }
  });

  return (
    <View style={[styles.page, { backgroundColor: secondaryBackground }]}>
      {!IS_IPAD_OS && <StatusBar barStyle="light-content" />}
      <CoreSetGoal
        value={goalLevelOf(child?.streakTarget)}
        edit={Boolean(userId)}
        left={<Navigation.BackItem Icon={<Icon name="chevron-left" />} apperance="subtle" />}
        doneOnPress={save}
      />
      <StatusModal
        status={status}
        title={t(`${TEXT_PREFIX}.upsertUser_tsx.noConnection`)}
        subtitle={t(`${TEXT_PREFIX}.upsertUser_tsx.checkConnection`)}
        positiveTitle={t(`${TEXT_PREFIX}.upsertUser_tsx.tryAgain`)}
        negativeTitle={t(`${TEXT_PREFIX}.switchUser_tsx.cancel`)}
        onPressPositive={() => save(chosenSeconds)}
        onPressNegative={() => {
          setStatus('none');
          navigation.navigate('Main');
        }}
        onClose={() => setStatus('none')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingTop: PAGE_TOP } });
