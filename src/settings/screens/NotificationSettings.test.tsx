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
import { removeAll_DoNotCallOrYouWillBeFired, setItem } from '#sdk/storage/index.ts';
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

const CHANNEL = 'com.kavuni.flow';
const OLD_CHANNEL = 'com.kavuni.streak';

test.each([
  ['of a new family, whose phone has no channel of earlier versions', false, [OLD_CHANNEL], true],
  ['of an earlier version', true, [], true],
  ['that were silenced in an earlier version', true, [OLD_CHANNEL], false],
  ['that were silenced with the invitations', true, [OLD_CHANNEL, CHANNEL], false],
])('on Android one switch governs reminders %s', async (name, isOld, silenced, isHeard) => {
  const planned = new Map<string, string>();
  if (isOld) planned.set(`streak-${dayjs().add(1, 'day').format('YYYYMMDD')}-N1`, OLD_CHANNEL);
  setItem('reminder-language', isOld ? 'en' : '');
  setItem('reminder-channel', '');
  const schedule = vi.fn(({ identifier, content }: LocalNotification) =>
    planned.set(identifier, content.category ?? ''),
  );
  pretend({
    info: { uniqueId: name },
    services: {
      'notifications.list': () => [...planned.keys()],
      'notifications.schedule': schedule,
    },
  });
  const choose = async (text: string) => fireEvent.click(await screen.findByText(text));
  for (const channel of silenced) {
    openNotificationSettings(channel);
    await choose('Off');
    await waitFor(() => expect(mayShow(channel)).toBe(false));
  }
  const expectHeard = async (expected: boolean) => {
    await reminders.setup('en');
    expect(new Set([...planned.values()].map(mayShow))).toEqual(new Set([expected]));
    const { unmount } = show();
    await waitFor(() => expect(isOn('Push Notifications')).toBe(expected));
    return unmount;
  };
  (await expectHeard(isHeard))();
  // After a sign-out, the phone's own settings are what they were.
  removeAll_DoNotCallOrYouWillBeFired();
  planned.clear();
  const leave = await expectHeard(isHeard);
  expect(planned.size).toBeGreaterThanOrEqual(90);
  schedule.mockClear();

  fireEvent.click(switchOf('Push Notifications'));
  await choose(isHeard ? 'Off' : 'On');
  leave();
  await expectHeard(!isHeard);
  expect(mayShow(CHANNEL)).toBe(!isHeard);
  expect(schedule).not.toHaveBeenCalled();
});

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
