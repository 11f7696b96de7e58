import type { UserFavoritePhrase } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toMsOptional } from '#messages/time.ts';

export type PhraseGroup = 'today' | 'yesterday' | 'thisWeek' | 'earlier';

const DAY_SECONDS = 86_400;

/** In seconds: more than the first value, less than the second. */
const ageRanges: Record<Exclude<PhraseGroup, 'earlier'>, readonly [number, number]> = {
  today: [-1000, DAY_SECONDS],
  yesterday: [DAY_SECONDS + 1, 2 * DAY_SECONDS],
  thisWeek: [-1000, 7 * DAY_SECONDS],
};

/** This many recent phrases are never deleted for their age: with a wrong clock, all could seem old. */
const MIN_KEPT_PHRASES = 300;
/**
 * For all long phrases together. They could fill the storage: a sentence that is never cleared has hundreds
 * of words, and is saved as another phrase whenever it is spoken with a new word.
 */
const MAX_LONG_PHRASE_WORDS = 30_000;
/** Phrases with more words count as long. Others are deleted only for their age. */
const LONG_PHRASE_WORDS = 50;

const withTimes = (phrases: readonly UserFavoritePhrase[]) =>
  phrases.map((phrase) => ({ phrase, time: toMsOptional(phrase.addedAt) }));

/** Returns the phrases to delete, since a child may say hundreds a day, for years. */
export function outdatedPhrases(
  phrases: readonly UserFavoritePhrase[],
  now: number,
): UserFavoritePhrase[] {
  let longPhraseWords = 0;
  // Phrases that were saved while the clock was wrong may have a future date. They must not displace today's.
  const nearestFirst = withTimes(phrases).sort(
    (a, b) => Math.abs(now - a.time) - Math.abs(now - b.time),
  );
  return nearestFirst.flatMap(({ phrase, time }, index) => {
    const isLong = phrase.items.length > LONG_PHRASE_WORDS;
    if (isLong) longPhraseWords += phrase.items.length;
    const isOld = (now - time) / 1000 >= ageRanges.thisWeek[1];
    return (isLong && longPhraseWords > MAX_LONG_PHRASE_WORDS) ||
      (isOld && index >= MIN_KEPT_PHRASES)
      ? phrase
      : [];
  });
}

/** Returns the newest first. "thisWeek" includes the phrases of today and yesterday. */
export function groupPhrases(
  phrases: readonly UserFavoritePhrase[],
  now: number,
  hasEarlier: boolean,
): { group: PhraseGroup; data: UserFavoritePhrase[] }[] {
  const sorted = withTimes(phrases)
    .sort((a, b) => b.time - a.time)
    .map(({ phrase, time }) => ({ phrase, age: (now - time) / 1000 }));
  const findEntries = (group: keyof typeof ageRanges) => {
    const [minAge, maxAge] = ageRanges[group];
    return sorted.filter(({ age }) => age > minAge && age < maxAge);
  };
  const week = findEntries('thisWeek');
  const groups = [
    { group: 'today', entries: findEntries('today') },
    { group: 'yesterday', entries: findEntries('yesterday') },
    { group: 'thisWeek', entries: week },
    {
      group: 'earlier',
      entries: hasEarlier ? sorted.filter((entry) => !week.includes(entry)) : [],
    },
  ] as const;
  return groups
    .filter(({ entries }) => entries.length > 0)
    .map(({ group, entries }) => ({ group, data: entries.map(({ phrase }) => phrase) }));
}
