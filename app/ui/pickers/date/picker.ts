import type { DateTimePickerDisplay, DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { createSheet } from '@/ui/sheets/createSheet';

export type DatePickerConfig = {
  mode?: DateTimePickerMode;
  display?: DateTimePickerDisplay;
  saveButtonText?: string;
  cancelButtonText?: string;
};
/**
 * A request to select a date or a time. `onSave` gets the result as a `Date`, or as a text in the format of
 * `formatDateForPicker`.
 */
export type DatePickerRequest = {
  value: Date | string;
  onSave?: (date: Date | string) => void;
  config?: DatePickerConfig;
};

const [channel, open] = createSheet<DatePickerRequest>();

/** Passes the requests to the `DatePicker` component. */
export const datePickerChannel = channel;

/** Lets the user select a date or a time. Replaces a picker that is still open. */
export const picker = (
  value: DatePickerRequest['value'],
  onSave: DatePickerRequest['onSave'],
  config?: DatePickerConfig,
) => open({ value, onSave, config });
