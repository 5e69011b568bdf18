// About: mealTracker, dailyNutrition

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { MealFoodEntry, MealName } from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { reloadOpenScreens } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { openNutrition, openNutritionGraphScreen } from '@/feature/nutrition/dailyNutrition/actions';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { retakePhoto } from '@/feature/nutrition/mealTracker/actions/meal';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf, type KeptDay } from '../sandbox/seed/nutrition';
import {
  closeBrowser,
  type Journey,
  journey,
  keepPicture,
  kill,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';
import { chooseRow, takeTime } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const TRAINER = people.trainer.profile.id;
/** Another client of the same trainer. */
const OTHER = 102;

/**
 * Several open screens can contain the same text, so these helpers take the last match in the
 * document. An exact match also keeps "Delete" from finding "Delete meal".
 */
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
/**
 * Removes one leading slash, because recorded requests have their path without it: "/a/b" becomes
 * "a/b".
 */
const plain = (path: string) => path.replace(/^\//, '');
/**
 * Returns the bodies of all requests recorded for a path so far. Rejected requests count too,
 * which matters wherever a test expects a certain number.
 */
const sent = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === plain(path)).map(({ body }) => body);

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};

/**
 * Every food has 100 calories, so a total on the screen tells how many foods are counted: "300
 * Calories" means three. The id can be left out to get a food without one.
 */
const food = (name: string, foodId?: number): MealFoodEntry => ({
  foodId,
  name,
  unit: 'g',
  amount: 100,
  calories: 100,
  proteins: 10,
  carbs: 10,
  fat: 2,
});
type Meals = Partial<Record<MealName, MealFoodEntry[]>>;
const dateBefore = (date: string) => getAPIFormattedDate(dayjs(date).subtract(1, 'day'));
/**
 * Leaves out days after today. The tests change these days and later read the server's results
 * from them, so they have to be the stored objects and not copies.
 */
const diariesOf = ({ sandbox: { business } }: Journey, userID: number) =>
  planOf(business, userID)
    .filter(({ type, date }) => type === CalendarItemType.Nutrition && date <= getAPIFormattedDate())
    .map((item) => dayOf(business, userID, item));
/**
 * Changes the given day in place and returns the same object. Meals keep the order of the keys, so
 * meals[0] is the first one passed in. All of them are at 12:00, which is why the buttons are
 * named "Options of Lunch, 12:00 PM" and "Options of Dinner, 12:00 PM".
 */
const fill = (day: KeptDay, meals: Meals) => {
  day.source = 'quillmoor';
  day.meals = Object.entries(meals).map(([name, foods]) => ({
    mealGuid: `${day.id}-${name}`,
    name: name as MealName,
    mealTime: `${day.date} 12:00:00`,
    modifiedAt: `${day.date} 12:00:00`,
    hasImage: false,
    foods,
  }));
  return day;
};
/** Replaces the meals of a client's last day. For Clara this is today. */
const eat = (it: Journey, userID: number, meals: Meals) => {
  // The last entry is the latest day only as long as the plan is in order of date. The tests call
  // this before signing in, so that the app loads the new meals.
  const day = diariesOf(it, userID).at(-1);
  assert.ok(day);
  return fill(day, meals);
};
const namesOf = (day: KeptDay) => day.meals.flatMap(({ foods }) => foods.map(({ name }) => name));
const openDay = (page: Page, { date, id }: KeptDay, userID = CLARA) =>
  send(page, openNutrition({ date, id, userID, openVertical: true }));
/** Deletes a food by keyboard. Focusing the button reveals it behind the row. */
const removeFood = async (page: Page, name: string) => {
  await button(page, `Delete ${name}`).focus();
  await page.keyboard.press('Enter');
};

/** Takes a new photo for the first meal of a day, in the same way as the camera. */
const takePhoto = async (page: Page, { id, meals }: KeptDay) =>
  send(page, retakePhoto({ photo: await keepPicture(page), editedMealData: { id, mealGuid: meals[0].mealGuid } }));

