import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { healthDataPaths as paths } from '@/feature/progress/healthSync/paths';
import { type HealthDataType, SLEEP_TYPE } from '@/feature/progress/healthSync/types';
import type { Api, Call } from '../api';
import { healthDataOf, sleepOf } from '../seed/healthData';
import { findManaged } from './user';

type Asked = { userID: number; type: Exclude<HealthDataType, 'sleep'>; startDate: string; endDate: string };
type AskedSleep = { userID: number; startTime: string; endTime: string };

export const healthDataApi: Api = {
  [paths.getList]: (call: Call<Asked>) => {
    const { userID, type, startDate, endDate } = call.body;
    return { healthData: healthDataOf(findManaged(call, userID).id, type, startDate, endDate) };
  },
  [paths.getListSleep]: (call: Call<AskedSleep>) => {
    const { userID, startTime, endTime } = call.body;
    const [first, last] = [startTime, endTime].map((time) => dayjs.utc(time).local());
    const nights = sleepOf(findManaged(call, userID).id, getAPIFormattedDate(first), getAPIFormattedDate(last));
    return {
      sleep: nights
        .filter(({ start, end }) => end.isAfter(first) && start.isBefore(last) && end.isBefore(dayjs()))
        .map(({ start, end }) => ({
          type: SLEEP_TYPE.asleep,
          startTime: convertToUtc(start.toDate()),
          endTime: convertToUtc(end.toDate()),
        })),
    };
  },
};
