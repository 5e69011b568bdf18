// About: appointments

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import {
  closeBrowser,
  isAndroid,
  type Journey,
  journey,
  kill,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const TARA = people.trainer.profile.id;
/** The Monday of the week after next. The tests remove Tara's appointments from that week. */
const monday = dayjs().startOf('day').add(2, 'week').day(1);
const at = (day: number, hour: number) => convertToUtc(monday.add(day, 'day').hour(hour));

const enter = async ({ page, open, sandbox }: Journey) => {
  const { business } = sandbox;
  business.appointments = business.appointments.filter(({ userID }) => userID !== TARA);
  await open('trainer');
  await untilHome(page);
  await skipHints(page, TARA);
  const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).last().click();
  const answer = async (title: string | RegExp, button: string) => {
    const dialog = page.getByRole('alertdialog', { name: title });
    await dialog.getByRole('button', { name: button, exact: true }).click();
    await dialog.waitFor({ state: 'detached' });
  };
  return {
    press,
    /** Wait for the menu, because the screen behind it has buttons with the same names. */
    openMenu: async () => {
      await press('More');
      await page.getByRole('button', { name: 'Move', exact: true }).waitFor();
    },
    answer,
    pickTime: async (time: string) => {
      // The whole row can be pressed.
      await page.getByText('Time', { exact: true }).last().click();
      await page.getByLabel('Time', { exact: true }).fill(time);
      await press(isAndroid ? 'OK' : 'Apply');
    },
    pickClient: async (name: string) => {
      await press('Change');
      await page.getByRole('checkbox', { name }).click();
      await press('Done');
    },
    /** Waits until the editor has closed. The response would also close a screen that is opened before. */
    untilClosed: () => page.getByRole('tab').first().waitFor(),
    own: () => business.appointments.filter(({ userID }) => userID === TARA),
    sent: (path: string) => sandbox.requests.filter((request) => request.path === path),
  };
};

mainWay('a trainer books an appointment, sees a conflict once, and changes and cancels the booking', () =>
  journey(async (opened) => {
    const { page, context, sandbox } = opened;
    const { press, openMenu, answer, pickTime, pickClient, untilClosed, own, sent } = await enter(opened);
    const { business } = sandbox;
    await send(page, openAppointment({ date: monday.format('YYYY-MM-DD'), eventCategory: 'appointment' }));
    await press(/^Type:/);
    await press('Personal training');
    await pickClient('Aaron Garcia');
    await pickTime('09:00');

    const aaron = business.sessionCredits.filter(({ userID }) => business.profiles[userID].firstName === 'Aaron');
    for (const credit of aaron) credit.amount = 0;
    await press('Save');
    await answer('Unable to book appointment', 'Cancel');
    aaron[0].amount = 1;
    const [other] = business.appointments;
    business.appointments.push({ ...other, id: 1, userID: TARA, startDate: at(0, 9), endDate: at(0, 10) });
    await press('Save');
    await answer('Unable to save', 'OK');
    business.appointments.pop();

    sandbox.faults.delay = 400;
    await page.getByRole('button', { name: 'Save' }).evaluate((button: HTMLElement) => {
      for (let tap = 0; tap < 3; tap += 1) button.click();
    });
    await untilClosed();
    sandbox.faults.delay = 0;
    assert.deepEqual(
      sent(appointmentPaths.add).map(({ status }) => status),
      [406, 406, 200],
    );
    assert.deepEqual(
      own().map(({ startDate, endDate }) => [startDate, endDate]),
      [[at(0, 9), at(0, 10)]],
    );

    const [{ id }] = own();
    await send(page, openAppointment({ id }));
    await openMenu();
    await press('Edit');
    // Without changes there is no question.
    await press('Cancel');
    await openMenu();
    await press('Edit');
    await pickTime('11:00');
    // Opening another appointment doesn't end the edit. It can't be opened, because it belongs to another trainer.
    await send(page, openAppointment({ id: other.id }));
    await answer('Unable to open', 'OK');
    await page.getByRole('button', { name: /^Time: 11:00/ }).waitFor();
    await press('Save');
    await openMenu();
    await press('Cancel appointment');
    await answer('Cancel this appointment?', 'Yes');
    await answer('Refund session credits?', 'Refund');
    await untilClosed();
    assert.equal(own().length, 0);

    // On Tuesdays Tara has another appointment at ten.
    const tuesday = monday.add(1, 'day').format('YYYY-MM-DD');
    await send(page, openAppointment({ date: tuesday, eventCategory: 'appointment' }));
    await press('10:00 AM, busy');
    await press('Save');
    await answer('You are busy at this time', 'No');
    assert.equal(own().length, 0);
    await press('Save');
    await answer('You are busy at this time', 'Yes');
    await untilClosed();
    assert.equal(own().length, 1);

    // After a kill before the response, the app opens the form again, although the appointment already exists.
    await send(page, openAppointment({ date: monday.format('YYYY-MM-DD'), eventCategory: 'appointment' }));
    await pickTime('15:00');
    await untilStored(page);
    sandbox.faults.lose = { [appointmentPaths.add]: 1 };
    sandbox.faults.refuse = { [appointmentPaths.getCalendar]: { status: 503 } };
    await press('Save');
    await until(() => own().length === 2);
    const next = await kill(page, context);
    sandbox.faults.refuse = {};
    await next.goto(sandbox.url);
    await next.getByRole('button', { name: 'Save', exact: true }).click();
    await next.getByRole('tab').first().waitFor();
    assert.equal(own().length, 2);
    assert.equal(await next.getByRole('alertdialog').count(), 0);
  }),
);

