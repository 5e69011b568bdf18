import type { UnitsRecord } from '@/common/units/types';
import { fmsPaths as paths } from '@/feature/progress/fms/paths';
import type { FmsExerciseDef, FmsExerciseResult, FmsRecord, FmsScore } from '@/feature/progress/fms/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { Api, Call } from '../api';
import { notifyOfCalendarChange } from '../notices';
import type { PlannedItem } from '../seed/calendar';
import { fmsOf, testsOf } from '../seed/fms';
import { keep, read, unitsOf } from '../units';
import { add, findItem, onDay, ownerOf, remove } from './calendar';

const KIND = [CalendarItemType.Fms];
const allTests = [...testsOf('full'), ...testsOf('modified')];
const testOf = ({ type }: FmsExerciseResult) => allTests.find(({ name }) => name === type) as FmsExerciseDef;

/** Converts a typed length to a number. It can contain a comma or a point. An empty text removes the value. */
const toNumber = (score?: FmsScore | null) =>
  score === undefined || score === null || score === '' ? undefined : Number(String(score).replace(',', '.'));

type Side = 'leftScore' | 'rightScore';
const convert = (result: FmsExerciseResult, change: (value: number, side: Side) => number): FmsExerciseResult => {
  const isLength = testOf(result).input === 'length';
  const scoreOf = (side: Side) => {
    const value = toNumber(result[side]);
    return value !== undefined && isLength ? change(value, side) : value;
  };
  const { type, notes } = result;
  return { type, notes, leftScore: scoreOf('leftScore'), rightScore: scoreOf('rightScore') };
};

/** Returns the score of a movement. The weaker side counts, and pain sets the score to 0. */
const finalOf = (result: FmsExerciseResult, all: FmsExerciseResult[]) => {
  const scores = [result.leftScore, result.rightScore].filter((score) => score !== undefined).map(Number);
  const clearing = all.find(({ type }) => type === testOf(result).clearingExercise?.name);
  if (!scores.length) return undefined;
  return clearing?.leftScore === 1 || clearing?.rightScore === 1 ? 0 : Math.min(...scores);
};

/** Returns a movement screen with its calculated scores, in the current user's units. */
export const readFms = (call: Call, userID: number, item: PlannedItem): FmsRecord => {
  const { unitBodystats } = unitsOf(call);
  const { type, exercises } = fmsOf(call.business, userID, item);
  const results = exercises.map((result) => convert(result, (value) => read(value, unitBodystats)));
  const scored = results.map((result) => ({ ...result, score: finalOf(result, results) }));
  const isCounted = (result: FmsExerciseResult) =>
    testOf(result).input === 'int' && testsOf(type).some(({ name }) => name === result.type);
  const total = scored.filter(isCounted).reduce((sum, { score = 0 }) => sum + score, 0);
  const status = item.status === 'tracked' ? 'tracked' : 'scheduled';
  return {
    id: item.id,
    userID,
    date: item.date,
    type,
    status,
    ...(status === 'tracked' && { score: total }),
    exercises: scored,
  };
};

type Changes = Partial<FmsRecord> & { id: number; unitBodystats?: UnitsRecord['unitBodystats'] };

export const fmsApi: Api = {
  [paths.get]: (call: Call<{ userid: number; id: number }>) => {
    const { userid, id } = call.body;
    return { code: 0, ...readFms(call, userid, findItem(call, userid, KIND, id)) };
  },
  /** Returns the existing movement screen of the day, because each day has only one. Its answers are replaced. */
  [paths.add]: (call: Call<{ userid: number; date: string }>) => {
    const { userid, date } = call.body;
    const id = onDay(call, userid, KIND, date)[0]?.id;
    return { code: 0, id: id ?? add(call, userid, { type: CalendarItemType.Fms, title: 'Movement screen', date }) };
  },
  [paths.set]: (call: Call<Changes>) => {
    const { id, date, status, type, exercises, unitBodystats = 'inches' } = call.body;
    const userID = ownerOf(call, KIND, id);
    const item = findItem(call, userID, KIND, id);
    const kept = fmsOf(call.business, userID, item);
    const keepResult = (result: FmsExerciseResult) => {
      const before = kept.exercises.find((one) => one.type === result.type);
      return convert(result, (value, side) => keep(value, unitBodystats, before?.[side]));
    };
    Object.assign(kept, type && { type }, exercises && { exercises: exercises.map(keepResult) });
    Object.assign(item, date && { date }, status && { status });
    notifyOfCalendarChange(call, userID);
    return { code: 0, id };
  },
  [paths.delete]: (call: Call<{ id: number }>) => {
    const userID = ownerOf(call, KIND, call.body.id);
    remove(call, userID, [findItem(call, userID, KIND, call.body.id)]);
  },
};
