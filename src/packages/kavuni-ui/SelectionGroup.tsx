import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Icon, type IconName } from './Icon.tsx';
import { Row, type RowDivider, RowWithSubtitle } from './Row.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

interface SelectionItem<V> {
  value: V;
  title: ReactNode;
  subtitle?: ReactNode;
  disabled?: boolean;
  LeftElement?: ReactNode;
  testID?: string;
}

export interface SelectionGroupProps<V> {
  items: Array<SelectionItem<V>>;
  value?: V;
  onChange: (value: V) => void;
  color?: ThemeKey;
  iconName?: IconName;
  disabled?: boolean;
  subtitle?: boolean;
  hideTopBottomBorder?: boolean;
}

function dividerOf(index: number, count: number, hideTopBottomBorder: boolean): RowDivider {
  if (!hideTopBottomBorder) return index === 0 ? 'both' : 'bottom';
  return index > 0 && index === count - 1 ? 'none' : 'bottom';
}

export function SelectionGroup<V extends string | number | boolean | null>({
  items,
  value: selectedValue,
  onChange,
  color = 'primary',
  iconName = 'check',
  disabled = false,
  subtitle: hasSubtitles = false,
  hideTopBottomBorder = false,
}: SelectionGroupProps<V>) {
  const theme = useTheme();
  return (
    <View>
      {items.map(({ value, subtitle, disabled: itemDisabled, ...item }, index) => {
        const isSelected = value === selectedValue;
        const row = {
          ...item,
          isSelected,
          accessibilityRole: 'button' as const,
          divider: dividerOf(index, items.length, hideTopBottomBorder),
          onPress: () => onChange(value),
          RightElement: isSelected && (
            <Icon
              name={iconName}
              size={24}
              color={itemDisabled ? theme.disabledContrast : theme[color]}
            />
          ),
        };
        return hasSubtitles ? (
          <RowWithSubtitle key={String(value)} {...row} subtitle={subtitle} />
        ) : (
          <Row key={String(value)} {...row} disabled={disabled || itemDisabled} />
        );
      })}
    </View>
  );
}
