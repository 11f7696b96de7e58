import { Alert } from 'react-native';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { t } from '#i18n/lookup.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';

const logger = createLogger('boarding');

interface QuestionOptions {
  /** Storage key that is set once the user has been asked. */
  askedKey: string;
  /** Called if the tracking permission should be requested only before the next sign-in. */
  askTrackingLater(): void;
  /** Called if the user has been asked before. */
  onReturn?(): void;
}

async function allowNotifications({ askedKey, askTrackingLater }: QuestionOptions): Promise<void> {
  event('app:push_initial', { response: 'yes' });
  setItem(askedKey, 'true');
  try {
    const response = await modules.KavuniUtils.registerForPushNotifications(false);
    if (!response) return;
    event('app:push', { response });
    if (response === 'denied') askTrackingLater();
    else await askForTrackingAuthorization(true, 'push');
  } catch (error) {
    logger.warn('failed to request permissions:', error);
  }
}

function refuseNotifications({ askedKey, askTrackingLater }: QuestionOptions): void {
  event('app:push_initial', { response: 'no' });
  setItem(askedKey, 'true');
  // Provisional notifications arrive silently, and iOS allows them without a dialog.
  modules.KavuniUtils.registerForPushNotifications(true).catch((error) =>
    logger.warn('failed to enable provisional notifications:', error),
  );
  askTrackingLater();
}

/** Asks iOS users once about notifications. If they allow them, also requests the permission to track. */
export async function requestInitialPermissions(options: QuestionOptions): Promise<void> {
  const { askedKey } = options;
  if (getItem(askedKey)) {
    options.onReturn?.();
    options.askTrackingLater();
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
      { text: t('boarding.yes'), onPress: () => allowNotifications(options) },
      { text: t('boarding.no'), style: 'cancel', onPress: () => refuseNotifications(options) },
    ],
    { cancelable: false },
  );
}
