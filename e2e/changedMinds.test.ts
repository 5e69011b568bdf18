// About: workoutTracker, workoutDef, workoutBuilder, intervalWorkout, cardio

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { getWorkoutDef } from '@/feature/training/workoutDef/actions';
import { openDailyWorkout, openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import {
  beyondStandIn,
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/** Clara's current phase, and one of its workouts. */
const PHASE = 602;
const BACK = 501;
/** Clara's thread with Tara, who has shared a workout in it. */
const THREAD = 5001;
const dayFromNow = (days: number) => getAPIFormattedDate(dayjs().add(days, 'day'));
/**
 * Fixed when the file loads. The tests compare dates with it as text and give it to the workouts
 * that they move.
 */
const today = dayFromNow(0);

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const shows = (page: Page, words: string) => text(page, words).waitFor();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
/**
 * Takes the first match, unlike the helpers above: the pattern also fits the same set of later
 * exercises, and the tests mean the one at the top.
 */
const field = (page: Page, name: RegExp) => page.getByRole('textbox', { name }).filter({ visible: true }).first();
const choose = async (page: Page, option: string) => {
  await button(page, 'More').click();
  await press(page, option);
};
/**
 * The test id ends with the date, and the $ keeps longer ids from matching.
 */
const day = (page: Page, days: number) => page.getByTestId(new RegExp(`day_${dayFromNow(days)}$`)).last();

/** The params with which a workout of a training phase opens. */
const ofPhase = {
  mode: MODES.NORMAL,
  from: FROM.FROM_PLAN,
  planId: PHASE,
  userProgramID: null,
  messageID: null,
  qlUsageInfo: null,
};
/**
 * Lists the days for which this one workout is scheduled. Sorting makes the result independent of
 * the order in the plan, and a duplicate would show up as a second entry. With no days, join()
 * gives an empty string.
 */
const plannedDays = ({ sandbox: { business } }: Journey) =>
  planOf(business, CLARA)
    .filter(({ status, detail }) => status === 'scheduled' && (detail as { workoutID?: number })?.workoutID === BACK)
    .map(({ date }) => date)
    .sort();

const enter = async ({ page, open }: Journey, who: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(who);
  await untilHome(page);
  await skipHints(page, people[who].profile.id);
};

mainWay('a workout scheduled only by starting it is kept after it was moved to another day or scheduled again', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    await enter(it);
    await send(page, openWorkoutDef({ ...ofPhase, id: BACK }));
    // Starting a workout from the phase puts it on today's schedule. That entry is only
    // provisional: it goes again when the screen closes, unless the client has made a decision
    // about it.
    await press(page, 'START NOW');
    await button(page, 'Cancel').click();
    await press(page, 'Discard');
    // Opening "Move" or "Edit workout" without a change doesn't schedule the workout.
    await choose(page, 'Move');
    // Cancelled without choosing a day, so this must not count as such a decision.
    await press(page, 'Cancel');
    await choose(page, 'Edit workout');
    await button(page, 'Rest').waitFor();
    // Wait until the menu has closed. A press beside it closes it.
    await rest(page, 1000);
    await button(page, 'Close').click();
    await press(page, 'Discard');
    // The editor and the workout below both have a Close button. Pressing again before the editor
    // has gone could hit the wrong one.
    await button(page, 'Rest').waitFor({ state: 'detached' });
    await button(page, 'Close').click();
    // Nothing is left on the schedule, as the start was discarded and neither visit changed
    // anything.
    await until(() => plannedDays(it).join() === '');

    // The same start and discard again, but this time followed by a real move, which has to keep
    // the entry.
    await send(page, openWorkoutDef({ ...ofPhase, id: BACK }));
    await press(page, 'START NOW');
    await button(page, 'Cancel').click();
    await press(page, 'Discard');
    await choose(page, 'Move');
    await day(page, 1).click();
    await press(page, 'Move');
    // Exactly one day may remain. If today's entry stayed beside the moved one, the text would
    // hold two dates.
    await until(() => plannedDays(it).join() === dayFromNow(1));
    await button(page, 'Close').click();

    // The message in which Tara shared a workout. Its id links the message to the copies in
    // Clara's plan.
    const shared = business.threads.get(THREAD)?.messages.find(({ workoutID }) => workoutID);
    // Gives the status of every entry that came from the shared message. Other entries yield an
    // empty list, which flatMap drops, so the length of the result is the number of copies.
    const copies = () =>
      planOf(business, CLARA).flatMap(({ id, status }) =>
        business.dailyWorkouts[id]?.messageID === shared?.id ? status : [],
      );
    await send(page, openMessengerThread(THREAD));
    await button(page, 'VIEW').click();
    await button(page, 'START NOW').click();
    await shows(page, 'Save');
    // A screen that has just opened can ignore presses for a moment, so the save waits.
    await rest(page, 1500);
    await press(page, 'Save');
    await button(page, 'Done').click();
    await page.getByText(/workouts completed$/).waitFor();
    await button(page, 'Close').click();
    // Reverting removes the results, so it asks for confirmation, but the entry itself must stay
    // in the plan.
    await choose(page, 'Revert to scheduled');
    await press(page, 'Discard');
    await shows(page, 'Scheduled');
    await button(page, 'Close').click();
    // Viewing the workout again changes nothing.
    await button(page, 'VIEW').click();
    await shows(page, 'Scheduled');
    await button(page, 'Close').click();
    await button(page, 'VIEW').waitFor();
    // Compares both workouts at once: the moved one is still only on tomorrow, and the shared one
    // has a single copy, scheduled again. A second view that made another copy would give two
    // statuses.
    assert.deepEqual([plannedDays(it), copies()], [[dayFromNow(1)], ['scheduled']]);
  }),
);

