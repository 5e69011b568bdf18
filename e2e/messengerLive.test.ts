// About: chatHead

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { openMessengerThread, openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import { ThreadType } from '@/feature/community/messenger/types';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import {
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  keepPicture,
  mainWay,
  putKeyboardAway,
  rest,
  send,
  until,
  untilHome,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * This id has to exist in the sandbox's own data, because the tests open the thread by it and one
 * test deletes it before signing in.
 */
const THEIR_THREAD = 5001;

/**
 * Matches the start of the name, because the unread count is added behind it, as in "Message your
 * trainer, 3 unread". By default a role query skips elements that are hidden from the
 * accessibility tree, so a count of 0 can also mean hidden. includeHidden finds those too.
 */
const head = (page: Page, includeHidden = false) =>
  page.getByRole('button', { name: /^Message your trainer/, includeHidden });
/**
 * Waits for the last visible match. A screen further back may still hold the same text in the
 * page, and without the filter the wait could settle on that one. For a regular expression, exact
 * has no effect.
 */
const see = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().waitFor();
/**
 * Fails at once if the element has no box, because boundingBox gives null for an invisible one.
 * The edges are added for comparing positions: y 700 and height 56 give bottom 756. All values are
 * relative to the viewport, with y growing downwards.
 */
const boxOf = async (locator: Locator) => {
  const box = await locator.boundingBox();
  assert.ok(box);
  return { ...box, bottom: box.y + box.height, right: box.x + box.width };
};

const HINT = 'Tap and hold to see all your conversations';

/** Signs in as Clara and hides the hints of the conversations. */
const openAsClara = async ({ page, open }: Journey) => {
  await open('fullClient');
  // The chat button shows that sign-in is over, so the action below reaches an app that is running
  // with Clara's account. The hint about the chat button itself is not switched off here, as the
  // first test still waits for it.
  await head(page).waitFor();
  await send(page, guideUpdate(CLARA, GUIDE_THREAD_SWITCH));
};

/**
 * Opens a second page in the same sandbox and returns it. Clara must have been signed in before,
 * because the wait needs exactly two sockets. Without that wait, something sent by one side could
 * miss the other side's live connection.
 */
const joinAsTara = async ({ join, sandbox }: Journey) => {
  const page = await join('trainer');
  await untilHome(page);
  await until(() => sandbox.sockets.count === 2, 'both are connected');
  await send(page, guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH));
  return page;
};

/** A long press with the mouse. */
const hold = (locator: Locator) => locator.click({ delay: 1200 });

mainWay("a press on the chat button opens the trainer's conversation, and a long press all others", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    // Clara is left out because she is already a member of the threads made below, and would
    // otherwise be in one twice.
    const clients = Object.values(business.profiles).filter(({ type, id }) => type === 'client' && id !== CLARA);
    // Adds 70 threads of three members, with the ids 7000 to 7069. The remainder reuses clients
    // when there are fewer than 70. Thread 0 was last written to one day ago and thread 69 seventy
    // days ago, so their order by time is fixed.
    for (let index = 0; index < 70; index += 1) {
      const id = 7000 + index;
      const members = [CLARA, people.owner.profile.id, clients[index % clients.length].id];
      const message = {
        id,
        sender: people.owner.profile.id,
        sent: Date.now() - (index + 1) * 86_400_000,
        body: 'Hello',
      };
      // The first three threads have one unread message each for Clara, which makes up the "3
      // unread" in the button's name below.
      const about = { threadType: ThreadType.OtherThread, archivedBy: [], unread: index < 3 ? { [CLARA]: 1 } : {} };
      business.threads.set(id, { ...about, id, members, messages: [{ ...message, reactions: [] }] });
    }
    // Comes after the threads are stored, so that they are there when the app first loads its
    // conversations.
    await openAsClara(it);
    await page.getByRole('button', { name: 'Message your trainer, 3 unread' }).click();
    await see(page, 'Deal. See you at nine?');
    assert.equal(await head(page).count(), 0);
    // A photo covers the chat button, so the hint about it must not appear.
    const picture = {
      uri: await keepPicture(page),
      fileName: 'squat.png',
      fileType: 'image/png',
      width: 60,
      height: 60,
    };
    // Opens the photo screen by an action, so the test doesn't depend on a file picker of the
    // platform.
    await send(page, openCommentFileScreen({ mediaData: picture }));
    await see(page, 'Send Photo');
    // The count below doesn't wait. Without this pause it would pass before a hint had any time to
    // appear.
    await rest(page, 1000);
    assert.equal(await page.getByText(HINT).count(), 0);
    await page.getByText('Cancel', { exact: true }).click();
    await page.getByLabel('Back').last().click();
    await see(page, HINT);
    await page.getByText('Got it!').click();

    await hold(head(page));
    await see(page, 'My Trainer');
    // Browsers have a second way to open the list: Shift+F10, the keyboard's counterpart of a
    // right click. The list must be gone first, or the last check would find the one that the long
    // press opened.
    if (!isPhone) {
      await page.keyboard.press('Escape');
      await until(async () => !(await page.getByText('My Trainer').count()), 'the list is closed');
      await head(page).focus();
      await page.keyboard.press('Shift+F10');
      await see(page, 'My Trainer');
    }
    // The list grows upwards from the chat button. From top to bottom stand the other threads, the
    // trainer's row and the photo, so the bottom of one must not be below the top of the next.
    const [trainer, photo, other] = await Promise.all([
      boxOf(page.getByText('My Trainer')),
      boxOf(page.getByTestId('test:id/messenger_talking_head')),
      boxOf(page.getByText('2 people').first()),
    ]);
    assert.ok(other.bottom <= trainer.y && trainer.bottom <= photo.y, 'the trainer stands next to the head');
    // Counts the threads that the app has loaded, not the rows on the page. It starts with 50 of
    // 72: the 70 from above and two that Clara had before. The rest must come by scrolling.
    const held = () => page.evaluate(() => quillmoorStore.getState().messengerV4.threads.allThreadIds.length as number);
    assert.equal(await held(), 50);
    // The wheel acts on whatever is under the mouse, so the mouse has to be over the list first.
    await page.getByText('2 people').first().hover();
    // Scrolls up, since the older threads are further up, and repeats it because more are loaded
    // on the way.
    await until(async () => {
      await page.mouse.wheel(0, -1500);
      return (await held()) === 72;
    }, 'all conversations are listed');
    // Far more than the list's height, so it ends at the bottom again, wherever the loop has
    // stopped.
    await page.mouse.wheel(0, 20_000);
    await page.getByText(/^Tara, /).click();
    await see(page, 'Perfect, I bring the snacks.');
  }),
);

