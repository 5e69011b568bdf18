import type { DailyWorkout } from '@/common/workouts/types';
import type { RequestService } from '@/core/server/RequestService';
import type { RootState, Services } from '@/core/store/state';
import { DailyWorkoutService, type KnownWorkout } from '@/feature/training/workoutTracker/service';

type Known = Omit<KnownWorkout, 'userID'> & Pick<DailyWorkout, 'userID'>;

/** A day's workout as the server has it by now: of the client in view, where it doesn't say whose it is. */
export const getLatest$ = (
  workout: Known,
  state: RootState,
  { dailyWorkoutService, User }: Pick<Services, 'dailyWorkoutService' | 'User'>,
) => dailyWorkoutService.getLatest$({ ...workout, userID: workout.userID ?? User.getClientContext(state) });

/** The same for a change, which reads in its user's name. */
export const getOwnLatest$ = (
  workout: Known,
  state: RootState,
  own: RequestService,
  { User }: Pick<Services, 'User'>,
) => getLatest$(workout, state, { User, dailyWorkoutService: new DailyWorkoutService(own) });
