import { expect, test, vi } from 'vitest';
import { changePage, setSession, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { isWaiting, sendWaiting } from '#common/waiting.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import type { UpdateChildReq } from '#messages/generated/kavuni/v2/api.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import { Session } from '#sdk/session/index.ts';
import { cacheFlowState } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { selectActiveChild } from './actions.ts';
import { changeFlowState, flowStateOf, isBeforePath } from './flowState.ts';

installTestHost();

test('a test made on another device is not asked for here again', () => {
  cacheFlowState('ada', 'developmentalTest');
  const ada = Child.create({ id: 'ada' });
  expect(isBeforePath(ada)).toBe(true);
  expect(isBeforePath({ ...ada, childInfo: { flowState: 'switchModeButton' } })).toBe(false);
  cacheFlowState('ada', 'report');
  expect(flowStateOf({ ...ada, childInfo: { flowState: 'switchModeButton' } })).toBe('report');
});

test.each([
  ['', '/lp_prepare'],
  ['report', '/lp_prepare'],
  ['graph', '/lp_prepare'],
  ['curriculumCreated', '/wiki'],
])('choosing a child that has come to "%s" leaves it there and opens %s', (state, path) => {
  const bo = Child.create({ id: `bo${state}` });
  if (state) cacheFlowState(bo.id, state);
  store.dispatch(changePage('wiki', 'test'));
  store.dispatch(selectActiveChild(bo));
  expect(store.getState().navigation.url.path).toBe(path);
  expect(flowStateOf(bo)).toBe(state);
});

const MADE = 'curriculumCreated';
const PLAYED = 'switchModeButton';

test.each([
  [MADE, '', MADE],
  [PLAYED, MADE, PLAYED],
  // The child has begun to play on another device.
  [MADE, PLAYED, PLAYED],
])('"%s", told late to an account that knows "%s", makes it "%s"', async (here, there, after) => {
  const id = `${here} ${there}`;
  let held = Child.create({ id, active: true, childInfo: { flowState: there, color: 'red' } });
  const answer = vi.spyOn(ApiService.prototype, 'getChild').mockRejectedValue('UNAVAILABLE');
  const save = vi.spyOn(ApiService.prototype, 'updateChild').mockRejectedValue('UNAVAILABLE');
  const start = () => {
    store.dispatch({ type: '__RESET__' });
    store.dispatch(setSession(new Session('', '', '')));
    // What the phone knows of the account is old.
    store.dispatch(updateChildren(Child.create({ id, active: true })));
  };
  start();
  await changeFlowState(id, here);
  start();
  expect(isWaiting()).toBe(true);

  answer.mockImplementation(async () => held);
  save.mockImplementation(async (request) => {
    const { child } = request as UpdateChildReq;
    held = { ...held, childInfo: { ...held.childInfo, ...child?.childInfo } };
    return held;
  });
  await sendWaiting();
  expect([held.childInfo, isWaiting()]).toEqual([{ flowState: after, color: 'red' }, false]);
});

test('neither a child whom the service no longer knows nor an answer without the state holds up a sign-out', async () => {
  const answer = vi.spyOn(ApiService.prototype, 'getChild').mockRejectedValue('NOT_FOUND');
  const save = vi.spyOn(ApiService.prototype, 'updateChild').mockClear();
  store.dispatch(updateChildren(Child.create({ id: 'gone', active: true })));
  await changeFlowState('gone', PLAYED);
  expect([save.mock.calls.length, isWaiting()]).toEqual([0, false]);

  const bare = Child.create({ id: 'bare', active: true });
  answer.mockResolvedValue(bare);
  save.mockResolvedValue(bare);
  store.dispatch(updateChildren(bare));
  for (const [count, state] of [MADE, PLAYED].entries()) {
    await changeFlowState('bare', state);
    expect([save.mock.calls.length, isWaiting()]).toEqual([count + 1, false]);
  }
});
