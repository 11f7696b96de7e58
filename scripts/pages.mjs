import { existsSync, readdirSync, rmSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { bundle } from './bundle.mjs';
import { findChromium } from './chromium.mjs';
import { fail, prepare, root, run } from './prepare.mjs';

const HELP = `Paints the pages of the phone tests as a phone lays them out, into build/pages/.

  npm run pages -- boards tablet ios    those whose names have these words
  npm run pages                         all
`;

/** Walks through the app as the tests do; what fails is told, and painted up to there. */
function walk(words) {
  const isPlatform = (word) => word === 'android' || word === 'ios';
  const platforms = words.filter(isPlatform);
  if (!platforms.length) platforms.push('android', 'ios');
  for (const platform of platforms) bundle(platform);
  const names = words.filter((word) => !isPlatform(word)).map((word) => `(?=.*${word})`);
  const config = 'tests/phone/vitest.config.ts';
  const files = platforms.map((platform) => `${platform}.test`);
  const args = ['vitest', 'run', '--config', config, ...files, '-t', names.join('') || '.'];
  run('npx', args, { show: true, env: { PAGES: folder } });
}

async function photograph() {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage({ viewport: { width: 1400, height: 1400 } });
  for (const file of readdirSync(folder, { recursive: true })) {
    if (!file.endsWith('.html')) continue;
    await page.goto(`file://${folder}/${file}`);
    await page.evaluate(() => document.fonts.ready);
    await page.locator('body').screenshot({ path: `${folder}/${file.replace('html', 'png')}` });
    rmSync(`${folder}/${file}`);
  }
  await browser.close();
}

const words = process.argv.slice(2);
const folder = `${root}build/pages`;
if (words.includes('--help')) console.log(HELP);
else {
  prepare();
  rmSync(folder, { recursive: true, force: true });
  walk(words);
  if (!existsSync(folder)) fail('No page was painted: none has all these words, or see above.');
  await photograph();
  console.log(`The pictures are in ${folder}.`);
}
