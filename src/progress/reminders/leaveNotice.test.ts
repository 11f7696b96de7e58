import { expect, test } from 'vitest';
import { updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { syncLeaveNotification } from './leaveNotice.ts';

installTestHost();

test('turns the leave notification on or off with the setting, and on for the next family', () => {
  const calls = mockDevice();
  const choose = (dontGoNotification: string) =>
    store.dispatch(updateProfile(Profile.create({ id: 'p', labels: { dontGoNotification } })));
  choose('false');
  syncLeaveNotification();
  choose('true');
  choose('true');
  choose('false');
  store.dispatch({ type: '__RESET__' });
  expect(calls.map(({ detail }) => detail)).toEqual([false, true, false, true]);
});
