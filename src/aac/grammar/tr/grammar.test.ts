import { expect, it } from 'vitest';
import { compoundNounStems } from './compounds.ts';
import { ablative, dative, definiteAccusative, locative, ownership, plural } from './nouns.ts';
import {
  convertVerbToNegative,
  countSyllables,
  lastVowel,
  softenLastLetter,
  turkishLowerCase,
  turkishPronouns,
} from './sounds.ts';
import {
  command,
  desiderative,
  futureTense,
  indefinitivePast,
  neccessitative,
  presentContinuous,
  presentSimple,
  simplePast,
  subjunctive,
} from './verbs.ts';

const parseTable = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split('|').map((cell) => cell.trim()) as [string, ...string[]]);

const TENSES = {
  simplePast,
  indefinitivePast,
  presentContinuous,
  futureTense,
  presentSimple,
  neccessitative,
  desiderative,
  subjunctive,
};
const tenses = Object.values(TENSES);

// "gelmek" for ben, sen, o, biz, siz and onlar, each with its negative
const PERSONS = parseTable(`
simplePast | geldim/gelmedim | geldin/gelmedin | geldi/gelmedi | geldik/gelmedik | geldiniz/gelmediniz | geldiler/gelmediler
indefinitivePast | gelmişim/gelmemişim | gelmişsin/gelmemişsin | gelmiş/gelmemiş | gelmişiz/gelmemişiz | gelmişsiniz/gelmemişsiniz | gelmişler/gelmemişler
presentContinuous | geliyorum/gelmiyorum | geliyorsun/gelmiyorsun | geliyor/gelmiyor | geliyoruz/gelmiyoruz | geliyorsunuz/gelmiyorsunuz | geliyorlar/gelmiyorlar
futureTense | geleceğim/gelmeyeceğim | geleceksin/gelmeyeceksin | gelecek/gelmeyecek | geleceğiz/gelmeyeceğiz | geleceksiniz/gelmeyeceksiniz | gelecekler/gelmeyecekler
presentSimple | gelirim/gelmem | gelirsin/gelmezsin | gelir/gelmez | geliriz/gelmeyiz | gelirsiniz/gelmezsiniz | gelirler/gelmezler
neccessitative | gelmeliyim/gelmemeliyim | gelmelisin/gelmemelisin | gelmeli/gelmemeli | gelmeliyiz/gelmemeliyiz | gelmelisiniz/gelmemelisiniz | gelmeliler/gelmemeliler
desiderative | gelsem/gelmesem | gelsen/gelmesen | gelse/gelmese | gelsek/gelmesek | gelseniz/gelmeseniz | gelseler/gelmeseler
subjunctive | geleyim/gelmeyeyim | gel/gelme | gelsin/gelmesin | gelelim/gelmeyelim | gelin/gelmeyin | gelsinler/gelmesinler
`);

