/*
 * Drives the workout builder in a browser and compares three views of the same workout: the
 * screen, the app's store and the data that reaches the sandbox. Most tests sign in through enter,
 * start an empty workout with build and fill it with add, and then change single values through
 * the row locators. Until a save, the rows exist only in the app, where rowsOf reads them; after
 * it, kept and dayOf find the result in the sandbox, and show turns it into short lines to
 * compare. Saves run in the background, so the tests poll for their result before they check it.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { WorkoutExercise } from '@/common/workouts/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { editWorkout, workoutBuilderAddWorkoutDef } from '@/feature/training/workoutBuilder/actions';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  onPhone,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { fingerOf, glide, middleOf, restingMiddleOf } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const TRAINER = people.trainer.profile.id;
/** A phase of Clara's program. */
const PHASE = 601;

/**
 * Takes the last visible match, so a sheet that is rendered after the screen wins over the same
 * words in the screen itself.
 */
const press = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().click();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const save = (page: Page) => button(page, 'Save');

/** Signs in as a trainer and switches to Clara's account. */
const enter = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
  // The hints are skipped for both accounts, since the trainer goes on to work inside Clara's.
  await skipHints(page, TRAINER, CLARA);
  // The session must be Clara's before the navigation is reset to its main screen. The Profile tab
  // then shows that the switch is done, and other tests wait for the same tab to know that the
  // builder has closed.
  await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
  await page.getByRole('tab', { name: 'Profile' }).waitFor();
};

/** Adds exercises from the library, each with its own search. */
const add = async (page: Page, ...names: string[]) => {
  await button(page, 'Exercise').click();
  // Filling replaces the previous search, while the exercises already checked stay selected. They
  // are added together with Done, in the order of the names.
  for (const name of names) {
    await page.getByLabel('Search for an exercise').fill(name);
    await page.getByRole('checkbox', { name, exact: true }).click();
  }
  await press(page, 'Done');
  // This button belongs to the builder, so its return means that the picker has closed.
  await button(page, 'Exercise').waitFor();
};

const choose = (page: Page, name: string) =>
  page.getByRole('checkbox', { name: `Select ${name}`, exact: true }).click();
/** Returns the button of a value, in the row of an exercise or in the header of a group. */
const valueIn = (page: Page, row: string, value: string) => {
  // Every div around the row's text matches, up to the whole list. Of those that also contain the
  // wanted button, the last in document order is the innermost, which is the row itself. Without
  // that step, an equal value such as "3 sets" in another row could be found.
  const wanted = page.getByRole('button', { name: value, exact: true });
  const rows = page.locator('div').filter({ has: page.getByText(row, { exact: true }) });
  return rows.filter({ has: wanted }).last().getByRole('button', { name: value, exact: true });
};

/** Returns the rows in their order, for example "Push-Up" or "[Dips, Plank]". */
const rowsOf = (page: Page) =>
  page.evaluate(() =>
    quillmoorStore.getState().workoutBuilder.workout.data.map((row) => {
      if (row.type !== 'superset') return row.exercise.name;
      return `[${row.exercises.map(({ exercise }) => exercise.name).join(', ')}]`;
    }),
  );

/**
 * Gives one line per exercise, with its name, sets, rest, target, group and side. Empty and zero
 * parts are left out, so "Push-Up 2 superset 1" has 2 sets and no rest of its own. A Rest row
 * shows its interval instead, as in "Rest 90".
 */
const show = (exercises: WorkoutExercise[] = []) =>
  exercises.map(({ def: { name, sets, restTime, target, superSetID, supersetType, intervalTime, side } }) =>
    [name, sets, name === 'Rest' ? intervalTime : restTime, target, superSetID && `${supersetType} ${superSetID}`, side]
      .filter(Boolean)
      .join(' '),
  );

/**
 * Opens the builder by an action instead of through the menus. It doesn't wait for the builder to
 * appear, so the next step has to.
 */
