// Renders the videos of faces that speak the exercises:
// npx tsx scripts/assets/speechModels.ts [id ...]
// Needs Chromium, ffmpeg, cwebp and Debian's festival, festvox-us-slt-hts and sox.
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium, type Page } from 'playwright-core';
import {
  badge,
  candle,
  categoryImage,
  imageSize,
  mouthAt,
  portrait,
  posesOf,
  restingPose,
  silentKeyframes,
  speakers,
} from '../../assets-src/pictures/speaker.mjs';
import { emoji } from '../../assets-src/symbols/parts.mjs';
import {
  exerciseCategories,
  type SeedExercise,
  type SeedExerciseCategory,
  videoNameOf,
  videoSize,
} from '../../backend/seed/speech/exercises.ts';
import { positionsOf } from '../../backend/seed/speech/phonemes.ts';
import { startEncoder } from './film.mjs';
import { style } from './style.mjs';

const FRAME_RATE = 25;
const folder = fileURLToPath(new URL('../../backend/seed/exercises', import.meta.url));

/**
 * Positions in the video. `face` is y and scale. `mark` is x, y and radius of the exercise's letter
 * or object. On small phones the app cuts off the upper third of the video, and its tips cover the
 * lower quarter.
 */
const videoLayout = {
  width: videoSize.width,
  face: [188, 3.7],
  mark: [videoSize.width / 2, 433, 42],
  candle: [videoSize.width / 2 + 104, 396],
};
/** Positions in the still image, which the app often crops to a circle. */
const imageLayout = {
  width: imageSize,
  face: [218, 4.3],
  mark: [356, 372, 62],
  candle: [388, 408],
};

type Pose = typeof restingPose;
type Keyframes = [time: number, pose: Pose][];
interface Sound {
  name: string;
  start: number;
  end: number;
}

const vowel = /^[aeiou]/;
/** Initial sounds that can be prolonged, as in "mmma". */
const prolongable = /^(m|n|l|s|z|f|v|sh|th) /;

/** The exercise is spoken twice: slowly, to show the mouth's movement, then almost normally. */
const slownesses = [1.7, 1.2];
const pauseSeconds = 0.25;

function synthesize(say: string, slowness: number, file: string): Sound[] {
  const isSingleSound = !/[ -]/.test(say);
  // Repeat a single consonant, so that it sounds long.
  const prolonged =
    isSingleSound && !vowel.test(say)
      ? Array(6).fill(say).join(' ')
      : slowness > 1.5
        ? say.replace(prolongable, '$1 $1 $1 ')
        : say;
  const syllables = prolonged.split('-').map((sounds, i) => `((${sounds}) ${i ? 0 : 1})`);
  const soundCount = say.split(/[ -]/).length;
  // The shorter the word, the longer its vowel has to last for the mouth to be seen.
  const stretch =
    slowness * (soundCount === 1 && vowel.test(say) ? 1.7 : soundCount === 2 ? 1.25 : 1);
  const lisp = `
    (voice_cmu_us_slt_arctic_hts)
    (set! hts_engine_params (cons '("-r" ${1 / stretch}) hts_engine_params))
    (lex.add.entry '("xspokenx" n (${syllables.join(' ')})))
    (set! spoken (utt.synth (Utterance Text "xspokenx")))
    (utt.save.wave spoken "${file}")
    (utt.save.segs spoken "${file}.segments")`;
  writeFileSync(`${file}.scm`, lisp);
  execFileSync('festival', ['-b', `${file}.scm`]);
  let start = 0;
  return readFileSync(`${file}.segments`, 'utf8')
    .trim()
    .split('\n')
    .slice(1)
    .map((line) => {
      const [end, , name] = line.trim().split(/\s+/);
      const sound = { name, start, end: Number(end) };
      start = sound.end;
      return sound;
    });
}

