import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { setFirstPage } from '#app/navigation/firstPage.ts';
import { stepsToPath } from '#app/navigation/navigators/paths.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { App } from './App.tsx';
import { speechRoutes } from './routes.tsx';

test('pages begin with the last reset, the first time and when a phone has closed them', async () => {
  setFirstPage({ name: 'Home' });
  reset('Boarding');
  for (const _ of ['first', 'second']) {
    const { unmount } = render(<App followsLinks={false} />, {
      wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
    });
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
