import { useState } from 'react';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';

/**
 * The day that a screen is about. One that was opened for today or a day to come never stays on one that is over; while
 * something on it isn't saved it waits, since that belongs to the day on which it was entered.
 */
export const useOpenedDay = (date: string, hasUnsaved = false) => {
  const today = useAppSelector(getToday);
  const [opened, setOpened] = useState({ date, wasOver: date < today, shown: date });
  const isSame = opened.date === date;
  const isOver = opened.shown < today && !opened.wasOver && !hasUnsaved;
  const shown = !isSame ? date : isOver ? today : opened.shown;
  if (!isSame || shown !== opened.shown) {
    setOpened({ date, wasOver: isSame ? opened.wasOver : date < today, shown });
  }
  return shown;
};
