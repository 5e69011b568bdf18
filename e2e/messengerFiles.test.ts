/*
 * Sends, opens and saves files of message threads in a browser, and lists them in a group's panel.
 * Tests prepare the sandbox first, by changing its stored messages or by setting `faults` that
 * refuse or delay requests to a given path, and then act through the visible screen. Outcomes are
 * checked where they end up: messages in the sandbox, new browser pages, a download, or entries in
 * the page's cache. Faults stay in force until they are reset, so a later step in the same test
 * depends on what the earlier ones left behind.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import path from 'node:path';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { openGroup, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import type { SandboxMessage } from '../sandbox/seed/messenger';
import { closeBrowser, isPhone, type Journey, journey, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const THEIR_THREAD = 5001;
/**
 * The group and its thread have separate ids: `id` finds the group in `userGroups`, `threadID`
 * finds its messages.
 */
const RUNNERS = { id: 1, threadID: 901 };
/**
 * Opening a file takes two requests, one for its URL and one for its content. This is the second,
 * so it can be refused or delayed while the first still succeeds.
 */
const GET_FILE = 'file/getFile';
const picture = path.join(__dirname, '../sandbox/files/jumpingJacks.png');

/** Finds text in the visible screen only, because the screens below may contain the same texts. */
const inFront = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, text: string) => inFront(page, text).click();
const see = (page: Page, text: string) => inFront(page, text).waitFor();
const button = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
/**
 * Counts hidden matches too, so it waits until the text has left the document and isn't merely
 * covered.
 */
const gone = (page: Page, text: string) =>
  until(async () => !(await page.getByText(text, { exact: true }).count()), `${text} is gone`);

const enter = async ({ page, open }: Journey, account: keyof typeof people) => {
  await open(account);
  await untilHome(page);
  await skipHints(page, people[account].profile.id);
};
const openThread = async (it: Journey, account: keyof typeof people = 'trainer') => {
  await enter(it, account);
  await send(it.page, openMessengerThread(THEIR_THREAD));
  // A known message on screen shows that the thread has loaded.
  await see(it.page, 'Deal. See you at nine?');
};
const openGroupInfo = async (it: Journey, account: keyof typeof people) => {
  await enter(it, account);
  await send(it.page, openGroup(RUNNERS.threadID, RUNNERS.id));
  await button(it.page, 'Group info').click();
  await see(it.page, 'Sunrise runners');
};
/**
 * Returns the sandbox's own objects, not copies. Changing one before a user signs in changes what
 * that user receives.
 */
const messagesOf = ({ sandbox }: Journey, threadID = THEIR_THREAD) =>
  sandbox.business.threads.get(threadID)?.messages ?? [];

const pdf = (name: string, buffer = Buffer.from('%PDF-1.4')) => ({ name, mimeType: 'application/pdf', buffer });
/**
 * Starts listening before `open` runs, because the chooser's event could otherwise pass unnoticed.
 */
const choose = async (page: Page, open: () => Promise<void>, file: ReturnType<typeof pdf>) => {
  const chooser = page.waitForEvent('filechooser');
  await open();
  await (await chooser).setFiles(file);
};
/**
 * Runs inside the page, where the cache lives, and returns decoded paths so that they can be
 * compared with plain file names.
 */
const keptFiles = (page: Page) =>
  page.evaluate(async () => {
    const kept = await (await caches.open('quillmoor.files')).keys();
    return kept.map(({ url }) => decodeURIComponent(new URL(url).pathname));
  });

