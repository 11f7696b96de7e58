import { expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { Session } from '#sdk/session/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { discardOptOut, optOutOfEmails, sendOptOut } from './emailOptOut.ts';

installTestHost();

test("retries an account's e-mail opt-out until the opt-out is saved or discarded", async () => {
  const signIn = (sub: string) =>
    store.dispatch(setSession(new Session(`h.${btoa(JSON.stringify({ sub }))}.s`, 'Bearer', 'r')));
  const update = vi
    .spyOn(AccountApi.prototype, 'updateProfile')
    .mockRejectedValue(new Error('offline'));
  signIn('p1');
  await optOutOfEmails(['campaign_emails', 'report_emails']);
  discardOptOut(['report_emails']);
  signIn('p2');
  await sendOptOut();
  expect(update).toHaveBeenCalledTimes(1);
  signIn('p1');
  update.mockResolvedValue({} as never);
  await sendOptOut();
  expect(update).toHaveBeenLastCalledWith({ id: 'p1', labels: { campaign_emails: 'false' } }, [
    'labels.campaign_emails',
  ]);
  await sendOptOut();
  expect(update).toHaveBeenCalledTimes(2);
});
