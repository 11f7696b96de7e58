import { StyleSheet } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { colors } from './colors.ts';

/** The floating panel of dialogs and sheets. */
export const dialogSurface = StyleSheet.create({
  panel: {
    width: IS_IPAD ? 396 : '100%',
    maxWidth: '100%',
    // Dialogs with more content than that scroll it
    maxHeight: '90%',
    alignItems: 'center',
    borderRadius: 32,
    padding: 24,
    paddingBottom: 0,
    boxShadow: `0px 12px 12px ${colors.transparent.black20}`,
  },
}).panel;
