// About: today, thingsToDo, calendar, progressTiles, healthSync, goals, customLinks, classes, clients, user, notificationCenter, inAppBanner, club, digitalPasses, checkInHistory, paymentInfo, shop, challenges, waterTracker, bodyStats

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openChallengeScreen } from '@/feature/community/challenges/actions';
import { goalTypes } from '@/feature/progress/goals/types';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import { openHealthDataGraph } from '@/feature/progress/healthSync/actions';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { classActions, selectLocationAction, setupFilterFromStorefront } from '@/feature/schedule/classes/actions';
import type { PhoneRecord } from '@/platform/health/sandboxHealth';
import { getTestID, TEST_ID } from '@/ui/kit/testID/table';
import { attendeeOf } from '../sandbox/seed/appointments';
import { measuresOf } from '../sandbox/seed/bodyStats';
import { planOf } from '../sandbox/seed/calendar';
import { notificationsOf } from '../sandbox/seed/notificationCenter';
import { waterDayOf } from '../sandbox/seed/waterTracker';
import { sleep } from './comeBack';
import {
  bars,
  beyondStandIn,
  closeBrowser,
  type Journey,
  journey,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
} from './journey';

// Leaves the app open for hours or days and checks that it then shows the current day and data.
// The tests set the page's clock to noon and open a screen, then change the sandbox's data
// directly, as if somebody else had done it. `sleep` moves the app on by a number of days, and the
// new value has to appear without opening the screen again. The old value is awaited before the
// change, because otherwise the first load could already bring the new one. Some tests also check
// what must be kept or forgotten in between.
after(closeBrowser);

/**
 * The days in these tests are counted from today's noon, far enough from midnight for short sleeps
 * to stay within the day.
 */
const noon = dayjs().startOf('day').hour(12);

/**
 * The clock is set before the app opens, so its first screen already counts from noon.
 */
const enter = async ({ page, open }: Journey, account: keyof typeof people) => {
  await page.clock.install({ time: noon.toDate() });
  await open(`${account}&look=classic`);
  await untilHome(page);
  await skipHints(page, people[account].profile.id);
};

