import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Cardio: { screen: lazyScreen(() => import('./screens/Cardio'), 'Cardio') },
  CardioInputsData: {
    screen: lazyScreen(() => import('./screens/CardioInputsData'), 'CardioInputsData'),
    // The form asks before it closes. The swipe gesture of an iPhone would skip this question.
    options: { title: 'Cardio', gestureEnabled: false },
  },
  CardioTimerTracker: { screen: lazyScreen(() => import('./screens/CardioTimerTracker'), 'CardioTimerTracker') },
};
