import { expect, test } from 'vitest';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { announceCategory } from './announce.ts';

test("speaks a category's title in the child's language when the app lacks its recording", async () => {
  const nativeRequests = mockDevice();
  const category = GameCategory.create({
    labels: { announceSound: 'colours.mp3' },
    locales: [{ language: 'tr', title: 'Renkler' }],
  });
  announceCategory(category, 'tr');
  expect(nativeRequests).toContainEqual({
    kind: 'speech',
    what: 'Renkler',
    detail: { language: 'tr-TR' },
  });
});
