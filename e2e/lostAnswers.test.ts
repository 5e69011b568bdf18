import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getMealToTrackObject } from '@/common/nutrition/mealRequests';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { setAteMeal } from '@/feature/nutrition/mealPlanner/actions/plan';
import { submitCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { waterTrackerAdd } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerPaths } from '@/feature/nutrition/waterTracker/paths';
import { saveCustomGoal } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { addAndFinishDailyWorkout } from '@/feature/training/workoutDef/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, journey, send, until, untilQuiet } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate();
const yesterday = getAPIFormattedDate(dayjs().subtract(1, 'day'));

test('what has arrived without an answer is there once, however often it is added again', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults, requests } = sandbox;
    await open('fullClient');
    await page.getByRole('tab').first().waitFor();
    await untilQuiet(it);

    const serving = [{ name: 'bowl', amount: 1, nutrients: [{ nutrNo: 208, nutrVal: 320 }] }];
    const [workoutID] = business.workoutDefs.keys();
    const [template] = business.mealTemplates;
    const rows: [add: string, read: string, wish: () => Action, count: () => number][] = [
      [
        waterTrackerPaths.add,
        waterTrackerPaths.get,
        () => waterTrackerAdd({ date: today, amount: 330, entryTime: dayjs().format('HH:mm:ss') }),
        () => business.water[CLARA]?.[today]?.entries.filter(({ amount }) => amount === 330).length ?? 0,
      ],
      [
        goalPaths.add,
        goalPaths.getList,
        () => saveCustomGoal(null, 'Swim a mile', CLARA),
        () => business.goals[CLARA]?.filter(({ text }) => text === 'Swim a mile').length ?? 0,
      ],
      [
        nutritionPaths.addCustomFood,
        nutritionPaths.getFoodList,
        () => submitCustomFood({ name: 'Own porridge', serving }),
        () => business.foods.filter(({ name }) => name === 'Own porridge').length,
      ],
      [
        nutritionPaths.trackMeal,
        nutritionPaths.get,
        () => setAteMeal({ ...getMealToTrackObject(template.mealTemplateId, 1, 'snacks'), toDate: today }),
        () =>
          Object.values(business.diaries)
            .filter((day) => day?.userID === CLARA && day.date === today)
            .flatMap((day) => day?.meals ?? []).length,
      ],
      [
        dailyWorkoutPaths.set,
        calendarPaths.getList,
        () => addAndFinishDailyWorkout({ workoutID, date: yesterday }),
        () =>
          planOf(business, CLARA).filter(
            ({ date, status, detail }) =>
              date === yesterday && status === 'tracked' && (detail as { workoutID?: number })?.workoutID === workoutID,
          ).length,
      ],
    ];
    for (const [add, read, wish, count] of rows) {
      const before = count();
      // The first look fails as well, so that the user reads of a failure and tries again.
      faults.lose = { [add]: 1 };
      faults.refuse = { [read]: { status: 503, times: 1 } };
      await send(page, wish());
      await until(() => requests.some(({ status }) => status === 503), `${read} is asked`);
      requests.length = 0;
      await page.waitForTimeout(1100);
      await send(page, wish());
      await untilQuiet(it);
      assert.equal(count() - before, 1, add);
      assert.ok(!requests.some(({ path }) => path === add), 'it isn’t sent again');
    }
  }));
