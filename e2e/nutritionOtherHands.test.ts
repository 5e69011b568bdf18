// About: nutrition, goals

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getMealToTrackObject } from '@/common/nutrition/mealRequests';
import { filePaths } from '@/core/files/paths';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import {
  createGroceryList,
  deleteGroceryList,
  getGroceryList,
  uncheckAllGroceryListItems,
} from '@/feature/nutrition/mealPlanner/actions/grocery';
import {
  deleteMealPlan,
  fetchMealPlan,
  openMealPlanGoalChange,
  setAteMeal,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { groceryListPaths, mealPlanPaths } from '@/feature/nutrition/mealPlanner/paths';
import { deleteClientRecipe, submitClientRecipe } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { deleteCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { deleteFoodItem, editDescription, retakePhoto } from '@/feature/nutrition/mealTracker/actions/meal';
import { deleteDailyNutrition, deleteMeal, trackMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import {
  deleteSavedMeal,
  fetchSavedMealEntry,
  openSavedMeals,
  setSavedMealDescription,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { waterTrackerAdd, waterTrackerUpdateDay } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerPaths } from '@/feature/nutrition/waterTracker/paths';
import { goalPaths } from '@/feature/progress/goals/paths';
import { goalTypes } from '@/feature/progress/goals/types';
import { logoutUser } from '@/feature/signIn/login/actions';
import { setPlan } from '../sandbox/seed/mealPlans';
import type { KeptDay } from '../sandbox/seed/nutrition';
import { waterDayOf } from '../sandbox/seed/waterTracker';
import {
  closeBrowser,
  type Journey,
  journey,
  keepPicture,
  kill,
  send,
  until,
  untilQuiet,
  untilStored,
} from './journey';
import { button, CLARA, emptyDay, enter, food, openDay, press, sent, shows } from './nutrition';

// Registered at file level, so it runs once after the last test here and not after each journey.
after(closeBrowser);

const { changedMeanwhile, rewrittenMeanwhile } = strings.dialogs;
const today = getAPIFormattedDate();
/**
 * The sandbox logs request paths without the leading slash that a path constant may have, so a
 * constant passes through here before it is compared with the log. Faults are keyed with the
 * constant as it stands.
 */
const plain = (path: string) => path.replace(/^\//, '');

/**
 * Writes a meal straight into the sandbox's day, past the app, so it serves both as seed data and
 * as a change by another user. Foods are numbered from 1 within each meal: 'Egg', 'Toast' get the
 * IDs 1 and 2, which is why deleting `foodId: 1` removes the egg. Each meal is named lunch at
 * noon, whatever its `mealGuid` says.
 */
const eat = (day: KeptDay, mealGuid: string, ...foods: string[]) => {
  const mealTime = `${day.date} 12:00:00`;
  const eaten = foods.map((name, index) => food(name, index + 1));
  day.meals.push({ mealGuid, name: 'lunch', mealTime, modifiedAt: mealTime, hasImage: false, foods: eaten });
};
/**
 * Joins the names in their stored order, so one comparison catches a missing, doubled or moved
 * food.
 */
const namesOf = (foods: readonly { name: string }[]) => foods.map(({ name }) => name).join();

type Row = {
  what: string;
  path: string;
  /** If set, the first request is rejected. Otherwise its response is lost. */
  isRefused?: true;
  /**
   * A function, so that the action is created when its row runs and not while the table is being
   * built.
   */
  wish: () => Action;
  /** Changes by other users: after this user has loaded the record, and between the two attempts. */
  before?: () => void;
  between?: () => void;
  /**
   * Reads the sandbox's data, not the app's, once the repeated attempt is over.
   */
  now: () => unknown;
  expected: unknown;
  /** The message if the change would delete or overwrite data that the user hasn't seen. Then the change isn't saved. */
  told?: string;
};

/**
 * Plays one row: others change the record, the app's first attempt fails, others change it again,
 * and the app repeats its attempt on its own. The sandbox must then hold `expected`, and the user
 * must have seen `told` or no message at all.
 */
const wishWithOthers = async (it: Journey, row: Row) => {
  const { what, path, isRefused, wish, before, between, now, expected, told } = row;
  const { page, sandbox } = it;
  const { faults, requests } = sandbox;
  before?.();
  // Emptied in place, because the sandbox keeps writing to this same array. Two rows use the same
  // path for meals, and a failed request left over from the first would end the wait below too
  // early for the second.
  requests.length = 0;
  // A refused request changes nothing on the server. A lost response means that the change has
  // been made but the app doesn't know it, so its repeat meets a record that already contains the
  // change. Both faults last for one request, so the second attempt gets through.
  if (isRefused) faults.refuse = { [path]: { status: 503, times: 1 } };
  else faults.lose = { [path]: 1 };
  await send(page, wish());
  // Both faults appear in the log with a status of 500 or more. Waiting for it ensures that
  // `between` doesn't run ahead of the first attempt, where it would merely act like `before`.
  await until(() => requests.some((one) => one.path === plain(path) && one.status >= 500), `${what}: the first try`);
  between?.();
  await untilQuiet(it);
  assert.deepEqual(now(), expected, what);
  if (told) {
    await shows(page, told);
    await press(page, 'OK');
  }
  // Covers two cases: rows without `told` must not have raised any dialog, and the others must
  // have no second one behind the one just closed. Comparing the texts instead of a count puts an
  // unexpected message into the failure output.
  assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), [], what);
};

test("other users' changes to meals, water, plans and lists are kept when a pending change is saved or repeated", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    const day = emptyDay(it);
    eat(day, 'lunch', 'Egg', 'Toast');
    eat(day, 'dinner', 'Soup');
    const recipe = business.mealTemplates.find(({ mealName }) => mealName === 'Dad’s Sunday pancakes');
    const saved = business.mealTemplates.find(
      ({ templateType, ownerID }) => templateType === 'user' && ownerID === CLARA,
    );
    assert.ok(recipe && saved);
    // Cloned, because the rows change the live recipe, while `seen` has to stay what the user
    // loaded. The defaults turn absent times into null, the form in which the recipe is submitted.
    const { mealName, foods, recipeServingAmount, prepareTime = null, cookTime = null } = structuredClone(recipe);
    const seen = { mealName, foods, recipeServingAmount, prepareTime, cookTime };
    const savedFoods = namesOf(saved.foods);
    const water = waterDayOf(business, CLARA, today);
    // A copy of what the user knows. `drink` adds to the live array, and without the clone those
    // glasses would slip into the `seen` list that the app sends.
    const entries = structuredClone(water.entries);
    const drink = (amount: number) =>
      water.entries.push({ waterEntryId: ++business.nextWaterID, entryTime: '12:00:00', amount });
    // Looked up at each call, because one row has a new list created; a reference taken now could
    // still point to the old one.
    const listOf = () => business.groceryLists[CLARA];
    // The slice holds one item or none, so a missing list or place is skipped without an error.
    const check = (place: number) => {
      for (const one of listOf()?.foods?.slice(place, place + 1) ?? []) one.isChecked = true;
    };
    // Gives the places of the ticked items: unticked, ticked, ticked becomes [1, 2]. Without a
    // list the result is undefined, which differs from an empty array and so fails the comparison.
    const checked = () => listOf()?.foods?.flatMap(({ isChecked }, index) => (isChecked ? index : []));
    // The ID is taken off so that the copy can be stored later as a different plan with the same
    // content. The row about another meal plan tells the two apart by ID alone.
    const { id: _, ...plan } = structuredClone(business.mealPlans[CLARA]) ?? {};
    const latestPlan = business.nextMealPlanID;

    await enter(it);
    await openDay(page, day);
    await shows(page, '300 Calories');
    // Everything the rows touch has to be in the app before they start. Otherwise a change in
    // `before` would be part of the first load, and the app would have no outdated copy to work
    // from.
    await send(page, openSavedMeals(), fetchSavedMealEntry(saved.mealTemplateId), fetchMealPlan(), getGroceryList());
    await untilQuiet(it);
    const ofLunch = { id: day.id, date: day.date, mealGuid: 'lunch' };
    // The rows share one sandbox and build on each other, so their order matters. For example, the
    // last row starts with the item that the row before it left ticked.
    const rows: Row[] = [
      {
        what: 'foods of a meal',
        path: nutritionPaths.setMeal,
        // Traced: with the yoghurt added, the server has Egg, Toast, Yoghurt. The first attempt
        // removes the egg, then honey is added. A repeat that wrote back the app's whole list
        // would drop the honey, and one that deleted by position would take the toast.
        wish: () => deleteFoodItem({ ...ofLunch, foodId: 1 }),
        before: () => day.meals[0].foods.push(food('Yoghurt', 3)),
        between: () => day.meals[0].foods.push(food('Honey', 4)),
        now: () => namesOf(day.meals[0].foods),
        expected: 'Toast,Yoghurt,Honey',
      },
      {
        what: 'a newer text',
        path: nutritionPaths.setMeal,
        // The first attempt stores this text, but its response is lost, and then another user
        // writes a newer one. Repeating the change would erase words that the user hasn't read, so
        // the newer text stays and is shown. Line breaks in the expected message become single
        // spaces before it is looked up.
        wish: () => editDescription({ ...ofLunch, description: 'At the office' }),
        between: () => {
          day.meals[0].description = 'At home';
        },
        now: () => day.meals[0].description,
        expected: 'At home',
        told: rewrittenMeanwhile('At home').replace(/\n+/g, ' '),
      },
      {
        what: 'a favorite',
        path: nutritionPaths.setSavedMeal,
        // Only the description is the user's wish. The name changed before the attempt and the
        // food added after it both have to survive, though the app's copy has neither.
        wish: () => setSavedMealDescription(saved.mealTemplateId, 'Boil them'),
        before: () => {
          saved.mealName = 'Another name';
        },
        between: () => saved.foods.push(food('Honey', 4)),
        now: () => [saved.mealName, saved.description, namesOf(saved.foods)],
        expected: ['Another name', 'Boil them', `${savedFoods},Honey`],
      },
      {
        what: 'a recipe',
        path: nutritionPaths.setMealTemplate,
        // The form submits all its fields, also the old name, and `seen` tells which of them the
        // user has really changed. Here that is only `cookTime`, so the new name given by the
        // other user wins.
        wish: () =>
          submitClientRecipe({ ...seen, seen, mealTemplateId: recipe.mealTemplateId, cookTime: 25, foods: seen.foods }),
        between: () => {
          recipe.mealName = 'Pancakes for all';
        },
        now: () => [recipe.mealName, recipe.cookTime],
        expected: ['Pancakes for all', 25],
      },
      {
        what: 'glasses of water',
        path: waterTrackerPaths.updateDay,
        // The wish is the difference between `seen` and `entries`: one glass less. Starting from
        // glasses A and B, the server goes from A, B, 110 to B, 110, then to B, 110, 120, and the
        // repeat must leave it there.
        wish: () => waterTrackerUpdateDay({ date: today, seen: entries, entries: entries.slice(1) }),
        before: () => drink(110),
        between: () => drink(120),
        now: () => water.entries.map(({ amount }) => amount),
        expected: [...entries.slice(1).map(({ amount }) => amount), 110, 120],
      },
      {
        what: 'a meal that was logged since',
        path: nutritionPaths.delete,
        isRefused: true,
        // The first attempt is refused, so lunch and dinner are still there when the snack
        // arrives. Deleting the whole day now would take a meal that the user has never seen, so
        // nothing is deleted and the user is told.
        wish: () => deleteDailyNutrition(day.id, day.date),
        between: () => eat(day, 'snack', 'Apple'),
        now: () => day.meals.map(({ mealGuid }) => mealGuid),
        expected: ['lunch', 'dinner', 'snack'],
        told: changedMeanwhile,
      },
      {
        what: 'another meal plan',
        path: mealPlanPaths.delete,
        wish: deleteMealPlan,
        // The first attempt has already deleted the old plan. The repeat finds a plan with a new
        // ID in its place and must leave it alone.
        between: () => setPlan(business, CLARA, plan),
        now: () => business.mealPlans[CLARA]?.id,
        expected: latestPlan + 1,
        told: changedMeanwhile,
      },
      {
        what: 'what is ticked off on a new list',
        path: groceryListPaths.generate,
        // The list was already generated by the first attempt, and an item on it has been ticked
        // since. Generating it again would produce a fresh list and lose the tick.
        wish: () =>
          createGroceryList({
            numberOfPeople: 2,
            mealTemplates: [{ dayIndex: 1, meals: [{ mealTemplateId: recipe.mealTemplateId, multiplier: 1 }] }],
          }),
        between: () => check(0),
        now: checked,
        expected: [0],
      },
      {
        what: 'what is ticked off after all was unticked',
        path: groceryListPaths.checkAllItems,
        wish: uncheckAllGroceryListItems,
        // Item 0 is ticked before the first attempt, which clears it; item 1 is ticked after it. A
        // result of [] would mean that the repeat cleared again, and [0, 1] that nothing was
        // cleared.
        before: () => check(0),
        between: () => check(1),
        now: checked,
        expected: [1],
      },
    ];
    // One after the other, since the rows share the request log, the faults and the page.
    for (const row of rows) await wishWithOthers(it, row);
  }));

