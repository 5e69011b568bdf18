// About: workoutTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome } from './journey';
import { planToday } from './todaysWorkout';

// Enters workout results in the tracker as a client or a trainer, and compares the screen with the
// plan in the sandbox. `planToday` gives the workout as the same object that the sandbox changes,
// so the tests can read its new ID, status or date after a step. Most tests open it with
// `openDailyWorkout`, fill in a set and go through "SAVE" and "Done". Reloads, a lost connection,
// slow responses and refusals come in between, to show what is kept, sent again or put back.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate(dayjs());

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const shows = (page: Page, words: string) => text(page, words).waitFor();
/**
 * With `exact`, upper and lower case count: "SAVE" in the tracker is a different button from
 * "Save".
 */
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
/**
 * Takes the first match, unlike the helpers above. A pattern such as /Set 1, Reps/ can fit a field
 * of several exercises, and the first exercise is meant.
 */
const field = (page: Page, name: RegExp) => page.getByRole('textbox', { name }).filter({ visible: true }).first();

const enter = async ({ page, open }: Journey, who: 'fullClient' | 'trainer') => {
  await open(who);
  await untilHome(page);
  await skipHints(page, people[who].profile.id);
};
/**
 * The list of requests grows during the whole journey, so the number of saves includes those from
 * before a reload.
 */
const saves = ({ sandbox }: Journey) => sandbox.requests.filter(({ path }) => path.endsWith(dailyWorkoutPaths.set));

// Makes two tests from one body. They differ in whether the trainer switches into the client's
// session before opening the workout.
for (const isInSession of [false, true]) {
  test(`a trainer enters a client's results and deletes the workout, ${isInSession ? 'in' : 'outside'} the client's session`, () =>
    journey(async (it) => {
      const { page, sandbox, errors } = it;
      const item = planToday(it);
      // Saving gives `item` a new ID, so the old one is kept here for opening the workout and for
      // the comparison afterwards.
      const { id } = item;
      await enter(it, 'trainer');
      if (isInSession) await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
      await send(page, openDailyWorkout({ id, clientID: CLARA }));
      await press(page, 'START NOW');
      await field(page, /Set 1, Reps/).fill('1');
      await button(page, 'SAVE').click();
      await shows(page, 'How hard was your workout?');
      await button(page, 'Done').click();
      await page.getByText(/workouts completed$/).waitFor();
      await button(page, 'Close').click();

      // The program's workout has got a new id as Clara's own, and the tracker uses it.
      assert.notEqual(item.id, id);
      assert.equal(item.status, 'tracked');
      // An exercise without reps in its first set adds nothing to the list. So [1] means that
      // exactly one exercise has such a value, and that it is the one typed above.
      const reps = dayOf(sandbox.business, CLARA, item).exercises?.flatMap(({ stats = [] }) => stats[0]?.reps ?? []);
      assert.deepEqual(reps, [1]);
      await button(page, 'More').click();
      await press(page, 'Edit tracked stats');
      assert.equal(await field(page, /Set 1, Reps/).inputValue(), '1');

      await button(page, 'More').click();
      await press(page, 'Delete');
      await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
      // `includes` compares the object itself, so the check works although the ID has changed
      // since the start.
      await until(() => !planOf(sandbox.business, CLARA).includes(item));
      // Deleting also has to clear the page's own state: no workout left in `edit`, and no route
      // of the workflow that could bring it back.
      const isForgotten = () =>
        page.evaluate(() => {
          const { workout, workflowState } = quillmoorStore.getState();
          return !Object.keys(workout.edit).length && !workflowState.route.allKeys.length;
        });
      await until(isForgotten);
      assert.deepEqual(errors, []);
    }));
}

