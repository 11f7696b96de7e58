import {
  at,
  box,
  circle,
  gradient,
  line,
  oval,
  path,
  soft,
} from '../../assets-src/pictures/draw.mjs';
import { snowflake } from '../../assets-src/pictures/scenery.mjs';
import { card, glow, picture } from '../engine/art.ts';
import { children, faceOf } from '../engine/feelings.ts';
import { gridSpots, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { speak } from '../engine/runner.ts';
import { type Area, addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { dragToTargets } from '../engine/touch.ts';
import { sayHelp, type Text, translate } from '../engine/words.ts';

interface Half {
  name: Text;
  art: string;
}

const glass = (juice: string) =>
  path('M-32 -48H32L24 50H-24Z', '#ffffff', { opacity: 0.55 }) +
  juice +
  line('M-32 -48L-24 50H24L32 -48', '#8fb8d8', 6);

const chest = (lid: string) =>
  lid + box(-46, -4, 92, 54, 10, soft('#c98d5e')) + box(-9, 2, 18, 20, 6, '#ffd95a');

const ice =
  box(-42, -20, 84, 70, 18, gradient('#e8f9ff', '#9fdcff')) +
  line('M-28 -2L-12 -10M-30 16L4 -6', '#ffffff', 7) +
  snowflake(0, -40, 17, '#7cc8ff') +
  snowflake(38, -36, 11, '#9fdcff');

const pairs: [Half, Half][] = [
  [
    { name: 'big|büyük|grand|groß|grande', art: at(0, 0, 1.08, picture('elephant')) },
    { name: 'small|küçük|petit|klein|pequeño', art: at(0, 30, 0.36, picture('mouse')) },
  ],
  [
    { name: 'day|gündüz|le jour|der Tag|el día', art: picture('sun') },
    {
      name: 'night|gece|la nuit|die Nacht|la noche',
      art: circle(0, 0, 58, '#5b57a6') + at(0, 0, 0.8, picture('moon')),
    },
  ],
  [
    { name: 'hot|sıcak|chaud|heiß|caliente', art: picture('cup') },
    { name: 'cold|soğuk|froid|kalt|frío', art: ice },
  ],
  [
    { name: 'happy|mutlu|content|froh|contento', art: faceOf(children[0], 'happy') },
    { name: 'sad|üzgün|triste|traurig|triste', art: faceOf(children[0], 'sad') },
  ],
  [
    {
      name: 'full|dolu|plein|voll|lleno',
      art: glass(path('M-29 -34H29L22 46H-22Z', soft('#ff9f45')) + oval(0, -34, 29, 5, '#ffc48a')),
    },
    { name: 'empty|boş|vide|leer|vacío', art: glass('') },
  ],
  [
    {
      name: 'open|açık|ouvert|offen|abierto',
      art: chest(
        path('M-46 -8L-38 -50H38L46 -8Z', soft('#a9714a')) +
          circle(-16, -8, 12, '#ffd95a') +
          circle(14, -10, 14, '#ff8fb4'),
      ),
    },
    {
      name: 'closed|kapalı|fermé|zu|cerrado',
      art: chest(path('M-48 0C-48 -44 48 -44 48 0Z', soft('#a9714a'))),
    },
  ],
];

const gapArt = box(-54, -54, 108, 108, 24, '#ffffff', {
  'fill-opacity': 0.35,
  stroke: '#ffffff',
  'stroke-width': 5,
  'stroke-dasharray': '13 12',
});
const halves = splitPage(0.62);

/** The card is on the left if `side` is -1, on the right if it is 1. */
const pairPlace = (i: number, count: number, side: number) => (area: Area) => {
  const [region] = halves(area);
  const rows = gridSpots(count, { ...region, width: region.width / 2 }, 0.92, 230);
  const { x, y, size } = rows[i];
  const columnWidth = area.isWide ? region.width / 2 : 0;
  return {
    x:
      (count === 1 || !columnWidth ? region.x + region.width / 2 : x + columnWidth / 2) +
      side * size * 0.54,
    y,
    size,
  };
};

export default defineGame(3, async () => {
  setBackdrop(glow('#6fd0ab'));
  void sayHelp(
    'What belongs together?|Hangileri bir çift?|Qu’est-ce qui va ensemble ?|Was gehört zusammen?|¿Qué va junto?',
  );
  const queue = shuffled(pairs);
  for (let round = 0; round < 3; round++) {
    const shownPairs = queue.splice(0, 2).map((pair) => shuffled(pair));
    const count = shownPairs.length;
    const firstCards = shownPairs.map(([half], i) =>
      addSprite(card(half.art), pairPlace(i, count, -1)),
    );
    const gaps = shownPairs.map((_, i) => addSprite(gapArt, pairPlace(i, count, 1)));
    const piecePairs = shuffled(shownPairs);
    const pieces = piecePairs.map(([, half], i) =>
      addSprite(
        card(half.art, '#fff8dc'),
        (area) => gridSpots(count, halves(area)[1], 0.86, 230)[i],
      ),
    );
    await dragToTargets({
      pieces,
      targets: gaps,
      fits: (piece, target) =>
        piecePairs[pieces.indexOf(piece)] === shownPairs[gaps.indexOf(target)],
      onPlaced: async (piece) => {
        const pair = piecePairs[pieces.indexOf(piece)];
        void firstCards[shownPairs.indexOf(pair)].animate('hop');
        await speak(translate(pair[0].name));
        void piece.animate('hop');
        await speak(translate(pair[1].name));
      },
    });
    await winStar();
    await removeAll([...pieces, ...gaps, ...firstCards]);
  }
});
