// About: exerciseLibrary

import assert from 'node:assert/strict';
import path from 'node:path';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { openEditExercise, openNewExercise, openSearchExercise } from '@/feature/training/exerciseLibrary/actions';
import { refreshExercise } from '@/feature/training/exerciseLibrary/edit/actions';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { findExercise } from '../sandbox/seed/exercises';
import { closeBrowser, type Journey, journey, send, until, untilHome, untilStored } from './journey';

after(closeBrowser);

const STORAGE = 'storage';
const video = path.resolve('sandbox/files/exercise-carry-female.mp4');

const text = (page: Page, wanted: string) => page.getByText(wanted, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, wanted: string) => text(page, wanted).click();
const label = (page: Page, wanted: string) => page.getByLabel(wanted, { exact: true }).filter({ visible: true }).last();
const save = (page: Page) =>
  page
    .getByTestId(/nav_bar_(save|done)/)
    .filter({ visible: true })
    .last()
    .click();

const openLibrary = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
  await send(page, openSearchExercise());
  await text(page, 'Agility Ladder Run').waitFor();
};
const pickVideo = async (page: Page) => {
  const chooser = page.waitForEvent('filechooser');
  await press(page, 'Pick from library');
  await (await chooser).setFiles(video);
  // The sandbox's videos have a low resolution, which the app warns about.
  await press(page, 'OK');
};
const enterName = async (page: Page, name: string) => {
  await page.getByRole('textbox').last().fill(name);
  await page.getByRole('alertdialog').getByText('Save', { exact: true }).click();
};
const write = async (page: Page, instructions: string) => {
  await label(page, 'Edit Instructions').click();
  await page.getByPlaceholder('Describe how to do this exercise').fill(instructions);
  await save(page);
};
const choose = async (page: Page, group: string, ...tags: string[]) => {
  await press(page, group);
  for (const tag of tags) await page.getByRole('checkbox', { name: tag, exact: true }).click();
  await label(page, 'Back').click();
  await page.getByRole('checkbox').first().waitFor({ state: 'detached' });
};
const isPlaying = (page: Page) =>
  page.evaluate(() => [...document.querySelectorAll('video')].some(({ currentTime }) => currentTime > 0.2));

test('an exercise with a video is created, shows its upload and processing, and can be changed and deleted', () =>
  journey(async (trip) => {
    const { page, sandbox, errors } = trip;
    const { business, faults } = sandbox;
    await openLibrary(trip);
    await label(page, 'Create a new exercise').click();
    await pickVideo(page);
    await save(page);
    await press(page, 'OK');
    await enterName(page, 'Aardvark Carry');
    await write(page, 'Walk slowly.');
    await label(page, 'Edit Tags').click();
    await choose(page, 'Equipment', 'Barbell', 'Bench', 'Barbell');
    await choose(page, 'Level', 'Beginner', 'Advanced');
    await save(page);

    faults.delay = { [STORAGE]: 2500 };
    business.videoProcessing = 2000;
    await save(page);
    await press(page, 'Aardvark Carry');
    await text(page, 'Uploading your video').waitFor();
    await text(page, 'Processing your video').waitFor();
    await label(page, 'Play').click();
    await until(() => isPlaying(page), 'the video plays');
    const made = findExercise(business, 'Aardvark Carry');
    assert.equal(made.description, 'Walk slowly.');
    assert.deepEqual(
      made.tags?.map(({ name }) => name),
      ['bench', 'advanced'],
    );

    await press(page, 'Strength (Reps x Weights, e.g. Squats)');
    await page.getByRole('checkbox', { name: /^Endurance/ }).click();
    await label(page, 'Back').click();
    await until(() => made.recordType === 'endurance');
    await text(page, 'Endurance (Reps, e.g. Burpees)').waitFor();
    await write(page, 'Walk fast.');
    await until(() => made.description === 'Walk fast.');
    await text(page, 'Walk fast.').waitFor();
    // A rejected name stays in the form.
    const rename = async () => {
      await press(page, 'Aardvark Carry');
      await enterName(page, 'Air Squat');
    };
    for (const change of [rename, () => write(page, 'Walk on.')]) {
      faults.refuse = { [exercisePaths.set]: { status: 406, message: 'Not like that', times: 1 } };
      await change();
      await text(page, 'Not like that').waitFor();
      await press(page, 'OK');
      const typed = page.getByRole('textbox').filter({ visible: true }).last();
      await until(async () => ['Air Squat', 'Walk on.'].includes(await typed.inputValue()));
      await typed.fill('Aardvark Walk');
      await press(page, 'Save');
      await text(page, 'Aardvark Walk').waitFor();
    }
    await until(() => made.name === 'Aardvark Walk' && made.description === 'Aardvark Walk');
    await label(page, 'Edit Tags').click();
    await press(page, 'Clear all');
    await choose(page, 'Main muscles worked', 'Abs');
    faults.refuse = { [exercisePaths.set]: { status: 406, message: 'Not now', times: 1 } };
    await save(page);
    await text(page, 'Not now').waitFor();
    await press(page, 'OK');
    await save(page);
    await text(page, 'Endurance (Reps, e.g. Burpees)').waitFor();
    await text(page, 'Abs').waitFor();
    assert.deepEqual(
      made.tags?.map(({ name }) => name),
      ['abs'],
    );

    await label(page, 'More').click();
    await press(page, 'Remove video');
    await page.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    await text(page, 'Add video').waitFor();
    await label(page, 'More').click();
    await press(page, 'Delete exercise');
    await page.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    await text(page, 'Agility Ladder Run').waitFor();
    await until(async () => (await page.getByText('Aardvark Walk').count()) === 0, 'it has left the list');
    assert.equal(business.exercises.has(made.id), false);
    assert.deepEqual(
      errors.filter((error) => !error.includes('406')),
      [],
    );
  }));

