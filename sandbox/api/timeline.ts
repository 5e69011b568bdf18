/*
 * Answers requests for the activity timeline of the current trainer's clients. `getList` picks the
 * clients and has `timelineOf` bring each one's list up to date from the calendar, comments and
 * goals. Then it filters, sorts and cuts out a page, and `dataOf` builds the details for the
 * entries on that page alone. The lists live in `business.timelines` and grow when a request finds
 * something new, while a set of reported keys keeps an activity from being added twice. Entries
 * that no longer hold stay in the stored list and are just left out of the answer.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { timelinePaths as paths } from '@/feature/community/timeline/paths';
import type { TimelineAnswer, TimelineRequest } from '@/feature/community/timeline/service';
import type { ActivityData, ActivityType, TimelineActivity } from '@/feature/community/timeline/types';
import { activityTypes as types } from '@/feature/community/timeline/types';
import { goalTypes } from '@/feature/progress/goals/types';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import type { Api, Call } from '../api';
import { measuresOf } from '../seed/bodyStats';
import { type PlannedItem, planOf } from '../seed/calendar';
import { lot } from '../seed/form';
import { dayOf } from '../seed/nutrition';
import { happeningsOf, type TimelineEntry, toMoment } from '../seed/timeline';
import { toUser } from '../threads';
import { read, unitsOf } from '../units';
import { COUNTS } from './accomplishments';
import { readDistance } from './cardio';
import { clientsOf } from './user';

const { BodyStat, Cardio, CustomForm, Habit, Nutrition, Photo } = CalendarItemType;
const isWorkout = ({ type }: PlannedItem) => (WORKOUT_KINDS as readonly string[]).includes(type);

/** The length of the timeline in days. */
const REACH = 120;
/** The maximum number of clients with generated activities. For all clients of a large business this would take minutes. */
const ACTIVE_CLIENTS = 60;

/**
 * The activity for a tracked item, by item type. Workout kinds need no entry, because `typeOf`
 * handles them before it looks here.
 */
const done: Partial<Record<string, TimelineEntry['type']>> = {
  [Cardio]: types.ACTIVITY_CARDIO,
  [BodyStat]: types.BODY_STATS,
  [Photo]: types.PROGRESS_PHOTO,
  [Nutrition]: types.NUTRITION_TRACKING,
  [Habit]: 'habits',
  [CustomForm]: types.CUSTOMFORM_COMPLETED,
};
/**
 * An untracked item of today or later gives no activity, as it can still be done. Once its day is
 * over, a workout or cardio counts as missed, and other types give nothing.
 */
const typeOf = (item: PlannedItem, today: string): TimelineEntry['type'] | undefined => {
  if (item.status === 'tracked') return isWorkout(item) ? types.ACTIVITY_WORKOUT : done[item.type];
  if (item.date >= today) return undefined;
  if (isWorkout(item)) return types.MISSED_WORKOUT;
  return item.type === Cardio ? types.MISSED_CARDIO : undefined;
};

/**
 * The place is the first part of the key in `business.comments`, as in `bodyStats_12`. Habits and
 * custom forms have no entry, so they get no comment activity.
 */
const comments: Partial<Record<string, [place: string, type: ActivityType]>> = {
  ...Object.fromEntries(WORKOUT_KINDS.map((kind) => [kind, ['dailyWorkout', types.COMMENT_WORKOUT]])),
  [Cardio]: ['dailyWorkout', types.COMMENT_CARDIO],
  [BodyStat]: ['bodyStats', types.COMMENT_BODYSTAT],
  [Photo]: ['progressPhoto', types.COMMENT_PHOTO],
  [Nutrition]: ['dailyNutrition', types.COMMENT_NUTRITION],
};
/** Returns the number of the client's comments on an item. Of two generated comments, one is the client's. */
const countComments = ({ business }: Call, userID: number, item: PlannedItem) => {
  // A stored thread takes precedence over the generated number, even when it is empty. Without
  // one, 5 generated comments count as 2 of the client's.
  const known = business.comments[`${comments[item.type]?.[0]}_${item.id}`];
  return known
    ? known.filter((comment) => comment.userID === userID).length
    : Math.floor((item.numberOfComments ?? 0) / 2);
};

