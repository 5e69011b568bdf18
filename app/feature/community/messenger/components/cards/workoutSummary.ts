import { buildSource } from '@/common/workouts/exercisePictures';
import { RECORD_TYPES, type WorkoutDef, WorkoutType } from '@/common/workouts/types';
import { computeTotalTime } from '@/common/workouts/workoutTimes';

/* What cards and lists tell of a shared workout. */

/** The still of a video workout, or the first picture of its exercises. */
export const getWorkoutThumbnail = ({ type, media, exercises = [] }: WorkoutDef, mediaSexPreference?: string) =>
  type === WorkoutType.WorkoutVideo
    ? buildSource(media, 'hd', mediaSexPreference, true)
    : exercises
        .map(({ def }) => buildSource(def.media, 'hd', mediaSexPreference))
        .find(({ source }) => source !== null);

/** Rests stand among the exercises. */
export const countExercises = ({ exercises = [] }: WorkoutDef) =>
  exercises.filter(({ def }) => def.recordType !== RECORD_TYPES.REST).length;

/** The seconds of what runs by the clock: other workouts take as long as they take. */
export const getClockTime = ({ type, media, exercises }: WorkoutDef) => {
  if (type === WorkoutType.WorkoutVideo) return media?.duration;
  return type === WorkoutType.WorkoutInterval ? computeTotalTime(exercises) : undefined;
};
