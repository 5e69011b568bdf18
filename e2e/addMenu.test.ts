/*
 * Checks the add menu in a real browser, from its button to the requests that reach the sandbox
 * server. The tests press their way through the menu's pages, and read the app's store in the
 * browser where the screen doesn't tell enough, such as for the chosen dates or the number of open
 * pages. Most of them end by checking that no unexpected errors were collected on the way.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { planOf } from '../sandbox/seed/calendar';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  putKeyboardAway,
  send,
  skipHints,
  until,
  untilHome,
} from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const openMenu = (page: Page) => page.getByTestId('test:id/add_menu_add').click();
/**
 * The function runs in the browser, where the store is a global. Only the types are returned,
 * since the result has to be serialized on its way to the test.
 */
const pages = (page: Page) => page.evaluate(() => quillmoorStore.getState().menu.menuStack.map(({ type }) => type));
const waitForPages = async (page: Page, count: number) => {
  // The count is passed as an argument because the function runs in the browser and can't see the
  // test's variables.
  await page.waitForFunction((expected) => quillmoorStore.getState().menu.menuStack.length === expected, count);
};
/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer') => {
  await open(key);
  await untilHome(page);
  const { id } = people[key].profile;
  await skipHints(page, id);
};
/**
 * The dates of the accepted requests to a path, in the order in which they were sent.
 */
const plannedDays = ({ sandbox }: Journey, path: string) =>
  sandbox.requests.filter((request) => request.path === path && request.status === 200).map(({ body }) => body.date);

for (const size of ['phone', 'tablet'] as const) {
  test(`a client plans an activity for every Monday and Friday, on a ${size}`, () =>
    journey(
      async (it) => {
        const { page, errors } = it;
        await enter(it, 'fullClient');
        await openMenu(page);
        await page.getByTestId('test:id/add_menu_add_to').click();
        await press(page, 'Never');
        await chooseRow(page, 'Weekly', 'Apply');
        await press(page, 'Select days');
        // Friday is chosen before Monday on purpose of the check below: the dates must be in order
        // whatever the order of the presses.
        await press(page, 'Friday');
        await press(page, 'Monday');
        await press(page, 'Apply');
        await press(page, 'Save');
        await press(page, 'Cardio');
        await press(page, 'Jump rope');
        await press(page, 'Time');
        // The form carries whole minutes over: 90 seconds become 1 minute and 30 seconds, which
        // the calendar shows as 1:30.
        await page.getByLabel('Seconds').fill('90');
        assert.equal(await page.getByLabel('Minutes', { exact: true }).inputValue(), '1');
        await press(page, 'Save');

        const days = await page.evaluate(() => quillmoorStore.getState().menu.dates);
        // Two days a week for four weeks.
        assert.equal(days.length, 8);
        // Equal to its own sorted set, so the list has no duplicates and is in order.
        assert.deepEqual(days, [...new Set(days)].sort());
        // A string with only a date is parsed as UTC, so the weekday has to be read in UTC too. In
        // local time, it could be the day before.
        assert.ok(days.every((day) => [1, 5].includes(new Date(day).getUTCDay())));
        await page.waitForFunction(
          (wanted) => {
            const { data } = quillmoorStore.getState().calendar;
            return wanted.every((day) =>
              data.some(({ date, items }) => date === day && items.some(({ title }) => title === 'Jump rope')),
            );
          },
          days.slice(0, 2),
        );
        // The store was checked for the first two days only. This covers all eight, with one
        // accepted request for each, in order.
        assert.deepEqual(plannedDays(it, 'dailyCardio/add'), days);
        await page.getByRole('tab', { name: 'Calendar' }).click();
        await page.getByText('Jump rope for 1:30').first().waitFor();
        assert.deepEqual(errors, []);
      },
      { size },
    ));
}

