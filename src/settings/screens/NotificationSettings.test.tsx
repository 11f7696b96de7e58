import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { refuseEmails, sendRefusal } from '#account/emailRefusal.ts';
import { setSession, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { Session } from '#sdk/session/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { NotificationSettings } from './NotificationSettings.tsx';

installTestHost();

test('a choice that was not saved goes back to what holds, and an earlier no still waits', async () => {
  const profile = Profile.create({ id: 'p', labels: { campaign_emails: 'false' } });
  store.dispatch(updateProfile(profile));
  const update = vi
    .spyOn(AccountApi.prototype, 'updateProfile')
    .mockRejectedValue(new Error('off'));
  const token = `h.${btoa(JSON.stringify({ sub: 'p' }))}.s`;
  store.dispatch(setSession(new Session(token, 'Bearer', 'r')));
  await refuseEmails(['report_emails']);
  render(
    <Provider store={store}>
      <NotificationSettings />
    </Provider>,
  );
  const isOn = (name: string) =>
    screen.getByRole('switch', { name }).getAttribute('aria-checked') === 'true';
  expect([isOn('Child Report E-mails'), isOn('Campaign E-mails')]).toEqual([true, false]);

  fireEvent.click(screen.getByRole('switch', { name: 'Child Report E-mails' }));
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
});
