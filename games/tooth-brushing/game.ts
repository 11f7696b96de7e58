import {
  at,
  box,
  circle,
  darker,
  faded,
  gradient,
  line,
  oval,
  path,
  soft,
} from '../../assets-src/pictures/draw.mjs';
import { soapBubble, toothbrush } from '../../assets-src/pictures/things.mjs';
import { wait } from '../engine/clock.ts';
import { next } from '../engine/hints.ts';
import { parts } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { noise, sounds } from '../engine/sound.ts';
import { type Area, add, backdrop, type Place, Sprite } from '../engine/stage.ts';
import { bringHome, draggable, touched } from '../engine/touch.ts';
import { help } from '../engine/words.ts';

const FUR = '#d99a63';
const INK = '#37304a';

/** Teeth above and below, each with the side of the mouth where it stands. */
const teeth = [-1, 0, 1].flatMap((side) =>
  [-1, 1].map((row) => ({ side, row, x: side * 27, y: 27 + row * 9.5 })),
);

interface Look {
  isOpen: boolean;
  /** Sides of the mouth that are brushed. */
  clean?: Set<number>;
  hasFoam?: boolean;
}

const bear = ({ isOpen, clean = new Set(), hasFoam = false }: Look) =>
  [-1, 1]
    .map(
      (side) =>
        circle(44 * side, -44, 18, darker(FUR, 0.08)) + circle(44 * side, -44, 10, '#f7c9a0'),
    )
    .join('') +
  path(
    'M0 -58C44 -58 62 -30 62 4C62 42 38 62 0 62S-62 42 -62 4C-62 -30 -44 -58 0 -58Z',
    soft(FUR, 0.2),
  ) +
  oval(0, 26, 52, 33, '#ffe9cf') +
  (isOpen
    ? [-1, 1]
        .map((side) => oval(22 * side, -18, 6, 8, INK) + circle(22 * side - 2, -21, 2.4, '#fff'))
        .join('')
    : [-1, 1]
        .map((side) => line(`M${22 * side - 8} -15Q${22 * side} -26 ${22 * side + 8} -15`, INK, 4))
        .join('')) +
  faded(0.4, circle(-42, -2, 8, '#ff7d8f') + circle(42, -2, 8, '#ff7d8f')) +
  path('M-10 -8C-10 -14 10 -14 10 -8C10 -1 4 3 0 3S-10 -1 -10 -8Z', INK) +
  (isOpen
    ? path('M-44 26C-44 8 44 8 44 26S26 53 0 53S-44 44 -44 26Z', '#a8485a') +
      teeth
        .map(
          ({ side, row, x, y }) =>
            box(x - 12.5, y - 8.5, 25, 17, 6, clean.has(side) ? '#ffffff' : '#fff3c4') +
            (clean.has(side)
              ? ''
              : circle(x - 4, y + row, 3, '#c9b458') + circle(x + 5, y - 2, 2.2, '#a9c06a')),
        )
        .join('')
    : path('M-30 18Q0 22 30 18C28 46 -28 46 -30 18Z', '#a8485a') +
      path('M-27 19.5Q0 23 27 19.5L24 29Q0 33 -24 29Z', '#ffffff')) +
  (hasFoam
    ? [-34, -16, 4, 22, 38].map((x, i) => soapBubble(x, 46 + (i % 2) * 8, 9 + (i % 3) * 2)).join('')
    : '');

const tube = (isOpen: boolean) =>
  path('M-46 -22L24 -16V16L-46 22Z', soft('#5cc6fa')) +
  box(-56, -26, 14, 52, 5, '#3f9df5') +
  path('M-30 2Q-12 -14 8 0', 'none', {
    stroke: '#ffffff',
    'stroke-width': 8,
    'stroke-linecap': 'round',
  }) +
  box(24, -10, 12, 20, 3, '#ffffff') +
  (isOpen ? circle(42, 0, 6, '#7fe0c3') : box(34, -14, 20, 28, 7, soft('#ff7fa5')));