// Forms for "ben", in the order of `TENSES`. If a verb has two rows, the second one is negative.
const VERBS = parseTable(`
yapmak | yaptım | yapmışım | yapıyorum | yapacağım | yaparım | yapmalıyım | yapsam | yapayım
yapmak | yapmadım | yapmamışım | yapmıyorum | yapmayacağım | yapmam | yapmamalıyım | yapmasam | yapmayayım
etmek | ettim | etmişim | ediyorum | edeceğim | ederim | etmeliyim | etsem | edeyim
etmek | etmedim | etmemişim | etmiyorum | etmeyeceğim | etmem | etmemeliyim | etmesem | etmeyeyim
yemek | yedim | yemişim | yiyorum | yiyeceğim | yerim | yemeliyim | yesem | yiyeyim
yemek | yemedim | yememişim | yemiyorum | yemeyeceğim | yemem | yememeliyim | yemesem | yemeyeyim
oynamak | oynadım | oynamışım | oynuyorum | oynayacağım | oynarım | oynamalıyım | oynasam | oynayayım
oynamak | oynamadım | oynamamışım | oynamıyorum | oynamayacağım | oynamam | oynamamalıyım | oynamasam | oynamayayım
yapabilmek | yapabildim | yapabilmişim | yapabiliyorum | yapabileceğim | yapabilirim | yapabilmeliyim | yapabilsem | yapabileyim
yapabilmek | yapamadım | yapamamışım | yapamıyorum | yapamayacağım | yapamam | yapamamalıyım | yapamasam | yapamayayım
gitmek | gittim | gitmişim | gidiyorum | gideceğim | giderim | gitmeliyim | gitsem | gideyim
gitmek | gitmedim | gitmemişim | gitmiyorum | gitmeyeceğim | gitmem | gitmemeliyim | gitmesem | gitmeyeyim
tatmak | tattım | tatmışım | tadıyorum | tadacağım | tadarım | tatmalıyım | tatsam | tadayım
demek | dedim | demişim | diyorum | diyeceğim | derim | demeliyim | desem | diyeyim
bilmek | bildim | bilmişim | biliyorum | bileceğim | bilirim | bilmeliyim | bilsem | bileyim
bilmek | bilmedim | bilmemişim | bilmiyorum | bilmeyeceğim | bilmem | bilmemeliyim | bilmesem | bilmeyeyim
yemek yemek | yemek yedim | yemek yemişim | yemek yiyorum | yemek yiyeceğim | yemek yerim | yemek yemeliyim | yemek yesem | yemek yiyeyim
gel | geldim | gelmişim | geliyorum | geleceğim | gelirim | gelmeliyim | gelsem | geleyim
`);

// Noun, plural, "my", accusative, dative, locative, ablative
const NOUNS = parseTable(`
kitap | kitaplar | kitabım | kitabı | kitaba | kitapta | kitaptan
araba | arabalar | arabam | arabayı | arabaya | arabada | arabadan
köpek | köpekler | köpeğim | köpeği | köpeğe | köpekte | köpekten
su | sular | suyum | suyu | suya | suda | sudan
simit | simitler | simidim | simidi | simide | simitte | simitten
güneş | güneşler | güneşim | güneşi | güneşe | güneşte | güneşten
omuz | omuzlar | omzum | omzu | omza | omuzda | omuzdan
tereyağı | tereyağları | tereyağım | tereyağını | tereyağına | tereyağında | tereyağından
tv dizisi | tv dizileri | tv dizim | tv dizisini | tv dizisine | tv dizisinde | tv dizisinden
elma suyu | elma suları | elma suyum | elma suyunu | elma suyuna | elma suyunda | elma suyundan
yara bandı | yara bantları | yara bandım | yara bandını | yara bandına | yara bandında | yara bandından
kol saati | kol saatleri | kol saatim | kol saatini | kol saatine | kol saatinde | kol saatinden
iphone | iphonelar | iphoneum | iphoneyi | iphoneye | iphoneda | iphonedan
tv | tvlar | tvim | tvı | tva | tvda | tvdan
kablo tv | kablo tvler | kablo tvim | kablo tvu | kablo tva | kablo tvde | kablo tvden
milkshake | milkshakeler | milkshakim | milkshakeyi | milkshakeye | milkshakede | milkshakeden
top | toplar | topum | topu | topa | topta | toptan
kalp | kalpler | kalbim | kalbi | kalbe | kalpte | kalpten
cep | cepler | cebim | cebi | cebe | cepte | cepten
resim | resimler | resimim | resmi | resme | resimde | resimden
renkli kağıt | renkli kağıtlar | renkli kağıdım | renkli kağıdı | renkli kağıda | renkli kağıtta | renkli kağıttan
oyuncaklar | oyuncaklar | oyuncaklarım | oyuncakları | oyuncaklara | oyuncaklarda | oyuncaklardan
kedi bisküvileri | kedi bisküvileri | kedi bisküvilerim | kedi bisküvilerini | kedi bisküvilerine | kedi bisküvilerinde | kedi bisküvilerinden
tavuk göğsü | tavuk göğüsleri | tavuk göğüsüm | tavuk göğsünü | tavuk göğsüne | tavuk göğsünde | tavuk göğsünden
`);

