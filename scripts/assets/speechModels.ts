// Films the faces that speak the exercises: npx tsx scripts/assets/speechModels.ts [id ...]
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
  company,
  mouthAt,
  moves,
  portrait,
  posesOf,
  rest,
  side,
  speakers,
} from '../../assets-src/pictures/speaker.mjs';
import { emoji } from '../../assets-src/symbols/parts.mjs';
import {
  exerciseCategories,
  filmOf,
  filmSize,
  type SeedExercise,
  type SeedExerciseCategory,
} from '../../backend/seed/speech/exercises.ts';
import { positionsOf } from '../../backend/seed/speech/phonemes.ts';
import { encoder } from './film.mjs';
import { style } from './style.mjs';

const RATE = 25;
const folder = fileURLToPath(new URL('../../backend/seed/exercises', import.meta.url));

/**
 * Where things stand: the face as height and scale, what is spoken of as x, y and radius. The app
 * cuts off a film's upper third on small phones, and its tips lie on the lower quarter.
 */
const inFilm = {
  width: filmSize.width,
  face: [188, 3.7],
  mark: [filmSize.width / 2, 433, 42],
  candle: [filmSize.width / 2 + 104, 396],
};
/** Pictures are often cut to a circle. */
const inPicture = { width: side, face: [218, 4.3], mark: [356, 372, 62], candle: [388, 408] };

type Pose = typeof rest;
type Keys = [time: number, pose: Pose][];
interface Sound {
  name: string;
  start: number;
  end: number;
}

const vowel = /^[aeiou]/;
/** A beginning that can be held, as in mmma. */
const humming = /^(m|n|l|s|z|f|v|sh|th) /;

/** First slowly, so that the mouth can be followed, and then as one speaks. */
const turns = [1.7, 1.2];
const pause = 0.25;

