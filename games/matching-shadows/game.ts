import { glow, picture } from '../engine/art.ts';
import { cell, parts, shuffled } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { speak } from '../engine/runner.ts';
import { add, backdrop, leaveAll } from '../engine/stage.ts';
import { bringHome } from '../engine/touch.ts';
import { help, nameOf, type Thing } from '../engine/words.ts';

const pool: Thing[] = [
  'duck',
  'house',
  'car',
  'butterfly',
  'elephant',
  'tree',
  'cup',
  'shirt',
  'fish',
  'cat',
  'apple',
  'sheep',
];
const rounds = [2, 3, 3, 4];
const halves = parts(0.5);

export default game(rounds.length, async () => {
  backdrop(glow('#8f9df5'));
  void help(
    'Bring everything to its shadow|Her şeyi kendi gölgesine götür|Apporte chaque chose à son ombre|Bring jedes Ding zu seinem Schatten|Lleva cada cosa a su sombra',
  );
  const queue = shuffled(pool);
  for (const count of rounds) {
    const chosen = queue.splice(0, count);
    const shadows = chosen.map((thing, i) =>
      add(
        picture(thing),
        cell(i, count, (area) => halves(area)[0], 0.84, 250),
      ).look('shadow'),
    );
    const order = shuffled(chosen);
    const pieces = order.map((thing, i) =>
      add(
        picture(thing),
        cell(i, count, (area) => halves(area)[1], 0.84, 250),
      ).look('breathing'),
    );
    await bringHome({
      pieces,
      targets: shadows,
      fits: (piece, shadow) => order[pieces.indexOf(piece)] === chosen[shadows.indexOf(shadow)],
      onHome: (piece) => {
        void piece.look('breathing', false).play('hop');
        return speak(nameOf(order[pieces.indexOf(piece)]));
      },
    });
    await star();
    await leaveAll([...pieces, ...shadows]);
  }
});
