import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { workoutDefPaths } from '@/feature/training/workoutDef/paths';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const TARA = people.trainer.profile.id;
/** Clara's current phase, and two of its workouts. */
const PHASE = 602;
const BACK = 501;
const VIDEO = 304;
const dayFromNow = (days: number) => getAPIFormattedDate(dayjs().add(days, 'day'));

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const shows = (page: Page, ...all: string[]) => Promise.all(all.map((words) => text(page, words).waitFor()));
const isIdle = (page: Page) => page.getByTestId('test:id/full_screen_loader_view').waitFor({ state: 'detached' });
const openMenu = (page: Page) => page.getByLabel('More', { exact: true }).last().click();
const day = (page: Page, date: string) => page.getByTestId(new RegExp(`day_${date}$`)).last();

const enter = async ({ page, open }: Journey, account: 'trainer' | 'fullClient') => {
  await open(account);
  await untilHome(page);
  await skipHints(page, TARA, CLARA);
  if (account === 'trainer')
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
  await send(page, refreshProgramsAndPhases());
  await page.waitForFunction((id) => quillmoorStore.getState().userPrograms.programs[id]?.data, CLARA);
};
/** Opens a workout in the same way as the list of a training phase. */
const openFromPlan = (page: Page, id: number) =>
  send(
    page,
    openWorkoutDef({
      id,
      mode: MODES.NORMAL,
      planId: PHASE,
      userProgramID: null,
      messageID: null,
      qlUsageInfo: null,
      from: FROM.FROM_PLAN,
    }),
  );
const plannedDays = ({ sandbox }: Journey, workoutID: number) =>
  planOf(sandbox.business, CLARA)
    .filter(
      ({ status, detail }) => status === 'scheduled' && (detail as { workoutID?: number })?.workoutID === workoutID,
    )
    .map(({ date }) => date)
    .sort();

mainWay('a trainer views a workout of a plan, schedules it for several days, and removes some of them', () =>
  journey(async (it) => {
    const { page, errors } = it;
    await enter(it, 'trainer');
    await openFromPlan(page, BACK);
    await shows(
      page,
      'Back and biceps',
      'Equipment:',
      '4 sets x 8 reps',
      '90s rest between sets',
      'Superset of 3 sets',
    );
    await text(page, 'Circuit of 2 rounds').scrollIntoViewIfNeeded();
    await shows(page, 'Rest for 2m', 'Repeat new round');

    const [first, second] = [dayFromNow(1), dayFromNow(2)];
    await press(page, 'Schedule');
    await day(page, first).click();
    await day(page, second).click();
    await press(page, 'Save');
    await shows(page, 'Done', '2 Upcoming');
    assert.deepEqual(plannedDays(it, BACK), [first, second]);

    await press(page, '2 Upcoming');
    await day(page, first).click();
    await press(page, 'Save');
    await shows(page, '1 Upcoming');
    assert.deepEqual(plannedDays(it, BACK), [second]);
    await isIdle(page);
    assert.deepEqual(errors, []);
  }),
);

test('if scheduling fails, a message appears, the days that were scheduled before are shown, and loading ends', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'trainer');
    await openFromPlan(page, BACK);
    await press(page, 'Schedule');
    await day(page, dayFromNow(1)).click();
    sandbox.faults.refuse[dailyWorkoutPaths.set] = { status: 500 };
    await press(page, 'Save');
    await shows(page, 'Error');
    await press(page, 'OK');
    await isIdle(page);
    assert.deepEqual(plannedDays(it, BACK), []);

    sandbox.faults.refuse = {};
    await press(page, 'Schedule');
    await day(page, dayFromNow(1)).click();
    await press(page, 'Save');
    await shows(page, '1 Upcoming');
  }));

