// About: camera, trainerVideos

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { closeBrowser, journey, mainWay, send, until, untilQuiet } from './journey';
import { fingerOf, middleOf, pinch } from './pointers';

after(closeBrowser);

const SHUTTER = 'test:id/camera_shutter';
const STOP = 'test:id/camera_stop';

/**
 * Polls inside the page every 50 ms until the video has enough data to play. Tests call this
 * before the shutter, so that there is a picture to take. The locator is strict, so it expects a
 * single video element on the page.
 */
const isLive = (page: Page) =>
  page.locator('video').evaluate(async (video: HTMLVideoElement) => {
    while (video.readyState < video.HAVE_ENOUGH_DATA) await new Promise((resolve) => setTimeout(resolve, 50));
  });

mainWay('a photo is taken, and a video is recorded up to its time limit and plays', () =>
  journey(async ({ sandbox, context, page, errors }) => {
    // Granted before the page loads, so no permission prompt can hold up the camera.
    await context.grantPermissions(['camera', 'microphone']);
    await page.goto(`${sandbox.url}/?catalogue=camera`);
    const camera = page.getByTestId('cameraScreen');
    const live = camera.locator('video');

    await page.getByText('Take a photo', { exact: true }).click();
    await isLive(page);
    await camera.getByTestId(SHUTTER).click();
    // Each side needs at least three digits: 640 × 480 matches, while an empty 0 × 0 picture does
    // not.
    await page.getByText(/^A photo of \d{3,} × \d{3,}$/).waitFor();
    await page.locator('img[src^="blob:"]').first().waitFor({ state: 'attached' });
    // `count` doesn't wait, so this check stands after the result has appeared, when the camera
    // screen must already be gone.
    assert.equal(await camera.getByTestId(SHUTTER).count(), 0);

    await page.getByText('Take and crop a photo').click();
    await isLive(page);
    await camera.getByTestId(SHUTTER).click();
    await camera.getByTestId('cropFrame').locator('img').waitFor({ state: 'attached' });
    await camera.getByText('Use', { exact: true }).click();
    // The back reference demands equal sides, as the crop frame is expected to give a square: 480
    // × 480 matches, 640 × 480 does not.
    await page.getByText(/^A photo of (\d{3,}) × \1$/).waitFor();

    await page.getByText('Record three seconds').click();
    await isLive(page);
    await camera.getByTestId(SHUTTER).click();
    // The stop button is awaited but not pressed. The play button that is clicked next can
    // therefore appear only if the recording ends at its own time limit.
    await camera.getByTestId(STOP).waitFor();
    await camera.getByTestId('test:id/camera_play_video').click();
    // Resolves on the `ended` event, so the recording has to play through to its end before the
    // test goes on.
    await live.evaluate((video: HTMLVideoElement) => new Promise((resolve) => (video.onended = resolve)));
    assert.ok((await live.evaluate((video: HTMLVideoElement) => video.videoWidth)) > 0);
    // The video's end returns to the choice between using and retaking it.
    await camera.getByText('Use Video').click();
    // If the text doesn't match, the fallback array leaves `seconds` undefined. `Number` then
    // gives NaN, and the range check below fails instead of the destructuring throwing.
    const [, seconds] = /([\d.]+) seconds/.exec(await page.getByText(/^A video of/).innerText()) ?? [];
    // Recording may stop slightly late but not early: 3.2 seconds passes, 2.9 and 4.0 fail.
    assert.ok(Number(seconds) >= 3 && Number(seconds) < 4, `${seconds} seconds`);
    assert.deepEqual(errors, []);
  }),
);

test('a picture to crop is moved and zoomed with the fingers, and a double tap zooms in', () =>
  journey(async (it) => {
    const { sandbox, context, page } = it;
    await context.grantPermissions(['camera']);
    await page.goto(`${sandbox.url}/?catalogue=camera`);
    await page.getByText('Take and crop a photo').click();
    await isLive(page);
    await page.getByTestId('cameraScreen').getByTestId(SHUTTER).click();
    const frame = page.getByTestId('cropFrame');
    const picture = frame.locator('img');
    await picture.waitFor({ state: 'attached' });
    const finger = await fingerOf(it);
    const { x, y } = await middleOf(frame);
    // The transform sits on the image's parent. Without rotation, the `a` component of its matrix
    // is the horizontal scale, and it is 1 if there is no transform.
    const scale = () =>
      picture.evaluate((image) => new DOMMatrix(getComputedStyle(image.parentElement as HTMLElement).transform).a);
    // Drags 45 pixels to the left in three steps, starting at the middle of the frame.
    const push = async () => {
      await finger.down({ x, y });
      for (const way of [15, 30, 45]) await finger.move({ x: x - way, y });
      await finger.up();
    };
    /** Waits for the zoom animation after a double tap. */
    const restingScale = async () => {
      // Compares two readings taken 300 ms apart and ends when they are equal. Starting from 0
      // forces at least one such pause, because a scale of 1 differs from it.
      for (let last = 0; last !== (await scale()); await page.waitForTimeout(300)) last = await scale();
      return scale();
    };
    // Two drags in quick succession must not count as a double tap, so the scale has to stay at 1.
    await push();
    await push();
    assert.equal(await restingScale(), 1);
    await pinch(it, { x, y }, 40, 120);
    const stretched = await restingScale();
    assert.ok(stretched > 1.5, `${stretched}`);
    // Moving a zoomed picture may shift it but must leave its scale exactly as the pinch left it.
    await push();
    assert.equal(await restingScale(), stretched);
    // The first double tap takes the pinched picture back to 1, and the next one zooms from there
    // to 2.
    for (const expected of [1, 2]) {
      await page.touchscreen.tap(x, y);
      await page.touchscreen.tap(x, y);
      assert.equal(await restingScale(), expected);
    }
  }));

