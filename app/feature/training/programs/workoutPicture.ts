import { isSystemCardio } from '@/common/workouts/cardioActivities';
import { calendarIcons } from '@/common/workouts/cardioImages';
import { buildExerciseSource, buildSource } from '@/common/workouts/exercisePictures';
import { WorkoutType } from '@/common/workouts/types';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/**
 * Returns the picture for a workout: the icon of its activity, the preview of its video, or the first picture of its exercises.
 */
export const getFirstAvailableSource = (
  { type, media, exercises = [] }: Pick<PlanWorkout, 'type' | 'media' | 'exercises'>,
  mediaSexPreference?: string,
) => {
  const [first] = exercises;
  if (isSystemCardio(first?.id)) return { systemCardio: true as const, icon: calendarIcons[first.id] };
  if (type === WorkoutType.WorkoutVideo) {
    return { ...buildSource(media, 'sd', mediaSexPreference, true), status: media?.status };
  }
  const pictured = exercises.find((exercise) => buildExerciseSource(exercise, mediaSexPreference));
  return {
    ...(pictured ? buildExerciseSource(pictured, mediaSexPreference) : buildSource()),
    status: pictured?.media?.status,
  };
};
