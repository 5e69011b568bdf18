import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutInterval: {
    screen: lazyScreen(() => import('./screens/WorkoutInterval'), 'WorkoutInterval'),
    options: { title: 'Workout' },
  },
};
