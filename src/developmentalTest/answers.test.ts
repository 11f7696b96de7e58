import { expect, test } from 'vitest';
import { keyOf } from './disorders.ts';
import { noAnswers, progressOf, withQuestions, withResponse } from './flowPages.ts';
import { getQuestionsForAge, type QuestionItem } from './questions.ts';
import { percentOf } from './screens/CreatingCurriculum.tsx';

test('after a change of the age an answer still belongs to its question', () => {
  const answerAll = (months: number) =>
    getQuestionsForAge(months).reduce(
      (answers, item) => withResponse(answers, item, item.question.id % 2 === 0),
      withQuestions(noAnswers, getQuestionsForAge(months)),
    );
  const { questions, responses } = withQuestions(answerAll(36), getQuestionsForAge(48));
  const told = responses.flatMap((response, place) =>
    response ? [[questions[place]?.question.id, response.question.id, response.isYes]] : [],
  );
  expect(told).toEqual([25, 26, 27, 28, 29, 30].map((id) => [id, id, id % 2 === 0]));
  expect(responses).toHaveLength(questions.length);

  const unasked = withQuestions(answerAll(3), getQuestionsForAge(48));
  expect(unasked.responses.filter(Boolean)).toEqual([]);
  const first = questions[0] as QuestionItem;
  const corrections = [true, false, undefined].map(
    (isYes) => withResponse(withResponse(unasked, first, true), first, isYes).responses[0]?.isYes,
  );
  expect(corrections).toEqual([true, false, undefined]);
});

test.each([
  ['Sensory processing', 'sensoryProcessing'],
  ['ADHD', 'adhd'],
  ["Asperger's Syndrome type2", 'aspergersSyndromeType2'],
  ['Uyku Bozukluğu / ışık', 'uykuBozukluguIsik'],
  ['Trouble déficitaire', 'troubleDeficitaire'],
  ['Аутизм', 'аутизм'],
  ['constructor', 'constructor'],
  [' …! 🙂 ', ''],
])('a diagnosis typed as "%s" has the key "%s"', (text, key) => {
  expect(keyOf(text)).toBe(key);
});

test('the bars move from empty to full', () => {
  expect([0, 4, 6, 15, 30].map((left) => Math.round(10 * progressOf(left, 9)) / 10)).toEqual([
    0, 0.4, 0.6, 1, 1,
  ]);
  expect(progressOf(10, 9)).toBeCloseTo(0.778, 3);
  expect([0, 2496, 2500, 2512, 5000, 9000].map((ms) => percentOf(ms, 5000))).toEqual([
    0, 50, 50, 51, 100, 100,
  ]);
});
