import { addS, endsShort, isVovel } from './letters.ts';
import { irregularVerbs } from './verbTable.ts';

/** Base, -ing form, past, past participle, third person: eat, eating, ate, eaten, eats. */
export type VerbForm = 'v1' | 'v2' | 'v3' | 'v4' | 'v5';

const columns = { v3: 0, v4: 1, v2: 2, v5: 3 } as const;

function addEd(word: string): string {
  if (word.endsWith('e')) return `${word}d`;
  if (word.endsWith('y') && !isVovel(word.at(-2))) return `${word.slice(0, -1)}ied`;
  return `${doubled(word)}ed`;
}

function addIng(word: string): string {
  if (word.endsWith('ie')) return `${word.slice(0, -2)}ying`;
  if (word.endsWith('e')) return `${word.slice(0, -1)}ing`;
  return `${doubled(word)}ing`;
}

const doubled = (word: string): string =>
  endsShort(word) && !/[wy]$/.test(word) ? word + word.at(-1) : word;

const rules = { v2: addIng, v3: addEd, v4: addEd, v5: addS };

/** "brush teeth" becomes "brushing teeth": the first word is the verb. */
export function verbForm(verb: string, form: VerbForm): string {
  if (form === 'v1') return verb;
  const whole = irregularVerbs.get(verb)?.[columns[form]];
  if (whole) return whole;
  const [word] = verb.split(' ', 1);
  const inflected = irregularVerbs.get(word)?.[columns[form]] || rules[form](word);
  return inflected + verb.slice(word.length);
}

export function inflectVerb(verb: string, form: VerbForm, auxiliary = ''): string {
  const inflected = verbForm(verb, form);
  return auxiliary ? `${auxiliary} ${inflected}` : inflected;
}

/** "will have been" becomes "will not have been". */
const negate = (auxiliary: string): string => auxiliary.replace(/ |$/, ' not$&');

type Tense = (verb: string, negative?: boolean) => string;
type AgreeingTense = (verb: string, negative?: boolean, subject?: string) => string;

const tense =
  (auxiliary: string, form: VerbForm): Tense =>
  (verb, negative) =>
    inflectVerb(verb, form, negative ? negate(auxiliary) : auxiliary);

/** The auxiliary of each subject, and of all that it does not name. */
const agreeing =
  (auxiliaries: Record<string, string>, others: string, form: VerbForm): AgreeingTense =>
  (verb, negative, subject = 'I') =>
    tense(Object.hasOwn(auxiliaries, subject) ? auxiliaries[subject] : others, form)(
      verb,
      negative,
    );

const third = (auxiliary: string) => ({ He: auxiliary, She: auxiliary, It: auxiliary });

export const simplePresent: AgreeingTense = (verb, negative, subject = 'I') => {
  const base = ['I', 'You', 'We', 'They'].includes(subject);
  if (negative) return inflectVerb(verb, 'v1', base ? 'do not' : 'does not');
  return verbForm(verb, base ? 'v1' : 'v5');
};
export const presentContinuous = agreeing({ I: 'am', ...third('is') }, 'are', 'v2');
export const pastContinuous = agreeing({ I: 'was', ...third('was') }, 'were', 'v2');
export const presentPerfect = agreeing(third('has'), 'have', 'v4');
export const presentPerfectContinuous = agreeing(third('has been'), 'have been', 'v2');

export const simplePast: Tense = (verb, negative) =>
  negative ? inflectVerb(verb, 'v1', 'did not') : verbForm(verb, 'v3');
export const simpleFuture = tense('will', 'v1');
export const futureContinuous = tense('will be', 'v2');
export const pastPerfect = tense('had', 'v4');
export const pastPerfectContinuous = tense('had been', 'v2');
export const contiditonalPast = tense('would have', 'v4');
export const conditionalPastPerfect = tense('would have been', 'v2');
export const hypothesisWould = tense('would be', 'v2');
export const futurePerfect = tense('will have', 'v4');
export const futurePerfectCont = tense('will have been', 'v2');

export const modalVerb = (verb: string, modal: string, negative?: boolean): string =>
  tense(modal, 'v1')(verb, negative);
