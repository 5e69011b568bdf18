// About: mealTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import type { MealLibraryRequest, MealTrackRequest } from '@/common/nutrition/types';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { favoriteMealPaths } from '@/feature/nutrition/mealPlanner/paths';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { openDiscoverRecipe } from '@/feature/nutrition/mealTracker/actions/discover';
import { closeBrowser, journey, mainWay, send, until, untilQuiet } from './journey';
import { CLARA, chooseServings, control, openMealTabs, press, shows } from './nutrition';

after(closeBrowser);

/**
 * A recipe has a checkbox that selects it and a button that opens it, and this finds the checkbox.
 * The name only has to begin with the given text. It goes into the pattern unescaped, so it can't
 * contain special characters such as brackets.
 */
const tile = (page: Page, name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}`) });

mainWay('recipes can be searched, filtered, selected and logged', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const day = await openMealTabs(it);
    const [first, second] = sandbox.business.mealTemplates.filter(({ templateType }) => templateType === 'group');
    // Set before the tab is opened, so that the first load fails and the retry succeeds.
    sandbox.faults.refuse = { [nutritionPaths.getTabMealsLibrary]: { status: 500, times: 1 } };
    await page.getByRole('tab', { name: 'Discover' }).click();
    await press(page, 'TRY AGAIN');
    await tile(page, second.mealName).waitFor();

    const search = page.getByRole('textbox', { name: 'Search' });
    await search.fill(first.mealName);
    await tile(page, second.mealName).waitFor({ state: 'detached' });
    await tile(page, first.mealName).click();
    // The second search removes the first recipe from the list although it is selected. Both must
    // still be logged at the end, so the selection can't depend on what is visible.
    await search.fill(second.mealName);
    await tile(page, second.mealName).click();
    assert.equal(await tile(page, first.mealName).count(), 0);
    await search.fill('');
    await tile(page, first.mealName).waitFor();

    await control(page, 'Filter').click();
    await page.getByRole('checkbox', { name: 'Vegan' }).click();
    // Foods that the selected diet excludes anyway can't be changed.
    assert.equal(await page.getByRole('checkbox', { name: 'Eggs' }).isDisabled(), true);
    await press(page, 'Up to 15 min');
    // The later choice of time replaces the earlier one, so the request contains 60.
    await press(page, 'Up to 60 min');
    await press(page, 'Apply');
    await tile(page, first.mealName).waitFor({ state: 'detached' });
    // The tile has disappeared by now, so the last request for the library is the one with the
    // filters.
    const asked = sandbox.requests.findLast(({ path }) => path.endsWith(nutritionPaths.getTabMealsLibrary));
    assert.ok(asked);
    const { filters } = asked.body as MealLibraryRequest;
    // Eggs were never chosen here. They are excluded through the vegan diet.
    assert.deepEqual([filters.prepareTime, filters.excludes?.includes('eggs')], ['60', true]);
    // The diet and the time count as two filters, while the foods that the diet excludes aren't
    // counted.
    await control(page, 'Filter (2)').click();
    await press(page, 'Clear all');
    await press(page, 'Apply');
    await tile(page, first.mealName).waitFor();

    await press(page, 'Log');
    await until(() => day.meals.length === 2);
    // The meals are compared with the recipes in the order of selection, by their number of foods.
    assert.deepEqual(
      day.meals.map(({ foods }) => foods.length),
      [first, second].map(({ foods }) => foods.length),
    );
  }),
);

test('a recipe can be marked, viewed for any number of servings, and logged with the eaten number', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    const day = await openMealTabs(it);
    const recipe = business.mealTemplates.find(
      ({ templateType, ownerID }) => templateType === 'client' && ownerID === CLARA,
    );
    assert.ok(recipe);
    const { mealTemplateId: id, mealName } = recipe;
    // Makes sure that the recipe starts without a heart, whatever the seed contains.
    business.favoriteMeals[CLARA] = business.favoriteMeals[CLARA]?.filter((one) => one !== id);
    const open = () => page.getByRole('button', { name: new RegExp(`^${mealName}`) }).click();

    // These buttons contain the current number, so they are found by a pattern that still fits
    // after a change, for one serving as well as for several.
    const eating = () => page.getByRole('button', { name: /^You eat \d+ servings?$/ }).last();
    const cooking = () => page.getByRole('button', { name: /^\d+ servings - Original recipe/ }).last();

    await page.getByRole('tab', { name: 'My Recipes' }).click();
    await open();
    // The heart changes without waiting for the server, and changes back if the server rejects it.
    sandbox.faults.delay = { [favoriteMealPaths.add]: 1500 };
    sandbox.faults.refuse = { [favoriteMealPaths.add]: { status: 406, message: 'No more hearts', times: 1 } };
    await control(page, 'Add to favorites').click();
    // The limit of 1000 ms is shorter than the delay of 1500 ms, so the heart can't have waited
    // for the response.
    await control(page, 'Remove from favorites').waitFor({ timeout: 1000 });
    await press(page, 'OK');
    await control(page, 'Add to favorites').click();
    await control(page, 'Remove from favorites').waitFor();
    await until(() => business.favoriteMeals[CLARA]?.includes(id));
    sandbox.faults.delay = 0;
    const [{ name }] = recipe.foods;
    // Finds the text that ends with the name of the first food and reads its whole parent element,
    // which includes the amount.
    const amount = () =>
      page
        .getByText(new RegExp(`${name}$`))
        .last()
        .locator('xpath=..')
        .innerText();
    const original = await amount();
    await eating().click();
    await chooseServings(page, '3');
    await shows(page, 'You eat 3 servings');
    // The number of eaten servings leaves the amounts of the ingredients alone. Only the number of
    // cooked servings changes them.
    assert.equal(await amount(), original);
    await cooking().click();
    await chooseServings(page, '9');
    await until(async () => (await amount()) !== original);
    await press(page, 'Log');
    await until(() => day.meals.length === 1);
    await shows(page, 'ADD MEAL');
    const eaten = sumCaloriesOfMealFoods(day.meals[0].foods);
    // Three servings are logged although nine are cooked, so the calories are three times those of
    // one serving. The difference of less than 1 allows for rounding.
    assert.ok(Math.abs(eaten - (recipe.caloriesSummary ?? 0) * 3) < 1, `${eaten}`);

    await send(page, openAddMealTabs([day.date]));
    await page.getByRole('tab', { name: 'Favorites' }).click();
    await open();
    await control(page, 'Remove from favorites').click();
    await control(page, 'Add to favorites').waitFor();
    // The number of eaten servings starts at 1 again when the recipe is opened anew.
    await shows(page, 'You eat 1 serving');
    await control(page, 'Close').click();
    await tile(page, mealName).waitFor({ state: 'detached' });

    await page.getByRole('tab', { name: 'Past Meals' }).click();
    await page
      .getByRole('button', { name: /Today · / })
      .last()
      .click();
    await press(page, 'Log');
    await until(() => day.meals.length === 2);
    await shows(page, 'ADD MEAL');
    // Logging a past meal repeats what was eaten, so the three servings are kept.
    assert.equal(Math.round(sumCaloriesOfMealFoods(day.meals[1].foods)), Math.round(eaten));

    // The recipe disappears from the server only, so opening it by its id must lead to the
    // message.
    business.mealTemplates = business.mealTemplates.filter((one) => one !== recipe);
    await send(page, openDiscoverRecipe({ id, origin: 'tabRecipes', mealType: 'lunch', dates: [], viewedDate: '' }));
    await page.getByText('Entry has been deleted.').waitFor();
  }));

test('if a recipe was rejected for one of several days, a retry logs it only for that day', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { date } = await openMealTabs(it);
    const dates = [date, getAPIFormattedDate(dayjs(date).add(1, 'day'))];
    const recipe = sandbox.business.mealTemplates.find(({ templateType }) => templateType === 'group');
    assert.ok(recipe);
    // Two days are sent and one of them is refused, whichever arrives first.
    sandbox.faults.refuse = { [nutritionPaths.trackMeal]: { status: 500, times: 1 } };
    await send(page, openAddMealTabs(dates));
    await page.getByRole('tab', { name: 'Discover' }).click();
    await page.getByRole('button', { name: new RegExp(`^${recipe.mealName}`) }).click();
    await press(page, 'Log');
    await press(page, 'OK');
    await press(page, 'Log');
    const sent = () => sandbox.requests.filter(({ path }) => path.endsWith(nutritionPaths.trackMeal));
    // The first attempt sends two requests and the retry one, so the wait ends at the third.
    // Waiting for quiet afterwards lets any further request arrive before the days are compared.
    await until(() => sent().length > dates.length);
    await page.getByRole('tab', { name: 'Discover' }).waitFor({ state: 'detached' });
    await untilQuiet(it);
    const dayOf = ({ body }: (typeof sandbox.requests)[number]) => (body as MealTrackRequest).toDate;
    // Both days are sent at the same time, in any order.
    const refused = sent()
      .filter(({ status }) => status === 500)
      .map(dayOf);
    // Sorting makes the order irrelevant. The refused day must appear twice and the other one
    // once.
    assert.deepEqual(sent().map(dayOf).toSorted(), [...dates, ...refused].toSorted());
    assert.equal(refused.length, 1);
  }));

test('removing the heart of a saved meal asks first, because it exists only as a favourite', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Reads the list anew at each call, because the server may replace the array when it deletes a
    // meal.
    const isKept = () => sandbox.business.mealTemplates.some(({ mealName }) => mealName === 'Friday pasta');
    await openMealTabs(it);
    await page.getByRole('tab', { name: 'Favorites' }).click();
    // The app knows without a response that it is a saved meal.
    sandbox.faults.delay = { [favoriteMealPaths.get]: 60_000 };
    await page.getByRole('button', { name: /^Friday pasta/ }).click();
    await control(page, 'Remove from favorites').click();
    await press(page, 'Cancel');
    assert.ok(isKept());
    await control(page, 'Remove from favorites').click();
    await press(page, 'Delete');
    await tile(page, 'Friday pasta').waitFor({ state: 'detached' });
    // The tile can disappear before the server has deleted the meal, so this has to wait as well.
    await until(() => !isKept());
    await tile(page, 'My usual breakfast').waitFor();
  }));