test('the chat button moves away from other buttons and the keyboard, and hides on some screens', () =>
  journey(async (it) => {
    const { page } = it;
    await openAsClara(it);
    // Measured before anything can push the button away, for the comparison after both screens are
    // closed.
    const atHome = await boxOf(head(page));
    await page.getByRole('tab', { name: 'More' }).click();
    await until(async () => !(await head(page).count()), 'it is hidden');
    await page.getByRole('tab', { name: 'Plan' }).click();
    await head(page).waitFor();

    const about = { planId: null, messageID: null, qlUsageInfo: null, userProgramID: null };
    await send(page, openWorkoutDef({ ...about, id: 302, mode: MODES.NORMAL, from: FROM.FROM_PLAN }));
    const start = page.getByRole('button', { name: 'START' });
    await start.waitFor();
    // Both boxes are measured again on each try, because the button may still be on its way. Its
    // bottom edge must end up above the top edge of START.
    await until(async () => (await boxOf(head(page))).bottom < (await boxOf(start)).y, 'it is above the button');
    await send(page, navigateTo(RouteNames.PhotoList));
    await until(async () => !(await head(page).count()), 'it is hidden');
    // The photo list lies over the workout, so the last "Close" belongs to the photo list. The
    // same press two lines below then closes the workout.
    await page.getByLabel('Close').last().click();
    await head(page).waitFor();
    await page.getByLabel('Close').last().click();
    // Allows for less than one pixel of difference, as positions can be fractions.
    await until(async () => Math.abs((await boxOf(head(page))).y - atHome.y) < 1, 'it is back in its place');

    // On a phone, the keyboard opens by itself and covers half of the screen. In a browser, the test makes the window smaller.
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await send(page, navigateTo(RouteNames.ExerciseSearch));
    await page.getByRole('textbox').last().focus();
    // Takes 344 pixels off the height of 844 and keeps the width, so the layout changes as it
    // would with a keyboard.
    if (!isPhone) await page.setViewportSize({ width: 390, height: 500 });
    await until(async () => !(await head(page).count()), 'it is hidden');
    if (isPhone) await putKeyboardAway(page);
    else await page.setViewportSize({ width: 390, height: 844 });
    await head(page).waitFor();
  }));

