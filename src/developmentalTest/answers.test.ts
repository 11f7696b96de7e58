import { expect, test } from 'vitest';
import { disorderKeyOf } from './disorders.ts';
import { noAnswers, progressOf, withQuestions, withResponse } from './flowPages.ts';
import { getQuestionsForAge, type QuestionItem } from './questions.ts';
import { percentOf } from './screens/CreatingCurriculum.tsx';

test('keeps only the answers to questions that are still asked after the age changes', () => {
  const answerAll = (months: number) =>
    getQuestionsForAge(months).reduce(
      (answers, item) => withResponse(answers, item, item.question.id % 2 === 0),
      withQuestions(noAnswers, getQuestionsForAge(months)),
    );
  const { questions, responses } = withQuestions(answerAll(36), getQuestionsForAge(48));
  const keptAnswers = responses.flatMap((response, index) =>
    response ? [[questions[index]?.question.id, response.question.id, response.isYes]] : [],
  );
  expect(keptAnswers).toEqual([25, 26, 27, 28, 29, 30].map((id) => [id, id, id % 2 === 0]));
  expect(responses).toHaveLength(questions.length);

  const withoutAnswers = withQuestions(answerAll(3), getQuestionsForAge(48));
  expect(withoutAnswers.responses.filter(Boolean)).toEqual([]);
  const firstQuestion = questions[0] as QuestionItem;
  const correctedAnswers = [true, false, undefined].map(
    (isYes) =>
      withResponse(withResponse(withoutAnswers, firstQuestion, true), firstQuestion, isYes)
        .responses[0]?.isYes,
  );
  expect(correctedAnswers).toEqual([true, false, undefined]);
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
])('converts the typed diagnosis "%s" to the key "%s"', (text, key) => {
  expect(disorderKeyOf(text)).toBe(key);
});

test('raises the progress bar and the loading percentage from empty to full', () => {
  expect(
    [0, 4, 6, 15, 30].map((pagesDone) => Math.round(10 * progressOf(pagesDone, 9)) / 10),
  ).toEqual([0, 0.4, 0.6, 1, 1]);
  expect(progressOf(10, 9)).toBeCloseTo(0.778, 3);
  expect([0, 2496, 2500, 2512, 5000, 9000].map((ms) => percentOf(ms, 5000))).toEqual([
    0, 50, 50, 51, 100, 100,
  ]);
});
