import { EventEmitter } from 'expo';
import type { DateTimePickerDisplay, DateTimePickerMode } from '@/platform/dateTimePicker/types';

export type DatePickerConfig = {
  mode?: DateTimePickerMode;
  display?: DateTimePickerDisplay;
  saveButtonText?: string;
  cancelButtonText?: string;
};
/** `onSave` is given a date, or the text that `formatDateForPicker` makes of it. */
export type DatePickerRequest = {
  value: Date | string;
  onSave?: (date: Date | string) => void;
  config?: DatePickerConfig;
};

/** Where the host hears of the requests. */
export const DatePickerEmitter = new EventEmitter<{ pick: (request: DatePickerRequest) => void }>();

/** Lets the user choose a date or a time, in place of a choice that is still open. */
export const picker = (
  value: DatePickerRequest['value'],
  onSave: DatePickerRequest['onSave'],
  config?: DatePickerConfig,
) => DatePickerEmitter.emit('pick', { value, onSave, config });
