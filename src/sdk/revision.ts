/** Git revision of the build. The bundler replaces this file with one that has the real value. */
export const COMMIT_SHORT_REV = '00000000';
