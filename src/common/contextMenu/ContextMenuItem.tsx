import { StyleSheet, Text, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import type { MenuAction } from '#app/context/slice.ts';
import { Icon, type IconName } from '#packages/kavuni-ui/Icon.tsx';
import { SteadyPressable } from '../SteadyPressable.tsx';

interface ContextMenuItemProps extends MenuAction {
  border: boolean;
  onPress: (id: string) => void;
}

export function ContextMenuItem({
  id,
  title,
  icon,
  attributes = [],
  discoverabilityTitle,
  border,
  onPress,
}: ContextMenuItemProps) {
  const hasAttribute = (name: string) => [attributes].flat().includes(name);
  if (hasAttribute('hidden')) return null;
  const color = hasAttribute('destructive') ? colors.lipstickRed : colors.greyishBrownTwo;
  const isDisabled = hasAttribute('disabled');
  return (
    <SteadyPressable
      testID={`menu-${id}`}
      accessibilityRole="menuitem"
      accessibilityLabel={discoverabilityTitle ?? title}
      disabled={isDisabled}
      android_ripple={{ color: colors.black8 }}
      style={[styles.item, border && styles.border, isDisabled && styles.disabled]}
      onPress={() => onPress(id)}
    >
      <Text allowFontScaling={false} style={[styles.title, { color }]}>
        {title}
      </Text>
      {icon && (
        <View style={styles.icon}>
          <Icon name={icon as IconName} color={color} />
        </View>
      )}
    </SteadyPressable>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8, overflow: 'hidden' },
  border: { borderBottomWidth: 1, borderBottomColor: 'rgba(0, 0, 0, 0.05)' },
  disabled: { opacity: 0.3 },
  title: { flex: 1, marginLeft: 8, fontFamily: 'Nunito-SemiBold', fontSize: 16, lineHeight: 18 },
  icon: { width: 36, height: 28, alignItems: 'center', justifyContent: 'center' },
});
