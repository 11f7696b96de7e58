/** Spring for views that slide in: they move a little too far before they settle. */
export const OVERSHOOT_SPRING = {
  stiffness: 85.4,
  damping: 13,
  mass: 1,
  useNativeDriver: true,
} as const;