mainWay('a client adds an activity that is already completed', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    await enter(it, 'fullClient');
    await openMenu(page);
    await press(page, 'Cardio');
    await press(page, 'Jump rope');
    await press(page, 'Mark as Complete');
    await page.getByRole('textbox', { name: 'Minutes', exact: true }).fill('5');
    await putKeyboardAway(page);
    // The wait starts before the press, so that a quick answer isn't missed.
    const saved = page.waitForResponse(/dailyCardio\/set/);
    await press(page, 'Save');
    await saved;
    const { path, body } = sandbox.requests.findLast((request) => request.path === 'dailyCardio/set') ?? {};
    assert.deepEqual([path, body.status], ['dailyCardio/set', 'tracked']);
    assert.deepEqual(errors, []);
  }),
);

test('the pages of the add menu go back one by one, and a press beside them closes the menu', () =>
  journey(async ({ page, open, sandbox, errors }) => {
    await open('fullClient');
    await openMenu(page);
    await press(page, 'Workout');
    await press(page, 'Import from library');
    await press(page, 'Shared');
    await page.getByText('Balance, 20 min').hover();
    // The wheel is turned again until the template further down is visible, since one turn may not
    // reach it.
    await until(async () => {
      await page.mouse.wheel(0, 600);
      return page.getByText('Upper body, 20 min').isVisible();
    });
    await page.goBack();
    // Going back closes only the shared templates. The page below, with "Personal" on it, is still
    // open and is used next.
    await waitForPages(page, 3);

    // Fails once, so that "TRY AGAIN" gets the list.
    sandbox.faults.refuse['workoutTemplate/getList'] = { status: 500, times: 1 };
    await press(page, 'Personal');
    await press(page, 'TRY AGAIN');
    await press(page, 'Stair sprints');
    await page.getByText('Add to Today', { exact: true }).waitFor();
    // Choosing a template closes all pages of the menu at once, not just the last one.
    assert.deepEqual(await pages(page), []);

    await page.goBack();
    await openMenu(page);
    // The menu's buttons can be pressed only after its animation.
    await page.getByText('Progress photos').last().click({ trial: true });
    await page.mouse.click(40, 400);
    await waitForPages(page, 0);
    // The refused request leaves an error with 500 in it, which is expected. Any other error fails
    // the test.
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }));

test("a trainer adds clients, classes and, in a client's session, photo days for the client", () =>
  journey(async (it) => {
    const { page, errors, sandbox } = it;
    const clientID = people.fullClient.profile.id;
    // The generated plan has a photo day on some Sundays.
    const { plans } = sandbox.business;
    plans[clientID] = planOf(sandbox.business, clientID).filter(({ type }) => type !== CalendarItemType.ReminderPhoto);
    await enter(it, 'trainer');
    await page.getByRole('tab', { name: 'Clients' }).click();
    await openMenu(page);
    await press(page, 'ADD NEW CLIENT');
    await page.getByLabel('First name').waitFor();
    await press(page, 'Cancel');
    // The same button offers other entries here, as the menu depends on the screen from which it
    // is opened.
    await page.getByRole('tab', { name: 'Appts' }).click();
    await openMenu(page);
    await press(page, 'Group / Class');
    await page.getByText('New class').waitFor();
    await page.goBack();

    // The client is put into the session before its screen opens.
    await send(page, saveSessionUser(clientID, 'switchInto', clientID), navigateTo('SessionMain'));
    await page.getByRole('tab', { name: 'Meals' }).waitFor();
    await openMenu(page);
    await press(page, 'Meal');
    await page.getByText('Only clients can track meals.').waitFor();
    await press(page, 'OK');
    // The menu is still open after the refusal of the meal, so it isn't opened again.
    await press(page, 'Progress photos');
    await page.getByText('Take Progress Photos').waitFor();
    // One reminder is added, and it belongs to the client and not to the trainer who is signed in.
    assert.deepEqual(
      sandbox.requests.filter(({ path }) => path === 'reminder/add').map(({ body }) => body.userid),
      [clientID],
    );
    assert.deepEqual(errors, []);
  }));
