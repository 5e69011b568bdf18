import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

const SHUTTER = 'test:id/camera_shutter';
const STOP = 'test:id/camera_stop';

test('a photo is taken, and a video that stops by itself and plays', () =>
  journey(async ({ sandbox, context, page, errors }) => {
    await context.grantPermissions(['camera', 'microphone']);
    await page.goto(`${sandbox.url}/?catalogue=camera`);
    const camera = page.getByTestId('cameraScreen');
    const live = camera.locator('video');
    const isLive = () =>
      live.evaluate(async (video: HTMLVideoElement) => {
        while (video.readyState < video.HAVE_ENOUGH_DATA) await new Promise((resolve) => setTimeout(resolve, 50));
      });

    await page.getByText('Take a photo', { exact: true }).click();
    await isLive();
    await camera.getByTestId(SHUTTER).click();
    await page.getByText(/^A photo of \d{3,} × \d{3,}$/).waitFor();
    await page.locator('img[src^="blob:"]').first().waitFor({ state: 'attached' });
    assert.equal(await camera.getByTestId(SHUTTER).count(), 0);

    await page.getByText('Take and crop a photo').click();
    await isLive();
    await camera.getByTestId(SHUTTER).click();
    await camera.getByTestId('cropFrame').locator('img').waitFor({ state: 'attached' });
    await camera.getByText('Use', { exact: true }).click();
    await page.getByText(/^A photo of (\d{3,}) × \1$/).waitFor();

    await page.getByText('Record three seconds').click();
    await isLive();
    await camera.getByTestId(SHUTTER).click();
    await camera.getByTestId(STOP).waitFor();
    await camera.getByTestId('test:id/camera_play_video').click();
    await live.evaluate((video: HTMLVideoElement) => new Promise((resolve) => (video.onended = resolve)));
    assert.ok((await live.evaluate((video: HTMLVideoElement) => video.videoWidth)) > 0);
    // Its end leads back to the decision.
    await camera.getByText('Use Video').click();
    const [, seconds] = /([\d.]+) seconds/.exec(await page.getByText(/^A video of/).innerText()) ?? [];
    assert.ok(Number(seconds) >= 3 && Number(seconds) < 4, `${seconds} seconds`);
    assert.deepEqual(errors, []);
  }));
