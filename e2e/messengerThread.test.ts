/*
 * Tests a single conversation: its scroll position, the actions of its messages, its header, and
 * what it shows when writing or loading isn't possible. The sandbox runs beside the tests, which
 * change its threads, settings and faults directly and later read the same objects to see what the
 * app has saved. Changes that the app should start with are made before signing in. The helpers
 * look for what is visible and last in the page, because screens can lie on top of each other.
 * Steps that differ between a phone and a browser are chosen by isPhone.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { postTextMessage } from '@/feature/community/messenger/actions/sending';
import { openMessengerThread, sendThreadTyping } from '@/feature/community/messenger/actions/threads';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import type { SandboxServer } from '../sandbox/server';
import {
  closeBrowser,
  inBrowser,
  isPhone,
  type Journey,
  journey,
  mainWay,
  scrollUpTo,
  send,
  skipHints,
  until,
} from './journey';
import { fingerOf, glide } from './pointers';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;
const THEIR_THREAD = 5001;
const OF_SEVERAL = 5002;

/**
 * Takes the element labelled "Messages" only if it contains message rows, as the label alone could
 * also fit something else. A count of 0 therefore means that no thread with messages is open.
 */
const list = (page: Page) =>
  page
    .getByLabel('Messages', { exact: true })
    .filter({ has: page.locator('[data-testid="test:id/messenger_thread_item"]') });
/**
 * Screens behind the current one can hold the same text, so this takes the last match that is
 * visible.
 */
const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const see = (page: Page, text: string | RegExp) => inFront(page, text).waitFor();
const press = (page: Page, text: string | RegExp) => inFront(page, text).click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Part of the message is enough, because hasText looks for the text anywhere in the row.
 */
const row = (page: Page, text: string) =>
  page.getByTestId('test:id/messenger_thread_item_view').filter({ hasText: text });

type Account = 'trainer' | 'fullClient';
const begin = async (page: Page, account: Account) => {
  // The tabs show that the app has signed in. Only then are the hints skipped for this account, so
  // that none covers what a test wants to press.
  await page.getByRole('tab').first().waitFor();
  await skipHints(page, people[account].profile.id);
};
const enter = async ({ page, open }: Journey, account: Account = 'trainer') => {
  await open(account);
  await begin(page, account);
};
const openThread = (page: Page, threadId = THEIR_THREAD) => send(page, openMessengerThread(threadId));

/** Replaces the thread's messages with this number of messages of different lengths, starting with "No. 1". */
const fill = ({ business }: SandboxServer, count: number) => {
  const thread = business.threads.get(THEIR_THREAD);
  assert.ok(thread);
  // Two of five messages in a row are Tara's and three Clara's. They are ten minutes apart, and
  // the last is ten minutes old. The added text makes rows of uneven height: index 0 repeats it 0
  // times, index 1 seven times and index 3 once, as 21 % 20 is 1. Uneven rows make it harder to
  // keep a scroll position.
  thread.messages = Array.from({ length: count }, (_, index) => ({
    id: 100_000 + index,
    sender: index % 5 < 2 ? TARA : CLARA,
    sent: Date.now() - (count - index) * 600_000,
    body: `No. ${index + 1}${' and so on'.repeat((index * 7) % 20)}`,
    reactions: [],
  }));
};
/** Returns the numbers and positions of the visible messages, in the order of the page. On a phone, the newest comes first. */
const visible = async (page: Page) => {
  // Runs inside the page. A row counts if its top edge lies within the list, so one that is cut
  // off at the top is left out. Its number is the first one in its text.
  const seen = await list(page).evaluate((scroller) => {
    const { top, bottom } = scroller.getBoundingClientRect();
    return [...scroller.querySelectorAll('[data-testid="test:id/messenger_thread_item"]')].flatMap((item) => {
      const y = item.getBoundingClientRect().top;
      return y > top && y < bottom ? [{ number: Number(item.textContent?.match(/\d+/)), y: Math.round(y) }] : [];
    });
  });
  // Puts the phone's order the same way round as the browser's, so that the newest is last for the
  // callers.
  return isPhone ? seen.reverse() : seen;
};
/**
 * Gives 0 if no message is visible.
 */
const newest = async (page: Page) => (await visible(page)).at(-1)?.number ?? 0;

/**
 * PageUp needs the focus in the list. On a phone, the finger moves down by 400 pixels, which
 * brings older messages into view.
 */
const readUp = async (it: Journey) => {
  if (!isPhone) return it.page.keyboard.press('PageUp');
  const finger = await fingerOf(it);
  const from = { x: 200, y: 250 };
  await finger.down(from);
  await glide(it, finger, from, { x: 200, y: 650 });
  await finger.up();
};

