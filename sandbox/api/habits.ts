import { enumerateDaysBetweenDates, getCurrentDate } from '@/common/dates/timeHelpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { habitPaths as paths } from '@/feature/progress/habits/paths';
import {
  HABIT_TYPES,
  type Habit,
  type HabitDailyItem,
  type HabitDays,
  type HabitRequest,
  type HabitStatus,
  type HabitStreakResult,
  PLAN_STATUS,
  type PlanStatus,
  STATUS,
} from '@/feature/progress/habits/types';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import type { Business } from '../business';
import { type PlannedItem, planOf } from '../seed/calendar';
import { endOf, habitsOf, isDue, type KeptHabit } from '../seed/habits';
import { add, findItem, remove } from './calendar';
import { findManaged } from './user';

const KIND = [CalendarItemType.Habit];
/** The lengths of streaks that earn a badge, in days. */
export const MILESTONES = [7, 14, 21, 30, 60, 90, 180, 365];

type Day = PlannedItem & { detail: { type?: string; habitID?: number } };
export const daysOf = (business: Business, userID: number) =>
  planOf(business, userID).filter((item): item is Day => item.type === CalendarItemType.Habit);

type Named = Pick<Habit, 'type' | 'name'>;
/** Compares habits by type and name, so that a habit that is scheduled again continues its streak. */
const isSame = (one: Named) => (other: Named) => one.type === other.type && one.name === other.name;
export const nameOf = ({ title = '', detail }: Day): Named => ({
  type: detail.type ?? HABIT_TYPES.customHabit,
  name: title,
});

const streaksOf = (business: Business, userID: number, habit: Named) => {
  const today = getCurrentDate();
  const due = daysOf(business, userID)
    .filter((day) => day.date <= today && isSame(habit)(nameOf(day)))
    .sort((one, other) => (one.date < other.date ? -1 : 1));
  let currentStreak = 0;
  let previousLongestStreak = 0;
  for (const { date, status } of due) {
    if (status === STATUS.TRACKED) currentStreak += 1;
    else if (date < today) {
      previousLongestStreak = Math.max(previousLongestStreak, currentStreak);
      currentStreak = 0;
    }
  }
  return {
    currentStreak,
    previousLongestStreak,
    longestStreak: Math.max(previousLongestStreak, currentStreak),
    streakBroken: previousLongestStreak > 0 && currentStreak > previousLongestStreak,
  };
};

const toHabit = (business: Business, habit: KeptHabit): Partial<Habit> => {
  const { previousLongestStreak, ...streaks } = streaksOf(business, habit.userID, habit as Named);
  const days = daysOf(business, habit.userID).filter(({ detail }) => detail.habitID === habit.id);
  const done = days.filter(({ status }) => status === STATUS.TRACKED);
  return {
    ...(habit as Partial<Habit>),
    ...streaks,
    endDate: endOf(habit),
    completion: days.length ? done.length / days.length : 0,
  };
};

const toDailyItem = (business: Business, userID: number, day: Day): Partial<HabitDailyItem> => {
  const habit = habitsOf(business, userID).find(({ id }) => id === day.detail.habitID);
  const { id, date, status } = day;
  return {
    id,
    userID,
    date,
    ...nameOf(day),
    status: status as HabitStatus,
    habit: habit && (toHabit(business, habit) as Habit),
  };
};

const findHabit = (call: Call, habitID: number) => {
  const habit = Object.values(call.business.habits)
    .flat()
    .find(({ id }) => id === habitID);
  if (!habit) throw new Refusal(404, 'This habit has been deleted', 404);
  findManaged(call, habit.userID);
  return habit;
};

const refuseOverlap = ({ business }: Call, habit: KeptHabit) => {
  const overlaps = habitsOf(business, habit.userID).some(
    (other) =>
      other.id !== habit.id &&
      isSame(habit as Named)(other as Named) &&
      other.startDate <= endOf(habit) &&
      endOf(other) >= habit.startDate,
  );
  if (overlaps) throw new Refusal(406, 'The habit is scheduled already', RefusalCode.habitAlreadyScheduled);
};

/** Updates the planned days of a habit. Completed days stay. */
const planDays = (call: Call, habit: KeptHabit) => {
  const { id, userID, type, name, startDate } = habit;
  const days = daysOf(call.business, userID).filter(({ detail }) => detail.habitID === id);
  remove(
    call,
    userID,
    days.filter(({ date, status }) => status === STATUS.SCHEDULED && !isDue(habit, date)),
  );
  const missing = enumerateDaysBetweenDates(startDate, endOf(habit)).filter(
    (date) => isDue(habit, date) && !days.some((day) => day.date === date),
  );
  for (const date of missing) {
    add(call, userID, { type: CalendarItemType.Habit, title: name, date, detail: { type, habitID: id } });
  }
};

