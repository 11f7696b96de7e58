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

/** English is part of dayjs. */
const locales: Record<Exclude<Language, 'en'>, ILocale> = { de, es, fr, tr };

// A bundle may contain dayjs twice, and the locales may have registered with the other copy.
for (const locale of Object.values(locales)) dayjs.locale(locale, undefined, true);

/** Uses the app's language, which `setLocale` sets. To format dates, import dayjs from here. */
export { dayjs };
