// About: celebration, accomplishments

import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { type DailyWorkout, WorkoutType } from '@/common/workouts/types';
import { setClientContext } from '@/feature/people/clients/actions/session';
import { openPreviewHabit } from '@/feature/progress/habits/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { saveDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { celebration, endCelebration } from './celebration';
import { closeBrowser, type Journey, journey, mainWay, send, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * Counts in days from today: -7 is a week ago and 0 is today. The plans thus stay correct on
 * whatever day the tests run.
 */
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));

/**
 * Searches only within the celebration, so a heading with the same name on the screen below can't
 * match.
 */
const heading = (page: Page, name: string | RegExp) => celebration(page).getByRole('heading', { name });

/** Signs in, and waits until the requests of the app's start have ended. */
const enter = async ({ page, open }: Journey, account: string) => {
  await open(account);
  await untilHome(page);
  await page.waitForLoadState('networkidle');
};

type Item = Pick<PlannedItem, 'type' | 'title' | 'date' | 'status'> & { detail?: object };
/** Replaces Clara's generated year with these items. */
const plan = ({ sandbox: { business } }: Journey, items: Item[]) => {
  const base = { sort: 1, fromProgram: false, numberOfComments: 0, createdBy: { id: CLARA } };
  // The ids follow the order of the items: the first gets 100, the second 101. Other code here
  // relies on this, so adding an item in front shifts the ids that the tests use. An item's own
  // fields replace those of the base, but never the id.
  business.plans[CLARA] = items.map((item, index) => ({ ...base, ...item, id: 100 + index }) as PlannedItem);
};
const workout = (offset: number, status: PlannedItem['status']): Item => ({
  type: CalendarItemType.WorkoutRegular,
  title: 'Bench day',
  date: dateOf(offset),
  status,
  detail: { workoutID: 0 },
});

/**
 * The old and the new workout share this definition, so their sets belong to the same exercise and
 * can be compared.
 */
const bench = { id: 1, name: 'Bench press', recordType: 'strength', sets: 1 };
/** Saves today's workout with one completed set. */
const doneWith = (weight: number, reps: number) =>
  saveDailyWorkout({
    status: 'tracked',
    data: {
      dailyWorkouts: [
        {
          id: 101,
          workoutID: 0,
          userID: CLARA,
          date: dateOf(0),
          status: 'scheduled',
          name: 'Bench day',
          type: WorkoutType.WorkoutRegular,
          exercises: [{ def: bench, stats: [{ setID: 1, weight, reps }] }],
        } as unknown as DailyWorkout,
      ],
    },
  });
/** A week ago, Clara has lifted 100 pounds. */
const benchWeekAgo = (it: Journey) => {
  // The workout of a week ago gets id 100, the key under which its sets are stored below, and
  // today's gets 101. With 45 for 5 repetitions as the old set, `doneWith(150, 5)` breaks records
  // and `doneWith(20, 1)` breaks none.
  plan(it, [workout(-7, 'tracked'), workout(0, 'scheduled')]);
  it.sandbox.business.dailyWorkouts = {
    100: { exercises: [{ def: bench, dailyExerciseID: 1, stats: [{ id: 1, setID: 1, weight: 45, reps: 5 }] }] },
  } as unknown as typeof it.sandbox.business.dailyWorkouts;
};

/** Signs in as Clara and saves a heavier weight than a week ago. */
const breakRecords = async (it: Journey) => {
  const { page } = it;
  benchWeekAgo(it);
  await enter(it, 'fullClient');
  // The tab is changed before the workout is saved, so the tests can check that closing the
  // celebration leads back to this tab and not to the first one.
  await page.getByRole('tab', { name: 'More' }).click();
  await send(page, doneWith(150, 5));
  await celebration(page).getByText('Heaviest weight').waitFor();
};

test('a workout with new personal bests shows a celebration with each of them', () =>
  journey(async (it) => {
    const { page, errors } = it;
    await breakRecords(it);
    await heading(page, /^You set \d new personal bests!$/).waitFor();
    await heading(page, 'Bench press').waitFor();
    // The number in the title is compared with the one on the badge, so the test doesn't depend on
    // how many kinds of records a set can break. The title's pattern allows for one digit only.
    const { title, number } = await celebration(page).evaluate((element) => ({
      title: element.textContent?.match(/You set (\d)/)?.[1],
      number: element.querySelector('[role="img"][aria-label^="Badge"]')?.textContent,
    }));
    assert.equal(number, title);
    await page.goBack();
    await celebration(page).waitFor({ state: 'detached' });
    assert.equal(await page.getByRole('tab', { name: 'More' }).getAttribute('aria-selected'), 'true');
    assert.deepEqual(errors, []);
  }));

