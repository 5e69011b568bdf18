// About: workoutTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import type { DailyWorkout, ExerciseDef, WorkoutExercise, WorkoutSetStat } from '@/common/workouts/types';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  putKeyboardAway,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';

// Registered at the top level, so it runs once after the last test of this file rather than after
// each one.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const daysAgo = (days: number) => getAPIFormattedDate(dayjs().subtract(days, 'day'));

/** Creates an exercise without past results. */
const exercise = (id: number, name: string, more: Partial<ExerciseDef> = {}): ExerciseDef => ({
  id,
  name,
  recordType: 'endurance',
  sets: 3,
  superSetID: 0,
  ...more,
});
/**
 * Fields are looked up by the exercise's name, so exercises within one workout need different
 * names.
 */
const lunge = exercise(99_001, 'Test lunge');
const dip = exercise(99_002, 'Test dip');
/**
 * Exercises with the same superSetID form one group, whereas the 0 from exercise() leaves them on
 * their own. The two sets set here are what the superset heading counts before a set is added.
 */
const inGroup = (def: ExerciseDef, superSetID = 1): ExerciseDef => ({
  ...def,
  sets: 2,
  superSetID,
  supersetType: 'superset',
});

/**
 * Shared by the whole file and raised before use, so the first entry gets 880,001 and no two
 * entries get the same dailyExerciseID.
 */
let nextEntryID = 880_000;
const toEntry = (def: ExerciseDef, stats: WorkoutSetStat[] = []): WorkoutExercise => {
  nextEntryID += 1;
  return { def, stats, dailyExerciseID: nextEntryID };
};
/**
 * Builds stats with consecutive ids and with sets counted from 1: results(7001, 12, 10, 8) gives
 * ids 7001 to 7003 for sets 1 to 3.
 */
const results = (firstID: number, ...reps: number[]) =>
  reps.map((value, index): WorkoutSetStat => ({ id: firstID + index, setID: index + 1, reps: value }));

/** Adds a workout to the client's calendar. */
const plan = ({ sandbox: { business } }: Journey, exercises: WorkoutExercise[], more: Partial<DailyWorkout> = {}) => {
  // Only these four properties of more are used, anything else in it is ignored. Without them the
  // workout is a regular one, scheduled for today.
  const { date = daysAgo(0), status = 'scheduled', type = 'workoutRegular', rounds } = more;
  business.nextItemID += 1;
  const id = business.nextItemID;
  const item = { id, date, status, type, title: 'Test workout', sort: 1, fromProgram: false, numberOfComments: 0 };
  // The calendar item and the exercises are stored separately and belong together through the same
  // id, so both have to be added.
  planOf(business, CLARA).push({ ...item, createdBy: { id: CLARA }, detail: { workoutID: 0 } } as PlannedItem);
  business.dailyWorkouts[id] = { exercises, rounds };
  return id;
};

/**
 * Finds a field by its whole label, such as "Test lunge, Set 1, Reps". Sets count from 1, and
 * circuit workouts say "Round" instead of "Set".
 */
const input = (page: Page, name: string, set: number, title = 'Reps', word = 'Set') =>
  page.getByLabel(`${name}, ${word} ${set}, ${title}`, { exact: true });
const press = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last().click();
/**
 * Polls until the first fields hold these values, in order. Only as many sets are read as there
 * are values, so a surplus set goes unnoticed. An empty string stands for an empty field: ['',
 * '10', '8'] is compared as ",10,8".
 */
const shows = (page: Page, name: string, values: string[], title?: string) =>
  until(async () => {
    const all = await Promise.all(values.map((_, index) => input(page, name, index + 1, title).inputValue()));
    return all.join() === values.join();
  }, `${name} shows ${values}`);

/**
 * The workout has to be planned before this call. The hints are skipped before the workout is
 * opened, and the pattern accepts either wording of the start button.
 */
const start = async ({ page, open }: Journey, id: number, account = 'fullClient') => {
  await open(account);
  await untilHome(page);
  await skipHints(page, CLARA);
  await send(page, openDailyWorkout({ id }));
  await press(page, /^start (now|workout)$/i);
};

/** Saves the workout, and returns the request's body. */
const save = async ({ page, sandbox }: Journey): Promise<DailyWorkout<number | null>> => {
  await putKeyboardAway(page);
  await page.getByText('Save', { exact: true }).filter({ visible: true }).first().click();
  await page.getByText('Done', { exact: true }).filter({ visible: true }).last().click();
  // Saving is asynchronous, so the request log is polled. The first matching request is returned,
  // which means that a second call in the same test would get the body of the first save again.
  const sent = () => sandbox.requests.filter(({ path }) => path === dailyWorkoutPaths.set);
  await until(() => sent().length, 'the workout is saved');
  return (sent()[0].body as { dailyWorkouts: DailyWorkout<number | null>[] }).dailyWorkouts[0];
};
/**
 * Gives one list per exercise with one entry per set, where null is a set without a value.
 */
