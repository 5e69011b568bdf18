import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  WaterIntake: { screen: lazyScreen(() => import('./screens/WaterIntake'), 'WaterIntake') },
  WaterIntakeHistory: { screen: lazyScreen(() => import('./screens/WaterIntakeHistory'), 'WaterIntakeHistory') },
};
