import { Edition } from '#app/constants/identity.ts';
import { textsAt } from '#i18n/lookup.ts';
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

interface Texts {
  allYes: string;
  categories: ByArea<Omit<ResultCategory, 'id'>>;
  ages: Readonly<
    Record<string, ByArea<Omit<AreaAdvice, 'advices'> & Partial<Pick<AreaAdvice, 'advices'>>>>
  >;
}

const tables = {
  speech: { texts: 'speech', areas: ['communication', 'hearing', 'social'] },
  main: { texts: 'kavuni', areas: ['cognitive', 'social'] },
} as const;

export function getTestResults(): TestResults {
  const { texts, areas } = Edition.select<(typeof tables)[keyof typeof tables]>({
    speech: tables.speech,
    default: tables.main,
  });
  const { allYes, categories, ages }: Texts = textsAt(`developmentalTest.${texts}.results`);
  const forAreas = <T, R>(record: ByArea<T>, make: (entry: T, area: Area) => R): ByArea<R> =>
    Object.fromEntries(
      areas.flatMap((area) => {
        const entry = record[area];
        return entry ? [[area, make(entry, area)]] : [];
      }),
    );
  return {
    allYes,
    categories: forAreas(categories, (category, id) => ({ id, ...category })),
    ages: ageBands.map((band) => ({
      ...band,
      advices: forAreas(ages[`m${band.min}`] ?? {}, (advice) => ({ advices: [], ...advice })),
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
