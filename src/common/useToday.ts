import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { dayjs } from '#i18n/dates.ts';

const today = () => dayjs().format('YYYY-MM-DD');

/** The child's calendar day, also when midnight passes or the phone wakes another day. */
export function useToday(): string {
  const [day, setDay] = useState(today);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each day waits for its own end
  useEffect(() => {
    const look = () => setDay(today());
    const timer = setTimeout(look, dayjs().endOf('day').diff(dayjs()) + 1000);
    const subscription = AppState.addEventListener('change', look);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [day]);
  return day;
}
