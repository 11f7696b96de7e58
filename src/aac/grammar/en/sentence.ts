/*
 * A verb agrees with the last pronoun, and stays as touched where there is none. It takes another
 * form only where the sentence leaves no doubt: "mum go home" is clumsy but understood, "mum goes
 * home" is false when she is asked to.
 */

import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { isAlwaysPlural } from './nouns.ts';
import { simplePresent, verbForm } from './verbs.ts';
import { stativeVerbs } from './verbTable.ts';

export const englishPronouns = ['I', 'You', 'He', 'She', 'It', 'We', 'They'];

const be = /^(am|is|are|was|were)$/;
const auxiliary = /^(am|is|are|was|were|can|can't|can I|will|do|does|did|don't|doesn't)$/;

/** They stand between a verb and its subject. */
const filler = /^(not|always|never|only|now)$/;

const clauseStart = /^(because|but|when)$/;

/** A new subject follows them, not an object: "I think It works". */
const beforeClause = /^(think|know|say)s?$/;

/** Nobody is asked to do this, so "mum" before it is told about and not called. */
const saidOfPeople = [...stativeVerbs, 'have', 'cry', 'hit'];

/** Most other verbs ask for something to be done with a thing: "my book, read". */
const saidOfThings = ['work', 'hurt'];

/** Nobody has to do this, so after "have" it has happened. */
const happening = ['eat', 'see', 'break', 'fall', 'forget', 'lose'];

/** With a form of "be" and a person they need no verb. */
const beforeWhole = /^(who|where|how|here|there|this|that|it)$/i;

const says = (words: RegExp, item?: InputItem) => !!item && words.test(item.card.text);

const typeOf = (item?: InputItem) => (item?.type === 'card' ? item.card.wordType : undefined);

/** A form chosen in the popup does not tell its kind; mostly it is a verb's. */
const isVerb = (item?: InputItem) => item?.type === 'grammar' || typeOf(item) === WordType.VERB;

/** As its card writes it. */
const pronounOf = (item?: InputItem) =>
  englishPronouns.find((pronoun) => pronoun.toLowerCase() === item?.card.text.toLowerCase());

const isSubjectPronoun = (item: InputItem) => pronounOf(item) !== undefined;

const isDemonstrative = (item?: InputItem) => typeOf(item) === WordType.DEMONSTRATIVE_PRONOUN;

/** The, this, my, mum's. */
const isDeterminer = (item: InputItem) =>
  says(/^(a|an|the)$/, item) ||
  isDemonstrative(item) ||
  (typeOf(item) === WordType.PRONOUN && !isSubjectPronoun(item)) ||
  (item.type === 'grammar' && says(/'s?$/, item));

/** A form from a noun's popup: "my dog". */
const phraseStart = /^(the|my|this|that|these|those) /;

/** A form from a noun's popup, known by its drawing: "dogs". */
const isPlural = ({ type, card }: InputItem) => type === 'grammar' && card.image === 'plural';

/** "yesterday", "hello" */
const isOpening = (item: InputItem) =>
  [WordType.ADVERB, WordType.SOCIAL].includes(typeOf(item) ?? WordType.NONE);

/** What has been said since the last "because" or "I think". */
function lastClause(sentence: readonly InputItem[]): readonly InputItem[] {
  const start = sentence.findLastIndex(
    (item) => says(clauseStart, item) || (isVerb(item) && says(beforeClause, item)),
  );
  return sentence.slice(start + 1);
}

/** The subject of the last clause, when it begins with a person or thing and not with a pronoun. */
export function namedSubject(
  sentence: InputItem[],
): { head: InputItem; person: 'It' | 'They' } | undefined {
  const said = lastClause(sentence);
  const clause = said.slice(said.findIndex((item) => !isOpening(item)));
  const pronoun = clause.findLast(isSubjectPronoun);
  if (pronoun) {
    // "Mum and I", "He and She"
    const before = clause.slice(0, clause.indexOf(pronoun));
    const isJoined = before.length > 1 && says(/^and$/, before.at(-1)) && !before.some(isVerb);
    return isJoined ? { head: pronoun, person: 'They' } : undefined;
  }
  const at = clause.findIndex((item) => !isDeterminer(item) && typeOf(item) !== WordType.ADJECTIVE);
  const noun = clause[at];
  const isNamed =
    noun &&
    (typeOf(noun) === WordType.PEOPLE ||
      (typeOf(noun) === WordType.NOUN && at > 0) ||
      (noun.type === 'grammar' && says(phraseStart, noun)) ||
      isPlural(noun) ||
      says(/^who$/, noun));
  const head = isNamed ? noun : clause.slice(0, at < 0 ? undefined : at).find(isDemonstrative);
  if (!head) return undefined;
  const text = head.card.text.replace(phraseStart, '');
  const isMany =
    says(/^and$/, clause[at + 1]) ||
    isPlural(head) ||
    isAlwaysPlural(text) ||
    ['these', 'those'].includes(text);
  return { head, person: isMany ? 'They' : 'It' };
}

/** Whether the sentence so far is a person or thing that surely does what the verb says. */
function isTold(verb: string, sentence: InputItem[]): boolean {
  const last = sentence.at(-1);
  if (says(/^who$/, last)) return verb !== 'do';
  const named = namedSubject(sentence);
  if (!named || named.head !== last || named.person === 'They') return false;
  if (typeOf(last) === WordType.PEOPLE)
    return saidOfPeople.includes(verb) && !sentence.some((item) => says(/^please$/, item));
  return saidOfThings.includes(verb) || (verb === 'look' && isDemonstrative(last));
}

/** "He is eating", "what are You doing", "I have eaten", "have You seen" */
function participle(verb: string, sentence: InputItem[]): string | undefined {
  const [opener, first, last] = [-3, -2, -1].map((at) => sentence.at(at));
  // "It" may be a thing that something was done with
  const isPerson = (item?: InputItem) =>
    typeOf(item) === WordType.PEOPLE || says(/^(who|I|You|He|She|We|They)$/i, item);
  const isQuestion = isPerson(last);
  if (!isQuestion && !isPerson(first)) return undefined;
  const helper = isQuestion ? first : last;
  // but "can I have"
  if (says(/^ha(ve|s)$/, helper) && happening.includes(verb) && !says(auxiliary, opener))
    return verbForm(verb, 'v4');
  // "where is Mum" and "this is Mum" are whole without a verb: "go home" begins anew
  const isGoing = verb === 'go' && says(/^where$/, opener) && pronounOf(last);
  const isWhole = isQuestion && says(beforeWhole, opener) && !isGoing;
  const isDoing = says(be, helper) && !isWhole && ![...stativeVerbs, 'hurt'].includes(verb);
  return isDoing ? verbForm(verb, 'v2') : undefined;
}

/** The last pronoun, if it still lacks its verb. */
function openPronoun(sentence: InputItem[], verb = ''): string | undefined {
  const at = sentence.findLastIndex(isSubjectPronoun);
  const pronoun = pronounOf(sentence[at]);
  const before = sentence[at - 1];
  // "can He", "He and She"
  if (says(auxiliary, before) || namedSubject(sentence.slice(0, at + 1))) return undefined;
  // "make It stop", "look at It"; but "help, It hurts"
  const isObject =
    typeOf(before) === WordType.PREPOSITION || (isVerb(before) && !says(beforeClause, before));
  if (pronoun === 'It' && isObject && verb !== 'hurt') return undefined;
  // "He wants a drink", "It is broken, help me"; but "He is sad and wants mum"
  const since = sentence.slice(at + 1);
  const clause = since.slice(
    since.findLastIndex((item) => says(/^and$/, item) || says(clauseStart, item)) + 1,
  );
  const isClosed = clause.some(
    (item) => isVerb(item) || says(auxiliary, item) || typeOf(item) === WordType.ADJECTIVE,
  );
  return isClosed ? undefined : pronoun;
}

/** A verb as it continues the sentence. */
export function continueWithVerb(verb: string, input: InputItem[]): string {
  const sentence = input.filter((item) => !says(filler, item));
  if (isTold(verb, sentence)) return verbForm(verb, 'v5');
  // "to play and eat", "is eating and drinking": the second verb is like the first
  const first = says(/^and$/, sentence.at(-1)) ? sentence.findLastIndex(isVerb) : -1;
  const before = first < 0 ? sentence : sentence.slice(0, first);
  return participle(verb, before) ?? simplePresent(verb, false, openPronoun(before, verb));
}

/** The cards "don't", "was" and those of "be" right after their pronoun. */
export function agree(text: string, sentence: InputItem[]): string {
  const person = pronounOf(sentence.at(-1)) && openPronoun(sentence);
  if (!person) return text;
  const isThird = ['He', 'She', 'It'].includes(person);
  if (text === "don't") return isThird ? "doesn't" : text;
  if (text === 'was') return isThird || person === 'I' ? text : 'were';
  if (!['am', 'is', 'are'].includes(text)) return text;
  if (person === 'I') return 'am';
  return isThird ? 'is' : 'are';
}

/** "my tablet doesn't work"; but "the dog, don't hurt me" */
export const isFailure = (verb: string, sentence: InputItem[]): boolean =>
  verb === 'work' && says(/^don't$/, sentence.at(-1)) && isTold(verb, sentence.slice(0, -1));

/** Whether a verb's form from the popup says too little alone: "ate", but not "do not cry". */
export const needsSubject = (sentence: readonly InputItem[], verb: string, form: string): boolean =>
  // "did You see it"
  ![verb, `do not ${verb}`, 'did'].includes(form) && lastClause(sentence).every(isOpening);