test("a document is sent from the thread's files, fails, succeeds after a retry, and opens", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await openThread(it);
    await button(page, 'Files').click();
    await see(page, 'Race week.pdf');
    const add = () => press(page, 'Add');
    // One byte more than ten million, which is enough to be turned down.
    await choose(page, add, pdf('Film.pdf', Buffer.alloc(10_000_001)));
    await see(page, 'This file is too big to send. Please choose a smaller one.');
    await press(page, 'OK');

    // Refuses a single upload, so the retry below succeeds without any change to the faults.
    sandbox.faults.refuse[filePaths.upload] = { status: 500, times: 1 };
    await choose(page, add, pdf('Packing list.pdf'));
    await page.getByPlaceholder('Say something about this file (optional)').fill('For Saturday');
    await press(page, 'Post');
    await press(page, 'Failed to send. Tap to retry');
    await press(page, 'Retry');
    await until(() => messagesOf(it).at(-1)?.file?.fileName === 'Packing list.pdf', 'it has arrived');
    await see(page, 'Tara Brook');
    // Exactly one match shows that the failed entry was replaced by the sent one and didn't stay
    // beside it.
    await until(
      async () => (await page.getByText('Packing list.pdf', { exact: true }).filter({ visible: true }).count()) === 1,
    );

    // A second press while the file is opening does nothing.
    sandbox.faults.delay = { [filePaths.getUrl]: 800 };
    const before = context.pages().length;
    await press(page, 'Race week.pdf');
    await press(page, 'Race week.pdf');
    await until(() => context.pages().length === before + 1, 'it is open');
    // Outlasts the 800 ms delay, so a page opened by the second press would be there by now.
    await page.waitForTimeout(1500);
    assert.equal(context.pages().length, before + 1);
    sandbox.faults.delay = 0;

    // A file sent from this device opens without the server, until the thread is reloaded.
    await button(page, 'Back').click();
    sandbox.faults.refuse[filePaths.getUrl] = { status: 500 };
    await press(page, 'Packing list.pdf');
    // Counts two more pages than before, because the first document's page is still open.
    await until(() => context.pages().length === before + 2, 'it is open, too');

    // An image that was chosen as a document is sent as a photo.
    await button(page, 'Files').click();
    await choose(page, add, { name: 'route.png', mimeType: 'image/png', buffer: readFileSync(picture) });
    await page.getByPlaceholder('Say something about this photo (optional)').fill('The route');
    await press(page, 'Post');
    await until(() => messagesOf(it).at(-1)?.body === 'The route', 'it has arrived');
    // The stored width comes from the picture itself, so real image data is needed here, unlike
    // for the PDFs.
    assert.equal(messagesOf(it).at(-1)?.file?.image?.width, 640);
  }));

test("a file name from another user can't select another folder, a rejected file isn't stored, and no file opens over another screen", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const file = messagesOf(it).find(({ file }) => file?.contentType === 'application/pdf')?.file;
    assert.ok(file);
    // Climbs out of its folder and holds a null character. It must be set before signing in, so
    // that the client loads the message with this name.
    file.fileName = '../../../documents/user\u0000.pdf';
    await openThread(it, 'fullClient');
    const card = page.getByText(/documents\/user/).last();
    sandbox.faults.refuse[GET_FILE] = { status: 403 };
    await card.click();
    // The log has the path without its first character, while `faults` uses the whole path as its
    // key. Checking the id makes sure that the request was for this very file.
    await until(() =>
      sandbox.requests.some(({ path, body }) => path === filePaths.getUrl.slice(1) && body.id === file.id),
    );
    await press(page, 'OK');
    sandbox.faults.refuse = {};
    const isIt = (name: string) => name.endsWith('user_.pdf');
    assert.deepEqual((await keptFiles(page)).filter(isIt), []);

    const before = context.pages().length;
    // Leaves a second between the press and the answer, in which the user moves on to another
    // screen. The two seconds below cover the late answer.
    sandbox.faults.delay = { [filePaths.getUrl]: 1000 };
    await card.click();
    await button(page, 'Files').click();
    await page.waitForTimeout(2000);
    assert.equal(context.pages().length, before);
    await button(page, 'Back').click();

    sandbox.faults.delay = 0;
    await card.click();
    await until(() => context.pages().length === before + 1, 'it is open');
    // Of "../../../documents/user\0.pdf", just the last part remains, with the null character
    // turned into "_", behind a prefix with numbers. The pattern covers the whole joined string,
    // so a second entry would fail as well.
    assert.match((await keptFiles(page)).filter(isIt).join(), /^\/files\/\/documents\/user\d+file\d+-user_\.pdf$/);
  }));

