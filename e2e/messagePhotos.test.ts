// About: messenger, uploader

import assert from 'node:assert/strict';
import path from 'node:path';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateBack } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { retryUpload } from '@/core/appEvents/actions';
import { filePaths } from '@/core/files/paths';
import { openUploader } from '@/core/uploads/actions/uploaderActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { addMultipleMessengerFiles } from '@/feature/community/messenger/actions/media';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { MessageSendType } from '@/feature/community/messenger/types';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import {
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  keepPicture,
  scrollUpTo,
  send,
  until,
  untilStored,
} from './journey';

// A hook registered outside a test belongs to the whole file, so this runs once, after the last
// test.
after(closeBrowser);

/**
 * The thread between the trainer and Clara Hill. `openThread` gets there by tapping, while
 * `messagesOf` and `preview` address the same thread by this ID, so they must stay in step.
 */
const THEIR_THREAD = 5001;
const picture = path.join(__dirname, '../sandbox/files/jumpingJacks.png');
const video = path.join(__dirname, '../sandbox/files/exercise-squat-male.mp4');

/**
 * If several visible elements have the same text, the last one in the document gets the click.
 */
const press = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().click();
const photos = (page: Page) => page.getByRole('button', { name: 'Photo', exact: true });
/**
 * `naturalWidth` is 0 until the image data is decoded, and the width comparison excludes the
 * smaller photos in the thread. So this is true only when an image fills the window's width and
 * has really loaded.
 */
const isDrawnWhole = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('img')].some((image) => image.naturalWidth > 0 && image.clientWidth === innerWidth),
  );

/**
 * Ends by waiting for a known message, so callers can use the thread's controls at once. The guide
 * is updated before the thread is opened, not after.
 */
const openThread = async ({ page, open }: Journey) => {
  await open('trainer');
  await page.getByRole('tab', { name: /^Messages/ }).click();
  await send(page, guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH));
  await press(page, 'Clara Hill');
  await page.getByText('Deal. See you at nine?', { exact: true }).waitFor();
};

/** Returns photos like the photo picker does. Each is drawn differently, so that they can be told apart. */
const pick = (page: Page, count: number) =>
  Promise.all(
    Array.from({ length: count }, async (_, index) => {
      const size = { width: 400, height: 300 };
      // The hue moves by 80 degrees per photo: 0, 80, 160 and so on. It first repeats at index 9
      // (720 degrees), so up to nine photos have different colours.
      const uri = await keepPicture(page, { ...size, color: `hsl(${index * 80} 60% 60%)` });
      return { ...size, fileType: 'image/png', fileName: `photo${index}.png`, uri, path: uri, previewUri: uri };
    }),
  );
/**
 * The action is serialised on its way into the page, so it must be plain data without functions.
 */
const dispatch = (page: Page, action: object) =>
  page.evaluate((sent) => {
    (globalThis as any).quillmoorStore.dispatch(sent);
  }, action);
/** Opens the preview that is shown before sending photos. */
const preview = async (page: Page, count: number) => {
  const picked = await pick(page, count);
  // A single photo and a group travel in different payload fields, so a count of 1 takes another
  // path through the app than a count of 2 or 3.
  const media = count === 1 ? { mediaData: picked[0] } : { multipleMediaData: picked };
  await dispatch(page, { type: 'OPEN_COMMENT_FILE_SCREEN', payload: { threadId: THEIR_THREAD, ...media } });
  return page.getByPlaceholder('Say something about this photo (optional)');
};
/**
 * Reads the sandbox's own data and not the screen, so it tells what has arrived at the server.
 * Each call reads the current state, which is why it can be polled.
 */
const messagesOf = ({ sandbox }: Journey) => sandbox.business.threads.get(THEIR_THREAD)?.messages ?? [];

test('photos that were sent together are shown as a group, and each opens in full screen', () =>
  journey(async (it) => {
    const { page } = it;
    await openThread(it);
    const text = page.getByText('Breakfasts of this week');
    await scrollUpTo(page, text);
    await text.scrollIntoViewIfNeeded();
    await until(async () => (await photos(page).count()) === 3, 'three photos');
    const places = await Promise.all([0, 1, 2].map((index) => photos(page).nth(index).boundingBox()));
    // Photos in one row share their top edge, so three equal values collapse into a set of size 1.
    // A photo that wrapped to a second row would make it 2.
    assert.equal(new Set(places.map((place) => place?.y)).size, 1, 'in one row');

    await photos(page).nth(1).click();
    await page.getByRole('button', { name: 'Close', exact: true }).waitFor();
    await until(() => isDrawnWhole(page), 'the photo is drawn');
    // The wait for the download starts together with the click. If it started after the click, the
    // event could be over before anything listened for it.
    const [file] = await Promise.all([
      page.waitForEvent('download'),
      page.getByRole('button', { name: 'Save photo' }).click(),
    ]);
    assert.match(file.suggestedFilename(), /\.png$/);
    if (isPhone) await page.getByRole('button', { name: 'Close', exact: true }).click();
    else await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'Close', exact: true }).waitFor({ state: 'detached' });
  }));

