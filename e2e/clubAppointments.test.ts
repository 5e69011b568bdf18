// About: appointments

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { clubAppointmentPaths } from '@/feature/schedule/appointments/paths';
import { closeBrowser, journey, mainWay, skipHints, until } from './journey';
import { workday } from './today';

// Registered at the top level, so it runs once after both tests have ended, not between them.
after(closeBrowser);

const MIA = people.clubClient.profile.id;
/**
 * Takes an hour of the workday and returns it in UTC. The result is compared with startDate
 * directly by < and >, so both need the same form.
 */
const at = (hour: number) => convertToUtc(workday.hour(hour));

mainWay(
  'a member books with the last session after a conflict, changes the time, cancels, and pays if no session is left',
  () =>
    journey(async ({ page, open, sandbox }) => {
      const { business, requests, faults } = sandbox;
      // Empties the workday, so that the times picked below are free and booked() finds nothing
      // but what this test books. An appointment that starts exactly at 0:00 or 23:00 is removed
      // too.
      business.appointments = business.appointments.filter(({ startDate }) => startDate < at(0) || startDate > at(23));
      const { sessions } = business.clubAppointmentTypes[0];
      // One session is enough for one booking. The variable refers to the sandbox's own object, so
      // the check after the cancellation reads the current balance.
      sessions[MIA] = 1;
      const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
      // Waiting for the dialog to go keeps the next press from reaching a button while the dialog
      // is still there.
      const answer = async (title: string, button: string) => {
        const dialog = page.getByRole('alertdialog', { name: title });
        await dialog.getByRole('button', { name: button, exact: true }).click();
        await dialog.waitFor({ state: 'detached' });
      };
      const statuses = () =>
        requests.filter(({ path }) => path === clubAppointmentPaths.selfBook).map(({ status }) => status);
      // Filters anew on each call, because the appointments change while the test runs. The
      // appointment of user 900 has no attendents and is therefore not counted.
      const booked = () =>
        business.appointments.filter(
          ({ startDate, attendents }) => startDate > at(0) && startDate < at(23) && attendents?.[0]?.userID === MIA,
        );

      await open('clubClient&look=redesigned');
      await page.getByText('Got it!').click();
      await skipHints(page, MIA);
      await page.getByText('1 session left').waitFor();
      await press('See More');
      await page.getByRole('button', { name: /Personal training.*Available Sessions: 1/ }).click();
      await press(/^Date:/);
      const day = page.locator(`[data-testid*="${workday.format('YYYY-MM-DD')}"]`).last();
      // The calendar may open on a page without the workday, such as near the end of a month. One
      // step forward is enough for that.
      if (!(await day.isVisible())) await press(/next/i);
      await day.click();
      await page.getByText('Please select a trainer').waitFor();
      await page.getByRole('radio', { name: 'Nora Vale' }).click();

      await press('9:00 AM');
      const [other] = business.appointments;
      // The time is taken after 9:00 AM was selected, so the app still offers it and learns of the
      // conflict from the response to Book.
      business.appointments.push({ ...other, id: 1, userID: 900, attendents: [], startDate: at(9), endDate: at(10) });
      await press('Book');
      await answer('Could not book appointment', 'OK');
      await page.getByRole('button', { name: '9:00 AM' }).waitFor({ state: 'detached' });
      // The rejected time is gone and no other one is selected yet, so there is nothing to book.
      assert.ok(await page.getByRole('button', { name: 'Book', exact: true }).last().isDisabled());

      await press('10:00 AM');
      // The delay keeps the first request under way, so that the other taps come before its
      // response.
      faults.delay = 400;
      await page
        .getByRole('button', { name: 'Book', exact: true })
        .last()
        .evaluate((button: HTMLElement) => {
          // The clicks run in one go inside the page. Playwright's own click would wait for the
          // button to be ready between them, and the test would no longer cover a quick triple
          // tap.
          for (let tap = 0; tap < 3; tap += 1) button.click();
        });
      // The conflict has already left one status, so a second one means that the booking was
      // answered.
      await until(() => statuses().length > 1);
      faults.delay = 0;
      const popup = page.getByRole('alertdialog', { name: 'Appointment Booked' });
      await popup.getByText('10:00 AM – 11:00 AM, 60 Minutes').waitFor();
      await popup.getByRole('button', { name: 'OK' }).click();
      await page.getByText('0 sessions left').first().waitFor();
      // 406 is the conflict and 200 the booking. If more than one of the three taps had sent a
      // request, there would be a further status.
      assert.deepEqual(statuses(), [406, 200]);

      await page.getByRole('tab', { name: 'Calendar' }).click();
      await page.getByText('10:00 AM Personal training').click();
      await press('RESCHEDULE APPOINTMENT');
      await press('11:30 AM');
      await press('Reschedule');
      await answer('Appointment Rescheduled', 'OK');
      await page.getByText('11:30 AM – 12:30 PM').waitFor();
      // Exactly one start is expected, so the appointment has moved from 10:00 to 11:30 and no
      // copy is left at the old time.
      assert.deepEqual(
        booked().map(({ startDate }) => startDate),
        [convertToUtc(workday.hour(11).minute(30))],
      );

      await press('CANCEL APPOINTMENT');
      await answer('Cancel this appointment?', 'Yes');
      await page.getByText('11:30 AM Personal training').waitFor({ state: 'detached' });
      await until(() => !booked().length);
      // The balance went from 1 to 0 with the booking, and the cancellation has returned the
      // session.
      assert.equal(sessions[MIA], 1);

      await page.getByRole('tab', { name: 'Home' }).click();
      await page.getByText('1 session left').waitFor();
      await press(/Book Sports massage/);
      await page.getByRole('radio', { name: 'Ivo Castell' }).click();
      await press('Location: Harbour Club East Pier');
      await press('Harbour Club Old Town');
      await page.getByRole('radio', { name: 'Ruth Amberly' }).click();
      await press('11:00 AM');
      await press('Book');
      // Reads the filter from the app's store in the page. It can be unset until the app has moved
      // on to the shop, which is why the reads below use optional chaining.
      const filter = () => page.evaluate(() => globalThis.quillmoorStore.getState().xolShop.shopServicesFilter);
      await until(async () => (await filter())?.serviceName === 'Sports massage');
      assert.equal((await filter())?.externalTrainerID, 'T902');
      // Still the conflict and the first booking: without a session for the massage, the app sends
      // no booking request.
      assert.equal(statuses().length, 2);
    }),
);

