import { addS } from './letters.ts';

/** Forms that the rules get wrong; "" if the noun has no such form. */
interface Forms {
  plural?: string;
  possesive?: string;
  pluralPossesive?: string;
}

/** Cards whose text is already plural: "these scissors". */
const alwaysPlural = [
  'baked beans',
  'beads',
  'beansprouts',
  'biscuits',
  'blackcurrants',
  'boots',
  'bread crumbs',
  'bricks',
  'broad beans',
  'brussel sprouts',
  'bubbles',
  'bunk beds',
  'candy hearts',
  'carbonhydrates',
  'cat biscuits',
  'cheese slices',
  'chestnuts',
  'chicken pieces',
  'chips',
  'christmas decorations',
  'christmas lights',
  'clean shoes',
  'cornflakes',
  'cranberries',
  'crisps',
  'crisps cheese puffs',
  'crutches',
  'currants',
  'dirty dishes',
  'disposable gloves',
  'dog biscuits',
  'drumsticks',
  'ear-drops',
  'eye-drops',
  'fats',
  'frozen chips',
  'frozen fish fingers',
  'glasses',
  'gloves',
  'grapes',
  'green beans',
  'hair plaits',
  'headphones',
  'high fats',
  'ingredients',
  'intellikeys',
  'jeans',
  'jelly beans',
  'labels',
  'lentils',
  'low fats',
  'macadamias',
  'marbles',
  'marshmallows',
  'measuring cups',
  'measuring spoons',
  'mints',
  'mountains',
  'muscles',
  'noodles',
  'nuggets',
  'nuts',
  'olives',
  'olympic games',
  'onion rings',
  'paralympic games',
  'peas',
  'photographs',
  'pills',
  'pistachios',
  'planets',
  'poppadoms',
  'pyjamas',
  'sausages',
  'scales',
  'scissors',
  'shells',
  'shoes',
  'shorts',
  'slippers',
  'socks',
  'spring onions',
  'stairs',
  'stickers',
  'stock cubes',
  'sunglasses',
  'swimming trunks',
  'tights',
  'tinned apricots',
  'tinned cherries',
  'tinned peaches',
  'tinned pears',
  'tinned peas',
  'tinned plums',
  'tissues',
  'trousers',
  'vegetables',
  'vitamins',
  'blocks',
  'cards',
  'pants',
];

const samePlural = [
  'aerobics',
  'asparagus',
  'chest of drawers',
  'fish and chips',
  'maths',
  'nest of tables',
  'switch access',
  'takeaway burger and chips',
  'tennis',
];

const uncountable =
  'bread pasta rice toast meat honey butter salt water milk ice music sand hair skin blood glue homework money rain snow grass'
    .split(' ')
    .concat('play dough');

const irregularPlurals = {
  tooth: 'teeth',
  foot: 'feet',
  mouse: 'mice',
  goose: 'geese',
  man: 'men',
  woman: 'women',
  person: 'people',
  sheep: 'sheep',
  fish: 'fish',
  tomato: 'tomatoes',
  potato: 'potatoes',
  giraffe: 'giraffes',
  roof: 'roofs',
  cafe: 'cafes',
};

/** Nouns that add only an apostrophe in the possessive: "the dress' colour". */
const endingInS = [
  'candy floss',
  'dental floss',
  'dress',
  'father christmas',
  'glass',
  'lens',
  'mars',
  'meringues',
  'uranus',
  'venus',
];

export const nounExceptions = new Map<string, Forms>([
  ...[...alwaysPlural, ...samePlural].map((noun): [string, Forms] => [
    noun,
    { plural: noun, possesive: `${noun}'`, pluralPossesive: `${noun}'` },
  ]),
  ...uncountable.map((noun): [string, Forms] => [noun, { plural: '' }]),
  ...Object.entries(irregularPlurals).map(([noun, plural]): [string, Forms] => [
    noun,
    { plural, pluralPossesive: plural.endsWith('s') ? `${plural}'` : `${plural}'s` },
  ]),
  ...endingInS.map((noun): [string, Forms] => [noun, { possesive: `${noun}'` }]),
  ['Christmas', { possesive: "Christmas's" }],
  ['child', { plural: 'children', pluralPossesive: "children's" }],
  ['cross', { possesive: "cross'", pluralPossesive: "crosses'" }],
  ['toy bus', { plural: 'toy buses', possesive: "toy bus'", pluralPossesive: "toy buses'" }],
]);

/** Returns "" for forms that the noun doesn't have. */
export function nounEngine(noun: string) {
  const exception = nounExceptions.get(noun);
  const plural = exception?.plural ?? addS(noun);
  return {
    plural,
    possesive: exception?.possesive ?? `${noun}'s`,
    pluralPossesive: exception?.pluralPossesive ?? (plural && `${plural}'`),
  };
}

export const isAlwaysPlural = (noun: string): boolean => alwaysPlural.includes(noun);

/** Nouns without "the" after "to" and "from": "to bed", "from breakfast". */
const withoutArticle = new Set(
  'mum dad grandma grandpa bed breakfast lunch dinner school home Monday Tuesday Wednesday Thursday Friday Saturday Sunday'.split(
    ' ',
  ),
);

export const addArticle = (noun: string): string =>
  withoutArticle.has(noun) ? noun : `the ${noun}`;