test('several photos are sent with one text, and failed ones can be retried or cancelled, also after a restart', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openThread(it);
    // The thread already has messages, so arrivals are counted relative to this number.
    const before = messagesOf(it).length;
    const choosing = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose photos' }).click();
    await (await choosing).setFiles([picture, picture, picture]);
    const text = page.getByPlaceholder('Say something about this photo (optional)');
    await text.fill('Look at these');
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await until(() => messagesOf(it).length === before + 3, 'all three have arrived');
    const sent = messagesOf(it).slice(-3);
    // The text belongs to the first photo only. A missing body and an empty one count as the same
    // here.
    assert.deepEqual(
      sent.map(({ body }) => body ?? ''),
      ['Look at these', '', ''],
    );
    // One identifier is shared by the photos that were sent together. Three separate identifiers
    // would give a set of size 3.
    assert.equal(new Set(sent.map(({ file }) => file?.uploadIdentifier)).size, 1);

    // Without `times`, the refusal lasts until it is cleared below. It has to be lifted before
    // "Retry" is pressed, or the retry would fail as well.
    sandbox.faults.refuse[filePaths.upload] = { status: 500 };
    await (await preview(page, 1)).fill('Almost lost');
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await page.getByText('Failed to send. Tap to retry').waitFor();
    // The list of uploads shows the file's name.
    await send(page, openUploader());
    await page.getByText('photo0.png').waitFor();
    await send(page, navigateBack());
    sandbox.faults.refuse = {};
    await press(page, 'Failed to send. Tap to retry');
    await press(page, 'Retry');
    await until(() => messagesOf(it).at(-1)?.body === 'Almost lost', 'the retry has arrived');

    // The photos are uploaded, but the response for the first one is lost. The app checks for it at once, or before sending it
    // again.
    const queued = (): Promise<UploadQueueItem[]> =>
      page.evaluate(() => (globalThis as any).quillmoorStore.getState().uploader.queue);
    // In the first round the app can read the thread and find the photo whose response was lost.
    // In the second round reading fails too, so that upload is marked as failed and needs a retry.
    for (const canLook of [true, false]) {
      const arrived = messagesOf(it).length;
      sandbox.faults.lose[filePaths.upload] = 1;
      if (!canLook) sandbox.faults.refuse[messengerPaths.getMessages] = { status: 500 };
      await preview(page, 2);
      await page.getByRole('button', { name: 'Post', exact: true }).click();
      if (!canLook) {
        // The second photo has left the queue by then, so the one failed entry is the photo with
        // the lost response.
        await until(async () => {
          const queue = await queued();
          return queue.length === 1 && queue[0].failed;
        }, 'one has failed');
        // Without the refusals, the app may find the photo on the server at any time and remove it from the queue.
        const [{ id }] = await queued();
        sandbox.faults.refuse = {};
        await send(page, retryUpload({ id }));
      }
      // Both conditions are needed: the new messages alone could be there while a repeated upload
      // is still waiting in the queue.
      await until(
        async () => messagesOf(it).length > arrived && (await queued()).length === 0,
        'nothing is left to send',
      );
      // The sum must be exact. If the app sent the first photo again without noticing that it had
      // arrived, there would be three new messages.
      assert.equal(messagesOf(it).length, arrived + 2);
    }

    // For several recipients there is no thread in which the app could check, and a phone may give all photos the same name.
    const toBoth = { recipients: [people.fullClient.profile.id, people.basicClient.profile.id] };
    const massMessage = { ...toBoth, conversationType: MessageSendType.Single };
    // With equal names, a retry can't tell the two photos apart by `fileName`.
    const mediaData = (await pick(page, 2)).map((photo) => ({ ...photo, fileName: 'photo.jpg' }));
    const known = messagesOf(it).length;
    sandbox.faults.refuse[filePaths.upload] = { status: 503, times: 1 };
    await preview(page, 2);
    await send(page, addMultipleMessengerFiles({ mediaData, comment: '', type: 'photo', massMessage }));
    await page.getByRole('alertdialog').getByRole('button', { name: 'Retry', exact: true }).click();
    // Counts Clara's thread alone, so two photos for two recipients add 2 here and not 4.
    await until(() => messagesOf(it).length === known + 2, 'both have arrived');

    // Kill the app during an upload.
    sandbox.faults.delay = { [filePaths.upload]: 60_000 };
    // The upload is delayed by a minute, so it is still pending during all steps up to the
    // restart.
    await (await preview(page, 1)).fill('On its way');
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await page.getByText('On its way', { exact: true }).waitFor();
    // A press in the list of uploads asks before it cancels one.
    await send(page, openUploader());
    await press(page, 'photo0.png');
    // "Cancel" answers the question and keeps the upload, as the file name that is still listed
    // shows.
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
    await page.getByText('photo0.png').waitFor();
    await send(page, navigateBack());
    // The queue has to be in storage before the page is loaded again, because the state in memory
    // is lost then.
    await untilStored(page);
    await page.goto(sandbox.url);
    const failure = page.getByRole('alertdialog').filter({ hasText: 'your message to Clara Hill was sent' });
    await failure.getByRole('button', { name: 'OK' }).click();
    await page.getByRole('tab', { name: /^Messages/ }).click();
    await press(page, 'Clara Hill');
    await press(page, 'Failed to send. Tap to retry');
    await press(page, 'Delete');
    // The last match is the button that confirms the deletion.
    await page.getByRole('button', { name: 'Delete', exact: true }).last().click();
    await page.getByText('On its way', { exact: true }).waitFor({ state: 'detached' });
    // Deleting the message must also take its upload out of the queue, otherwise the photo could
    // still be sent later.
    const queue = await page.evaluate(() => (globalThis as any).quillmoorStore.getState().uploader.queue);
    assert.deepEqual(queue, []);
  }));

