import { at, box, gradient, line, oval, path, soft } from '../../assets-src/pictures/draw.mjs';
import { cloud, star as drawStar } from '../../assets-src/pictures/scenery.mjs';
import { card, glow, picture } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import {
  bust,
  children,
  type Feeling,
  faceOf,
  feelingNames,
  feelingSentences,
} from '../engine/feelings.ts';
import { gridPlace, shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { speak } from '../engine/runner.ts';
import { addSprite, removeAll, setBackdrop } from '../engine/stage.ts';
import { waitForChoice } from '../engine/touch.ts';
import { say, sayHelp, type Text, translate } from '../engine/words.ts';

interface Story {
  feeling: Feeling;
  why: Text;
  /** Wrong choices: feelings that clearly don't fit the story. */
  others: Feeling[];
  art: string;
}

const cake =
  box(-44, 6, 88, 42, 12, soft('#ffb9cf')) +
  path(
    'M-44 14C-44 2 44 2 44 14C36 28 28 16 20 24S4 16 -4 24S-22 16 -28 24S-42 24 -44 14Z',
    '#fff6fa',
  ) +
  [-22, 0, 22]
    .map(
      (x, i) =>
        box(x - 4, -24, 8, 30, 3, ['#5cc6fa', '#ffd34d', '#86dfa5'][i]) +
        path(
          `M${x} -46C${x - 9} -34 ${x - 6} -27 ${x} -27S${x + 9} -34 ${x} -46Z`,
          soft('#ff9f45'),
        ),
    )
    .join('') +
  oval(0, 50, 56, 7, '#ffffff');

const fallenIce =
  oval(0, 42, 54, 10, '#ffd0e0') +
  path('M-34 40C-40 16 -10 4 6 14C28 10 40 26 34 42Z', soft('#ff9cc1')) +
  path('M-4 18L16 -44L46 -24Z', soft('#e8a860'), {
    stroke: '#e8a860',
    'stroke-width': 6,
    'stroke-linejoin': 'round',
  }) +
  line('M10 -14L32 -8M14 -30L24 2', '#c9853f', 3);

const lostBall = at(14, 10, 0.78, picture('dog')) + at(-14, 38, 0.42, picture('ball'));

const present =
  at(0, -20, 0.66, picture('frog')) +
  box(-42, 8, 84, 46, 8, soft('#a98bff')) +
  box(-8, 8, 16, 46, 0, '#ffd95a') +
  at(44, -8, 1, box(-10, -34, 20, 60, 6, soft('#8f6cf0')), 24);

const storm =
  cloud(0, -14, 0.78, '#8f93b8') +
  path('M4 6L-18 34H0L-8 58L22 24H4L14 6Z', soft('#ffd23f')) +
  line('M-40 16L-46 34M36 16L30 34', '#7cc8ff', 6);

const night = at(0, 0, 0.9, picture('moon')) + drawStar(-44, -36, 9) + drawStar(44, 34, 7);

const stories: Story[] = [
  {
    feeling: 'happy',
    why: 'Today is my birthday!|Bugün doğum günüm!|C’est mon anniversaire !|Heute habe ich Geburtstag!|¡Hoy es mi cumpleaños!',
    others: ['sad', 'angry', 'scared', 'tired'],
    art: cake,
  },
  {
    feeling: 'sad',
    why: 'My ice cream fell down.|Dondurmam yere düştü.|Ma glace est tombée.|Mein Eis ist heruntergefallen.|Se me cayó el helado.',
    others: ['happy', 'tired'],
    art: fallenIce,
  },
  {
    feeling: 'angry',
    why: 'The dog always takes my ball!|Köpek hep topumu alıyor!|Le chien prend toujours mon ballon !|Der Hund nimmt immer meinen Ball!|¡El perro siempre me quita la pelota!',
    others: ['happy', 'tired'],
    art: lostBall,
  },
  {
    feeling: 'surprised',
    why: 'Oh! A frog in my present!|Aa! Hediyemden kurbağa çıktı!|Oh ! Une grenouille dans mon cadeau !|Oh! Ein Frosch in meinem Geschenk!|¡Oh! ¡Una rana en mi regalo!',
    others: ['sad', 'tired', 'angry'],
    art: present,
  },
  {
    feeling: 'scared',
    why: 'The thunder is so loud.|Gök çok gürlüyor.|Le tonnerre gronde fort.|Der Donner ist so laut.|El trueno suena muy fuerte.',
    others: ['happy', 'tired'],
    art: storm,
  },
  {
    feeling: 'tired',
    why: 'It is late. I want to go to bed.|Geç oldu. Yatmak istiyorum.|Il est tard. Je veux aller au lit.|Es ist spät. Ich will ins Bett.|Es tarde. Quiero ir a la cama.',
    others: ['angry', 'surprised', 'happy'],
    art: night,
  },
];

const speechBubble = (inside: string) =>
  path(
    'M-58 -8C-58 -44 -34 -58 0 -58S58 -44 58 -4S34 50 0 50C-10 50 -20 49 -28 46L-58 60L-48 32C-55 22 -58 8 -58 -8Z',
    gradient('#ffffff', '#f4f0ff'),
  ) + at(0, -4, 0.78, inside);

const [regions] = [splitPage(0.58)];

export default defineGame(5, async () => {
  setBackdrop(glow('#a98bff'));
  const [first, ...rest] = stories;
  for (const [round, { feeling, why, others: wrongFeelings, art }] of [first, ...shuffled(rest)]
    .slice(0, 5)
    .entries()) {
    const child = children[round % children.length];
    const childSprite = addSprite(
      bust(child),
      (area) => {
        const [region] = regions(area);
        const size = Math.min(region.width * 0.56, region.height * 0.92, 360);
        return { x: region.x + region.width * 0.3, y: region.y + region.height * 0.6, size };
      },
      84,
    ).setClass('breathing');
    const storySprite = addSprite(speechBubble(art), (area) => {
      const [region] = regions(area);
      const size = Math.min(region.width * 0.46, region.height * 0.7, 300);
      return { x: region.x + region.width * 0.74, y: region.y + region.height * 0.34, size };
    }).setClass('floating');
    await say(why);
    const choices = shuffled([feeling, ...shuffled(wrongFeelings).slice(0, round ? 2 : 1)]);
    const faces = choices.map((choice, i) =>
      addSprite(
        card(faceOf(child, choice)),
        gridPlace(i, choices.length, (area) => regions(area)[1], 0.88, 230),
      ),
    );
    void sayHelp(
      'How do I feel?|Nasıl hissediyorum?|Comment je me sens ?|Wie fühle ich mich?|¿Cómo me siento?',
    );
    await waitForChoice(faces, faces[choices.indexOf(feeling)], {
      item: feeling,
      onWrong: (face) => void speak(translate(feelingNames[choices[faces.indexOf(face)]])),
    });
    childSprite.draw(bust(child, feeling));
    void childSprite.animate('hop', 600);
    await say(
      '{} And you?|{} Ya sen?|{} Et toi ?|{} Und du?|{} ¿Y tú?',
      translate(feelingSentences[feeling]),
    );
    await wait(700);
    await winStar();
    await removeAll([childSprite, storySprite, ...faces]);
  }
});
