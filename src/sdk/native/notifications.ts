import { NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

/** The app's notification channels on Android, its categories on iOS. */
export const FLOW_CHANNEL = 'com.kavuni.flow';
/** Earlier versions had it on Android too: see `reminderChannel`. */
const NOTIFICATION_CATEGORY_STREAK = 'com.kavuni.streak';
export const PRACTICE_CHANNEL = 'com.kavuni.speech.reminder';

export type NotificationStatus = 'authorized' | 'provisional' | 'notDetermined' | 'denied';

interface NotificationModule {
  /** iOS only, as the status. */
  prompt(provisional: boolean): void;
  getNotificationStatus(): Promise<NotificationStatus>;
  /** Android only. */
  isNotificationChannelEnabled(channel: string): Promise<boolean>;
  openNotificationSettings(channel: string): void;
  tagUser(userId: string, email: string, environment: string): void;
  forgot(): void;
}

const native: NotificationModule | undefined = NativeModules.KavuniNotificationModule;

/** Asks for the permission to show notifications; Android needs none. */
export function register(provisional = false): void {
  if (IS_IOS) native?.prompt(provisional);
}

export const getNotificationStatus = async (): Promise<NotificationStatus> =>
  (IS_IOS && (await native?.getNotificationStatus())) || 'notDetermined';

export async function isNotificationChannelEnabled(channel: string): Promise<boolean> {
  if (!IS_IOS) return (await native?.isNotificationChannelEnabled(channel)) ?? false;
  const status = await getNotificationStatus();
  // Before the question has been asked nothing is switched off.
  return ['authorized', 'provisional', 'notDetermined'].includes(status);
}

/**
 * The daily reminders' own. On Android they share a channel with the invitations back into the app, so
 * that one switch governs both. Whoever has silenced the one that was theirs alone goes on hearing none.
 */
export async function reminderChannel(): Promise<string> {
  if (IS_IOS) return NOTIFICATION_CATEGORY_STREAK;
  const isHeard = await isNotificationChannelEnabled(NOTIFICATION_CATEGORY_STREAK).catch(
    () => false,
  );
  return isHeard ? FLOW_CHANNEL : NOTIFICATION_CATEGORY_STREAK;
}

export const openNotificationSettings = (channel: string): void =>
  native?.openNotificationSettings(channel);

/** Whom the push notifications of this device are for. */
export const tagUser = (userId: string, email: string, environment = ''): void =>
  native?.tagUser(userId, email, environment);

export const forgot = (): void => native?.forgot();
