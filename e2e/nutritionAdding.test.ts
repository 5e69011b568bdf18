// About: mealTracker, waterTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { MealName, NutritionSourceType } from '@/common/nutrition/types';
import { openNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { openCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { addMeal, openMealFullDetails } from '@/feature/nutrition/mealTracker/actions/meal';
import {
  setInitialMealTrackingSelected,
  setMealTrackingDates,
  setMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { copyMeal, copyMultipleMeals, trackMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import { setPastSelectedMealMultiplier } from '@/feature/nutrition/mealTracker/actions/pastMeals';
import type { AddMeal } from '@/feature/nutrition/mealTracker/types';
import { openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import { openMFPUpsellNotificationLink } from '@/feature/progress/healthSync/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf, type KeptDay } from '../sandbox/seed/nutrition';
import { closeBrowser, type Journey, journey, keepPicture, readUnconfirmed, send, until, untilQuiet } from './journey';
import { button, CLARA, chooseServings, enter, findDay, food, press, shows } from './nutrition';

after(closeBrowser);

const daysAgo = (days: number) => getAPIFormattedDate(dayjs().subtract(days, 'day'));

/** Replaces Clara's nutrition of the last weeks with these meals, one a day, the latest first. */
const eat = (it: Journey, meals: { name: MealName; foods: string[]; source?: NutritionSourceType }[]): KeptDay[] => {
  const past = planOf(it.sandbox.business, CLARA)
    .filter(
      ({ type, date }) => type === CalendarItemType.Nutrition && date <= getAPIFormattedDate() && date >= daysAgo(20),
    )
    .toReversed()
    .map((item) => dayOf(it.sandbox.business, CLARA, item));
  return past.map((day, index) => {
    const { name = 'snacks', foods = [], source = 'quillmoor' } = meals[index] ?? {};
    day.source = source;
    day.meals = foods.length
      ? [
          {
            ...{ mealGuid: `meal-${index}`, name, foods: foods.map((one, id) => food(one, id + 1)), hasImage: false },
            ...{ mealTime: `${day.date} 12:00:00`, modifiedAt: `${day.date} 12:00:00` },
          },
        ]
      : [];
    return day;
  });
};
const eaten = (day?: KeptDay) =>
  (day?.meals ?? []).map(({ name, foods }) => `${name}: ${foods.map((one) => one.name)}`);

test('past meals can be logged again for other days and in other amounts', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const [latest] = eat(it, [
      { name: 'dinner', foods: ['Soup'] },
      { name: 'lunch', foods: ['Pasta', 'Salad'] },
      { name: 'breakfast', foods: ['From elsewhere'], source: 'mFP' },
      { name: 'breakfast', foods: ['Porridge'] },
    ]);
    const target = daysAgo(-3);
    await enter(it);
    await send(page, openAddMealTabs([target]));
    await page.getByRole('tab', { name: 'Past Meals' }).click();
    const meal = (name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}`) });
    await meal('Dinner').click();
    assert.equal(await meal('Breakfast').count(), 1);
    await meal('Lunch').click();
    await button(page, '1 serving').click();
    await chooseServings(page, '2');
    await shows(page, '2 servings');

    // Each tab shows the selected meal type and date.
    await button(page, /, (Breakfast|Lunch|Dinner|Snacks)$/).click();
    await page.getByRole('tab', { name: 'Breakfast' }).click();
    await press(page, 'Save');
    await page
      .getByRole('button', { name: /Breakfast$/ })
      .first()
      .waitFor();

    sandbox.faults.refuse = { [nutritionPaths.copyMeal]: { status: 500, times: 1 } };
    await press(page, 'Log');
    await shows(page, 'Failed to add meal');
    await press(page, 'OK');
    // A second attempt doesn't log meals that have already been logged.
    sandbox.faults.delay = { [nutritionPaths.copyMeal]: 300 };
    await button(page, 'Log').dblclick();
    await until(() => findDay(it, target)?.meals.length === 2);
    await page.getByRole('tab', { name: 'Past Meals' }).waitFor({ state: 'detached' });
    const logged = findDay(it, target);
    assert.deepEqual(eaten(logged), ['breakfast: Pasta,Salad', 'breakfast: Soup']);
    assert.equal(logged?.meals[0].foods[0].calories, 200);
    assert.deepEqual(eaten(latest), ['dinner: Soup']);

    // The next time, nothing is selected. An invalid request isn't sent.
    await send(page, openAddMealTabs([daysAgo(-4)]));
    await page.getByRole('tab', { name: 'Past Meals' }).click();
    await meal('Dinner').waitFor();
    assert.equal(await page.getByRole('checkbox', { checked: true }).count(), 0);
    await meal('Dinner').click();
    await send(page, setPastSelectedMealMultiplier('meal-0', 101));
    await press(page, 'Log');
    await shows(page, /^A meal can't have more than/);
    await press(page, 'OK');
    await send(page, openAddMealTabs([0, 1, 2, 3].map((day) => daysAgo(-4 - day))));
    await press(page, 'Log');
    await shows(page, 'Too many meals selected');
  }));

test('if the screen is left while past meals are being logged, they stay selected until then and are logged once', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { faults } = sandbox;
    eat(it, [{ name: 'dinner', foods: ['Soup'] }]);
    const target = daysAgo(-3);
    const dinner = page.getByRole('checkbox', { name: /^Dinner/ });
    const begin = async (isPicked: boolean) => {
      await send(page, openAddMealTabs([target]));
      await page.getByRole('tab', { name: 'Past Meals' }).click();
      await dinner.waitFor();
      assert.equal(await dinner.isChecked(), isPicked);
    };
    const logAndLeave = async () => {
      let answer = () => {};
      faults.hold = {
        [nutritionPaths.copyMeal]: new Promise<void>((resolve) => {
          answer = resolve;
        }),
      };
      await press(page, 'Log');
      await button(page, 'Close').click();
      await dinner.waitFor({ state: 'detached' });
      answer();
      faults.hold = {};
    };
    await enter(it);
    await begin(false);
    await dinner.click();
    faults.refuse = { [nutritionPaths.copyMeal]: { status: 406, times: 1 } };
    await logAndLeave();
    await shows(page, 'Failed to add meal');
    await press(page, 'OK');

    await begin(true);
    faults.lose = { [nutritionPaths.copyMeal]: 1 };
    faults.refuse = { [nutritionPaths.get]: { status: 503 } };
    await logAndLeave();
    await readUnconfirmed(page);
    faults.refuse = {};
    await begin(true);
    await press(page, 'Log');
    await dinner.waitFor({ state: 'detached' });
    assert.equal(findDay(it, target)?.meals.length, 1);

    // Logging the same meal again adds it a second time.
    await begin(false);
    await dinner.click();
    await logAndLeave();
    await until(() => findDay(it, target)?.meals.length === 2);
    await untilQuiet(it);
    await begin(false);
  }));

test('offline, entered water, meals and foods are kept, and are saved when the connection is back', () =>
  journey(async (it) => {
    const { context, page, sandbox } = it;
    eat(it, [{ name: 'dinner', foods: ['Soup'] }]);
    const target = daysAgo(-3);
    const dinner = page.getByRole('checkbox', { name: /^Dinner/ });
    const save = async (text: string) => {
      await context.setOffline(true);
      await press(page, text);
      await shows(page, 'Please check your internet connection');
      await press(page, 'OK');
      await context.setOffline(false);
      await untilQuiet(it);
    };
    await enter(it);
    await send(page, openWaterIntakeScreen({ date: target }));
    await press(page, '+ 250 ml');
    await save('Save');
    await shows(page, '250 ml');
    await press(page, 'Save');
    await until(() => sandbox.business.water[CLARA]?.[target]?.entries.length === 1, 'the glass');

    await send(page, openAddMealTabs([target]));
    await page.getByRole('tab', { name: 'Past Meals' }).click();
    await dinner.click();
    await save('Log');
    assert.ok(await dinner.isChecked());
    await press(page, 'Log');
    await until(() => findDay(it, target)?.meals.length === 1, 'the meal');
    await dinner.waitFor({ state: 'detached' });

    await send(page, openCustomFood('add'));
    const field = (name: string) => page.getByRole('textbox', { name, exact: true }).last();
    await field('Food name').fill('Plum jam');
    for (const name of ['Serving size', 'Calories', 'Protein (g)', 'Carbs (g)', 'Fat (g)'])
      await field(name).fill('10');
    await save('Save');
    assert.equal(await field('Food name').inputValue(), 'Plum jam');
    await press(page, 'Save');
    await until(() => sandbox.business.foods.some(({ name }) => name === 'Plum jam'), 'the food');
  }));

test('a failed load of past meals can be retried, and loaded meals stay', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    eat(it, [{ name: 'dinner', foods: ['Soup'] }]);
    await enter(it);
    await untilQuiet(it);
    sandbox.faults.refuse = { [nutritionPaths.getList]: { status: 500, times: 1 } };
    await send(page, openAddMealTabs([daysAgo(0)]));
    await page.getByRole('tab', { name: 'Past Meals' }).click();
    await shows(page, 'Something went wrong');
    await press(page, 'TRY AGAIN');
    const dinner = page.getByRole('checkbox', { name: /^Dinner/ });
    await dinner.waitFor();

    sandbox.faults.refuse = { [nutritionPaths.getList]: { status: 500 } };
    await page.getByRole('tab', { name: 'Camera' }).click();
    await page.getByRole('tab', { name: 'Past Meals' }).click();
    await untilQuiet(it);
    await dinner.waitFor();
  }));

test("a partner's day is replaced only after a confirmation, and no meal is lost", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const partners = (foods: string[]) => ({ name: 'lunch', foods, source: 'mFP' }) as const;
    const [own, one, two, three, four, five] = eat(it, [
      { name: 'dinner', foods: ['Soup'] },
      ...['A', 'B', 'C', 'D', 'E'].map((name) => partners([name])),
    ]);
    await enter(it);
    const photo = await keepPicture(page);
    const mealTime = `${one.date} 08:00:00`;
    const breakfast: Omit<AddMeal, 'dates'> = {
      ...{ mealTimeframe: 'breakfast', mealTime, photo, foods: [food('Egg')], mode: 'add' },
    };
    const { mealGuid } = own.meals[0];
    const template = sandbox.business.mealTemplates.find(({ templateType }) => templateType === 'group');
    assert.ok(template);

    const cases = [
      { days: [one], action: addMeal({ ...breakfast, dates: [one.date] }), expected: ['breakfast: Egg'] },
      {
        days: [two, own],
        action: addMeal({ ...breakfast, dates: [two.date, own.date] }),
        expected: ['breakfast: Egg'],
      },
      {
        days: [three],
        action: copyMeal({ fromDate: own.date, toDate: three.date, mealGuid, name: 'dinner', mode: 'add', type: 'to' }),
        expected: ['dinner: Soup'],
      },
      {
        days: [four],
        action: copyMultipleMeals(
          [1, 2].map((multiplier) => ({
            mealGuid,
            fromDate: own.date,
            name: 'lunch',
            toMealTime: mealTime,
            mode: 'add',
            multiplier,
          })),
          [four.date],
        ),
        expected: ['lunch: Soup', 'lunch: Soup'],
      },
      {
        days: [five],
        action: trackMeals({
          mealsToTrack: [
            {
              mealTemplateId: template.mealTemplateId,
              toMealType: 'snacks',
              toMealTime: '10:00',
              mode: 'add',
              multiplier: 1,
            },
          ],
          dates: [five.date],
          origin: 'tabDiscover',
        }),
        expected: [`snacks: ${template.foods.map(({ name }) => name)}`],
      },
    ];
    for (const {
      days: [day],
      action,
      expected,
    } of cases) {
      const before = eaten(day);
      await send(page, action);
      await button(page, 'Cancel').click();
      await button(page, 'Replace').waitFor({ state: 'detached' });
      assert.deepEqual(eaten(day), before);
      await send(page, action);
      await button(page, 'Replace').dblclick();
      await until(
        () => day.source === 'quillmoor' && day.meals.length === expected.length,
        `${action.type} on ${day.date}`,
      );
      assert.deepEqual(eaten(day).sort(), expected.sort());
      await button(page, 'Replace').waitFor({ state: 'detached' });
    }
    await until(() => [one, two].every(({ meals }) => meals[0].hasImage), 'both photos arrive');
  }));

test("a day can be copied and cleared, and a meal that can't be copied shows the reason", () =>
  journey(async (it) => {
    const { page } = it;
    const [today, yesterday] = eat(it, [
      { name: 'dinner', foods: ['Soup'] },
      { name: 'lunch', foods: ['Pasta'] },
    ]);
    await enter(it);
    await send(page, openNutrition({ date: today.date, id: today.id, userID: CLARA }));
    await shows(page, '100 Calories');
    const copy = copyMeal({ fromDate: yesterday.date, toDate: today.date, mode: 'add', type: 'from' });
    await send(page, copy, copy);
    await shows(page, '200 Calories');
    assert.deepEqual(eaten(today), ['dinner: Soup', 'lunch: Pasta']);

    await send(page, copyMeal({ fromDate: daysAgo(-9), toDate: today.date, mode: 'add', type: 'from' }));
    await shows(page, 'No meals to copy');
    await press(page, 'OK');

    await button(page, 'Options of this day').click();
    await press(page, 'Delete all meals');
    await press(page, 'Delete');
    await shows(page, 'No meals yet');
    assert.equal(findDay(it, today.date), undefined);
  }));

test('a new meal is logged for several days, and a retry only for the days that failed', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const [open] = eat(it, [{ name: 'dinner', foods: ['Soup'] }]);
    await enter(it);
    const uri = await keepPicture(page);
    const begin = (dates: string[]) =>
      send(
        page,
        ...[setMealTrackingDates(dates), setMealTrackingMealType('breakfast')],
        openMealFullDetails({ photo: { uri, size: { width: 60, height: 60 } }, time: `${open.date} 08:00:00` }),
        setInitialMealTrackingSelected([food('Egg', 1)]),
      );
    await send(page, openNutrition({ date: open.date, id: open.id, userID: CLARA }));
    await shows(page, '100 Calories');

    // A meal added from another day is shown on its own day, and a double press adds it once.
    const target = daysAgo(-3);
    await begin([target]);
    await button(page, 'Log').dblclick();
    await shows(page, 'BREAKFAST');
    await until(() => findDay(it, target)?.meals[0].hasImage);
    assert.deepEqual(eaten(findDay(it, target)), ['breakfast: Egg']);

    sandbox.faults.refuse = { [nutritionPaths.addMeal]: { status: 500, times: 1 } };
    const days = [daysAgo(-4), daysAgo(-5), daysAgo(-6)];
    await begin(days);
    await button(page, 'Log').click();
    await shows(page, 'Failed to add meal');
    const left = await page.evaluate(() => quillmoorStore.getState().mealTracker.mealFoodTracking.dates);
    assert.deepEqual(
      left,
      days.filter((day) => !findDay(it, day)),
    );
    assert.equal(left.length, 1);
  }));

test("the partner's page shows its own day, and eligible clients see the partner's offer", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const [day] = eat(it, [{ name: 'lunch', foods: ['A', 'B'], source: 'mFP' }]);
    await enter(it);
    await send(page, openNutrition({ date: day.date, id: day.id, userID: CLARA }));
    await page.frameLocator('iframe').getByText('Food diary: 200 Cal').waitFor();

    const offer = context.waitForEvent('page');
    await send(page, openMFPUpsellNotificationLink());
    await (await offer).getByText('The offer of your food diary').waitFor();
    sandbox.business.mfpOffer.isMFPPremium = true;
    await send(page, openMFPUpsellNotificationLink());
    await shows(page, 'Offer not available');
  }));