/** Returns the name of a habit. A custom habit uses an existing custom type or creates one. */
const nameFor = ({ business }: Call, { type, name, customTypeID }: HabitRequest) => {
  if (type !== HABIT_TYPES.customHabit) return { name: name || getHabitByType(type).title };
  const known = business.habitNames.find((one) =>
    customTypeID ? one.customTypeID === customTypeID : one.name === name,
  );
  if (known) return { name: known.name, customTypeID: known.customTypeID };
  if (!name) throw new Refusal(406, 'A habit needs a name', 406);
  const added = { name, customTypeID: business.habitNames.length + 901, isShared: false };
  business.habitNames.push(added);
  return { name, customTypeID: added.customTypeID };
};

const addHabit = (call: Call<HabitRequest>) => {
  const { business, body } = call;
  findManaged(call, body.userID);
  const habit = { ...body, ...nameFor(call, body), id: business.nextHabitID + 1, fromProgram: false };
  // `planOf` generates the plan at its first call. Call it before adding the habit, so that it contains only the existing
  // habits.
  planOf(business, body.userID);
  refuseOverlap(call, habit);
  business.nextHabitID = habit.id;
  habitsOf(business, body.userID).push(habit);
  planDays(call, habit);
  return { code: 0, id: habit.id };
};

const setHabit = (call: Call<HabitRequest & { id: number }>) => {
  const habit = findHabit(call, call.body.id);
  const changed = { ...habit, ...call.body };
  refuseOverlap(call, changed);
  Object.assign(habit, changed);
  planDays(call, habit);
};

const statusOf = (habit: KeptHabit): PlanStatus => {
  const today = getCurrentDate();
  if (habit.startDate > today) return PLAN_STATUS.UPCOMING;
  return endOf(habit) < today ? PLAN_STATUS.PAST : PLAN_STATUS.CURRENT;
};

type Page = { userID: number; status: PlanStatus; start: number; count: number | null };
const getList = (call: Call<Page>) => {
  const { userID, status, start, count } = call.body;
  findManaged(call, userID);
  const habits = habitsOf(call.business, userID).filter((habit) => statusOf(habit) === status);
  const page = habits.slice(start, count === null ? undefined : start + count);
  return { habits: page.map((habit) => toHabit(call.business, habit)), total: habits.length };
};

const getCustomTypes = (call: Call<{ type: 'user' | 'shared'; userID: number }>) => {
  const { userID, type } = call.body;
  findManaged(call, userID);
  const used = habitsOf(call.business, userID).map(({ customTypeID }) => customTypeID);
  return {
    customTypes: call.business.habitNames
      .filter(({ customTypeID, isShared }) => (type === 'shared' ? isShared : !isShared && used.includes(customTypeID)))
      .map(({ isShared, ...name }) => name),
  };
};

type OneDay = { userID: number; dailyItemID: number };
const findDay = (call: Call<OneDay>) => findItem(call, call.body.userID, KIND, call.body.dailyItemID) as Day;

const setDay = (call: Call<OneDay & { status: HabitStatus }>): HabitStreakResult => {
  const { business, body } = call;
  const day = findDay(call);
  day.status = body.status;
  if (day.fromProgram && body.status === STATUS.TRACKED) {
    // A completed day of a program gets a new id, and then belongs to the client.
    business.nextItemID += 1;
    day.id = business.nextItemID;
  }
  const streaks = streaksOf(business, body.userID, nameOf(day));
  return {
    id: day.id,
    ...streaks,
    milestoneHabit: MILESTONES.find((days) => days === streaks.currentStreak) ?? 0,
    nextMilestone: MILESTONES.find((days) => days > streaks.currentStreak),
  };
};

const getDays = (call: Call<HabitDays & { userID: number }>) => {
  const { userID, type, customTypeID, startDate, endDate, includeItemsFromProgram } = call.body;
  findManaged(call, userID);
  const name = call.business.habitNames.find((one) => one.customTypeID === customTypeID)?.name ?? call.body.name;
  const days = daysOf(call.business, userID).filter(
    (day) =>
      isSame({ type, name })(nameOf(day)) &&
      day.date >= startDate &&
      day.date <= endDate &&
      (includeItemsFromProgram || !day.fromProgram),
  );
  return { habitsDailyItems: days.map((day) => toDailyItem(call.business, userID, day)) };
};

export const habitsApi: Api = {
  [paths.add]: addHabit,
  [paths.get]: (call: Call<{ id: number }>) => toHabit(call.business, findHabit(call, call.body.id)),
  [paths.set]: setHabit,
  [paths.delete]: (call: Call<{ id: number }>) => {
    const { id, userID } = findHabit(call, call.body.id);
    remove(
      call,
      userID,
      daysOf(call.business, userID).filter(({ detail }) => detail.habitID === id),
    );
    call.business.habits[userID] = habitsOf(call.business, userID).filter((habit) => habit.id !== id);
  },
  [paths.getList]: getList,
  [paths.getCustomTypeList]: getCustomTypes,
  [paths.getDailyItem]: (call: Call<OneDay>) => toDailyItem(call.business, call.body.userID, findDay(call)),
  [paths.setDailyItem]: setDay,
  [paths.getDailyItemList]: getDays,
  [paths.deleteDailyItem]: (call: Call<OneDay>) => remove(call, call.body.userID, [findDay(call)]),
};
