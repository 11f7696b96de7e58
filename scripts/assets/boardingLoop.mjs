// Films assets-src/pictures/boardingLoop.mjs: node scripts/assets/boardingLoop.mjs
// Needs Chromium (CHROMIUM names another one) and ffmpeg.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { frame, SIZE } from '../../assets-src/pictures/boardingLoop.mjs';

const SECONDS = 8;
const RATE = 30;
const assets = fileURLToPath(new URL('../../src/assets', import.meta.url));
mkdirSync(`${assets}/videos`, { recursive: true });

const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: ['--no-sandbox'],
});
const page = await browser.newPage({ viewport: { width: SIZE, height: SIZE } });
await page.setContent('<style>body{margin:0}svg{display:block}</style><main></main>');
const show = (share) =>
  page.evaluate((drawing) => {
    document.querySelector('main').innerHTML = drawing;
  }, frame(share));

await show(0);
await page.screenshot({
  type: 'jpeg',
  quality: 82,
  path: `${assets}/pictures/boarding-poster.jpg`,
});

const encoder = spawn(
  'ffmpeg',
  `-y -loglevel error -f image2pipe -c:v mjpeg -r ${RATE} -i - -c:v libx264 -preset veryslow -tune animation -crf 20 -pix_fmt yuv420p -movflags +faststart -an`
    .split(' ')
    .concat(`${assets}/videos/spedintro.mp4`),
  { stdio: ['pipe', 'inherit', 'inherit'] },
);
const ended = once(encoder, 'close');
for (let i = 0; i < SECONDS * RATE; i++) {
  await show(i / (SECONDS * RATE));
  const picture = await page.screenshot({ type: 'jpeg', quality: 100 });
  if (!encoder.stdin.write(picture)) await once(encoder.stdin, 'drain');
}
encoder.stdin.end();
const [code] = await ended;
await browser.close();
if (code) throw new Error(`ffmpeg ended with ${code}`);
