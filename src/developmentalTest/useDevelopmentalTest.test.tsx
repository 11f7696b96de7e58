import { act, renderHook } from '@testing-library/react';
import { Animated } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { noAnswers, withQuestions } from './flowPages.ts';
import { getQuestionsForAge, type QuestionItem } from './questions.ts';
import { useDevelopmentalTest } from './useDevelopmentalTest.ts';

installTestHost();

const openTest = (page: string) =>
  renderHook(() => useDevelopmentalTest(page), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });

test.each([
  ['graph', 'graph'],
  ['birthday', 'birthday'],
  ['nowhere', 'start'],
  ['goal', 'start'],
  ['preparing', 'start'],
  // Its answers would be scored without any question.
  ['therapist', 'start'],
])('a link to the page "%s" opens "%s"', (wanted, opened) => {
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  const { result, unmount } = openTest(wanted);
  expect(result.current.pages.currentPage.type).toBe(opened);
  unmount();
});

test('"Can\'t Tell" takes back the answer to its question, and by a double tap no other', () => {
  // The page keeps turning.
  vi.spyOn(Animated, 'parallel').mockReturnValue({ start() {}, stop() {}, reset() {} });
  const { result, unmount } = openTest('start');
  const questions = getQuestionsForAge(48);
  act(() => result.current.answer(withQuestions(noAnswers, questions)));
  const [first, second] = questions as [QuestionItem, QuestionItem];
  for (const [item, isYes] of [[first, false], [second, true], [first], [second]] as const)
    act(() => result.current.answerQuestion(item, isYes));
  const given = result.current.answers.responses.map((response) => response?.isYes);
  expect(given.slice(0, 2)).toEqual([undefined, true]);
  unmount();
});
