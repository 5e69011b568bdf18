import { showInfo } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import type { AppointmentType } from '@/feature/schedule/appointments/types';

const { bookingErrDescription, bookingErrTitle } = strings.appointmentSelfBooking;
const { videoCoachingErrorByClientDescription, videoCoachingErrorByClientTitle } = strings.appt;

/** Returns a message if clients can't book this type themselves, otherwise `undefined`. */
export const refuseBooking = (
  type: AppointmentType | undefined,
  isRescheduling: boolean,
  isVideoCoachingEnabled: boolean,
) => {
  if (!type || type.isPrivate) {
    const action = isRescheduling ? 'reschedule' : 'book';
    return showInfo(bookingErrTitle(action), bookingErrDescription(action));
  }
  return isVirtualAppointment(type) && !isVideoCoachingEnabled
    ? showInfo(videoCoachingErrorByClientTitle.appointment, videoCoachingErrorByClientDescription)
    : undefined;
};
