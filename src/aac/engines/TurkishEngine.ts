import { type Card, type PageLink, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarList } from '../grammar/list.ts';
import { turkishInflectionIndex } from '../grammar/tr/inflections.ts';
import { adjective, noun, pronoun, verb } from '../grammar/tr/popups.ts';
import { livingWords, namedSubject } from '../grammar/tr/sentence.ts';
import { turkishLowerCase, turkishPronouns } from '../grammar/tr/sounds.ts';
import { presentContinuous } from '../grammar/tr/verbs.ts';
import type { InputItem } from '../slice.ts';
import { speak } from '../speak.ts';
import { BoardEngine, imageOf, type Subject } from './engine.ts';
import type { PressAction } from './types.ts';

const TURKISH = { title: 'Türkçe', value: 'tr-TR' };

const WANTING = new Set(['want', 'dont-want']);
/** "Seviyorum, istiyorum": what is loved or missed is wanted itself. */
const LOVING = new Set(['like', 'miss']);

/** The ending after "-yor". */
const personOf = (text: string) => text.split('yor').at(-1);

const deedOf = ({ id, wordType, textTranslations }: Card) =>
  wordType === WordType.VERB && !LOVING.has(id)
    ? (textTranslations.tr ?? '').replace(/ ?istemek$/, '')
    : '';

export class TurkishEngine extends BoardEngine {
  readonly ttsOptions = [TURKISH];
  readonly defaultOption = TURKISH;
  readonly pronouns = turkishPronouns;
  protected readonly language = 'tr';

  private living: ReadonlySet<string> = new Set();

  override lowerCase = turkishLowerCase;
  /** The ending tells who acts. */
  needsSubject = () => false;
  protected buildIndex = turkishInflectionIndex;

  override async getCards(): Promise<Record<string, Card>> {
    const cards = await super.getCards();
    this.living = livingWords(Object.values(cards));
    return cards;
  }

  protected namedSubject(
    input: InputItem[],
    verb: string,
    isOffered: boolean,
  ): Subject | undefined {
    const named = namedSubject(input, verb, this.living, isOffered);
    return named && { text: named.card.text, person: 'o', image: imageOf(named) };
  }

  protected conjugate(verb: string, subject: string): string {
    return presentContinuous(verb, subject);
  }

  /** "istemek" after "yiyorum" makes a wish of both: "yemek istiyorum". */
  override pressItem(card?: Card, input: InputItem[] = [], link?: PageLink): PressAction {
    const before = input.at(-1);
    const deed = card && WANTING.has(card.id) && before?.type === 'card' && deedOf(before.card);
    if (!deed || link) return super.pressItem(card, input, link);
    const text = this.textOf(card, input.slice(0, -1));
    // "Sen gidiyorsun, istemiyorum" is no wish to go
    if (personOf(text) !== personOf(before.card.text)) return super.pressItem(card, input, link);
    speak(`${deed} ${text}`);
    return {
      type: 'AACInputPush',
      card: { type: 'card', card: { ...card, text }, before },
      previous: { type: 'card', card: { ...before.card, text: deed } },
    };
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