/** Returns further activities of an item, by a key that says whether it has been reported. */
const findFurtherActivities = (call: Call, userID: number, item: PlannedItem, today: string) => {
  const further = new Map<string, ActivityType>();
  const [, comment] = comments[item.type] ?? [];
  const count = countComments(call, userID, item);
  // The count is part of the key, so a further comment makes a new activity: going from 2 to 3
  // comments gives a key that hasn't been reported.
  if (comment && count > 0) further.set(`${comment}_${item.id}_${count}`, comment);
  const isOver = item.type === Nutrition && item.date < today;
  if (isOver && lot(item.id, 54) < 0.1) further.set(`goal_${item.id}`, types.NUTRITION_HIT_GOAL);
  return further;
};

/**
 * `typeOf` doesn't return these types, so `timelineOf` must not compare such entries with the
 * item's present type.
 */
const isFurther = (type: string) => type.startsWith('comment') || type === types.NUTRITION_HIT_GOAL;

/**
 * Returns a client's timeline. Each activity is reported once. An activity that is new since the last request gets the
 * current time.
 */
const timelineOf = (call: Call, userID: number) => {
  const { business } = call;
  const now = dayjs();
  const today = getAPIFormattedDate(now);
  const first = getAPIFormattedDate(now.subtract(REACH, 'day'));
  // Read this before the next line creates the record, or the first request would never be
  // noticed.
  const isFirstTime = !business.timelines[userID];
  business.timelines[userID] ??= { reported: new Set(), list: [] };
  const { reported, list } = business.timelines[userID];
  const addEntry = (entry: Omit<TimelineEntry, 'id' | 'userID'>) => {
    business.nextTimelineID += 1;
    list.push({ ...entry, id: business.nextTimelineID, userID });
  };
  /** Returns the time of an activity. At the first request it is generated, and activities of today are always in the past. */
  const momentOf = ({ date, id }: PlannedItem) => {
    if (!isFirstTime) return toMoment(now);
    // A lot of 0.5 gives 420 minutes, so 14:00. If that is still to come today, the activity is
    // put 5 + 42 = 47 minutes before now instead.
    const minutes = Math.round(lot(id, 51) * 14 * 60);
    const usual = dayjs(date).add(7 * 60 + minutes, 'minute');
    return toMoment(usual.isBefore(now) ? usual : now.subtract(5 + minutes / 10, 'minute'));
  };
  const plan = planOf(business, userID).filter(({ date }) => date >= first && date <= today);
  for (const item of plan) {
    const type = typeOf(item, today);
    // The type is part of the key, so a missed workout that is tracked later is reported again as
    // done. The check at the end then hides the missed one.
    const key = `${type}_${item.id}`;
    if (type && !reported.has(key)) {
      reported.add(key);
      // At the first request, the habits of one day share one entry. Later, each newly tracked
      // habit gets an entry of its own, so that it shows up as new.
      const sameDay = type === 'habits' && list.find((one) => one.type === type && one.day === item.date);
      if (sameDay && isFirstTime) sameDay.items.push(item);
      else addEntry({ type, moment: momentOf(item), day: item.date, items: [item] });
    }
    for (const [name, further] of findFurtherActivities(call, userID, item, today)) {
      if (reported.has(name)) continue;
      reported.add(name);
      addEntry({ type: further, moment: momentOf(item), day: item.date, items: [item] });
    }
  }
  for (const { id, type, text, weightGoal, achieved } of business.goals[userID] ?? []) {
    if (!achieved || reported.has(`reached_${id}`)) continue;
    // Goals reached before the timeline's first day are marked as well, though they get no entry.
    reported.add(`reached_${id}`);
    const moment = toMoment(dayjs.utc(achieved).local());
    const isWeight = type === goalTypes.weight;
    const goal = { id, text, weightGoal: weightGoal && Math.round(read(weightGoal, unitsOf(call).unitWeight)) };
    const kind = isWeight ? types.GOAL_HIT_WEIGHT : types.GOAL_HIT_TEXT;
    // This compares strings. A moment on the first day itself still passes, because it starts with
    // that date and is longer.
    if (moment > first) addEntry({ type: kind, moment, day: moment.slice(0, 10), items: [], data: { goal } });
  }
  // Happenings have no reported key, so adding them at later requests would duplicate them.
  if (isFirstTime) {
    for (const { moment, ...happening } of happeningsOf(business, userID)) {
      addEntry({ ...happening, moment, day: moment.slice(0, 10), items: [] });
    }
  }
  // The set compares items by identity, so `planOf` has to return the same objects at each
  // request. Copies would make all earlier calendar entries vanish from the answer.
  const known = new Set(plan);
  return list.flatMap((entry) => {
    // Drops items that were deleted, have left the time range or changed their state. An entry
    // without items stays only if it carries its own data, as goals do. The copy leaves the stored
    // entry untouched.
    const isStillSo = (item: PlannedItem) => isFurther(entry.type) || typeOf(item, today) === entry.type;
    const items = entry.items.filter((item) => known.has(item) && isStillSo(item));
    return items.length || entry.data ? { ...entry, items } : [];
  });
};

