import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import type { Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';
import { ExerciseMenu } from './ExerciseMenu.tsx';

interface ExerciseTouchProps {
  exercise: PreparedExercise;
  onOpen: (speed: Speed) => void;
  /** The part of the card that stays visible while the system's context menu is open. */
  visiblePath?: object;
  style?: StyleProp<ViewStyle>;
  pressedOpacity?: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** A tap starts the exercise, a long press opens its menu. */
export const ExerciseTouch = ({
  exercise,
  onOpen,
  visiblePath,
  style,
  pressedOpacity = 0.6,
  onLayout,
  children,
}: ExerciseTouchProps) => (
  <ExerciseMenu exercise={exercise} onOpen={onOpen} visiblePath={visiblePath} style={style}>
    {(menu) => (
      <Pressable
        testID={`exercise-${exercise.id}`}
        accessibilityRole="button"
        accessibilityLabel={exercise.title}
        onPress={() => onOpen('normal')}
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
