// About: appointments, classes

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { openAppointment, setAppointmentSelfBookDate } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome, untilQuiet } from './journey';
import { workday } from './today';

after(closeBrowser);

/**
 * The order of the two names must match the order of the people in the array.
 */
const [CLARA, TARA] = [people.fullClient, people.trainer].map(({ profile }) => profile.id);
/**
 * Gives an hour of the workday in the form that appointments use for startDate, so that the two
 * can be compared directly. For example, at(0) is the start of that day.
 */
const at = (hour: number) => convertToUtc(workday.hour(hour));

/** Signs in as Clara with one session credit, and without other appointments on that day. */
const enter = async ({ page, open, sandbox }: Journey, look: 'classic' | 'redesigned') => {
  const { business, requests } = sandbox;
  // Keeps what starts before the workday or from the next midnight on. The other days stay filled,
  // because the tests copy appointments from them.
  business.appointments = business.appointments.filter(
    ({ startDate }) => startDate < at(0) || startDate >= convertToUtc(workday.add(1, 'day')),
  );
  const credits = business.sessionCredits.filter(
    ({ userID, appointmentTypeID, expires }) =>
      userID === CLARA && appointmentTypeID === 1 && (!expires || expires > at(0)),
  );
  // The first matching credit gets 1 and the others 0, so the total is exactly 1 however many the
  // seed contains. The objects belong to the sandbox, so leftToPayWith later sees what a booking
  // takes or a cancellation gives back.
  credits.forEach((credit, index) => {
    credit.amount = index ? 0 : 1;
  });
  await open(`fullClient&look=${look}`);
  await untilHome(page);
  if (look === 'redesigned') await page.getByText('Got it!').click();
  await skipHints(page, CLARA);
  return {
    press: (name: string | RegExp) => page.getByRole('button', { name }).last().click(),
    answer: async (title: string | RegExp, button: string) => {
      const dialog = page.getByRole('alertdialog', { name: title });
      await dialog.getByRole('button', { name: button, exact: true }).click();
      // Waits until the dialog is gone, so the next press can't land on one of its buttons.
      await dialog.waitFor({ state: 'detached' });
    },
    // Reads the sandbox and not the screen, and counts appointments of the workday with Clara as
    // the first attendee. The array is read anew on each call, because enter itself has replaced
    // it.
    booked: () =>
      business.appointments.filter(
        ({ startDate, attendents }) => startDate >= at(0) && startDate < at(23) && attendents?.at(0)?.userID === CLARA,
      ),
    leftToPayWith: () => credits.reduce((sum, { amount }) => sum + amount, 0),
    statuses: (path: string) => requests.filter((request) => request.path === path).map(({ status }) => status),
  };
};

test('a client books with the last credit after a conflict, changes the time without a credit, and cancels', () =>
  journey(async (opened) => {
    const { page, sandbox } = opened;
    const { press, answer, booked, leftToPayWith, statuses } = await enter(opened, 'redesigned');
    const openTypes = async () => {
      await page.getByTestId('test:id/add_menu_add').click();
      await page.getByRole('button', { name: 'Appointment', exact: true }).click();
      await page.getByText('Book & Reserve').waitFor();
    };
    await openTypes();
    await page.getByRole('button', { name: /Personal training.*1 session left/ }).click();
    await press(/^Date:/);
    const day = page.locator(`[data-testid*="${workday.format('YYYY-MM-DD')}"]`).last();
    // The workday can fall in the next month, which the date picker shows only after a press on
    // its next button.
    if (!(await day.isVisible())) await press(/next/i);
    await day.click();

    await press('9:00 AM');
    // Another appointment of Tara's is copied to 9 o'clock after the app has already offered that
    // time. The app can't know of it, so the booking is refused by the sandbox and not by the
    // form.
    const [other] = sandbox.business.appointments.filter(({ userID }) => userID === TARA);
    sandbox.business.appointments.push({ ...other, id: 1, attendents: [], startDate: at(9), endDate: at(10) });
    await press('Book');
    await answer('Unable to book appointment', 'OK');
    // After the refusal, the time can't be chosen again, and nothing is selected that could be
    // booked.
    await page.getByRole('button', { name: '9:00 AM', disabled: true }).waitFor();
    assert.ok(await page.getByRole('button', { name: 'Book', exact: true }).isDisabled());

    await press('10:00 AM');
    // The delay keeps the first request open while the other taps arrive. All three clicks are
    // made in one call inside the page, without the waits that Playwright would put between them.
    sandbox.faults.delay = 400;
    await page.getByRole('button', { name: 'Book', exact: true }).evaluate((button: HTMLElement) => {
      for (let tap = 0; tap < 3; tap += 1) button.click();
    });
    // The refused booking at 9 o'clock is the first entry, so a second one means that the 10
    // o'clock booking has been answered.
    await until(() => statuses(appointmentPaths.selfBook).length > 1);
    sandbox.faults.delay = 0;

    // Both screens have closed, and show the current data when they open again.
    await openTypes();
    await page.getByRole('button', { name: /Personal training.*0 sessions left/ }).click();
    await page.getByText('You have no session credits left').waitFor();
    assert.equal(await page.getByRole('button', { name: 'Book', exact: true }).count(), 0);
    // One refusal and one success: the three taps have led to a single request.
    assert.deepEqual(statuses(appointmentPaths.selfBook), [406, 200]);
    await press('Close');
    await press('Back');

    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByText('10:00 AM Personal training').first().waitFor({ state: 'attached' });
    const [{ id }] = booked();
    await send(page, openAppointment({ id }));
    await press('More options');
    await press('Reschedule appointment');
    await press('11:00 AM');
    await press('Reschedule');
    await page.getByText('11:00 AM – 12:00 PM').waitFor();
    // The client has no credit left at this point, so the move to 11 o'clock shows that a new time
    // costs nothing. The old time must be gone too, or there would be two entries.
    assert.deepEqual(
      booked().map(({ startDate }) => startDate),
      [at(11)],
    );

    await press('More options');
    await press('Cancel appointment');
    await answer('Cancel this appointment?', 'Yes');
    await until(() => !booked().length, 'it is cancelled');
    await page.getByText('11:00 AM Personal training').waitFor({ state: 'detached' });
    // Cancelling gives back the credit that the booking took, so the total goes from 0 to 1 again.
    assert.equal(leftToPayWith(), 1);
  }));

