import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutTracker: {
    screen: lazyScreen(() => import('./screens/WorkoutTracker'), 'WorkoutTrackerWrapper'),
    // Disable the swipe gesture, because it would close the screen without asking about unsaved results.
    options: { gestureEnabled: false },
  },
};
