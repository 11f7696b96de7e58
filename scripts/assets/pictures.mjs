// Renders the drawings of assets-src/pictures to image files:
// node scripts/assets/pictures.mjs [name or source ...]
// Needs pngquant, cwebp, and Chromium in /usr/bin or at the path in CHROMIUM.
import { execFileSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { style } from './style.mjs';

const root = fileURLToPath(new URL('../..', import.meta.url));
const sources = [
  'boarding',
  'modeSelection',
  'progress',
  'scenes',
  'speechAnnouncement',
  'screening',
  'exercise',
  'learningPath',
  'speechAvatars',
  'speechProfile',
  'tabs',
  'boards',
  'flags',
  'counselling',
  'words',
  'day',
  'drawings',
  'games',
  'catalogue',
  'categories',
  'articles',
  'childMode',
  'backgrounds',
  'badges',
  'greyBadges',
  'stickers',
];
const selectedNames = new Set(process.argv.slice(2));

const toKebabCase = (name) => name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`);

const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: ['--no-sandbox'],
});

/** PNG for small and sharp images, WebP for large ones with many colours. */
const compressors = {
  png: ['pngquant', ['--speed', '1', '--quality', '70-98', '-']],
  webp: ['cwebp', ['-quiet', '-m', '6', '-sharp_yuv', '-q', '82', '-o', '-', '--', '-']],
};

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
  const [program, options] = compressors[file.split('.').at(-1)];
  writeFileSync(file, execFileSync(program, options, { input: png, maxBuffer: 1 << 26 }));
};

// film.mjs writes the posters together with their videos.
const posters = [
  ['boardingPoster', 'boarding-poster.jpg'],
  ['speechIntroPoster', 'speech-intro-poster.jpg'],
];
const assets = new Map([['src/assets/pictures', posters]]);
for (const source of sources) {
  const {
    pictures,
    folder = 'src/assets/pictures',
    format = 'png',
  } = await import(`../../assets-src/pictures/${source}.mjs`);
  for (const [name, picture] of Object.entries(pictures)) {
    const file = `${toKebabCase(name)}.${format}`;
    if (folder.startsWith('src/assets/'))
      assets.set(folder, [...(assets.get(folder) ?? []), [name, file]]);
    if (selectedNames.size && !selectedNames.has(name) && !selectedNames.has(source)) continue;
    await render(picture, `${root}/${folder}/${file}`);
  }
}
await browser.close();

const order = new Intl.Collator('en', { numeric: true });
for (const [folder, files] of assets) {
  const collection = basename(folder);
  files.sort(([, a], [, b]) => order.compare(a, b));
  writeFileSync(
    `${root}/${folder}/index.ts`,
    `// Written by scripts/assets/pictures.mjs.
${files.map(([name, file]) => `import ${name} from './${file}';`).join('\n')}

export const ${collection} = {
${files.map(([name]) => `  ${name},`).join('\n')}
};
`,
  );
}
