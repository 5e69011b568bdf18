import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { DurationType, PlanType, type TrainingPlanPhase, type UserProgram } from '@/common/programs/types';
import { people } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { TargetTypes } from '@/common/workouts/types';
import {
  type CalendarItem,
  type CalendarItemStatus,
  CalendarItemType,
  type WorkoutKind,
} from '@/feature/calendar/types';
import type { Business, Seed } from '../business';

export type PlannedItem = CalendarItem & { date: string };

declare module '../business' {
  interface Business {
    /** What each client has planned and done, by user id. Read it with `planOf`, which makes it when it is first asked for. */
    plans: Record<number, PlannedItem[]>;
    /** The id that the next item of a plan gets. */
    nextItemID: number;
    /** The programs that the coached clients follow, with the phases of each. */
    programs: (UserProgram & { phases: TrainingPlanPhase[] })[];
  }
}

/** Days that the plans reach back and ahead. */
const REACH = 400;
const PROGRAM = 501;
const ADDON = 502;

type Done = { rpe?: number; distance?: number; time?: number };
type Workout = [kind: WorkoutKind, title: string, workoutID: number];
const { WorkoutRegular, WorkoutCircuit, WorkoutInterval, WorkoutVideo } = CalendarItemType;

/** By weekday, from Sunday. A day has the one whose turn it is, so that weeks differ. */
const workouts: Workout[][] = [
  [],
  [
    [WorkoutRegular, 'Upper body strength', 301],
    [WorkoutRegular, 'Push day', 302],
  ],
  [],
  [
    [WorkoutCircuit, 'Full body circuit', 303],
    [WorkoutVideo, 'Core and balance with Tara', 304],
  ],
  [[WorkoutInterval, 'Row and burpee intervals', 305]],
  [
    [WorkoutRegular, 'Leg day', 306],
    [WorkoutRegular, 'Glutes and hamstrings', 307],
  ],
  [],
];

const { DISTANCE_TYPE, TEXT_TYPE } = TargetTypes;
const cardio: Record<
  number,
  { title: string; exerciseID: number; distance?: number; time: number; targetDetail?: object }
> = {
  0: {
    title: 'Walking',
    exerciseID: CardioTypes.walking,
    distance: 3.1,
    time: 3300,
    targetDetail: { type: TEXT_TYPE, text: 'An easy hour outdoors' },
  },
  2: {
    title: 'Running',
    exerciseID: CardioTypes.running,
    distance: 4.2,
    time: 2220,
    targetDetail: { type: DISTANCE_TYPE, distance: 4, zone: 3 },
  },
  6: { title: 'Cycling', exerciseID: CardioTypes.cycling, distance: 14.6, time: 3480 },
};

const habits: [type: string, title: string][] = [
  ['eatVeggie', 'Eat your vegetables'],
  ['keepHydrated', 'Keep hydrated'],
  ['practiceBedtimeRitual', 'Practice a bedtime ritual'],
];

/** The same answer at every start: who does what on which day is as good as drawn by lot. */
const lot = (seed: number, sides: number) => Math.abs(Math.imul(seed ^ 0x9e3779b9, 0x85ebca6b) >> 7) % sides;

