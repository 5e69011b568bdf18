/** What only the business's own appointments say. The rest stands in `appointmentTexts`. */
export const appointmentStrings = {
  editor: {
    details: 'DETAILS',
    notes: 'NOTES',
    notesPlaceholder: 'Tap here to add notes',
    type: 'Type',
    noType: 'No appointment type',
    // Puts the name in round brackets after a fixed marker, so a deleted type called Massage reads
    // "[DELETED] - (Massage)". The name goes in unchanged. Marker and brackets belong to the
    // displayed text, so code that needs the plain name must keep it separately instead of cutting
    // it out of this string.
    deletedType: (name: string) => `[DELETED] - (${name})`,
    selectType: { appointment: 'Select appointment type', class: 'Select class type' },
    location: 'Location',
    noLocation: 'No location',
    startDate: 'Date',
    startTime: 'Time',
    duration: 'Duration',
    busy: 'Your personal calendar has an event at this time.',
    newTitle: { appointment: 'New appointment', class: 'New class' },
  },
  action: { title: 'Action', paid: 'Uses a session credit', videoCall: 'Video call', phoneCall: 'Phone call' },
  personalOverBookingDialog: {
    title: 'You are busy at this time',
    description: 'Your personal calendar has an event at this time. Do you want to book the appointment anyway?',
    no: 'No',
    yes: 'Yes',
  },
  phoneCallError: {
    invalidPhone: 'This client has no phone number that can be called.',
    unableToOpen: 'The call could not be started.',
  },
  videoCallUnavailable: {
    title: 'Video calls are not available',
    owner: 'Switch on video coaching for your business in the web app to book video calls.',
    trainer: 'Please ask the owner of your business to switch on video coaching.',
  },
  checkInFinal: 'Your check-in can no longer be canceled.',
  typesNotFetched: {
    title: 'Unable to fetch appointment types from server',
    message: 'Please double check you connection and try again',
  },
  /** What else it says stands in `appointmentTexts.xolAppointmentShare`. */
  share: { title: 'Share appointment', noTypes: 'There is no appointment that clients can book themselves.' },
  attendance: { booked: 'Booked', checkedIn: 'Checked in', mark: 'Mark as attended', all: 'Select all' },
  /** The redesigned screens on which clients book for themselves. */
  bookNextAppointment: {
    bookAndReserve: 'Book & Reserve',
    // Expects whole minutes and converts nothing: 90 gives "90 mins", not an hour and a half. A
    // duration held in seconds or milliseconds must be divided before the call, and fractions
    // appear as they are passed.
    duration: (minutes: number) => `${minutes} mins`,
    // Only a count of exactly 1 takes the singular: 1 gives "1 session left", while 0 gives "0
    // sessions left" and 5 gives "5 sessions left". Zero is worded like any other number, so a
    // screen that wants a different message for a client without credits has to test for it before
    // calling.
    availableCredits: (count: number) => `${count} ${count === 1 ? 'session' : 'sessions'} left`,
    freeSession: 'Free session',
    noAppointmentsAvailable: 'No appointments available',
    timeSlotInputTitle: 'Time slot',
    trainerInputTitle: 'Trainer',
    book: 'Book',
    reschedule: 'Reschedule',
  },
  appointmentCancelReason: {
    header: { cancel: 'Cancel', title: 'Cancellation reason', submit: 'Submit' },
    reasonLabel: 'Why was it canceled?',
    reason: {
      spam: 'It was spam',
      conflict: 'I had another appointment',
      alreadyMet: 'I have already met this person',
      other: 'Other',
      unknown: 'Unknown',
    },
    note: { label: 'Note', placeholder: 'Tell us more' },
    caption: 'Your answer helps us to improve bookings. The client does not see it.',
    discardDialog: { title: 'Discard your answer?', cancel: 'Cancel', discard: 'Discard' },
  },
};