const repsOf = ({ exercises }: DailyWorkout<number | null>) =>
  exercises?.map(({ stats }) => stats?.map(({ reps }) => reps));

test("auto-fill starts with the previous results, and doesn't change them", () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    // Yesterday's tracked workout provides the previous results. Today's has one stat with an id
    // but no reps, and a second exercise that has no history at all.
    const before = plan(it, [toEntry(lunge, results(7001, 12, 10, 8))], { date: daysAgo(1), status: 'tracked' });
    const id = plan(it, [toEntry(lunge, [{ id: 8001, setID: 1 }]), toEntry(dip)]);
    await start(it, id);
    // The previous results have to be on the screen before auto-fill is switched on, as they are
    // what it fills in.
    await page.getByText('12 reps').waitFor();
    await page.getByRole('switch').click();
    await shows(page, lunge.name, ['12', '10', '8']);

    // Focusing a filled field empties it for typing. Leaving it without typing brings the value
    // back, which is why set 1 shows 12 again once set 2 has the focus.
    await input(page, lunge.name, 1).click();
    await shows(page, lunge.name, ['', '10', '8']);
    await input(page, lunge.name, 2).click();
    await shows(page, lunge.name, ['12', '', '8']);
    // The 9 also replaces the 8 in set 3, because that value was only filled in and not typed. Set
    // 1 comes before the edited set and keeps its 12.
    await page.keyboard.type('9');
    await shows(page, lunge.name, ['12', '9', '9']);
    // A new set continues with the value of the set before it, here 9.
    await page.getByText('Add new set').first().click();
    await shows(page, lunge.name, ['12', '9', '9', '9']);

    // Save while an empty field still has the focus.
    await input(page, lunge.name, 1).click();
    const saved = await save(it);
    // Set 1 looks empty at this moment but is sent as 12. The exercise without previous results is
    // sent with null in its three sets, not with zeros.
    assert.deepEqual(repsOf(saved), [
      [12, 9, 9, 9],
      [null, null, null],
    ]);
    // Set 1 keeps the id it already had. The other sets are new and carry no id, so none of the
    // ids 7001 to 7003 leaks from the previous results into this workout.
    assert.deepEqual(
      saved.exercises?.[0].stats?.map((stat) => stat.id),
      [8001, undefined, undefined, undefined],
    );
    assert.deepEqual(sandbox.business.dailyWorkouts[before].exercises?.[0].stats, results(7001, 12, 10, 8));
    assert.deepEqual(errors, []);
  }));

test('supersets and circuits are entered set by set, and can have an additional round', () =>
  journey(async (it) => {
    const { page } = it;
    const id = plan(it, [toEntry(inGroup(lunge)), toEntry(inGroup(dip))]);
    await start(it, id);
    await page.getByText('Superset of 2 sets').waitFor();
    // One press adds a set to both exercises of the group, so there are six fields to fill.
    await press(page, 'Add new set');
    await page.getByText('Superset of 3 sets').waitFor();
    // The return key moves through the exercises of a set, then to the next set.
    await input(page, lunge.name, 1).click();
    // The focus alternates between the two exercises: 1 goes to the lunge and 2 to the dip in set
    // 1, then 3 and 4 go to set 2. The lunge therefore ends up with 1, 3, 5.
    for (const reps of ['1', '2', '3', '4', '5', '6']) {
      await page.keyboard.type(reps);
      await page.keyboard.press('Enter');
    }
    assert.deepEqual(repsOf(await save(it)), [
      [1, 3, 5],
      [2, 4, 6],
    ]);
  }));

test('a circuit workout can get an additional round in all its exercises', () =>
  journey(async (it) => {
    const { page } = it;
    // In a circuit workout the rounds decide how many fields an exercise has. Both exercises are
    // defined with 3 sets, yet each is saved with 2 values after one round is added to the first.
    const id = plan(it, [toEntry(lunge), toEntry(dip)], { type: 'workoutCircuit', rounds: 1 });
    await start(it, id);
    await page.getByText('Perform as a circuit workout of 1 round').waitFor();
    await input(page, dip.name, 1, 'Reps', 'Round').fill('7');
    await press(page, 'Add new round');
    // Save while the field still has the focus.
    await input(page, dip.name, 2, 'Reps', 'Round').pressSequentially('5.5');
    const saved = await save(it);
    assert.equal(saved.rounds, 2);
    assert.deepEqual(repsOf(saved), [
      [null, null],
      [7, 6],
    ]);
  }));

