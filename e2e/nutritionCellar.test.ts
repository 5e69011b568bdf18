// About: dailyNutrition, mealTracker, mealPlanner, waterTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { openNutrition, openNutritionGraphScreen } from '@/feature/nutrition/dailyNutrition/actions';
import { openMealPlannerRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { openSavedMeals } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/nutrition';
import { closeBrowser, journey, kill, send, untilHome, untilStored } from './journey';
import { CLARA, enter } from './nutrition';

after(closeBrowser);

test("a client can see loaded meals if the server doesn't respond, also after a kill", () =>
  journey(async (it) => {
    const { context, sandbox } = it;
    const { business, faults } = sandbox;
    let { page } = it;
    const today = getAPIFormattedDate();
    // Dates are compared as text. The strict comparison leaves today out, so this is the last
    // planned nutrition day before it.
    const item = planOf(business, CLARA).findLast(
      ({ type, date }) => type === CalendarItemType.Nutrition && date < today,
    );
    const planned = business.mealPlans[CLARA]?.mealPlanDays?.[0].lunch;
    assert.ok(item && planned);
    // Subtracting 13 days gives a range of 14, because today counts as well.
    const twoWeeksAgo = getAPIFormattedDate(dayjs(today).subtract(13, 'day'));

    // Each pair holds an action that opens a screen and a text that appears there once its data is
    // loaded. All three rounds below use the same pairs.
    const looks: [opening: Action, shown: string][] = [
      [openNutrition(item), dayOf(business, CLARA, item).meals[0].foods[0].name],
      [openMealPlannerRecipe(planned.mealTemplateId, 1, 'lunch'), strings.mealPlannerStrings.recipe.ingredients],
      [openNutritionGraphScreen(twoWeeksAgo, today), strings.nutrition.graph.macros],
      [navigateTo('WaterIntakeHistory', { date: today }), '250 ml'],
      // After a kill, the app has forgotten which recipes were open.
      [openSavedMeals(), 'My usual breakfast'],
    ];
    // The first round runs while the server still answers, and loads the data that the two later
    // rounds must find again. Returning to the top after each screen lets the next one open from
    // the same place.
    const lookAtAll = async (where: Page) => {
      for (const [opening, shown] of looks) {
        await send(where, opening);
        await where.getByText(shown, { exact: true }).filter({ visible: true }).first().waitFor();
        // Counting doesn't wait, so this has to come after the text has appeared.
        assert.equal(await where.getByRole('alertdialog').count(), 0, `nothing lies over ${shown}`);
        await send(where, popToTop());
      }
    };
    await enter(it);
    await lookAtAll(page);
    // This stays set until the end, so the restarted app gets no responses either.
    faults.down = true;
    await lookAtAll(page);

    // Data that isn't stored yet would be lost in the kill. The kill returns a new page, which has
    // to replace the old one in the variable.
    await untilStored(page);
    page = await kill(page, context);
    await page.goto(sandbox.url);
    await untilHome(page);
    await lookAtAll(page);
  }));
