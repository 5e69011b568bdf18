// About: appointments, classes, classOffering

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import isEqual from 'fast-deep-equal';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { fullRefreshApp } from '@/core/appState/actions';
import type { Action } from '@/core/store/action';
import { assignGiftedClients } from '@/feature/purchases/sessionCredits/actions';
import {
  fetchAppointment,
  markAppointmentAsAttended,
  openAppointment,
  removeAppointment,
  selfBookAppointment,
  selfCancelAppointment,
  selfRescheduleAppointment,
  updateAppointment,
} from '@/feature/schedule/appointments/actions';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { appointmentPaths as paths } from '@/feature/schedule/appointments/paths';
import { fieldsOf } from '@/feature/schedule/appointments/repeats';
import { moveItem } from '@/feature/schedule/calendar/actions';
import { classActions } from '@/feature/schedule/classes/actions';
import { findAClassPaths } from '@/feature/schedule/classes/paths';
import { selfBookClass } from '@/feature/schedule/classOffering/actions';
import { logoutUser } from '@/feature/signIn/login/actions';
import { isBookedBy, takePlace, wait } from '../sandbox/classBooking';
import { attendeeOf, type StoredAppointment } from '../sandbox/seed/appointments';
import { findClass } from '../sandbox/seed/classes';
import { addCredit } from '../sandbox/seed/sessionCredits';
import { closeBrowser, type Journey, journey, send, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

/**
 * The names are matched to the accounts by position only, so both lists must keep the same order.
 */
const [CLARA, BEN, TARA, MIA] = [people.fullClient, people.basicClient, people.trainer, people.clubClient].map(
  ({ profile }) => profile.id,
);

/**
 * Waits until the requests of the start are over, so that faults and request counts set afterwards
 * concern only what the test itself sends.
 */
const enter = async (it: Journey, account: string) => {
  await it.open(account);
  await untilHome(it.page);
  await untilQuiet(it);
};

const isIn = ({ attendents = [] }: StoredAppointment, id: number) => attendents.some(({ userID }) => userID === id);
/** Returns the first appointment of this type after the next days, either with or without Clara. */
const findNext = ({ sandbox: { business } }: Journey, name: string, isClaras: boolean) => {
  // Dates are compared as text, which works because they are zero-padded and run from year to
  // second. A start on the third day itself still counts, as a text with a time after the day is
  // greater than the day alone.
  const from = dayjs.utc().add(3, 'day').format('YYYY-MM-DD');
  const [next] = business.appointments
    .filter((one) => one.appointmentType?.name === name && one.startDate > from && isIn(one, CLARA) === isClaras)
    .toSorted((one, other) => one.startDate.localeCompare(other.startDate));
  assert.ok(next, name);
  // This is the stored object itself. Tests change it to play another user, and read it to see
  // what the app has saved.
  return next;
};

/** Returns the request of a form that was opened now, with these changes. */
const edit = (appointment: StoredAppointment, changes: object) => {
  const [startDate, endDate] = [appointment.startDate, appointment.endDate].map(formatDateToLocal);
  // Keeps the fields as the form showed them when it was opened. They are sent along as seen, and
  // changes are spread last, so they replace the fields but leave seen as it was. That difference
  // tells what the user really changed.
  const seen = fieldsOf({ ...appointment, startDate, endDate });
  const { appointmentTypeID } = appointment.appointmentType ?? {};
  return { id: appointment.id, appointmentTypeID, ...seen, seen, ...changes };
};
/**
 * Calculates in UTC and returns the stored text format, so that results can be compared with a
 * stored startDate by ===.
 */
const later = (time: string, hours: number) => dayjs.utc(time).add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss');

/**
 * Gives the texts of the alerts that are open now. An empty list means that the user wasn't told
 * of any problem.
 */
const told = (page: Page) => page.getByRole('alertdialog').allInnerTexts();
const answersOf = ({ sandbox: { requests } }: Journey, path: string, status = 200) =>
  requests.filter((one) => one.path === path && one.status === status);

/**
 * Sends a change whose responses are lost. Another user makes changes before the next attempt, which follows half a second
 * after the first and two seconds after the second.
 */
const lose = async (it: Journey, path: string, times: number, wish: Action, meanwhile: () => unknown) => {
  const { page, sandbox } = it;
  // Emptied in place, since the sandbox goes on writing to this same list. Earlier requests would
  // spoil the count of lost answers below.
  sandbox.requests.length = 0;
  sandbox.faults.lose = { [path]: times };
  await send(page, wish);
  // A lost response is logged with status 504. The change itself has been made by then, so the app
  // repeats something that has already happened.
  await until(() => answersOf(it, path, 504).length === times, `${path} is lost`);
  await meanwhile();
  // Longer than the two seconds before a third attempt, so the last attempt has started before the
  // wait for quiet begins.
  await page.waitForTimeout(2500);
  await untilQuiet(it);
};

test('a client who books a class while a trainer is changing it stays booked', () =>
  journey(async (it) => {
    const { business } = it.sandbox;
    const lesson = findNext(it, 'Boxing circuit', false);
    const { appointmentType: type, attendents: others = [] } = lesson;
    assert.ok(type);
    // Ben needs a credit for this type of appointment, because the second change books him into
    // it.
    addCredit(business, BEN, [Number(type.appointmentTypeID), 1]);
    await enter(it, 'groupInstructor');
    // Pairs each change with a test of its effect. Both are built before the loop, so the edit
    // knows only the attendees from before Clara's booking.
    const changes: [Action, () => boolean][] = [
      [updateAppointment(edit(lesson, { notes: 'Bring gloves' })), () => lesson.notes === 'Bring gloves'],
      [assignGiftedClients(lesson.id, [{ userID: BEN, status: 'success' }]), () => isIn(lesson, BEN)],
    ];
    for (const [change, isDone] of changes) {
      // Every pass starts from the original attendees. The copy matters: without it, Clara would
      // be pushed into others as well and stay there for the next pass.
      lesson.attendents = [...others];
      // Two responses are lost, and Clara is booked before the third attempt. If that attempt
      // wrote back the list the trainer's app knows, she would be put out.
      await lose(it, paths.update, 2, change, () => {
        lesson.attendents?.push(attendeeOf(business, CLARA));
      });
      assert.ok(isDone(), change.type);
      assert.ok(
        [CLARA, ...others.map(({ userID = 0 }) => userID)].every((id) => isIn(lesson, id)),
        `${change.type} puts somebody out`,
      );
    }
  }));

/** Sends two changes. The first one is slow, so that the second one could overtake it. */
const overtake = async (it: Journey, path: string, ...[first, second]: Action[]) => {
  const { page, sandbox } = it;
  sandbox.requests.length = 0;
  sandbox.faults.delay = { [path]: 1500 };
  await send(page, first);
  // Long enough for the first request to leave with its delay of 1500 ms, and short enough that it
  // is still unanswered when the second change is sent.
  await page.waitForTimeout(400);
  // Affects only requests from now on, so the second one could be answered more than a second
  // before the first if the app sent it at once.
  sandbox.faults.delay = 0;
  await send(page, second);
  await until(() => answersOf(it, path).length, `${path} is answered`);
  await untilQuiet(it);
  assert.deepEqual(await told(page), []);
};

test('after cancelling and booking again the client is booked, and of two new times the second one is saved', () =>
  journey(async (it) => {
    const { business } = it.sandbox;
    const lesson = findNext(it, 'Boxing circuit', false);
    lesson.attendents = [...(lesson.attendents ?? []), attendeeOf(business, CLARA)];
    const session = findNext(it, 'Personal training', true);
    await enter(it, 'fullClient');
    // If the booking overtook the cancellation, the cancellation would be carried out last and
    // Clara would be out of the class.
    await overtake(it, paths.selfCancel, selfCancelAppointment(lesson.id, ''), selfBookClass(lesson.id));
    assert.ok(isIn(lesson, CLARA));

    // Both times are calculated beforehand, because session is the stored object and its startDate
    // moves with the first change. A session at 10:00 gets 12:00 and then 13:00.
    const [first, second] = [2, 3].map((hours) => later(session.startDate, hours));
    const [one, other] = [first, second].map((time) => selfRescheduleAppointment(session.id, time));
    await overtake(it, paths.selfReschedule, one, other);
    assert.equal(session.startDate, second);
  }));

test('a member who cancels a class of a club and books it again is booked, and the same is true for its waiting list', () =>
  journey(async (it) => {
    const { business } = it.sandbox;
    const { bookClassAction, cancelClassAction, joinWaitlist, leaveWaitlist } = classActions;
    const yoga = findClass(business, 'Sunrise Vinyasa', 1);
    // Cancelling needs the id of the booking, whereas booking needs the two external ids of the
    // class, so both are kept.
    const bookingID = takePlace(business, yoga, MIA);
    const ride = findClass(business, 'Rhythm Ride', 2);
    const circuit = findClass(business, 'Sunrise Vinyasa', 2);
    wait(ride, MIA);
    const place = ride.waitlist?.entries.find(({ userID }) => userID === MIA);
    assert.ok(place);
    await enter(it, 'clubClient');
    const book = bookClassAction(yoga.externalID, yoga.externalApplicationID);
    await overtake(it, findAClassPaths.cancelClass, cancelClassAction(bookingID), book);
    assert.ok(isBookedBy(business, yoga, MIA));
    // In the same way as the class details, which have the button to leave the waiting list.
    await send(it.page, classActions.getClassByID(ride.externalID, ride.externalApplicationID));
    await untilQuiet(it);
    const join = joinWaitlist(ride.externalID, ride.externalApplicationID);
    await overtake(it, findAClassPaths.leaveWaitlist, leaveWaitlist(place.id), join);
    // Looks for the member and not for the old entry, as joining again may create an entry with
    // another id.
    assert.ok(ride.waitlist?.entries.some(({ userID }) => userID === MIA));

    // The class is cancelled from the calendar, before any list has loaded it.
    Object.assign(circuit, { startDate: later(circuit.startDate, 24 * 20), endDate: later(circuit.endDate, 24 * 20) });
    const far = takePlace(business, circuit, MIA);
    const { externalID, externalApplicationID } = circuit;
    // Loads just the booking, so the app has to find out by itself which class it belongs to.
    await send(it.page, fetchAppointment(far));
    await untilQuiet(it);
    it.sandbox.faults.delay = { [findAClassPaths.cancelClass]: 1500 };
    await send(it.page, cancelClassAction(far), classActions.getClassByID(externalID, externalApplicationID));
    // The booking is sent 800 ms into a cancellation that takes 1500 ms. By then the class has
    // been loaded by the request that was sent along with the cancellation.
    await it.page.waitForTimeout(800);
    await send(it.page, bookClassAction(externalID, externalApplicationID));
    // Lets the delayed cancellation run out, so that a late effect on the new booking would be
    // seen by the check.
    await it.page.waitForTimeout(1500);
    await untilQuiet(it);
    assert.ok(isBookedBy(business, circuit, MIA));
  }));

test(
  "changes that are pending at a trainer's sign-out are saved for them, although a colleague signs in",
  { timeout: 120_000 },
  () =>
    journey(async (it) => {
      const { page, sandbox } = it;
      const { business, faults, requests } = sandbox;
      const lesson = findNext(it, 'Small group strength', true);
      const session = findNext(it, 'Personal training', true);
      // Calculated before anything is sent, because the saved change overwrites session.startDate.
      const lateSession = later(session.startDate, 2);
      assert.equal(lesson.userID, TARA);
      // Eight attendees are marked in a single action, and later each of them has to be checked
      // in.
      lesson.attendents = [...business.accounts.slice(0, 8)].map(({ id }) => attendeeOf(business, id));
      const [date, newDate] = [0, 24].map((hours) => getAPIFormattedDate(later(lesson.startDate, hours), true));
      const nextDay = later(lesson.startDate, 24);
      // Remove other appointments on that day.
      business.appointments = business.appointments.filter(
        (one) => one === session || one.startDate.slice(0, 10) !== nextDay.slice(0, 10),
      );
      await enter(it, 'trainer');
      requests.length = 0;
      // Answers take 1500 ms but the sign-out follows after 500 ms, so the changes are still
      // unfinished when the trainer leaves.
      faults.delay = { [paths.get]: 700, [paths.update]: 1500, [paths.markAsAttended]: 1500 };
      // The two edits of the session start from the same state. The second one still carries the
      // old notes, and must not undo the first when it is saved after it.
      await send(
        page,
        updateAppointment(edit(session, { notes: 'Knee' })),
        updateAppointment(
          edit(session, {
            startDate: formatDateToLocal(lateSession),
            endDate: formatDateToLocal(later(lateSession, 1)),
          }),
        ),
        markAppointmentAsAttended(
          lesson.attendents.map(({ userID }) => ({ userID })),
          lesson.id,
        ),
        moveItem({ id: String(lesson.id), type: 'appointment', date, newDate, showInfoBlock: true }),
      );
      await page.waitForTimeout(500);
      await send(page, logoutUser());
      await page.getByLabel('Email').fill('olive@northside.example.com');
      await page.getByLabel('Password').fill('demo');
      await page.getByText('SIGN IN', { exact: true }).click();
      // A request under the owner's id proves that the other account is in use, so what is saved
      // from here on is saved across the change of accounts.
      await until(() => requests.some(({ userID }) => userID === people.owner.profile.id), 'the owner is there');
      await until(() => isEqual([session.notes, session.startDate], ['Knee', lateSession]), 'both changes are there');
      await until(() => lesson.attendents?.every(({ checkedIn }) => checkedIn), 'all have attended');
      await until(() => lesson.startDate === nextDay, 'the class is on its new day');
      const changes = requests.filter(({ path }) => path === paths.update || path === paths.markAsAttended);
      // Each change has to be sent in the name of the trainer who made it, not of the colleague
      // who is signed in by now, and none may have been rejected.
      assert.ok(changes.every(({ userID, status }) => userID === TARA && status === 200));
    }),
);

test("a phone that was asleep doesn't undo changes made in the meantime", () =>
  journey(async (it) => {
    const { page, join, sandbox } = it;
    const { business } = sandbox;
    // Makes the page's clock jump ahead by an hour while its timers run on, so a repeated attempt
    // believes it is an hour late. The original function is kept, because calling Date.now inside
    // the replacement would call itself.
    const sleep = (phone: Page) =>
      phone.evaluate(() => {
        const { now } = Date;
        Date.now = () => now() + 3_600_000;
      });
    const lesson = findNext(it, 'Boxing circuit', false);
    const session = findNext(it, 'Personal training', true);
    lesson.attendents = [...(lesson.attendents ?? []), attendeeOf(business, CLARA)];
    await enter(it, 'fullClient');
    await lose(it, paths.selfCancel, 1, selfCancelAppointment(lesson.id, ''), async () => {
      // The cancellation has been carried out although its response was lost. Clara's new booking
      // is therefore a later decision, which the repeated attempt must leave alone.
      assert.ok(!isIn(lesson, CLARA));
      await sleep(page);
      lesson.attendents?.push(attendeeOf(business, CLARA));
    });
    assert.ok(isIn(lesson, CLARA), 'she is booked again at the desk');

    const tara = await join('trainer');
    const [hers, his] = [2, 3].map((hours) => later(session.startDate, hours));
    // Built before anybody moves the session, so it carries the original time as the one the
    // trainer has seen.
    const move = edit(session, { startDate: formatDateToLocal(hers), endDate: formatDateToLocal(later(hers, 1)) });
    // The same sandbox is used with the trainer's page in place of the client's, so the change and
    // the wait for quiet concern the second phone.
    await lose({ ...it, page: tara }, paths.update, 2, updateAppointment(move), async () => {
      assert.equal(session.startDate, hers);
      await sleep(tara);
      // The trainer's time, two hours later, is already saved when the client takes the one three
      // hours later. Repeating the trainer's request would bring the older time back.
      Object.assign(session, { startDate: his, endDate: later(his, 1) });
    });
    assert.equal(session.startDate, his, 'the client has taken another time');
  }));

test("if a trainer moves an appointment while its client is confirming the cancellation, it isn't cancelled", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const session = findNext(it, 'Personal training', true);
    await enter(it, 'fullClient');
    await send(page, openAppointment({ id: session.id }));
    await page.getByRole('button', { name: 'More', exact: true }).click();
    await page.getByRole('button', { name: 'Cancel appointment' }).click();
    const question = page.getByRole('alertdialog', { name: /^Cancel this appointment/ });
    await question.waitFor();
    // Changed directly in the sandbox while the question is open, so the client is about to
    // confirm the cancellation of a time that no longer applies.
    Object.assign(session, { startDate: later(session.startDate, 2), endDate: later(session.endDate, 2) });
    // The app returns to the foreground.
    await send(page, fullRefreshApp('active'));
    await untilQuiet(it);
    await question.getByRole('button', { name: 'Yes' }).click();
    await untilQuiet(it);
    assert.ok(sandbox.business.appointments.includes(session));
    // Exactly one alert: the client has to learn why nothing was cancelled, and only once.
    assert.equal((await told(page)).length, 1);
  }));

