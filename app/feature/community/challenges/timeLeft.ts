import { getDateMoment } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';

/** Describes how much time a challenge has left, in the device's time zone. */
export const describeTimeLeft = (endDate: string) => {
  const days = getDateMoment(endDate, true).startOf('day').diff(dayjs().startOf('day'), 'day');
  return strings.groupChallenges.timeLeft(Math.max(days, 0));
};
