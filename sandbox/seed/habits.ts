/*
 * Provides the clients' scheduled habits and tells on which days they are due. Seeding only sets
 * up the names and the counter; `habitsOf` builds a client's habits from weekly plans when they
 * are first asked for, and afterwards returns the stored list. `isDue` then checks a day against a
 * habit's start, end and weekdays, with the date calculations cached. Seeding has to come first,
 * because the building looks up custom names and takes ids from the counter.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { DAY } from '@/common/dates/timeHelpers';
import { people } from '@/common/testing/people';
import { format } from '@/feature/progress/habits/habitRequest';
import { DAY_OF_WEEKS } from '@/feature/progress/habits/schedule';
import {
  type DayOfWeek,
  HABIT_TYPES,
  type Habit,
  type HabitCustomType,
  type HabitRequest,
} from '@/feature/progress/habits/types';
import type { Business, Seed } from '../business';

/** A scheduled habit. Its days are in the client's plan and contain its id. */
export type KeptHabit = HabitRequest & Pick<Habit, 'id' | 'description' | 'fromProgram'>;

declare module '../business' {
  interface Business {
    /** The habits by client id. Read them with `habitsOf`, which generates them at the first call. */
    habits: Record<number, KeptHabit[]>;
    /**
     * The id given last. `habitsOf` raises it before use, so the first habit gets 4001.
     */
    nextHabitID: number;
    /** The names of custom habits: those that the business offers to all clients, and those that clients have created. */
    habitNames: (HabitCustomType & { isShared: boolean })[];
  }
}

const { MONDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY } = DAY;
const EVERY_OTHER: DayOfWeek[] = [MONDAY, WEDNESDAY, FRIDAY];

/**
 * `more` is spread last, so it can add ranges or replace the depth.
 */
const block = (type: string, text: string, more: object = {}) => ({ type, text, depth: 0, ...more });
/**
 * Rich text in the raw format of Draft.js. Offsets and lengths count characters of the block's
 * text: 17 and 6 cover "slowly". They have to be adjusted when the text changes. The key 0 of the
 * range refers to the entry 0 in `entityMap`.
 */
const stretching = JSON.stringify({
  blocks: [
    block('header-one', 'Ten minutes for your back'),
    block('unstyled', 'Do each of these slowly, and stop where it starts to pull.', {
      inlineStyleRanges: [{ offset: 17, length: 6, style: 'BOLD' }],
    }),
    block('unordered-list-item', 'Cat and cow, ten times'),
    block('unordered-list-item', 'Child’s pose, one minute'),
    block('unordered-list-item', 'Hip flexors, one minute a side'),
    block('unstyled', 'More about it in our studio’s guide.', {
      entityRanges: [{ offset: 17, length: 18, key: 0 }],
    }),
  ],
  entityMap: { 0: { type: 'LINK', data: { url: 'https://northside.example.com/stretching' } } },
});

/**
 * If `days` is missing, the habit is planned for every day of the week. A custom habit's `name`
 * must equal one in `habitNames`, since its `customTypeID` is found by it.
 */
type Plan = {
  /** The first week, relative to the current one. */
  begin: number;
  weeks: number;
  type: string;
  name?: string;
  days?: DayOfWeek[];
  description?: string;
  fromProgram?: boolean;
};

const STRETCH = 'Stretch for ten minutes';
const plans: Plan[] = [
  { begin: -3, weeks: 6, type: HABIT_TYPES.eatVeggies, days: EVERY_OTHER },
  {
    begin: -5,
    weeks: 8,
    type: HABIT_TYPES.customHabit,
    name: STRETCH,
    days: [TUESDAY, THURSDAY, SATURDAY],
    description: stretching,
  },
  { begin: -2, weeks: 4, type: HABIT_TYPES.practiceEatingSlowly, days: [TUESDAY], fromProgram: true },
  { begin: 3, weeks: 3, type: HABIT_TYPES.practiceBedtimeRitual },
];
/** The habits for all other clients. */
const choice: Plan[] = [
  { begin: -3, weeks: 6, type: HABIT_TYPES.keepHydrated },
  { begin: -2, weeks: 5, type: HABIT_TYPES.customHabit, name: 'Foam roll for five minutes', days: EVERY_OTHER },
  { begin: -5, weeks: 8, type: HABIT_TYPES.getYourStepsIn, days: [TUESDAY, THURSDAY, SATURDAY] },
  { begin: -3, weeks: 6, type: HABIT_TYPES.eatProtein },
  { begin: -1, weeks: 4, type: HABIT_TYPES.customHabit, name: 'Daylight before screens' },
  { begin: -4, weeks: 8, type: HABIT_TYPES.digitalDetoxOneHourBeforeBed, days: EVERY_OTHER },
  { begin: -2, weeks: 6, type: HABIT_TYPES.mealPrep, days: [FRIDAY] },
];
/**
 * The steps differ by less than the seven choices, so a client never gets the same plan twice.
 * User 12 gets the choices 5, 0 and 1.
 */
