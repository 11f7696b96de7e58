import { best, steps } from '../../assets-src/pictures/day.mjs';
import { box, circle } from '../../assets-src/pictures/draw.mjs';
import { glow } from '../engine/art.ts';
import { shuffled, whole } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { start } from '../engine/runner.ts';
import { type Area, add, backdrop, leaveAll } from '../engine/stage.ts';
import { bringHome } from '../engine/touch.ts';
import { help, say, type Text } from '../engine/words.ts';
import { day, type Part } from './day.ts';

/** Cards in one row, or in one column upright, since their order is what counts. */
const inLine = (i: number, count: number, half: 0 | 1) => (area: Area) => {
  const { x, y, width, height } = whole(area);
  const [along, across] = area.isWide ? [width, height] : [height, width];
  const step = Math.min(along / count, (across / 2) * 1.1);
  const [far, aside] = [
    (i - (count - 1) / 2) * step,
    (half - 0.5) * Math.min(across / 2, step * 1.2),
  ];
  const [dx, dy] = area.isWide ? [far, aside] : [aside, far];
  return { x: x + width / 2 + dx, y: y + height / 2 + dy, size: Math.min(step, across / 2) * 0.93 };
};

/** An empty place with as many dots as its number in the row. */
const place = (number: number) =>
  box(-54, -54, 108, 108, 20, '#ffffff', {
    'fill-opacity': 0.4,
    stroke: '#ffffff',
    'stroke-width': 4,
    'stroke-dasharray': '12 10',
  }) +
  Array.from({ length: number }, (_, i) =>
    circle((i - (number - 1) / 2) * 22, 0, 8, '#ffffff'),
  ).join('');

/** The child brings cards into their order; then the row tells itself once more. */
async function order(cards: string[], texts: Text[]) {
  const count = cards.length;
  const places = cards.map((_, i) => add(place(i + 1), inLine(i, count, 0)));
  let mixed = shuffled(cards);
  while (mixed.every((card, i) => card === cards[i])) mixed = shuffled(cards);
  const pieces = mixed.map((card, i) => add(card, inLine(i, count, 1)).look('breathing'));
  await bringHome({
    pieces,
    targets: places,
    fits: (piece, target) => mixed[pieces.indexOf(piece)] === cards[places.indexOf(target)],
    onHome: (piece) => void piece.look('breathing', false),
  });
  for (const [i, card] of cards.entries()) {
    const hop = pieces[mixed.indexOf(card)].play('hop', 600);
    await Promise.all([hop, texts[i] && say(texts[i])]);
  }
  await star();
  await leaveAll([...pieces, ...places]);
}

/** One scene alone has no order but that of its own pictures. */
async function overview(shown: Part[]) {
  const [only] = shown;
  if (shown.length > 1)
    await order(
      shown.map(({ id }) => steps[id][best[id]]),
      shown.map(({ says }) => says),
    );
  else if (only) await order(steps[only.id], [only.says]);
}

export default game(2, async () => {
  const halves = [day.morning, day.evening];
  const all = halves.flat();
  const isShown = ({ id }: Part) => start.settings[`item_scene_${id}`] !== true;
  // Where the parent has hidden all of the day, the game still has something to play.
  const shown = (part: Part[]) => (all.some(isShown) ? part.filter(isShown) : part);
  // Half a day is played like a scene that the child has picked: both stars can be won.
  const left = halves.every((part) => part.some(isShown)) ? undefined : all.find(isShown);
  const chosen = all.find(({ id }) => id === start.settings.scene) ?? left;
  const isEvening = chosen && day.evening.includes(chosen);
  backdrop(glow(isEvening ? '#8f8be0' : '#ffc765'));
  void help(
    'What comes first?|Önce hangisi?|Qu’est-ce qui vient d’abord ?|Was kommt zuerst?|¿Qué va primero?',
  );
  if (chosen) {
    await order(steps[chosen.id], [chosen.says]);
    await overview(shown(isEvening ? day.evening : day.morning));
    return;
  }
  // Without a scene it is the whole day.
  await overview(shown(day.morning));
  backdrop(glow('#8f8be0'));
  await overview(shown(day.evening));
});
