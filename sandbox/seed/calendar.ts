import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { TargetTypes } from '@/common/workouts/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import type { Business, Seed } from '../business';
import { read } from '../units';
import { between, type Form, formOf, levelOf, lot, pick } from './form';
import { habitsOf, isDue } from './habits';
import { programsOf } from './programs';

export type PlannedItem = CalendarItem & { date: string };

declare module '../business' {
  interface Business {
    /**
     * Each client's planned and completed items, by user id. Read them with `planOf`, which generates them at the first call.
     */
    plans: Record<number, PlannedItem[]>;
    /** The id of the next item in a plan. */
    nextItemID: number;
  }
}

/** The number of days that the plans cover in the past and in the future. */
const REACH = 400;

type Done = { rpe?: number; distance?: number; time?: number };

const { DISTANCE_TYPE, TEXT_TYPE } = TargetTypes;
type Sport = { title: string; exerciseID: number; distances: [number, number]; speeds: [number, number] };
/**
 * Defines a sport. Distances are in kilometres, speeds in kilometres per hour. Each pair is for a beginner and for the best
 * athletes.
 */
const sport = (title: string, exerciseID: number, distances: Sport['distances'], speeds: Sport['speeds']): Sport => ({
  title,
  exerciseID,
  distances,
  speeds,
});
const walking = sport('Walking', CardioTypes.walking, [3, 7], [4.8, 6.2]);
const running = sport('Running', CardioTypes.running, [3.5, 10], [8, 13.5]);
const cycling = sport('Cycling', CardioTypes.cycling, [14, 48], [17, 28]);
const swimming = sport('Swimming', CardioTypes.swimming, [0.5, 2], [1.7, 3.3]);
const hiking = sport('Hiking', CardioTypes.hiking, [5, 15], [3.4, 4.8]);
const rowing = sport('Rowing', CardioTypes.rowing, [2, 6], [7.5, 13]);

const ofClara: Record<number, Sport | undefined> = { 0: walking, 2: running, 6: cycling };
/** The sports that clients do, by weekday. */
const weeksOfSport = [
  ofClara,
  { 2: running, 4: walking, 6: hiking },
  { 0: cycling, 3: rowing },
  { 0: hiking, 2: swimming, 4: walking },
  { 1: walking, 3: running, 6: running },
];
const { clubClient, fullClient } = people;
/** The sports of the named clients, some of whom train together. */
const sportsOfSome: Record<number, typeof ofClara> = {
  [fullClient.profile.id]: ofClara,
  103: ofClara,
  105: { 2: running, 4: running },
  113: { 2: running, 6: running },
  119: { 0: walking, 2: running },
  [clubClient.profile.id]: { 0: walking, 2: swimming, 4: swimming },
};
const sportsOf = (userID: number) => sportsOfSome[userID] ?? pick(weeksOfSport, userID, 13);

/** Generates a cardio activity. Distance and speed increase with the client's fitness. */
const makeCardio = ({ exerciseID, distances, speeds }: Sport, { fitness }: Form, userID: number, chance: number) => {
  const level = levelOf(userID);
  const usual = between(...distances, level) * between(0.55, 1, fitness);
  const distance = usual * between(0.85, 1.2, lot(chance, 1));
  const speed = between(...speeds, level) * between(0.84, 1, fitness) * between(0.96, 1.04, lot(chance, 2));
  const targetDistance = Math.max(Math.round(read(usual, 'miles')), 1);
  const targets: Record<number, object> = {
    [CardioTypes.walking]: { type: TEXT_TYPE, text: 'An easy hour outdoors' },
    [CardioTypes.swimming]: { type: TEXT_TYPE, text: 'Lengths without a hurry, two short breaks' },
    [CardioTypes.rowing]: { type: TEXT_TYPE, text: 'Steady, 24 strokes a minute' },
    [CardioTypes.hiking]: { type: TEXT_TYPE, text: 'At a pace that lets you talk' },
    [CardioTypes.running]: { type: DISTANCE_TYPE, distance: targetDistance, distanceUnit: 'miles', zone: 3 },
  };
  return { exerciseID, distance, time: Math.round((distance / speed) * 3600), targetDetail: targets[exerciseID] };
};

/** Returns the time for which a user has been a client. A new account has no past. */
const clientTimeOf = ({ profiles }: Business, userID: number) => {
  const { status, setup, latestSignedIn } = profiles[userID];
  const isNew = status === 'pending' || !setup?.joinedDate;
  return {
    joined: isNew ? dayjs().add(1, 'day') : dayjs.utc(setup.joinedDate).local(),
    left: status === 'deactivated' ? dayjs.utc(latestSignedIn).local() : undefined,
  };
};

type Day = {
  date: string;
  weekday: number;
  week: number;
  isPast: boolean;
  isLately: boolean;
  form: Form;
  chance: number;
};

type Entry = Pick<CalendarItem, 'type' | 'title'> & {
  detail?: object;
  /** The probability that the item has been completed, from 0 to 1. */
  odds?: number;
  /** The client has added it, not the trainer. */
  isOwn?: boolean;
  userProgramID?: number | null;
};

