// About: healthSync

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { partnerPaths } from '@/feature/progress/healthSync/paths';
import { closeBrowser, type Journey, journey, send, until, untilHome } from './journey';

// Drives the app in a browser against a sandbox whose settings, faults and requests the tests can
// reach directly. A step usually opens a screen by sending a navigation action, presses buttons by
// their visible text, answers the partner's page and then waits for a text or a sandbox value.
// Partner pages come in two kinds: those in a separate browser page go through answerOutside,
// those in an iframe through agree. Settings and faults have to be in place before the step that
// reads them, and a dialog is closed with OK before the next press. The browser is closed once,
// after both tests.
after(closeBrowser);

const clara = people.fullClient.profile.id;

/**
 * Sandbox values changed before this call are already there when the app starts, which the food
 * diary test relies on.
 */
const home = async ({ open, page }: Journey) => {
  await open('fullClient');
  await untilHome(page);
};
/**
 * Takes the last match because the same text can be on the page more than once, and a Playwright
 * click on several matches throws.
 */
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
/**
 * Presses a button on the partner's page, which is in an iframe. Uses the keyboard, because a click would miss the button
 * during the opening animation.
 */
const pressThere = (page: Page, text: string) =>
  page.frameLocator('iframe').getByText(text, { exact: true }).press('Enter');
/**
 * Waits until the iframe has left the page, so that the next press can't come while the partner's
 * page still covers the app. The first button differs by case, for example "Stop sharing" when
 * Withings is disconnected.
 */
const agree = async (page: Page, text = 'Allow') => {
  await pressThere(page, text);
  await pressThere(page, 'Return to the app');
  await page.locator('iframe').waitFor({ state: 'detached' });
};
/**
 * A string also matches as part of a longer text and in any case, unlike in press, which needs the
 * exact text. The wait fails if the text doesn't become visible in time.
 */
const says = (page: Page, text: string | RegExp) => page.getByText(text).last().waitFor();
/**
 * The button on the screen and the one that confirms have the same text. Waiting for the question
 * in between makes the second press reach the confirmation, which is then the last match.
 */
const disconnect = async (page: Page, name: string) => {
  await press(page, 'Disconnect');
  await says(page, `This will stop this app from syncing with ${name}.`);
  await press(page, 'Disconnect');
};
const back = (page: Page) => page.getByLabel('Back').last().click();

test('each partner app can be connected on its page, synchronised and disconnected', () =>
  journey(async (app) => {
    const { context, page, sandbox } = app;
    const { business, requests } = sandbox;
    // A function, so that each check reads the current settings instead of a value taken at the
    // start.
    const settings = () => business.userSettings[clara];
    // Recorded paths have no leading slash but the path constants do, so "a/b" is compared as
    // "/a/b". The whole list is searched, so a request made earlier in the journey counts too.
    const wasAsked = (path: string) => until(() => requests.some((one) => `/${one.path}` === path));
    await home(app);

    // The pages of these partners open outside the app, and return with a link.
    const answerOutside = async (...answers: string[]) => {
      // The wait starts before the press. If it started afterwards, a page that opens quickly
      // could be missed.
      const opened = context.waitForEvent('page');
      await press(page, 'CONNECT');
      const outside = await opened;
      for (const answer of answers) await outside.getByText(answer, { exact: true }).click();
      // A page in the background renders only once a second.
      await outside.close();
    };
    await send(page, navigateTo(RouteNames.FitbitApp));
    // Denying the permission changes nothing and shows a message.
    await answerOutside('Deny');
    await says(page, /connection has not changed/);
    await press(page, 'OK');
    // Closing the page after allowing also connects the app.
    await answerOutside('Allow');
    await page.keyboard.press('Shift');
    await press(page, 'Sync now');
    await says(page, /Importing your Fitbit data/);
    await press(page, 'OK');
    await says(page, /^Last synced/);
    // The response is lost, but no error is shown.
    sandbox.faults.lose[userPaths.disconnectApp] = 1;
    await disconnect(page, 'Fitbit');
    await page.getByText('CONNECT', { exact: true }).last().waitFor();
    // CONNECT on the screen shows only what the app believes. This shows that the sandbox carried
    // out the request although its response was lost.
    assert.equal(settings().fitbitConnected, false);
    await back(page);

    await send(page, navigateTo(RouteNames.NokiaHealthMate));
    await press(page, 'CONNECT');
    await agree(page);
    await press(page, 'Sync now');
    await says(page, /Importing your Withings data/);
    await press(page, 'OK');
    await disconnect(page, 'Withings');
    // Withings also has to confirm the end of the connection on its own page, so CONNECT is
    // expected only after this answer.
    await agree(page, 'Stop sharing');
    await page.getByText('CONNECT', { exact: true }).last().waitFor();
    await back(page);

    await send(page, navigateTo(RouteNames.Garmin));
    await answerOutside('Allow', 'Return to the app');
    await press(page, 'Sync now');
    await wasAsked(partnerPaths.garmin.sync);
    await says(page, /Importing your Garmin data/);
    await press(page, 'OK');
    // Refuses one request only: the first attempt to disconnect shows the message, and the second
    // one below goes through.
    sandbox.faults.refuse[partnerPaths.garmin.page] = { status: 500, message: 'Garmin does not answer', times: 1 };
    await disconnect(page, 'Garmin');
    await says(page, 'Garmin does not answer');
    await press(page, 'OK');
    // Wait, because an earlier press would count as a double tap.
    await page.waitForTimeout(500);
    await disconnect(page, 'Garmin');
    await page.getByText('CONNECT', { exact: true }).last().waitFor();
    assert.equal(settings().garminConnected, false);
    // The faults set above cause errors on purpose, so errors whose text contains 500 or 504 are
    // left out. One error of another kind fails the test.
    assert.deepEqual(
      app.errors.filter((error) => !/50[04]/.test(error)),
      [],
    );
  }));

