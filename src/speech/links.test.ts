import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { URI_HOMEPREFIX, URI_PREFIX } from './links.ts';

const hostForm = `dodudavuvoda://${SPEECH_HOST}`;

test.each([
  ['dodudavuvoda://home', true, 'home'],
  [`${hostForm}/home?tab=pathway`, true, 'home?tab=pathway'],
  [`${hostForm}/`, true, ''],
  [`${hostForm}?tab=lp`, true, '?tab=lp'],
  [`${hostForm}/exercise/moo`, false, 'exercise/moo'],
  ['dodudavuvoda://category/animals', false, 'category/animals'],
  [`${hostForm}/homework`, false, 'homework'],
  [`${hostForm}.other/home`, false, `${SPEECH_HOST}.other/home`],
])('%s leads home: %s', (link, isHome, path) => {
  expect([URI_HOMEPREFIX.test(link), link.replace(URI_PREFIX, '')]).toEqual([isHome, path]);
});
