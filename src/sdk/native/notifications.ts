import { NativeModules } from 'react-native';
import { IS_IOS } from './platform.ts';

interface NotificationModule {
  /** iOS only. */
  prompt(provisional: boolean): void;
  /** iOS only. */
  getNotificationStatus(): Promise<string>;
  /** Android only. */
  isNotificationChannelEnabled(channel: string): Promise<boolean>;
  openNotificationSettings(channel: string): void;
  tagUser(userId: string, email: string, environment: string): void;
  forgot(): void;
}

const native: NotificationModule | undefined = NativeModules.KavuniNotificationModule;

const ALLOWED = ['authorized', 'provisional', 'notDetermined'];

/** Asks iOS for permission; the provisional one comes without a question to the user. */
export function register(provisional = false): void {
  if (IS_IOS) native?.prompt(provisional);
}

/** Android has a switch for each channel instead. */
export const getNotificationStatus = async (): Promise<string> =>
  (IS_IOS && (await native?.getNotificationStatus())) || 'notDetermined';

export async function isNotificationChannelEnabled(channel: string): Promise<boolean> {
  if (IS_IOS) return ALLOWED.includes(await getNotificationStatus());
  return (await native?.isNotificationChannelEnabled(channel)) ?? false;
}

export const openNotificationSettings = (channel: string): void =>
  native?.openNotificationSettings(channel);

/** Whom the push notifications of this device are for. */
export const tagUser = (userId: string, email: string, environment: string): void =>
  native?.tagUser(userId, email, environment);

export const forgot = (): void => native?.forgot();
