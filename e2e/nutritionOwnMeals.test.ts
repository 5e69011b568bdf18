// About: mealTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { filePaths } from '@/core/files/paths';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { fetchMealRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { openClientRecipes, submitClientRecipe } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openSavedMeals, setSavedMealPhoto } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { addTemplate } from '../sandbox/seed/mealTemplates';
import {
  closeBrowser,
  type Journey,
  journey,
  keepPicture,
  kill,
  mainWay,
  onPhone,
  send,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { button, CLARA, emptyDay, enter, food, openDay, press, shows } from './nutrition';

// The browser outlives the single journeys and is closed once, when this file's tests are done.
after(closeBrowser);

/**
 * Polls until no element has exactly this text. Hidden elements count too, so the text has to
 * leave the page and not just go out of sight.
 */
const gone = (page: Page, text: string) =>
  until(async () => (await page.getByText(text, { exact: true }).count()) === 0);

/** Replaces Clara's favourites with these meals, the latest first. */
const keepFavorites = ({ sandbox: { business } }: Journey, meals: Record<string, MealFoodEntry[]>) => {
  // The order of the keys decides the order of the favourites, and tests rely on it when they
  // destructure the result. Each food counts as 100 calories, so a meal with four foods has 400.
  const kept = Object.entries(meals).map(([mealName, foods]) =>
    addTemplate(business, {
      ...{ mealName, foods, templateType: 'user', ownerID: CLARA, mealTypes: ['lunch'] },
      ...{ caloriesSummary: foods.length * 100, proteinSummary: 0, carbsSummary: 0, fatSummary: 0 },
      ...{ proteinPercent: 0, carbsPercent: 0, fatPercent: 0 },
    }),
  );
  // Only the list of favourites is replaced; older templates stay in the sandbox. The returned
  // records are the sandbox's own, so tests read the server's state from them and change it
  // through them.
  business.favoriteMeals[CLARA] = kept.map(({ mealTemplateId }) => mealTemplateId);
  return kept;
};

mainWay('a logged meal is saved under a free name, and logged again from the favourites', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    keepFavorites(it, { 'Old lunch': [food('Rice', 1)] });
    const day = emptyDay(it);
    day.meals = [
      {
        ...{ mealGuid: 'lunch', name: 'lunch', foods: [food('Egg', 1), food('Toast', 2)], hasImage: false },
        ...{ mealTime: `${day.date} 12:00:00`, modifiedAt: `${day.date} 12:00:00` },
      },
    ];
    await enter(it);
    await openDay(page, day);
    await button(page, 'Options of Lunch, 12:00 PM').click();
    await press(page, 'Save to favorites');

    const name = page.getByRole('textbox', { name: 'Save meal' });
    // Spaces alone don't count as a name.
    await name.fill('   ');
    assert.ok(await button(page, 'Save').isDisabled());
    await name.fill('Old lunch');
    await name.press('Enter');
    await shows(page, 'Name already in use');
    // The field is now labelled with the error, so the first locator no longer finds it. What was
    // typed has to be kept for correcting.
    const other = page.getByRole('textbox', { name: 'Name already in use' });
    assert.equal(await other.inputValue(), 'Old lunch');
    await other.fill('Egg on toast');
    await button(page, 'Save').click();
    // 'Old lunch' and the new one. Waiting here ensures that the favourite exists before the list
    // is opened.
    await until(() => sandbox.business.favoriteMeals[CLARA]?.length === 2);

    await send(page, openAddMealTabs([day.date]));
    await page.getByRole('tab', { name: 'Favorites' }).click();
    await page.getByRole('checkbox', { name: /^Egg on toast/ }).click();
    await press(page, 'Log');
    await until(() => day.meals.length === 2);
    // The second meal has to carry the foods of the first in the same order, having passed through
    // the favourite.
    assert.deepEqual(
      day.meals[1].foods.map(({ name }) => name),
      ['Egg', 'Toast'],
    );
  }),
);

