// About: exerciseLibrary, programs, workoutBuilder, cardio

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { updateCardio } from '@/feature/training/cardio/actions';
import { cardioPaths } from '@/feature/training/cardio/paths';
import { openEditExercise, openNewExercise } from '@/feature/training/exerciseLibrary/actions';
import { openEditTags } from '@/feature/training/exerciseLibrary/edit/actions';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { addNewPhase } from '@/feature/training/programs/actions';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { workoutBuilderAddWOD } from '@/feature/training/workoutBuilder/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, putKeyboardAway, send } from './journey';
import { type SavedForm, saveAgain, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

/**
 * The workout is planned three days after the run, so its date stays in the future even when a run
 * passes midnight.
 */
const day = getAPIFormattedDate(dayjs().add(3, 'day'));

/**
 * Takes the last visible match in document order, so a hidden or earlier copy of the same text is
 * passed over.
 */
const inFront = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
/**
 * Builds the fill and isFilled parts of a SavedForm for a form with a single text field, to be
 * spread into its entry. The field is looked up again on each call, because the screen may have
 * been closed or replaced in between. Visibility is checked first, so the text is read just when
 * there is a field to read from.
 */
const field = (name: string | RegExp, text: string) => {
  const find = (page: Page) => page.getByRole('textbox', { name }).filter({ visible: true }).last();
  return {
    fill: (page: Page) => find(page).fill(text),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await textIn(find(page))) === text,
  };
};

const saveInNavbar = (page: Page) =>
  page
    .getByTestId(/nav_bar_(save|done)/)
    .filter({ visible: true })
    .last()
    .click();

const instructions = (page: Page) => page.getByPlaceholder('Describe how to do this exercise').last();

/** Opens a custom exercise of the business that has no tags and no description. */
const openOwnExercise = async ({ page, sandbox: { business } }: Journey) => {
  // Takes the first custom exercise of the sandbox and empties it in place before the app asks for
  // it. Otherwise a tag or description from the seed could make the later input look like no
  // change.
  const exercise = [...business.exercises.values()].find(({ isCustom }) => isCustom);
  const id = exercise?.id ?? 0;
  Object.assign(exercise ?? {}, { tags: [], description: '' });
  await send(page, openEditExercise({ id }));
  // The function runs in the browser and can't see variables of the test, so the ID is passed as
  // an argument. It waits until the store holds this exercise with its original tags and no
  // request for it is in progress.
  await page.waitForFunction((known) => {
    const { currentExercise, inProgress } = quillmoorStore.getState().manageExercise;
    return currentExercise.id === known && currentExercise.originalTags && !inProgress[known];
  }, id);
  return id;
};

const ofTrainers: Record<string, SavedForm> = {
  phase: { open: ({ page }) => send(page, addNewPhase()), ...field('Name', 'Base'), path: planWorkoutPaths.add },
  exercise: {
    open: ({ page }) => send(page, openNewExercise('Sled')),
    // The instructions have a screen of their own, which is saved first. Waiting for the text on
    // the exercise form matters, because the form's own save uses the same navbar lookup and could
    // otherwise press the button of the wrong screen.
    fill: async (page) => {
      await page.getByLabel('Edit Instructions').last().click();
      await instructions(page).fill('Slowly.');
      await saveInNavbar(page);
      await inFront(page, 'Slowly.').waitFor();
    },
    isFilled: (page) => inFront(page, 'Slowly.').isVisible(),
    save: saveInNavbar,
    path: exercisePaths.add,
    look: exercisePaths.search,
  },
  'instructions of an exercise': {
    open: openOwnExercise,
    fill: async (page) => {
      await page.getByLabel('Edit Instructions').last().click();
      await instructions(page).fill('Breathe out.');
    },
    // The visible input is enough here, since this form is still on the instructions screen when
    // it is saved. The text isn't compared.
    isFilled: (page) => instructions(page).isVisible(),
    save: saveInNavbar,
    path: exercisePaths.set,
  },
  'tags of an exercise': {
    // openOwnExercise returns the ID only after the original tags are in the store, so the tag
    // editor doesn't open before them.
    open: async (it) => send(it.page, openEditTags(await openOwnExercise(it))),
    fill: async (page) => {
      await inFront(page, 'Level').click();
      await page.getByRole('checkbox', { name: 'Beginner' }).click();
      await page.getByLabel('Back', { exact: true }).filter({ visible: true }).last().click();
    },
    // The exercise starts without tags, so this button is taken as the sign that the chosen tag is
    // still selected.
    isFilled: (page) => inFront(page, 'Clear all').isVisible(),
    save: saveInNavbar,
    path: exercisePaths.set,
  },
};

const ofClients: Record<string, SavedForm> = {
  workout: {
    open: ({ page }) => send(page, workoutBuilderAddWOD('workoutRegular', [day])),
    // Waits for the exercise to show up in the workout after the selection is closed, so that
    // saving can't start with an empty workout.
    fill: async (page) => {
      await page.getByRole('button', { name: 'Exercise', exact: true }).last().click();
      await page.getByRole('checkbox', { name: 'Air Squat', exact: true }).click();
      await inFront(page, 'Done').click();
      await inFront(page, 'Air Squat').waitFor();
    },
    isFilled: (page) => inFront(page, 'Air Squat').isVisible(),
    path: dailyWorkoutPaths.set,
    look: calendarPaths.getList,
  },
};

/** Enters a different value each time, because an unchanged value isn't saved. */
let calories = 100;
const caloriesField = (page: Page) => page.getByRole('textbox', { name: 'Calories' }).filter({ visible: true }).last();
const activity: SavedForm = {
  // The item must already be in the client's plan, because the form edits an existing activity.
  // The screen is opened first, and the second action then names the item to edit.
  open: ({ page, sandbox: { business } }) => {
    const item = planOf(business, people.fullClient.profile.id).find(({ type }) => type === 'cardio');
    assert.ok(item);
    return send(page, navigateTo('CardioInputsData', { id: String(item.id), title: '' }), updateCardio(item.id));
  },
  fill: async (page) => {
    // The first fill enters 101, the next one 102. isFilled compares with the latest number, so it
    // has to be asked before the form is filled again.
    calories += 1;
    await caloriesField(page).fill(String(calories));
    await putKeyboardAway(page);
  },
  isFilled: async (page) =>
    (await caloriesField(page).isVisible()) && (await textIn(caloriesField(page))) === String(calories),
  path: cardioPaths.set,
};

test("a trainer's saved training forms are closed, whatever screen they have opened since", () =>
  saveAndGoOn('trainer', ofTrainers));
// The activity takes part in this test alone. The test of a lost response below gets just the
// workout.
test("a client's saved workout is closed, whatever screen they have opened since", () =>
  saveAndGoOn('fullClient', { ...ofClients, activity }));
test("after a lost response, saving an exercise again isn't rejected", () => saveAgain('trainer', ofTrainers));
test("after a lost response, saving a workout again doesn't duplicate it", () => saveAgain('fullClient', ofClients));
