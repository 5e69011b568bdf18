import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo, setParams } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openFMS } from '@/feature/progress/fms/actions';
import { fmsPaths as paths } from '@/feature/progress/fms/paths';
import type { FmsExerciseResult, FmsTest, FmsType } from '@/feature/progress/fms/types';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import { fmsOf, testsOf } from '../sandbox/seed/fms';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const [today, tomorrow] = [0, 1].map((offset) => getAPIFormattedDate(dayjs().add(offset, 'day')));

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const pressButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const score = (page: Page, name: string) => page.getByLabel(name, { exact: true }).last();

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
  if (key === 'fullClient') return;
  await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
  await page.getByRole('tab', { name: 'Profile' }).waitFor();
};

/** Enters the same score for each empty test. No clearing test finds pain. */
const scoreAll = async (page: Page) => {
  const empty = page.getByRole('button', { name: /, Add$/ });
  for (let left = await empty.count(); left > 0; left -= 1) {
    await empty.first().click();
    await page.getByRole('button', { name: /^(2|Negative)$/ }).click();
    await until(async () => (await empty.count()) === left - 1);
  }
};

/** Replaces the client's plan with a single movement screen. */
const planOne = ({ sandbox: { business } }: Journey, date: string, status: PlannedItem['status']) => {
  const item = planOf(business, CLARA).find((one) => one.type === 'fms' && one.status === status);
  assert.ok(item);
  business.plans[CLARA] = [Object.assign(item, { date })];
  return item;
};
/** Opens the graph from the results, and checks that the total and each test have a point. */
const checkGraphs = async (page: Page, tab: FmsType) => {
  const hasPoint = (title: string) =>
    page.getByRole('slider', { name: title, exact: true }).and(page.locator('[aria-valuemax="1"]')).waitFor();
  await pressButton(page, 'Graph');
  await hasPoint('Total Score');
  for (const { name, displayName } of testsOf(tab)) {
    await send(page, setParams('Graphs', { graph: { type: name, tab }, duration: 3, clientID: CLARA }));
    await hasPoint(displayName);
  }
  await pressButton(page, 'Close');
};
const resultOf = ({ sandbox: { business } }: Journey, item: PlannedItem, test: FmsTest) =>
  fmsOf(business, CLARA, item).exercises.find(({ type }) => type === test);

mainWay('a trainer enters the scores of both types of movement screen, and a rejected save keeps them', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    const { business, faults, requests } = sandbox;
    business.plans[CLARA] = [];
    await enter(it, 'trainer');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByTestId('test:id/add_menu_add').click();
    await press(page, 'Movement screen');
    await score(page, 'Deep Squat, Add').waitFor();
    await scoreAll(page);
    await press(page, 'Add comment');
    await page.keyboard.type('Rounds the back');
    await untilStored(page);
    await page.reload();
    await press(page, 'Save');

    faults.refuse[paths.set] = { status: 406, message: 'Please try again later', times: 1 };
    await press(page, 'Save');
    await page.getByText('Please try again later').waitFor();
    await press(page, 'OK');
    faults.delay = { [paths.set]: 500 };
    await page.getByText('Save', { exact: true }).last().dblclick();
    await score(page, 'Deep Squat, 2').waitFor({ state: 'detached' });
    assert.equal(requests.filter(({ path, status }) => path === paths.set && status === 200).length, 1);
    const [item] = planOf(business, CLARA);
    assert.deepEqual([item.date, item.status], [today, 'tracked']);
    assert.equal(resultOf(it, item, 'flexionClearing')?.notes, 'Rounds the back');

    await send(page, openFMS(item.id, today));
    await page.getByText('Total score: 14').waitFor();
    await page.getByRole('img', { name: 'Deep Squat, 2' }).waitFor();
    await checkGraphs(page, 'full');
    await pressButton(page, 'Watch Deep Squat');
    await until(() => requests.some(({ path, status }) => path.startsWith('movement-deepSquat') && status === 200));
    await pressButton(page, 'Close');
    await pressButton(page, 'Close');

    Object.assign(item, { status: 'scheduled' });
    fmsOf(business, CLARA, item).exercises = [];
    await send(page, openFMS(item.id, today));
    await page.getByText('Full Movement Screen').waitFor();
    await pressButton(page, 'More');
    await press(page, 'Change to modified FMS');
    await page.getByText('Modified Movement Screen').waitFor();
    assert.equal(business.profiles[CLARA].settings?.fmsType, 'modified');
    await press(page, 'ADD STATS');
    await score(page, 'Ankle Mobility, Left, Add').waitFor();
    await scoreAll(page);
    await score(page, 'Forward Reach, Left').fill('61,5');
    await score(page, 'Forward Reach, Right').pressSequentially('6x0.', { delay: 100 });
    assert.equal(await score(page, 'Forward Reach, Right').inputValue(), '60.');
    await press(page, 'Save');
    await page.getByText('Total score: 4').waitFor();
    await page.getByText('61.5', { exact: true }).waitFor();
    assert.equal(resultOf(it, item, 'forwardReach')?.leftScore, 61.5);
    await checkGraphs(page, 'modified');
    // Browsers log the rejected request.
    assert.deepEqual(
      errors.filter((text) => !text.includes('406')),
      [],
    );
  }),
);

