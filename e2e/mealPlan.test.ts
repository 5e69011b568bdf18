// About: mealPlanner

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { mealPlanPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import { openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { goalTypes } from '@/feature/progress/goals/types';
import { drawPdf } from '../sandbox/seed/attachments';
import { mediaAddress } from '../sandbox/seed/files';
import { comeBack } from './comeBack';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome } from './journey';

// Registered once for the whole test file, so the browser closes after the last test and not
// between tests.
after(closeBrowser);

/**
 * This id is the key of Clara's records in the sandbox, such as mealPlans and userSettings. It
 * belongs to the account that signs in as 'fullClient'.
 */
const CLARA = people.fullClient.profile.id;
/** Clients of the same trainer: one has a PDF as meal plan, the other one has no plan. */
const WITH_FILE = 101;
const WITHOUT = 103;

/**
 * The match covers the whole text, so 'Create' doesn't hit 'Create meal plan'. If the text occurs
 * more than once, the last one in the document is pressed.
 */
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
/**
 * Works as an assertion: it waits until the text is visible, and a timeout fails the test. The
 * exact option has no effect on a regular expression, so such a pattern needs its own anchors.
 */
const shows = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).last().waitFor();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
/**
 * Removes one leading slash, so '/a/b' becomes 'a/b'. The sandbox logs its requests in this form.
 */
const plain = (path: string) => path.replace(/^\//, '');
/**
 * Returns the bodies in the order in which the requests arrived. A refused request counts too, so
 * after one refusal the repeated request is at index 1.
 */
const sent = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === plain(path)).map(({ body }) => body);
const openTab = (page: Page) => page.getByRole('tab', { name: 'Meals' }).click();

/** Hides the hints, as for a returning user. */
const arrive = async (page: Page, key: 'fullClient' | 'trainer') => {
  // The first tab is the sign that the app has started. The hints are skipped only after that.
  await page.getByRole('tab').first().waitFor();
  await skipHints(page, people[key].profile.id);
};
/**
 * Can be called again in the same test, so that the app starts with settings that were changed in
 * the sandbox meanwhile.
 */
const enter = async (it: Journey, key: 'fullClient' | 'trainer' = 'fullClient') => {
  await it.open(key);
  await arrive(it.page, key);
};
/**
 * Needs a signed-in trainer. The session is opened by an action instead of a walk through the
 * client list, and the Meals tab then belongs to that client.
 */
const enterSession = async (page: Page, clientID: number) => {
  await send(page, openSession(clientID, OPEN_MODE.SWITCH_INTO));
  await openTab(page);
};
/**
 * Finds the field by the start of its accessible name, whatever follows the label. The label goes
 * into a regular expression unescaped, so it must not contain special characters.
 */
const choose = async (page: Page, field: string, option: string) => {
  await button(page, new RegExp(`^${field}`)).click();
  await press(page, option);
};
const openMenu = (page: Page) => button(page, 'Meal plan options').click();
/**
 * Days count from 1, so day 3 reads index 2. The result is the sandbox's own object and not a
 * copy: a test that writes to it changes the plan that the app loads next. It fails if the plan or
 * the day doesn't exist, so call it only after a plan was created.
 */
const dayOf = ({ sandbox }: Journey, day: number) => {
  const planned = sandbox.business.mealPlans[CLARA]?.mealPlanDays?.[day - 1];
  assert.ok(planned);
  return planned;
};

