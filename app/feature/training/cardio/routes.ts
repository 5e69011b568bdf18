import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Cardio: { screen: lazyScreen(() => import('./screens/Cardio'), 'Cardio') },
  CardioInputsData: {
    screen: lazyScreen(() => import('./screens/CardioInputsData'), 'CardioInputsData'),
    // Leaving it asks first, which an iPhone's swipe wouldn't.
    options: { title: 'Cardio', gestureEnabled: false },
  },
  CardioTimerTracker: { screen: lazyScreen(() => import('./screens/CardioTimerTracker'), 'CardioTimerTracker') },
};
