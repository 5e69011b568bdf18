// About: workoutLibrary, programs

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openImportWodScreen, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { programLibraryPaths } from '@/feature/training/programs/library/paths';
import { programPaths } from '@/feature/training/programs/paths';
import { workoutDefPaths } from '@/feature/training/workoutDef/paths';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

// Follows the import of library workouts into a client's training phase, from the plan tab to the
// copies in the sandbox business. The helpers sign in as the trainer, open Clara's plan and choose
// a source; a test then ticks rows, presses 'Import (n)' and compares the end of `phaseOf` with
// the names it expects. Several tests delay or refuse the copy request to gain time for a
// disturbance: another screen, a kill of the app, another client or a taken name. Since copies run
// one after the other in the order of selection, the last name in the phase shows that an import
// is complete.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * Another client, whom the trainer opens while Clara's import is still running.
 */
const JONAS = 102;
/** The current phase of Clara's own program. */
const CLARAS_PHASE = 702;
/**
 * The phase shown as 'Taper and race'. It differs from Clara's current one, so an import that
 * ignores the selected phase is noticed.
 */
const TAPER = 704;
/**
 * Both the label of the button that opens the source and the title of the screen, whose
 * disappearance `isClosed` waits for.
 */
const MASTER_WORKOUTS = 'Master Workouts';
const MASTER_PROGRAM = 'Master Program';

/**
 * More than one screen can be in the page at once, for example a chooser above an open import.
 * Hidden matches are dropped, and the last visible one is taken.
 */
const text = (page: Page, name: string) => page.getByText(name, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) => text(page, name).click();
/** The row also contains the workout's duration. */
const workout = (page: Page, name: string) =>
  page
    .getByRole('checkbox', { name: new RegExp(`^${name}`) })
    .filter({ visible: true })
    .last();

/**
 * Picks the field by the same rule as the rows, so with two choosers open the words go to the
 * visible one. `fill` replaces earlier words instead of adding to them.
 */
const search = (page: Page, words: string) =>
  page.getByPlaceholder('Search workouts').filter({ visible: true }).last().fill(words);

/** Signs in as a trainer, hides the hints, and opens Clara's plan tab. */
const enterClara = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
  // Hints are hidden for both ids, because the trainer is signed in but works on Clara's screens.
  await skipHints(page, CLARA, people.trainer.profile.id);
  // The action is sent straight to the app, which skips the way through the list of clients.
  await send(page, openSession(CLARA, OPEN_MODE.SWITCH_INTO));
  await page.getByRole('tab', { name: 'Plan', exact: true }).click();
};
const openImport = async (it: Journey, from: string) => {
  const { page } = it;
  await enterClara(it);
  await press(page, 'IMPORT');
  await press(page, from);
};
/**
 * Playwright counts an element as hidden when it is invisible and also when it is gone, so both
 * ways of closing a screen are accepted.
 */
const isClosed = (page: Page, title: string) => page.getByText(title, { exact: true }).waitFor({ state: 'hidden' });

/** Returns the names of the workouts in a phase, the oldest first. */
const phaseOf = ({ sandbox }: Journey, phase = CLARAS_PHASE) =>
  [...sandbox.business.workoutDefs.values()].filter(({ planIDs }) => planIDs.includes(phase)).map(({ name }) => name);

mainWay("workouts are copied to a client's phase in the order of their selection", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openImport(it, MASTER_WORKOUTS);
    await workout(page, 'Bodyweight basics').click();
    await workout(page, 'Arms, 10 min').click();
    const field = page.getByPlaceholder('Search workouts');
    await field.fill('stretch');
    await workout(page, 'Sunday stretch').click();
    await field.fill('');
    // The second click on this row takes it out of the selection, which leaves two workouts. It
    // also shows that a selection made before the search can still be changed after it.
    await workout(page, 'Arms, 10 min').click();
    // Leaving a large selection asks for a confirmation.
    await page.getByRole('button', { name: 'Back', exact: true }).last().click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
    // The delay keeps the first copy running while the second click of the double click arrives.
    sandbox.faults.delay = { [workoutDefPaths.copy]: 300 };
    await page.getByText('Import (2)').dblclick();
    await isClosed(page, MASTER_WORKOUTS);
    // The phase already holds other workouts. New ones are added at the end of the map, so only
    // the last two names are compared.
    assert.deepEqual(phaseOf(it).slice(-2), ['Bodyweight basics', 'Sunday stretch']);
    // One request for each workout; a second import started by the double click would add to the
    // count.
    assert.equal(sandbox.requests.filter(({ path }) => path === workoutDefPaths.copy).length, 2);
  }),
);

