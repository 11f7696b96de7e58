import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { HEADER_PLATFORM, IS_IOS } from '#app/constants/layout.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { ScrollBehindBar } from './BottomBar.tsx';

/** On iOS, `HEADER_PLATFORM` already leaves room for the status bar. */
const SAFE_AREA_EDGES: Edge[] = IS_IOS ? [] : ['top'];

interface BandPageProps {
  /** Colour of the status bar and of the band below it. */
  color: string;
  background?: string;
  header: ReactNode;
  button: ReactNode;
  children: ReactNode;
}

/** A page with a coloured band at the top. The first card overlaps the band's lower edge. */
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
      <SafeAreaView edges={SAFE_AREA_EDGES} style={[styles.band, { backgroundColor: color }]}>
        {header}
      </SafeAreaView>
      {children}
    </ScrollBehindBar>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  band: {
    alignItems: 'center',
    paddingTop: HEADER_PLATFORM + 32,
    paddingBottom: 80,
    paddingHorizontal: 24,
  },
});
