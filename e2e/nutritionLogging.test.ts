import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { CalendarItemType } from '@/feature/calendar/types';
import { openAddMealTabs } from '@/feature/mealTracker/actions/addMealTabs';
import { openNutrition } from '@/feature/nutrition/actions';
import { nutritionPaths } from '@/feature/nutrition/paths';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf, type KeptDay } from '../sandbox/seed/nutrition';
import { closeBrowser, type Journey, journey, send, until } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor();
const control = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();

/** Takes a photo as soon as the camera shows something. */
const takePhoto = async (page: Page) => {
  await page
    .locator('video')
    .last()
    .evaluate(async (video: HTMLVideoElement) => {
      while (video.readyState < video.HAVE_ENOUGH_DATA) await new Promise((resolve) => setTimeout(resolve, 50));
    });
  await control(page, 'Take photo').click();
};

/** Clara's day, without any meals. Whoever has been here before sees no hints. */
const openEmptyDay = async ({ page, open, sandbox: { business } }: Journey): Promise<KeptDay> => {
  const item = planOf(business, CLARA).findLast(
    ({ type, date }) => type === CalendarItemType.Nutrition && date <= getAPIFormattedDate(),
  );
  assert.ok(item);
  const day = dayOf(business, CLARA, item);
  day.source = 'quillmoor';
  day.meals = [];
  await open('fullClient');
  await page.getByRole('tab').first().waitFor();
  await send(page, ...Object.values(guides).map((name) => guideUpdate(CLARA, name)));
  await send(page, openNutrition({ date: day.date, id: day.id, userID: CLARA, openVertical: true }));
  await send(page, openAddMealTabs([day.date]));
  return day;
};

test('a meal is put together from a photo and foods, and logged once', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    const day = await openEmptyDay(it);
    await takePhoto(page);
    await press(page, 'Lunch');
    await control(page, 'Add a description').fill('At the office ');

    await press(page, 'ADD FOOD');
    for (const food of ['Apple', 'Avocado']) await page.getByRole('checkbox', { name: food, exact: true }).click();
    await press(page, 'Done');
    await shows(page, '416 Calories');
    // The picker goes on from what the meal has.
    await press(page, 'ADD MORE FOOD');
    await shows(page, '2 foods selected');
    await page.getByRole('checkbox', { name: 'Milk, 2% fat', exact: true }).click();
    await press(page, 'Done');
    await control(page, 'Delete Avocado').focus();
    await page.keyboard.press('Enter');
    await shows(page, '217 Calories');
    await control(page, 'Serving size: apple').click();
    await press(page, 'g');
    await page.getByRole('textbox', { name: 'Number of servings' }).last().fill('200');
    await press(page, 'Apple');
    await control(page, 'Back').click();

    sandbox.faults.refuse = { [nutritionPaths.addMeal]: { status: 500, message: 'Not now', times: 1 } };
    await press(page, 'Log');
    await shows(page, 'Not now');
    await press(page, 'OK');
    assert.equal(day.meals.length, 0);
    sandbox.faults.delay = { [nutritionPaths.addMeal]: 500 };
    await page.getByText('Log', { exact: true }).last().dblclick();
    await shows(page, 'LUNCH');
    await shows(page, 'At the office');
    await until(() => day.meals[0].hasImage, 'the photo arrives');
    const logged = day.meals.map((meal) => [meal.name, ...meal.foods.map((food) => `${food.amount} ${food.unit}`)]);
    assert.deepEqual(logged, [['lunch', '200 g', '1 cup']]);
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }));

test('a meal is logged by its photo alone, and gets another one later', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    sandbox.business.userSettings[CLARA].nutritionTrackingWorkflow = 'mealPhoto';
    const day = await openEmptyDay(it);
    await press(page, 'Skip photo');
    await shows(page, 'Add photo');
    assert.equal(await page.getByText('ADD FOOD', { exact: true }).count(), 0);
    assert.ok(await page.getByRole('button', { name: 'Log', exact: true }).last().isDisabled());

    await control(page, 'Close').click();
    await press(page, 'Cancel');
    await press(page, 'Add photo');
    const choosing = page.waitForEvent('filechooser');
    await control(page, 'Choose from library').click();
    const picture = await page.screenshot();
    await (await choosing).setFiles({ name: 'meal.png', mimeType: 'image/png', buffer: picture });
    await page.getByTestId('cropFrame').locator('img').waitFor({ state: 'attached' });
    await press(page, 'Use');
    await control(page, 'Change photo').waitFor();
    await press(page, 'Log');
    await until(() => day.meals[0]?.hasImage, 'the photo arrives');
    assert.equal(day.meals.length, 1);

    const { photo } = day.meals[0];
    await page
      .getByLabel(/^Options of /)
      .last()
      .click();
    await press(page, 'Retake photo');
    await takePhoto(page);
    await until(() => day.meals[0].photo !== photo, 'the other photo arrives');

    // Whoever discards a meal comes back to the day.
    await send(page, openAddMealTabs([day.date]));
    await takePhoto(page);
    await control(page, 'Change photo').waitFor();
    await control(page, 'Close').click();
    await press(page, 'Discard');
    await page
      .getByLabel(/^Options of /)
      .last()
      .waitFor();
    assert.equal(day.meals.length, 1);
  }));