test('a video can be selected among the photos, and is sent separately', () =>
  journey(async (it) => {
    const { page } = it;
    await openThread(it);
    const choose = async (files: string[]) => {
      const choosing = page.waitForEvent('filechooser');
      await page.getByRole('button', { name: 'Choose photos or a video' }).click();
      await (await choosing).setFiles(files);
    };
    await choose([picture, video]);
    await page.getByText('Please choose one video at a time, without photos.').waitFor();
    await press(page, 'OK');
    await choose([video]);
    await page.getByPlaceholder('Say something about this video (optional)').fill('Like this?');
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await until(() => messagesOf(it).at(-1)?.body === 'Like this?', 'it has arrived');
    const { file } = messagesOf(it).at(-1) ?? {};
    assert.equal(file?.contentType, 'video/mp4');
    assert.ok(file.image?.width, 'with its picture');
  }));

test("cancelling one waiting photo doesn't affect the others, and a video has its preview image", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openThread(it);
    const before = messagesOf(it).length;
    // Four seconds keep all three uploads waiting long enough to count their "Cancel" buttons and
    // press one.
    sandbox.faults.delay = { [filePaths.upload]: 4000 };
    await preview(page, 3);
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    const cancel = page.getByRole('button', { name: 'Cancel', exact: true });
    await until(async () => (await cancel.count()) === 3, 'each can be taken back');
    await cancel.nth(1).click();
    await until(async () => (await cancel.count()) === 2, 'it is gone');
    // An open photo stays open when its upload finishes.
    await photos(page)
      .last()
      .click({ position: { x: 8, y: 8 } });
    const close = page.getByRole('button', { name: 'Close', exact: true });
    await close.waitFor();
    sandbox.faults.delay = 0;
    await until(() => messagesOf(it).length === before + 2, 'the others have arrived');
    // The uploads must be finished in the app too before the check that the photo is still open
    // means anything.
    await until(async () => !(await cancel.count()));
    assert.ok(await close.isVisible());
    await close.click();
    // Cancelling index 1 removes `photo1.png`, and the remaining two keep their order.
    assert.deepEqual(
      messagesOf(it)
        .slice(-2)
        .map(({ file }) => file?.fileName),
      ['photo0.png', 'photo2.png'],
    );

    const [{ uri, previewUri }] = await pick(page, 1);
    const thumbnail = { uri: previewUri, fileName: 'still.png', fileType: 'image/png', width: 400, height: 300 };
    // Hides the file path of the same name from the top of the file. The content is just a drawn
    // picture; the type and the name make it a video for the app.
    const video = {
      fileType: 'video/mp4',
      fileName: 'Squats.mp4',
      uri,
      previewUri,
      width: 400,
      height: 300,
      thumbnail,
    };
    await dispatch(page, { type: 'OPEN_COMMENT_FILE_SCREEN', payload: { threadId: THEIR_THREAD, mediaData: video } });
    await page.getByPlaceholder('Say something about this video (optional)').fill('Like this');
    await page.getByRole('button', { name: 'Post', exact: true }).click();
    await until(() => messagesOf(it).at(-1)?.file?.fileName === 'Squats.mp4', 'the video has arrived');
    assert.equal(messagesOf(it).at(-1)?.body, 'Like this');
    // The message can reach the server before the app has handled the response, so the test ends
    // only when the queue is empty.
    await until(
      async () =>
        (await page.evaluate(() => (globalThis as any).quillmoorStore.getState().uploader.queue)).length === 0,
    );
  }));
