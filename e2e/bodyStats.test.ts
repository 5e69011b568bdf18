/*
 * Drives the body stats and graph screens in a browser against a sandbox server, then compares
 * what the page shows with what the server holds. A test usually shapes the client's plan in
 * `sandbox.business` first and signs in afterwards, so that the app loads the prepared data. It
 * reaches a screen by taps, or directly by dispatching an action with `send`. `sandbox.faults`
 * makes the server refuse or delay a path, and `sandbox.requests` tells what was asked. The client
 * types pounds and inches while the server keeps metric values, so the expected numbers are
 * converted.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { resumeApp } from '@/core/appState/actions';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openBodyStats } from '@/feature/progress/bodyStats/actions';
import { bodyStatsPaths as paths } from '@/feature/progress/bodyStats/paths';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import { graphPaths } from '@/feature/progress/graphs/paths';
import { healthDataPaths } from '@/feature/progress/healthSync/paths';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import { celebration, endCelebration } from './celebration';
import { comeBack } from './comeBack';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';
import { fingerOf, glide, middleOf, restingMiddleOf } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));
/**
 * Both days are worked out once, when the module loads, and serve for the plan as well as for the
 * later comparisons.
 */
const [today, tomorrow] = [0, 1].map(dateOf);

/**
 * Takes the last match because a text can be on the page more than once, for instance on a screen
 * and on the dialog above it. A plain click on several matches would fail.
 */
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
/**
 * The name must match exactly, as a partial match for "Thigh" would also find "R Thigh".
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};

const isBodyStat = ({ type }: PlannedItem) => type === 'bodyStat';
/**
 * Reads the server's plan and not the page, so a result here means that the server has accepted
 * the change.
 */
const entriesOf = ({ sandbox: { business } }: Journey, date: string) =>
  planOf(business, CLARA).filter((item) => isBodyStat(item) && item.date === date);
/** Replaces the client's plan with a single entry. */
const planOne = ({ sandbox: { business } }: Journey, date: string, status: 'scheduled' | 'tracked') => {
  // The plan needs a body stat with this status, otherwise `item` is undefined. The entry is
  // changed in place, and the same object is put into the plan and returned, so a test that edits
  // it later edits the server's data.
  const [item] = planOf(business, CLARA).filter((one) => isBodyStat(one) && one.status === status);
  business.plans[CLARA] = [Object.assign(item, { date })];
  return item;
};
/**
 * The list also contains refused requests. Callers that count successful ones filter by status.
 */
const sent = ({ sandbox }: Journey, path: string) => sandbox.requests.filter((request) => request.path === path);

