import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { isRowingOrSwimming, isTimeCardio } from '@/common/workouts/cardioActivities';
import { strings } from '@/core/strings/strings';
import { accomplishmentPaths as paths } from '@/feature/progress/accomplishments/paths';
import {
  ACCOMP_TYPES,
  type AccomplishmentRecord,
  type AccomplishmentStat,
  type AccomplishmentStatsPage,
  type STATS_CATEGORIES,
  type StatsCategory,
} from '@/feature/progress/accomplishments/types';
import { goalPaths } from '@/feature/progress/goals/paths';
import { type GoalRecord, goalTypes } from '@/feature/progress/goals/types';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import type { Api, Call, Handler } from '../api';
import { type PlannedItem, planOf } from '../seed/calendar';
import { dayOf } from '../seed/dailyWorkouts';
import { read, unitsOf } from '../units';
import { bestOf, brokenBy, convertStats } from '../workoutStats';
import { goalsApi } from './goals';
import { daysOf, MILESTONES, nameOf } from './habits';
import { findManaged } from './user';

type Category = (typeof STATS_CATEGORIES)[number];
type Details = Pick<AccomplishmentRecord, 'type' | 'data'>;
/**
 * An accomplishment, both for the dashboard's list and for the badges. It has no badge after a later accomplishment has
 * exceeded it.
 */
type Earned = {
  id: number;
  dateTime: string;
  category: Category;
  record: Details;
  badge?: Omit<AccomplishmentStat, 'accomplishmentID'>;
};

const HOUR = 3600;
export const COUNTS = [
  1,
  5,
  10,
  15,
  20,
  25,
  50,
  75,
  ...Array.from({ length: 8 }, (_, step) => 100 + 50 * step),
  500,
  600,
];
export const DISTANCES = [10, 25, 50, 100, 250, 500, 750, 1000, 1500, 2000, 3000, 5000];
export const TIMES = [1, 5, 10, 25, 50, 100, 250, 500].map((hours) => hours * HOUR);

const byDate = (one: { date: string }, other: { date: string }) => one.date.localeCompare(other.date);
const doneOf = ({ business }: Call, userID: number, kinds: readonly string[]) =>
  planOf(business, userID)
    .filter(({ type, status }) => status === 'tracked' && kinds.includes(type))
    .sort(byDate);

const groupBy = <Item>(items: readonly Item[], keyOf: (item: Item) => string | number) =>
  [...new Set(items.map(keyOf))].map((key) => items.filter((item) => keyOf(item) === key));

/**
 * Returns an id and a time. One item can earn several badges, so the id includes a position. An item has a date without a time,
 * and noon UTC is on the same date in most time zones.
 */
const earnedWith = ({ id, date }: PlannedItem, place: number) => ({
  id: id * 10 + place,
  dateTime: `${date} 12:00:00`,
});

const workoutsOf = (call: Call, userID: number): Earned[] =>
  doneOf(call, userID, WORKOUT_KINDS).flatMap((item, index) => {
    const totalFinished = index + 1;
    if (!COUNTS.includes(totalFinished)) return [];
    const type = ACCOMP_TYPES.FIRST_WORKOUT;
    return {
      ...earnedWith(item, 0),
      category: 'workoutMilestone',
      record: { type, data: { totalFinished, dailyWorkoutID: item.id } },
      badge: { type, totalFinished },
    };
  });

const LIFTED = ['maxWeight', 'maxLoad', 'maxReps', 'maxTime', 'minTime'] as const;

/** Returns the personal bests of exercises. A workout lists each kind only once, even if several exercises have a new best. */
const liftsOf = (call: Call, userID: number): Earned[] => {
  const bests = new Map<number, ReturnType<typeof bestOf>>();
  const newest: Partial<Record<(typeof LIFTED)[number], Earned>> = {};
  const { unitWeight } = unitsOf(call);
  const units = { maxWeight: unitWeight, maxLoad: unitWeight, maxReps: 'reps', maxTime: 's', minTime: 's' };
  return doneOf(call, userID, WORKOUT_KINDS).flatMap((item) => {
    const broken = (dayOf(call.business, userID, item).exercises ?? []).flatMap(({ def, stats }) => {
      const reached = bestOf([{ stats: convertStats(call, read, stats) }]);
      const before = bests.get(def.id);
      const better = before && brokenBy(def.recordType, before, reached);
      bests.set(def.id, { ...(before ?? reached), ...better });
      return better ? { def, better } : [];
    });
    return LIFTED.flatMap((recordKind, place) => {
      const best = broken.find(({ better }) => better[recordKind]);
      if (!best) return [];
      const { id: exerciseID, name } = best.def;
      const data = {
        recordKind,
        value: best.better[recordKind],
        unit: units[recordKind],
        exerciseID,
        name,
      };
      const earned: Earned = {
        ...earnedWith(item, place + 1),
        category: 'workoutBrokenRecord',
        record: { type: ACCOMP_TYPES.BROKEN_RECORD, data },
        badge: { type: recordKind, exerciseID },
      };
      delete newest[recordKind]?.badge;
      newest[recordKind] = earned;
      return earned;
    });
  });
};

type Session = PlannedItem & { detail: { exerciseID: number; distance?: number; time?: number } };
const BESTS = ['maxSpeed', 'maxDistance'] as const;

