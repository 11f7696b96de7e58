import { expect, it } from 'vitest';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { openChild, openChildCatalog, openFamily, openTeacher } from './appSwitch.ts';

it.each([
  ['openChild', () => openChild(), '/child', { page: 'home' }, 'unknown'],
  ['openChildCatalog', () => openChildCatalog('x'), '/child', { page: 'home' }, 'x'],
  ['openFamily', () => openFamily('child'), '/family', {}, 'child'],
  ['openTeacher', () => openTeacher({ a: '1' }, 'child'), '/school', { a: '1' }, 'child'],
])('%s opens its area of the app', (_, open, path, query, ref) => {
  const auth = { [AUTHORIZATION_USER]: true, [AUTHORIZATION_PARENT]: true };
  store.dispatch({ type: 'AuthBulkChange', auth });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  open();
  expect(store.getState().navigation.url).toMatchObject({ path, query, ref });
});
