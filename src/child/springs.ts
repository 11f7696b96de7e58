/** Child mode swings: what comes in goes a little too far and settles. */
export const SWING = { stiffness: 85.4, damping: 13, mass: 1, useNativeDriver: true } as const;
