import dayjs from 'dayjs';
import de from 'dayjs/locale/de';
import es from 'dayjs/locale/es';
import fr from 'dayjs/locale/fr';
import tr from 'dayjs/locale/tr';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);

// A bundle may hold dayjs twice, so that a locale's file registers itself with the other one.
for (const locale of [de, es, fr, tr]) dayjs.locale(locale, undefined, true);

/** Dates in the app's language, which `setLocale` sets. Always import it from here. */
export { dayjs };
