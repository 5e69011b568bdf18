// About: calendarSync

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { logoutUser } from '@/feature/signIn/login/actions';
import {
  closeBrowser,
  isAndroid,
  type Journey,
  journey,
  kill,
  onPhone,
  pressSignOut,
  rest,
  until,
  untilQuiet,
} from './journey';

after(closeBrowser);

const client = people.fullClient.profile.id;

const send = ({ page }: Pick<Journey, 'page'>, action: Action) =>
  page.evaluate((sent) => void globalThis.quillmoorStore.dispatch(sent), action);

/** Returns the scheduled reminders, by appointment id. */
const reminders = ({ page }: Journey) =>
  page.evaluate(async () => {
    // This object doesn't exist before the app first uses notifications.
    const { quillmoorNotifications } = globalThis as any;
    const all: { data: { eventID?: number }; date: number }[] = (await quillmoorNotifications?.getScheduled()) ?? [];
    return Object.fromEntries(all.flatMap(({ data, date }) => (data.eventID ? [[data.eventID, date]] : [])));
  });

/** Returns the appointments in the phone's calendars, with their calendar and their start. */
const events = async ({ page }: Journey) => {
  const stored = await page.evaluate(() => localStorage.getItem('@phoneCalendar') ?? '{}');
  const all: { calendarID: string; notes: string; startDate: string }[] = Object.values(JSON.parse(stored));
  return Object.fromEntries(
    all.map(({ calendarID, notes, startDate }) => [
      Number(notes.match(/\d+/)),
      { calendarID, start: Date.parse(startDate) },
    ]),
  );
};

const count = async (record: Promise<object>) => Object.keys(await record).length;

const untilEmpty = (journey: Journey) =>
  until(async () => (await count(events(journey))) + (await count(reminders(journey))) === 0, 'nothing is left');

const enter = async (journey: Journey, account: 'fullClient' | 'trainer') => {
  const { id } = people[account].profile;
  journey.sandbox.business.userSettings[id].appointmentReminder = 30;
  await journey.open(account);
  await journey.page.getByRole('tab').first().waitFor({ timeout: 60_000 });
  await until(async () => (await count(reminders(journey))) > 0, 'the phone reminds of appointments');
};

const chooseCalendar = async ({ page }: Journey, name: string) => {
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Appointment sync').click();
  await page.getByText('Allow', { exact: true }).click();
  await page.getByText(name, { exact: true }).click();
};

const startOf = (startDate: string) => dayjs.utc(startDate).valueOf();

test("the phone's calendar and reminders follow a client's appointments until the sign-out", () =>
  journey(async (journey) => {
    const { page, sandbox, errors } = journey;
    const { business } = sandbox;
    await page.clock.install();
    await enter(journey, 'fullClient');
    await chooseCalendar(journey, 'Work');

    const tomorrow = dayjs.utc().add(1, 'day').format('YYYY-MM-DD HH:mm:ss');
    const [moved, cancelled] = business.appointments.filter(
      ({ startDate, attendents = [] }) => startDate > tomorrow && attendents.some(({ userID }) => userID === client),
    );
    await until(async () => cancelled.id in (await events(journey)), 'the appointments are in the calendar');

    moved.startDate = moved.startDate.replace(/ .*/, ' 15:00:00');
    moved.endDate = moved.endDate.replace(/ .*/, ' 16:00:00');
    business.appointments = business.appointments.filter((one) => one !== cancelled);
    await send(journey, refreshCalendar());
    await until(async () => !(cancelled.id in (await events(journey))), 'the cancelled appointment is gone');
    const start = startOf(moved.startDate);
    assert.deepEqual((await events(journey))[moved.id], { calendarID: '2', start });
    const left = await reminders(journey);
    assert.equal(left[moved.id], start - 30 * 60_000);
    assert.ok(!(cancelled.id in left));

    // The list is locked during the first synchronisation, also if the user leaves the screen.
    const back = page.getByTestId('test:id/nav_bar_left').last();
    const isIn = (calendarID: string) => async () => (await events(journey))[moved.id]?.calendarID === calendarID;
    const lock = page.getByText('might take a few minutes');
    const home = page.getByText('Home', { exact: true });
    await lock.waitFor();
    await page.clock.runFor('04:00');
    await home.click({ force: true });
    assert.ok(await isIn('2')());
    await page.clock.runFor('01:00');
    await lock.waitFor({ state: 'detached' });
    await home.click();
    await until(isIn('1'), 'the other calendar has them');
    await lock.waitFor();
    await back.click();
    await page.clock.runFor('05:00');
    await page.getByText('Appointment sync').click();
    await page.getByText('Work', { exact: true }).click();
    await until(isIn('2'), 'the first calendar has them again');

    await back.click();
    await pressSignOut(page);
    await page.getByText('OK', { exact: true }).click();
    await untilEmpty(journey);
    assert.deepEqual(errors, []);
  }));

