import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { EVENT_CATEGORY, type EventCategory } from '@/feature/schedule/appointments/types';

export const bookedImages = {
  booked: require('@/assets/made/appointments/booked.png'),
  day: require('@/assets/made/appointments/bookedDay.png'),
  time: require('@/assets/made/appointments/bookedTime.png'),
  place: require('@/assets/made/appointments/bookedPlace.png'),
};

export const appointmentImages = {
  checked: require('@/assets/made/appointments/icDayscheckmark.png'),
  addClient: require('@/assets/made/appointments/addClient.png'),
  appointment: require('@/assets/made/appointments/scheduled-apptSession.png'),
  scheduledClass: require('@/assets/made/appointments/scheduled-classSession.png'),
  externalBooking: require('@/assets/made/appointments/externalEvent.png'),
  checkedIn: require('@/assets/made/appointments/icCheckedIn.png'),
  addAppointment: addMenuImages.appointment,
  addGroupClass: addMenuImages.addGroupClass,
  outlinedVideoCall: require('@/assets/made/appointments/outlinedVideoCall.png'),
  inPerson: require('@/assets/made/appointments/inPerson.png'),
  phone: require('@/assets/made/appointments/phone.png'),
};

/** The badges of an appointment type: it is a video call, it takes a session credit, or clients can book it. */
export const appointmentBadgeImages = {
  virtual: require('@/assets/made/appointments/virtual.png'),
  paidSession: require('@/assets/made/appointments/paidSession.png'),
  selfBooking: require('@/assets/made/appointments/selfBooking.png'),
};

export const bookNextAppointmentImages = {
  time: require('@/assets/made/appointments/time.png'),
  sessionBalance: require('@/assets/made/appointments/sessionBalance.png'),
};

/** The icons of the redesigned screens. Components set the tint colour of all except the check-in mark. */
export const appointmentReimagineImages = {
  virtual: appointmentBadgeImages.virtual,
  down_arrow: require('@/assets/made/appointmentsReimagine/down_arrow.png'),
  right_arrow: require('@/assets/made/appointmentsReimagine/right_arrow.png'),
  calendar: require('@/assets/made/appointmentsReimagine/calendar.png'),
  calendar_outlined: require('@/assets/made/appointmentsReimagine/calendar_outlined.png'),
  close: require('@/assets/made/appointmentsReimagine/close.png'),
  closeButton: require('@/assets/made/appointmentsReimagine/closeButton.png'),
  time: bookNextAppointmentImages.time,
  sessionBalance: bookNextAppointmentImages.sessionBalance,
  location: require('@/assets/made/appointmentsReimagine/location.png'),
  noProfile: require('@/assets/made/appointmentsReimagine/icProfile.png'),
  checkedIn: appointmentImages.checkedIn,
  trainer: require('@/assets/made/appointmentsReimagine/trainer.png'),
  timeSlot: require('@/assets/made/appointmentsReimagine/timeSlot.png'),
};

/** The pictures at the top of the redesigned screens. */
const backdropImages = {
  appointment: require('@/assets/made/appointments/backdrop.png'),
  class: require('@/assets/made/appointments/classBackdrop.png'),
};
export const getBackdrop = (category?: EventCategory) =>
  category === EVENT_CATEGORY.CLASS ? backdropImages.class : backdropImages.appointment;

/** Returns the picture at the top of an appointment's screen. */
export const getAppointmentImage = (category?: EventCategory) => {
  if (category === EVENT_CATEGORY.CLASS) return appointmentImages.scheduledClass;
  return category === EVENT_CATEGORY.EXTERNAL_BOOKING
    ? appointmentImages.externalBooking
    : appointmentImages.appointment;
};
