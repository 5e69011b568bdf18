import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Cardio: { screen: lazyScreen(() => import('./screens/Cardio'), 'Cardio') },
  CardioInputsData: {
    screen: lazyScreen(() => import('./screens/CardioInputsData'), 'CardioInputsData'),
    options: { title: 'Cardio' },
  },
  CardioTimerTracker: { screen: lazyScreen(() => import('./screens/CardioTimerTracker'), 'CardioTimerTracker') },
};