test('imported workouts whose names are taken replace the others, are added beside them, or are skipped', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const taken = ['Core circuit', 'Core and balance with Tara', 'Leg day'];
    for (const { name, planIDs } of sandbox.business.workoutDefs.values()) {
      // Adding the phase to the library workouts themselves makes their names taken there without
      // creating copies.
      if (taken.includes(name)) planIDs.push(CLARAS_PHASE);
    }
    // Only the first request is refused, so the retry below succeeds.
    sandbox.faults.refuse = { [programLibraryPaths.getTrainingPlanList]: { status: 500, times: 1 } };
    await openImport(it, MASTER_PROGRAM);
    await press(page, 'Stronger in a season');
    await page.getByText(/^try again$/i).click();
    await press(page, 'Foundation');
    await workout(page, 'Core circuit').click();
    await workout(page, 'Core and balance with Tara').click();
    await workout(page, 'Leg day').click();
    await press(page, 'Import (3)');
    // Cancelling at the first conflict keeps the selection.
    await text(page, 'Keep Both').waitFor();
    await press(page, 'Cancel');
    await press(page, 'Import (3)');
    // The conflicts come in the order of selection: 'Core circuit' is kept beside the old one as
    // 'Core circuit (2)', the video workout can only be skipped with OK, and 'Leg day' is
    // replaced.
    await press(page, 'Keep Both');
    await page.getByText(/You can not overwrite the video workout/).waitFor();
    await press(page, 'OK');
    await press(page, 'Replace');
    await isClosed(page, MASTER_PROGRAM);
    assert.deepEqual(phaseOf(it).slice(-2), ['Core circuit (2)', 'Leg day']);
  }));

test("sharing a workout in a conversation doesn't change an open import, also while it runs", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // Opens the conversation and, above it, its own workout chooser, waiting for each screen
    // before the next action is sent.
    const openChooser = async () => {
      await send(page, openMessengerThread(5001));
      await page.getByPlaceholder('Type a message').waitFor();
      await send(page, openImportWodScreen(5001));
      await text(page, 'Next').waitFor();
    };
    const leaveConversation = async () => {
      await page.goBack();
      // The chooser must be gone before the second step back, which leaves the conversation.
      await text(page, 'Next').waitFor({ state: 'hidden' });
      await page.goBack();
      await isClosed(page, 'Next');
    };
    await openImport(it, MASTER_WORKOUTS);
    await workout(page, 'Bodyweight basics').click();
    await workout(page, 'Hotel room workout').click();
    await search(page, 'stretch');
    await workout(page, 'Sunday stretch').waitFor();
    await openChooser();
    await search(page, 'arms');
    await workout(page, 'Arms, 10 min').click();
    await leaveConversation();
    // No new search is made here: the row is only found if the import still has its own word
    // 'stretch', and not 'arms' from the chooser.
    await workout(page, 'Sunday stretch').click();

    // Two seconds for each copy leave time to open the chooser while the import runs.
    sandbox.faults.delay = { [workoutDefPaths.copy]: 2000 };
    await press(page, 'Import (3)');
    await openChooser();
    await workout(page, 'Arms, 10 min').click();
    const all = ['Bodyweight basics', 'Hotel room workout', 'Sunday stretch'];
    // 'Sunday stretch' was selected last, so its arrival means that the other two have been
    // copied.
    await until(() => phaseOf(it).includes(all[2]));
    assert.deepEqual(phaseOf(it).slice(-3), all);
    // The end of the import must not clear what was ticked in the conversation's chooser.
    assert.equal(await workout(page, 'Arms, 10 min').isChecked(), true);
    await leaveConversation();
    await text(page, 'IMPORT').waitFor();
  }));

test('workouts are imported into the selected phase, and the phase stays selected below the add menu', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enterClara(it);
    // Clara's own program may load after the others.
    await text(page, '10K build').waitFor();
    await press(page, 'VIEW ALL');
    await press(page, 'Taper and race');
    await page.getByTestId('test:id/add_menu_add').click();
    await press(page, 'Workout');
    await text(page, 'Import from library').waitFor();
    // A second request for the programs, and its answer, must have come in before the test goes
    // on, because such a reload is what could reset the selected phase.
    await until(() => sandbox.requests.filter(({ path }) => path === programPaths.getUserProgramList).length > 1);
    await untilQuiet(it);
    await page.goBack();
    await text(page, 'Workout').waitFor();
    await page.goBack();
    await press(page, 'IMPORT');
    await press(page, MASTER_WORKOUTS);
    await workout(page, 'Bodyweight basics').click();
    await press(page, 'Import (1)');
    await isClosed(page, MASTER_WORKOUTS);
    await text(page, 'Bodyweight basics').waitFor();
    // Checks both sides: the workout is the newest in the selected phase and is absent from
    // Clara's current one.
    assert.deepEqual(
      [phaseOf(it, TAPER).at(-1), phaseOf(it).includes('Bodyweight basics')],
      ['Bodyweight basics', false],
    );
  }));

