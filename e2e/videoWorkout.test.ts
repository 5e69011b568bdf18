// About: workoutVideo, watchStats

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { getWorkoutDef, openWorkoutVideo } from '@/feature/training/workoutDef/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { billingPaths } from '@/feature/training/workoutVideo/paths';
import { planOf } from '../sandbox/seed/calendar';
import { endCelebration } from './celebration';
import {
  beyondStandIn,
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  kill,
  mainWay,
  rest,
  until,
  untilHome,
  untilStored,
} from './journey';

// Registered at the top level, so it runs once after the last test of the file and not after each
// one.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;

/**
 * Hidden matches are dropped and the last visible one in document order wins. Without that choice,
 * words that occur twice on the page would make the locator ambiguous, and Playwright refuses to
 * click an ambiguous one.
 */
const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const label = (page: Page, words: string) => page.getByLabel(words, { exact: true }).filter({ visible: true }).last();
/**
 * Builds a new list from the recorded requests at each call, in the order of their arrival, so it
 * can be polled inside until. The path is compared by its end, so a prefix before it doesn't
 * matter.
 */
const told = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path.endsWith(path)).map(({ body }) => body as any);

/** Starts the next video workout of Clara's program. */
const begin = async ({ page, open, sandbox: { business } }: Journey) => {
  // Takes the first scheduled video workout that lies strictly after today. The dates are compared
  // as strings, which gives calendar order for year-month-day strings.
  const workout = planOf(business, CLARA).find(
    ({ type, status, date }) => type === 'workoutVideo' && status === 'scheduled' && date > getAPIFormattedDate(),
  );
  assert.ok(workout);
  await open('fullClient');
  await untilHome(page);
  // The function runs in the page, where the action arrives as its argument, since variables of
  // the test don't exist there. After START NOW, begin returns without waiting for a video, so
  // callers must wait for the state they need.
  await page.evaluate((action) => quillmoorStore.dispatch(action), openDailyWorkout({ id: workout.id }));
  await press(page, 'START NOW');
  return workout;
};

const player = (page: Page) => page.locator('video').last();
/** Returns the video's position in seconds, and whether it is paused. */
const playing = (page: Page) =>
  player(page).evaluate((video: HTMLVideoElement) => ({ at: video.currentTime, isPaused: video.paused }));
/**
 * Setting the position only starts a seek. Callers therefore poll the position or the next screen
 * afterwards.
 */
const jumpTo = (page: Page, seconds: number) =>
  player(page).evaluate((video: HTMLVideoElement, at) => {
    video.currentTime = at;
  }, seconds);
/**
 * Reads the last text that consists only of minutes and seconds. For example, "19:45" becomes 19 *
 * 60 + 45 = 1185 seconds.
 */
const remaining = async (page: Page) => {
  const [minutes, seconds] = (
    await page
      .getByText(/^\d+:\d\d$/)
      .last()
      .innerText()
  )
    .split(':')
    .map(Number);
  return minutes * 60 + seconds;
};

