import { type DateValue, getDateMoment } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

const ago = (count: number, unit: string, units: string) => `${count} ${count === 1 ? unit : units} ago`;

/** When it was, as people say it: "3 hours ago". Other days are named by their date, or with `daysAgo` counted. */
export const formatDateTime = (date: DateValue | undefined, utc: boolean, daysAgo: boolean, pattern = 'D MMM YYYY') => {
  if (!date) return 'Not yet';
  const time = getDateMoment(date, utc);
  const now = dayjs();
  if (time.isSame(now, 'day')) {
    const hours = now.diff(time, 'hour');
    if (hours >= 1) return ago(hours, 'hour', 'hours');
    const minutes = now.diff(time, 'minute');
    return minutes >= 1 ? ago(minutes, 'min', 'min') : 'Just now';
  }
  return daysAgo ? `${now.diff(time, 'day')} days ago` : time.format(pattern);
};