// Responses

/** Returns the length of a habit's streak up to this day. */
const streakOf = (plan: PlannedItem[], { title, date }: PlannedItem) => {
  const before = plan.filter((one) => one.type === Habit && one.title === title && one.date <= date);
  // Relies on a plan in date order. With 5 habits and the last miss at index 1, the streak is 5 -
  // 1 - 1 = 3. Without a miss the index is -1, so all 5 count.
  const missed = before.findLastIndex(({ status }) => status !== 'tracked');
  return before.length - 1 - missed;
};

const dataOf = (call: Call, { userID, type, items: [item, ...more], data }: TimelineEntry): ActivityData => {
  const { business } = call;
  // Goals and happenings have no calendar item and bring their data along. For the other entries
  // it is worked out anew from the first item, so later edits show. Only habits use the remaining
  // items.
  if (!item) return data ?? {};
  const { id, title: name } = item;
  const plan = planOf(business, userID);
  const said = countComments(call, userID, item);
  // A comment activity shows how many comments the client wrote, other activities show the item's
  // total.
  const numberOfComments = type.startsWith('comment') ? said : (item.numberOfComments ?? 0);
  switch (item.type) {
    case Cardio: {
      const { exerciseID, time } = item.detail;
      const distance = item.detail.distance ? readDistance(call, item.detail) : undefined;
      return { dailyWorkout: { id, name }, numberOfComments, exerciseID, time, distance };
    }
    case BodyStat: {
      const measures = measuresOf(business, userID, item);
      return {
        bodyStatusID: id,
        bodyStats: { id },
        numberOfComments,
        weight: measures.bodyWeight && Math.round(read(measures.bodyWeight, unitsOf(call).unitWeight) * 10) / 10,
        fat: measures.bodyFatPercent,
        bloodPressureSystolic: measures.bloodPressureSystolic,
        bloodPressureDiastolic: measures.bloodPressureDiastolic,
        heartRate: measures.restingHeartRate,
      };
    }
    case Photo:
      return { photo: { id }, numberOfComments };
    case Nutrition: {
      const { date, source, meals } = dayOf(business, userID, item);
      const sent = meals.map(({ mealGuid, modifiedAt, hasImage }) => ({
        mealGuid,
        modifiedAt,
        hasImage: hasImage === true,
      }));
      const mealPhoto = meals.some(({ hasImage }) => hasImage) ? { id } : undefined;
      return { dailyNutrition: { id, date, source, mealPhoto, meals: sent }, numberOfComments };
    }
    case Habit:
      return {
        habits: [item, ...more].map((habit) => {
          const days = streakOf(plan, habit);
          // A streak shows from 3 days on. With 5 days both fields are 5, with 6 days only
          // `streak` is set.
          const streak = days > 2 ? days : 0;
          const streakMilestone = [5, 10, 25, 50].includes(days) ? days : 0;
          return { habitsDailyItemID: habit.id, name: habit.title, streak, streakMilestone };
        }),
      };
    case CustomForm:
      return { customForm: { id, name } };
    // The workout kinds end up here. `place` is the number of workouts tracked up to this date,
    // and it is sent as a milestone only if it is one of `COUNTS`.
    default: {
      const { rpe = null } = item.detail as { rpe?: number };
      const place = plan.filter((one) => isWorkout(one) && one.status === 'tracked' && one.date <= item.date).length;
      return {
        dailyWorkout: { id, name, rpe },
        numberOfComments,
        personalBests: item.status === 'tracked' && lot(id, 52) < 0.2 ? 1 + Math.floor(lot(id, 53) * 3) : 0,
        milestoneWorkout: COUNTS.includes(place) && item.status === 'tracked' ? place : undefined,
      };
    }
  }
};