mainWay('several quick changes of a meal are all saved, and only a rejected one is undone', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Five foods make 500 calories. One of the two foods without an id is deleted below, so that
    // this case is covered as well.
    const day = eat(it, CLARA, {
      lunch: [food('Egg', 1), food('Toast', 2), food('Homemade dressing'), food('Pickles')],
      dinner: [food('Soup', 3)],
    });
    await enter(it);
    await openDay(page, day);
    await shows(page, '500 Calories');
    // The long delay leaves time for the second deletion while the first is still unanswered. Only
    // one request is refused, so the deletion of the egg fails and the later changes go through.
    sandbox.faults.delay = { [nutritionPaths.setMeal]: 5000 };
    sandbox.faults.refuse = { [nutritionPaths.setMeal]: { status: 406, message: 'The egg stays', times: 1 } };

    await removeFood(page, 'Egg');
    await removeFood(page, 'Homemade dressing');
    // Both deletions count before the server has answered: 500 - 200 = 300. After the rejection
    // the egg returns and the total is 400, so the deletion of the dressing must have survived the
    // undoing.
    await shows(page, '300 Calories');
    sandbox.faults.delay = { [nutritionPaths.setMeal]: 700 };
    await shows(page, 'The egg stays');
    await press(page, 'OK');
    await shows(page, '400 Calories');

    await button(page, 'Options of Lunch, 12:00 PM').click();
    await press(page, 'Change time');
    await page.locator('input[type=time]').fill('13:30');
    await takeTime(page);
    await page.getByText('Add description', { exact: true }).first().click();
    await page.getByRole('textbox').last().fill('At the office');
    await press(page, 'Save');

    await shows(page, 'At the office');
    // The four requests are the refused deletion of the egg, the deletion of the dressing, the new
    // time and the description.
    await until(() => sent(it, nutritionPaths.setMeal).length === 4);
    // This remains a reference to the stored meal, so the checks below see its new description,
    // time and name without looking it up again.
    const [lunch] = day.meals;
    await until(() => lunch.description === 'At the office');
    assert.deepEqual(namesOf(day), ['Egg', 'Toast', 'Pickles', 'Soup']);
    assert.equal(lunch.mealTime, `${day.date} 13:30:00`);

    // The new meal type is shown after the server has saved it.
    await button(page, 'Options of Lunch, 1:30 PM').click();
    await press(page, 'Change meal type');
    await press(page, 'Dinner');
    await until(() => lunch.name === 'dinner');
    // There are two dinners now. The moved one is recognised by its time, as the soup is still at
    // 12:00 PM.
    await button(page, 'Options of Dinner, 1:30 PM').waitFor();
    await shows(page, 'At the office');
    assert.equal(await page.getByText('LUNCH', { exact: true }).count(), 0);
  }),
);

test('changes in the queue are sent after a kill', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const day = eat(it, CLARA, { lunch: [food('Egg', 1), food('Toast', 2), food('Homemade dressing')] });
    await enter(it);
    await openDay(page, day);
    await shows(page, '300 Calories');
    // Keeps the first deletion unanswered until after the kill, so that both deletions are still
    // in the queue at that moment.
    sandbox.faults.delay = { [nutritionPaths.setMeal]: 6000 };
    await removeFood(page, 'Egg');
    await removeFood(page, 'Homemade dressing');
    await shows(page, '100 Calories');
    // The queue has to be in storage before the kill, otherwise the restarted app would have
    // nothing to send.
    await untilStored(page);

    const next = await kill(page, context);
    // The pending request is lost.
    sandbox.faults.down = true;
    // Waits as long as the delay, so that the held request comes due while the server is down. If
    // it still succeeded later, the test couldn't tell whether the restarted app had sent the
    // change.
    await next.waitForTimeout(6000);
    Object.assign(sandbox.faults, { down: false, delay: 0 });
    // The trainer changes the meal too, before the app starts again.
    day.meals[0].foods.push(food('Yoghurt', 3));
    day.meals[0].description = 'After the run';
    await next.goto(sandbox.url);
    // The meal was Egg, Toast and Homemade dressing, and the trainer added Yoghurt. Sending the
    // queue must take away the two deleted foods without overwriting the trainer's changes with
    // the older meal that the app knows.
    await until(() => namesOf(day).join() === 'Toast,Yoghurt');
    assert.equal(day.meals[0].description, 'After the run');
    // Two foods are left, so 200 of the goal of 2000 are used.
    await shows(next, '1800 remaining');
    // The inner function runs in the browser, where constants of this file don't exist. That is
    // why the key is written out.
    await until(() => next.evaluate(() => !quillmoorStore.getState().syncQueue.byUser[11].queue.length));
  }));

test('a food is added to a meal with the selected serving', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const day = eat(it, CLARA, { lunch: [food('Egg', 1), food('Toast', 2)] });
    await enter(it);
    await openDay(page, day);
    await press(page, 'Add food');
    const milk = sandbox.business.foods.find(({ name }) => name === 'Milk, 2% fat');
    assert.ok(milk);
    await page.getByRole('checkbox', { name: milk.name }).click();
    await press(page, 'Done');
    // Egg and toast make 200, so the milk adds 122 with its first serving.
    await shows(page, '322 Calories');
    await until(() => namesOf(day).join() === `Egg,Toast,${milk.name}`);

    // The food may be found as a button or as plain text, and the last match of either kind is
    // clicked.
    await button(page, `${milk.name}`)
      .or(page.getByText(milk.name, { exact: true }))
      .last()
      .click();
    // The first serving is the selected one at the start, as the name of the button below shows,
    // so the second one is a real change.
    const unit = milk.serving[1].name;
    await button(page, `Serving size: ${milk.serving[0].name}`).click();
    await chooseRow(page, unit);
    await press(page, 'Apply');
    await until(() => day.meals[0].foods[2].unit === unit);
    assert.deepEqual(namesOf(day), ['Egg', 'Toast', milk.name]);
    // The expected total comes from the stored foods, so it must be read after the new unit has
    // arrived there. The sum is rounded, not the single values.
    const total = day.meals[0].foods.reduce((sum, { calories }) => sum + calories, 0);
    await shows(page, `${Math.round(total)} Calories`);
  }));

