import { createContext } from 'react';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

type DatePicker = { options: RepeatOptionsRecord; saveRepeatOptions: (options: RepeatOptionsRecord) => void };

/** Plans nothing but the picked day. A repeat that is switched on goes on for four weeks, or three months. */
export const defaultDatePicker: DatePicker = {
  options: { repeat: 0, every: 0, forNext: 1, repeatOn: [], repeatFor: 3, displayOptions: ['repeat'] },
  saveRepeatOptions: () => {},
};

/** The repeat that the user has set. The screen keeps it, so that it outlives the date picker. */
export const DatePickerContext = createContext(defaultDatePicker);
