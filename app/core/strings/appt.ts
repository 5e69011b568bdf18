/**
 * Holds the wording for viewing, booking, moving, canceling and refunding calendar events. Some
 * entries are plain texts, others are tables with one wording per kind of event, and a few are
 * functions that build a sentence from their arguments. The nouns below feed the functions about
 * missing types, and their keys also define the kinds those functions accept. Nothing here keeps
 * state, so the entries can be read in any order.
 */
const nouns = {
  appointment: 'appointment',
  class: 'class',
  externalBooking: 'external booking',
};

/**
 * Derived from the keys of `nouns`, so a kind added there is accepted by the functions below at
 * once. The tables inside `appt` are not tied to this type and have to be extended by hand.
 */
type EventCategory = keyof typeof nouns;

/**
 * The tables by kind don't all cover the same kinds. The cancel question and both refund tables
 * include `externalBooking`, but those about video calls have only `appointment` and `class`. A
 * value of type `EventCategory` can therefore index the first group directly, while the second
 * needs external bookings ruled out beforehand.
 */
export const appt = {
  apply: 'Apply',
  cancel: 'Cancel',
  delete: 'Delete',
  yes: 'Yes',
  no: 'No',
  discardText: 'Discard entered data?',
  joinNow: 'JOIN NOW',
  others: 'Others',
  readMore: 'Read more',
  threeDots: '...',
  close: 'Close',

  instructor: 'INSTRUCTOR',
  notesSectionTitle: 'NOTES',
  showCompleteList: 'Show complete list',
  smallCheckedIn: 'Checked in',
  checkIn: 'CHECK IN',
  cancelCheckIn: 'CANCEL CHECK-IN',
  checkInError: 'You can’t check in at this time.',

  errorMissingClient: 'No client selected',
  errorUnableToOpen: 'Unable to open',
  errorGone: 'This appointment has been canceled.',
  errorUnableToSave: 'Unable to save',
  errorMove: 'Unable to move',
  errorDeleteEvent: 'Unable to cancel',
  errorDeleteEventPermission: 'You do not have permission to cancel this event.',
  errorDeleteEventInProgress: 'This event is already in progress.',
  errorUnableToBookAppointment: 'Unable to book appointment',
  errorUnableToBookGeneralMessage: 'Please try again later.',
  unableToBookClass: 'Unable to view class',
  youCanViewOnlyClassesThatYouOwn: 'You can view only classes that you own.',
  unableToViewAppointment: 'Unable to view appointment',
  noPrivilegeToAccessThisAppointmentData: 'No privilege to access this appointment data.',
  OneOnOneSwitchErrorTitle: 'Unable to change client',
  OneOnOneSwitchErrorDescription: 'This appointment could not be booked for the new client.',
  sendOffer: 'Send Offer',
  // Without an argument this gives "No appointment types"; `externalBooking` gives "No external
  // booking types". The default replaces only `undefined`.
  errorNoTypesTitle: (category: EventCategory = 'appointment') => `No ${nouns[category]} types`,
  // For the owner, who is told to create the type. With `class` it ends in "your first class
  // type."
  errorNoTypesOwner: (category: EventCategory = 'appointment') =>
    `Head into the web app to create your first ${nouns[category]} type.`,
  // The counterpart for a trainer, who is sent to the owner instead. It takes the same kinds and
  // the same default as the owner's text, so both can follow one title.
  errorNoTypesTrainer: (category: EventCategory = 'appointment') =>
    `Please ask the owner of your business to create ${nouns[category]} types.`,

  videoCallButtonText: 'Join video call',
  errorVideoCallFlagOff: 'Video calls are not available.',
  errorCallNotStarted: 'You can join the video call five minutes before the scheduled start time.',
  errorCallExpired: {
    appointment: 'This appointment has already passed.',
    class: 'This class has already passed.',
  },
  errorOnlyAttendant: {
    appointment: 'Only the trainer of this appointment can join the video call.',
    class: 'Only the trainer of this class can join the video call.',
  },
  errorNoAttendee: {
    appointment: 'Add a client to this appointment to start the video call.',
    class: 'Add a client to this class to start the video call.',
  },
  errorNoCreditOwner: 'You do not have enough video credits for this call.',
  errorNoCreditTrainer: 'Your business does not have enough video credits for this call. Please contact the owner.',
  errorNoCreditClient: 'This video call is not available. Please contact your trainer.',
  videoCoachingErrorByClientTitle: {
    appointment: 'Unable to book appointment',
    class: 'Unable to book class',
  },
  videoCoachingErrorByClientDescription: 'Video calls are not available. Please contact your trainer.',

  confirmAppointmentCancel: {
    appointment: 'Cancel this appointment?',
    class: 'Cancel this class?',
    externalBooking: 'Cancel this booking?',
  },
  // Takes one finished string, so several names must be joined before the call. With no names the
  // text would end right after the colon.
  bookedMeanwhile: (names: string) => `Booked in the meantime: ${names}`,
  // The time has to be formatted already and read well after "on": "Friday at 10:00" gives "Moved
  // in the meantime: it is on Friday at 10:00".
  movedMeanwhile: (time: string) => `Moved in the meantime: it is on ${time}`,
  pastSelfCancelError: 'The time for self-cancellation has expired. Please contact your trainer to cancel.',
  pastSelfRescheduleError: 'The time for rescheduling has expired. Please contact your trainer to reschedule.',
  cancelRequestSent: 'Your cancellation request has been sent.',
  actionSheet: {
    cancelClass: 'Cancel class',
    cancel: 'Cancel',
  },
  cancelAlert: {
    title: 'Cancel this class?',
    yes: 'Yes',
    no: 'No',
  },

  refund: 'Refund',
  doNotRefund: 'Do not refund',
  refundTitle: {
    appointment: 'Refund session credits?',
    class: 'Refund session credits?',
    externalBooking: 'Refund session credits?',
  },
  refundDescription: {
    appointment: 'The clients paid for this appointment with session credits.',
    class: 'The clients paid for this class with session credits.',
    externalBooking: 'The clients paid for this booking with session credits.',
  },

  /** The title above `paidErrorDescription`, for a guest who can become a member. */
  paidErrorForProspect: (isClass: boolean) => `This ${isClass ? 'class' : 'appointment'} is for members only`,
  // Picks between an invitation and a refusal. The two flags are positional and both boolean, so
  // the compiler won't notice if they are swapped.
  paidErrorDescription: (isClass: boolean, canJoin: boolean) => {
    // Joining is checked first and makes `isClass` irrelevant: classes and appointments share the
    // invitation, which names neither. A test in `counted.test.ts` relies on both results being
    // equal.
    if (canJoin) {
      return 'Ready to join our community? Tap the button below to explore our membership options and find the perfect fit for you!';
    }
    // The refusal uses the noun twice, so it is chosen once to keep both places alike.
    const noun = isClass ? 'class' : 'appointment';
    return `Sorry, this ${noun} is not available for your membership type. Please contact your club if you want to book this ${noun}.`;
  },
};
