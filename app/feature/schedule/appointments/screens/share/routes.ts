import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AppointmentShare: { screen: lazyScreen(() => import('./AppointmentShare'), 'AppointmentShare') },
  XolAppointmentShare: { screen: lazyScreen(() => import('./XolAppointmentShare'), 'XolAppointmentShare') },
};
