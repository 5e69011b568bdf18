/*
 * Writes new messages in the composer and checks on the sandbox server who received them, how
 * often, and in which thread. A typical test opens the composer, chooses recipients through the
 * search, sends under a simulated failure, and then asks `reachedBy` for the result. That function
 * lists one entry per stored message, so a missing delivery and a double one both change the
 * outcome. Faults must be set before the request they are meant for, and lifted before a retry
 * that should succeed. The composer's own state is read from the app's store where the screen
 * doesn't show it plainly.
 */
import assert from 'node:assert/strict';
import path from 'node:path';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { filePaths } from '@/core/files/paths';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import {
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  keepPicture,
  kill,
  mainWay,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const THEIR_THREAD = 5001;
const picture = path.join(__dirname, '../sandbox/files/jumpingJacks.png');

const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const see = (page: Page, text: string | RegExp) => inFront(page, text).waitFor();
const press = (page: Page, text: string) => inFront(page, text).click();
/**
 * The composer and the thread below it can both have such a field. The last visible one is meant.
 */
const field = (page: Page) => page.getByPlaceholder('Type a message').filter({ visible: true }).last();
const sendButton = (page: Page) => page.getByRole('button', { name: 'Send', exact: true }).last();
const recipients = (page: Page) => page.getByTestId('test:id/search_bar_input').last();

/** Signs in as a trainer and hides the hints. */
const open = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
  await skipHints(page, TARA);
};
/**
 * The wait at the end matters, because the search field exists only once the composer is open.
 */
const compose = async (it: Journey) => {
  const { page } = it;
  await open(it);
  await page.getByRole('tab', { name: /^Messages/ }).click();
  await page.getByLabel('New message').click();
  await recipients(page).waitFor();
};
/** Types into the search field. It gets the focus when the screen opens, and keeps it after each selection. */
const search = async (page: Page, name: string) => {
  const isReady = () => recipients(page).evaluate((element) => element === document.activeElement);
  // `keyboard.type` sends keys to whatever has the focus, so typing too early would lose the first
  // letters.
  await until(isReady, 'the search has the focus');
  await page.keyboard.type(name);
};
const choose = async (page: Page, ...names: string[]) => {
  // One after another, since all names are typed into the same field. The "Remove" button proves
  // that a name was selected before the next one is typed.
  for (const name of names) {
    await search(page, name);
    await press(page, name);
    await page.getByRole('button', { name: `Remove ${name}` }).waitFor();
  }
};
const chosen = (page: Page) =>
  page.evaluate(() => quillmoorStore.getState().messengerV4.newMessageCompose.selectedClients.length);
/**
 * Waits for the composer to disappear and fails if it stays, so it is awaited as a step and not
 * used as a condition.
 */
const isClosed = (page: Page) =>
  page.getByRole('button', { name: 'Close', exact: true }).waitFor({ state: 'detached' });

/** Returns the names of the members of each thread with Tara that contains this text. */
const reachedBy = ({ sandbox }: Journey, text: string | RegExp) => {
  const { threads, profiles } = sandbox.business;
  const isIt = (body: string) => (typeof text === 'string' ? body === text : text.test(body));
  // Yields one entry per matching message, not per thread. Separate messages to Clara and Adam
  // give ['Adam', 'Clara'], a group message gives ['Adam Clara'], and a duplicate to Clara gives
  // ['Clara', 'Clara']. Sorting makes the result independent of the order of members and threads.
  return [...threads.values()]
    .flatMap(({ members, messages }) => messages.filter(({ body }) => isIt(body)).map(() => members))
    .map((members) => members.filter((id) => id !== TARA).map((id) => profiles[id].firstName))
    .map((names) => names.sort().join(' '))
    .sort();
};

