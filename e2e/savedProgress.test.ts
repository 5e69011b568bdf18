// About: goals, habits, bodyStats, healthSync

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openBodyStats } from '@/feature/progress/bodyStats/actions';
import { bodyStatsPaths } from '@/feature/progress/bodyStats/paths';
import { openCustomGoal, openNutritionGoal, openWeightGoal } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import { type GoalType, goalTypes } from '@/feature/progress/goals/types';
import { openCustomHabit } from '@/feature/progress/habits/actions';
import { habitPaths } from '@/feature/progress/habits/paths';
import { healthDataPaths } from '@/feature/progress/healthSync/paths';
import type { Business } from '../sandbox/business';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, send, until } from './journey';
import { type SavedForm, saveAgain, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const field = (name: string | RegExp, text: string) => {
  const find = (page: Page) => page.getByRole('textbox', { name }).filter({ visible: true }).last();
  return {
    fill: (page: Page) => find(page).fill(text),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await textIn(find(page))) === text,
  };
};

const neck = field('Neck', '13');

/** A client can have only one goal of these types. */
const removeGoal = (type: GoalType) => (business: Business) => {
  business.goals[CLARA] = business.goals[CLARA]?.filter((goal) => goal.type !== type);
};

const forms: Record<string, SavedForm> = {
  goal: {
    open: ({ page }) => send(page, openCustomGoal(undefined, CLARA)),
    ...field('Goal', 'Run'),
    path: goalPaths.add,
    look: goalPaths.getList,
  },
  'goal weight': {
    prepare: removeGoal(goalTypes.weight),
    open: ({ page }) => send(page, openWeightGoal(undefined, CLARA)),
    ...field('Goal weight', '61'),
    path: goalPaths.add,
    look: goalPaths.getList,
  },
  'calories per day': {
    prepare: (business) => {
      removeGoal(goalTypes.nutrition)(business);
      // A meal plan would make the goal read-only.
      business.mealPlans[CLARA] = undefined;
    },
    open: ({ page }) => send(page, openNutritionGoal(undefined, CLARA)),
    ...field('Calories per day', '1800'),
    path: goalPaths.add,
    look: goalPaths.getList,
  },
  'body stats': {
    open: async ({ page, sandbox: { business } }) => {
      const item = planOf(business, CLARA).find(({ type, status }) => type === 'bodyStat' && status === 'tracked');
      assert.ok(item);
      business.bodyStats[item.id] = { waist: 80 };
      await send(page, openBodyStats(item.id, item.date, { route: 'BodyStats', isCreatedFromGraph: true }));
    },
    ...neck,
    fill: async (page) => {
      // Wait until the day has been loaded again.
      await until(() => field('Neck', '').isFilled(page));
      await neck.fill(page);
    },
    path: bodyStatsPaths.set,
  },
  'heart rate': {
    open: ({ page }) => send(page, navigateTo('AddHealthData', { type: 'restingHeartRate' })),
    ...field(/heart rate/i, '61'),
    path: healthDataPaths.add,
  },
  habit: {
    open: ({ page }) => send(page, openCustomHabit()),
    ...field(/name/i, 'Stretch'),
    path: habitPaths.add,
    look: habitPaths.getList,
  },
};

test("a saved form of a client's progress is closed, whatever screen the client has opened since", () =>
  saveAndGoOn('fullClient', forms));
test("after a lost response, saving progress entries again doesn't duplicate them", () =>
  saveAgain('fullClient', forms));
