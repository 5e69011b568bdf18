/*
 * Uses the plan tab as a trainer and as a client, and checks phases, imported workouts, filters,
 * long texts and failed loads. The tests change the sandbox's data and faults directly, and reach
 * the tab through `openPlans`. What the app has saved is read back from the same sandbox data. A
 * save arrives some time after the press that causes it, so phases are compared with `keeps`,
 * which polls, before the next step builds on them.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { programPaths } from '@/feature/training/programs/paths';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until } from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const PRIYA = 103;
const TARA = people.trainer.profile.id;

/**
 * Prefers the last visible match, because a name can also be on a page or a sheet that is hidden.
 */
const text = (page: Page, name: string) => page.getByText(name, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, name: string) => text(page, name).click();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

/**
 * `user` is the account that was opened, and `client` is the person whose plan is shown. Clara
 * sees her own plan and needs no change of session, while the trainer first has to switch into the
 * client's.
 */
const openPlans = async (page: Page, user: number, client = CLARA) => {
  // The tabs show that the app has loaded. The hints and the session are changed after that.
  await page.getByRole('tab').first().waitFor();
  await skipHints(page, client, TARA);
  if (user !== CLARA) await send(page, openSession(client, OPEN_MODE.SWITCH_INTO));
  await page.getByRole('tab', { name: 'Plan', exact: true }).click();
};

/** Returns the client's own phases on the server, with their start and end in days from today. */
const keptPhases = ({ sandbox }: Journey) => {
  // Counts from today, so today is 0 and tomorrow 1. The difference can be a fraction, which is
  // rounded to a whole day.
  const inDays = (date?: string) => Math.round(dayjs(date).diff(getAPIFormattedDate(), 'day', true));
  return sandbox.business.ownPhases[CLARA].map(
    ({ name, startDate, endDate }) => `${name} ${inDays(startDate)} ${inDays(endDate)}`,
  );
};
/**
 * Compares the complete list in its order, so a phase too many or in the wrong place fails too.
 * The expected phases are also the message if the wait runs out.
 */
const keeps = (it: Journey, ...phases: string[]) => until(() => keptPhases(it).join() === phases.join(), `${phases}`);

