import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarList } from '../grammar/list.ts';
import { turkishInflectionIndex } from '../grammar/tr/inflections.ts';
import { adjective, noun, pronoun, verb } from '../grammar/tr/popups.ts';
import { findAnimateSubjects, namedSubject } from '../grammar/tr/sentence.ts';
import { turkishLowerCase, turkishPronouns } from '../grammar/tr/sounds.ts';
import { presentContinuous } from '../grammar/tr/verbs.ts';
import { speak } from '../speak.ts';
import type { InputItem } from '../types.ts';
import { BoardEngine, imageOf, type Subject } from './engine.ts';

const TURKISH = { title: 'Türkçe', value: 'tr-TR' };

const WANT_IDS = new Set(['want', 'dont-want']);
/**
 * Cards of verbs that keep their form before "istemek" (to want): "seviyorum, istiyorum" means "I
 * like it, I want it", not "I want to like it".
 */
const FEELING_IDS = new Set(['like', 'miss', 'cry']);

/** Returns the ending after "-yor", which depends on the subject. */
const personalEnding = (text: string) => text.split('yor').at(-1);

const infinitiveOf = ({ id, wordType, textTranslations }: Card) =>
  wordType === WordType.VERB && !FEELING_IDS.has(id)
    ? (textTranslations.tr ?? '').replace(/ ?istemek$/, '')
    : '';

export class TurkishEngine extends BoardEngine {
  readonly ttsOptions = [TURKISH];
  readonly defaultOption = TURKISH;
  readonly pronouns = turkishPronouns;
  protected readonly language = 'tr';

  private animateSubjects: ReadonlySet<string> = new Set();

  override lowerCase = turkishLowerCase;
  /** Turkish verb endings already show the subject. */
  needsSubject = () => false;
  protected buildIndex = turkishInflectionIndex;

  override async getCards(): Promise<Record<string, Card>> {
    const cards = await super.getCards();
    this.animateSubjects = findAnimateSubjects(Object.values(cards));
    return cards;
  }

  protected namedSubject(
    input: InputItem[],
    verb: string,
    isForPopup: boolean,
  ): Subject | undefined {
    const subject = namedSubject(input, verb, this.animateSubjects, isForPopup);
    return subject && { text: subject.card.text, person: 'o', image: imageOf(subject) };
  }

  protected conjugate(verb: string, subject: string): string {
    return presentContinuous(verb, subject);
  }

  /** "Yiyorum" (I eat) and "istemek" (to want) become "yemek istiyorum" (I want to eat). */
  protected override rewritePrevious(card: Card, previous: Card): string | undefined {
    // Verbs with different subjects stay as they are: "sen gidiyorsun, istemiyorum" (you are going, I
    // don't want that)
    const isWish =
      WANT_IDS.has(card.id) && personalEnding(card.text) === personalEnding(previous.text);
    return isWish ? infinitiveOf(previous) : undefined;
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
