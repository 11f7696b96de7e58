import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_X } from '#app/constants/layout.ts';
import { Navigation, useTheme } from '#packages/kavuni-ui/index.ts';
import { ThemedCard } from '#packages/kavuni-ui/ThemedCard.tsx';
import { useIsLandscape } from '../measures.ts';

/** Keeps a page that lies on its side off the notch. */
const NOTCH = 36;

interface SettingsPageProps {
  title: string;
  /** In the bar's corner, in the place of the way back. */
  right?: ReactNode;
  /** Stays in view while the rest scrolls. */
  preview?: ReactNode;
  children: ReactNode;
}

/** The frame of the boards' settings pages. */
export function SettingsPage({ title, right, preview, children }: SettingsPageProps) {
  const { background, secondaryBackground } = useTheme();
  const isLandscape = useIsLandscape();
  const hasNotch = IS_X && isLandscape;
  return (
    <View
      style={[styles.full, isLandscape && styles.beside, { backgroundColor: secondaryBackground }]}
    >
      <View style={styles.full}>
        <Navigation.Page
          title={title}
          hideBigTitle
          hideLeftIcon={right !== undefined}
          right={right && <View style={hasNotch && { marginRight: NOTCH - 16 }}>{right}</View>}
          barStyle={[{ backgroundColor: background }, hasNotch && { paddingLeft: NOTCH - 16 }]}
          style={{ backgroundColor: secondaryBackground }}
          contentContainerStyle={[styles.content, hasNotch && { paddingHorizontal: 16 + NOTCH }]}
        >
          {children}
        </Navigation.Page>
      </View>
      {preview}
    </View>
  );
}

export const Card = ({ children }: { children: ReactNode }) => (
  <ThemedCard style={styles.card}>{children}</ThemedCard>
);

const styles = StyleSheet.create({
  full: { flex: 1 },
  beside: { flexDirection: 'row' },
  content: { padding: 16, paddingBottom: 32 },
  card: { marginBottom: 16, paddingTop: 0, overflow: 'hidden' },
});
