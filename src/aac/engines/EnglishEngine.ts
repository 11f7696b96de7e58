import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { englishInflectionIndex } from '../grammar/en/inflections.ts';
import { adjective, noun, pronoun, verb } from '../grammar/en/popups.ts';
import {
  agreeWithPronoun,
  continueWithVerb,
  englishPronouns,
  namedSubject,
  needsDoesnt,
  needsSubject,
} from '../grammar/en/sentence.ts';
import type { GrammarList } from '../grammar/list.ts';
import type { InputItem } from '../types.ts';
import { BoardEngine, imageOf, type Subject } from './engine.ts';

const AMERICAN = { title: 'American', value: 'en-US' };

export class EnglishEngine extends BoardEngine {
  readonly ttsOptions = [AMERICAN, { title: 'British', value: 'en-GB' }];
  readonly defaultOption = AMERICAN;
  readonly pronouns = englishPronouns;
  protected readonly language = 'en';

  needsSubject = needsSubject;
  protected buildIndex = englishInflectionIndex;

  protected conjugate = (verb: string, _subject: string, input: InputItem[]) =>
    continueWithVerb(verb, input);

  protected namedSubject(input: InputItem[]): Subject | undefined {
    const subject = namedSubject(input);
    return (
      subject && {
        text: subject.head.card.text,
        person: subject.person,
        image: imageOf(subject.head),
      }
    );
  }

  protected override textInSentence(card: Card, input: InputItem[]): string {
    return agreeWithPronoun(super.textInSentence(card, input), input);
  }

  /** "my tablet don't" becomes "my tablet doesn't" when "work" follows, but not before "touch". */
  protected override rewritePrevious({ text }: Card, _previous: Card, input: InputItem[]) {
    return needsDoesnt(text, input) ? "doesn't" : undefined;
  }

  protected formsOf(card: Card, subject: Subject): GrammarList | undefined {
    const image = card.image?.svg ?? '';
    switch (card.wordType) {
      case WordType.VERB:
        return verb(card.text, subject.text, subject.image, card.image?.svg, subject.person);
      case WordType.NOUN:
      case WordType.PEOPLE:
        return noun(card.text, image);
      case WordType.PRONOUN:
        return pronoun(card.text);
      case WordType.ADJECTIVE:
        return adjective(card.text, image);
      default:
        return undefined;
    }
  }
}