const makePlan = (business: Business, userID: number): PlannedItem[] => {
  const { role, trainerID = people.trainer.profile.id } = business.profiles[userID] ?? {};
  if (!role || role === ClientRole.Basic || business.profiles[userID].type !== 'client') return [];
  const today = dayjs().startOf('day');
  const plan: PlannedItem[] = [];

  for (let offset = -REACH; offset <= REACH; offset += 1) {
    const day = today.add(offset, 'day');
    const date = getAPIFormattedDate(day);
    const weekday = day.day();
    // Whole weeks since a Sunday long ago, so that a day's turn doesn't change with today.
    const week = Math.floor(day.diff('2020-01-05', 'day') / 7);
    const chance = week * 7 + weekday + userID * 31;
    const isPast = offset < 0;
    let sort = 0;

    const add = (
      item: Pick<CalendarItem, 'type' | 'title'> & { detail?: object; isOwn?: boolean; isProgram?: boolean },
      misses = 6,
    ) => {
      const { isOwn = false, isProgram = false, ...rest } = item;
      business.nextItemID += 1;
      sort += 1;
      const isDone = isPast && lot(chance + sort * 977, misses) > 0;
      const status: CalendarItemStatus = isDone ? 'tracked' : 'scheduled';
      const comments = isDone && lot(chance + sort, 5) === 0 ? 1 + lot(chance, 3) : 0;
      plan.push({
        id: business.nextItemID,
        date,
        status,
        sort,
        fromProgram: isProgram,
        userProgramID: isProgram ? PROGRAM : null,
        createdBy: { id: isOwn ? userID : trainerID },
        numberOfComments: comments,
        ...rest,
        detail: isDone ? rest.detail : withoutResults(rest.detail),
      } as PlannedItem);
    };

    const choices = workouts[weekday];
    if (choices.length) {
      const [type, title, workoutID] = choices[week % choices.length];
      add({ type, title, detail: { workoutID, rpe: 5 + lot(chance, 5) }, isProgram: weekday !== 3 });
    }
    if (cardio[weekday]) {
      const { title, ...detail } = cardio[weekday];
      add({ type: CalendarItemType.Cardio, title, detail, isOwn: weekday === 6 });
    }
    if (weekday % 2) {
      const [type, title] = habits[((weekday - 1) / 2 + userID) % habits.length];
      add({ type: CalendarItemType.Habit, title, detail: { type } }, 4);
    }
    if (weekday === 1) add({ type: CalendarItemType.BodyStat, title: 'Body stats' }, Infinity);
    if (weekday === 0 && week % 4 === 0) {
      const detail = poses(business.nextItemID + 1);
      if (isPast) add({ type: CalendarItemType.Photo, title: 'Progress photos', detail }, Infinity);
      else add({ type: CalendarItemType.ReminderPhoto, title: 'Progress photos' });
    }
    if (weekday === 3 && week % 12 === 0) add({ type: CalendarItemType.Fms, title: 'Movement screen' });
    if (weekday === 5 && week % 2 === 0) add({ type: CalendarItemType.CustomForm, title: 'How was your week?' });
    if (offset <= 0 && lot(chance, 5) > 0) {
      const calories = 1650 + lot(chance * 3, 600);
      const detail = {
        calories,
        proteinGrams: Math.round(calories * 0.07),
        carbsGrams: Math.round(calories * 0.11),
        fatGrams: Math.round(calories * 0.032),
        ...(lot(chance, 4) === 1 && {
          mealPhoto: { id: business.nextItemID },
          meals: ['breakfast', 'lunch'].map((mealGuid) => ({ mealGuid, modifiedAt: date, hasImage: true })),
        }),
      };
      add({ type: CalendarItemType.Nutrition, title: 'Nutrition', detail, isOwn: true }, Infinity);
    }
  }
  return plan;
};

/** The day's photos go by the id of the first one. */
const poses = (id: number) => ({ front: id, side: id + 1, back: id + 2 });

/** What only somebody who has done it can know. */
const withoutResults = (detail?: Done) => {
  if (!detail) return undefined;
  const { rpe, distance, time, ...planned } = detail;
  return planned;
};

export const planOf = (business: Business, userID: number) => {
  business.plans[userID] ??= makePlan(business, userID);
  return business.plans[userID];
};

/** Phases of six weeks with a week off after each second one, around today. */
const makePhases = (): TrainingPlanPhase[] => {
  const names = ['Foundation', 'Build', 'Rest', 'Strength', 'Power', 'Rest', 'Peak'];
  let start = dayjs().subtract(8, 'week');
  return names.map((name, index) => {
    const isOff = name === 'Rest';
    const startDate = getAPIFormattedDate(start);
    start = start.add(isOff ? 1 : 6, 'week');
    const endDate = getAPIFormattedDate(start.subtract(1, 'day'));
    return { id: 601 + index, name, startDate, endDate, planType: isOff ? PlanType.TimeOff : PlanType.Regular };
  });
};

export const seedCalendar: Seed = (business) => {
  business.plans = {};
  business.nextItemID = 20_000;
  business.programs = [
    {
      id: 41,
      userProgramID: PROGRAM,
      name: 'Stronger in a season',
      subscribeType: 'core',
      durationType: DurationType.Phased,
      phases: makePhases(),
    },
    {
      id: 42,
      userProgramID: ADDON,
      name: 'Ten-minute mobility',
      subscribeType: 'addon',
      durationType: DurationType.OnDemand,
      phases: [{ id: 620, name: 'Any day', planType: PlanType.Regular }],
    },
  ];
};
