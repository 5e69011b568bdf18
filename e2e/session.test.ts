// About: clients

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import type { Action } from '@/core/store/action';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openProfile } from '@/feature/people/profile/actions';
import { addManualHealthData } from '@/feature/progress/healthSync/actions';
import { healthDataPaths } from '@/feature/progress/healthSync/paths';
import { HEALTH_DATA_SOURCE, HEALTH_DATA_TYPE } from '@/feature/progress/healthSync/types';
import { giftSessionCredit } from '@/feature/purchases/sessionCredits/actions';
import { sessionCreditPaths } from '@/feature/purchases/sessionCredits/paths';
import { cancelCheckInClass, checkInIntoClass } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { classActions } from '@/feature/schedule/classes/actions';
import { findAClassPaths } from '@/feature/schedule/classes/paths';
import {
  fetchCarouselClassOffering,
  openClassOfferingDetail,
  openClassOfferingScreen,
} from '@/feature/schedule/classOffering/actions';
import { classOfferingPaths } from '@/feature/schedule/classOffering/paths';
import { getDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { trackerRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import { planOf } from '../sandbox/seed/calendar';
import { findClass } from '../sandbox/seed/classes';
import {
  bars,
  closeBrowser,
  isAndroid,
  type Journey,
  journey,
  kill,
  mainWay,
  send,
  skipHints,
  until,
  untilStored,
} from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = 11;
const JONAS = 102;

/**
 * The exact name keeps a tab apart from others whose names merely contain it.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
/** Returns a person's row in the drawer. The row's name also contains their role. */
const person = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name });
const openDrawer = (page: Page) => page.getByTestId('test:id/nav_bar_left').locator('visible=true').last().click();
/**
 * Opens a client's session without going through the profile, for tests in which the way there
 * doesn't matter.
 */
const enter = (id: number) => openSession(id, OPEN_MODE.SWITCH_INTO);

/** Signs in as a trainer. Each client has a different item today. */
const start = async ({ page, open, sandbox }: Journey) => {
  // The titles are changed in the sandbox before the app signs in, so they are part of the first
  // data it loads. Each title belongs to one client, which lets the tests tell from a text on the
  // screen whose calendar is shown.
  const today = getAPIFormattedDate(new Date());
  for (const [id, title] of [
    [CLARA, "Clara's morning"],
    [JONAS, "Jonas's morning"],
  ] as const) {
    const item = planOf(sandbox.business, id).find(({ date }) => date === today);
    assert.ok(item);
    item.title = title;
  }
  await open('trainer');
  await tab(page, 'Clients').waitFor();
  // The hints are skipped for the trainer's ID, since the trainer is the one who signs in.
  await skipHints(page, TARA);
};

