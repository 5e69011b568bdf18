/*
 * Drives the message composer in a browser and compares what the page shows with what the sandbox
 * server holds. A test signs in, opens a thread by sending an action to the page, and then works
 * through visible buttons and the keyboard. Results are read from three places: the text field,
 * the stored messages of a thread, and the sandbox's log of requests. Checks that depend on the
 * app's own pace are polled with `until`, while a fixed pause comes before checks that something
 * did not happen. Drafts, edits and sent messages build up within a test, so its steps depend on
 * their order.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { deleteMessage } from '@/feature/community/messenger/actions/messageStore';
import { editMessage } from '@/feature/community/messenger/actions/sending';
import { getThreadMessages, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import {
  closeBrowser,
  inBrowser,
  isKeyboardUp,
  isPhone,
  type Journey,
  journey,
  mainWay,
  onPhone,
  putKeyboardAway,
  rest,
  scrollUpTo,
  send,
  until,
  untilHome,
  untilStored,
} from './journey';

after(closeBrowser);

const WITH_CLARA = 5001;
const OF_SEVERAL = 5002;
const RUNNERS = 901;

/**
 * Takes the last visible match, since several screens can be mounted at once and hold the same
 * text.
 */
const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const see = (page: Page, text: string | RegExp) => inFront(page, text).waitFor();
const field = (page: Page) => page.getByPlaceholder('Type a message').filter({ visible: true }).last();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
/**
 * Compares the whole value, including spaces and line breaks, and polls because the app may fill
 * or clear the field with a delay.
 */
const has = async (page: Page, text: string) =>
  until(async () => (await field(page).inputValue()) === text, `the field says "${text}"`);
/**
 * Keeps the stored order, so `at(-1)` is the newest message. An unknown thread gives an empty list
 * rather than an error.
 */
const sent = ({ sandbox }: Journey, threadId: number) =>
  (sandbox.business.threads.get(threadId)?.messages ?? []).map(({ body }) => body);

/** Signs in, hides the thread's hint and opens the thread. */
const enterThread = async ({ page, open }: Journey, threadId: number, account: keyof typeof people = 'trainer') => {
  await open(account);
  await untilHome(page);
  await send(page, guideUpdate(people[account].profile.id, GUIDE_THREAD_SWITCH));
  await openThread(page, threadId);
};
/**
 * Waiting for the field lets callers type straight after this returns.
 */
const openThread = async (page: Page, threadId: number) => {
  await send(page, openMessengerThread(threadId));
  await field(page).waitFor();
};
/**
 * `hasText` matches part of a row and ignores case, so the text must be distinctive; if several
 * rows match, the first options button is used. Pressing Enter focuses the button itself and needs
 * no pointer over the row.
 */
const changeMessage = async (page: Page, text: string) => {
  const row = page.getByTestId('test:id/messenger_thread_item_view').filter({ hasText: text });
  await scrollUpTo(page, row);
  await row.getByRole('button', { name: 'Message options' }).first().press('Enter');
  await inFront(page, 'Edit').click();
};

