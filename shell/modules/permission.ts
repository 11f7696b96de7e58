import { Alert } from '../page/alert.ts';
import { recordCall, shell } from './bridge.ts';

type Status = 'authorized' | 'provisional' | 'notDetermined' | 'denied';

const storageKey = (name: string) => `notifications-${name}-${shell().info.uniqueId}`;
const readSetting = (name: string) =>
  globalThis.localStorage?.getItem(storageKey(name)) ?? undefined;
const writeSetting = (name: string, value: string) =>
  globalThis.localStorage?.setItem(storageKey(name), value);

export const notificationStatus = () => (readSetting('permission') ?? 'notDetermined') as Status;

const askUser = (title: string, message: string, denyText: string, allowText: string) =>
  new Promise<boolean>((resolve) =>
    Alert.alert(title, message, [
      { text: denyText, onPress: () => resolve(false) },
      { text: allowText, onPress: () => resolve(true) },
    ]),
  );

/** Asks the user once, as iOS does. A provisional permission is granted without a dialog. */
export async function requestPermission(provisional: boolean): Promise<Status> {
  recordCall('notification', 'ask for permission', { provisional });
  const status = notificationStatus();
  if (status === 'denied' || status === 'authorized') return status;
  if (provisional) writeSetting('permission', 'provisional');
  else {
    const isAllowed = await askUser(
      '“Kavuni” would like to send you notifications',
      'This is the phone’s own question.',
      'Don’t Allow',
      'Allow',
    );
    writeSetting('permission', isAllowed ? 'authorized' : 'denied');
  }
  return notificationStatus();
}

const isChannelOn = (channel: string) => readSetting(channel) !== 'off';

/** Whether the phone shows notifications: on Android of this channel, on iOS of the whole app. */
export const canNotify = (channel = ''): boolean =>
  shell().device.platform === 'ios'
    ? ['authorized', 'provisional'].includes(notificationStatus())
    : isChannelOn(channel);

/** Shows a dialog that replaces the notification page of the phone's settings. */
async function showSettings(channel: string): Promise<void> {
  recordCall('notification', 'open settings', channel);
  const isAllowed = await askUser(
    'Notifications of “Kavuni”',
    'This is the phone’s own settings page.',
    'Off',
    'On',
  );
  if (shell().device.platform === 'ios')
    writeSetting('permission', isAllowed ? 'authorized' : 'denied');
  else writeSetting(channel, isAllowed ? 'on' : 'off');
}

export const notificationModule = () => ({
  prompt: requestPermission,
  getNotificationStatus: async () => notificationStatus(),
  isNotificationChannelEnabled: async (channel: string) => isChannelOn(channel),
  openNotificationSettings: showSettings,
  tagUser: (...user: unknown[]) => recordCall('notification', 'tag user', user),
  forgot: () => recordCall('notification', 'forget user'),
});
