/**
 * Holds the texts for viewing session credits and for giving them to clients. The gift part
 * follows one attempt: the form, the reasons to refuse the input, the confirmation and the result.
 * The result can be full, partial or unknown, and an unknown one leads to the question whether to
 * add the credits once more. If clients are also booked, Booked says for what.
 */
type Booked = 'appointment' | 'class';
/**
 * gift.partial uses this for each of its counts. partial(2, 1, 0, 'class') gives "2 clients got
 * credits and a place in the class." and, on the next line, "1 client got no credits." The
 * notBooked count of 0 is falsy, so filter(Boolean) drops its sentence.
 */
const clients = (count: number) => (count === 1 ? '1 client' : `${count} clients`);

/**
 * The limits quoted in gift.refusal are plain text. Changing a number there doesn't change what
 * the app accepts.
 */
export const sessionCredit = {
  title: 'Session Credits',
  book: 'BOOK',
  appointments: '1 on 1 Appointments',
  classes: 'Groups / Classes',
  paid: 'paid',
  added: 'added',
  doNotExpire: 'Do not expire',
  // The date is inserted as given, so format it for the reader first.
  expiring: (date: string) => `Expiring ${date}`,
  expired: (date: string) => `Expired ${date}`,
  credits: (count: number) => `${count} credit${count > 1 ? 's' : ''}`,
  unlimited: 'Unlimited',
  noExpiration: 'No expiration',
  noPurchase: 'No purchase',
  getExpiredText: (date: string) => `Expired on ${date}`,
  min: (minutes: number) => `${minutes} min`,
  videoCall: 'Video call',
  available: 'Available:',
  expires: 'Expires:',
  purchased: 'Purchased:',
  scheduled: 'Scheduled:',
  purchaseDate: 'Purchase date:',
  expirationDate: 'Expiration date:',
  availableToBook: 'Available to book:',
  gift: {
    title: 'Add Session Credits',
    client: 'CLIENT',
    clients: 'CLIENTS',
    selectEventType: 'Select event type',
    numOfSessionCredits: 'Number of session credits',
    enterNumOfSession: 'Enter number of sessions',
    expires: 'Expires',
    number: 'Number',
    enterNumber: 'Enter number',
    selectTimePeriod: 'Select time period',
    select: 'Select',
    expireOptions: { lastFor: 'Expires after', never: 'Do not expire' },
    units: { day: 'Days', week: 'Weeks', month: 'Months' },
    refusal: {
      title: 'Unable to add session credits',
      noSessions: 'missing number of sessions',
      noDuration: 'missing expiry duration',
      tooManySessions: 'Session credits must be less than 9999',
      tooLong: 'Session expiration must be less than 365 days, 52 weeks or 36 months.',
      invalid: 'invalid input',
    },
    noEventTypes: {
      title: 'No event types',
      owner: 'Go to your Settings in the web app and create event types.',
      trainer: 'Contact your business owner to create event types.',
    },
    confirmTitle: 'Are you sure you want to proceed?',
    confirm: 'This action cannot be edited or undone.',
    save: 'Save',
    noAccessTitle: "You don't have access",
    noAccess: 'Contact your business owner to give access for you to be able to add session credits.',
    error: 'Something went wrong. Please try again in a few minutes.',
    unconfirmedTitle: 'Not confirmed',
    unconfirmed: 'The credits may have been added. Save again, and the app looks for them first.',
    onceMoreTitle: 'Add credits once more?',
    // Asked when the outcome of an earlier attempt is unknown. If that attempt did succeed, adding
    // again gives the clients the credits twice, so the text must keep saying that they may have
    // arrived.
    onceMore: (time = '') =>
      `The credits that you sent before (${time}) weren't confirmed. They may have been added, or may still be.`,
    addOnceMore: 'Add',
    givenBeforeTitle: 'Credits added',
    // Unlike onceMore, this reports a known result, so the time is required.
    givenBefore: (time: string) => `You added them before (${time}). Nothing more was added.`,
    partialTitle: 'Session Credits',
    /**
     * Says how many clients got credits and how many didn't. `category` is set if the clients were also to be booked
     * for an appointment or a class.
     */
    partial: (given: number, failed: number, notBooked: number, category?: Booked) =>
      [
        given && `${clients(given)} got credits${category ? ` and a place in the ${category}` : ''}.`,
        notBooked && `${clients(notBooked)} got credits, but couldn't be booked.`,
        failed && `${clients(failed)} got no credits.`,
      ]
        .filter(Boolean)
        .join('\n'),
    // (' Yoga' without the space, 2) reads "clients booked into Yoga"; a count of 1 reads "the
    // client booked into Yoga".
    bookedTitle: (category: string, count: number) =>
      `Session credits added and ${count > 1 ? 'clients' : 'the client'} booked into ${category}`,
    booked: {
      class: 'Session credits were added and clients have been successfully booked into the class.',
      appointment: 'Session credits were added and the client has been successfully booked into the appointment',
    },
  },
};
