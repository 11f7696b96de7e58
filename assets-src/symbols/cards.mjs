import { core } from './core.mjs';
import * as deeds from './deeds.mjs';
import { folders } from './folders.mjs';
import * as folk from './folk.mjs';
import * as things from './things.mjs';
import * as words from './words.mjs';

export const cards = Object.assign(
  {},
  core,
  ...[folk, deeds, things, words].flatMap(Object.values),
  folders,
);
