// About: goals, habits

import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openCustomGoal, openNutritionGoal, openWeightGoal } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import { openCustomHabit } from '@/feature/progress/habits/actions';
import { habitPaths } from '@/feature/progress/habits/paths';
import { closeBrowser, send } from './journey';
import { type SavedForm, saveAndGoOn } from './savedForms';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const field = (name: string | RegExp, text: string) => {
  const find = (page: Page) => page.getByRole('textbox', { name }).filter({ visible: true }).last();
  return {
    fill: (page: Page) => find(page).fill(text),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await find(page).inputValue()) === text,
  };
};

const forms: Record<string, SavedForm> = {
  goal: {
    open: ({ page }) => send(page, openCustomGoal(undefined, CLARA)),
    ...field('Goal', 'Run'),
    path: goalPaths.add,
  },
  'goal weight': {
    open: ({ page }) => send(page, openWeightGoal(undefined, CLARA)),
    ...field('Goal weight', '61'),
    path: goalPaths.add,
  },
  'calories of a day': {
    open: ({ page, sandbox: { business } }) => {
      // It would lock the goal.
      business.mealPlans[CLARA] = undefined;
      return send(page, openNutritionGoal(undefined, CLARA));
    },
    ...field('Calories per day', '1800'),
    path: goalPaths.add,
  },
  habit: { open: ({ page }) => send(page, openCustomHabit()), ...field(/name/i, 'Stretch'), path: habitPaths.add },
};

test('what is saved of a client’s progress ends its form, wherever the client is by then', () =>
  saveAndGoOn('fullClient', forms));
