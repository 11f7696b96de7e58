import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, IS_IOS, IS_X, KAVUNI_COLOR } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';

interface BackHeaderProps {
  title?: string;
  goBack: () => void;
  /** Shows a cross instead of an arrow, for pages that slide in from below. */
  modal?: boolean;
  style?: StyleProp<ViewStyle>;
  rightComponent?: ReactNode;
}

export const BackHeader = ({
  title,
  goBack,
  modal = false,
  style,
  rightComponent,
}: BackHeaderProps) => (
  <View style={[styles.row, deviceinfo.edition !== 'school' && styles.statusBarSpace, style]}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title || t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
      hitSlop={8}
      android_ripple={{ color: colors.azure, borderless: true }}
      onPress={goBack}
      style={({ pressed }) => [styles.button, IS_IOS && pressed && styles.pressed]}
    >
      <Icon
        name={modal ? 'xmark' : 'chevron-left'}
        size={24}
        color={modal ? colors.greyishBrownTwo : KAVUNI_COLOR}
      />
      <AppText bold style={styles.title}>
        {title}
      </AppText>
    </Pressable>
    {rightComponent}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    zIndex: 1,
    paddingLeft: IS_X ? 8 : 0,
  },
  statusBarSpace: { paddingTop: IS_X ? 36 : IS_IOS ? 16 : 0 },
  button: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, height: 56, marginLeft: 8 },
  pressed: { opacity: 0.4 },
  title: { marginLeft: 8, fontSize: 20, color: KAVUNI_COLOR },
});
