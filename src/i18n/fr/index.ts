/**
 * Exports fr as an empty object that holds no strings.
 */
export const fr = {};
