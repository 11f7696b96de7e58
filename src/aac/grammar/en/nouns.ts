import { addS } from './letters.ts';

/** What the rules get wrong; "" where the word has no such form. */
interface Forms {
  plural?: string;
  possesive?: string;
  pluralPossesive?: string;
}

/** Always plural: "these scissors". */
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

const withoutPlural = [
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

/** Nothing that is counted. */
const uncounted =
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

/** They take only an apostrophe. */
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
  ...[...alwaysPlural, ...withoutPlural].map((noun): [string, Forms] => [
    noun,
    { plural: noun, possesive: `${noun}'`, pluralPossesive: `${noun}'` },
  ]),
  ...uncounted.map((noun): [string, Forms] => [noun, { plural: '' }]),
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

/** A form that the word does not have is "". */
export function nounEngine(noun: string) {
  const row = nounExceptions.get(noun);
  const plural = row?.plural ?? addS(noun);
  return {
    plural,
    possesive: row?.possesive ?? `${noun}'s`,
    pluralPossesive: row?.pluralPossesive ?? (plural && `${plural}'`),
  };
}

export const isAlwaysPlural = (noun: string): boolean => alwaysPlural.includes(noun);

/** "to bed", "from breakfast"; other things take "the". */
const withoutArticle = new Set(
  'mum dad grandma grandpa bed breakfast lunch dinner school home Monday Tuesday Wednesday Thursday Friday Saturday Sunday'.split(
    ' ',
  ),
);

export const withArticle = (noun: string): string =>
  withoutArticle.has(noun) ? noun : `the ${noun}`;
