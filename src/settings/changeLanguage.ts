import { changePage } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { navigate } from '#app/navigation/service.ts';
import { softStart } from '#app/restart.ts';
import { store } from '#app/store/index.ts';
import { updateGameActiveStatuses } from '#games/actions.ts';
import { type Language, setLocale } from '#i18n/language.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { inTime } from '#sdk/inTime.ts';
import { setNativeLanguage } from '#sdk/native/language.ts';

const PAGE_DELAY = 500;
const PATIENCE = 5000;

function speak(language: Language): void {
  setLocale(language);
  store.dispatch({ type: 'CommonLanguage', language });
}

/**
 * For the parent and all children, or for none of them. The parent comes first: by the parent's
 * language a later start settles what was interrupted here.
 */
export async function changeLanguage(language: Language): Promise<void> {
  const { profile, children = [] } = store.getState().common;
  if (!profile) throw new Error('no account is signed in');
  const api = newAccountsApi();
  const { id, language: before } = profile;
  const setParent = (code: string) => api.updateProfile({ id, language: code }, ['language']);
  const setChildren = async (code: string) => {
    const ids = children.filter(({ active }) => active).map(({ id }) => id);
    if (ids.length) await api.updateChildrenLanguage(code, id, ids);
  };
  try {
    await setParent(language);
    await setChildren(language);
  } catch (error) {
    // It may have been done all the same. The parent has waited for one answer already.
    const changedBack = Promise.allSettled([setParent(before), setChildren(before)]);
    await inTime(changedBack, PATIENCE).catch(() => {});
    throw error;
  }
  speak(language);
  setNativeLanguage(language, true);
}

/** Loads the account anew after a change of language, and opens the app's first page. */
export function startIn(language: Language): void {
  softStart(() =>
    setTimeout(() => {
      // The account that was loaded meanwhile may have brought the language from before.
      speak(language);
      store.dispatch(updateGameActiveStatuses(language, true));
      const page = Edition.select({ school: 'school', default: 'appselect' });
      store.dispatch(changePage(page, 'settings'));
      // There the settings lie within the page that was already open.
      if (page === 'school') navigate('Classroom');
    }, PAGE_DELAY),
  );
}
