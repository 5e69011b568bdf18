import { PlanType } from '@/common/programs/types';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { createRest } from '@/common/workouts/exercises';
import {
  type ExerciseDef,
  RECORD_TYPES,
  type SupersetType,
  TargetTypes,
  type WorkoutDef,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import type { Business, Seed } from '../business';
import type { KeptExercise } from './exercises';
import { mediaAddress } from './files';
import { lot } from './form';

export type KeptWorkout = WorkoutDef & {
  /** The ids of the phases that contain the workout. */
  planIDs: number[];
  /** The library that contains the workout: the business's or the trainer's own. */
  library?: 'shared' | 'mine';
  groupID: number;
  /** The time of the last change in milliseconds. `undefined` if the workout was never changed. */
  modified?: number;
};

declare module '../business' {
  interface Business {
    /** The workout definitions by id. */
    workoutDefs: Map<number, KeptWorkout>;
    nextWorkoutID: number;
  }
}

const { WorkoutRegular, WorkoutCircuit, WorkoutInterval, WorkoutVideo } = WorkoutType;

/** `aims` contains the muscle of each exercise. `gear` is the equipment of all exercises. */
type Row = [id: number, name: string, type: WorkoutType, aims: string, gear?: string];

const ofPrograms: Row[] = [
  [301, 'Upper body strength', WorkoutRegular, 'chestMid lats shoulderFront middleBack triceps bicep abs'],
  [302, 'Push day', WorkoutRegular, 'chestMid shoulderFront chestUpper triceps shoulderSide abs'],
  [303, 'Full body circuit', WorkoutCircuit, 'quads chestMid hamstrings middleBack abs'],
  [304, 'Core and balance with Tara', WorkoutVideo, ''],
  [305, 'Row and burpee intervals', WorkoutInterval, 'quads middleBack chestMid abs'],
  [306, 'Leg day', WorkoutRegular, 'quads hamstrings glutes quads adductors calves'],
  [307, 'Glutes and hamstrings', WorkoutRegular, 'glutes hamstrings glutes hamstrings abductors lowerBack'],
  [311, 'Squat and press', WorkoutRegular, 'quads shoulderFront glutes triceps abs', 'barbell dumbbell mat'],
  [312, 'Front squat and rows', WorkoutRegular, 'quads middleBack lats bicep obliques'],
  [313, 'Deadlift and pull-ups', WorkoutRegular, 'hamstrings lats glutes bicep forearms'],
  [314, 'Bench press and lunges', WorkoutRegular, 'chestMid quads triceps glutes abs'],
  [315, 'Kettlebell circuit', WorkoutCircuit, 'glutes quads shoulderFront hamstrings abs', 'kettlebells'],
  [321, 'Hips and core', WorkoutRegular, 'glutes abductors abs lowerBack obliques'],
  [322, 'Twenty minutes with bands', WorkoutCircuit, 'middleBack shoulderRear obliques glutes', 'bands miniband'],
  [323, 'Twenty minutes with dumbbells', WorkoutCircuit, 'quads shoulderFront lats bicep', 'dumbbell'],
  [324, 'Posture and pulling', WorkoutRegular, 'middleBack shoulderRear lats traps lowerBack'],
  [331, 'Single-leg strength', WorkoutRegular, 'quads glutes hamstrings adductors calves'],
  [332, 'Hill repeats', WorkoutInterval, 'quads calves hamstrings'],
  [333, 'Trunk and ankles', WorkoutCircuit, 'abs obliques calves lowerBack'],
  [341, 'Balance and back', WorkoutRegular, 'lowerBack middleBack glutes abs'],
  [342, 'Chair and band circuit', WorkoutCircuit, 'middleBack quads shoulderRear glutes', 'bands miniband bench'],
  [343, 'Legs and posture', WorkoutRegular, 'quads hamstrings middleBack lowerBack'],
  [351, 'Machines, upper body', WorkoutRegular, 'chestMid lats middleBack triceps', 'machine cable'],
  [352, 'Machines, full body', WorkoutRegular, 'quads chestMid lats hamstrings triceps', 'machine cable smithMachine'],
  [353, 'Rower and bike', WorkoutInterval, 'quads calves abs'],
  [354, 'Free weights, legs', WorkoutRegular, 'quads glutes hamstrings calves', 'barbell dumbbell'],
];

/** The workouts of each phase. */
const ofPhases: Row[] = [
  [501, 'Back and biceps', WorkoutRegular, 'lats middleBack bicep shoulderRear bicep forearms'],
  [502, 'Core circuit', WorkoutCircuit, 'abs obliques lowerBack abs'],
  [503, 'Hill intervals', WorkoutInterval, 'quads calves glutes'],
  [504, 'Legs and glutes', WorkoutRegular, 'quads glutes hamstrings glutes calves abs'],
  [505, 'Push day', WorkoutRegular, 'chestMid shoulderFront triceps chestUpper shoulderSide'],
];

/** The workouts that trainers have created for the phases of single clients. */
const ofClients: Row[] = [
  [511, 'Core for long runs', WorkoutCircuit, 'abs obliques lowerBack abs'],
  [512, 'Hips and ankles', WorkoutRegular, 'abductors adductors calves lowerBack'],
  [513, 'Strength for runners', WorkoutRegular, 'quads glutes hamstrings calves abs'],
  [514, 'Track intervals', WorkoutInterval, 'quads calves hamstrings'],
  [515, 'Upper body, short', WorkoutRegular, 'chestMid middleBack shoulderFront'],
];

const shared: Row[] = [
  [601, 'Bodyweight basics', WorkoutCircuit, 'quads chestMid glutes abs', 'bodyWeight mat'],
  [602, 'Full body strength for beginners', WorkoutRegular, 'quads chestMid lats hamstrings abs'],
  [603, 'Hotel room workout', WorkoutCircuit, 'quads chestMid abs glutes lowerBack', 'bodyWeight mat'],
  [604, 'Kettlebell ladder', WorkoutRegular, 'glutes quads shoulderFront hamstrings', 'kettlebells'],
  [605, 'Tabata finisher', WorkoutInterval, 'quads abs'],
];
const mine: Row[] = [
  [
    611,
    'Sunday stretch',
    WorkoutRegular,
    'lowerBack hamstrings quads middleBack glutes',
    'mat foamRoller lacrosseBall',
  ],
  [612, 'Stair sprints', WorkoutInterval, 'quads calves'],
];

const parts: Record<string, string> = {
  Arms: 'bicep triceps forearms',
  Back: 'lats middleBack lowerBack',
  Chest: 'chestMid chestUpper triceps',
  Core: 'abs obliques lowerBack',
  'Full body': 'quads chestMid lats',
  Glutes: 'glutes hamstrings abductors',
  Hips: 'glutes adductors quads',
  Legs: 'quads hamstrings calves',
  Shoulders: 'shoulderFront shoulderSide shoulderRear',
  'Upper body': 'chestMid middleBack shoulderFront',
  Balance: 'glutes abs calves',
  Posture: 'middleBack shoulderRear lowerBack',
  Pull: 'lats bicep shoulderRear',
  Push: 'chestMid shoulderFront triceps',
  Spine: 'lowerBack obliques middleBack',
};
/** More than two pages of workouts. */
const sessions = Object.entries(parts).flatMap(([part, aims], row) =>
  [10, 15, 20].map((length, column): Row => {
    const name = `${part}, ${length} min`;
    return [700 + 3 * row + column, name, WorkoutCircuit, Array.from({ length: column + 1 }, () => aims).join(' ')];
  }),
);
const ON_DEMAND_PHASE = 620;

const targets: Partial<Record<KeptExercise['recordType'], string[]>> = {
  strength: ['6 reps', '8 reps', '10 reps', '12 reps'],
  endurance: ['10 reps', '12 reps', '15 reps', 'As many as you can'],
  timedLongerBetter: ['30 seconds', '45 seconds'],
  timedFasterBetter: ['All out'],
  timedStrength: ['40 steps'],
};

/** Converts an exercise from the library to an exercise in a workout. Leaves out the library's own fields. */
const place = ({ added, groupID, ...exercise }: KeptExercise, about: Partial<ExerciseDef>): WorkoutExercise => {
  const [text] = (targets[exercise.recordType] ?? []).slice((exercise.id + (about.sets ?? 0)) % 2);
  return {
    def: {
      ...exercise,
      superSetID: 0,
      supersetType: 'none',
      ...(text && { target: text, targetDetail: { type: TargetTypes.TEXT_TYPE, text } }),
      ...about,
    },
  };
};

const group = (superSetID: number, supersetType: SupersetType, sets: number, exercises: WorkoutExercise[]) =>
  exercises.map((exercise) => ({ ...exercise, def: { ...exercise.def, superSetID, supersetType, sets } }));
const rest = (seconds: number): WorkoutExercise => ({ def: createRest(seconds) });

const pace = 'Easy pace';
const easy = {
  sets: 1,
  intervalTime: 120,
  target: pace,
  targetDetail: { type: TargetTypes.TEXT_TYPE, text: pace },
};

/** Arranges the exercises: the main lifts alone, the smaller ones in pairs, and the rest in a circuit. */
const arrange = (type: WorkoutType, chosen: KeptExercise[], warmUp: KeptExercise): WorkoutExercise[] => {
  if (type === WorkoutCircuit) return [...chosen.map((exercise) => place(exercise, { sets: 3 })), rest(60)];
  if (type === WorkoutInterval) {
    const round = chosen.flatMap((exercise) => [place(exercise, { intervalTime: 40 }), rest(20)]);
    return [place(warmUp, easy), rest(30), ...group(1, 'circuit', 4, round)];
  }
  const [first, second, ...others] = chosen;
  const main = [first, second].filter(Boolean).map((exercise) => {
    const isTracked = exercise.recordType !== RECORD_TYPES.GENERAL;
    return place(exercise, isTracked ? { sets: 4, restTime: 90 } : { sets: 1 });
  });
  const pair = others.slice(0, 2).map((exercise) => place(exercise, {}));
  const last = others.slice(2).map((exercise) => place(exercise, {}));
  if (pair.length < 2) return [...main, ...pair.map(({ def }) => ({ def: { ...def, sets: 3, restTime: 60 } }))];
  const finish =
    last.length > 1
      ? group(2, 'circuit', 2, last)
      : last.map(({ def }) => ({ def: { ...def, sets: 3, restTime: 45 } }));
  return [...main, ...group(1, 'superset', 3, pair), ...(last.length ? [rest(120)] : []), ...finish];
};

const choose = ({ exercises }: Business, [id, , type, aims, gear]: Row) => {
  const chosen: KeptExercise[] = [];
  const isStretch = aims.includes('lowerBack hamstrings quads');
  const fits = ({ isCustom, recordType, tags = [] }: KeptExercise) => {
    if (isCustom || recordType === RECORD_TYPES.CARDIO || (recordType === RECORD_TYPES.GENERAL) !== isStretch)
      return false;
    const gears = tags.filter((tag) => tag.type === 'equipment').map(({ name }) => name);
    if (gear && !gears.every((name) => gear.split(' ').includes(name))) return false;
    // Interval workouts contain only endurance exercises, because weights don't suit a time limit.
    return type !== WorkoutInterval || recordType === RECORD_TYPES.ENDURANCE;
  };
  const fitting = [...exercises.values()].filter(fits);
  for (const [index, aim] of aims.split(' ').entries()) {
    const open = fitting.filter((exercise) => !chosen.includes(exercise));
    const apt = open.filter(({ tags = [] }) => tags.some(({ name }) => name === aim));
    const [best] = apt.length ? apt : open;
    if (best) chosen.push(apt.length ? apt[Math.floor(lot(id, index) * apt.length)] : best);
  }
  return chosen;
};

/** The duration of a set in seconds, without the rest after it. */
const WORK = 40;
export const estimate = ({ type, rounds = 3, exercises = [] }: Pick<WorkoutDef, 'type' | 'rounds' | 'exercises'>) => {
  const seconds = exercises.reduce((sum, { def }) => {
    const sets = type === WorkoutCircuit ? rounds : (def.sets ?? 1);
    const once = def.recordType === RECORD_TYPES.REST ? (def.intervalTime ?? 0) : WORK + (def.restTime ?? 0);
    return sum + sets * once;
  }, 0);
  return Math.ceil(seconds / 60) * 60;
};

const instructions: Partial<Record<WorkoutType, string>> = {
  workoutRegular:
    'Warm up for five minutes first. Choose a weight that leaves two good repetitions in you, and add a little when all sets feel easy.',
  workoutCircuit: 'Move from one exercise to the next without a pause, and rest at the end of each round.',
};

export const VIDEO_WORKOUT_MINUTES = 20;
const video = (): WorkoutDef['media'] => {
  const [clip, still] = ['videoWorkout.mp4', 'jumpingJacks.png'].map(mediaAddress);
  return {
    status: 'ready',
    duration: VIDEO_WORKOUT_MINUTES * 60,
    videoUrl: { sd: clip, hd: clip },
    thumbnailUrl: { sd: still, hd: still },
  };
};

type Home = Pick<KeptWorkout, 'planIDs' | 'library'>;
const make = (business: Business, row: Row, trainerID: number, home: Home): KeptWorkout => {
  const [id, name, type] = row;
  const { firstName, lastName } = business.profiles[trainerID];
  const base = {
    id,
    userID: trainerID,
    name,
    type,
    instructions: instructions[type],
    groupID: business.businessOf[trainerID],
    createdBy: { id: trainerID, firstName, lastName },
    ...home,
  };
  if (type === WorkoutVideo) return { ...base, media: video(), exercises: [] };
  const exercises = arrange(type, choose(business, row), business.exercises.get(CardioTypes.running)!);
  const workout = { ...base, rounds: type === WorkoutCircuit ? 3 : undefined, exercises };
  return { ...workout, duration: estimate(workout) };
};

const TARA = 5;

export const seedWorkouts: Seed = (business) => {
  const phasesOf = (programs: Pick<Business['programs'][number], 'phases'>[]) =>
    programs.flatMap(({ phases }) =>
      phases.filter(({ planType }) => planType === PlanType.Regular).map(({ id }) => id),
    );
  const all: KeptWorkout[] = [];
  for (const row of ofPrograms) {
    const programs = business.programs.filter(({ week }) => week.flat().some(([, , id]) => id === row[0]));
    all.push(make(business, row, programs[0]?.trainerID ?? TARA, { planIDs: phasesOf(programs) }));
  }
  const phased = phasesOf(business.programs).filter((id) => id !== ON_DEMAND_PHASE);
  for (const row of ofPhases) all.push(make(business, row, TARA, { planIDs: phased }));
  const own = phasesOf(Object.values(business.ownPhases).map((phases) => ({ phases })));
  for (const row of ofClients) all.push(make(business, row, TARA, { planIDs: own }));
  for (const row of shared) all.push(make(business, row, TARA, { planIDs: [], library: 'shared' }));
  for (const row of mine) all.push(make(business, row, TARA, { planIDs: [], library: 'mine' }));
  for (const row of sessions) all.push(make(business, row, TARA, { planIDs: [ON_DEMAND_PHASE], library: 'shared' }));
  business.workoutDefs = new Map(all.map((workout) => [workout.id, workout]));
  business.nextWorkoutID = 10_000;
};
