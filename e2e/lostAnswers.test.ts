// About: nutrition, goals

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateBack } from '@/common/navigation/actions';
import { getMealToCopyObject, getMealToTrackObject } from '@/common/nutrition/mealRequests';
import type { Action } from '@/core/store/action';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { regenerateMealPlan, setAteMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import { mealPlanPaths } from '@/feature/nutrition/mealPlanner/paths';
import {
  deleteClientRecipe,
  openClientRecipeForm,
  submitClientRecipe,
} from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { deleteCustomFood, submitCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { addMeal } from '@/feature/nutrition/mealTracker/actions/meal';
import {
  copyMultipleMeals,
  deleteDailyNutrition,
  deleteMeal,
  trackMeals,
} from '@/feature/nutrition/mealTracker/actions/mealList';
import { saveToSavedMeals } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import type { AddMeal } from '@/feature/nutrition/mealTracker/types';
import { fetchWaterTrackerDay, openWaterIntakeScreen, waterTrackerAdd } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerPaths } from '@/feature/nutrition/waterTracker/paths';
import { openCustomGoal, saveCustomGoal } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { addAndFinishDailyWorkout } from '@/feature/training/workoutDef/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { addFood } from '../sandbox/seed/foods';
import {
  closeBrowser,
  journey,
  kill,
  readUnconfirmed,
  send,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { CLARA, food } from './nutrition';

after(closeBrowser);

const today = getAPIFormattedDate();
const yesterday = getAPIFormattedDate(dayjs().subtract(1, 'day'));

test('items added without a response exist once, however often the user tries again', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults, requests } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);

    const serving = [{ name: 'bowl', amount: 1, nutrients: [{ nutrNo: 208, nutrVal: 320 }] }];
    const [workoutID] = business.workoutDefs.keys();
    const [template] = business.mealTemplates;
    const dayOfMeals = () =>
      Object.values(business.diaries).find((day) => day?.userID === CLARA && day.date === today && day.meals.length);
    const mealsOf = () => dayOfMeals()?.meals ?? [];
    const countMeals = () => mealsOf().length;
    const countTemplates = (name: string) => business.mealTemplates.filter(({ mealName }) => mealName === name).length;
    const breakfast: Omit<AddMeal, 'dates'> = {
      ...{ mealTimeframe: 'breakfast', mealTime: `${today} 08:00:00`, foods: [food('Egg')], mode: 'add' },
    };
    const soup = {
      mealName: 'Own soup',
      foods: [food('Leek')],
      recipeServingAmount: 2,
      prepareTime: null,
      cookTime: 5,
    };
    const rows: [add: string, read: string, wish: () => Action, count: () => number][] = [
      [
        waterTrackerPaths.add,
        waterTrackerPaths.get,
        () => waterTrackerAdd({ date: today, amount: 330, entryTime: dayjs().format('HH:mm:ss') }),
        () => business.water[CLARA]?.[today]?.entries.filter(({ amount }) => amount === 330).length ?? 0,
      ],
      [
        goalPaths.add,
        goalPaths.getList,
        () => saveCustomGoal(null, 'Swim a mile', CLARA),
        () => business.goals[CLARA]?.filter(({ text }) => text === 'Swim a mile').length ?? 0,
      ],
      [
        nutritionPaths.addCustomFood,
        nutritionPaths.getFoodList,
        () => submitCustomFood({ name: 'Own porridge', serving }),
        () => business.foods.filter(({ name }) => name === 'Own porridge').length,
      ],
      [
        nutritionPaths.trackMeal,
        nutritionPaths.get,
        () => setAteMeal({ ...getMealToTrackObject(template.mealTemplateId, 1, 'snacks'), toDate: today }),
        countMeals,
      ],
      [nutritionPaths.addMeal, nutritionPaths.get, () => addMeal({ ...breakfast, dates: [today] }), countMeals],
      [
        nutritionPaths.trackMeal,
        nutritionPaths.get,
        () =>
          trackMeals({
            mealsToTrack: [getMealToTrackObject(template.mealTemplateId, 1, 'lunch')],
            dates: [today],
            origin: 'tabFavorite',
          }),
        countMeals,
      ],
      [
        nutritionPaths.copyMeal,
        nutritionPaths.get,
        () => copyMultipleMeals([getMealToCopyObject(mealsOf()[0].mealGuid, today, 1, 'dinner')], [today]),
        countMeals,
      ],
      [
        nutritionPaths.addMealTemplate,
        nutritionPaths.getTabMealsLibrary,
        () => submitClientRecipe(soup),
        () => countTemplates(soup.mealName),
      ],
      [
        nutritionPaths.saveToSavedMeals,
        nutritionPaths.getSavedMealsList,
        () => saveToSavedMeals({ id: dayOfMeals()?.id ?? 0, mealGuid: mealsOf()[0].mealGuid, mealName: 'As today' }),
        () => countTemplates('As today'),
      ],
      [
        dailyWorkoutPaths.set,
        calendarPaths.getList,
        () => addAndFinishDailyWorkout({ workoutID, date: yesterday }),
        () =>
          planOf(business, CLARA).filter(
            ({ date, status, detail }) =>
              date === yesterday && status === 'tracked' && (detail as { workoutID?: number })?.workoutID === workoutID,
          ).length,
      ],
    ];
    for (const [add, read, wish, count] of rows) {
      const before = count();
      // The check whether the item exists fails too. So the app doesn't know the result, and the user tries again.
      faults.lose = { [add]: 1 };
      faults.refuse = { [read]: { status: 503 } };
      await send(page, wish());
      await readUnconfirmed(page);
      faults.refuse = {};
      requests.length = 0;
      await send(page, wish());
      await untilQuiet(it);
      assert.equal(count() - before, 1, add);
      assert.ok(!requests.some(({ path }) => path === add), `${add} isn’t sent again`);
    }
  }));

