/** Of the source that the app is built from. The bundler puts the real one in this file's place. */
export const COMMIT_SHORT_REV = '00000000';
