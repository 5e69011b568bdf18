// About: mealTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { openNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { openClientRecipes } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { closeBrowser, journey, send, until } from './journey';
import { CLARA, control, emptyDay, enter, openMealTabs, press, shows } from './nutrition';

// Interrupts unsaved work by opening the nutrition day from outside, and checks that nothing is
// lost or ends up in the wrong place. Each test leaves a recipe or meal unfinished, dispatches
// `openNutrition` on top of it and starts a meal there. Closing the upper screens must lead back
// to the earlier work, unless the user has agreed to discard it. The sandbox's days and recipes
// show what was really saved.
after(closeBrowser);

const pick = (page: Page, food: string) => page.getByRole('checkbox', { name: food, exact: true }).click();

test('after logging a meal in between, a client finds the unsaved recipe with its foods, and the foods in its picker', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const day = emptyDay(it, getAPIFormattedDate());
    await enter(it);
    await send(page, openClientRecipes(false));
    await press(page, 'ADD NEW RECIPE');
    await page.getByRole('textbox', { name: 'Recipe name' }).fill('Green salad');
    await press(page, 'ADD FOOD');
    await pick(page, 'Apple');
    await pick(page, 'Avocado');
    await press(page, 'Done');
    await press(page, 'ADD MORE FOOD');
    // "Done" isn't pressed, so Banana is selected only in the open picker, while Apple and Avocado
    // are already in the recipe.
    await pick(page, 'Banana');

    // Open the day in the same way as a reminder.
    await send(page, openNutrition({ date: day.date }));
    await press(page, 'ADD MEAL');
    await control(page, 'Take photo').click();
    await press(page, 'ADD FOOD');
    // The meal's picker starts empty. The three foods selected for the recipe below must not show
    // up in it.
    await shows(page, '0 foods selected');
    await pick(page, 'Milk, 2% fat');
    await press(page, 'Done');
    await press(page, 'Log');
    await until(() => day.meals.length === 1);
    await shows(page, 'Milk, 2% fat');
    // Closing the day uncovers the recipe's picker, with its selection of three intact.
    await control(page, 'Close').click();

    await shows(page, '3 foods selected');
    await press(page, 'Done');
    await control(page, 'Delete Avocado').waitFor();
    await press(page, 'Save');
    // Looks the recipe up anew at each call, as it exists only after the save. The owner is
    // compared too, so another person's recipe of that name doesn't count.
    const find = () =>
      sandbox.business.mealTemplates.find(({ mealName, ownerID }) => mealName === 'Green salad' && ownerID === CLARA);
    await until(find);
    assert.deepEqual(
      find()?.foods.map(({ name }) => name),
      ['Apple', 'Avocado', 'Banana'],
    );
  }));

test("yesterday's unsaved dinner isn't logged for today after another meal was started", () =>
  journey(async (it) => {
    const { page } = it;
    const yesterday = await openMealTabs(it, getAPIFormattedDate(dayjs().subtract(1, 'day')));
    await control(page, 'Take photo').click();
    await press(page, 'Dinner');
    await press(page, 'ADD FOOD');
    await pick(page, 'Apple');
    await press(page, 'Done');

    const today = emptyDay(it, getAPIFormattedDate());
    await send(page, openNutrition({ date: today.date }));
    await press(page, 'ADD MEAL');
    // Only one meal can be in progress here, so starting one for today asks about yesterday's
    // dinner first. "Cancel" keeps the dinner.
    await shows(page, 'Discard this meal?');
    await press(page, 'Cancel');
    await control(page, 'Close').click();
    await shows(page, 'Yesterday');
    await press(page, 'Log');
    await until(() => yesterday.meals.length === 1);
    // Today's screen was opened in between, but the dinner must still go to the day it was started
    // for.
    assert.deepEqual([yesterday.meals[0].name, today.meals.length], ['dinner', 0]);

    // After discarding a meal, the next one starts empty.
    await send(page, openNutrition({ date: yesterday.date }));
    await press(page, 'ADD MEAL');
    await control(page, 'Take photo').click();
    // Leaves a lunch for yesterday unsaved, which is discarded below when a meal for today is
    // started.
    await press(page, 'Lunch');
    await send(page, openNutrition({ date: today.date }));
    await press(page, 'ADD MEAL');
    await press(page, 'Discard');
    await control(page, 'Take photo').click();
    await shows(page, 'Today');
    await press(page, 'Log');
    await until(() => today.meals.length === 1);
    // Yesterday still has just the dinner, so the discarded lunch wasn't logged along with today's
    // meal.
    assert.equal(yesterday.meals.length, 1);
  }));
