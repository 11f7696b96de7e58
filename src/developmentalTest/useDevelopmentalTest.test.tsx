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
  // Without the birthday page there would be no questions.
  ['therapist', 'start'],
])('a link to the page "%s" opens "%s"', (requestedPage, openedPage) => {
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  const { result, unmount } = openTest(requestedPage);
  expect(result.current.pages.currentPage.type).toBe(openedPage);
  unmount();
});

test('removes only one answer when "Can\'t Tell" is tapped twice quickly', () => {
  // The page flip never ends.
  vi.spyOn(Animated, 'parallel').mockReturnValue({ start() {}, stop() {}, reset() {} });
  const { result, unmount } = openTest('start');
  const questions = getQuestionsForAge(48);
  act(() => result.current.updateAnswers(withQuestions(noAnswers, questions)));
  const [first, second] = questions as [QuestionItem, QuestionItem];
  for (const [item, isYes] of [[first, false], [second, true], [first], [second]] as const)
    act(() => result.current.answerQuestion(item, isYes));
  const answers = result.current.answers.responses.map((response) => response?.isYes);
  expect(answers.slice(0, 2)).toEqual([undefined, true]);
  unmount();
});

test('prepares the learning path from the answers, even if its sync fails', async () => {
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

test('adds a tag to the result for a speech sound that the parent chose on the last page', () => {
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

test('accepts a second press at the same spot 800 ms after the first has opened another page', () => {
  vi.useFakeTimers();
  const finishLater = (done?: Animated.EndCallback) =>
    setTimeout(() => done?.({ finished: true }), 500);
  vi.spyOn(Animated, 'parallel').mockReturnValue({ start: finishLater, stop() {}, reset() {} });
  const { result, unmount } = openTest('start');
  function pressAfter800Ms(): boolean {
    act(() => vi.advanceTimersByTime(800));
    const nativeEvent = { changedTouches: [], pageX: 9, pageY: 9 } as unknown as NativeTouchEvent;
    secondPressGuard.touchStarted({ nativeEvent });
    return secondPressGuard.acceptPress(0);
  }
  pressAfter800Ms();
  act(() => void result.current.openPage({ type: 'birthday' }));
  expect(pressAfter800Ms()).toBe(true);
  act(() => result.current.goBack());
  expect(pressAfter800Ms()).toBe(true);
  unmount();
  vi.useRealTimers();
});
