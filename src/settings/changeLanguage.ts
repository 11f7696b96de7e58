import { changePage } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { softStart } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { updateGameActiveStatuses } from '#games/actions.ts';
import { type Language, setLocale } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { inTime } from '#sdk/inTime.ts';
import { setNativeLanguage } from '#sdk/native/language.ts';

const PAGE_DELAY = 500;
const PATIENCE = 5000;

function speak(language: Language): void {
  setLocale(language);
  store.dispatch({ type: 'CommonLanguage', language });
}

/** A failure may have come after some of it was done. */
async function changeBack(profile: Profile, children: readonly Child[]): Promise<void> {
  const api = newAccountsApi();
  const paths = ['language'];
  await Promise.allSettled([
    api.updateProfile({ id: profile.id, language: profile.language }, paths),
    ...children.map(({ id, parentId, language }) =>
      api.updateChild({ id, parentId, language }, paths),
    ),
  ]);
}

/** For the parent and all children, or for none of them. */
export async function changeLanguage(language: Language): Promise<void> {
  const { profile, children = [] } = store.getState().common;
  if (!profile) throw new Error('no account is signed in');
  const ids = children.map(({ id }) => id);
  try {
    await newAccountsApi().updateLanguage(language, profile.id, ids);
  } catch (error) {
    // The parent has waited for one answer already.
    await inTime(changeBack(profile, children), PATIENCE).catch(() => {});
    throw error;
  }
  speak(language);
  setNativeLanguage(language, true);
  softStart(() =>
    setTimeout(() => {
      // The account that was loaded meanwhile may have brought the language from before.
      speak(language);
      store.dispatch(updateGameActiveStatuses(language, true));
      const page = Edition.select({ school: 'school', default: 'appselect' });
      store.dispatch(changePage(page, 'settings'));
    }, PAGE_DELAY),
  );
}
