import { act, fireEvent, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { changeLanguage, startIn } from '../changeLanguage.ts';
import { LanguagePage } from './LanguagePage.tsx';

installTestHost();
vi.mock('../changeLanguage.ts');

test.each([
  ['opens the first page', () => {}, [['de']]],
  ['leaves whoever has gone on where they are', (leave: () => void) => leave(), []],
])('a change of language that takes long %s', async (_case, meanwhile, started) => {
  vi.mocked(startIn).mockClear();
  let answer = () => {};
  vi.mocked(changeLanguage).mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const page = render(<LanguagePage />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  fireEvent.click(page.getByTestId('de'));
  fireEvent.click(page.getByTestId('save'));
  expect(changeLanguage).toHaveBeenLastCalledWith('de');
  meanwhile(page.unmount);
  await act(async () => answer());
  expect(vi.mocked(startIn).mock.calls).toEqual(started);
  page.unmount();
});
