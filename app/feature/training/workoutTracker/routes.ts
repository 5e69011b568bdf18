import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutTracker: {
    screen: lazyScreen(() => import('./screens/WorkoutTracker'), 'WorkoutTrackerWrapper'),
    // The screen asks before it closes. The swipe gesture would skip this question.
    options: { gestureEnabled: false },
  },
};
