/*
 * Plays a tooth-brushing story in four steps: open the toothpaste, put some on the brush, scrub
 * three spots in the bear's mouth, then rinse. Each step speaks its instruction, waits for the
 * child and wins a star before the next begins. The pictures are built as strings by functions of
 * the current state, so a change shows only when the sprite is drawn again. Sprite positions come
 * from place functions that work from the page area, with the spots and sparkles measured from the
 * bear's own place.
 */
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
import { setHint } from '../engine/hints.ts';
import { splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { playNoise, sounds } from '../engine/sound.ts';
import { type Area, addSprite, type Place, Sprite, setBackdrop } from '../engine/stage.ts';
import { dragToTargets, makeDraggable, waitForTouch } from '../engine/touch.ts';
import { sayHelp } from '../engine/words.ts';

const FUR = '#d99a63';
const INK = '#37304a';

/** Upper and lower teeth. `side` is -1 for the left, 0 for the middle and 1 for the right. */
const teeth = [-1, 0, 1].flatMap((side) =>
  [-1, 1].map((row) => ({ side, row, x: side * 27, y: 27 + row * 9.5 })),
);

interface BearOptions {
  isOpen: boolean;
  /** Sides of the mouth that are already clean: -1, 0 or 1. */
  cleanSides?: Set<number>;
  hasFoam?: boolean;
}

/**
 * Parts that come later in the string cover earlier ones, so the foam must stay last to lie over
 * the teeth. `cleanSides` matters only with an open mouth, because the closed one has a fixed
 * smile instead of single teeth.
 */
const bearArt = ({ isOpen, cleanSides = new Set(), hasFoam = false }: BearOptions) =>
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
            box(x - 12.5, y - 8.5, 25, 17, 6, cleanSides.has(side) ? '#ffffff' : '#fff3c4') +
            (cleanSides.has(side)
              ? ''
              : circle(x - 4, y + row, 3, '#c9b458') + circle(x + 5, y - 2, 2.2, '#a9c06a')),
        )
        .join('')
    : path('M-30 18Q0 22 30 18C28 46 -28 46 -30 18Z', '#a8485a') +
      path('M-27 19.5Q0 23 27 19.5L24 29Q0 33 -24 29Z', '#ffffff')) +
  (hasFoam
    ? [-34, -16, 4, 22, 38].map((x, i) => soapBubble(x, 46 + (i % 2) * 8, 9 + (i % 3) * 2)).join('')
    : '');

const tubeArt = (isOpen: boolean) =>
  path('M-46 -22L24 -16V16L-46 22Z', soft('#5cc6fa')) +
  box(-56, -26, 14, 52, 5, '#3f9df5') +
  path('M-30 2Q-12 -14 8 0', 'none', {
    stroke: '#ffffff',
    'stroke-width': 8,
    'stroke-linecap': 'round',
  }) +
  box(24, -10, 12, 20, 3, '#ffffff') +
  (isOpen ? circle(42, 0, 6, '#7fe0c3') : box(34, -14, 20, 28, 7, soft('#ff7fa5')));

const brushArt = (hasPaste: boolean) =>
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

const cupArt =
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

/**
 * The first region holds the bear and the second the tools. Both place functions below read from
 * this one split, so changing the share moves them together.
 */
const regions = splitPage(0.6);
const friendPlace: Place = (area) => {
  const [{ x, y, width, height }] = regions(area);
  return { x: x + width / 2, y: y + height / 2 + 6, size: Math.min(width, height) * 0.96 };
};
/** Tools are beside or below the bear. `share` goes from 0 to 1 in that region. */
const toolPlace =
  (share: number, scale = 1): Place =>
  (area) => {
    // On a wide page the tools are stacked and `share` is a height; otherwise they stand in a row
    // and it is a width. A share of 0.25 is thus a quarter down or a quarter across.
    const [, { x, y, width, height }] = regions(area);
    return {
      x: x + width * (area.isWide ? 0.5 : share),
      y: y + height * (area.isWide ? share : 0.5),
      size: Math.min(area.isWide ? height * 0.52 : width * 0.5, 290) * scale,
    };
  };
