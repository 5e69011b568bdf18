import { createContext } from 'react';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

type DatePicker = { options: RepeatOptionsRecord; saveRepeatOptions: (options: RepeatOptionsRecord) => void };

/** By default nothing repeats. If the user turns a repeat on, it lasts four weeks or three months. */
export const defaultDatePicker: DatePicker = {
  options: { repeat: 0, every: 0, forNext: 1, repeatOn: [], repeatFor: 3, displayOptions: ['repeat'] },
  saveRepeatOptions: () => {},
};

/** The repeat that the user has set. The screen stores it, because the date picker is removed when it closes. */
export const DatePickerContext = createContext(defaultDatePicker);
