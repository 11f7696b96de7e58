import { expect, test } from 'vitest';
import type { UserFavoritePhrase } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toTimestamp } from '#messages/time.ts';
import { groupPhrases } from './phraseGroups.ts';

test('groups phrases by age, and includes those older than a week only if `hasEarlier` is true', () => {
  const now = Date.UTC(2026, 5, 15);
  const createPhrase = (id: string, hoursAgo: number): UserFavoritePhrase => ({
    id,
    items: [],
    addedAt: toTimestamp(now - hoursAgo * 3_600_000),
  });
  const phrases = [
    createPhrase('old', 24 * 8),
    createPhrase('b', 30),
    createPhrase('a', 2),
    createPhrase('c', 72),
  ];
  const groups = (hasEarlier: boolean) =>
    groupPhrases(phrases, now, hasEarlier).map(
      ({ group, data }) => `${group}: ${data.map(({ id }) => id)}`,
    );
  const recent = ['today: a', 'yesterday: b', 'thisWeek: a,b,c'];
  expect(groups(false)).toEqual(recent);
  expect(groups(true)).toEqual([...recent, 'earlier: old']);
});
