// About: habits

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { openTab } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openAllGoalsAndHabits } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import { openPastPlansAndGoals, openUpcomingPlans } from '@/feature/progress/habits/actions';
import { habitPaths } from '@/feature/progress/habits/paths';
import { addGoal } from '../sandbox/seed/goals';
import { habitsOf } from '../sandbox/seed/habits';
import { celebration, endCelebration } from './celebration';
import { comeBack } from './comeBack';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome } from './journey';
import { slide } from './pointers';

after(closeBrowser);

const TAB = 'Goals';
const CLARA = people.fullClient.profile.id;

const text = (page: Page, name: string) => page.getByText(name, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) => text(page, name).click();
const openMenu = (page: Page, title: string) =>
  page
    .getByRole('button', { name: `More options, ${title}` })
    .filter({ visible: true })
    .last()
    .click();
const leave = (page: Page) => page.getByTestId('test:id/nav_bar_back').last().click();
const choose = async (page: Page, now: string, next: string) => {
  await press(page, `${now} Goals + Habits`);
  await press(page, `${next} Goals + Habits`);
};

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};
const switchInto = async (page: Page, clientID: number) => {
  await send(page, openSession(clientID, OPEN_MODE.SWITCH_INTO));
  await page.getByRole('tab', { name: 'Profile' }).waitFor();
  await page.getByRole('tab', { name: TAB }).click();
};

mainWay('a client updates goals and habits, achieves a goal, and finds it among the past ones', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const goal = 'Run 10 km without a break';
    const goalOf = () => sandbox.business.goals[CLARA]?.find((one) => one.text === goal);
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: TAB }).click();
    await text(page, 'Stretch for ten minutes').waitFor();

    // Changes by other users appear when the tab is opened again.
    addGoal(sandbox.business, CLARA, { type: 'textGoal', text: 'Sleep more', progress: 5 });
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('tab', { name: TAB }).click();
    await text(page, 'Sleep more').waitFor();
    // They also appear when the app returns to the foreground.
    addGoal(sandbox.business, CLARA, { type: 'textGoal', text: 'Sleep longer', progress: 5 });
    await comeBack(page);
    await text(page, 'Sleep longer').waitFor();

    await page.getByRole('button', { name: goal, exact: true }).click();
    await slide(it, page.getByRole('slider').last(), 1);
    await text(page, '100%').waitFor();
    await press(page, 'Update');
    await until(() => goalOf()?.achieved);
    await celebration(page).getByText('You just hit your goal!').waitFor();
    await endCelebration(page);
    await text(page, goal).waitFor({ state: 'detached' });

    await press(page, 'Current Goals + Habits');
    await text(page, 'Past Goals + Habits').waitFor();
    assert.equal(await page.getByText('Upcoming Goals + Habits').count(), 0);
    await press(page, 'Past Goals + Habits');
    await text(page, 'Keep hydrated').waitFor();
    await press(page, 'Goals');
    await press(page, goal);
    await text(page, 'Goal already achieved').waitFor();
    await press(page, 'OK');
    await openMenu(page, goal);
    await press(page, 'Delete');
    await press(page, 'Delete');
    await until(() => !goalOf());
    await text(page, goal).waitFor({ state: 'detached' });
  }),
);

test('each menu item opens its screen', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const weight = 'Reach a body weight of 150 lbs';
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: TAB }).click();
    await openMenu(page, weight);
    await press(page, 'Log body weight');
    await press(page, 'Apply');
    await text(page, 'Body Weight').waitFor();
    await press(page, 'Cancel');
    await openMenu(page, weight);
    await press(page, 'Edit');
    await text(page, 'Weight Goal').waitFor();
    await leave(page);

    await openMenu(page, 'Stretch for ten minutes');
    await press(page, 'View progress');
    await text(page, 'Days completed').waitFor();
    await leave(page);
    await openMenu(page, 'Stretch for ten minutes');
    await press(page, 'Edit');
    await text(page, 'When to Practice').waitFor();
    await leave(page);
    await openMenu(page, 'Stretch for ten minutes');
    await press(page, 'Delete');
    await text(page, 'Delete entire habit?').waitFor();
    await press(page, 'Delete');
    await until(() => !habitsOf(sandbox.business, CLARA).some(({ name }) => name === 'Stretch for ten minutes'));
    await text(page, 'Stretch for ten minutes').waitFor({ state: 'detached' });

    await press(page, 'VIEW ALL');
    await text(page, 'My Goals').waitFor();
    await text(page, 'Plank for three minutes').waitFor();
  }));

