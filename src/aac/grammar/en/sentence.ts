import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { nounEngine } from './nouns.ts';
import { simplePresent, type VerbForm, verbForm } from './verbs.ts';

export const englishPronouns = ['I', 'You', 'He', 'She', 'It', 'We', 'They'];

const thirdPersons = ['He', 'She', 'It'];

/** They govern the verb across its subject too: "Is He eating". */
const auxiliaries = new Map<string, VerbForm>([
  ...['can', 'can I', 'will', 'do', 'does', "don't", "doesn't"].map((word): [string, VerbForm] => [
    word,
    'v1',
  ]),
  ...['am', 'is', 'are', 'was', 'were'].map((word): [string, VerbForm] => [word, 'v2']),
]);

/** "like swimming", "stop crying" */
const beforeIng = /^(like|love|stop)s?$/;

/** A new subject follows them, not an object: "I think It works". */
const beforeClause = /^(think|know|say)s?$/;

/** The verb after them serves as a noun: "a drink", "more help". */
const articles = ['a', 'an', 'the', 'some', 'more'];

/** They stand between a verb and what governs it. */
const fillers = ['not', 'always', 'never', 'only', 'now'];

const typeOf = ({ type, card }: InputItem) => (type === 'card' ? card.wordType : undefined);

/** A form chosen in the popup does not tell its kind; mostly it is a verb's. */
const isVerb = (item: InputItem) => item.type === 'grammar' || typeOf(item) === WordType.VERB;

const isSubjectPronoun = ({ card }: InputItem) =>
  englishPronouns.some((pronoun) => pronoun.toLowerCase() === card.text.toLowerCase());

/** me, my, him, his ... */
const isOtherPronoun = (item: InputItem) =>
  typeOf(item) === WordType.PRONOUN && !isSubjectPronoun(item);

/** The form that the words before a verb ask for, whoever the subject is. */
function governedForm(sentence: InputItem[]): VerbForm | undefined {
  const [last, before] = sentence.filter(({ card }) => !fillers.includes(card.text)).reverse();
  if (!last) return undefined;
  const { text } = last.card;
  const isPerson = typeOf(last) === WordType.PEOPLE;
  if (isPerson || isSubjectPronoun(last)) {
    if (!before) return undefined;
    // "make It stop", "help Mum cook"
    const isObject =
      (isPerson || text.toLowerCase() === 'it') &&
      isVerb(before) &&
      !beforeClause.test(before.card.text);
    return auxiliaries.get(before.card.text) ?? (isObject ? 'v1' : undefined);
  }
  if (beforeIng.test(text)) return 'v2';
  if (auxiliaries.has(text)) return auxiliaries.get(text);
  const isFixed =
    isVerb(last) ||
    isOtherPronoun(last) ||
    articles.includes(text) ||
    typeOf(last) === WordType.PREPOSITION;
  return isFixed ? 'v1' : undefined;
}

/** "the dog", "my brother" and nothing else: it can only be the subject. */
function isNounPhrase(sentence: InputItem[]): boolean {
  const [first, noun] = sentence;
  return (
    sentence.length === 2 &&
    (articles.includes(first.card.text) || isOtherPronoun(first)) &&
    [WordType.NOUN, WordType.PEOPLE].includes(typeOf(noun) ?? WordType.NONE) &&
    nounEngine(noun.card.text).plural !== noun.card.text
  );
}

/** A verb as it continues the sentence. */
export function continueWithVerb(verb: string, subject: string, sentence: InputItem[]): string {
  const form = governedForm(sentence);
  if (form) return verbForm(verb, form);
  return simplePresent(verb, false, isNounPhrase(sentence) ? 'It' : subject);
}

const agreeing = new Map([
  ["don't", { subjects: thirdPersons, text: "doesn't" }],
  ['was', { subjects: ['You', 'We', 'They'], text: 'were' }],
]);

/** The cards "don't" and "was" right after their subject. */
export function agree(text: string, sentence: InputItem[]): string {
  const form = agreeing.get(text);
  return form?.subjects.includes(sentence.at(-1)?.card.text ?? '') ? form.text : text;
}