test('a long thread opens at the newest message, can be scrolled up, and keeps its position when it is opened again', () =>
  journey(async (it) => {
    const { page, sandbox, join, errors } = it;
    // Has to come before signing in, so that the app loads these messages and not the original
    // ones.
    fill(sandbox, 5000);
    await enter(it);
    await openThread(page);
    await see(page, /^No\. 5000/);
    const seen = (await visible(page)).map(({ number }) => number);
    // toSorted compares numbers as text here. That gives the right order because the numbers near
    // 5000 all have four digits.
    assert.deepEqual(seen, seen.toSorted(), 'they stand on the page as they were written');

    // Puts the focus into the list, so that PageUp scrolls it.
    if (!isPhone) await inFront(page, /^No\. 5000/).click();
    // Goes back until the newest visible message is at most No. 4950. The pause lets the rows of
    // each step appear before they are measured.
    while ((await newest(page)) > 4950) {
      await readUp(it);
      await page.waitForTimeout(300);
    }
    // The list must have come to rest, since this position is compared with the one after opening
    // the thread again.
    await page.waitForTimeout(500);
    const before = await visible(page);
    // Slows down the loading of messages by a second. The first check of the position then sees
    // what the app had kept, and the second, after 2.5 seconds, sees the list after the server's
    // answer.
    sandbox.faults.delay = { [paths.getMessages]: 1000 };
    await button(page, 'Back').last().click();
    // Without this, the wait for the list below could be met by the one that is just closing.
    await until(async () => (await list(page).count()) === 0, 'the thread is closed');
    await openThread(page);
    await list(page).waitFor();
    // The list aligns to a whole message, so the newest visible one can differ slightly.
    const isBack = async () => Math.abs((await newest(page)) - (before.at(-1)?.number ?? 0)) <= 2;
    await until(isBack, 'the reader is where they were');
    await page.waitForTimeout(2500);
    assert.ok(await isBack(), 'also after it has loaded again');

    await page.mouse.move(200, 400);
    // Reads down in steps. If the newest visible was 4948, the first visible after the step may be
    // at most 4949; 4950 would mean that a message was skipped. It stops around 4970, still away
    // from the end, so that the new message below arrives out of sight.
    for (let last = await newest(page); last < 4970; last = await newest(page)) {
      await page.mouse.wheel(0, 400);
      await page.waitForTimeout(300);
      // New rows may be rendered a moment later.
      const missesNothing = async () => (await visible(page))[0]?.number <= last + 1;
      await until(missesNothing, 'who reads on misses nothing', 3000);
    }

    // A new message doesn't move the list. A press on a button scrolls to it.
    const place = await visible(page);
    const other = await join('fullClient');
    await until(() => sandbox.sockets.count === 2, 'both are connected');
    await send(other, sendThreadTyping(THEIR_THREAD));
    await see(page, /Clara is typing/);
    // Compares both numbers and pixel positions, so even a shift by one row's height for the
    // typing notice would fail.
    assert.deepEqual(await visible(page), place);
    await send(other, postTextMessage(THEIR_THREAD, 'Are you there?'));
    await button(page, 'New').waitFor();
    assert.deepEqual(await visible(page), place);
    await button(page, 'New').click();
    await see(page, 'Are you there?');
    // The button has to go once its message has been reached.
    await button(page, 'New').waitFor({ state: 'detached' });
    await page.getByPlaceholder('Type a message').fill('Sure');
    await button(page, 'Send').click();
    await see(page, 'Sure');

    // If there are new messages, the thread opens at them.
    await button(page, 'Back').last().click();
    await openThread(page);
    await see(page, 'Sure');
    // The app must not have reported an error at any point on the way.
    assert.deepEqual(errors, []);
  }));

inBrowser('the actions of a message can be opened with the mouse, the keyboard and a long press', () =>
  journey(async (it) => {
    const { page, sandbox, context } = it;
    // The test reads the clipboard itself to check the copy, and the browser refuses that without
    // permission.
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    await enter(it);
    await openThread(page);
    await see(page, 'Deal. See you at nine?');
    assert.equal(await page.getByRole('button', { name: 'Deal. See you at nine?' }).count(), 0, 'a text is no button');

    await inFront(page, 'Deal. See you at nine?').hover();
    await row(page, 'Deal. See you at nine?').getByRole('button', { name: 'Message options' }).click();
    await press(page, 'Copy');
    await until(async () => (await page.evaluate(() => navigator.clipboard.readText())) === 'Deal. See you at nine?');
    // Waits until the notice has gone, so it can't lie over the next things to press.
    await page.getByText('Copied').waitFor({ state: 'detached' });

    // This message is Clara's counterpart's own, so it offers Edit, unlike those pressed in the
    // loop below.
    const options = row(page, 'Love it').getByRole('button', { name: 'Message options' });
    await options.focus();
    await page.keyboard.press('Enter');
    await press(page, 'Edit');
    await see(page, 'Editing message');
    await press(page, 'Cancel');

    // The mouse button is released over the menu that the long press has opened.
    const photo = button(page, 'Photo').first();
    for (const message of [inFront(page, 'Deal. See you at nine?'), photo]) {
      // The message may be far up or not rendered yet, so it is brought into view before the long
      // press.
      await scrollUpTo(page, message);
      await message.scrollIntoViewIfNeeded();
      await message.click({ delay: 1200 });
      await see(page, 'Report');
      // Seeing "Report" first proves that the menu is open. Only then does the missing "Delete"
      // say something.
      assert.equal(await page.getByText('Delete', { exact: true }).count(), 0, 'it is somebody else’s');
      await press(page, 'Cancel');
      // The next round looks for "Report" again and must not find this menu.
      await until(async () => !(await page.getByText('Report', { exact: true }).count()), 'the menu is closed');
    }
    await photo.focus();
    await page.keyboard.press('Enter');
    await button(page, 'Save photo').waitFor();
    await page.keyboard.press('Escape');
    // Releasing the mouse after a long press must not have chosen "Report" in the menu that opened
    // beneath it.
    assert.equal(sandbox.business.messageReports.length, 0);
  }),
);