test("a change of the time zone doesn't count as a moved appointment", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const session = findNext(it, 'Personal training', true);
    await enter(it, 'fullClient');
    await send(page, openAppointment({ id: session.id }));
    // The appointment must have been loaded in the first time zone before it changes, otherwise
    // there would be no old local time to compare with.
    await untilQuiet(it);
    const devTools = await context.newCDPSession(page);
    // Uses the browser's developer protocol, which Playwright offers only for Chromium. The moment
    // of the appointment stays the same, but its local time is now a different one.
    await devTools.send('Emulation.setTimezoneOverride', { timezoneId: 'Asia/Tokyo' });
    await send(page, selfCancelAppointment(session.id, ''));
    await until(() => !sandbox.business.appointments.includes(session), 'it is cancelled');
    assert.deepEqual(await told(page), []);
  }));

test("deleting an appointment that another user has deleted shows no error, and a time conflict isn't shown as added", () =>
  journey(async (it) => {
    const { page, join, sandbox } = it;
    const { business, faults } = sandbox;
    const session = findNext(it, 'Personal training', true);
    await enter(it, 'fullClient');
    faults.refuse = { [paths.selfBook]: { status: 503 } };
    const wanted = { trainerID: TARA, clientID: CLARA, locationID: 1, appointmentTypeID: 3 };
    // Asks for the time of a session that Clara already has. The refusal must show as an alert,
    // not as a new appointment.
    await send(page, selfBookAppointment({ ...wanted, appointmentTime: session.startDate }));
    await page.getByRole('alertdialog', { name: 'Unable to book appointment' }).waitFor();

    const tara = await join('trainer');
    // Gives the trainer's app time to load the appointment, so that it still knows it when it
    // disappears from the sandbox.
    await untilQuiet({ ...it, page: tara });
    business.appointments = business.appointments.filter((one) => one !== session);
    // The id no longer exists in the sandbox. As the wish is fulfilled already, the trainer
    // shouldn't get an alert.
    await send(tara, removeAppointment({ id: session.id }));
    await untilQuiet({ ...it, page: tara });
    assert.deepEqual(await told(tara), []);
  }));

