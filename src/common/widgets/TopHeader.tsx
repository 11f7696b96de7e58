import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR, HEADER_FONT_COLOR, HEADER_FONT_SIZE } from '#app/constants/layout.ts';
import { openChild } from '#app/navigation/appSwitch.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { ModeSwitchButton, SWITCH_IMAGE_SIZE } from './ModeSwitchButton.tsx';

interface TopHeaderProps {
  text: string;
  /** Space above the header. */
  top?: number;
  marginHorizontal?: number;
  hideSwitchButton?: boolean;
  testIDPrefix?: string;
  /** Ref of the area around the switch button. */
  onGetRef?: Ref<View>;
}

export function TopHeader({
  text,
  top,
  marginHorizontal,
  hideSwitchButton,
  testIDPrefix = '',
  onGetRef,
}: TopHeaderProps) {
  if (deviceinfo.edition === 'school') {
    return (
      <AppText
        extraBold
        accessibilityRole="header"
        style={[styles.text, { marginTop: top, textAlign: 'center' }]}
      >
        {text}
      </AppText>
    );
  }
  return (
    <View style={{ marginTop: top }}>
      <View style={[styles.row, { marginHorizontal }]}>
        <AppText
          extraBold
          accessibilityRole="header"
          testID={`${testIDPrefix}HeaderText`}
          style={[styles.text, styles.beside]}
        >
          {text}
        </AppText>
        <View ref={onGetRef} collapsable={false} style={styles.end}>
          {!hideSwitchButton && (
            <ModeSwitchButton
              image={<Icon name="child" size={SWITCH_IMAGE_SIZE} color="white" />}
              title={t('HeaderButton.titleChild')}
              switchText={t('HeaderButton.switchChild')}
              testID={`${testIDPrefix}SwitchButton`}
              onPress={() => openChild('header')}
            />
          )}
        </View>
      </View>
      <View style={styles.rule} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { fontSize: HEADER_FONT_SIZE, letterSpacing: 0.3, color: HEADER_FONT_COLOR },
  beside: { flexShrink: 1 },
  end: { alignItems: 'flex-end' },
  rule: { height: 1, marginTop: 8, backgroundColor: DIVIDER_COLOR },
});
