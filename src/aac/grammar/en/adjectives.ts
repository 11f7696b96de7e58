import { countSyllables, endsShort } from './letters.ts';

/** Comparative, superlative, adverb; "" where the word has none. */
interface Forms {
  c?: string;
  s?: string;
  a?: string;
}

/** Compared by "more", as they come from verbs. */
const fromVerbs = ['scared', 'tired', 'bored', 'surprised'];

const withoutAdverb =
  'big hot wet sick old short long blue green yellow orange pink purple black white brown difficult yummy yucky silly dirty empty';

const rows: Record<string, Forms> = {
  crooked: { c: 'more crooked', s: 'most crooked' },
  wrinkled: { c: 'more wrinkled', s: 'most wrinkled', a: 'wrinkly' },
  red: { c: 'redder', s: 'reddest', a: '' },
  last: { c: 'later', s: 'latest' },
  'last 2': { c: 'later', s: 'latest' },
  worried: { c: 'more worried', s: 'most worried', a: 'worriedly' },
  tall: { a: 'tall' },
  suprised: { a: 'surprisely' },
  excited: { c: 'more excited', s: 'most excited', a: 'excitedly' },

  good: { c: 'better', s: 'best', a: 'well' },
  bad: { c: 'worse', s: 'worst', a: 'badly' },
  little: { c: 'smaller', s: 'smallest', a: '' },
  lonely: { c: 'lonelier', s: 'loneliest', a: '' },
  quiet: { c: 'quieter', s: 'quietest' },
  shy: { c: 'shyer', s: 'shyest', a: 'shyly' },
  fast: { a: 'fast' },
  late: { a: 'late' },
  hard: { a: 'hard' },
  full: { a: 'fully' },
  broken: { c: '', s: '', a: '' },
  stuck: { c: '', s: '', a: '' },
};

const irregularAdjectives = new Map<string, Forms>([
  ...fromVerbs.map((text): [string, Forms] => [
    text,
    { c: `more ${text}`, s: `most ${text}`, a: '' },
  ]),
  ...withoutAdverb.split(' ').map((text): [string, Forms] => [text, { a: '' }]),
  ...Object.entries(rows),
]);

const endings = {
  c: { more: 'more', er: 'er', r: 'r' },
  s: { more: 'most', er: 'est', r: 'st' },
};

function compare(text: string, degree: 'c' | 's'): string {
  const { more, er, r } = endings[degree];
  const syllables = countSyllables(text) ?? 5;
  const endsInY = text.endsWith('y');
  // Happier, but more beautiful.
  if (syllables > (endsInY ? 2 : 1) || text.includes(' ')) return `${more} ${text}`;
  if (endsInY) return `${text.slice(0, -1)}i${er}`;
  if (text.endsWith('e')) return text + r;
  const doubled = endsShort(text) && !text.endsWith('w');
  return text + (doubled ? text.at(-1) : '') + er;
}

function adverbOf(text: string): string {
  if (text.endsWith('y')) return `${text.slice(0, -1)}ily`;
  if (text.endsWith('le')) return `${text.slice(0, -1)}y`;
  return text + (text.endsWith('ic') ? 'ally' : 'ly');
}

/** A form that the word does not have is "". */
export function adjectiveForms(text: string) {
  const row = irregularAdjectives.get(text);
  const comparative = row?.c ?? compare(text, 'c');
  const superlative = row?.s ?? compare(text, 's');
  return {
    comparative: comparative && `the ${comparative}`,
    superlative: superlative && `the ${superlative}`,
    adverb: row?.a ?? adverbOf(text),
  };
}
