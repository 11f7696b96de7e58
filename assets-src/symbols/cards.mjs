import { core } from './core.mjs';
import * as deeds from './deeds.mjs';
import { folders } from './folders.mjs';
import * as folk from './folk.mjs';
import { arrow, at, colours, emoji } from './parts.mjs';
import * as things from './things.mjs';
import * as words from './words.mjs';

const drawn = Object.assign(
  {},
  core,
  ...[folk, deeds, things, words].flatMap(Object.values),
  folders,
);

/** The deed, smaller, over the arrow that leads back. */
const done = (deed) => () =>
  at(4, 0, 0.76, typeof drawn[deed] === 'string' ? emoji(drawn[deed]) : drawn[deed]()) +
  arrow([28, 28.4], [4, 28.4], { colour: colours.purple, width: 3.4 });

export const cards = {
  ...drawn,
  came: done('come'),
  went: done('go'),
  fell: done('fall'),
  broke: done('break'),
  gave: done('give'),
  took: done('get'),
};