test("a successful booking is never shown as failed, and isn't booked and paid twice", () =>
  journey(async (opened) => {
    const { page, sandbox } = opened;
    const { press, answer, booked, leftToPayWith } = await enter(opened, 'redesigned');
    await page.getByTestId('test:id/add_menu_add').click();
    await press('Appointment');
    await press(/Personal training.*1 session left/);
    // Sets the day directly, since the first test already goes through the date picker.
    await send(page, setAppointmentSelfBookDate({ date: workday.format('YYYY-MM-DD') }));
    await press('10:00 AM');
    const { faults, requests } = sandbox;
    // The sandbox carries out the first booking, but its response doesn't reach the app.
    faults.lose = { [appointmentPaths.selfBook]: 1 };
    // The check in the client's calendar fails too.
    faults.refuse = { [calendarPaths.getList]: { status: 500 } };
    // Empties the shared array in place, so the count below starts at the next press. Requests
    // made while the calendar was loading would otherwise be included.
    requests.length = 0;
    await press('Book');
    // Waits for at least two failed calendar requests before the fault is lifted, so the app
    // really is left without an answer about the booking.
    await until(() => requests.filter(({ path }) => path.endsWith(calendarPaths.getList)).length > 1);
    faults.refuse = {};
    await answer('Not confirmed', 'OK');
    await page.getByRole('button', { name: '10:00 AM', disabled: true }).waitFor();
    await page.getByText('You have no session credits left').waitFor();
    // One appointment and no credit left: the booking happened once and was paid once, although
    // the app couldn't confirm it at first.
    assert.deepEqual([booked().length, leftToPayWith()], [1, 0]);
  }));

test('a client changes the time from the menu, and can only request a cancellation after the time limit', () =>
  journey(async (opened) => {
    const { page, sandbox } = opened;
    const { press, answer, booked } = await enter(opened, 'classic');
    const { business } = sandbox;
    const training = business.appointments.find(
      ({ appointmentType, attendents }) => appointmentType?.appointmentTypeID === 1 && attendents?.[0].userID === CLARA,
    );
    assert.ok(training);
    // The appointment keeps its location, although Clara usually trains elsewhere.
    const riverside = 4;
    // On this weekday Tara works at Riverside only, from 15 to 19 o'clock. 4:00 PM is therefore
    // offered only if the app asks for the location of the appointment.
    business.workingHours[TARA][workday.day()] = [{ locationID: riverside, from: 15, to: 19 }];
    business.appointments.push({ ...training, id: 1, startDate: at(9), endDate: at(10), locationID: riverside });
    await send(page, openAppointment({ id: 1 }));
    await press('More');
    await press('Reschedule appointment');
    await press('4:00 PM');
    // In the classic look, the second press on the time completes the change. There is no separate
    // press on a Reschedule button, as there is in the redesigned look.
    await press('4:00 PM');
    await page.getByText('4:00 PM – 5:00 PM').waitFor();
    // The new time is shown before the appointment has been reloaded.
    await untilQuiet(opened);

    // The time limit for cancelling has changed since the appointment was loaded.
    const [moved] = booked();
    // The limit becomes 720 hours, so an appointment less than 30 days away can no longer be
    // cancelled by the client. The type is replaced by a copy because the appointment shares it
    // with the one it was made from, which keeps its own limit.
    moved.appointmentType = { ...moved.appointmentType!, selfCancelHours: 24 * 30 };
    await press('More');
    await press('Cancel appointment');
    await answer('Cancel this appointment?', 'Yes');
    await answer('Your cancellation request has been sent.', 'OK');
    await page.getByRole('tab').first().waitFor();
    // The client has sent a request and not cancelled, so the appointment must still be there.
    assert.equal(booked().length, 1);

    // Opened again, the appointment comes with the new limit, and the app explains it instead of
    // sending a request.
    await send(page, openAppointment({ id: 1 }));
    await press('More');
    await press('Cancel appointment');
    await page.getByText('The time for self-cancellation has expired.').waitFor();
  }));

mainWay('a member cancels a class of the club', () =>
  journey(async ({ page, open, sandbox }) => {
    const member = people.clubClient.profile.id;
    // Refers to booked before its declaration, which works because it is called only after the
    // assignment. It looks at the appointment found at the start, so the result is false once the
    // member is no longer among its attendees.
    const isThere = () => booked?.attendents?.some(({ userID }) => userID === member);
    const booked = sandbox.business.appointments.find(
      ({ startDate, attendents }) =>
        startDate > convertToUtc(new Date()) && attendents?.some(({ userID }) => userID === member),
    );
    assert.ok(booked);
    await open('clubClient&look=classic');
    await untilHome(page);
    await send(page, openAppointment({ id: booked.id }));
    await page.getByRole('button', { name: 'More' }).last().click();
    await page.getByRole('button', { name: 'Cancel class' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
    await page.getByRole('tab').first().waitFor();
    assert.equal(isThere(), false);
  }),
);
