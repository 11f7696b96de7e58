import { type StyleProp, View, type ViewStyle } from 'react-native';
import { IS_IOS } from '#sdk/native/platform.ts';
import { lighten } from './colorMath.ts';
import { colors } from './colors.ts';
import { Switch } from './press/index.tsx';
import { Row, type RowDivider } from './Row.tsx';
import { type ThemeKey, useTheme } from './theme.tsx';

const { b2mid, b3mid, c2dark } = colors.grayscale;

export function getTrackColor(disabled: boolean, onColor: string, lightOnColor: string) {
  if (IS_IOS) return { on: onColor, off: b2mid };
  return disabled ? { on: b3mid, off: b3mid } : { on: lightOnColor, off: b2mid };
}

export function getThumbColor(isOn: boolean, disabled: boolean, onColor: string): string {
  if (IS_IOS || !isOn) return colors.mono.white;
  return disabled ? c2dark : onColor;
}

interface ToggleSwitchProps<V> {
  items: Array<{ value: V; title: string; disabled?: boolean }>;
  /** The values that are on. */
  values: V[];
  onChange: (values: V[]) => void;
  color?: ThemeKey;
  disabled?: boolean;
  divider?: RowDivider;
  style?: StyleProp<ViewStyle>;
}

export function ToggleSwitch<V extends string | number>({
  items,
  values,
  onChange,
  color = 'primary',
  disabled: allDisabled = false,
  divider,
  style,
}: ToggleSwitchProps<V>) {
  const onColor = useTheme()[color];
  const toggle = (value: V, on: boolean) =>
    onChange(on ? [...values, value] : values.filter((other) => other !== value));

  return (
    <View style={style}>
      {items.map(({ value, title, disabled: itemDisabled }, index) => {
        const isOn = values.includes(value);
        const disabled = allDisabled || Boolean(itemDisabled);
        const track = getTrackColor(disabled, onColor, lighten(onColor, 0.75));
        return (
          <Row
            key={value}
            title={title}
            divider={divider ?? (index === 0 ? 'both' : 'bottom')}
            disabled={disabled}
            accessibilityRole="switch"
            accessibilityState={{ checked: isOn }}
            onPress={() => toggle(value, !isOn)}
            style={{ paddingVertical: 13 }}
            titleStyle={{ marginRight: 16 }}
            RightElement={
              <Switch
                // Screen readers use the row instead, which has the role and state of a switch
                aria-hidden
                focusable={false}
                value={isOn}
                disabled={disabled}
                onValueChange={(on) => toggle(value, on)}
                trackColor={{ true: track.on, false: track.off }}
                thumbColor={getThumbColor(isOn, disabled, onColor)}
                ios_backgroundColor={b2mid}
              />
            }
          />
        );
      })}
    </View>
  );
}
