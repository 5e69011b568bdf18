import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

// A swipe would lose what was chosen.
const options = { gestureEnabled: false };

export const routes: RouteTable = {
  ImportMasterProgram: {
    screen: lazyScreen(() => import('./screens/ImportMasterProgram'), 'ImportMasterProgram'),
    options,
  },
  ImportMasterWorkout: {
    screen: lazyScreen(() => import('./screens/ImportMasterWorkout'), 'ImportMasterWorkout'),
    options,
  },
};
