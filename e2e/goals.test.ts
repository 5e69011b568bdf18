import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { goalPaths as paths } from '@/feature/progress/goals/paths';
import { habitsOf } from '../sandbox/seed/habits';
import { endCelebration } from './celebration';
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
  untilStored,
} from './journey';
import { slide } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true }).last();

const goalsOf = ({ sandbox }: Journey, type: string) =>
  (sandbox.business.goals[CLARA] ?? []).filter((goal) => goal.type === type && !goal.achieved);
/** Removes the leading slash, which the sandbox's paths don't have. */
const plain = (path: string) => path.replace(/^\//, '');
const sent = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === plain(path)).map(({ body }) => body);

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};
const openTab = (page: Page) => page.getByRole('tab', { name: 'Goals' }).click();
const enterSession = async (it: Journey) => {
  await enter(it, 'trainer');
  await send(it.page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
  await openTab(it.page);
};
const choose = async (page: Page, goal: string | RegExp, option: string) => {
  const menu = typeof goal === 'string' ? `More options, ${goal}` : goal;
  await page.getByRole('button', { name: menu }).last().click();
  await press(page, option);
};

mainWay('a client creates a text goal, updates its progress and achieves it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await openTab(page);
    await press(page, 'Add New');
    await press(page, 'Custom Goal');
    assert.ok(await button(page, 'Add').isDisabled());
    await field(page, 'Goal').fill('  Swim a mile ');
    sandbox.faults.refuse[plain(paths.add)] = { status: 503, times: 1 };
    await press(page, 'Add');
    await press(page, 'OK');
    await press(page, 'Add');
    await page.getByText('Swim a mile', { exact: true }).waitFor();
    await page.getByRole('tab', { name: 'Goals' }).waitFor();
    const [goal] = goalsOf(it, 'textGoal').slice(-1);
    assert.deepEqual([goal.text, goal.progress], ['Swim a mile', 0]);

    await choose(page, 'Swim a mile', 'Update progress');
    const slider = page.getByRole('slider', { name: 'Swim a mile' }).last();
    await slide(it, slider, 0.3);
    await press(page, 'Update');
    await until(() => Math.abs((goal.progress ?? 0) - 30) < 5);
    await choose(page, 'Swim a mile', 'Update progress');
    await slider.focus();
    await slider.press('End');
    await press(page, 'Update');
    await until(() => goal.achieved);
    await endCelebration(page);
    await button(page, 'More options, Swim a mile').waitFor({ state: 'detached' });

    await press(page, 'Add New');
    await press(page, 'Habit');
    await press(page, 'Journal');
    await press(page, 'Add');
    await until(() => habitsOf(sandbox.business, CLARA).at(-1)?.type === 'journal');
  }),
);

test('an editor that was closed in any way leaves no entries for the next goal', () =>
  journey(async (it) => {
    const { page } = it;
    const known = 'Run 10 km without a break';
    await enter(it);
    await openTab(page);
    const leave: Record<string, () => Promise<unknown>> = {
      'by its cross': () => button(page, 'Close').click(),
      "by the phone's button": () => page.goBack(),
      'after a kill': async () => {
        await untilStored(page);
        await page.reload();
        await until(async () => (await field(page, 'Goal').inputValue()) === 'Something else');
        await page.goBack();
      },
    };
    for (const [way, go] of Object.entries(leave)) {
      await choose(page, known, 'Edit');
      await field(page, 'Goal').fill('Something else');
      await go();
      await press(page, 'Discard');
      await press(page, 'Add New');
      await press(page, 'Custom Goal');
      assert.equal(await field(page, 'Goal').inputValue(), '', way);
      await field(page, 'Goal').fill(`New, ${way}`);
      await press(page, 'Add');
      await page.getByText(`New, ${way}`, { exact: true }).waitFor();
      await page.getByText('Anything to work towards').waitFor({ state: 'detached' });
    }
    assert.equal(sent(it, paths.set).length, 0);
    assert.ok(goalsOf(it, 'textGoal').some(({ text }) => text === known));
  }));

test("a trainer changes a client's weight goal, starting from the last weight, and a new weight achieves it", () =>
  journey(
    async (it) => {
      const { page } = it;
      await enterSession(it);
      await choose(page, /^More options, Reach a body weight/, 'Delete');
      await press(page, 'Delete');
      await until(() => goalsOf(it, 'weightGoal').length === 0);
      await press(page, 'Add New');
      await press(page, 'Weight Goal');
      // The last weight differs from day to day.
      const last = (await page.getByText(/^Last weight entry was [\d.]+kg /).textContent()) ?? '';
      const target = field(page, 'Goal weight');
      await target.fill('70');
      await target.fill('7.0.');
      assert.equal(await target.inputValue(), '70');
      await target.fill('70,5');
      await press(page, 'Add');
      await page.getByText('Reach a body weight of 70.5 kg').waitFor();
      const [added] = sent(it, paths.add);
      assert.deepEqual([added.userID, added.weightGoal, added.unitWeight], [CLARA, '70.5', 'kg']);
      assert.equal(Number(added.startWeight), Number(/[\d.]+/.exec(last)?.[0]));

      await choose(page, 'Reach a body weight of 70.5 kg', 'Edit');
      await field(page, 'Current weight').fill('74');
      await press(page, 'Save');
      await until(() => goalsOf(it, 'weightGoal')[0].startWeight === 74);

      await choose(page, 'Reach a body weight of 70.5 kg', 'Log body weight');
      await press(page, 'Apply');
      await field(page, 'Body Weight').fill('70');
      await press(page, 'Save');
      await until(() => goalsOf(it, 'weightGoal').length === 0);
    },
    { size: 'tablet' },
  ));

