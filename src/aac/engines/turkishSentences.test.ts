import { beforeAll, expect, it, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { convertFromPhrase, makePhraseObject, sentenceText } from '../phrases.ts';
import { createSpeaker } from '../sentences/touches.ts';
import { speak } from '../speak.ts';
import type { InputItem } from '../types.ts';
import { TurkishEngine } from './TurkishEngine.ts';

vi.mock('../speak.ts');

const engine = new TurkishEngine();
let speaker: Awaited<ReturnType<typeof createSpeaker>>;

beforeAll(async () => {
  installTestHost();
  await engine.prepare();
  speaker = await createSpeaker(engine, 'tr');
  store.dispatch({ type: 'AACSetCards', cards: await engine.getCards() });
});

const pressWords = (words: string): InputItem[] => {
  store.dispatch({ type: 'AACInputClear' });
  for (const word of words.split('|')) {
    const card = speaker.pressable.find(({ text }) => text === word);
    const { inputHistory } = store.getState().aac;
    const form: InputItem = { type: 'grammar', card: { text: word } };
    store.dispatch(
      card ? engine.pressItem(card, inputHistory) : { type: 'AACInputPush', card: form },
    );
  }
  return store.getState().aac.inputHistory;
};

it('accepts all animals and people on the boards as the subject of a verb', () => {
  const animateCards = speaker.pressable.filter(({ tags }) => tags.length);
  expect(animateCards.length).toBeGreaterThan(50);
  const [walk] = speaker.pressable.filter(({ text }) => text === 'yürümek');
  for (const card of animateCards) {
    const subject: InputItem = card.tags.includes('animals')
      ? { type: 'card', card }
      : { type: 'grammar', card: { text: `bu ${card.text}` } };
    expect(engine.pressItem(walk, [subject])).toMatchObject({
      card: { card: { text: 'yürüyor' } },
    });
  }
});

it.each([
  ['annem|gelmek', 'geliyor'],
  ['köpeğim|su|içmek', 'içiyor'],
  ['otobüs|gelmek', 'geliyor'],
  ['kim|gelmek', 'geliyor'],
  ['annem|beni|sevmek', 'seviyor'],
  ['kedi|süt|içmek', 'içiyor'],
  ['tabletim|çalışmak', 'çalışıyor'],
  ['annem|ne|yapmak', 'yapıyor'],
  ['bebek|neden|ağlamak', 'ağlıyor'],
  ['kim|su|istemek', 'istiyor'],
  // The child speaks to its mum or dad about itself
  ['anne|su|istemek', 'istiyorum'],
  ['anne|seni|sevmek', 'seviyorum'],
  ['baba|kitap|okumak', 'okuyorum'],
  ['anne|uyumak', 'uyuyorum'],
  // If the noun may be an object, a companion or part of another sentence, the child is the subject
  ['annem|istemek', 'istiyorum'],
  ['annem|özlemek', 'özlüyorum'],
  ['at|binmek', 'biniyorum'],
  ['otobüs|gitmek', 'gidiyorum'],
  ['tavuk|ekmek|yemek', 'yiyorum'],
  ['tavuk|çorba|içmek', 'içiyorum'],
  ['annem|ile|uyumak', 'uyuyorum'],
  ['hoşça kal|köpek|ağlamak', 'ağlıyorum'],
  ['ver|bebek|uyumak', 'uyuyorum'],
  ['gel!|köpek|uyumak', 'uyuyorum'],
  ['istemek|bebek|uyumak', 'uyuyorum'],
  ['tavuk|su|içmek', 'içiyorum'],
  ['bu|kim|gitmek', 'gidiyorum'],
  ['annem|yok|ağlamak', 'ağlıyorum'],
  ['köpek|görmek', 'görüyorum'],
  ['top|istemek', 'istiyorum'],
  ['parkta|düşmek', 'düşüyorum'],
  ['ders|çalışmak', 'çalışıyorum'],
  ['tavuk|yemek', 'yiyorum'],
  ['okul|gitmek', 'gidiyorum'],
  ['ben|anne|gelmek', 'geliyorum'],
  // After a verb, a new sentence may begin
  ['annem|gelmek|su|istemek', 'istiyorum'],
  ['ben|ağlamak|annem|gelmek', 'geliyor'],
  ['biz|oynamak|kedi|uyumak', 'uyuyor'],
  ['biz|gelmek|su|istemek', 'istiyoruz'],
  // "istemek" (to want) changes the verb before it to the infinitive. Verbs with another subject
  // and verbs of feeling stay as they are.
  ['elma|yemek|istemek', 'yemek istiyorum'],
  ['biz|gitmek|istemek', 'gitmek istiyoruz'],
  ['anne|gitmek|istemiyorum', 'gitmek istemiyorum'],
  ['elma|yemek istemek|istemek', 'yemek istiyorum'],
  ['istemek|istemek', 'istiyorum'],
  ['annem|gelmek|istemek', 'annem geliyor istiyorum'],
  ['sen|gitmek|istemiyorum', 'sen gidiyorsun istemiyorum'],
  ['annemi|özlemek|istemek', 'özlüyorum istiyorum'],
  ['ağlamak|istemiyorum', 'ağlıyorum istemiyorum'],
  ['elma|yemek istemek', 'yemek istiyorum'],
  ['kedi|süt|içmek istemek', 'içmek istiyorum'],
])('ends the sentence of the cards %s with: %s', (words, form) => {
  expect(` ${sentenceText(pressWords(words))}`).toMatch(new RegExp(` ${form}$`));
});

it('restores the verb before "istemek" when "istemek" is undone', () => {
  const verbAlone = pressWords('yemek');
  const sentence = pressWords('yemek|istemek');
  expect(sentenceText(sentence)).toBe('yemek istiyorum');
  expect(speak).toHaveBeenLastCalledWith('yemek istiyorum');
  store.dispatch({ type: 'AACInputUndo' });
  expect(store.getState().aac.inputHistory).toEqual(verbAlone);

  const phrase = convertFromPhrase(makePhraseObject(sentence));
  expect(sentenceText(phrase)).toBe('yemek istiyorum');
  store.dispatch({ type: 'AACInputClear' });
  store.dispatch({ type: 'AACInputPushPhrase', phrase });
  store.dispatch({ type: 'AACInputUndo' });
  expect(sentenceText(store.getState().aac.inputHistory)).toBe('yiyorum');
});

it('offers verb forms that agree with a noun as the subject', () => {
  const gelmek = speaker.pressable.find(({ text }) => text === 'gelmek');
  if (!gelmek) throw new Error('no card "gelmek"');
  const forms = engine.longPressCard(gelmek, [{ type: 'grammar', card: { text: 'annem' } }]);
  const texts = forms?.grammarList.list.main.flatMap(({ text, negative }) => [text, negative]);
  expect(texts).toEqual(expect.arrayContaining(['annem', 'geldi', 'gelecek', 'gelir', 'gelmez']));
});
