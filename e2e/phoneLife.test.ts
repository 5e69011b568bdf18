// About: login, messenger, goals, uploader

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { addFile } from '@/core/uploads/actions/uploaderActions';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { openCustomGoal } from '@/feature/progress/goals/actions';
import { loginSequenceCompleted } from '@/feature/signIn/loginSequence/actions';
import {
  closeBrowser,
  isAndroid,
  journey,
  kill,
  onPhone,
  send,
  skipHints,
  until,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const CLARA = 11;
const THREAD = 5001;
const MESSAGE = 'I am on my way';
const GOAL = 'Run 10 miles';

/** The folder where the app stores its photos, and the place where the browser stores the phone's files. */
const TAKEN = '/documents/taken/';
/**
 * Puts a file into the browser cache that stands for the phone's storage, with the encoded path as
 * its key. The app's queue of uploads doesn't learn of it.
 */
const takePhoto = (page: Page, name: string) =>
  page.evaluate(
    async (key) => {
      await (await caches.open('quillmoor.files')).put(key, new Response('photo'));
      await findOnPhone?.(key);
    },
    `/files/${encodeURIComponent(TAKEN + name)}`,
  );
const photosOf = async (page: Page) => {
  const keys = await page.evaluate(async () =>
    (await (await caches.open('quillmoor.files')).keys()).map(({ url }) => url),
  );
  // Turns a key back into a file name: what follows the folder "/documents/taken/" in the decoded
  // path. Files elsewhere have no second part and are filtered out.
  return keys.map((key) => decodeURIComponent(key).split(TAKEN)[1]).filter(Boolean);
};

onPhone('unsaved entries are restored, however the phone ends the app', () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    const { business, faults, url } = sandbox;
    // Each restart replaces the page, so helpers must read this variable when they run. The page
    // inside "it" stays the first one.
    let { page } = it;
    const sees = (text: string) => page.getByText(text, { exact: true }).first().waitFor();
    /** Kills and restarts the app as an updated version. On iOS, an update moves the app's folder. */
    const startAnew = async () => {
      // The app has to finish storing before it is killed, otherwise the test would lose entries
      // that the app was still writing.
      await untilStored(page);
      page = await kill(page, context);
      await page.goto(url);
    };

    await open();
    await page.getByLabel('Email').fill('clara@northside.example.com');
    await page.getByLabel('Password').fill('demo');
    await page.getByText('SIGN IN', { exact: true }).click();
    await sees('Turn off email notifications');
    // The restart comes in the middle of the login sequence. The same step must return without a
    // new sign-in.
    await startAnew();
    await sees('Turn off email notifications');
    await send(page, loginSequenceCompleted());
    await sees('Things To Do');
    await skipHints(page, CLARA);

    // The simulated phone grants the camera without a question.
    await send(page, navigateTo('ScanBarcode'));
    await sees('Hold the barcode of the food inside the frame to scan it.');

    await send(page, openMessengerThread(THREAD));
    await sees('Deal. See you at nine?');
    // From here on, requests fail, so the message, the goal and the photo exist only on the phone
    // when the app is killed.
    faults.down = true;
    await page.getByPlaceholder('Type a message').fill(MESSAGE);
    await page.getByLabel('Send', { exact: true }).click();
    await send(page, openCustomGoal(undefined, CLARA));
    await page.getByLabel('Goal', { exact: true }).fill(GOAL);
    for (const name of ['waiting.jpg', 'sent.jpg']) await takePhoto(page, name);
    // Only one of the two photos enters the queue of uploads. After the restart, the app must have
    // deleted sent.jpg, which nothing needs, and kept waiting.jpg.
    await send(page, addFile({ type: 'photo', fileInfo: { uri: `file://${TAKEN}waiting.jpg` } }));
    await startAnew();

    const seesGoal = () => until(async () => (await page.getByLabel('Goal', { exact: true }).inputValue()) === GOAL);
    await seesGoal();
    await until(async () => `${await photosOf(page)}` === 'waiting.jpg', 'only the photo that waits for its upload');
    // Android can end the activity while the page lives on. The wait for the empty root ensures
    // that the goal is read from a newly drawn screen, not from the old one.
    if (isAndroid) {
      await page.evaluate(() => phoneActivity?.end());
      await page.locator('#root > *').waitFor({ state: 'detached' });
      await page.evaluate(() => phoneActivity?.begin());
      await seesGoal();
    }

    faults.down = false;
    await send(page, openMessengerThread(THREAD));
    await sees(MESSAGE);
    await page.getByText('Failed to send. Tap to retry').click();
    // The message is sent, but the connection is lost before the response.
    await page.route(
      `**/${messengerPaths.reply}`,
      async (route) => {
        // The request reaches the server before the app sees a broken connection, so the app can't
        // know that its message was stored. The route applies once, and a further attempt goes
        // through.
        await route.fetch();
        await route.abort('connectionreset');
      },
      { times: 1 },
    );
    await page.getByText('Retry', { exact: true }).click();
    const sent = () => business.threads.get(THREAD)?.messages.filter(({ body }) => body === MESSAGE).length;
    await until(sent, 'the message is at the server');
    // Gives a repeated request time to finish, because a second copy of the message could still
    // arrive after the first. The current page replaces the killed one in the journey.
    await untilQuiet({ ...it, page });
    // However often the app sends the message, the thread must hold it once.
    assert.equal(sent(), 1);
  }),
);
