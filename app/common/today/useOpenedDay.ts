import { useState } from 'react';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';

/**
 * The day that a screen is about. One that was opened for today goes on to the next day at midnight; while something on it
 * isn't saved it waits, since that belongs to the day on which it was entered.
 */
export const useOpenedDay = (date: string, hasUnsaved = false) => {
  const today = useAppSelector(getToday);
  const [opened, setOpened] = useState({ date, isToday: date === today, shown: date });
  const isSame = opened.date === date;
  const shown = !isSame ? date : opened.isToday && !hasUnsaved ? today : opened.shown;
  if (!isSame || shown !== opened.shown) {
    setOpened({ date, isToday: isSame ? opened.isToday : date === today, shown });
  }
  return shown;
};
