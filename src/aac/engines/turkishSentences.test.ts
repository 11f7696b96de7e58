import { beforeAll, expect, it, vi } from 'vitest';
import { PageItemType, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { speak } from '../speak.ts';
import type { InputItem } from '../types.ts';
import { TurkishEngine } from './TurkishEngine.ts';

vi.mock('../speak.ts');

/** As a teacher would write them. */
const SENTENCES = `
Ben elma yemek istiyorum
Biz okula gidiyoruz
Annem gelmedi
Su içmek istiyorum
Bana su ver
Ben süt istiyorum
Tuvalete gitmek istiyorum
Babam geldi
Kız kardeşim ağlıyor
Bebek uyuyor
Ben parkta oynuyorum
Sen ne yapıyorsun
Biz eve gidiyoruz
Ben topu atıyorum
Sen topu yakalıyorsun
Onlar bahçede oynuyorlar
O kitap okuyor
Ben kitabı okudum
Ben ayakkabı giyiyorum
Ben çorba istemiyorum
Ben ekmek yedim
Siz nereye gidiyorsunuz
Biz yarın denize gideceğiz
Ben dün sinemaya gittim
Ben seni seviyorum
Ben köpekten korkuyorum
Köpeğim nerede
Kedim çok güzel
Bu benim kitabım
Şu araba çok büyük
Ben mutlu hissediyorum
Ben acıktım
Karnım acıyor
Dizim acıyor
Öğretmenim geldi
Arkadaşım bana vurdu
Ben anneyi özlüyorum
Doktora gitmek istemiyorum
Ben diş fırçalıyorum
Kedi ağaçtan düştü
Ben resim çiziyorum
Kalemim nerede
Ben otobüse biniyorum
Öğretmen bana kitap verdi
Biz akşam yemeği yiyoruz
Ben dondurma yemek istiyorum
Çikolata var
Süt yok
Ekmek bitti
Hadi gidelim
`
  .trim()
  .split('\n');

const engine = new TurkishEngine();
let pressable: Awaited<ReturnType<typeof engine.getCards>>[string][] = [];

beforeAll(async () => {
  installTestHost();
  await engine.prepare();
  const cards = await engine.getCards();
  const ids = engine.pages
    .flatMap(({ items }) => Object.values(items))
    .filter(({ type }) => type === PageItemType.CARD)
    .map(({ cardId }) => cardId);
  pressable = [...new Set(ids)].map((id) => cards[id]);
});

/** What can follow in a sentence: cards as they enter it, and the forms that a long press offers. */
function choices(input: InputItem[]): InputItem[] {
  const hasSubject = input.some(({ card }) => engine.pronouns.includes(card.text));
  return pressable.flatMap((card) => {
    const pressed = engine.pressItem(card, input);
    const items: InputItem[] = pressed.type === 'AACInputPush' ? [pressed.card] : [];
    // Without a subject a chosen form brings "ben" along.
    if (card.wordType === WordType.VERB && !hasSubject) return items;
    const pages = Object.values(engine.longPressCard(card, input)?.grammarList.list ?? {});
    for (const { type, text = '', negative = '' } of pages.flat())
      if (type === 'card')
        items.push(
          { type: 'grammar', card: { text } },
          { type: 'grammar', card: { text: negative } },
        );
    return items;
  });
}

/** The sentence as far as touches lead to it, the longest words first. */
function touch(sentence: string): InputItem[] {
  const input: InputItem[] = [];
  let rest = `${sentence} `;
  while (rest) {
    const [next] = choices(input)
      .filter(({ card }) => card.text && rest.startsWith(`${card.text} `))
      .sort((a, b) => b.card.text.length - a.card.text.length);
    if (!next) break;
    input.push(next);
    rest = rest.slice(next.card.text.length + 1);
  }
  return input;
}

it.each(SENTENCES)('says "%s" by touches alone', (sentence) => {
  engine.speakQuery(touch(engine.lowerCase(sentence)));
  expect(speak).toHaveBeenLastCalledWith(engine.lowerCase(sentence), false);
});

const nouns = (page: string) =>
  engine.pages
    .filter(({ uniqueName }) => uniqueName.startsWith(page))
    .flatMap(({ items }) => Object.values(items))
    .map(({ cardId }) => pressable.find(({ id }) => id === cardId))
    .filter((card) => card?.wordType === WordType.NOUN);

it.each(['insanlar', 'hayvanlar'])('knows all %s as somebody who does something', (page) => {
  const living = nouns(page);
  expect(living.length).toBeGreaterThan(20);
  for (const card of living)
    expect(touch(`${engine.lowerCase(card?.text ?? '')} yürüyor`)).toHaveLength(2);
});

it.each([
  ['annem|gelmek', 'geliyor'],
  ['annem|su|istemek', 'istiyor'],
  ['köpeğim|su|içmek', 'içiyor'],
  ['otobüs|gelmek', 'geliyor'],
  ['otobüs|gitmek', 'gidiyorum'],
  // To mum, of the child itself
  ['anne|su|istemek', 'istiyorum'],
  // An object without its ending
  ['annem|istemek', 'istiyorum'],
  ['tavuk|yemek', 'yiyorum'],
  ['okul|gitmek', 'gidiyorum'],
  ['ben|anne|gelmek', 'geliyorum'],
  ['annem|gelmek|su|istemek', 'istiyorum'],
])('%s: %s', (words, form) => {
  const input: InputItem[] = [];
  for (const word of words.split('|')) {
    const card = pressable.find(({ text }) => text === word);
    const pressed = card && engine.pressItem(card, input);
    if (pressed?.type === 'AACInputPush') input.push(pressed.card);
    else input.push({ type: 'grammar', card: { text: word } });
  }
  expect(input.at(-1)?.card.text).toBe(form);
});

it('offers the forms of whoever the sentence is about', () => {
  const gelmek = pressable.find(({ text }) => text === 'gelmek');
  if (!gelmek) throw new Error('no card "gelmek"');
  const forms = engine.longPressCard(gelmek, [{ type: 'grammar', card: { text: 'annem' } }]);
  const texts = forms?.grammarList.list.main.map(({ text }) => text);
  expect(texts).toEqual(expect.arrayContaining(['annem', 'geldi', 'gelecek', 'gelir']));
});
