import { glow, picture } from '../engine/art.ts';
import { gridPlace, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { speak } from '../engine/runner.ts';
import { addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { dragToTargets } from '../engine/touch.ts';
import { nameOf, sayHelp, type Thing } from '../engine/words.ts';

const allThings: Thing[] = [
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
const pairsPerRound = [2, 3, 3, 4];
const halves = splitPage(0.5);

export default defineGame(pairsPerRound.length, async () => {
  setBackdrop(glow('#8f9df5'));
  void sayHelp(
    'Bring everything to its shadow|Her şeyi kendi gölgesine götür|Apporte chaque chose à son ombre|Bring jedes Ding zu seinem Schatten|Lleva cada cosa a su sombra',
  );
  const queue = shuffled(allThings);
  for (const count of pairsPerRound) {
    const shadowThings = queue.splice(0, count);
    const shadows = shadowThings.map((thing, i) =>
      addSprite(
        picture(thing),
        gridPlace(i, count, (area) => halves(area)[0], 0.84, 250),
      ).setClass('shadow'),
    );
    const pieceThings = shuffled(shadowThings);
    const pieces = pieceThings.map((thing, i) =>
      addSprite(
        picture(thing),
        gridPlace(i, count, (area) => halves(area)[1], 0.84, 250),
      ).setClass('breathing'),
    );
    await dragToTargets({
      pieces,
      targets: shadows,
      fits: (piece, shadow) =>
        pieceThings[pieces.indexOf(piece)] === shadowThings[shadows.indexOf(shadow)],
      onPlaced: (piece) => {
        void piece.setClass('breathing', false).animate('hop');
        return speak(nameOf(pieceThings[pieces.indexOf(piece)]));
      },
    });
    await winStar();
    await removeAll([...pieces, ...shadows]);
  }
});