test('the macros add up to the calories, whether they are typed in grams or set in percent', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // A meal plan would make the macros read-only.
    sandbox.business.mealPlans[CLARA] = undefined;
    await enter(it);
    await openTab(page);
    const open = () => choose(page, /^More options, Eat \d+ Calories/, 'Edit');
    await open();
    await field(page, 'Calories per day').fill('2400');
    await page.getByText('180g 30%').first().waitFor();
    // Selecting the current type again doesn't change the macros.
    await press(page, 'Goal type');
    await button(page, 'Close').click();
    await heading(page, 'Nutrition Goal').waitFor();

    await press(page, 'Protein');
    await page.getByText('Total: 100%').waitFor();
    await slide(it, page.getByRole('slider', { name: 'Fat' }), 0.8);
    await page.getByText(/^Total: 1[45]\d%$/).waitFor();
    await page.getByText('The total must be 100%').waitFor();
    assert.ok(await button(page, 'Apply').isDisabled());
    await press(page, 'Grams');
    for (const [macro, grams] of Object.entries({ Protein: 100, Carbs: 200, Fat: 50 })) {
      await field(page, macro).fill(String(grams));
    }
    await page.getByText('1650 calories').waitFor();
    await press(page, 'Apply');
    await page.getByText('200g 48%').waitFor();
    await press(page, 'Save');
    await page.getByText('Eat 1650 Calories per day, with the following macro split').waitFor();
    const [goal] = goalsOf(it, 'nutritionGoal');
    assert.deepEqual(
      [goal.caloricGoal, goal.proteinGrams, goal.carbsGrams, goal.fatGrams, goal.carbsPercent],
      [1650, 100, 200, 50, 48.48],
    );

    // If only some macros are sent, the server deletes the others.
    await open();
    await press(page, 'Carbs');
    await page.getByText('Total: 100%').waitFor();
    await press(page, 'Apply');
    await press(page, 'Goal type');
    await press(page, 'Calories and protein');
    await page.goBack();
    // 30% of 1650 calories.
    await page.getByText('124g 30%').waitFor();
    await press(page, 'Save');
    await until(() => goalsOf(it, 'nutritionGoal')[0].carbsGrams === null);
  }));

onPhone('the grams of each macro can be typed digit by digit', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    sandbox.business.mealPlans[CLARA] = undefined;
    await enter(it);
    await openTab(page);
    await choose(page, /^More options, Eat \d+ Calories/, 'Edit');
    await press(page, 'Protein');
    await press(page, 'Grams');
    for (const macro of ['Protein', 'Carbs', 'Fat']) {
      // Focusing the field selects its text, so that the first digit replaces it.
      await field(page, macro).tap();
      await rest(page, 500);
      await page.keyboard.type('150', { delay: 100 });
      assert.equal(await field(page, macro).inputValue(), '150', macro);
    }
  }),
);

test('a meal plan created for the goal makes its calories and macros read-only', () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it);
    await openTab(page);
    await choose(page, /^More options, Eat \d+ Calories/, 'Edit');
    await page.getByText('The calories and macros follow the meal plan.').waitFor();
    assert.ok(!(await field(page, 'Calories per day').isEditable()));
    await press(page, 'Goal type');
    assert.ok(await page.getByRole('radio', { name: 'Calories only' }).isDisabled());
    await button(page, 'Close').click();
    await press(page, 'Protein');
    assert.ok(await button(page, 'Apply').isDisabled());
    await page.goBack();
    // A second step back that begins before the browser has noted the first one leads to the same place.
    await button(page, 'Apply').waitFor({ state: 'detached' });
    await page.goBack();

    // A new goal uses the values of the plan.
    const [{ caloricGoal }] = goalsOf(it, 'nutritionGoal');
    await choose(page, /^More options, Eat \d+ Calories/, 'Delete');
    await press(page, 'Delete');
    await until(() => goalsOf(it, 'nutritionGoal').length === 0);
    await press(page, 'Add New');
    await press(page, 'Nutrition Goal');
    await until(async () => (await field(page, 'Calories per day').inputValue()) === String(caloricGoal));
  }));
