import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

// The swipe gesture would skip the question before the selection is lost.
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
