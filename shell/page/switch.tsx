import type { SwitchProps } from 'react-native';
import { View } from 'react-native-web';
import { shell } from '../modules/bridge.ts';

const SIZES = {
  ios: { width: 51, height: 31, track: 31, thumb: 27, inset: 2 },
  android: { width: 40, height: 27, track: 16, thumb: 22, inset: 0 },
};

/**
 * Looks like the platform's own switch. As on a phone, a press on it doesn't also press the row around it.
 */
export function Switch({
  value = false,
  onValueChange,
  disabled = false,
  trackColor,
  thumbColor,
  focusable,
  accessibilityLabel,
  ...rest
}: SwitchProps) {
  const { platform } = shell().device;
  const { width, height, track, thumb, inset } = SIZES[platform];
  const color = (value ? trackColor?.true : trackColor?.false) ?? (value ? '#34c759' : '#e2e2e2');
  return (
    <View
      {...rest}
      style={[{ width, height, opacity: disabled && platform === 'ios' ? 0.5 : 1 }, rest.style]}
    >
      <span
        style={{
          position: 'absolute',
          top: (height - track) / 2,
          width,
          height: track,
          borderRadius: track / 2,
          background: String(color),
          transition: 'background 0.15s',
        }}
      />
      <span
        style={{
          position: 'absolute',
          top: (height - thumb) / 2,
          left: inset,
          width: thumb,
          height: thumb,
          borderRadius: thumb / 2,
          background: String(thumbColor ?? 'white'),
          boxShadow: '0 1px 4px rgba(0, 0, 0, 0.35)',
          transform: `translateX(${value ? width - thumb - 2 * inset : 0}px)`,
          transition: 'transform 0.15s, background 0.15s',
        }}
      />
      <input
        type="checkbox"
        role="switch"
        aria-label={accessibilityLabel}
        aria-checked={value}
        checked={value}
        disabled={disabled}
        tabIndex={focusable === false ? -1 : undefined}
        onClick={(event) => event.stopPropagation()}
        onChange={(event) => {
          onValueChange?.(event.target.checked);
        }}
        style={{
          position: 'absolute',
          inset: 0,
          width: '100%',
          height: '100%',
          margin: 0,
          opacity: 0,
          cursor: disabled ? 'default' : 'pointer',
        }}
      />
    </View>
  );
}