mainWay("a client enters, corrects, moves and deletes today's measurements", () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    // With an empty plan, the entry made below is the client's only one, so the counts and the
    // first element further down are unambiguous.
    sandbox.business.plans[CLARA] = [];
    await enter(it);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByTestId('test:id/add_menu_add').click();
    await press(page, 'Body stats');
    // The decimal comma must be read as 150.5, which the comparison in kilograms below confirms.
    await field(page, 'Body Weight').fill('150,5');
    await field(page, 'Body Weight').press('Enter');
    // Enter has moved the focus to the next field, so the keys arrive in "Body Fat %" without a
    // click. The letter is dropped, and "2x4" becomes 24.
    await page.keyboard.type('2x4', { delay: 50 });
    await until(async () => (await field(page, 'Body Fat %').inputValue()) === '24');
    await press(page, 'Right side');
    // 1000 is refused on saving: a message appears, the form stays open, and the value can be
    // corrected to 22.
    await field(page, 'R Thigh').fill('1000');
    await press(page, 'Save');
    await press(page, 'OK');
    await field(page, 'R Thigh').fill('22');

    await press(page, 'Caliper Body Fat %');
    // On iOS, the caliper's window opens after half a second.
    await rest(page, 500);
    for (const [fold, millimetres] of Object.entries({ Tricep: '10', Suprailiac: '20', Thigh: '15' })) {
      await field(page, fold).last().fill(millimetres);
    }
    // The result depends on the client's age as well as on the three folds, so the pattern fixes
    // the whole number and leaves the decimals open.
    await page.getByText(/^19\.\d\d %$/).waitFor();
    await press(page, 'Save');
    // The form shows the caliper's result without a percent sign. Waiting for it makes sure that
    // the caliper's window has handed over its value, so the next "Save" belongs to the form.
    await page.getByText(/^19\.\d\d$/).waitFor();
    await press(page, 'Save');

    await page
      .getByTestId(/^test:id\/body_stats_input/)
      .first()
      .waitFor({ state: 'detached' });
    const [entry] = entriesOf(it, today);
    assert.equal(entry.status, 'tracked');
    const kept = sandbox.business.bodyStats[entry.id];
    // The typed 24 stays the body fat value although the caliper gave about 19. The caliper's mode
    // and folds are kept beside it.
    assert.deepEqual([kept.bodyFatPercent, kept.caliperMode, kept.caliperTriceps], [24, '3', 10]);
    // The server keeps kilograms: 150.5 × 0.45359237 is about 68.266, so both sides read 68.27.
    // Rounding hides differences in the last digits of the floating point numbers.
    assert.equal(kept.bodyWeight?.toFixed(2), (150.5 * 0.45359237).toFixed(2));

    await press(page, 'Body stats');
    await page.getByText('150.5', { exact: true }).waitFor();
    await page.getByRole('button', { name: 'More' }).click();
    await press(page, 'Edit tracked stats');
    // An emptied field must remove the weight from the entry, not store a zero. The body mass
    // index needs the weight and disappears with it, while the body fat value has to stay.
    await field(page, 'Body Weight').fill('');
    await press(page, 'Save');
    await page.getByText('BODY MASS INDEX').waitFor({ state: 'detached' });
    await until(() => sandbox.business.bodyStats[entry.id].bodyWeight === undefined, 'the weight is gone');
    assert.equal(sandbox.business.bodyStats[entry.id].bodyFatPercent, 24);

    await page.getByRole('button', { name: 'More' }).click();
    await press(page, 'Move');
    // The picker labels its days in the long form, the entry shows the short one: 2024-01-01 would
    // be "Monday 1 January 2024" here and "1 Jan 2024" below.
    await page.getByLabel(dayjs(tomorrow).format('dddd D MMMM YYYY')).last().click();
    await press(page, 'Move');
    await page.getByText(dayjs(tomorrow).format('D MMM YYYY'), { exact: true }).last().waitFor();
    await until(() => entriesOf(it, tomorrow).length === 1);

    await page.getByRole('button', { name: 'More' }).click();
    // The first press chooses the menu item, the second confirms it in the dialog.
    await press(page, 'Delete');
    await press(page, 'Delete');
    await page.getByText('BODY MEASUREMENTS').waitFor({ state: 'detached' });
    await until(() => entriesOf(it, tomorrow).length === 0);
    await until(async () => (await page.getByText('Body stats', { exact: true }).count()) === 0);
    // Browsers log the response that a day has no entry yet.
    assert.deepEqual(
      errors.filter((text) => !text.includes('404')),
      [],
    );
  }),
);

test('after a kill during a caliper measurement, the app restores it and saves only this measurement, and only once', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const item = planOne(it, today, 'scheduled');
    await enter(it);
    await send(page, openBodyStats(item.id, today));
    await press(page, 'ADD STATS');
    await field(page, 'Neck').fill('13');
    await press(page, 'Caliper Body Fat %');
    await field(page, 'Tricep').fill('12');
    // The typed values must be stored before the page closes, or there would be nothing to
    // restore. Closing without `runBeforeUnload` gives the page no chance to react, as in a kill.
    await untilStored(page);
    await page.close({ runBeforeUnload: false });
    // Another user changes the entry now, and again while the form is open.
    item.status = 'tracked';
    // The form was opened before this value existed, so it knows nothing of it. The save below
    // must leave it alone.
    sandbox.business.bodyStats[item.id] = { waist: 80 };

    // A new page in the same context shares the storage of the closed one, so the user is still
    // signed in and the open form can come back.
    const next = await context.newPage();
    await next.goto(sandbox.url);
    assert.equal(await field(next, 'Tricep').inputValue(), '12');
    // Discarding the caliper's values must not touch the form beneath it, where the neck is still
    // unsaved.
    await press(next, 'Cancel');
    await press(next, 'Discard');
    assert.equal(await field(next, 'Neck').inputValue(), '13');

    // `times: 1` refuses the first save and lets the next one through. The form has to keep its
    // values in between.
    sandbox.faults.refuse[paths.set] = { status: 406, message: 'Please try again later', times: 1 };
    await press(next, 'Save');
    await next.getByText('Please try again later').waitFor();
    await press(next, 'OK');
    assert.equal(await field(next, 'Neck').inputValue(), '13');

    Object.assign(sandbox.business.bodyStats[item.id], { chest: 90 });
    // The delay keeps the first save pending while the second click of the double click arrives.
    // Without it, the form might be gone before that click could do anything.
    sandbox.faults.delay = { [paths.set]: 500 };
    await next.getByText('Save', { exact: true }).last().dblclick();
    await next.getByText('BODY MEASUREMENTS').waitFor();
    await field(next, 'Neck').waitFor({ state: 'detached' });
    assert.equal(sent(it, paths.set).filter(({ status }) => status === 200).length, 1);
    // 13 inches × 2.54 are 33.02 cm. The other values are exactly the two set on the server, so
    // the save sent neither the discarded fold nor empty fields.
    const { neck, ...others } = sandbox.business.bodyStats[item.id];
    assert.deepEqual([neck?.toFixed(2), others], ['33.02', { waist: 80, chest: 90 }]);
  }));