test('a video plays in full screen and is saved on the device, unless this is cancelled', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    await openThread(it, 'fullClient');
    await page.getByText('This is how the jumping jacks should look.').scrollIntoViewIfNeeded();
    await button(page, 'Video').click();
    const video = page.locator('video').last();
    // A position beyond 0.2 seconds proves that the video is running and not merely on screen.
    await until(() => video.evaluate((player: HTMLVideoElement) => player.currentTime > 0.2), 'it plays');
    if (isPhone) await page.goBack();
    else await page.keyboard.press('Escape');
    await video.waitFor({ state: 'detached' });

    const save = async () => {
      // A long press opens the menu, while a short one would play the video.
      await button(page, 'Video').click({ delay: 1200 });
      await press(page, 'Save video');
      // Wait until the menu has closed, because a press behind it would only close it.
      await gone(page, 'Save video');
    };
    // Keeps the download busy for a minute, so there is time to cancel it.
    sandbox.faults.delay = { [GET_FILE]: 60_000 };
    await save();
    await button(page, 'Close').click();
    await see(page, 'Are you sure you want to abort downloading this file?');
    await press(page, 'Quit');
    await until(async () => !(await button(page, 'Close').count()), 'the thread is back');

    sandbox.faults.delay = 0;
    // Waits for the download from before the press, since a quick one could start before `save`
    // returns.
    const [file] = await Promise.all([page.waitForEvent('download'), save()]);
    assert.equal(file.suggestedFilename(), 'Jumping jacks.mp4');
    await until(async () => !(await button(page, 'Close').count()), 'it is over');
    await button(page, 'Back').click();
    assert.deepEqual(errors, []);
  }));

test('a photo and a video are taken in a thread and sent with a text', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    // Granted up front, so that no permission prompt blocks the camera.
    await context.grantPermissions(['camera', 'microphone']);
    await openThread(it);
    // Polls inside the page until the camera's picture has enough data. Taking a photo earlier
    // could catch an empty frame.
    const isLive = () =>
      page.locator('video').evaluate(async (video: HTMLVideoElement) => {
        while (video.readyState < video.HAVE_ENOUGH_DATA) await new Promise((resolve) => setTimeout(resolve, 50));
      });
    await button(page, 'Take a photo or video').click();
    await isLive();
    // Covers the camera with another screen; it must stop there and start again on the way back.
    await send(page, openNotificationCenter());
    await until(async () => !(await page.locator('video').count()), 'the camera is off below another screen');
    await page.goBack();
    await isLive();
    await button(page, 'Take photo').click();
    await page.getByPlaceholder('Say something about this photo (optional)').fill('My new shoes');
    await press(page, 'Post');
    await until(() => messagesOf(it).at(-1)?.body === 'My new shoes', 'the photo has arrived');

    await button(page, 'Take a photo or video').click();
    await press(page, 'Video');
    await isLive();
    await button(page, 'Record').click();
    await page.waitForTimeout(1500);
    await button(page, 'Stop').click();
    await press(page, 'Use Video');
    await page.getByPlaceholder('Say something about this video (optional)').fill('And how they run');
    // Holds the upload back long enough to open the player while it is still running.
    sandbox.faults.delay = { [filePaths.upload]: 1500 };
    await press(page, 'Post');
    // The video can be played during its upload, and continues when the upload finishes.
    await button(page, 'Video').click();
    const player = page.locator('video').last();
    await until(() => player.evaluate((video: HTMLVideoElement) => video.currentTime > 0.2), 'it plays');
    await until(() => messagesOf(it).at(-1)?.body === 'And how they run', 'the video has arrived');
    // Gives the switch from the local video to the sent one time to close the player, which must
    // not happen.
    await page.waitForTimeout(500);
    assert.ok(await player.isVisible());
    await button(page, 'Close').click();
    const [photo, video] = messagesOf(it).slice(-2);
    assert.deepEqual([photo.file?.contentType, video.file?.contentType], ['image/jpeg', 'video/mp4']);
    assert.ok((video.file?.image?.width ?? 0) > 0, 'the video has its picture');
  }));

