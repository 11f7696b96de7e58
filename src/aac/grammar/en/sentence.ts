/*
 * A verb usually agrees with a pronoun right before it. After other words, it is inflected only if
 * the meaning is certain: "mum want juice" is clumsy but understood, while "mum wants juice" is
 * wrong if it is the child who wants juice.
 */

import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { isAlwaysPlural } from './nouns.ts';
import { simplePresent, verbForm } from './verbs.ts';
import { stativeVerbs } from './verbTable.ts';

export const englishPronouns = ['I', 'You', 'He', 'She', 'It', 'We', 'They'];

const be = /^(am|is|are|was|were)$/;
const auxiliary = /^(am|is|are|was|were|can|can't|can I|will|do|does|did|don't|doesn't)$/;

/** Words that may stand between the subject and its verb. */
const filler = /^(not|always|never|only|now)$/;

const clauseStart = /^(because|but|when)$/;

/** Verbs that are followed by a new subject, not an object: "I think It works". */
const beforeClause = /^(think|know|say)s?$/;

/** After these words, a person is spoken about, not spoken to: "my brother", "because mum". */
const beforeMention = /^(the|my|your|his|her|our|because|think)$/;

/** After "my brother", these verbs say what he does. Others may be requests: "help me". */
const verbsAboutPeople = [...stativeVerbs, 'have', 'cry', 'hit'];

/** After a thing, these verbs say what it does. Most others are requests: "my book, read". */
const verbsAboutThings = ['work', 'hurt'];

/** These verbs become participles after "have". Others don't: "I have go" may mean "have to go". */
const perfectVerbs = ['eat', 'see', 'fall', 'forget', 'lose'];

/** Words that make a sentence with "be" and a person, without another verb: "where is mum". */
const completeWithBe = /^(who|where|how|here|there|this|that|I|You|He|She|It|We|They)$/i;

const says = (pattern: RegExp, item?: InputItem) => !!item && pattern.test(item.card.text);

const wordTypeOf = (item?: InputItem) => (item?.type === 'card' ? item.card.wordType : undefined);

/** Forms chosen in a popup have no word type. They count as verbs, since most of them are. */
const isVerb = (item?: InputItem) => item?.type === 'grammar' || wordTypeOf(item) === WordType.VERB;

/** Returns the subject pronoun as it is spelt on its card. */
const pronounOf = (item?: InputItem) =>
  englishPronouns.find((pronoun) => pronoun.toLowerCase() === item?.card.text.toLowerCase());

const isSubjectPronoun = (item: InputItem) => pronounOf(item) !== undefined;

const isDemonstrative = (item?: InputItem) => wordTypeOf(item) === WordType.DEMONSTRATIVE_PRONOUN;

/** "the", "this", "my", "mum's" */
const isDeterminer = (item: InputItem) =>
  says(/^(a|an|the)$/, item) ||
  isDemonstrative(item) ||
  (wordTypeOf(item) === WordType.PRONOUN && !isSubjectPronoun(item)) ||
  (item.type === 'grammar' && says(/'s?$/, item));

/** The first word of phrases such as "my dog", which the popup of "dog" offers. */
const nounPhraseStart = /^(the|my|this|that|these|those) /;

const isPluralForm = ({ type, card }: InputItem) => type === 'grammar' && card.image === 'plural';

/** Whether the word can stand before the subject: "yesterday", "hello". */
const isOpening = (item: InputItem) =>
  [WordType.ADVERB, WordType.SOCIAL].includes(wordTypeOf(item) ?? WordType.NONE);

/**
 * Returns the words after the last word that begins a clause, such as "because" or "think". Without such a
 * word, returns the whole sentence.
 */
function lastClause(sentence: readonly InputItem[]): readonly InputItem[] {
  const start = sentence.findLastIndex(
    (item) => says(clauseStart, item) || (isVerb(item) && says(beforeClause, item)),
  );
  return sentence.slice(start + 1);
}

/**
 * Finds a subject in the last clause that isn't a single pronoun: "my brother", "mum and I". `head`
 * is its main word, and `person` the pronoun whose verb forms it takes.
 */
export function namedSubject(
  sentence: InputItem[],
): { head: InputItem; person: 'It' | 'They' } | undefined {
  const clauseWords = lastClause(sentence);
  const clause = clauseWords.slice(clauseWords.findIndex((item) => !isOpening(item)));
  const pronoun = clause.findLast(isSubjectPronoun);
  if (pronoun) {
    // "Mum and I", "He and She"
    const beforePronoun = clause.slice(0, clause.indexOf(pronoun));
    const isJoined =
      beforePronoun.length > 1 &&
      says(/^and$/, beforePronoun.at(-1)) &&
      !beforePronoun.some(isVerb);
    return isJoined ? { head: pronoun, person: 'They' } : undefined;
  }
  const nounIndex = clause.findIndex(
    (item) => !isDeterminer(item) && wordTypeOf(item) !== WordType.ADJECTIVE,
  );
  const noun = clause[nounIndex];
  const isNamed =
    noun &&
    (wordTypeOf(noun) === WordType.PEOPLE ||
      (wordTypeOf(noun) === WordType.NOUN && nounIndex > 0) ||
      (noun.type === 'grammar' && says(nounPhraseStart, noun)) ||
      isPluralForm(noun) ||
      says(/^who$/, noun));
  const head = isNamed
    ? noun
    : clause.slice(0, nounIndex < 0 ? undefined : nounIndex).find(isDemonstrative);
  if (!head) return undefined;
  const text = head.card.text.replace(nounPhraseStart, '');
  const takesPlural =
    says(/^and$/, clause[nounIndex + 1]) ||
    isPluralForm(head) ||
    isAlwaysPlural(text) ||
    ['these', 'those'].includes(text);
  return { head, person: takesPlural ? 'They' : 'It' };
}

/** Whether the last word is surely the singular subject of the verb. */
function hasCertainSubject(verb: string, sentence: InputItem[]): boolean {
  const [previous, last] = [-2, -1].map((index) => sentence.at(index));
  if (says(/^who$/, last)) return verb !== 'do';
  const named = namedSubject(sentence);
  if (!named || named.head !== last || named.person === 'They') return false;
  if (wordTypeOf(last) !== WordType.PEOPLE)
    return verbsAboutThings.includes(verb) || (verb === 'look' && isDemonstrative(last));
  // "mum want juice" may be the child's own wish, and "hello dad have a biscuit" an offer
  return sentence.some((item) => says(beforeMention, item)) || says(/^someone$/, last)
    ? verbsAboutPeople.includes(verb)
    : !previous && verb === 'have';
}

/** Returns the participle if "be" or "have" requires it: "what are You doing", "I have eaten". */
function participle(verb: string, sentence: InputItem[]): string | undefined {
  const [thirdLast, secondLast, last] = [-3, -2, -1].map((index) => sentence.at(index));
  // "It" doesn't count: "It is" and the card "break" may mean "It is broken", not "It is breaking"
  const isPerson = (item?: InputItem) =>
    wordTypeOf(item) === WordType.PEOPLE || says(/^(who|I|You|He|She|We|They)$/i, item);
  const isQuestion = isPerson(last);
  if (!isQuestion && !isPerson(secondLast)) return undefined;
  // After "where is mum", the verb begins a new sentence: "go home". But "where are You" may
  // continue with "going".
  const isDestinationQuestion = verb === 'go' && says(/^where$/, thirdLast) && pronounOf(last);
  if (isQuestion && says(completeWithBe, thirdLast) && !isDestinationQuestion) return undefined;
  const auxiliaryItem = isQuestion ? secondLast : last;
  // After "can I have", the verb is no participle
  if (
    says(/^ha(ve|s)$/, auxiliaryItem) &&
    perfectVerbs.includes(verb) &&
    !says(auxiliary, thirdLast)
  )
    return verbForm(verb, 'v4');
  const isContinuous = says(be, auxiliaryItem) && ![...stativeVerbs, 'hurt'].includes(verb);
  return isContinuous ? verbForm(verb, 'v2') : undefined;
}

/** Returns the last word if it is a pronoun with which the next verb agrees. */
function subjectPronoun(sentence: InputItem[]): string | undefined {
  const [previous, last] = [-2, -1].map((index) => sentence.at(index));
  // The verb isn't inflected after "can He", "He and She" or "play with He"
  if (
    says(auxiliary, previous) ||
    says(/^and$/, previous) ||
    wordTypeOf(previous) === WordType.PREPOSITION
  )
    return undefined;
  // The pronoun is an object in "make It stop" and "I love You", but not in "I think It works"
  const isObject = says(/^(it|you)$/i, last) && isVerb(previous) && !says(beforeClause, previous);
  return isObject ? undefined : pronounOf(last);
}

/** Returns the verb in the form that continues the sentence. */
export function continueWithVerb(verb: string, input: InputItem[]): string {
  const sentence = input.filter((item) => !says(filler, item));
  if (hasCertainSubject(verb, sentence)) return verbForm(verb, 'v5');
  return participle(verb, sentence) ?? simplePresent(verb, false, subjectPronoun(sentence));
}

/** Inflects "don't", "was" and the forms of "be" if they follow a pronoun: "He doesn't". */
export function agreeWithPronoun(text: string, sentence: InputItem[]): string {
  const pronoun = subjectPronoun(sentence);
  if (!pronoun) return text;
  const isThird = ['He', 'She', 'It'].includes(pronoun);
  if (text === "don't") return isThird ? "doesn't" : text;
  if (text === 'was') return isThird || pronoun === 'I' ? text : 'were';
  if (!['am', 'is', 'are', 'be'].includes(text)) return text;
  if (pronoun === 'I') return 'am';
  if (isThird) return 'is';
  // "be" stays after "You", "We" and "They": "You be quiet"
  return text === 'be' ? text : 'are';
}

/**
 * Whether "don't" must become "doesn't": "my tablet doesn't work", but "the dog, don't hurt me".
 */
export const needsDoesnt = (verb: string, sentence: InputItem[]): boolean =>
  verb === 'work' &&
  says(/^don't$/, sentence.at(-1)) &&
  hasCertainSubject(verb, sentence.slice(0, -1));

/** Whether a verb form from the popup still needs a subject: "ate" does, "do not cry" doesn't. */
export const needsSubject = (sentence: readonly InputItem[], verb: string, form: string): boolean =>
  // "did" may begin a question: "did You see it"
  ![verb, `do not ${verb}`, 'did'].includes(form) && lastClause(sentence).every(isOpening);
