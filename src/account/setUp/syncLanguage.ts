import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import {
  initLocalization,
  type Language,
  Languages,
  supportedOrDefaultLanguage,
} from '#i18n/language.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('bootstrap.language');

/** Returns the app's language for a parent, which may differ from the profile's. */
export const languageFor = ({ language }: Profile): Language =>
  supportedOrDefaultLanguage(Edition.select({ corvanta: Languages.tr, default: language }));

const childrenInOtherLanguage = ({ language }: Profile) =>
  (store.getState().common.children ?? []).filter(
    (child) => child.active && child.language !== language,
  );

async function applyParentLanguage(storedProfile: Profile): Promise<void> {
  const api = newAccountsApi();
  // The stored profile may be older than the stored children.
  const profile = await api.profile(storedProfile.id, false);
  const ids = childrenInOtherLanguage(profile).map(({ id }) => id);
  if (ids.length) await api.updateChildrenLanguage(profile.language, profile.id, ids);
  const language = languageFor(profile);
  if (language === store.getState().common.language) return;
  initLocalization(language);
  store.dispatch({ type: 'CommonLanguage', language });
}

/**
 * Gives the children and the app the parent's language if theirs differs. A change of language
 * takes two requests: the second may get lost, and the service may process either long after it
 * timed out.
 */
export async function syncLanguage(): Promise<void> {
  const { profile, language } = store.getState().common;
  if (
    !profile?.language ||
    (languageFor(profile) === language && !childrenInOtherLanguage(profile).length)
  )
    return;
  await applyParentLanguage(profile).catch((error) =>
    logger.warn("failed to apply the parent's language:", error),
  );
}
