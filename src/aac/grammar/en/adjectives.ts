import { countSyllables, endsInCvc } from './letters.ts';

/** `c` is the comparative, `s` the superlative and `a` the adverb; "" if the adjective has none. */
interface Forms {
  c?: string;
  s?: string;
  a?: string;
}

/** These take "more" and "most", and have no adverb. */
const participles = ['scared', 'tired', 'bored', 'surprised'];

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
  ...participles.map((text): [string, Forms] => [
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

function inflectDegree(text: string, degree: 'c' | 's'): string {
  const { more, er, r } = endings[degree];
  const syllables = countSyllables(text) ?? 5;
  const endsInY = text.endsWith('y');
  // "happier", but "more beautiful"
  if (syllables > (endsInY ? 2 : 1) || text.includes(' ')) return `${more} ${text}`;
  if (endsInY) return `${text.slice(0, -1)}i${er}`;
  if (text.endsWith('e')) return text + r;
  const isDoubled = endsInCvc(text) && !text.endsWith('w');
  return text + (isDoubled ? text.at(-1) : '') + er;
}

function adverbOf(text: string): string {
  if (text.endsWith('y')) return `${text.slice(0, -1)}ily`;
  if (text.endsWith('le')) return `${text.slice(0, -1)}y`;
  return text + (text.endsWith('ic') ? 'ally' : 'ly');
}

/** Returns "" for forms that the adjective doesn't have. */
export function adjectiveForms(text: string) {
  const exception = irregularAdjectives.get(text);
  const comparative = exception?.c ?? inflectDegree(text, 'c');
  const superlative = exception?.s ?? inflectDegree(text, 's');
  return {
    comparative: comparative && `the ${comparative}`,
    superlative: superlative && `the ${superlative}`,
    adverb: exception?.a ?? adverbOf(text),
  };
}
