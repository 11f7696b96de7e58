import { interpolate, t, textsAt } from '#i18n/lookup.ts';

export type Values = Record<string, string | number | undefined>;
export interface Notice {
  title: string;
  body: string;
}

/** All notices of a kind, in the language that has them. */
export function variantsOf(
  group: 'kavuni.streakNotifications' | 'terminationNotifications',
  kind: string,
): readonly Notice[] {
  const kinds: Readonly<Record<string, readonly Notice[] | undefined>> = textsAt(group);
  return (Object.hasOwn(kinds, kind) && kinds[kind]) || [];
}

/** One of the variants, filled. The count `remain` also chooses the form of the word for minutes. */
export function fillOne(
  variants: readonly Notice[],
  appName: string,
  values: Values,
): Notice | undefined {
  const variant = variants[Math.floor(Math.random() * variants.length)];
  if (!variant) return undefined;
  const { remain } = values;
  const all = {
    mins: remain === undefined ? undefined : t('time.minute', { count: Number(remain) }),
    appName,
    ...values,
  };
  return { title: interpolate(variant.title, all), body: interpolate(variant.body, all) };
}