test("a favourite's foods, name and photo can be changed, and only a rejected change is undone", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const [meal, other] = keepFavorites(it, {
      'Big lunch': [food('Egg', 1), food('Toast', 2), food('Dressing'), food('Pickles')],
      'Late soup': [food('Soup', 3)],
    });
    await enter(it);
    await send(page, openSavedMeals());
    await shows(page, 'Big lunch');
    await page
      .getByRole('button', { name: /show more/i })
      .first()
      .click();
    await shows(page, 'Pickles');

    // The delay keeps the first deletion pending while the second is made. The refusal applies
    // once, so it hits the egg, and the dressing's deletion is accepted.
    sandbox.faults.delay = { [nutritionPaths.setSavedMeal]: 500 };
    sandbox.faults.refuse = { [nutritionPaths.setSavedMeal]: { status: 406, message: 'The egg stays', times: 1 } };
    for (const deleted of ['Egg', 'Dressing']) {
      await button(page, `Delete ${deleted}`).focus();
      await page.keyboard.press('Enter');
    }
    await shows(page, 'The egg stays');
    await press(page, 'OK');
    // Of four foods, three are left: the egg is back, the dressing is gone. Undoing by restoring
    // the list from before both deletions would wrongly bring back the dressing as well. The page
    // must agree, with 300 calories.
    await until(() => meal.foods.length === 3);
    assert.deepEqual(
      meal.foods.map(({ name }) => name),
      ['Egg', 'Toast', 'Pickles'],
    );
    await shows(page, 'Egg');
    await shows(page, '300 Calories');

    await button(page, 'Options of Big lunch').click();
    await press(page, 'Rename meal');
    // The name of the other favourite, so renaming is refused just like saving under a taken name.
    // Cancelling leaves the old name.
    await page.getByRole('textbox', { name: 'Rename meal' }).fill('Late soup');
    await button(page, 'Save').click();
    await shows(page, 'Name already in use');
    await button(page, 'Cancel').click();
    await shows(page, 'Big lunch');

    await page.getByText('Add description', { exact: true }).first().click();
    await page.getByRole('textbox').last().fill('For hungry days');
    await press(page, 'Save');
    await shows(page, 'For hungry days');
    await until(() => meal.description === 'For hungry days');

    await send(page, setSavedMealPhoto(other.mealTemplateId, await keepPicture(page)));
    await until(() => other.media?.id !== undefined);
    // The new photo appears everywhere in the app without another request.
    await until(async () => {
      // Compares the app's stored media with the sandbox's as text, repeatedly, because the store
      // is updated some time after the upload has arrived.
      const { media } = await page.evaluate(
        (id) => quillmoorStore.getState().mealTracker.savedMeals.byId[id],
        other.mealTemplateId,
      );
      return JSON.stringify(media) === JSON.stringify(other.media);
    });

    const search = page.getByRole('textbox', { name: 'Search for meals' }).last();
    await search.fill('nothing like it');
    await gone(page, 'Big lunch');
    await search.fill('soup');
    await shows(page, 'Late soup');
    await button(page, 'Options of Late soup').click();
    await press(page, 'Delete meal');
    await press(page, 'Delete');
    // Down from two favourites to one. The search is cleared afterwards to show that the remaining
    // meal was only filtered out.
    await until(() => sandbox.business.favoriteMeals[CLARA]?.length === 1);
    await gone(page, 'Late soup');
    await search.fill('');
    await shows(page, 'Big lunch');
  }));

test('a recipe is saved under a free name, and editing keeps its amounts and its photo', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Limited to Clara's own recipes, since other owners may use the same name. The result is the
    // live record, or undefined while there is none.
    const find = (name: string) =>
      sandbox.business.mealTemplates.find(({ mealName, ownerID }) => mealName === name && ownerID === CLARA);
    const [milk] = sandbox.business.foods.filter(({ name }) => name === 'Milk, 2% fat');
    const pancakes = find('Dad’s Sunday pancakes');
    assert.ok(milk && pancakes);
    // `pancakes` changes with each save, so the original amounts and photo are kept apart for the
    // comparison at the end.
    const before = structuredClone(pancakes);
    await enter(it);
    await send(page, openClientRecipes(false));
    await press(page, 'ADD NEW RECIPE');
    await press(page, 'Save');
    await shows(page, 'Recipe name is required.');
    await press(page, 'OK');

    const name = page.getByRole('textbox', { name: 'Recipe name' });
    // A taken name on purpose: the refusal comes only on saving, and the food and directions
    // entered by then must survive it.
    await name.fill(pancakes.mealName);
    await press(page, 'ADD FOOD');
    await page.getByRole('checkbox', { name: milk.name }).click();
    await press(page, 'Done');
    await press(page, 'Directions');
    // Step 2 is left empty. The form then reports 2 steps, and the saved recipe has 'Pour' and
    // 'Drink' next to each other without a gap.
    await page.getByRole('textbox', { name: 'Directions 1' }).fill('Pour');
    await page.getByRole('textbox', { name: 'Directions 3' }).fill('Drink');
    await press(page, 'Save');
    await shows(page, '2 steps');
    await press(page, 'Save');
    await shows(page, 'You already have a recipe with this name.');
    await name.fill('A glass of milk');
    await gone(page, 'You already have a recipe with this name.');
    // Two clicks in quick succession, as from an impatient user, must still end on the saved
    // recipe.
    await button(page, 'Save').dblclick();
    await shows(page, 'A glass of milk');
    const written = find('A glass of milk');
    assert.deepEqual(written?.cookInstruction, [{ text: 'Pour' }, { text: 'Drink' }]);
    assert.deepEqual(
      written?.foods.map((one) => one.name),
      [milk.name],
    );

    // Changing only an amount also counts as a change.
    await button(page, 'Options of A glass of milk').click();
    await press(page, 'Edit recipe');
    await page.getByLabel('Serving size: cup', { exact: true }).last().click();
    await press(page, 'g');
    // Leaving asks for confirmation only if the form counts as changed, so finding 'Discard'
    // proves that the new unit was noticed.
    await page.getByTestId('test:id/nav_bar_back').last().click();
    await press(page, 'Discard');

    // Viewing a recipe with another number of servings doesn't change the saved amounts.
    await send(page, fetchMealRecipe(pancakes.mealTemplateId, 3));
    await untilQuiet(it);
    await press(page, pancakes.mealName);
    await page.getByLabel('Edit recipe', { exact: true }).last().click();
    const [first, ...others] = before.foods;
    await button(page, `Delete ${first.name}`).focus();
    await page.keyboard.press('Enter');
    // In the meantime, the trainer has changed the cooking time.
    pancakes.cookTime = 35;
    await press(page, 'Save');
    await until(() => pancakes.foods.length === others.length);
    assert.equal(pancakes.cookTime, 35);
    const amounts = (foods: MealFoodEntry[]) => foods.map(({ amount, calories }) => [amount, calories]);
    assert.deepEqual(amounts(pancakes.foods), amounts(others));
    // No photo was chosen in this edit, which must not be taken as a wish to remove the existing
    // one.
    assert.deepEqual(pancakes.media, before.media);

    // A new photo appears at once.
    sandbox.faults.delay = { [filePaths.upload]: 20_000 };
    // The unusual width marks this picture, so it can be recognised on the page without knowing
    // its address. The upload is held back for 20 seconds, so the app has to show its own copy.
    const image = await keepPicture(page, { width: 123 });
    const { mealTemplateId, mealName, foods } = pancakes;
    await send(page, submitClientRecipe({ mealTemplateId, mealName, foods, image, prepareTime: null, cookTime: null }));
    // Leaves out pictures whose parent lies inside an inert element, as in a page that is covered
    // by another. `naturalWidth` is the width of the loaded file, whatever size it is drawn at.
    const pictures = page.locator(':not([inert] *) > img');
    await until(() => pictures.evaluateAll((all) => all.some((one) => (one as HTMLImageElement).naturalWidth === 123)));
  }));

