import { useState } from 'react';
import type { PhotoDay } from '@/feature/progress/photos/types';

/**
 * Returns the index of the day that a slider shows, and a function to change it. When days are added or removed, the slider
 * stays on its day. If that day is deleted, it shows the next one.
 */
export const useShownDay = (days: readonly PhotoDay[], first: string) => {
  const [shown, setShown] = useState(() => ({ date: first, index: days.findIndex(({ date }) => date === first) }));
  const found = days.findIndex(({ date }) => date === shown.date);
  const index = found < 0 ? Math.min(shown.index, days.length - 1) : found;
  if (days[index] && (index !== shown.index || days[index].date !== shown.date)) {
    setShown({ date: days[index].date, index });
  }
  const show = (next: number) => setShown({ date: days[next].date, index: next });
  return [index, show] as const;
};
