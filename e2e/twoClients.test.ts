// About: goals, graphs

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openBodyStats } from '@/feature/progress/bodyStats/actions';
import { openAllGoals } from '@/feature/progress/goals/actions';
import { graphPaths } from '@/feature/progress/graphs/paths';
import { openCardio } from '@/feature/training/cardio/actions';
import { loadPastStatsExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { planOf } from '../sandbox/seed/calendar';
import { addGoal } from '../sandbox/seed/goals';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const text = (page: Page, name: string) => page.getByText(name, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) => text(page, name).click();

const enter = async ({ page, open, sandbox: { business } }: Journey) => {
  const trainerID = people.trainer.profile.id;
  const isOther = ({ id, role }: { id: number; role?: string }) => id !== CLARA && role === 'fullAccess';
  const other = Object.values(business.profiles).find((one) => one.trainerID === trainerID && isOther(one));
  assert.ok(other);
  await open('trainer');
  await untilHome(page);
  await skipHints(page, trainerID);
  return other;
};

test("a notification about another client's goals doesn't mix up the clients, and unsaved entries are restored", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const other = await enter(it);
    sandbox.business.goals = {};
    const [run, swim] = [
      [CLARA, 'Run a mile'],
      [other.id, 'Swim a mile'],
    ].map(([id, wish]) => addGoal(sandbox.business, Number(id), { type: 'textGoal', text: String(wish), progress: 5 }));
    const field = page.getByRole('textbox', { name: 'Goal' }).last();
    const edit = async (goal: string, next: string) => {
      await page
        .getByRole('button', { name: `More options, ${goal}` })
        .last()
        .click();
      await press(page, 'Edit');
      await field.fill(next);
    };

    await send(page, openAllGoals(other.id));
    await text(page, 'Swim a mile').waitFor();
    await send(page, openAllGoals(CLARA));
    await edit('Run a mile', 'Run two miles');
    await send(page, openAllGoals(other.id));
    await edit('Swim a mile', 'Swim two miles');
    await press(page, 'Save');
    await until(() => swim.text === 'Swim two miles');
    assert.equal(run.text, 'Run a mile');
    await text(page, 'Swim two miles').waitFor();
    await page.goBack();
    await untilHome(page);

    await send(page, openAllGoals(CLARA));
    await page.getByRole('button', { name: 'More options, Run a mile' }).last().click();
    await press(page, 'Edit');
    await until(async () => (await field.inputValue()) === 'Run two miles');
    await press(page, 'Save');
    await until(() => run.text === 'Run two miles');
  }));

test('unsaved macros are restored for their own client only', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const other = await enter(it);
    const { business } = sandbox;
    business.mealPlans = {};
    business.goals = {};
    const [hers, his] = [CLARA, other.id].map((id) =>
      addGoal(business, id, {
        type: 'nutritionGoal',
        caloricGoal: 2000,
        ...{ proteinGrams: 150, proteinPercent: 30, carbsGrams: 200, carbsPercent: 40, fatGrams: 67, fatPercent: 30 },
      }),
    );
    const edit = async (userID: number) => {
      await send(page, openAllGoals(userID));
      await page
        .getByRole('button', { name: /^More options, Eat 2000/ })
        .last()
        .click();
      await press(page, 'Edit');
      await press(page, 'Protein');
    };
    const protein = page.getByRole('textbox', { name: /^Protein/ }).last();
    await edit(CLARA);
    await press(page, 'Grams');
    await protein.fill('175');

    await edit(other.id);
    await page.goBack();
    await text(page, 'Nutrition Goal').waitFor();
    await page.goBack();
    await page
      .getByRole('button', { name: /^More options, Eat 2000/ })
      .last()
      .waitFor();
    await page.goBack();
    await untilHome(page);

    await edit(CLARA);
    assert.equal(await protein.inputValue(), '175');
    assert.deepEqual([hers.proteinGrams, his.proteinGrams], [150, 150]);
  }));

test("a graph shows the client from whose measurements it was opened, also if another client's graph is still open", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, requests } = sandbox;
    const other = await enter(it);
    const entry = planOf(business, CLARA).find(({ type, status }) => type === 'bodyStat' && status === 'tracked');
    assert.ok(entry);
    const others = { ...entry, id: 90_001 };
    business.plans[other.id] = [others];
    const openGraph = async (userID: number, { id, date }: typeof entry) => {
      await send(page, openBodyStats(id, date, { userID }));
      await page.getByRole('button', { name: 'Graph', exact: true }).last().click();
      await until(() => requests.findLast(({ path }) => path === graphPaths.getBodystats)?.body.userid === userID);
    };
    await openGraph(CLARA, entry);
    await openGraph(other.id, others);
    await page.goBack();
    await page.getByRole('button', { name: 'Graph', exact: true }).last().waitFor();
  }));

test('an exercise shows the personal bests of the client whose workout it was opened from, also if it is still open for another one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, requests } = sandbox;
    const other = await enter(it);
    const entry = planOf(business, CLARA).find(({ type, status }) => type === 'cardio' && status === 'tracked');
    assert.ok(entry);
    const { date, title = '' } = entry;
    const { exerciseID } = entry.detail as { exerciseID: number };
    business.plans[other.id] = [{ ...entry, id: 90_001 }];
    const openBests = async (userID: number, id = entry.id) => {
      await send(page, openCardio(id, date, userID));
      const graph = page.getByRole('button', { name: 'Graph', exact: true }).last();
      await graph.waitFor();
      await graph.click();
      await page.getByText(title, { exact: true }).last().waitFor();
      await untilQuiet(it);
      // In the same way as scrolling to the end of a long list.
      const before = requests.length;
      await send(page, loadPastStatsExerciseDetails(exerciseID));
      const more = () => requests.slice(before).find(({ path }) => path === exercisePaths.getPastStats);
      await until(() => more());
      assert.equal(more()?.body.userID, userID);
    };
    await openBests(CLARA);
    await openBests(other.id, 90_001);
  }));
