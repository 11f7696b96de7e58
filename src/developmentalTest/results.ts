import { textsAt } from '#i18n/lookup.ts';
import { type AgeBand, ageBands, bandsForAge } from './ageBands.ts';
import { type Area, questionnaire } from './questions.ts';

interface Advice {
  title: string;
  text: string;
}

interface AreaAdvice {
  /** What to expect at this age. */
  description: string;
  advices: readonly Advice[];
}

type ByArea<T> = Partial<Record<Area, T>>;

export interface AdviceBand extends AgeBand {
  advices: ByArea<AreaAdvice>;
}

interface ResultCategory {
  id: Area;
  title: string;
  description: string;
}

interface TestResults {
  /** Shown for an area in which the parent has only answered Yes. */
  allYes: string;
  categories: ByArea<ResultCategory>;
  ages: AdviceBand[];
}

interface ResultTexts {
  allYes: string;
  categories: ByArea<Omit<ResultCategory, 'id'>>;
  ages: Readonly<
    Record<string, ByArea<Omit<AreaAdvice, 'advices'> & Partial<Pick<AreaAdvice, 'advices'>>>>
  >;
}

export function getTestResults(): TestResults {
  const { textGroup, areas } = questionnaire();
  const { allYes, categories, ages }: ResultTexts = textsAt(
    `developmentalTest.${textGroup}.results`,
  );
  const mapAreas = <T, R>(record: ByArea<T>, convert: (entry: T, area: Area) => R): ByArea<R> =>
    Object.fromEntries(
      areas.flatMap((area) => {
        const entry = record[area];
        return entry ? [[area, convert(entry, area)]] : [];
      }),
    );
  return {
    allYes,
    categories: mapAreas(categories, (category, id) => ({ id, ...category })),
    ages: ageBands.map((band) => ({
      ...band,
      advices: mapAreas(ages[`m${band.min}`] ?? {}, (advice) => ({ advices: [], ...advice })),
    })),
  };
}

/** Returns the advice for an age, followed in each area by the advice of the next younger age band. */
export function adviceForAge(ageInMonths: number): AdviceBand | undefined {
  const [ownBand, youngerBand] = bandsForAge(getTestResults().ages, ageInMonths);
  if (!ownBand || !youngerBand) return ownBand;
  const advices = Object.entries(ownBand.advices).map(([area, advice]) => [
    area,
    {
      ...advice,
      advices: [...advice.advices, ...(youngerBand.advices[area as Area]?.advices ?? [])],
    },
  ]);
  return { ...ownBand, advices: Object.fromEntries(advices) };
}
