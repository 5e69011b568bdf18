// About: appointments, calendar, reminders, pushes

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { moveAppointment, openAppointment } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { calendarMove, refreshCalendar, removeCalendarItemWithDaily } from '@/feature/schedule/calendar/actions';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { CalendarItemSources } from '@/feature/schedule/calendar/types';
import { attendeeOf } from '../sandbox/seed/appointments';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { turn } from './comeBack';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const [CLARA, TARA] = [people.fullClient, people.trainer].map(({ profile }) => profile.id);
const tomorrow = dayjs().add(1, 'day').startOf('day');
const dateOf = (days: number) => getAPIFormattedDate(dayjs().add(days, 'day'));

/** Creates an appointment of Clara with Tara for tomorrow at noon. Both get a reminder half an hour before. */
const plan = ({ sandbox: { business } }: Journey) => {
  const appointment = business.appointments.find(
    ({ userID, appointmentType }) => userID === TARA && appointmentType?.name === 'Personal training',
  );
  assert.ok(appointment);
  const move = (hour: number) => {
    const start = tomorrow.hour(hour);
    Object.assign(appointment, { startDate: convertToUtc(start), endDate: convertToUtc(start.add(1, 'hour')) });
  };
  move(12);
  appointment.attendents = [attendeeOf(business, CLARA)];
  business.appointments = [appointment];
  for (const id of [CLARA, TARA]) business.userSettings[id].appointmentReminder = 30;
  return { id: appointment.id, move };
};

/** Waits until the phone has scheduled the reminder for this time, or has removed it. */
const untilReminded = (page: Page, id: number, time?: dayjs.Dayjs) =>
  until(
    async () => {
      const date = await page.evaluate(async (eventID) => {
        const all = (await (globalThis as any).quillmoorNotifications?.getScheduled()) ?? [];
        return all.find(({ data }: any) => data.eventID === eventID)?.date;
      }, id);
      return date === time?.subtract(30, 'minute').valueOf();
    },
    `the reminder is set for ${time?.format('D MMM HH:mm') ?? 'no time'}`,
  );

const enter = async (it: Journey, account: 'fullClient' | 'trainer') => {
  await it.open(account);
  await untilHome(it.page);
  await skipHints(it.page, people[account].profile.id);
  await untilQuiet(it);
};

test('a moved appointment has its reminder at the new time and can be read offline, and a deleted item stays deleted', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults } = sandbox;
    const { id, move } = plan(it);
    const run = { id: 1, type: 'cardio', title: 'Evening run', date: dateOf(0), createdBy: { id: CLARA } };
    business.plans[CLARA] = [
      { status: 'scheduled', fromProgram: false, detail: { exerciseID: 1 }, sort: 1, ...run } as PlannedItem,
    ];
    await enter(it, 'fullClient');
    await untilReminded(page, id, tomorrow.hour(12));

    await turn(page, 'hidden');
    move(15);
    const type = PUSH_ACTIONS.APPOINTMENT_RESCHEDULED;
    const action = { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR, type, appointmentID: id };
    // The phone doesn't tell the app about notifications that it shows by itself.
    sandbox.pushes.send([CLARA], { action });
    await untilReminded(page, id);
    await turn(page, 'visible');
    await untilReminded(page, id, tomorrow.hour(15));

    await page.getByRole('tab', { name: 'Calendar' }).click();
    const row = page.getByText(/^3:00 PM/).last();
    const close = page.getByRole('button', { name: 'Close', exact: true }).last();
    const name = page.getByText('Personal training', { exact: true }).filter({ visible: true }).last();
    await row.click();
    await close.waitFor();
    await untilQuiet(it);
    await close.click();
    faults.down = true;
    await row.click();
    await close.waitFor();
    await rest(page, 3000);
    assert.ok(await name.isVisible());
    assert.equal(await page.getByRole('alertdialog').count(), 0);
    await close.click();
    faults.down = false;
    await untilQuiet(it);

    // The older response arrives last.
    const title = page.getByText(run.title, { exact: true });
    await title.waitFor();
    faults.delay = { [calendarPaths.getList]: 1000 };
    await send(
      page,
      refreshCalendar(),
      removeCalendarItemWithDaily(run.id, 'cardio', run.date, CalendarItemSources.CLIENT_CALENDAR),
    );
    await until(() => !business.plans[CLARA].length);
    await untilQuiet(it);
    assert.equal(await title.count(), 0);
  }));

test("a trainer gets reminders for appointments that they move in a client's account, and a new appointment keeps its time", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const { id } = plan(it);
    await enter(it, 'trainer');
    await untilReminded(page, id, tomorrow.hour(12));
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
    await untilQuiet(it);
    const item = { id, type: 'appointment', date: dateOf(1), newDate: dateOf(2), showInfoBlock: true } as const;
    await send(page, calendarMove(item), moveAppointment(item));
    await untilReminded(page, id, tomorrow.add(1, 'day').hour(12));
    await send(page, saveSessionUser());
    await untilQuiet(it);

    // The form opens without waiting for the list of types, because it is already loaded.
    sandbox.faults.delay = { [appointmentPaths.getTypeList]: 5000 };
    await send(page, openAppointment({ date: dateOf(3), eventCategory: 'appointment' }));
    const notes = (on: Page) => on.getByRole('textbox', { name: 'Notes' });
    await notes(page).waitFor({ timeout: 4000 });
    await notes(page).fill('Knee');
    const time = (on: Page) => on.getByRole('button', { name: /^Time/ }).filter({ visible: true }).last().innerText();
    const chosen = await time(page);
    await untilStored(page);
    const next = await kill(page, context);
    await next.clock.install({ time: dayjs().add(2, 'hour').toDate() });
    await next.goto(sandbox.url);
    await notes(next).waitFor();
    assert.equal(await time(next), chosen);
  }));