test('the home screen and the calendar show the same values for a day as its own screen', () =>
  journey(async (it) => {
    const { page } = it;
    eat(it, CLARA, { lunch: [food('Egg', 1), food('Toast', 2)] });
    await enter(it);
    await shows(page, '1800 remaining');
    await press(page, 'Meals tracked');
    await shows(page, '200 Calories');
    await removeFood(page, 'Egg');
    // One food is left. The same 100 calories must then appear as 1900 remaining on the home
    // screen and, with the other values of that food, in the calendar.
    await shows(page, '100 Calories');
    // The remaining calories of the goal.
    await shows(page, '1900');
    await button(page, 'Close').click();
    await shows(page, '1900 remaining');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await shows(page, strings.calendar.nutrition(100, 10, 10, 2));
  }));

test('single meals and whole days can be copied and deleted', () =>
  journey(async (it) => {
    const { page } = it;
    const days = diariesOf(it, CLARA);
    // "Yesterday" means the day before the open one.
    const day = days.findLast(
      ({ date }) => date < getAPIFormattedDate() && days.some((other) => other.date === dateBefore(date)),
    );
    const before = days.find(({ date }) => date === dateBefore(day?.date ?? ''));
    assert.ok(day && before);
    // The totals follow the steps: 200 at first, 100 without the soup, 200 with the copied
    // porridge, nothing after deleting all meals, and 100 after copying again.
    fill(day, { lunch: [food('Egg', 1)], dinner: [food('Soup', 2)] });
    fill(before, { breakfast: [food('Porridge', 3)] });
    await enter(it);
    await openDay(page, day);
    await button(page, 'Options of Dinner, 12:00 PM').click();
    await press(page, 'Delete meal');
    await press(page, 'Delete');
    await shows(page, '100 Calories');
    assert.deepEqual(namesOf(day), ['Egg']);

    const chooseOfDay = async (option: string) => {
      await button(page, 'Options of this day').click();
      await press(page, option);
    };
    await chooseOfDay('Copy from yesterday');
    await shows(page, 'Porridge');
    await shows(page, '200 Calories');

    await chooseOfDay('Delete all meals');
    await press(page, 'Delete');
    await shows(page, 'No meals yet');
    // From now on, the day has another id.
    await chooseOfDay('Copy from yesterday');
    await shows(page, '100 Calories');
    await page.getByText('Add description', { exact: true }).click();
    await page.getByRole('textbox').last().fill('Once more');
    await press(page, 'Save');
    // The new id makes the object from the start of the test useless here, so the day is looked up
    // again by its date.
    await until(() => diariesOf(it, CLARA).some(({ date, meals }) => date === day.date && meals[0]?.description));
    await shows(page, 'Once more');
  }));

test('a failed photo can be retried, unless a newer one has replaced it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const day = eat(it, CLARA, { lunch: [food('Egg', 1)] });
    await enter(it);
    await openDay(page, day);
    await shows(page, '100 Calories');
    // Two refusals cover the first photo and its retry. The third upload, which is the newer
    // photo, succeeds.
    sandbox.faults.refuse = { [filePaths.upload]: { status: 500, times: 2 } };
    await takePhoto(page, day);
    await shows(page, 'Meal photo not confirmed');
    await press(page, 'Try again');
    await shows(page, 'Meal photo not confirmed');
    await takePhoto(page, day);
    await until(() => day.meals[0].hasImage);
    // This retry belongs to the replaced photo and must not send anything. There is no event to
    // wait for when nothing happens, so a short pause gives an unwanted fourth upload time to show
    // up.
    await press(page, 'Try again');
    await page.waitForTimeout(500);
    assert.equal(sandbox.requests.filter(({ path }) => path === plain(filePaths.upload)).length, 3);

    await button(page, 'Photo of Lunch, 12:00 PM').click();
    await shows(page, 'Lunch, 12:00 PM');
  }));

