import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';

/** A date-time of the server as local time, in the same form. */
export const formatDateToLocal = <Value extends string | undefined>(date: Value) =>
  (date && getAPIFormattedDateTime(date, true)) as Value;