test('a trainer schedules habits and goals, and never sees them under another client', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    const other = Object.values(business.profiles).find(
      ({ id, type, role, trainerID }) =>
        type === 'client' && role === 'fullAccess' && trainerID === people.trainer.profile.id && id !== CLARA,
    );
    assert.ok(other);
    business.habits[other.id] = [];
    business.goals[other.id] = [];
    await enter(it, 'trainer');
    await switchInto(page, CLARA);
    await text(page, 'Stretch for ten minutes').waitFor();
    await choose(page, 'Current', 'Upcoming');
    await text(page, 'Practice a bedtime ritual').waitFor();
    await press(page, 'Add New');
    await press(page, 'Habit');
    await press(page, 'Journal');
    await press(page, 'Add');
    await until(() =>
      habitsOf(business, CLARA).some(({ name, startDate }) => name === 'Journal' && startDate > '2026'),
    );

    // Clara's lists are still loading when the other client is selected.
    await choose(page, 'Upcoming', 'Current');
    sandbox.faults.delay = { [habitPaths.getList]: 700, [goalPaths.getList]: 700 };
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('tab', { name: TAB }).click();
    await switchInto(page, other.id);
    await page.getByText(`Set a goal for ${other.firstName}`).waitFor();
    await page.waitForTimeout(1000);
    for (const name of ['Stretch for ten minutes', 'Journal', 'Run 10 km without a break']) {
      assert.equal(await page.getByText(name, { exact: true }).count(), 0, name);
    }
  }));

test('clients of a business without habits and meal planner still find their goals and a plan that is a PDF', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { groups, mealPlans, goals } = sandbox.business;
    Object.assign(groups[10].addons ?? {}, { habits: { enabled: false }, mealPlanner: { enabled: false } });
    mealPlans[CLARA] = mealPlans[people.clubClient.profile.id];
    goals[CLARA] = [];
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: 'Meals' }).click();
    await text(page, '"Light days"').waitFor();
    const tab = page.getByRole('tab', { name: TAB });
    assert.equal(await tab.count(), 0);

    addGoal(sandbox.business, CLARA, { type: 'textGoal', text: 'Sleep more', progress: 5 });
    await comeBack(page);
    await tab.click();
    // The tab stays open after its last goal has been deleted.
    await openMenu(page, 'Sleep more');
    await press(page, 'Delete');
    await press(page, 'Delete');
    await text(page, 'Sleep more').waitFor({ state: 'detached' });
    await until(() => !goals[CLARA]?.length);
    assert.equal(await tab.getAttribute('aria-selected'), 'true');
  }));

test('without habits, a notification about the first goal or plan opens the tab that only now appears', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { groups, mealPlans, goals } = sandbox.business;
    Object.assign(groups[10].addons ?? {}, { habits: { enabled: false }, mealPlanner: { enabled: false } });
    delete mealPlans[CLARA];
    goals[CLARA] = [];
    await enter(it, 'fullClient');
    assert.equal(await page.getByRole('tab', { name: /Goals|Meals/ }).count(), 0);
    addGoal(sandbox.business, CLARA, { type: 'textGoal', text: 'Sleep more', progress: 5 });
    await send(page, openAllGoalsAndHabits());
    await text(page, 'Sleep more').waitFor();
    mealPlans[CLARA] = mealPlans[people.clubClient.profile.id];
    await send(page, fetchMealPlan(), openTab('MealPlanner', true));
    await text(page, '"Light days"').waitFor();
  }));

test('the tab, and the screens for upcoming and past habits, show a message if loading fails', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await enter(it, 'fullClient');
      sandbox.faults.refuse[goalPaths.getList] = { status: 503, times: 1 };
      await page.getByRole('tab', { name: TAB }).click();
      await press(page, 'Try again');
      await text(page, 'Run 10 km without a break').waitFor();
      sandbox.faults.refuse[habitPaths.getList] = { status: 503, times: 1 };
      await send(page, openUpcomingPlans());
      await press(page, 'TRY AGAIN');
      await text(page, 'Practice a bedtime ritual').waitFor();
      await send(page, openPastPlansAndGoals());
      await text(page, 'Keep hydrated').waitFor();
      await press(page, 'Goals');
      await text(page, 'Plank for three minutes').waitFor();
    },
    { size: 'tablet' },
  ));
