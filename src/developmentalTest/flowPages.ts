import type { QuestionItem, Responses } from './questions.ts';

type PlainPage =
  | 'start'
  | 'birthday'
  | 'verbal'
  | 'words'
  | 'therapist'
  | 'disorders'
  | 'improve'
  | 'preparing'
  | 'report'
  | 'goal'
  | 'graph'
  | 'curriculum';

export type FlowPage =
  { type: PlainPage; data?: undefined } | { type: 'question'; data: QuestionItem };

/** The keys that are chosen. Some are made of what a parent typed, so ask `Object.hasOwn`. */
export type Chosen = Readonly<Record<string, '1'>>;

export type AnnotatedPage = FlowPage & { response?: string | number | boolean | Chosen };

export interface Answers {
  /** Months: the upper end of the chosen range. */
  birthday?: number;
  verbal?: string;
  words?: string;
  isTherapistAnswered: boolean;
  isTherapistYes: boolean;
  disorders: Chosen;
  sounds: Chosen;
  questions: readonly QuestionItem[];
  responses: Responses;
}

export const noAnswers: Answers = {
  isTherapistAnswered: false,
  isTherapistYes: false,
  disorders: {},
  sounds: {},
  questions: [],
  responses: [],
};

export function toggle(chosen: Chosen, key: string): Chosen {
  const { [key]: _, ...others } = chosen;
  return Object.hasOwn(chosen, key) ? others : { ...chosen, [key]: '1' };
}

/**
 * The questions of another age: answers go along with their question, and those to questions that
 * are no longer asked are dropped.
 */
export function withQuestions(answers: Answers, questions: readonly QuestionItem[]): Answers {
  const known = new Map(answers.responses.map((response) => [response?.question.id, response]));
  return {
    ...answers,
    questions,
    responses: questions.map(({ question }) => known.get(question.id)),
  };
}

/** Without an answer, an earlier one is taken back. */
export function withResponse(
  answers: Answers,
  { category, index, question }: QuestionItem,
  isYes: boolean | undefined,
): Answers {
  const responses = [...answers.responses];
  responses[index] = isYes === undefined ? undefined : { category, isYes, question };
  return { ...answers, responses };
}

function responseTo(page: FlowPage, answers: Answers): AnnotatedPage['response'] {
  switch (page.type) {
    case 'birthday':
    case 'verbal':
    case 'words':
    case 'disorders':
      return answers[page.type];
    case 'improve':
      return answers.sounds;
    case 'therapist':
      return answers.isTherapistAnswered ? answers.isTherapistYes : undefined;
    case 'question':
      return answers.responses[page.data.index]?.isYes;
    default:
      return undefined;
  }
}

export const annotate = (history: readonly FlowPage[], answers: Answers): AnnotatedPage[] =>
  history.map((page) => ({ ...page, response: responseTo(page, answers) }));

/** Six pages lead to the questions and fill the bar to 0.6; the questions fill the rest. */
export function progressOf(pagesLeft: number, questions: number): number {
  if (pagesLeft <= 6) return 0.1 * pagesLeft;
  return Math.min(1, 0.6 + ((pagesLeft - 6) / questions) * 0.4);
}
