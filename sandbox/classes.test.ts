/*
 * Calls the handlers of `api` directly, each time as a chosen account, and checks their answers
 * and the stored data. `open` prepares the data and the function `as`, which selects the account.
 * The first test follows one place of a full class from a cancellation to the next booking, so its
 * steps depend on their order. The second test reads one day in two pages.
 */
import { dayjs } from '@/common/dates/dayjs';
import { findAClassPaths as paths } from '@/feature/schedule/classes/paths';
import type { Call } from './api';
import { findClass } from './seed/classes';
import { api, createBusiness } from './world';

/* The end-to-end tests rely on the sandbox's rules for booking classes. */

const open = () => {
  // Each test gets its own business, so that bookings in one don't change the counts in another.
  const business = createBusiness(1);
  const push = jest.fn();
  // Returns a function that sends requests as the account with this key. `push` is shared by all
  // accounts of a test, so one mock records the notifications that any of them causes.
  const as = (key: string) => {
    const account = business.accounts.find((one) => one.key === key);
    return (path: string, body: object): any => {
      const handler = api[path] as (call: Call) => unknown;
      // The account's own id is the default for `userID`, and a test can override it in `body`.
      return handler({
        business,
        account,
        push,
        send: jest.fn(),
        body: { userID: account?.id, ...body },
      } as unknown as Call);
    };
  };
  return { business, push, as };
};

test('a cancellation frees a place, and a member on the waiting list is notified and can book it', () => {
  const { business, push, as } = open();
  const [mia, paul] = [as('clubClient'), as('prospect')];
  const { externalID, externalApplicationID, appointmentID } = findClass(business, 'Rhythm Ride', 1);
  const wanted = { externalApplicationID, eventID: externalID };
  // A function, because the class must be fetched again after each step.
  const seen = () => mia(paths.getClassByID, { externalApplicationID, externalID });
  expect(seen()).toMatchObject({ clientCount: 16, maxClients: 16, waitlistID: expect.any(String) });
  // Being on the waiting list gives no right to a place while the class is full.
  expect(() => mia(paths.bookClass, wanted)).toThrow(expect.objectContaining({ code: 7101 }));

  paul(paths.cancelClass, { classID: appointmentID });
  const action = { action: 'waitlistToFreeSpot.calendar', externalEventID: externalID, externalApplicationID };
  // The first push tells the instructor about the cancellation.
  expect(push.mock.calls.slice(1)).toEqual([[[21], expect.objectContaining({ action })]]);
  const { id } = mia(paths.bookClass, wanted);
  // The count is back at 16 because the freed place is taken again, and the booking has removed
  // the member from the waiting list.
  expect(seen()).toMatchObject({ clientCount: 16, isBooked: true, bookedClassID: id, waitlistID: undefined });
  // The cancelled attendee is gone from the shared appointment, and only the new one is in it. The
  // other 15 participants are just a number.
  expect(business.appointments.find((one) => one.id === id)?.attendents).toMatchObject([{ userID: 21 }]);
  // The app may repeat a request without a response. That must not book a second place.
  expect(() => mia(paths.bookClass, wanted)).toThrow();
  expect(seen().clientCount).toBe(16);
});

test('the pages of a day contain each class once, also one that ends after midnight', () => {
  const { as } = open();
  const day = dayjs().add(1, 'day');
  // The range ends with the day, so the class that ends after midnight is only partly inside it.
  const [startDate, endDate] = [day.startOf('day'), day.endOf('day')].map((one) => one.format('YYYY-MM-DD HH:mm:ss'));
  const filter = { startDate, endDate, locationIDs: [], externalTrainerID: '', classTypesIDs: [], timeOfDay: null };
  const ask = (start: number) =>
    as('clubClient')(paths.getAvailableClasses, { ...filter, externalApplicationID: 'HC-771', start, count: 5 });
  const pages = [ask(0), ask(5)];
  const names = pages.flatMap(({ classes }) => classes.map((one: any) => one.className));
  expect(names.at(-1)).toBe('Midnight Stretch');
  // As many different names as the total means that no class is repeated or lost between the
  // pages. This works only while the classes of that day have different names and fit into two
  // pages of five.
  expect([new Set(names).size, pages[1].hasMore]).toEqual([pages[0].total, false]);
});
