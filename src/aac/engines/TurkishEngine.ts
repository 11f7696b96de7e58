import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarList } from '../grammar/list.ts';
import { turkishInflectionIndex } from '../grammar/tr/inflections.ts';
import { adjective, noun, pronoun, verb } from '../grammar/tr/popups.ts';
import { livingWords, namedSubject } from '../grammar/tr/sentence.ts';
import { turkishLowerCase, turkishPronouns } from '../grammar/tr/sounds.ts';
import { presentContinuous } from '../grammar/tr/verbs.ts';
import type { InputItem } from '../slice.ts';
import { speak } from '../speak.ts';
import { BoardEngine, imageOf, type Subject } from './engine.ts';

const TURKISH = { title: 'Türkçe', value: 'tr-TR' };

const WANTING = new Set(['want', 'dont-want']);
/** "Seviyorum, istiyorum": what is loved is wanted itself. Nor does a wish turn "ağlıyorum". */
const FEELING = new Set(['like', 'miss', 'cry']);

/** The ending after "-yor". */
const personOf = (text: string) => text.split('yor').at(-1);

const deedOf = ({ id, wordType, textTranslations }: Card) =>
  wordType === WordType.VERB && !FEELING.has(id)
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
  protected override textBefore(card: Card, before: Card): string | undefined {
    // "Sen gidiyorsun, istemiyorum" is no wish to go
    const isWish = WANTING.has(card.id) && personOf(card.text) === personOf(before.text);
    return isWish ? deedOf(before) : undefined;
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
