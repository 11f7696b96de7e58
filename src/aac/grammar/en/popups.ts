import type { GrammarItem, GrammarList } from '../list.ts';
import { adjectiveForms } from './adjectives.ts';
import { addArticle, isAlwaysPlural, nounEngine } from './nouns.ts';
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

/** Without a text, returns an empty cell, so that the other forms keep their usual places. */
const formItem = (text: string, image: string): GrammarItem =>
  text ? { type: 'card', text, negative: `not ${text}`, image } : { type: 'empty' };

type Tense = (verb: string, negative: boolean, subject: string) => string;

export function verb(
  text: string,
  subject: string,
  subjectImage: string,
  verbImage?: string,
  person = subject,
): GrammarList {
  const tenseItem = (build: Tense, image?: string): GrammarItem => ({
    type: 'card',
    text: build(text, false, person),
    negative: build(text, true, person),
    image,
  });
  const continuousItem = (build: Tense, image: string): GrammarItem =>
    stativeVerbs.includes(text) ? { type: 'empty' } : tenseItem(build, image);
  const modalItem = (name: string, image?: string) =>
    tenseItem((verb, negative) => tenses.modalVerb(verb, name, negative), image);

  return {
    wordType: 'verb',
    list: {
      main: [
        { type: 'card', text: subject, image: subjectImage },
        continuousItem(tenses.presentContinuous, 'd2'),
        notButton,
        tenseItem(tenses.simplePast, 'a1'),
        tenseItem(tenses.simplePresent, 'a2'),
        tenseItem(tenses.simpleFuture, 'a3'),
        folder('past', 'past', 'past'),
        folder('present', 'present', 'now'),
        folder('future', 'future', 'future'),
        closeButton,
      ],
      past: [
        folder('past', 'main', 'past'),
        tenseItem(tenses.simplePast, 'a1'),
        notButton,
        tenseItem(tenses.presentPerfect, 'b2'),
        continuousItem(tenses.pastContinuous, 'd1'),
        tenseItem(tenses.pastPerfect, 'b1'),
        continuousItem(tenses.pastPerfectContinuous, 'c1'),
        tenseItem(tenses.contiditonalPast, 'e1'),
        continuousItem(tenses.conditionalPastPerfect, 'e3'),
        closeButton,
      ],
      present: [
        folder('present', 'main', 'now'),
        tenseItem(tenses.simplePresent, 'a2'),
        notButton,
        modalItem('should', verbImage),
        continuousItem(tenses.presentContinuous, 'd2'),
        modalItem('can', 'can'),
        continuousItem(tenses.presentPerfectContinuous, 'c2'),
        modalItem('would', 'e4'),
        continuousItem(tenses.hypothesisWould, 'e4'),
        closeButton,
      ],
      future: [
        folder('future', 'main', 'future'),
        tenseItem(tenses.simpleFuture, 'a3'),
        notButton,
        tenseItem(tenses.futurePerfect, 'b3'),
        continuousItem(tenses.futureContinuous, 'd3'),
        continuousItem(tenses.futurePerfectCont, 'c3'),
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
        formItem(text, image),
        formItem(plural, 'plural'),
        notButton,
        formItem(possesive, 'mine'),
        formItem(pluralPossesive, 'our'),
        formItem(`the ${text}`, image),
        formItem(`to ${addArticle(text)}`, image),
        formItem(`from ${addArticle(text)}`, image),
        formItem(`${near} ${text}`, image),
        closeButton,
        formItem(`my ${text}`, image),
        formItem(`${far} ${text}`, image),
      ],
    },
  };
}

/** Subject, determiner, possessive and object. Each form is also the name of its symbol. */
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
    formItem(word === 'i' ? 'I' : word, word),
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
        formItem(text, 'adjective'),
        formItem(comparative, 'comperative'),
        formItem(superlative, 'superlative'),
        closeButton,
        formItem(adverb, image),
        notButton,
      ],
    },
  };
}
