import assert from 'node:assert/strict';
import { after } from 'node:test';
import { DisplayDateDateFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { selfCancelAppointment } from '@/feature/schedule/appointments/actions';
import { classOfferingPaths as paths } from '@/feature/schedule/classOffering/paths';
import { closeBrowser, journey, mainWay, send, skipHints, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

for (const look of ['classic', 'redesigned']) {
  mainWay(`a client finds a class on the home screen and in the list, books, is rejected, and cancels: ${look}`, () =>
    journey(async ({ page, open, sandbox: { business, requests, faults }, errors }) => {
      const isClassic = look === 'classic';
      const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
      const answer = async (title: string) => {
        const dialog = page.getByRole('alertdialog', { name: title });
        await dialog.getByRole('button', { name: 'OK' }).click();
        await dialog.waitFor({ state: 'detached' });
      };
      // Booking closes a few hours before a class.
      const { selfBookingWindowMinHours = 0 } = business.groups[10].settings ?? {};
      const next = (name: string, hours = 0) => {
        const from = dayjs()
          .add(selfBookingWindowMinHours + hours, 'hour')
          .utc()
          .format('YYYY-MM-DD HH:mm:ss');
        const found = business.appointments
          .filter(({ appointmentType, startDate }) => appointmentType?.name === name && startDate > from)
          .toSorted((one, other) => one.startDate.localeCompare(other.startDate));
        assert.ok(found[0]);
        return found[0];
      };
      const isIn = (one: ReturnType<typeof next>) => one.attendents?.some(({ userID }) => userID === CLARA);

      await open(`fullClient&look=${look}`);
      await untilHome(page);
      await skipHints(page, CLARA);

      if (!isClassic) await press('Got it!');

      // On the home screen
      const mobility = next('Live mobility');
      const tile = (state: string) => page.getByRole('button', { name: new RegExp(`^${state}, live mobility`, 'i') });
      await tile('book').first().click();
      faults.delay = 300;
      const bookNow = page.getByRole('button', { name: /^book now$/i }).last();
      // The button is disabled until the credits are loaded.
      await bookNow.click({ trial: true });
      await bookNow.evaluate((button: HTMLElement) => {
        for (let tap = 0; tap < 3; tap += 1) button.click();
      });
      await tile('booked').waitFor();
      faults.delay = 0;
      assert.ok(isIn(mobility));
      assert.equal(requests.filter(({ path }) => path === paths.selfBook).length, 1);

      // In the list of all classes, on a day that isn't loaded yet
      await page.getByText('See All', { exact: true }).first().click();
      const rows = page.locator('[data-testid^="test:id/class_offering_list_item"]:not([inert] *)');
      const boxing = next('Boxing circuit', isClassic ? 0 : 24 * 14);
      const day = dayjs.utc(boxing.startDate).local();
      if (isClassic) await page.getByText(day.format(DisplayDateDateFormat)).waitFor();
      else await page.getByLabel(day.format('dddd, MMMM D'), { exact: true }).click();
      await rows.filter({ hasText: 'Boxing circuit' }).first().click();
      await page.getByText('Available', { exact: true }).waitFor();
      // The class is now full.
      const { appointmentType } = boxing;
      boxing.appointmentType = appointmentType && { ...appointmentType, numberOfAttendees: 3 };
      await press(/^book now$/i);
      await answer('Unable to book the class');
      await page.getByText('No more free slots.').waitFor();
      assert.ok(!isIn(boxing));

      await page.goBack();
      await page.goBack();
      await tile('booked').waitFor();
      await send(page, selfCancelAppointment(mobility.id, 'illness'));
      await tile('booked').waitFor({ state: 'detached' });
      assert.ok(!isIn(mobility));
      assert.deepEqual(
        errors.filter((text) => !text.includes('406')),
        [],
      );
    }),
  );
}
