import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ExerciseDetails: {
    screen: lazyScreen(() => import('./screens/ExerciseDetails'), 'ExerciseDetails'),
    options: { title: 'Exercise' },
  },
  ExerciseVideo: {
    screen: lazyScreen(() => import('./screens/ExerciseVideo'), 'ExerciseVideo'),
    options: { title: 'Video' },
  },
};
