/*
 * Calls the handlers in `api` directly, without a server, as two accounts that work on the same
 * business with different unit headers. The client saves weights in pounds, the trainer reads and
 * saves them in kilograms, and the client reads them again.
 */
import { WorkoutType } from '@/common/workouts/types';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import type { Call } from './api';
import { type PlannedItem, planOf } from './seed/calendar';
import { keep } from './units';
import { api, createBusiness } from './world';

test("a weight that a client entered in pounds doesn't change when a trainer with kilograms saves the workout", () => {
  const business = createBusiness(1);
  const as = (key: string, unitWeight: string) => {
    const account = business.accounts.find((one) => one.key === key);
    const headers = { units: JSON.stringify({ unitWeight }) };
    return (path: string, body: object): any =>
      (api[path] as (call: Call) => unknown)({ business, account, headers, body, push: jest.fn() } as unknown as Call);
  };
  const [clara, tara] = [as('fullClient', 'lbs'), as('trainer', 'kg')];
  const isDone = ({ type, status }: PlannedItem) => type === WorkoutType.WorkoutRegular && status === 'tracked';
  const ids = [planOf(business, 11).find(isDone)?.id];
  const read = (ask: typeof clara) => ask(dailyWorkoutPaths.get, { ids }).dailyWorkouts[0];
  const stats = () => read(clara).exercises.flatMap((exercise: any) => exercise.stats);

  const seen = read(clara);
  seen.exercises[0].stats[0].weight = 105;
  seen.exercises[0].stats[1].weight = 110;
  clara(dailyWorkoutPaths.set, { dailyWorkouts: [seen] });
  const byTrainer = read(tara);
  // 105 pounds are stored as about 47.6272 kilograms, which the trainer sees rounded.
  expect(byTrainer.exercises[0].stats[0].weight).toBe(47.63);
  byTrainer.exercises[0].stats[1].weight = 50;
  tara(dailyWorkoutPaths.set, { dailyWorkouts: [byTrainer] });
  // The trainer sent back 47.63 untouched. Converting that rounded number would give 105.01
  // pounds, so this passes only if the stored value was kept.
  expect(stats()[0].weight).toBe(105);
  // `keep(1, 'lbs')` is the size of a pound in kilograms, so 50 kilograms are expected as about
  // 110.23 pounds.
  expect(stats()[1].weight).toBeCloseTo(50 / keep(1, 'lbs'), 2);
});