test("opening the goal of a meal plan doesn't overwrite calories that another user has changed in the meantime", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const goal = sandbox.business.goals[CLARA]?.find(({ type }) => type === goalTypes.nutrition);
    assert.ok(goal);
    await enter(it);
    await page.getByRole('tab', { name: 'Meals' }).click();
    await page.getByText('ATE THIS TODAY').first().waitFor();
    await untilQuiet(it);
    await send(page, openMealPlanGoalChange());
    // The control may be a button or plain text, so either is accepted, and `last` settles on one
    // match when there are several. The form must be open before the calories change below, or it
    // would simply load the new value.
    await button(page, /^Save/)
      .or(page.getByText('Save', { exact: true }))
      .last()
      .waitFor();
    // Set on the server only, without notifying the app, whose form still holds the old calories.
    goal.caloricGoal = 2345;
    // Another setting is changed, so that the form has something to save that isn't the calories.
    await press(page, 'Track meals with');
    await press(page, 'Fitbit');
    await page.goBack();
    await press(page, 'Save');
    // The goal is compared only after the save has gone out; before that, the check would pass
    // without proving anything.
    await until(() => sent(it, goalPaths.set).length === 1);
    assert.equal(goal.caloricGoal, 2345);
  }));

test('a meal plan that another user has changed is replaced only after the user has seen the change', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await page.getByRole('tab', { name: 'Meals' }).click();
    await page.getByText('ATE THIS TODAY').first().waitFor();
    await button(page, 'Meal plan options').click();
    await press(page, 'Create new meal plan');
    await page.getByText('Number of sample days').waitFor();
    const breakfast = sandbox.business.mealPlans[CLARA]?.mealPlanDays?.[0].breakfast;
    assert.ok(breakfast);
    // `breakfast` is the sandbox's own object, so this alters the stored plan while the form for a
    // new plan is already open.
    breakfast.multiplier = 3;
    // Counted before the message goes out, so that the wait below can only be met by a load that
    // follows it. The app then knows the changed plan, but the user hasn't been told about it.
    const loaded = sent(it, mealPlanPaths.get).length;
    sandbox.sockets.send([CLARA], { type: 'mealPlan.changed' });
    await until(() => sent(it, mealPlanPaths.get).length > loaded);
    await untilQuiet(it);

    // Creating takes two steps, the button and its confirmation, where the confirming button is
    // the last one in the dialog.
    const create = async () => {
      await press(page, 'Create');
      await page.getByRole('alertdialog').getByRole('button').last().click();
    };
    await create();
    await shows(page, changedMeanwhile);
    // The app itself stops the first try: no request to generate a plan has left it, so the
    // changed plan is still intact.
    assert.equal(sent(it, mealPlanPaths.generate).length, 0);
    await press(page, 'OK');
    // By now the user has seen the message, so the same steps go through.
    await create();
    await until(() => sent(it, mealPlanPaths.generate).length === 1);
  }));

