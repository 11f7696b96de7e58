import { beforeEach, expect, test, vi } from 'vitest';
import { selectChild, setSession, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState, flowStateOf } from '#children/flowState.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { Session } from '#sdk/session/index.ts';
import { cachedChildren } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { type Answers, noAnswers, withQuestions, withResponse } from './flowPages.ts';
import { getQuestionsForAge } from './questions.ts';
import { savedResult, saveResponses, sendAnswers } from './saveResponses.ts';

const [updateChild, askChild] = vi.hoisted(() => [vi.fn(), vi.fn()]);
vi.mock('#sdk/accounts/index.ts', () => ({
  newAccountsApi: () => ({ updateChild, child: askChild }),
}));
installTestHost();

const child = Child.create({ id: 'ada', active: true, childInfo: { color: 'blue' } });

beforeEach(() => {
  updateChild.mockReset().mockResolvedValue(child);
  askChild.mockReset().mockResolvedValue(child);
  store.dispatch(setSession(new Session('', '', '')));
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  changeFlowState('ada', 'developmentalTest');
});

const answersAt = (birthday: number, given: Record<number, boolean>): Answers => {
  const questions = getQuestionsForAge(birthday);
  return questions
    .filter(({ question }) => question.id in given)
    .reduce(
      (answers, item) => withResponse(answers, item, given[item.question.id] as boolean),
      withQuestions({ ...noAnswers, birthday, verbal: 'verbal' }, questions),
    );
};

const selected = () => store.getState().common.child as Child;
const flowState = () => flowStateOf(selected());

test('the answers stand on the child at once, and give the same result when read back', async () => {
  const answers = answersAt(60, { 31: false, 25: true, 26: true });
  saveResponses('ada', { ...answers, disorders: { speechDelay: '1', adhd: '1' } });
  const childInfo = {
    color: 'blue',
    disorders: 'speechDelay,adhd',
    verbal: 'verbal',
    'dt-31': 'no',
    'dt-25': 'yes',
    'dt-26': 'yes',
  };
  expect(selected().childInfo).toEqual(childInfo);
  expect(cachedChildren()?.[0]?.childInfo).toEqual(childInfo);
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(1));
  expect(updateChild.mock.calls[0]?.[1]).toEqual(
    ['disorders', 'verbal', 'dt-31', 'dt-25', 'dt-26'].map((key) => `child_info.${key}`),
  );
  expect(flowState()).toBe('report');
  const { noCounts, learningPathTags, testResult } = savedResult(selected());
  expect([noCounts, testResult?.min]).toEqual([{ cognitive: 1 }, 48]);
  expect(learningPathTags.numbers2).toBeCloseTo(1.92);

  // Another test, of a younger child: nothing of the first may be read into it.
  saveResponses('ada', answersAt(6, { 9: true, 0: false }));
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(2));
  expect(updateChild.mock.calls[1]?.[1]).toContain('child_info.dt-31');
  expect(savedResult(selected())).toMatchObject({
    noCounts: { cognitive: 1, social: 0 },
    testResult: { min: 6 },
  });
});

test.each([
  ['its answers', { 'dt-20': 'yes', 'dt-13': 'no' }, 0n, 24],
  ['the birth date', {}, BigInt(Math.floor(Date.now() / 1000) - 13 * 2_630_000), 24],
  ['nothing', {}, 0n, 0],
])('a child from another device is as old as %s say', (_, childInfo, birthDay, min) => {
  const other = Child.create({ id: 'bo', childInfo, birthDay });
  expect(savedResult(other).testResult?.min).toBe(min);
});

test('what could not be saved waits on the device, is sent once, and leads nobody back', async () => {
  updateChild.mockRejectedValueOnce('offline');
  saveResponses('ada', answersAt(60, { 31: false }));
  await vi.waitFor(() => expect(updateChild.mock.settledResults[0]?.type).toBe('rejected'));
  expect([selected().childInfo['dt-31'], flowState()]).toEqual(['no', 'report']);
  // The service, which has none of them, was heard of first.
  store.dispatch(updateChildren(child));
  expect(savedResult(selected()).noCounts).toEqual({ cognitive: 1 });
  changeFlowState('ada', 'graph');

  // The app was killed: only the phone remembers.
  vi.resetModules();
  const nextStart = await import('./saveResponses.ts');
  (await import('#app/store/index.ts')).store.dispatch(setSession(new Session('', '', '')));
  nextStart.sendAnswers();
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(2));
  expect(updateChild.mock.calls[1]).toEqual(updateChild.mock.calls[0]);
  nextStart.sendAnswers();
  await new Promise((resolve) => setTimeout(resolve));
  expect(updateChild).toHaveBeenCalledTimes(2);
  expect(flowState()).toBe('graph');
});

test.each([
  ['give way to a later test of another device', { 'dt-25': 'no', verbal: 'nonVerbal' }, 0],
  ['follow those that arrived without an answer', { 'dt-31': 'no', verbal: 'verbal' }, 1],
  ['arrive where none has arrived before', {}, 1],
])('answers that wait %s', async (_, atService, times) => {
  updateChild.mockRejectedValue('offline');
  saveResponses('ada', answersAt(60, { 31: false }));
  saveResponses('ada', answersAt(60, { 31: true }));
  await sendAnswers();
  askChild.mockImplementation(async () => {
    const found = Child.create({ ...child, childInfo: { color: 'red', ...atService } });
    store.dispatch(updateChildren(found));
    return found;
  });
  updateChild.mockReset().mockResolvedValue(child);
  await sendAnswers();
  expect(updateChild).toHaveBeenCalledTimes(times);
  if (!times) expect(savedResult(selected()).noCounts).toEqual({ cognitive: 1 });
  await sendAnswers();
  expect(updateChild).toHaveBeenCalledTimes(times);
});

test('sends answers that changed while the first request was pending', async () => {
  updateChild.mockImplementationOnce(async () => saveResponses('ada', answersAt(60, { 31: true })));
  saveResponses('ada', answersAt(60, { 31: false }));
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(2));
});

test('a test that follows one that waits removes all earlier answers from the service', async () => {
  store.dispatch(updateChildren({ ...child, childInfo: { 'dt-25': 'no' } }));
  updateChild.mockRejectedValue('offline');
  saveResponses('ada', answersAt(60, { 31: false }));
  await sendAnswers();
  saveResponses('ada', answersAt(6, { 9: true }));
  await sendAnswers();
  const paths = ['child_info.dt-25', 'child_info.dt-31'];
  expect(updateChild.mock.lastCall?.[1]).toEqual(expect.arrayContaining(paths));
});

test('an answer that the service has only emptied was taken back', () => {
  const resultOf = (childInfo: Record<string, string>) =>
    savedResult(Child.create({ id: 'eli', childInfo }));
  expect(resultOf({ 'dt-9': 'yes', 'dt-31': '' })).toEqual(resultOf({ 'dt-9': 'yes' }));
});
