import { selectors } from '@/common/navigation/navigationService';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RootState } from '@/core/store/state';
import { isCallOver } from '@/feature/community/videoCall/selectors';
import { selectEditableState } from '@/feature/training/workoutTracker/selectors';

/** On these the clock runs, or somebody is on the line. */
const inProgress = [
  RouteNames.CardioTimerTracker,
  RouteNames.VideoCall,
  RouteNames.WorkoutInterval,
  RouteNames.WorkoutVideo,
] satisfies RouteName[];

/** Would a link take the user away from unfinished work? */
export const checkProgressRoute = (state: RootState) => {
  const name = selectors.currentScreenName();
  const params = selectors.currentScreenParams();
  if (name === RouteNames.WorkoutTracker) return Boolean(params && selectEditableState(params.workoutId, state));
  if (name === RouteNames.FMS) return Boolean(params?.edit);
  // A conversation may lie over it.
  return inProgress.some(
    (one) =>
      (one === name || selectors.isScreenInRoutes(one)()) && !(one === RouteNames.VideoCall && isCallOver(state)),
  );
};