test("building, entering and discarding one workout doesn't affect another one in progress", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    await enter(it);
    // Both must lie after today, so that moving them doesn't touch anything already planned for
    // today.
    const [first, second] = planOf(business, CLARA).filter(
      ({ type, status, date }) => type === 'workoutRegular' && status === 'scheduled' && date > today,
    );
    // Changes the sandbox before either workout is opened, so the app loads them as today's
    // workouts, made by Clara herself.
    for (const item of [first, second]) Object.assign(item, { date: today, createdBy: { id: CLARA } });
    const namesOf = (item: typeof first) => dayOf(business, CLARA, item).exercises?.map(({ def }) => def.name) ?? [];
    const pick = async (name: string) => {
      await page.getByLabel('Search for an exercise').fill(name);
      await page.getByRole('checkbox', { name, exact: true }).click();
    };
    // Names are read from the sandbox when namesOf runs, so these two are kept before any exercise
    // is deleted.
    const [before] = namesOf(first);
    const [removed] = namesOf(second);

    await send(page, openDailyWorkout({ id: first.id }));
    await press(page, 'START NOW');
    // The 7 marks the first workout. Together with the rest timer and the open selection, it is
    // the state that the second workout must leave alone.
    await field(page, /Set 1/).fill('7');
    await page.getByTestId(/nav_bar_timer_view$/).click();
    // Long enough for the rest to be still running when the test returns to this workout.
    await press(page, '5 min');
    const clock = page.getByRole('timer').filter({ visible: true });
    await clock.waitFor();
    await press(page, 'INSERT EXERCISE');
    // Selected but not confirmed with Done, so the picker of the first workout holds a pending
    // choice when the second one opens.
    await pick('Good Morning');
    // Open the other workout in the same way as a notification.
    await send(page, openDailyWorkout({ id: second.id }));
    await shows(page, 'START NOW');
    // The count doesn't wait, so it follows the text that proves the second workout is in front.
    assert.equal(await clock.count(), 0, 'nobody rests in this one');
    await press(page, 'START NOW');
    await press(page, 'INSERT EXERCISE');
    await pick('Front Plank');
    await press(page, 'Done');
    await button(page, 'Options of Front Plank').waitFor();
    // Only the exercise chosen here was added. Good Morning would appear if the two pickers shared
    // their selection.
    assert.equal(await button(page, 'Options of Good Morning').count(), 0);
    await choose(page, 'Edit workout');
    await page.getByRole('checkbox', { name: `Select ${removed}`, exact: true }).click();
    await button(page, 'Delete').click();
    await press(page, 'Save');
    await button(page, `Options of ${namesOf(second)[1]}`).waitFor();
    // Checked after another exercise of the workout is visible, so the list has been drawn again
    // without the deleted one.
    assert.equal(await button(page, `Options of ${removed}`).count(), 0);

    await button(page, 'Add a comment').click();
    // Written while the workout is in progress, so it is part of what the discard below must drop.
    await page.getByPlaceholder('Type a comment').fill('Never mind');
    await button(page, 'Send').click();
    await button(page, 'Back').click();
    await button(page, '1 comment').waitFor();
    await button(page, 'Cancel').click();
    await press(page, 'Discard');
    // Completes the workout by another way after the discard. If the comment had survived
    // anywhere, this save would be the one to send it.
    await press(page, 'Mark as Complete');
    await button(page, 'SAVE').click();
    await button(page, 'Done').click();
    await page.getByText(/workouts completed$/).waitFor();
    await button(page, 'Close').click();
    await shows(page, 'Completed');
    // The comments are grouped in lists, so they are joined into one before the search.
    const said = Object.values(business.comments).flat();
    assert.equal(said.filter(({ text: words }) => words === 'Never mind').length, 0);
    await button(page, 'Close').click();

    // With the second workout closed, the first is in front again with its own exercise, the 7 and
    // the running rest.
    await button(page, `Options of ${before}`).waitFor();
    assert.equal(await field(page, /Set 1/).inputValue(), '7');
    await clock.waitFor();
  }));

