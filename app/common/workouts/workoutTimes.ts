import { formatTime } from '@/common/dates/timeHelpers';
import { roundToHundredths } from '@/common/units/rounding';
import {
  type DailyWorkout,
  type ExerciseDef,
  RECORD_TYPES,
  type Workout,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

/** Formats a duration in a short form, such as "45s", "90s", "2m" or "2.5m". */
export const formatIntervalTimeShort = (seconds?: number | null) => {
  if (!seconds) return strings.cardio.none;
  return seconds <= 90 ? `${seconds}s` : `${roundToHundredths(seconds / 60)}m`;
};

const isRest = (exercise?: WorkoutExercise) => exercise?.def.recordType === RECORD_TYPES.REST;

/**
 * How many times an exercise or a rest is done. The last repetition of a rest is skipped if nothing follows it, or if another
 * rest follows its group.
 */
const countRepeats = (exercise: WorkoutExercise, next?: WorkoutExercise) => {
  const { superSetID = 0, sets } = exercise.def;
  const isGrouped = superSetID > 0;
  const repeats = (isGrouped && sets) || 1;
  return isRest(exercise) && (!next || (isGrouped && isRest(next))) ? repeats - 1 : repeats;
};

/** All exercises and rests of an interval workout in the order in which they run, including repetitions. */
export const getRunOrder = (exercises: readonly WorkoutExercise[]) => {
  const repeats = new Map(exercises.map((exercise, index) => [exercise, countRepeats(exercise, exercises[index + 1])]));
  const repeatsOf = (exercise: WorkoutExercise) => repeats.get(exercise) ?? 0;

  return exercises.flatMap((first) => {
    const { superSetID = 0 } = first.def;
    const members = superSetID > 0 ? exercises.filter(({ def }) => def.superSetID === superSetID) : [first];
    if (members[0] !== first) return [];
    const rounds = Array.from({ length: Math.max(...members.map(repeatsOf)) }, (_, index) => index + 1);
    return rounds.flatMap((round) => members.filter((member) => repeatsOf(member) >= round));
  });
};

/** The total duration of an interval workout, in seconds. */
export const computeTotalTime = (exercises: readonly WorkoutExercise[] = []) =>
  getRunOrder(exercises).reduce((total, { def }) => total + (def.intervalTime ?? 0), 0);

/** How much of an interval workout is completed, in percent. Rounded down, so that it is 100 only at the end. */
export const intervalProgress = ({
  intervalProgress: done = 0,
  exercises,
}: Pick<DailyWorkout, 'intervalProgress' | 'exercises'>) => {
  const total = computeTotalTime(exercises);
  return total ? Math.min(100, Math.floor((done / total) * 100)) : 0;
};

type Timed = Pick<Workout, 'type' | 'duration' | 'media' | 'exercises'>;

/** The duration of a workout as text, such as "12 min 30 sec" or, if it is only an estimate, "est. 45 min". */
export const getDuration = ({ type, duration, media, exercises }: Timed) => {
  if (type === WorkoutType.WorkoutVideo) return formatTime(media?.duration, true);
  return type === WorkoutType.WorkoutInterval
    ? formatTime(computeTotalTime(exercises), true)
    : strings.workoutControls.estimated(formatTime(duration, true));
};

/** The duration of a workout in the list of a training plan, as text. Its `exercises` have no results. */
export const getWorkoutPlanDuration = ({
  exercises,
  ...workout
}: Omit<Timed, 'exercises'> & { exercises?: ExerciseDef[] }) =>
  getDuration({ ...workout, exercises: exercises?.map((def) => ({ def })) });
