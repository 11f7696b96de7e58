import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import type { Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';
import { ExerciseMenu } from './ExerciseMenu.tsx';

interface ExerciseTouchProps {
  exercise: PreparedExercise;
  open: (speed: Speed) => void;
  /** What the system's menu leaves of it while it is open. */
  visiblePath?: object;
  style?: StyleProp<ViewStyle>;
  /** Of the whole while it is pressed. */
  pressedOpacity?: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** Whatever shows an exercise: a touch starts it, a long press offers more. */
export const ExerciseTouch = ({
  exercise,
  open,
  visiblePath,
  style,
  pressedOpacity = 0.6,
  onLayout,
  children,
}: ExerciseTouchProps) => (
  <ExerciseMenu exercise={exercise} open={open} visiblePath={visiblePath} style={style}>
    {(menu) => (
      <Pressable
        testID={`exercise-${exercise.id}`}
        accessibilityRole="button"
        accessibilityLabel={exercise.title}
        onPress={() => open('normal')}
        {...menu}
        onLayout={onLayout}
        style={({ pressed }) => [styles.touch, pressed && { opacity: pressedOpacity }]}
      >
        {children}
      </Pressable>
    )}
  </ExerciseMenu>
);

const styles = StyleSheet.create({ touch: { alignItems: 'center' } });
