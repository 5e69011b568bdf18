import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ListRecurringServicesScreen: {
    screen: lazyScreen(() => import('./screens/ListRecurringServicesScreen'), 'ListRecurringServicesScreen'),
  },
  DetailRecurringScreen: {
    screen: lazyScreen(() => import('./screens/DetailRecurringScreen'), 'DetailRecurringScreen'),
  },
  CancelRecurringServiceScreen: {
    screen: lazyScreen(() => import('./screens/CancelRecurringServiceScreen'), 'CancelRecurringServiceScreen'),
  },
  CancelationConfirmScreen: {
    screen: lazyScreen(() => import('./screens/CancelationConfirmScreen'), 'CancelationConfirmScreen'),
  },
};
