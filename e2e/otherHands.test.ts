// About: appointments, calendar, clientHome, programs

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { resumeApp } from '@/core/appState/actions';
import { openComments } from '@/feature/community/comments/actions';
import {
  openAppointment,
  refreshOpenAppointments,
  removeAppointment,
  updateAppointment,
} from '@/feature/schedule/appointments/actions';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { attendeeOf } from '../sandbox/seed/appointments';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const TARA = people.trainer.profile.id;

/**
 * Brings the app to a settled home screen. The order matters: hints are skipped once the home is
 * there, and the wait for quiet comes last, so that no request from the start can hide or imitate
 * a later reload.
 */
const enterAsClara = async (it: Journey) => {
  await it.open('fullClient');
  await untilHome(it.page);
  await skipHints(it.page, CLARA);
  // Waits until the sandbox has a device for Clara, so that changes by others don't come before
  // her phone is registered.
  await until(() => [...it.sandbox.business.devices.values()].some(({ userID }) => userID === CLARA));
  await untilQuiet(it);
};
/** Returns an item of Clara's calendar, with its date. */
const rowOf = ({ page }: Journey, id: number) =>
  page.evaluate((wanted) => {
    const { data } = quillmoorStore.getState().calendar;
    for (const { date, items } of data) {
      const item = items.find((one) => one.id === wanted);
      if (item) return { date, status: item.status as string };
    }
    // A calendar that hasn't loaded the item looks the same as one from which it was removed. So
    // tests that wait for a removal first make sure that the row exists.
    return undefined;
  }, id);

test("appointments that a trainer moves or cancels change on the client's phone, also while they are visible", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    // The text has the same form as `startDate`, so comparing the two as text follows time. The
    // two hours leave a margin for the run of the test.
    const now = dayjs.utc().add(2, 'hour').format('YYYY-MM-DD HH:mm:ss');
    const [session] = sandbox.business.appointments
      .filter(({ userID, startDate, attendents = [], appointmentType }) => {
        // Clara must be the only attendee, so that the move and the removal concern no other
        // client.
        const isAlone = attendents.length === 1 && attendents[0].userID === CLARA;
        return isAlone && userID === TARA && startDate > now && !appointmentType?.isGroupAppointment;
      })
      .toSorted((one, other) => one.startDate.localeCompare(other.startDate));
    await enterAsClara(it);
    // The start is stored in UTC, but the calendar groups by local day. For example, 23:30 in UTC
    // is already the next day one hour to the east.
    const before = dayjs.utc(session.startDate).local();
    await send(
      page,
      openAppointment({ id: session.id, date: getAPIFormattedDate(before), eventCategory: 'appointment' }),
    );
    await page
      .getByText(session.appointmentType?.name ?? '')
      .last()
      .waitFor();

    const tara = await join('trainer');
    await untilHome(tara);
    // Choose a time at night, when there are no other appointments.
    const after = before.add(1, 'day').hour(3).minute(0);
    const toText = (time: typeof after) => time.format('YYYY-MM-DD HH:mm:ss');
    // Each start gets an end 45 minutes later: 03:00:00 gives 03:45:00. The same helper builds the
    // new times and the ones that the trainer saw before.
    const timesFrom = (time: typeof after) => ({ startDate: toText(time), endDate: toText(time.add(45, 'minute')) });
    await send(tara, updateAppointment({ id: session.id, ...timesFrom(after), seen: timesFrom(before) }));
    // The new time is on the next day, so a changed date shows that the row has moved to another
    // day of the calendar.
    await until(async () => (await rowOf(it, session.id))?.date === getAPIFormattedDate(after), 'the calendar follows');
    // The open appointment has its own copy in the store, apart from the calendar, so it is
    // checked separately. Its start is compared as local time.
    await until(
      () =>
        page.evaluate(
          ([id, start]) =>
            quillmoorStore.getState().appointments.appointmentsReducer.data[Number(id)]?.startDate === start,
          [session.id, toText(after)] as const,
        ),
      'the open appointment follows',
    );
    await send(tara, removeAppointment({ id: session.id, known: session.attendents, restoreSessionCredits: true }));
    await page.getByText('Entry has been deleted.').waitFor();
    await until(async () => !(await rowOf(it, session.id)), 'it is gone from the calendar');
  }));

