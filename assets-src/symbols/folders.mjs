/*
 * Maps each folder name to a picture composed of smaller drawings on a 32-unit square. Many
 * entries are functions, so their markup is built only when they are called; others are plain
 * strings of the kind that put takes as its first argument, or values taken over from the other
 * symbol modules. Code that reads the map therefore has to accept both functions and strings.
 * Parts are joined with +, and a later part is painted over an earlier one, so the order within an
 * expression decides what lies in front.
 */
import { actions, play, wish } from './actions.mjs';
import { core } from './core.mjs';
import { folk } from './folk.mjs';
import { people, toy } from './named.mjs';
import { at, ball, block, bubble, colours, emoji, figure, glass, question } from './parts.mjs';
import { describe } from './words.mjs';

const { blue, green, red } = colours;
const put = emoji;
/**
 * Shrinks a whole symbol: the scale is size / 32, so size 17 gives about 0.53. Pass the function
 * itself and not its markup, because it is called here.
 */
const small = (drawing, x, y, size) => at(x, y, size / 32, drawing());

/**
 * The people folder stores folk.family uncalled, so it shares one drawing with the family symbol.
 * In folder-body, replaceAll works on the finished markup as text and recolours each exact
 * occurrence of that colour code.
 */
export const folders = {
  'folder-core': () =>
    block(8.4, 8.4, 13, red) +
    block(23.6, 8.4, 13, blue) +
    block(8.4, 23.6, 13, green) +
    block(23.6, 23.6, 13, '#ffc21a'),
  'folder-food': () =>
    put('bread', -1, 8, 19) + put('red-apple', 14, -1, 17) + put('cheese-wedge', 14, 14, 18),
  'folder-drinks': () =>
    glass(8, 6, 20, '#ff9a2e', { straw: red }) + put('beverage-box', 14, 10, 20),
  'folder-play': () => toy(10, 10, 19) + ball(24.6, 9, 6.4) + put('racing-car', 10, 13, 21),
  'folder-people': folk.family,
  'folder-feelings': () =>
    put('grinning-face', 0, 0, 17) + put('pouting-face', 15, 2, 17) + put('crying-face', 6, 15, 17),
  'folder-wrong': 'warning',
  'folder-happened': () => at(-0.6, 6, 0.78, actions.break()) + question(19, -1, 15),
  'folder-places': () => put('house', -1, 7, 20) + put('deciduous-tree', 14, 10, 19),
  'folder-talk': () =>
    bubble('', { x: 12, y: 8, rx: 10, ry: 6.4, tail: [6, 18], colour: '#bcd9ff' }) +
    bubble('', { x: 20, y: 21, rx: 10, ry: 6.4, tail: [25, 31], colour: '#ffd0ea' }),
  'folder-questions': 'red-question-mark',
  'folder-actions': () =>
    small(play.run, 0, 0, 17) + small(play.jump, 15.6, 0, 17) + small(actions.read, 7.6, 15, 17),
  'folder-wishes': wish(
    () =>
      put('fork-and-knife-with-plate', 0, -13, 21) +
      put('cup-with-straw', 10, 5, 21) +
      put('teddy-bear', 0, 23, 21),
  ),
  'folder-body': () =>
    figure({
      ...people.i,
      y: 6.8,
      size: 1,
      arms: [
        [-8, 11],
        [8, 11],
      ],
      trousers: colours.skin,
    }).replaceAll('#9a5b3c', colours.skin),
  'folder-clothes': () => put('t-shirt', -1, -2, 22) + put('jeans', 13, 10, 22),
  'folder-animals': () => put('dog-face', 0, 0, 20) + put('cat-face', 13, 13, 19),
  'folder-school': () => put('backpack', 0, 4, 26) + put('pencil', 16, 0, 16),
  'folder-time': () => put('calendar', 0, 0, 22) + put('alarm-clock', 13, 13, 19),
  'folder-describe': describe.big,
  'folder-little': core.and,
  'folder-house': () => put('couch-and-lamp', 0, 0, 22) + put('chair', 16, 13, 18),
  'folder-world': () =>
    put('sun', -1, -1, 17) + put('deciduous-tree', 13, 2, 20) + put('automobile', -1, 14, 18),
};
