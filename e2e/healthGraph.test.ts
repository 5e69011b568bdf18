// About: healthSync

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { healthDataPaths } from '@/feature/progress/healthSync/paths';
import { logoutUser } from '@/feature/signIn/login/actions';
import { getTestID, TEST_ID } from '@/ui/kit/testID/table';
import { closeBrowser, journey, mainWay, send, skipHints, until, untilQuiet } from './journey';

// Runs once after both tests, which share the browser.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = dayjs();

/** Returns the names of the data that widgets can read. On iOS they are stored in files. */
const sharedWith = (page: Page) =>
  page.evaluate(async () => {
    // This code runs inside the page, so it can't use variables of the test. Decoding turns an
    // encoded slash back into "/", so that ".../shared%2Fcalendar.json" gives "calendar".
    const files = await (await caches.open('quillmoor.files')).keys();
    const names = files.map(({ url }) => /shared\/(\w+)\.json$/.exec(decodeURIComponent(url))?.[1] ?? '');
    const texts = Object.keys(localStorage).map((name) => /^@shared:(.+)/.exec(name)?.[1] ?? '');
    // Drops the empty strings, and the theme, which may outlive a sign-out.
    return [...names, ...texts].filter((name) => name && name !== 'theme');
  });

mainWay('health values are entered by hand, corrected, and shown in the graph of their type', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    // A locator is resolved at each use, so this one works for each form that is opened later.
    const input = page.getByTestId('test:id/health_data_input');
    const press = (name: string) => page.getByText(name, { exact: true }).last().click();
    const row = (day = today) =>
      page.getByTestId(getTestID(TEST_ID.DATE_LIST_ITEM.VIEW, day.format('D MMM YYYY')) ?? '');
    const graph = () => page.evaluate(() => quillmoorStore.getState().selectedGraph);
    await open('fullClient');
    await untilQuiet(it);
    await skipHints(page, CLARA);

    // No type is selected, for example after another client's session.
    await send(page, navigateTo('HealthDataGraph'));
    // Without a type there is nothing to draw, but the screen must still open and let the user
    // close it.
    await page.getByRole('button', { name: 'Graph', exact: true }).waitFor();
    await page.getByRole('button', { name: 'Close' }).click();

    // Open the graph from a tile on the home screen, then select another type.
    await page.locator('[data-testid*="my_progress_tile"]').filter({ hasText: 'Steps', visible: true }).click();
    await row().waitFor();
    // The first match is the heading that opens the menu of types. press takes the last match,
    // which is the entry in the menu.
    await page.getByText('Steps', { exact: true }).first().click();
    await press('Blood Pressure');
    // Blood pressure isn't measured every day.
    await page
      .getByTestId(/date_list_item_view/)
      .getByText(/\d+\/\d+ mmHg/)
      .first()
      .waitFor();
    // Wait for the menu's closing animation.
    await page.getByText('Steps', { exact: true }).waitFor({ state: 'detached' });
    await page.getByText('Blood Pressure', { exact: true }).first().click();
    await press('Resting Heart Rate');
    await row().waitFor();

    await press('Add');
    // Far too high for a heart rate, so it must be rejected. The form stays open for the next
    // value.
    await input.fill('1000');
    await press('Save');
    await page.getByRole('alertdialog', { name: 'Unable to save' }).getByRole('button').click();
    // Now the server refuses once. The value must still be in the field afterwards, because the
    // second Save is pressed without typing again.
    sandbox.faults.refuse = { [healthDataPaths.add]: { status: 406, times: 1 } };
    await input.fill('61');
    await press('Save');
    await page.getByRole('alertdialog').getByRole('button').click();
    await press('Save');
    await row().getByText('61').waitFor();
    await press('Add');
    // A second value for the same day replaces the first, so a single manual entry with 58
    // remains.
    await input.fill('58');
    await press('Save');
    await row().getByText('58').waitFor();
    const kept = sandbox.business.healthData.entries.filter(({ source }) => source === 'manual');
    assert.deepEqual(
      kept.map(({ userID, date, data }) => [userID, date, data]),
      [[CLARA, today.format('YYYY-MM-DD'), { restingHeartRate: 58 }]],
    );

    // Each period loads its own days.
    await press('1W');
    await until(async () => (await graph()).startDate === today.subtract(1, 'week').format('YYYY-MM-DD'));
    // Goes back one whole period: the day two weeks ago appears and today is gone from the list.
    await page.getByLabel('Previous', { exact: true }).click();
    await row(today.subtract(2, 'week')).waitFor();
    assert.equal(await row().count(), 0);
    await press('Add');
    await input.fill('57');
    // Enter a value for yesterday.
    const yesterday = today.subtract(1, 'day');
    // The form opens from an older week, so the date has to be chosen by hand.
    await page.getByRole('button', { name: /^Date: / }).click();
    await page
      .locator(`[data-testid*="${yesterday.format('YYYY-MM-DD')}"]`)
      .last()
      .click();
    await press('Apply');
    await press('Save');
    // The list scrolls to the saved value.
    await row(yesterday).getByText('57').waitFor();
    await page.getByLabel('Close', { exact: true }).last().click();

    // Add a night from the add menu. Its length differs if the clocks change.
    const bedTime = today.subtract(1, 'day').startOf('day').hour(21);
    // Measures the real time between 21:00 and 8:00: usually 11 hours, but 10 when the clocks go
    // forward that night and 12 when they go back.
    const hours = today.startOf('day').hour(8).diff(bedTime, 'hour');
    await page.getByTestId('test:id/add_menu_add').click();
    await press('Sleep');
    // The form is saved unchanged, so its default times must be the ones computed above.
    await press('Save');
    await page.getByText(`${hours} h of sleep added`).waitFor();
    const [night] = sandbox.business.healthData.sleep[CLARA];
    // The server keeps times in UTC, while bedTime is local.
    assert.equal(night.startTime, convertToUtc(bedTime));
  }),
);

test('a sign-out deletes the data that the watch and the widgets read', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    // Waits until there is something to delete. Otherwise the check for an empty result could pass
    // before anything was written.
    await until(async () => (await sharedWith(page)).includes('calendar'));
    assert.ok((await sharedWith(page)).includes('clientRole'));
    await send(page, logoutUser());
    // Deleting continues after the sign-out is dispatched, so the result is polled. Both places
    // have to be empty.
    await until(async () => (await sharedWith(page)).length === 0);
  }));
