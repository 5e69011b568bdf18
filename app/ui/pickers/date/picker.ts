import { createChannel } from '@/core/channel/createChannel';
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
export const datePickerRequests = createChannel<DatePickerRequest>();

/** Lets the user choose a date or a time, in place of a choice that is still open. */
export const picker = (
  value: DatePickerRequest['value'],
  onSave: DatePickerRequest['onSave'],
  config?: DatePickerConfig,
) => datePickerRequests.tell({ value, onSave, config });
