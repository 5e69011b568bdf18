import { APITimeFormat, DisplayMealTimeFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

export const getWaterAddTime = () => dayjs().format(APITimeFormat);

/** Returns an empty text for an invalid time. */
export const formatTimeForUI = (entryTime: string) => {
  const time = dayjs(`${getAPIFormattedDate()}T${entryTime}`);
  return time.isValid() ? time.format(DisplayMealTimeFormat) : '';
};
