import { countSyllables, endsShort } from './letters.ts';

/** Comparative, superlative, adverb; "" where the word has none. */
interface Forms {
  c?: string;
  s?: string;
  a?: string;
}

const irregularAdjectives = new Map<string, Forms>(
  Object.entries({
    crooked: { c: 'more crooked', s: 'most crooked' },
    wrinkled: { c: 'more wrinkled', s: 'most wrinkled', a: 'wrinkly' },
    red: { c: 'redder', s: 'reddest' },
    yummy: { c: 'yummier', s: 'yummiest' },
    yucky: { c: 'yuckier', s: 'yuckiest' },
    ugly: { c: 'uglier', s: 'ugliest' },
    last: { c: 'later', s: 'latest' },
    'last 2': { c: 'later', s: 'latest' },
    worried: { a: 'worrily' },
    tall: { a: 'tall' },
    suprised: { a: 'surprisely' },
    excited: { a: 'excitingly' },
  }),
);

const endings = {
  c: { more: 'more', er: 'er', r: 'r' },
  s: { more: 'most', er: 'est', r: 'st' },
};

function compare(text: string, degree: 'c' | 's'): string {
  const { more, er, r } = endings[degree];
  if ((countSyllables(text) ?? 5) > 1 || text.includes(' ')) return `${more} ${text}`;
  if (text.endsWith('y')) return `${text.slice(0, -1)}i${er}`;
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
