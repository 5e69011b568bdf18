/** What the client does: book a new appointment, or move an existing one. */
type BookingAction = 'book' | 'reschedule';

export const appointmentSelfBooking = {
  nullscreenTitle: 'No appointment available',
  nullscreenDescription:
    'There is no appointment available for self-booking. Please contact your trainer for further assistance.',
  noCreditTitle: 'Insufficient appointment credit',
  noCreditDescription:
    'You do not have enough credit to book this appointment. Please contact your trainer for further assistance.',
  noAvailabilityTitle: 'No available time slots for this appointment',
  noAvailabilityDescription: 'Please select another day.',
  // 1 gives "1 minute" and 45 gives "45 minutes". 0 gives an empty text, so no duration of zero is
  // shown.
  duration: (minutes: number) => (minutes ? `${minutes} minute${minutes > 1 ? 's' : ''}` : ''),
  // 1 gives "1 hour" and 24 gives "24 hours".
  selfCancelPolicy: (hours: number) =>
    `You can cancel or reschedule ${hours} ${hours === 1 ? 'hour' : 'hours'} before the appointment starts.`,
  noCancelPolicy: 'You will not be able to cancel or reschedule this appointment once it is booked.',
  confirmBooking: 'CONFIRM',
  // The action itself becomes part of the text: 'reschedule' gives "Unable to reschedule
  // appointment". Renaming a value of `BookingAction` therefore changes what the client reads,
  // here and in the description.
  bookingErrTitle: (action: BookingAction) => `Unable to ${action} appointment`,
  bookingErrDescription: (action: BookingAction) => `To ${action} the appointment contact your trainer`,
  rescheduleFailed: 'Please double check you connection and try again',
  trainer: 'Trainer',
  // This text and the next two state the same limit in different units. None of them converts the
  // number, so the caller has to choose the unit: 120 reads "120 minutes" here, not 2 hours.
  xolSelfCancelMinutes: (minutes: number) => `You can cancel ${minutes} minutes before the appointment starts.`,
  xolSelfCancelHours: (hours: number) =>
    `You can cancel ${hours} ${hours === 1 ? 'hour' : 'hours'} before the appointment starts.`,
  // 1 gives "1 day" and 2 gives "2 days".
  xolSelfCancelDays: (days: number) =>
    `You can cancel ${days} ${days === 1 ? 'day' : 'days'} before the appointment starts.`,
};
