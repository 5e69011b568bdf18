import type { DailyWorkout } from '@/common/workouts/types';
import type { RequestService } from '@/core/server/RequestService';
import type { RootState, Services } from '@/core/store/state';
import { DailyWorkoutService, type KnownWorkout } from '@/feature/training/workoutTracker/service';

type Known = Omit<KnownWorkout, 'userID'> & Pick<DailyWorkout, 'userID'>;

/** Loads the latest version of a day's workout. If the workout has no `userID`, uses the selected client. */
export const getLatest$ = (
  workout: Known,
  state: RootState,
  { dailyWorkoutService, User }: Pick<Services, 'dailyWorkoutService' | 'User'>,
) => dailyWorkoutService.getLatest$({ ...workout, userID: workout.userID ?? User.getClientContext(state) });

/**
 * Like `getLatest$`, but sends its request through `own`, so that all requests of a change belong to the same signed-in user.
 */
export const getOwnLatest$ = (
  workout: Known,
  state: RootState,
  own: RequestService,
  { User }: Pick<Services, 'User'>,
) => getLatest$(workout, state, { User, dailyWorkoutService: new DailyWorkoutService(own) });
