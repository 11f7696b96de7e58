import { afterEach, expect, test } from 'vitest';
import { Translator } from '#i18n/lookup.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { AGE_RANGES } from './ageRanges.ts';
import type { TestResponse } from './questions.ts';
import { getQuestionsForAge } from './questions.ts';
import { getTestResults } from './results.ts';
import { prepareAdvices } from './scoring.ts';

/**
 * Each line has the first month of an age band, an area and question IDs, then the factors by which a Yes
 * and a No change the weights of game tags. The test calculates the expected results from these lines,
 * without the app's code.
 */
const QUESTIONNAIRES = {
  speech: `
0 communication: 1001, 1002, 1003
0 hearing: 1004, 1005, 1006
0 social: 1007, 1008, 1009
6 communication: 1010, 1011, 1012
6 hearing: 1013, 1014, 1015
6 social: 1016, 1017
12 communication: 1018, 1019, 1020, 1021
12 hearing: 1022, 1023
12 hearing: 1024 | - | mom 1, dad 1
12 social: 1025, 1026, 1027
24 communication: 1028, 1029, 1030
24 hearing: 1031, 1032
24 social: 1033, 1034
36 communication: 1035
36 hearing: 1036
36 social: 1037
48 communication: 1038, 1039
48 hearing: 1040, 1041
48 social: 1042, 1043, 1044`,
  kavuni: `
0 cognitive: 0, 1, 2 | - | -
0 social: 3, 4 | - | -
0 social: 5 | daily2 0.9 | daily2 1.3, music 1.2
6 cognitive: 6 | - | -
6 cognitive: 7 | emotional 0.7 | emotional 1.2
6 cognitive: 8 | video-modeling 0.8 | video-modeling 1.2
6 social: 9, 10 | - | -
6 social: 11 | stories 1.2 | stories 0.8
12 cognitive: 12 | daily1 0.8 | daily1 1.2
12 cognitive: 13 | - | -
12 cognitive: 14 | video-modeling 0.8 | video-modeling 1.6
12 cognitive: 15 | daily2 0.5 | daily2 2
12 social: 16, 17, 18 | - | -
24 cognitive: 19 | - | -
24 cognitive: 20 | cognitive 0.5, puzzle 0.7 | cognitive 1.5, puzzle 1.5
24 cognitive: 21 | higherorder1 0.4 | higherorder1 2
24 cognitive: 22 | jigsaw 2 | jigsaw 1.4
24 social: 23 | literate2 0.7 | literate2 0.8, adjective 1.5
24 social: 24 | - | -
36 cognitive: 25 | literate2 0.8, numbers1 0.7, numbers2 1.2 | literate2 1.2, numbers1 2
36 cognitive: 26 | numbers2 1 | numbers2 1.2
36 cognitive: 27 | literate2 2 | literate2 0.9
36 cognitive: 28 | literate1 0.5 | literate1 2
36 social: 29 | - | -
36 social: 30 | literate2 2 | literate2 0.9
48 cognitive: 31 | numbers3 2 | numbers1 2, numbers2 1.6, numbers3 1.3
48 cognitive: 32 | higherorder2 0.4 | higherorder2 1.8
48 cognitive: 33 | higherorder2 0.4, daily1 0.4 | higherorder2 1.5, daily1 2`,
};

/**
 * The number of tips that parents see for each area, by the first month of the child's age band. It
 * includes the tips of the next younger band.
 */
const ADVICE_COUNTS = {
  speech: `
0 communication 2 hearing 1 social 2
6 communication 4 hearing 2 social 3
12 communication 3 hearing 2 social 3
24 communication 2 hearing 2 social 4
36 communication 2 hearing 2 social 4
48 communication 2 hearing 2 social 3`,
  kavuni: `
0 cognitive 2 social 2
6 cognitive 4 social 3
12 cognitive 5 social 3
24 cognitive 5 social 4
36 cognitive 4 social 4
48 cognitive 4 social 3`,
};

/** The ages that a parent can choose, each with the age bands whose questions are asked. */
const AGE_CHOICES: Array<[months: number, bands: string[]]> = [
  [3, ['0']],
  [6, ['6', '0']],
  [12, ['12', '6']],
  [24, ['24', '12']],
  [36, ['36', '24']],
  [48, ['48', '36']],
  [60, ['48', '36']],
  [72, ['48', '36']],
  [84, ['48', '36']],
  [85, ['48', '36']],
];

const ANSWERS: Record<string, (id: number) => boolean | undefined> = {
  'all Yes': () => true,
  'all No': () => false,
  'some of each': (id) => [true, false, undefined][id % 3],
  'all unknown': () => undefined,
};

type Edition = keyof typeof QUESTIONNAIRES;

const rowsOf = (edition: Edition) =>
  QUESTIONNAIRES[edition]
    .trim()
    .split('\n')
    .flatMap((line) => {
      const [, band, area, ids = '', yes = '', no = ''] =
        /^(\d+) (\w+): ([^|]+)(?: \| ([^|]+) \| (.+))?$/.exec(line) ?? [];
      return ids.split(',').map((id) => ({ band, area, id: Number(id), yes, no }));
    });

afterEach(() => {
  deviceinfo.edition = 'kavuni';
});

const cases = (['speech', 'kavuni'] as const).flatMap((edition) =>
  AGE_CHOICES.flatMap(([months, bands]) =>
    Object.keys(ANSWERS).map((answers) => ({ edition, months, bands, answers })),
  ),
);

