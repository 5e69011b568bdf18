/*
 * Fills the business with training programs and phases whose dates are counted from the day of
 * seeding. `seedPrograms` turns each row of `core` into a program, with phases dated by
 * `makePhases`, then adds an on-demand program and the phases of single clients. `programsOf` and
 * `describeProgram` read the result later: the first matches programs to a client through the
 * trainer, the second derives a length from the first and last phase. The dates are stored as
 * text, so they don't move on while the server keeps running.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import {
  DurationType,
  PlanDurationType,
  PlanType,
  type TrainingPlanPhase,
  type UserProgram,
} from '@/common/programs/types';
import { people } from '@/common/testing/people';
import { CalendarItemType, type WorkoutKind } from '@/feature/schedule/calendar/types';
import type { Business, Seed } from '../business';

export type PlannedWorkout = [kind: WorkoutKind, title: string, workoutID: number];

/**
 * This merges the fields into the shared `Business` type at compile time only. At run time they
 * don't exist until `seedPrograms` has assigned them.
 */
declare module '../business' {
  interface Business {
    /** The programs of each trainer, with their phases. The trainer's clients follow them. */
    programs: (UserProgram & { trainerID: number; phases: TrainingPlanPhase[]; week: PlannedWorkout[][] })[];
    /** The phases that a trainer has created for a single client, by client id. */
    ownPhases: Record<number, TrainingPlanPhase[]>;
    nextPhaseID: number;
  }
}

const { WorkoutRegular, WorkoutCircuit, WorkoutInterval, WorkoutVideo } = CalendarItemType;

/**
 * `firstPhaseID` opens a block of seven ids, because `makePhases` numbers its seven phases upwards
 * from it. Keep the blocks at least seven apart: 601 covers 601 to 607, and the next one starts at
 * 631.
 */
type Row = {
  trainerID: number;
  id: number;
  userProgramID: number;
  name: string;
  firstPhaseID: number;
  /** The workouts by weekday, starting with Sunday. They alternate, so that the weeks differ. */
  week: PlannedWorkout[][];
};

/**
 * Each `week` needs seven lists, with an empty one for a day without workouts. The program id 42
 * and the `userProgramID` 502 are left out here, since the on-demand program below uses them.
 */
const core: Row[] = [
  {
    trainerID: 5,
    id: 41,
    userProgramID: 501,
    name: 'Stronger in a season',
    firstPhaseID: 601,
    week: [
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
    ],
  },
  {
    trainerID: 4,
    id: 43,
    userProgramID: 503,
    name: 'Barbell basics',
    firstPhaseID: 631,
    week: [
      [],
      [
        [WorkoutRegular, 'Squat and press', 311],
        [WorkoutRegular, 'Front squat and rows', 312],
      ],
      [],
      [[WorkoutRegular, 'Deadlift and pull-ups', 313]],
      [],
      [
        [WorkoutRegular, 'Bench press and lunges', 314],
        [WorkoutCircuit, 'Kettlebell circuit', 315],
      ],
      [],
    ],
  },
  {
    trainerID: 3,
    id: 44,
    userProgramID: 504,
    name: 'Back to strength',
    firstPhaseID: 641,
    week: [
      [],
      [[WorkoutRegular, 'Hips and core', 321]],
      [],
      [
        [WorkoutCircuit, 'Twenty minutes with bands', 322],
        [WorkoutCircuit, 'Twenty minutes with dumbbells', 323],
      ],
      [],
      [[WorkoutRegular, 'Posture and pulling', 324]],
      [],
    ],
  },
  {
    trainerID: 2,
    id: 45,
    userProgramID: 505,
    name: 'Fit for the trail',
    firstPhaseID: 651,
    week: [
      [],
      [[WorkoutRegular, 'Single-leg strength', 331]],
      [],
      [[WorkoutInterval, 'Hill repeats', 332]],
      [[WorkoutCircuit, 'Trunk and ankles', 333]],
      [],
      [],
    ],
  },
  {
    trainerID: 1,
    id: 46,
    userProgramID: 506,
    name: 'Strong for life',
    firstPhaseID: 661,
    week: [
      [],
      [[WorkoutRegular, 'Balance and back', 341]],
      [],
      [[WorkoutCircuit, 'Chair and band circuit', 342]],
      [],
      [[WorkoutRegular, 'Legs and posture', 343]],
      [],
    ],
  },
  {
    trainerID: 23,
    id: 47,
    userProgramID: 507,
    name: 'Harbour Club strong start',
    firstPhaseID: 671,
    week: [
      [],
      [
        [WorkoutRegular, 'Machines, upper body', 351],
        [WorkoutRegular, 'Machines, full body', 352],
      ],
      [],
      [[WorkoutInterval, 'Rower and bike', 353]],
      [],
      [[WorkoutRegular, 'Free weights, legs', 354]],
      [],
    ],
  },
];

