// About: mealPlanner

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { groceryListPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  mainWay,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';

// This node:test hook runs once, after the file's last test, so the tests share one browser.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * Removes one leading slash, so that "/a/b" becomes "a/b". Recorded request paths and the keys of
 * faults.refuse are written that way.
 */
const plain = (path: string) => path.replace(/^\//, '');
/**
 * Several elements can carry the same text, and Playwright refuses to click an ambiguous match, so
 * the last one in document order is taken.
 */
const press = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
/**
 * Reads the server's list anew on each call, and gives undefined while the client has none.
 */
const listOf = ({ sandbox }: Journey) => sandbox.business.groceryLists[CLARA];
const sent = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === plain(path)).map(({ body }) => body);

const openList = async (page: Page) => {
  await page.getByRole('tab', { name: 'Meals' }).click();
  await button(page, 'Grocery List').click();
};
/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey) => {
  await open('fullClient');
  await untilHome(page);
  await skipHints(page, CLARA);
};

mainWay('a client creates a grocery list for two days of the plan, and finds it unchanged later', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    // Done before signing in, so that the app finds no list and offers the selection of days.
    sandbox.business.groceryLists[CLARA] = undefined;
    const days = sandbox.business.mealPlans[CLARA]?.mealPlanDays ?? [];
    await enter(it);
    await openList(page);

    // The number of servings comes from the plan, not from the recipe.
    const { mealName = '', multiplier = 0 } = days[0].breakfast ?? {};
    const breakfast = page.getByRole('button', { name: mealName }).first();
    assert.match(await breakfast.innerText(), new RegExp(`Breakfast, ${multiplier} serving`));
    // The name matches as a substring, so "DAY 1" would also fit "DAY 10". This works while the
    // plan has fewer than ten days.
    const daySwitch = (day: number) => page.getByRole('switch', { name: `DAY ${day}` });
    // The days start switched on, so one click on each leaves nothing selected and Generate has to
    // complain.
    for (const { day } of days) await daySwitch(day).click();
    await press(page, 'Generate');
    await shows(page, 'No meals selected');
    await press(page, 'OK');
    // The days are chosen in reverse, but the request must still list them as 1, 2.
    await daySwitch(2).click();
    await daySwitch(1).click();
    await press(page, mealName);
    await button(page, /^Number of people/).click();
    await press(page, '3');
    // The selection and the number of people must survive the reload, so they have to be stored
    // first.
    await untilStored(page);
    await page.reload();
    // Refuses only the first attempt. The second press of Generate must succeed with the selection
    // still intact.
    sandbox.faults.refuse = { [plain(paths.generate)]: { status: 406, times: 1 } };
    await press(page, 'Generate');
    await press(page, 'OK');
    await press(page, 'Generate');
    await shows(page, 'MY GROCERY LIST');
    const request = sent(it, paths.generate).at(-1);
    assert.equal(request.numberOfPeople, 3);
    assert.deepEqual(
      request.mealTemplates.map(({ dayIndex }: { dayIndex: number }) => dayIndex),
      [1, 2],
    );
    // The breakfast that was deselected above is absent from day 1 only, hence one meal fewer than
    // on day 2.
    assert.equal(request.mealTemplates[0].meals.length, request.mealTemplates[1].meals.length - 1);

    // toSorted copies the array, so the server's own order stays as it is. The test needs at least
    // two foods.
    const [food, other] = (listOf(it)?.foods ?? []).toSorted((one, two) => one.name.localeCompare(two.name));
    // Looks the food up by id each time, because a food object kept from earlier may no longer be
    // the one on the server.
    const find = (id: number) => listOf(it)?.foods?.find((one) => one.id === id);
    sandbox.faults.refuse = { [plain(paths.checkItem)]: { status: 406, times: 1 } };
    await press(page, food.name);
    await shows(page, 'Refused by the test');
    await press(page, 'OK');
    // With no food checked, this button is disabled, which proves that the refused check was taken
    // back on the screen.
    assert.equal(await button(page, 'Uncheck all').isDisabled(), true);
    // In the shop there is no connection, and the phone kills the app to free memory for the camera.
    sandbox.faults.down = true;
    await press(page, food.name);
    await press(page, other.name);
    // Both checks exist only on the phone now. Killing the app before they are stored would lose
    // them.
    await untilStored(page);
    const again = await kill(page, context);
    sandbox.faults.down = false;
    await again.goto(sandbox.url);
    // Nothing has been pressed since the restart, so the app must send the stored checks by
    // itself.
    await until(() => find(food.id)?.isChecked && find(other.id)?.isChecked);
    await openList(again);
    await button(again, 'Uncheck all').click();
    // Unchecking the whole list asks for a confirmation.
    await press(again, 'Cancel');
    assert.equal(find(food.id)?.isChecked, true);
    await button(again, 'Uncheck all').click();
    // The list's own button has the same name, so the search is limited to the dialog.
    await again.getByRole('alertdialog').getByRole('button', { name: 'Uncheck all' }).click();
    await until(() => !find(food.id)?.isChecked && !find(other.id)?.isChecked);
    // Another device has created a new list.
    const list = listOf(it);
    assert.ok(list);
    const anew = { ...food, id: 1, name: 'Star fruit', groceryListItemId: [2] };
    sandbox.business.groceryLists[CLARA] = { ...list, groceryListId: 3, foods: [anew] };
    // The app still shows the old list here. Pressing a food that the server no longer has must
    // load the new list without an error dialog.
    await press(again, food.name);
    await shows(again, 'Star fruit');
    assert.equal(await again.getByRole('alertdialog').count(), 0);
    await button(again, 'New grocery list').click();
    await press(again, 'Delete');
    await shows(again, 'Select days or meals');
    assert.equal(listOf(it), undefined);
  }),
);

