import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import type { AppointmentToOpen } from '@/feature/schedule/appointments/types';

export type AppointmentScreenName = typeof RouteNames.Appointment | typeof RouteNames.AppointmentScreenClient;

/**
 * Opens an appointment above the current screen, which may show another appointment. Without an id, opens the form for a new
 * appointment.
 */
export const showAppointment = (
  appointment: AppointmentToOpen,
  screen: AppointmentScreenName = RouteNames.Appointment,
) =>
  navigateTo(
    screen,
    { ...appointment, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } },
    `appointment/${appointment.id ?? `new ${appointment.eventCategory ?? ''}`.trim()}`,
  );