test('the exercise picker still has its list after another workout was built over it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const [first, second] = planOf(sandbox.business, CLARA).filter(
      ({ type, status, date }) => type === 'workoutRegular' && status === 'scheduled' && date > today,
    );
    for (const item of [first, second]) Object.assign(item, { date: today, createdBy: { id: CLARA } });
    await send(page, openDailyWorkout({ id: first.id }));
    await press(page, 'START NOW');
    await press(page, 'INSERT EXERCISE');
    // Used both before and after the detour. Finding it again without a new search shows that the
    // picker kept its list.
    const squat = page.getByRole('checkbox', { name: 'Air Squat', exact: true });
    await squat.waitFor();
    // Opens on top of the picker, which stays below with its exercises loaded.
    await send(page, openDailyWorkout({ id: second.id }));
    await choose(page, 'Edit workout');
    // In the editor, checkboxes are called 'Select' and the exercise. In the picker they have the
    // name alone, so this can't match a row of the screen below.
    const row = page.getByRole('checkbox', { name: /^Select / }).first();
    await row.waitFor();
    // A new screen ignores presses for a moment.
    await rest(page, 1500);
    await button(page, 'Close').click();
    await press(page, 'Discard');
    // The editor must be gone before the next press, or Close could be pressed on the wrong
    // screen.
    await row.waitFor({ state: 'detached' });
    await button(page, 'Close').click();
    // Two screens were closed, and the picker of the first workout is in front once more. Its
    // choice must land in that workout.
    await squat.click();
    await press(page, 'Done');
    await button(page, 'Options of Air Squat').waitFor();
  }));

test("a trainer's changes to a phase, and removed days, affect only what the trainer has seen", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    await enter(it, 'trainer');
    // The detail is required because it holds the id of the workout in the phase, which the test
    // compares with today's copy.
    const [item, other] = planOf(business, CLARA).filter(
      ({ type, status, date, detail }) =>
        type === 'workoutRegular' && status === 'scheduled' && date > today && Boolean(detail),
    );
    Object.assign(item, { date: today, fromProgram: false });
    const { workoutID } = item.detail as { workoutID: number };
    // Adds up the sets and leaves out rests, so 3 sets, a rest and 4 sets give 7. An exercise
    // without a number of sets adds 0.
    const setsOf = (exercises: ReturnType<typeof dayOf>['exercises'] = []) =>
      exercises.reduce((sum, { def }) => sum + (def.recordType === 'rest' ? 0 : (def.sets ?? 0)), 0);
    // The total of the workout in the phase, taken before the edit. It serves as the measure for
    // both checks below.
    const before = setsOf(business.workoutDefs.get(workoutID)?.exercises);
    await send(page, openDailyWorkout({ id: item.id, clientID: CLARA }));
    await choose(page, 'Edit workout');
    await press(page, 'Edit in training phase');
    // A rest changes the workout in the phase but not its total, so any difference found later
    // must come from the added set.
    await button(page, 'Rest').click();
    await press(page, 'Save');
    await press(page, 'START NOW');
    // Belongs to today's training only, although the phase was edited just before.
    await press(page, 'Add new set');
    await button(page, 'SAVE').click();
    await button(page, 'Done').click();
    await page.getByText(/workouts completed$/).waitFor();
    await button(page, 'Close').click();
    await shows(page, 'Completed');
    // The set has reached today's workout, while the next line shows that the workout in the phase
    // still has its old total.
    assert.ok(setsOf(dayOf(business, CLARA, item).exercises) > before);
    assert.equal(setsOf(business.workoutDefs.get(workoutID)?.exercises), before);
    await button(page, 'Close').click();

    // The trainer goes on in Clara's account, where the phase can be scheduled for her.
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
    await send(page, openWorkoutDef({ ...ofPhase, id: BACK }));
    await press(page, 'Schedule');
    // Chosen but not saved. The colleague's change falls between this choice and the save.
    await day(page, 1).click();
    // In the meantime, a colleague schedules it for another day.
    Object.assign(other, { date: dayFromNow(3), fromProgram: false, detail: { ...other.detail, workoutID: BACK } });
    // Brings the current workout to the app while the choice of days is still open. The trainer
    // hasn't seen the colleague's day in that choice.
    await send(page, getWorkoutDef({ id: BACK, planId: PHASE }));
    await untilQuiet(it);
    await press(page, 'Save');
    // The save must add tomorrow and keep the day that the trainer didn't remove. Sending only the
    // chosen days as the full schedule would delete the colleague's entry.
    await until(() => plannedDays(it).join() === [dayFromNow(1), dayFromNow(3)].join());
    await shows(page, '2 Upcoming');
  }));