test('an import continues after a kill of the app, and after the trainer has selected another client', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const names = ['Bodyweight basics', 'Hotel room workout', 'Arms, 10 min'];
    // A function rather than a number, so that each poll counts the requests anew.
    const copies = () => sandbox.requests.filter(({ path }) => path === workoutDefPaths.copy).length;
    await openImport(it, MASTER_WORKOUTS);
    for (const name of names) await workout(page, name).click();
    sandbox.faults.delay = { [workoutDefPaths.copy]: 1500 };
    await press(page, 'Import (3)');
    await until(() => copies() === 1);
    // Only stored state survives the kill. Without this wait, the app could be closed before the
    // rest of the import has been saved.
    await untilStored(page);
    const next = await kill(page, context);
    await next.goto(sandbox.url);
    // After the restart, one of the three workouts is done and two are left. The old page is
    // closed, so everything from here on uses `next`.
    await press(next, 'Import (2)');
    await send(next, openSession(JONAS, OPEN_MODE.SWITCH_INTO));
    // The rest of the import must run with Jonas selected. His id is passed as an argument,
    // because the function runs in the browser and can't see the constants of the test.
    await next.waitForFunction((client) => quillmoorStore.getState().session.userid === client, JONAS);
    await until(() => phaseOf(it).includes(names[2]));
    assert.deepEqual(phaseOf(it).slice(-3), names);
  }));

test('workouts selected for a phase are never imported into another one, also if a colleague has deleted the phase', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openImport(it, MASTER_WORKOUTS);
    await workout(page, 'Bodyweight basics').click();
    await workout(page, 'Hotel room workout').click();
    const { ownPhases } = sandbox.business;
    // Changes only the business, as a colleague's deletion would; the app learns of it through the
    // refresh below.
    ownPhases[CLARA] = ownPhases[CLARA].filter(({ id }) => id !== CLARAS_PHASE);
    await send(page, refreshProgramsAndPhases());
    // Clara's list shrinks to three programs once the refresh has arrived. Until then, or while it
    // isn't loaded, the comparison is false and polling goes on.
    await until(() =>
      page.evaluate(
        (client) => quillmoorStore.getState().userPrograms.trainingPlans.byUserID[client]?.data?.length === 3,
        CLARA,
      ),
    );
    const before = sandbox.business.workoutDefs.size;
    await press(page, 'Import (2)');
    await text(page, 'This training phase has been deleted').waitFor();
    // The size of the whole library is compared, so a copy into any phase would be noticed, not
    // just one into Clara's.
    assert.equal(sandbox.business.workoutDefs.size, before);
  }));

test("workouts that couldn't be copied stay selected, and the copied ones appear in the phase", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openImport(it, MASTER_WORKOUTS);
    await workout(page, 'Bodyweight basics').click();
    await workout(page, 'Hotel room workout').click();
    sandbox.faults.delay = { [workoutDefPaths.copy]: 600 };
    await press(page, 'Import (2)');
    // The refusal starts only when the first request is in, so 'Bodyweight basics' goes through
    // and 'Hotel room workout' is turned down.
    await until(() => sandbox.requests.some(({ path }) => path === workoutDefPaths.copy));
    sandbox.faults.refuse = { [workoutDefPaths.copy]: { status: 406, message: 'The library is being tidied' } };
    await text(page, 'The library is being tidied').waitFor();
    await press(page, 'OK');
    assert.equal(await workout(page, 'Hotel room workout').isChecked(), true);
    // Lifts the refusal, so the next attempt meets the taken name instead of this error.
    sandbox.faults.refuse = {};
    await text(page, 'Import (1)').waitFor();

    // In the meantime, the name has been taken.
    for (const { name, planIDs } of sandbox.business.workoutDefs.values()) {
      if (name === 'Hotel room workout') planIDs.push(CLARAS_PHASE);
    }
    await press(page, 'Import (1)');
    await press(page, 'Cancel');
    // Here the screen closes after Cancel, while in the test of taken names it stays open with its
    // selection; there, nothing had been copied yet.
    await isClosed(page, MASTER_WORKOUTS);
    await press(page, 'SHOW MORE');
    await text(page, 'Bodyweight basics').waitFor();
    await text(page, 'Hotel room workout').waitFor();
  }));

test('a long library loads while scrolling', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { workoutDefs } = sandbox.business;
    const [sample] = [...workoutDefs.values()].filter(({ name }) => name === 'Bodyweight basics');
    // The 50 copies share everything with the sample except id and name, which makes the list
    // longer than one page of 20.
    for (let id = 90_001; id <= 90_050; id += 1) workoutDefs.set(id, { ...sample, id, name: `Zumba ${id}` });
    await openImport(it, MASTER_WORKOUTS);
    await workout(page, 'Bodyweight basics').hover();
    // Each round scrolls and gives the next page 100 ms to load, until the last of the added
    // workouts is visible.
    await until(async () => {
      await page.mouse.wheel(0, 2000);
      await page.waitForTimeout(100);
      return page.getByText('Zumba 90050').isVisible();
    });
    // Keeps the start positions of the requests for the shared list in the order they were made,
    // and drops all other requests.
    const starts = sandbox.requests.flatMap(({ path, body }) =>
      path.endsWith('workoutTemplate/getList') && body.view === 'shared' ? [body.start] : [],
    );
    // The expected starts are 0, 20, 40 and so on, so a page that is skipped or requested twice
    // breaks the series.
    assert.deepEqual(
      starts,
      starts.map((_start, index) => 20 * index),
    );
  }));
