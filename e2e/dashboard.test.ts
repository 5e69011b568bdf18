// About: clientHome, progressTiles

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { graphPaths } from '@/feature/progress/graphs/paths';
import { healthDataPaths } from '@/feature/progress/healthSync/paths';
import { photoPaths } from '@/feature/progress/photos/paths';
import {
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { fingerOf, glide, middleOf, mouseOf, restingMiddleOf } from './pointers';

// Arranges the tiles of the home screen with mouse, finger and keyboard, and checks what they show
// after refusals, restarts and a change of client. `titles` reads the order from the page itself,
// so the checks compare what a client sees and not what the store holds. `sandbox.faults.refuse`
// rejects requests by path, which separates what the app has stored from what the server says.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const JONAS = 102;

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const tiles = (page: Page) => page.locator('[data-testid*="my_progress_tile"]').filter({ visible: true });
const tile = (page: Page, title: string) => tiles(page).filter({ hasText: title });
/**
 * A tile's text begins with its title, so the first line is enough: "Sleep\n7 h" gives "Sleep".
 * The order is that of the page.
 */
const titles = async (page: Page) => (await tiles(page).allInnerTexts()).map((text) => text.split('\n')[0]);

const start = async ({ page, open }: Journey, account: 'fullClient' | 'trainer') => {
  await open(account);
  await untilHome(page);
  const { id } = people[account].profile;
  await skipHints(page, id);
};

test('a client arranges the tiles of the home screen, and the order is restored after a restart', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await start(it, 'fullClient');
    await tile(page, 'Body Weight').getByText('lbs').waitFor();
    assert.deepEqual((await titles(page)).slice(0, 3), ['Steps', 'Sleep', 'Body Weight']);
    // The scores of the movement screen are only for trainers.
    assert.equal(await tile(page, 'FMS').count(), 0);

    // Drags a row by its handle. Both ends are measured when they are at rest, because coordinates
    // taken during an animation would miss the row.
    const drag = async (item: string, target: string) => {
      const from = await restingMiddleOf(page.getByLabel(`Move ${item}`, { exact: true }));
      const pointer = mouseOf(it);
      await pointer.down(from);
      // The target is measured after the press, so a shift of the rows caused by picking one up is
      // already included.
      await glide(it, pointer, from, await restingMiddleOf(page.getByText(target, { exact: true }).last()));
      await pointer.up();
      await page.waitForTimeout(400);
    };
    await button(page, 'Arrange tiles').click();
    // This first drag is discarded, so "Steps" has to be in front again afterwards.
    await drag('Steps', 'HIDDEN');
    await button(page, 'Cancel').click();
    await button(page, 'Discard').click();
    await button(page, 'Save').waitFor({ state: 'hidden' });
    assert.equal((await titles(page))[0], 'Steps');

    // The refusal applies once. In the first round "Steps" therefore stays in front, and in the
    // second round the same steps hide it and "Sleep" moves up.
    sandbox.faults.refuse[userPaths.setDashConfiguration] = { status: 406, times: 1 };
    for (const expected of ['Steps', 'Sleep']) {
      await button(page, 'Arrange tiles').click();
      await drag('Steps', 'HIDDEN');
      await button(page, 'Save').click();
      await button(page, 'Save').waitFor({ state: 'hidden' });
      // The first attempt is rejected by the server, with a message.
      if (expected === 'Steps') await button(page, 'OK').click();
      await until(async () => (await titles(page))[0] === expected, `${expected} comes first`);
    }

    // The tiles can also be arranged with the keyboard.
    await button(page, 'Arrange tiles').click();
    // "Sleep" is first at this point. One press puts it behind "Body Weight", the second one
    // behind "Body Fat", which makes it third.
    const handle = page.getByLabel('Move Sleep', { exact: true });
    await handle.press('ArrowDown');
    // In a browser, the focus moves with the row.
    await (isPhone ? handle : page.keyboard).press('ArrowDown');
    await button(page, 'Save').click();
    const arranged = ['Body Weight', 'Body Fat', 'Sleep'];
    await until(async () => `${(await titles(page)).slice(0, 3)}` === `${arranged}`, 'Sleep comes third');
    // The reload reads what was stored, so the new order has to be written first.
    await untilStored(page);

    await page.reload();
    await tile(page, 'Body Weight').getByText('lbs').waitFor();
    assert.deepEqual((await titles(page)).slice(0, 3), arranged);
    // Without `times`, this refusal isn't limited to one request. The order after the next reload
    // has to come from the device.
    sandbox.faults.refuse[userPaths.getDashConfiguration] = { status: 500 };
    await untilStored(page);
    await page.reload();
    await tile(page, 'Body Weight').waitFor();
    // Waits for the failed request to end. Checked earlier, the order could still be right and be
    // lost a moment later.
    await untilQuiet(it);
    assert.deepEqual((await titles(page)).slice(0, 3), arranged, 'also when the server can’t say');
    await tile(page, 'Body Weight').click();
    await page.getByText('Body weight', { exact: false }).last().waitFor();
    assert.equal(await page.evaluate(() => quillmoorStore.getState().clientDashboard.configuration.inProgress), false);
  }));

mainWay('the list of tiles can be scrolled on a small phone', () =>
  journey(async (it) => {
    const { page } = it;
    await start(it, 'fullClient');
    await page.setViewportSize({ width: 360, height: 640 });
    await button(page, 'Arrange tiles').click();
    const from = await restingMiddleOf(page.getByText('Resting Heart Rate', { exact: true }).last());
    const finger = await fingerOf(it);
    await finger.down(from);
    // The finger starts on the text of a row and not on its handle, and moves up by 250 pixels.
    // That has to scroll the list instead of moving the row.
    await glide(it, finger, from, { ...from, y: from.y - 250 });
    await finger.up();
    // The screen is 640 pixels high, so the heading "HIDDEN" has come into view once its middle is
    // above that.
    await until(async () => (await middleOf(page.getByText('HIDDEN', { exact: true }))).y < 640);
  }),
);

test('after switching between clients, the home screen shows nothing of the previous one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await start(it, 'trainer');
    await send(page, openSession(CLARA, OPEN_MODE.SWITCH_INTO));
    // Clara's values have to be on the screen first, otherwise there would be nothing that could
    // be left over.
    await tile(page, 'Blood Pressure').getByText('mmHg').waitFor();
    await tile(page, 'Body Weight').getByText('kg').waitFor();
    await tile(page, 'FMS').waitFor();

    // These loads fail for Jonas, so a number in a tile would have to come from Clara.
    const loads = [
      graphPaths.getBodystats,
      graphPaths.getFMS,
      healthDataPaths.getList,
      healthDataPaths.getListSleep,
      nutritionPaths.getList,
      photoPaths.getList,
    ];
    for (const path of loads) sandbox.faults.refuse[path] = { status: 500 };
    // Clara's own loads went to the same paths. Without emptying the list, the wait below would
    // end before anything was requested for Jonas.
    sandbox.requests.length = 0;
    await send(page, openSession(JONAS, OPEN_MODE.SWITCH_INTO));
    await until(() => loads.every((path) => sandbox.requests.some((request) => request.path.includes(path))));
    // Dots stand for a missing value. Once they are there, no tile may contain a digit.
    await until(async () => (await tile(page, 'Body Weight').innerText()).includes('...'));
    const shown = (await tiles(page).allInnerTexts()).join('\n');
    assert.doesNotMatch(shown, /\d/);
  }));
