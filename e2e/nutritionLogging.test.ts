// About: mealTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { addMeal } from '@/feature/nutrition/mealTracker/actions/meal';
import { openSession } from '@/feature/people/clients/actions/session';
import {
  closeBrowser,
  journey,
  kill,
  mainWay,
  overlookHidden,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { CLARA, control, enter, food, openMealTabs, press, shows } from './nutrition';

// Follows a meal from the camera to the sandbox's diary, including refused, slow and interrupted
// saves. The meal and its photo arrive separately, so tests wait for `hasImage` as well as for the
// meal. To imitate a killed app, a test waits with `untilStored`, calls `kill` and goes on with
// the page it returns; without that wait, the latest input might not be there to restore. Counting
// the meals of the day at the end shows that retries and repeated presses made no duplicates.
after(closeBrowser);

/** Takes a photo as soon as the camera is ready. */
const takePhoto = (page: Page) => control(page, 'Take photo').click();

mainWay('a meal with a photo and foods is logged once', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    // The meal is for yesterday, and must be added to that day.
    const day = await openMealTabs(it, getAPIFormattedDate(dayjs().subtract(1, 'day')));
    await takePhoto(page);
    await press(page, 'Lunch');
    await control(page, 'Add a description').fill('At the office ');

    await press(page, 'ADD FOOD');
    for (const food of ['Apple', 'Avocado']) await page.getByRole('checkbox', { name: food, exact: true }).click();
    // "Log" is at the same position on the screen below. The second press must not reach it.
    await page.getByText('Done', { exact: true }).last().dblclick();
    await shows(page, '416 Calories');
    // The picker starts with the foods of the meal.
    await press(page, 'ADD MORE FOOD');
    await shows(page, '2 foods selected');
    await page.getByRole('checkbox', { name: 'Milk, 2% fat', exact: true }).click();
    await press(page, 'Done');
    // Deletes with the keyboard, which needs the control to take focus and react to Enter.
    await control(page, 'Delete Avocado').focus();
    await page.keyboard.press('Enter');
    await shows(page, '217 Calories');
    await control(page, 'Serving size: apple').click();
    await press(page, 'g');
    await page.getByRole('textbox', { name: 'Number of servings' }).last().fill('200');
    await press(page, 'Apple');
    // In a meal that isn't logged yet, going back keeps the new serving without "Apply". It is
    // logged as 200 g below.
    await control(page, 'Back').click();

    sandbox.faults.refuse = { [nutritionPaths.addMeal]: { status: 500, message: 'Not now', times: 1 } };
    await press(page, 'Log');
    await shows(page, 'Not now');
    await press(page, 'OK');
    // The refused attempt must leave nothing in the diary, or the next one would make a second
    // meal.
    assert.equal(day.meals.length, 0);
    // Keeps the first request under way while the second press of the double click arrives.
    sandbox.faults.delay = { [nutritionPaths.addMeal]: 500 };
    await page.getByText('Log', { exact: true }).last().dblclick();
    await shows(page, 'LUNCH');
    await shows(page, 'At the office');
    await until(() => day.meals[0].hasImage, 'the photo arrives');
    const logged = day.meals.map((meal) => [meal.name, ...meal.foods.map((food) => `${food.amount} ${food.unit}`)]);
    // Compares the whole list, so a second meal would fail as well as a wrong serving. Avocado was
    // deleted, which leaves the apple and the milk.
    assert.deepEqual(logged, [['lunch', '200 g', '1 cup']]);
    // None of the screens for adding a meal is left below.
    await control(page, 'Close').click();
    await shows(page, 'Things To Do');
    // The refused request is expected to leave an error with 500 in it. Anything else counts as a
    // failure.
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }),
);

