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

/**
 * The chosen diagnoses or speech sounds. Look keys up with `Object.hasOwn`: parents can type a diagnosis,
 * and its key may be "constructor".
 */
export type ChosenKeys = Readonly<Record<string, '1'>>;

export type AnnotatedPage = FlowPage & { response?: string | number | boolean | ChosenKeys };

export interface Answers {
  /** The upper end of the chosen age range, in months. */
  birthday?: number;
  verbal?: string;
  words?: string;
  isTherapistAnswered: boolean;
  isTherapistYes: boolean;
  disorders: ChosenKeys;
  sounds: ChosenKeys;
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

export function toggleKey(chosenKeys: ChosenKeys, key: string): ChosenKeys {
  const { [key]: _, ...others } = chosenKeys;
  return Object.hasOwn(chosenKeys, key) ? others : { ...chosenKeys, [key]: '1' };
}

/** After a change of age, keeps the answers to questions that are still asked. */
export function withQuestions(answers: Answers, questions: readonly QuestionItem[]): Answers {
  const responsesById = new Map(
    answers.responses.map((response) => [response?.question.id, response]),
  );
  return {
    ...answers,
    questions,
    responses: questions.map(({ question }) => responsesById.get(question.id)),
  };
}

/** Removes the answer if `isYes` is `undefined`. */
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

export const annotatePages = (history: readonly FlowPage[], answers: Answers): AnnotatedPage[] =>
  history.map((page) => ({ ...page, response: responseTo(page, answers) }));

/** Returns the progress from 0 to 1. The questions share the last 0.4. */
export function progressOf(pagesDone: number, questionCount: number): number {
  if (pagesDone <= 6) return 0.1 * pagesDone;
  return Math.min(1, 0.6 + ((pagesDone - 6) / questionCount) * 0.4);
}
