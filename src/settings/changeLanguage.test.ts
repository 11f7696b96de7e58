import { beforeEach, expect, test, vi } from 'vitest';
import { withPhone } from '../../shell/testing/phone.ts';

const held = withPhone();
const API = 'kavuni.v2.ApiService';

beforeEach(() => {
  for (const level of ['error', 'info', 'log', 'warn'] as const)
    vi.spyOn(console, level).mockReturnValue();
});

test.each([
  ['UpdateProfile', { kind: 'drop' }],
  ['UpdateProfile', { kind: 'cut', times: 1 }],
  ['BatchUpdateChildren', { kind: 'drop' }],
  ['BatchUpdateChildren', { kind: 'cut', times: 1 }],
] as const)('when %s fails (%o) the family keeps its languages', async (call, fault) => {
  held.restart();
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { updateServiceAddresses } = await import('#sdk/rpc/transport.ts');
  const { newAccountsApi } = await import('#sdk/accounts/index.ts');
  const { changeLanguage } = await import('./changeLanguage.ts');
  updateServiceAddresses(held.backend.rpcAddress);
  const api = newAccountsApi();
  const email = `${call}-${fault.kind}@example.com`;
  const session = await api.register({
    email,
    password: 'playtime',
    firstName: 'A',
    lastName: 'B',
  });
  store.dispatch(setSession(session));
  session.setAuthHeaderToGrpc();
  const parentId = session.profileID;
  for (const language of ['en', 'tr']) await api.addChild({ parentId, language, active: true });
  await api.updateProfile({ id: parentId, language: 'en' }, ['language']);
  const languages = () => {
    const { profile, children = [] } = store.getState().common;
    return [profile, ...children].map((record) => record?.language);
  };

  held.backend.faults.set(`${API}/${call}`, fault);
  await expect(changeLanguage('de')).rejects.toThrow();
  held.backend.faults.clear();
  expect(languages()).toEqual(['en', 'en', 'tr']);
  await api.children(parentId);
  await api.profile(parentId, false);
  expect(languages()).toEqual(['en', 'en', 'tr']);
});
