import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { test } from 'vitest';
import { setFirstPage } from '#app/navigation/firstPage.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { App } from './App.tsx';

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
