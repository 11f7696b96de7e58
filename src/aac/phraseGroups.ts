import type { UserFavoritePhrase } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toMsOptional } from '#messages/time.ts';

export type PhraseGroup = 'today' | 'yesterday' | 'thisWeek' | 'earlier';

const DAY = 86_400;

/** Ages in seconds, both bounds excluded. */
const windows: Record<Exclude<PhraseGroup, 'earlier'>, readonly [number, number]> = {
  today: [-1000, DAY],
  yesterday: [DAY + 1, 2 * DAY],
  thisWeek: [-1000, 7 * DAY],
};

/** A wrong clock must not take all of them away. */
const ALWAYS_KEPT = 300;
/** A sentence that nobody clears has hundreds of words, and may be said anew after each of them. */
const MOST_WORDS = 30_000;
/** They must not cost what else was said in the week, which is never as long. */
const LONG = 50;

const dated = (phrases: readonly UserFavoritePhrase[]) =>
  phrases.map((phrase) => ({ phrase, at: toMsOptional(phrase.addedAt) }));

/** Recent phrases that need no room any more. A child may say hundreds a day, for years. */
export function outdatedPhrases(
  phrases: readonly UserFavoritePhrase[],
  now: number,
): UserFavoritePhrase[] {
  let words = 0;
  // After a wrong clock some lie ahead, where they must not cover what is said now
  const nearestFirst = dated(phrases).sort(
    (one, other) => Math.abs(now - one.at) - Math.abs(now - other.at),
  );
  return nearestFirst.flatMap(({ phrase, at }, place) => {
    const isLong = phrase.items.length > LONG;
    if (isLong) words += phrase.items.length;
    const isOld = (now - at) / 1000 >= windows.thisWeek[1];
    return (isLong && words > MOST_WORDS) || (isOld && place >= ALWAYS_KEPT) ? phrase : [];
  });
}

/** The newest first. What was said today was also said this week. */
export function groupPhrases(
  phrases: readonly UserFavoritePhrase[],
  now: number,
  hasEarlier: boolean,
): { group: PhraseGroup; data: UserFavoritePhrase[] }[] {
  const sorted = dated(phrases)
    .sort((a, b) => b.at - a.at)
    .map(({ phrase, at }) => ({ phrase, age: (now - at) / 1000 }));
  const within = (group: keyof typeof windows) => {
    const [low, high] = windows[group];
    return sorted.filter(({ age }) => age > low && age < high);
  };
  const week = within('thisWeek');
  const groups = [
    { group: 'today', found: within('today') },
    { group: 'yesterday', found: within('yesterday') },
    { group: 'thisWeek', found: week },
    { group: 'earlier', found: hasEarlier ? sorted.filter((one) => !week.includes(one)) : [] },
  ] as const;
  return groups
    .filter(({ found }) => found.length > 0)
    .map(({ group, found }) => ({ group, data: found.map(({ phrase }) => phrase) }));
}
