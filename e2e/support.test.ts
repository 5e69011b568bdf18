// About: webPrintPage, referAFriend, customLinks

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { supportPaths } from '@/feature/home/support/paths';
import { getTestID, TEST_ID } from '@/ui/kit/testID/table';
import { closeBrowser, isPhone, journey, mainWay, until } from './journey';

after(closeBrowser);

/**
 * Clicking fails if a locator matches several elements, so the last visible one is taken when a
 * text appears more than once.
 */
const press = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().click();

mainWay("a user can write to support, watch the introduction and open the business's links", () =>
  journey(async ({ page, context, sandbox, open, errors }) => {
    await open('fullClient');
    await page.getByRole('tab', { name: 'More' }).click();
    await press(page, 'Report a bug');
    const note = page.getByRole('textbox').last();
    // A button without the attribute counts as enabled too, since only the value "true" blocks it.
    const isSendable = async () =>
      (await page.getByRole('button', { name: 'Send', exact: true }).getAttribute('aria-disabled')) !== 'true';
    // Spaces alone don't count as a message, so the button stays disabled.
    await note.fill('   ');
    assert.equal(await isSendable(), false);
    await note.fill('The timer stops.');
    // Only the first attempt is refused. The second press of Send below goes through with the same
    // text, which shows that the failure didn't clear the field.
    sandbox.faults.refuse[supportPaths.addSupportTicket] = { status: 500, message: 'Out of order', times: 1 };
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    await page.getByText('Out of order').waitFor();
    // The refusal leaves one expected message in the browser's log. `splice(0)` returns the errors
    // and empties the list at once, so the check at the end of the test sees only new ones.
    assert.deepEqual(errors.splice(0), [
      'Failed to load resource: the server responded with a status of 500 (Internal Server Error)',
    ]);
    await press(page, 'OK');
    await page.getByRole('button', { name: 'Send', exact: true }).click();
    await page.getByText('Sent', { exact: true }).waitFor();
    await note.waitFor({ state: 'detached' });
    const tickets = sandbox.requests.filter(({ path }) => path === supportPaths.addSupportTicket);
    // The refused attempt is in the log as well, so the ticket that was accepted is the second
    // one.
    assert.equal(tickets.length, 2);
    const { subject, body } = tickets[1].body as { subject: string; body: string };
    assert.equal(subject, 'Help Quillmoor');
    // The user's text comes first and unchanged, followed by an empty line and the details of the
    // device.
    assert.match(body, /^The timer stops\.\n\nDevice Information:\n\nFree memory: [\d.]+ MB\nid :\S+\n/);

    await press(page, 'Watch getting started video');
    await page.locator('video').waitFor();
    await page.getByRole('button', { name: 'Close', exact: true }).last().click();

    // The page is answered by the test itself, so no real site is needed. The route belongs to the
    // context because the link opens in a new page.
    await context.route('https://northside.example/timetable', (route) => route.fulfill({ body: 'Yoga at nine' }));
    // Waiting and pressing start together: a wait that began after the press could miss the new
    // page.
    const [timetable] = await Promise.all([context.waitForEvent('page'), press(page, 'Timetable')]);
    await timetable.getByText('Yoga at nine').waitFor();
    await timetable.close();
    const [rules] = await Promise.all([context.waitForEvent('page'), press(page, 'House Rules')]);
    await rules.close();
    assert.deepEqual(errors, []);
  }),
);

test('a member prints the check-in history and invites a friend', () =>
  journey(async ({ page, context, open, errors }) => {
    // Without these permissions, the page couldn't read the clipboard, which is how the test gets
    // at the shared text.
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    await open('clubClient&look=classic');
    const { INVITE_BUTTON } = TEST_ID.REFER_A_FRIEND;
    const invite = page.getByTestId(getTestID(INVITE_BUTTON) ?? '');
    await invite.click();
    await press(page, 'Share');
    // A phone passes the text to another app.
    if (!isPhone) await page.getByText('Copied', { exact: true }).waitFor();
    assert.match(await page.evaluate(() => navigator.clipboard.readText()), /^Hi!\nCome .+\nhttps:\/\/harbour/);
    await page.goBack();
    // While the sheet is open, the number of invite buttons isn't one, so exactly one means that
    // only the screen below is left.
    await until(async () => (await invite.count()) === 1, 'the sheet is gone');

    await page.getByRole('tab', { name: 'More' }).click();
    await press(page, 'Check-in history');
    // Printing opens a page of its own, which is checked for its heading, the member's name and
    // the name of the club.
    const [print] = await Promise.all([
      context.waitForEvent('page'),
      page.getByRole('button', { name: 'Print', exact: true }).click(),
    ]);
    await print.getByRole('heading', { name: 'Check-in history' }).waitFor();
    await print.getByText(/Mia Lindholm/).waitFor();
    await print
      .getByText(/ · Harbour/)
      .first()
      .waitFor();
    assert.deepEqual(errors, []);
  }));
