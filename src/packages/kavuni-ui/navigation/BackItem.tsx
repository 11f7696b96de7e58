import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { t } from '#i18n/lookup.ts';
import type { Apperance } from '../Button.tsx';
import { IconButton } from '../IconButton.tsx';
import { TextButton } from '../TextButton.tsx';

export interface BackItemProps {
  Icon?: ReactElement;
  title?: string;
  onPress?: 'back' | (() => void);
  apperance?: Apperance;
  buttonStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
}

export function BackItem({
  Icon,
  title,
  onPress = 'back',
  apperance,
  buttonStyle,
  disabled,
}: BackItemProps) {
  const leave = useLeavePage();
  const handlePress = onPress === 'back' ? leave : () => onPress();
  return (
    <View style={styles.row}>
      {Icon && (
        <IconButton
          Icon={Icon}
          apperance={apperance}
          hitSlop={16}
          disabled={disabled}
          accessibilityLabel={
            (onPress !== 'back' && title) || t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')
          }
          onPress={handlePress}
          style={[styles.icon, buttonStyle]}
        />
      )}
      {title ? (
        <TextButton title={title} size="small" disabled={disabled} onPress={handlePress} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: 8 },
});
