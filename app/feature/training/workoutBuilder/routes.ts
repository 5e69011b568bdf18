import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutBuilder: {
    screen: lazyScreen(() => import('./screens/WorkoutBuilder'), 'WorkoutBuilder'),
    // A swipe would leave the workout without a question.
    options: { gestureEnabled: false },
  },
};
