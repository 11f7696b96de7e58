import { circle, line, path, soft } from '../../assets-src/pictures/draw.mjs';
import { bush } from '../../assets-src/pictures/scenery.mjs';
import { meadow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { cell, shuffled, someOf, whole } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { speak, start } from '../engine/runner.ts';
import { add, backdrop, leaveAll, Sprite } from '../engine/stage.ts';
import { choose, onTouch } from '../engine/touch.ts';
import { inLanguage, say, type Text, type Thing, things } from '../engine/words.ts';
import { cries } from './cries.ts';

type Animal = keyof typeof cries;

const ROUNDS = 6;
const animals = Object.keys(cries) as Animal[];

const calls: Record<Animal, Text> = {
  cow: 'Moo!|Möö!|Meuh !|Muh!|¡Muu!',
  dog: 'Woof, woof!|Hav, hav!|Ouaf, ouaf !|Wau, wau!|¡Guau, guau!',
  cat: 'Meow!|Miyav!|Miaou !|Miau!|¡Miau!',
  duck: 'Quack, quack!|Vak, vak!|Coin, coin !|Quak, quak!|¡Cuac, cuac!',
  pig: 'Oink, oink!|Oink, oink!|Groin, groin !|Grunz, grunz!|¡Oinc, oinc!',
  sheep: 'Baa!|Mee!|Bêê !|Mäh!|¡Bee!',
  frog: 'Ribbit!|Vrak, vrak!|Coâ, coâ !|Quak!|¡Croac!',
  chick: 'Cheep, cheep!|Cik, cik!|Piou, piou !|Piep, piep!|¡Pío, pío!',
};

const speaker =
  circle(0, 4, 56, '#2b2350', { opacity: 0.1 }) +
  circle(0, 0, 56, '#ffffff') +
  path('M-30 -12H-16L4 -30V30L-16 12H-30Z', soft('#ff9700')) +
  line('M16 -14Q24 0 16 14M28 -24Q42 0 28 24', '#ff9700', 7);

export default game(ROUNDS, async () => {
  backdrop(meadow);
  const loudness = start.settings.loudness === 'normal' ? 1 : 0.5;
  let queue: Animal[] = [];
  const replay = add(speaker, ({ width, height }) => ({
    x: width - 76,
    y: height - 76,
    size: 116,
  }));
  let asked: Animal = 'cow';
  let caller: Sprite | undefined;
  const call = async () => {
    cries[asked](loudness);
    // Who plays without sound sees who calls.
    if (!start.child.sound) void caller?.play('hop', 900);
    void replay.play('squeeze');
    await wait(900);
    await say(calls[asked]);
  };
  onTouch(replay, call);

  for (let round = 0; round < ROUNDS; round++) {
    if (!queue.length) queue = shuffled(animals);
    asked = queue.pop() as Animal;
    const others = someOf(
      animals.filter((other) => other !== asked),
      round < 2 ? 1 : 2,
    );
    const all = shuffled([asked, ...others]);
    const place = (i: number) =>
      cell(
        i,
        all.length,
        (area) => {
          const region = whole(area);
          // The bushes end above the loudspeaker.
          return { ...region, y: region.y + 30, height: region.height - 184 };
        },
        0.8,
        250,
      );
    const shown = all.map((animal, i) => add(picture(animal as Thing), place(i)).look('breathing'));
    const bushes = shown.map((_, i) =>
      new Sprite(bush(0, 54, 1.36, '#55bf86'), (area) => {
        const { x, y, size } = place(i)(area);
        return { x, y: y + size * 0.3, size };
      })
        .look('quiet')
        .raise(),
    );
    caller = shown[all.indexOf(asked)];
    await wait(400);
    await call();
    await choose(shown, shown[all.indexOf(asked)], {
      item: asked,
      onOther: (other) => cries[all[shown.indexOf(other)]](loudness * 0.7),
    });
    cries[asked](loudness);
    await speak(inLanguage(things[asked as Thing]));
    await star();
    await leaveAll([...shown, ...bushes]);
  }
});