beyondStandIn('a workout that ends on the watch closes no other screen, and the next one starts separately', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      const [first, second] = planOf(sandbox.business, CLARA).filter(
        ({ type, status }) => type === 'workoutInterval' && status === 'scheduled',
      );
      // Goes past the first exercise. The button for the previous one is enabled only then, which
      // makes it a sign of progress that can be checked again later.
      const begin = async () => {
        await press(page, 'START NOW');
        await shows(page, 'GET READY');
        await button(page, 'Next exercise').click();
        await until(async () => !(await button(page, 'Previous exercise').isDisabled()));
      };
      await enter(it);
      await send(page, openDailyWorkout({ id: first.id }));
      await begin();
      // Covers the running workout with another screen, so the message from the watch arrives
      // while the workout isn't in front.
      await send(page, openMessengerThread(THREAD));
      await button(page, 'VIEW').waitFor();
      // The function runs inside the browser, where these names are globals of the page. Constants
      // of this test aren't available there.
      await page.evaluate(() => quillmoorWatch.say({ type: 'companionDiscard' }));
      // Waits until the store has no interval workout left. Only then does it mean something that
      // the thread is still open.
      await until(() =>
        page.evaluate(
          () => !Object.keys(quillmoorStore.getState().workflowState.byKey).some((key) => /interval/.test(key)),
        ),
      );
      await button(page, 'VIEW').waitFor();
      // Back on the workout that the watch has ended, which must offer a fresh start.
      await page.goBack();
      await begin();

      // The first workout is now in progress again while the second one opens over it.
      await send(page, openDailyWorkout({ id: second.id }));
      await begin();
      await button(page, 'Stop').click();
      // Stopping takes two confirmations in a row, both with the same word.
      await press(page, 'Discard');
      await press(page, 'Discard');
      await shows(page, 'START NOW');
      // Leaves time for the screens to change, so that each Close or start is pressed on the right
      // one.
      await rest(page, 1500);
      await button(page, 'Close').click();
      await rest(page, 1500);
      // The first workout is still paused where it was.
      await press(page, 'START NOW');
      await shows(page, 'Workout Paused');
      // An enabled button means that the workout is past its first exercise, so discarding the
      // second one hasn't reset it.
      assert.equal(await button(page, 'Previous exercise').isDisabled(), false);

      // Another kind of workout goes on top of the paused one, to check the same rule for
      // finishing instead of discarding.
      const other = planOf(sandbox.business, CLARA).findLast(({ type }) => type === 'workoutRegular');
      await send(page, openDailyWorkout({ id: other?.id ?? 0 }));
      await press(page, 'START NOW');
      await field(page, /Set 1/).waitFor();
      await send(page, openMessengerThread(THREAD));
      await button(page, 'VIEW').waitFor();
      await page.evaluate(() => quillmoorWatch.say({ type: 'companionFinish' }));
      // The edits are cleared when the workout has ended in the app, though its screen was below
      // the thread.
      await until(() => page.evaluate(() => !Object.keys(quillmoorStore.getState().workout.edit).length));
      await button(page, 'VIEW').waitFor();
      // One step back reaches the paused interval workout, so the finished workout no longer lies
      // between it and the thread.
      await page.goBack();
      await shows(page, 'Workout Paused');
    },
    { hasWatch: true },
  ),
);
