import { childCreated } from '#account/setUp/account.ts';
import { selectChild, setUserHasNoChildren } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { isDemo } from '#children/demo.ts';
import { t } from '#i18n/lookup.ts';
import { type Child, Gender } from '#messages/generated/apipb/child.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import type { Init } from '#messages/message.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { setUserInfo } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT } from '#sdk/app.ts';

const isSchool = () => Edition.select({ school: true }) ?? false;

const accountId = () => store.getState().config.session?.profileID;

/** Fails when the account cannot be told. */
async function knownProfile(): Promise<Profile> {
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

async function findOrCreate(trustsStore: boolean): Promise<Child> {
  const { child, children = [], hasNoChildrenIsKnown } = store.getState().common;
  if (child && (!isSchool() || children.some(isDemo))) return child;
  const profile = await knownProfile();
  const api = newAccountsApi();
  // A child must never be made only because the account's children could not be read.
  const isNoneKnown = trustsStore && hasNoChildrenIsKnown;
  const known = isNoneKnown ? [] : await api.children(profile.id);
  const found = isSchool() ? known.find(isDemo) : known[0];
  const chosen = found ?? (await api.addChild(newChild(profile)));
  if (accountId() !== profile.id) throw new Error(ACCOUNT_LEFT);
  store.dispatch(selectChild(chosen));
  store.dispatch(setUserHasNoChildren(false));
  setUserInfo(profile.email, profile.id, chosen.id);
  childCreated(chosen);
  return chosen;
}

const running = new Map<string | undefined, Promise<Child>>();

/**
 * The child to play as; a new account gets its first. After a failure the store is not to be
 * trusted: the service may have made the child although its answer was lost.
 */
export function ensureChild(trustsStore: boolean): Promise<Child> {
  const id = accountId();
  const search = running.get(id) ?? findOrCreate(trustsStore).finally(() => running.delete(id));
  running.set(id, search);
  return search;
}