mainWay('a new message is added to the existing thread with its recipient, and "Back" returns to the list', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await compose(it);
    await search(page, 'Clara Hill');
    await see(page, 'Clara Hill');
    // Looks at two points, 2 pixels inside the upper and lower edge. If the field is clipped or
    // covered there, the browser finds another element. This is still a promise, which is awaited
    // in the assertion.
    const isWhole = recipients(page).evaluate((element) => {
      const { left, top, bottom } = element.getBoundingClientRect();
      return [top + 2, bottom - 2].every((y) => document.elementFromPoint(left + 2, y) === element);
    });
    assert.ok(await isWhole, 'what is typed isn’t cut off');
    // The search key of the keyboard keeps the results.
    await page.keyboard.press('Enter');
    // On a phone the result is tapped; otherwise it must be reachable with the keyboard alone.
    if (isPhone) await press(page, 'Clara Hill');
    else for (const key of ['Tab', 'Enter']) await page.keyboard.press(key);
    await see(page, 'Deal. See you at nine?');
    await field(page).fill('Nine it is!');
    // The second click must not send the message again, which the single entry from `reachedBy`
    // confirms.
    await sendButton(page).dblclick();
    await isClosed(page);
    await see(page, 'Nine it is!');
    await until(() => sandbox.business.threads.get(THEIR_THREAD)?.messages.at(-1)?.body === 'Nine it is!');
    assert.deepEqual(reachedBy(it, 'Nine it is!'), ['Clara']);
    await page.getByLabel('Back').last().click();
    await page.getByLabel('New message').waitFor();
  }),
);

test('several recipients get a message separately or together, with their own names, and a rejected one can be sent again', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await compose(it);
    await choose(page, 'Clara Hill', 'Aaron Garcia', 'Adam Kowalski');
    await page.getByRole('button', { name: 'Remove Aaron Garcia' }).click();
    await search(page, 'Ada Abbott');
    // A selected recipient doesn't appear in the results again.
    await press(page, 'Ada Abbott');
    // Refused once, so the next attempt gets through. Until then, the text and the recipients must
    // stay in the composer.
    sandbox.faults.refuse[paths.sendMassMessage] = { status: 500, times: 1 };
    await field(page).fill('Gym is closed today');
    await sendButton(page).click();
    await see(page, /no confirmation that your message was sent/);
    assert.equal(await field(page).inputValue(), 'Gym is closed today');
    // Three are left: Clara, Adam and Ada, who took the place of Aaron.
    await see(page, 'Clara Hill & 2 more...');
    // The server has sent the message, but the response is lost.
    sandbox.faults.lose[paths.sendMassMessage] = 1;
    await sendButton(page).dblclick();
    await isClosed(page);
    // After a refused attempt, a double click and a lost response, each recipient still has
    // exactly one message.
    assert.deepEqual(reachedBy(it, 'Gym is closed today'), ['Ada', 'Adam', 'Clara']);

    // A message with the recipient's name needs a request for each. A retry is sent only to the recipients who haven't got it.
    await page.getByLabel('New message').click();
    assert.equal(await chosen(page), 0);
    await choose(page, 'Clara Hill', 'Adam Kowalski');
    await field(page).fill('Hi !');
    // Puts the cursor between "Hi " and "!". The name is inserted there, and typing continues
    // behind it, which gives "Hi Clara, well done!".
    await page.keyboard.press('ArrowLeft');
    await page.getByRole('button', { name: 'Add first name' }).click();
    await page.keyboard.type(', well done');
    // Of the two requests one is refused. The recipient who was reached is removed from the
    // selection, so one remains for the second attempt.
    sandbox.faults.refuse[paths.sendMessage] = { status: 500, times: 1 };
    await sendButton(page).click();
    await see(page, /no confirmation that your message was sent/);
    await until(async () => (await chosen(page)) === 1, 'one was missed');
    await sendButton(page).click();
    await isClosed(page);
    await until(() => reachedBy(it, /, well done!$/).length === 2, 'both have it');
    // Each text with a name must have reached the person with that name and nobody else.
    const [clara, adam] = ['Clara', 'Adam'].map((name) => reachedBy(it, `Hi ${name}, well done!`));
    assert.deepEqual([clara, adam], [['Clara'], ['Adam']]);

    await page.getByLabel('Back').last().click();
    await page.getByLabel('New message').click();
    await choose(page, 'Clara Hill', 'Adam Kowalski');
    await press(page, 'Send Separately');
    await press(page, 'Send as Group');
    sandbox.faults.lose[paths.sendMessage] = 1;
    await field(page).fill('Meet each other');
    await sendButton(page).click();
    await isClosed(page);
    await see(page, 'Meet each other');
    // A single entry with both names: one shared thread, and no second message despite the lost
    // response.
    assert.deepEqual(reachedBy(it, 'Meet each other'), ['Adam Clara']);
  }));

