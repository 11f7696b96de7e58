import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { InputItem } from '../../types.ts';
import { ownership, plural } from './nouns.ts';
import { turkishPronouns } from './sounds.ts';

const words = (list: string) => list.trim().split(/,\s+/);

const PEOPLE = words(`
anne, baba, kardeş, erkek kardeş, kız kardeş, abla, abi, anneanne, babaanne, büyükanne, dede,
teyze, hala, amca, dayı, kuzen, aile, öğretmen, arkadaş, bebek, çocuk, oğlan, kız, adam, kadın,
doktor, hemşire, dişçi, terapist, şoför, polis, itfaiyeci, komşu, herkes, biri
`);

const ANIMALS = words(`
köpek, kedi, kuş, balık, at, inek, tavşan, ördek, fil, aslan, maymun, koyun, tavuk, ayı, fare,
kurbağa, kelebek, arı, örümcek, yılan, kaplumbağa, zürafa, kaplan, penguen, yunus, domuz, keçi,
karınca
`);

const VEHICLES = new Set(
  words('otobüs, araba, tren, taksi, uçak, kamyon, ambulans, itfaiye, tekne'),
);

/** Of a vehicle; "otobüs gitmek" is the child's own way to go. */
const OF_VEHICLES = new Set(words('gelmek, durmak'));

/** They have no object that could stand before them without an ending. */
const WITHOUT_OBJECT = new Set(
  words(`
gelmek, gitmek, durmak, oynamak, dans etmek, şarkı söylemek, zıplamak, koşmak, topa vurmak, yüzmek,
saklanmak, ağlamak, gülmek, öksürmek, uyumak, uyanmak, konuşmak, yürümek, oturmak, ayağa kalkmak,
çalışmak, araba sürmek, tırmanmak, düşmek, diş fırçalamak, giyinmek, banyo yapmak, yardım etmek
`),
);

/** Their object is a thing. */
const OF_THINGS = new Set(words('yemek, içmek, okumak, yazmak, pişirmek, giymek'));

const certain = (noun: string) => [
  ownership(noun, 'ben'),
  ownership(noun, 'sen'),
  `bu ${noun}`,
  `şu ${noun}`,
];

/** As an object they would have an ending: annem, but annemi görmek. */
const CERTAIN_PEOPLE = new Set(PEOPLE.flatMap(certain));
const CERTAIN = new Set([...CERTAIN_PEOPLE, ...ANIMALS.flatMap(certain)]);

const ALL = [...PEOPLE, ...ANIMALS];
const LIVING = new Set([...ALL, ...ALL.map(plural), ...CERTAIN]);

const isInfinitive = (text: string) => /m[ae]k$/.test(text);

const isVehicle = ({ card }: InputItem) => VEHICLES.has(card.text);

/** What is told of somebody ends with a verb: "annem geldi". */
const endsClause = ({ type, card }: InputItem) =>
  type === 'card' &&
  (card.wordType === WordType.VERB ||
    (card.wordType === WordType.ACTION && !isInfinitive(card.text)));

/** A thing or a deed between somebody and the verb is its object: "annem su istiyor". */
const isObject = ({ type, card }: InputItem) =>
  type === 'card' &&
  !LIVING.has(card.text) &&
  (card.wordType === WordType.NOUN || isInfinitive(card.text));

/**
 * The person, animal or vehicle that does what the verb says, in a sentence without a pronoun. In doubt it
 * is nobody, and the child speaks of itself: "anne, su istiyorum", "köpek görüyorum".
 */
export function namedSubject(sentence: InputItem[], verb: string): InputItem | undefined {
  if (sentence.some(({ card }) => turkishPronouns.includes(card.text))) return undefined;
  const clause = sentence.slice(sentence.findLastIndex(endsClause) + 1);
  const at = clause.findLastIndex(({ card }) => LIVING.has(card.text));
  const named = clause[at];
  if (!named) return OF_VEHICLES.has(verb) ? clause.findLast(isVehicle) : undefined;
  const { text } = named.card;
  const acts =
    WITHOUT_OBJECT.has(verb) ||
    (CERTAIN_PEOPLE.has(text) && OF_THINGS.has(verb)) ||
    (CERTAIN.has(text) && clause.slice(at + 1).some(isObject));
  return acts ? named : undefined;
}