/** `side` is -1, 0 or 1, as in `teeth`. */
const inMouth =
  (side: number): Place =>
  (area) => {
    const { x, y, size } = friendPlace(area);
    // Converts the drawing's units to page units, counting the bear's size as 130 of them, so that
    // the spot stays on the teeth at any page size. With a size of 260 and side 1, the spot is 56
    // to the right of the bear's centre and 54 below it.
    return { x: x + (side * 28 * size) / 130, y: y + (27 * size) / 130, size: size * 0.26 };
  };

const RUB_DISTANCE = 420;

/**
 * Lets the child rub one spot after another with the brush until all are clean. The finger can stay
 * on the brush all the time. `onCleaned` returns the next spot, or `undefined` after the last one.
 */
function scrub(
  brushSprite: Sprite,
  firstSpot: Sprite,
  onCleaned: () => Sprite | undefined,
  onFoam: (spot: Sprite) => void,
) {
  // Both drag handlers read this variable, so replacing it moves the work to the next spot without
  // ending the drag.
  let spot = firstSpot;
  setHint(brushSprite, spot);
  return new Promise<void>((resolve) => {
    // Kept when the finger is lifted, so short strokes add up. It goes back to 0 only when a spot
    // is clean.
    let rubbedDistance = 0;
    let lastPosition: { x: number; y: number } | undefined;
    const stopDragging = makeDraggable(brushSprite, {
      onMove: (x, y) => {
        // The bristles are at the upper end of the brush.
        const tip = { x: x + brushSprite.size * 0.1, y: y - brushSprite.size * 0.32 };
        // Either the bristles or the finger itself may be near the spot, since a child may aim
        // with either one.
        const isNear =
          Math.min(Math.hypot(tip.x - spot.x, tip.y - spot.y), Math.hypot(x - spot.x, y - spot.y)) <
          spot.size * 0.9;
        // The first move after a grab has no earlier position, so it only records where the stroke
        // begins.
        if (isNear && lastPosition) {
          const previousFoamCount = Math.floor(rubbedDistance / 90);
          // One move counts for 60 at most, so a single big jump can't clean a spot. Moves alone
          // need at least seven events to reach 420.
          rubbedDistance += Math.min(Math.hypot(x - lastPosition.x, y - lastPosition.y), 60);
          // Foam appears each time the total passes a multiple of 90: going from 80 to 130 makes
          // one bubble, going from 100 to 150 makes none.
          if (Math.floor(rubbedDistance / 90) > previousFoamCount) {
            playNoise({ seconds: 0.16, volume: 0.14, pitchHz: 2400 });
            onFoam(spot);
          }
        }
        lastPosition = { x, y };
        // This check is outside the nearness test, so distance added by a drop is noticed at the
        // next move, wherever the brush is then.
        if (rubbedDistance < RUB_DISTANCE) return;
        rubbedDistance = 0;
        const nextSpot = onCleaned();
        if (nextSpot) {
          spot = nextSpot;
          setHint(brushSprite, spot);
          return;
        }
        // Dragging must end before the promise resolves, because the caller then removes the
        // brush.
        stopDragging();
        resolve();
      },
      onDrop: () => {
        // Some children don't rub, but drag the brush to the spot again and again. Count that too.
        if (
          lastPosition &&
          Math.hypot(lastPosition.x - spot.x, lastPosition.y - spot.y) < spot.size
        )
          rubbedDistance += RUB_DISTANCE / 3;
        // Forgetting the position keeps the way from here to the next grab from counting as
        // rubbing.
        lastPosition = undefined;
        void brushSprite.move();
        setHint(brushSprite, spot);
      },
    });
  });
}

/**
 * The 4 matches the four `winStar` calls below. A step that is added or removed has to change
 * both.
 */
