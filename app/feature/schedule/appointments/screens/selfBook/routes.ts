import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  AppointmentsSelfBook: { screen: lazyScreen(() => import('./AppointmentsSelfBook'), 'AppointmentsSelfBook') },
  AppointmentSelfBookSlots: {
    screen: lazyScreen(() => import('./AppointmentSelfBookSlots'), 'AppointmentSelfBookSlots'),
    options: { title: 'Book an appointment' },
  },
};