test('if the composer was closed before a response got lost, the message can be retried and is sent once', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults } = sandbox;
    // Removes the threads that this client has with one other person, so the first message can't
    // be added to an existing one.
    for (const { id, members } of [...business.threads.values()]) {
      if (members.length === 2 && members.includes(103)) business.threads.delete(id);
    }
    const [first, second] = [103, people.fullClient.profile.id].map((id) => business.profiles[id]);
    await compose(it);
    // Each case names the request to disturb, the text and the recipients. One recipient is
    // reached through `sendMessage`, two through `sendMassMessage`.
    for (const [path, text, ...clients] of [
      [paths.sendMessage, 'Nine it is!', first],
      [paths.sendMassMessage, 'Gym is closed today', first, second],
    ] as const) {
      let answer = () => {};
      // Holds the answer back until the composer has been closed. The failure then comes up when
      // its screen is already gone.
      faults.hold[path] = new Promise<void>((resolve) => {
        answer = resolve;
      });
      await choose(page, ...clients.map(({ firstName, lastName }) => `${firstName} ${lastName}`));
      await field(page).fill(text);
      await sendButton(page).click();
      await page.getByRole('button', { name: 'Close', exact: true }).click();
      await isClosed(page);
      // The check whether the message was sent fails too.
      Object.assign(faults, { lose: { [path]: 1 }, refuse: { [paths.getThread]: { status: 503 } } });
      // Released only now, because the lost response and the failing check must be in place before
      // the request goes on.
      answer();
      const retry = page.getByRole('alertdialog').getByRole('button', { name: 'Retry' });
      await retry.waitFor();
      // Lifted before "Retry" is pressed, so that the next attempt and its check can succeed.
      Object.assign(faults, { hold: {}, refuse: {} });
      await retry.click();
      await until(async () => (await field(page).inputValue()) === text, 'it is there again');
      await sendButton(page).click();
      await isClosed(page);
      // A late duplicate would be missed if the messages were counted while requests are still
      // running.
      await untilQuiet(it);
      assert.deepEqual(reachedBy(it, text), clients.map(({ firstName }) => firstName).sort());
      // A message to one person ends in the thread, so the way back to the list is needed. After a
      // message to several, the list is already there.
      if (path === paths.sendMessage) await page.getByLabel('Back').last().click();
      await page.getByLabel('New message').click();
    }
  }));

test('a late or failed search for a thread opens no other thread, and closing clears the recipients', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await compose(it);
    await choose(page, 'Clara Hill');
    await see(page, 'Deal. See you at nine?');
    // Makes the next search for a thread fail, while Clara's thread was shown a moment ago. Her
    // thread must not stay the target when Adam is chosen.
    sandbox.faults.refuse[paths.getThread] = { status: 500, times: 1 };
    await page.getByRole('button', { name: 'Remove Clara Hill' }).click();
    await choose(page, 'Adam Kowalski');
    await field(page).fill('For Adam alone');
    // The count reaches 0 when the refusal is used up. Sending earlier wouldn't test the failed
    // search.
    await until(() => !sandbox.faults.refuse[paths.getThread]?.times, 'the search has failed');
    await sendButton(page).click();
    await isClosed(page);
    await until(() => reachedBy(it, 'For Adam alone').length > 0);
    assert.deepEqual(reachedBy(it, 'For Adam alone'), ['Adam']);

    await page.getByLabel('Back').last().click();
    await page.getByLabel('New message').click();
    await choose(page, 'Clara Hill');
    await page.getByRole('button', { name: 'Close' }).last().click();
    await until(async () => (await chosen(page)) === 0, 'nobody is chosen any more');
  }));

