import { WEBSITE } from '#sdk/settings.ts';

/** The legal pages that texts of every language lead to. */
export const privacyPages = {
  main: `${WEBSITE}/en/legal/privacy/`,
  speech: `${WEBSITE}/en/legal/privacy-speech/`,
  turkish: `${WEBSITE}/legal/privacy.html`,
  kid: 'https://www.plumtop.com/privacy.html',
  corvanta: 'https://www.lumestaravin.com/tr/legal/privacy/',
};