test('on the narrowest phones a measurement is fully visible, a tap on its name focuses it, and the tabs scroll the form', () =>
  journey(async (it) => {
    const { page } = it;
    await page.setViewportSize({ width: 320, height: 568 });
    const item = planOne(it, today, 'scheduled');
    await enter(it);
    await send(page, openBodyStats(item.id, today));
    await press(page, 'ADD STATS');
    // The box is null until the unit is drawn, hence the polling. A right edge of at most 304
    // leaves a margin of 16 pixels on a screen 320 wide.
    await until(async () => {
      const unit = await page.getByText('in', { exact: true }).first().boundingBox();
      return unit && unit.x + unit.width <= 304;
    }, 'the unit is in sight');
    // The tap goes to the label and the text to whatever has the focus, so the field receives 13
    // only if the label passes the focus on.
    await page.getByText('Neck', { exact: true }).tap();
    await page.keyboard.type('13');
    assert.equal(await field(page, 'Neck').inputValue(), '13');

    const tab = page.getByText('Right side', { exact: true });
    const from = await restingMiddleOf(tab);
    const finger = await fingerOf(it);
    await finger.down(from);
    // The drag starts on a tab and goes 60 pixels up. The form must scroll with it instead of
    // leaving the touch to the tab. A shift of more than 20 pixels is enough, since scrolling may
    // start late.
    await glide(it, finger, from, { ...from, y: from.y - 60 });
    await finger.up();
    await until(async () => (await middleOf(tab)).y < from.y - 20, 'the form is scrolled');
  }));

test('the caliper explains that it needs a date of birth, and a deleted entry shows another message than a failed load', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const item = planOne(it, today, 'tracked');
    // The birth date has to go before the sign-in, because the app loads the profile then.
    sandbox.business.profiles[CLARA].birthDate = undefined;
    await enter(it);
    // Only the first load fails, so "TRY AGAIN" succeeds.
    sandbox.faults.refuse[paths.get] = { status: 503, times: 1 };
    await send(page, openBodyStats(item.id, today));
    await press(page, 'TRY AGAIN');
    await page.getByText('BODY MEASUREMENTS').waitFor();
    await page.getByRole('button', { name: 'More' }).click();
    await press(page, 'Edit tracked stats');
    await press(page, 'Caliper Body Fat %');
    await field(page, 'Tricep').fill('12');
    await page.getByText(/birthday/).waitFor();
    assert.ok(await page.getByRole('button', { name: 'Save' }).last().isDisabled());

    // The server no longer knows the entry, although the app showed it a moment ago. Opening it
    // again must now speak of a deleted entry and not offer another try.
    sandbox.business.plans[CLARA] = [];
    await send(page, openBodyStats(item.id, today));
    await page.getByText(/deleted/).waitFor();
  }));