test("a client's entries are restored after a lost connection and a restart, and are saved once", () =>
  journey(async (it) => {
    const { page, context } = it;
    const { id } = planToday(it);
    await enter(it, 'fullClient');
    await send(page, openDailyWorkout({ id }));
    await press(page, 'START NOW');
    await field(page, /Set 1, Reps/).fill('9');
    // The connection is cut after the value is typed and before "SAVE", so the entry exists on the
    // device alone.
    await context.setOffline(true);
    await button(page, 'SAVE').click();
    await page.getByRole('alertdialog', { name: /Unable to save. Please check your internet connection/ }).waitFor();
    await context.setOffline(false);
    // The failed attempt must not have reached the server. This also makes the count of 1 further
    // down belong to the second attempt.
    assert.equal(saves(it).length, 0);

    // A reload stands for a restart. The test doesn't open the workout again: the tracker has to
    // come back by itself, with the 9 from the device, since no save was sent.
    await page.reload();
    await field(page, /Set 1, Reps/).waitFor();
    assert.equal(await field(page, /Set 1, Reps/).inputValue(), '9');
    await button(page, 'SAVE').click();
    // Two quick clicks could start two saves. The count below allows one.
    await button(page, 'Done').dblclick();
    await page.getByText(/workouts completed$/).waitFor();
    assert.equal(saves(it).length, 1);
    // After a restart the workout doesn't open again.
    await page.reload();
    await page.getByRole('tab').first().waitFor();
  }));

test('after a kill before the response to a save, the app saves the same workout again', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const item = planToday(it);
    await enter(it, 'fullClient');
    await send(page, openDailyWorkout({ id: item.id }));
    await press(page, 'START NOW');
    await field(page, /Set 1, Reps/).fill('1');
    await button(page, 'SAVE').click();
    // Set after "SAVE" and before "Done", because "Done" sends the request whose response must
    // come too late.
    sandbox.faults.delay = { [dailyWorkoutPaths.set]: 1500 };
    await button(page, 'Done').click();
    // Waiting 700 ms gives the request time to leave, but is well below the delay of 1500 ms. So
    // the page is gone before the response arrives.
    await page.waitForTimeout(700);
    await page.reload();
    // The workout counts as tracked in the sandbox, while the reloaded app has had no response
    // that says so.
    await until(() => item.status === 'tracked');

    // Nothing was opened or typed after the reload, so the tracker has returned to the question
    // with "Done". This press saves the workout a second time.
    await button(page, 'Done').click();
    await page.getByText(/workouts completed$/).waitFor();
    await button(page, 'Close').click();
    await button(page, 'More').click();
    await press(page, 'Edit tracked stats');
    assert.equal(await field(page, /Set 1, Reps/).inputValue(), '1');
    // If the second save had created another workout, the list for today and this type would have
    // two entries instead of `item` alone.
    const workouts = planOf(sandbox.business, CLARA).filter(({ date, type }) => date === today && type === item.type);
    assert.deepEqual(workouts, [item]);
  }));

mainWay("a client can move and delete their own workout, but not the trainer's", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // The second argument asks for a workout of Clara's own. The call without it, near the end,
    // gives one that her trainer scheduled.
    const item = planToday(it, CLARA);
    const tomorrow = dayjs().add(1, 'day');
    const move = async () => {
      await button(page, 'More').click();
      await press(page, 'Move');
      // The space before the date keeps days apart: " 5 March 2025" doesn't match within "15 March
      // 2025".
      await page.getByLabel(new RegExp(` ${tomorrow.format('D MMMM YYYY')}`)).click();
      // "Move" is pressed twice, first as the option in the menu and then to confirm the chosen
      // day.
      await press(page, 'Move');
    };
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await send(page, openDailyWorkout({ id: item.id }));
    await shows(page, 'START NOW');

    // The status is 200 and the refusal is in the code, so a successful status alone must not
    // count as a move. It applies once, and the second `move` goes through.
    sandbox.faults.refuse[dailyWorkoutPaths.set] = { status: 200, code: 403, times: 1 };
    await move();
    await page.getByRole('alertdialog').getByRole('button').click();
    // The refused move has to be taken back on the screen before it is tried again.
    await shows(page, 'Today');
    await move();
    await shows(page, 'Tomorrow');
    assert.equal(item.date, getAPIFormattedDate(tomorrow));

    // The first deletion is refused and the second one succeeds, with the same steps in `remove`.
    sandbox.faults.refuse[dailyWorkoutPaths.delete] = { status: 406, times: 1 };
    const remove = async () => {
      await button(page, 'More').click();
      await press(page, 'Delete');
      await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
    };
    await remove();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    // After the refusal the workout has to be on the page again. It is then opened anew, as the
    // first attempt has left the tracker.
    await page
      .getByLabel(new RegExp(item.title ?? ''))
      .first()
      .waitFor();
    await send(page, openDailyWorkout({ id: item.id }));
    await remove();
    await until(() => !planOf(sandbox.business, CLARA).includes(item));

    // Clara's own workout is deleted by now, so this is the trainer's. The menu still has
    // "Delete", but disabled and with the reason.
    const others = planToday(it);
    await send(page, openDailyWorkout({ id: others.id }));
    await shows(page, 'START NOW');
    await button(page, 'More').click();
    await shows(page, "Scheduled by your trainer. Can't delete.");
    assert.ok(await button(page, 'Delete').isDisabled());
  }),
);