test('the return key moves through a workout of 30 exercises', () =>
  journey(async (it) => {
    const { page } = it;
    const many = Array.from({ length: 30 }, (_, index) => exercise(99_100 + index, `Exercise ${index + 1}`));
    await start(
      it,
      plan(
        it,
        many.map((def) => toEntry(def)),
      ),
    );
    await input(page, 'Exercise 1', 1).click();
    // Gives the label of the focused field. When no field has the focus, the body is the active
    // element, and as it has no label the result is null.
    const held = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
    for (const { name } of many) {
      for (const set of [1, 2, 3]) {
        // Without this wait, a key could still land in the previous field, since the focus moves
        // some time after Enter. The loops cover 30 exercises of 3 sets, so 90 fields.
        await until(async () => (await held()) === `${name}, Set ${set}, Reps`, `${name}, set ${set} has the focus`);
        await page.keyboard.type('5');
        await page.keyboard.press('Enter');
      }
    }
    await until(async () => (await held()) === null, 'the last one lets the keyboard go');
    assert.deepEqual(
      repsOf(await save(it)),
      many.map(() => [5, 5, 5]),
    );
  }));

test('rowing distances are entered in whole metres, and sent in miles', () =>
  journey(async (it) => {
    const { page } = it;
    const rowing = exercise(CardioTypes.rowing, 'Rowing', { recordType: 'cardio', sets: 1 });
    await start(it, plan(it, [toEntry(rowing)]));
    const distance = input(page, 'Rowing', 1, 'Distance');
    await distance.click();
    // Each entry is the text expected after one more key: for '1005' only the '5' is typed.
    // Reading the field every time shows that it isn't reformatted halfway.
    for (const typed of ['1', '10', '100', '1005']) {
      await page.keyboard.type(typed.slice(-1));
      assert.equal(await distance.inputValue(), typed);
    }
    // Seconds above 59 are carried over: 90 shows 1 in the minutes, while the saved time is still
    // the full 90 seconds.
    await input(page, 'Rowing', 1, 'Sec').fill('90');
    assert.equal(await input(page, 'Rowing', 1, 'Min').inputValue(), '1');
    const [stat] = (await save(it)).exercises?.[0].stats ?? [];
    // A mile has 1609.344 metres, so 1005 metres are sent as about 0.6245 miles. Rounding removes
    // the error of converting back, and a missing distance counts as 0 and fails.
    assert.equal(Math.round((stat?.distance ?? 0) * 1609.344), 1005);
    assert.equal(stat?.time, 90);
  }));

test('in the redesigned look, cardio among other exercises keeps its rest and its speed', () =>
  journey(async (it) => {
    const { page } = it;
    const running = exercise(CardioTypes.running, 'Running', { recordType: 'cardio', sets: 2, restTime: 45 });
    // The look is passed along with the account, as another parameter of the address that is
    // opened.
    await start(it, plan(it, [toEntry(running)]), 'fullClient&look=redesigned');
    await input(page, 'Running', 1, 'Speed').fill('7.5');
    await input(page, 'Running', 2, 'Speed').fill('8');
    // These clicks are also the check of the rest time: each waits for its element and fails if
    // the rest row or the running timer never appears.
    await page.getByText('Rest between each set').click();
    await page.getByLabel('Stop the timer').click();
    await save(it);
    await page.getByText('Share', { exact: true }).waitFor();
    await page.getByLabel('Close', { exact: true }).last().click();
    await page.getByText('7.5 mi/h').last().waitFor();
  }));

test('after a kill while a field has the focus, every value is restored', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    plan(it, [toEntry(lunge, results(7001, 12, 10, 8))], { date: daysAgo(1), status: 'tracked' });
    await start(it, plan(it, [toEntry(lunge)]));
    await page.getByText('12 reps').waitFor();
    await page.getByRole('switch').click();
    await input(page, lunge.name, 3).fill('7');
    // Leaves the app in the hardest state to restore: a typed 7 in set 3, a filled-in 10 in set 2,
    // and a focused set 1 that shows nothing although its value is 12.
    await input(page, lunge.name, 1).click();
    await shows(page, lunge.name, ['', '10', '7']);
    // The kill must come after this, or the latest values might not have reached the storage yet.
    await untilStored(page);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    // The 12 is back although the field was empty at the time of the kill, so the hidden value was
    // stored and not the displayed one.
    await shows(next, lunge.name, ['12', '10', '7']);
  }));
