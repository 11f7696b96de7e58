import { expect, test, vi } from 'vitest';
import { changePage, setSession, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { hasUnsent, sendUnsent } from '#common/unsentData.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import type { UpdateChildReq } from '#messages/generated/kavuni/v2/api.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import { Session } from '#sdk/session/index.ts';
import { cacheFlowState } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { selectActiveChild } from './actions.ts';
import { changeFlowState, flowStateOf, isBeforeLearningPath } from './flowState.ts';

installTestHost();

test('skips a developmental test that was taken on another device, but still shows the report of a test taken on this one', () => {
  cacheFlowState('ada', 'developmentalTest');
  const ada = Child.create({ id: 'ada' });
  expect(isBeforeLearningPath(ada)).toBe(true);
  expect(isBeforeLearningPath({ ...ada, childInfo: { flowState: 'switchModeButton' } })).toBe(
    false,
  );
  cacheFlowState('ada', 'report');
  expect(flowStateOf({ ...ada, childInfo: { flowState: 'switchModeButton' } })).toBe('report');
});

test.each([
  ['', '/lp_prepare'],
  ['report', '/lp_prepare'],
  ['graph', '/lp_prepare'],
  ['curriculumCreated', '/wiki'],
])('after selecting a child with the state "%s", keeps the state and shows %s', (state, path) => {
  const bo = Child.create({ id: `bo${state}` });
  if (state) cacheFlowState(bo.id, state);
  store.dispatch(changePage('wiki', 'test'));
  store.dispatch(selectActiveChild(bo));
  expect(store.getState().navigation.url.path).toBe(path);
  expect(flowStateOf(bo)).toBe(state);
});

const TEST_FINISHED = 'curriculumCreated';
const INTRO_CLOSED = 'switchModeButton';

test.each([
  [TEST_FINISHED, '', TEST_FINISHED],
  [INTRO_CLOSED, TEST_FINISHED, INTRO_CLOSED],
  // The introduction was closed on another device.
  [TEST_FINISHED, INTRO_CLOSED, INTRO_CLOSED],
])(
  'keeps the later state: unsent "%s", in the account "%s", after sending "%s"',
  async (localState, accountState, expected) => {
    const id = `${localState} ${accountState}`;
    let accountChild = Child.create({
      id,
      active: true,
      childInfo: { flowState: accountState, color: 'red' },
    });
    const getChild = vi.spyOn(ApiService.prototype, 'getChild').mockRejectedValue('UNAVAILABLE');
    const updateChild = vi
      .spyOn(ApiService.prototype, 'updateChild')
      .mockRejectedValue('UNAVAILABLE');
    const restart = () => {
      store.dispatch({ type: '__RESET__' });
      store.dispatch(setSession(new Session('', '', '')));
      // The stored record of the account is old.
      store.dispatch(updateChildren(Child.create({ id, active: true })));
    };
    restart();
    await changeFlowState(id, localState);
    restart();
    expect(hasUnsent()).toBe(true);

    getChild.mockImplementation(async () => accountChild);
    updateChild.mockImplementation(async (request) => {
      const { child } = request as UpdateChildReq;
      accountChild = {
        ...accountChild,
        childInfo: { ...accountChild.childInfo, ...child?.childInfo },
      };
      return accountChild;
    });
    await sendUnsent();
    expect([accountChild.childInfo, hasUnsent()]).toEqual([
      { flowState: expected, color: 'red' },
      false,
    ]);
  },
);

test('has nothing left to send when the service has deleted the child or responds without the state', async () => {
  const getChild = vi.spyOn(ApiService.prototype, 'getChild').mockRejectedValue('NOT_FOUND');
  const updateChild = vi.spyOn(ApiService.prototype, 'updateChild').mockClear();
  store.dispatch(updateChildren(Child.create({ id: 'gone', active: true })));
  await changeFlowState('gone', INTRO_CLOSED);
  expect([updateChild.mock.calls.length, hasUnsent()]).toEqual([0, false]);

  const childWithoutState = Child.create({ id: 'bare', active: true });
  getChild.mockResolvedValue(childWithoutState);
  updateChild.mockResolvedValue(childWithoutState);
  store.dispatch(updateChildren(childWithoutState));
  for (const [count, state] of [TEST_FINISHED, INTRO_CLOSED].entries()) {
    await changeFlowState('bare', state);
    expect([updateChild.mock.calls.length, hasUnsent()]).toEqual([count + 1, false]);
  }
});
