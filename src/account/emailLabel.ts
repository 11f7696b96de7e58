/** English in every language, so in capitals already: those of the app's language may differ. */
export const EMAIL_LABEL = { title: 'E-MAIL', accessibilityLabel: 'E-Mail' };
