import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { healthDataPaths as paths } from '@/feature/progress/healthSync/paths';
import {
  type BodyStatusEntry,
  type GeneralEntry,
  HEALTH_DATA_SOURCE,
  type HealthDataType,
  SLEEP_TYPE,
  type SleepEntry,
  type SleepPeriod,
} from '@/feature/progress/healthSync/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { Api, Call } from '../api';
import { measuresOf } from '../seed/bodyStats';
import { healthDataOf, type KeptHealthEntry, sleepOf } from '../seed/healthData';
import { add, onDay } from './calendar';
import { findManaged } from './user';

type Asked = { userID: number; type: Exclude<HealthDataType, 'sleep'>; startDate: string; endDate: string };
type AskedSleep = { userID: number; startTime: string; endTime: string };

const dayOf = ({ date }: { date: string }) => getAPIFormattedDate(date);
const overlap = (one: SleepPeriod, other: SleepPeriod) =>
  one.startTime < other.endTime && other.startTime < one.endTime;

/** Stores a health entry. It replaces the entry with the same user, type, date and source. */
const addEntry = (call: Call<GeneralEntry>) => {
  const { healthData } = call.business;
  const { userID, type, date, source, data } = call.body;
  findManaged(call, userID);
  const isSame = (one: KeptHealthEntry) =>
    one.userID === userID && one.type === type && one.date === date && one.source === source;
  const id = healthData.entries.find(isSame)?.id ?? 1_000_000 + healthData.nextID++;
  healthData.entries = [...healthData.entries.filter((one) => !isSame(one)), { id, userID, type, date, source, data }];
  return { code: 0, id };
};

/** Returns health entries. Entries from the phone replace the generated ones of the same day. */
const getList = (call: Call<Asked>) => {
  const { userID, type, startDate, endDate } = call.body;
  const kept = call.business.healthData.entries.filter(
    (one) => one.userID === userID && one.type === type && dayOf(one) >= startDate && dayOf(one) <= endDate,
  );
  const measuredDays = new Set(kept.filter(({ source }) => source !== HEALTH_DATA_SOURCE.manual).map(dayOf));
  const before = healthDataOf(call.business, findManaged(call, userID).id, type, startDate, endDate);
  return {
    healthData: [
      ...before.filter(({ date }) => !measuredDays.has(date)),
      ...kept.map(({ id, date, data }) => ({ id, date, data })),
    ].sort((one, other) => dayjs(one.date).diff(other.date)),
  };
};

const addSleep = (call: Call<SleepEntry>) => {
  const { userID, data } = call.body;
  findManaged(call, userID);
  const { sleep } = call.business.healthData;
  const before = (sleep[userID] ?? []).filter((one) => !data.some((other) => overlap(one, other)));
  sleep[userID] = [...before, ...data];
};

const getListSleep = (call: Call<AskedSleep>) => {
  const { userID, startTime, endTime } = call.body;
  const [first, last] = [startTime, endTime].map((time) => dayjs.utc(time).local());
  const kept = call.business.healthData.sleep[userID] ?? [];
  const nights = sleepOf(
    call.business,
    findManaged(call, userID).id,
    getAPIFormattedDate(first),
    getAPIFormattedDate(last),
  )
    .filter(({ end }) => end.isBefore(dayjs()))
    .map(({ start, end }) => ({
      type: SLEEP_TYPE.asleep,
      startTime: convertToUtc(start.toDate()),
      endTime: convertToUtc(end.toDate()),
    }))
    .filter((night) => !kept.some((one) => overlap(one, night)));
  return { sleep: [...nights, ...kept].filter((one) => overlap(one, { ...one, startTime, endTime })) };
};

/** Stores a measurement in the day's body stats. Each day has only one entry. */
const addBodyStatus = (call: Call<BodyStatusEntry>) => {
  const { business, body } = call;
  const kind = CalendarItemType.BodyStat;
  const date = dayOf(body);
  findManaged(call, body.userID);
  if (!onDay(call, body.userID, [kind], date).length) {
    const id = add(call, body.userID, { type: kind, title: 'Body stats', date, status: 'tracked' });
    business.bodyStats[id] = { from: body.source };
  }
  const [item] = onDay(call, body.userID, [kind], date);
  item.status = 'tracked';
  const measures = measuresOf(business, body.userID, item);
  if (body.type === 'bodyWeight') measures.bodyWeight = body.data.bodyWeight;
  else measures.bodyFatPercent = body.data.bodyFat;
};

export const healthDataApi: Api = {
  [paths.add]: addEntry,
  [paths.getList]: getList,
  [paths.addSleep]: addSleep,
  [paths.getListSleep]: getListSleep,
  [paths.addBodyStatus]: addBodyStatus,
};