test.each(cases)(
  'calculates the result in the $edition edition at $months months for answers: $answers',
  ({ edition, months, bands, answers }) => {
    deviceinfo.edition = edition;
    const answerTo = ANSWERS[answers] as (typeof ANSWERS)[string];
    const rows = rowsOf(edition);
    const areas = [...new Set(rows.map(({ area }) => area))];
    const expectedQuestions = areas.flatMap((area) =>
      bands.flatMap((band) => rows.filter((row) => row.area === area && row.band === band)),
    );

    const questions = getQuestionsForAge(months);
    expect(questions.map(({ category, question }) => [category, question.id])).toEqual(
      expectedQuestions.map(({ area, id }) => [area, id]),
    );
    expect(questions.every(({ question }) => question.question.endsWith('?'))).toBe(true);

    const responses = questions.map(({ category, question }): TestResponse | undefined => {
      const isYes = answerTo(question.id);
      return isYes === undefined ? undefined : { category, question, isYes };
    });
    const result = prepareAdvices(months, responses, []);

    const countNoAnswers = (area?: string) =>
      expectedQuestions.filter((row) => (!area || row.area === area) && answerTo(row.id) === false)
        .length;
    const answeredAreas = areas.filter((area) =>
      expectedQuestions.some((row) => row.area === area && answerTo(row.id) !== undefined),
    );
    expect(result.noCounts).toEqual(
      Object.fromEntries(answeredAreas.map((area) => [area, countNoAnswers(area)])),
    );
    expect(result.isAllYes).toBe(countNoAnswers() === 0);

    const factors = expectedQuestions.flatMap(({ id, yes, no }) => {
      const isYes = answerTo(id);
      const weights = isYes === undefined ? '' : isYes ? yes : no;
      return [...weights.matchAll(/([\w-]+) ([\d.]+)/g)].map(([, tag, factor]) => [
        tag,
        Number(factor),
      ]);
    }) as Array<[string, number]>;
    const tags = Object.fromEntries(
      [...new Set(factors.map(([tag]) => tag))].map((tag) => [
        tag,
        factors.filter(([name]) => name === tag).reduce((weight, [, factor]) => weight * factor, 1),
      ]),
    );
    if (edition === 'speech') tags[`age.${months}`] = 1;
    expect(Object.keys(result.learningPathTags).sort()).toEqual(Object.keys(tags).sort());
    for (const [tag, weight] of Object.entries(tags))
      expect(result.learningPathTags[tag], tag).toBeCloseTo(weight, 10);

    const advice = Object.entries(result.testResult?.advices ?? {}).map(
      ([area, { advices }]) =>
        `${area} ${advices.filter(({ title, text }) => title && text).length}`,
    );
    expect(ADVICE_COUNTS[edition].trim().split('\n')).toContain([bands[0], ...advice].join(' '));
  },
);

test('uses texts from the remote configuration in questions and advice', () => {
  const textPrefix = 'i18n.en.developmentalTest.kavuni';
  Translator.setProvider({
    [`${textPrefix}.questions.q6`]: 'Corrected question?',
    [`${textPrefix}.results.allYes`]: 'Corrected praise',
    [`${textPrefix}.results.categories.social.title`]: 'Corrected title',
    [`${textPrefix}.results.ages.m6.social.description`]: 'Corrected description',
    [`${textPrefix}.results.ages.m0.social.advices.1.text`]: 'Corrected advice',
  });
  const [firstQuestion] = getQuestionsForAge(6);
  const { allYes, categories } = getTestResults();
  const social = prepareAdvices(6, [], []).testResult?.advices.social;
  Translator.setProvider({});
  expect(firstQuestion?.question.question).toBe('Corrected question?');
  expect([allYes, categories.social?.title]).toEqual(['Corrected praise', 'Corrected title']);
  expect(social?.description).toBe('Corrected description');
  expect(social?.advices.at(-1)?.text).toBe('Corrected advice');
});

test('adds tags for age, speech level, word count, diagnoses and speech sounds in the speech edition', () => {
  deviceinfo.edition = 'speech';
  const { learningPathTags, isAllYes } = prepareAdvices(
    85,
    [],
    [
      { type: 'birthday', response: 85 },
      { type: 'verbal', response: 'nonVerbal' },
      { type: 'words', response: '1-5 words' },
      { type: 'therapist', response: true },
      { type: 'disorders', response: { speechDelay: '1', adhd: '1' } },
      { type: 'improve', response: { r: '1', th: '1' } },
    ],
  );
  expect(isAllYes).toBe(true);
  expect(learningPathTags).toEqual({
    'age.85': 1,
    'sl.nonVerbal': 1,
    'hmw.1': 1,
    'delay.speech': 1,
    'improve.r': 1,
    'improve.th': 1,
  });
  for (const words of ['1-5 words', '5-10 words', '10-20 words', '20-50 words', '50+ words']) {
    const result = prepareAdvices(85, [], [{ type: 'words', response: words }]);
    expect(result.learningPathTags).toHaveProperty([`hmw.${Number.parseInt(words, 10)}`]);
  }
});

test('shows the correct numbers in the age ranges of every language', () => {
  const numbersIn = (text: unknown) => String(text).match(/\d+/g)?.map(Number) ?? [];
  for (const [end, key, name] of AGE_RANGES) {
    const oldest = numbersIn(name).at(-1) ?? 0;
    const months = name.endsWith('years') ? 12 * oldest : oldest;
    expect(end, name).toBe(name.startsWith('+') ? months + 1 : months);
    const texts = Translator.inAllLanguages(
      `kavuni.shared.developmentalTest.birthdayPage_tsx.${key}`,
    );
    expect(texts.map(numbersIn), name).toEqual(texts.map(() => numbersIn(name)));
  }
});