const brush = (hasPaste: boolean) =>
  at(
    -6,
    -16,
    0.94,
    toothbrush(0, 0, 1, '#a550f0') +
      (hasPaste
        ? path(
            'M25 -62C34 -62 34 -50 28 -48C36 -44 34 -32 28 -32C34 -26 30 -16 24 -16V-62Z',
            soft('#7fe0c3'),
          )
        : ''),
  );

const cup =
  path('M-36 -34H36L28 44Q27 50 20 50H-20Q-27 50 -28 44Z', soft('#ff9cc1')) +
  oval(0, -34, 36, 10, '#dff6ff') +
  oval(0, -33, 29, 7, '#8fdcff') +
  circle(-12, 0, 5, '#fff') +
  circle(8, 14, 5, '#fff') +
  circle(14, -8, 4, '#fff');

const bathroom = ({ width: w, height: h }: Area) =>
  box(0, 0, w, h, 0, gradient('#d6f6f2', '#a9e6de')) +
  Array.from({ length: Math.ceil(w / 80) + 1 }, (_, i) =>
    line(`M${i * 80} 0V${h}`, '#ffffff', 3, { opacity: 0.5 }),
  ).join('') +
  Array.from({ length: Math.ceil(h / 80) + 1 }, (_, i) =>
    line(`M0 ${i * 80}H${w}`, '#ffffff', 3, { opacity: 0.5 }),
  ).join('') +
  box(w * 0.06, h - 74, w * 0.88, 120, 40, gradient('#ffffff', '#dfeef2'));

const regions = parts(0.6);
const friendPlace: Place = (area) => {
  const [{ x, y, width, height }] = regions(area);
  return { x: x + width / 2, y: y + height / 2 + 6, size: Math.min(width, height) * 0.96 };
};
const tool =
  (share: number, scale = 1): Place =>
  (area) => {
    const [, { x, y, width, height }] = regions(area);
    return {
      x: x + width * (area.isWide ? 0.5 : share),
      y: y + height * (area.isWide ? share : 0.5),
      size: Math.min(area.isWide ? height * 0.52 : width * 0.5, 290) * scale,
    };
  };
/** A place in the friend's mouth. */
const inMouth =
  (side: number): Place =>
  (area) => {
    const { x, y, size } = friendPlace(area);
    return { x: x + (side * 28 * size) / 130, y: y + (27 * size) / 130, size: size * 0.26 };
  };

const RUBBING = 420;

/**
 * The brush goes to and fro over one place after another until each is clean. The finger may stay
 * on it all the while. `cleaned` gives the next place.
 */
function scrub(
  tool: Sprite,
  first: Sprite,
  cleaned: () => Sprite | undefined,
  foam: (spot: Sprite) => void,
) {
  let spot = first;
  next(tool, spot);
  return new Promise<void>((resolve) => {
    let rubbed = 0;
    let last: { x: number; y: number } | undefined;
    const end = draggable(tool, {
      moved: (x, y) => {
        // The bristles are at the upper end.
        const tip = { x: x + tool.size * 0.1, y: y - tool.size * 0.32 };
        const isNear =
          Math.min(Math.hypot(tip.x - spot.x, tip.y - spot.y), Math.hypot(x - spot.x, y - spot.y)) <
          spot.size * 0.9;
        if (isNear && last) {
          const before = Math.floor(rubbed / 90);
          rubbed += Math.min(Math.hypot(x - last.x, y - last.y), 60);
          if (Math.floor(rubbed / 90) > before) {
            noise({ length: 0.16, loud: 0.14, pitch: 2400 });
            foam(spot);
          }
        }
        last = { x, y };
        if (rubbed < RUBBING) return;
        rubbed = 0;
        const following = cleaned();
        if (following) {
          spot = following;
          next(tool, spot);
          return;
        }
        end();
        resolve();
      },
      dropped: () => {
        // Who only brings the brush there, again and again, brushes too.
        if (last && Math.hypot(last.x - spot.x, last.y - spot.y) < spot.size) rubbed += RUBBING / 3;
        last = undefined;
        void tool.move();
        next(tool, spot);
      },
    });
  });
}