test('deleting an item that another user has already deleted shows no error', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    const day = emptyDay(it);
    eat(day, 'lunch', 'Egg');
    eat(day, 'dinner', 'Soup');
    const ownOf = (type: string) =>
      business.mealTemplates.find(({ templateType, ownerID }) => templateType === type && ownerID === CLARA);
    // The IDs are noted while the records still exist, because the deletion below removes them
    // from the sandbox.
    const [recipe, saved] = ['client', 'user'].map((type) => ownOf(type)?.mealTemplateId ?? 0);
    await enter(it);
    await openDay(page, day);
    await send(page, getGroceryList());
    await untilQuiet(it);
    // Removes lunch, the first meal, behind the app's back. The app still holds all these records,
    // so each deletion below is sent for something that the server no longer has.
    day.meals.shift();
    business.mealTemplates = business.mealTemplates.filter(({ ownerID }) => ownerID !== CLARA);
    business.groceryLists[CLARA] = undefined;
    business.mealPlans[CLARA] = undefined;
    await send(
      page,
      deleteMeal({ id: day.id, date: day.date, mealGuid: 'lunch' }),
      deleteClientRecipe({ mealTemplateId: recipe }),
      deleteSavedMeal(saved),
      deleteCustomFood(999_999),
      deleteMealPlan(),
      deleteGroceryList(),
    );
    await untilQuiet(it);
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
    // The app has to drop its own copies as well, although the server had nothing left to delete.
    // What remains is returned as a list, so that a failure shows it.
    const left = await page.evaluate(() => {
      const { groceryList, mealPlans } = quillmoorStore.getState();
      return [...Object.values(groceryList.data), ...Object.values(mealPlans.data)];
    });
    assert.deepEqual(left, []);
  }));

