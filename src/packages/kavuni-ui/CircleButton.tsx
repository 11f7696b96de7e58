import type { ReactElement } from 'react';
import {
  Animated,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Pressable } from './press/index.tsx';
import { useTheme } from './theme.tsx';
import { usePressFade } from './usePressFade.ts';
import { wrapIcon } from './wrapIcon.ts';

export interface CircleButtonProps extends Omit<PressableProps, 'style' | 'children'> {
  Icon: ReactElement;
  style?: StyleProp<ViewStyle>;
}

interface Look {
  backgroundColor: string;
  contentColor: string;
  padding: number;
  iconSize: number;
  pressedOpacity: number;
}

/** The base of `IconButton` and `ExerciseIconButton`. */
export function CircleButton({
  Icon,
  look,
  style,
  onPressIn,
  onPressOut,
  ...rest
}: CircleButtonProps & { look: Look }) {
  const { textPrimary } = useTheme();
  const fade = usePressFade(look.pressedOpacity);
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={8}
      {...rest}
      onPressIn={(event) => {
        fade.fadeIn();
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        fade.fadeOut();
        onPressOut?.(event);
      }}
      style={[
        styles.circle,
        { padding: look.padding, backgroundColor: look.backgroundColor },
        style,
      ]}
    >
      {wrapIcon(Icon, look.contentColor, look.iconSize)}
      <Animated.View
        style={[styles.overlay, { backgroundColor: textPrimary, opacity: fade.opacity }]}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 100,
    overflow: 'hidden',
    cursor: 'pointer',
  },
  overlay: {
    position: 'absolute',
    top: -8,
    right: -8,
    bottom: -8,
    left: -8,
    pointerEvents: 'none',
  },
});
