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

/** The newest first. What was said today was also said this week. */
export function groupPhrases(
  phrases: readonly UserFavoritePhrase[],
  now: number,
  hasEarlier: boolean,
): { group: PhraseGroup; data: UserFavoritePhrase[] }[] {
  const sorted = phrases
    .map((phrase) => ({ phrase, at: toMsOptional(phrase.addedAt) }))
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
