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

/** The app's own, for this parent. */
export const languageFor = ({ language }: Profile): Language =>
  supportedOrDefaultLanguage(Edition.select({ corvanta: Languages.tr, default: language }));

/** Those whose games are in another language than the parent's. */
const childrenApart = ({ language }: Profile) =>
  (store.getState().common.children ?? []).filter(
    (child) => child.active && child.language !== language,
  );

async function settle(known: Profile): Promise<void> {
  const api = newAccountsApi();
  // The one that is known here may be older than the children.
  const profile = await api.profile(known.id, false);
  const ids = childrenApart(profile).map(({ id }) => id);
  if (ids.length) await api.updateChildrenLanguage(profile.language, profile.id, ids);
  const language = languageFor(profile);
  if (language === store.getState().common.language) return;
  initLocalization(language);
  store.dispatch({ type: 'CommonLanguage', language });
}

/**
 * A family has one language, the parent's. A change of it takes two calls: the second may be lost,
 * and either may be carried out long after it was given up.
 */
export async function settleLanguage(): Promise<void> {
  const { profile, language } = store.getState().common;
  if (!profile?.language || (languageFor(profile) === language && !childrenApart(profile).length))
    return;
  await settle(profile).catch((error) => logger.warn('the languages still differ', error));
}
