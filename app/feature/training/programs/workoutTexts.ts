import { RECORD_TYPES, WorkoutType } from '@/common/workouts/types';
import { getWorkoutPlanDuration } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';

/** Adds the exercise count and the duration as texts. Rests don't count as exercises. */
export const convertPlanWorkoutsForRendering = (workouts: readonly PlanWorkout[] = []) =>
  workouts.map((workout) => {
    const count = (workout.exercises ?? []).filter(({ recordType }) => recordType !== RECORD_TYPES.REST).length;
    return {
      ...workout,
      exerciseCount: strings.trainingPlanStrings.exerciseCount(count),
      duration: getWorkoutPlanDuration(workout),
    };
  });
export type RenderedWorkout = ReturnType<typeof convertPlanWorkoutsForRendering>[number];

/**
 * Returns the texts for a workout, and whether to show the link icon. Trainers see it on video workouts, because these
 * can be changed only in their master program.
 */
export const getWorkoutPlanViewConfig = (
  { name, type, exerciseCount, duration }: RenderedWorkout,
  isTrainer: boolean,
) => {
  const isVideo = type === WorkoutType.WorkoutVideo;
  return { title: name, subTitle: isVideo ? duration : exerciseCount, showVideoWorkoutLink: isVideo && isTrainer };
};

export const getWorkoutPlanSubtitle = ({ type, exerciseCount, duration }: RenderedWorkout) =>
  type === WorkoutType.WorkoutVideo ? duration : `${exerciseCount} · ${duration}`;
export const getWorkoutPlanSubtitleShort = ({ duration }: RenderedWorkout) => duration;
