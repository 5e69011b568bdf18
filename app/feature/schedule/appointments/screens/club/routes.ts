import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  // It shows the club's as soon as it knows them, and waits for them in the same way.
  AppointmentScreenClient: { screen: lazyScreen(() => import('../Appointment'), 'Appointment') },
};
