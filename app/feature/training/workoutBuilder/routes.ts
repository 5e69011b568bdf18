import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutBuilder: {
    screen: lazyScreen(() => import('./screens/WorkoutBuilder'), 'WorkoutBuilder'),
    // Disable the swipe gesture, because it would close the screen without asking about unsaved changes.
    options: { gestureEnabled: false },
  },
};
