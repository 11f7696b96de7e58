import type { GrammarItem, GrammarList } from '../list.ts';
import { adjectiveForms } from './adjectives.ts';
import { isAlwaysPlural, nounEngine, withArticle } from './nouns.ts';
import * as tenses from './verbs.ts';
import { stativeVerbs } from './verbTable.ts';

const notButton: GrammarItem = { type: 'negativeButton', text: 'not', image: 'not' };
const closeButton: GrammarItem = { type: 'closeButton', text: 'close', image: 'close' };

const folder = (text: string, folderLink: string, image: string): GrammarItem => ({
  type: 'folder',
  text,
  folderLink,
  image,
});

/** A word without this form leaves its place empty, so that the others keep theirs. */
const form = (text: string, image: string): GrammarItem =>
  text ? { type: 'card', text, negative: `not ${text}`, image } : { type: 'empty' };

type Tense = (verb: string, negative: boolean, subject: string) => string;

export function verb(
  text: string,
  subject: string,
  subjectImage: string,
  verbImage?: string,
  person = subject,
): GrammarList {
  const tense = (build: Tense, image?: string): GrammarItem => ({
    type: 'card',
    text: build(text, false, person),
    negative: build(text, true, person),
    image,
  });
  const continuous = (build: Tense, image: string): GrammarItem =>
    stativeVerbs.includes(text) ? { type: 'empty' } : tense(build, image);
  const modal = (name: string, image?: string) =>
    tense((verb, negative) => tenses.modalVerb(verb, name, negative), image);

  return {
    wordType: 'verb',
    list: {
      main: [
        { type: 'card', text: subject, image: subjectImage },
        continuous(tenses.presentContinuous, 'd2'),
        notButton,
        tense(tenses.simplePast, 'a1'),
        tense(tenses.simplePresent, 'a2'),
        tense(tenses.simpleFuture, 'a3'),
        folder('past', 'past', 'past'),
        folder('present', 'present', 'now'),
        folder('future', 'future', 'future'),
        closeButton,
      ],
      past: [
        folder('past', 'main', 'past'),
        tense(tenses.simplePast, 'a1'),
        notButton,
        tense(tenses.presentPerfect, 'b2'),
        continuous(tenses.pastContinuous, 'd1'),
        tense(tenses.pastPerfect, 'b1'),
        continuous(tenses.pastPerfectContinuous, 'c1'),
        tense(tenses.contiditonalPast, 'e1'),
        continuous(tenses.conditionalPastPerfect, 'e3'),
        closeButton,
      ],
      present: [
        folder('present', 'main', 'now'),
        tense(tenses.simplePresent, 'a2'),
        notButton,
        modal('should', verbImage),
        continuous(tenses.presentContinuous, 'd2'),
        modal('can', 'can'),
        continuous(tenses.presentPerfectContinuous, 'c2'),
        modal('would', 'e4'),
        continuous(tenses.hypothesisWould, 'e4'),
        closeButton,
      ],
      future: [
        folder('future', 'main', 'future'),
        tense(tenses.simpleFuture, 'a3'),
        notButton,
        tense(tenses.futurePerfect, 'b3'),
        continuous(tenses.futureContinuous, 'd3'),
        continuous(tenses.futurePerfectCont, 'c3'),
        closeButton,
      ],
    },
  };
}

export function noun(text: string, image: string): GrammarList {
  const { plural, possesive, pluralPossesive } = nounEngine(text);
  const [near, far] = isAlwaysPlural(text) ? ['these', 'those'] : ['this', 'that'];
  return {
    wordType: 'noun',
    list: {
      main: [
        form(text, image),
        form(plural, 'plural'),
        notButton,
        form(possesive, 'mine'),
        form(pluralPossesive, 'our'),
        form(`the ${text}`, image),
        form(`to ${withArticle(text)}`, image),
        form(`from ${withArticle(text)}`, image),
        form(`${near} ${text}`, image),
        closeButton,
        form(`my ${text}`, image),
        form(`${far} ${text}`, image),
      ],
    },
  };
}

/** Subject, determiner, possessive, object; each also names a drawing. */
const englishPronounForms = [
  ['i', 'my', 'mine', 'me'],
  ['you', 'your', 'yours', 'you'],
  ['we', 'our', 'ours', 'us'],
  ['they', 'their', 'theirs', 'them'],
  ['he', 'his', 'his', 'him'],
  ['she', 'her', 'hers', 'her'],
  ['it', 'its', 'its', 'it'],
];

export function pronoun(text: string): GrammarList {
  const word = text.toLowerCase();
  const row = englishPronounForms.find((forms) => forms.includes(word)) ?? englishPronounForms[0];
  const [subject, determiner, possessive, object] = row.map((word) =>
    form(word === 'i' ? 'I' : word, word),
  );
  return {
    wordType: 'pronoun',
    list: { main: [subject, determiner, notButton, closeButton, possessive, object] },
  };
}

export function adjective(text: string, image: string): GrammarList {
  const { comparative, superlative, adverb } = adjectiveForms(text);
  return {
    wordType: 'adjective',
    list: {
      main: [
        form(text, 'adjective'),
        form(comparative, 'comperative'),
        form(superlative, 'superlative'),
        closeButton,
        form(adverb, image),
        notButton,
      ],
    },
  };
}
