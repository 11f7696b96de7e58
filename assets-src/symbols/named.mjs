/*
 * Builds the markup for digits, tenses, pronouns, grammar marks and icons for actions such as copy
 * and share, and holds the people that other symbol modules draw with. Factories such as tense,
 * timeSymbol and pronounForms turn a time or a person into drawing functions, which the last map
 * collects by key. timeStyles is shared by the tense marks, the clocks and the thought bubbles, so
 * a time looks alike in them. The factories run while the module loads and have to be initialised
 * before the place that calls them; the drawings follow when an entry is called.
 */
import {
  arrow,
  at,
  block,
  box,
  bubble,
  bust,
  circle,
  colours,
  cross,
  darker,
  emoji,
  line,
  path,
  thought,
  worn,
} from './parts.mjs';

const { blue, green, orange, purple, pink, red, grey, light, white, ink, skin } = colours;

/** The horizontal position and the colour of each time, the same in all symbols. */
const timeStyles = { past: [5.5, purple], now: [16, green], future: [26.5, orange] };

/**
 * Draws all three times and singles out the marked one: for now, the circle at x 16 becomes green
 * with radius 3.6, while the others stay grey at 1.9. A name that is not in timeStyles marks
 * nothing and raises no error here.
 */
const timeline = (markedTime, y) =>
  line(`M3 ${y}L29 ${y}`, light, 1.6) +
  Object.entries(timeStyles)
    .map(([time, [x, colour]]) =>
      circle(x, y, time === markedTime ? 3.6 : 1.9, time === markedTime ? colour : grey),
    )
    .join('');

/** Marks for a completed action (tick), an ongoing one (circular arrow), or both. */
const aspects = {
  simple: (colour) => circle(0, 0, 7, colour),
  perfect: (colour) => circle(0, 0, 7, colour) + line('M-3.4 0.2L-1 2.8L3.6 -2.6', white, 2.2),
  // circularArrow is initialised further down, which works because the name is only looked up when
  // this function runs.
  continuous: (colour) => circularArrow(colour) + circle(0, 0, 3, colour),
  // There is no disc behind this tick, so it takes the colour of the time instead of white.
  perfectContinuous: (colour) =>
    circularArrow(colour) + line('M-2.7 0.2L-0.8 2.2L2.8 -2', colour, 2.2),
};
/**
 * The arc has radius 7.2 and goes the long way round, which leaves a small gap on the right where
 * the triangle forms the arrowhead. It is drawn around the origin, so the caller has to place it
 * with at.
 */
const circularArrow = (colour) =>
  line('M6.6 -3A7.2 7.2 0 1 0 7.2 1', colour, 2.4) + path('M9.8 -4.8L8 0.6L3.6 -2.6Z', colour);

/**
 * Both arguments must be keys of the tables above. A wrong one fails only when the symbol is
 * drawn, not when the map is built.
 */
const tense = (time, aspect) => () => {
  // The mark stays near its time, but its x is limited to 9.5 to 20.5, because a disc of radius 7
  // at scale 1.1 reaches 7.7 to each side. At 5.5 the past would start at -2.2; moved to 9.5 it
  // starts at 1.8. The timeline below keeps the true positions.
  const [x, colour] = timeStyles[time];
  return (
    at(Math.min(Math.max(x, 9.5), 20.5), 11, 1.1, aspects[aspect](colour)) + timeline(time, 26)
  );
};
/**
 * The mark has a fixed place in the bubble, so only its colour and the timeline tell the time. The
 * timeline is scaled as well: y 27 ends up at 7 + 0.8 * 27 = 28.6.
 */
const hypothetical = (time, aspect) => () =>
  thought(at(17, 11.5, 0.92, aspects[aspect](timeStyles[time][1]))) +
  at(3.5, 7, 0.8, timeline(time, 27));

const clock = (colour) =>
  circle(16, 12, 11, colour) + circle(16, 12, 8.4, white) + line('M16 6.8L16 12L19.6 14', ink, 1.8);
/**
 * The arrow is passed as a function of the colour, so that it matches the rim of the clock. Its
 * direction carries the meaning: left for past, down for now, right for future.
 */
const timeSymbol = (name, drawArrow) => () => {
  const colour = timeStyles[name][1];
  return clock(colour) + drawArrow(colour);
};