test("a trainer works in a client's tabs, switches to their own and back, and leaves the session", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await start(it);
    await tab(page, 'Clients').click();
    await page.getByText('Clara Hill').click();
    // The second click arrives while the switch may already be under way, and must not disturb it.
    await button(page, 'Switch to client').dblclick();
    await tab(page, 'Calendar').click();
    await page.getByText("Clara's morning").first().waitFor();
    // The Clients tab belongs to the trainer's own account, so its absence shows that the tabs are
    // now the client's.
    assert.equal(await tab(page, 'Clients').count(), 0);
    // In landscape on iOS, the header is lower. Clara's picture must still fit.
    const upright = page.viewportSize();
    await page.setViewportSize({ width: 844, height: 390 });
    // Polls, because the layout needs a moment after the rotation. The picture has to lie between
    // the top bar and the lower edge of the header, which is 56 pixels further down on Android and
    // 32 on iOS. Without a picture, y is -1 and the check goes on waiting.
    await until(async () => {
      const { y, height } = (await button(page, 'Profile').locator('img').first().boundingBox()) ?? {
        y: -1,
        height: 0,
      };
      return y >= bars.top && y + height <= bars.top + (isAndroid ? 56 : 32);
    }, 'the picture is whole');
    if (upright) await page.setViewportSize(upright);

    await tab(page, 'Profile').click();
    await page.getByText('BADGE BOARD').waitFor();
    // Inside the session, the client's profile must not offer to switch to the client again.
    assert.equal(await button(page, 'Switch to client').count(), 0);
    await button(page, 'Back').click();

    await openDrawer(page);
    // The drawer lists both accounts. Going to Tara's doesn't end the session, so Clara can be
    // chosen again from the same place.
    await person(page, 'Tara Brook').click();
    await tab(page, 'Clients').waitFor();
    await openDrawer(page);
    await person(page, 'Clara Hill').click();
    await tab(page, 'Calendar').click();
    await page.getByText("Clara's morning").first().waitFor();

    // A swipe that doesn't start at the edge moves the content instead of opening the drawer, however fast it is.
    const row = await page.getByText("Clara's morning").first().boundingBox();
    assert.ok(row);
    // The first swipe starts away from the edge and is fast, with 3 steps. The second one goes
    // from 20 to 170 in 10 steps and opens the drawer. Android starts the first swipe further in,
    // at 100 instead of 50.
    for (const [from, steps] of [
      [isAndroid ? 100 : 50, 3],
      [20, 10],
    ]) {
      // Before the second swipe, this shows that the first one has left the drawer closed. After
      // the second swipe, the drawer is open, so the button can be pressed right after the loop.
      assert.equal(await button(page, 'Close client').filter({ visible: true }).count(), 0);
      await page.mouse.move(from, row.y);
      await page.mouse.down();
      await page.mouse.move(from + 150, row.y + 10, { steps });
      await page.mouse.up();
      // Gives the drawer time to move, so that one opened by mistake would be noticed by the next
      // check.
      await page.waitForTimeout(300);
    }
    await button(page, 'Close client').click();
    await tab(page, 'Clients').waitFor();
    // Without a cached user, the trainer is no longer in anyone's session.
    assert.equal(await page.evaluate(() => quillmoorStore.getState().session.cachedUserId), undefined);

    // Deleting the client ends the session.
    await send(page, enter(JONAS));
    await tab(page, 'Profile').click();
    await button(page, 'More').click();
    await page.getByText('Delete', { exact: true }).last().click();
    await button(page, 'Delete').click();
    await tab(page, 'Clients').waitFor();
    // The screen can return to the trainer's tabs before the sandbox has removed the profile, so
    // this is polled.
    await until(() => !sandbox.business.profiles[JONAS]);
    assert.equal(await page.evaluate(() => quillmoorStore.getState().session.cachedUserId), undefined);
  }));

