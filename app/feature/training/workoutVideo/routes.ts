/*
 * Registers the video workout screen, with its module imported on demand through `lazyScreen`.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutVideo: {
    screen: lazyScreen(() => import('./screens/WorkoutVideo'), 'WorkoutVideo'),
    options: { title: 'Video workout' },
  },
};
