import type { DateTimePickerDisplay, DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { createSheet } from '@/ui/sheets/createSheet';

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

const [channel, open] = createSheet<DatePickerRequest>();

/** Where the host hears of the requests. */
export const datePickerChannel = channel;

/** Lets the user choose a date or a time, in place of a choice that is still open. */
export const picker = (
  value: DatePickerRequest['value'],
  onSave: DatePickerRequest['onSave'],
  config?: DatePickerConfig,
) => open({ value, onSave, config });
