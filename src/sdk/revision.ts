/** The bundler replaces this file with one that has the build's Git revision. */
export const COMMIT_SHORT_REV = '00000000';