test("a group's panel shows the files and workouts shared there, page by page, to trainers and clients", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    const { messages } = sandbox.business.threads.get(RUNNERS.threadID) ?? {};
    const document = messages?.find(({ file }) => file?.contentType === 'application/pdf');
    const workouts = [...sandbox.business.workoutDefs.values()].slice(0, 45);
    const more = workouts.flatMap(({ id: workoutID }, index): SandboxMessage[] => {
      // Dates rise with the index: 0 was sent 50 seconds ago, 44 only 6 seconds ago. "Week 45.pdf"
      // is therefore the newest file, and the document from the seed comes after all of these in
      // the list.
      const base = { sender: 5, sent: Date.now() - 1000 * (50 - index), body: '', reactions: [] };
      const file = document?.file && { ...document.file, fileName: `Week ${index + 1}.pdf` };
      return [
        { ...base, id: 50_000 + index, workoutID },
        { ...base, id: 60_000 + index, file },
      ];
    });
    messages?.push(...more);
    // This workout has been deleted since it was shared.
    sandbox.business.workoutDefs.delete(workouts[44].id);

    await openGroupInfo(it, 'trainer');
    assert.deepEqual(await page.getByRole('tab').filter({ visible: true }).count(), 3);
    await see(page, workouts[43].name);
    assert.equal(await page.getByText(workouts[44].name, { exact: true }).count(), 0);
    await page.getByRole('tab', { name: 'Files' }).click();
    await see(page, 'Week 45.pdf');
    // Picks the start and count of requests for files, leaving out those for workouts.
    const loads = () =>
      sandbox.requests.flatMap(({ path, body }) =>
        path === messengerPaths.getAttachments && body.attachmentType === 'file' ? [[body.start, body.count]] : [],
      );
    // The wheel scrolls whatever lies under the pointer, so the pointer has to be over the list
    // first.
    await page.mouse.move(200, 400);
    await until(async () => {
      await page.mouse.wheel(0, 2000);
      return (await page.getByText('Race week.pdf', { exact: true }).filter({ visible: true }).count()) > 0;
    }, 'the oldest is there');
    await page.waitForTimeout(500);
    // The 45 added files and the older document need a third page of 20. No request may be
    // repeated, and none may follow once the oldest is reached.
    assert.deepEqual(loads(), [
      [0, 20],
      [20, 20],
      [40, 20],
    ]);

    // From now on, only trainers can write in this group.
    const group = sandbox.business.userGroups.find(({ id }) => id === RUNNERS.id);
    if (group) group.permission.post = 'trainer';
    // Clara joins the same sandbox after the change, so she loads the group with its new
    // permission.
    const clara = await join('fullClient');
    await untilHome(clara);
    await send(clara, openGroup(RUNNERS.threadID, RUNNERS.id));
    await button(clara, 'Group info').click();
    await see(clara, workouts[43].name);
    assert.equal(await clara.getByRole('tab').filter({ visible: true }).count(), 2);
    await clara.getByRole('tab', { name: 'Files' }).click();
    await see(clara, 'Week 45.pdf');
    // The file list is already on screen, so a missing "Add" isn't just a matter of loading.
    assert.equal(await clara.getByText('Add', { exact: true }).count(), 0);
    await clara.getByRole('tab', { name: 'Group info' }).click();
    await press(clara, workouts[43].name);
    await gone(clara, 'Group info');
  }));
