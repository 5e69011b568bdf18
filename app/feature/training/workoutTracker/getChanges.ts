import { layWorkout } from '@/common/workouts/layWorkout';
import type { DailyWorkout } from '@/common/workouts/types';
import { changesOf } from '@/core/requests/layOver';
import type { RootState } from '@/core/store/state';
import type { SentWorkout } from '@/feature/training/workoutTracker/service';
import { completeStats } from '@/feature/training/workoutTracker/stats/completeStats';
import { editableToWorkout } from '@/feature/training/workoutTracker/stats/editableToWorkout';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/** An edit that an older version has begun doesn't tell what the user has found. Then all of it counts as theirs. */
const getSeen = ({ id }: WorkoutToSave, { workout: { data, edit } }: RootState) =>
  edit[id] ? edit[id].seen : data.byId[id]?.[0];

/**
 * What is sent of a workout that was done: what the client has changed, laid over what others have written meanwhile. Its
 * exercises go along in any case, since the server finds new records in them.
 */
export const getChanges = (workout: WorkoutToSave, latest: DailyWorkout, state: RootState): SentWorkout => {
  const [seen, edited, fresh] = editableToWorkout(
    [getSeen(workout, state) ?? latest, workout, latest].map(completeStats),
  );
  const laid = layWorkout(seen, edited, fresh);
  const changed = Object.keys(changesOf(seen, edited)).map((name) => [name, laid[name as keyof WorkoutToSave]]);
  const { trackingStats, ...fields }: Partial<WorkoutToSave> = Object.fromEntries(changed);
  return {
    ...fields,
    id: latest.id,
    userID: latest.userID,
    exercises: laid.exercises?.length ? laid.exercises : null,
  };
};
