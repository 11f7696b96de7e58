import { box, darker, line, oval, path, soft } from '../../assets-src/pictures/draw.mjs';
import { card, meadow, picture } from '../engine/art.ts';
import { drawText } from '../engine/glyphs.ts';
import { gridPlace, gridSpots, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, speak } from '../engine/runner.ts';
import { addSprite, type Place, removeAll, setBackdrop } from '../engine/stage.ts';
import { dragToTargets, waitForChoice } from '../engine/touch.ts';
import { sayHelp, type Text, translate } from '../engine/words.ts';

const ROUNDS = 3;

const numberNames: Text[] = [
  'one|bir|un|eins|uno',
  'two|iki|deux|zwei|dos',
  'three|üç|trois|drei|tres',
  'four|dört|quatre|vier|cuatro',
  'five|beş|cinq|fünf|cinco',
  'six|altı|six|sechs|seis',
  'seven|yedi|sept|sieben|siete',
  'eight|sekiz|huit|acht|ocho',
  'nine|dokuz|neuf|neun|nueve',
  'ten|on|dix|zehn|diez',
];

const pear =
  path(
    'M0 -44C16 -44 18 -26 22 -12C30 4 44 12 40 32C36 52 14 56 0 56S-36 52 -40 32C-44 12 -30 4 -22 -12C-18 -26 -16 -44 0 -44Z',
    soft('#b9d95a'),
  ) +
  line('M0 -44Q0 -54 6 -60', '#8a5b3f', 6) +
  oval(-20, 22, 6, 12, '#ffffff', { opacity: 0.4 });
const orange =
  path('M-48 4A48 48 0 1 1 48 4A48 48 0 1 1 -48 4Z', soft('#ff9f45')) +
  path('M0 -42C6 -58 26 -60 34 -54C28 -42 12 -38 0 -42Z', '#5cc26b') +
  oval(-24, -10, 7, 13, '#ffffff', { opacity: 0.4, transform: 'rotate(28 -24 -10)' });
const fruits = [picture('apple'), orange, pear];

const weave = (color: string) =>
  [0, 1, 2]
    .map((row) =>
      Array.from({ length: 9 }, (_, i) =>
        box(-54 + i * 12 + (row % 2) * 4, 6 + row * 14, 9, 11, 4, darker(color, 0.12)),
      ).join(''),
    )
    .join('');
const basket =
  line('M-48 -4C-44 -62 44 -62 48 -4', '#b87a45', 9) +
  path('M-62 -4H62L50 54Q48 60 40 60H-40Q-48 60 -50 54Z', soft('#dca469')) +
  `<clipPath id="basket">${path('M-60 -4H60L50 54H-50Z', '#fff')}</clipPath><g clip-path="url(#basket)">${weave('#dca469')}</g>` +
  box(-66, -10, 132, 16, 8, soft('#c98a50'));

const halves = splitPage(0.5);
const basketPlace: Place = (area) => {
  const [, region] = halves(area);
  const size = Math.min(region.width * 0.8, region.height * 0.78, 330);
  return { x: region.x + region.width / 2, y: region.y + region.height * 0.58, size };
};

/** In the basket, the fruits form a heap of up to three rows. */
const inBasket =
  (i: number): Place =>
  (area) => {
    const { x, y, size } = basketPlace(area);
    const row = i < 4 ? 0 : i < 7 ? 1 : 2;
    const [first, length] = [
      [0, 4],
      [4, 3],
      [7, 3],
    ][row];
    return {
      x: x + (i - first - (length - 1) / 2) * size * 0.21,
      y: y - size * (0.13 + row * 0.15),
      size: size * 0.25,
    };
  };

export default defineGame(ROUNDS, async () => {
  setBackdrop(meadow);
  const maxNumber = Math.min(Math.max(Number(gameStart.settings.highest) || 5, 2), 10);
  for (let round = 0; round < ROUNDS; round++) {
    const minCount = Math.max(1, Math.round((maxNumber * (round + 1)) / ROUNDS) - 1);
    const count = Math.min(maxNumber, minCount + Math.round(Math.random()));
    void sayHelp(
      'Put everything into the basket|Hepsini sepete koy|Mets tout dans le panier|Leg alles in den Korb|Pon todo en la cesta',
    );
    const target = addSprite(basket, basketPlace);
    const pieces = Array.from({ length: count }, (_, i) =>
      addSprite(
        fruits[round],
        gridPlace(i, count, (area) => halves(area)[0], 0.8, 170),
      ),
    );
    let countedPieces = 0;
    await dragToTargets({
      pieces,
      targets: [target],
      fits: () => true,
      hasSharedTargets: true,
      snapsToTarget: false,
      onPlaced: async (piece) => {
        const number = numberNames[countedPieces];
        void piece.move(inBasket(countedPieces));
        countedPieces++;
        void target.animate('squeeze');
        await speak(translate(number));
      },
    });
    const wrongNumbers = shuffled(
      numberNames
        .map((_, i) => i + 1)
        .filter((n) => n !== count && Math.abs(n - count) < 4 && n <= Math.max(maxNumber, 3)),
    ).slice(0, round ? 2 : 1);
    const choices = [count, ...wrongNumbers].sort((a, b) => a - b);
    const colors = ['#ff7fa5', '#8451e4', '#ff9700'];
    const cards = choices.map((number, i) =>
      addSprite(
        card(drawText(String(number), colors[i])),
        (area) => gridSpots(choices.length, halves(area)[0], 0.86, 220)[i],
      ),
    );
    void sayHelp('How many?|Kaç tane?|Combien ?|Wie viele?|¿Cuántas hay?');
    await waitForChoice(cards, cards[choices.indexOf(count)], {
      item: String(count),
      onWrong: (other) => void speak(translate(numberNames[choices[cards.indexOf(other)] - 1])),
    });
    await speak(translate(numberNames[count - 1]));
    await winStar();
    await removeAll([...cards, ...pieces, target]);
  }
});
