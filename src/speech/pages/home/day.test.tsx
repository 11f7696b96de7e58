import { render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import { Exercise, SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import { getDates } from '../../days.ts';
import { DailyProgressCard } from './DailyProgressCard.tsx';
import { RecentPractices } from './RecentPractices.tsx';

test('the home page tells how long a child has practised today, and offers first what it did last', () => {
  const user = SpeechUser.create({ userId: 'ada', streakTarget: 600 });
  const exercises = ['ma', 'pa', 'ba'].map((id, place) => ({
    ...Exercise.create({ id }),
    isCompleted: id !== 'ba',
    completedAt: toTimestamp(1000 * (place + 1)),
  }));
  store.dispatch({ type: 'SpeechUserListSet', userList: [user] });
  store.dispatch({ type: 'SpeechUserSet', user, exercises });
  const [today = ''] = getDates();
  const ada = { byDate: { [today]: 300_000 }, byTime: [] };
  store.dispatch({ type: 'SpeechAnalytics', value: { ada } });
  render(
    <Provider store={store}>
      <DailyProgressCard onPress={() => {}} />
      <RecentPractices />
    </Provider>,
  );
  screen.getByText('5 of 10');
  screen.getByText(/You got this/);
  const offered = screen.getAllByTestId(/^exercise-/).map(({ dataset }) => dataset.testid);
  expect(offered).toEqual(['exercise-pa', 'exercise-ma']);
});