test("a trainer adds a weight to a client's graph, opens the entry from there, and sees a year of data offline", () =>
  journey(async (it) => {
    const { page, sandbox, context } = it;
    const entry = planOf(sandbox.business, CLARA).findLast((item) => isBodyStat(item) && item.status === 'tracked');
    assert.ok(entry);
    await enter(it, 'trainer');
    // The trainer switches into the client's session before the navigation is reset, so the
    // screens opened from here on show the client's data.
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
    await page.getByRole('tab', { name: 'Profile' }).waitFor();
    await send(page, openBodyStats(entry.id, entry.date));
    await press(page, 'Body Weight');
    const chart = page.getByRole('slider', { name: 'Body Weight' });
    // The slider's highest position grows by one with each point on the chart, so the tests
    // compare it with an earlier reading.
    const points = async () => Number(await chart.getAttribute('aria-valuemax'));
    await chart.waitFor();
    const before = await points();

    // Without entries for today, adding a weight creates a new one, which gives the chart one more
    // point.
    sandbox.business.plans[CLARA] = planOf(sandbox.business, CLARA).filter(({ date }) => date !== today);
    await press(page, 'Add');
    await field(page, 'Body Weight').fill('64.5');
    await press(page, 'Save');
    await endCelebration(page);
    // The count is checked first because reading the attribute needs exactly one chart. It would
    // fail while two are on the page.
    await until(async () => (await chart.count()) === 1 && (await points()) === before + 1);
    // The trainer works in kilograms, so 64.5 arrives unconverted.
    assert.equal(sandbox.business.bodyStats[entriesOf(it, today)[0].id].bodyWeight, 64.5);

    await page.getByRole('tab', { name: '1Y' }).click();
    await until(async () => (await points()) > 40);
    await page.getByRole('tab', { name: '3M' }).click();
    await until(async () => (await points()) === before + 1);
    // Both ranges must have finished loading before the connection goes. The year shown offline
    // can then come only from data the app has kept.
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);
    await page.getByRole('tab', { name: '1Y' }).click();
    await until(async () => (await points()) > 40);
    await context.setOffline(false);

    await chart.focus();
    await page.keyboard.press('ArrowLeft');
    // The label of the point chosen with the keyboard leads to its entry, which shows today's
    // date.
    await page.getByText('64.5 kg').last().click();
    await page.getByText(dayjs(today).format('D MMM YYYY'), { exact: true }).waitFor();
    await page.getByRole('button', { name: 'Back' }).last().click();
    await page.getByRole('button', { name: 'Close' }).last().click();
    await page.getByText('Tap a stat to see its progress').waitFor();
    // The requests must name the client, not the trainer who is signed in, and ask for the
    // trainer's unit.
    const weights = sent(it, graphPaths.getBodystats).filter(({ body }) => body.type === 'bodyweight');
    assert.ok(weights.every(({ body }) => body.userid === CLARA && body.unit === 'kg'));
  }));

test('a client sees the distance to the goal, the blood pressure, and which graphs come from the phone', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await send(page, openBodystatsGraphByType('bodyweight'));
    await page.getByText('Goal: 150 lbs').waitFor();
    await press(page, 'Add');
    // 149 lies just below the goal of 150, so this entry reaches it. The loss in the message
    // depends on the earlier weight, so the pattern accepts any number.
    await field(page, 'Body Weight').fill('149');
    await press(page, 'Save');
    await celebration(page)
      .getByText(/^Congratulations!\s+You lost [\d.]+ lbs and hit your goal!$/)
      .waitFor();
    await endCelebration(page);
    await page.getByText('149 lbs').first().waitFor();
    await page.getByText('Goal: 150 lbs').waitFor({ state: 'detached' });
    assert.ok(sandbox.business.goals[CLARA]?.find(({ type }) => type === 'weightGoal')?.achieved);

    // The entry just made by "Add" also serves for the blood pressure, which is set directly on
    // the server.
    const [measuredNow] = entriesOf(it, today);
    Object.assign(sandbox.business.bodyStats[measuredNow.id], {
      bloodPressureSystolic: 121,
      bloodPressureDiastolic: 78,
    });
    await press(page, 'Body Weight');
    await press(page, 'Blood Pressure (Body Stats)');
    await page.getByText('121/78 mmHg').first().waitFor();
    // One graph needs two series, each asked for once and in this order. The list is taken before
    // the app returns to the foreground, which may load them again.
    const measured = sent(it, graphPaths.getBodystats).map(({ body }) => body.type);
    assert.deepEqual(
      measured.filter((type) => type.startsWith('bloodPressure')),
      ['bloodPressureSystolic', 'bloodPressureDiastolic'],
    );
    Object.assign(sandbox.business.bodyStats[measuredNow.id], { bloodPressureSystolic: 119 });
    // New measurements appear when the app returns to the foreground.
    await comeBack(page);
    await page.getByText('119/78 mmHg').first().waitFor();
    // Wait for the menu's closing animation.
    await page.getByText('Steps', { exact: true }).waitFor({ state: 'detached' });
    await press(page, 'Blood Pressure (Body Stats)');
    await press(page, 'Steps');
    await page
      .getByText(/^[\d,]+ steps$/)
      .first()
      .waitFor();
    // Counts the requests for the phone's health data. Resuming the app must add at least one, so
    // the number before is kept.
    const read = () => sent(it, healthDataPaths.getList).length;
    const before = read();
    await send(page, resumeApp('active'));
    await until(() => read() > before);
  }));