test('changes and deletions without a response happen once, and no error is shown', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const day = Object.values(business.diaries).find((one) => one?.userID === CLARA && one.meals.length > 1);
    const recipe = business.mealTemplates.find(
      ({ ownerID, templateType }) => ownerID === CLARA && templateType === 'client',
    );
    const latestPlan = business.nextMealPlanID;
    assert.ok(day && recipe);
    const { id, date } = day;
    const [{ mealGuid }] = day.meals;
    const serving = [{ name: 'bowl', amount: 1, nutrients: [{ nutrNo: 208, nutrVal: 320 }] }];
    const { foodId } = addFood(business, { ownerID: CLARA, name: 'Own porridge', serving });
    const porridges = () => business.foods.filter(({ name, isGone }) => name.endsWith('porridge') && !isGone);
    const { mealTemplateId } = recipe;
    const settings = { caloriesTarget: 1800, macroSplit: 'balanced', mealsPerDay: 4, userId: CLARA } as const;
    const rows: [path: string, change: () => Action, isDone: () => boolean][] = [
      [
        nutritionPaths.deleteMeal,
        () => deleteMeal({ id, mealGuid, date }),
        () => !day.meals.some((meal) => meal.mealGuid === mealGuid),
      ],
      [nutritionPaths.delete, () => deleteDailyNutrition(id, date), () => !day.meals.length],
      [
        nutritionPaths.setCustomFood,
        () => submitCustomFood({ foodId, name: 'Her porridge', serving }),
        () => porridges().length === 1 && porridges()[0].name === 'Her porridge',
      ],
      [nutritionPaths.deleteCustomFood, () => deleteCustomFood(porridges()[0].foodId), () => !porridges().length],
      [
        nutritionPaths.deleteMealTemplate,
        () => deleteClientRecipe({ mealTemplateId }),
        () => !business.mealTemplates.includes(recipe),
      ],
      [mealPlanPaths.setGoal, () => regenerateMealPlan(settings), () => business.nextMealPlanID === latestPlan + 1],
    ];
    for (const [path, change, isDone] of rows) {
      faults.lose = { [path]: 1 };
      await send(page, change());
      await until(isDone, path);
      // The app sends the request again, or checks the result.
      await page.waitForTimeout(1000);
      await untilQuiet(it);
      assert.ok(isDone(), path);
      assert.equal(await page.getByRole('alertdialog').count(), 0, path);
    }
  }));

