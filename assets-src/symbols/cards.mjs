import * as actions from './actions.mjs';
import { core } from './core.mjs';
import { folders } from './folders.mjs';
import * as folk from './folk.mjs';
import { arrow, at, colours, emoji } from './parts.mjs';
import * as things from './things.mjs';
import * as words from './words.mjs';

const symbols = Object.assign(
  {},
  core,
  ...[folk, actions, things, words].flatMap(Object.values),
  folders,
);

/** Returns the verb's symbol above an arrow that points back. */
const pastTense = (verb) => () =>
  at(4, 0, 0.76, typeof symbols[verb] === 'string' ? emoji(symbols[verb]) : symbols[verb]()) +
  arrow([28, 28.4], [4, 28.4], { colour: colours.purple, width: 3.4 });

export const cards = {
  ...symbols,
  came: pastTense('come'),
  went: pastTense('go'),
  fell: pastTense('fall'),
  broke: pastTense('break'),
  gave: pastTense('give'),
  took: pastTense('get'),
};
