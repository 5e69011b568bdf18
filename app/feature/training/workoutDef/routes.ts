import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WorkoutDef: { screen: lazyScreen(() => import('./screens/WorkoutDef'), 'WorkoutDef') },
};