test('the personal bests can be scrolled, and the visible part is shared', () =>
  journey(async (it) => {
    const { page, errors } = it;
    await breakRecords(it);
    // The picture shows only the part in sight, so the personal bests must be scrolled into view
    // before sharing. Their colour is what the test looks for.
    await celebration(page).getByText('Heaviest weight').scrollIntoViewIfNeeded();
    await page.getByTestId('test:id/nav_bar_share').click();
    // The wait for the download begins before the click, which could otherwise finish the download
    // before anyone listens.
    const saved = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Share to Instagram' }).click();
    const picture = await readFile(await (await saved).path());
    // The picture is decoded in the page, because the browser has the means to read its pixels. It
    // travels there as base64 text, since arguments must be serialisable.
    const marks = await page.evaluate(async (data) => {
      const image = await createImageBitmap(await (await fetch(`data:image/jpeg;base64,${data}`)).blob());
      const context = new OffscreenCanvas(image.width, image.height).getContext('2d');
      context?.drawImage(image, 0, 0);
      const { data: pixels = [] } = context?.getImageData(0, 0, image.width, image.height) ?? {};
      // The background colour of the improvements, which only the personal bests have.
      const mark = [18, 122, 82];
      // Each pixel takes four values, and the fourth, its opacity, is ignored. JPEG changes
      // colours slightly, so each channel may differ by up to 11: 25, 118, 90 counts as a match,
      // but 18, 122, 95 doesn't, as its blue is 13 away.
      let found = 0;
      for (let at = 0; at < pixels.length; at += 4) {
        if (mark.every((value, index) => Math.abs(pixels[at + index] - value) < 12)) found += 1;
      }
      return found;
    }, picture.toString('base64'));
    assert.ok(marks > 500, `${marks} points of the picture`);

    // Close the share screen, then the celebration.
    await page.getByTestId('test:id/nav_bar_close').first().click();
    // The share screen must be gone before going back, or the step back could apply to it instead
    // of the celebration.
    await page.getByRole('button', { name: 'Share to Instagram' }).waitFor({ state: 'detached' });
    await page.goBack();
    await celebration(page).waitFor({ state: 'detached' });
    assert.equal(await page.getByRole('tab', { name: 'More' }).getAttribute('aria-selected'), 'true');
    assert.deepEqual(errors, []);
  }));

mainWay('a workout without personal records shows its total, and one that was already completed shows no summary', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    benchWeekAgo(it);
    await enter(it, 'fullClient');
    // One repetition with 20 stays below last week's set, so there is no record to show. The total
    // of 2 is last week's workout and this one.
    await send(page, doneWith(20, 1));
    await celebration(page).getByText('2 workouts completed').waitFor();
    await endCelebration(page);

    const again = doneWith(20, 1);
    // The same save is sent again, but now the workout says that it was completed before.
    again.payload.data.dailyWorkouts[0].status = 'tracked';
    await send(page, again);
    // Both saves are in the log, the first one included. The pause after it gives a summary time
    // to appear, since its absence can't be waited for.
    await until(() => sandbox.requests.filter(({ path }) => path === dailyWorkoutPaths.set).length === 2);
    await page.waitForTimeout(1000);
    assert.equal(await celebration(page).count(), 0);
  }),
);

test('the seventh day of a habit earns its badge', () =>
  journey(async (it) => {
    const { page } = it;
    const day = (title: string, offset: number, status: PlannedItem['status']): Item => ({
      type: CalendarItemType.Habit,
      title,
      date: dateOf(offset),
      status,
      detail: { type: title.toLowerCase() },
    });
    // Six completed days get the ids 100 to 105, and today's open one gets 106, which is the id
    // opened below. Completing it makes seven days in a row.
    const days = [-6, -5, -4, -3, -2, -1].map((offset) => day('Journal', offset, 'tracked'));
    plan(it, [...days, day('Journal', 0, 'scheduled')]);
    await enter(it, 'fullClient');
    await send(page, openPreviewHabit('106', dateOf(0)));
    await page.getByText('COMPLETE', { exact: true }).click();
    await heading(page, 'You earned a 7 day badge!').waitFor();
    await celebration(page).getByRole('img', { name: 'Badge, 7' }).waitFor();
    await endCelebration(page);
    await page.getByText('Completed', { exact: true }).waitFor();
  }));

test("a client's celebration never appears while another client is selected", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    benchWeekAgo(it);
    // The second client must belong to the same trainer, so that the trainer can select either of
    // them.
    const other = Object.values(sandbox.business.profiles).find(
      ({ id, type, trainerID }) => type === 'client' && trainerID === people.trainer.profile.id && id !== CLARA,
    );
    assert.ok(other);
    await enter(it, 'trainer');
    // The log isn't emptied in this test, so the number is the total since the start: the second
    // summary request is awaited with 2.
    const isSent = (path: string, times: number) =>
      until(() => sandbox.requests.filter((request) => request.path === path).length === times);

    // The slow summary leaves time to select the other client after Clara's workout is saved but
    // before the answer arrives.
    sandbox.faults.delay = { [userPaths.getClientSummary]: 1500 };
    await send(page, setClientContext(CLARA), doneWith(150, 5));
    await isSent(dailyWorkoutPaths.set, 1);
    await send(page, setClientContext(other.id));
    await isSent(userPaths.getClientSummary, 1);
    // The pause is as long as the delay, so the late answer has arrived when the celebrations are
    // counted.
    await page.waitForTimeout(1500);
    assert.equal(await celebration(page).count(), 0);

    // The other client is selected while the save is still pending.
    sandbox.faults.delay = { [dailyWorkoutPaths.set]: 500 };
    // Item 1 is today's workout. A workout that was completed before shows no summary, so it has
    // to be open again, or the missing celebration would prove nothing.
    sandbox.business.plans[CLARA][1].status = 'scheduled';
    await send(page, setClientContext(CLARA), doneWith(160, 5), setClientContext(other.id));
    await isSent(userPaths.getClientSummary, 2);
    await page.waitForTimeout(1500);
    assert.equal(await celebration(page).count(), 0);

    sandbox.business.plans[CLARA][1].status = 'scheduled';
    // The same save without a change of client does show the celebration, so the two checks above
    // didn't pass merely because nothing was left to celebrate. The weights rise from 150 to 160
    // and 170, so each save beats the one before.
    await send(page, setClientContext(CLARA), doneWith(170, 5));
    await celebration(page).waitFor();
  }));
