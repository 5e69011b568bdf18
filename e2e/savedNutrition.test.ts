// About: mealTracker, mealPlanner, waterTracker

import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { openGroceryListScreen, removeGroceryList } from '@/feature/nutrition/mealPlanner/actions/grocery';
import {
  openCreateMealPlan,
  openMealPlanGoalChange,
  storeMealPlan,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { groceryListPaths, mealPlanPaths } from '@/feature/nutrition/mealPlanner/paths';
import { openClientRecipeForm } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { openMealFullDetails } from '@/feature/nutrition/mealTracker/actions/meal';
import { setMealTrackingDates } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerPaths } from '@/feature/nutrition/waterTracker/paths';
import { closeBrowser, type Journey, send } from './journey';
import { CLARA } from './nutrition';
import { type SavedForm, saveAgain, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

const today = getAPIFormattedDate();

const inFront = (page: Page, role: 'button' | 'checkbox' | 'switch' | 'textbox', name?: string | RegExp) =>
  page.getByRole(role, { name, exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string | RegExp) => inFront(page, 'button', name).click();
const holds = async (page: Page, field: string, text: string) =>
  (await inFront(page, 'textbox', field).isVisible()) && (await textIn(inFront(page, 'textbox', field))) === text;
const canSave = async (page: Page) =>
  (await page.getByRole('button', { name: 'Save', disabled: false }).filter({ visible: true }).count()) > 0;
const choose = (row: string, option: string) => ({
  fill: async (page: Page) => {
    await press(page, new RegExp(`^${row}`));
    await page.getByText(option, { exact: true }).last().click();
  },
  isFilled: (page: Page) => inFront(page, 'button', new RegExp(`^${row}.*${option}`)).isVisible(),
});
/** Sets the client's meal plan both on the phone and on the server. */
const setPlan = ({ page, sandbox: { business } }: Journey, plan: (typeof business.mealPlans)[number]) => {
  business.mealPlans[CLARA] = plan;
  return send(page, ...storeMealPlan(plan, CLARA));
};

const ofWater: Record<string, SavedForm> = {
  water: {
    open: ({ page }) => send(page, openWaterIntakeScreen({ date: today })),
    fill: (page) => press(page, '+ 250 ml'),
    isFilled: async (page) => (await inFront(page, 'button', '+ 250 ml').isVisible()) && canSave(page),
    path: waterTrackerPaths.add,
    look: waterTrackerPaths.get,
  },
  'glasses of water': {
    open: ({ page }) => send(page, navigateTo('WaterIntakeHistory', { date: today })),
    fill: async (page) => {
      await inFront(page, 'button', /^Delete/).focus();
      await page.keyboard.press('Enter');
    },
    isFilled: async (page) => (await page.getByText('Water history', { exact: true }).isVisible()) && canSave(page),
    path: waterTrackerPaths.updateDay,
  },
};

const ofMeals: Record<string, SavedForm> = {
  food: {
    open: ({ page }) => send(page, openCustomFood('add')),
    fill: async (page) => {
      await inFront(page, 'textbox', 'Food name').fill('Plum jam');
      for (const name of ['Calories', 'Protein (g)', 'Carbs (g)', 'Fat (g)']) {
        await inFront(page, 'textbox', name).fill('10');
      }
    },
    isFilled: (page) => holds(page, 'Food name', 'Plum jam'),
    path: nutritionPaths.addCustomFood,
    look: nutritionPaths.getFoodList,
  },
  recipe: {
    open: ({ page }) => send(page, openClientRecipeForm()),
    fill: async (page) => {
      await inFront(page, 'textbox', 'Recipe name').fill('Toast');
      await press(page, 'ADD FOOD');
      await inFront(page, 'checkbox').click();
      await press(page, 'Done');
    },
    isFilled: async (page) =>
      (await holds(page, 'Recipe name', 'Toast')) && (await inFront(page, 'button', /^Delete/).isVisible()),
    path: nutritionPaths.addMealTemplate,
    look: nutritionPaths.getTabMealsLibrary,
  },
  meal: {
    open: ({ page }) => send(page, setMealTrackingDates([today]), openMealFullDetails({})),
    fill: (page) => inFront(page, 'textbox', 'Add a description').fill('Soup of the day'),
    isFilled: (page) => holds(page, 'Add a description', 'Soup of the day'),
    save: (page) => press(page, 'Log'),
    path: nutritionPaths.addMeal,
    look: nutritionPaths.get,
  },
};

const ofPlans: Record<string, SavedForm> = {
  'grocery list': {
    open: async (it) => {
      it.sandbox.business.groceryLists[CLARA] = undefined;
      await setPlan(it, it.sandbox.business.mealPlans[CLARA]);
      await send(it.page, removeGroceryList(CLARA), openGroceryListScreen());
    },
    fill: (page) => page.getByRole('switch', { name: 'DAY 1' }).click(),
    isFilled: async (page) => (await page.getByRole('switch', { name: 'DAY 1', checked: false }).count()) > 0,
    save: (page) => press(page, 'Generate'),
    path: groceryListPaths.generate,
  },
  'goal of the meal plan': {
    open: async (it) => {
      const plan = it.sandbox.business.mealPlans[CLARA];
      await setPlan(it, plan && { ...plan, caloriesTarget: 2000 });
      await send(it.page, openMealPlanGoalChange());
    },
    ...choose('Calories per day', '3900 calories'),
    path: mealPlanPaths.setGoal,
  },
  'meal plan': {
    open: async (it) => {
      await setPlan(it, undefined);
      await send(it.page, openCreateMealPlan());
    },
    ...choose('Dietary preference', 'Vegan'),
    save: (page) => press(page, 'Create'),
    path: mealPlanPaths.generate,
  },
};

for (const [area, forms] of Object.entries({ water: ofWater, meals: ofMeals, plans: ofPlans })) {
  test(`a saved form of a client's ${area} is closed, whatever screen they have opened since`, () =>
    saveAndGoOn('fullClient', forms));
}
test("after a lost response, saving meals and water again doesn't duplicate them", () =>
  saveAgain('fullClient', { ...ofWater, ...ofMeals }));
