import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { dayjs } from '#i18n/dates.ts';

const today = () => dayjs().format('YYYY-MM-DD');

/** The child's calendar day, also when midnight passes or the phone wakes another day. */
export function useToday(): string {
  const [day, setDay] = useState(today);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    // Each look waits anew: after a flight the day ends at another moment.
    const look = () => {
      clearTimeout(timer);
      timer = setTimeout(look, dayjs().endOf('day').diff(dayjs()) + 1000);
      setDay(today());
    };
    look();
    const subscription = AppState.addEventListener('change', look);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, []);
  return day;
}