mainWay('a trainer builds a program with several phases, and the client trains with it', () =>
  journey(async (it) => {
    const { page, sandbox, open, join, errors } = it;
    // Without the seeded phases, the expected lists below contain just what this journey creates.
    sandbox.business.ownPhases[CLARA] = [];
    await open('trainer');
    await openPlans(page, TARA);
    await press(page, '+ ADD TRAINING PHASE');
    // The name is still empty, so the phase must be refused with a message, and the form must stay
    // open for the next try.
    await press(page, 'Add');
    await text(page, 'Please give the training phase a name.').waitFor();
    await press(page, 'OK');
    await page.getByLabel('Name', { exact: true }).fill('Base');
    await page.getByLabel('Instructions').fill('Slowly at first.');
    await press(page, 'Add');
    // A new phase starts today and lasts four weeks by default. Both ends are counted, so its 28
    // days are 0 to 27.
    await keeps(it, 'Base 0 27');

    await press(page, 'IMPORT');
    await press(page, 'Master Workouts');
    for (const name of ['Bodyweight basics', 'Hotel room workout', 'Kettlebell ladder', 'Tabata finisher']) {
      await press(page, name);
    }
    await press(page, 'Import (4)');
    // The import sheet lists the same names, so it has to be gone before the tab is searched for
    // them.
    await page.getByText('Master Workouts', { exact: true }).waitFor({ state: 'hidden' });
    await text(page, 'Kettlebell ladder').waitFor();
    // `count` doesn't wait, which is why another imported workout is awaited first. The fourth one
    // stays hidden until the list is expanded.
    assert.equal(await page.getByText('Tabata finisher').count(), 0);
    await press(page, 'SHOW MORE');
    await text(page, 'Tabata finisher').waitFor();
    await press(page, 'SHOW LESS');

    // Clara's own program is the last one with a list of phases.
    await press(page, 'VIEW ALL');
    await press(page, "Clara's Program");
    await press(page, '+ ADD NEW PHASE');
    await page.getByLabel('Name').last().fill('Build');
    await press(page, 'Add');
    // The second phase starts on the day after the first one ends, and lasts 28 days as well.
    await keeps(it, 'Base 0 27', 'Build 28 55');

    const openMenu = (phase: string) => button(page, `Options for ${phase}`).click();
    await openMenu('Base');
    await press(page, 'Edit');
    await press(page, 'Duration');
    await chooseRow(page, '5 weeks', 'Apply');
    await text(page, '5 weeks').waitFor();
    await press(page, 'Save');
    await press(page, 'Continue');
    // Five weeks are 35 days, so Base now ends on day 34. Build moves by the same 7 days, from 28
    // to 35 and from 55 to 62, and keeps its length.
    await keeps(it, 'Base 0 34', 'Build 35 62');

    await openMenu('Base');
    await press(page, 'Duplicate');
    await press(page, 'Add');
    // The copy is placed after the last phase and not after its original. It starts on day 63 and
    // has the 35 days of Base, so it ends on day 97.
    await keeps(it, 'Base 0 34', 'Build 35 62', 'Base (copy) 63 97');

    await openMenu('Build');
    await press(page, 'Delete');
    await press(page, 'Delete this, move next up');
    // Build took 28 days, so the copy moves up by 28, from 63 to 35 and from 97 to 69.
    await keeps(it, 'Base 0 34', 'Base (copy) 35 69');

    // Changing the start date keeps the phase's length.
    await openMenu('Base (copy)');
    await press(page, 'Edit');
    await press(page, 'Start date');
    await page
      .locator(`[data-testid*="${getAPIFormattedDate(dayjs().add(42, 'day'))}"]`)
      .last()
      .click();
    await press(page, 'Apply');
    await press(page, 'Save');
    // The copy now starts on day 42 and still has 35 days, so it ends on day 76. Days 35 to 41
    // stay without a phase, as nothing moves up to fill them.
    await keeps(it, 'Base 0 34', 'Base (copy) 42 76');

    const client = await join('fullClient');
    await openPlans(client, CLARA);
    await text(client, 'Slowly at first.').waitFor();
    await text(client, 'Kettlebell ladder').waitFor();
    // The client sees Base, which includes today. The copy starts in 42 days and must not be on
    // her page yet.
    assert.equal(await client.getByText('Base (copy)').count(), 0);

    // The phase selected in the list is shown in the tab.
    await press(page, 'Base (copy)');
    await text(page, 'Base (copy)').waitFor();
    // The tab now shows the copy, so finding this workout there proves that duplicating a phase
    // includes its workouts.
    await text(page, 'Kettlebell ladder').click();
    await text(page, 'Kettlebell ladder').waitFor();
    assert.deepEqual(
      errors.filter((error) => !error.includes('406')),
      [],
    );
  }),
);

test('an on-demand program can be scrolled to its last workout, and filtered', () =>
  journey(async ({ page, open, sandbox }) => {
    await open('fullClient');
    await openPlans(page, CLARA);
    // Matches names such as "Upper body, 20 min", with two digits of which the second is 0.
    const tiles = page.getByRole('button', { name: /, \d0 min/ });
    // Puts the mouse over the row of tiles, because the wheel scrolls what is under it.
    await tiles.first().hover();
    await until(async () => {
      await page.mouse.wheel(600, 0);
      return page.getByText('Upper body, 20 min').isVisible();
    });
    await page.getByText('Upper body, 20 min').scrollIntoViewIfNeeded();

    const filter = () => page.getByLabel('Filter workouts').click();
    const leave = () => page.getByTestId('test:id/nav_bar_back').last().click();
    await filter();
    await press(page, '1h+');
    await leave();
    await page.getByText(/^No workouts found/).waitFor();
    await filter();
    // A second press takes the filter away again, so the next choice starts without it.
    await press(page, '1h+');
    // Set before the next filter is pressed, because that choice causes the request that has to
    // fail. It has no `times`, and is removed by hand below.
    sandbox.faults.refuse[planWorkoutPaths.getWorkoutDefList] = { status: 500 };
    await press(page, 'Dumbbell');
    await leave();
    await text(page, 'Something went wrong').waitFor();
    // After the failure, tiles from the previous filter would be wrong, so none may be left.
    assert.equal(await tiles.count(), 0);
    sandbox.faults.refuse = {};
    await press(page, 'TRY AGAIN');
    await tiles.first().waitFor();
    await filter();
    await press(page, 'Name');
    await press(page, 'Barbell');
    await leave();
    // Dumbbell, Name and Barbell have been pressed by now, and the button is expected to count
    // two.
    await page.getByLabel('Filter workouts').getByText('2', { exact: true }).waitFor();
    await tiles.first().waitFor();
    // The name is the first line of the tile's text. It is kept to check that the tap opens this
    // same workout.
    const [name] = (await tiles.first().innerText()).split('\n');
    await tiles.first().click();
    await text(page, 'START NOW').waitFor();
    await text(page, name).waitFor();
  }));