const plansOf = (userID: number) =>
  userID === people.fullClient.profile.id ? plans : [0, 2, 3].map((step) => choice[(userID + step) % choice.length]);

/** Past habits. Each lasted six weeks. */
const earlier = [
  HABIT_TYPES.keepHydrated,
  HABIT_TYPES.eatProtein,
  HABIT_TYPES.getYourStepsIn,
  HABIT_TYPES.digitalDetoxOneHourBeforeBed,
  HABIT_TYPES.journal,
  HABIT_TYPES.mealPrep,
  HABIT_TYPES.takeAMoreActiveRoute,
].map((type, index): Plan => ({ begin: -9 - 6 * index, weeks: 6, type, days: EVERY_OTHER }));

/**
 * Ids are handed out in the order in which clients are first read, so they aren't fixed for a
 * client. The profile must exist when the list is built, because its `sex` is read.
 */
export const habitsOf = (business: Business, userID: number) => {
  // Newcomers start with an empty list. This must come before the assignment below, which then
  // finds a list and generates nothing. Habits that a newcomer already has are kept.
  if (business.newcomers.has(userID)) business.habits[userID] ??= [];
  const today = dayjs().startOf('day');
  // dayjs counts Sunday as 0, so the shift makes weeks begin on Monday: a Wednesday (3) goes back
  // 2 days, a Sunday 6.
  const monday = today.subtract((today.day() + 6) % 7, 'day');
  business.habits[userID] ??= [...plansOf(userID), ...earlier].map(
    ({ begin, weeks, days = [...DAY_OF_WEEKS], description, fromProgram = false, ...kind }) => {
      business.nextHabitID += 1;
      return {
        ...format({
          ...kind,
          userID,
          gender: business.profiles[userID].sex,
          customTypeID: business.habitNames.find(({ name }) => name === kind.name)?.customTypeID,
          startDate: getAPIFormattedDate(monday.add(begin, 'week')),
          duration: weeks,
          repeatDetail: { dayOfWeeks: days },
        }),
        id: business.nextHabitID,
        description,
        fromProgram,
      };
    },
  );
  return business.habits[userID];
};

/** Caches results, because these functions are called for each day of each client's plan. */
const remember = <Value>(find: (...asked: [string, number?]) => Value) => {
  // Entries are never removed. That is right only for functions whose result depends on nothing
  // but their arguments, so don't wrap one that reads today's date or the business.
  const known = new Map<string, Value>();
  return (...asked: [string, number?]) => {
    const name = asked.join();
    if (!known.has(name)) known.set(name, find(...asked));
    return known.get(name) as Value;
  };
};
/**
 * The last day is included, hence the subtracted day: six weeks from a Monday end on a Sunday, 41
 * days later.
 */
const findEnd = remember((startDate, weeks = 0) =>
  getAPIFormattedDate(dayjs(startDate).add(weeks, 'week').subtract(1, 'day')),
);
/**
 * The shift expects `DAY_OF_WEEKS` to begin with Monday.
 */
const findWeekday = remember((date) => DAY_OF_WEEKS[(dayjs(date).day() + 6) % 7]);

/**
 * `isDue` compares this with other dates as strings, so all of them need the format of
 * `getAPIFormattedDate`.
 */
export const endOf = ({ startDate, duration }: KeptHabit) => findEnd(startDate, duration);

/** True if the habit is planned for this day. */
export const isDue = (habit: KeptHabit, date: string) =>
  date >= habit.startDate && date <= endOf(habit) && habit.repeatDetail.dayOfWeeks.includes(findWeekday(date));

export const seedHabits: Seed = (business) => {
  const morning = { id: 12, name: 'Morning routine', fromHQ: false };
  const recovery = { id: 5, name: 'Recovery', fromHQ: false };
  // Dropping the old lists makes `habitsOf` generate them again, with ids from the reset counter.
  business.habits = {};
  business.nextHabitID = 4000;
  const shared: HabitCustomType[] = [
    { customTypeID: 901, name: 'Make your bed', tag: morning },
    { customTypeID: 902, name: 'Foam roll for five minutes', tag: recovery },
    { customTypeID: 903, name: 'Daylight before screens', tag: morning },
    { customTypeID: 904, name: 'Legs up the wall', tag: recovery },
    { customTypeID: 905, name: 'Thank somebody' },
  ];
  business.habitNames = [
    ...shared.map((name) => ({ ...name, isShared: true })),
    { customTypeID: 906, name: STRETCH, isShared: false },
  ];
};
