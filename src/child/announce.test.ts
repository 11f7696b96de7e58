import { expect, test } from 'vitest';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { pretend } from '../../shell/testing/device.ts';
import { announceCategory } from './announce.ts';

test("a category without a recording is said in the child's language", async () => {
  const asked = pretend();
  const category = GameCategory.create({
    labels: { announceSound: 'colours.mp3' },
    locales: [{ language: 'tr', title: 'Renkler' }],
  });
  announceCategory(category, 'tr');
  expect(asked).toContainEqual({
    kind: 'speech',
    what: 'Renkler',
    detail: { language: 'tr-TR' },
  });
});
