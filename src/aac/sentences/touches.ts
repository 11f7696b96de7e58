import { type Card, PageItemType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { LanguageEngine } from '../engines/types.ts';
import { formItems } from '../phrases.ts';
import type { InputItem } from '../types.ts';
import { hasForms } from '../words.ts';

/** What children and those who talk with them say in a day: a sentence a line, without dots. */
export interface Sentences {
  /** Said by touches of cards alone. */
  withCards: string;
  /** At least one word needs the popup of its forms. */
  withForms: string;
  /** Nobody can say them with the boards. One that works by now has to move up. */
  notYet: string;
}

export const linesOf = (list: string) =>
  list
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

const spokenText = ({ type, card }: InputItem) => (type === 'card' && card.tts) || card.text;

/** Finds the touches that say a sentence, on an engine's own boards. */
export async function createSpeaker(engine: LanguageEngine, language: 'en' | 'tr') {
  const cards = await engine.getCards();
  const onPages = engine.pages
    .flatMap(({ items }) => Object.values(items))
    .filter(({ type }) => type === PageItemType.CARD);
  const pressable = [...new Set(onPages.map(({ cardId }) => cards[cardId]))];
  const plain = (text: string) => `${engine.lowerCase(text).replace(/[.,?!]/g, '')} `;

  const textOf = (items: InputItem[]) => items.map((item) => plain(spokenText(item))).join('');
  /** "don't" may still become "doesn't" by the word after it. */
  const unsettled = (text: string) => text.replace(/\bdoesn't /g, "don't ");

  /** The sentence after a touch of a card. */
  function press(card: Card, sentence: InputItem[]): InputItem[][] {
    const pressed = engine.pressItem(card, sentence);
    if (pressed.type !== 'AACInputPush') return [];
    const { previous } = pressed;
    return [[...(previous ? [...sentence.slice(0, -1), previous] : sentence), pressed.card]];
  }

  /** The sentences that the popup of a card can make. */
  function choose(card: Card, sentence: InputItem[]): InputItem[][] {
    const list = hasForms(card, language) && engine.longPressCard(card, sentence)?.grammarList.list;
    if (!list) return [];
    const subject = list.main[0].text ?? '';
    const input = { engine, cards, inputHistory: sentence };
    return Object.values(list)
      .flat()
      .filter(({ type }) => type === 'card')
      .flatMap((item) =>
        [false, true].map((isNegative) => [
          ...sentence,
          ...formItems(input, card, item, subject, isNegative),
        ]),
      );
  }

  /** The longest words first. */
  function find(wanted: string, sentence: InputItem[], popups: number): InputItem[] | undefined {
    const said = textOf(sentence);
    if (said === wanted) return sentence;
    const rest = unsettled(wanted).slice(unsettled(said).length);
    const ways = [press, ...(popups ? [choose] : [])];
    for (const way of ways) {
      const fitting = pressable
        .flatMap((card) => way(card, sentence))
        .map((next) => ({ next, text: unsettled(textOf(next.slice(sentence.length))) }))
        .filter(({ text }) => text.trim() && rest.startsWith(text))
        .sort((a, b) => b.text.length - a.text.length);
      for (const { next } of fitting) {
        const whole = find(wanted, next, popups - (way === choose ? 1 : 0));
        if (whole) return whole;
      }
    }
    return undefined;
  }

  return {
    pressable,
    /** With the fewest popups, at most two; nothing when the sentence cannot be said. */
    say(sentence: string) {
      for (let popups = 0; popups <= 2; popups++) {
        const items = find(plain(sentence), [], popups);
        if (items) return { items, popups };
      }
      return undefined;
    },
  };
}