/**
 * Tested against the activity type. `getList` looks a category up without a fallback, so each one
 * the app can send, apart from `all`, needs a pattern here.
 */
const categories: Record<string, RegExp> = {
  workouts: /Workout$/,
  cardios: /Cardio$/,
  habits: /^habits$/,
  goalsHit: /^goal|HitGoal$/,
  bodyStats: /BodyStat|^bodyStats$/,
  progressPhotos: /Photo$/,
  payments: /^payment/,
  nutrition: /nutrition/i,
  customForms: /^customForm/,
  otherEvents: /Setup$|Connect$|^auto/,
};

const getList = (call: Call<TimelineRequest>): TimelineAnswer => {
  const { view, locationID, clientID, category, comments: isCommented, showMissWorkout } = call.body;
  const { direction, start, count } = call.body;
  const { business, account } = call;
  const isWanted = ({ type, items }: TimelineEntry) =>
    (!category || category === 'all' || categories[category].test(type)) &&
    (!isCommented || type.startsWith('comment') || items.some((item) => item.numberOfComments)) &&
    (showMissWorkout || !type.startsWith('missed'));
  const clients = clientsOf(call).filter(
    (client) =>
      (view !== 'trainer' || client.trainerID === account.id) &&
      (!locationID || client.locationID === locationID) &&
      (!clientID || client.id === clientID),
  );
  const isLater = (one: TimelineEntry, other: TimelineEntry) =>
    one.moment === other.moment ? one.id > other.id : one.moment > other.moment;
  // The cap comes after the filters, so a request for a single client also reaches one beyond the
  // first 60.
  const all = clients
    .slice(0, ACTIVE_CLIENTS)
    .flatMap(({ id }) => timelineOf(call, id))
    .filter(isWanted);
  // Newest first. The ID settles ties, so that paging has a fixed order when moments are equal.
  all.sort((one, other) => (isLater(one, other) ? -1 : 1));
  // The entry may have been deleted since it was sent. So look for `start` among all entries.
  const edge = Object.values(business.timelines)
    .flatMap(({ list }) => list)
    .find(({ id }) => id === start);
  const beyond = edge ? all.filter((one) => (direction === 'newer' ? isLater(one, edge) : isLater(edge, one))) : all;
  // The list runs from new to old, so the newer entries next to the edge are at its end. Of 30
  // newer ones and a count of 20, the last 20 are sent and `hasMore` is true. Without a known
  // `start`, the first page is sent.
  const page = edge && direction === 'newer' ? beyond.slice(-count) : beyond.slice(0, count);
  // The date joins the entry's day with the time of its moment, so a workout logged days later
  // still appears under its planned day.
  return {
    timeline: page.map(
      (entry): TimelineActivity => ({
        id: entry.id,
        type: entry.type,
        user: toUser(business, entry.userID),
        date: `${entry.day} ${entry.moment.slice(11)}`,
        data: dataOf(call, entry),
      }),
    ),
    hasMore: page.length < beyond.length,
  };
};

export const timelineApi: Api = { [paths.getList]: getList };
