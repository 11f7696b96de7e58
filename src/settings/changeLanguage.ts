import { changePage } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { navigate } from '#app/navigation/service.ts';
import { softStart } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { updateGameActiveStatuses } from '#games/actions.ts';
import { type Language, setLocale } from '#i18n/language.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { setNativeLanguage } from '#sdk/native/language.ts';
import { withTimeout } from '#sdk/timeout.ts';

const PAGE_DELAY_MS = 500;
const UNDO_TIMEOUT_MS = 5000;

function applyLanguage(language: Language): void {
  setLocale(language);
  store.dispatch({ type: 'CommonLanguage', language });
}

/**
 * Changes the language of the parent and then of all children. If a request fails, tries to restore
 * the previous language. If the app is killed between the two requests, `syncLanguage` later
 * changes the children's language.
 */
export async function changeLanguage(language: Language): Promise<void> {
  const { profile, children = [] } = store.getState().common;
  if (!profile) throw new Error('no account is signed in');
  const api = newAccountsApi();
  const { id, language: previousLanguage } = profile;
  const setParentLanguage = (code: string) =>
    api.updateProfile({ id, language: code }, ['language']);
  const setChildrenLanguage = async (code: string) => {
    const ids = children.filter(({ active }) => active).map(({ id }) => id);
    if (ids.length) await api.updateChildrenLanguage(code, id, ids);
  };
  try {
    await setParentLanguage(language);
    await setChildrenLanguage(language);
  } catch (error) {
    // The service may have made the change although the request failed. Don't wait long for the
    // restoring requests: the user has already waited for the failed one.
    const undo = Promise.allSettled([
      setParentLanguage(previousLanguage),
      setChildrenLanguage(previousLanguage),
    ]);
    await withTimeout(undo, UNDO_TIMEOUT_MS).catch(() => {});
    throw error;
  }
  applyLanguage(language);
  setNativeLanguage(language, true);
}

/** Reloads the account after a change of language. Opens the mode selection or the classroom. */
export function restartIn(language: Language): void {
  softStart(() =>
    setTimeout(() => {
      // Reloading the account may have set the previous language again.
      applyLanguage(language);
      store.dispatch(updateGameActiveStatuses(language, true));
      const page = Edition.select({ school: 'school', default: 'appselect' });
      store.dispatch(changePage(page, 'settings'));
      // The school edition's settings are part of the "school" page, so they would stay open.
      if (page === 'school') navigate('Classroom');
    }, PAGE_DELAY_MS),
  );
}
