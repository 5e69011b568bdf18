import { useState } from 'react';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';

/**
 * The day that a screen shows. When that day is over, the screen moves on to the new current day, unless it was opened
 * for a past day. It waits while there are unsaved changes, since they belong to the day on which they were entered.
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
