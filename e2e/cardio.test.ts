/*
 * Drives cardio activities through the app in a browser: planning, timing, manual entry, moving
 * and deleting, including restarts and failed saves. Most tests begin with `plan`, which signs the
 * client in and dispatches the add action after the calendar has loaded. They then work through
 * the visible buttons and fields. Saved results are checked with `kept`, which reads the sandbox's
 * data instead of the screen, so a change counts once it has reached the server. Activities are
 * recognised there by their exercise ID, which is why a test that needs two of them uses different
 * exercises.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { type TargetDetail, TargetTypes } from '@/common/workouts/types';
import { addCardio, openCardio } from '@/feature/training/cardio/actions';
import { cardioPaths } from '@/feature/training/cardio/paths';
import type { CardioStats } from '@/feature/training/cardio/types';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  mainWay,
  putKeyboardAway,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';
import { middleOf } from './pointers';

after(closeBrowser);

const CLARA = 11;
const { rowing, yoga } = CardioTypes;
/**
 * Negative numbers give past days: -1 is yesterday. The result has the format in which the app's
 * actions take a day.
 */
const dayFromNow = (days: number) => getAPIFormattedDate(dayjs().add(days, 'day'));

/**
 * `last` chooses the latest match in document order, for cases where a screen below has a button
 * of the same name.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const pressText = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const choose = async (page: Page, option: string) => {
  await page.getByRole('button', { name: /^More/ }).last().click();
  await pressText(page, option);
};
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * Hidden timers are included because role queries otherwise skip elements outside the
 * accessibility tree, and the clock is also read and counted while something may cover it.
 */
const clock = (page: Page) => page.getByRole('timer', { includeHidden: true });

/** Signs in as a client, and plans an activity in the same way as the add menu. */
const plan = async ({ page, open }: Journey, day: string, exerciseID: number, target?: TargetDetail) => {
  await open('fullClient');
  await untilHome(page);
  // Hide the hints, as for a returning user.
  await skipHints(page, CLARA);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  // The calendar's requests should have settled before the action is dispatched, so that loading
  // doesn't interfere with the new activity.
  await page.waitForLoadState('networkidle');
  await send(page, addCardio([day], exerciseID, target));
};
/** Returns the activity on the server. The generated plan doesn't contain these activities. */
const kept = ({ sandbox }: Journey, exerciseID: number) => {
  // The type is tested first, because the details of other kinds of items need not have an
  // exercise ID.
  const isIt = ({ type, detail }: PlannedItem) => type === 'cardio' && detail.exerciseID === exerciseID;
  const item = planOf(sandbox.business, CLARA).find(isIt);
  // Gives undefined if there is no such activity, so callers use optional chaining and can poll
  // for its creation or removal. Each call reads the plan again; a result kept from earlier may be
  // out of date.
  return item && { ...item, detail: item.detail as CardioStats & { workDuration?: number } };
};

