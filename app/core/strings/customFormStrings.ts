/**
 * Holds the wording for check-in forms: the reminder, the page of a single form, and the error
 * when one can't be moved in the calendar.
 */
export const customFormStrings = {
  skip: 'Skip',
  skipNow: 'Skip Now',
  fill: 'Fill',
  alert: {
    title: 'Time to check in!',
    message: "Let your trainer know how you're feeling and progressing.",
  },
  dailyCustomFormPage: {
    delete: 'Delete',
    checkInForm: 'Check-in Form',
    scheduled: 'Scheduled',
    completed: 'Completed',
  },
  calendar: {
    unableToMove: 'Unable to move form',
  },
};
