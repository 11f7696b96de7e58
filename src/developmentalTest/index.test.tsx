import { render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { selectChild, setSession, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { Session } from '#sdk/session/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { noAnswers } from './flowPages.ts';
import DevelopmentalTestScreen from './index.tsx';
import { saveResponses } from './saveResponses.ts';

installTestHost();

test('retries a failed upload of the answers when the test closes', async () => {
  const child = Child.create({ id: 'ada', active: true });
  store.dispatch(setSession(new Session('', '', '')));
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  vi.spyOn(AccountApi.prototype, 'child').mockResolvedValue(child);
  const update = vi
    .spyOn(AccountApi.prototype, 'updateChild')
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(child);
  const { unmount } = render(
    <Provider store={store}>
      <DevelopmentalTestScreen />
    </Provider>,
  );
  saveResponses('ada', { ...noAnswers, verbal: 'verbal' });
  await vi.waitFor(() => expect(update.mock.settledResults[0]?.type).toBe('rejected'));
  unmount();
  await vi.waitFor(() => expect(update).toHaveBeenCalledTimes(2));
});