test("a food diary is connected from the home screen, shared after the partner's page has confirmed, and disconnected again", () =>
  journey(async (app) => {
    const { page, sandbox } = app;
    const { business, faults } = sandbox;
    const settings = () => business.userSettings[clara];
    // The diary is set to be tracked with the partner while the connection is off, which brings up
    // the message with the Reconnect button. The Fitbit flags in the next line bring up a second
    // message.
    Object.assign(settings(), { mfpConnected: false, nutritionTrackingPerference: 'trackWithMFP' });
    business.profiles[clara].addons = { fitbitConnected: true, fitbitNeedReconnect: true };
    await home(app);

    await says(page, /Your Fitbit connection has expired/);
    await page.getByLabel('Close').first().click();
    // The Fitbit message has to be gone before Reconnect is pressed, so that the press belongs to
    // the diary's message.
    await page.getByText(/Your Fitbit connection has expired/).waitFor({ state: 'hidden' });
    await press(page, 'Reconnect');
    await agree(page);
    await page.getByText(/MyFitnessPal is no longer connected/).waitFor({ state: 'hidden' });
    // The redesigned home screen also shows the partner's offer.
    await app.open('fullClient&look=redesigned');
    await press(page, 'Got it!');
    await says(page, 'See the offer');

    // An unhealthy partner only adds a warning: the account still shows as connected, and sharing
    // can still be switched on below.
    business.diaryPartner.isHealthy = false;
    await send(page, navigateTo(RouteNames.MfpApp));
    await says(page, 'MyFitnessPal service might be down at the moment');
    await says(page, '1. Your account is connected');
    const sharing = page.getByRole('switch', { name: 'Diary syncing' });
    // The first click is refused, so the switch has to be off again after the message. The second
    // click finds no fault left and turns it on.
    faults.refuse[partnerPaths.mfp.enableDiaryShare] = { status: 406, times: 1 };
    await sharing.click();
    await says(page, 'Diary sharing unsuccessful');
    await press(page, 'OK');
    assert.equal(await sharing.isChecked(), false);
    await sharing.click();
    await says(page, 'Diary sharing successful');
    await press(page, 'OK');
    await until(() => sharing.isChecked());
    // A refused import leaves two traces: a dialog with the sandbox's message, and a text on the
    // screen that stays after OK and has to disappear with the connection.
    faults.refuse[partnerPaths.mfp.sync] = { status: 406, message: 'Your diary is locked', times: 1 };
    await press(page, 'Sync now');
    await says(page, 'Your diary is locked');
    await press(page, 'OK');
    await says(page, /Unable to import your diary/);
    await disconnect(page, 'MyFitnessPal');
    await says(page, '1. Connect your account');
    await page.getByText(/Unable to import your diary/).waitFor({ state: 'hidden' });
    await back(page);

    await send(page, navigateTo(RouteNames.MealTracker));
    await says(page, 'In this app');
    // Counting doesn't wait, so this is meaningful only after "In this app" has appeared. The
    // choice of meal photos is offered only once that option is pressed.
    assert.equal(await page.getByText('Meal Photos').count(), 0);
    await press(page, 'In this app');
    await press(page, 'Meal Photos');
    // The setting is saved some time after the press, so it is waited for. The preference in the
    // next line is read just once and must have been set by then.
    await until(() => settings().nutritionTrackingWorkflow === 'mealPhoto');
    assert.equal(settings().nutritionTrackingPerference, 'trackWithQM');
  }));
