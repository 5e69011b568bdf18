import { map } from 'rxjs';
import { isMovedAway } from '@/common/workouts/isMovedAway';
import { workoutStatus } from '@/common/workouts/types';
import { changesOf } from '@/core/server/mergeEdit';
import type { RootState, Services } from '@/core/store/state';
import { getOwnLatest$ } from '@/feature/training/workoutTracker/getLatest';
import type { DayChange } from '@/feature/training/workoutTracker/service';
import { completeStats } from '@/feature/training/workoutTracker/stats/completeStats';
import { editableToWorkout } from '@/feature/training/workoutTracker/stats/editableToWorkout';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/**
 * Returns the workout without its results. Used if the version before the edit isn't known, for example after an update
 * of the app. All results then count as new.
 */
const withoutResults = ({ exercises, startTime, endTime, workDuration, intervalProgress, ...planned }: WorkoutToSave) =>
  planned;

/** Returns the workout as it was before the client's changes. */
export const getUnedited = (workout: WorkoutToSave, { workout: { data, edit } }: RootState) =>
  edit[workout.id]?.seen ?? data.byId[workout.id]?.[0] ?? withoutResults(workout);

const toComparable = (workout: WorkoutToSave) => editableToWorkout([completeStats(workout)])[0];

/**
 * Returns the changes that the client has made to a workout. The exercises are always included, because the server looks for
 * new records in them.
 */
export const changeResults = (
  workout: WorkoutToSave,
  state: RootState,
  services: Pick<Services, 'calendarService' | 'dailyWorkoutService' | 'User'>,
  before: WorkoutToSave = getUnedited(workout, state),
): DayChange => {
  const [seen, edited] = [before, workout].map(toComparable);
  const { trackingStats, ...changed } = changesOf(seen, edited);
  const names = Object.keys(changed) as (keyof typeof changed)[];
  return {
    read$: (own) => getOwnLatest$(workout, state, own, services).pipe(map(toComparable)),
    edit: { seen, edited },
    toSent: (merged) => ({
      ...Object.fromEntries(names.map((name) => [name, merged[name]])),
      ...(merged.status === workoutStatus.scheduled && isMovedAway(edited, merged) && { date: edited.date }),
      id: merged.id,
      userID: merged.userID,
      exercises: merged.exercises?.length ? merged.exercises : null,
    }),
  };
};