test('a class that looked empty is cancelled only after the trainer has seen its new bookings and their payments', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    const lesson = findNext(it, 'Small group strength', true);
    assert.ok(lesson.appointmentType);
    // The type is copied before it is made a paid one, so anything else that holds the old object
    // stays unchanged. Without it there would be no question about refunds at the end.
    lesson.appointmentType = { ...lesson.appointmentType, isPaidSession: true };
    lesson.attendents = [];
    await enter(it, 'trainer');
    await send(page, openAppointment({ id: lesson.id }));
    const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
    // Picks the dialog by its title and text, and waits until it has gone, so that the next press
    // can't hit a button of the closing one.
    const answer = async (title: string, text: string, button: string) => {
      const dialog = page.getByRole('alertdialog', { name: title }).filter({ hasText: text });
      await dialog.getByRole('button', { name: button, exact: true }).click();
      await dialog.waitFor({ state: 'detached' });
    };
    // The app has to have seen the empty class before Clara is booked, or her booking wouldn't be
    // news to the trainer.
    await page.getByText('0/12 enrolled').waitFor();
    lesson.attendents = [attendeeOf(business, CLARA)];
    const cancel = async () => {
      await press('More');
      await press('Cancel class');
      await press('Only this event');
    };
    await cancel();
    await page.getByText('Booked in the meantime').waitFor();
    await answer('Cancel this class?', 'Booked in the meantime: Clara', 'No');
    // After "No" the class is still there and the screen has caught up with the booking.
    await page.getByText('1/12 enrolled').waitFor();
    assert.ok(business.appointments.includes(lesson));
    // The second time Clara's booking is known, so the next question is the one about her payment.
    // The class is removed only after that has been answered.
    await cancel();
    await answer('Refund session credits?', '', 'Refund');
    await until(() => !business.appointments.includes(lesson));
  }));