test('a camera that starts after its screen was closed is turned off', () =>
  journey(async ({ sandbox, context, page }) => {
    await context.grantPermissions(['camera']);
    // An init script runs before the page's own scripts, so the app already finds the delayed
    // `getUserMedia` when it asks for the camera.
    await page.addInitScript(() => {
      const opened: MediaStreamTrack[] = [];
      // The tracks are published on the page's global object because a later `evaluate` call can't
      // reach this function's local variables.
      Object.assign(globalThis, { opened });
      // Binding keeps the receiver; the browser rejects a call to the detached method.
      const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
      navigator.mediaDevices.getUserMedia = async (wanted) => {
        // The delay of 1.5 seconds lets Cancel close the screen while the stream is still pending.
        await new Promise((resolve) => setTimeout(resolve, 1500));
        const stream = await open(wanted);
        opened.push(...stream.getTracks());
        return stream;
      };
    });
    await page.goto(`${sandbox.url}/?catalogue=camera`);
    await page.getByText('Take a photo', { exact: true }).click();
    await page.getByTestId('cameraScreen').getByText('Cancel').click();
    const states = () =>
      page.evaluate(() => (globalThis as any).opened.map(({ readyState }: MediaStreamTrack) => readyState).join());
    // The joined states equal "ended" for exactly one stopped track. Before the delayed stream
    // arrives there is no track, so the poll can't succeed too early.
    await until(async () => (await states()) === 'ended', 'it is off');
  }));

test('nothing covers a picture that is being cropped, in portrait and landscape', () =>
  journey(async ({ context, page, open }) => {
    await context.grantPermissions(['camera']);
    await open('fullClient');
    const chatHead = page.getByLabel('Message your trainer');
    // The chat head must be seen first, or its absence during cropping would prove nothing.
    await chatHead.waitFor();
    await send(page, navigateTo('ImageCropper', { id: 11 }));
    await isLive(page);
    await page.getByTestId(SHUTTER).click();
    const frame = page.getByTestId('cropFrame');
    await frame.locator('img').waitFor({ state: 'attached' });
    assert.equal(await chatHead.count(), 0);
    await page.setViewportSize({ width: 844, height: 390 });
    // Polls because the layout needs time after the resize. A missing bounding box counts as not
    // ready. With a picture at y 20 and a height of 300, the button must start at 320 or lower.
    await until(async () => {
      const [picture, turn] = [await frame.boundingBox(), await page.getByText('Turn').boundingBox()];
      return picture && turn && picture.y + picture.height <= turn.y;
    }, 'the button stands below the picture');
  }));

test('a profile picture is deleted from the device after its upload', () =>
  journey(async (it) => {
    const { sandbox, context, page, open } = it;
    await context.grantPermissions(['camera']);
    await open('fullClient');
    await page.getByRole('tab', { name: 'More' }).waitFor();
    // Counts the entries in Cache Storage that belong to taken pictures. The URL is decoded first,
    // because the slashes around the folder name may be percent-encoded.
    const taken = () =>
      page.evaluate(async () => {
        const files = await (await caches.open('quillmoor.files')).keys();
        return files.filter(({ url }) => decodeURIComponent(url).includes('/taken/')).length;
      });
    await page.evaluate((action) => quillmoorStore.dispatch(action), navigateTo('ImageCropper', { id: 11 }));
    await isLive(page);
    await page.getByTestId(SHUTTER).click();
    await page.getByTestId('cropFrame').locator('img').waitFor({ state: 'attached' });
    // Exactly one file before the upload makes the later count of zero evidence of a deletion.
    assert.equal(await taken(), 1);
    await page.getByText('Use', { exact: true }).click();
    await until(() => sandbox.requests.some(({ path }) => path === 'file/upload'));
    // Wait until the app has processed the response.
    await untilQuiet(it);
    await page.reload();
    // The poll accepts a deletion that happened before the reload as well as one done during the
    // new start.
    await until(async () => (await taken()) === 0);
  }));
