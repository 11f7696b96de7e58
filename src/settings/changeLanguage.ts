import { changePage, updateProfile } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { softStart } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { updateGameActiveStatuses } from '#games/actions.ts';
import { type Language, setLocale } from '#i18n/language.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { setNativeLanguage } from '#sdk/native/language.ts';

const PAGE_DELAY = 500;

function speak(language: Language): void {
  setLocale(language);
  store.dispatch({ type: 'CommonLanguage', language });
}

/** For the parent and all children. Changes nothing here when the service does not take it. */
export async function changeLanguage(language: Language): Promise<void> {
  const { profile, children = [] } = store.getState().common;
  if (!profile) throw new Error('no account is signed in');
  const ids = children.map(({ id }) => id);
  const answer = await newAccountsApi().updateLanguage(language, profile.id, ids);
  store.dispatch(updateProfile(answer.profile));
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
