import { render } from '@testing-library/react';
import { Suspense, use } from 'react';
import { StatusBar } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { BoardingScreen } from './BoardingScreen.tsx';

const never = new Promise(() => {});
const Loading = () => <>{use(never)}</>;

test('as long as the page is only being drawn, the bar keeps its colour', () => {
  const paint = vi.spyOn(StatusBar, 'setBackgroundColor');
  render(
    <Provider store={store}>
      <Suspense>
        <BoardingScreen />
        <Loading />
      </Suspense>
    </Provider>,
  );
  expect(paint).not.toHaveBeenCalled();
});
