import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

// Disable the swipe gesture, because it would close the screen without asking about the selected workouts.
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
