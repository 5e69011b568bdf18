import { buildSource } from '@/common/workouts/exercisePictures';
import { RECORD_TYPES, type WorkoutDef, WorkoutType } from '@/common/workouts/types';
import { computeTotalTime } from '@/common/workouts/workoutTimes';

/* Details of shared workouts, for cards and lists. */

/** Returns the preview image of a video workout, or the first picture of the exercises. */
export const getWorkoutThumbnail = ({ type, media, exercises = [] }: WorkoutDef, mediaSexPreference?: string) =>
  type === WorkoutType.WorkoutVideo
    ? buildSource(media, 'hd', mediaSexPreference, true)
    : exercises
        .map(({ def }) => buildSource(def.media, 'hd', mediaSexPreference))
        .find(({ source }) => source !== null);

/** Returns the number of exercises. The list also contains rests, which don't count. */
export const countExercises = ({ exercises = [] }: WorkoutDef) =>
  exercises.filter(({ def }) => def.recordType !== RECORD_TYPES.REST).length;

/** Returns the length of a video or interval workout in seconds. Other workouts have no fixed length. */
export const getClockTime = ({ type, media, exercises }: WorkoutDef) => {
  if (type === WorkoutType.WorkoutVideo) return media?.duration;
  return type === WorkoutType.WorkoutInterval ? computeTotalTime(exercises) : undefined;
};
