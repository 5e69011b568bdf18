import { map } from 'rxjs';
import type { Lookup } from '@/core/server/types';
import type { RootState, Services } from '@/core/store/state';

type Copy = {
  name: string;
  trainingPlanID: number;
  userID: number;
  /** True if the server adds a number to the name, because it is already used. */
  isRenamed?: boolean;
};

/**
 * If the response to a copy request got lost, checks whether the server has copied the workout into the phase.
 * Identifies the copy by its name.
 */
export const lookForCopy = (
  { name, trainingPlanID, userID, isRenamed = false }: Copy,
  { planWorkouts }: RootState,
  { trainingPlanService }: Pick<Services, 'trainingPlanService'>,
): Lookup<unknown, number[]> => ({
  mark: planWorkouts.byId[trainingPlanID]?.data?.map(({ id }) => id) ?? [],
  find$: (known) => {
    const isNamed = (found: string) => (isRenamed ? found !== name && found.startsWith(name) : found === name);
    return trainingPlanService
      .getWorkoutDefList$(userID, trainingPlanID, undefined, undefined, undefined, 'lastModified')
      .pipe(map(({ data }) => data.workouts.find((one) => isNamed(one.name) && !known.includes(one.id))));
  },
});
