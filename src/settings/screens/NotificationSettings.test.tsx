import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { discardOptOut, optOutOfEmails, sendOptOut } from '#account/emailOptOut.ts';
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
import { canNotify } from '../../../shell/modules/permission.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { NotificationSettings } from './NotificationSettings.tsx';

installTestHost();

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const token = `h.${btoa(JSON.stringify({ sub: 'p' }))}.s`;
  store.dispatch(setSession(new Session(token, 'Bearer', 'r')));
});

const renderPage = () =>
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
  // Android may report a missing channel as disabled.
  ['on for a new family, whose phone lacks the old reminder channel', false, [OLD_CHANNEL], true],
  ['on after an update', true, [], true],
  ['off after an update if the old reminder channel was off', true, [OLD_CHANNEL], false],
  ['off after an update if both channels were off', true, [OLD_CHANNEL, CHANNEL], false],
])(
  'controls Android reminders with one switch, which is %s',
  async (name, isUpdate, disabledChannels, isEnabled) => {
    const channelsById = new Map<string, string>();
    if (isUpdate)
      channelsById.set(`streak-${dayjs().add(1, 'day').format('YYYYMMDD')}-N1`, OLD_CHANNEL);
    setItem('reminder-language', isUpdate ? 'en' : '');
    setItem('reminder-channel', '');
    const schedule = vi.fn(({ identifier, content }: LocalNotification) =>
      channelsById.set(identifier, content.category ?? ''),
    );
    mockDevice({
      info: { uniqueId: name },
      services: {
        'notifications.list': () => [...channelsById.keys()],
        'notifications.schedule': schedule,
      },
    });
    const chooseOption = async (text: string) => fireEvent.click(await screen.findByText(text));
    for (const channel of disabledChannels) {
      openNotificationSettings(channel);
      await chooseOption('Off');
      await waitFor(() => expect(canNotify(channel)).toBe(false));
    }
    const expectEnabled = async (expected: boolean) => {
      await reminders.setup('en');
      expect(new Set([...channelsById.values()].map(canNotify))).toEqual(new Set([expected]));
      const { unmount } = renderPage();
      await waitFor(() => expect(isOn('Push Notifications')).toBe(expected));
      return unmount;
    };
    (await expectEnabled(isEnabled))();
    // A sign-out clears the app's data, but not the phone's notification settings.
    removeAll_DoNotCallOrYouWillBeFired();
    channelsById.clear();
    const closePage = await expectEnabled(isEnabled);
    expect(channelsById.size).toBeGreaterThanOrEqual(90);
    schedule.mockClear();

    fireEvent.click(switchOf('Push Notifications'));
    await chooseOption(isEnabled ? 'Off' : 'On');
    closePage();
    await expectEnabled(!isEnabled);
    expect(canNotify(CHANNEL)).toBe(!isEnabled);
    expect(schedule).not.toHaveBeenCalled();
  },
);

test('when saving a switch fails, resets the switch and keeps an unsent e-mail opt-out', async () => {
  const profile = Profile.create({ id: 'p', labels: { campaign_emails: 'false' } });
  store.dispatch(updateProfile(profile));
  const update = vi
    .spyOn(AccountApi.prototype, 'updateProfile')
    .mockRejectedValue(new Error('offline'));
  await optOutOfEmails(['report_emails']);
  renderPage();
  expect([isOn('Child Report E-mails'), isOn('Campaign E-mails')]).toEqual([true, false]);

  fireEvent.click(switchOf('Child Report E-mails'));
  expect(isOn('Child Report E-mails')).toBe(false);
  expect(update).toHaveBeenCalledWith({ id: 'p', labels: { report_emails: 'false' } }, [
    'labels.report_emails',
  ]);
  await waitFor(() => expect(isOn('Child Report E-mails')).toBe(true));
  await screen.findByText('Failed to process request');
  // `optOutOfEmails` failed above, so the opt-out is still stored and is sent again.
  update.mockClear();
  await sendOptOut();
  expect(update).toHaveBeenCalled();
  discardOptOut(['report_emails']);
});

test.each([
  ['on again if neither change is saved', [false, false], true],
  ['off if only the first change is saved', [true, false], false],
  ['on again if both changes are saved', [true, true], true],
])('after two quick taps, a switch is %s', async (_, areSaved, expected) => {
  store.dispatch(updateProfile(Profile.create({ id: 'p' })));
  const responses: (() => void)[] = [];
  vi.spyOn(AccountApi.prototype, 'updateProfile').mockImplementation(
    ({ labels }) =>
      new Promise((resolve, reject) => {
        const isSaved = areSaved[responses.length];
        responses.push(() =>
          isSaved ? resolve(Profile.create({ id: 'p', labels })) : reject(new Error('offline')),
        );
      }),
  );
  renderPage();
  const name = 'Campaign E-mails';
  fireEvent.click(switchOf(name));
  fireEvent.click(switchOf(name));
  expect(isOn(name)).toBe(true);
  for (const respond of responses) await act(async () => respond());
  expect([responses.length, isOn(name)]).toEqual([2, expected]);
});
