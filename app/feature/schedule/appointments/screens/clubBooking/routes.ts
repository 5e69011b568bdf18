import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AppointmentListingScreen: {
    screen: lazyScreen(() => import('./AppointmentListingScreen'), 'AppointmentListingScreen'),
  },
  SelectSlotScreen: { screen: lazyScreen(() => import('./SelectSlotScreen'), 'SelectSlotScreen') },
};