test('a meal can be logged with only a photo, which can be replaced later', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Has to be set before the app loads the settings. With this value, a meal consists of a photo
    // without foods.
    sandbox.business.userSettings[CLARA].nutritionTrackingWorkflow = 'mealPhoto';
    const day = await openMealTabs(it);
    await press(page, 'Skip photo');
    await shows(page, 'Add photo');
    assert.equal(await page.getByText('ADD FOOD', { exact: true }).count(), 0);
    // Without a photo there is nothing to log in this mode, so "Log" has to stay disabled.
    assert.ok(await page.getByRole('button', { name: 'Log', exact: true }).last().isDisabled());

    await control(page, 'Close').click();
    await press(page, 'Cancel');
    await press(page, 'Add photo');
    // Waits for the event before the click that causes it, as the file chooser could otherwise
    // open unnoticed.
    const choosing = page.waitForEvent('filechooser');
    await control(page, 'Choose from library').click();
    // A screenshot serves as a valid PNG, so no image file is needed.
    const picture = await page.screenshot();
    await (await choosing).setFiles({ name: 'meal.png', mimeType: 'image/png', buffer: picture });
    // The picture has to be in the crop frame before "Use" is pressed.
    await page.getByTestId('cropFrame').locator('img').waitFor({ state: 'attached' });
    await press(page, 'Use');
    await control(page, 'Change photo').waitFor();
    await press(page, 'Log');
    await until(() => day.meals[0]?.hasImage, 'the photo arrives');
    assert.equal(day.meals.length, 1);

    // Remembers the first photo, because `hasImage` is already true and can't show that another
    // one has arrived.
    const { photo } = day.meals[0];
    // The pattern excludes the options of the whole day.
    const mealOptions = page.getByLabel(/^Options of .+, /).last();
    await mealOptions.click();
    await press(page, 'Retake photo');
    await takePhoto(page);
    await until(() => day.meals[0].photo !== photo, 'the other photo arrives');

    // Discarding a meal returns to the day.
    await send(page, openAddMealTabs([day.date]));
    await takePhoto(page);
    await control(page, 'Change photo').waitFor();
    await control(page, 'Close').click();
    await press(page, 'Discard');
    await mealOptions.waitFor();
    assert.equal(day.meals.length, 1);
  }));

test('a breakfast for twelve weeks is logged on each day, also if the server responds slowly', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // 12 weeks of 7 days are 84 dates. `days + 1` makes them start tomorrow and end 84 days from
    // now.
    const dates = Array.from({ length: 84 }, (_, days) => getAPIFormattedDate(dayjs().add(days + 1, 'day')));
    // Counts the client's days with exactly this number of meals. A day on which the breakfast was
    // logged twice drops out of `daysWith(1)`.
    const daysWith = (meals: number) =>
      Object.values(sandbox.business.diaries).filter(
        (day) => day?.userID === CLARA && dates.includes(day.date) && day.meals.length === meals,
      ).length;
    await enter(it);
    // At one second per response, 84 requests sent one after another would take 84 seconds, far
    // beyond the 25 allowed below.
    sandbox.faults.delay = { [nutritionPaths.addMeal]: 1000 };
    const mealTime = `${dates[0]} 08:00:00`;
    await send(page, addMeal({ mealTimeframe: 'breakfast', mealTime, foods: [food('Egg')], mode: 'add', dates }));
    await until(() => daysWith(1) === dates.length, 'all have arrived', 25_000);
    // Late repeats could still add a second breakfast, so the days are counted again once nothing
    // more is sent.
    await untilQuiet(it);
    assert.equal(daysWith(1), dates.length);
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));

test('a meal whose response was lost in a kill exists once, and its photo is uploaded later', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const day = await openMealTabs(it);
    await takePhoto(page);
    await press(page, 'Lunch');
    // The response takes 3 seconds, so the app is killed while it is still waiting and can't know
    // that the meal was logged.
    sandbox.faults.delay = { [nutritionPaths.addMeal]: 3000 };
    await press(page, 'Log');
    await untilStored(page);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await until(() => day.meals[0]?.hasImage, 'the photo arrives');
    // The restarted app may send the meal again, but the day must not get a second one.
    assert.equal(day.meals.length, 1);
  }));

