import { circle, line } from '../../assets-src/pictures/draw.mjs';
import { butterfly } from '../../assets-src/pictures/things.mjs';
import { glow, picture } from '../engine/art.ts';
import { glyphs, letterOf } from '../engine/glyphs.ts';
import { next } from '../engine/hints.ts';
import { parts, shuffled } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { send, speak, start } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { add, area, backdrop, leaveAll, type Place, Sprite } from '../engine/stage.ts';
import { draggable } from '../engine/touch.ts';
import { help, nameOf, type Thing, things } from '../engine/words.ts';

const LETTERS = 4;
/** How far beside the line a finger may be, and how far ahead, in the letter's own units. */
const TOLERANCE = 24;
const STEP = 3;
const PEN = 20;

/** One thing for each letter that something begins with in the child's language. */
function alphabet() {
  const found = new Map<string, Thing>();
  for (const thing of shuffled(Object.keys(things) as Thing[])) {
    const word = nameOf(thing).replace(/^(der|die|das|le|la|el) |^l’/, '');
    const letter = letterOf(word, start.language);
    if (letter) found.set(letter, thing);
  }
  return shuffled([...found]);
}

const half = 60;
const letterPlace: Place = (area) => {
  const [{ x, y, width, height }] = parts(0.62)(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height, 560) };
};
const thingPlace: Place = (area) => {
  const [, { x, y, width, height }] = parts(0.62)(area);
  return { x: x + width / 2, y: y + height / 2, size: Math.min(width, height, 300) * 0.9 };
};
const on =
  ({ x, y }: { x: number; y: number }, share: number): Place =>
  (area) => {
    const letter = letterPlace(area);
    const unit = letter.size / (half * 2);
    return { x: letter.x + x * unit, y: letter.y + y * unit, size: letter.size * share };
  };

const pointsOf = (stroke: string) => {
  const path = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  path.setAttribute('d', stroke);
  const length = path.getTotalLength();
  const count = Math.ceil(length / STEP);
  return Array.from({ length: count + 1 }, (_, i) => path.getPointAtLength((i / count) * length));
};

/** The child leads a butterfly along the stroke; it waits wherever the finger strays. */
async function trace(stroke: string, show: (points: DOMPoint[]) => void) {
  const points = pointsOf(stroke);
  const isDot = points.length < 4;
  let reached = 0;
  const flier = add(butterfly(0, 0, 1.2, '#ff8fb4'), on(points[0], 0.24))
    .look('floating')
    .raise();
  const ahead = new Sprite('', on(points[0], 0.1)).look('quiet');
  const aim = () => {
    ahead.place = on(points[Math.min(reached + 5, points.length - 1)], 0.1);
    void ahead.move(ahead.place, 0);
    next(flier, ahead);
  };
  aim();
  await new Promise<void>((resolve) => {
    const end = draggable(flier, {
      moved: (x, y) => {
        const letter = letterPlace(area);
        const unit = letter.size / (half * 2);
        const at = { x: (x - letter.x) / unit, y: (y - letter.y) / unit };
        const isNear = (i: number) =>
          Math.hypot(points[i].x - at.x, points[i].y - at.y) < TOLERANCE;
        // Only what comes next counts, so that no loop is cut short.
        let furthest = reached;
        for (let i = reached + 1; i < Math.min(reached + 9, points.length); i++)
          if (isNear(i)) furthest = i;
        if (furthest > reached && Math.floor(furthest / 8) > Math.floor(reached / 8))
          sounds.touch();
        reached = furthest;
        flier.place = on(points[reached], 0.24);
        flier.set(flier.place(area));
        show(points.slice(0, reached + 1));
        if (reached >= points.length - 2) finish();
      },
      dropped: () => (isDot ? finish() : aim()),
    });
    const finish = () => {
      end();
      show(points);
      resolve();
    };
  });
  next();
  ahead.element.remove();
  await flier.leave();
}

const polyline = (points: DOMPoint[]) =>
  `M${points.map(({ x, y }) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`;

export default game(LETTERS, async () => {
  backdrop(glow('#6dbbff'));
  for (const [round, [letter, thing]] of alphabet().slice(0, LETTERS).entries()) {
    const strokes = glyphs[letter];
    const color = ['#ff7fa5', '#49c98b', '#ff9f45', '#8f6cf0'][round];
    const written: string[] = [];
    const art = (current = '', points: DOMPoint[] = []) =>
      strokes.map((each) => line(each, '#ffffff', PEN + 7)).join('') +
      strokes.map((each) => line(each, '#dcecff', PEN - 4)).join('') +
      written.map((each) => line(each, color, PEN)).join('') +
      (current ? line(current, '#8fb8e8', 2.6, { 'stroke-dasharray': '0.1 7' }) : '') +
      (points.length ? line(polyline(points), color, PEN) : '');
    const sign = add(art(strokes[0]), letterPlace, half).look('quiet');
    const shown = add(
      circle(0, 0, 58, '#ffffff', { opacity: 0.4 }) +
        `<g transform="scale(0.8)">${picture(thing)}</g>`,
      thingPlace,
    ).look('breathing');
    await speak(letter);
    if (!round)
      void help('Follow the line|Çizgiyi izle|Suis la ligne|Folge der Linie|Sigue la línea');
    for (const stroke of strokes) {
      sign.draw(art(stroke));
      await trace(stroke, (points) => sign.draw(art(stroke, points)));
      written.push(stroke);
      sign.draw(art());
      sounds.right();
    }
    send({ type: 'answer', item: letter, isRight: true });
    void sign.play('hop', 600);
    void shown.play('hop', 600);
    await speak(`${letter}. ${nameOf(thing)}`);
    await star();
    await leaveAll([sign, shown]);
  }
});