mainWay('a client plans an activity with a target, times it and sees the result', () =>
  journey(async (it) => {
    const { page, errors } = it;
    await plan(it, dayFromNow(0), rowing, { type: TargetTypes.DISTANCE_TYPE, distance: 2, distanceUnit: 'km' });
    await page.getByText('Rowing for 2000 m', { exact: true }).waitFor();
    await press(page, 'START NOW');
    // Waits until the clock shows at least two seconds, which proves that it runs before it is
    // paused.
    await page.waitForFunction(() => /00:0[2-9]/.test(document.querySelector('[role=timer]')?.textContent ?? ''));

    await press(page, 'Pause');
    await page.getByText('Activity Paused').waitFor();
    const paused = await clock(page).innerText();
    // Three seconds of real time must leave the displayed text unchanged.
    await page.waitForTimeout(3000);
    assert.equal(await clock(page).innerText(), paused);
    await press(page, 'Resume');
    // The second tap lands beside the menu that the first one has opened.
    await page.getByLabel('Stop', { exact: true }).filter({ visible: true }).last().dblclick();
    // The question stays open for five seconds. If they counted, the clock would show at least 2 +
    // 5 = 7 seconds, which the limit below rejects.
    await page.waitForTimeout(5000);
    await pressText(page, 'End activity');

    assert.ok(Number(await field(page, 'Seconds').inputValue()) < 7, 'neither the pause counts nor the question');
    await field(page, 'Minutes').fill('8');
    await field(page, 'Seconds').fill('0');
    await field(page, 'Distance').fill('2000');
    await putKeyboardAway(page);
    await pressText(page, 'Save');
    await until(() => kept(it, rowing)?.status === 'tracked', 'the activity is done');
    const { distance = 0, time, workDuration } = kept(it, rowing)?.detail ?? {};
    // The 2000 metres entered are stored as 2 kilometres, and 8 minutes as 8 × 60 = 480 seconds.
    // Rounding to three decimals avoids a failure from floating-point noise.
    assert.deepEqual([distance.toFixed(3), time, workDuration], ['2.000', 480, 480]);
    await page.getByTestId('test:id/nav_bar_close').click();
    // The pace follows from the entries: 2000 m is four stretches of 500 m, and 480 / 4 = 120
    // seconds, or 2:00 for each.
    await page.getByText('2:00 /500 m').first().waitFor();
    assert.deepEqual(errors, []);
  }),
);

test('a running activity must be finished before another one can start', () =>
  journey(async (it) => {
    const { page } = it;
    await plan(it, dayFromNow(0), rowing);
    await press(page, 'START NOW');
    await page.waitForFunction(() => /00:0[2-9]/.test(document.querySelector('[role=timer]')?.textContent ?? ''));
    // Open the other activity in the same way as a notification.
    await send(page, addCardio([dayFromNow(0)], yoga));
    await press(page, 'START NOW');
    await page.getByText('Please finish your session').waitFor();
    await press(page, 'OK');
    // One timer, hidden ones included, means that the refused start created no second stopwatch.
    assert.equal(await clock(page).count(), 1);
  }));

test('an activity on another day is entered by hand, rescheduled, moved and deleted', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await plan(it, dayFromNow(-1), yoga);
    await field(page, 'Hours').fill('1');
    // A comma before three digits is read as a thousands separator, giving 1250. In the next entry
    // a single digit follows it, so it is a decimal comma and gives 210.5.
    await field(page, 'Calories').fill('1,250');
    assert.equal(await field(page, 'Calories').inputValue(), '1250');
    await field(page, 'Calories').fill('210,5');
    // The reload drops what is in memory, so the entries must have reached storage first.
    await untilStored(page);
    // After a restart the form opens again with its entries.
    await page.reload();
    await field(page, 'Calories').waitFor();
    assert.deepEqual(
      [await field(page, 'Hours').inputValue(), await field(page, 'Calories').inputValue()],
      ['1', '210.5'],
    );
    await context.setOffline(true);
    await pressText(page, 'Save');
    await page.getByText('Unable to save. Please check your internet connection').waitFor();
    await pressText(page, 'OK');
    await context.setOffline(false);
    // Skipping after the failed save must still ask, since the entries haven't reached the server;
    // Cancel then returns to the form with them.
    await pressText(page, 'Skip');
    await page.getByText('Discard entered data?').waitFor();
    await pressText(page, 'Cancel');
    assert.equal(await field(page, 'Calories').inputValue(), '210.5');
    // Leaving during the save needs no confirmation. If the save fails, the entries are restored.
    let answer = () => {};
    // The server's reply waits for this promise, which keeps the save pending while the form is
    // closed. The executor runs at once, so `answer` is the real resolver before Save is pressed.
    sandbox.faults.hold[cardioPaths.set] = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // The refusal applies once, so the later Save of the restored entries goes through.
    sandbox.faults.refuse[cardioPaths.set] = { status: 406, times: 1 };
    await pressText(page, 'Save');
    await pressText(page, 'Cancel');
    await field(page, 'Calories').waitFor({ state: 'detached' });
    // Releases the held reply after the form has gone, so the refusal arrives when the user has
    // already left.
    answer();
    await pressText(page, 'OK');
    const { id = 0 } = kept(it, yoga) ?? {};
    await send(page, navigateTo('CardioInputsData', { id: String(id), title: '' }));
    assert.equal(await field(page, 'Calories').inputValue(), '210.5');
    await pressText(page, 'Save');
    await until(() => kept(it, yoga)?.status === 'tracked', 'the activity is done');
    // One hour is stored as 3600 seconds, and the decimal calories arrive unrounded.
    assert.deepEqual([kept(it, yoga)?.detail.time, kept(it, yoga)?.detail.calories], [3600, 210.5]);
    await page.getByTestId('test:id/nav_bar_close').click();

    await send(page, openCardio(kept(it, yoga)?.id ?? 0));
    await page.getByText('1:00:00', { exact: true }).last().waitFor();
    await choose(page, 'Revert to scheduled');
    await pressText(page, 'Discard');
    await until(() => kept(it, yoga)?.status === 'scheduled', 'the activity is planned again');
    // Reverting must also clear the recorded values, not just change the status.
    assert.equal(kept(it, yoga)?.detail.calories, null);
    await choose(page, 'Move');
    // The target must differ from the current day, or the check after the move would pass without
    // one. An activity on the 15th goes to the 16th, any other to the 15th. Both days exist in
    // every month.
    const day = dayFromNow(-1).endsWith('15') ? '16' : '15';
    await page.getByText(day, { exact: true }).filter({ visible: true }).first().click();
    await pressText(page, 'Move');
    await until(() => kept(it, yoga)?.date.endsWith(day), 'the activity is on another day');
    await choose(page, 'Delete');
    // The search is limited to the dialog because the menu option that opened it carries the same
    // text.
    await page.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    await until(() => !kept(it, yoga), 'the activity is gone');
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  }));