mainWay("in a client's session, the trainer's changes apply to the client", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, requests } = sandbox;
    await start(it);
    await send(page, enter(CLARA));
    // The number is written out because the function runs in the browser, where CLARA doesn't
    // exist.
    await until(() => page.evaluate(() => quillmoorStore.getState().session.userid === 11), 'Clara is in view');
    await tab(page, 'Calendar').waitFor();

    const yoga = findClass(business, 'Sunrise Vinyasa', 1);
    const ride = findClass(business, 'Rhythm Ride', 2);
    // Both IDs are read only when an action is created. The waitlist entry doesn't exist until the
    // request to join has been handled, so a value taken here would be too early.
    const ofYoga = () => yoga.appointmentID ?? 0;
    const inLine = () => ride.waitlist?.entries.find(({ userID }) => userID === CLARA)?.id ?? '';
    const pulse = { type: HEALTH_DATA_TYPE.restingHeartRate, source: HEALTH_DATA_SOURCE.manual };
    const night = { startTime: '2026-01-01 22:00:00', endTime: '2026-01-02 06:00:00' };
    const date = getAPIFormattedDate(new Date());
    const gift = { userIDs: [CLARA], sessionCount: 7, appointmentTypeID: 1 };
    // Each entry pairs the expected request path with a function that creates the action. The
    // order matters: the class is booked before the check-in, the check-in comes before its
    // cancellation, and the class is cancelled last. In the same way, the waitlist is joined
    // before it is left.
    const wishes: [path: string, wish: () => Action][] = [
      [healthDataPaths.add, () => addManualHealthData({ ...pulse, date, data: { restingHeartRate: 60 } })],
      [
        healthDataPaths.addSleep,
        () => addManualHealthData({ ...pulse, type: HEALTH_DATA_TYPE.sleep, date, data: night }),
      ],
      [classOfferingPaths.getList, () => fetchCarouselClassOffering('inPerson')],
      [classOfferingPaths.getList, openClassOfferingScreen],
      [classOfferingPaths.get, () => openClassOfferingDetail(business.appointments[0].id)],
      [findAClassPaths.bookClass, () => classActions.bookClassAction(yoga.externalID, yoga.externalApplicationID)],
      [appointmentPaths.checkIn, () => checkInIntoClass(ofYoga())],
      [appointmentPaths.cancelCheckIn, () => cancelCheckInClass(ofYoga())],
      [findAClassPaths.cancelClass, () => classActions.cancelClassAction(ofYoga())],
      [findAClassPaths.joinWaitlist, () => classActions.joinWaitlist(ride.externalID, ride.externalApplicationID)],
      [findAClassPaths.leaveWaitlist, () => classActions.leaveWaitlist(inLine())],
      [
        sessionCreditPaths.giftCredits,
        () => giftSessionCredit({ sessionCredit: gift, formOpened: new Date().toISOString() }),
      ],
    ];
    // Recorded paths have no leading slash, so it is removed from the expected path before
    // comparing.
    const sentTo = (path: string) => requests.filter((request) => request.path === path.replace(/^\//, ''));
    for (const [path, wish] of wishes) {
      // Counts first and then waits for one more request. The path of the class offerings is used
      // twice, so a mere check that a request exists would pass at once for the second action.
      const before = sentTo(path).length;
      await send(page, wish());
      await until(() => sentTo(path).length > before, path);
    }
    // Some requests name the person as userID and others as clientID. Each path must yield exactly
    // one ID, Clara's. A request with the trainer's ID, or with none, would make the lists differ.
    const idsOf = (path: string) => [...new Set(sentTo(path).map(({ body }) => body.userID ?? body.clientID))];
    assert.deepEqual(
      wishes.map(([path]) => [path, idsOf(path)]),
      wishes.map(([path]) => [path, [CLARA]]),
    );
    // The new credits appear at once.
    const isGiven = () => quillmoorStore.getState().sessionTracking.sessionCredits.some(({ amount }) => amount === 7);
    await until(() => page.evaluate(isGiven), 'the new credits are there');
  }),
);

test("a client's unfinished workout is restored in their account, and doesn't appear in the next client's", () =>
  journey(async (it) => {
    const { page, sandbox, context } = it;
    const [workout] = planOf(sandbox.business, CLARA).filter(
      ({ type, status }) => type === 'workoutRegular' && status === 'scheduled',
    );
    const begun = { workoutId: workout.id, autoStartWorkout: true };
    // Gives a person's step data as text, but only while that person's account is open. During a
    // switch it is undefined, so the wait below can't pick up the data of the account that is
    // being left.
    const readSteps = (from: Page, userID: number) =>
      from.evaluate((id) => {
        const { clientDashboard, session } = quillmoorStore.getState();
        return session.userid === id ? JSON.stringify(clientDashboard.progress.steps?.graphData) : undefined;
      }, userID);
    await start(it);
    await send(page, enter(CLARA));
    await tab(page, 'Plan').waitFor();
    // The route key and the request use the same workout ID, so the loaded workout belongs to the
    // opened screen.
    await send(page, navigateTo('WorkoutTracker', begun, trackerRouteKey(workout.id)), getDailyWorkout(workout.id));
    await page.getByRole('textbox').locator('visible=true').first().fill('8');
    // Another client writes a message, and the trainer switches to his account.
    await send(page, openProfile(JONAS));
    // Cancel leaves the trainer on the profile with the workout kept, so the same button can be
    // pressed again. Continue then makes the switch.
    for (const answer of ['Cancel', 'Continue']) {
      await button(page, 'Switch to client').click();
      await page
        .getByRole('alertdialog', { name: 'Leave this workout?' })
        .getByRole('button', { name: answer })
        .click();
    }
    await until(() => readSteps(page, JONAS), 'his home is there');
    const his = await readSteps(page, JONAS);
    // The kill gives the app no time to write anything, so the state has to be in the storage
    // before.
    await untilStored(page);

    const next = await kill(page, context);
    // Clara's home data is held back for 20 seconds. What the restarted app shows until then can't
    // come from this request, so data left over from Jonas would be visible.
    sandbox.faults.delay = { [userPaths.getDashConfiguration]: 20_000 };
    await next.waitForTimeout(3000);
    await next.goto(sandbox.url);
    await until(async () => (await next.getByRole('textbox').locator('visible=true').first().inputValue()) === '8');
    // Undefined is accepted too: Clara's steps may still be missing, but they must not be those of
    // Jonas.
    assert.notEqual(await readSteps(next, CLARA), his);
  }));

