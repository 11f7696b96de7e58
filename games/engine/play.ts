import { at, box, circle, faded, path, soft } from '../../assets-src/pictures/draw.mjs';
import { hairs, person, skins } from '../../assets-src/pictures/people.mjs';
import { star as drawStar, heart } from '../../assets-src/pictures/scenery.mjs';
import { picture } from './art.ts';
import { wait } from './clock.ts';
import { setHint, startHints } from './hints.ts';
import { gridSpots, shuffled } from './layout.ts';
import { connectToRunner, gameStart, sendToRunner } from './runner.ts';
import { sounds } from './sound.ts';
import { addSprite, openStage, type Place, Sprite } from './stage.ts';
import { say, type Text, type Thing } from './words.ts';

const starSlots: Sprite[] = [];
let starsWon = 0;

const slotPlace =
  (i: number, count: number): Place =>
  ({ width }) => ({ x: width / 2 + (i - (count - 1) / 2) * 66, y: 48, size: 60 });

/** Shows an empty star at the top for each star that the child can win. */
function showStarSlots(count: number) {
  for (let i = 0; i < count; i++)
    starSlots.push(
      new Sprite(
        faded(0.85, drawStar(0, 0, 42, '#ffffff')) + faded(0.16, drawStar(0, 0, 28, '#5b4b7a')),
        slotPlace(i, count),
      ).setClass('quiet'),
    );
}

/** The star flies to its place in the row. */
export async function winStar() {
  setHint();
  const slot = starSlots[starsWon];
  starsWon++;
  sounds.star();
  sendToRunner({ type: 'stars', stars: 1 });
  if (!slot) return;
  const flyingStar = new Sprite(drawStar(0, 0, 40), ({ width, height }) => ({
    x: width / 2,
    y: height / 2,
    size: 190,
  }))
    .setClass('quiet')
    .bringToFront();
  await flyingStar.animate('appear', 450);
  await wait(150);
  await flyingStar.move(slot.place, 650);
  slot.draw(drawStar(0, 0, 44));
  void slot.animate('squeeze');
  flyingStar.element.remove();
}

const PRAISE: Text[] = [
  'Well done!|Aferin!|Bravo !|Gut gemacht!|¡Muy bien!',
  'You did it!|Başardın!|Tu as réussi !|Geschafft!|¡Lo lograste!',
  'That was lovely!|Çok güzeldi!|C’était super !|Das war schön!|¡Qué bonito!',
];

const cheeringChildren = [
  { skin: skins.honey, hair: hairs.black, style: 'tuft', top: '#48c5ff' },
  { skin: skins.peach, hair: hairs.ginger, style: 'tails', top: '#ffd34d' },
  { skin: skins.deep, hair: hairs.black, style: 'afro', top: '#ff8fb4' },
  { skin: skins.brown, hair: hairs.dark, style: 'buns', top: '#86dfa5' },
];

const cheeringAnimals: Thing[] = [
  'cat',
  'dog',
  'elephant',
  'sheep',
  'frog',
  'pig',
  'chick',
  'mouse',
];
const confettiColors = ['#ff9cc1', '#5cc6fa', '#86dfa5', '#ffd95a', '#ffffff'];

const rays = Array.from({ length: 12 }, (_, i) =>
  at(0, 0, 1, path('M0 0L-90 -900H90Z', '#ffffff', { opacity: 0.13 }), i * 30),
).join('');

function throwConfetti() {
  for (let i = 0; i < 34; i++) {
    const color = confettiColors[i % confettiColors.length];
    const art = [circle(0, 0, 40, color), heart(0, 0, 2.4, color), drawStar(0, 0, 44, color)][
      i % 3
    ];
    const [across, size] = [Math.random(), 22 + Math.random() * 26];
    const piece = new Sprite(art, ({ width }) => ({ x: across * width, y: -60, size }))
      .setClass('quiet')
      .bringToFront();
    const [drift, rotation] = [Math.random() * 120 - 60, Math.random() * 300];
    const fall: Place = ({ width, height }) => ({
      x: across * width + drift,
      y: height + 60,
      size,
      rotation,
    });
    void piece.move(fall, 3000 + Math.random() * 4500, 'linear');
  }
}

async function celebrate() {
  const middle: Place = ({ width, height }) => ({ x: width / 2, y: height * 0.6, size: 200 });
  void new Sprite(box(-4000, -4000, 8000, 8000, 0, soft('#8f7cf5', 0.2)), middle)
    .setClass('quiet')
    .bringToFront()
    .animate('fadeIn', 500);
  void new Sprite(rays, middle).setClass('quiet').bringToFront().animate('spin', 40_000);
  throwConfetti();
  const crowdPlace =
    (side: number, share: number): Place =>
    ({ width, height }) => {
      const size = Math.min(height * 0.56, width * 0.7, 420);
      return {
        x: width / 2 + side * Math.min(width * 0.33, size * 0.72),
        y: height * 0.62 + (side ? size * 0.22 : 0),
        size: size * share,
      };
    };
  const [child] = shuffled(cheeringChildren);
  const childArt = person({
    ...child,
    eyes: 'happy',
    mouth: 'open',
    arms: [
      [-62, -14],
      [62, -14],
    ],
    bends: [14, 14],
  });
  const crowd = [
    ...shuffled(cheeringAnimals)
      .slice(0, 2)
      .map((animal, i) => addSprite(picture(animal), crowdPlace(i ? 1 : -1, 0.42))),
    addSprite(at(0, -52, 1, childArt), crowdPlace(0, 1), 122),
  ];
  for (const [i, sprite] of crowd.entries()) {
    sprite.setClass('quiet').setClass('hopping').bringToFront();
    sprite.element.style.setProperty('--late', `${i * -0.27}s`);
  }
  for (const [i, slot] of starSlots.entries()) {
    void slot.bringToFront().move(
      (area) => {
        const region = {
          x: area.width * 0.08,
          y: 16,
          width: area.width * 0.84,
          height: area.height * 0.24,
        };
        return gridSpots(starSlots.length, region, 0.9, 130)[i];
      },
      600 + i * 120,
    );
  }
  sounds.party();
  await Promise.all([say(shuffled(PRAISE)[0]), wait(4200)]);
}

interface Game {
  stars: number;
  play: () => Promise<void>;
}

/** `play` runs the game and calls `winStar` for each of the `stars` stars. */
export const defineGame = (stars: number, play: () => Promise<void>): Game => ({ stars, play });

export async function run({ stars, play }: Game) {
  openStage();
  await connectToRunner();
  document.documentElement.lang = gameStart.language;
  showStarSlots(stars);
  startHints();
  await play();
  setHint();
  if (stars) await celebrate();
  sendToRunner({ type: 'end' });
}
