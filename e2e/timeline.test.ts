/*
 * Takes a trainer through the timeline in one long journey, in which later steps use what earlier
 * ones left behind. New activities are made by changing a client's plan in the sandbox and then
 * telling the app to refresh. Results are read from the page, from the sandbox's request log and
 * from its stored comments. The workout renamed to "Hill sprints" links the steps: it must arrive
 * without moving the list, pass the filter, take a single like and open. Between the later steps
 * the app returns to the top screen, where the filters are.
 */
import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { challengePaths } from '@/feature/community/challenges/paths';
import { userGroupPaths } from '@/feature/community/groups/paths';
import { refreshOverviewData, setTimelineFilter } from '@/feature/community/timeline/actions';
import { timelinePaths as paths } from '@/feature/community/timeline/paths';
import { noFilter } from '@/feature/community/timeline/reducer';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, journey, mainWay, send, until } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * Hidden messages are left out, so `first` and `nth` count only what the user can see.
 */
const messages = (page: Page) => page.getByTestId('test:id/activity_list_item_message').filter({ visible: true });
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).filter({ visible: true }).last().click();

const filterBy = async (page: Page, row: string, choice: string) => {
  await page.getByText('FILTERS').click();
  await page.getByText(row, { exact: true }).click();
  await page.getByRole('radio', { name: choice, exact: true }).click();
  // The phone's back button also saves the selection.
  await page.goBack();
  // Only the first word of the choice is awaited, such as "Comments" for "Comments only". The
  // filters are left after it appears, so the choice has been taken over by then.
  await page.getByText(choice.split(' ')[0]).last().waitFor();
  await back(page);
};

mainWay('a trainer reads the timeline of their clients, filters it, adds a like and a comment', () =>
  journey(async ({ page, open, sandbox, errors }) => {
    const { business, requests } = sandbox;
    // The groups load after the activities and move them down. The challenges do the same later, before the list has stopped
    // moving.
    sandbox.faults.delay = { [userGroupPaths.getList]: 2500, [challengePaths.getList]: 2700 };
    await open('trainer');
    await messages(page).first().waitFor();
    await page.getByText('Sunrise runners', { exact: true }).first().waitFor();
    // The challenges arrive 200 ms after the groups, at 2700 instead of 2500. The pause covers
    // that gap, so the positions are measured after both have moved the list.
    await page.waitForTimeout(500);
    const groups = await page.getByText('My Groups', { exact: true }).boundingBox();
    const title = await page.getByRole('heading', { name: 'Overview' }).first().boundingBox();
    // The groups must begin below the lower edge of the title, or they would be hidden behind it.
    assert.ok(groups && title && groups.y > title.y + title.height, 'the groups are in sight');

    // A client's new activity appears at the top.
    const track = async (title: string) => {
      // Dates are compared as text, which works because the year comes first. A workout that was
      // used before is no longer scheduled, so the second call finds another one.
      const workout = planOf(business, CLARA).find(
        ({ type, status, date }) => type === 'workoutRegular' && status === 'scheduled' && date < '2100',
      );
      assert.ok(workout);
      // The plan's own object is changed, so the sandbox serves the new values. The Swedish locale
      // writes the local date as year, month and day, for example 2026-01-04.
      Object.assign(workout, { status: 'tracked', title, date: new Date().toLocaleDateString('sv') });
      await send(page, refreshOverviewData());
      return workout;
    };
    await track('Long run');
    const older = messages(page).filter({ hasText: 'Long run' });
    await older.waitFor();

    // Scrolling back to the top loads new activities.
    const countAsked = () => requests.filter(({ path }) => path.endsWith(paths.getList)).length;
    // The mouse wheel scrolls what is under the pointer, so the pointer has to be over the list
    // first.
    await older.hover();
    await page.mouse.wheel(0, 900);
    await page.waitForTimeout(500);
    // New activities don't move the visible ones.
    const row = await messages(page).nth(8).elementHandle();
    // The handle keeps to one element of the page. A locator for the ninth message would find a
    // different one as soon as a new activity is added above it.
    const placeOf = async () => Math.round((await row?.boundingBox())?.y ?? 0);
    const place = await placeOf();
    const workout = await track('Hill sprints');
    const news = messages(page).filter({ hasText: 'Hill sprints' });
    await news.waitFor();
    await page.waitForTimeout(500);
    assert.equal(await placeOf(), place);
    const before = countAsked();
    // This is far more than the 900 scrolled down before, so the list surely reaches its top.
    await page.mouse.wheel(0, -9000);
    await until(() => countAsked() > before);

    await filterBy(page, 'Event type', 'Workouts');
    await page.getByText('FILTERS ON').waitFor();
    await until(async () => (await messages(page).first().innerText()).includes('Hill sprints'));
    const asked = requests.filter(({ path }) => path.endsWith(paths.getList)).at(-1)?.body as { category?: string };
    assert.equal(asked.category, 'workouts');

    // Several presses add only one like.
    const like = page.getByRole('button', { name: 'Like: Clara Hill' }).first();
    // The second press comes before the server can have answered the first, so the button has to
    // ignore it by itself.
    await like.dblclick();
    await page.getByRole('button', { name: 'Liked: Clara Hill' }).first().waitFor();
    const comments = () => business.comments[`dailyWorkout_${workout.id}`] ?? [];
    await until(() => comments().length > 0);
    // The wait above ends with the first comment, and this check demands that it is the only one.
    assert.deepEqual(
      comments().map(({ text }) => text),
      ['👍'],
    );

    await news.getByText('Hill sprints').click();
    await page.getByText('Hill sprints').last().waitFor();
    await send(page, popToTop());

    await filterBy(page, 'Additional filter', 'Comments only');
    await messages(page).getByText('a comment', { exact: true }).first().click();
    await page.getByPlaceholder('Type a comment').fill('See you on Friday');
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    // The test doesn't know which activity it opened, so it looks for the text among the comments
    // of all of them.
    await until(() =>
      Object.values(business.comments)
        .flat()
        .some(({ text }) => text === 'See you on Friday'),
    );

    // A program opens in the plan of the client who follows it.
    await send(page, popToTop(), setTimelineFilter({ ...noFilter, category: 'otherEvents' }));
    // The filter starts from `noFilter`, so the choice of comments only, made above, no longer
    // hides this event.
    await messages(page).getByText('Stronger in a season', { exact: true }).click();
    // The program is covered by the hint of a trainer's first session.
    await page.locator(`text="Priya's Program"`).waitFor();
    assert.deepEqual(errors, []);
  }),
);
