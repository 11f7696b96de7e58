import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { interpolate, t } from '#i18n/lookup.ts';
import type { TerminationNotification } from '#messages/generated/family/game_bridge.ts';

const APP_NAME = 'Kavuni';
const LEVELS_WITH_TEXT = [1, 2, 3, 4, 5, 6, 7, 8, 9];

type Values = Record<string, string | number | undefined>;
type Variant = { title: string; body: string };

function gameOfLevel(level: number): string | undefined {
  const { lp, games } = store.getState();
  return games.listKv[lp.levels[level]?.gameId ?? '']?.visibleName;
}

/** What invites a child back who leaves the app in the middle; one of the texts for the key. */
export function getTerminationMessage(
  key: string,
  values: Values = {},
): TerminationNotification | undefined {
  const level = Number(/^L([1-9]|10)$/.exec(key)?.[1]);
  const groups = t('terminationNotifications') as unknown as Record<string, Variant[] | undefined>;
  const variants = groups[key];
  const variant = variants?.[Math.floor(Math.random() * variants.length)];
  if (!variant) return undefined;
  const all: Values = {
    mins:
      values.remain === undefined ? undefined : t('time.minute', { count: Number(values.remain) }),
    appName: APP_NAME,
    ...values,
    ...(level && { gameName: gameOfLevel(level) }),
  };
  return {
    title: interpolate(variant.title, all as never),
    body: interpolate(variant.body, all as never),
  };
}

/** For the games of the first levels, by level. */
export function getLevelNotifications(): Record<number, TerminationNotification> {
  if (!Edition.select({ kavuni: true })) return {};
  return Object.fromEntries(
    LEVELS_WITH_TEXT.flatMap((level) => {
      const text = getTerminationMessage(`L${level}`);
      return text ? [[level, text]] : [];
    }),
  );
}