test('if the server processes a change much later, no error is shown, and the open day reloads', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { faults } = sandbox;
    const day = emptyDay(it);
    eat(day, 'lunch', 'Egg');
    eat(day, 'dinner', 'Soup');
    const [template, other] = sandbox.business.mealTemplates;
    await enter(it);
    await openDay(page, day);
    await shows(page, '200 Calories');
    await untilQuiet(it);
    // Each change is paired with the path to slow down. Deleting, logging and adding water are all
    // expected to make the open day reload, even though water isn't part of its meals.
    const wishes: [path: string, action: Action][] = [
      [nutritionPaths.deleteMeal, deleteMeal({ id: day.id, date: day.date, mealGuid: 'lunch' })],
      [
        nutritionPaths.trackMeal,
        trackMeals({
          mealsToTrack: [template, other].map(({ mealTemplateId }) => getMealToTrackObject(mealTemplateId, 1, 'lunch')),
          dates: [getAPIFormattedDate(dayjs().add(1, 'day'))],
          origin: 'tabFavorite',
        }),
      ],
      [waterTrackerPaths.add, waterTrackerAdd({ date: today, amount: 330, entryTime: '12:00:00' })],
    ];
    for (const [path, action] of wishes) {
      // Unlike a lost response, a late one leaves the outcome open: the dialog appears while the
      // server has yet to process the change.
      faults.late = { [path]: 15_000 };
      // Without this, the reload caused by the previous change would satisfy the wait at the end
      // of the loop.
      sandbox.requests.length = 0;
      await send(page, action);
      const dialog = page.getByRole('alertdialog');
      await dialog.waitFor();
      const { mayBeDone, notConfirmed } = strings.dialogs;
      // The title is compared up to its line break, and the text below it is looked up separately.
      assert.ok((await dialog.innerText()).startsWith(`${notConfirmed}\n`), path);
      await shows(page, mayBeDone);
      await press(page, 'OK');
      await until(() => sent(it, nutritionPaths.get).some(({ date }) => date === day.date), `${path}: loaded anew`);
    }
    // The deletion that was reported as not confirmed does take effect in the end: of lunch and
    // dinner, one is left.
    await until(() => day.meals.length === 1, 'the meal is deleted');
  }));

