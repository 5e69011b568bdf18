/*
 * Drives the details of an exercise in a real browser, against a sandbox whose data and faults the
 * tests change directly. Expected values are derived from the sandbox's calendar before the app
 * opens, and actions are then dispatched to the store in the page to reach a screen without
 * navigating there. The first test follows the whole screen, from video and personal bests to the
 * paged list of past results. The others delay or refuse the request for the best results, to
 * check late answers and the retry. Data and faults must be set before the action that triggers
 * the request.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { exercisePaths as paths } from '@/feature/training/exerciseLibrary/paths';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import { findExercise } from '../sandbox/seed/exercises';
import { closeBrowser, type Journey, journey, mainWay, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const BENCH_PRESS = 'Barbell Bench Press';

/**
 * The action is serialised on its way into the browser, so it has to be plain data. The store is a
 * global of the page, which is why the app must have loaded before.
 */
const send = (page: Page, action: Action) => page.evaluate((sent) => quillmoorStore.dispatch(sent), action);
/**
 * Looks only at visible matches, as screens that are covered by others can still be in the page.
 */
const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const enter = async ({ page, open }: Journey) => {
  await open('fullClient');
  await untilHome(page);
};

/** Returns Clara's results of an exercise, the newest first, with weights in pounds. */
const weightsOf = ({ sandbox: { business } }: Journey, name: string) =>
  planOf(business, CLARA)
    .filter(({ type, status }) => type.startsWith('workout') && status !== 'scheduled')
    .sort((one, other) => other.date.localeCompare(one.date))
    .flatMap((item) => dayOf(business, CLARA, item).exercises?.filter(({ def }) => def.name === name) ?? [])
    .map(({ stats = [] }) => stats);

mainWay('a client opens an exercise and sees its video, description, personal bests and past results', () =>
  journey(async (all) => {
    const { page, sandbox } = all;
    // One list of sets for each day, the newest day first. The sets are the sandbox's own objects.
    const days = weightsOf(all, BENCH_PRESS);
    const heaviest = Math.max(...days.flat().map(({ weight = 0 }) => weight));
    // Makes the latest day the best by 10 lbs, as 4.5359237 kg is ten times 0.45359237 kg. This
    // has to happen before the app opens and asks for the results.
    days[0][0].weight = heaviest + 4.5359237;
    const workout = [...sandbox.business.workoutDefs.values()].find(({ exercises = [] }) =>
      exercises.some(({ def }) => def.name === BENCH_PRESS),
    );
    // The list is loaded in steps of 30 days. With 31 to 59 days it takes exactly two requests,
    // which the assertion on the pages relies on.
    assert.ok(workout && days.length > 30 && days.length < 60);

    await enter(all);
    const { NORMAL: mode } = MODES;
    const nothing = { messageID: null, planId: null, qlUsageInfo: null, userProgramID: null };
    await send(page, openWorkoutDef({ ...nothing, id: workout.id, mode, from: FROM.FROM_PLAN }));
    await text(page, BENCH_PRESS).click();

    await text(page, 'Personal Best To Beat').waitFor();
    await page.getByText('Lie on the bench').waitFor();
    const clip = page.locator('video').last();
    await until(() => clip.evaluate((video: HTMLVideoElement) => video.currentTime > 0 && !video.paused));
    // With a former best of 100 kg this is 220 + 10 = 230, and the new weight of 104.54 kg also
    // rounds to 230 lbs.
    const best = Math.round(heaviest / 0.45359237) + 10;
    await text(page, String(best)).waitFor();
    await page.getByText('+10 lbs on your last best').first().waitFor();

    // Each page shows further personal bests.
    const volume = text(page, 'Max volume');
    // A missing box counts as x = 1000 and therefore as out of sight.
    const isInSight = async () => ((await volume.boundingBox())?.x ?? 1000) < 390;
    assert.equal(await isInSight(), false);
    // Wheel events go to whatever lies under the mouse, so it is first placed on the row that
    // should scroll.
    await text(page, 'Heaviest weight').hover();
    for (const _ of [1, 2]) {
      await page.mouse.wheel(358, 0);
      await page.waitForTimeout(700);
    }
    await until(isInSight);

    // The list loads up to the first day, and then stops.
    const pages = () =>
      sandbox.requests.filter(({ path }) => path.endsWith(paths.getPastStats)).map(({ body }) => body.count);
    // The days run from new to old, so the last one is the client's first. Only the repetitions
    // are compared, which avoids converting weights.
    const firstDay = days.at(-1)?.map(({ reps }) => reps);
    assert.ok(firstDay);
    await text(page, 'Past Results').hover();
    // Each try scrolls further and compares the end of the list. If the first day had sets of 10
    // and 8, the last two lines must start with "10 x" and "8 x".
    await until(async () => {
      await page.mouse.wheel(0, 3000);
      const texts = await page.getByText(/^\d+ x [\d.]+ lbs$/).allTextContents();
      return texts.slice(-firstDay.length).every((line, index) => line.startsWith(`${firstDay[index]} x`));
    }, 'the first day is shown');
    // Leaves time for a superfluous request to show up. The count grows instead of moving an
    // offset, so 30 and then 60 are right, and a third entry would mean that loading doesn't stop.
    await page.waitForTimeout(1500);
    assert.deepEqual(pages(), [30, 60]);

    await page.getByText('FULL VIDEO').click();
    const full = page.getByRole('dialog').locator('video');
    await until(() => full.evaluate((video: HTMLVideoElement) => video.currentTime > 0));
    await page.getByRole('dialog').getByLabel('Close').click();
    await full.waitFor({ state: 'detached' });
    await page.getByLabel('Back', { exact: true }).last().click();
    await text(page, workout.name).waitFor();
  }),
);