test('the date above an activity is fully visible on a narrow phone, and centred if there is room', () =>
  journey(async (it) => {
    const { page, sandbox, open } = it;
    await open('fullClient');
    await untilHome(page);
    // Picks a finished cardio item dated before yesterday. The dates are compared as strings,
    // which relies on their year-first format.
    const done = planOf(sandbox.business, CLARA).find(
      ({ type, status, date }) => type === 'cardio' && status === 'tracked' && date < dayFromNow(-1),
    );
    assert.ok(done);
    await send(page, openCardio(done.id));
    const title = page.getByRole('heading', { name: getFormattedDateOnly(done.date), exact: true });
    await title.waitFor();
    await page.getByLabel('Graph').waitFor();
    await page.setViewportSize({ width: 360, height: 640 });
    // Text that is cut off has a scroll width greater than its client width, so this condition
    // holds once the whole date fits.
    await until(() => title.evaluate(({ scrollWidth, clientWidth }) => scrollWidth <= clientWidth));
    await page.setViewportSize({ width: 800, height: 1200 });
    // The middle of an 800 pixel wide screen is at 400; a deviation of less than 2 pixels is
    // tolerated.
    await until(async () => Math.abs((await middleOf(title)).x - 400) < 2);
  }));

test('after a kill during the question how to continue, the stopwatch excludes the time in which the app was closed', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await plan(it, dayFromNow(0), yoga);
    await press(page, 'START NOW');
    await clock(page)
      .getByText(/00:0[2-9]/)
      .waitFor();
    await press(page, 'Stop');
    await page.getByText('End activity').waitFor();
    // The kill leaves no chance to save afterwards, so the stopped clock must be in storage by
    // now.
    await untilStored(page);

    const next = await kill(page, context);
    // The app isn't open in the new page during these 15 seconds; `goto` starts it afterwards.
    await next.waitForTimeout(15_000);
    await next.goto(sandbox.url);
    await clock(next).waitFor();
    await press(next, 'Stop');
    await pressText(next, 'End activity');
    // The clock had reached at least 2 seconds, so counting the closed time would give 17 or more.
    assert.ok(Number(await field(next, 'Seconds').inputValue()) < 15);
    // The minutes are checked too, because a clock at 1:05 would pass the test on seconds alone.
    assert.equal(await field(next, 'Minutes').inputValue(), '0');
  }));
