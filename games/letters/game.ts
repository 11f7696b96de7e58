import { circle, line } from '../../assets-src/pictures/draw.mjs';
import { butterfly } from '../../assets-src/pictures/things.mjs';
import { glow, picture } from '../engine/art.ts';
import { glyphs, letterOf } from '../engine/glyphs.ts';
import { setHint } from '../engine/hints.ts';
import { shuffled, splitPage } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { gameStart, sendToRunner, speak } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { addSprite, area, type Place, removeAll, Sprite, setBackdrop } from '../engine/stage.ts';
import { makeDraggable } from '../engine/touch.ts';
import { nameOf, sayHelp, type Thing, thingNames } from '../engine/words.ts';

const LETTERS = 4;
/** Greatest distance between the finger and the next points of the line, in the letter's units. */
const TOLERANCE = 24;
const POINT_DISTANCE = 3;
const PEN_WIDTH = 20;

/** Returns letters, each with a thing whose name begins with it in the child's language. */
function lettersWithThings() {
  const thingByLetter = new Map<string, Thing>();
  for (const thing of shuffled(Object.keys(thingNames) as Thing[])) {
    const word = nameOf(thing).replace(/^(der|die|das|le|la|el) |^l’/, '');
    const letter = letterOf(word, gameStart.language);
    if (letter) thingByLetter.set(letter, thing);
  }
  return shuffled([...thingByLetter]);
}

const HALF_SIDE = 60;
const letterPlace: Place = (area) => {
  const [{ x, y, width, height }] = splitPage(0.62)(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height, 560) };
};
const thingPlace: Place = (area) => {
  const [, { x, y, width, height }] = splitPage(0.62)(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height, 300) * 0.9 };
};
/** `share` is the sprite's size relative to the letter. */
const placeOnLetter =
  ({ x, y }: { x: number; y: number }, share: number): Place =>
  (area) => {
    const letter = letterPlace(area);
    const unit = letter.size / (HALF_SIDE * 2);
    return { x: letter.x + x * unit, y: letter.y + y * unit, size: letter.size * share };
  };

const pointsOf = (stroke: string) => {
  const path = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  path.setAttribute('d', stroke);
  const length = path.getTotalLength();
  const count = Math.ceil(length / POINT_DISTANCE);
  return Array.from({ length: count + 1 }, (_, i) => path.getPointAtLength((i / count) * length));
};

/** The child drags a butterfly along a stroke. It waits there when the finger is too far away. */
async function trace(stroke: string, show: (tracedPoints: DOMPoint[]) => void) {
  const strokePoints = pointsOf(stroke);
  const isDot = strokePoints.length < 4;
  let reachedIndex = 0;
  const butterflySprite = addSprite(
    butterfly(0, 0, 1.2, '#ff8fb4'),
    placeOnLetter(strokePoints[0], 0.24),
  )
    .setClass('floating')
    .bringToFront();
  const hintTarget = new Sprite('', placeOnLetter(strokePoints[0], 0.1)).setClass('quiet');
  const updateHint = () => {
    hintTarget.place = placeOnLetter(
      strokePoints[Math.min(reachedIndex + 5, strokePoints.length - 1)],
      0.1,
    );
    void hintTarget.move(hintTarget.place, 0);
    setHint(butterflySprite, hintTarget);
  };
  updateHint();
  await new Promise<void>((resolve) => {
    const stopDragging = makeDraggable(butterflySprite, {
      onMove: (x, y) => {
        const letter = letterPlace(area);
        const unit = letter.size / (HALF_SIDE * 2);
        const touch = { x: (x - letter.x) / unit, y: (y - letter.y) / unit };
        const isNear = (i: number) =>
          Math.hypot(strokePoints[i].x - touch.x, strokePoints[i].y - touch.y) < TOLERANCE;
        // Only check the next few points, so that the child can't skip a loop of the letter.
        let furthestIndex = reachedIndex;
        for (let i = reachedIndex + 1; i < Math.min(reachedIndex + 9, strokePoints.length); i++)
          if (isNear(i)) furthestIndex = i;
        if (
          furthestIndex > reachedIndex &&
          Math.floor(furthestIndex / 8) > Math.floor(reachedIndex / 8)
        )
          sounds.touch();
        reachedIndex = furthestIndex;
        butterflySprite.place = placeOnLetter(strokePoints[reachedIndex], 0.24);
        butterflySprite.setSpot(butterflySprite.place(area));
        show(strokePoints.slice(0, reachedIndex + 1));
        if (reachedIndex >= strokePoints.length - 2) finish();
      },
      onDrop: () => (isDot ? finish() : updateHint()),
    });
    const finish = () => {
      stopDragging();
      show(strokePoints);
      resolve();
    };
  });
  setHint();
  hintTarget.element.remove();
  await butterflySprite.remove();
}

const polyline = (points: DOMPoint[]) =>
  `M${points.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`;

export default defineGame(LETTERS, async () => {
  setBackdrop(glow('#6dbbff'));
  for (const [round, [letter, thing]] of lettersWithThings().slice(0, LETTERS).entries()) {
    const strokes = glyphs[letter];
    const color = ['#ff7fa5', '#49c98b', '#ff9f45', '#8f6cf0'][round];
    const finishedStrokes: string[] = [];
    const art = (current = '', tracedPoints: DOMPoint[] = []) =>
      strokes.map((stroke) => line(stroke, '#ffffff', PEN_WIDTH + 7)).join('') +
      strokes.map((stroke) => line(stroke, '#dcecff', PEN_WIDTH - 4)).join('') +
      finishedStrokes.map((stroke) => line(stroke, color, PEN_WIDTH)).join('') +
      (current ? line(current, '#8fb8e8', 2.6, { 'stroke-dasharray': '0.1 7' }) : '') +
      (tracedPoints.length ? line(polyline(tracedPoints), color, PEN_WIDTH) : '');
    const letterSprite = addSprite(art(strokes[0]), letterPlace, HALF_SIDE).setClass('quiet');
    const thingSprite = addSprite(
      circle(0, 0, 58, '#ffffff', { opacity: 0.4 }) +
        `<g transform="scale(0.8)">${picture(thing)}</g>`,
      thingPlace,
    ).setClass('breathing');
    await speak(letter);
    if (!round)
      void sayHelp('Follow the line|Çizgiyi izle|Suis la ligne|Folge der Linie|Sigue la línea');
    for (const stroke of strokes) {
      letterSprite.draw(art(stroke));
      await trace(stroke, (tracedPoints) => letterSprite.draw(art(stroke, tracedPoints)));
      finishedStrokes.push(stroke);
      letterSprite.draw(art());
      sounds.right();
    }
    sendToRunner({ type: 'answer', item: letter, isRight: true });
    void letterSprite.animate('hop', 600);
    void thingSprite.animate('hop', 600);
    await speak(`${letter}. ${nameOf(thing)}`);
    await winStar();
    await removeAll([letterSprite, thingSprite]);
  }
});