const tap = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
/**
 * Unlike `tap`, this accepts a part of the name, so "Next" or /^Call/ is enough for a button with
 * a longer label.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

test('when the app is opened again after some days, it shows today instead of the last selected day', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'fullClient');
    const banner = page.getByText('Open day on Saturday');
    await banner.waitFor();
    await press(page, 'Next');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    // Finds the day at the top of the calendar: the first one whose upper edge is below the bars,
    // with 40 pixels for the header. Days scrolled further up have a smaller `top` and are
    // skipped. The limit is handed over because the function runs in the page.
    const firstDay = () =>
      page.getByLabel(/^Add to /).evaluateAll((days, header) => {
        const tops = days.map((day) => [day.getBoundingClientRect().top, day.ariaLabel] as const);
        return tops.find(([top]) => top > header)?.[1];
      }, bars.top + 40);
    const opensOn = (days: number) =>
      until(
        async () => (await firstDay())?.endsWith(noon.add(days, 'day').format('D MMM')),
        `the calendar is on day ${days}`,
      );
    await opensOn(0);
    await page.mouse.move(200, 400);
    // Scrolls today away first, so the return is tested from a day that was left selected and not
    // from the initial position.
    await page.mouse.wheel(0, 900);
    await until(async () => !(await firstDay())?.endsWith(noon.format('D MMM')));
    // Banners and links change in the sandbox while the app still shows the old ones. It can learn
    // about this only by loading them again.
    sandbox.business.inAppBanners = {};
    const [link] = sandbox.business.customLinks[10].dash?.customLinks ?? [];
    link.title = 'Summer camp';
    await sleep(page, 2);
    await opensOn(2);
    await page.getByRole('tab', { name: 'Dash' }).click();
    await page.getByText(`Today, ${noon.add(2, 'day').format('D MMM')}`).waitFor();
    await banner.waitFor({ state: 'detached' });
    await page.getByText('Summer camp').waitFor();

    const challenge = sandbox.business.challenges.find(({ challengeStatus }) => challengeStatus === 'notStarted');
    assert.ok(challenge);
    const { challengeID, members, points } = challenge;
    const clara = people.fullClient.profile.id;
    // Clara is entered as a participant with 0 points directly in the sandbox, so that she has a
    // place in the ranking once the challenge runs.
    members[clara] = 'challengeParticipant';
    points[clara] = 0;
    await send(page, openChallengeScreen(challengeID));
    await page.getByText('This challenge has not started yet').waitFor();
    // The screen of the challenge stays open. After the sleep it has to replace the text about the
    // start with Clara's rank.
    challenge.challengeStatus = 'inProgress';
    await sleep(page, 9);
    await page.getByText(/^You’re #/).waitFor();
  }));

test("a client's goals stay as they were set, and the home screen uses the trainer's new goal", () =>
  journey(async (it) => {
    const {
      page,
      sandbox: { business, requests },
    } = it;
    const clara = people.fullClient.profile.id;
    // Searches anew with each call, so it finds nothing after a deletion and then the goal that
    // replaces the deleted one. Achieved goals are left out.
    const goalOf = (type: string) => business.goals[clara]?.find((goal) => goal.type === type && !goal.achieved);
    const menuOf = (goal: RegExp, option: string) => press(page, goal).then(() => tap(page, option));
    await enter(it, 'fullClient');
    // A copy, as `goalOf` returns the sandbox's own object. Without it, the comparison below would
    // compare the goal with itself.
    const weight = { ...goalOf(goalTypes.weight) };
    await page.getByRole('tab', { name: 'Goals' }).click();
    await menuOf(/^More options, Reach a body weight/, 'Edit');
    await press(page, 'Save');
    await page.getByRole('textbox', { name: 'Goal weight' }).waitFor({ state: 'detached' });
    // Saving without a change must not send the goal at all. The wait for the field to disappear
    // comes first, so that a request would have been seen.
    assert.equal(requests.filter(({ path }) => path === 'goal/set').length, 0);
    assert.deepEqual(goalOf(goalTypes.weight), weight);

    await menuOf(/^More options, Eat \d+ Calories/, 'Delete');
    await tap(page, 'Delete');
    await until(() => !goalOf(goalTypes.nutrition));
    // The plan that was created for the old goal still contains it.
    await page.getByRole('tab', { name: 'Meals' }).click();
    await press(page, 'Meal plan options');
    await tap(page, 'Change nutrition goal');
    await page.getByText('2000 calories', { exact: true }).waitFor();
    await press(page, 'Save');
    // The nutrition goal was deleted above, so this is a new one, made from the 2000 calories in
    // the plan.
    await until(() => goalOf(goalTypes.nutrition)?.caloricGoal === 2000);

    await page.getByRole('tab', { name: 'Dash' }).click();
    await page.getByText('Calories 2000').waitFor();
    // Stands for the trainer's change: the goal is altered in the sandbox, without a request from
    // Clara's app.
    Object.assign(goalOf(goalTypes.nutrition) ?? {}, { caloricGoal: 1850 });
    const water = waterDayOf(business, clara, noon.format('YYYY-MM-DD'));
    water.entries = [{ waterEntryId: 1, entryTime: '12:00:00', amount: 1234 }];
    // The last tracked measurement in the plan is the one that is changed, to a value that is easy
    // to tell apart on the tile.
    const measured = planOf(business, clara).findLast(
      ({ type, status }) => type === 'bodyStat' && status === 'tracked',
    );
    assert.ok(measured);
    measuresOf(business, clara, measured).bodyFatPercent = 12.3;
    // 0.02 days are about 29 minutes, so the day stays the same and the three tiles have to load
    // again without a new date.
    await sleep(page, 0.02);
    await page.getByText('Calories 1850').waitFor();
    await page.getByText('1234 ml').waitFor();
    await page.getByText('12.3', { exact: true }).waitFor();
  }));

beyondStandIn(
  'after connecting the phone from the graph of steps, its steps appear there, and new ones each morning',
  () =>
    journey(async (it) => {
      const { page, open, sandbox } = it;
      // This account is looked up in the sandbox and not in `people`, so the steps of `enter` are
      // written out here. A missing account ends the test at once.
      const robin = sandbox.business.accounts.find(({ key }) => key === 'robinAtStudio') ?? assert.fail();
      await page.clock.install({ time: noon.toDate() });
      await open(robin.key);
      await untilHome(page);
      await skipHints(page, robin.id);
      await send(page, openHealthDataGraph('step'));
      await page.getByText('No data yet').waitFor();
      await tap(page, 'CONNECT');
      await page.getByRole('heading', { name: 'Apple Health' }).waitFor();
      // The first "CONNECT" leads from the graph to the screen of Apple Health, and this one asks
      // for permission, which "Allow" then grants.
      await tap(page, 'CONNECT');
      await tap(page, 'Allow');
      await page.getByText('Disconnect', { exact: true }).waitFor();
      await page.goBack();
      const stepsOf = (days: number) =>
        page.getByTestId(getTestID(TEST_ID.DATE_LIST_ITEM.VIEW, noon.add(days, 'day').format('D MMM YYYY')) ?? '');
      await stepsOf(0).waitFor();

      await tap(page, '1W');
      // Six and seven o'clock tomorrow. The times lie in the future when the walk is added, and in
      // the past once the app has slept for a day and it is noon again.
      const [startTime, endTime] = [6, 7].map((hour) => noon.add(1, 'day').hour(hour).toISOString());
      // Adds a record to the phone's health data inside the page, so the sandbox's server knows
      // nothing of it until the app reads it.
      const tell = (record: PhoneRecord) => page.evaluate((one) => globalThis.quillmoorHealth.add(one), record);
      await tell({ type: 'Steps', id: 'a walk', startTime, endTime, count: 4321 });
      await sleep(page, 1);
      await stepsOf(1).getByText('4321').waitFor();

      await send(page, openBodystatsGraphByType('bodyweight'));
      await page.getByText('Body Weight', { exact: true }).first().waitFor();
      // Weighing takes no time, so it starts and ends at seven. The graph shows pounds: 61.24 kg
      // divided by 0.45359 is 135.01. There is no sleep here, so the open graph has to take in the
      // value by itself.
      await tell({ type: 'Weight', id: 'the scales', startTime: endTime, endTime, kilograms: 61.24 });
      await page.getByText('135.01').waitFor();
    }),
);

test("a club's home screen returns to the member's own club, and the class finder shows all classes again after a purchase", () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it, 'clubClient');
    const find = page.getByRole('button', { name: /^find a class$/i });
    await find.scrollIntoViewIfNeeded();
    await page.getByText(`${noon.format('ddd, D MMM')}, 12:15 PM`).waitFor();
    // The action creator can't be handed to the page, but its type is a string and can. The
    // location is taken from the page's own store.
    await page.evaluate((choose) => {
      const { dispatch, getState } = quillmoorStore;
      const location = getState().classes.locations.find(({ locationName }) => locationName.includes('Old Town'));
      dispatch({ type: choose, payload: { location } });
    }, selectLocationAction.type);
    await sleep(page, 5);
    // Old Town was chosen before the sleep. The 12:15 PM class that was there at the start is
    // nevertheless expected again, five days later.
    await page.getByText(`${noon.add(5, 'day').format('ddd, D MMM')}, 12:15 PM`).waitFor();

    // The purchase sets a filter for one kind of class, so "Boxing Circuit" stays and "Reformer
    // Taster" disappears from the finder.
    const bought = [{ eventTypeId: 'BOX', name: 'Boxing' }];
    await send(page, setupFilterFromStorefront(bought), classActions.navigateToFindAClass());
    const row = (name: string) =>
      page
        .getByTestId(/upcoming_classes_find_class_list_item/)
        .filter({ hasText: name })
        .first();
    await row('Boxing Circuit').waitFor();
    await row('Reformer Taster').waitFor({ state: 'detached' });
    await page.goBack();
    // Opened from the home screen, the finder has to be without the filter of the purchase, so the
    // other class is back.
    await find.click();
    await row('Reformer Taster').waitFor();
  }));

test("a returning trainer books at the new location and calls the client's new phone number", () =>
  journey(async (it) => {
    const {
      page,
      sandbox: { business },
    } = it;
    const [tara, clara] = [people.trainer.profile.id, people.fullClient.profile.id];
    await enter(it, 'trainer');
    // The app finishes loading with the old location and appointments, so what follows are changes
    // it doesn't know yet.
    await untilQuiet(it);
    business.locations[0].isActive = false;
    const type = business.appointmentTypes.find(({ actionInfo }) => actionInfo?.isPhoneCall);
    const [call] = business.appointments.filter(({ userID }) => userID === tara);
    // Turns one of Tara's appointments into a phone call with Clara from 12 to 1 PM. It changes
    // the sandbox's own object, so its ID stays valid for opening it later.
    Object.assign(call, {
      appointmentType: type,
      attendents: [attendeeOf(business, clara)],
      startDate: convertToUtc(noon),
      endDate: convertToUtc(noon.add(1, 'hour')),
    });
    await sleep(page, 1);
    // Replaces `window.open` so that no call starts. The address ends up in the page's title,
    // where the test can read it.
    await page.evaluate(() => {
      window.open = (address) => {
        document.title = String(address);
        return null;
      };
    });
    await untilQuiet(it);
    // The number changes after the app has gone quiet, so an old number could still be in use when
    // the appointment opens.
    business.profiles[clara].phone = '+1206555999';
    await send(page, openAppointment({ id: call.id }));
    // Presses again with each attempt, because the first press can come before the new number has
    // been loaded.
    await until(async () => {
      await press(page, /^Call/);
      return (await page.title()) === 'tel:+1206555999';
    });
    await page.getByRole('button', { name: 'Close' }).last().click();
    await page.getByRole('tab', { name: 'Clients' }).click();
    await page.getByLabel('Add', { exact: true }).last().click();
    await page.getByText('ADD NEW CLIENT').click();
    await page.getByText('Northside Riverside').waitFor();
  }));

test('screens that a member has left open are up to date hours later', () =>
  journey(async (it) => {
    const {
      page,
      sandbox: { business },
    } = it;
    const mia = people.clubClient.profile.id;
    await enter(it, 'clubClient');
    await press(page, /^find a class$/i);
    const next = page.getByTestId(/upcoming_classes_find_class_list_item/).first();
    await next.getByText('Express Strength').waitFor();
    // A quarter of a day is six hours, so the clock goes from noon to 6 PM and the next class is a
    // different one.
    await sleep(page, 0.25);
    await next.getByText('Rhythm Ride').waitFor();

    await page.goBack();
    await press(page, 'Notifications');
    const notifications = notificationsOf(business, mia);
    await page.getByText(notifications[0].message).last().waitFor();
    // The newest notification comes first, so the copy goes to the front. It has its own ID, as it
    // would otherwise be the same as the original.
    notifications.unshift({ ...notifications[0], id: 1, message: 'The pool is open again' });
    await sleep(page, 1);
    await page.getByText('The pool is open again').waitFor();

    await send(page, navigateTo('FindClub'));
    const { maxOccupancy } = business.occupancy[2];
    await page.getByText(` / ${maxOccupancy}`).last().waitFor();
    // The maximum stays the same, so the new text has to be "7 / " followed by the number that was
    // read before.
    business.occupancy[2].currentOccupancy = 7;
    await sleep(page, 1);
    await page.getByText(`7 / ${maxOccupancy}`, { exact: true }).last().waitFor();

    await send(page, navigateTo('DigitalPasses'));
    await page.getByText('QR CODE WILL BE UPDATED').waitFor();
    // The pass has to be completely loaded before the membership is frozen. Otherwise the first
    // load could bring the change, and the sleep would prove nothing.
    await untilQuiet(it);
    Object.assign(business.clubMembers[mia].details, { isFrozen: true, freezeEndDate: '2039-04-30' });
    await sleep(page, 1);
    await page.getByText('Membership frozen until 30 Apr 2039').waitFor();

    await send(page, navigateTo('CheckInHistory'));
    await page.getByText('Harbour Club East Pier').first().waitFor();
    // This time comes from the clock of the test and not from the page's, which has moved on with
    // the sleeps.
    business.checkIns[mia].unshift({
      checkinDateTimeUtc: convertToUtc(dayjs().subtract(1, 'hour')),
      location: 'Marina',
    });
    // A tenth of a day is 2 hours and 24 minutes, enough here for the open screen to have to load
    // again.
    await sleep(page, 0.1);
    await page.getByText('Marina').waitFor();

    const { dues } = business.clubMembers[mia];
    await send(page, navigateTo('PaymentHistoryXOL'));
    await page.getByText('Monthly membership dues').first().waitFor();
    // `dues` is the sandbox's own list, so the new entry is in the next response. The copy changes
    // nothing but the description.
    dues.unshift({ ...dues[0], description: 'A lost key' });
    await sleep(page, 0.1);
    await page.getByText('A lost key').waitFor();

    const [plan] = business.recurringPlans;
    await send(page, navigateTo('ShopServicesScreen'));
    await page.getByText(plan.name).first().waitFor();
    // `plan` is the sandbox's object as well, so the line at the end waits for the new name and
    // not for the old one.
    plan.name = 'Sessions by candlelight';
    await sleep(page, 0.1);
    await page.getByText(plan.name).first().waitFor();
  }));
