import { beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../shell/testing/phone.ts';

const phone = withPhone();
const API = 'kavuni.v2.ApiService';
let familyCount = 0;

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

/** Registers a parent and two children with English as their language. */
async function openFamily(app: 'aac' | 'kavuni' = 'kavuni') {
  const calls: string[] = [];
  phone.restart({
    app,
    respond(method, args) {
      if (method === 'grpc.unary') calls.push(String(args[1]).replace(/.*\//, ''));
      return undefined;
    },
  });
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  updateServiceAddresses(phone.backend.rpcAddress);
  const api = newAccountsApi();
  familyCount += 1;
  const session = await api.register({
    email: `family${familyCount}@example.com`,
    password: 'playtime',
    firstName: 'A',
    lastName: 'B',
  });
  store.dispatch(setSession(session));
  session.setAuthHeaderToGrpc();
  const parentId = session.profileID;
  const firstChild = await api.addChild({ parentId, language: 'en', active: true });
  const secondChild = await api.addChild({ parentId, language: 'en', active: true });
  await api.updateProfile({ id: parentId, language: 'en' }, ['language']);
  calls.length = 0;
  const languages = () => {
    const { profile, children = [] } = store.getState().common;
    return [profile, ...children].map((record) => record?.language);
  };
  return { api, calls, languages, parentId, store, ids: [firstChild.id, secondChild.id] };
}

// `drop` loses the requests, and `cut` the response after the service has made the change.
test.each([
  ['UpdateProfile', { kind: 'drop' }],
  ['UpdateProfile', { kind: 'cut', times: 1 }],
  ['BatchUpdateChildren', { kind: 'drop' }],
  ['BatchUpdateChildren', { kind: 'cut', times: 1 }],
] as const)('restores the previous language when %s fails: %o', async (call, fault) => {
  const { api, languages, parentId } = await openFamily();
  const { changeLanguage } = await import('./changeLanguage.ts');
  phone.backend.faults.set(`${API}/${call}`, fault);
  await expect(changeLanguage('de')).rejects.toThrow();
  phone.backend.faults.clear();
  expect(languages()).toEqual(['en', 'en', 'en']);
  await api.children(parentId);
  await api.profile(parentId, false);
  expect(languages()).toEqual(['en', 'en', 'en']);
});

const SET_PARENT = 'UpdateProfile';
const SET_CHILDREN = 'BatchUpdateChildren';

test.each([
  ['no language', [], 'en', []],
  ['only the parent’s language', [SET_PARENT], 'de', ['GetProfile', SET_CHILDREN]],
  ['only the children’s language', [SET_CHILDREN], 'en', ['GetProfile', SET_CHILDREN]],
  ['the language of parent and children', [SET_PARENT, SET_CHILDREN], 'de', ['GetProfile']],
])(
  'uses the parent’s language for the whole family if %s has changed',
  async (_case, changed, language, expectedCalls) => {
    const { api, calls, ids, languages, parentId, store } = await openFamily();
    const { syncLanguage } = await import('#account/setUp/syncLanguage.ts');
    if (changed.includes(SET_PARENT))
      await api.updateProfile({ id: parentId, language: 'de' }, ['language']);
    if (changed.includes(SET_CHILDREN)) await api.updateChildrenLanguage('de', parentId, ids);
    calls.length = 0;

    await syncLanguage();
    expect(calls).toEqual(expectedCalls);
    expect(languages()).toEqual([language, language, language]);
    expect(store.getState().common.language).toBe(language);
    await api.children(parentId);
    expect(languages()).toEqual([language, language, language]);
  },
);

test('keeps the children’s new language if the parent’s profile in the store is outdated', async () => {
  const { api, ids, languages, parentId, store } = await openFamily();
  const { syncLanguage } = await import('#account/setUp/syncLanguage.ts');
  const { profile } = store.getState().common;
  await api.updateProfile({ id: parentId, language: 'de' }, ['language']);
  await api.updateChildrenLanguage('de', parentId, ids);
  if (profile) store.dispatch({ type: 'CommonProfileUpdate', profile });
  await syncLanguage();
  expect(languages()).toEqual(['de', 'de', 'de']);
});

test("applies another device's language in the standalone board app, which has no games", async () => {
  const { api, ids, languages, parentId, store } = await openFamily('aac');
  const { syncLanguage } = await import('#account/setUp/syncLanguage.ts');
  const { selectChild } = await import('#app/actions.ts');
  const [child] = store.getState().common.children ?? [];
  store.dispatch(selectChild(child));
  await api.updateProfile({ id: parentId, language: 'de' }, ['language']);
  await api.updateChildrenLanguage('de', parentId, ids);
  await syncLanguage();
  expect(store.getState().common.language).toBe('de');
  expect(languages()).toEqual(['de', 'de', 'de']);
});
