import dayjs from 'dayjs';
import de from 'dayjs/locale/de';
import es from 'dayjs/locale/es';
import fr from 'dayjs/locale/fr';
import tr from 'dayjs/locale/tr';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';
import type { Language } from './languages.ts';

dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);

/** It brings English itself. */
const locales: Record<Exclude<Language, 'en'>, ILocale> = { de, es, fr, tr };

// A bundle may hold dayjs twice, so that a locale's file registers itself with the other one.
for (const locale of Object.values(locales)) dayjs.locale(locale, undefined, true);

/** Dates in the app's language, which `setLocale` sets. Always import it from here. */
export { dayjs };
