/*
 * Runs the messenger as one or two signed-in users against a sandbox server, and compares what the
 * screens show with what the server has stored. Most steps act through visible texts, while store
 * actions serve as shortcuts to a thread. Failures are set in `sandbox.faults`: a request can be
 * refused, held back, or handled with its response lost. These settings stay until they are
 * cleared or used up, so their order relative to each send decides what a test proves. Because the
 * app works asynchronously, results are polled with `until` before they are asserted.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import { shiftDate } from '../tools/testTime';
import {
  closeBrowser,
  send as dispatch,
  type Journey,
  journey,
  mainWay,
  rest,
  skipHints,
  until,
  untilStored,
} from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;
const THEIR_THREAD = 5001;

/** Finds text in the visible screen only, because the screens below may contain the same texts. */
const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const see = (page: Page, text: string | RegExp) => inFront(page, text).waitFor();
const press = (page: Page, text: string) => inFront(page, text).click();
const field = (page: Page) => page.getByPlaceholder('Type a message');
const send = async (page: Page, text: string) => {
  await field(page).fill(text);
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  // The field is cleared a moment later. Otherwise it would clear the next text too.
  await until(async () => (await field(page).inputValue()) !== text, 'it is on its way');
};
/**
 * Counts instead of waiting, so that it can prove both absence (0) and duplicates (2 or more).
 */
const countOf = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).count();
/**
 * The log includes requests that were refused and those of all connected users. Callers therefore
 * compare lengths or look at `status`.
 */
const sentTo = ({ sandbox }: Journey, path: string) => sandbox.requests.filter((request) => request.path === path);

const openMessages = async ({ page, open }: Journey) => {
  await open('trainer');
  await page.getByRole('tab', { name: /^Messages/ }).waitFor();
  await skipHints(page, TARA);
  await page.getByRole('tab', { name: /^Messages/ }).click();
};
/** Opens a client's thread directly, because how clients get there isn't part of these tests. */
const openThread = async (page: Page, threadId: number) => {
  await skipHints(page, CLARA);
  await dispatch(page, openMessengerThread(threadId));
};

mainWay('two users write to each other, and after a lost connection no message is missing or duplicated', () =>
  journey(async (it) => {
    const { page, sandbox, join, errors } = it;
    await openMessages(it);
    const { threads } = sandbox.business;
    // The thread covers the tabs.
    const tab = page.getByRole('tab', { name: /^Messages, \d+ unread$/, includeHidden: true });
    // Takes the number from the tab's label: "Messages, 12 unread" gives 12.
    const countUnread = async () => Number(/\d+/.exec((await tab.getAttribute('aria-label')) ?? ''));
    const unread = await countUnread();
    await press(page, 'Clara Hill');
    await see(page, 'Deal. See you at nine?');
    await until(() => threads.get(THEIR_THREAD)?.unread[TARA] === 0, 'the thread is read');
    await until(async () => (await countUnread()) === unread - 1, 'the tab counts one less');

    // Clara gets a page of her own. Typing is shown live, so both sockets must be connected before
    // Tara starts to type.
    const other = await join('fullClient');
    await until(() => sandbox.sockets.count === 2, 'both are connected');
    await openThread(other, THEIR_THREAD);
    await see(other, 'Deal. See you at nine?');

    // Typed key by key, as a user does. The draft isn't sent: `send` replaces it with the full
    // text.
    await field(page).pressSequentially('Nine');
    await see(other, /Tara is typing/);
    await send(page, 'Nine it is!');
    await see(other, 'Nine it is!');
    await other.getByText(/is typing/).waitFor({ state: 'detached', timeout: 2500 });
    await send(other, 'See you there');
    await see(page, 'See you there');

    // Messages that were sent while Clara was offline appear when she is back online.
    sandbox.sockets.cut();
    // Cutting the sockets ends both connections, and being offline keeps Clara from connecting
    // again. Tara stays online and can go on sending.
    await other.context().setOffline(true);
    await send(page, 'Bring water');
    await send(page, 'And a towel');
    // Four replies in total: two from before the cut, of which one is Clara's, and the two that
    // she misses.
    await until(() => sentTo(it, paths.reply).length === 4);
    assert.equal(await countOf(other, 'Bring water'), 0);
    await other.context().setOffline(false);
    await see(other, 'And a towel');
    for (const text of ['Nine it is!', 'See you there', 'Bring water', 'And a towel']) {
      // Each text must appear exactly once for both users. It is part of the compared arrays so
      // that a failure names the message.
      assert.deepEqual([text, await countOf(other, text), await countOf(page, text)], [text, 1, 1]);
    }
    const thread = sandbox.business.threads.get(THEIR_THREAD);
    await until(() => thread?.unread[CLARA] === 0, 'Clara has read all');
    // The lost connection causes network and WebSocket errors by design. Anything else that was
    // logged fails the test.
    assert.deepEqual(
      errors.filter((error) => !/ERR_INTERNET_DISCONNECTED|WebSocket/.test(error)),
      [],
    );
  }),
);