it('conjugates a verb for every person, positive and negative', () => {
  const actual = PERSONS.map(([tense]) => [
    tense,
    ...turkishPronouns.map((person) =>
      [false, true]
        .map((negative) => TENSES[tense as keyof typeof TENSES]('gelmek', person, negative))
        .join('/'),
    ),
  ]);
  expect(actual).toEqual(PERSONS);
});

it('conjugates regular and irregular verbs in every tense', () => {
  const actual = VERBS.map(([verb], row) => {
    const negative = VERBS[row - 1]?.[0] === verb;
    return [verb, ...tenses.map((tense) => tense(verb, 'ben', negative))];
  });
  expect(actual).toEqual(VERBS);
});

it('builds the imperative, positive and negative', () => {
  const verbs = ['gitmek', 'etmek', 'yemek', 'demek', 'uyumak', 'yardım etmek'];
  expect(verbs.map((verb) => `${command(verb)} ${command(verb, true)}`)).toEqual([
    'git gitme',
    'et etme',
    'ye yeme',
    'de deme',
    'uyu uyuma',
    'yardım et yardım etme',
  ]);
});

it('adds no personal ending for subjects other than the six pronouns', () => {
  expect(tenses.map((tense) => tense('gitmek', 'kedi'))).toEqual([
    'gitti',
    'gitmiş',
    'gidiyor',
    'gidecek',
    'gider',
    'gitmeli',
    'gitse',
    'git',
  ]);
  expect(presentSimple('gitmek', 'kedi', true)).toBe('gitme');
});

it('builds the plural, possessive and cases of nouns', () => {
  const actual = NOUNS.map(([noun]) => [
    noun,
    plural(noun),
    ownership(noun, 'ben'),
    definiteAccusative(noun),
    dative(noun),
    locative(noun),
    ablative(noun),
  ]);
  expect(actual).toEqual(NOUNS);
  expect(ownership('elma suyu', 'sen')).toBe('elma suyun');
});

it('removes the possessive suffix from compound nouns', () => {
  expect(compoundNounStems.size).toBe(240);
  const stems = parseTable(`
kedi bisküvileri | kedi bisküviler
tv dizisi | tv dizi
elma suyu | elma su
kedi yatağı | kedi yatak
boyama kitabı | boyama kitap
yaban havucu | yaban havuç
yara bandı | yara bant
zil sesi | zil ses
i\u0307laç dolabı | i\u0307laç dolap
`);
  expect(stems.map(([noun]) => [noun, compoundNounStems.get(noun)])).toEqual(stems);
});

it.each([
  ['kitap', 'kitab'],
  ['ağaç', 'ağac'],
  ['süt', 'süt'],
  ['renk', 'reng'],
  ['kapkek', 'kapkek'],
  ['uçurtma', 'uçurtma'],
])('spells "%s" as "%s" before a suffix that begins with a vowel', (text, soft) => {
  expect(softenLastLetter(text)).toBe(soft);
});

it('finds the last vowel of the whole text, but counts the syllables of the last word', () => {
  expect(['kablo tv', 'tv', ''].map(lastVowel)).toEqual(['o', 'a', 'a']);
  expect(['diş fırçası', 'tv', 'AĞAÇ', 'İp'].map(countSyllables)).toEqual([3, 1, 2, 1]);
});

it('removes "bil" when it negates the ability form, but not from "bilmek" (to know)', () => {
  expect(['bil', 'gelebil'].map(convertVerbToNegative)).toEqual(['bilme', 'geleme']);
});

it('converts to lower case by the rules of Turkish', () => {
  expect(['IŞIK', 'İSTİYORUM', 'İP', 'Çilek'].map(turkishLowerCase)).toEqual([
    'ışık',
    'istiyorum',
    'ip',
    'çilek',
  ]);
});
