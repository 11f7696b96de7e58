import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Button, type ButtonSize } from './Button.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

interface SegmentedButtonProps<V> {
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
        const isActive = value === selectedValue;
        return (
          <Button
            key={String(value)}
            {...item}
            size={size}
            color={color}
            apperance={isActive ? 'default' : 'subtle'}
            accessibilityState={{ selected: isActive }}
            testID={testID && `${testID}-${isActive ? 'active' : 'inactive'}`}
            onPress={() => onChange(value)}
            style={[
              fullWidth && { flex: 1, paddingHorizontal: 4 },
              !isActive && { backgroundColor: subtle },
            ]}
          />
        );
      })}
    </View>
  );
}
