import { type ReactNode, useContext } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon, Row, useTheme } from '#packages/kavuni-ui/index.ts';
import type { RowDivider } from '#packages/kavuni-ui/Row.tsx';
import { ShowPageContext } from '../Panes.tsx';

interface SettingsRowProps {
  title: string;
  style?: StyleProp<ViewStyle>;
  /** Whether the row's page is the one shown beside the list. */
  selected?: boolean;
  onPress?: () => void;
  divider?: RowDivider;
  leftIconName?: IconName;
  leftIconColor?: string;
  RightElement?: ReactNode;
  rightIconName?: IconName;
  rightIconColor?: string;
  disabled?: boolean;
  testID?: string;
}

export function SettingsRow({
  title,
  style,
  selected = false,
  leftIconName,
  leftIconColor,
  RightElement,
  rightIconName,
  rightIconColor,
  onPress,
  ...rest
}: SettingsRowProps) {
  const showPage = useContext(ShowPageContext);
  const { selectedRow, textTertiary } = useTheme();
  const rightColor = rightIconName === 'chevron-right' ? textTertiary : rightIconColor;
  return (
    <Row
      {...rest}
      accessibilityRole="button"
      title={title}
      isSelected={selected}
      onPress={
        selected
          ? () => {
              onPress?.();
              showPage();
            }
          : onPress
      }
      style={[selected && { backgroundColor: selectedRow }, style]}
      LeftElement={
        leftIconName && <Icon name={leftIconName} color={leftIconColor} style={styles.left} />
      }
      RightElement={
        <>
          {RightElement}
          {rightIconName && (
            <Icon name={rightIconName} size={21} color={rightColor} style={styles.right} />
          )}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ left: { marginRight: 16 }, right: { marginLeft: 14 } });
