import { store } from '#app/store/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { fillRandomVariant, type NotificationText, type Values, variantsOf } from './texts.ts';

const APP_NAME = 'Kavuni';
const LEVELS_WITH_TEXT = [1, 2, 3, 4, 5, 6, 7, 8, 9];

function gameOfLevel(level: number): string | undefined {
  const { lp, games } = store.getState();
  return games.listKv[lp.levels[level]?.gameId ?? '']?.visibleName;
}

/** Returns a notification for families who left the app at the step `key`, such as "L3" for level 3. */
export function getTerminationMessage(
  key: string,
  values: Values = {},
): NotificationText | undefined {
  const level = /^L([1-9]|10)$/.exec(key)?.[1];
  const gameName = level && gameOfLevel(Number(level));
  const variants = variantsOf('terminationNotifications', key).filter(
    ({ title, body }) => !level || gameName || !`${title}${body}`.includes('{{gameName}}'),
  );
  return fillRandomVariant(variants, APP_NAME, level ? { ...values, gameName } : values);
}

/** Returns notifications for families who leave the app in a game of the learning path, by level. */
export function getLevelNotifications(): Record<number, NotificationText> {
  if (deviceinfo.edition !== 'kavuni') return {};
  return Object.fromEntries(
    LEVELS_WITH_TEXT.flatMap((level) => {
      const text = getTerminationMessage(`L${level}`);
      return text ? [[level, text]] : [];
    }),
  );
}
