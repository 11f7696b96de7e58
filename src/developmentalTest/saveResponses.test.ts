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

const [updateChild, fetchChild] = vi.hoisted(() => [vi.fn(), vi.fn()]);
vi.mock('#sdk/accounts/index.ts', () => ({
  newAccountsApi: () => ({ updateChild, child: fetchChild }),
}));
installTestHost();

const child = Child.create({ id: 'ada', active: true, childInfo: { color: 'blue' } });

beforeEach(() => {
  updateChild.mockReset().mockResolvedValue(child);
  fetchChild.mockReset().mockResolvedValue(child);
  store.dispatch(setSession(new Session('', '', '')));
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  changeFlowState('ada', 'developmentalTest');
});

const answersAt = (birthday: number, answersById: Record<number, boolean>): Answers => {
  const questions = getQuestionsForAge(birthday);
  return questions
    .filter(({ question }) => question.id in answersById)
    .reduce(
      (answers, item) => withResponse(answers, item, answersById[item.question.id] as boolean),
      withQuestions({ ...noAnswers, birthday, verbal: 'verbal' }, questions),
    );
};

const selectedChild = () => store.getState().common.child as Child;
const flowState = () => flowStateOf(selectedChild());

test('saves answers in the child record, and restores the result of the latest test only', async () => {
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
  expect(selectedChild().childInfo).toEqual(childInfo);
  expect(cachedChildren()?.[0]?.childInfo).toEqual(childInfo);
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(1));
  expect(updateChild.mock.calls[0]?.[1]).toEqual(
    ['disorders', 'verbal', 'dt-31', 'dt-25', 'dt-26'].map((key) => `child_info.${key}`),
  );
  expect(flowState()).toBe('report');
  const { noCounts, learningPathTags, testResult } = savedResult(selectedChild());
  expect([noCounts, testResult?.min]).toEqual([{ cognitive: 1 }, 48]);
  expect(learningPathTags.numbers2).toBeCloseTo(1.92);

  // Another test, for a younger age: the answers of the first must not count.
  saveResponses('ada', answersAt(6, { 9: true, 0: false }));
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(2));
  expect(updateChild.mock.calls[1]?.[1]).toContain('child_info.dt-31');
  expect(savedResult(selectedChild())).toMatchObject({
    noCounts: { cognitive: 1, social: 0 },
    testResult: { min: 6 },
  });
});

test.each([
  ['the oldest age band with an answer', { 'dt-20': 'yes', 'dt-13': 'no' }, 0n, 24],
  [
    'the upper end of the current age range',
    {},
    BigInt(Math.floor(Date.now() / 1000) - 13 * 2_630_000),
    24,
  ],
  ['the youngest age band', {}, 0n, 0],
])(
  'calculates the result for %s if no age was chosen on this device',
  (_, childInfo, birthDay, min) => {
    const otherChild = Child.create({ id: 'bo', childInfo, birthDay });
    expect(savedResult(otherChild).testResult?.min).toBe(min);
  },
);

test('sends unsent answers once after a restart, without resetting the flow state', async () => {
  updateChild.mockRejectedValueOnce('offline');
  saveResponses('ada', answersAt(60, { 31: false }));
  await vi.waitFor(() => expect(updateChild.mock.settledResults[0]?.type).toBe('rejected'));
  expect([selectedChild().childInfo['dt-31'], flowState()]).toEqual(['no', 'report']);
  // A record from the service arrives, still without the answers.
  store.dispatch(updateChildren(child));
  expect(savedResult(selectedChild()).noCounts).toEqual({ cognitive: 1 });
  changeFlowState('ada', 'graph');

  // Restart the app: only stored data is left.
  vi.resetModules();
  const restarted = await import('./saveResponses.ts');
  (await import('#app/store/index.ts')).store.dispatch(setSession(new Session('', '', '')));
  restarted.sendAnswers();
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(2));
  expect(updateChild.mock.calls[1]).toEqual(updateChild.mock.calls[0]);
  restarted.sendAnswers();
  await new Promise((resolve) => setTimeout(resolve));
  expect(updateChild).toHaveBeenCalledTimes(2);
  expect(flowState()).toBe('graph');
});

test.each([
  [
    'discards unsent answers if another device has sent a later test',
    { 'dt-25': 'no', verbal: 'nonVerbal' },
    0,
  ],
  [
    'sends unsent answers if the service has earlier answers of this device',
    { 'dt-31': 'no', verbal: 'verbal' },
    1,
  ],
  ['sends unsent answers if the service has no answers', {}, 1],
])('%s', async (_, serviceAnswers, requestCount) => {
  updateChild.mockRejectedValue('offline');
  saveResponses('ada', answersAt(60, { 31: false }));
  saveResponses('ada', answersAt(60, { 31: true }));
  await sendAnswers();
  fetchChild.mockImplementation(async () => {
    const serviceChild = Child.create({ ...child, childInfo: { color: 'red', ...serviceAnswers } });
    store.dispatch(updateChildren(serviceChild));
    return serviceChild;
  });
  updateChild.mockReset().mockResolvedValue(child);
  await sendAnswers();
  expect(updateChild).toHaveBeenCalledTimes(requestCount);
  if (!requestCount) expect(savedResult(selectedChild()).noCounts).toEqual({ cognitive: 1 });
  await sendAnswers();
  expect(updateChild).toHaveBeenCalledTimes(requestCount);
});

test.each([
  ['accepts', async () => child],
  ['rejects', () => Promise.reject('INVALID_ARGUMENT')],
])('sends answers that changed before the service %s the first ones', async (_, respond) => {
  updateChild.mockImplementationOnce(() => {
    saveResponses('ada', answersAt(60, { 31: true }));
    return respond();
  });
  saveResponses('ada', answersAt(60, { 31: false }));
  await vi.waitFor(() => expect(updateChild).toHaveBeenCalledTimes(2));
  expect(updateChild.mock.lastCall?.[0].childInfo).toMatchObject({ 'dt-31': 'yes' });
});

test('removes all earlier answers from the service, even if the previous test was never sent', async () => {
  store.dispatch(updateChildren({ ...child, childInfo: { 'dt-25': 'no' } }));
  updateChild.mockRejectedValue('offline');
  saveResponses('ada', answersAt(60, { 31: false }));
  await sendAnswers();
  saveResponses('ada', answersAt(6, { 9: true }));
  await sendAnswers();
  const paths = ['child_info.dt-25', 'child_info.dt-31'];
  expect(updateChild.mock.lastCall?.[1]).toEqual(expect.arrayContaining(paths));
});

test('ignores answers that the service returns as empty strings', () => {
  const resultOf = (childInfo: Record<string, string>) =>
    savedResult(Child.create({ id: 'eli', childInfo }));
  expect(resultOf({ 'dt-9': 'yes', 'dt-31': '' })).toEqual(resultOf({ 'dt-9': 'yes' }));
});
