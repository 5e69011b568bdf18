import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

// Disables the swipe back, because it would skip the question about unsaved changes.
const options = { gestureEnabled: false };

export const routes: RouteTable = {
  WaterIntake: { screen: lazyScreen(() => import('./screens/WaterIntake'), 'WaterIntake'), options },
  WaterIntakeHistory: {
    screen: lazyScreen(() => import('./screens/WaterIntakeHistory'), 'WaterIntakeHistory'),
    options,
  },
};