test('changes that are pending at a sign-out are sent for their own user, never for the next one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults, requests } = sandbox;
    const day = emptyDay(it);
    eat(day, 'lunch', 'Egg', 'Toast', 'Milk');
    const water = waterDayOf(business, CLARA, today);
    const entries = structuredClone(water.entries);
    const [template, other] = business.mealTemplates;
    await enter(it);
    await openDay(page, day);
    await shows(page, '300 Calories');
    await untilQuiet(it);
    const slow = [nutritionPaths.setMeal, nutritionPaths.trackMeal, waterTrackerPaths.updateDay];
    // Two seconds per request keep the changes unfinished while the sign-out and the next sign-in
    // happen.
    faults.delay = Object.fromEntries(slow.map((path) => [path, 2000]));
    requests.length = 0;
    const ofLunch = { id: day.id, date: day.date, mealGuid: 'lunch' };
    const meals = [template, other].map(({ mealTemplateId }) => getMealToTrackObject(mealTemplateId, 1, 'dinner'));
    // Each record is changed twice in a row, and the second change builds on the first: the second
    // water update names as `seen` what the first one leaves. Sign-out comes last, while all of
    // them are still pending.
    await send(
      page,
      deleteFoodItem({ ...ofLunch, foodId: 1 }),
      deleteFoodItem({ ...ofLunch, foodId: 2 }),
      waterTrackerUpdateDay({ date: today, seen: entries, entries: entries.slice(1) }),
      waterTrackerUpdateDay({ date: today, seen: entries.slice(1), entries: [] }),
      trackMeals({ mealsToTrack: meals, dates: [day.date], origin: 'tabFavorite' }),
      logoutUser(),
    );
    await page.getByLabel('Email').fill('mia@harbour.example.com');
    await page.getByLabel('Password').fill('demo');
    await page.getByText('SIGN IN', { exact: true }).click();
    await until(() => namesOf(day.meals[0].foods) === 'Milk' && !water.entries.length, 'all is sent');
    await untilQuiet(it);
    const changes = requests.filter(({ path }) => slow.some((one) => plain(one) === path));
    // Duplicates collapse, so one foreign user ID is enough to fail the check. It also fails if no
    // change was logged at all, since the list would then be empty.
    assert.deepEqual([...new Set(changes.map(({ userID }) => userID))], [CLARA]);
    // Lunch plus the two meals logged as dinner; a change sent twice would give more.
    assert.equal(day.meals.length, 3);
  }));

