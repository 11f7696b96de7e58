import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { ownership, plural } from './nouns.ts';
import { verbFormImages } from './popups.ts';
import { turkishPronouns } from './sounds.ts';

const words = (list: string) => list.trim().split(/,\s+/);

/** Whom a child calls: "anne, su istiyorum". */
const CALLED = words(`
anne, baba, abla, abi, anneanne, babaanne, büyükanne, dede, teyze, hala, amca, dayı, öğretmen
`);

const PEOPLE = words(`
kardeş, erkek kardeş, kız kardeş, kuzen, aile, arkadaş, bebek, çocuk, oğlan, kız, adam, kadın,
doktor, hemşire, dişçi, terapist, şoför, polis, itfaiyeci, komşu
`);

const ANIMALS = words(`
köpek, kedi, kuş, balık, at, inek, tavşan, ördek, fil, aslan, maymun, koyun, tavuk, ayı, fare,
kurbağa, kelebek, arı, örümcek, yılan, kaplumbağa, zürafa, kaplan, penguen, yunus, domuz, keçi,
karınca
`);

/** Cards that share their words with the living, and what a child does with them. */
const LIFELESS = new Set(['doll', 'chicken', 'fish-food']);
const WITH_LIFELESS = new Set(words('oynamak, yemek, pişirmek'));

/** "okul gitmek" is the child's own way to go. */
const MOVING = words(`
otobüs, araba, tren, taksi, uçak, kamyon, ambulans, itfaiye, tekne, traktör, top, yağmur, kar
`);

/** What a thing does by itself. */
const OF_ANYTHING = new Set(words('düşmek, durmak, çalışmak, başlamak'));
const OF_MOVING = new Set(words('gelmek, gitmek'));
const STUDIED = new Set(words('ders, ödev'));

/** No object stands before them without an ending, or none that lives. */
const OF_THE_LIVING = new Set(
  words(`
gelmek, gitmek, durmak, oynamak, dans etmek, şarkı söylemek, zıplamak, koşmak, topa vurmak, yüzmek,
saklanmak, ağlamak, gülmek, öksürmek, uyumak, uyanmak, konuşmak, yürümek, oturmak, ayağa kalkmak,
çalışmak, araba sürmek, tırmanmak, düşmek, diş fırçalamak, giyinmek, banyo yapmak, yardım etmek,
bakmak, beklemek, binmek, dokunmak, sarılmak, başlamak, dinlenmek, dışarı çıkmak,
yemek, içmek, okumak, yazmak, pişirmek, giymek
`),
);

const certain = (noun: string) => [
  plural(noun),
  ownership(noun, 'ben'),
  ownership(noun, 'sen'),
  `bu ${noun}`,
  `şu ${noun}`,
];

const ALL = [...CALLED, ...PEOPLE, ...ANIMALS];

/** As an object they would have an ending: annem, but annemi görmek. */
const CERTAIN = new Set([...CALLED, 'herkes', 'biri', 'kim', ...ALL.flatMap(certain)]);
const LIVING = new Set([...ALL, ...CERTAIN]);
const ON_THE_MOVE = new Set([...MOVING, ...MOVING.flatMap(certain)]);

const ADDRESSED = new Set(words('seni, sana, senden, seninle'));

const isAlive = ({ type, card }: InputItem, deed: string) =>
  LIVING.has(card.text) && !(type === 'card' && LIFELESS.has(card.id) && WITH_LIFELESS.has(deed));

/** What is told of somebody ends with a verb: "annem geldi". */
const endsClause = ({ type, card }: InputItem) =>
  type === 'card'
    ? card.wordType === WordType.VERB || card.wordType === WordType.ACTION
    : type === 'grammar' && verbFormImages.has(card.image ?? '');

/** What stands between somebody and the verb: "kedi süt içiyor", "kedi beni seviyor". */
const isObject = ({ type, card }: InputItem) =>
  type === 'grammar' ||
  (type === 'card' && (card.wordType === WordType.NOUN || card.wordType === WordType.PRONOUN));

/** A thing in the form in which it can do something: "top", "topum", but neither "topu" nor "topta". */
const isThing = ({ type, card }: InputItem) =>
  type === 'card'
    ? card.wordType === WordType.NOUN || card.wordType === WordType.DEMONSTRATIVE_PRONOUN
    : type === 'grammar' && /^(bu|şu) |l[ae]r$|[aeıioöuü]m$|[ıiuü]n$|[^dt][ae]n$/.test(card.text);

function doesItself({ card }: InputItem, deed: string): boolean {
  if (OF_MOVING.has(deed)) return ON_THE_MOVE.has(card.text);
  return OF_ANYTHING.has(deed) && !STUDIED.has(card.text);
}

/**
 * Whoever does what the verb says, where no pronoun tells it. When it is nobody, the child
 * speaks of itself: "anne, su istiyorum", "köpek görüyorum", "top istiyorum".
 */
export function namedSubject(sentence: InputItem[], verb: string): InputItem | undefined {
  const clause = sentence.slice(sentence.findLastIndex(endsClause) + 1);
  if (clause.some(({ card }) => turkishPronouns.includes(card.text))) return undefined;
  const deed = verb.replace(/ istemek$/, '');
  const isToldToThem =
    verb.endsWith('istemek') || clause.some(({ card }) => ADDRESSED.has(card.text));
  const acts = ({ card: { text } }: InputItem, place: number) =>
    CERTAIN.has(text)
      ? !(isToldToThem && CALLED.includes(text))
      : OF_THE_LIVING.has(deed) || clause.slice(place + 1).some(isObject);
  return (
    clause.findLast((item, place) => isAlive(item, deed) && acts(item, place)) ??
    clause.findLast((item) => isThing(item) && doesItself(item, deed))
  );
}