function speak(say: string, slowness: number, file: string): Sound[] {
  const alone = !/[ -]/.test(say);
  // A single sound is held for as long as a breath likes to last.
  const held =
    alone && !vowel.test(say)
      ? Array(6).fill(say).join(' ')
      : slowness > 1.5
        ? say.replace(humming, '$1 $1 $1 ')
        : say;
  const syllables = held.split('-').map((sounds, place) => `((${sounds}) ${place ? 0 : 1})`);
  const count = say.split(/[ -]/).length;
  // The shorter, the longer its vowel has to last to be seen.
  const stretch = slowness * (count === 1 && vowel.test(say) ? 1.7 : count === 2 ? 1.25 : 1);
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

/** The mouth is there a little before the sound is. */
function keysOf(sounds: Sound[], offset: number): Keys {
  const keys: Keys = [];
  for (const [place, { name, start, end }] of sounds.entries()) {
    const length = end - start;
    const lead = Math.min(0.05, length * 0.3);
    const add = (time: number, pose: Pose) => keys.push([offset + time, pose]);
    if (name === 'pau') {
      add(start + (place ? Math.min(0.22, length) : 0), rest);
      if (!place) add(Math.max(0.01, end - 0.34), rest);
      continue;
    }
    const [first, last = first] = posesOf(name);
    if (sounds[place - 1]?.name === 'pau') add(start - 0.16, first);
    add(start + lead, first);
    add(end - lead, last);
  }
  return keys;
}

function voiceOf(say: string, scratch: string) {
  const keys: Keys = [];
  let offset = 0;
  const files = turns.map((slowness, turn) => {
    const file = join(scratch, `turn${turn}.wav`);
    const sounds = speak(say, slowness, file);
    keys.push(...keysOf(sounds, offset + pause));
    offset += sounds[sounds.length - 1].end + pause;
    const padded = join(scratch, `padded${turn}.wav`);
    execFileSync('sox', ['-v', '0.5', file, '-r', '44100', padded, 'pad', String(pause)]);
    return padded;
  });
  const voice = join(scratch, 'voice.wav');
  const warming =
    'pitch 60 highpass 110 bass 2 220 treble -2 6000 compand 0.02,0.15 6:-60,-60,-35,-18,-10,-8,0,-6 -4 -90 0.05 norm -3 pad 0 0.4';
  execFileSync('sox', [...files, voice, ...warming.split(' ')]);
  return { keys, seconds: offset + 0.4, voice };
}

const show = (page: Page, drawing: string) =>
  page.evaluate((svg) => {
    (document.querySelector('main') as HTMLElement).innerHTML = svg;
  }, drawing);

async function shoot(page: Page, drawing: string, width: number) {
  await show(page, drawing);
  const clip = { x: 0, y: 0, width, height: side };
  return page.screenshot({ type: 'jpeg', quality: 100, clip });
}

function save(picture: Buffer, name: string, width: number) {
  const options = `-quiet -m 6 -q 80 -resize ${width} 0 -o`.split(' ');
  const file = join(folder, `${name}.webp`);
  execFileSync('cwebp', [...options, file, '--', '-'], { input: picture });
}

const letterOf = ({ say = '', title }: SeedExercise) =>
  positionsOf(say).early[0] ?? title.slice(0, 1).toLowerCase();

async function make(page: Page, category: SeedExerciseCategory, exercise: SeedExercise) {
  const { id, say, thing } = exercise;
  const scratch = mkdtempSync(join(tmpdir(), 'speech-'));
  const spoken = say ? voiceOf(say, scratch) : undefined;
  const keys: Keys = spoken?.keys ?? (moves[id as keyof typeof moves] as Keys);
  const seconds = spoken?.seconds ?? keys[keys.length - 1][0] + 0.3;
  const looks = speakers[category.id as keyof typeof speakers];
  const mark = (place: number[]) =>
    thing || say
      ? badge(thing ? emoji(thing) : letterOf(exercise), category.textColor, ...place)
      : '';
  const draw = (shape: Pose, time: number, { width, face, ...places } = inFilm) =>
    portrait({
      width,
      face,
      looks,
      ground: category.primary,
      shape,
      shut: time > seconds - 0.35 && time < seconds - 0.2,
      things: id === 'blow' ? candle(time < 2.5, ...places.candle) : mark(places.mark),
    });

  const options = ['-crf', '25', '-g', '200'];
  const sound = spoken ? ['-i', spoken.voice, '-c:a', 'aac', '-b:a', '48k', '-ac', '1'] : ['-an'];
  const video = encoder(join(folder, `${filmOf(id)}.mp4`), RATE, [...sound, ...options]);
  let last: { drawing: string; picture: Buffer } = { drawing: '', picture: Buffer.alloc(0) };
  for (let frame = 0; frame < seconds * RATE; frame++) {
    const time = frame / RATE;
    const drawing = draw(mouthAt(keys, time), time);
    if (drawing !== last.drawing)
      last = { drawing, picture: await shoot(page, drawing, inFilm.width) };
    await video.add(last.picture);
    if (!frame) save(last.picture, `${filmOf(id)}-first`, inFilm.width);
  }
  await video.end();

  // A sound is told by how it begins, a word by an open mouth, and a move by its second half.
  const [widest] = keys.map(([, pose]) => pose).sort((a, b) => b.open - a.open);
  const moved = keys[Math.floor(keys.length * 0.63)][1];
  const begun = say ? posesOf(say.split(/[ -]/)[0])[0] : moved;
  const shown = await shoot(page, draw(thing ? widest : begun, 0, inPicture), side);
  save(shown, id, 360);
  save(shown, `${id}-small`, 180);
  rmSync(scratch, { recursive: true });
  console.log(`${id}: ${seconds.toFixed(1)} s`);
}

/** For categories whose exercises name nothing. */
const signs: Record<string, string[]> = {
  mouth: ['tongue', 'mouth', 'kiss-mark'],
  breath: ['wind-face', 'candle', 'balloon'],
};

async function makeCategory(page: Page, { id, textColor, exercises }: SeedExerciseCategory) {
  const named = exercises.flatMap(({ thing }) => thing ?? []);
  const letters = [...new Set(exercises.map(letterOf))];
  const hasThings = named.length >= exercises.length * 0.7;
  const things = signs[id] ?? (hasThings ? named : []);
  const marks = (things.length ? [...new Set(things)].map((name) => emoji(name)) : letters).slice(
    0,
    3,
  );
  // Its own clothes would be lost on the category's colours.
  const looks = { ...speakers[id as keyof typeof speakers], top: '#fff8f0' };
  await show(page, company({ looks, color: textColor, marks }));
  const picture = await page.screenshot({ omitBackground: true });
  save(picture, `category-${id}`, 2 * 360);
  save(picture, `category-${id}-small`, 360);
}

mkdirSync(folder, { recursive: true });
const wanted = process.argv.slice(2);
const isWanted = ({ id }: { id: string }) => !wanted.length || wanted.includes(id);
const all = exerciseCategories.flatMap((category) =>
  category.exercises.filter(isWanted).map((exercise) => ({ category, exercise })),
);
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: ['--no-sandbox'],
});
async function openPage(width: number, deviceScaleFactor = 1) {
  const page = await browser.newPage({
    viewport: { width, height: side },
    deviceScaleFactor,
  });
  await page.setContent(`<style>${style}</style><main></main>`);
  await page.evaluate(() => document.fonts.load('800 20px Nunito'));
  return page;
}
await Promise.all(
  [1, 2, 3].map(async () => {
    const page = await openPage(inFilm.width);
    for (let next = all.shift(); next; next = all.shift())
      await make(page, next.category, next.exercise);
  }),
);
const page = await openPage(side, 2);
for (const category of exerciseCategories.filter(isWanted)) await makeCategory(page, category);
await browser.close();
