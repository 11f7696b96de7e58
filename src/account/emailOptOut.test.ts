import { expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { Session } from '#sdk/session/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { discardRefusal, refuseEmails, sendRefusal } from './emailOptOut.ts';

installTestHost();

test("resends an account's refusal of e-mails until it is saved or discarded", async () => {
  const signIn = (sub: string) =>
    store.dispatch(setSession(new Session(`h.${btoa(JSON.stringify({ sub }))}.s`, 'Bearer', 'r')));
  const update = vi
    .spyOn(AccountApi.prototype, 'updateProfile')
    .mockRejectedValue(new Error('offline'));
  signIn('p1');
  await refuseEmails(['campaign_emails', 'report_emails']);
  discardRefusal(['report_emails']);
  signIn('p2');
  await sendRefusal();
  expect(update).toHaveBeenCalledTimes(1);
  signIn('p1');
  update.mockResolvedValue({} as never);
  await sendRefusal();
  expect(update).toHaveBeenLastCalledWith({ id: 'p1', labels: { campaign_emails: 'false' } }, [
    'labels.campaign_emails',
  ]);
  await sendRefusal();
  expect(update).toHaveBeenCalledTimes(2);
});
