// About: mealTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { NUTRIENTS_FAT_NO } from '@/common/nutrition/nutrients';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { openScanFoodBarcode } from '@/feature/nutrition/mealTracker/actions/food';
import { holdBarcode } from './barcode';
import { closeBrowser, type Journey, journey, mainWay, send, until, untilHome, untilStored } from './journey';
import { CLARA, control, emptyDay, enter, openDay, press, sent, shows } from './nutrition';

// Drives the food picker in a real browser and checks what the screen shows against what the
// sandbox has stored. Most tests start from `openLunch`, which puts a meal into the sandbox and
// hands back the same object, so later checks see what the app saved. `sandbox.faults` delays,
// refuses or loses responses to bring about the awkward cases. Saving goes on after a press
// returns, so stored results are polled with `until` before they are compared. The browser is
// closed once, after the last test.
after(closeBrowser);

/** Returns a food's row in the picker. The controls have the same names in all rows. */
const row = (page: Page, food: string) =>
  page.locator('[data-testid*=food_item_selectable_view]').filter({ hasText: food }).last();
/**
 * Toggles rather than selects: picking a food that is already selected removes it from the
 * selection.
 */
const pick = (page: Page, food: string) => page.getByRole('checkbox', { name: food, exact: true }).click();

/**
 * Has no `foodId`, unlike the egg beside it. It must survive each round through the picker all the
 * same.
 */
const homemade: MealFoodEntry = {
  name: 'Homemade dressing',
  unit: 'g',
  amount: 20,
  calories: 90,
  proteins: 0,
  carbs: 1,
  fat: 10,
};

/** Opens a day with a lunch of 150 g of egg and a food without an id. */
const openLunch = async (it: Journey) => {
  const egg = it.sandbox.business.foods.find(({ name }) => name === 'Egg, boiled');
  assert.ok(egg);
  const day = emptyDay(it);
  const mealTime = `${day.date} 12:00:00`;
  const foods = [
    { foodId: egg.foodId, name: egg.name, unit: 'g', amount: 150, calories: 233, proteins: 19, carbs: 2, fat: 16 },
    homemade,
  ];
  // The meal is in place before `enter` and `openDay`, so the app finds it when it loads the day.
  day.meals = [{ mealGuid: 'lunch', name: 'lunch', mealTime, modifiedAt: mealTime, hasImage: false, foods }];
  await enter(it);
  await openDay(it.page, day);
  await shows(it.page, 'Egg, boiled');
  // This is the sandbox's own object and not a snapshot. Tests poll `lunch.foods` to see a save
  // arrive.
  return day.meals[0];
};
/**
 * Reduces a meal to readable lines, for example '1.5 cup Milk, 2% fat', so that a comparison
 * covers amount, unit, name and order at once.
 */
const eaten = ({ foods }: { foods: MealFoodEntry[] }) =>
  foods.map(({ name, amount, unit }) => `${amount} ${unit} ${name}`);