// Each person has the same colours and hair in all symbols.
export const people = {
  i: { shirt: blue, hair: 'short' },
  he: { shirt: green, hair: 'short', tint: colours.dark },
  she: { shirt: pink, hair: 'long' },
  other: { shirt: orange, hair: 'short', tint: '#d98a2b' },
  mum: { shirt: purple, hair: 'long', tint: colours.dark },
  dad: {
    shirt: '#0f9aa3',
    hair: 'short',
    tint: colours.dark,
    mouth: 'none',
    extra: worn.beard(colours.dark),
  },
  grandma: { shirt: '#d4588f', hair: 'bun', tint: '#b9b6c6', extra: worn.glasses },
  grandpa: { shirt: '#7a9a3a', hair: 'bald', tint: '#b9b6c6', extra: worn.moustache('#b9b6c6') },
};
/** Removes the colour of a bystander, so that the other person stands out. */
export const pale = (person) => ({ ...person, shirt: '#c3ccd8' });
/**
 * Converts a centre into the top left corner that emoji expects: toy(16, 23, 15) places the bear
 * at (8.5, 15.5).
 */
export const toy = (x, y, size) => emoji('teddy-bear', x - size / 2, y - size / 2, size);
/**
 * The emoji itself points left, so the option is inverted: by default the hand is mirrored and
 * points right, and flip: true leaves it pointing left.
 */
export const pointing = (x, y, size, { flip = false } = {}) =>
  emoji('backhand-index-pointing-left', x, y, size, { flip: !flip });

/**
 * These are paths for a stroke and not for a fill, so line decides their thickness and colour.
 * They share a height of about 6 to 25.5, which keeps the digits level with each other.
 */
export const digit = {
  1: 'M11.5 10L17 6L17 25.5',
  2: 'M11 11Q11 6 16 6T21 11Q21 14 17 18L11 25L21.5 25',
  3: 'M11 8.5Q13 6 16 6Q20.5 6 20.5 10.5T15 15.2Q21.5 15.2 21.5 20.2T16 25.5Q12 25.5 10.5 22.5',
  4: 'M18.5 25.5L18.5 6L10 19.5L22.5 19.5',
  5: 'M20.5 6.5L12.5 6.5L11.5 14.5Q13.5 13 16 13Q21.5 13 21.5 19T16 25.5Q12.5 25.5 10.5 23',
  6: 'M19.5 6.5Q10.5 11 10.5 19.5Q10.5 25.5 16 25.5T21.5 19.8T16 14.2T10.7 18',
  7: 'M10.5 6.5L21.5 6.5L14 25.5',
  8: 'M16 15Q11.5 15 11.5 10.5T16 6T20.5 10.5T16 15Q10.5 15 10.5 20.2T16 25.5T21.5 20.2T16 15',
  9: 'M12.5 25.5Q21.5 21 21.5 12.2Q21.5 6.2 16 6.2T10.5 12T16 17.6T21.3 13.8',
  0: 'M16 6Q10.8 6 10.8 15.8T16 25.5T21.2 15.8T16 6',
};
const onDisc = (body) => circle(16, 16, 14.5, blue) + body;
const numbers = Object.fromEntries(
  [2, 3, 4, 5, 6, 7, 8, 9].map((n) => [n, () => onDisc(line(digit[n], white, 3.4))]),
);

/** A toy, and the arms of the person behind it who hugs it. */
const hugged = (shirt) =>
  toy(16, 23, 15) +
  line('M6.6 22L10.4 27.4M25.4 22L21.6 27.4', darker(shirt, 0.18), 4.4) +
  circle(11.8, 27.4, 2.6, skin) +
  circle(20.2, 27.4, 2.6, skin);

/** Symbols for the forms of a pronoun, such as "they", "them", "their" and "theirs". */
const pronounForms = (person) => ({
  subject: () =>
    bust({ ...person, x: 12, y: 10.5, size: 1.6 }) + pointing(17, 12, 15, { flip: true }),
  // The person moves to the right to make room for the arrow, which ends at them: they receive the
  // action.
  object: () =>
    bust({ ...person, x: 21, y: 11.5, size: 1.5 }) + arrow([2.5, 16], [11.5, 16], { width: 3.2 }),
  possessive: () => bust({ ...person, x: 11.5, y: 10.5, size: 1.5 }) + toy(23.5, 23, 17),
  // The sleeves take their colour from person.shirt, so the person must have one.
  possessivePronoun: () =>
    bust({ ...person, y: 9.5, size: 1.6, eyes: 'happy' }) + hugged(person.shirt),
});

