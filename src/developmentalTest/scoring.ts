import { deviceinfo } from '#sdk/native/device.ts';
import type { AnnotatedPage } from './flowPages.ts';
import type { Area, Responses } from './questions.ts';
import { type AdviceBand, adviceForAge } from './results.ts';

export interface DevelopmentalTestResult {
  /** `undefined` if no age band contains the age. */
  testResult?: AdviceBand;
  /** Number of No answers. Areas without any answer are missing. */
  noCounts: Partial<Record<Area, number>>;
  isAllYes: boolean;
  /** Weights by tag. With them the app chooses games for the learning path, or exercises to skip. */
  learningPathTags: Record<string, number>;
}

const WORD_TAGS: Readonly<Record<string, string>> = {
  'no words but laugh&cooing': 'hmw.no.0',
  'no words but babbling': 'hmw.no.1',
  '1-5 words': 'hmw.1',
  '5-10 words': 'hmw.5',
  '10-20 words': 'hmw.10',
  '20-50 words': 'hmw.20',
  '50+ words': 'hmw.50',
};

const DELAY_TAGS = [
  ['speechDelay', 'delay.speech'],
  ['developmentalDelay', 'delay.dev'],
] as const;

function speechTagsOf({ type, response }: AnnotatedPage): string[] {
  const chosenKeys = typeof response === 'object' ? response : {};
  switch (type) {
    case 'verbal':
      return response ? [`sl.${response}`] : [];
    case 'words': {
      const tag = WORD_TAGS[String(response)];
      return tag ? [tag] : [];
    }
    case 'disorders':
      return DELAY_TAGS.filter(([key]) => Object.hasOwn(chosenKeys, key)).map(([, tag]) => tag);
    case 'improve':
      return Object.keys(chosenKeys).map((sound) => `improve.${sound}`);
    default:
      return [];
  }
}

function scoreAnswers(ageInMonths: number, responses: Responses): DevelopmentalTestResult {
  const noCounts: DevelopmentalTestResult['noCounts'] = {};
  const learningPathTags: Record<string, number> = {};
  for (const response of responses) {
    if (!response) continue;
    const { category, isYes, question } = response;
    noCounts[category] = (noCounts[category] ?? 0) + (isYes ? 0 : 1);
    for (const [tag, factor] of Object.entries((isYes ? question.yes : question.no) ?? {}))
      learningPathTags[tag] = (learningPathTags[tag] ?? 1) * factor;
  }
  return {
    testResult: adviceForAge(ageInMonths),
    noCounts,
    isAllYes: Object.values(noCounts).every((count) => count === 0),
    learningPathTags,
  };
}

/** Adds the tags by which the speech app decides which exercises the child can skip. */
export function prepareAdvicesSpeech(
  ageInMonths: number,
  responses: Responses,
  history: readonly AnnotatedPage[],
): DevelopmentalTestResult {
  const result = scoreAnswers(ageInMonths, responses);
  for (const tag of [`age.${ageInMonths}`, ...history.flatMap(speechTagsOf)])
    result.learningPathTags[tag] = 1;
  return result;
}

export const prepareAdvices = (
  ageInMonths: number,
  responses: Responses,
  history: readonly AnnotatedPage[],
): DevelopmentalTestResult =>
  deviceinfo.edition === 'speech'
    ? prepareAdvicesSpeech(ageInMonths, responses, history)
    : scoreAnswers(ageInMonths, responses);
