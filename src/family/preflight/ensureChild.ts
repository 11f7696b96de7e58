import { childCreated } from '#account/setUp/account.ts';
import { selectChild, setUserHasNoChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { isDemo } from '#children/demo.ts';
import { t } from '#i18n/lookup.ts';
import { type Child, Gender } from '#messages/generated/apipb/child.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import type { Init } from '#messages/message.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { setUserInfo } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';
import { deviceinfo } from '#sdk/native/device.ts';

const isSchool = () => deviceinfo.edition === 'school';

const accountId = () => store.getState().config.session?.profileID;

async function loadProfile(): Promise<Profile> {
  const id = accountId();
  if (!id) throw new Error('no account is signed in');
  const { profile } = store.getState().common;
  return profile?.id === id ? profile : newAccountsApi().profile(id);
}

function newChild({ id, language, locale, lastName }: Profile): Init<Child> {
  const names = isSchool()
    ? {
        firstName: t('kavuni.family.boarding.preflight_tsx.demoStudent'),
        childInfo: { demo: 'true' },
      }
    : { firstName: t('options.child'), lastName };
  return {
    parentId: id,
    active: true,
    gender: Gender.UNKNOWN,
    language,
    locale,
    soundsEnabled: true,
    loggedIn: true,
    ...names,
  };
}

async function findOrCreateChild(trustsStore: boolean): Promise<Child> {
  const { child, children = [], hasNoChildrenIsKnown } = store.getState().common;
  if (child && (!isSchool() || children.some(isDemo))) return child;
  const profile = await loadProfile();
  const api = newAccountsApi();
  // If `api.children` fails, don't create a child: the account may already have one.
  const hasNoChildren = trustsStore && hasNoChildrenIsKnown;
  const accountChildren = hasNoChildren ? [] : await api.children(profile.id);
  const existingChild = isSchool() ? accountChildren.find(isDemo) : accountChildren[0];
  const selectedChild = existingChild ?? (await api.addChild(newChild(profile)));
  if (accountId() !== profile.id) throw new Error(ACCOUNT_LEFT);
  store.dispatch(selectChild(selectedChild));
  store.dispatch(setUserHasNoChildren(false));
  setUserInfo(profile.email, profile.id, selectedChild.id);
  childCreated(selectedChild);
  return selectedChild;
}

const pendingChildren = new Map<string | undefined, Promise<Child>>();

/**
 * Selects a child of the account, or creates one. After a failure, `trustsStore` must be `false`:
 * the service may have created a child although its response was lost.
 */
export function ensureChild(trustsStore: boolean): Promise<Child> {
  const id = accountId();
  const child =
    pendingChildren.get(id) ??
    findOrCreateChild(trustsStore).finally(() => pendingChildren.delete(id));
  pendingChildren.set(id, child);
  return child;
}
