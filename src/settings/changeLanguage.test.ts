import { beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../shell/testing/phone.ts';

const held = withPhone();
const API = 'kavuni.v2.ApiService';
let families = 0;

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

/** A family of three that speaks English, here and at the service. */
async function openFamily(app: 'aac' | 'kavuni' = 'kavuni') {
  const calls: string[] = [];
  held.restart({
    app,
    answer(method, args) {
      if (method === 'grpc.unary') calls.push(String(args[1]).replace(/.*\//, ''));
      return undefined;
    },
  });
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  updateServiceAddresses(held.backend.rpcAddress);
  const api = newAccountsApi();
  families += 1;
  const session = await api.register({
    email: `family${families}@example.com`,
    password: 'playtime',
    firstName: 'A',
    lastName: 'B',
  });
  store.dispatch(setSession(session));
  session.setAuthHeaderToGrpc();
  const parentId = session.profileID;
  const first = await api.addChild({ parentId, language: 'en', active: true });
  const second = await api.addChild({ parentId, language: 'en', active: true });
  await api.updateProfile({ id: parentId, language: 'en' }, ['language']);
  calls.length = 0;
  const languages = () => {
    const { profile, children = [] } = store.getState().common;
    return [profile, ...children].map((record) => record?.language);
  };
  return { api, calls, languages, parentId, store, ids: [first.id, second.id] };
}

test.each([
  ['UpdateProfile', { kind: 'drop' }],
  ['UpdateProfile', { kind: 'cut', times: 1 }],
  ['BatchUpdateChildren', { kind: 'drop' }],
  ['BatchUpdateChildren', { kind: 'cut', times: 1 }],
] as const)('when %s fails (%o) the family keeps its language', async (call, fault) => {
  const { api, languages, parentId } = await openFamily();
  const { changeLanguage } = await import('./changeLanguage.ts');
  held.backend.faults.set(`${API}/${call}`, fault);
  await expect(changeLanguage('de')).rejects.toThrow();
  held.backend.faults.clear();
  expect(languages()).toEqual(['en', 'en', 'en']);
  await api.children(parentId);
  await api.profile(parentId, false);
  expect(languages()).toEqual(['en', 'en', 'en']);
});

const SET_PARENT = 'UpdateProfile';
const SET_CHILDREN = 'BatchUpdateChildren';

test.each([
  ['that is in order', [], 'en', []],
  ['whose children were not reached', [SET_PARENT], 'de', ['GetProfile', SET_CHILDREN]],
  ['whose children changed too late', [SET_CHILDREN], 'en', ['GetProfile', SET_CHILDREN]],
  ['that another device has changed', [SET_PARENT, SET_CHILDREN], 'de', ['GetProfile']],
])('a family %s ends in one language, the parent’s', async (_case, changed, language, asked) => {
  const { api, calls, ids, languages, parentId, store } = await openFamily();
  const { settleLanguage } = await import('#account/setUp/settleLanguage.ts');
  if (changed.includes(SET_PARENT))
    await api.updateProfile({ id: parentId, language: 'de' }, ['language']);
  if (changed.includes(SET_CHILDREN)) await api.updateChildrenLanguage('de', parentId, ids);
  calls.length = 0;

  await settleLanguage();
  expect(calls).toEqual(asked);
  expect(languages()).toEqual([language, language, language]);
  expect(store.getState().common.language).toBe(language);
  await api.children(parentId);
  expect(languages()).toEqual([language, language, language]);
});

test('children that come before their parent’s new language keep it', async () => {
  const { api, ids, languages, parentId, store } = await openFamily();
  const { settleLanguage } = await import('#account/setUp/settleLanguage.ts');
  const { profile } = store.getState().common;
  await api.updateProfile({ id: parentId, language: 'de' }, ['language']);
  await api.updateChildrenLanguage('de', parentId, ids);
  if (profile) store.dispatch({ type: 'CommonProfileUpdate', profile });
  await settleLanguage();
  expect(languages()).toEqual(['de', 'de', 'de']);
});

test("the boards' own app, which has no games, takes another device's language too", async () => {
  const { api, ids, languages, parentId, store } = await openFamily('aac');
  const { settleLanguage } = await import('#account/setUp/settleLanguage.ts');
  const { selectChild } = await import('#app/actions.ts');
  const [child] = store.getState().common.children ?? [];
  store.dispatch(selectChild(child));
  await api.updateProfile({ id: parentId, language: 'de' }, ['language']);
  await api.updateChildrenLanguage('de', parentId, ids);
  await settleLanguage();
  expect(store.getState().common.language).toBe('de');
  expect(languages()).toEqual(['de', 'de', 'de']);
});