const makeDay = (
  business: Business,
  userID: number,
  { date, weekday, week, isPast, isLately, form, chance }: Day,
): Entry[] => {
  const { zeal, pause } = form;
  const entries: Entry[] = [];
  const [program] = programsOf(business, userID);
  const workouts = program?.week[weekday] ?? [];
  if (workouts.length) {
    const [type, title, workoutID] = workouts[week % workouts.length];
    const detail = { workoutID, rpe: 5 + Math.floor(lot(chance, 3) * 5) };
    entries.push({ type, title, detail, odds: zeal, userProgramID: program.userProgramID });
  }
  const cardio = sportsOf(userID)[weekday];
  if (cardio) {
    const { title } = cardio;
    const detail = makeCardio(cardio, form, userID, chance);
    const odds = pause === 'injury' ? 0 : zeal;
    entries.push({ type: CalendarItemType.Cardio, title, detail, odds, isOwn: weekday === 6 });
  }
  for (const { id, type, name, fromProgram } of habitsOf(business, userID).filter((habit) => isDue(habit, date))) {
    const userProgramID = fromProgram ? program?.userProgramID : undefined;
    entries.push({
      type: CalendarItemType.Habit,
      title: name,
      detail: { type, habitID: id },
      odds: zeal,
      userProgramID,
    });
  }
  if (weekday === 1) {
    entries.push({ type: CalendarItemType.BodyStat, title: 'Body stats', odds: pause === 'holiday' ? 0 : 1 });
  }
  if (weekday === 0 && week % 4 === 0) {
    const type = isPast ? CalendarItemType.Photo : CalendarItemType.ReminderPhoto;
    entries.push({ type, title: 'Progress photos' });
  }
  if (weekday === 3 && week % 12 === 0) entries.push({ type: CalendarItemType.Fms, title: 'Movement screen' });
  if (weekday === 5 && week % 2 === 0) {
    entries.push({ type: CalendarItemType.CustomForm, title: 'How was your week?', odds: zeal });
  }
  // Clients who train regularly also log their meals, but not on holiday. Yesterday and today always have meals, so that there
  // is something to view and to copy.
  if (isLately || (isPast && pause !== 'holiday' && lot(chance, 4) < zeal)) {
    entries.push({ type: CalendarItemType.Nutrition, title: 'Meals tracked', isOwn: true });
  }
  return entries;
};

/** Removes the results, because a planned activity has none yet. */
const withoutResults = (detail?: Done) => {
  if (!detail) return undefined;
  const { rpe, distance, time, ...planned } = detail;
  return planned;
};

/** Returns the details that depend on the item's id. */
const detailOf = (type: CalendarItemType, id: number) =>
  type === CalendarItemType.Photo ? { front: id, side: id + 1, back: id + 2 } : undefined;

type Moment = Omit<Day, 'form' | 'chance'>;
let known: { today: string; days: Moment[] } | undefined;
/** Returns the days of a plan. All clients share them. */
const getDays = () => {
  const today = dayjs().startOf('day');
  const name = getAPIFormattedDate(today);
  if (known?.today === name) return known.days;
  const days = Array.from({ length: 2 * REACH + 1 }, (_, index): Moment => {
    const ahead = index - REACH;
    const moment = today.add(ahead, 'day');
    const date = getAPIFormattedDate(moment);
    // Counts weeks from a fixed Sunday, so that the plan doesn't change from day to day.
    const week = Math.floor(dayjs.utc(date).diff('2020-01-05', 'day') / 7);
    return { date, weekday: moment.day(), week, isPast: ahead < 0, isLately: ahead === 0 || ahead === -1 };
  });
  known = { today: name, days };
  return days;
};

const makePlan = (business: Business, userID: number): PlannedItem[] => {
  const { role, type, trainerID } = business.profiles[userID] ?? {};
  if (type !== 'client' || role === ClientRole.Basic) return [];
  const { joined, left } = clientTimeOf(business, userID);
  const [first, last] = [joined, left].map((day) => day && getAPIFormattedDate(day));
  const ofClient = getDays().filter(({ date }) => !(first && date < first) && !(last && date > last));

  return ofClient.flatMap((moment) => {
    const { date, weekday, week, isPast } = moment;
    const chance = (week * 7 + weekday) * 1000 + userID;
    const day: Day = { ...moment, form: formOf(userID, date), chance };

    return makeDay(business, userID, day).map(({ odds = 1, isOwn, detail, userProgramID = null, ...entry }, index) => {
      const id = business.nextItemID + 1;
      // A photo series needs one id for each pose.
      business.nextItemID += 3;
      const isDone = entry.type === CalendarItemType.Nutrition || (isPast && lot(chance, 5, index) < odds);
      return {
        ...entry,
        id,
        date,
        status: isDone ? 'tracked' : 'scheduled',
        sort: index + 1,
        fromProgram: userProgramID !== null,
        userProgramID,
        createdBy: { id: isOwn ? userID : (trainerID ?? userID) },
        numberOfComments: isDone ? pick([0, 0, 0, 0, 1, 2], chance, 6, index) : 0,
        detail: detailOf(entry.type, id) ?? (isDone ? detail : withoutResults(detail)),
      } as PlannedItem;
    });
  });
};

export const planOf = (business: Business, userID: number) => {
  business.plans[userID] ??= business.newcomers.has(userID) ? [] : makePlan(business, userID);
  return business.plans[userID];
};

export const seedCalendar: Seed = (business) => {
  business.plans = {};
  business.nextItemID = 20_000;
};