test('an appointment type without trainers can be booked, also at the last time on a small phone', () =>
  journey(async ({ page, open, sandbox: { business, requests } }) => {
    business.appointments = business.appointments.filter(({ startDate }) => startDate < at(0) || startDate > at(23));
    const [type] = business.clubAppointmentTypes;
    // Changes the sandbox's type in place before the app loads it. It is free, so no session has
    // to be set up for the member.
    Object.assign(type, { trainers: [], isFree: true, name: 'Sauna', duration: 30 });
    // With the shift ending at 22 and a duration of 30 minutes, the last possible start is 21:30,
    // the 9:30 PM pressed below.
    business.clubTrainers[0].shifts[0].to = 22;
    await page.setViewportSize({ width: 375, height: 667 });
    await open('clubClient&look=redesigned');
    await page.getByText('Got it!').click();
    await skipHints(page, MIA);
    const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
    await press('See More');
    await press(/^Sauna/);
    await press(/^Date:/);
    const day = page.locator(`[data-testid*="${workday.format('YYYY-MM-DD')}"]`).last();
    if (!(await day.isVisible())) await press(/next/i);
    await day.click();
    await press('9:30 PM');
    await press('Book');
    await page.getByRole('alertdialog', { name: 'Appointment Booked' }).waitFor();
    const { body } = requests.filter(({ path }) => path === clubAppointmentPaths.selfBook)[0];
    // The time sent is 21:30 of the workday in UTC. No trainer may be sent, as the type has none.
    assert.deepEqual(
      [body.appointmentTime, body.externalTrainerID],
      [convertToUtc(workday.hour(21).minute(30)), undefined],
    );
  }));