test("saving a glass of water again after a lost response doesn't duplicate it, and the next glass is added", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const glasses = () => business.water[CLARA]?.[today]?.entries.filter(({ amount }) => amount === 250).length ?? 0;
    const before = glasses();
    const glass = page.getByRole('button', { name: '+ 250 ml' });
    const save = page.getByRole('button', { name: 'Save', exact: true }).last();
    const drinkUnanswered = async () => {
      await glass.click();
      faults.lose = { [waterTrackerPaths.add]: 1 };
      faults.refuse = { [waterTrackerPaths.get]: { status: 503 } };
      await save.click();
      await readUnconfirmed(page);
      faults.refuse = {};
      await send(page, fetchWaterTrackerDay({ date: today }));
      await untilQuiet(it);
    };
    await send(page, openWaterIntakeScreen({ date: today }));
    await drinkUnanswered();
    await save.click();
    await until(() => save.isDisabled(), 'it is saved');
    await untilQuiet(it);
    assert.equal(glasses(), before + 1);

    await drinkUnanswered();
    // The day already contains the glass.
    await page.getByRole('button', { name: 'Close' }).last().click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Close' }).click();
    await glass.waitFor({ state: 'detached' });
    await send(page, openWaterIntakeScreen({ date: today }));
    await glass.click();
    await save.click();
    await until(() => glasses() === before + 3, 'the next one is there, too');
  }));

test('an item without a response exists once, also after a kill, and can be added again after discarding the form', () =>
  journey(async (it) => {
    const { page: first, context, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(first);
    await untilQuiet(it);
    const goals = () => business.goals[CLARA]?.filter(({ text }) => text === 'Run a race').length;
    const goalOn = (page: Page) => {
      const field = page.getByRole('textbox', { name: 'Goal' });
      const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
      const isLeft = () => field.waitFor({ state: 'detached' });
      const begin = async (text: string) => {
        await send(page, openCustomGoal(undefined, CLARA));
        await until(async () => (await field.inputValue()) === text, `it holds “${text}”`);
      };
      const leaveUnanswered = async () => {
        let answer = () => {};
        const held = new Promise<void>((resolve) => {
          answer = resolve;
        });
        const refuse = { [goalPaths.getList]: { status: 503 } };
        Object.assign(faults, { hold: { [goalPaths.add]: held }, lose: { [goalPaths.add]: 1 }, refuse });
        await begin('');
        await field.fill('Run a race');
        await press('Add');
        await press('Back');
        await isLeft();
        answer();
        await readUnconfirmed(page);
        Object.assign(faults, { hold: {}, refuse: {} });
      };
      return { field, press, isLeft, begin, leaveUnanswered };
    };
    await goalOn(first).leaveUnanswered();
    await untilStored(first);
    const page = await kill(first, context);
    await page.goto(sandbox.url);
    await untilHome(page);
    const { field, press, isLeft, begin, leaveUnanswered } = goalOn(page);
    await begin('Run a race');
    await press('Add');
    await isLeft();
    assert.equal(goals(), 1);

    await leaveUnanswered();
    assert.equal(goals(), 2);
    await begin('Run a race');
    await press('Back');
    await page.getByRole('alertdialog').getByRole('button').last().click();
    await isLeft();
    await begin('');
    await field.fill('Run a race');
    await press('Add');
    await until(() => goals() === 3, 'the next one is there, too');
  }));

test("an earlier item isn't mistaken for one that the server has just rejected", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const [workoutID] = business.workoutDefs.keys();
    const snack = (name: string, calories: number) =>
      addMeal({
        ...{ mealTimeframe: 'snacks', mealTime: `${yesterday} 10:00:00`, dates: [yesterday], mode: 'add' },
        foods: [{ ...food(name), calories }],
      });
    const workout = addAndFinishDailyWorkout({ workoutID, date: yesterday });
    const rows = [
      [nutritionPaths.addMeal, snack('Egg', 90), snack('Banana', 110)],
      [dailyWorkoutPaths.set, workout, workout],
    ] as const;
    for (const [path, first, second] of rows) {
      await send(page, first);
      await untilQuiet(it);
      faults.refuse = { [path]: { status: 503, times: 1 } };
      await send(page, second);
      await page.getByRole('alertdialog').getByRole('button', { name: 'OK', exact: true }).click();
    }
  }));

test("a recipe with the same name doesn't overwrite one whose form was closed", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const save = async (name: string) => {
      await send(page, openClientRecipeForm());
      const times = { recipeServingAmount: 1, prepareTime: null, cookTime: 5 };
      await send(page, submitClientRecipe({ ...times, mealName: 'Porridge', foods: [food(name)] }));
      await untilQuiet(it);
    };
    faults.lose = { [nutritionPaths.addMealTemplate]: 1 };
    faults.refuse = { [nutritionPaths.getTabMealsLibrary]: { status: 503, times: 1 } };
    await save('Oats');
    await send(page, navigateBack());
    await save('Rice');
    const saved = business.mealTemplates.filter(({ mealName }) => mealName === 'Porridge');
    assert.deepEqual(
      saved.map(({ foods }) => foods?.map(({ name }) => name)),
      [['Oats']],
    );
  }));
