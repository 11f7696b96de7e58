import type { GrammarItem, GrammarList } from '../list.ts';
import { ablative, dative, definiteAccusative, locative, ownership, plural } from './nouns.ts';
import {
  command,
  desiderative,
  futureTense,
  indefinitivePast,
  neccessitative,
  presentContinuous,
  presentSimple,
  simplePast,
  subjunctive,
  type Tense,
} from './verbs.ts';

const negativeButton: GrammarItem = { type: 'negativeButton', text: 'olumsuz', image: 'not' };
const closeButton: GrammarItem = { type: 'closeButton', text: 'kapat', image: 'close' };
const emptyCell: GrammarItem = { type: 'empty' };
const requestsFolder = (folderLink: string): GrammarItem => ({
  type: 'folder',
  text: 'istekler',
  image: 'now',
  folderLink,
});

/** The popup shows these symbols for verb forms, instead of the verb's own. */
export const verbFormImages: ReadonlySet<string> = new Set('a1 a2 a3 d2 please now'.split(' '));

export function verb(
  text: string,
  subject: string,
  subjectImage: string,
  person = subject,
): GrammarList {
  const tenseItem = (tense: Tense, image: string): GrammarItem => ({
    type: 'card',
    text: tense(text, person),
    negative: tense(text, person, true),
    image,
  });
  return {
    wordType: 'verb',
    list: {
      main: [
        { type: 'card', text: subject, image: subjectImage },
        {
          type: 'card',
          text: `${command(text)}!`,
          negative: `${command(text, true)}!`,
          image: 'now',
        },
        negativeButton,
        tenseItem(simplePast, 'a1'),
        tenseItem(presentContinuous, 'd2'),
        tenseItem(futureTense, 'a3'),
        tenseItem(indefinitivePast, 'a1'),
        tenseItem(presentSimple, 'a2'),
        requestsFolder('istekler'),
        closeButton,
      ],
      istekler: [
        requestsFolder('main'),
        tenseItem(neccessitative, 'please'),
        negativeButton,
        closeButton,
        tenseItem(desiderative, 'please'),
        tenseItem(subjunctive, 'please'),
      ],
    },
  };
}

/** Nouns, pronouns and adjectives are negated with "değil" (not). */
const itemWithNegative = (text: string, image: string): GrammarItem => ({
  type: 'card',
  text,
  negative: `${text} değil`,
  image,
});

export function noun(text: string, image: string): GrammarList {
  const formItem = (inflected: string) => itemWithNegative(inflected, image);
  return {
    wordType: 'noun',
    list: {
      main: [
        formItem(text),
        formItem(plural(text)),
        negativeButton,
        formItem(ownership(text, 'sen')),
        formItem(ownership(text, 'ben')),
        formItem(definiteAccusative(text)),
        formItem(dative(text)),
        formItem(locative(text)),
        formItem(ablative(text)),
        closeButton,
        formItem(`bu ${text}`),
        formItem(`şu ${text}`),
      ],
    },
  };
}

interface Pronoun {
  /** For "ben": I, my, me, to me, mine, at me, from me. */
  forms: [string, string, string, string, string, string, string];
  /** For "ben": the images for I, my, mine and me. The other forms reuse them. */
  images: [string, string, string, string];
}

const ben: Pronoun = {
  forms: ['ben', 'benim', 'beni', 'bana', 'benimki', 'bende', 'benden'],
  images: ['i', 'my', 'mine', 'me'],
};

const PRONOUNS: Pronoun[] = [
  ben,
  {
    forms: ['sen', 'senin', 'seni', 'sana', 'seninki', 'sende', 'senden'],
    images: ['you', 'your', 'yours', 'you'],
  },
  {
    forms: ['o', 'onun', 'onu', 'ona', 'onunki', 'onda', 'ondan'],
    images: ['he', 'his', 'his', 'him'],
  },
  {
    forms: ['biz', 'bizim', 'bizi', 'bize', 'bizimki', 'bizde', 'bizden'],
    images: ['we', 'our', 'ours', 'us'],
  },
  {
    forms: ['siz', 'sizin', 'sizi', 'size', 'sizinki', 'sizde', 'sizden'],
    images: ['you', 'your', 'yours', 'you'],
  },
  {
    forms: ['onlar', 'onların', 'onları', 'onlara', 'onlarınki', 'onlarda', 'onlardan'],
    images: ['they', 'their', 'theirs', 'them'],
  },
];

export function pronoun(text: string): GrammarList {
  const { forms, images } = PRONOUNS.find((row) => row.forms.includes(text)) ?? ben;
  const [who, whose, whom, toWhom, mine, atWhom, fromWhom] = forms;
  const [subject, determiner, possessive, object] = images;
  return {
    wordType: 'pronoun',
    list: {
      main: [
        itemWithNegative(who, subject),
        itemWithNegative(whose, determiner),
        negativeButton,
        itemWithNegative(whom, object),
        itemWithNegative(toWhom, subject),
        itemWithNegative(mine, possessive),
        closeButton,
        itemWithNegative(atWhom, subject),
        itemWithNegative(fromWhom, object),
      ],
    },
  };
}

export const adjective = (text: string): GrammarList => ({
  wordType: 'adjective',
  list: {
    main: [
      itemWithNegative(text, 'adjective'),
      itemWithNegative(`daha ${text}`, 'comperative'),
      itemWithNegative(`en ${text}`, 'superlative'),
      closeButton,
      emptyCell,
      negativeButton,
    ],
  },
});