test('a trainer moves and cancels one appointment of a series, or all following ones', () =>
  journey(async (opened) => {
    const { page, sandbox } = opened;
    const { press, openMenu, answer, pickTime, pickClient, untilClosed, own, sent } = await enter(opened);
    await send(page, openAppointment({ date: monday.format('YYYY-MM-DD'), eventCategory: 'class' }));
    await pickClient('Aaron Garcia');
    await pickClient('Ada Abbott');
    await page.getByLabel('DESCRIPTION').fill('For beginners');
    await pickTime('09:00');
    await press('Repeat: Never');
    await chooseRow(page, 'Weekly', 'Apply');
    await page.getByRole('button', { name: 'Repeat on: Mon', exact: true }).waitFor();
    await press('Save');
    await untilClosed();
    const starts = () => own().map(({ startDate }) => startDate);
    assert.deepEqual(starts(), [at(0, 9), at(7, 9), at(14, 9), at(21, 9)]);

    const open = async (index: number) => {
      await send(page, openAppointment({ id: own()[index].id }));
      await openMenu();
    };
    // Ada has another appointment on the day to which the second class is moved.
    const other = { ...own()[0], id: 1, userID: people.owner.profile.id, startDate: at(8, 9), endDate: at(8, 10) };
    sandbox.business.appointments.push({ ...other, attendents: other.attendents?.slice(1) });
    await open(1);
    await press('Move');
    await page
      .locator(`[data-testid*="${monday.add(8, 'day').format('YYYY-MM-DD')}"]`)
      .last()
      .click();
    await press('Move');
    await answer('1 client has a time conflict', 'Confirm');
    await until(() => starts()[1] === at(8, 9));
    assert.deepEqual(
      own()[1].attendents?.map(({ firstName }) => firstName),
      ['Aaron'],
    );
    await page.getByRole('button', { name: 'Close' }).first().click();

    await open(0);
    await press('Cancel class');
    await press('Only this event');
    await until(() => own().length === 3);
    await untilClosed();
    await open(1);
    await press('Cancel class');
    await press('This and all following events');
    await until(() => own().length === 1);
    assert.deepEqual(starts(), [at(8, 9)]);
    assert.equal(sent(appointmentPaths.remove).length, 2);
  }));