const build = (it: Journey, name: string, type: 'workoutRegular' | 'workoutCircuit' | 'workoutInterval') =>
  send(it.page, workoutBuilderAddWorkoutDef({ type, name, trainingPlanID: PHASE }));
/**
 * Returns all workouts with exactly this name, so that a workout saved twice is noticed.
 */
const kept = ({ sandbox }: Journey, name: string) =>
  [...sandbox.business.workoutDefs.values()].filter((workout) => workout.name === name);

onPhone('on a slow phone, "Done" and "Cancel" close only the exercise picker', () =>
  journey(async (it) => {
    const { context, page } = it;
    // An init script runs before the page's own scripts in each document that is loaded later, so
    // it has to be added before enter opens the app.
    await context.addInitScript(() => {
      globalThis.scriptsLate = 200;
    });
    await enter(it);
    await build(it, 'Pull and press', 'workoutRegular');
    await add(page, 'Push-Up');
    await button(page, 'Exercise').click();
    await page.getByLabel('Search for an exercise').fill('row');
    await rest(page, 1000);
    // Both places are measured while the picker is open. The second tap comes when Done may
    // already have closed it, and it must then hit nothing in the builder below.
    const places = [await middleOf(button(page, 'Done')), await middleOf(button(page, 'Cancel'))];
    for (const { x, y } of places) {
      // Taps a point and not a locator, because a locator would wait for its button to come back
      // instead of touching whatever is there now.
      await page.touchscreen.tap(x, y);
      await rest(page, 100);
    }
    await rest(page, 1500);
    // The search for "row" had no exercise checked, so the builder must be unchanged and still
    // open.
    assert.deepEqual(await rowsOf(page), ['Push-Up']);
    await button(page, 'Exercise').waitFor({ timeout: 5000 });
  }),
);

