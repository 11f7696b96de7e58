/*
 * A verb agrees with the pronoun right before it, else it stays as touched. It takes another form
 * only where the sentence leaves no doubt: "mum want juice" is clumsy but understood, "mum wants
 * juice" is false when the child wants it.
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

/** Nobody is called after them: "my brother", "because mum". */
const beforeTold = /^(the|my|your|his|her|our|because|think)$/;

/** Nobody is asked to do this, but "my brother, help me" may be a call. */
const saidOfPeople = [...stativeVerbs, 'have', 'cry', 'hit'];

/** Most other verbs ask for something to be done with a thing: "my book, read". */
const saidOfThings = ['work', 'hurt'];

/** After "have" this has happened; "I have go" may lack its "to", "I have break" its "a". */
const happening = ['eat', 'see', 'fall', 'forget', 'lose'];

/** With a form of "be" and a person they need no verb: "He is dad", "where is mum". */
const beforeWhole = /^(who|where|how|here|there|this|that|I|You|He|She|It|We|They)$/i;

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
  const [before, last] = [-2, -1].map((at) => sentence.at(at));
  if (says(/^who$/, last)) return verb !== 'do';
  const named = namedSubject(sentence);
  if (!named || named.head !== last || named.person === 'They') return false;
  if (typeOf(last) !== WordType.PEOPLE)
    return saidOfThings.includes(verb) || (verb === 'look' && isDemonstrative(last));
  // "Mum, want juice" is the child's own wish, "hello dad, have a biscuit" an offer
  return sentence.some((item) => says(beforeTold, item)) || says(/^someone$/, last)
    ? saidOfPeople.includes(verb)
    : !before && verb === 'have';
}

/** "He is eating", "what are You doing", "I have eaten", "have You seen" */
function participle(verb: string, sentence: InputItem[]): string | undefined {
  const [opener, first, last] = [-3, -2, -1].map((at) => sentence.at(at));
  // "It" may be a thing that something was done with
  const isPerson = (item?: InputItem) =>
    typeOf(item) === WordType.PEOPLE || says(/^(who|I|You|He|She|We|They)$/i, item);
  const isQuestion = isPerson(last);
  if (!isQuestion && !isPerson(first)) return undefined;
  // "where is Mum" and "this is Mum" are whole: "go home" begins anew
  const isGoing = verb === 'go' && says(/^where$/, opener) && pronounOf(last);
  if (isQuestion && says(beforeWhole, opener) && !isGoing) return undefined;
  const helper = isQuestion ? first : last;
  // but "can I have"
  if (says(/^ha(ve|s)$/, helper) && happening.includes(verb) && !says(auxiliary, opener))
    return verbForm(verb, 'v4');
  const isDoing = says(be, helper) && ![...stativeVerbs, 'hurt'].includes(verb);
  return isDoing ? verbForm(verb, 'v2') : undefined;
}

/** The pronoun that a verb right after it agrees with. */
function actingPronoun(sentence: InputItem[]): string | undefined {
  const [before, last] = [-2, -1].map((at) => sentence.at(at));
  // "can He", "He and She", "play with He"
  if (says(auxiliary, before) || says(/^and$/, before) || typeOf(before) === WordType.PREPOSITION)
    return undefined;
  // "make It stop", "I love You"; but "I think It works"
  const isObject = says(/^(it|you)$/i, last) && isVerb(before) && !says(beforeClause, before);
  return isObject ? undefined : pronounOf(last);
}

/** A verb as it continues the sentence. */
export function continueWithVerb(verb: string, input: InputItem[]): string {
  const sentence = input.filter((item) => !says(filler, item));
  if (isTold(verb, sentence)) return verbForm(verb, 'v5');
  return participle(verb, sentence) ?? simplePresent(verb, false, actingPronoun(sentence));
}

/** The cards "don't", "was" and those of "be" right after their pronoun. */
export function agree(text: string, sentence: InputItem[]): string {
  const person = actingPronoun(sentence);
  if (!person) return text;
  const isThird = ['He', 'She', 'It'].includes(person);
  if (text === "don't") return isThird ? "doesn't" : text;
  if (text === 'was') return isThird || person === 'I' ? text : 'were';
  if (!['am', 'is', 'are', 'be'].includes(text)) return text;
  if (person === 'I') return 'am';
  if (isThird) return 'is';
  // "You be quiet"
  return text === 'be' ? text : 'are';
}

/** "my tablet doesn't work"; but "the dog, don't hurt me" */
export const isFailure = (verb: string, sentence: InputItem[]): boolean =>
  verb === 'work' && says(/^don't$/, sentence.at(-1)) && isTold(verb, sentence.slice(0, -1));

/** Whether a verb's form from the popup says too little alone: "ate", but not "do not cry". */
export const needsSubject = (sentence: readonly InputItem[], verb: string, form: string): boolean =>
  // "did You see it"
  ![verb, `do not ${verb}`, 'did'].includes(form) && lastClause(sentence).every(isOpening);
