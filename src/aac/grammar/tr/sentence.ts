import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { ownership, plural } from './nouns.ts';
import { verbFormImages } from './popups.ts';
import { turkishPronouns } from './sounds.ts';

const words = (list: string) => list.trim().split(/,\s+/);

/** Nobody is called like that. Other people may be: "anne, uyuyorum". */
const UNCALLED = words(`
kim, herkes, biri, bebek, çocuk, oğlan, kız, adam, kadın, arkadaş, erkek kardeş, kız kardeş
`);

/** Nothing and nobody else has a part in them: "köpek uyuyor". */
const DONE_ALONE = words(`
gelmek, çalışmak, ağlamak, uyumak, uyanmak, öksürmek, yürümek, koşmak, zıplamak, yüzmek
`);

/** All that is missing before them is a subject. */
const WHOLE = words(`
beni sevmek, beni özlemek, beni beklemek, beni görmek, beni itmek, bana bakmak, ne yapmak,
su içmek, süt içmek, çay içmek
`);

/** They change nothing between a subject and its verb. */
const FILLERS = words('şimdi, bugün, yarın, çok, neden, ne zaman');

/** The forms in which a noun can be a subject: "annem", "bu kedi". */
const subjectForms = (noun: string) => [
  plural(noun),
  ownership(noun, 'ben'),
  ownership(noun, 'sen'),
  `bu ${noun}`,
  `şu ${noun}`,
];

const VEHICLES = words(
  'otobüs, araba, tren, taksi, uçak, kamyon, ambulans, itfaiye, tekne, traktör',
);

/** Things that do something by themselves. */
const THINGS = new Map([
  ['gelmek', [...VEHICLES, ...VEHICLES.flatMap(subjectForms)]],
  ['çalışmak', words('tablet, telefon, televizyon, bilgisayar').flatMap(subjectForms)],
]);

/**
 * The words for people and animals that are told about, not called. Animals are known by their
 * cards' ids, since "tavuk" and "balık" are food too.
 */
export function livingWords(cards: Card[]): Set<string> {
  const living = new Set(UNCALLED);
  for (const { id, text, tags } of cards) {
    if (tags.includes('animals')) living.add(id);
    if (tags.length) for (const form of subjectForms(text)) living.add(form);
  }
  return living;
}

/** As after a greeting, whoever follows is spoken to or asked for: "gel köpek", "istiyorum bebek". */
const CALLING = /^(gel|ver)!?$|ist(em)?iyor/;

const typeOf = ({ type, card }: InputItem) => (type === 'card' ? card.wordType : WordType.NONE);

const endsClause = (item: InputItem) =>
  [WordType.VERB, WordType.ACTION].includes(typeOf(item)) ||
  (item.type === 'grammar' && verbFormImages.has(item.card.image ?? ''));

/**
 * Whoever surely does what the verb says, where no pronoun tells it. In doubt it is nobody, and
 * the child speaks of itself: "anne, su istiyorum", "köpek görüyorum". Where forms are offered to
 * choose from, they are those of whoever was chosen in a form too: "annem özledi".
 */
export function namedSubject(
  sentence: InputItem[],
  verb: string,
  living: ReadonlySet<string>,
  isOffered: boolean,
): InputItem | undefined {
  const clause = sentence
    .slice(sentence.findLastIndex(endsClause) + 1)
    .filter(({ card }) => !FILLERS.includes(card.text));
  if (clause.some(({ card }) => turkishPronouns.includes(card.text))) return undefined;

  const place = clause.findLastIndex(
    ({ card }) =>
      living.has(card.text) ||
      ('id' in card && living.has(card.id)) ||
      THINGS.get(verb)?.includes(card.text),
  );
  if (place < 0) return undefined;
  const [subject, object, more] = clause.slice(place);
  const type = object && typeOf(object);
  // "annem ile"
  if (type === WordType.PREPOSITION) return undefined;
  if (isOffered && subject.type === 'grammar') return subject;
  if (more) return undefined;
  // "kim istiyor", "kim su istiyor"; but "bu kim"
  const isAsking = subject.card.text === 'kim' && place === 0;
  if (isAsking && [undefined, WordType.NOUN, WordType.PRONOUN].includes(type)) return subject;

  const before = sentence[sentence.indexOf(subject) - 1];
  const isCalled = before && (typeOf(before) === WordType.SOCIAL || CALLING.test(before.card.text));
  const isTold = object ? WHOLE.includes(`${object.card.text} ${verb}`) : DONE_ALONE.includes(verb);
  return isTold && !isCalled ? subject : undefined;
}