test('reactions appear live, can be removed, and show who added them', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openAsClara(it);
    await head(page).click();
    await see(page, 'Deal. See you at nine?');
    const other = await joinAsTara(it);
    await send(other, openMessengerThread(THEIR_THREAD));
    await see(other, 'Deal. See you at nine?');

    // Finds the same message on either page, so that what one person does can be checked on the
    // other's screen.
    const rowIn = (one: Page) =>
      one.getByTestId('test:id/messenger_thread_item_view').filter({ hasText: 'Deal. See you at nine?' });
    const add = (one: Page) => rowIn(one).getByRole('button', { name: 'Add a reaction' });
    await add(other).click();
    const choices = await boxOf(other.getByRole('menu', { name: 'Reactions' }));
    // The menu must end 4 pixels above the button. Rounding absorbs fractions: a button at 604.3
    // and a menu ending at 600.2 give 4.
    assert.equal(Math.round((await boxOf(add(other))).y - choices.bottom), 4);
    await other.getByRole('menuitem', { name: 'Cheer' }).click();
    // Clara presses the reaction that Tara has just added, which adds her own to it. The count
    // goes from 1 to 2, and each step is checked on the other person's page, so it has to arrive
    // live.
    await rowIn(page).getByRole('button', { name: 'Cheer, 1' }).click();
    await rowIn(other).getByRole('button', { name: 'Cheer, 2' }).waitFor();

    // Any press closes the menu. A press on its own button doesn't open it again.
    await add(page).click();
    await page.getByRole('menu', { name: 'Reactions' }).waitFor();
    await add(page).click();
    await until(async () => !(await page.getByRole('menu', { name: 'Reactions' }).count()), 'it is closed');
    // Refuses one request and then lets the others through. It is set after the two cheers, so
    // Confetti, the first in the loop, is the one that fails.
    sandbox.faults.refuse[paths.messageReact] = { status: 500, times: 1 };
    for (const name of ['Confetti', 'Thumbs up', 'High five']) {
      await add(page).click();
      await page.getByRole('menuitem', { name }).click();
    }
    // High five is sent last. Once it has reached Tara, a Confetti that had been accepted would be
    // expected there too, so the immediate count of 0 means something.
    await rowIn(other).getByRole('button', { name: 'High five, 1' }).waitFor();
    assert.equal(
      await rowIn(other)
        .getByRole('button', { name: /Confetti/ })
        .count(),
      0,
    );

    // A long press lists the people behind a reaction, while the short press further down takes
    // back Tara's own and leaves 1 on Clara's page.
    await hold(rowIn(other).getByRole('button', { name: 'Cheer, 2' }));
    await other.getByRole('tab', { name: 'Cheer, 2' }).click();
    for (const name of ['Tara Brook', 'Clara Hill']) await see(other, name);
    await other.getByLabel('Close').last().click();
    await rowIn(other).getByRole('button', { name: 'Cheer, 2' }).click();
    await rowIn(page).getByRole('button', { name: 'Cheer, 1' }).waitFor();
  }));

test("a client who can't start the conversation with the trainer sees it as soon as the trainer has written", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const clara = sandbox.business.profiles[CLARA];
    // The role, the setting and the missing thread are all put in place before Clara signs in, so
    // the app starts with them.
    clara.role = ClientRole.FullAccessWithOneWayMessage;
    clara.settings = { ...clara.settings, enableMessage: false };
    sandbox.business.threads.delete(THEIR_THREAD);
    await openAsClara(it);
    await head(page).click();
    await see(page, 'Your messages with Tara will appear here.');
    assert.equal(await head(page).count(), 0);

    const other = await joinAsTara(it);
    // Opens the conversation by person, because the thread was deleted and there is no id to open.
    await send(other, openThreadByUserId(CLARA));
    await other.getByPlaceholder('Type a message').fill('Welcome, Clara!');
    await other.getByRole('button', { name: 'Send', exact: true }).click();
    // Clara's page has stayed on the empty conversation, so the message has to appear without
    // opening it again.
    await see(page, 'Welcome, Clara!');
    await page.getByLabel('Back').last().click();
    // On phones, the hint about the chat button hides all other elements from screen readers.
    await head(page, true).waitFor();
  }));

test('an app that the phone has started in the background connects its socket when it comes to the foreground', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openAsClara(it);
    await until(() => sandbox.sockets.count === 1);
    // An init script runs before the page's own scripts, but only from the next navigation on. The
    // goto below therefore starts the app hidden. The property on the document itself takes
    // precedence over the browser's real state.
    await page.addInitScript(`
      globalThis.place = 'hidden';
      Object.defineProperty(document, 'visibilityState', { get: () => globalThis.place });
    `);
    // Sets the state before sending the event, because listeners read it when they are called.
    const turn = (place: string) =>
      page.evaluate(`globalThis.place = '${place}'; document.dispatchEvent(new Event('visibilitychange'))`);
    await page.goto(sandbox.url);
    // Waits until the app has started, so that the missing socket is not just that of a page still
    // loading.
    await head(page).waitFor();
    await until(() => sandbox.sockets.count === 0, 'it keeps none open in the background');
    await turn('visible');
    await until(() => sandbox.sockets.count === 1, 'it is connected in front');
    await turn('hidden');
    await until(() => sandbox.sockets.count === 0, 'it hangs up');
  }));
