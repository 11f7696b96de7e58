import { expect, test } from 'vitest';
import { SPEECH_HOST } from '#sdk/settings.ts';
import { URI_HOMEPREFIX, URI_PREFIX } from './links.ts';

const linkWithHost = `dodudavuvoda://${SPEECH_HOST}`;

test.each([
  ['dodudavuvoda://home', true, 'home'],
  [`${linkWithHost}/home?tab=pathway`, true, 'home?tab=pathway'],
  [`${linkWithHost}/`, true, ''],
  [`${linkWithHost}?tab=lp`, true, '?tab=lp'],
  [`${linkWithHost}/exercise/moo`, false, 'exercise/moo'],
  ['dodudavuvoda://category/animals', false, 'category/animals'],
  [`${linkWithHost}/homework`, false, 'homework'],
  [`${linkWithHost}.other/home`, false, `${SPEECH_HOST}.other/home`],
])('checks whether %s is a link to the home page: %s', (link, isHome, path) => {
  expect([URI_HOMEPREFIX.test(link), link.replace(URI_PREFIX, '')]).toEqual([isHome, path]);
});
