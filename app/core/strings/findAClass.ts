export const findAClass = {
  unableToBookClass: {
    title: 'Unable to book the class',
    description: 'Please contact the front desk.',
  },
  lastStopTaken: {
    title: 'Sorry. The last spot was taken.',
    description: 'Once additional spots open up, you will receive a notification.',
  },
  unableToCancelClass: {
    title: 'Unable to cancel class booking',
    description: 'The time for self-cancellation has expired. Please contact the front-desk to cancel booking.',
  },
};
