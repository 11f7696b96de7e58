import { interpolate, t, textsAt } from '#i18n/lookup.ts';

export type Values = Record<string, string | number | undefined>;
export interface NotificationText {
  title: string;
  body: string;
}

/** Returns English texts if the language lacks the whole group. */
export function variantsOf(
  group: 'kavuni.streakNotifications' | 'terminationNotifications',
  kind: string,
): readonly NotificationText[] {
  const kinds: Readonly<Record<string, readonly NotificationText[] | undefined>> = textsAt(group);
  return (Object.hasOwn(kinds, kind) && kinds[kind]) || [];
}

/** If `values` contains `remain`, the minutes left, `{{mins}}` becomes "minute" or "minutes" to match. */
export function fillRandomVariant(
  variants: readonly NotificationText[],
  appName: string,
  values: Values,
): NotificationText | undefined {
  const variant = variants[Math.floor(Math.random() * variants.length)];
  if (!variant) return undefined;
  const { remain } = values;
  const allValues = {
    mins: remain === undefined ? undefined : t('time.minute', { count: Number(remain) }),
    appName,
    ...values,
  };
  return {
    title: interpolate(variant.title, allValues),
    body: interpolate(variant.body, allValues),
  };
}
