import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutTracker: {
    screen: lazyScreen(() => import('./screens/WorkoutTracker'), 'WorkoutTrackerWrapper'),
    // A swipe would leave the workout without a question.
    options: { gestureEnabled: false },
  },
};
