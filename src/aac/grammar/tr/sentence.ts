import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { ownership, plural } from './nouns.ts';
import { verbFormImages } from './popups.ts';
import { turkishPronouns } from './sounds.ts';

const parseWords = (list: string) => list.trim().split(/,\s+/);

/**
 * People who are spoken about, not spoken to. Others may be spoken to: "anne, uyuyorum" (mum, I'm
 * sleeping).
 */
const NEVER_ADDRESSED = parseWords(`
kim, herkes, biri, bebek, çocuk, oğlan, kız, adam, kadın, arkadaş, erkek kardeş, kız kardeş
`);

/** Verbs that need nothing but a subject: "köpek uyuyor" (the dog is sleeping). */
const INTRANSITIVE = parseWords(`
gelmek, çalışmak, ağlamak, uyumak, uyanmak, öksürmek, yürümek, koşmak, zıplamak, yüzmek
`);

/** A noun before these objects and verbs is the subject: "annem beni seviyor" (my mum loves me). */
const OBJECT_AND_VERB = parseWords(`
beni sevmek, beni özlemek, beni beklemek, beni görmek, beni itmek, bana bakmak, ne yapmak,
su içmek, süt içmek, çay içmek
`);

/** Adverbs that are ignored between a subject and its verb. */
const FILLERS = parseWords('şimdi, bugün, yarın, çok, neden, ne zaman');

/** Returns the forms in which a noun can be a subject: "annem" (my mum), "bu kedi" (this cat). */
const subjectForms = (noun: string) => [
  plural(noun),
  ownership(noun, 'ben'),
  ownership(noun, 'sen'),
  `bu ${noun}`,
  `şu ${noun}`,
];

const VEHICLES = parseWords(
  'otobüs, araba, tren, taksi, uçak, kamyon, ambulans, itfaiye, tekne, traktör',
);

const THING_SUBJECTS = new Map([
  ['gelmek', [...VEHICLES, ...VEHICLES.flatMap(subjectForms)]],
  ['çalışmak', parseWords('tablet, telefon, televizyon, bilgisayar').flatMap(subjectForms)],
]);

/**
 * Returns the words for people and animals that can be subjects. The animals' uninflected words are
 * returned as card ids, since "tavuk" (hen) and "balık" (fish) are also food.
 */
export function findAnimateSubjects(cards: Card[]): Set<string> {
  const animateSubjects = new Set(NEVER_ADDRESSED);
  for (const { id, text, tags } of cards) {
    if (tags.includes('animals')) animateSubjects.add(id);
    if (tags.length) for (const form of subjectForms(text)) animateSubjects.add(form);
  }
  return animateSubjects;
}

/**
 * A noun after these words, or after a greeting, is spoken to or wanted: "gel köpek" (come, dog),
 * "istiyorum bebek" (I want the baby).
 */
const BEFORE_NON_SUBJECT = /^(gel|ver)!?$|ist(em)?iyor/;

const wordTypeOf = ({ type, card }: InputItem) => (type === 'card' ? card.wordType : WordType.NONE);

const endsClause = (item: InputItem) =>
  [WordType.VERB, WordType.ACTION].includes(wordTypeOf(item)) ||
  (item.type === 'grammar' && verbFormImages.has(item.card.image ?? ''));

/**
 * Returns the noun that is surely the subject of the verb. In doubt, returns `undefined`. The verb
 * then agrees with the last pronoun or with "ben" (I): "anne, su istiyorum" (mum, I want water).
 * `isForPopup` is true if the child will choose the verb's form in a popup. Then a noun that was
 * itself chosen in a popup is returned even in doubt: "annem özledi" (my mum missed somebody).
 */
export function namedSubject(
  sentence: InputItem[],
  verb: string,
  animateSubjects: ReadonlySet<string>,
  isForPopup: boolean,
): InputItem | undefined {
  const clause = sentence
    .slice(sentence.findLastIndex(endsClause) + 1)
    .filter(({ card }) => !FILLERS.includes(card.text));
  if (clause.some(({ card }) => turkishPronouns.includes(card.text))) return undefined;

  const subjectIndex = clause.findLastIndex(
    ({ card }) =>
      animateSubjects.has(card.text) ||
      ('id' in card && animateSubjects.has(card.id)) ||
      THING_SUBJECTS.get(verb)?.includes(card.text),
  );
  if (subjectIndex < 0) return undefined;
  const [subject, object, nextItem] = clause.slice(subjectIndex);
  const objectType = object && wordTypeOf(object);
  // "annem ile" (with my mum)
  if (objectType === WordType.PREPOSITION) return undefined;
  if (isForPopup && subject.type === 'grammar') return subject;
  if (nextItem) return undefined;
  // "kim istiyor" (who wants), "kim su istiyor" (who wants water), but not "bu kim" (who is this)
  const isWhoQuestion = subject.card.text === 'kim' && subjectIndex === 0;
  if (isWhoQuestion && [undefined, WordType.NOUN, WordType.PRONOUN].includes(objectType))
    return subject;

  const previous = sentence[sentence.indexOf(subject) - 1];
  const isAddressedOrWanted =
    previous &&
    (wordTypeOf(previous) === WordType.SOCIAL || BEFORE_NON_SUBJECT.test(previous.card.text));
  const isCertain = object
    ? OBJECT_AND_VERB.includes(`${object.card.text} ${verb}`)
    : INTRANSITIVE.includes(verb);
  return isCertain && !isAddressedOrWanted ? subject : undefined;
}
