import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

// A swipe would leave without asking about what isn't saved.
const options = { gestureEnabled: false };

export const routes: RouteTable = {
  WaterIntake: { screen: lazyScreen(() => import('./screens/WaterIntake'), 'WaterIntake'), options },
  WaterIntakeHistory: {
    screen: lazyScreen(() => import('./screens/WaterIntakeHistory'), 'WaterIntakeHistory'),
    options,
  },
};