test('a meal logged from the plan exists once after a kill before the response, and can be logged a second time', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const { business, faults } = sandbox;
    // Counts in the sandbox across all diaries, so a meal that ended up in a second diary for the
    // same day is also found. Without a diary the sum is 0.
    const countMeals = () =>
      Object.values(business.diaries)
        .filter((day) => day?.userID === CLARA && day.date === today)
        .reduce((sum, day) => sum + (day?.meals.length ?? 0), 0);
    await enter(it);
    await page.getByRole('tab', { name: 'Meals' }).click();
    await page.getByText('ATE THIS TODAY').first().waitFor();
    await untilQuiet(it);
    const before = countMeals();
    faults.delay = { [nutritionPaths.trackMeal]: 2000 };
    await page.getByText('ATE THIS TODAY').first().click();
    // The tap must be in the app's storage before the kill, or the restarted app would know
    // nothing about it.
    await untilStored(page);
    const next = await kill(page, context);
    // The request was already on its way, so the server logs the meal although the app that sent
    // it is gone.
    await until(() => countMeals() > before, 'it arrives');
    faults.delay = 0;
    const logged = countMeals();

    await next.goto(sandbox.url);
    await next.getByRole('tab', { name: 'Meals' }).click();
    const ateThis = next.getByText('ATE THIS TODAY').first();
    // Suppose the kill left 1 meal. The first tap after the restart must not add a copy of it, so
    // the count stays 1. The next tap is a new wish and makes it 2.
    for (const meals of [logged, logged + 1]) {
      await ateThis.click();
      // `it` still refers to the killed page, so the new one is put in its place.
      await untilQuiet({ ...it, page: next });
      assert.equal(countMeals(), meals);
    }
  }));

