import { Edition } from '#app/constants/identity.ts';
import { textAt } from '#i18n/lookup.ts';
import { type AgeBand, ageBands, bandsForAge } from './ageBands.ts';
import type { Area } from './questions.ts';

export interface Advice {
  title: string;
  text: string;
}

export interface AreaAdvice {
  /** What to expect at this age. */
  description: string;
  advices: readonly Advice[];
}

type ByArea<T> = Partial<Record<Area, T>>;

export interface AdviceBand extends AgeBand {
  advices: ByArea<AreaAdvice>;
}

export interface ResultCategory {
  id: Area;
  title: string;
  description: string;
}

export interface TestResults {
  /** For an area without any No. */
  allYes: string;
  categories: ByArea<ResultCategory>;
  ages: AdviceBand[];
}

interface Table {
  texts: 'speech' | 'kavuni';
  areas: readonly Area[];
  /** For each age band the number of advices of each area. */
  advices: ReadonlyArray<readonly number[]>;
}

const speechTable: Table = {
  texts: 'speech',
  areas: ['communication', 'hearing', 'social'],
  advices: [
    [2, 1, 2],
    [2, 1, 1],
    [1, 1, 2],
    [1, 1, 2],
    [1, 1, 2],
    [1, 1, 1],
  ],
};

const mainTable: Table = {
  texts: 'kavuni',
  areas: ['cognitive', 'social'],
  advices: [
    [2, 2],
    [2, 1],
    [3, 2],
    [2, 2],
    [2, 2],
    [2, 1],
  ],
};

export function getTestResults(): TestResults {
  const { texts, areas, advices } = Edition.select({ speech: speechTable, default: mainTable });
  const text = (key: string) => textAt(`developmentalTest.${texts}.results.${key}`) ?? '';
  const forAreas = <T>(make: (area: Area, place: number) => T): ByArea<T> =>
    Object.fromEntries(areas.map((area, place) => [area, make(area, place)]));
  const adviceAt = (key: string): Advice => ({
    title: text(`${key}.title`),
    text: text(`${key}.text`),
  });
  return {
    allYes: text('allYes'),
    categories: forAreas((id) => ({
      id,
      title: text(`categories.${id}.title`),
      description: text(`categories.${id}.description`),
    })),
    ages: ageBands.map((band, index) => ({
      ...band,
      advices: forAreas((area, place) => {
        const key = `ages.m${band.min}.${area}`;
        return {
          description: text(`${key}.description`),
          advices: Array.from({ length: advices[index]?.[place] ?? 0 }, (_, at) =>
            adviceAt(`${key}.advices.${at}`),
          ),
        };
      }),
    })),
  };
}

/** The band of the age, each area with the advice of the band below at the end of its own. */
export function adviceForAge(ageInMonths: number): AdviceBand | undefined {
  const [own, below] = bandsForAge(getTestResults().ages, ageInMonths);
  if (!own || !below) return own;
  const advices = Object.entries(own.advices).map(([area, advice]) => [
    area,
    { ...advice, advices: [...advice.advices, ...(below.advices[area as Area]?.advices ?? [])] },
  ]);
  return { ...own, advices: Object.fromEntries(advices) };
}
