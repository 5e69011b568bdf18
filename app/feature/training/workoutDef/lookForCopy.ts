import { map } from 'rxjs';
import type { Look } from '@/core/server/types';
import type { RootState, Services } from '@/core/store/state';

type Copy = { name: string; trainingPlanID: number; userID: number };

/** Of a workout that is copied into a phase: it is there under its name, which gets a number where both are kept. */
export const lookForCopy = (
  { name, trainingPlanID, userID }: Copy,
  { planWorkouts }: RootState,
  { trainingPlanService }: Pick<Services, 'trainingPlanService'>,
): Look<unknown, number[]> => ({
  mark: planWorkouts.byId[trainingPlanID]?.data?.map(({ id }) => id) ?? [],
  find$: (known) =>
    trainingPlanService
      .getWorkoutDefList$(userID, trainingPlanID, undefined, undefined, undefined, 'lastModified')
      .pipe(map(({ data }) => data.workouts.find((one) => one.name.startsWith(name) && !known.includes(one.id)))),
});