onPhone('opening a sheet over a form closes the keyboard, which would cover it', () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it);
    await send(page, openClientRecipes(false));
    await press(page, 'ADD NEW RECIPE');
    await page.getByRole('textbox', { name: 'Recipe name' }).fill('Toast');
    await press(page, 'Directions');
    // The sheet must be open before the keyboard is measured. A height of 0 means closed; filling
    // in the name had put the focus on a text field.
    await page.getByRole('textbox', { name: 'Directions 1' }).waitFor();
    const keyboard = page.locator('phone-keyboard');
    await until(async () => (await keyboard.evaluate(({ clientHeight }) => clientHeight)) === 0);
  }),
);

test("a recipe's photo whose upload was interrupted by a kill is uploaded after the restart", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const pancakes = sandbox.business.mealTemplates.find(({ mealName }) => mealName === 'Dad’s Sunday pancakes');
    assert.ok(pancakes);
    // May be undefined if the recipe has no photo yet; the wait at the end only needs the ID to
    // differ from this one.
    const before = pancakes.media?.id;
    await enter(it);
    sandbox.faults.delay = { [filePaths.upload]: 20_000 };
    const image = await keepPicture(page);
    const { mealTemplateId, mealName, foods } = pancakes;
    await send(page, submitClientRecipe({ mealTemplateId, mealName, foods, image, prepareTime: null, cookTime: null }));
    // The kill has to hit an upload that is queued and written to storage, but not finished. The
    // long delay leaves time for both waits.
    await until(() => page.evaluate(() => quillmoorStore.getState().uploader.queue.length > 0));
    await untilStored(page);

    const next = await kill(page, context);
    // Lifted before the restart, so that the repeated upload isn't held back as well.
    sandbox.faults.delay = {};
    await next.goto(sandbox.url);
    await untilHome(next);
    await until(() => pancakes.media?.id !== before);
    // A finished upload must also leave the queue, or it would be sent again at the next start.
    await until(() => next.evaluate(() => quillmoorStore.getState().uploader.queue.length === 0));
  }));

test('changes of a favourite that were in the queue are sent after a kill', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const [meal] = keepFavorites(it, { 'Big lunch': [food('Egg', 1), food('Toast', 2), food('Dressing')] });
    await enter(it);
    await send(page, openSavedMeals());
    await page
      .getByRole('button', { name: /show more/i })
      .first()
      .click();
    // Five seconds keep the first deletion unanswered, so the second one is still waiting when the
    // app is killed.
    sandbox.faults.delay = { [nutritionPaths.setSavedMeal]: 5000 };
    for (const deleted of ['Egg', 'Dressing']) {
      await button(page, `Delete ${deleted}`).focus();
      await page.keyboard.press('Enter');
    }
    // The app shows the result ahead of the server: two of three foods are gone, which leaves 100
    // calories.
    await shows(page, '100 Calories');
    await untilStored(page);

    const next = await kill(page, context);
    sandbox.faults.delay = 0;
    // Changed while the app is closed. The queued deletions concern only the foods, so sending
    // them after the restart must leave this text as it is.
    meal.description = 'From Tara';
    await next.goto(sandbox.url);
    // Both deletions have to arrive, in spite of the kill, for only the toast to remain.
    await until(() => meal.foods.map(({ name }) => name).join() === 'Toast');
    assert.equal(meal.description, 'From Tara');
  }));
