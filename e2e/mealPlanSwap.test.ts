// About: mealPlanner

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import type { MealLibraryRequest } from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { mealPlanPaths } from '@/feature/nutrition/mealPlanner/paths';
import { mealPlanSlots } from '@/feature/nutrition/mealPlanner/types/plan';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { sumUp } from '../sandbox/mealPlanner';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome, untilQuiet } from './journey';
import { chooseServings } from './nutrition';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
const sent = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === path.replace(/^\//, '')).map(({ body }) => body);
const dayOf = ({ sandbox }: Journey, day: number) => {
  // Day 1 is index 0. The returned object belongs to the sandbox, so changes to it are part of the
  // plan that the app loads.
  const planned = sandbox.business.mealPlans[CLARA]?.mealPlanDays?.[day - 1];
  assert.ok(planned);
  return planned;
};
/**
 * Lists the recipe ids in the fixed order of the slots, with undefined for an empty one. Two such
 * lists can be compared position by position.
 */
const mealsOf = (it: Journey, day: number) => mealPlanSlots.map((slot) => dayOf(it, day)[slot]?.mealTemplateId);

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
  // A trainer has to switch into Clara's session first. After that, both roles open the same plan.
  if (key === 'trainer') await send(page, openSession(CLARA, OPEN_MODE.SWITCH_INTO));
  await page.getByRole('tab', { name: 'Meals' }).click();
};

test('a client reads a recipe, and swaps the meal for one found by a search', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const day = dayOf(it, 1);
    const { breakfast, lunch } = day;
    assert.ok(breakfast && lunch);
    // The day contains the same recipe twice. Only the opened meal is swapped.
    day.lunch = { ...breakfast, multiplier: breakfast.multiplier + 1 };
    // The total is stored with the day and doesn't follow the new lunch by itself.
    day.caloriesSummary = sumUp(day);
    // Taken after lunch was replaced, so breakfast and lunch have the same id in it.
    const before = mealsOf(it, 1);
    Object.assign(sandbox.business.mealPlans[CLARA] ?? {}, { dietaryPreference: 'paleo', excludes: ['pork', 'dairy'] });
    // Reads the filters of the latest library request, so the list must have sent at least one
    // before.
    const filters = () => (sent(it, nutritionPaths.getTabMealsLibrary).at(-1) as MealLibraryRequest).filters;
    await enter(it, 'fullClient');
    const [recipe] = sandbox.business.mealTemplates.filter((one) => one.mealTemplateId === breakfast.mealTemplateId);
    // The index counts from 0, so this opens the second occurrence of the name, which is lunch.
    await page.getByText(breakfast.mealName, { exact: true }).nth(1).click();

    await shows(page, breakfast.mealName.toUpperCase());
    // The expected number is calories per serving times servings, rounded: 250 calories and 2.5
    // servings give 625.
    const calories = (servings: number) => shows(page, String(Math.round((recipe.caloriesSummary ?? 0) * servings)));
    await calories(breakfast.multiplier + 1);
    await button(page, /Recommended/).click();
    const more = breakfast.multiplier + 2;
    // The picker takes the whole part and the fraction stays. If breakfast has 1.5 servings, lunch
    // has 2.5 and the goal here is 3.5: the test picks 3 and expects the calories of 3.5.
    await chooseServings(page, String(Math.floor(more)));
    await calories(more);

    await button(page, 'Swap Meal').click();
    const search = page.getByPlaceholder('Search for meals');
    // Clear the filter, so that all meals are offered.
    await button(page, /^Filter/).click();
    await press(page, 'Clear all');
    await press(page, 'Apply');
    // Accepts an empty list as well as a missing one.
    await until(() => !filters().excludes?.length);
    // The list requests its second page at once. Wait for it, so that the next error applies to the search.
    await page.getByTestId('test:id/meal_planner_swap_in_list_swipe').first().waitFor({ state: 'attached' });
    await untilQuiet(it);
    const candidates = sandbox.business.mealTemplates.filter(({ templateType }) => templateType === 'system');
    // The new meal must not be in the day yet, or the comparison of ids couldn't prove the swap.
    const other = candidates.find(
      ({ mealTemplateId, mealName }) => !before.includes(mealTemplateId) && /soup/i.test(mealName),
    );
    assert.ok(other);
    // Only one request fails, so pressing 'TRY AGAIN' repeats the same search with success.
    sandbox.faults.refuse = { [nutritionPaths.getTabMealsLibrary]: { status: 500, times: 1 } };
    await search.fill(other.mealName);
    await press(page, 'TRY AGAIN');
    await press(page, other.mealName);
    await shows(page, other.mealName.toUpperCase());
    await button(page, 'Swap').click();

    await until(() => dayOf(it, 1).lunch?.mealTemplateId === other.mealTemplateId);
    // Only the id at the position of lunch may differ. Breakfast must keep the recipe that both
    // meals shared.
    assert.deepEqual(
      mealsOf(it, 1),
      before.map((id, index) => (mealPlanSlots[index] === 'lunch' ? other.mealTemplateId : id)),
    );
    await shows(page, 'DAY 1');
    await shows(page, other.mealName);
    await shows(page, new RegExp(`^${dayOf(it, 1).caloriesSummary} Cal - `));

    // The next swap starts without a search, and with the exclusions of her plan.
    await button(page, `Swap ${other.mealName}`).click();
    await search.waitFor();
    assert.equal(await search.inputValue(), '');
    // An earlier request had its filters cleared, so wait for a new one. The tag comes from the
    // plan's dietary preference.
    await until(() => filters().excludes?.includes('pork'));
    assert.deepEqual([filters().excludes, filters().tags], [['pork', 'dairy'], ['paleo']]);
  }));

test("a trainer's swap doesn't notify the client, and the screen can be closed before the response", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'trainer');
    const { breakfast } = dayOf(it, 1);
    await button(page, `Swap ${breakfast?.mealName}`).click();
    // The switch is on at first. This press turns it off, which the request has to show as false.
    await page.getByRole('switch', { name: 'Notify client' }).click();
    const swapButton = page.getByTestId('test:id/meal_planner_swap_in_list_swipe').nth(1);
    // The label consists of 'Swap ' and the name of the meal. The rest identifies the new
    // breakfast later.
    const name = (await swapButton.getAttribute('aria-label'))?.replace('Swap ', '') ?? '';

    // The list would close by itself after the response.
    sandbox.faults.delay = { [mealPlanPaths.swapMeal]: 5000 };
    // A click would need a visible button that the pointer can reach. Focus and the Enter key work
    // without that.
    await swapButton.focus();
    await page.keyboard.press('Enter');
    await button(page, 'Close').click();
    // The check reads the sandbox, as the screen that started the swap is already closed.
    await until(() => dayOf(it, 1).breakfast?.mealName === name);
    await shows(page, name);
    await shows(page, 'DAY 1');
    const [{ sendNotification }] = sent(it, mealPlanPaths.swapMeal);
    assert.equal(sendNotification, false);
  }));