test('long instructions can be expanded, and an on-demand program is only as high as its workouts', () =>
  journey(async ({ page, open, sandbox: { business } }) => {
    // Gives 440 characters, which is long enough for the text to be cut off behind "Read more".
    for (const phase of business.ownPhases[CLARA]) phase.instruction = 'Two easy runs a week. '.repeat(20);
    const [onDemand] = business.programs.slice(-1);
    // Adds a copy of the last program with its own ids and name, so two on-demand programs follow
    // each other and their distance can be measured.
    business.programs.push({ ...onDemand, id: 43, userProgramID: 503, name: 'Without equipment' });
    await open('fullClient');
    await openPlans(page, CLARA);
    await press(page, 'Read more');
    await press(page, 'Read less');
    await text(page, 'Read more').waitFor();

    // An element that isn't drawn gives NaN. A comparison with NaN is false, so the wait below
    // goes on until both names are there.
    const topOf = async (name: string) => (await text(page, name).boundingBox())?.y ?? Number.NaN;
    // The distance between the two names is the height of the upper program. 300 pixels or more
    // would mean that it takes more room than its workouts need.
    await until(async () => (await topOf('Without equipment')) - (await topOf(onDemand.name)) < 300);
  }));

test('after a failed load the plan tab keeps its data, or shows a message if it has none', () =>
  journey(async ({ page, open, sandbox }) => {
    const refused = { [programPaths.getUserProgramList]: { status: 500 } };
    // Set before the account is opened, so the very first load fails and there is no earlier data
    // to show.
    sandbox.faults.refuse = refused;
    await open('fullClient');
    await openPlans(page, CLARA);
    await text(page, 'Something went wrong').waitFor();
    sandbox.faults.refuse = {};
    await press(page, 'TRY AGAIN');
    await text(page, '10K build').waitFor();

    sandbox.faults.refuse = refused;
    const asked = () => sandbox.requests.filter(({ path }) => path.includes(programPaths.getUserProgramList)).length;
    const before = asked();
    await page.getByText('10K build').hover();
    // Scrolls up at the top of the list until the server has recorded another request. That shows
    // that the refresh was really tried, and not just that the old data is still there.
    await until(async () => {
      await page.mouse.wheel(0, -600);
      await page.waitForTimeout(300);
      return asked() > before;
    });
    // The refresh was refused, but the phases loaded earlier must stay.
    await text(page, '10K build').waitFor();

    sandbox.faults.refuse = {};
    sandbox.business.ownPhases[CLARA] = [];
    // The on-demand workouts have to go as well as the phases, or the tab would still have
    // something to show.
    sandbox.business.workoutDefs.clear();
    await page.reload();
    await page.getByRole('tab', { name: 'Plan', exact: true }).click();
    await text(page, 'No workouts set up yet').waitFor();
  }));

test('a workout added to a program without dates is added to its phase', () =>
  journey(async ({ page, open, sandbox }) => {
    await open('trainer');
    await openPlans(page, TARA, PRIYA);
    await text(page, 'Strong and steady').waitFor();
    await press(page, 'IMPORT');
    await press(page, 'Master Workouts');
    await press(page, 'Bodyweight basics');
    await press(page, 'Import (1)');
    await page.getByText('Master Workouts', { exact: true }).waitFor({ state: 'hidden' });
    // This client's first phase is the one that both the import and the new workout have to end up
    // in.
    const [{ id }] = sandbox.business.ownPhases[PRIYA];
    // A map keeps the order of insertion, so its last value is the workout just imported. It must
    // belong to this phase and to no other.
    assert.deepEqual([...sandbox.business.workoutDefs.values()].at(-1)?.planIDs, [id]);

    await press(page, '+ ADD NEW WORKOUT');
    await press(page, 'Circuit');
    await page.getByRole('textbox').last().fill('Core, later');
    await press(page, 'Build');
    await text(page, 'Core, later').waitFor();
    // The new workout is still in the builder, so its phase is read from the app's store and not
    // from the server.
    assert.equal(await page.evaluate(() => quillmoorStore.getState().workoutBuilder.workout.trainingPlanID), id);
  }));