export default defineGame(4, async () => {
  setBackdrop(bathroom);
  const friend = addSprite(bearArt({ isOpen: false }), friendPlace, 66).setClass('breathing');
  const tubeSprite = addSprite(tubeArt(false), toolPlace(0.25));
  const brushSprite = addSprite(brushArt(false), toolPlace(0.75));

  void sayHelp(
    'Open the toothpaste|Diş macununu aç|Ouvre le dentifrice|Öffne die Zahnpasta|Abre la pasta de dientes',
  );
  setHint(tubeSprite);
  await waitForTouch(tubeSprite);
  sounds.pop();
  tubeSprite.draw(tubeArt(true));
  await tubeSprite.animate('hop');
  await winStar();

  void sayHelp(
    'Put some on the brush|Fırçaya biraz sür|Mets-en sur la brosse|Gib etwas auf die Bürste|Pon un poco en el cepillo',
  );
  await dragToTargets({
    pieces: [tubeSprite],
    targets: [brushSprite],
    // There is one piece and one target, so no pair has to be refused.
    fits: () => true,
    snapsToTarget: false,
  });
  brushSprite.draw(brushArt(true));
  void tubeSprite.remove();
  void brushSprite.animate('hop');
  await winStar();

  void sayHelp(
    'Now brush, round and round!|Şimdi fırçala, döndüre döndüre!|Brosse, en petits ronds !|Jetzt putzen, rundherum!|¡Ahora cepilla, en círculos!',
  );
  // `onCleaned` adds to this same set and passes it to `bearArt` again. Adding a side alone leaves
  // the picture as it was.
  const cleanSides = new Set<number>();
  friend.setClass('breathing', false).draw(bearArt({ isOpen: true, cleanSides }));
  void brushSprite.move(toolPlace(0.5));
  // The first entry is the side being scrubbed now. It is taken out only once it is clean.
  const dirtySides = [-1, 0, 1];
  const addSpot = (side: number) => {
    const spot = new Sprite(circle(0, 0, 54, '#ffffff', { opacity: 0.35 }), inMouth(side))
      .setClass('quiet')
      .setClass('glowing');
    // Each new spot comes after the brush, which has to be raised again to stay above it.
    brushSprite.bringToFront();
    return spot;
  };
  let spot = addSpot(dirtySides[0]);
  // Takes the finished side off the list before looking for the next. After the first spot,
  // `cleanSides` holds -1 and the new spot is at 0; after the third the list is empty, and
  // `undefined` ends the scrubbing.
  const onCleaned = () => {
    cleanSides.add(dirtySides.shift() as number);
    sounds.right();
    void spot.remove();
    friend.draw(bearArt({ isOpen: true, cleanSides, hasFoam: true }));
    if (!dirtySides.length) return undefined;
    spot = addSpot(dirtySides[0]);
    return spot;
  };
  await scrub(brushSprite, spot, onCleaned, ({ x, y, size }) => {
    // Chosen outside the place function, so the bubble keeps its position if its place is worked
    // out again.
    const drop = { x: x + (Math.random() - 0.5) * size, y: y + Math.random() * 30 };
    const bubble = addSprite(soapBubble(0, 0, 50), () => ({
      ...drop,
      size: 26 + Math.random() * 34,
    })).setClass('quiet');
    void wait(1500).then(() => bubble.remove());
  });
  setHint();
  void brushSprite.remove();
  await winStar();

  void sayHelp('And rinse|Şimdi çalkala|Et on rince|Und ausspülen|Y a enjuagar');
  const cupSprite = addSprite(cupArt, toolPlace(0.5));
  // Gives the cup a target at the middle teeth, since the whole bear would be far too large an
  // area.
  const mouth = new Sprite('', inMouth(0)).setClass('quiet');
  await dragToTargets({
    pieces: [cupSprite],
    targets: [mouth],
    fits: () => true,
    snapsToTarget: false,
  });
  playNoise({ seconds: 0.8, volume: 0.2, pitchHz: 700 });
  // The bear keeps its mouth open while most of the 0.8 second rinsing noise plays.
  await wait(700);
  void cupSprite.remove();
  friend.draw(bearArt({ isOpen: false }));
  friend.setClass('breathing');
  const sparkles = [
    [-0.3, -0.3],
    [0.34, -0.2],
    [0.2, 0.36],
  ].map(([dx, dy]) =>
    addSprite(path('M0 -50L12 -12L50 0L12 12L0 50L-12 12L-50 0L-12 -12Z', '#ffffff'), (area) => {
      // The offsets are shares of the bear's size: at 300, the second sparkle is 102 to the right
      // and 60 up.
      const { x, y, size } = friendPlace(area);
      return { x: x + dx * size, y: y + dy * size, size: size * 0.17 };
    }).setClass('glowing'),
  );
  void friend.animate('hop', 700);
  // The hop runs during the speech, but the last star waits for the speech to end.
  await sayHelp('All clean!|Tertemiz!|Tout propre !|Alles sauber!|¡Todo limpio!');
  await winStar();
  for (const sparkle of sparkles) void sparkle.remove();
});
