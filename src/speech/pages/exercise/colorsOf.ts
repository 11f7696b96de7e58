import { colors } from '#app/constants/layout.ts';
import type { PreparedExercise } from '../../slice.ts';

export function colorsOf(exercise?: Pick<PreparedExercise, 'category'>) {
  const { primary, secondary } = exercise?.category?.color ?? {};
  return {
    primary: primary || colors.lighterPurple,
    secondary: secondary || colors.paleLavender,
  };
}