/** Returns the accomplishments in one activity: its personal bests, and its total distance or time. */
const activityOf = (call: Call, exerciseID: number, sessions: Session[]): Earned[] => {
  const unit = isRowingOrSwimming(exerciseID) ? 'km' : unitsOf(call).unitDistance;
  const measure = isTimeCardio(exerciseID) ? 'time' : 'distance';
  const name = strings.cardioActivityTitleNames[exerciseID];
  const best: Partial<Record<(typeof BESTS)[number], Earned & { value: number }>> = {};
  const earned: Earned[] = [];
  let total = 0;
  for (const item of sessions) {
    const { time = 0, distance: kept = 0 } = item.detail;
    const distance = read(kept, unit);
    const values = { maxSpeed: time && Math.round((distance / time) * HOUR * 10) / 10, maxDistance: distance };
    BESTS.forEach((recordKind, place) => {
      const value = values[recordKind];
      const broken = best[recordKind];
      if (value <= (broken?.value ?? 0)) return;
      if (broken) delete broken.badge;
      const unitOfValue = recordKind === 'maxSpeed' ? `${unit}/h` : unit;
      const record: Earned = {
        ...earnedWith(item, place),
        category: 'cardioBrokenRecord',
        record: { type: ACCOMP_TYPES.BROKEN_RECORD, data: { recordKind, value, unit: unitOfValue, exerciseID, name } },
        badge: { type: recordKind, exerciseID },
      };
      best[recordKind] = Object.assign(record, { value });
      earned.push(record);
    });

    const before = total;
    total += measure === 'time' ? time : distance;
    const milestoneValue = (measure === 'time' ? TIMES : DISTANCES).findLast((one) => before < one && total >= one);
    if (!milestoneValue) continue;
    const type = ACCOMP_TYPES.CARDIO_MILESTONE;
    const milestone = { type: measure, milestoneValue } as const;
    earned.push({
      ...earnedWith(item, BESTS.length),
      category: 'cardioMilestone',
      record: { type, data: { exerciseID, milestone, unit } },
      badge: { type, exerciseID, milestone, name },
    });
  }
  return earned;
};

const cardioOf = (call: Call, userID: number) => {
  const sessions = doneOf(call, userID, [CalendarItemType.Cardio]) as Session[];
  const activities = groupBy(sessions, ({ detail }) => detail.exerciseID);
  return activities.flatMap((all) => activityOf(call, all[0].detail.exerciseID, all));
};

/** Returns the badges for streaks. Each habit earns a badge only once, even if the client starts the streak again. */
const habitsOf = (call: Call, userID: number): Earned[] => {
  const today = getAPIFormattedDateTime().slice(0, 10);
  const due = daysOf(call.business, userID)
    .filter(({ date }) => date <= today)
    .sort(byDate);
  const habits = groupBy(due, (day) => Object.values(nameOf(day)).join());
  return habits.flatMap((days) => {
    let streak = 0;
    const earned = new Map<number, Earned>();
    for (const day of days) {
      if (day.status === 'tracked') streak += 1;
      else if (day.date < today) streak = 0;
      if (day.status !== 'tracked' || earned.has(streak) || !MILESTONES.includes(streak)) continue;
      const type = ACCOMP_TYPES.HABIT_STREAK;
      const { name } = nameOf(day);
      earned.set(streak, {
        ...earnedWith(day, 0),
        category: 'goalHabit',
        record: { type, data: { streak, name, habitID: day.detail.habitID } },
        badge: { type, name, streak },
      });
    }
    return [...earned.values()];
  });
};

const goalsOf = (call: Call, userID: number): Earned[] => {
  const { unitWeight } = unitsOf(call);
  const body = { userID, unitWeight, achieved: true, start: 0, count: 1000 };
  const { goals } = (goalsApi[goalPaths.getList] as Handler)({ ...call, body }) as { goals: GoalRecord[] };
  return goals.flatMap(({ id, type, achieved: dateTime = '', text: goalText = '', ...weights }): Earned[] => {
    const earned = { id, dateTime, category: 'goalHabit' } as const;
    if (type === goalTypes.custom) {
      return [{ ...earned, record: { type, data: { goalText } }, badge: { type, goalText } }];
    }
    if (type !== goalTypes.weight) return [];
    const { startWeight, currentWeight, weightGoal: goalWeight } = weights;
    const data = { startWeight, currentWeight, goalWeight, unit: unitWeight };
    return [{ ...earned, record: { type, data }, badge: { type } }];
  });
};

/** Returns all accomplishments of a client, the newest first. */
const earnedBy = (call: Call<{ userID: number }>) => {
  const { userID } = call.body;
  findManaged(call, userID);
  const all = [workoutsOf, liftsOf, cardioOf, habitsOf, goalsOf].flatMap((list) => list(call, userID));
  return all.sort((one, other) => other.dateTime.localeCompare(one.dateTime) || other.id - one.id);
};

type Page = { userID: number; start: number; count: number };

const getStats = (call: Call<Page & { category?: StatsCategory }>): AccomplishmentStatsPage => {
  const { start, count, category = 'allStats' } = call.body;
  const stats = earnedBy(call)
    .filter((one) => category === 'allStats' || one.category === category)
    .flatMap(({ id, badge }) => (badge ? { accomplishmentID: id, ...badge } : []));
  return { stats: stats.slice(start, start + count), total: stats.length };
};

export const accomplishmentsApi: Api = {
  [paths.getList]: (call: Call<Page>) => {
    const { start, count } = call.body;
    const page = earnedBy(call).slice(start, start + count);
    return {
      accomplishments: page.map(({ id, dateTime, record }) => ({ accomplishmentID: id, dateTime, ...record })),
    };
  },
  [paths.getStatsList]: getStats,
};
