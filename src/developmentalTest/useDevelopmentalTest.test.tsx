import { act, renderHook } from '@testing-library/react';
import { Animated, type NativeTouchEvent } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { selectChild, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { deviceinfo } from '#sdk/native/device.ts';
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

test('the path is made of the answers, also when the service does not tell what was played', async () => {
  const child = Child.create({ id: 'eve', active: true, childInfo: { 'dt-31': 'no' } });
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  const path = learningPathData('eve');
  vi.spyOn(path, 'sync').mockRejectedValue(new Error('offline'));
  const prepare = vi.spyOn(path, 'prepareLevels').mockReturnValue();
  const { result, unmount } = openTest('graph');
  act(() => result.current.openCreateCurriculum());
  await vi.waitFor(() => expect(prepare).toHaveBeenCalled());
  expect(prepare.mock.lastCall?.[0]).toMatchObject({ numbers1: 2 });
  unmount();
});

test('the sounds that a child needs to improve choose its levels', () => {
  vi.spyOn(Animated, 'parallel').mockReturnValue({
    start: (done) => done?.({ finished: true }),
    stop() {},
    reset() {},
  });
  deviceinfo.edition = 'speech';
  const { result, unmount } = openTest('start');
  act(() => void result.current.openPage({ type: 'improve' }));
  act(() => result.current.toggleSound('r'));
  act(() => result.current.onImproveContinue());
  deviceinfo.edition = 'kavuni';
  expect(result.current.result?.learningPathTags).toHaveProperty(['improve.r']);
  unmount();
});

test('the next page answers at the same place soon after it has come, forwards and back', () => {
  vi.useFakeTimers();
  const settle = (done?: Animated.EndCallback) => setTimeout(() => done?.({ finished: true }), 500);
  vi.spyOn(Animated, 'parallel').mockReturnValue({ start: settle, stop() {}, reset() {} });
  const { result, unmount } = openTest('start');
  function press(): boolean {
    act(() => vi.advanceTimersByTime(800));
    const nativeEvent = { changedTouches: [], pageX: 9, pageY: 9 } as unknown as NativeTouchEvent;
    secondPressGuard.touchStarted({ nativeEvent });
    return secondPressGuard.acceptPress(0);
  }
  press();
  act(() => void result.current.openPage({ type: 'birthday' }));
  expect(press()).toBe(true);
  act(() => result.current.goBack());
  expect(press()).toBe(true);
  unmount();
  vi.useRealTimers();
});