test('foods are searched, selected and measured, and added to those of the meal', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const lunch = await openLunch(it);
    await press(page, 'Add food');
    await shows(page, '2 foods selected');

    // The latest search counts, even if the response to an earlier one arrives later.
    sandbox.faults.delay = { [nutritionPaths.getFoodList]: 1500 };
    const search = control(page, 'Search for food');
    // Starts listening before the text is filled in. Otherwise the request could be gone before
    // anyone waits for it.
    const asked = page.waitForRequest((request) => !!request.postData()?.includes('banana'));
    await search.fill('banana');
    await asked;
    // Leaves the delay in force while the sandbox takes up the banana request. Clearing it
    // afterwards lets the search for milk overtake that request.
    await page.waitForTimeout(300);
    sandbox.faults.delay = {};
    await search.fill('milk');
    await row(page, 'Milk, 2% fat').waitFor();
    await until(() => sent(it, nutritionPaths.getFoodList).some(({ searchTerm }) => searchTerm === 'banana'));
    // `count()` reads the page at once without waiting. The late response therefore needs time to
    // arrive first, or the missing row would prove nothing.
    await page.waitForTimeout(500);
    assert.equal(await row(page, 'Banana').count(), 0);

    await search.fill('a');
    // The wheel scrolls whatever is under the mouse, so the pointer has to be over the list.
    await row(page, 'Apple').hover();
    // Scrolls again on each attempt until the app asks for the foods from position 50 on, which is
    // the next part of the list.
    await until(async () => {
      await page.mouse.wheel(0, 5000);
      await page.waitForTimeout(100);
      return sent(it, nutritionPaths.getFoodList).some(({ searchTerm, start }) => searchTerm === 'a' && start === 50);
    });
    await search.fill('milk');

    const milk = row(page, 'Milk, 2% fat');
    await milk.getByLabel('Serving size: cup').click();
    await press(page, 'g');
    // A decimal comma has to work: 12,5 g gives 6 calories. Read as 125, it would give about ten
    // times that.
    await milk.getByRole('textbox').fill('12,5');
    await milk.getByText('6 cal').waitFor();
    await milk.getByRole('textbox').fill('150');
    // Changing the unit converts the amount: 150 g becomes 1 ½ cups, shown as a fraction here and
    // stored as 1.5 below.
    await milk.getByLabel('Serving size: g').click();
    await press(page, 'cup');
    await milk.getByLabel('Number of servings: 1 ½').waitFor();
    // The serving was set while the milk wasn't selected yet. The count rises from 2 to 3 only
    // now, and the serving must be kept.
    await pick(page, 'Milk, 2% fat');
    await shows(page, '3 foods selected');

    await control(page, 'Clear').click();
    // The egg is already in the meal, so this deselects it. With the apple added, the count stays
    // at 3 - 1 + 1 = 3.
    await pick(page, 'Egg, boiled');
    await pick(page, 'Apple');
    await shows(page, '3 foods selected');
    await press(page, 'Done');
    await until(() => lunch.foods.length === 3);
    // Foods that stay in the meal keep their place, and new ones follow in the order in which they
    // were selected.
    assert.deepEqual(eaten(lunch), ['20 g Homemade dressing', '1.5 cup Milk, 2% fat', '1 apple Apple']);

    // Opens one food of the meal. Its new serving is saved only with "Apply".
    await press(page, 'Apple');
    await control(page, 'Serving size: apple').click();
    await press(page, 'g');
    await page.getByRole('textbox', { name: 'Number of servings' }).last().fill('200');
    // Going back doesn't save the change, and asks first.
    await control(page, 'Back').click();
    // "Cancel" stays on the food and keeps what was typed: "Apply" below saves 200 g without
    // entering it again.
    await press(page, 'Cancel');
    await page.getByText('Apply', { exact: true }).last().dblclick();
    await until(() => eaten(lunch).includes('200 g Apple'));

    // Closing the picker with selected foods asks first.
    await press(page, 'Add food');
    await pick(page, 'Banana');
    await control(page, 'Close').click();
    await press(page, 'Cancel');
    await shows(page, '4 foods selected');
  }));

test("a favourite food is restored after a restart, and a rejected one isn't", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openLunch(it);
    await press(page, 'Add food');
    await press(page, 'Quinoa, cooked');
    // `times: 1` refuses only the first attempt, so the second press on the heart goes through.
    sandbox.faults.refuse = { [nutritionPaths.addFavoriteFood]: { status: 406, message: 'No more hearts', times: 1 } };
    await control(page, 'Add to favorites').click();
    await shows(page, 'No more hearts');
    await press(page, 'OK');
    // The button has its old name again, which shows that the refused favourite was taken back on
    // the screen.
    await control(page, 'Add to favorites').click();
    await control(page, 'Remove from favorites').waitFor();
    // One refused request and one accepted. The reload must not come before the second has been
    // sent.
    await until(() => sent(it, nutritionPaths.addFavoriteFood).length === 2);

    await page.reload();
    await page.getByRole('tab').first().waitFor();
    await openLunch(it);
    await press(page, 'Add food');
    await press(page, 'FAVORITES');
    await row(page, 'Quinoa, cooked').waitFor();
    assert.match(
      (await page.locator('[data-testid*=food_item_selectable_view]').first().textContent()) ?? '',
      /Quinoa/,
    );
  }));