test('a client accepts the terms, reads the plan day by day, and logs a meal from it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Set before the app opens, because the app has to start with the terms not yet accepted.
    sandbox.business.userSettings[CLARA].mealPlannerAcceptedTOS = false;
    await enter(it);
    await openTab(page);
    await press(page, 'GET STARTED');
    await press(page, 'NEXT');
    await press(page, 'NEXT');
    // Only the first attempt is refused. The first press therefore ends in the error dialog, and
    // the second press goes through.
    sandbox.faults.refuse = { 'user/setSettings': { status: 406, times: 1 } };
    await press(page, 'AGREE AND START');
    await shows(page, 'Error');
    await press(page, 'OK');
    await press(page, 'AGREE AND START');
    await shows(page, `${dayOf(it, 1).caloriesSummary} Cal - Total Calories per day`);
    // Checks the sandbox and not only the screen: the acceptance has to be saved after the refused
    // attempt.
    assert.equal(sandbox.business.userSettings[CLARA].mealPlannerAcceptedTOS, true);

    await press(page, 'DAY 3');
    const breakfast = dayOf(it, 3).breakfast;
    await shows(page, breakfast?.mealName ?? '');
    // The response is slow, and the client presses twice.
    sandbox.faults.delay = { [nutritionPaths.trackMeal]: 800 };
    // Each meal of the day can have this text. The first one belongs to breakfast, which the
    // logged meal type confirms below.
    const ateThis = page.getByText('ATE THIS TODAY').first();
    await ateThis.click();
    // The second press comes while the first request is still waiting for its 800 ms to pass. The
    // app must not send another request for it.
    await ateThis.click();
    // The label is today's date in capitals, for example 5 MAR 2030. It is awaited before the
    // requests are counted.
    await shows(page, dayjs().format('D MMM YYYY').toUpperCase());
    const [logged, ...others] = sent(it, nutritionPaths.trackMeal);
    assert.equal(others.length, 0);
    assert.deepEqual(
      [logged.userId, logged.mealTemplateId, logged.toMealType, logged.toDate, logged.mode, logged.mealTrackingSource],
      [CLARA, breakfast?.mealTemplateId, 'breakfast', getAPIFormattedDate(), 'add', 'mealPlan'],
    );

    // Opens the dialog twice, to leave it once by cancelling and once by logging. The expected
    // total of two is the meal logged above plus this one.
    await page.getByLabel('Ate this on another day').first().click();
    await press(page, 'Cancel');
    await page.getByLabel('Ate this on another day').first().click();
    await press(page, 'Log meal');
    await until(() => sent(it, nutritionPaths.trackMeal).length === 2);

    // If another device changes the plan, this one shows it at once and stays on the selected day.
    const phone = await it.join('fullClient');
    // The second device has to be running before the plan changes.
    await untilHome(phone);
    // This changes only the sandbox. The app learns about it through the event that follows.
    dayOf(it, 3).caloriesSummary = 1500;
    sandbox.sockets.send([CLARA], { type: 'mealPlan.changed' });
    // Both totals fit a daily goal of 2000: 1500 + 500 here, and 1600 + 400 after the app is
    // opened again.
    await shows(page, '1500 Cal - 500 Cal under the daily goal');
    // A sleeping phone gets no events. So the plan reloads when the app is opened again.
    dayOf(it, 3).caloriesSummary = 1600;
    // No event was sent for the value 1600, so it can appear only if opening the app again reloads
    // the plan.
    await comeBack(page);
    await shows(page, '1600 Cal - 400 Cal under the daily goal');
  }));

test('of several recipe videos only the visible one plays, and none behind another screen', () =>
  journey(async (it) => {
    const { page } = it;
    const videoUrl = mediaAddress('jumpingJacks.mp4');
    const thumbnailUrl = { hd: mediaAddress('jumpingJacks.png') };
    // The constant assertion keeps values such as 'video' as literal types, so that the object
    // fits the type of a meal's media.
    const media = { mediaType: 'video', status: 'ready', type: 'file', videoUrl, thumbnailUrl } as const;
    const day = dayOf(it, 1);
    // Only two meals get a video, before the app loads the plan. Later checks rely on finding
    // exactly two video elements.
    for (const meal of [day.breakfast, day.lunch]) if (meal) meal.media = media;
    await enter(it);
    await openTab(page);
    /** Returns the positions of the playing videos. */
    const playing = () =>
      page.evaluate(() =>
        [...document.querySelectorAll('video')]
          .filter(({ paused, currentTime }) => !paused && currentTime > 0)
          .map((video) => video.getBoundingClientRect().top),
      );
    await until(async () => (await playing()).length === 1);
    // Wheel events go to whatever is under the mouse pointer, so it has to be over the list first.
    await page.mouse.move(195, 500);
    await page.mouse.wheel(0, 400);
    // A video scrolled out at the top has a negative position: from 150, scrolling by 400 leads to
    // -250. A positive position therefore means that the lower video is playing. While none plays,
    // the comparison with undefined is false and the wait goes on.
    await until(async () => (await playing())[0] > 0 && (await page.locator('video').count()) === 2);
    assert.equal((await playing()).length, 1);
    await openMenu(page);
    await press(page, 'Create new meal plan');
    // Counts playing videos instead of video elements, because the covered screen may keep its
    // elements in the document.
    await until(async () => (await playing()).length === 0);
  }));

