import { beforeAll, expect, it, vi } from 'vitest';
import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { createSpeaker } from '../sentences/touches.ts';
import type { InputItem } from '../types.ts';
import { TurkishEngine } from './TurkishEngine.ts';

vi.mock('../speak.ts');

const engine = new TurkishEngine();
let speaker: Awaited<ReturnType<typeof createSpeaker>>;

beforeAll(async () => {
  installTestHost();
  await engine.prepare();
  speaker = await createSpeaker(engine, 'tr');
});

const nouns = (page: string) =>
  engine.pages
    .filter(({ uniqueName }) => uniqueName.startsWith(page))
    .flatMap(({ items }) => Object.values(items))
    .map(({ cardId }) => speaker.pressable.find(({ id }) => id === cardId))
    .filter((card) => card?.wordType === WordType.NOUN);

it.each(['insanlar', 'hayvanlar'])('knows all %s as somebody who does something', (page) => {
  const living = nouns(page);
  expect(living.length).toBeGreaterThan(20);
  for (const card of living) expect(speaker.say(`${card?.text} yürüyor`)?.items).toHaveLength(2);
});

it.each([
  ['annem|gelmek', 'geliyor'],
  ['annem|su|istemek', 'istiyor'],
  ['köpeğim|su|içmek', 'içiyor'],
  ['otobüs|gelmek', 'geliyor'],
  ['otobüs|gitmek', 'gidiyor'],
  ['kim|gelmek', 'geliyor'],
  ['annem|beni|sevmek', 'seviyor'],
  ['annem|istemek', 'istiyor'],
  ['kedi|süt|içmek', 'içiyor'],
  ['baba|kitap|okumak', 'okuyor'],
  ['topum|düşmek', 'düşüyor'],
  ['tabletim|çalışmak', 'çalışıyor'],
  ['bu|düşmek', 'düşüyor'],
  // To mum, of the child itself
  ['anne|su|istemek', 'istiyorum'],
  ['anne|seni|sevmek', 'seviyorum'],
  // Objects without their ending
  ['köpek|görmek', 'görüyorum'],
  ['top|istemek', 'istiyorum'],
  ['parkta|düşmek', 'düşüyorum'],
  ['ders|çalışmak', 'çalışıyorum'],
  ['tavuk|yemek', 'yiyorum'],
  ['okul|gitmek', 'gidiyorum'],
  ['ben|anne|gelmek', 'geliyorum'],
  ['annem|gelmek|su|istemek', 'istiyorum'],
  ['ben|ağlamak|annem|gitmek', 'gidiyor'],
  ['biz|oynamak|kedi|uyumak', 'uyuyor'],
  ['biz|gelmek|su|istemek', 'istiyoruz'],
  // A wish says the whole, also after the deed alone
  ['elma|yemek|istemek', 'yemek istiyorum'],
  ['biz|gitmek|istemek', 'gitmek istiyoruz'],
  ['gitmek|istemiyorum', 'gitmek istemiyorum'],
  ['yemek istemek|istemek', 'yemek istiyorum'],
  ['istemek|istemek', 'istiyorum'],
  ['annemi|özlemek|istemek', 'istiyorum'],
  ['elma|yemek istemek', 'yemek istiyorum'],
  ['kedi|süt|içmek istemek', 'içmek istiyor'],
])('%s: %s', (words, form) => {
  const input: InputItem[] = [];
  for (const word of words.split('|')) {
    const card = speaker.pressable.find(({ text }) => text === word);
    const pressed = card && engine.pressItem(card, input);
    if (pressed?.type === 'AACInputPush') input.push(pressed.card);
    else input.push({ type: 'grammar', card: { text: word } });
  }
  expect(input.at(-1)?.card.text).toBe(form);
});

it('offers the forms of whoever the sentence is about', () => {
  const gelmek = speaker.pressable.find(({ text }) => text === 'gelmek');
  if (!gelmek) throw new Error('no card "gelmek"');
  const forms = engine.longPressCard(gelmek, [{ type: 'grammar', card: { text: 'annem' } }]);
  const texts = forms?.grammarList.list.main.map(({ text }) => text);
  expect(texts).toEqual(expect.arrayContaining(['annem', 'geldi', 'gelecek', 'gelir']));
});