mainWay('a custom food can be added, changed and deleted', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const lunch = await openLunch(it);
    // A function, because the list changes while the app saves. Foods marked `isGone` don't count,
    // so a deletion lowers the number.
    const own = () => sandbox.business.foods.filter(({ ownerID, isGone }) => ownerID === CLARA && !isGone);
    const before = own().length;
    await press(page, 'Add food');
    await press(page, 'CUSTOM');
    await press(page, 'ADD CUSTOM FOOD');

    const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
    await field('Food name').fill('Plum jam');
    // A serving size of 0 can't be saved. The form has to stay open after "Save", as the next step
    // fills in the same field.
    await field('Serving size').fill('0');
    for (const name of ['Calories', 'Protein (g)', 'Carbs (g)', 'Fat (g)']) await field(name).fill('10');
    await field('Sugar (g)').fill('9,5');
    await field('Fat (g)').fill('');
    // Types key by key, so the field passes through the unfinished "2." on its way to 2.5. It is
    // emptied first because typing doesn't replace the old value.
    await field('Fat (g)').pressSequentially('2.5');
    await press(page, 'Save');
    await field('Serving size').fill('12,5');
    sandbox.faults.refuse = { [nutritionPaths.addCustomFood]: { status: 500, message: 'Not now', times: 1 } };
    await press(page, 'Save');
    await shows(page, 'Not now');
    await press(page, 'OK');
    assert.equal(await field('Food name').inputValue(), 'Plum jam');
    // Neither the refused attempt nor the second press of the double click may leave another food
    // behind, hence exactly `before + 1`.
    await page.getByText('Save', { exact: true }).last().dblclick();
    await pick(page, 'Plum jam');
    assert.equal(own().length, before + 1);
    const [serving] = own().at(-1)!.serving;
    assert.equal(serving.amount, 12.5);
    const amountOf = (nutrient: number) => serving.nutrients.find(({ nutrNo }) => nutrNo === nutrient)?.nutrVal;
    // The sugar entered as 9,5 is stored as 9.5, whereas the fat of 2.5 is stored as the whole
    // number 3.
    assert.deepEqual([amountOf(269), amountOf(NUTRIENTS_FAT_NO)], [9.5, 3]);

    // An edited food gets a new id on the server. It stays selected.
    await press(page, 'Plum jam');
    await press(page, 'Edit');
    await press(page, 'OK');
    await control(page, 'Serving size: g').click();
    await press(page, 'custom');
    await press(page, 'Custom');
    await page.getByPlaceholder('Serving name').fill('spoon');
    // Saves the name of the serving. The next "Save" saves the food itself.
    await press(page, 'Save');
    await shows(page, 'spoon');
    await press(page, 'Save');
    await control(page, 'Serving size: spoon').waitFor();
    await control(page, 'Back').click();
    await shows(page, '3 foods selected');
    await row(page, 'Plum jam').getByLabel('Serving size: spoon').waitFor();

    await press(page, 'Done');
    await until(() => eaten(lunch).includes('1 spoon Plum jam'));

    // Deleting a food from the list doesn't remove it from meals.
    await press(page, 'Add food');
    await press(page, 'CUSTOM');
    // Uses the keyboard instead of the mouse, so the control must also be reachable by focus and
    // react to Enter.
    await control(page, 'Delete Plum jam').focus();
    await page.keyboard.press('Enter');
    await press(page, 'Delete');
    await until(() => own().length === before);
    await row(page, 'Plum jam').waitFor({ state: 'detached' });
    await press(page, 'RECENT');
    await pick(page, 'Apple');
    await press(page, 'Done');
    // Egg, dressing and jam make 3, and the apple makes 4. If the deleted jam had left the meal,
    // the count would stop at 3.
    await until(() => lunch.foods.length === 4);
  }),
);

