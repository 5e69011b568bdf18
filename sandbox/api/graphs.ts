import { type BodyMeasures, COMPOSITION } from '@/feature/progress/bodyStats/types';
import type { FmsType } from '@/feature/progress/fms/types';
import { graphPaths as paths } from '@/feature/progress/graphs/paths';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { Api, Call } from '../api';
import { planOf } from '../seed/calendar';
import { unitsOf } from '../units';
import { readMeasures, unitOf } from './bodyStats';
import { readFms } from './fms';
import { findManaged } from './user';

type Asked = { userid: number; startDate: string; endDate: string };

/** Converts a graph's type to the name of its measurement. Some have different names. */
const measureOf = (type: string) =>
  type === 'bmi'
    ? 'bodyMassIndex'
    : (COMPOSITION.find(({ graph }) => graph === type)?.name ?? (type as keyof BodyMeasures));

export const graphsApi: Api = {
  [paths.getBodystats]: (call: Call<Asked & { type: string; unit?: string }>) => {
    const { userid, startDate, endDate, type, unit } = call.body;
    findManaged(call, userid);
    const name = measureOf(type);
    const points = planOf(call.business, userid)
      .filter(({ type: kind, date }) => kind === CalendarItemType.BodyStat && date >= startDate && date <= endDate)
      .map((item) => ({ id: item.id, date: item.date, value: readMeasures(call, userid, item)[name] }))
      .filter(({ value }) => value !== undefined)
      .sort((one, other) => (one.date < other.date ? -1 : 1));
    return { points, unit: unit ?? unitOf(name, unitsOf(call)) };
  },
  [paths.getFMS]: (call: Call<Asked & { type?: FmsType }>) => {
    const { userid, startDate, endDate, type } = call.body;
    findManaged(call, userid);
    const screens = planOf(call.business, userid)
      .filter(({ type: kind, date }) => kind === CalendarItemType.Fms && date >= startDate && date <= endDate)
      .map((item) => readFms(call, userid, item));
    return { fms: screens.filter((one) => one.status === 'tracked' && (!type || one.type === type)) };
  },
};