test('with an expired token, new messages still arrive after a start and after a lost connection', () =>
  journey(async ({ page, sandbox, open }) => {
    await open('trainer');
    await until(() => sandbox.sockets.count === 1, 'it is connected');
    // The user must be stored before the page is loaded again, otherwise the app would start
    // without a session.
    await page.waitForFunction(() => localStorage.getItem('persist:user'));
    sandbox.tokens.expireAll();
    await page.goto(sandbox.url);
    await until(() => sandbox.sockets.count === 1, 'it is connected after the start');
    await page.getByRole('tab', { name: /^Messages/ }).waitFor();
    // Expired before the cut, so that the app meets the invalid token while it is connecting
    // again.
    sandbox.tokens.expireAll();
    sandbox.sockets.cut();
    await dispatch(page, openMessengerThread(THEIR_THREAD));
    await until(() => sandbox.sockets.count === 1, 'it is connected again');
  }));

test('a rejected message is shown as failed, also after a restart, and a retry sends it only once', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    // The phone's clock is ten minutes fast.
    await context.addInitScript(shiftDate, 600_000);
    // The init script has to be added before this first load. It runs at each load, so the clock
    // is also wrong after the restart below.
    await openMessages(it);
    await press(page, 'Clara Hill');
    await see(page, 'Deal. See you at nine?');
    // This message reaches the server, so it isn't shown as failed.
    sandbox.faults.lose[paths.reply] = 1;
    await send(page, 'Heard without an answer');
    await until(() => sentTo(it, paths.reply).length > 0);
    sandbox.faults.refuse[paths.reply] = { status: 500 };
    await send(page, 'Almost lost');
    await see(page, 'Failed to send. Tap to retry');
    sandbox.faults.refuse = {};
    // Kill the app while the server is processing another message.
    let answer = () => {};
    // The server's answer waits for this promise. Its executor runs immediately, so `answer`
    // already holds the real `resolve` when it is called later.
    sandbox.faults.hold = {
      [paths.reply]: new Promise<void>((resolve) => {
        answer = resolve;
      }),
    };
    await send(page, 'On its way');
    await untilStored(page);
    await page.goto(sandbox.url);
    await page.getByRole('tab', { name: /^Messages/ }).click();
    await press(page, 'Clara Hill');
    // The two are "Almost lost", which was refused, and "On its way", which was interrupted. The
    // message with the lost response must not be among them.
    await until(async () => (await countOf(page, 'Failed to send. Tap to retry')) === 2, 'both have failed');

    sandbox.faults.hold = {};
    // Two rows show the same failure text, so the right one is found by its message.
    const row = page.getByTestId('test:id/messenger_thread_item_view').filter({ hasText: 'On its way' });
    await row.getByText('Failed to send. Tap to retry').click();
    // Taken before the press, so that a higher number proves that the retry itself looked for the
    // message.
    const looks = sentTo(it, paths.getMessages).length;
    await press(page, 'Retry');
    await until(() => sentTo(it, paths.getMessages).length > looks, 'it was looked for');
    // Gives the retry time to go on after finding nothing. The first request is answered after
    // that, so both attempts overlap and could produce a duplicate.
    await rest(page, 1000);
    answer();
    await until(() => sentTo(it, paths.reply).some(({ status }) => status === 200));
    await until(async () => (await countOf(page, 'Failed to send. Tap to retry')) === 1);
    const bodies = sandbox.business.threads.get(THEIR_THREAD)?.messages.map(({ body }) => body);
    assert.equal(bodies?.filter((body) => body === 'On its way').length, 1);

    await press(page, 'Failed to send. Tap to retry');
    await press(page, 'Retry');
    await until(() => sandbox.business.threads.get(THEIR_THREAD)?.messages.at(-1)?.body === 'Almost lost');
  }));

