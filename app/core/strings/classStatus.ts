/**
 * Holds short labels for a class's booking and waitlist states.
 */
export const classStatus = {
  booked: 'Booked',
  soldOut: 'Sold Out',
  onWaitlist: 'On Waitlist',
  joinWaitlist: 'Join Waitlist',
  book: 'Book',
};
