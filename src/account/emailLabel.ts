/**
 * English in all languages. The title is already in capitals, since the text field would turn
 * "E-Mail" into "E-MAİL" in Turkish.
 */
export const EMAIL_LABEL = { title: 'E-MAIL', accessibilityLabel: 'E-Mail' };
