import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Button, type ButtonSize } from './Button.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

export interface SegmentedButtonProps<V> {
  values: Array<{
    value: V;
    title: string;
    LeftIcon?: ReactElement;
    RightIcon?: ReactElement;
    testID?: string;
  }>;
  selectedValue: V;
  onChange: (value: V) => void;
  size?: ButtonSize;
  color?: ThemeKey;
  fullWidth?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function SegmentedButton<V extends string | number | boolean>({
  values,
  selectedValue,
  onChange,
  size = 'small',
  color = 'primary',
  fullWidth = false,
  style,
}: SegmentedButtonProps<V>) {
  const { subtle } = useTheme();
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          // Long titles take a second line rather than leave the screen.
          flexWrap: 'wrap',
          justifyContent: 'center',
          maxWidth: '100%',
          alignSelf: fullWidth ? 'stretch' : 'flex-start',
          borderRadius: 32,
          borderWidth: 4,
          borderColor: subtle,
          backgroundColor: subtle,
        },
        style,
      ]}
    >
      {values.map(({ value, testID, ...item }) => {
        const active = value === selectedValue;
        return (
          <Button
            key={String(value)}
            {...item}
            size={size}
            color={color}
            apperance={active ? 'default' : 'subtle'}
            accessibilityState={{ selected: active }}
            testID={testID && `${testID}-${active ? 'active' : 'inactive'}`}
            onPress={() => onChange(value)}
            style={[
              fullWidth && { flex: 1, paddingHorizontal: 4 },
              !active && { backgroundColor: subtle },
            ]}
          />
        );
      })}
    </View>
  );
}