test('during a change, a day shows its known values, and the current ones afterwards', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const day = emptyDay(it);
    eat(day, 'lunch', 'Egg', 'Toast');
    const [template] = sandbox.business.mealTemplates;
    await enter(it);
    await untilQuiet(it);
    sandbox.faults.delay = { [nutritionPaths.trackMeal]: 6000 };
    const { mealTemplateId } = template;
    await send(page, setAteMeal({ ...getMealToTrackObject(mealTemplateId, 1, 'dinner'), toDate: day.date }));
    await openDay(page, day);
    // The limit of 4 seconds is below the delay of 6, so the known calories have to appear while
    // the change is still pending. The next check confirms that the server hasn't stored the
    // dinner yet.
    await page.getByText('200 Calories', { exact: true }).last().waitFor({ timeout: 4000 });
    assert.equal(day.meals.length, 1);
    await shows(page, 'DINNER');
  }));

test("a photo uploaded without a response isn't shown as failed, and text typed offline stays in its field", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const day = emptyDay(it);
    eat(day, 'lunch', 'Egg');
    await enter(it);
    await openDay(page, day);
    await shows(page, '100 Calories');
    // The photo is stored, but the app gets no answer to its upload.
    sandbox.faults.lose = { [filePaths.upload]: 1 };
    const photo = await keepPicture(page);
    await send(page, retakePhoto({ photo, editedMealData: { id: day.id, mealGuid: 'lunch' } }));
    await until(() => day.meals[0].hasImage, 'the photo arrives');
    // An upload without an answer must not block the queue. The check for the failure notice
    // follows only once the queue is empty.
    await until(() => page.evaluate(() => !quillmoorStore.getState().uploader.queue.length), 'the queue goes on');
    assert.equal(await page.getByText('Meal photo not confirmed').count(), 0);

    await page.getByText('Add description', { exact: true }).first().click();
    await page.getByRole('textbox').last().fill('At the office');
    await context.setOffline(true);
    await press(page, 'Save');
    await shows(page, 'Please check your internet connection');
    await press(page, 'OK');
    await context.setOffline(false);
    // The field isn't filled again: the text that then reaches the server is what was typed before
    // the failed save.
    await press(page, 'Save');
    await until(() => day.meals[0].description === 'At the office');
    // The offline attempt didn't reach the sandbox, so only the second save counts.
    assert.equal(sent(it, nutritionPaths.setMeal).length, 1);
    await button(page, 'Options of Lunch, 12:00 PM').waitFor();

    // If another user has changed the text first, the user sees their text, and the own text is kept.
    const edit = () => page.getByText('Edit description', { exact: true }).first().click();
    await edit();
    await page.getByRole('textbox').last().fill('In the park');
    day.meals[0].description = 'Allergic to eggs!';
    await press(page, 'Save');
    await page.getByText(/“Allergic to eggs!”/).waitFor();
    await press(page, 'OK');
    await shows(page, 'Allergic to eggs!');
    await edit();
    // The field opens with the user's own draft, not with the stored text. Saving now goes
    // through, because the other text has been shown in the meantime.
    assert.equal(await page.getByRole('textbox').last().inputValue(), 'In the park');
    await press(page, 'Save');
    await until(() => day.meals[0].description === 'In the park');
  }));
