import { map } from 'rxjs';
import type { Look } from '@/core/server/types';
import type { RootState, Services } from '@/core/store/state';

type Copy = {
  name: string;
  trainingPlanID: number;
  userID: number;
  /** It stands beside another one of its name, so that a number follows. */
  isRenamed?: boolean;
};

/** Of a workout that is copied into a phase: it is there under its name. */
export const lookForCopy = (
  { name, trainingPlanID, userID, isRenamed = false }: Copy,
  { planWorkouts }: RootState,
  { trainingPlanService }: Pick<Services, 'trainingPlanService'>,
): Look<unknown, number[]> => ({
  mark: planWorkouts.byId[trainingPlanID]?.data?.map(({ id }) => id) ?? [],
  find$: (known) => {
    const isNamed = (found: string) => (isRenamed ? found !== name && found.startsWith(name) : found === name);
    return trainingPlanService
      .getWorkoutDefList$(userID, trainingPlanID, undefined, undefined, undefined, 'lastModified')
      .pipe(map(({ data }) => data.workouts.find((one) => isNamed(one.name) && !known.includes(one.id))));
  },
});
