import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { WorkoutType } from '@/common/workouts/types';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { workoutBuilderAddWOD } from '@/feature/training/workoutBuilder/actions';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  send,
  skipHints,
  until,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey) => {
  await open('trainer');
  await page.getByRole('tab', { name: 'More' }).waitFor();
  await skipHints(page, people.trainer.profile.id);
};
const openBuilder = async ({ page }: Journey) => {
  await send(page, workoutBuilderAddWOD(WorkoutType.WorkoutRegular, ['2026-12-23']));
  await button(page, 'Exercise').click();
  await page.getByText('Insert Exercises').waitFor();
};
const searchFor = (page: Page, text: string) =>
  page.getByRole('textbox', { name: 'Search for an exercise' }).last().fill(text);
const exercise = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).last();
/** Returns the exercises in the workout builder, in their order. */
const builtOf = (page: Page) =>
  page.evaluate(() =>
    quillmoorStore.getState().workoutBuilder.workout.data.map((row) => row.type !== 'superset' && row.exercise.name),
  );

mainWay('a trainer filters exercises by word, muscle, movement and equipment, and sorts them', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await page.getByRole('tab', { name: 'More' }).click();
    await press(page, 'Exercises');
    await page.getByText('Agility Ladder Run').waitFor();

    const field = page.getByPlaceholder('Search exercises');
    await field.pressSequentially('squat', { delay: 30 });
    await page.getByText('Air Squat').waitFor();
    await until(async () => (await page.getByText('Agility Ladder Run').count()) === 0);
    await button(page, 'Filter').click();
    for (const [group, option] of [
      ['Main Muscle', 'Quads'],
      ['Movement', 'Squat'],
      ['Equipment', 'Barbell'],
    ]) {
      await press(page, group);
      await page.getByRole('checkbox', { name: option, exact: true }).click();
      await button(page, 'Back').click();
      await page.getByText('Filter & Sort').waitFor();
      await until(async () => (await page.getByRole('checkbox').count()) === 0);
    }
    await button(page, 'Back').click();
    await page.getByText('Filters applied:').waitFor();
    await page.getByText('Barbell Back Squat').waitFor();
    await until(async () => (await page.getByText('Air Squat').count()) === 0);
    const { body } = sandbox.requests.filter(({ path }) => path.includes(exercisePaths.search)).at(-1) ?? {};
    assert.deepEqual(
      { ...body },
      {
        phrase: 'squat',
        filters: {
          mainMuscle: ['quads'],
          equipment: ['barbell'],
          movement: ['squat'],
          level: [],
          mechanics: [],
          source: [],
        },
        sortBy: 'name',
        start: 1,
        count: 50,
      },
    );

    for (const chip of ['Quads', 'Squat', 'Barbell']) await button(page, `Remove ${chip}`).click();
    await page.getByText('Air Squat').waitFor();
    assert.equal(await page.getByText('Filters applied:').count(), 0);
    await field.fill('');
    await page.getByText('Agility Ladder Run').waitFor();
    await button(page, 'Sort').click();
    await press(page, 'Date Added');
    const [newest] = [...sandbox.business.exercises.values()].sort((one, other) =>
      other.added.localeCompare(one.added),
    );
    await page.getByText(newest.name, { exact: true }).waitFor();
  }),
);

test('exercises picked in several searches are added to the workout in the order of selection, together with a new one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await openBuilder(it);
    await exercise(page, 'Band Row').click();
    await searchFor(page, 'squat');
    await exercise(page, 'Goblet Squat').click();
    await exercise(page, 'Air Squat').click();
    await button(page, 'Remove 3. Air Squat').click();
    await button(page, 'Filter').click();
    await page.getByText('Filter & Sort').waitFor();
    await page.goBack();
    await page.getByText('Filter & Sort').waitFor({ state: 'hidden' });

    await searchFor(page, 'Harbour wall sit');
    await page.getByText('No exercises found').waitFor();
    await page.getByText(/^create a new exercise$/i).click();
    await button(page, 'Save').click();
    await exercise(page, 'Harbour wall sit').click();

    // The older response arrives last.
    sandbox.faults.delay = { [exercisePaths.search]: 1500 };
    await searchFor(page, 'press');
    await page.waitForTimeout(500);
    sandbox.faults.delay = {};
    await searchFor(page, 'plank');
    const plank = page.getByRole('checkbox', { name: /plank/i }).first();
    await plank.waitFor();
    await page.waitForTimeout(1300);
    assert.equal(await page.getByRole('checkbox', { name: /press/i }).count(), 0);

    await press(page, 'Done');
    await page.getByText('Insert Exercises').waitFor({ state: 'hidden' });
    assert.deepEqual(await builtOf(page), ['Band Row', 'Goblet Squat', 'Harbour wall sit']);

    await button(page, 'Exercise').click();
    await exercise(page, 'Agility Ladder Run').click();
    await press(page, 'Cancel');
    await button(page, 'Exercise').click();
    await exercise(page, 'Agility Ladder Run').waitFor();
    assert.equal(await page.getByRole('checkbox', { checked: true }).count(), 0);
  }));

test('the search is restored after a kill, and its text can be deleted', () =>
  journey(async (it) => {
    const { page, open } = it;
    await enter(it);
    await openBuilder(it);
    await searchFor(page, 'squat');
    await exercise(page, 'Goblet Squat').click();
    await untilStored(page);
    await open();
    await button(page, 'Remove 1. Goblet Squat').waitFor();
    await press(page, 'Done');
    await until(async () => (await builtOf(page)).length === 1);

    const field = page.getByRole('textbox', { name: 'Search for an exercise' }).last();
    await send(page, navigateTo('SearchBuilderExercises', { isTracker: true, singleChoice: true, phrase: 'row' }));
    await page.getByText('Substitute').waitFor();
    await page.getByRole('radio', { name: 'Band Row' }).click();
    assert.equal(await field.inputValue(), 'row');
    await field.press('End');
    for (const _letter of 'row') await field.press('Backspace');
    await page.getByRole('radio', { name: 'Agility Ladder Run' }).click();
    assert.equal(await field.inputValue(), '');
    assert.equal(await page.getByRole('radio', { checked: true }).count(), 1);
  }));

test('a long library loads while scrolling, shows a failed load, and continues after a retry', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { exercises } = sandbox.business;
    const [sample] = exercises.values();
    for (let id = 10_001; id <= 12_000; id += 1) exercises.set(id, { ...sample, id, name: `Long row ${id}` });
    await enter(it);
    sandbox.faults.refuse = { [exercisePaths.search]: { status: 500 } };
    await page.getByRole('tab', { name: 'More' }).click();
    await press(page, 'Exercises');
    await page.getByText('Something went wrong').waitFor();
    // Another load may be in progress.
    await untilQuiet(it);
    sandbox.faults.refuse = {};
    await page.getByText(/^try again$/i).click();
    await page.getByPlaceholder('Search exercises').fill('Long row');
    await page.getByText('Long row 10001').hover();
    await until(async () => {
      await page.mouse.wheel(0, 20_000);
      await page.waitForTimeout(60);
      return page
        .getByText(/Long row 1(1000|[12]...)/)
        .first()
        .isVisible();
    });
    const starts = sandbox.requests.flatMap(({ path, body }) =>
      path.includes(exercisePaths.search) && body.phrase === 'Long row' ? [body.start] : [],
    );
    assert.deepEqual(
      starts,
      starts.map((_start, index) => 1 + 50 * index),
    );
  }));