test('a trainer builds a workout, and the phase contains it unchanged', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // On a small screen the list is longer than the visible part, which the drag below needs in
    // order to scroll.
    await page.setViewportSize({ width: 360, height: 640 });
    await enter(it);
    await build(it, 'Pull and press', 'workoutRegular');
    await add(page, 'Goblet Squat', 'Push-Up', 'Barbell Bent-Over Row', 'Leg Press', 'Hamstring Stretch');

    await valueIn(page, 'Goblet Squat', '3 sets').click();
    // One step up from the 3 sets of the row gives the 4 that are expected in the saved workout.
    await button(page, 'More').click();
    await press(page, 'Save');
    await valueIn(page, 'Goblet Squat', 'Set target').click();
    await page.getByLabel('Text target').fill('8 reps at 20 kg');
    // Going back with an unsaved target asks first. Cancel returns to the editor with the text
    // intact, and only then does Save apply it.
    await page.goBack();
    await press(page, 'Cancel');
    await press(page, 'Save');
    await valueIn(page, 'Goblet Squat', '8 reps at 20 kg').waitFor();
    // The choice of 2 minutes is shown as "2m" in the row and saved as 120 seconds.
    await valueIn(page, 'Leg Press', 'Rest: 90s').click();
    await press(page, '2 m');
    await valueIn(page, 'Leg Press', 'Rest: 2m').waitFor();

    await choose(page, 'Push-Up');
    // A superset needs more than one exercise, so the button may only work after the second
    // selection.
    assert.ok(await button(page, 'Superset').isDisabled());
    await choose(page, 'Barbell Bent-Over Row');
    await button(page, 'Superset').click();
    await button(page, 'Rest').click();
    // The sets belong to the group as a whole. One step down from 3 gives both exercises 2 sets.
    await valueIn(page, 'Superset of', '3 sets').click();
    await button(page, 'Fewer').click();
    await press(page, 'Save');

    // Drag the whole group by its handle to the end of the list, which scrolls.
    const finger = await fingerOf(it);
    // The label contains the number of sets, so it matches only after the change from 3 to 2.
    const handle = page.getByLabel('Move Superset of 2 sets');
    // Wait for the closing animation of the previous sheet.
    await handle.click({ trial: true });
    const from = await restingMiddleOf(handle);
    await finger.down(from);
    // Moves the finger to 70 pixels above the lower edge of the screen, where holding it makes the
    // list scroll.
    await glide(it, finger, from, { x: from.x, y: 570 });
    // The Rest row is the last one before the move, so its appearance shows that the list has
    // scrolled. The finger stays down for another second to let the list reach its end.
    await until(() => page.getByText('Rest for 90s').isVisible());
    await page.waitForTimeout(1000);
    await finger.up();
    // A name that starts with a bracket is a group, so this waits until the superset is the last
    // row.
    await until(async () => (await rowsOf(page)).at(-1)?.startsWith('['));

    await button(page, 'Add instructions').click();
    await page.getByPlaceholder(/What should the client know/).fill('Warm up first.');
    await press(page, 'Save');
    await page.getByText('Warm up first.').waitFor();

    // The delay keeps the save pending during the double click and the step back. Neither may
    // cause a second workout or a question about discarding.
    sandbox.faults.delay = { [planWorkoutPaths.addWorkout]: 1500 };
    await save(page).dblclick();
    await page.goBack();
    await page.getByRole('tab', { name: 'Profile' }).waitFor();
    // The builder has already closed here, so a question would have had its chance to appear.
    assert.equal(await page.getByText('Discard this workout?').count(), 0);

    await until(() => kept(it, 'Pull and press').length > 0);
    await untilQuiet(it);
    const workouts = kept(it, 'Pull and press');
    assert.equal(workouts.length, 1);
    const [{ id, planIDs, instructions, exercises }] = workouts;
    assert.deepEqual([planIDs, instructions], [[PHASE], 'Warm up first.']);
    // The group is at the end, after the Rest row. Both of its exercises have 2 sets, but only the
    // last one has a rest of 90 seconds, so the client rests after each round and not between the
    // two exercises.
    assert.deepEqual(show(exercises), [
      'Goblet Squat 4 90 8 reps at 20 kg',
      'Leg Press 3 120',
      'Hamstring Stretch 1',
      'Rest 90',
      'Push-Up 2 superset 1',
      'Barbell Bent-Over Row 2 90 superset 1',
    ]);

    // The workout is opened again from the phase, to show that the app can read back what it has
    // saved.
    const opened = { planId: PHASE, userProgramID: null, messageID: null, qlUsageInfo: null };
    await send(page, openWorkoutDef({ id, mode: 'NORMAL', from: 'FROM_PLAN', ...opened }));
    await page.getByText('Superset of 2 sets').waitFor();
    await page.getByText(/4 sets x 8 reps at 20 kg/).waitFor();
    assert.deepEqual(it.errors, []);
  }));