mainWay('users can be mentioned in the middle of a sentence, and mentions are highlighted everywhere', () =>
  journey(async (it) => {
    const { page } = it;
    await enterThread(it, OF_SEVERAL);
    await field(page).fill('Will  drive?');
    // The text has two spaces after "Will". Seven steps left from the end pass " drive?", so the
    // caret stands between the two spaces.
    for (let count = 0; count < 7; count++) await page.keyboard.press('ArrowLeft');
    await button(page, 'Mention someone').click();
    await see(page, '@everyone');
    await page.keyboard.type('CL');
    await until(async () => !(await button(page, 'Priya Nair').isVisible()), 'only Clara is meant');
    await button(page, 'Clara Hill').click();
    await page.keyboard.type('or I ');
    await has(page, 'Will @ClaraHill or I drive?');

    // An "@" inside a word, such as in an email address, isn't a mention, and a closed list of users stays closed.
    await page.keyboard.press('End');
    await page.keyboard.type(' Ask me@home or @');
    await button(page, 'Priya Nair').waitFor();
    // Closes the list without choosing anyone: a click outside it on a phone, Escape elsewhere.
    if (isPhone) await page.mouse.click(20, 200);
    else await page.keyboard.press('Escape');
    await until(async () => !(await button(page, 'Priya Nair').isVisible()), 'the list is closed');
    await page.keyboard.type('everyone');
    await button(page, 'Send').click();
    // The emptied field is the sign that the message has left the composer.
    await has(page, '');
    assert.ok(await field(page).evaluate((element) => element === document.activeElement), 'the keyboard stays');
    const text = 'Will @ClaraHill or I drive? Ask me@home or @everyone';
    await until(() => sent(it, OF_SEVERAL).at(-1) === text);
    const weights = (root: Locator) =>
      root
        .locator('*')
        .evaluateAll((all) =>
          all.filter((one) => getComputedStyle(one).fontFamily.includes('Bold')).map(({ textContent }) => textContent),
        );
    const message = page.getByTestId('test:id/messenger_thread_item').filter({ hasText: text });
    assert.deepEqual(await weights(message), ['@ClaraHill', '@everyone']);

    await page.goBack();
    await page.getByRole('tab', { name: /^Messages/ }).click();
    const excerpt = page.getByText(text).filter({ visible: true }).last();
    await until(async () => (await weights(excerpt)).length === 2, 'the list of threads shows the mentions');

    await openThread(page, WITH_CLARA);
    await field(page).fill('@');
    // A list that must not appear can't be waited for, so it gets half a second in which it could
    // open.
    await page.waitForTimeout(500);
    assert.equal(await button(page, 'Mention someone').isVisible(), false);
    assert.equal(await inFront(page, '@everyone').isVisible(), false);
  }),
);

test('an unsent text is restored after leaving the screen and after a restart, also while editing a sent message', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enterThread(it, WITH_CLARA);
    // This draft has to survive all the edits below. An edit takes over the field for a while, and
    // the draft returns when the edit is cancelled or sent.
    await field(page).fill('A draft');
    await changeMessage(page, 'Love it, let’s run it on Saturday!');
    await has(page, 'Love it, let’s run it on Saturday!');
    await until(() => field(page).evaluate((element) => element === document.activeElement), 'one can go on writing');

    // An empty edited message can't be sent. The button doesn't change to a thumbs-up either.
    await field(page).fill(' ');
    assert.ok(await button(page, 'Send').isDisabled());
    await field(page).fill('Sunday is better');
    // The reload below drops everything held in memory, so the edit must have been stored first.
    await untilStored(page);
    await page.goto(sandbox.url);
    await page.getByRole('tab', { name: /^Messages/ }).waitFor();
    await openThread(page, WITH_CLARA);
    await see(page, 'Editing message');
    await has(page, 'Sunday is better');
    await inFront(page, 'Cancel').click();
    await has(page, 'A draft');

    const thread = sandbox.business.threads.get(WITH_CLARA);
    const { id, body } = thread?.messages.find((one) => /^They look great/.test(one.body)) ?? {};
    await changeMessage(page, body ?? '');
    await field(page).fill('On Sunday, then');
    // Deletes the message while it is being edited. Its new text has no message to go to any more,
    // so it is added to the draft on a line of its own and nothing typed is lost.
    await send(page, deleteMessage(id ?? 0));
    await has(page, 'A draft\nOn Sunday, then');
    await field(page).fill('A draft');

    await changeMessage(page, 'Love it, let’s run it on Saturday!');
    await field(page).fill('Sunday is better');
    // The first click sends the edit and brings the draft back into the field. The second click
    // lands on the same button and must not send that draft.
    await button(page, 'Send').dblclick();
    await has(page, 'A draft');
    await until(() => sent(it, WITH_CLARA).includes('Sunday is better'));
    await page.waitForTimeout(500);
    await button(page, 'Send').dblclick();
    await until(() => sent(it, WITH_CLARA).at(-1) === 'A draft');
    await page.waitForTimeout(1000);
    // Counts over both double clicks: the edit must not cause a reply, and the draft must cause
    // exactly one. The pause before gives a surplus request time to arrive.
    assert.equal(sandbox.requests.filter(({ path }) => path === paths.reply).length, 1);
    await button(page, 'Send a thumbs-up').click();
    await until(() => sent(it, WITH_CLARA).at(-1) === '👍');

    // Leaving an unchanged message ends its editing.
    await field(page).fill('A new draft');
    await changeMessage(page, 'A draft');
    await has(page, 'A draft');
    await openThread(page, OF_SEVERAL);
    // Drafts belong to their thread, so neither "A draft" nor "A new draft" may show up here.
    await has(page, '');
    await openThread(page, WITH_CLARA);
    await has(page, 'A new draft');
  }));