test('exercises can be replaced, added and created while a workout is being entered', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    const item = planToday(it, CLARA);
    const [first] = dayOf(sandbox.business, CLARA, item).exercises ?? [];
    // Replacing allows one choice, so the rows are radio buttons; adding allows several, with
    // checkboxes. "Done" is pressed after the last name, so earlier choices have to survive a new
    // search.
    const pick = async (role: 'radio' | 'checkbox', ...names: string[]) => {
      for (const name of names) {
        await page.getByLabel('Search for an exercise').fill(name);
        await page.getByRole(role, { name, exact: true }).click();
      }
      await press(page, 'Done');
    };
    // Reads the names in their current order from the entries being edited in the store, before
    // anything is saved. It gives an empty list if the workout isn't being edited.
    const read = () =>
      page.evaluate(
        (id) => quillmoorStore.getState().workout.edit[id]?.editable[0].exercises?.map(({ def }) => def.name) ?? [],
        item.id,
      );
    await enter(it, 'fullClient');
    await send(page, openDailyWorkout({ id: item.id }));
    await press(page, 'START NOW');
    await field(page, new RegExp(`^${first.def.name}, Set 1`)).fill('7');
    await button(page, `Options of ${first.def.name}`).click();
    await press(page, 'Substitute');
    await pick('radio', 'Air Squat');
    // The 7 was typed for the replaced exercise and has to carry over to its substitute.
    assert.equal(await field(page, /^Air Squat, Set 1/).inputValue(), '7');

    // Read after the replacement, so "Air Squat" is already in it. The new exercises are expected
    // behind these, in the order they were picked.
    const before = await read();
    await press(page, 'INSERT EXERCISE');
    await pick('checkbox', 'Front Plank', 'Push-Up');
    await until(async () => (await read()).join() === [...before, 'Front Plank', 'Push-Up'].join());

    await button(page, 'More').click();
    await press(page, 'Edit workout');
    await page.getByRole('checkbox', { name: 'Select Front Plank', exact: true }).click();
    await button(page, 'Delete').click();
    await press(page, 'Save');
    await until(async () => (await read()).join() === [...before, 'Push-Up'].join());
    // Editing the list of exercises must not lose the results that were already typed.
    assert.equal(await field(page, /^Air Squat, Set 1/).inputValue(), '7');

    await button(page, 'SAVE').click();
    await button(page, 'Done').click();
    await page.getByText(/workouts completed$/).waitFor();
    const kept = dayOf(sandbox.business, CLARA, item).exercises ?? [];
    // Checks both changes in the saved workout: the substitute in the first place and the added
    // exercise in the last.
    assert.deepEqual([kept[0].def.name, kept.at(-1)?.def.name], ['Air Squat', 'Push-Up']);
    assert.deepEqual(errors, []);
  }));