mainWay('a client creates a meal plan, and its days and nutrition goal appear at once', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Removed before the app opens, so that Clara starts without a plan.
    sandbox.business.mealPlans[CLARA] = undefined;
    await enter(it);
    await openTab(page);
    await shows(page, 'Let’s start populating Clara Hill’s account with content.');
    await openMenu(page);
    await press(page, 'Create meal plan');
    await choose(page, 'Calories per day', '3900 calories');
    // Nobody chose this number. It follows from the 3900 calories, and the request below has to
    // contain it as mealsPerDay 6.
    await shows(page, '6 meals');
    await choose(page, 'Dietary preference', 'Vegan');
    await button(page, /^Exclude/).click();
    // The vegan diet already excludes dairy, so the client can't change this entry.
    assert.ok(await page.getByRole('checkbox', { name: 'Dairy' }).isDisabled());
    await press(page, 'Peanuts');
    await press(page, 'Apply');
    await choose(page, 'Number of sample days', '2 days');

    await press(page, 'Create');
    await shows(page, 'Replace nutrition goal?');
    // The refusal is set just before the first attempt and is used up by it. The form must then
    // still hold its choices, which the text 'Vegan' shows, and a second attempt has to succeed.
    sandbox.faults.refuse = { [paths.generate]: { status: 406, code: 30, times: 1 } };
    await press(page, 'Replace');
    await shows(page, 'No meal plan fits these settings');
    await press(page, 'OK');
    await shows(page, 'Vegan');
    await press(page, 'Create');
    await press(page, 'Replace');
    await shows(page, 'DAY 2');
    // Counting doesn't wait. It is meaningful here because DAY 2 has already appeared.
    assert.equal(await page.getByText('DAY 3').count(), 0);
    // Index 0 is the refused request, index 1 the successful one. Its seven exclusions are the six
    // that come with the vegan diet plus the chosen peanuts. They are sorted because their order
    // doesn't matter.
    const { excludes, mealsPerDay, dietaryPreference } = sent(it, paths.generate)[1];
    assert.deepEqual(
      [mealsPerDay, dietaryPreference, excludes.toSorted()],
      [6, 'vegan', ['dairy', 'eggs', 'fish', 'meat', 'peanuts', 'pork', 'shellfish']],
    );
    await page.getByRole('tab', { name: 'Goals' }).click();
    await shows(page, 'Eat 3900 Calories per day, with the following macro split');

    // Changing the goal also changes the plan.
    await button(page, /^More options, Eat 3900 Calories/).click();
    await press(page, 'Change calories and macros');
    await choose(page, 'Calories per day', '2000 calories');
    // The number of meals stays at 6, although the calories drop from 3900 to 2000.
    await shows(page, '6 meals');
    await press(page, 'Save');
    await shows(page, 'Eat 2000 Calories per day, with the following macro split');
    // Wait for the new plan in the sandbox first. Otherwise the expected total below could be read
    // from the old one.
    await until(() => sandbox.business.mealPlans[CLARA]?.caloriesTarget === 2000);
    await openTab(page);
    await shows(page, `${dayOf(it, 1).caloriesSummary} Cal - Total Calories per day`);
  }),
);

test("a trainer creates a client's first meal plan, which also sets the nutrition goal", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'trainer');
    await enterSession(page, WITHOUT);
    await press(page, 'Create meal plan');
    await choose(page, 'Calories per day', '1800 calories');
    await press(page, 'Create');
    // This client has no nutrition goal yet, so the dialog announces a new goal instead of asking
    // to replace one.
    await shows(page, 'Nutrition goal will be created');
    await press(page, 'OK');
    await shows(page, 'DAY 1');
    // If no goal was created, both compared values are undefined and the check fails.
    const goal = sandbox.business.goals[WITHOUT]?.find(({ type }) => type === goalTypes.nutrition);
    assert.deepEqual([goal?.caloricGoal, goal?.carbsPercent], [1800, 40]);
    await openMenu(page);
    await press(page, 'Delete meal plan');
    // The first press chose the menu entry, and this one confirms it.
    await press(page, 'Delete');
    await shows(page, 'No meal plan yet');
  }));

test('a client who logs meals in another app sees a message instead of a plan, and so does the trainer', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    sandbox.business.userSettings[CLARA].nutritionTrackingPerference = 'trackWithMFP';
    await enter(it);
    await openTab(page);
    await page.getByText('ATE THIS TODAY').first().click();
    await shows(page, /MyFitnessPal/);
    await shows(page, 'Continue with MFP');
    await press(page, 'Cancel');
    sandbox.business.userSettings[CLARA].nutritionTrackingPerference = 'noTracking';
    // Opens the app again, so that it starts with the changed tracking setting.
    await enter(it);
    await openTab(page);
    await page.getByText('ATE THIS TODAY').first().click();
    await press(page, 'Continue without tracking');
    assert.equal(await page.getByText('another app').count(), 0);

    const trainer = await it.join('trainer');
    await arrive(trainer, 'trainer');
    await enterSession(trainer, CLARA);
    await trainer.getByLabel('Ate this on another day').first().click();
    await shows(trainer, /^Only clients/);
    // Covers the whole test: neither the client's two attempts nor the trainer's may log a meal.
    assert.equal(sent(it, nutritionPaths.trackMeal).length, 0);
  }));

