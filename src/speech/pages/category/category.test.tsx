import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { ContextModal } from '#common/contextMenu/ContextModal.tsx';
import { fromBase64 } from '#messages/base64.ts';
import { StartNativeExercise } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import { Category, Exercise, Media } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { SpeechNative } from '#sdk/native/speech.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { SpeechCategoryScreen } from './index.tsx';

installTestHost();

test('sorts exercises by index, and halves the video speed in slow mode', async () => {
  const start = vi.spyOn(SpeechNative, 'start').mockReturnValue();
  const categories = [Category.create({ id: 'lips' })];
  const thumbnail = Media.create({ url: 'https://x/picture.png' });
  const exercises = ['pa', 'ma'].map((id, index) =>
    Exercise.create({ id, categoryId: 'lips', index: 2 - index, thumbnail }),
  );
  store.dispatch({ type: 'SpeechListSet', categories, exercises, tracks: [] });
  render(
    <Provider store={store}>
      <ContextModal>
        <SpeechCategoryScreen navigation={{} as never} params={{ categoryId: 'lips' }} />
      </ContextModal>
    </Provider>,
  );
  const cards = screen.getAllByTestId(/^exercise-/);
  expect(cards.map(({ dataset }) => dataset.testid)).toEqual(['exercise-ma', 'exercise-pa']);
  for (const card of cards) expect(card.querySelector('img')?.src).toBe(thumbnail.url);
  fireEvent.keyDown(screen.getByTestId('exercise-ma'), { key: 'ContextMenu' });
  fireEvent.click(await screen.findByText('Start in Slow Mode'));
  const [message = ''] = start.mock.lastCall ?? [];
  expect(StartNativeExercise.decode(fromBase64(message)).videoRate).toBe(0.5);
});
