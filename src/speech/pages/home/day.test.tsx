import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import {
  Category,
  Exercise,
  Media,
  SpeechUser,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import { installTestHost } from '../../../../shell/testing/host.ts';
import { getDates } from '../../days.ts';
import { ChildProgress } from '../profile/ChildProgress.tsx';
import { Catalog } from './Catalog.tsx';
import { DailyProgressCard } from './DailyProgressCard.tsx';

installTestHost();

test('shows the minutes practised on each day, and the most recent exercises first', () => {
  const user = SpeechUser.create({ userId: 'ada', streakTarget: 600 });
  const picture = Media.create({ url: 'https://x/picture.png' });
  const categories = [Category.create({ id: 'lips', squareThumbnail: picture })];
  const exercises = ['ma', 'pa', 'ba'].map((id, index) => ({
    ...Exercise.create({ id, thumbnail: picture }),
    isCompleted: id !== 'ba',
    completedAt: toTimestamp(1000 * (index + 1)),
  }));
  store.dispatch({ type: 'SpeechListSet', categories, exercises, tracks: [] });
  store.dispatch({ type: 'SpeechUserListSet', userList: [user] });
  store.dispatch({ type: 'SpeechUserSet', user, exercises });
  const [today = '', yesterday = ''] = getDates();
  const ada = { byDate: { [today]: 300_000, [yesterday]: 120_000 }, byTime: [] };
  store.dispatch({ type: 'SpeechAnalytics', value: { ada } });
  render(
    <Provider store={store}>
      <DailyProgressCard onPress={() => {}} />
      <Catalog />
      <ChildProgress />
    </Provider>,
  );
  screen.getByText('5 of 10');
  screen.getByText(/You got this/);
  const testIds = screen.getAllByTestId(/^exercise-/).map(({ dataset }) => dataset.testid);
  expect(testIds).toEqual(['exercise-pa', 'exercise-ma']);
  // Children who can't read find exercises and categories by their images.
  for (const card of screen.getAllByTestId(/^(exercise|category)-/))
    expect(card.querySelector('img')?.src).toBe(picture.url);
  expect(screen.getByTestId(`day-${yesterday}`).textContent).toContain('2 of 10');
});
