import { getDateMoment } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';

/** Describes how much time a challenge has left, in the device's time zone. */
export const describeTimeLeft = (endDate: string) => {
  const days = daysBetween(dayjs(), getDateMoment(endDate, true));
  return strings.groupChallenges.timeLeft(Math.max(days, 0));
};