test('an unsaved meal is restored after a kill, with the foods in its picker, and the next meal is empty', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const day = await openMealTabs(it, getAPIFormattedDate(dayjs().subtract(1, 'day')));
    await takePhoto(page);
    await press(page, 'Lunch');
    await control(page, 'Add a description').fill('At the office');
    await press(page, 'ADD FOOD');
    await page.getByRole('checkbox', { name: 'Apple', exact: true }).click();
    await press(page, 'Done');
    await press(page, 'ADD MORE FOOD');
    // This choice isn't confirmed with "Done". The restart must bring back the open picker with
    // it, and not just the foods already in the meal.
    await page.getByRole('checkbox', { name: 'Avocado', exact: true }).click();
    await shows(page, '2 foods selected');
    await untilStored(page);

    const next = await kill(page, context);
    overlookHidden(next);
    await next.goto(sandbox.url);
    await shows(next, '2 foods selected');
    await press(next, 'Done');
    await shows(next, '416 Calories');
    await control(next, 'Change photo').waitFor();
    assert.equal(await control(next, 'Add a description').inputValue(), 'At the office');
    // Adding a meal from another screen, for example after a notification, continues with this one.
    await send(next, openAddMealTabs([day.date]));
    // Skipping the photo here must not remove the one taken earlier: the logged meal is still
    // expected to have an image.
    await press(next, 'Skip photo');
    await shows(next, '416 Calories');
    assert.equal(await control(next, 'Add a description').inputValue(), 'At the office');
    await press(next, 'Lunch');
    await press(next, 'Log');
    await until(() => day.meals[0]?.hasImage, 'the photo arrives');
    const [{ name, description, foods }] = day.meals;
    assert.deepEqual([name, description, foods.length], ['lunch', 'At the office', 2]);

    await send(next, openAddMealTabs([day.date]));
    await press(next, 'Skip photo');
    await shows(next, 'ADD FOOD');
    // "Add photo" instead of "Change photo" shows that the logged meal's picture wasn't carried
    // over, just like its foods and description.
    await shows(next, 'Add photo');
    assert.equal(await control(next, 'Add a description').inputValue(), '');
    // Gives the new meal some content, so that closing it asks before discarding.
    await control(next, 'Add a description').fill('Nothing yet');
    await control(next, 'Close').click();
    await press(next, 'Discard');
    await untilStored(next);
    // Reads the store inside the page. After discarding, neither the data of a workflow nor a
    // route to one may be left, or a later restart would bring the meal back.
    const { byKey, route } = await next.evaluate(() => quillmoorStore.getState().workflowState);
    assert.deepEqual([byKey, route.allKeys], [{}, []]);
  }));

test("a trainer's unsaved meal in a client's session is restored in that session", () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('trainer');
    await untilHome(page);
    await skipHints(page, people.trainer.profile.id);
    await send(page, openSession(CLARA, 'switchInto'));
    // The client's tab shows that the switch is complete. The meal must be started in the client's
    // session and not in the trainer's.
    await page.getByRole('tab', { name: 'Profile' }).waitFor();
    await send(page, openAddMealTabs([getAPIFormattedDate()]));
    await press(page, 'Skip photo');
    await control(page, 'Add a description').fill('Porridge');
    await press(page, 'ADD FOOD');
    await page.getByRole('checkbox', { name: 'Apple', exact: true }).click();
    await press(page, 'Done');
    await untilStored(page);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await shows(next, 'ADD MORE FOOD');
    await control(next, 'Delete Apple').waitFor();
    assert.equal(await control(next, 'Add a description').inputValue(), 'Porridge');
    const session = await next.evaluate(() => quillmoorStore.getState().session.userid);
    // The meal on the screen isn't enough: the restored session must also be the client's, as the
    // meal belongs to that person.
    assert.equal(session, CLARA);
  }));
