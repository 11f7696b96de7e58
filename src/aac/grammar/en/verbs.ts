import { addS, endsInCvc, isVovel } from './letters.ts';
import { irregularVerbs } from './verbTable.ts';

/** Base, -ing form, past, past participle, third person: eat, eating, ate, eaten, eats. */
export type VerbForm = 'v1' | 'v2' | 'v3' | 'v4' | 'v5';

const tableColumns = { v3: 0, v4: 1, v2: 2, v5: 3 } as const;

function addEd(word: string): string {
  if (word.endsWith('e')) return `${word}d`;
  if (word.endsWith('y') && !isVovel(word.at(-2))) return `${word.slice(0, -1)}ied`;
  return `${doubleLastLetter(word)}ed`;
}

function addIng(word: string): string {
  if (word.endsWith('ie')) return `${word.slice(0, -2)}ying`;
  if (word.endsWith('e')) return `${word.slice(0, -1)}ing`;
  return `${doubleLastLetter(word)}ing`;
}

const doubleLastLetter = (word: string): string =>
  endsInCvc(word) && !/[wy]$/.test(word) ? word + word.at(-1) : word;

const regularForms = { v2: addIng, v3: addEd, v4: addEd, v5: addS };

/** Inflects a verb or a phrase that begins with one: "brush teeth" becomes "brushing teeth". */
export function verbForm(verb: string, form: VerbForm): string {
  if (form === 'v1') return verb;
  const phraseForm = irregularVerbs.get(verb)?.[tableColumns[form]];
  if (phraseForm) return phraseForm;
  const [firstWord] = verb.split(' ', 1);
  const inflected =
    irregularVerbs.get(firstWord)?.[tableColumns[form]] || regularForms[form](firstWord);
  return inflected + verb.slice(firstWord.length);
}

export function inflectVerb(verb: string, form: VerbForm, auxiliary = ''): string {
  const inflected = verbForm(verb, form);
  return auxiliary ? `${auxiliary} ${inflected}` : inflected;
}

/** "will have been" becomes "will not have been". */
const negate = (auxiliary: string): string => auxiliary.replace(/ |$/, ' not$&');

type Tense = (verb: string, negative?: boolean) => string;
type AgreeingTense = (verb: string, negative?: boolean, subject?: string) => string;

const createTense =
  (auxiliary: string, form: VerbForm): Tense =>
  (verb, negative) =>
    inflectVerb(verb, form, negative ? negate(auxiliary) : auxiliary);

const tenseBySubject =
  (auxiliaries: Record<string, string>, defaultAuxiliary: string, form: VerbForm): AgreeingTense =>
  (verb, negative, subject = 'I') =>
    createTense(
      Object.hasOwn(auxiliaries, subject) ? auxiliaries[subject] : defaultAuxiliary,
      form,
    )(verb, negative);

const thirdPerson = (auxiliary: string) => ({ He: auxiliary, She: auxiliary, It: auxiliary });

export const simplePresent: AgreeingTense = (verb, negative, subject = 'I') => {
  const hasBaseForm = ['I', 'You', 'We', 'They'].includes(subject);
  if (negative) return inflectVerb(verb, 'v1', hasBaseForm ? 'do not' : 'does not');
  return verbForm(verb, hasBaseForm ? 'v1' : 'v5');
};
export const presentContinuous = tenseBySubject({ I: 'am', ...thirdPerson('is') }, 'are', 'v2');
export const pastContinuous = tenseBySubject({ I: 'was', ...thirdPerson('was') }, 'were', 'v2');
export const presentPerfect = tenseBySubject(thirdPerson('has'), 'have', 'v4');
export const presentPerfectContinuous = tenseBySubject(thirdPerson('has been'), 'have been', 'v2');

export const simplePast: Tense = (verb, negative) =>
  negative ? inflectVerb(verb, 'v1', 'did not') : verbForm(verb, 'v3');
export const simpleFuture = createTense('will', 'v1');
export const futureContinuous = createTense('will be', 'v2');
export const pastPerfect = createTense('had', 'v4');
export const pastPerfectContinuous = createTense('had been', 'v2');
export const contiditonalPast = createTense('would have', 'v4');
export const conditionalPastPerfect = createTense('would have been', 'v2');
export const hypothesisWould = createTense('would be', 'v2');
export const futurePerfect = createTense('will have', 'v4');
export const futurePerfectCont = createTense('will have been', 'v2');

export const modalVerb = (verb: string, modal: string, negative?: boolean): string =>
  createTense(modal, 'v1')(verb, negative);