test('a workout can be renamed, copied and deleted, and a taken name can be changed', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const names = () => [...sandbox.business.workoutDefs.values()].map(({ name }) => name);
    const field = page.getByRole('textbox').last();
    await enter(it, 'trainer');
    await openFromPlan(page, BACK);
    await shows(page, 'Back and biceps');
    await openMenu(page);
    await press(page, 'Rename');
    await field.fill('Push day');
    await press(page, 'Rename');
    await page.getByText('already contains a workout with the same name').waitFor();
    await press(page, 'OK');
    assert.equal(await field.inputValue(), 'Push day');
    await field.fill('Pull day');
    await press(page, 'Rename');
    await shows(page, 'Pull day');

    await openMenu(page);
    await press(page, 'Duplicate');
    await field.fill('Pull day, light');
    await press(page, 'Duplicate');
    await until(() => names().includes('Pull day, light'));
    await page.getByTestId('test:id/nav_bar_more').waitFor({ state: 'detached' });

    await openFromPlan(page, BACK);
    await shows(page, 'Pull day');
    sandbox.faults.refuse[workoutDefPaths.delete] = { status: 406, times: 1 };
    await openMenu(page);
    await press(page, 'Delete');
    await press(page, 'Delete');
    await shows(page, "Can't delete workout. Please try again");
    await press(page, 'OK');
    await openMenu(page);
    await press(page, 'Delete');
    await press(page, 'Delete');
    await until(() => !names().includes('Pull day'));
    await page.getByTestId('test:id/nav_bar_more').waitFor({ state: 'detached' });

    // Another user's list may still contain the workout.
    await openFromPlan(page, BACK);
    await shows(page, 'Workout has been deleted.');
  }));

test('a workout that failed to load can be loaded again', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'trainer');
    sandbox.faults.refuse[workoutDefPaths.get] = { status: 500, times: 1 };
    await openFromPlan(page, VIDEO);
    await page
      .getByText(/^try again$/i)
      .last()
      .click();
    await shows(page, 'Core and balance with Tara', 'Duration: 20 min');
    await press(page, 'PREVIEW');
    await page.locator('video').last().waitFor();
  }));

test('a client adds a workout to today from the calendar once, and starts one of the plan', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const today = dayFromNow(0);
    await enter(it, 'fullClient');
    for (const _ of [1, 2]) {
      await page.getByTestId('test:id/add_menu_add').click();
      await press(page, 'Workout');
      await press(page, 'Import from library');
      await press(page, 'Shared');
      await press(page, 'Bodyweight basics');
      await shows(page, 'Perform as a circuit workout of 3 rounds', 'Start now');
      await press(page, 'Add to Today');
      await shows(page, 'Scheduled');
      await page.goBack();
    }
    assert.deepEqual(plannedDays(it, 601), [today]);

    await openFromPlan(page, BACK);
    await shows(page, 'Schedule');
    assert.equal(await page.getByTestId('test:id/nav_bar_more').count(), 0);
    await press(page, 'START NOW');
    await page.getByText(/^Follow each exercise and rest period/).waitFor();
    assert.deepEqual(plannedDays(it, BACK), [today]);
    assert.equal(sandbox.requests.filter(({ path }) => path === dailyWorkoutPaths.set).length, 2);
  }));

test("leaving a workout right after its start doesn't schedule it for today, and opens no tab", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { faults, requests } = sandbox;
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: 'Plan', exact: true }).click();
    // After a lost response, the app checks the result at once, or when the calendar can be loaded again.
    for (const [how, [lose, looks]] of Object.entries({ late: [0, 0], lost: [1, 0], 'never heard of': [1, 3] })) {
      let answer = () => {};
      faults.hold = {
        [dailyWorkoutPaths.set]: new Promise<void>((resolve) => {
          answer = resolve;
        }),
      };
      faults.lose = { [dailyWorkoutPaths.set]: lose };
      await openFromPlan(page, BACK);
      await press(page, 'START NOW');
      await page.goBack();
      await text(page, 'START NOW').waitFor({ state: 'detached' });
      faults.refuse = { [calendarPaths.getList]: { status: 503, times: looks } };
      requests.length = 0;
      answer();
      await until(() => requests.some(({ path }) => path === dailyWorkoutPaths.delete), `${how}: it is taken back`);
      await untilQuiet(it);
      assert.deepEqual(plannedDays(it, BACK), []);
      assert.equal(await page.getByRole('alertdialog').count(), 0);
      await page.getByRole('tab', { name: 'Plan', exact: true, selected: true }).waitFor({ timeout: 2000 });
    }
  }));
