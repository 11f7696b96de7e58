import { expect, test } from 'vitest';
import { updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { keepLeaveNotice } from './leaveNotice.ts';

installTestHost();

test('the phone hears of the choice at once, and what one family chose does not stay for the next', () => {
  const asked = pretend();
  const choose = (dontGoNotification: string) =>
    store.dispatch(updateProfile(Profile.create({ id: 'p', labels: { dontGoNotification } })));
  choose('false');
  keepLeaveNotice();
  choose('true');
  choose('true');
  choose('false');
  store.dispatch({ type: '__RESET__' });
  expect(asked.map(({ detail }) => detail)).toEqual([false, true, false, true]);
});
