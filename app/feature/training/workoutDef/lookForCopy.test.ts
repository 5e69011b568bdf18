import { firstValueFrom, of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { lookForCopy } from '@/feature/training/workoutDef/lookForCopy';

/** The first workout existed before. The others were copied in the same import. */
const workouts = [
  { id: 1, name: 'Legs' },
  { id: 2, name: 'Legs and arms' },
  { id: 3, name: 'Core (2)' },
].map((workout): PlanWorkout => ({ ...workout, type: 'workoutRegular' }));

test.each([
  ['Legs', false, undefined],
  ['Legs and arms', false, 2],
  ['Core', true, 3],
  ['Core', false, undefined],
])('finds only a new copy of "%s", with a number if it was renamed (%s): %s', async (name, isRenamed, found) => {
  const state = stateOf('trainer', { planWorkouts: { allIds: [7], byId: { 7: { data: [workouts[0]], total: 1 } } } });
  const trainingPlanService: any = { getWorkoutDefList$: () => of({ data: { workouts } }) };
  const { find$, mark } = lookForCopy({ name, isRenamed, trainingPlanID: 7, userID: 11 }, state, {
    trainingPlanService,
  });
  expect(((await firstValueFrom(find$(mark as number[]))) as any)?.id).toBe(found);
});
