type Booked = 'appointment' | 'class';
const clients = (count: number) => (count === 1 ? '1 client' : `${count} clients`);

export const sessionCredit = {
  title: 'Session Credits',
  book: 'BOOK',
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
    noAccessTitle: "You don't have access",
    noAccess: 'Contact your business owner to give access for you to be able to add session credits.',
    error: 'Something went wrong. Please try again in a few minutes.',
    partialTitle: 'Session Credits',
    /** Without a booking it is only about the credits. */
    partial: (given: number, failed: number, notBooked: number, category?: Booked) =>
      [
        given && `${clients(given)} got credits${category ? ` and a place in the ${category}` : ''}.`,
        notBooked && `${clients(notBooked)} got credits, but couldn't be booked.`,
        failed && `${clients(failed)} got no credits.`,
      ]
        .filter(Boolean)
        .join('\n'),
    bookedTitle: (category: string, count: number) =>
      `Session credits added and ${count > 1 ? 'clients' : 'the client'} booked into ${category}`,
    booked: {
      class: 'Session credits were added and clients have been successfully booked into the class.',
      appointment: 'Session credits were added and the client has been successfully booked into the appointment',
    },
  },
};
