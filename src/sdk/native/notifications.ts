import { NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

/** These are notification channels on Android, and categories on iOS. */
export const FLOW_CHANNEL = 'com.kavuni.flow';
/** On Android, only earlier versions created this channel: see `reminderChannel`. */
export const NOTIFICATION_CATEGORY_STREAK = 'com.kavuni.streak';
export const PRACTICE_CHANNEL = 'com.kavuni.speech.reminder';

export type NotificationStatus = 'authorized' | 'provisional' | 'notDetermined' | 'denied';

interface NotificationModule {
  /** iOS only. */
  prompt(provisional: boolean): void;
  /** iOS only. */
  getNotificationStatus(): Promise<NotificationStatus>;
  /** Android only. */
  isNotificationChannelEnabled(channel: string): Promise<boolean>;
  openNotificationSettings(channel: string): void;
  tagUser(userId: string, email: string, environment: string): void;
  forgot(): void;
}

const native: NotificationModule | undefined = NativeModules.KavuniNotificationModule;

/**
 * Asks the person to allow notifications, or with `provisional`, enables silent ones without asking. On
 * Android, the native side asks by itself.
 */
export function register(provisional = false): void {
  if (IS_IOS) native?.prompt(provisional);
}

export const getNotificationStatus = async (): Promise<NotificationStatus> =>
  (IS_IOS && (await native?.getNotificationStatus())) || 'notDetermined';

export async function isNotificationChannelEnabled(channel: string): Promise<boolean> {
  if (!IS_IOS) return (await native?.isNotificationChannelEnabled(channel)) ?? false;
  const status = await getNotificationStatus();
  // Until the person has been asked, nothing is switched off.
  return ['authorized', 'provisional', 'notDetermined'].includes(status);
}

export const openNotificationSettings = (channel: string): void =>
  native?.openNotificationSettings(channel);

/** Sets the user who receives push notifications on this device. */
export const tagUser = (userId: string, email: string, environment = ''): void =>
  native?.tagUser(userId, email, environment);

export const forgot = (): void => native?.forgot();
