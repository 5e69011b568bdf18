import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AppointmentSync: { screen: lazyScreen(() => import('./screens/AppointmentSync'), 'AppointmentSync') },
};
