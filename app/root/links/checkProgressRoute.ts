import { selectors } from '@/common/navigation/navigationService';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RootState } from '@/core/store/state';
import { isCallOver } from '@/feature/community/videoCall/selectors';
import { selectEditableState } from '@/feature/training/workoutTracker/selectors';

const { CardioTimerTracker, FMS, VideoCall, WorkoutInterval, WorkoutTracker, WorkoutVideo } = RouteNames;

/** A conversation may lie over it. */
const isOpen = (name: RouteName) => selectors.isScreenInRoutes(name)();

/** Would a link take the user away from unfinished work, or from somebody who is on the line? */
export const checkProgressRoute = (state: RootState) => {
  const name = selectors.currentScreenName();
  const params = selectors.currentScreenParams();
  if (name === WorkoutTracker) return Boolean(params && selectEditableState(params.workoutId, state));
  if (name === FMS) return Boolean(params?.edit);
  return (
    isOpen(CardioTimerTracker) ||
    isOpen(WorkoutInterval) ||
    // One that is only looked at can't be finished.
    (isOpen(WorkoutVideo) && !selectors.screenParams(WorkoutVideo)()?.viewOnly) ||
    (isOpen(VideoCall) && !isCallOver(state))
  );
};
