import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { isAlwaysPlural } from './nouns.ts';
import { simplePresent, type VerbForm, verbForm } from './verbs.ts';
import { stativeVerbs } from './verbTable.ts';

export const englishPronouns = ['I', 'You', 'He', 'She', 'It', 'We', 'They'];

const thirdPersons = ['He', 'She', 'It'];

/** They govern the verb across its subject too: "Is He eating". */
const auxiliaries = new Map<string, VerbForm>([
  ...['can', "can't", 'can I', 'will', 'do', 'does', 'did', "don't", "doesn't"].map(
    (word): [string, VerbForm] => [word, 'v1'],
  ),
  ...['am', 'is', 'are', 'was', 'were', 'be'].map((word): [string, VerbForm] => [word, 'v2']),
]);

/** "like swimming", "stop crying" */
const beforeIng = /^(like|love|stop)s?$/;

/** A new subject follows them, not an object: "I think It works". */
const beforeClause = /^(think|know|say)s?$/;

/** The verb after them serves as a noun: "a drink", "more help". */
const articles = ['a', 'an', 'the', 'some', 'more'];

/** Who does something, and what, may follow them: "see the dog run". */
const beforeActor = /^(make|help|see|watch|let)s?$/;

const clauseStarts = ['because', 'but', 'when'];

/** "Baby cries": nobody is asked to. */
const neverAsked =
  'cry laugh cough sleep eat drink fall break forget feel miss smell win work drive have go hurt hit lose say'.split(
    ' ',
  );

/** They need no article to be a subject. */
const somebody = ['who', 'something', 'nothing', 'one'];

const isSomebody = ({ card }: InputItem) => somebody.includes(card.text);

/** Rather told about than asked, unless it is for help. */
const anybody = ['someone', 'everyone'];

/** A form from a noun's popup: "my dog". */
const phraseStart = /^(the|my|this|that|these|those) /;

/** They stand between a verb and what governs it. */
const fillers = ['not', 'always', 'never', 'only', 'now'];

const typeOf = ({ type, card }: InputItem) => (type === 'card' ? card.wordType : undefined);

/** A form chosen in the popup does not tell its kind; mostly it is a verb's. */
const isVerb = (item: InputItem) => item.type === 'grammar' || typeOf(item) === WordType.VERB;

/** As its card writes it. */
const pronounOf = ({ card }: InputItem) =>
  englishPronouns.find((pronoun) => pronoun.toLowerCase() === card.text.toLowerCase());

const isSubjectPronoun = (item: InputItem) => pronounOf(item) !== undefined;

/** me, my, him, his ... */
const isOtherPronoun = (item: InputItem) =>
  typeOf(item) === WordType.PRONOUN && !isSubjectPronoun(item);

/** Where a phrase like "my little brother" begins that ends at `end`. */
function startOfPhrase(sentence: InputItem[], end: number): number {
  let start = end;
  while (start > 0 && typeOf(sentence[start - 1]) === WordType.ADJECTIVE) start--;
  return start > 0 && isDeterminer(sentence[start - 1]) ? start - 1 : start;
}

/** A form from a noun's popup, known by its drawing: "dogs". */
const isPlural = ({ type, card }: InputItem) => type === 'grammar' && card.image === 'plural';

const isNounForm = (item: InputItem) =>
  item.type === 'grammar' && (phraseStart.test(item.card.text) || isPlural(item));

/** A form from a noun's popup: "mum's". */
const isOwner = ({ type, card }: InputItem) => type === 'grammar' && /'s?$/.test(card.text);

/** Of a person or a thing. */
const isNoun = (item: InputItem) =>
  typeOf(item) === WordType.NOUN || typeOf(item) === WordType.PEOPLE || isNounForm(item);

const isDemonstrative = (item: InputItem) => typeOf(item) === WordType.DEMONSTRATIVE_PRONOUN;

const isDeterminer = (item: InputItem) =>
  ['a', 'an', 'the'].includes(item.card.text) ||
  isDemonstrative(item) ||
  isOwner(item) ||
  isOtherPronoun(item);

/** Whatever a verb after it can be about. */
const isActor = (item: InputItem) =>
  isNoun(item) || isDemonstrative(item) || (item.card.text !== 'who' && isSomebody(item));

/** "yesterday", "hello" */
const isOpening = (item: InputItem) =>
  [WordType.ADVERB, WordType.SOCIAL].includes(typeOf(item) ?? WordType.NONE);

/** The form that the words before a verb ask for, whoever the subject is. */
function governedForm(input: InputItem[]): VerbForm | undefined {
  const sentence = input.filter(({ card }) => !fillers.includes(card.text));
  const last = sentence.at(-1);
  if (!last) return undefined;
  const { text } = last.card;
  const isPerson = typeOf(last) === WordType.PEOPLE;
  if (isActor(last) || isSubjectPronoun(last)) {
    const start = startOfPhrase(sentence, sentence.length - 1);
    const before = sentence[start - 1];
    if (!before) return undefined;
    // "Have You seen"
    if (start === 1 && before.card.text === 'have') return 'v4';
    // "make It stop", "help Mum cook", "see the dog run"
    const isObject =
      (isPerson || text.toLowerCase() === 'it' || beforeActor.test(before.card.text)) &&
      isVerb(before) &&
      !beforeClause.test(before.card.text);
    return auxiliaries.get(before.card.text) ?? (isObject ? 'v1' : undefined);
  }
  if (beforeIng.test(text)) return 'v2';
  // "I have eaten", but "can I have drink"
  if (/^ha(ve|s|d)$/.test(text)) return governedForm(sentence.slice(0, -1)) ? 'v1' : 'v4';
  if (auxiliaries.has(text)) return auxiliaries.get(text);
  const isFixed =
    isVerb(last) ||
    isOtherPronoun(last) ||
    articles.includes(text) ||
    typeOf(last) === WordType.PREPOSITION;
  return isFixed ? 'v1' : undefined;
}