test("a trainer's PDF replaces a meal plan, and the client can also read it offline", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const upload = plain(filePaths.upload);
    // Chooses a generated PDF and confirms its name. The caller passes how to open the file
    // dialog, because an empty screen has its own button while an existing plan needs the menu.
    const pick = async (open: () => Promise<unknown>, name: string, isFirst = false) => {
      // Start listening before the dialog opens, or its event could be missed. The promise is
      // awaited only after opening.
      const chooser = page.waitForEvent('filechooser');
      await open();
      const buffer = drawPdf(['Race week']);
      await (await chooser).setFiles({ name, mimeType: 'application/pdf', buffer });
      await shows(page, 'Name this meal plan');
      // Replacing a plan shows a warning first.
      const warning = page.getByText('It takes the place of the current meal plan.');
      // The naming dialog is already visible here, so a count of 0 really means that there is no
      // warning.
      assert.equal(await warning.count(), isFirst ? 0 : 1);
      await press(page, 'Confirm');
    };
    await enter(it, 'trainer');
    await enterSession(page, WITHOUT);
    await pick(() => press(page, 'Upload PDF'), 'First week.pdf', true);
    await shows(page, '"First week.pdf"');

    // A failed upload keeps the old plan, and a cancelled one isn't sent again.
    await enterSession(page, CLARA);
    await shows(page, 'DAY 1');
    const replace = () =>
      pick(async () => {
        await openMenu(page);
        await press(page, 'Upload PDF');
      }, 'Race week.pdf');
    // Two refusals cover the first upload and the one after 'Try again'. A third upload after
    // 'Cancel' would succeed and replace the plan, which the checks below would notice.
    sandbox.faults.refuse = { [upload]: { status: 500, times: 2 } };
    // With a delay, one dialog has closed before the next one opens.
    sandbox.faults.delay = { [upload]: 500 };
    await replace();
    for (const answer of ['Try again', 'Cancel']) {
      await shows(page, 'Meal plan not confirmed');
      await press(page, answer);
      // Without this wait, the next round could find the old dialog and press its button.
      await page.getByText('Meal plan not confirmed').waitFor({ state: 'hidden' });
    }
    await shows(page, 'DAY 1');
    assert.equal(sandbox.business.mealPlans[CLARA]?.mealPlanType, 'planner');
    // The function runs in the page, where the app's store is a global variable. An empty queue
    // means that nothing is left to send later.
    assert.deepEqual(await page.evaluate(() => quillmoorStore.getState().uploader.queue), []);

    // The upload succeeds although its response is lost.
    sandbox.faults.delay = { [upload]: 2500 };
    sandbox.faults.lose = { [upload]: 1 };
    await replace();
    await shows(page, 'Uploading meal plan...');
    // Another client's screen doesn't show this upload.
    await enterSession(page, WITH_FILE);
    await shows(page, '"Light days"');
    assert.equal(await page.getByText('Uploading meal plan...').count(), 0);
    // First the sandbox has to hold the new plan, then the app has to empty its queue. Only after
    // both can the missing error and the missing delete request be judged.
    await until(() => sandbox.business.mealPlans[CLARA]?.mealPlanName === 'Race week.pdf');
    await until(() => page.evaluate(() => !quillmoorStore.getState().uploader.queue.length));
    assert.equal(await page.getByText('Meal plan not confirmed').count(), 0);
    assert.equal(sent(it, paths.delete).length, 0);

    const client = await it.join('fullClient');
    await openTab(client);
    await shows(client, '"Race week.pdf"');
    // The PDF opens in a new page. As with the file dialog, listening starts before the press. The
    // page is closed again, so that the test goes on in the app.
    const view = async () => {
      const opened = client.context().waitForEvent('page');
      await press(client, 'VIEW');
      return (await opened).close();
    };
    await view();
    // Reloading the plan also downloads its file again.
    const isCurrent = () =>
      client.evaluate((id) => Boolean(quillmoorStore.getState().mealPlans.data[id]?.cachedPdfFile), CLARA);
    await until(isCurrent);
    // The reload clears the mark of the cached file. Waiting for that makes sure that the next
    // success comes from a new download.
    await send(client, fetchMealPlan());
    await until(async () => !(await isCurrent()));
    // The download finishes although she has left the screen.
    sandbox.faults.delay = { [filePaths.getUrl]: 500 };
    // The delay of 500 ms keeps the download running while the water screen opens over the plan.
    await press(client, 'VIEW');
    await send(client, openWaterIntakeScreen({ date: getAPIFormattedDate() }));
    await until(isCurrent);
    await button(client, 'Close').click();

    // She couldn't restore the trainer's plan. So replacing it with her own asks for a confirmation.
    await openMenu(client);
    await press(client, 'Create new meal plan');
    await press(client, 'Create');
    await shows(client, 'Your current meal plan will be replaced.');
    await press(client, 'Cancel');
    await button(client, 'Close').click();
    await press(client, 'Abort');
    // With the sandbox down, the PDF can only come from the copy on the device.
    sandbox.faults.down = true;
    await view();
  }));
