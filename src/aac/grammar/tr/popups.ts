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
const requests = (folderLink: string): GrammarItem => ({
  type: 'folder',
  text: 'istekler',
  image: 'now',
  folderLink,
});

/** What the forms of a verb show in place of its own picture. */
export const verbFormImages: ReadonlySet<string> = new Set('a1 a2 a3 d2 please now'.split(' '));

export function verb(
  text: string,
  subject: string,
  subjectImage: string,
  person = subject,
): GrammarList {
  const form = (tense: Tense, image: string): GrammarItem => ({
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
        form(simplePast, 'a1'),
        form(presentContinuous, 'd2'),
        form(futureTense, 'a3'),
        form(indefinitivePast, 'a1'),
        form(presentSimple, 'a2'),
        requests('istekler'),
        closeButton,
      ],
      istekler: [
        requests('main'),
        form(neccessitative, 'please'),
        negativeButton,
        closeButton,
        form(desiderative, 'please'),
        form(subjunctive, 'please'),
      ],
    },
  };
}

/** Whatever is no verb is denied by a word of its own. */
const deniable = (text: string, image: string): GrammarItem => ({
  type: 'card',
  text,
  negative: `${text} değil`,
  image,
});

export function noun(text: string, image: string): GrammarList {
  const form = (inflected: string) => deniable(inflected, image);
  return {
    wordType: 'noun',
    list: {
      main: [
        form(text),
        form(plural(text)),
        negativeButton,
        form(ownership(text, 'sen')),
        form(ownership(text, 'ben')),
        form(definiteAccusative(text)),
        form(dative(text)),
        form(locative(text)),
        form(ablative(text)),
        closeButton,
        form(`bu ${text}`),
        form(`şu ${text}`),
      ],
    },
  };
}

interface Pronoun {
  /** Who, whose, whom, to whom, "mine", at whom, from whom. */
  forms: [string, string, string, string, string, string, string];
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
        deniable(who, subject),
        deniable(whose, determiner),
        negativeButton,
        deniable(whom, object),
        deniable(toWhom, subject),
        deniable(mine, possessive),
        closeButton,
        deniable(atWhom, subject),
        deniable(fromWhom, object),
      ],
    },
  };
}

export const adjective = (text: string): GrammarList => ({
  wordType: 'adjective',
  list: {
    main: [
      deniable(text, 'adjective'),
      deniable(`daha ${text}`, 'comperative'),
      deniable(`en ${text}`, 'superlative'),
      closeButton,
      emptyCell,
      negativeButton,
    ],
  },
});