test('only the last name is searched for, page by page, and a failed search shows a message', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await compose(it);
      sandbox.faults.refuse[userPaths.find] = { status: 500, times: 1 };
      await search(page, 'a');
      await page.getByText(/^try again$/i).click();
      const found = () => page.evaluate(() => quillmoorStore.getState().clientPicker);
      await until(async () => (await found()).clients.length, 'clients are found');
      const { total, clients } = await found();
      const first = `${clients[0].firstName} ${clients[0].lastName}`;
      // With more than 20 matches, scrolling has something left to load.
      assert.ok(total > 20);
      await inFront(page, first).hover();
      await until(async () => {
        await page.mouse.wheel(0, 2000);
        return (await found()).clients.length === total;
      }, 'all are listed');
      sandbox.faults.delay = { [userPaths.find]: 1500 };
      await recipients(page).fill('Clara');
      // The delay may be removed only after the slow request has reached the server, otherwise
      // that request would be fast as well.
      await until(() => sandbox.requests.some(({ body }) => body?.searchTerm === 'Clara'));
      sandbox.faults.delay = 0;
      await recipients(page).fill('Adam Kowalski');
      await see(page, 'Adam Kowalski');
      // Two seconds are longer than the delay of 1.5 seconds, so the late response for "Clara" has
      // had its chance to overwrite the newer results.
      await page.waitForTimeout(2000);
      assert.equal(await page.getByText('Clara Hill').filter({ visible: true }).count(), 0);
      await recipients(page).fill('Nobody at all');
      await see(page, 'No matching clients found');
    },
    { clients: 1000 },
  ));

test('photos and videos reach the selected clients, in a new thread or separately', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const attach = async (comment: string, ...files: string[]) => {
      const choosing = page.waitForEvent('filechooser');
      await page.getByRole('button', { name: 'Choose photos' }).last().click();
      await (await choosing).setFiles(files);
      await page.getByPlaceholder('Say something about this photo (optional)').fill(comment);
      await page.getByRole('button', { name: 'Post', exact: true }).click();
    };
    for (const thread of sandbox.business.threads.values()) {
      // Without these threads, the photo has to go through `createThread`, which is refused below.
      if (thread.members.length === 2 && thread.members.includes(103)) sandbox.business.threads.delete(thread.id);
    }
    await compose(it);
    const { firstName, lastName } = sandbox.business.profiles[103];
    await choose(page, `${firstName} ${lastName}`);
    await field(page).fill('See you at six');
    // Refused once. After the message is closed, "Post" must work again without choosing the photo
    // or the client anew.
    sandbox.faults.refuse[paths.createThread] = { status: 406, times: 1 };
    await attach('Your plan', picture);
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await isClosed(page);
    await see(page, 'Your plan');
    // The unsent text is moved to the thread.
    await until(async () => (await field(page).inputValue()) === 'See you at six');
    await until(() => reachedBy(it, 'Your plan').length > 0, 'the photo has arrived');
    assert.deepEqual(reachedBy(it, 'Your plan'), [firstName]);

    await page.getByLabel('Back').last().click();
    await page.getByLabel('New message').click();
    await choose(page, 'Clara Hill', 'Adam Kowalski');
    // Typed before the photos are attached, and sent after them. It shows that sending photos
    // keeps the text and the recipients.
    await field(page).fill('We open earlier');
    await attach('New opening hours', picture, picture);
    // The composer stays open, so a message confirms the sending.
    await see(page, 'Sent');
    await see(page, 'Clara Hill & 1 more...');
    await sendButton(page).click();
    await isClosed(page);
    await page.getByLabel('New message').waitFor();
    assert.deepEqual(reachedBy(it, 'We open earlier'), ['Adam', 'Clara']);
    // Two photos for two clients make four messages, but the comment is on one of them per client,
    // so two are expected.
    await until(() => reachedBy(it, 'New opening hours').length === 2, 'both have it');
    assert.deepEqual(reachedBy(it, 'New opening hours'), ['Adam', 'Clara']);
    // Clara's last three messages are the text and the two photos. Filtering by `file` counts the
    // photos in whatever order they arrived.
    await until(
      () =>
        sandbox.business.threads
          .get(THEIR_THREAD)
          ?.messages.slice(-3)
          .filter(({ file }) => file).length === 2,
      'the second photo, too',
    );

    await page.getByLabel('New message').click();
    await choose(page, 'Clara Hill', 'Adam Kowalski');
    const uri = await keepPicture(page);
    const size = { width: 400, height: 300 };
    const thumbnail = { uri, fileName: 'still.png', fileType: 'image/png', ...size };
    const mediaData = { uri, fileName: 'Squats.mp4', fileType: 'video/mp4', thumbnail, ...size };
    // No thread is given here, so the video goes to the clients selected in the composer.
    await send(page, openCommentFileScreen({ mediaData }));
    await page.getByPlaceholder('Say something about this video (optional)').fill('Like this');
    sandbox.faults.refuse[filePaths.upload] = { status: 500, times: 1 };
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await see(page, 'There is no confirmation that your files have reached 2 clients.');
    await press(page, 'Retry');
    await until(() => reachedBy(it, 'Like this').length === 2, 'both have the video');
    // The queue must be empty in the end, so that nothing is left that could be sent again.
    await until(async () => (await page.evaluate(() => quillmoorStore.getState().uploader.queue.length)) === 0);
  }));

