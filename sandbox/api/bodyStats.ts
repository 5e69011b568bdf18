import type { UnitsRecord } from '@/common/units/types';
import { bodyStatsPaths as paths } from '@/feature/progress/bodyStats/paths';
import { type BodyMeasures, COMPOSITION, type EnteredMeasure, GIRTHS } from '@/feature/progress/bodyStats/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import { notifyOfCalendarChange } from '../notices';
import { type KeptMeasures, measuresOf } from '../seed/bodyStats';
import type { PlannedItem } from '../seed/calendar';
import { keep, read, unitsOf } from '../units';
import { add, findItem, onDay, remove } from './calendar';
import { followWeightGoal } from './goals';

const KIND = [CalendarItemType.BodyStat];

/** Returns the unit of a measurement. Percentages and skinfolds don't depend on the user's units. */
export const unitOf = (name: string, { unitWeight, unitBodystats }: UnitsRecord) => {
  if (COMPOSITION.some((one) => one.name === name && one.unit === 'unitWeight')) return unitWeight;
  return GIRTHS.some((girth) => girth === name) ? unitBodystats : undefined;
};

const convert = (measures: object, units: UnitsRecord, change: typeof keep, before: KeptMeasures = {}) =>
  Object.fromEntries(
    Object.entries(measures).map(([name, value]) => {
      const unit = unitOf(name, units);
      return [
        name,
        unit && typeof value === 'number' ? change(value, unit, before[name as keyof KeptMeasures]) : value,
      ];
    }),
  );

const round = (value: number) => Math.round(value * 10) / 10;

/** Returns the measurements of a day and the values calculated from them, in the current user's units. */
export const readMeasures = (call: Call, userID: number, item: PlannedItem): Partial<BodyMeasures> => {
  const { from, ...kept } = measuresOf(call.business, userID, item);
  const measures: KeptMeasures = convert(kept, unitsOf(call), read);
  const { bodyWeight, bodyFatPercent, caliperBF } = measures;
  const fat = bodyFatPercent ?? caliperBF;
  const height = Number(call.business.profiles[userID].height ?? 0) / 100;
  const fatMass = bodyWeight && fat && round((bodyWeight * fat) / 100);
  return {
    ...measures,
    ...(bodyWeight && fatMass && { fatMass, leanBodyMass: round(bodyWeight - fatMass) }),
    ...(kept.bodyWeight && height && { bodyMassIndex: round(kept.bodyWeight / height ** 2) }),
  };
};

type Asked = { userid: number; id?: number; date?: string };
const getEntry = (call: Call<Asked>) => {
  const { userid, id, date = '' } = call.body;
  const item = id ? findItem(call, userid, KIND, id) : onDay(call, userid, KIND, date)[0];
  // Most days have no body stats. The response contains the code 404 instead of the HTTP status, because browsers would log
  // that as an error.
  if (!item && !id) return { code: 404 };
  if (!item) throw new Refusal(404, 'There are no body stats on this day', 404);
  return {
    id: item.id,
    date: item.date,
    status: item.status,
    numberOfComments: item.numberOfComments,
    from: measuresOf(call.business, userid, item).from,
    bodyMeasures: readMeasures(call, userid, item),
  };
};

type Changes = { userid: number; id: number; date: string; status?: 'tracked' } & {
  bodyMeasures?: Partial<Record<EnteredMeasure, number | null>> & Pick<BodyMeasures, 'caliperMode'>;
};
const setEntry = (call: Call<Changes>) => {
  const { business, body } = call;
  const { userid, id, date, status, bodyMeasures } = body;
  const item = findItem(call, userid, KIND, id);
  if (bodyMeasures) {
    const { from, ...before } = measuresOf(business, userid, item);
    const changed = { ...before, ...convert(bodyMeasures, unitsOf(call), keep, before) };
    business.bodyStats[id] = Object.fromEntries(Object.entries(changed).filter(([, value]) => value !== null));
  }
  Object.assign(item, { date }, status && { status });
  notifyOfCalendarChange(call, userid);
  return { code: 0, id, goal: followWeightGoal(call, userid) };
};

export const bodyStatsApi: Api = {
  [paths.get]: getEntry,
  [paths.set]: setEntry,
  [paths.add]: (call: Call<{ userid: number; date: string }>) => {
    const { userid, date } = call.body;
    if (onDay(call, userid, KIND, date).length) throw new Refusal(406, 'This day has an entry already', 406);
    const bodyStatsID = add(call, userid, { type: CalendarItemType.BodyStat, title: 'Body stats', date });
    return { code: 0, bodyStatsID, numberOfComments: 0 };
  },
  [paths.delete]: (call: Call<Asked & { date: string }>) => {
    const { userid, date, id } = call.body;
    remove(call, userid, id ? [findItem(call, userid, KIND, id)] : onDay(call, userid, KIND, date));
    return { code: 0, goal: followWeightGoal(call, userid) };
  },
};
