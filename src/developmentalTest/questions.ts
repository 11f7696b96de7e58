import { Edition } from '#app/constants/identity.ts';
import { textAt } from '#i18n/lookup.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { type AgeBand, ageBands, bandsForAge } from './ageBands.ts';

export type Area = 'communication' | 'hearing' | 'social' | 'cognitive';

/** Factors by game tag. An answer multiplies the weight of games with the tag in the learning path. */
type TagWeights = Readonly<Record<string, number>>;

interface TestQuestion {
  id: number;
  question: string;
  yes?: TagWeights;
  no?: TagWeights;
}

interface QuestionBand extends AgeBand {
  categories: Partial<Record<Area, { questions: TestQuestion[] }>>;
}

export interface QuestionItem {
  /** Position among the questions for the child's age. */
  index: number;
  question: TestQuestion;
  category: Area;
}

/** A question's ID, alone or with the tag weights of its answers. */
type QuestionEntry = number | [id: number, yes: TagWeights | undefined, no: TagWeights];

interface Questionnaire {
  textGroup: 'speech' | 'kavuni';
  /** In the order in which their questions are asked. */
  areas: readonly Area[];
  /** For each age band, the questions of each area in `areas`. */
  bands: ReadonlyArray<ReadonlyArray<readonly QuestionEntry[]>>;
}

const speechQuestionnaire: Questionnaire = {
  textGroup: 'speech',
  areas: ['communication', 'hearing', 'social'],
  bands: [
    [
      [1001, 1002, 1003],
      [1004, 1005, 1006],
      [1007, 1008, 1009],
    ],
    [
      [1010, 1011, 1012],
      [1013, 1014, 1015],
      [1016, 1017],
    ],
    [
      [1018, 1019, 1020, 1021],
      [1022, 1023, [1024, undefined, { mom: 1, dad: 1 }]],
      [1025, 1026, 1027],
    ],
    [
      [1028, 1029, 1030],
      [1031, 1032],
      [1033, 1034],
    ],
    [[1035], [1036], [1037]],
    [
      [1038, 1039],
      [1040, 1041],
      [1042, 1043, 1044],
    ],
  ],
};

const mainQuestionnaire: Questionnaire = {
  textGroup: 'kavuni',
  areas: ['cognitive', 'social'],
  bands: [
    [
      [0, 1, 2],
      [3, 4, [5, { daily2: 0.9 }, { daily2: 1.3, music: 1.2 }]],
    ],
    [
      [
        6,
        [7, { emotional: 0.7 }, { emotional: 1.2 }],
        [8, { 'video-modeling': 0.8 }, { 'video-modeling': 1.2 }],
      ],
      [9, 10, [11, { stories: 1.2 }, { stories: 0.8 }]],
    ],
    [
      [
        [12, { daily1: 0.8 }, { daily1: 1.2 }],
        13,
        [14, { 'video-modeling': 0.8 }, { 'video-modeling': 1.6 }],
        [15, { daily2: 0.5 }, { daily2: 2 }],
      ],
      [16, 17, 18],
    ],
    [
      [
        19,
        [20, { cognitive: 0.5, puzzle: 0.7 }, { cognitive: 1.5, puzzle: 1.5 }],
        [21, { higherorder1: 0.4 }, { higherorder1: 2 }],
        [22, { jigsaw: 2 }, { jigsaw: 1.4 }],
      ],
      [[23, { literate2: 0.7 }, { literate2: 0.8, adjective: 1.5 }], 24],
    ],
    [
      [
        [25, { literate2: 0.8, numbers1: 0.7, numbers2: 1.2 }, { literate2: 1.2, numbers1: 2 }],
        [26, { numbers2: 1 }, { numbers2: 1.2 }],
        [27, { literate2: 2 }, { literate2: 0.9 }],
        [28, { literate1: 0.5 }, { literate1: 2 }],
      ],
      [29, [30, { literate2: 2 }, { literate2: 0.9 }]],
    ],
    [
      [
        [31, { numbers3: 2 }, { numbers1: 2, numbers2: 1.6, numbers3: 1.3 }],
        [32, { higherorder2: 0.4 }, { higherorder2: 1.8 }],
        [33, { higherorder2: 0.4, daily1: 0.4 }, { higherorder2: 1.5, daily1: 2 }],
      ],
      [],
    ],
  ],
};

export const questionnaire = (): Questionnaire =>
  Edition.select({ speech: speechQuestionnaire, default: mainQuestionnaire });

export function getTestQuestions(): { ages: QuestionBand[] } {
  const { textGroup, areas, bands } = questionnaire();
  const toQuestion = (entry: QuestionEntry): TestQuestion => {
    const [id, yes, no] = typeof entry === 'number' ? [entry] : entry;
    const question = textAt(`developmentalTest.${textGroup}.questions.q${id}`) ?? '';
    return { id, question, ...(yes && { yes }), ...(no && { no }) };
  };
  const toCategories = (band: Questionnaire['bands'][number]): QuestionBand['categories'] =>
    Object.fromEntries(
      areas.map((area, index) => [area, { questions: band[index].map(toQuestion) }]),
    );
  return {
    ages: ageBands.map((ages, index) => ({
      ...ages,
      categories: toCategories(bands[index]),
    })),
  };
}

export function getQuestionsForAge(ageInMonths: number): QuestionItem[] {
  logEvent('app:developmentalTest:birthday', { ageInMonths });
  const bands = bandsForAge(getTestQuestions().ages, ageInMonths);
  return questionnaire()
    .areas.flatMap((category) =>
      bands.flatMap(({ categories }) =>
        (categories[category]?.questions ?? []).map((question) => ({ category, question })),
      ),
    )
    .map((item, index) => ({ index, ...item }));
}

export interface TestResponse {
  category: Area;
  isYes: boolean;
  question: TestQuestion;
}

/** Answers by the `index` of their question; `undefined` if the parent has not answered Yes or No. */
export type Responses = ReadonlyArray<TestResponse | undefined>;