test('opening a record updates its row on the home screen and in the calendar, without a push', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enterAsClara(it);
    const today = getAPIFormattedDate();
    const plan = sandbox.business.plans[CLARA];
    const done = plan.findLast(
      ({ date, type, status }) => date < today && type.startsWith('workout') && status === 'tracked',
    );
    assert.ok(done);
    // Confirms the old status first. Otherwise, the wait below could pass without any update.
    assert.equal((await rowOf(it, done.id))?.status, 'tracked');
    // Changes the sandbox's record directly, past any request, so the app can learn of it only by
    // loading the record again.
    done.status = 'scheduled';
    await send(page, openDailyWorkout({ id: done.id, clientID: CLARA }));
    await until(async () => (await rowOf(it, done.id))?.status === 'scheduled', 'the status follows');

    const session = sandbox.business.appointments.find(
      ({ attendents = [], startDate }) =>
        attendents.some(({ userID }) => userID === CLARA) && startDate.slice(0, 10) > today,
    );
    // The row must be there now, or the wait for its removal would pass at once.
    assert.ok(session && (await rowOf(it, session.id)));
    // Removes the appointment by putting a new list in place, again without any request that could
    // tell the app.
    sandbox.business.appointments = sandbox.business.appointments.filter((one) => one !== session);
    await send(page, openAppointment({ id: session.id, eventCategory: session.eventCategory }));
    await page.getByText('Entry has been deleted.').waitFor();
    await until(async () => !(await rowOf(it, session.id)), 'the appointment is gone');

    // If the row is already correct, nothing is reloaded.
    await untilQuiet(it);
    const asked = () => sandbox.requests.filter(({ path }) => path === calendarPaths.getList).length;
    // Counts only after the app is quiet, so the calendar's reload for the deleted appointment
    // isn't mistaken for a new one.
    const count = asked();
    await send(page, openDailyWorkout({ id: done.id, clientID: CLARA }));
    await untilQuiet(it);
    assert.equal(asked(), count);
  }));

test('an open appointment that is assigned to another client closes, and its old client sees no error', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    const session = business.appointments.find(
      ({ attendents = [], userID, appointmentType }) =>
        userID === TARA && attendents[0]?.userID === CLARA && !appointmentType?.isGroupAppointment,
    );
    assert.ok(session);
    await enterAsClara(it);
    await send(page, openAppointment({ id: session.id, eventCategory: session.eventCategory }));
    await page
      .getByText(session.appointmentType?.name ?? '')
      .last()
      .waitFor();
    // The appointment still exists, but Clara is no longer in it. This differs from a deletion,
    // though her screen shows the same message.
    session.attendents = [attendeeOf(business, people.basicClient.profile.id)];
    await send(page, refreshOpenAppointments());
    await page.getByText('Entry has been deleted.').waitFor();
    await untilQuiet(it);
    // Checks for dialogs only after the app is quiet, because an error could come later than the
    // message.
    assert.equal(await page.getByRole('alertdialog').count(), 0);
    await page.getByText('Entry has been deleted.').waitFor();
  }));

test('an open workout is up to date when the app is opened again, also after closing the screen above it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enterAsClara(it);
    const today = getAPIFormattedDate();
    const done = sandbox.business.plans[CLARA].findLast(
      ({ date, type, status }) => date < today && type.startsWith('workout') && status === 'tracked',
    );
    assert.ok(done);
    // Gives undefined until the workout is loaded, so the waits below simply go on.
    const status = () => page.evaluate((id) => quillmoorStore.getState().workout.data.byId[id]?.[0].status, done.id);
    await send(page, openDailyWorkout({ id: done.id, clientID: CLARA }));
    await until(async () => (await status()) === 'tracked');
    done.status = 'scheduled';
    await send(page, resumeApp());
    await until(async () => (await status()) === 'scheduled');

    await send(page, openComments({ type: 'dailyWorkout', attachTo: done.id, attachToUser: CLARA }));
    await page.getByRole('heading', { name: 'Comments' }).waitFor();
    // Changes the workout while the comments cover it, to see when the app loads it again.
    done.status = 'tracked';
    await send(page, resumeApp());
    // Without this wait, the next check could pass just because a response is still on its way.
    await untilQuiet(it);
    // The covered workout still has the old status after the app is resumed. It is loaded again
    // only when the comments close, as the last wait shows.
    assert.equal(await status(), 'scheduled');
    await page.goBack();
    await until(async () => (await status()) === 'tracked');
  }));

test('an empty plan tab shows a new program when the client opens it again', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { programs, ownPhases } = sandbox.business;
    // Must happen before the app starts, so that its first load of the plan finds nothing. The
    // original lists are kept in the variables above.
    Object.assign(sandbox.business, { programs: [], ownPhases: {} });
    await enterAsClara(it);
    await page.getByRole('tab', { name: 'Plan', exact: true }).click();
    await untilQuiet(it);
    const count = () =>
      page.evaluate((id) => quillmoorStore.getState().userPrograms.programs[id]?.data?.length ?? 0, CLARA);
    // The later wait compares with this count instead of assuming that it is zero.
    const before = await count();
    Object.assign(sandbox.business, { programs, ownPhases });
    // Leaving the tab and coming back is the only trigger here: nothing tells the app about the
    // restored programs.
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('tab', { name: 'Plan', exact: true }).click();
    await until(async () => (await count()) > before);
  }));