test("without a connection, or after a rejection, no client's account opens, but the trainer's own does", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await start(it);
    // The switch is refused with a message while there is no connection, and the trainer stays
    // where they were.
    await context.setOffline(true);
    await send(page, enter(CLARA));
    await page.getByText("Can't switch to client. Please check your internet connection").waitFor();
    await button(page, 'OK').click();
    await context.setOffline(false);

    await send(page, enter(CLARA));
    await tab(page, 'Calendar').click();
    await page.getByText("Clara's morning").first().waitFor();

    // Rejects one request for settings, which is the one for Jonas. The session with Clara was
    // opened before and has to stay on the screen.
    sandbox.faults.refuse[userPaths.getSettings] = { status: 403, message: 'No privilege to manage user', times: 1 };
    await send(page, enter(JONAS));
    await page.getByText('No privilege to manage user').waitFor();
    await button(page, 'OK').click();
    await page.getByText("Clara's morning").first().waitFor();

    // The way back to the trainer's own account has to work offline, unlike the way into a
    // client's.
    await context.setOffline(true);
    await openDrawer(page);
    await person(page, 'Tara Brook').click();
    await page.getByText('My Groups').waitFor();
    assert.equal(await page.getByText("Clara's morning").count(), 0);
  }));

test('the last requested client opens, and no data of another one appears', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await start(it);
    sandbox.faults.delay = { [userPaths.getSettings]: 1200 };
    await send(page, enter(CLARA));
    // The request for Clara has to be on its way before the delay is removed, or it would be
    // answered at once. Her settings then arrive after about 1200 ms, well after Jonas has been
    // requested at 300 ms.
    await page.waitForTimeout(300);
    sandbox.faults.delay = 0;
    await send(page, enter(JONAS));
    await tab(page, 'Calendar').click();
    await page.getByText("Jonas's morning").first().waitFor();
    // Together with the first 300 ms, this goes past the 1200 ms of the delayed response. Clara's
    // late data has arrived by then and must have been ignored.
    await page.waitForTimeout(1500);
    assert.equal(await page.getByText("Clara's morning").count(), 0);
    assert.equal(await page.evaluate(() => quillmoorStore.getState().session.userid), JONAS);

    // The next client's days can't be loaded. The previous client's days must not appear instead.
    sandbox.faults.refuse[calendarPaths.getList] = { status: 500 };
    await send(page, enter(CLARA));
    await until(() => page.evaluate(() => quillmoorStore.getState().session.userid === 11));
    await tab(page, 'Calendar').click();
    // An absent text can't be waited for, so the screen gets half a second in which the wrong days
    // could appear.
    await page.waitForTimeout(500);
    assert.equal(await page.getByText("Jonas's morning").count(), 0);

    // After a kill right after the switch, the app opens the same client.
    const killed = page.waitForEvent('crash');
    const devTools = await context.newCDPSession(page);
    // The crashing page never answers this command properly, so its rejection is ignored.
    devTools.send('Page.crash').catch(() => undefined);
    await killed;
    await page.close();
    // The new page belongs to the same browser context and finds what the old one had stored.
    const next = await context.newPage();
    await next.goto(sandbox.url);
    await tab(next, 'Profile').waitFor();
    assert.equal(await next.evaluate(() => quillmoorStore.getState().session.userid), CLARA);
  }));