test('after a kill during the building of a workout, the workout, the open editor and the selection are restored', () =>
  journey(async (it) => {
    await enter(it);
    await build(it, 'Storm', 'workoutCircuit');
    await add(it.page, 'Burpee', 'Front Plank');
    // Opens the editor for the rounds and waits for it, so that the kill happens while it is open.
    await press(it.page, '3 rounds');
    await button(it.page, 'More').waitFor();

    /** Closes the page without any event. */
    const kill = async () => {
      // The state must be stored before the page closes. The new page belongs to the same context
      // and so shares its storage. It also replaces it.page, which is why this test reads it.page
      // each time and doesn't keep the page in a variable.
      await untilStored(it.page);
      await it.page.close();
      it.page = await it.context.newPage();
      await it.page.goto(it.sandbox.url);
    };
    await kill();
    // Pressed without opening the editor again, so it works only if the editor came back by
    // itself. One more than 3 rounds gives 4.
    await button(it.page, 'More').click();
    await press(it.page, 'Save');
    await it.page
      .getByTestId(/circuit_rounds/)
      .getByText('4 rounds')
      .waitFor();
    assert.deepEqual(await rowsOf(it.page), ['Burpee', 'Front Plank']);

    await button(it.page, 'Exercise').click();
    await it.page.getByLabel('Search for an exercise').fill('Jumping');
    // Checked but not confirmed with Done, so the next kill hits an exercise that is only selected
    // in the picker.
    await it.page.getByRole('checkbox', { name: 'Jumping Jacks' }).click();
    await kill();
    await it.page.getByText('1. Jumping Jacks').waitFor();
    await press(it.page, 'Done');

    await it.page.getByLabel('Move Jumping Jacks').focus();
    // Jumping Jacks starts as the third row. Two steps up bring it to the top, the third has no
    // effect there, and one step down leaves it second, between Burpee and Front Plank.
    for (const key of ['ArrowUp', 'ArrowUp', 'ArrowUp', 'ArrowDown']) {
      await it.page.keyboard.press(key);
      // The next key moves the row from its rendered position.
      await rest(it.page, 300);
    }

    // After a rejected save, the workout is unchanged and can be saved again.
    const { faults } = it.sandbox;
    // Only the first save is refused, so the second one below goes through without a change to the
    // faults.
    faults.refuse = { [planWorkoutPaths.addWorkout]: { status: 500, times: 1 } };
    await save(it.page).click();
    await it.page.getByText('Unable to save').waitFor();
    await press(it.page, 'OK');
    assert.deepEqual(await rowsOf(it.page), ['Burpee', 'Jumping Jacks', 'Front Plank']);
    await save(it.page).click();
    await it.page.getByRole('tab', { name: 'Profile' }).waitFor();
    const [workout] = kept(it, 'Storm');
    // Both changes that went through a kill must be in the saved workout: the 4 rounds and the
    // third exercise.
    assert.deepEqual([workout.rounds, workout.exercises?.length], [4, 3]);

    // A taken name is rejected before the building starts.
    await build(it, 'storm ', 'workoutCircuit');
    // The new name differs from "Storm" only by its case and a space at the end, so neither may
    // count as a difference.
    await it.page.getByText(/already contains a workout with the same name/).waitFor();
  }));

test('unsaved instructions are kept with their workout while another one is being built', () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it);
    await build(it, 'Storm', 'workoutRegular');
    await add(page, 'Push-Up');
    await button(page, 'Add instructions').click();
    // A locator is evaluated at each use. The same constant therefore finds the field again after
    // the other workout has been built and discarded.
    const instructions = page.getByPlaceholder(/What should the client know/).filter({ visible: true });
    // The text is left in the open editor without a save, and then another workout is started over
    // it.
    await instructions.fill('Warm up first, and');
    await build(it, 'Calm', 'workoutRegular');
    await button(page, 'Add instructions').waitFor();
    await rest(page, 1500);
    await button(page, 'Close').click();
    // Discards only the workout named Calm, which was opened last.
    await press(page, 'Discard');
    await page.getByRole('tab', { name: 'Profile' }).waitFor();

    // Starting a workout with the same name again must bring back the unsaved one with its
    // exercise, and not an empty one.
    await build(it, 'Storm', 'workoutRegular');
    // The editor for the instructions must be open again, since nothing here has opened it. Its
    // text is polled because it may appear a moment after the builder.
    await until(async () => (await instructions.inputValue()) === 'Warm up first, and');
    await press(page, 'Save');
    await page.getByText('Warm up first, and').waitFor();
    assert.deepEqual(await rowsOf(page), ['Push-Up']);
  }));