mainWay('the header opens the other threads, the files and the client, and can archive or mark the thread', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    // This is the sandbox's own object, so later reads show what the server has stored by then.
    const thread = sandbox.business.threads.get(THEIR_THREAD);
    await enter(it);
    await page.getByRole('tab', { name: /^Messages/ }).click();
    await press(page, 'Clara Hill');
    await see(page, 'Main conversation');
    await until(() => thread?.unread[TARA] === 0, 'the thread is read');

    await button(page, 'More').last().click();
    await press(page, 'Mark as unread');
    await until(() => thread?.unread[TARA] === 1, 'it is unread again');
    await until(async () => (await list(page).count()) === 0, 'the thread is closed');
    // Waits a little longer, because a late request that marks the thread as read would undo the
    // choice.
    await page.waitForTimeout(1000);
    assert.equal(thread?.unread[TARA], 1, 'and stays so');

    await press(page, 'Clara Hill');
    await button(page, 'More').last().click();
    await press(page, 'View profile');
    await see(page, 'Clara Hill');
    await page.goBack();
    await see(page, 'Main conversation');

    // The menu of threads covers the screen.
    await press(page, 'Clara H.');
    await page.getByRole('button', { name: /3 people/i }).click();
    await see(page, 'Perfect, I bring the snacks.');
    await button(page, 'Back').last().click();
    await press(page, 'Clara Hill');

    // The first round is cancelled in the dialog and must leave the thread open. In the second,
    // the last "Archive" is the dialog's button, which lies above the one in the header.
    await button(page, 'Archive').click();
    await button(page, 'Cancel').click();
    await button(page, 'Archive').click();
    await button(page, 'Archive').last().click();
    await until(() => thread?.archivedBy.includes(TARA), 'it is in the archive');
    await until(async () => !(await inFront(page, 'Clara Hill').count()), 'it has left the list');
  }),
);

test("a client can switch to the trainer's conversation, and can read messages without being able to reply", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { settings } = sandbox.business.profiles[CLARA];
    assert.ok(settings);
    // Changes the sandbox's own settings object, and does so before signing in.
    settings.enableMessage = false;
    await enter(it, 'fullClient');
    await openThread(page, OF_SEVERAL);
    await see(page, 'Perfect, I bring the snacks.');
    assert.equal(await page.getByPlaceholder('Type a message').count(), 0);
    await row(page, 'Perfect, I bring').getByRole('button', { name: 'Message options' }).focus();
    await page.keyboard.press('Enter');
    await see(page, 'Delete');
    // "Delete" shows that the menu is open and that the message is her own, so only the missing
    // right to write keeps "Edit" away.
    assert.equal(await page.getByText('Edit', { exact: true }).count(), 0, 'there is nothing to write with');
    await press(page, 'Cancel');

    await press(page, /^Tara, /);
    await page.getByRole('button', { name: /My Trainer/i }).click();
    await see(page, 'Deal. See you at nine?');
    await button(page, 'More').last().click();
    // Wait for an entry that must be there, or the count of "Archive" could be taken before the
    // menu has opened.
    await see(page, 'Mark as unread');
    assert.equal(await page.getByText('Archive', { exact: true }).count(), 0, 'the trainer can’t be put away');
  }));

test('offline, loaded messages are shown, or else a button to retry', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await openThread(page);
    await see(page, 'Deal. See you at nine?');
    await button(page, 'Back').last().click();
    // The connection stays up, but the server refuses to give messages. This thread was loaded
    // before and is still shown; the other one was never opened, so it has nothing to show and
    // offers a retry.
    sandbox.faults.refuse[paths.getMessages] = { status: 500 };
    await openThread(page);
    await see(page, 'Deal. See you at nine?');
    await button(page, 'Back').last().click();
    await openThread(page, OF_SEVERAL);
    await see(page, 'Unable to load');
    sandbox.faults.refuse = {};
    await page.getByRole('button', { name: 'Try again' }).filter({ visible: true }).last().click();
    await see(page, 'Perfect, I bring the snacks.');
    // One more than the highest id in use, so it belongs to no thread in the sandbox.
    const stranger = Math.max(...sandbox.business.threads.keys()) + 1;
    await openThread(page, stranger);
    await see(page, 'This conversation has been deleted.');
  }));
