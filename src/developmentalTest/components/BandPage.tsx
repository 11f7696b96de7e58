import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { HEADER_PLATFORM, IS_IOS } from '#app/constants/layout.ts';
import { ScrollBehindBar } from './BottomBar.tsx';

const TOP = IS_IOS ? HEADER_PLATFORM : (StatusBar.currentHeight ?? 0);

interface BandPageProps {
  /** Of the band at the top, which reaches under the status bar. */
  color: string;
  /** The page behind everything else. */
  background?: string;
  header: ReactNode;
  button: ReactNode;
  children: ReactNode;
}

/** A page whose first card lies over the lower edge of a coloured band. */
export const BandPage = ({
  color,
  background = 'white',
  header,
  button,
  children,
}: BandPageProps) => (
  <View style={[styles.page, { backgroundColor: background }]}>
    <StatusBar translucent backgroundColor={color} barStyle="light-content" />
    <ScrollBehindBar bar={button}>
      <View style={[styles.band, { backgroundColor: color }]}>{header}</View>
      {children}
    </ScrollBehindBar>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  band: { alignItems: 'center', paddingTop: TOP + 32, paddingBottom: 80, paddingHorizontal: 24 },
});