test('a photo whose upload was interrupted by a kill is uploaded after the restart without a question', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const day = eat(it, CLARA, { lunch: [food('Egg', 1)] });
    await enter(it);
    // Keeps the upload unfinished until the kill. The photo must first be in the queue and the
    // queue in storage, or nothing could continue after the restart.
    sandbox.faults.delay = { [filePaths.upload]: 20_000 };
    await takePhoto(page, day);
    await until(() => page.evaluate(() => quillmoorStore.getState().uploader.queue.length > 0));
    await untilStored(page);

    const next = await kill(page, context);
    sandbox.faults.delay = 0;
    await next.goto(sandbox.url);
    await untilHome(next);
    await openDay(next, day);
    await next.getByText('100 Calories', { exact: true }).waitFor();
    await until(() => day.meals[0].hasImage, 'the photo arrives', 10_000);
    await until(() => next.evaluate(() => !quillmoorStore.getState().uploader.queue.length));
    // Comparing the texts instead of a count makes a failure show what the dialog said.
    assert.deepEqual(await next.getByRole('alertdialog').allInnerTexts(), []);
  }));

test('a trainer can view the days of two clients without changing them', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const clara = eat(it, CLARA, { lunch: [food('Egg', 1)] });
    const other = eat(it, OTHER, { lunch: [food('Herring', 2), food('Potatoes', 3)] });
    await enter(it, 'trainer');
    // A screen that is still loading can be closed.
    sandbox.faults.delay = { [nutritionPaths.getById]: 60_000 };
    await openDay(page, clara, TRAINER);
    await button(page, 'Close').click();
    // The closed screen has to be gone before the same day is opened again, or its elements could
    // be mistaken for those of the new one.
    await button(page, 'Close').waitFor({ state: 'detached' });
    sandbox.faults.delay = 0;
    // Outside a client's session, the request contains the trainer's own id.
    await openDay(page, clara, TRAINER);
    await shows(page, 'Egg');
    // Counting doesn't wait, so the check is only useful after the egg has shown that the day is
    // loaded.
    assert.equal(await button(page, 'Add food').count(), 0);
    await button(page, 'Options of this day').click();
    await press(page, 'Delete all meals');
    await shows(page, 'Only clients can copy and delete their meals.');
    await press(page, 'OK');
    await openDay(page, other, TRAINER);
    await shows(page, 'Herring');
    await shows(page, '200 Calories');
    // Searches the whole page, so no food of the first client may remain anywhere once the second
    // client's day is open.
    assert.equal(await page.getByText('Egg', { exact: true }).count(), 0);
  }));

test('the graph can switch between weeks, and keeps the loaded data if the server fails', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    // In dayjs, Sunday is 0. Adding 6 modulo 7 gives the days since Monday: 0 on a Monday, 2 on a
    // Wednesday (3 + 6 = 9) and 6 on a Sunday.
    const monday = dayjs().subtract((dayjs().day() + 6) % 7, 'day');
    // Covers two whole weeks, from last week's Monday to this week's Sunday.
    const [startDate, endDate] = [monday.subtract(7, 'day'), monday.add(6, 'day')].map((day) =>
      day.format('YYYY-MM-DD'),
    );
    // One step back moves both ends by 14 days. Counted from this Monday, step 0 goes from -7 to
    // +6 and step 1 from -21 to -8, so the ranges neither overlap nor leave a gap.
    const titleOf = (steps: number) =>
      [monday.subtract(7 + 14 * steps, 'day'), monday.add(6 - 14 * steps, 'day')]
        .map((day) => day.format('D MMM'))
        .join(' – ')
        .toUpperCase();
    await send(page, openNutritionGraphScreen(startDate, endDate));
    await shows(page, titleOf(0));
    await shows(page, 'Current Goal: 2000');
    const chart = page.getByLabel('Calories', { exact: true });
    await chart.focus();
    await page.keyboard.press('ArrowLeft');
    await shows(page, dayjs().format('D MMM YYYY'));

    await button(page, 'Previous').click();
    await shows(page, titleOf(1));
    // Without a number of times, the refusal lasts until it is cleared below.
    sandbox.faults.refuse = { [nutritionPaths.getList]: { status: 500 } };
    await button(page, 'Previous').click();
    await shows(page, 'Unable to retrieve data');
    await press(page, 'OK');
    // The failed step is taken back: the title returns to the last weeks that were loaded, and
    // their chart is still there.
    await shows(page, titleOf(1));
    await chart.waitFor();

    // When the app is opened again after some hours, the same weeks are loaded again.
    sandbox.faults.refuse = {};
    // Remembers how many requests there were, so that the earlier load of the same weeks can't
    // satisfy the check.
    const { length } = sandbox.requests;
    await send(page, reloadOpenScreens());
    // This is the start of the weeks one step back, not of those the screen was opened with.
    const shown = monday.subtract(21, 'day').format('YYYY-MM-DD');
    await until(() => sandbox.requests.slice(length).some(({ body }) => (body as any)?.startDate === shown));
  }));
