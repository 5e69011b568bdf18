import { type DateValue, getAPIFormattedDate } from '@/common/dates/dateHelpers';

/** True from tomorrow on. A time later today isn't a future date. */
export const isFutureDate = (date: DateValue, utc = false) => getAPIFormattedDate(date, utc) > getAPIFormattedDate();
