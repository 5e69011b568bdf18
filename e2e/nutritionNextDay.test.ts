// About: mealTracker, waterTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import { openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerPaths } from '@/feature/nutrition/waterTracker/paths';
import { sleep } from './comeBack';
import { closeBrowser, journey, send, until } from './journey';
import { button, CLARA, chooseServings, control, findDay, openMealTabs, press, shows } from './nutrition';

// Checks that meals and water go to the right day when several selections are open or the app
// stays open past midnight. The overnight test replaces the page's clock and moves it on with
// `sleep`, going from `today` to `tomorrow` to `dayAfter`. Its steps build on each other, so their
// order matters: each expects the date and the meals left by the one before.
after(closeBrowser);

/**
 * A fixed 19:00 makes the result independent of when the test runs. Half a day later it is 07:00
 * on the next date.
 */
const evening = dayjs().startOf('day').hour(19);
const [today, tomorrow, dayAfter] = [0, 1, 2].map((days) => getAPIFormattedDate(evening.add(days, 'day')));

const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
/**
 * A pattern such as /^Dinner/ matches the start of the name, as the rest of the label may vary.
 */
const meal = (page: Page, name: string | RegExp) => page.getByRole('checkbox', { name }).first();

test('meals selected in two tabs, and a new meal created beside them, are all logged', () =>
  journey(async (it) => {
    const { page } = it;
    // Keeps a reference to the day's array, so the count at the end includes meals added to it
    // later.
    const { meals } = await openMealTabs(it);
    await openTab(page, 'Past Meals');
    await meal(page, /^Dinner/).click();
    await openTab(page, 'Favorites');
    await meal(page, /^My usual breakfast/).click();

    await openTab(page, 'Camera');
    await press(page, 'Skip photo');
    await press(page, 'ADD FOOD');
    await meal(page, 'Apple').click();
    await press(page, 'Done');
    await press(page, 'Log');
    // After logging one selection, the others are still visible and selected, and need their own press on "Log".
    for (const name of [/^Dinner/, /^My usual breakfast/]) {
      // Logging one selection must not clear the others. The label tells which one was missing if
      // this times out.
      await until(() => meal(page, name).isChecked(), `${name} is still picked`);
      await press(page, 'Log');
    }
    await shows(page, 'ADD MEAL');
    assert.equal(meals.length, 3);
  }));

test("if the app stays open overnight, the next day's meals and water are logged for that day", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Looks the day up at each call, because a day may not exist until something is logged on it.
    const mealsOn = (date: string) => findDay(it, date)?.meals ?? [];
    // The clock has to be in place before the app opens the meal, or it would start with the real
    // time.
    await page.clock.install({ time: evening.toDate() });
    await openMealTabs(it);
    await press(page, 'Skip photo');
    await press(page, 'ADD FOOD');
    await meal(page, 'Apple').click();
    await press(page, 'Done');
    await press(page, 'Log');
    await until(() => mealsOn(today).length === 1);

    // A recipe for one person has only one field for servings.
    await press(page, 'ADD MEAL');
    await openTab(page, 'Favorites');
    await button(page, /^Friday pasta/).click();
    await button(page, /^1 serving/).click();
    await chooseServings(page, '2');
    await button(page, /^2 servings/).waitFor();
    await press(page, 'Log');
    await until(() => mealsOn(today).length === 2);
    const pasta = sandbox.business.mealTemplates.find(({ mealName }) => mealName === 'Friday pasta');
    const eaten = sumCaloriesOfMealFoods(mealsOn(today)[1].foods);
    // Two servings must give twice the recipe's calories. A difference below 1 is allowed for
    // rounding.
    assert.ok(Math.abs(eaten - (pasta?.caloriesSummary ?? 0) * 2) < 1, `${eaten}`);

    await press(page, 'ADD MEAL');
    await openTab(page, 'Favorites');
    await button(page, /^My usual breakfast/).click();
    // Moves on half a day with the breakfast already selected, from 19:00 to 07:00. "Log" must use
    // the new date and not the one on which the tab was opened.
    await sleep(page, 0.5);
    await press(page, 'Log');
    await until(() => mealsOn(tomorrow).length === 1, 'the breakfast is logged for the new day');
    assert.deepEqual([mealsOn(tomorrow)[0].name, mealsOn(today).length], ['breakfast', 2]);

    // After midnight, the user adds a late snack for yesterday.
    await press(page, 'ADD MEAL');
    await openTab(page, 'Favorites');
    // "Today" now means `tomorrow`. Choosing the date in `today` must therefore change the label
    // to "Yesterday".
    await button(page, /^Today, ?/).click();
    await page
      .getByTestId(new RegExp(`day_${today}$`))
      .last()
      .click();
    await press(page, 'Save');
    await button(page, /^Yesterday, ?/).waitFor();
    await control(page, 'Close').click();

    // Another device adds the first glass of the next day.
    await send(page, openWaterIntakeScreen({ date: tomorrow }));
    await press(page, 'History');
    await shows(page, 'Water history');
    const entries = [{ waterEntryId: ++sandbox.business.nextWaterID, entryTime: '07:00:00', amount: 300 }];
    // Goes straight into the sandbox, so the app learns of this glass only by asking for the water
    // again.
    sandbox.business.water[CLARA] = { [dayAfter]: { waterDayId: 1, entries } };
    sandbox.faults.delay = { [waterTrackerPaths.get]: 500 };
    // One more day leads to 07:00 on `dayAfter`. The open history must load the new day by itself,
    // even though the response is delayed.
    await sleep(page, 1);
    await button(page, 'Change 300 ml').waitFor();
  }));
