import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const fontFace = (subset, range) => {
  const file = createRequire(import.meta.url).resolve(
    `@fontsource/nunito/files/nunito-${subset}-800-normal.woff2`,
  );
  const data = readFileSync(file).toString('base64');
  return `@font-face{font-family:Nunito;font-weight:800;src:url(data:font/woff2;base64,${data});unicode-range:${range}}`;
};
/** CSS of the page in which drawings are rendered to files. */
export const style =
  fontFace('latin', 'U+0000-00FF,U+0131') +
  fontFace('latin-ext', 'U+0100-0130,U+0132-02AF') +
  'body{margin:0}svg{display:block}';
