import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { setFirstPage } from '#app/navigation/firstPage.ts';
import { stepsToPath } from '#app/navigation/navigators/paths.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { SpeechUser, type UpdateUserReq } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { Speech } from '#sdk/rpc/clients.ts';
import { Session } from '#sdk/session/index.ts';
import { setHomePressed } from '../../shell/page/appState.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { App } from './App.tsx';
import { speechRoutes } from './routes.tsx';
import './SpeechRoot.tsx';
import { keepUnsent } from './unsent.ts';

installTestHost();

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);

test('pages begin with the last reset, the first time and when a phone has closed them', async () => {
  setFirstPage({ name: 'Home' });
  reset('Boarding');
  for (const _ of ['first', 'second']) {
    const { unmount } = render(<App followsLinks={false} />, { wrapper });
    await screen.findByTestId('welcomeText');
    unmount();
  }
});

test('no link takes who is signed in to a sign-in, which would replace the account', () => {
  const leads = (path: string) => stepsToPath(speechRoutes, path) !== undefined;
  const pages = ['home', 'settings/account', 'category/lips', 'exercise/ma'];
  expect(pages.filter(leads)).toEqual(pages);
  expect(['boarding', 'register', 'login', 'preflight'].filter(leads)).toEqual([]);
});

test('practice that waits on the phone is sent as soon as the app comes back to the front', async () => {
  const send = vi.spyOn(Speech.prototype, 'completeKidExercise').mockRejectedValue('away');
  store.dispatch(setSession(new Session('', '', '')));
  keepUnsent('ada', [{ exerciseId: 'ma', completedAt: Date.now() }]);
  for (const isAway of [true, false]) setHomePressed(isAway);
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
});

test('the welcome to the learning path comes no more once it was closed', async () => {
  const user = SpeechUser.create({ userId: 'ada', annotations: { lp_skip: '0' } });
  store.dispatch({ type: 'SpeechUserSet', user });
  const update = vi.spyOn(Speech.prototype, 'updateUser');
  // As the service does, it keeps the other notes on the child.
  update.mockImplementation(async (request) => {
    const changed = (request as UpdateUserReq).user?.annotations;
    return SpeechUser.create({ ...user, annotations: { ...user.annotations, ...changed } });
  });
  reset('Home');
  const openPath = () => {
    const { unmount } = render(<App followsLinks={false} />, { wrapper });
    fireEvent.click(screen.getByTestId('speechHeaderLP-inactive'));
    act(() => vi.advanceTimersByTime(1000));
    return unmount;
  };
  vi.useFakeTimers();
  const leave = openPath();
  await act(async () => fireEvent.click(screen.getByText("Let's Start")));
  leave();
  openPath();
  expect(screen.queryByText("Let's Start")).toBeNull();
  vi.useRealTimers();
});