mainWay('a client builds a workout, and it is scheduled for today', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    await open('fullClient');
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
    await skipHints(page, CLARA);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    for (const choice of ['Workout', 'Build new workout', 'Interval']) await press(page, choice);
    await add(page, 'Running', 'Hamstring Stretch');
    // Changes the interval of Running from 60 seconds to 5 minutes. The target of 4 minutes set
    // below is a separate value and must not replace it.
    await valueIn(page, 'Running', '60s').click();
    await press(page, '5 m');
    await valueIn(page, 'Running', 'Set target').click();
    await press(page, 'Time');
    await page.getByLabel('Minutes', { exact: true }).fill('4');
    await press(page, 'Save');
    await valueIn(page, 'Running', '4m').waitFor();
    await save(page).click();

    // The Save button disappears when the builder closes, which happens after the save.
    await until(async () => !(await save(page).count()));
    await send(page, resetTo('Main'));
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByText('Workout of the day').filter({ visible: true }).first().waitFor();
    // The test never enters a name, so the workout is found by the title that the builder gives
    // it. The list must contain it once, and for today.
    const made = planOf(sandbox.business, CLARA).filter(({ title }) => title === 'Workout of the day');
    assert.deepEqual(
      made.map(({ date, status }) => [date, status]),
      [[getAPIFormattedDate(dayjs()), 'scheduled']],
    );
    const { exercises } = dayOf(sandbox.business, CLARA, made[0]);
    // The stretch was added once but is saved as one exercise for each side.
    assert.deepEqual(show(exercises), ['Running 1 4m', 'Hamstring Stretch 1 left', 'Hamstring Stretch 1 right']);
    // Checked apart from the lines above, because show prints an interval only for Rest rows: 5 *
    // 60 = 300 seconds.
    assert.equal(exercises?.[0].def.intervalTime, 300);
  }),
);

test("a change to a scheduled workout applies only to that day, or also to the workout's definition", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    await enter(it);
    // The detail is required because it contains the number of the definition that the day was
    // made from.
    const isOfDefinition = (item: ReturnType<typeof planOf>[number]) =>
      item.type === 'workoutRegular' && item.status === 'scheduled' && Boolean(item.detail);
    const item = planOf(business, CLARA).find(isOfDefinition);
    assert.ok(item);
    const { workoutID } = item.detail as { workoutID: number };
    const countOf = (exercises?: WorkoutExercise[]) => exercises?.length ?? 0;
    // Counts the exercises of the day and of its definition, in this order, anew at each call. The
    // expected values below rely on both being equal at the start.
    const counts = () => [
      countOf(dayOf(business, CLARA, item).exercises),
      countOf(business.workoutDefs.get(workoutID)?.exercises),
    ];
    const [before] = counts();

    // The order of the modes matters, because the second round builds on the first. Starting from
    // 5 exercises, the first gives 6 for the day and 5 for the definition. The second gives 7 for
    // both, so the definition also takes over the Rest that was added only to the day.
    for (const mode of ['saveDailyWorkout', 'saveDailyAndDef'] as const) {
      await send(page, editWorkout({ workoutId: Number(item.id), mode }));
      await button(page, 'Rest').click();
      // In the meantime, the client completes the workout.
      const [done] = dayOf(business, CLARA, item).exercises ?? [];
      // Changes the sandbox's own objects while the editor is open with older data. The save that
      // follows must add the Rest without losing these results or setting the status back.
      done.stats = [{ setID: 1, reps: 12 }];
      item.status = 'tracked';
      await save(page).click();
      await until(async () => !(await save(page).count()));
      // Waits for more than the count before this round: above 5 in the first round and above 6 in
      // the second, if the day began with 5.
      await until(() => counts()[0] > before + Number(mode === 'saveDailyAndDef'));
      assert.deepEqual(counts(), mode === 'saveDailyWorkout' ? [before + 1, before] : [before + 2, before + 2]);
      assert.equal(dayOf(business, CLARA, item).exercises?.[0].stats?.[0].reps, 12);
      assert.equal(item.status, 'tracked');
    }

    // Leaving without saving changes nothing.
    await send(page, editWorkout({ workoutId: Number(item.id), mode: 'saveDailyWorkout' }));
    await button(page, 'Rest').click();
    await page.goBack();
    // Cancel keeps the builder open with its change, so the second step back has to ask again.
    await press(page, 'Cancel');
    // A repeated question within a few milliseconds is ignored.
    await rest(page, 100);
    await page.goBack();
    await press(page, 'Discard');
    await page.getByRole('tab', { name: 'Profile' }).waitFor();
    // The Rest added last was discarded, so only the two saved ones count.
    assert.equal(counts()[0], before + 2);
  }));
