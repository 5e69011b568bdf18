import { appointmentBadgeImages, bookNextAppointmentImages } from '@/feature/schedule/appointments/images';

/** Icons for sessions and purchases. */
export const sessionTrackingImages = {
  sessionCredit: bookNextAppointmentImages.sessionBalance,
  dollar: appointmentBadgeImages.paidSession,
  videoCall: appointmentBadgeImages.virtual,
};
