import { type DateValue, getAPIFormattedDate } from '@/common/dates/dateHelpers';

/** Is the day still to come? Today is here already. */
export const isFutureDate = (date: DateValue, utc = false) => getAPIFormattedDate(date, utc) > getAPIFormattedDate();