/** After a pause, the mouth takes its pose shortly before the sound. */
function keyframesOf(sounds: Sound[], offset: number): Keyframes {
  const keyframes: Keyframes = [];
  for (const [i, { name, start, end }] of sounds.entries()) {
    const length = end - start;
    const lead = Math.min(0.05, length * 0.3);
    const addPose = (time: number, pose: Pose) => keyframes.push([offset + time, pose]);
    if (name === 'pau') {
      addPose(start + (i ? Math.min(0.22, length) : 0), restingPose);
      if (!i) addPose(Math.max(0.01, end - 0.34), restingPose);
      continue;
    }
    const [first, last = first] = posesOf(name);
    if (sounds[i - 1]?.name === 'pau') addPose(start - 0.16, first);
    addPose(start + lead, first);
    addPose(end - lead, last);
  }
  return keyframes;
}

function createVoice(say: string, tempFolder: string) {
  const keyframes: Keyframes = [];
  let offset = 0;
  const files = slownesses.map((slowness, i) => {
    const file = join(tempFolder, `turn${i}.wav`);
    const sounds = synthesize(say, slowness, file);
    keyframes.push(...keyframesOf(sounds, offset + pauseSeconds));
    offset += sounds[sounds.length - 1].end + pauseSeconds;
    const padded = join(tempFolder, `padded${i}.wav`);
    execFileSync('sox', ['-v', '0.5', file, '-r', '44100', padded, 'pad', String(pauseSeconds)]);
    return padded;
  });
  const voice = join(tempFolder, 'voice.wav');
  const effects =
    'pitch 60 highpass 110 bass 2 220 treble -2 6000 compand 0.02,0.15 6:-60,-60,-35,-18,-10,-8,0,-6 -4 -90 0.05 norm -3 pad 0 0.4';
  execFileSync('sox', [...files, voice, ...effects.split(' ')]);
  return { keyframes: keyframes, seconds: offset + 0.4, voice };
}

const showDrawing = (page: Page, drawing: string) =>
  page.evaluate((svg) => {
    (document.querySelector('main') as HTMLElement).innerHTML = svg;
  }, drawing);

async function takeScreenshot(page: Page, drawing: string, width: number) {
  await showDrawing(page, drawing);
  const clip = { x: 0, y: 0, width, height: imageSize };
  return page.screenshot({ type: 'jpeg', quality: 100, clip });
}

function saveImage(picture: Buffer, name: string, width: number) {
  const options = `-quiet -m 6 -q 80 -resize ${width} 0 -o`.split(' ');
  const file = join(folder, `${name}.webp`);
  execFileSync('cwebp', [...options, file, '--', '-'], { input: picture });
}

const letterOf = ({ say = '', title }: SeedExercise) =>
  positionsOf(say).early[0] ?? title.slice(0, 1).toLowerCase();