test('an interrupted video upload is retried, also after a restart, and a newer video replaces it', () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    const { business, faults, requests } = sandbox;
    const sent = () => requests.filter(({ path: name, status }) => name === STORAGE && status === 200).length;
    const exercise = findExercise(business, 'Breathing Ladder');
    await openLibrary(trip);
    await send(page, openEditExercise({ id: exercise.id }));
    faults.refuse = { [STORAGE]: { status: 503 } };
    await press(page, 'Add video');
    await pickVideo(page);
    await text(page, 'Video upload failed').waitFor();
    await press(page, 'RETRY');
    await until(() => requests.filter(({ path: name }) => name === STORAGE).length === 2, 'it was tried again');
    await text(page, 'Video upload failed').waitFor();

    await page.reload();
    await text(page, 'Video upload failed').waitFor();
    faults.refuse = {};
    await press(page, 'RETRY');
    await label(page, 'Play').waitFor();
    assert.equal(sent(), 1);

    faults.refuse = { [STORAGE]: { status: 503 } };
    await label(page, 'More').click();
    await press(page, 'Replace video');
    await pickVideo(page);
    await text(page, 'Video upload failed').waitFor();
    faults.refuse = {};
    await label(page, 'More').click();
    await press(page, 'Replace video');
    await pickVideo(page);
    await until(() => sent() === 2, 'the newer video has arrived');
    await label(page, 'Play').waitFor();
    assert.equal(await page.evaluate(() => quillmoorStore.getState().uploader.queue.length), 0);
  }));

test('an unsaved exercise is restored after a kill, and late responses neither close nor change another exercise', () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    const { business, faults } = sandbox;
    await openLibrary(trip);
    await send(page, openNewExercise('Aardvark Walk'));
    await press(page, 'Add video');
    await pickVideo(page);
    await write(page, 'Slowly.');
    await untilStored(page);
    await page.reload();
    await text(page, 'Aardvark Walk').waitFor();
    await text(page, 'Slowly.').waitFor();
    assert.equal(await page.getByText('Add video').count(), 0);

    faults.delay = { [exercisePaths.add]: 2500, [exercisePaths.get]: 2500 };
    await save(page);
    await press(page, 'Cancel');
    await page.getByText('Slowly.').waitFor({ state: 'detached' });
    await send(page, openNewExercise('Badger Walk'));
    await until(() => [...business.exercises.values()].some(({ name }) => name === 'Aardvark Walk'));
    await page.waitForTimeout(500);
    await text(page, 'Badger Walk').waitFor();
    await press(page, 'Add video');
    await text(page, 'Take a video').waitFor();
    await press(page, 'Cancel');

    const [squat, press1] = ['Air Squat', 'Arnold Press'].map((name) => findExercise(business, name));
    await send(page, openEditExercise({ id: squat.id }));
    await page.waitForTimeout(1000);
    await send(page, openEditExercise({ id: press1.id }));
    await page.waitForTimeout(2000);
    await text(page, 'Arnold Press').waitFor();
    assert.equal(await page.evaluate(() => quillmoorStore.getState().manageExercise.currentExercise.id), press1.id);
    // The new exercise below is unchanged.
    await page.goBack();
    await text(page, 'Badger Walk').waitFor();
    assert.equal(await text(page, 'Arnold Press').count(), 0);
  }));

test('if a colleague changes the instructions during an edit, the trainer sees them before replacing them', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    await open('trainer');
    await untilHome(page);
    const exercise = [...sandbox.business.exercises.values()].find(({ isCustom }) => isCustom) ?? assert.fail();
    exercise.description = 'Slowly.';
    await send(page, openEditExercise({ id: exercise.id }));
    await text(page, 'Slowly.').waitFor();
    await label(page, 'Edit Instructions').click();
    const field = page.getByPlaceholder('Describe how to do this exercise');
    await field.fill('Breathe out.');
    exercise.description = 'Not with a bad knee.';
    // In the same way as returning from a message.
    await send(page, refreshExercise(exercise.id));
    await page.waitForFunction(() =>
      quillmoorStore.getState().manageExercise.currentExercise.description?.startsWith('Not'),
    );
    await save(page);
    await page
      .getByRole('alertdialog')
      .getByText(/Not with a bad knee/)
      .waitFor();
    assert.equal(exercise.description, 'Not with a bad knee.');
    await press(page, 'OK');
    await save(page);
    await until(() => exercise.description === 'Breathe out.');
  }));