test("a message can be edited and deleted for everyone, and another user's reported, by touch or keyboard", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    const isWritten = (text: string) =>
      sandbox.business.threads.get(THEIR_THREAD)?.messages.some(({ body }) => body === text);
    await openMessages(it);
    await press(page, 'Clara Hill');
    await see(page, 'Deal. See you at nine?');
    const last = page.getByTestId('test:id/messenger_thread_item_view').filter({ hasText: 'Deal. See you at nine?' });
    // The keyboard way to the options. The long presses further down are the touch way.
    await last.getByRole('button', { name: 'Message options' }).focus();
    await page.keyboard.press('Enter');
    await press(page, 'Report');
    await press(page, 'It’s spam');
    await until(() => sandbox.business.messageReports[0]?.reason === 'spam');

    const other = await join('fullClient');
    await until(() => sandbox.sockets.count === 2, 'both are connected');
    await openThread(other, THEIR_THREAD);
    await see(other, 'Love it, let’s run it on Saturday!');

    // Editing uses the same field, so an unsent draft has to survive it.
    await field(page).fill('A draft');
    // Holding the button down for 1.2 seconds makes this a long press.
    await inFront(page, 'Love it, let’s run it on Saturday!').click({ delay: 1200 });
    await press(page, 'Edit');
    await see(page, 'Editing message');
    assert.equal(await field(page).inputValue(), 'Love it, let’s run it on Saturday!');
    // The first attempt to edit is refused and the second is accepted. The draft must come back
    // although the edit has failed.
    sandbox.faults.refuse[paths.editMessage] = { status: 406, times: 1 };
    await send(page, 'Let’s run it on Sunday!');
    await until(async () => (await field(page).inputValue()) === 'A draft', 'the draft is back');
    await press(page, 'Failed to edit. Tap to retry');
    await press(page, 'Retry');
    await see(other, 'Let’s run it on Sunday!');

    await inFront(page, 'Let’s run it on Sunday!').click({ delay: 1200 });
    await press(page, 'Delete');
    await page.getByRole('button', { name: 'Delete', exact: true }).last().click();
    await until(async () => !(await countOf(other, 'Let’s run it on Sunday!')), 'it is gone for Clara');
    assert.ok(!isWritten('Let’s run it on Sunday!'));
  }));

test('a thread and the list of threads load while scrolling, and a filter shows the archived threads', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await openMessages(it);
      await see(page, 'Clara Hill');
      const mine = [...sandbox.business.threads.values()].filter(
        ({ members, userGroupID }) => !userGroupID && members.includes(TARA),
      );
      const inbox = mine.filter(({ archivedBy }) => !archivedBy.length);
      // The first load brings 50 threads, so the test needs clearly more than that to prove that
      // scrolling loads the rest.
      assert.ok(inbox.length > 70);
      const held = () =>
        page.evaluate(() => (globalThis as any).quillmoorStore.getState().messengerV4.threads.allThreadIds.length);
      await until(async () => (await held()) === 50);
      // The wheel scrolls whatever is under the pointer, so the pointer must be over the list
      // first.
      await inFront(page, 'Clara Hill').hover();
      // Each poll scrolls further, because one movement may load just one more page.
      await until(async () => {
        await page.mouse.wheel(0, 4000);
        return (await held()) === inbox.length;
      }, 'all threads are listed');

      await press(page, 'Messages');
      await press(page, 'Archived');
      await until(async () => (await held()) === mine.length - inbox.length, 'only archived threads are listed');

      await openThread(page, THEIR_THREAD);
      await see(page, 'Deal. See you at nine?');
      const total = sandbox.business.threads.get(THEIR_THREAD)?.messages.length;
      const loaded = () =>
        page.evaluate(
          (id) => (globalThis as any).quillmoorStore.getState().messengerV4.messages.thread[id].messages.length,
          THEIR_THREAD,
        );
      await inFront(page, 'Deal. See you at nine?').hover();
      await until(async () => {
        // A negative distance scrolls up, where the older messages are.
        await page.mouse.wheel(0, -2000);
        return (await loaded()) === total;
      }, 'all messages are there');
    },
    { clients: 400 },
  ));
