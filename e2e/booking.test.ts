// About: appointments

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { appointmentPaths, availabilityPaths, clubAppointmentPaths } from '@/feature/schedule/appointments/paths';
import type { SandboxServer } from '../sandbox/server';
import { closeBrowser, type Journey, journey, mainWay, skipHints, until, untilHome } from './journey';
import { workday } from './today';

after(closeBrowser);

const TARA = people.trainer.profile.id;

/** Signs in and closes the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'clubClient') => {
  await open(key);
  await untilHome(page);
  // The club's client gets an extra notice after signing in, which has to be closed before the
  // screen can be used.
  if (key === 'clubClient') await page.getByText('Got it!').click();
  await skipHints(page, people[key].profile.id);
  // Matches the beginning of the test id, so one name can find several elements, such as all the
  // time slots.
  const item = (id: string) => page.locator(`[data-testid^="test:id/add_menu_${id}"]`);
  // The text may be part of a longer one, so a slot is still found once it also says "CONFIRM".
  // For the same reason "1:00 AM" would also match "11:00 AM".
  const slot = (time: string) => item('time_slot').filter({ hasText: time });
  const addButton = page.getByTestId('test:id/add_menu_add');
  return {
    addButton,
    item,
    slot,
    openType: async (type: string) => {
      await addButton.click();
      await page.getByRole('button', { name: 'Appointment', exact: true }).click();
      await item('appointment_menu_item').filter({ hasText: type }).click();
    },
    pickWorkday: async () => {
      await item('add_to').click();
      await page
        .locator(`[data-testid*="${workday.format('YYYY-MM-DD')}"]`)
        .last()
        .click();
      await page.getByRole('button', { name: 'Apply' }).click();
    },
  };
};

const sent = ({ requests }: SandboxServer, path: string) => requests.filter((request) => request.path === path);

mainWay('a client books a free time with the trainer after the first choice has been taken', () =>
  journey(async (opened) => {
    const { sandbox, page } = opened;
    const { item, openType, pickWorkday, slot } = await enter(opened, 'fullClient');
    await openType('Personal training');
    await pickWorkday();
    // The first tap on a slot only selects it. A second tap on the same slot confirms and books.
    await slot('9:00 AM').click();
    // If the clocks change before the last day, each load needs a second request.
    const asked = sent(sandbox, availabilityPaths.getAvailableTimeslots).map(({ body }) => body.startTime);
    // Requests with the same start as the first one count the loads, however many requests each
    // load needs. There have been two so far.
    assert.equal(asked.filter((start) => start === asked[0]).length, 2);

    const nine = workday.hour(9);
    const [other] = sandbox.business.appointments.filter(({ userID }) => userID === TARA);
    const [startDate, endDate] = [convertToUtc(nine), convertToUtc(nine.add(1, 'hour'))];
    // The copy occupies the trainer from nine to ten on the server, while the page still offers
    // nine o'clock. It must come after the slots have loaded, or the slot would not be there to
    // tap.
    sandbox.business.appointments.push({ ...other, id: 1, startDate, endDate });
    await slot('9:00 AM').click();
    const refusal = page.getByRole('alertdialog', { name: 'Unable to book appointment' });
    await refusal.getByText('This time has just been taken').waitFor();
    await refusal.getByRole('button').click();
    await slot('9:00 AM').waitFor({ state: 'detached' });
    // After the refusal nothing may stay selected, otherwise the next single tap would book at
    // once.
    assert.equal(await item('time_slot').filter({ hasText: 'CONFIRM' }).count(), 0);

    // The delay keeps the booking pending during the repeated taps.
    sandbox.faults.delay = 400;
    await slot('10:00 AM').click();
    // The three clicks run in one go inside the page, so the app can hardly draw a disabled button
    // between them. Still, just one booking may succeed, beside the one refused with 406.
    await slot('10:00 AM').evaluate((button: HTMLElement) => {
      for (let tap = 0; tap < 3; tap += 1) button.click();
    });
    await slot('10:00 AM').waitFor({ state: 'detached' });
    assert.deepEqual(
      sent(sandbox, appointmentPaths.selfBook).map(({ status }) => status),
      [406, 200],
    );

    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByText('10:00 AM Personal training').first().waitFor({ state: 'attached' });
  }),
);

test('a member books another trainer at another club, and pays first if no session is left', () =>
  journey(async (opened) => {
    const { sandbox, page } = opened;
    const { addButton, item, openType, pickWorkday, slot } = await enter(opened, 'clubClient');
    const pick = (name: string) => page.getByRole('button', { name, exact: true }).click();
    await openType('Personal training');
    await pickWorkday();
    await item('trainer_info').click();
    await pick('Nora Vale');
    // Selects a time with the first trainer. Changing the club must then clear both the trainer
    // and this selection.
    await slot('9:30 AM').click();

    await item('location').click();
    await pick('Harbour Club Old Town');
    await page.getByText('No trainer selected').waitFor();
    await item('trainer_info').click();
    await pick('Ruth Amberly');
    await slot('9:30 AM').waitFor();
    assert.equal(await item('time_slot').filter({ hasText: 'CONFIRM' }).count(), 0);
    // Because the selection was cleared, this tap selects again and the one after the notice
    // confirms.
    await slot('9:30 AM').click();
    await page.getByText('By clicking confirm').waitFor();
    await slot('9:30 AM').click();
    await addButton.waitFor();
    await until(() => sent(sandbox, clubAppointmentPaths.selfBook).length, 'it is booked');
    const [{ body }] = sent(sandbox, clubAppointmentPaths.selfBook);
    // The booking must carry the trainer chosen last, from the second club, and the time in UTC.
    assert.equal(body.externalTrainerID, 'T902');
    assert.equal(body.appointmentTime, convertToUtc(workday.hour(9).minute(30)));

    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByText('9:30 AM Personal training').first().waitFor({ state: 'attached' });

    await openType('Sports massage');
    await pickWorkday();
    await item('trainer_info').click();
    await pick('Ruth Amberly');
    await slot('11:00 AM').click();
    await slot('11:00 AM').click();
    // No session is left for this service, so the second tap leads to the shop, already filtered
    // by the service, and the number of bookings stays at one.
    await page.waitForFunction(
      () => globalThis.quillmoorStore.getState().xolShop.shopServicesFilter?.serviceName === 'Sports massage',
    );
    assert.equal(sent(sandbox, clubAppointmentPaths.selfBook).length, 1);
  }));
