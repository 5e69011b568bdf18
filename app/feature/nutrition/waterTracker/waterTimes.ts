import { APITimeFormat, DisplayMealTimeFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

export const getWaterAddTime = () => dayjs().format(APITimeFormat);

/** A time that can't be read isn't shown. */
export const formatTimeForUI = (entryTime: string) => {
  const time = dayjs(`${getAPIFormattedDate()}T${entryTime}`);
  return time.isValid() ? time.format(DisplayMealTimeFormat) : '';
};
