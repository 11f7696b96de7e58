import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { AccountKeys, cachedChildren, getBlob, getItem, removeBlob } from '#sdk/storage/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { bootstrap, selectChild, updateChildren } from './actions.ts';
import { checkChildModes } from './childModes.ts';
import { type BootstrapRecord, type CommonAction, common } from './slice.ts';

installTestHost();

const reduce = (...actions: CommonAction[]) =>
  actions.reduce<ReturnType<typeof common> | undefined>(common, undefined) as ReturnType<
    typeof common
  >;

const [ada, bo] = ['ada', 'bo'].map((id) => Child.create({ id, parentId: 'p1', active: true })) as [
  Child,
  Child,
];

const updateAllChildren = (children: Child[], known: Child[]): CommonAction => ({
  type: 'CommonChildrenUpdate',
  children,
  known,
});

const record: BootstrapRecord = {
  appId: 'com.kavuni.app',
  language: 'tr',
  profileId: 'p1',
  environment: 'production',
  buildNumber: 1,
  version: '1.0.0',
};

beforeEach(() => {
  vi.useFakeTimers();
  removeBlob(AccountKeys.children);
});

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  [' lp , ,category ', ['lp', 'category']],
  [' , ', ['lp', 'category']],
  [undefined, ['lp', 'category']],
  ['category', ['category']],
])('child modes from "%s"', (configured, modes) => {
  expect(checkChildModes(configured === undefined ? {} : { 'child-modes': configured })).toEqual(
    modes,
  );
});

test('a changed child takes its place in list, cache and selection; a new one joins them', () => {
  const renamed = { ...ada, firstName: 'Ada' };
  const state = reduce(
    updateChildren(ada),
    selectChild(ada),
    updateChildren(renamed),
    updateChildren(bo),
  );
  expect(state).toMatchObject({ child: renamed, children: [renamed, bo] });
  expect(cachedChildren()).toEqual([renamed, bo]);
  selectChild({ ...bo, active: false });
  expect(getItem('app-child-id')).toBe('ada');
});

test('a change of one child writes none of the others, and outlives the next list', () => {
  const renamed = { ...ada, firstName: 'Ada', lastUpdated: 2n };
  const before = reduce(updateChildren(ada, bo));
  const list = getBlob(AccountKeys.children);
  const overtaken = updateChildren({ ...ada, lastUpdated: 1n });
  common(common(before, updateChildren(renamed)), overtaken);
  expect(getBlob(AccountKeys.children)).toEqual(list);
  expect(cachedChildren()).toEqual([renamed, bo]);
  reduce(updateChildren(ada, bo));
  expect(cachedChildren()).toEqual([ada, bo]);
});

test('an answer that was overtaken brings nothing back', () => {
  const [older, newer] = [1n, 2n].map((lastUpdated) => ({ ...ada, lastUpdated })) as [Child, Child];
  const state = reduce(selectChild(ada), updateChildren(newer), updateChildren(older));
  expect([state.child, state.children?.[0]]).toEqual([newer, newer]);
});

test('a first child is cached though no list was loaded', () => {
  const first = { ...ada, id: 'first', parentId: 'new' };
  expect(reduce(updateChildren(first)).children).toEqual([first]);
  expect(cachedChildren()).toEqual([first]);
});

test('a late list undoes no newer change', () => {
  const [older, newer] = [1n, 3n].map((lastUpdated) => ({ ...ada, lastUpdated })) as [Child, Child];
  const late = updateAllChildren([older, bo], [older]);
  expect(reduce(updateChildren(newer), late).children).toEqual([newer, bo]);
});

const gone = { ...bo, active: false };

test.each([
  ['removed on another device, though the newest', [ada, bo], [ada, bo], [ada], ['ada']],
  ['the last one, removed on another device', [bo], [bo], [], []],
  ['added since the list was asked for', [ada], [ada, bo], [ada], ['ada', 'bo']],
  ['removed since the list was asked for', [ada, bo], [ada, gone], [ada, bo], ['ada']],
  ['there again after a removal', [ada, gone], [ada, gone], [ada, bo], ['ada', 'bo']],
])('a list of all tells of a child %s', (_case, known, held, children, expected) => {
  const list = updateAllChildren(children, known);
  const state = reduce(updateChildren(...held), selectChild(bo), list);
  for (const family of [state.children, cachedChildren()])
    expect(family?.filter(({ active }) => active).map(({ id }) => id)).toEqual(expected);
  expect(state.child?.active).toBe(expected.includes('bo'));
});

test('a record without the stars won here takes none of them back', () => {
  const won = { ...ada, totalStarCount: 9, level: 3, levelStarCount: 1 };
  const fresh = { ...ada, lastUpdated: 5n, firstName: 'Ada', totalStarCount: 2, level: 1 };
  const { children } = reduce(updateChildren(won), updateChildren(fresh));
  expect(children?.[0]).toMatchObject({ firstName: 'Ada', totalStarCount: 9, level: 3 });
});

test('a fresh list renews the selected child', () => {
  const renewed = { ...bo, firstName: 'Bo' };
  const state = reduce(selectChild(bo), updateChildren(ada, renewed));
  expect(state.child).toBe(renewed);
});

test("another account does not take over the last one's child", () => {
  const before = [{ type: 'CommonChildrenSelect', child: ada }] as const;
  expect(reduce(...before, bootstrap(record)).child).toBe(ada);
  const other = reduce(...before, bootstrap({ ...record, profileId: 'p2', language: 'xx' }));
  expect(other).toMatchObject({ profileID: 'p2', language: 'en' });
  expect(other.child).toBeUndefined();
});