test('after a kill, the first message to new recipients is restored, and nobody gets it twice', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await compose(it);
    await choose(page, 'Clara Hill', 'Adam Kowalski');
    await field(page).fill('Gym is closed today');
    // The server is still processing the message when the app is killed.
    let answer = () => {};
    sandbox.faults.hold[paths.sendMassMessage] = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // Listening starts before the click, or a fast request could be missed.
    const isOnItsWay = page.waitForRequest((request) => request.url().endsWith(paths.sendMassMessage));
    await sendButton(page).click();
    // The kill must come after the request has left and the state has been stored. Otherwise there
    // would be nothing to restore, or no first message that could be duplicated.
    await isOnItsWay;
    await untilStored(page);
    const again = await kill(page, context);
    await again.goto(sandbox.url);
    await see(again, /no confirmation that your message was sent/);
    assert.equal(await field(again).inputValue(), 'Gym is closed today');
    assert.equal(await chosen(again), 2);
    await sendButton(again).click();
    // Lets the second attempt start while the first is still held, so both are open when `answer`
    // releases them.
    await rest(again, 1000);
    answer();
    await isClosed(again);
    // Both attempts carried the same message, and still each recipient has it once.
    assert.deepEqual(reachedBy(it, 'Gym is closed today'), ['Adam', 'Clara']);
  }));

test('a workout is found in the libraries and shared with a group, together with a text', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await open(it);
    await press(page, 'Sunrise runners');
    await page.getByRole('button', { name: 'Share more' }).click();
    await press(page, 'Workout of the day');
    const next = page.getByRole('button', { name: 'Next', exact: true });
    // Matches the beginning of the name, because a checkbox's label may continue after the title.
    const workout = (name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}`) }).last();
    await workout('Bodyweight basics').click();
    await workout('Arms, 10 min').click();
    // Choosing a second workout replaces the first. Pressing the chosen one again clears the
    // selection, which disables "Next".
    assert.equal(await workout('Bodyweight basics').isChecked(), false);
    await workout('Arms, 10 min').click();
    assert.ok(await next.isDisabled());
    await page.getByPlaceholder('Search workouts').fill('stretch');
    await workout('Sunday stretch').click();
    await next.click();
    const text = page.getByPlaceholder('Say something about this WOD (optional)');
    // In a group the text starts with a mention of everyone. `fill` replaces it, so the stored
    // body is just "For tonight".
    assert.equal(await text.inputValue(), '@everyone ');
    await see(page, 'Sunday stretch');
    await text.fill('For tonight');
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await page.getByPlaceholder('Search workouts').waitFor({ state: 'detached' });
    await see(page, 'For tonight');
    // 901 is the group's thread. The last message is read anew on each call, so it can be polled.
    const sent = () => sandbox.business.threads.get(901)?.messages.at(-1);
    await until(() => sent()?.body === 'For tonight');
    // The message refers to the workout by ID. Looking up its name proves that the searched
    // workout was shared and not the one chosen first.
    assert.equal(sandbox.business.workoutDefs.get(sent()?.workoutID ?? 0)?.name, 'Sunday stretch');
  }));
