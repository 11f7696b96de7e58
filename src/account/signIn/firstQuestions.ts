import { Alert } from 'react-native';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { t } from '#i18n/lookup.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';

const logger = createLogger('boarding');

interface Outcome {
  /** Where the app keeps that it has asked. */
  askedKey: string;
  /** The question about tracking is to come before the next sign-in. */
  askTrackingLater(): void;
  /** The parent has seen this screen before. */
  onReturn?(): void;
}

async function allowNotifications({ askedKey, askTrackingLater }: Outcome): Promise<void> {
  event('app:push_initial', { response: 'yes' });
  setItem(askedKey, 'true');
  try {
    const response = await modules.KavuniUtils.registerForPushNotifications(false);
    if (!response) return;
    event('app:push', { response });
    if (response === 'denied') askTrackingLater();
    else await askForTrackingAuthorization(true, 'push');
  } catch (error) {
    logger.warn('no leave for notifications', error);
  }
}

function refuseNotifications({ askedKey, askTrackingLater }: Outcome): void {
  event('app:push_initial', { response: 'no' });
  setItem(askedKey, 'true');
  // Provisional: such notifications arrive silently and need no leave.
  modules.KavuniUtils.registerForPushNotifications(true).catch((error) =>
    logger.warn('no provisional notifications', error),
  );
  askTrackingLater();
}

/** What iOS users are asked at their first visit: notifications, and then tracking. */
export async function askFirstQuestions(outcome: Outcome): Promise<void> {
  const { askedKey } = outcome;
  if (getItem(askedKey)) {
    outcome.onReturn?.();
    outcome.askTrackingLater();
    return;
  }
  const status = await modules.KavuniUtils.getNotificationStatus();
  if (status !== 'provisional' && status !== 'notDetermined') {
    setItem(askedKey, 'true');
    return;
  }
  Alert.alert(
    t('kavuni.family.boarding.index_tsx.enableNotifications'),
    t(
      'kavuni.family.boarding.index_tsx.WouldYouLikeToEnableNotificationsToGetTheBestExperienceAndEducationFromKavuni',
    ),
    [
      { text: t('boarding.yes'), onPress: () => allowNotifications(outcome) },
      { text: t('boarding.no'), style: 'cancel', onPress: () => refuseNotifications(outcome) },
    ],
    { cancelable: false },
  );
}
