// About: classes

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { resumeApp } from '@/core/appState/actions';
import { strings } from '@/core/strings/strings';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { findAClassPaths as paths } from '@/feature/schedule/classes/paths';
import { formatClassTime } from '@/feature/schedule/classes/times';
import { isBookedBy, wait } from '../sandbox/classBooking';
import { findClass } from '../sandbox/seed/classes';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const MIA = people.clubClient.profile.id;

/**
 * The hints are skipped after the home screen has appeared, so that they don't cover the buttons
 * that the tests press.
 */
const enter = async ({ page, open }: Journey, look: string) => {
  await open(`clubClient&look=${look}`);
  await untilHome(page);
  await skipHints(page, MIA);
};
/**
 * Earlier screens can still be in the document with buttons of the same name, so the last one is
 * pressed.
 */
const pressIn = (page: Page) => (name: string) => page.getByRole('button', { name, exact: true }).last().click();
const answerIn = (page: Page) => async (title: string, button: string) => {
  const dialog = page.getByRole('alertdialog', { name: title });
  await dialog.getByRole('button', { name: button, exact: true }).click();
  // A dialog that is still closing could be mistaken for the next one, so its removal is awaited.
  await dialog.waitFor({ state: 'detached' });
};

for (const look of ['classic', 'redesigned']) {
  test(`a member books a class, cancels, joins the waiting list and leaves it: ${look}`, () =>
    journey(async (it) => {
      const { page, sandbox, errors } = it;
      const { business, requests, faults } = sandbox;
      const { openClassAction } = look === 'classic' ? classActions : xolClassActions;
      const [press, answer] = [pressIn(page), answerIn(page)];
      const show = ({ externalID, externalApplicationID }: (typeof business.classes)[number]) =>
        send(page, openClassAction(externalID, externalApplicationID));
      // The heading of the class disappears when its screen is closed, which the app does by
      // itself after a booking or a cancellation.
      const closed = (name: string) => page.getByRole('heading', { name, exact: true }).waitFor({ state: 'detached' });
      // Reads the calendar from the store of the app, not from the screen. As one string, it can
      // be searched for the name of a class wherever that is kept in the data.
      const calendar = () => page.evaluate(() => JSON.stringify(globalThis.quillmoorStore.getState().calendar.data));

      await enter(it, look);
      const vinyasa = findClass(business, 'Sunrise Vinyasa', 1);
      await show(vinyasa);
      // Slower responses keep the first booking unfinished while the other two taps arrive.
      faults.delay = 400;
      await page
        .getByRole('button', { name: 'AGREE AND BOOK' })
        .last()
        .evaluate((button: HTMLElement) => {
          for (let tap = 0; tap < 3; tap += 1) button.click();
        });
      await answer('Class Booked', 'OK');
      faults.delay = 0;
      await closed('Sunrise Vinyasa');
      // Requests are counted instead of bookings, because a second request could be refused and
      // leave no trace in the class.
      assert.equal(requests.filter(({ path }) => path === paths.bookClass).length, 1);
      await until(async () => (await calendar()).includes('Sunrise Vinyasa'));

      // First the club's time limit for cancelling has passed, then it hasn't.
      const { type } = vinyasa;
      // The class is tomorrow, far less than 1000 hours away, so the limit has passed. A new type
      // object is assigned instead of changing the old one, which leaves other holders of that
      // object alone and makes it easy to put back.
      vinyasa.type = { ...type, cancelHours: 1000 };
      await show(vinyasa);
      await press('CANCEL BOOKING');
      await answer('Cancel this class?', 'Yes');
      await answer('Unable to cancel class booking', 'OK');
      assert.ok(isBookedBy(business, vinyasa, MIA));
      // The refusal leaves the class open, so the second attempt starts from the same screen with
      // the original limit.
      vinyasa.type = type;
      await press('CANCEL BOOKING');
      await answer('Cancel this class?', 'Yes');
      await closed('Sunrise Vinyasa');
      assert.ok(!isBookedBy(business, vinyasa, MIA));
      await until(async () => !(await calendar()).includes('Sunrise Vinyasa'));

      const later = findClass(business, 'Rhythm Ride', 2);
      await show(later);
      await press('JOIN WAITLIST');
      await closed('Rhythm Ride');
      // The list must contain Mia exactly once. A class without a waiting list gives undefined
      // here and fails as well.
      assert.deepEqual(
        later.waitlist?.entries.map(({ userID }) => userID),
        [MIA],
      );
      await show(later);
      await press(look === 'classic' ? 'LEAVE' : 'LEAVE WAITLIST');
      await answer('Leave waitlist?', 'Leave');
      await closed('Rhythm Ride');
      // Leaving must empty the list but keep it, as undefined wouldn't equal an empty array.
      assert.deepEqual(later.waitlist?.entries, []);
      assert.deepEqual(
        errors.filter((text) => !text.includes('406')),
        [],
      );
    }));

  test(`a member books a place that became free after a kill of the app: ${look}`, () =>
    journey(async (it) => {
      const { page, join, sandbox, errors } = it;
      const { business } = sandbox;
      await enter(it, look);
      // The rest of the class is a copy, so it serves for the identifiers only. The booking is
      // checked further down on a class that is looked up again.
      const { appointmentID = 0, ...ride } = findClass(business, 'Rhythm Ride', 1);
      const paul = await join('prospect');
      // Paul's cancellation frees the place, and Mia's page, which is already open, has to
      // announce it.
      await send(paul, classActions.cancelClassAction(appointmentID));
      await page.getByText('There is a free place in “Rhythm Ride”').waitFor();
      const { externalID: externalEventID, externalApplicationID } = ride;
      const action = { action: 'waitlistToFreeSpot.calendar', externalEventID, externalApplicationID };
      // The action is a JSON string inside another JSON object, so it is encoded twice, and then
      // once more for the address.
      const pressed = JSON.stringify({ data: { action: JSON.stringify(action) } });
      // Loading the address starts the app again without the state it had in memory, so the class
      // has to be opened from the notification alone.
      await page.goto(`${sandbox.url}/?pressed=${encodeURIComponent(pressed)}`);
      await page.getByText('YOU ARE ON THE WAITLIST').waitFor();
      await pressIn(page)('AGREE AND BOOK');
      await answerIn(page)('Class Booked', 'OK');
      assert.ok(isBookedBy(business, findClass(business, 'Rhythm Ride', 1), MIA));
      assert.deepEqual(
        errors.filter((text) => !text.includes('406')),
        [],
      );
    }));

  test(`an open class is updated by its club, and nobody is booked for a time that they haven't seen: ${look}`, () =>
    journey(async (it) => {
      const { page, sandbox } = it;
      const { business } = sandbox;
      const { openClassAction } = look === 'classic' ? classActions : xolClassActions;
      const ride = findClass(business, 'Rhythm Ride', 2);
      const { externalID, externalApplicationID } = ride;
      // Mia is put on the waiting list before she opens the app, so the class appears with that
      // status from the start.
      wait(ride, MIA);
      await enter(it, look);
      await send(page, openClassAction(externalID, externalApplicationID));
      await page.getByText('YOU ARE ON THE WAITLIST').waitFor();
      const book = page.getByRole('button', { name: 'AGREE AND BOOK' }).last();
      // count doesn't wait, so the text about the waiting list is awaited first. Otherwise a
      // button that is simply not drawn yet would pass.
      assert.equal(await book.count(), 0);

      // The notification about a free place opens the class that is already open.
      ride.others -= 1;
      await send(page, classActions.openClassAction(externalID, externalApplicationID, 'openClassDetails'));
      await book.waitFor();

      for (const end of ['startDate', 'endDate'] as const) {
        // Both ends move by 25 minutes, so the length stays the same: 10:00 to 11:00 becomes 10:25
        // to 11:25. The times are stored in UTC and must be read as such, or the local offset
        // would be added to the shift.
        ride[end] = dayjs.utc(ride[end]).add(25, 'minute').format('YYYY-MM-DD HH:mm:ss');
      }
      // The screen shows local time, so the new start is converted before it is formatted.
      const time = formatClassTime({ date: dayjs.utc(ride.startDate).local() });
      // The screen still shows the old time at this moment. The booking must be turned down, and
      // the new time displayed, before the member can agree to it.
      await book.click();
      await page.getByText(strings.dialogs.changedMeanwhile).waitFor();
      await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
      await page.getByText(time).first().waitFor();
      assert.ok(!isBookedBy(business, ride, MIA));

      ride.room = 'Roof';
      // Returning to the app loads the class again, which is how the new room gets to the screen.
      await send(page, resumeApp('active'));
      await page.getByText('Roof').first().waitFor();
      await book.click();
      // The second press books, and the confirmation has to name the new time.
      await page.getByRole('alertdialog', { name: 'Class Booked' }).getByText(time).waitFor();
    }));
}
