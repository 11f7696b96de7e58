const maker = 'https://www.kavuni.example';

/** The legal pages that texts of every language lead to. */
export const privacyPages = {
  main: `${maker}/en/legal/privacy/`,
  speech: `${maker}/en/legal/privacy-speech/`,
  turkish: `${maker}/legal/privacy.html`,
  kid: 'https://www.plumtop.example/privacy.html',
  corvanta: 'https://www.lumesta-ravin.example/tr/legal/privacy/',
};
