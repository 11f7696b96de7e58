import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarList } from '../grammar/list.ts';
import { turkishInflectionIndex } from '../grammar/tr/inflections.ts';
import { adjective, noun, pronoun, verb } from '../grammar/tr/popups.ts';
import { namedSubject } from '../grammar/tr/sentence.ts';
import { turkishLowerCase, turkishPronouns } from '../grammar/tr/sounds.ts';
import { presentContinuous } from '../grammar/tr/verbs.ts';
import type { InputItem } from '../slice.ts';
import { speak } from '../speak.ts';
import { BoardEngine, imageOf, type Subject } from './engine.ts';

const TURKISH = { title: 'Türkçe', value: 'tr-TR' };

const WANTING = new Set(['want', 'dont-want']);
/** "Seviyorum, istiyorum": what is loved or missed is wanted itself. */
const LOVING = new Set(['like', 'miss']);

const deedOf = ({ id, wordType, textTranslations }: Card) =>
  wordType === WordType.VERB && !LOVING.has(id)
    ? (textTranslations.tr ?? '').replace(/ ?istemek$/, '')
    : '';

export class TurkishEngine extends BoardEngine {
  readonly ttsOptions = [TURKISH];
  readonly defaultOption = TURKISH;
  readonly pronouns = turkishPronouns;
  protected readonly language = 'tr';

  override lowerCase = turkishLowerCase;
  /** The ending tells who acts. */
  needsSubject = () => false;
  protected buildIndex = turkishInflectionIndex;

  protected namedSubject(input: InputItem[], verb: string): Subject | undefined {
    const named = namedSubject(input, verb);
    return named && { text: named.card.text, person: 'o', image: imageOf(named) };
  }

  protected conjugate(verb: string, subject: string): string {
    return presentContinuous(verb, subject);
  }

  /** What was said stays: "istemek" after "yiyorum" says the whole wish, "yemek istiyorum". */
  protected override textOf(card: Card, input: InputItem[]): string {
    const last = input.at(-1);
    const deed = WANTING.has(card.id) && last?.type === 'card' ? deedOf(last.card) : '';
    return deed
      ? super.textOf({ ...card, text: `${deed} ${card.text}` }, input.slice(0, -1))
      : super.textOf(card, input);
  }

  protected override localize(card: Card): Card {
    return {
      ...card,
      text: card.textTranslations.tr || card.text,
      tts: card.ttsTranslations.tr || card.tts,
    };
  }

  protected formsOf(card: Card, subject: Subject): GrammarList | undefined {
    const image = card.image?.svg ?? '';
    switch (card.wordType) {
      case WordType.VERB:
        return verb(card.text, subject.text, subject.image, subject.person);
      case WordType.NOUN:
        return noun(card.text, image);
      case WordType.PRONOUN:
        return pronoun(card.text);
      case WordType.ADJECTIVE:
        return adjective(card.text);
      default:
        return undefined;
    }
  }

  protected override speakSentence(text: string, items: InputItem[]): void {
    speak(
      text,
      items.some(({ type }) => type === 'keyboard'),
    );
  }
}
