import { act, fireEvent, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { changeLanguage, restartIn } from '../changeLanguage.ts';
import { LanguagePage } from './LanguagePage.tsx';

installTestHost();
vi.mock('../changeLanguage.ts');

test.each([
  ['restarts in the new language once it is saved', () => {}, [['de']]],
  ['does not restart if the page was closed while saving', (leave: () => void) => leave(), []],
])('%s', async (_title, doMeanwhile, expectedRestarts) => {
  vi.mocked(restartIn).mockClear();
  let finishSaving = () => {};
  vi.mocked(changeLanguage).mockReturnValue(
    new Promise((resolve) => {
      finishSaving = resolve;
    }),
  );
  const page = render(<LanguagePage />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  fireEvent.click(page.getByTestId('de'));
  fireEvent.click(page.getByTestId('save'));
  expect(changeLanguage).toHaveBeenLastCalledWith('de');
  doMeanwhile(page.unmount);
  await act(async () => finishSaving());
  expect(vi.mocked(restartIn).mock.calls).toEqual(expectedRestarts);
  page.unmount();
});