onPhone('editing a message focuses the text field', () =>
  journey(async (it) => {
    const { page } = it;
    await enterThread(it, WITH_CLARA);
    const text = 'Love it, let’s run it on Saturday!';
    // Holding the press for a second opens the message's menu on a phone.
    await inFront(page, text).click({ delay: 1000 });
    await inFront(page, 'Edit').click();
    await has(page, text);
    // Wait until the menu has closed.
    await rest(page, 1000);
    assert.ok(await field(page).evaluate((element) => element === document.activeElement));
  }),
);

onPhone('buttons of the composer open the keyboard again', () =>
  journey(async (it) => {
    const { page } = it;
    await enterThread(it, OF_SEVERAL);
    await field(page).fill('Who drives?');
    const isUp = () => isKeyboardUp(page);
    // The mention button comes first and adds " @" to the text; tapping the field then adds
    // nothing, which gives "Who drives? @" at the end. Each round needs the keyboard up before it
    // is put away, or the later check would prove nothing.
    for (const press of [() => button(page, 'Mention someone').click(), () => field(page).tap()]) {
      await until(isUp);
      await putKeyboardAway(page);
      assert.equal(await isUp(), false);
      await press();
      await until(isUp, `the keyboard is back after ${press}`, 5000);
    }
    await has(page, 'Who drives? @');
  }),
);

inBrowser('a failed message in another thread is shown after the user stops typing, and no letter is lost', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enterThread(it, OF_SEVERAL);
    await field(page).tap();
    const { messages = [] } = sandbox.business.threads.get(WITH_CLARA) ?? {};
    const own = messages.findLast(({ sender }) => sender === people.trainer.profile.id);
    assert.ok(own);
    sandbox.faults.refuse[paths.editMessage] = { status: 406 };
    await send(page, getThreadMessages(WITH_CLARA));
    // The edit below concerns a thread that isn't on screen, so its messages must be in the store
    // first. The callback runs inside the page and can't see variables of the test, hence the id
    // is passed in.
    await page.waitForFunction((id) => id in quillmoorStore.getState().messengerV4.messages.message, own.id);

    const failure = page.getByRole('alertdialog').filter({ hasText: 'your message to Clara Hill was changed' });
    await send(page, editMessage(WITH_CLARA, own.id, 'At ten'));
    let text = '';
    const type = async (words: string) => {
      text += words;
      await page.keyboard.type(words);
    };
    // Keeps typing until the server has received the edit, so the refusal arrives in the middle of
    // typing. The number of rounds varies, and `type` therefore records the expected text as it
    // goes.
    while (!sandbox.requests.some(({ path }) => path === paths.editMessage)) await type('ha ');
    await type('I take the small car, and who needs a lift calls me.');
    await failure.waitFor();
    assert.equal(await field(page).inputValue(), text);
    await failure.getByRole('button', { name: 'OK' }).click();
    // Types without touching the field again, which works only if closing the dialog gives the
    // focus back.
    await page.keyboard.type(' Bye');
    await has(page, `${text} Bye`);
  }),
);

test('the text of sent photos can be deleted', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enterThread(it, WITH_CLARA, 'fullClient');
    await changeMessage(page, 'Breakfasts of this week');
    await has(page, 'Breakfasts of this week');
    // Unlike a plain text message, whose Send button is disabled when the edit is blank, a message
    // with photos may lose its text.
    await field(page).fill('');
    await button(page, 'Send').click();
    await until(() => !sent(it, WITH_CLARA).includes('Breakfasts of this week'));
    // No reply request means that the existing message was changed and no new one was sent.
    assert.equal(sandbox.requests.filter(({ path }) => path === paths.reply).length, 0);
    await until(async () => !(await inFront(page, 'Breakfasts of this week').isVisible()));
  }));

test('a trainer shares an offer of the business with a group', () =>
  journey(async (it) => {
    const { page } = it;
    await enterThread(it, RUNNERS);
    await button(page, 'Share more').click();
    for (const option of ['File', 'Workout of the day', 'Appointment']) await see(page, option);
    await inFront(page, 'Appointment').click();
    await see(page, 'Share appointment');
    await page.goBack();
    // Choosing an option closed the menu, so it has to be opened again after coming back.
    await button(page, 'Share more').click();
    await inFront(page, 'Workout of the day').click();
    await until(async () => !(await field(page).isVisible()), 'the workouts are in front');
  }));
