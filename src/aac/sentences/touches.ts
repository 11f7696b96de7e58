import { type Card, PageItemType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { formItems } from '../phrases.ts';
import type { InputItem, LanguageEngine } from '../types.ts';
import { hasForms } from '../words.ts';

/** Everyday sentences of children and the people around them, one per line, without punctuation. */
export interface Sentences {
  /** Sentences that can be built by pressing cards only. */
  withCards: string;
  /** Sentences with at least one word from a grammar popup. */
  withForms: string;
  /** Sentences that can't be built yet. Move them to another list once they can. */
  notYet: string;
}

export const parseLines = (list: string) =>
  list
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean);

const spokenText = ({ type, card }: InputItem) => (type === 'card' && card.tts) || card.text;

/** Creates a speaker, which builds sentences from the cards of an engine's boards. */
export async function createSpeaker(engine: LanguageEngine, language: 'en' | 'tr') {
  const cards = await engine.getCards();
  const items = engine.pages
    .flatMap(({ items }) => Object.values(items))
    .filter(({ type }) => type === PageItemType.CARD);
  const pressableCards = [...new Set(items.map(({ cardId }) => cards[cardId]))];
  const normalize = (text: string) => `${engine.lowerCase(text).replace(/[.,?!]/g, '')} `;

  const textOf = (items: InputItem[]) => items.map((item) => normalize(spokenText(item))).join('');
  /** Makes sentences comparable: the next word may still turn "don't" into "doesn't". */
  const withoutDoesnt = (text: string) => text.replace(/\bdoesn't /g, "don't ");

  /** Returns a list with the new sentence. It is empty if the press adds no word. */
  function press(card: Card, sentence: InputItem[]): InputItem[][] {
    const action = engine.pressItem(card, sentence);
    if (action.type !== 'AACInputPush') return [];
    const { previous } = action;
    return [[...(previous ? [...sentence.slice(0, -1), previous] : sentence), action.card]];
  }

  /** Returns the sentences that the card's grammar popup can make. */
  function chooseForm(card: Card, sentence: InputItem[]): InputItem[][] {
    const list = hasForms(card, language) && engine.longPressCard(card, sentence)?.grammarList.list;
    if (!list) return [];
    const subject = list.main[0].text ?? '';
    const boardState = { engine, cards, inputHistory: sentence };
    return Object.values(list)
      .flat()
      .filter(({ type }) => type === 'card')
      .flatMap((item) =>
        [false, true].map((isNegative) => [
          ...sentence,
          ...formItems(boardState, card, item, subject, isNegative),
        ]),
      );
  }

  /** Adds cards and forms until the sentence has the target text; `undefined` if that is impossible. */
  function completeSentence(
    targetText: string,
    sentence: InputItem[],
    maxPopups: number,
  ): InputItem[] | undefined {
    const currentText = textOf(sentence);
    if (currentText === targetText) return sentence;
    const missingText = withoutDoesnt(targetText).slice(withoutDoesnt(currentText).length);
    const methods = [press, ...(maxPopups ? [chooseForm] : [])];
    for (const method of methods) {
      const candidates = pressableCards
        .flatMap((card) => method(card, sentence))
        .map((next) => ({ next, text: withoutDoesnt(textOf(next.slice(sentence.length))) }))
        .filter(({ text }) => text.trim() && missingText.startsWith(text))
        .sort((a, b) => b.text.length - a.text.length);
      for (const { next } of candidates) {
        const completedSentence = completeSentence(
          targetText,
          next,
          maxPopups - (method === chooseForm ? 1 : 0),
        );
        if (completedSentence) return completedSentence;
      }
    }
    return undefined;
  }

  return {
    pressable: pressableCards,
    /** Builds a sentence with as few popups as possible, at most two; `undefined` if that is impossible. */
    say(sentence: string) {
      for (let popups = 0; popups <= 2; popups++) {
        const items = completeSentence(normalize(sentence), [], popups);
        if (items) return { items, popups };
      }
      return undefined;
    },
  };
}