mainWay('a video workout uses paid minutes, sends data to the watch, and is rated and saved', () =>
  journey(
    async (travel) => {
      const { page, errors } = travel;
      const { id } = await begin(travel);
      await until(async () => !(await playing(page)).isPaused);
      // The check happens once, before anything is charged. Its amount of 20 fits the length of
      // 1200 seconds that the TV test below counts down from.
      assert.deepEqual(told(travel, billingPaths.checkCredit), [{ type: 'videoStream', amount: 20 }]);

      // The simulated phones don't support the watch yet.
      if (isPhone) await label(page, 'Pause').press('Enter');
      else {
        await text(page, 'ACTIVE CAL').waitFor();
        await page.evaluate(() => {
          // Active and basal calories are separate here, and the saved workout must contain their
          // sum as its calories: 80 + 20 = 100.
          const message = { bpm: 128, bpmAvg: 121, bpmMax: 149, activeCalories: 80, basalCalories: 20 };
          quillmoorWatch.say({ type: 'companionStat', message });
        });
        await text(page, '128').waitFor();
        // The pause comes from the watch instead of a button on the page, and it must stop the
        // video just as the Pause button does in the other branch.
        await page.evaluate(() => quillmoorWatch.say({ type: 'companionPause' }));
      }
      await until(async () => (await playing(page)).isPaused);
      // A check of the credit alone uses none of it, and neither does the short time until this
      // pause.
      assert.deepEqual(told(travel, billingPaths.useCredit), []);
      await label(page, 'Play').click();

      // At four times the speed, a minute of the video passes in 15 seconds, which keeps the test
      // short.
      await player(page).evaluate((video: HTMLVideoElement) => {
        video.playbackRate = 4;
      });
      // Each charge is for one minute, and only the first one may be marked as the start of the
      // video.
      const paid = (startVideo: boolean) => ({
        type: 'videoStream',
        detail: { mediaID: id, startVideo, duration: 1 },
      });
      await until(() => told(travel, billingPaths.useCredit).length === 2);
      assert.deepEqual(told(travel, billingPaths.useCredit), [paid(true), paid(false)]);

      // Two seconds before the end of the video. It then ends by itself, and the question about
      // the effort must follow without another press.
      await jumpTo(page, 1198);
      await text(page, 'How hard was your workout?').waitFor();
      // Going back instead of rating asks before it discards the workout.
      await label(page, 'Back').click();
      await text(page, 'Discard this workout?').waitFor();
      await press(page, 'Cancel');
      await label(page, 'Rating').focus();
      // Six presses, with rating running from 1 to 6, must lead to the rpe of 7 that is checked in
      // the saved workout.
      for (let rating = 1; rating < 7; rating++) await page.keyboard.press('ArrowRight');
      await press(page, 'Done');
      await until(() => told(travel, dailyWorkoutPaths.set).length);
      const [{ dailyWorkouts }] = told(travel, dailyWorkoutPaths.set);
      const { status, comments, trackingStats, workDuration } = dailyWorkouts[0];
      assert.deepEqual({ status, comments }, { status: 'tracked', comments: [{ rpe: 7, comment: '' }] });
      // Almost the whole video of 1200 seconds has been skipped or played fast, so a duration
      // below a minute proves that the time worked is saved and not the position in the video.
      assert.ok(workDuration > 10 && workDuration < 60, `worked ${workDuration} s`);
      if (!isPhone) {
        const { stats } = trackingStats;
        assert.deepEqual(stats, { avgHeartRate: 121, maxHeartRate: 149, activeCalories: 80, calories: 100 });
        // Each entry starts with the name of the call, and its arguments aren't compared.
        const heard = await page.evaluate(() => quillmoorWatch.heard.map(([call]) => call));
        // Haptic signals are left out, so only the order of the session's own calls counts. The
        // pause by the watch and the later press on Play must each have been reported back.
        assert.deepEqual(
          heard.filter((call) => call.startsWith('send') && call !== 'sendHaptic'),
          ['sendStart', 'sendPause', 'sendResume', 'sendFinish'],
        );
      }
      await endCelebration(page);
      await text(page, 'Video workout').waitFor();
      assert.deepEqual(errors, []);
    },
    { hasWatch: true },
  ),
);

test('without enough paid minutes, no video is streamed', () =>
  journey(async (travel) => {
    const { page, sandbox } = travel;
    // One minute less than the 20 that the app asks for. It has to be set before begin, because
    // the check belongs to the start of the video.
    sandbox.business.videoMinutes.videoStream = 19;
    await begin(travel);
    await text(page, 'Video cannot be streamed at this moment').waitFor();
    // A count doesn't wait for anything, so it says something only after the message above has
    // appeared.
    assert.equal(await page.locator('video').count(), 0);
    assert.deepEqual(told(travel, billingPaths.useCredit), []);
    await label(page, 'Back').click();
    await text(page, 'START NOW').waitFor();
  }));

beyondStandIn('a video continues on a TV at the same position, and then again on the phone', () =>
  journey(async (travel) => {
    const { page } = travel;
    await begin(travel);
    await until(async () => (await playing(page)).at > 1);
    await label(page, 'Ahead 15 seconds').click();
    // The position was above 1 before the press, so 15 seconds more must bring it above 16.
    await until(async () => (await playing(page)).at > 16);
    // Use the keyboard, because the buttons may fade out before a touch.
    await label(page, 'Play on TV').press('Enter');
    await text(page, 'Video is currently playing through\ncast mode on TV').waitFor();
    // The page's own video must be paused while the TV plays. Its position is the point that the
    // TV started from.
    const { at, isPaused } = await playing(page);
    assert.ok(isPaused);
    // The displayed time must move on although the page's video is paused. If that stopped at 20,
    // the remaining time has to fall below 1177 seconds.
    await until(async () => (await remaining(page)) < 1200 - at - 3, 'the TV goes on');
    await label(page, 'Play on TV').click();
    await until(async () => !(await playing(page)).isPaused);
    const back = await playing(page);
    // The phone must take over the position of the TV and not resume at its own. From 20, any
    // position between 22 and 35 is accepted.
    assert.ok(back.at > at + 2 && back.at < at + 15, `from ${at} to ${back.at}`);
  }),
);

