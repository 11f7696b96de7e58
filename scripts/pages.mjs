import { existsSync, readdirSync, rmSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { bundle } from './bundle.mjs';
import { findChromium } from './chromium.mjs';
import { fail, prepare, root, run } from './prepare.mjs';

const HELP = `Saves images of the phone tests' screens, laid out as on a phone, to build/screens/.

  npm run pages -- boards tablet ios    only of the tests whose names contain all these words
  npm run pages                         of all tests
`;

/** Runs the matching phone tests, which save every screen as HTML until an error stops them. */
function runPhoneTests(words) {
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

async function saveImages() {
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
const folder = `${root}build/screens`;
if (words.includes('--help')) console.log(HELP);
else {
  prepare();
  rmSync(folder, { recursive: true, force: true });
  runPhoneTests(words);
  if (!existsSync(folder))
    fail('No screen was saved: no test name has all these words, or the tests failed; see above.');
  await saveImages();
  console.log(`The images are in ${folder}.`);
}
