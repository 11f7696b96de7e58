import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { forgetRefusal, refuseEmails, sendRefusal } from '#account/emailRefusal.ts';
import { setSession, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { KavuniStreakNotifications as reminders } from '#progress/reminders/streak.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import type { LocalNotification } from '#sdk/native/modules.ts';
import { openNotificationSettings } from '#sdk/native/notifications.ts';
import { Session } from '#sdk/session/index.ts';
import { setItem } from '#sdk/storage/index.ts';
import { mayShow } from '../../../shell/modules/permission.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { NotificationSettings } from './NotificationSettings.tsx';

installTestHost();

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const token = `h.${btoa(JSON.stringify({ sub: 'p' }))}.s`;
  store.dispatch(setSession(new Session(token, 'Bearer', 'r')));
});

const show = () =>
  render(
    <Provider store={store}>
      <NotificationSettings />
    </Provider>,
  );
const switchOf = (name: string) => screen.getByRole('switch', { name });
const isOn = (name: string) => switchOf(name).getAttribute('aria-checked') === 'true';

test.each([
  ['with the switch', () => fireEvent.click(switchOf('Push Notifications'))],
  // Earlier versions had a channel for the reminders alone.
  ['in the phone’s settings, long ago,', () => openNotificationSettings('com.kavuni.streak')],
])(
  'on Android, reminders silenced %s stay silent until the switch is on again',
  async (how, open) => {
    // As an earlier version left it
    const identifier = `streak-${dayjs().add(1, 'day').format('YYYYMMDD')}-N1`;
    const planned = new Map([[identifier, 'com.kavuni.streak']]);
    setItem('reminder-language', 'en');
    pretend({
      info: { uniqueId: how },
      services: {
        'notifications.list': () => [...planned.keys()],
        'notifications.schedule': ({ identifier, content }: LocalNotification) =>
          planned.set(identifier, content.category ?? ''),
      },
    });
    const heard = async () => {
      await reminders.setup('en');
      return [...planned.values()].filter(mayShow).length;
    };
    const answer = async (text: string) => fireEvent.click(await screen.findByText(text));
    const { unmount } = show();
    await act(async () => {});
    expect([isOn('Push Notifications'), await heard()]).toEqual([true, 91]);
    open();
    await answer('Off');
    expect(await heard()).toBe(0);
    unmount();

    show();
    await waitFor(() => expect(isOn('Push Notifications')).toBe(false));
    fireEvent.click(switchOf('Push Notifications'));
    await answer('On');
    expect(await heard()).toBe(91);
  },
);

test('a choice that was not saved goes back to what holds, and an earlier no still waits', async () => {
  const profile = Profile.create({ id: 'p', labels: { campaign_emails: 'false' } });
  store.dispatch(updateProfile(profile));
  const update = vi
    .spyOn(AccountApi.prototype, 'updateProfile')
    .mockRejectedValue(new Error('off'));
  await refuseEmails(['report_emails']);
  show();
  expect([isOn('Child Report E-mails'), isOn('Campaign E-mails')]).toEqual([true, false]);

  fireEvent.click(switchOf('Child Report E-mails'));
  expect(isOn('Child Report E-mails')).toBe(false);
  expect(update).toHaveBeenCalledWith({ id: 'p', labels: { report_emails: 'false' } }, [
    'labels.report_emails',
  ]);
  await waitFor(() => expect(isOn('Child Report E-mails')).toBe(true));
  await screen.findByText('Failed to process request');
  // It is also sent anew by itself, after a while.
  update.mockClear();
  await sendRefusal();
  expect(update).toHaveBeenCalled();
  forgetRefusal(['report_emails']);
});

test.each([
  ['none is saved', [false, false], true],
  ['the first is saved', [true, false], false],
  ['both are saved', [true, true], true],
])('after two touches, of which %s, a switch shows what holds', async (_, saved, expected) => {
  store.dispatch(updateProfile(Profile.create({ id: 'p' })));
  const answers: (() => void)[] = [];
  vi.spyOn(AccountApi.prototype, 'updateProfile').mockImplementation(
    ({ labels }) =>
      new Promise((resolve, reject) => {
        const isSaved = saved[answers.length];
        answers.push(() =>
          isSaved ? resolve(Profile.create({ id: 'p', labels })) : reject(new Error('off')),
        );
      }),
  );
  show();
  const name = 'Campaign E-mails';
  fireEvent.click(switchOf(name));
  fireEvent.click(switchOf(name));
  expect(isOn(name)).toBe(true);
  for (const answer of answers) await act(async () => answer());
  expect([answers.length, isOn(name)]).toEqual([2, expected]);
});
