import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { colors } from '#app/constants/layout.ts';
import { setFirstPage } from '#app/navigation/firstPage.ts';
import { findStepsToPath } from '#app/navigation/navigators/paths.ts';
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
import { saveUnsentPractices } from './unsent.ts';

installTestHost();

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);

test('opens the page of the last `reset` call, also when the app is mounted again', async () => {
  setFirstPage({ name: 'Home' });
  reset('Boarding');
  for (const _ of ['first', 'second']) {
    const { unmount } = render(<App followsLinks={false} />, { wrapper });
    await screen.findByTestId('welcomeText');
    unmount();
  }
});

test('restores the status bar when the app closes on a category or an exercise', async () => {
  const setColor = vi.spyOn(StatusBar, 'setBackgroundColor');
  const setHidden = vi.spyOn(StatusBar, 'setHidden');
  const openAndClose = async (...page: Parameters<typeof reset>) => {
    vi.clearAllMocks();
    reset(...page);
    const { unmount } = render(<App followsLinks={false} />, { wrapper });
    await vi.waitFor(() =>
      expect([...setColor.mock.calls, ...setHidden.mock.calls]).toHaveLength(1),
    );
    unmount();
  };
  await openAndClose('CategoryPage', { categoryId: 'lips' });
  expect(setColor).toHaveBeenLastCalledWith(colors.white);
  await openAndClose('ExercisePage', { exerciseId: 'ma' });
  expect(setHidden).toHaveBeenLastCalledWith(false);
});

test('opens pages of the account from links, but no sign-in page', () => {
  const isLinked = (path: string) => findStepsToPath(speechRoutes, path) !== undefined;
  const pages = ['home', 'settings/account', 'category/lips', 'exercise/ma'];
  expect(pages.filter(isLinked)).toEqual(pages);
  expect(['boarding', 'register', 'login', 'preflight'].filter(isLinked)).toEqual([]);
});

test('sends unsent practice when the app returns to the foreground', async () => {
  const send = vi.spyOn(Speech.prototype, 'completeKidExercise').mockRejectedValue('away');
  store.dispatch(setSession(new Session('', '', '')));
  saveUnsentPractices('ada', [{ exerciseId: 'ma', completedAt: Date.now() }]);
  for (const isInBackground of [true, false]) setHomePressed(isInBackground);
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
});

test('hides the welcome to the learning path for good once it is closed', async () => {
  const user = SpeechUser.create({ userId: 'ada', annotations: { lp_skip: '0' } });
  store.dispatch({ type: 'SpeechUserSet', user });
  const update = vi.spyOn(Speech.prototype, 'updateUser');
  // Like the service, keeps the child's other annotations
  update.mockImplementation(async (request) => {
    const changedAnnotations = (request as UpdateUserReq).user?.annotations;
    return SpeechUser.create({
      ...user,
      annotations: { ...user.annotations, ...changedAnnotations },
    });
  });
  reset('Home');
  const openLearningPath = () => {
    const { unmount } = render(<App followsLinks={false} />, { wrapper });
    fireEvent.click(screen.getByTestId('speechHeaderLP-inactive'));
    act(() => vi.advanceTimersByTime(1000));
    return unmount;
  };
  vi.useFakeTimers();
  const closeApp = openLearningPath();
  await act(async () => fireEvent.click(screen.getByText("Let's Start")));
  closeApp();
  openLearningPath();
  expect(screen.queryByText("Let's Start")).toBeNull();
  vi.useRealTimers();
});
