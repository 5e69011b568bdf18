/*
 * Tests the search field above the trainer's conversations in a real app against a sandbox server.
 * The tests type into the field, then compare three sources: the titles on the page, the search
 * requests that the sandbox has recorded, and the search state in the app's store. The first test
 * follows a search from typing to opening a result and clearing it. The second makes the server
 * refuse, switches between inbox and archive, and scrolls through a long result. Both begin on the
 * messages tab with its threads loaded.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { closeBrowser, type Journey, journey, mainWay, send, until, untilHome } from './journey';

after(closeBrowser);

const field = (page: Page) => page.getByPlaceholder('Search conversations');
const titles = (page: Page) => page.getByTestId(/messenger_highlighted_title/);
/**
 * Returns the bodies of the search requests in the order in which they arrived, so the last one
 * tells what the app asked for most recently.
 */
const searched = ({ sandbox }: Journey) =>
  sandbox.requests.filter(({ path }) => path === paths.searchThreads).map(({ body }) => body);

const openMessages = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
  // Hide the thread's hint.
  await send(page, guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH));
  // Matches only the start, so the tab is also found when more text follows in its name.
  await page.getByRole('tab', { name: /^Messages/ }).click();
  // The threads must be listed before a test types, or it couldn't tell them from results.
  await page.getByText('Clara Hill', { exact: true }).waitFor();
};

mainWay('the search finds threads by name while the user types, and opens them', () =>
  journey(async (it) => {
    const { page } = it;
    await openMessages(it);
    // Types key by key, as a user does. A single letter must not send a request yet, and the list
    // stays as it was; "Cla" does search.
    await field(page).pressSequentially('C');
    await page.getByText('Clara Hill', { exact: true }).waitFor();
    assert.equal(searched(it).length, 0);
    await field(page).pressSequentially('la');
    await until(async () => (await titles(page).allInnerTexts()).includes('Clara Hill'), 'Clara is found');
    // Picks the piece of the title whose whole text is "Cla", which is the part that was typed,
    // and checks that it has the highlight colour.
    const marked = titles(page).first().locator('div, span').filter({ hasText: /^Cla$/ });
    assert.equal(await marked.evaluate((piece) => getComputedStyle(piece).color), 'rgb(245, 138, 31)');

    // While the results are shown, the threads below can't be reached. They return when the search is cleared.
    assert.equal(await page.getByText('Clara Hill', { exact: true }).count(), 1);
    await titles(page).first().click();
    await page.getByText('Deal. See you at nine?', { exact: true }).waitFor();
    await page.goBack();
    await page.getByRole('button', { name: 'Clear' }).click();
    // Waits for the results to go first. Otherwise the next line could find Clara's name in a
    // result instead of in the list.
    await until(async () => !(await titles(page).count()));
    await page.getByText('Clara Hill', { exact: true }).waitFor();
  }),
);

test('a failed search can be retried, continues in the other threads, and loads more while scrolling', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await openMessages(it);
      // Without a number of times, the refusal lasts until it is cleared below, so the error stays
      // until the retry.
      sandbox.faults.refuse[paths.searchThreads] = { status: 500 };
      await field(page).fill('an');
      await page.getByText('Something went wrong').waitFor();
      sandbox.faults.refuse = {};
      await page.getByText('TRY AGAIN', { exact: true }).click();
      await titles(page).first().waitFor();

      await page.getByText('Messages', { exact: true }).first().click();
      await page.getByText('Archived', { exact: true }).click();
      // The text in the field is searched again in the other view. Waiting for this request also
      // matters for the way back: the last view is now "archived", so "inbox" can only come from a
      // new request.
      await until(() => searched(it).at(-1)?.view === 'archived', 'the archived ones are searched');
      await page.getByText('Archived', { exact: true }).first().click();
      await page.getByText('Messages', { exact: true }).last().click();
      await until(() => searched(it).at(-1)?.view === 'inbox');
      // Two spaces match all users.
      await field(page).fill('  ');
      const found = () => page.evaluate(() => quillmoorStore.getState().messengerSearch.search);
      // The list is short until its rows are rendered, and may already load the next page.
      await until(async () => (await found()).searchThreadsIds.length >= 50);
      await titles(page).first().hover();
      await until(async () => {
        await page.mouse.wheel(0, 4000);
        const { searchThreadsIds, total } = await found();
        // Equal numbers alone would also be true for an empty result, 0 of 0. The lower limit
        // makes sure that this is the long list and that more than the first 50 were loaded.
        return total > 70 && searchThreadsIds.length === total;
      }, 'all are listed');
      await field(page).fill('zz');
      await page.getByText('No results found').waitFor();
    },
    { clients: 400 },
  ));
