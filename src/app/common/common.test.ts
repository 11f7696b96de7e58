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

const updateAllChildren = (children: Child[], knownAtRequest: Child[]): CommonAction => ({
  type: 'CommonChildrenUpdate',
  children,
  known: knownAtRequest,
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
])('reads the child modes from the setting "%s", or takes the default', (setting, modes) => {
  expect(checkChildModes(setting === undefined ? {} : { 'child-modes': setting })).toEqual(modes);
});

test('updates a changed child in the list, cache and selection, and adds a new child', () => {
  const renamedAda = { ...ada, firstName: 'Ada' };
  const state = reduce(
    updateChildren(ada),
    selectChild(ada),
    updateChildren(renamedAda),
    updateChildren(bo),
  );
  expect(state).toMatchObject({ child: renamedAda, children: [renamedAda, bo] });
  expect(cachedChildren()).toEqual([renamedAda, bo]);
  selectChild({ ...bo, active: false });
  expect(getItem('app-child-id')).toBe('ada');
});

test('caches a changed child apart from the list, until a new list is cached', () => {
  const renamedAda = { ...ada, firstName: 'Ada', lastUpdated: 2n };
  const initialState = reduce(updateChildren(ada, bo));
  const cachedList = getBlob(AccountKeys.children);
  const olderUpdate = updateChildren({ ...ada, lastUpdated: 1n });
  common(common(initialState, updateChildren(renamedAda)), olderUpdate);
  expect(getBlob(AccountKeys.children)).toEqual(cachedList);
  expect(cachedChildren()).toEqual([renamedAda, bo]);
  reduce(updateChildren(ada, bo));
  expect(cachedChildren()).toEqual([ada, bo]);
});

test('ignores a record of a child that is older than the current one', () => {
  const [older, newer] = [1n, 2n].map((lastUpdated) => ({ ...ada, lastUpdated })) as [Child, Child];
  const state = reduce(selectChild(ada), updateChildren(newer), updateChildren(older));
  expect([state.child, state.children?.[0]]).toEqual([newer, newer]);
});

test('caches the first child of an account before a list has been loaded', () => {
  const firstChild = { ...ada, id: 'first', parentId: 'new' };
  expect(reduce(updateChildren(firstChild)).children).toEqual([firstChild]);
  expect(cachedChildren()).toEqual([firstChild]);
});

test('keeps a newer record when a list of all children has an older one', () => {
  const [older, newer] = [1n, 3n].map((lastUpdated) => ({ ...ada, lastUpdated })) as [Child, Child];
  const lateList = updateAllChildren([older, bo], [older]);
  expect(reduce(updateChildren(newer), lateList).children).toEqual([newer, bo]);
});

const removedBo = { ...bo, active: false };

test.each([
  ['removes a child that it lacks', [ada, bo], [ada, bo], [ada], ['ada']],
  ['removes the last child if it is empty', [bo], [bo], [], []],
  ['keeps a child added after the request', [ada], [ada, bo], [ada], ['ada', 'bo']],
  [
    'does not restore a child removed after the request',
    [ada, bo],
    [ada, removedBo],
    [ada, bo],
    ['ada'],
  ],
  [
    'restores a child removed before the request',
    [ada, removedBo],
    [ada, removedBo],
    [ada, bo],
    ['ada', 'bo'],
  ],
])(
  'a list of all children %s',
  (_case, knownAtRequest, currentChildren, listedChildren, activeIds) => {
    const list = updateAllChildren(listedChildren, knownAtRequest);
    const state = reduce(updateChildren(...currentChildren), selectChild(bo), list);
    for (const family of [state.children, cachedChildren()])
      expect(family?.filter(({ active }) => active).map(({ id }) => id)).toEqual(activeIds);
    expect(state.child?.active).toBe(activeIds.includes('bo'));
  },
);

test('keeps stars earned on this device when a newer record from the service lacks them', () => {
  const withStars = { ...ada, totalStarCount: 9, level: 3, levelStarCount: 1 };
  const newerRecord = { ...ada, lastUpdated: 5n, firstName: 'Ada', totalStarCount: 2, level: 1 };
  const { children } = reduce(updateChildren(withStars), updateChildren(newerRecord));
  expect(children?.[0]).toMatchObject({ firstName: 'Ada', totalStarCount: 9, level: 3 });
});

test('updates the selected child from a list', () => {
  const updatedBo = { ...bo, firstName: 'Bo' };
  const state = reduce(selectChild(bo), updateChildren(ada, updatedBo));
  expect(state.child).toBe(updatedBo);
});

test('keeps the selected child for the same account, and clears it for another one', () => {
  const selection = [{ type: 'CommonChildrenSelect', child: ada }] as const;
  expect(reduce(...selection, bootstrap(record)).child).toBe(ada);
  const other = reduce(...selection, bootstrap({ ...record, profileId: 'p2', language: 'xx' }));
  expect(other).toMatchObject({ profileID: 'p2', language: 'en' });
  expect(other.child).toBeUndefined();
});