const self = people.i;
/**
 * Works for at most three members: the offsets are -8, 8 and 0, and a fourth would get NaN as its
 * x. The third stands in the middle, 3 units lower and in front. The spacing shrinks with the
 * size: by default the first member is at 16 - 8 * 1.12 * 0.9, about 7.9.
 */
export const group = (members, { x = 16, y = 11.5, size = 1.12 } = {}) =>
  members
    .map((person, i) =>
      bust({ ...person, x: x + [-8, 8, 0][i] * size * 0.9, y: y + (i === 2 ? 3 : 0), size }),
    )
    .join('');
/**
 * The order counts, because group puts the last member in front: here that is the speaker, and in
 * the next list another person.
 */
const us = [people.he, people.she, self];
const them = [people.he, people.she, people.other];

/** The same forms for a group of people. `drawSubject` draws "we" or "they". */
const groupForms = (members, drawSubject) => ({
  subject: drawSubject,
  object: () => group(members, { x: 19.8, size: 0.86 }) + arrow([2, 16], [8.6, 16], { width: 2.8 }),
  possessive: () => group(members, { x: 14, y: 8.5, size: 0.95 }) + toy(24.5, 24, 15),
  possessivePronoun: () =>
    group(members, { y: 8, size: 1.1 }) +
    toy(16, 24, 15) +
    circle(11, 27, 2.3, skin) +
    circle(21, 27, 2.3, skin),
});
const we = groupForms(us, () => circle(16, 16, 15, '#bcd9ff') + group(us, { size: 0.95, y: 11 }));
const they = groupForms(
  them,
  () => group(them, { x: 12.5, y: 8.5, size: 0.9 }) + pointing(16, 15.5, 16, { flip: true }),
);

const he = pronounForms(people.he);
const she = pronounForms(people.she);

/**
 * Fill and rim are separate, so the empty star keeps the golden outline of the filled one.
 */
const star = (fill, rim) => () =>
  path('M16 3.2L19.9 11.6L29 12.7L22.3 19L24 28L16 23.5L8 28L9.7 19L3 12.7L12.1 11.6Z', fill, {
    stroke: rim,
    'stroke-width': 2.4,
    'stroke-linejoin': 'round',
  });
const paper = (x, y) => box(x, y, 18, 21, 3, white, { stroke: blue, 'stroke-width': 2.2 });

/**
 * From a1 to d3 the letter gives the aspect and the digit the time, so b3 is the future perfect.
 * The e keys do not follow this: e4 is now with the simple aspect.
 */
