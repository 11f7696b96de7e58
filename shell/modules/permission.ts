import { Alert } from '../page/alert.ts';
import { ask, shell } from './bridge.ts';

type Status = 'authorized' | 'provisional' | 'notDetermined' | 'denied';

const key = (name: string) => `notifications-${name}-${shell().info.uniqueId}`;
const read = (name: string) => globalThis.localStorage?.getItem(key(name)) ?? undefined;
const write = (name: string, value: string) => globalThis.localStorage?.setItem(key(name), value);

export const notificationStatus = () => (read('permission') ?? 'notDetermined') as Status;

const question = (title: string, message: string, no: string, yes: string) =>
  new Promise<boolean>((resolve) =>
    Alert.alert(title, message, [
      { text: no, onPress: () => resolve(false) },
      { text: yes, onPress: () => resolve(true) },
    ]),
  );

/** iOS asks once; a provisional permission needs no question. */
export async function askPermission(provisional: boolean): Promise<Status> {
  ask('notification', 'ask for permission', { provisional });
  const status = notificationStatus();
  if (status === 'denied' || status === 'authorized') return status;
  if (provisional) write('permission', 'provisional');
  else {
    const isAllowed = await question(
      '“Kavuni” would like to send you notifications',
      'This is the phone’s own question.',
      'Don’t Allow',
      'Allow',
    );
    write('permission', isAllowed ? 'authorized' : 'denied');
  }
  return notificationStatus();
}

const isOn = (channel: string) => read(channel) !== 'off';

/** Whether the phone shows notifications of a channel; iOS must have been allowed to. */
export const mayShow = (channel = ''): boolean =>
  shell().device.platform === 'ios'
    ? ['authorized', 'provisional'].includes(notificationStatus())
    : isOn(channel);

/** Stands for the page of the phone's settings about the app's notifications. */
async function changeSettings(channel: string): Promise<void> {
  ask('notification', 'open settings', channel);
  const wanted = await question(
    'Notifications of “Kavuni”',
    'This is the phone’s own settings page.',
    'Off',
    'On',
  );
  if (shell().device.platform === 'ios') write('permission', wanted ? 'authorized' : 'denied');
  else write(channel, wanted ? 'on' : 'off');
}

export const notificationModule = () => ({
  prompt: askPermission,
  getNotificationStatus: async () => notificationStatus(),
  isNotificationChannelEnabled: async (channel: string) => isOn(channel),
  openNotificationSettings: changeSettings,
  tagUser: (...user: unknown[]) => ask('notification', 'tag user', user),
  forgot: () => ask('notification', 'forget user'),
});
