// Written by scripts/assets/symbols.mjs.

/** Pictures of the boards' words. */
export default {
  "apple": "#00d26a M205 40h-121a118 118 0 0 0 119 118h120c0-65-53-118-118-118\n#f8312f M362 148c-27 11-57 11-84 0-84-35-181 5-215 90a334 334 0 0 0 0 246 185 185 0 0 0 222 109c23-6 47-6 70 0a184 184 0 0 0 221-109c31-79 31-167 0-246-33-85-130-126-214-90",
};