test("an exercise that loads late doesn't replace one that was opened after it", () =>
  journey(async (all) => {
    const { page, sandbox } = all;
    const idOf = (name: string) => findExercise(sandbox.business, name).id;
    await enter(all);
    await send(page, openExerciseDetails(idOf(BENCH_PRESS)));
    await text(page, BENCH_PRESS).waitFor();
    await page.getByLabel('Back', { exact: true }).last().click();

    sandbox.faults.delay = { [paths.getBestStats]: 2500 };
    await send(page, openExerciseDetails(idOf('Burpee')));
    // The request must be on its way before the screen is left, or there would be no late answer
    // to test.
    await until(() => sandbox.requests.some(({ body }) => body?.exerciseID === idOf('Burpee')));
    await page.getByLabel('Back', { exact: true }).last().click();
    // Lifts the delay so that "Leg Press" loads at once and overtakes "Burpee".
    sandbox.faults.delay = 0;
    await send(page, openExerciseDetails(idOf('Leg Press')));
    await text(page, 'Leg Press').waitFor();
    // Outlasts the delay of 2500 ms, so the late answer has had its chance to replace the exercise
    // on the screen.
    await page.waitForTimeout(3000);
    await text(page, 'Leg Press').waitFor();
    assert.equal(await page.getByText('Burpee', { exact: true }).filter({ visible: true }).count(), 0);

    // An exercise without results shows only its video and its description.
    await page.getByLabel('Back', { exact: true }).last().click();
    await send(page, openExerciseDetails(idOf('Barbell Back Squat')));
    await text(page, 'No stats to show yet.').waitFor();
  }));

test('an exercise that fails to load shows a message, and loads after a retry', () =>
  journey(async (all) => {
    const { page, sandbox } = all;
    await enter(all);
    // Only the first request is refused, so the retry succeeds without a change to the faults.
    sandbox.faults.refuse = { [paths.getBestStats]: { status: 500, times: 1 } };
    await send(page, openExerciseDetails(findExercise(sandbox.business, BENCH_PRESS).id));
    await text(page, 'TRY AGAIN').click();
    await text(page, 'Personal Best To Beat').waitFor();
  }));
