import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { dayjs } from '#i18n/dates.ts';

const today = () => dayjs().format('YYYY-MM-DD');

/** Updates at midnight and when the app returns to the foreground. */
export function useToday(): string {
  const [day, setDay] = useState(today);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    // Restart the timer each time: in another time zone the day ends at another moment.
    const update = () => {
      clearTimeout(timer);
      timer = setTimeout(update, dayjs().endOf('day').diff(dayjs()) + 1000);
      setDay(today());
    };
    update();
    const subscription = AppState.addEventListener('change', update);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, []);
  return day;
}
