// Turns drawings into a video. Needs Chromium (CHROMIUM names another one) and ffmpeg.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

const RATE = 30;
export const assets = fileURLToPath(new URL('../../src/assets', import.meta.url));

/** Takes pictures and makes them a video; `more` are ffmpeg's words for what else goes in or out. */
export function encoder(file, rate, more) {
  const ffmpeg = spawn(
    'ffmpeg',
    [
      ...`-y -loglevel error -f image2pipe -c:v mjpeg -r ${rate} -i -`.split(' '),
      ...more,
      ...'-c:v libx264 -preset veryslow -tune animation -pix_fmt yuv420p -movflags +faststart'.split(
        ' ',
      ),
      file,
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  const ended = once(ffmpeg, 'close');
  return {
    async add(picture) {
      if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain');
    },
    async end() {
      ffmpeg.stdin.end();
      const [code] = await ended;
      if (code) throw new Error(`ffmpeg ended with ${code}`);
    },
  };
}

/** `frame` draws the picture at a share of the whole, from 0 to below 1. */
export async function film({ name, frame, width, height, seconds, poster }) {
  mkdirSync(`${assets}/videos`, { recursive: true });
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox'],
  });
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent('<style>body{margin:0}svg{display:block}</style><main></main>');
  const show = (share) =>
    page.evaluate((drawing) => {
      document.querySelector('main').innerHTML = drawing;
    }, frame(share));

  if (poster) {
    await show(0);
    await page.screenshot({ type: 'jpeg', quality: 82, path: `${assets}/pictures/${poster}` });
  }

  const video = encoder(`${assets}/videos/${name}.mp4`, RATE, ['-crf', '20', '-an']);
  for (let i = 0; i < seconds * RATE; i++) {
    await show(i / (seconds * RATE));
    await video.add(await page.screenshot({ type: 'jpeg', quality: 100 }));
  }
  await video.end();
  await browser.close();
}
