import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  // The general appointment screen. It loads the appointment and then shows the view for clubs.
  AppointmentScreenClient: { screen: lazyScreen(() => import('../Appointment'), 'Appointment') },
};
