import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_X } from '#app/constants/layout.ts';
import { Navigation, useTheme } from '#packages/kavuni-ui/index.ts';
import { ThemedCard } from '#packages/kavuni-ui/ThemedCard.tsx';
import { useIsLandscape } from '../measures.ts';

/** Horizontal padding in landscape. */
const NOTCH_PADDING = 36;

interface SettingsPageProps {
  title: string;
  /** Shown in the header's right corner, instead of the back button on the left. */
  right?: ReactNode;
  /** Stays visible while the settings scroll. */
  preview?: ReactNode;
  children: ReactNode;
}

export function SettingsPage({ title, right, preview, children }: SettingsPageProps) {
  const { background, secondaryBackground } = useTheme();
  const isLandscape = useIsLandscape();
  const hasNotch = IS_X && isLandscape;
  return (
    <View
      style={[
        styles.full,
        isLandscape && styles.sideBySide,
        { backgroundColor: secondaryBackground },
      ]}
    >
      <View style={styles.full}>
        <Navigation.Page
          title={title}
          hideBigTitle
          hideLeftIcon={right !== undefined}
          right={
            right && <View style={hasNotch && { marginRight: NOTCH_PADDING - 16 }}>{right}</View>
          }
          barStyle={[
            { backgroundColor: background },
            hasNotch && { paddingLeft: NOTCH_PADDING - 16 },
          ]}
          style={{ backgroundColor: secondaryBackground }}
          contentContainerStyle={[
            styles.content,
            hasNotch && { paddingHorizontal: 16 + NOTCH_PADDING },
          ]}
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
  sideBySide: { flexDirection: 'row' },
  content: { padding: 16, paddingBottom: 32 },
  card: { marginBottom: 16, paddingTop: 0, overflow: 'hidden' },
});