/** Returns phases of six weeks, with a free week after every second one. They cover the time around today. */
const makePhases = (firstID: number): TrainingPlanPhase[] => {
  const names = ['Foundation', 'Build', 'Rest', 'Strength', 'Power', 'Rest', 'Peak'];
  // Eight weeks back puts today in the second phase: Foundation ends after six weeks, and Build
  // runs from two weeks ago until four weeks from now.
  let start = dayjs().subtract(8, 'week');
  return names.map((name, index) => {
    // The name alone decides both the length and the plan type, so a free week under another name
    // would become six regular weeks.
    const isOff = name === 'Rest';
    const startDate = getAPIFormattedDate(start);
    start = start.add(isOff ? 1 : 6, 'week');
    // `start` has already moved on to the next phase, so the day before it is the inclusive end of
    // this one. That leaves neither a gap nor an overlap. Dayjs objects are immutable, so the
    // subtraction doesn't shift `start`.
    const endDate = getAPIFormattedDate(start.subtract(1, 'day'));
    return { id: firstID + index, name, startDate, endDate, planType: isOff ? PlanType.TimeOff : PlanType.Regular };
  });
};

const CLARA = people.fullClient.profile.id;
/**
 * Must equal the id in this client's row in `user.ts`, as `ownPhases` is looked up by it.
 */
const PRIYA = 103;

/**
 * The start is relative to today, and negative for the past. Without a plan type the phase is a
 * regular one.
 */
type OwnPhase = [name: string, startsInWeeks: number, weeks: number, planType?: PlanType];
/**
 * Unlike the phases of `makePhases`, these can leave gaps: the trip covers the third week from
 * now, and the taper begins a week after it ends.
 */
const ofClara: OwnPhase[] = [
  ['Running base', -8, 6],
  ['10K build', -2, 4],
  ['Trip to Lisbon', 2, 1, PlanType.TimeOff],
  ['Taper and race', 4, 2],
];

/**
 * Ids count up from 701 and the other client's phase has 711, so this scheme has room for ten
 * phases.
 */
const makeOwnPhase = ([name, startsInWeeks, weeks, planType = PlanType.Regular]: OwnPhase, index: number) => {
  const start = dayjs().add(startsInWeeks, 'week');
  return {
    id: 701 + index,
    name,
    startDate: getAPIFormattedDate(start),
    endDate: getAPIFormattedDate(start.add(weeks, 'week').subtract(1, 'day')),
    planType,
    duration: weeks,
    durationType: PlanDurationType.Week,
    instruction: planType === PlanType.Regular ? 'Two runs a week, and two of these workouts between them.' : '',
  };
};

/**
 * Clients without a trainer get an empty list, because each program has a numeric `trainerID`.
 * Newcomers get none even if they have a trainer.
 */
export const programsOf = ({ programs, profiles, newcomers }: Business, userID: number) =>
  newcomers.has(userID) ? [] : programs.filter(({ trainerID }) => trainerID === profiles[userID].trainerID);

/** Returns a program for a group's settings. `duration` is the number of days, or `undefined` if the program has no end. */
export const describeProgram = ({ id, name, phases }: Business['programs'][number]) => {
  // Relies on the phases being in order of time. The end date is inclusive, hence the extra day:
  // five phases of six weeks and two of one week make 32 weeks, or 224 days. Without phases or
  // dates the duration is `undefined`.
  const [start, end] = [phases[0]?.startDate, phases.at(-1)?.endDate];
  return { id, name, duration: start && end ? daysBetween(start, end) + 1 : undefined };
};

export const seedPrograms: Seed = (business) => {
  // Taking `firstPhaseID` out of the row keeps it from being stored with the program.
  business.programs = core.map(({ firstPhaseID, ...program }) => ({
    ...program,
    subscribeType: 'core',
    durationType: DurationType.Phased,
    phases: makePhases(firstPhaseID),
  }));
  // The phase has no dates, so `describeProgram` reports no duration. `week` is empty rather than
  // seven empty lists, so looking up a weekday gives `undefined`.
  business.programs.push({
    trainerID: 5,
    id: 42,
    userProgramID: 502,
    name: 'Short on time',
    subscribeType: 'addon',
    durationType: DurationType.OnDemand,
    phases: [{ id: 620, name: 'Any day', planType: PlanType.Regular }],
    week: [],
  });
  business.ownPhases = {
    [CLARA]: ofClara.map(makeOwnPhase),
    [PRIYA]: [
      {
        id: 711,
        name: 'Strong and steady',
        planType: PlanType.Regular,
        durationType: PlanDurationType.NotSpecified,
        instruction: 'Whenever you find half an hour.',
      },
    ],
  };
  // Lies above the phase ids assigned here, which end at 711, so that new phases can't collide
  // with them.
  business.nextPhaseID = 800;
};