test('after a kill during the selection of a score, the app restores it and keeps scores entered on another device', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const item = planOne(it, today, 'tracked');
    await enter(it, 'trainer');
    await send(page, openFMS(item.id, today));
    await page.getByText(/^Total score: \d/).waitFor();
    const squat = resultOf(it, item, 'deepSquat');
    assert.ok(squat);
    squat.leftScore = 1;
    sandbox.faults.delay = { [paths.get]: 800 };
    await send(page, openFMS(item.id, today, { openAsEditMode: true }));
    await score(page, 'Deep Squat, 1').waitFor();
    await pressButton(page, /^Hurdle Step, Left/);
    await page.getByText('Hurdle Step, Left', { exact: true }).waitFor();
    await untilStored(page);
    await page.close({ runBeforeUnload: false });
    const record = (test: FmsTest, scores: Partial<FmsExerciseResult>) =>
      Object.assign(resultOf(it, item, test) ?? {}, scores);
    record('inlineLunge', { leftScore: 0, notes: 'Loses the balance' });

    const next = await context.newPage();
    await next.goto(sandbox.url);
    await next.getByRole('button', { name: '0', exact: true }).click();
    await pressButton(next, 'Cancel');
    await next.getByText('Discard entered data?').waitFor();
    await press(next, 'Cancel');
    record('hurdleStep', { rightScore: 0 });
    sandbox.faults.refuse[paths.get] = { status: 503 };
    await press(next, 'Save');
    await press(next, 'OK');
    sandbox.faults.refuse = {};
    assert.equal(sandbox.requests.filter(({ path }) => path === paths.set).length, 0);
    await press(next, 'Save');
    await until(() => resultOf(it, item, 'hurdleStep')?.leftScore === 0);
    const [squats, steps, lunges] = (['deepSquat', 'hurdleStep', 'inlineLunge'] as const).map((test) =>
      resultOf(it, item, test),
    );
    assert.deepEqual([squats?.leftScore, steps?.leftScore, steps?.rightScore], [1, 0, 0]);
    assert.deepEqual([lunges?.leftScore, lunges?.notes], [0, 'Loses the balance']);
  }));

test('a client can view, move and delete a movement screen', () =>
  journey(async (it) => {
    const { page, sandbox, context } = it;
    const item = planOne(it, today, 'tracked');
    await enter(it, 'fullClient');
    sandbox.faults.refuse[paths.get] = { status: 503 };
    await send(page, openFMS(item.id, today));
    await page.getByText('TRY AGAIN', { exact: true }).waitFor();
    delete sandbox.faults.refuse[paths.get];
    await press(page, 'TRY AGAIN');
    await page.getByText(/^Total score: \d/).waitFor();

    await pressButton(page, 'More');
    await press(page, 'Move');
    await page.getByLabel(dayjs(tomorrow).format('dddd D MMMM YYYY')).last().click();
    await press(page, 'Move');
    await page.getByText(dayjs(tomorrow).format('D MMM YYYY'), { exact: true }).last().waitFor();
    assert.equal(planOf(sandbox.business, CLARA)[0].date, tomorrow);

    const remove = async () => {
      await pressButton(page, 'More');
      await press(page, 'Delete');
      await press(page, 'Delete');
    };
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);
    await remove();
    await press(page, 'OK');
    await page.getByText(/^Total score: \d/).waitFor();
    await context.setOffline(false);
    await remove();
    await page.getByText(/^Total score/).waitFor({ state: 'detached' });
    await until(() => planOf(sandbox.business, CLARA).length === 0);

    // Another user may have deleted it.
    await send(page, openFMS(item.id, today));
    await page.getByText('Entry has been deleted.').waitFor();
    assert.equal(await page.getByText('TRY AGAIN', { exact: true }).count(), 0);
  }));
