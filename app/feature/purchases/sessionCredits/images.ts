import { appointmentBadgeImages, bookNextAppointmentImages } from '@/feature/schedule/appointments/images';

/** Beside what clients have paid for. */
export const sessionTrackingImages = {
  sessionCredit: bookNextAppointmentImages.sessionBalance,
  dollar: appointmentBadgeImages.paidSession,
  videoCall: appointmentBadgeImages.virtual,
};
