// About: mealTracker, habits

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openClientRecipeForm } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { openWeightGoal } from '@/feature/progress/goals/actions';
import { openCustomHabit } from '@/feature/progress/habits/actions';
import { closeBrowser, journey, kill, send, skipHints, until, untilHome, untilStored } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();
/**
 * Polls the value, because a field can be on the page before its restored text is.
 */
const holds = (page: Page, name: string, text: string) =>
  until(async () => (await field(page, name).inputValue()) === text, `${name} is ${text}`);

test('unsaved entries in a food, recipe, habit or goal are restored after a kill, and can be saved or discarded', () =>
  journey(async ({ page: first, context, sandbox, open }) => {
    const { business } = sandbox;
    // The sandbox's own recipe, which saving changes in place. The names of its foods are
    // therefore copied before anything is edited.
    const pancakes = business.mealTemplates.find(({ mealName }) => mealName === 'Dad’s Sunday pancakes');
    assert.ok(pancakes);
    const foods = pancakes.foods.map(({ name }) => name);
    let page = first;
    // The entries must be stored before the kill, or there would be nothing to restore. The kill
    // yields a new page, so the variable is replaced and the helpers have to be given its current
    // value.
    const restart = async () => {
      await untilStored(page);
      page = await kill(page, context);
      await page.goto(sandbox.url);
    };
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);

    await send(page, openCustomFood('add'));
    await field(page, 'Food name').fill('Grandma’s soup');
    await restart();
    await holds(page, 'Food name', 'Grandma’s soup');
    // Going back with unsaved entries asks first. "Cancel" keeps the form open, so the test can go
    // back a second time and discard them.
    await page.goBack();
    await press(page, 'Cancel');
    await page.goBack();
    await press(page, 'Discard');
    await field(page, 'Food name').waitFor({ state: 'detached' });

    await send(page, openClientRecipeForm(pancakes.mealTemplateId));
    await holds(page, 'Recipe name', pancakes.mealName);
    await field(page, 'Recipe name').fill('Pancakes');
    await page.getByRole('button', { name: `Delete ${foods[0]}` }).focus();
    await page.keyboard.press('Enter');
    await press(page, 'Directions');
    await field(page, 'Directions 1').fill('Whisk');
    await restart();
    await holds(page, 'Directions 1', 'Whisk');
    // The first "Save" only leaves the directions and returns to the recipe, whose changed name
    // has survived the restart too. The second one sends the recipe to the server.
    await press(page, 'Save');
    await holds(page, 'Recipe name', 'Pancakes');
    await press(page, 'Save');
    await until(() => pancakes.mealName === 'Pancakes');
    assert.equal(pancakes.cookInstruction?.[0].text, 'Whisk');
    assert.deepEqual(
      pancakes.foods.map(({ name }) => name),
      foods.slice(1),
    );

    await send(page, openCustomHabit());
    await field(page, 'Name').fill('Stretch');
    await restart();
    await holds(page, 'Name', 'Stretch');
    await press(page, 'Add');
    // The status is checked as well, since a refused request would also be listed with this path.
    await until(() => sandbox.requests.some(({ path, status }) => path === 'habits/add' && status === 200));

    // The goal form is opened for a given client, so a restart has to bring back the client along
    // with the entry.
    await send(page, openWeightGoal(undefined, CLARA));
    await field(page, 'Goal weight').fill('70');
    await restart();
    await holds(page, 'Goal weight', '70');
    // The client's data from the server is also loaded again.
    await page.getByText(/^Last weight entry was/).waitFor();
  }));
