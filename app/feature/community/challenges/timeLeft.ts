import { getDateMoment } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';

/** How long a challenge goes on, in the days of those who look at it. */
export const describeTimeLeft = (endDate: string) => {
  const days = getDateMoment(endDate, true).startOf('day').diff(dayjs().startOf('day'), 'day');
  return strings.groupChallenges.timeLeft(Math.max(days, 0));
};
