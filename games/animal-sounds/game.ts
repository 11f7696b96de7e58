import { circle, line, path, soft } from '../../assets-src/pictures/draw.mjs';
import { bush } from '../../assets-src/pictures/scenery.mjs';
import { meadow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { gridPlace, mainRegion, pickRandom, shuffled } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, speak } from '../engine/runner.ts';
import { addSprite, removeAll, Sprite, setBackdrop } from '../engine/stage.ts';
import { onTouch, waitForChoice } from '../engine/touch.ts';
import { say, type Text, type Thing, thingNames, translate } from '../engine/words.ts';
import { cries } from './cries.ts';

type Animal = keyof typeof cries;

const ROUNDS = 6;
const animals = Object.keys(cries) as Animal[];

const callTexts: Record<Animal, Text> = {
  cow: 'Moo!|Möö!|Meuh !|Muh!|¡Muu!',
  dog: 'Woof, woof!|Hav, hav!|Ouaf, ouaf !|Wau, wau!|¡Guau, guau!',
  cat: 'Meow!|Miyav!|Miaou !|Miau!|¡Miau!',
  duck: 'Quack, quack!|Vak, vak!|Coin, coin !|Quak, quak!|¡Cuac, cuac!',
  pig: 'Oink, oink!|Oink, oink!|Groin, groin !|Grunz, grunz!|¡Oinc, oinc!',
  sheep: 'Baa!|Mee!|Bêê !|Mäh!|¡Bee!',
  frog: 'Ribbit!|Vrak, vrak!|Coâ, coâ !|Quak!|¡Croac!',
  chick: 'Cheep, cheep!|Cik, cik!|Piou, piou !|Piep, piep!|¡Pío, pío!',
};

const loudspeaker =
  circle(0, 4, 56, '#2b2350', { opacity: 0.1 }) +
  circle(0, 0, 56, '#ffffff') +
  path('M-30 -12H-16L4 -30V30L-16 12H-30Z', soft('#ff9700')) +
  line('M16 -14Q24 0 16 14M28 -24Q42 0 28 24', '#ff9700', 7);

export default defineGame(ROUNDS, async () => {
  setBackdrop(meadow);
  const loudness = gameStart.settings.loudness === 'normal' ? 1 : 0.5;
  let queue: Animal[] = [];
  const replayButton = addSprite(loudspeaker, ({ width, height }) => ({
    x: width - 76,
    y: height - 76,
    size: 116,
  }));
  let animalToFind: Animal = 'cow';
  let spriteToFind: Sprite | undefined;
  const playCall = async () => {
    cries[animalToFind](loudness);
    // Without sound, the animal hops instead, so that the child can find it.
    if (!gameStart.child.sound) void spriteToFind?.animate('hop', 900);
    void replayButton.animate('squeeze');
    await wait(900);
    await say(callTexts[animalToFind]);
  };
  onTouch(replayButton, playCall);

  for (let round = 0; round < ROUNDS; round++) {
    if (!queue.length) queue = shuffled(animals);
    animalToFind = queue.pop() as Animal;
    const otherAnimals = pickRandom(
      animals.filter((other) => other !== animalToFind),
      round < 2 ? 1 : 2,
    );
    const choices = shuffled([animalToFind, ...otherAnimals]);
    const animalPlace = (i: number) =>
      gridPlace(
        i,
        choices.length,
        (area) => {
          const region = mainRegion(area);
          // Leave space for the bushes and the loudspeaker below the animals.
          return { ...region, y: region.y + 30, height: region.height - 184 };
        },
        0.8,
        250,
      );
    const sprites = choices.map((animal, i) =>
      addSprite(picture(animal as Thing), animalPlace(i)).setClass('breathing'),
    );
    const bushes = sprites.map((_, i) =>
      new Sprite(bush(0, 54, 1.36, '#55bf86'), (area) => {
        const { x, y, size } = animalPlace(i)(area);
        return { x, y: y + size * 0.3, size };
      })
        .setClass('quiet')
        .bringToFront(),
    );
    spriteToFind = sprites[choices.indexOf(animalToFind)];
    await wait(400);
    await playCall();
    await waitForChoice(sprites, sprites[choices.indexOf(animalToFind)], {
      item: animalToFind,
      onWrong: (other) => cries[choices[sprites.indexOf(other)]](loudness * 0.7),
    });
    cries[animalToFind](loudness);
    await speak(translate(thingNames[animalToFind as Thing]));
    await winStar();
    await removeAll([...sprites, ...bushes]);
  }
});
