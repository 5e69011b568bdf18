import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { addDailyWorkouts } from '@/feature/training/workoutDef/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { celebration } from './celebration';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  putKeyboardAway,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';
import { slide } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const label = (page: Page, words: string) => page.getByLabel(words, { exact: true }).filter({ visible: true }).last();

/** Signs in as Clara and hides the hints. */
const enter = async ({ page, open }: Journey, ...then: Action[]) => {
  await open('fullClient');
  await untilHome(page);
  await skipHints(page, CLARA);
  await send(page, ...then);
};

/** Marks a program's workout as completed, up to the question about its intensity. A completed workout gets a new id. */
const complete = async (travel: Journey) => {
  const { page, sandbox } = travel;
  const workout = planOf(sandbox.business, CLARA).find(
    ({ type, status, date, fromProgram }) =>
      type === 'workoutRegular' && status === 'scheduled' && fromProgram && date > getAPIFormattedDate(),
  );
  assert.ok(workout);
  await enter(travel, openDailyWorkout({ id: workout.id }));
  await press(page, 'Mark as Complete');
  await press(page, 'Save');
  await text(page, 'How hard was your workout?').waitFor();
  return workout;
};
const saves = ({ sandbox }: Journey) =>
  sandbox.requests.filter(({ path, status }) => path.endsWith(dailyWorkoutPaths.set) && status === 200);

test('entries about a workout are restored after a lost connection and a restart, and are saved once', () =>
  journey(async (travel) => {
    const { page, sandbox } = travel;
    const { id } = await complete(travel);
    await slide(travel, label(page, 'Rating'), 7 / 9);
    await text(page, 'REALLY HARD').waitFor();
    await press(page, 'Add a comment');
    await page.keyboard.type('Heavy legs');
    await untilStored(page);

    await page.goto(sandbox.url);
    await text(page, 'REALLY HARD').waitFor();
    assert.equal(await label(page, 'Comment').inputValue(), 'Heavy legs');

    sandbox.faults.refuse = { [dailyWorkoutPaths.set]: { status: 406, times: 1 } };
    await press(page, 'Done');
    await press(page, 'OK');
    assert.equal(saves(travel).length, 0);
    await text(page, 'REALLY HARD').waitFor();
    await text(page, 'Done').dblclick();
    await until(() => saves(travel).length);
    await text(page, 'How hard was your workout?').waitFor({ state: 'detached' });
    await page.waitForTimeout(1000);
    assert.equal(saves(travel).length, 1);
    const [sent] = (saves(travel)[0].body as any).dailyWorkouts;
    assert.deepEqual([sent.id, sent.status, sent.comments], [id, 'tracked', [{ rpe: 8, comment: 'Heavy legs' }]]);
  }));

test('leaving during the save needs no confirmation, and a failed save restores the entries', () =>
  journey(async (travel) => {
    const { page, sandbox } = travel;
    const { id } = await complete(travel);
    await press(page, 'Add a comment');
    await page.keyboard.type('Heavy legs');
    await putKeyboardAway(page);
    let answer = () => {};
    sandbox.faults.hold[dailyWorkoutPaths.set] = new Promise<void>((resolve) => {
      answer = resolve;
    });
    sandbox.faults.refuse[dailyWorkoutPaths.set] = { status: 406, times: 1 };
    await press(page, 'Done');
    await label(page, 'Back').click();
    await press(page, 'Cancel');
    await text(page, 'Any stats to record from this workout?').waitFor({ state: 'detached' });
    answer();
    await press(page, 'OK');

    await send(page, openDailyWorkout({ id }));
    await press(page, 'Save');
    assert.equal(await label(page, 'Comment').inputValue(), 'Heavy legs');
    // The tracker below reloads the saved workout while the celebration covers it.
    sandbox.faults.delay = { [dailyWorkoutPaths.get]: 1500 };
    await press(page, 'Done');
    await celebration(page).waitFor();
    assert.equal(saves(travel).length, 1);
    await rest(page, 2500);
    await page.goBack();
    await celebration(page).waitFor({ state: 'detached' });
    await rest(page, 500);
    await label(page, 'Close').waitFor();
  }));

test('going back instead of rating asks before a comment is discarded, and saves nothing', () =>
  journey(async (travel) => {
    const { page, sandbox } = travel;
    await complete(travel);
    await press(page, 'Add a comment');
    await page.keyboard.type('Heavy legs');
    await page.goBack();
    await press(page, 'Cancel');
    const { set } = dailyWorkoutPaths;
    Object.assign(sandbox.faults, { delay: { [set]: 1500 }, refuse: { [set]: { status: 406, times: 1 } } });
    await press(page, 'Done');
    // The user leaves before the response.
    await label(page, 'Back').click();
    await press(page, 'OK');
    await press(page, 'Save');
    await until(async () => (await label(page, 'Comment').inputValue()) === 'Heavy legs');
    await label(page, 'Back').click();
    await press(page, 'Discard');
    await text(page, 'Any stats to record from this workout?').waitFor();
    assert.equal(saves(travel).length, 0);
  }));

mainWay('a workout on another day asks for a rating after its first results, and only once', () =>
  journey(async (travel) => {
    const { page, sandbox } = travel;
    const { id: workoutID } = [...sandbox.business.workoutDefs.values()].find(
      ({ type, exercises }) => type === 'workoutRegular' && exercises?.[0].def.recordType === 'strength',
    )!;
    const yesterday = getAPIFormattedDate(dayjs().subtract(1, 'day'));
    await enter(travel, addDailyWorkouts(workoutID, [yesterday]));
    await text(page, 'Yesterday').waitFor();
    const reps = page.getByRole('textbox', { name: /Set 1, Reps/ }).filter({ visible: true });
    const write = async (option: string, value: string) => {
      await label(page, 'More').click();
      await press(page, option);
      await reps.first().fill(value);
      await putKeyboardAway(page);
      await press(page, 'Save');
    };
    await write('Enter stats', '2');
    await text(page, 'How hard was your workout?').waitFor();
    await press(page, 'Done');
    await until(() => saves(travel).length === 2);
    await text(page, 'How hard was your workout?').waitFor({ state: 'detached' });

    await write('Edit tracked stats', '3');
    await until(() => saves(travel).length === 3);
    assert.equal((saves(travel)[2].body as any).dailyWorkouts[0].comments, undefined);
  }),
);
