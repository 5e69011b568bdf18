import { lazyScreen } from '@/common/navigation/lazyScreen';
import { getInterpolator } from '@/common/navigation/transitions';
import { type RouteTable, TRANSITION_TYPES } from '@/common/navigation/types';
import { routes as cancelReason } from '@/feature/schedule/appointments/screens/cancelReason/routes';
import { routes as club } from '@/feature/schedule/appointments/screens/club/routes';
import { routes as clubBooking } from '@/feature/schedule/appointments/screens/clubBooking/routes';
import { routes as selfBook } from '@/feature/schedule/appointments/screens/selfBook/routes';
import { routes as share } from '@/feature/schedule/appointments/screens/share/routes';

export const routes: RouteTable = {
  Appointment: { screen: lazyScreen(() => import('./screens/Appointment'), 'Appointment') },
  AppointmentBookedPopup: {
    screen: lazyScreen(() => import('./screens/AppointmentBookedPopup'), 'AppointmentBookedPopup'),
    options: {
      presentation: 'transparentModal',
      gestureEnabled: false,
      cardStyleInterpolator: getInterpolator(TRANSITION_TYPES.FADE),
    },
  },
  ...cancelReason,
  ...club,
  ...clubBooking,
  ...selfBook,
  ...share,
};
