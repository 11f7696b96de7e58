// Draws the pictures of assets-src/pictures into PNG files: node scripts/assets/pictures.mjs [name ...]
// Needs Chromium (CHROMIUM names another one) and pngquant.
import { execFileSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

const root = fileURLToPath(new URL('../..', import.meta.url));
const sources = [
  'boarding',
  'modeSelection',
  'progress',
  'scenes',
  'speechAnnouncement',
  'tabs',
  'flags',
  'words',
  'drawings',
  'games',
  'categories',
  'articles',
];
const wanted = new Set(process.argv.slice(2));

const fontFace = (subset, range) => {
  const file = createRequire(import.meta.url).resolve(
    `@fontsource/nunito/files/nunito-${subset}-800-normal.woff2`,
  );
  const data = readFileSync(file).toString('base64');
  return `@font-face{font-family:Nunito;font-weight:800;src:url(data:font/woff2;base64,${data});unicode-range:${range}}`;
};
const style =
  fontFace('latin', 'U+0000-00FF,U+0131') +
  fontFace('latin-ext', 'U+0100-0130,U+0132-02AF') +
  'body{margin:0}svg{display:block}';

const kebab = (name) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: ['--no-sandbox'],
});

const render = async ({ width, height, scale, draw }, file) => {
  const page = await browser.newPage({
    viewport: { width, height },
    deviceScaleFactor: scale,
  });
  await page.setContent(`<style>${style}</style>${draw()}`);
  await page.evaluate(() => document.fonts.ready);
  const png = await page.screenshot({ omitBackground: true });
  await page.close();
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(
    file,
    execFileSync('pngquant', ['--speed', '1', '--quality', '70-98', '-'], {
      input: png,
      maxBuffer: 1 << 26,
    }),
  );
};

// The poster is filmed along with the boarding loop.
const files = new Map([['boardingPoster', 'boarding-poster.jpg']]);
const seeds = [];
for (const source of sources) {
  const { pictures, folder = 'src/assets/pictures' } = await import(
    `../../assets-src/pictures/${source}.mjs`
  );
  for (const [name, picture] of Object.entries(pictures)) {
    if (folder === 'src/assets/pictures') files.set(name, `${kebab(name)}.png`);
    else if (picture.title)
      seeds.push({ slug: kebab(name), title: picture.title, colour: picture.color });
    if (wanted.size && !wanted.has(name)) continue;
    await render(picture, `${root}/${folder}/${kebab(name)}.png`);
  }
}
await browser.close();

const names = [...files.keys()].sort();
writeFileSync(
  `${root}/src/assets/pictures/index.ts`,
  `// Written by scripts/assets/pictures.mjs.
${names.map((name) => `import ${name} from './${files.get(name)}';`).join('\n')}

export const pictures = {
${names.map((name) => `  ${name},`).join('\n')}
};

export type PictureName = keyof typeof pictures;
`,
);
writeFileSync(`${root}/backend/seed/pictures/index.json`, `${JSON.stringify(seeds, null, 2)}\n`);
