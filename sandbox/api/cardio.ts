import { isRowingOrSwimming, isTimeCardio } from '@/common/workouts/cardioActivities';
import { type ExerciseBestStats, type TargetDetail, workoutStatus } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { ActivityEntry } from '@/feature/progress/healthSync/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { cardioPaths as paths } from '@/feature/training/cardio/paths';
import type {
  CardioChange,
  CardioMilestone,
  CardioSaveResult,
  CardioStats,
  DailyCardio,
} from '@/feature/training/cardio/types';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import type { Api, Call, Handler } from '../api';
import { notifyOfCalendarChange } from '../notices';
import { type PlannedItem, planOf } from '../seed/calendar';
import { keep, read, unitsOf } from '../units';
import { DISTANCES, TIMES } from './accomplishments';
import { add, findItem, remove } from './calendar';
import { keepComments } from './comments';
import { exercisesApi } from './exercises';

const { Cardio } = CalendarItemType;
type Detail = CardioStats & { exerciseID: number; targetDetail?: TargetDetail; externalID?: string };
type Activity = PlannedItem & { detail: Detail };

const find = (call: Call, userID: number, id: number) => findItem(call, userID, [Cardio], id) as Activity;

/** Returns a distance in the current user's unit. For rowing and swimming it is in metres. */
export const readDistance = (call: Call, { exerciseID, distance = 0 }: Detail) => {
  const { unitDistance } = unitsOf(call);
  return isRowingOrSwimming(exerciseID) ? distance / keep(1, unitDistance) : read(distance, unitDistance);
};

const toAnswer = (call: Call, item: Activity): DailyCardio => {
  const { id, date, status, title = '', createdBy, numberOfComments, detail } = item;
  const { distance, speed } = detail;
  return {
    ...detail,
    ...{ id, date, status, createdBy, numberOfComments, name: title },
    ...(distance && { distance: readDistance(call, detail) }),
    ...(speed && { speed: read(speed, unitsOf(call).unitDistance) }),
  };
};

type Bests = { bestStats: Record<string, number> };
const bestsOf = (call: Call, userID: number, exerciseID: number) => {
  const getBestStats = exercisesApi[exercisePaths.getBestStats] as Handler;
  return (getBestStats({ ...call, body: { userID, exerciseID } }) as Bests).bestStats;
};

/** Returns the values that exceed the previous personal best. */
const brokenBy = (before: Bests['bestStats'], after: Bests['bestStats']): ExerciseBestStats =>
  Object.fromEntries(
    ['maxDistance', 'maxTime', 'maxSpeed'].flatMap((name) => {
      const gain = Math.round((after[name] - before[name]) * 100) / 100;
      return gain > 0
        ? [
            [name, after[name]],
            [`${name}Increase`, gain],
          ]
        : [];
    }),
  );

/** Returns the client's total distance or time in an activity. */
const totalOf = (call: Call, userID: number, exerciseID: number) => {
  const done = planOf(call.business, userID).filter(
    (item): item is Activity =>
      item.type === Cardio && item.status === 'tracked' && item.detail.exerciseID === exerciseID,
  );
  const measures = done.map(({ detail }) => (isTimeCardio(exerciseID) ? detail.time : readDistance(call, detail)));
  return measures.reduce((total: number, measure = 0) => total + measure, 0);
};

const milestoneBetween = (before: number, after: number, exerciseID: number): CardioMilestone | undefined => {
  const type = isTimeCardio(exerciseID) ? 'time' : 'distance';
  const values = type === 'time' ? TIMES : DISTANCES;
  const milestoneValue = values.findLast((value) => before < value && after >= value);
  if (!milestoneValue) return undefined;
  return { type, milestoneValue, nextMilestoneValue: values.find((value) => value > milestoneValue), exerciseID };
};

type Sent = CardioChange & { userID: number; comments?: { comment: string }[] };

const set = (call: Call<Sent>): CardioSaveResult => {
  const { userID, id, date, status, comments = [], ...rest } = call.body;
  const item = find(call, userID, id);
  const { exerciseID } = item.detail;
  const bests = bestsOf(call, userID, exerciseID);
  const total = totalOf(call, userID, exerciseID);

  const { unitDistance } = unitsOf(call);
  const {
    unitWeight,
    unitBodystats,
    unitDistance: _sentUnit,
    ...fields
  } = rest as typeof rest & Record<string, unknown>;
  for (const name of ['distance', 'speed'] as const) {
    const value = fields[name];
    if (value) fields[name] = keep(value, unitDistance, item.detail[name]);
  }
  Object.assign(item.detail, fields);
  Object.assign(item, date && { date }, status && { status });
  notifyOfCalendarChange(call, userID);
  keepComments(call, userID, id, comments);
  if (status !== workoutStatus.tracked) return { id };

  const bestStats = brokenBy(bests, bestsOf(call, userID, exerciseID));
  const milestone = milestoneBetween(total, totalOf(call, userID, exerciseID), exerciseID);
  const record = { dailyExerciseID: 0, exerciseID, name: item.title ?? '', recordType: 'cardio', bestStats } as const;
  return { id, ...(Object.keys(bestStats).length && { brokenRecord: record }), ...(milestone && { milestone }) };
};

/** Stores a workout from the phone's health store. The phone sends the same workout again each time it reads that day. */
const sync = (call: Call<ActivityEntry>) => {
  const { userID, date, status, unitDistance, ...stats } = call.body;
  const title = strings.cardioActivityTitleNames[stats.exerciseID] ?? 'Cardio';
  const detail = { ...stats, distance: keep(stats.distance, unitDistance) };
  const known = planOf(call.business, userID).find(
    (item): item is Activity =>
      item.type === Cardio && Boolean(stats.externalID) && (item as Activity).detail.externalID === stats.externalID,
  );
  if (!known) return { code: 0, id: add(call, userID, { type: Cardio, title, date, status, detail }) };
  Object.assign(known, { date, detail: { ...known.detail, ...detail } });
  return { code: 0, id: known.id };
};

export const cardioApi: Api = {
  [paths.sync]: sync,
  [paths.add]: (call: Call<{ userID: number; exerciseID: number; date: string; targetDetail?: object }>) => {
    const { userID, exerciseID, date, targetDetail } = call.body;
    const name = strings.cardioActivityTitleNames[exerciseID] ?? call.business.exercises.get(exerciseID)?.name;
    const detail = { exerciseID, targetDetail };
    return { code: 0, id: add(call, userID, { type: Cardio, title: name ?? 'Cardio', date, detail }) };
  },
  [paths.get]: (call: Call<{ userID: number; id: number }>) =>
    toAnswer(call, find(call, call.body.userID, call.body.id)),
  [paths.set]: set,
  [paths.delete]: (call: Call<{ userID: number; id: number }>) =>
    remove(call, call.body.userID, [find(call, call.body.userID, call.body.id)]),
};
