import { useState } from 'react';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';

/**
 * The day that a screen shows. If the screen was opened for today or a later day, it moves on to today when that day is over.
 * It waits while there are unsaved changes, since they belong to the day on which they were entered.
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
