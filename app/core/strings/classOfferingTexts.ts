/** What the screens of classes say that clients book with their trainers. */
export const classOfferingTexts = {
  title: { inPerson: 'In-Person Classes', virtual: 'Virtual Classes' },
  seeAll: 'See All',
  seeMore: 'See More',
  see: 'See',
  more: 'More',
  alert: {
    unableToBookTitle: 'Unable to book the class',
    unableToBookGeneralDescription: 'Something went wrong. Please try again in a few minutes.',
  },
  seeAllDayNull: { title: 'No classes scheduled yet.', subtitle: 'There are no upcoming classes.' },
  // Expects a name that is ready for display. It is added unchanged after the abbreviation, so an
  // empty name would leave "w/ " standing alone.
  withOrganizer: (name: string) => `w/ ${name}`,
  buttonAction: {
    full: 'Full',
    book: 'Book',
    booked: 'Booked',
    notAvailable: 'Not Available',
    bookNow: 'Book Now',
  },
  virtual: 'Virtual',
  classDetails: 'Class Details',
  sessionCredits: 'SESSION CREDITS',
  available: 'Available',
  selfCancelPolicy1: 'You are able to cancel the class up to',
  // The middle of a sentence in three parts. Its neighbors have no space at the joints, so the
  // spaces on both sides here keep the words apart. With 24, the parts joined in order read "You
  // are able to cancel the class up to 24 h before the class starts." Trimming this part would run
  // the words together.
  selfCancelPolicy2: (hours: number) => ` ${hours} h `,
  selfCancelPolicy3: 'before the class starts.',
  noMoreFreeSlots: 'No more free slots.',
  bookingTimePassed: 'The time for booking this class has passed.',
  unableToBookForTrainer: 'You are viewing as a trainer and are unable to book this class on behalf of the client',
  // Counts in weeks, so a booking window held in days has to be converted first. The plural starts
  // above 1: 1 gives "1 week in advance", 2 gives "2 weeks in advance".
  windowBookingAdvancedWeeks: (weeks: number) =>
    `This class is available for booking ${weeks} week${weeks > 1 ? 's' : ''} in advance.`,
  /** Why the server has refused a booking. */
  selfBookError: {
    overlap: 'Unable to book the class because it overlaps with another appointment or class.',
    noSessionCredit:
      'Please purchase more sessions and try again to book the class. You can message your trainer to let them know.',
    full: 'Class is full.',
    outsideBookingWindow: 'The request falls outside the booking period for the class.',
    booked: 'Class already booked.',
    default: 'Something went wrong. Please try again in a few minutes.',
  },
  noClientAccess: 'No permission to access client',
  min: 'Min',
  enrolled: 'enrolled',
  classes: 'Classes',
};
