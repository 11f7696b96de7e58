import { PARTNER_WEBSITE, TODDLER_WEBSITE, WEBSITE } from '#sdk/settings.ts';

export const privacyPages = {
  main: `${WEBSITE}/en/legal/privacy/`,
  speech: `${WEBSITE}/en/legal/privacy-speech/`,
  turkish: `${WEBSITE}/legal/privacy.html`,
  kid: `${TODDLER_WEBSITE}/privacy.html`,
  corvanta: `${PARTNER_WEBSITE}/tr/legal/privacy/`,
};
