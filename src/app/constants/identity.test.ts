import { expect, it } from 'vitest';
import { deviceinfo } from '#sdk/native/device.ts';
import { Edition } from './identity.ts';

it('selects the default if the entry of the edition is missing or falsy', () => {
  deviceinfo.edition = 'school';
  expect(Edition.select({ kid: 1, default: 2 })).toBe(2);
  expect(Edition.select({ school: '', default: 'text' })).toBe('text');
  expect(Edition.select<string[]>({ school: [], default: ['a'] })).toEqual([]);
  expect(Edition.select({ kid: 1 })).toBeUndefined();
});
