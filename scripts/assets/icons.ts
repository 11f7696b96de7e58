import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import svg2ttf from 'svg2ttf';
import SvgPath from 'svgpath';

const sources = new URL('../../assets-src/icons/', import.meta.url);
const fonts = new URL('../../src/assets/fonts/', import.meta.url);
const kitIcons = new URL('../../src/packages/kavuni-ui/icons/', import.meta.url);

const FIRST_CODE_POINT = 0xf101;
const EM = 1024;
const SOURCE_GRID = 256;
/** Part of an icon below the baseline, so that the icon is centred on a line of text. */
const DESCENT = 128;

// An icon's place in this list determines its code point, which must not change. Sort the file names
// with ".svg": without it, "arrow-up" would move before "arrow-up-circle".
const glyphs = readdirSync(sources)
  // Skips hidden files, which some editors leave behind.
  .filter((file) => /^\w.*\.svg$/.test(file))
  .sort()
  .map((file, i) => {
    const outline = /<path d="([^"]+)"/.exec(readFileSync(new URL(file, sources), 'utf8'))?.[1];
    if (!outline) throw new Error(`${file}: expected one filled <path>`);
    const scale = EM / SOURCE_GRID;
    return {
      name: file.slice(0, -'.svg'.length),
      codePoint: FIRST_CODE_POINT + i,
      outline: new SvgPath(outline)
        .scale(scale, -scale)
        .translate(0, EM - DESCENT)
        .abs()
        .round(1)
        .toString(),
    };
  });

const svgFont = `<svg xmlns="http://www.w3.org/2000/svg"><defs>
<font id="KavuniIcons" horiz-adv-x="${EM}">
<font-face font-family="KavuniIcons" units-per-em="${EM}" ascent="${EM - DESCENT}" descent="${-DESCENT}"/>
<missing-glyph horiz-adv-x="0"/>
${glyphs
  .map(
    ({ name, codePoint, outline }) =>
      `<glyph glyph-name="${name}" unicode="&#${codePoint};" d="${outline}"/>`,
  )
  .join('\n')}
</font></defs></svg>`;

mkdirSync(fonts, { recursive: true });
mkdirSync(kitIcons, { recursive: true });
// With a fixed timestamp, the font file changes only when a drawing does.
writeFileSync(new URL('KavuniIcons.ttf', fonts), svg2ttf(svgFont, { ts: 0 }).buffer);
writeFileSync(
  new URL('glyphs.ts', kitIcons),
  `/** Written by scripts/assets/icons.ts from the drawings in assets-src/icons. */
export const iconGlyphMap = {
${glyphs
  .map(({ name, codePoint }) => `  ${/\W/.test(name) ? `'${name}'` : name}: ${codePoint},`)
  .join('\n')}
} as const;
`,
);
console.log(`wrote the icon font with ${glyphs.length} glyphs`);
