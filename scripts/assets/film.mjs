// Renders drawings to a video. Needs ffmpeg, and Chromium in /usr/bin or at the path in CHROMIUM.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

const FRAME_RATE = 30;
export const assets = fileURLToPath(new URL('../../src/assets', import.meta.url));

/** Encodes JPEG images to a video. `extraOptions` are further inputs and options for ffmpeg. */
export function startEncoder(file, rate, extraOptions) {
  const ffmpeg = spawn(
    'ffmpeg',
    [
      ...`-y -loglevel error -f image2pipe -c:v mjpeg -r ${rate} -i -`.split(' '),
      ...extraOptions,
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

/** `frame` returns the SVG for a progress from 0 to just below 1. */
export async function film({ name, frame, width, height, seconds, poster }) {
  mkdirSync(`${assets}/videos`, { recursive: true });
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--no-sandbox'],
  });
  const page = await browser.newPage({ viewport: { width, height } });
  await page.setContent('<style>body{margin:0}svg{display:block}</style><main></main>');
  const drawFrame = (progress) =>
    page.evaluate((drawing) => {
      document.querySelector('main').innerHTML = drawing;
    }, frame(progress));

  if (poster) {
    await drawFrame(0);
    await page.screenshot({ type: 'jpeg', quality: 82, path: `${assets}/pictures/${poster}` });
  }

  const video = startEncoder(`${assets}/videos/${name}.mp4`, FRAME_RATE, ['-crf', '20', '-an']);
  for (let i = 0; i < seconds * FRAME_RATE; i++) {
    await drawFrame(i / (seconds * FRAME_RATE));
    await video.add(await page.screenshot({ type: 'jpeg', quality: 100 }));
  }
  await video.end();
  await browser.close();
}
