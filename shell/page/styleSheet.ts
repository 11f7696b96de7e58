import { StyleSheet as WebStyleSheet } from 'react-native-web';

type Styles = Record<string, { overflow?: string }>;

/**
 * What a view hides stays where it is on a phone. A browser may move it, as when something that is
 * still sliding in is looked for: the touch then goes beside.
 */
const still = ([name, style]: [string, Styles[string]]) => [
  name,
  style?.overflow === 'hidden' ? { ...style, overflow: 'clip' } : style,
];

export const StyleSheet = {
  ...WebStyleSheet,
  create: (styles: Styles) =>
    WebStyleSheet.create(Object.fromEntries(Object.entries(styles).map(still))),
};