export const named = {
  ...numbers,
  // Both digits are scaled by 0.8 and shifted down by 3.2, which keeps them centred, since 3.2 +
  // 0.8 * 16 = 16. The wider stroke of 3.8 shrinks to about 3, close to the 3.4 of the single
  // digits.
  10: () =>
    onDisc(
      at(-3, 3.2, 0.8, line('M9 10L13 6.2L13 25.5', white, 3.8)) +
        at(6.2, 3.2, 0.8, line(digit[0], white, 3.8)),
    ),

  a1: tense('past', 'simple'),
  a2: tense('now', 'simple'),
  a3: tense('future', 'simple'),
  b1: tense('past', 'perfect'),
  b2: tense('now', 'perfect'),
  b3: tense('future', 'perfect'),
  c1: tense('past', 'perfectContinuous'),
  c2: tense('now', 'perfectContinuous'),
  c3: tense('future', 'perfectContinuous'),
  d1: tense('past', 'continuous'),
  d2: tense('now', 'continuous'),
  d3: tense('future', 'continuous'),
  e1: hypothetical('past', 'perfect'),
  e3: hypothetical('past', 'perfectContinuous'),
  e4: hypothetical('now', 'simple'),
  past: timeSymbol('past', (c) => arrow([27, 27], [5, 27], { colour: c, width: 2.8 })),
  now: timeSymbol('now', (c) => arrow([16, 20.5], [16, 29.4], { colour: c, width: 3 })),
  future: timeSymbol('future', (c) => arrow([5, 27], [27, 27], { colour: c, width: 2.8 })),

  not: () => cross(16, 16, 34),
  plural: () => block(10, 10, 11) + block(22, 10, 11) + block(10, 22, 11) + block(22, 22, 11),
  adjective: () => block(16, 22, 10),
  comperative: () => block(7.5, 22, 10, grey) + block(22, 19, 16),
  superlative: () =>
    block(4.5, 24.5, 7, grey) +
    block(12.4, 23, 10, grey) +
    block(24.4, 19, 14) +
    emoji('crown', 18.4, 0.5, 12),
  can: () => emoji('flexed-biceps'),
  please: () => emoji('folded-hands'),
  hello: () => emoji('waving-hand'),

  // The sleeve, hand and thumb are painted over the chest, so the person points at themselves.
  i: () =>
    bust({ ...self, y: 10.5, size: 1.6 }) +
    line('M25 24.5L23.4 29L17.5 25.8', darker(self.shirt, 0.18), 4.4) +
    circle(15.8, 25, 2.7, skin) +
    line('M15 24L12.6 22.8', skin, 1.9),
  me: pronounForms(self).object,
  my: pronounForms(self).possessive,
  mine: pronounForms(self).possessivePronoun,
  you: () => emoji('index-pointing-at-the-viewer'),
  your: () => emoji('index-pointing-at-the-viewer', -1, 0, 22) + toy(23.5, 23, 17),
  yours: () => toy(16, 10.5, 20) + emoji('palm-up-hand', 3, 10, 25),
  he: he.subject,
  him: he.object,
  his: he.possessive,
  she: she.subject,
  her: she.object,
  hers: she.possessivePronoun,
  it: () => block(11, 19, 16) + pointing(15, 5, 17, { flip: true }),
  its: () => emoji('dog', 0, -1, 25) + emoji('bone', 17, 17, 15),
  we: we.subject,
  us: we.object,
  our: we.possessive,
  ours: we.possessivePronoun,
  they: they.subject,
  them: they.object,
  their: they.possessive,
  theirs: they.possessivePronoun,
  that: () => pointing(0, 10, 19) + block(25.5, 14, 10),

  'arrow-next': () => arrow([5, 16], [27, 16], { colour: blue, width: 5 }),
  'arrow-prev': () => arrow([27, 16], [5, 16], { colour: blue, width: 5 }),
  clear: () => emoji('wastebasket'),
  close: () => circle(16, 16, 14, '#6b7280') + line('M11 11L21 21M21 11L11 21', white, 4),
  // The second sheet covers part of the first, and the lines of text lie on the front sheet only.
  copy: () =>
    paper(3, 2) +
    paper(11, 9) +
    line('M15.5 16L24.5 16M15.5 20.5L24.5 20.5M15.5 25L20.5 25', blue, 1.9),
  delete: () =>
    path('M10.5 5L27 5Q30 5 30 8L30 24Q30 27 27 27L10.5 27L2 16Z', orange, {
      stroke: orange,
      'stroke-width': 2,
      'stroke-linejoin': 'round',
    }) + line('M14.5 11.5L23.5 20.5M23.5 11.5L14.5 20.5', white, 3.4),
  edit: () => emoji('pencil'),
  emptyStar: star(white, '#f5a800'),
  filledStar: star('#ffc21a', '#f5a800'),
  favorites: star('#ffc21a', '#f5a800'),
  keyboard: () => emoji('keyboard'),
  // The letters are drawn as strokes, so the icon does not depend on a font.
  pdf: () =>
    path('M6 2L20 2L27 9L27 30L6 30Z', white, {
      stroke: red,
      'stroke-width': 2.2,
      'stroke-linejoin': 'round',
    }) +
    path('M20 2L20 9L27 9Z', red) +
    box(2, 14, 28, 11, 2.4, red) +
    line(
      'M6.6 22.4L6.6 16.8L8.6 16.8Q10.6 16.8 10.6 18.5T8.6 20.2L6.6 20.2M13.8 16.8L13.8 22.4L15.2 22.4Q18 22.4 18 19.6T15.2 16.8ZM21.4 22.4L21.4 16.8L25.4 16.8M21.4 19.6L24.8 19.6',
      white,
      1.5,
    ),
  // The arrowhead sits at the start of the arc, so the circle around the clock hands seems to run
  // backwards.
  recentPhrases: () =>
    bubble(
      line('M16 6.5L16 12.4L20.4 14.6', blue, 2.6) +
        line('M8.6 9A8.2 8.2 0 1 1 8 14.4', blue, 2.4) +
        path('M5 6.5L11.6 9.8L6.2 13.4Z', blue),
      { y: 13, ry: 11.4 },
    ),
  settings: () => emoji('gear'),
  share: () =>
    line('M10.5 13L6 13L6 28.5L26 28.5L26 13L21.5 13', blue, 3) +
    line('M16 20L16 4M10.5 9L16 3.5L21.5 9', blue, 3),
};