test('a food that was sent before a kill exists once', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults } = sandbox;
    await openLunch(it);
    await press(page, 'Add food');
    await press(page, 'CUSTOM');
    await press(page, 'ADD CUSTOM FOOD');
    const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
    await field('Food name').fill('Plum jam');
    for (const name of ['Calories', 'Protein (g)', 'Carbs (g)', 'Fat (g)']) await field(name).fill('10');
    // The response to the first attempt is lost, so the app can't tell whether the food was added.
    // The food list is refused too, without `times`, until the fault is cleared below.
    faults.lose = { [nutritionPaths.addCustomFood]: 1 };
    faults.refuse = { [nutritionPaths.getFoodList]: { status: 503 } };
    await press(page, 'Save');
    await press(page, 'OK');
    faults.refuse = {};
    // The form must have been stored before the page is loaded anew, or there would be nothing to
    // restore.
    await untilStored(page);

    await page.goto(sandbox.url);
    await until(async () => (await field('Food name').inputValue()) === 'Plum jam', 'the form is back');
    await press(page, 'Save');
    await field('Food name').waitFor({ state: 'detached' });
    // "Save" was pressed before and after the restart, yet the sandbox may hold only one such
    // food.
    assert.equal(business.foods.filter(({ name }) => name === 'Plum jam').length, 1);
  }));

test('scanned and typed barcodes find foods', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const lunch = await openLunch(it);
    await holdBarcode(page, '4000000020011');
    await press(page, 'Add food');
    // The first lookup fails and "Try again" makes the second, which explains the count of 2
    // below.
    sandbox.faults.refuse = { [nutritionPaths.getFoodByBarcode]: { status: 500, times: 1 } };
    await control(page, 'Scan a barcode').click();
    await press(page, 'Try again');
    await page.getByRole('radio').last().click();
    await press(page, 'Add');
    await page.getByRole('radio').last().waitFor({ state: 'detached' });

    // The camera still sees the same barcode, which isn't looked up again. A typed barcode is.
    await page.waitForTimeout(1000);
    assert.equal(sent(it, nutritionPaths.getFoodByBarcode).length, 2);
    await control(page, 'Enter barcode').click();
    // No food has this barcode, so the app offers to add one. The message about it must be gone
    // once the form is open.
    await page.getByPlaceholder('Barcode number').fill('123');
    await press(page, 'Search');
    await press(page, 'Add custom food');
    await page.getByRole('textbox', { name: 'Food name' }).waitFor();
    await page.getByText('No matching food found.').waitFor({ state: 'detached' });
    await control(page, 'Close').click();

    // Add the same food again.
    await control(page, 'Enter barcode').click();
    await page.getByPlaceholder('Barcode number').fill('4000000020011');
    await press(page, 'Search');
    await page.getByRole('radio').last().click();
    await page.getByText('Add', { exact: true }).last().dblclick();
    await page.getByRole('radio').last().waitFor({ state: 'detached' });

    await press(page, 'Review');
    await until(() => lunch.foods.length === 3);
    // The drink was added twice, but lunch has only 2 + 1 = 3 foods. The second helping raised the
    // amount to 200 ml instead of making another entry.
    assert.equal(eaten(lunch).at(-1), '200 ml Oat drink - Brookfarm');
  }));

test('the scanner starts only after its hints have been closed', () =>
  journey(async (it) => {
    const { page, open } = it;
    await open('fullClient');
    await untilHome(page);
    // The barcode is in front of the camera before the scanner opens. If scanning began behind the
    // hints, a lookup would be sent within the second of waiting below.
    await holdBarcode(page, '4000000020011');
    await send(page, openScanFoodBarcode());
    await press(page, 'Next');
    await shows(page, 'Got it!');
    await page.waitForTimeout(1000);
    assert.equal(sent(it, nutritionPaths.getFoodByBarcode).length, 0);
    await press(page, 'Got it!');
    await page.getByRole('radio').first().waitFor();
  }));