test("a video workout is restored after a kill and while offline, and the time with the closed app doesn't count", () =>
  journey(async (travel) => {
    const { page, context, sandbox } = travel;
    await begin(travel);
    await until(async () => (await playing(page)).at > 1);
    await jumpTo(page, 300);
    await until(async () => (await playing(page)).at > 306);
    // The kill gives the page no chance to save, so the state must be in storage before it.
    await untilStored(page);
    // The old page is closed from here on, and the remaining steps must use the new one.
    const next = await kill(page, context);
    await next.waitForTimeout(8000);
    await next.goto(sandbox.url);
    await label(next, 'Play').waitFor();
    await until(async () => (await playing(next)).at > 300);
    await context.setOffline(true);
    await text(next, 'No internet connection').waitFor();
    await press(next, 'End workout');
    await press(next, 'Save workout');
    await press(next, 'OK');
    // The connection must be back before the page is loaded again, because loading it needs the
    // server.
    await context.setOffline(false);
    await untilStored(next);
    await next.goto(sandbox.url);
    await text(next, 'End of workout').waitFor();
    await press(next, 'Save workout');
    await press(next, 'Done');
    await until(() => told(travel, dailyWorkoutPaths.set).length);
    const [{ dailyWorkouts }] = told(travel, dailyWorkoutPaths.set);
    const { workDuration, endTime } = dailyWorkouts[0];
    // Playing took at least 1 + 6 = 7 seconds before the kill. With the 8 seconds of the closed
    // app, less than one second would be left for the rest of the workout, so counting them breaks
    // the limit.
    assert.ok(workDuration < 16 && endTime, `worked ${workDuration} s until ${endTime}`);
  }));

test('a video workout continues at its position after another one was open, but a discarded one starts again', () =>
  journey(async (travel) => {
    const { page, sandbox } = travel;
    const { id } = await begin(travel);
    await until(async () => (await playing(page)).at > 1);
    // The message opens on top of the workout, whose video stays in the page and has to pause.
    await page.evaluate((action) => quillmoorStore.dispatch(action), openMessengerThread(5001));
    await until(async () => (await playing(page)).isPaused, 'it stands still beneath a message');
    await page.goBack();
    // A new screen ignores presses for a moment.
    await rest(page, 1500);
    await label(page, 'Play').click();
    await until(async () => !(await playing(page)).isPaused);
    await jumpTo(page, 300);
    await until(async () => (await playing(page)).at > 306);
    // Searches from the end of the plan, whatever the status. The next line makes sure that this
    // is not the workout that is already open.
    const next = planOf(sandbox.business, CLARA).findLast(({ type }) => type === 'workoutVideo');
    assert.ok(next && next.id !== id);
    await page.evaluate((action) => quillmoorStore.dispatch(action), openDailyWorkout({ id: next.id }));
    // The first round shows that another workout doesn't take over the position of about 306, the
    // second that a discarded workout doesn't keep its own.
    for (const _ of [1, 2]) {
      await press(page, 'START NOW');
      // The count comes first, so the position is read only when exactly one video is left in the
      // page.
      await until(async () => (await page.locator('video').count()) === 1 && (await playing(page)).at > 1);
      assert.ok((await playing(page)).at < 60);
      await label(page, 'Pause').press('Enter');
      await press(page, 'End workout');
      await press(page, 'Discard workout');
      await page.locator('video').waitFor({ state: 'detached' });
    }
    await rest(page, 1500);
    await label(page, 'Close').click();
    await rest(page, 1500);
    await press(page, 'START NOW');
    await label(page, 'Play').waitFor();
    // The first workout was left beyond 306, and discarding the other one must not have reset it.
    await until(async () => (await playing(page)).at > 300);
  }));

test('the definition of a video workout is read-only, and shows captions if the video has them', () =>
  journey(async (travel) => {
    const { page } = travel;
    await travel.open('trainer');
    await untilHome(page);
    const { id: definition } = [...travel.sandbox.business.workoutDefs.values()].find(
      ({ type }) => type === 'workoutVideo',
    )!;
    // Both actions are created in the test and dispatched in this order, so the definition is
    // requested before its video opens.
    const opening = [getWorkoutDef({ id: definition, planId: null }), openWorkoutVideo(definition, true)];
    await page.evaluate((all) => {
      for (const action of all) quillmoorStore.dispatch(action);
    }, opening);
    await until(async () => (await playing(page)).at > 1);
    assert.equal(await page.getByText('End workout').count(), 0);

    // Adds a captions track if the video has none. The call before the press on Captions therefore
    // makes sure that there is a track to switch on.
    const captionMode = () =>
      player(page).evaluate((video: HTMLVideoElement) => (video.textTracks[0] ?? video.addTextTrack('captions')).mode);
    await captionMode();
    await label(page, 'Captions').click();
    await until(async () => (await captionMode()) === 'showing');
    await jumpTo(page, 1199);
    await player(page).waitFor({ state: 'detached' });
    // The video has closed by itself at its end, and watching a definition must not save a
    // workout.
    assert.deepEqual(told(travel, dailyWorkoutPaths.set), []);
  }));