export default game(4, async () => {
  backdrop(bathroom);
  const friend = add(bear({ isOpen: false }), friendPlace, 66).look('breathing');
  const paste = add(tube(false), tool(0.25));
  const cleaner = add(brush(false), tool(0.75));

  void help(
    'Open the toothpaste|Diş macununu aç|Ouvre le dentifrice|Öffne die Zahnpasta|Abre la pasta de dientes',
  );
  next(paste);
  await touched(paste);
  sounds.pop();
  paste.draw(tube(true));
  await paste.play('hop');
  await star();

  void help(
    'Put some on the brush|Fırçaya biraz sür|Mets-en sur la brosse|Gib etwas auf die Bürste|Pon un poco en el cepillo',
  );
  await bringHome({ pieces: [paste], targets: [cleaner], fits: () => true, settles: false });
  cleaner.draw(brush(true));
  void paste.leave();
  void cleaner.play('hop');
  await star();

  void help(
    'Now brush, round and round!|Şimdi fırçala, döndüre döndüre!|Brosse, en petits ronds !|Jetzt putzen, rundherum!|¡Ahora cepilla, en círculos!',
  );
  const clean = new Set<number>();
  friend.look('breathing', false).draw(bear({ isOpen: true, clean }));
  void cleaner.move(tool(0.5));
  const dirty = [-1, 0, 1];
  const spotAt = (side: number) => {
    const spot = new Sprite(circle(0, 0, 54, '#ffffff', { opacity: 0.35 }), inMouth(side))
      .look('quiet')
      .look('glowing');
    cleaner.raise();
    return spot;
  };
  let spot = spotAt(dirty[0]);
  const cleaned = () => {
    clean.add(dirty.shift() as number);
    sounds.right();
    void spot.leave();
    friend.draw(bear({ isOpen: true, clean, hasFoam: true }));
    if (!dirty.length) return undefined;
    spot = spotAt(dirty[0]);
    return spot;
  };
  await scrub(cleaner, spot, cleaned, ({ x, y, size }) => {
    const drop = { x: x + (Math.random() - 0.5) * size, y: y + Math.random() * 30 };
    const bubble = add(soapBubble(0, 0, 50), () => ({
      ...drop,
      size: 26 + Math.random() * 34,
    })).look('quiet');
    void wait(1500).then(() => bubble.leave());
  });
  next();
  void cleaner.leave();
  await star();

  void help('And rinse|Şimdi çalkala|Et on rince|Und ausspülen|Y a enjuagar');
  const water = add(cup, tool(0.5));
  const mouth = new Sprite('', inMouth(0)).look('quiet');
  await bringHome({ pieces: [water], targets: [mouth], fits: () => true, settles: false });
  noise({ length: 0.8, loud: 0.2, pitch: 700 });
  await wait(700);
  void water.leave();
  friend.draw(bear({ isOpen: false }));
  friend.look('breathing');
  const shine = [
    [-0.3, -0.3],
    [0.34, -0.2],
    [0.2, 0.36],
  ].map(([dx, dy]) =>
    add(path('M0 -50L12 -12L50 0L12 12L0 50L-12 12L-50 0L-12 -12Z', '#ffffff'), (area) => {
      const { x, y, size } = friendPlace(area);
      return { x: x + dx * size, y: y + dy * size, size: size * 0.17 };
    }).look('glowing'),
  );
  void friend.play('hop', 700);
  await help('All clean!|Tertemiz!|Tout propre !|Alles sauber!|¡Todo limpio!');
  await star();
  for (const each of shine) void each.leave();
});
