import { selectors } from '@/common/navigation/navigationService';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RootState } from '@/core/store/state';
import { isCallOver } from '@/feature/community/videoCall/selectors';
import { selectEditableState } from '@/feature/training/workoutTracker/selectors';

const { CardioTimerTracker, FMS, VideoCall, WorkoutInterval, WorkoutTracker, WorkoutVideo } = RouteNames;

/** True if the screen is open, even if another screen, such as a conversation, is in front of it. */
const isOpen = (name: RouteName) => selectors.isScreenInRoutes(name)();

/** True if a link would interrupt unfinished work or a call. */
export const checkProgressRoute = (state: RootState) => {
  const name = selectors.currentScreenName();
  const params = selectors.currentScreenParams();
  if (name === WorkoutTracker) return Boolean(params && selectEditableState(params.workoutId, state));
  if (name === FMS) return Boolean(params?.edit);
  return (
    isOpen(CardioTimerTracker) ||
    isOpen(WorkoutInterval) ||
    // A workout that is only being viewed can't be finished, so it can be interrupted.
    (isOpen(WorkoutVideo) && !selectors.screenParams(WorkoutVideo)()?.viewOnly) ||
    (isOpen(VideoCall) && !isCallOver(state))
  );
};