async function renderExercise(page: Page, category: SeedExerciseCategory, exercise: SeedExercise) {
  const { id, say, thing } = exercise;
  const tempFolder = mkdtempSync(join(tmpdir(), 'speech-'));
  const spoken = say ? createVoice(say, tempFolder) : undefined;
  const keyframes: Keyframes =
    spoken?.keyframes ?? (silentKeyframes[id as keyof typeof silentKeyframes] as Keyframes);
  const seconds = spoken?.seconds ?? keyframes[keyframes.length - 1][0] + 0.3;
  const looks = speakers[category.id as keyof typeof speakers];
  const drawMark = (position: number[]) =>
    thing || say
      ? badge(thing ? emoji(thing) : letterOf(exercise), category.textColor, ...position)
      : '';
  const draw = (shape: Pose, time: number, { width, face, ...positions } = videoLayout) =>
    portrait({
      width,
      face,
      looks,
      ground: category.primary,
      shape,
      shut: time > seconds - 0.35 && time < seconds - 0.2,
      things: id === 'blow' ? candle(time < 2.5, ...positions.candle) : drawMark(positions.mark),
    });

  const options = ['-crf', '25', '-g', '200'];
  const sound = spoken ? ['-i', spoken.voice, '-c:a', 'aac', '-b:a', '48k', '-ac', '1'] : ['-an'];
  const video = startEncoder(join(folder, `${videoNameOf(id)}.mp4`), FRAME_RATE, [
    ...sound,
    ...options,
  ]);
  let last: { drawing: string; picture: Buffer } = { drawing: '', picture: Buffer.alloc(0) };
  for (let frame = 0; frame < seconds * FRAME_RATE; frame++) {
    const time = frame / FRAME_RATE;
    const drawing = draw(mouthAt(keyframes, time), time);
    if (drawing !== last.drawing)
      last = { drawing, picture: await takeScreenshot(page, drawing, videoLayout.width) };
    await video.add(last.picture);
    if (!frame) saveImage(last.picture, `${videoNameOf(id)}-first`, videoLayout.width);
  }
  await video.end();

  // If the exercise has a `thing`, such as the cow for "Moo", the still image shows the widest open mouth.
  // Otherwise it shows the first sound, or the second half of a silent movement.
  const [widestPose] = keyframes.map(([, pose]) => pose).sort((a, b) => b.open - a.open);
  const laterPose = keyframes[Math.floor(keyframes.length * 0.63)][1];
  const typicalPose = say ? posesOf(say.split(/[ -]/)[0])[0] : laterPose;
  const image = await takeScreenshot(
    page,
    draw(thing ? widestPose : typicalPose, 0, imageLayout),
    imageSize,
  );
  saveImage(image, id, 360);
  saveImage(image, `${id}-small`, 180);
  rmSync(tempFolder, { recursive: true });
  console.log(`${id}: ${seconds.toFixed(1)} s`);
}

/** Emoji for categories whose exercises have no objects. */
const categoryEmoji: Record<string, string[]> = {
  mouth: ['tongue', 'mouth', 'kiss-mark'],
  breath: ['wind-face', 'candle', 'balloon'],
};

async function renderCategory(page: Page, { id, textColor, exercises }: SeedExerciseCategory) {
  const objects = exercises.flatMap(({ thing }) => thing ?? []);
  const letters = [...new Set(exercises.map(letterOf))];
  const hasThings = objects.length >= exercises.length * 0.7;
  const things = categoryEmoji[id] ?? (hasThings ? objects : []);
  const marks = (things.length ? [...new Set(things)].map((name) => emoji(name)) : letters).slice(
    0,
    3,
  );
  // The speaker's usual top would not stand out against the category's colours.
  const looks = { ...speakers[id as keyof typeof speakers], top: '#fff8f0' };
  await showDrawing(page, categoryImage({ looks, color: textColor, marks }));
  const picture = await page.screenshot({ omitBackground: true });
  saveImage(picture, `category-${id}`, 2 * 360);
  saveImage(picture, `category-${id}-small`, 360);
}

mkdirSync(folder, { recursive: true });
const selectedIds = process.argv.slice(2);
const isSelected = ({ id }: { id: string }) => !selectedIds.length || selectedIds.includes(id);
const pending = exerciseCategories.flatMap((category) =>
  category.exercises.filter(isSelected).map((exercise) => ({ category, exercise })),
);
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: ['--no-sandbox'],
});
async function openPage(width: number, deviceScaleFactor = 1) {
  const page = await browser.newPage({
    viewport: { width, height: imageSize },
    deviceScaleFactor,
  });
  await page.setContent(`<style>${style}</style><main></main>`);
  await page.evaluate(() => document.fonts.load('800 20px Nunito'));
  return page;
}
await Promise.all(
  [1, 2, 3].map(async () => {
    const page = await openPage(videoLayout.width);
    for (let next = pending.shift(); next; next = pending.shift())
      await renderExercise(page, next.category, next.exercise);
  }),
);
const page = await openPage(imageSize, 2);
for (const category of exerciseCategories.filter(isSelected)) await renderCategory(page, category);
await browser.close();