test('foods are sorted by category, also those without one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Category 0 is the lowest number but must come last. The item ids differ from the food ids
    // (food 1 has item 11), so mixing them up would show.
    const foods = [
      { id: 1, name: 'Oats', categoryId: 800 },
      { id: 2, name: 'Star fruit', categoryId: 0 },
      { id: 3, name: 'Apple', categoryId: 900 },
    ].map((food) => ({ ...food, amount: 100, unit: 'g', isChecked: false, groceryListItemId: [food.id + 10] }));
    const createdAt = '2026-12-20 10:00:00';
    // The server gets this very array, so the test can read foods[1].isChecked directly later.
    sandbox.business.groceryLists[CLARA] = {
      groceryListId: 5,
      createdAt,
      numberOfPeople: 1,
      isMealUpdated: false,
      selectedDays: [1],
      foods,
      specialFoods: [],
    };
    await enter(it);
    await openList(page);
    await shows(page, 'Star fruit');
    await page.getByTestId('test:id/filter_button_open').last().click();
    await press(page, 'Category');
    await button(page, 'Back').click();
    const categories = page.getByRole('button', { name: /^(Breakfast cereals|Fruits and juices|Uncategorized)$/ });
    // allInnerTexts doesn't wait for anything, so the headings must be there first.
    await categories.last().waitFor();
    assert.deepEqual(await categories.allInnerTexts(), ['Breakfast cereals', 'Fruits and juices', 'Uncategorized']);
    assert.equal(await page.getByText('Star fruit').isVisible(), false);
    await press(page, 'Uncategorized');
    await press(page, 'Star fruit');
    await until(() => foods[1].isChecked);
    // Opening one category must leave the others closed.
    assert.equal(await page.getByText('Oats').isVisible(), false);
    // Star fruit is the only food in its category, so checking it completes the category, and the
    // heading is struck through.
    const line = await page
      .getByText('Uncategorized')
      .last()
      .evaluate((label) => getComputedStyle(label).textDecorationLine);
    assert.equal(line, 'line-through');
  }));
