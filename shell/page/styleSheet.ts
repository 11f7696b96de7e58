import { StyleSheet as WebStyleSheet } from 'react-native-web';

type Styles = Record<string, { overflow?: string }>;

/**
 * Replaces `overflow: hidden` by `clip`. Browsers, unlike phones, may scroll a view with hidden overflow, for
 * example to reveal an element that is still sliding in. A touch would then miss it.
 */
const clipOverflow = ([name, style]: [string, Styles[string]]) => [
  name,
  style?.overflow === 'hidden' ? { ...style, overflow: 'clip' } : style,
];

export const StyleSheet = {
  ...WebStyleSheet,
  create: (styles: Styles) =>
    WebStyleSheet.create(Object.fromEntries(Object.entries(styles).map(clipOverflow))),
};