test("a trainer's own reminders and events are kept in a client's session, and deleted by a sign-out there", () =>
  journey(async (journey) => {
    const { page, errors } = journey;
    await enter(journey, 'trainer');
    await chooseCalendar(journey, 'Family');
    await until(async () => (await count(events(journey))) > 0, 'the appointments are in the calendar');
    const before = [await reminders(journey), await events(journey)];

    await send(journey, saveSessionUser(client, OPEN_MODE.SWITCH_INTO, client));
    await page.waitForFunction(() => {
      const { calendar, reminder } = globalThis.quillmoorStore.getState();
      return !reminder.data.length && calendar.data.some(({ items }) => items.some(({ type }) => type === 'habit'));
    });
    assert.deepEqual([await reminders(journey), await events(journey)], before);

    await send(journey, logoutUser());
    await untilEmpty(journey);
    assert.deepEqual(errors, []);
  }));

onPhone('if there are more appointments than a phone can schedule reminders for, the next ones have reminders', () =>
  journey(async (journey) => {
    const { appointments } = journey.sandbox.business;
    const pattern = appointments.find(({ userID }) => userID === people.trainer.profile.id);
    assert.ok(pattern);
    const format = 'YYYY-MM-DD HH:mm:ss';
    const added = Array.from({ length: 80 }, (_, index) => {
      const start = dayjs.utc().add(3 * index + 3, 'hour');
      return {
        ...pattern,
        id: 8001 + index,
        startDate: start.format(format),
        endDate: start.add(1, 'hour').format(format),
      };
    });
    appointments.push(...added);
    await enter(journey, 'trainer');
    await untilQuiet(journey);
    await until(async () => {
      const kept = await reminders(journey);
      return added.slice(0, 20).every(({ id }) => id in kept);
    }, 'the phone reminds of the next twenty');
  }),
);

/** Shows the reminder of the next appointment after this time in milliseconds. Returns the appointment's title. */
const remind = async (journey: Journey, wait = 0) => {
  // Reminders are scheduled again whenever the calendar loads. So wait for that.
  await untilQuiet(journey);
  const [id] = Object.keys(await reminders(journey));
  await journey.page.evaluate(
    async ({ id, wait }) => {
      const { quillmoorNotifications } = globalThis as any;
      const reminder = (await quillmoorNotifications.getScheduled()).find((one: { id: string }) => one.id === id);
      await quillmoorNotifications.schedule(reminder, new Date(Date.now() + wait));
    },
    { id, wait },
  );
  const appointment = journey.sandbox.business.appointments.find((one) => one.id === Number(id));
  return appointment?.appointmentType?.name ?? '';
};
const pressReminder = (page: Page) => page.getByRole('alert').getByText('Upcoming appointment reminder').click();

test('a press on a reminder opens its appointment', () =>
  journey(async (journey) => {
    const { page, errors } = journey;
    await enter(journey, 'fullClient');
    const title = await remind(journey);
    await pressReminder(page);
    await page.getByText(title, { exact: true }).waitFor();
    assert.deepEqual(errors, []);
  }));

onPhone('a phone shows reminders that became due while the app was closed, and remembers a refused permission', () =>
  journey(async (journey) => {
    const { context, sandbox } = journey;
    await enter(journey, 'fullClient');
    const refuse = async (page: Page, isAsked: boolean) => {
      await send({ page }, navigateTo('AppointmentSync'));
      if (isAsked) await page.getByText('Don’t allow').click();
      await page.getByText(strings.nullScreen.calendarSyncNoPermission.title).waitFor();
    };
    await refuse(journey.page, true);
    const title = await remind(journey, 500);
    const page = await kill(journey.page, context);
    await rest(page, 500);
    await page.goto(sandbox.url);
    await pressReminder(page);
    await page.getByText(title, { exact: true }).waitFor();
    // iOS asks for the permission only once.
    await refuse(page, isAndroid);
  }),
);