/** "to play and eat", "am eating and drinking": the second verb is governed like the first. */
function coordinatedForm(verb: string, sentence: InputItem[]): VerbForm | undefined {
  if (sentence.at(-1)?.card.text !== 'and' || stativeVerbs.includes(verb)) return undefined;
  const first = sentence.findLastIndex((item) => typeOf(item) === WordType.VERB);
  return first < 0 ? undefined : governedForm(sentence.slice(0, first));
}

/** What has been said since the last "because" or "I think". */
function lastClause(sentence: readonly InputItem[]): readonly InputItem[] {
  const start = sentence.findLastIndex(
    (item) =>
      clauseStarts.includes(item.card.text) || (isVerb(item) && beforeClause.test(item.card.text)),
  );
  return sentence.slice(start + 1);
}

interface Named {
  head: InputItem;
  person: 'It' | 'They';
  /** "Mum" alone may be called as well as told about. */
  mayBeCalled: boolean;
}

/** The subject of the last clause, when it begins with a person or thing and not with a pronoun. */
export function namedSubject(sentence: InputItem[]): Named | undefined {
  const said = lastClause(sentence);
  const clause = said.slice(said.findIndex((item) => !isOpening(item)));
  const at = clause.findIndex((item) => !isDeterminer(item) && typeOf(item) !== WordType.ADJECTIVE);
  const head = clause[at];
  const other = clause.findLast(isSubjectPronoun);
  if (other) {
    // "Mum and I", "He and She"
    const before = clause.slice(0, clause.indexOf(other));
    const isJoined =
      before.length > 1 && before.at(-1)?.card.text === 'and' && !before.some(isVerb);
    return isJoined ? { head: other, person: 'They', mayBeCalled: false } : undefined;
  }
  const pointer = at ? clause.at(at < 0 ? -1 : at - 1) : undefined;
  if (pointer && isDemonstrative(pointer) && !(head && isActor(head))) {
    const person = ['these', 'those'].includes(pointer.card.text) ? 'They' : 'It';
    return { head: pointer, person, mayBeCalled: false };
  }
  if (!head) return undefined;
  const { text } = head.card;
  const isPerson = typeOf(head) === WordType.PEOPLE;
  const isThing = typeOf(head) === WordType.NOUN && isDeterminer(clause[0]);
  if (!isPerson && !isThing && !isNounForm(head) && !isSomebody(head)) return undefined;

  const isJoined = clause[at + 1]?.card.text === 'and' && clause.length > at + 2;
  const noun = text.replace(phraseStart, '');
  const person = isJoined || isPlural(head) || isAlwaysPlural(noun) ? 'They' : 'It';
  return { head, person, mayBeCalled: isPerson && at === 0 && said.length === sentence.length };
}

/** "Please, Mum, don't go" */
const isPlea = (sentence: InputItem[]): boolean =>
  sentence.some(({ card }) => card.text === 'please') &&
  Boolean(namedSubject(sentence)?.mayBeCalled);

/** "Mum, help me": only some verbs tell that Mum isn't asked to do it. */
const isRequest = (verb: string, sentence: InputItem[]): boolean =>
  Boolean(namedSubject(sentence)?.mayBeCalled) &&
  (verb === 'help' || !anybody.includes(sentence.at(-1)?.card.text ?? '')) &&
  !stativeVerbs.includes(verb) &&
  !neverAsked.includes(verb) &&
  !sentence.some(({ card }) => ['always', 'never'].includes(card.text)) &&
  !sentence.some((item) => typeOf(item) === WordType.VERB && item.card.text.endsWith('s'));

/** A verb as it continues the sentence. */
export function continueWithVerb(verb: string, person: string, sentence: InputItem[]): string {
  const form = governedForm(sentence) ?? coordinatedForm(verb, sentence);
  if (form) return verbForm(verb, form);
  // "who do I ask"
  if (verb === 'do' && sentence.at(-1)?.card.text === 'who') return verb;
  return isPlea(sentence) || isRequest(verb, sentence) ? verb : simplePresent(verb, false, person);
}

/** The cards "don't", "was" and those of "be" right after their subject. */
export function agree(text: string, sentence: InputItem[]): string {
  const last = sentence.at(-1);
  if (!last) return text;
  const named = isActor(last) || isSubjectPronoun(last) ? namedSubject(sentence) : undefined;
  const person = named?.person ?? pronounOf(last);
  if (!person) return text;
  const isThird = thirdPersons.includes(person);
  if (text === "don't") return isThird && !isPlea(sentence) ? "doesn't" : text;
  if (text === 'was') return isThird || person === 'I' ? text : 'were';
  // "will He be"
  if (!['am', 'is', 'are', 'be'].includes(text) || governedForm(sentence)) return text;
  if (person === 'I') return 'am';
  return isThird ? 'is' : 'are';
}

/** Whether a verb's form from the popup says too little alone: "ate", but not "do not cry". */
export const needsSubject = (sentence: readonly InputItem[], verb: string, form: string): boolean =>
  // "did You see it"
  ![verb, `do not ${verb}`, 'did'].includes(form) && lastClause(sentence).every(isOpening);
