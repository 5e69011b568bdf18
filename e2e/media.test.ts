// About: video, images

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator } from 'playwright-core';
import { bars, closeBrowser, journey, systems } from './journey';

after(closeBrowser);

const START = 'test:id/video_player_play_pause';
const position = (video: Locator) => video.evaluate((element: HTMLVideoElement) => element.currentTime);
/** Waits until the video has played beyond this second. */
const playsBeyond = (video: Locator, seconds: number) =>
  video.evaluate(async (element: HTMLVideoElement, wanted) => {
    // Returns at once if the position is already beyond the limit. Otherwise it checks again at
    // each time update of the video.
    while (element.currentTime <= wanted)
      await new Promise((resolve) => element.addEventListener('timeupdate', resolve));
  }, seconds);

for (const os of systems) {
  test(`a video keeps its position when full screen starts and ends (${os})`, () =>
    journey(
      async ({ sandbox, page }) => {
        await page.goto(`${sandbox.url}/?catalogue=video`);
        const entry = page.getByTestId('catalogue/Inline video');
        await entry.getByTestId(START).click();
        const inPlace = entry.locator('video');
        await playsBeyond(inPlace, 2);

        const isAndroid = os === 'android';
        if (isAndroid) await entry.getByRole('button').click();
        else await inPlace.evaluate((element) => element.requestFullscreen());
        // On Android, full screen is a dialog with its own video element. Otherwise the same
        // element grows, so the locator stays.
        const full = isAndroid ? page.getByRole('dialog').locator('video') : inPlace;
        await playsBeyond(full, 3);
        // Only the system's own full-screen player on iOS covers the phone's bars.
        const { top, bottom } = isAndroid ? bars : { top: 0, bottom: 0 };
        // If the bars took 30 and 20 pixels of a view 800 pixels high, the video would have to be
        // 750 high.
        assert.equal((await full.boundingBox())?.height, (page.viewportSize()?.height ?? 0) - top - bottom);
        // The position has just passed 3, so this limit catches a jump ahead at the change of
        // players.
        assert.ok((await position(full)) < 4.5);

        if (isAndroid) await page.goBack();
        else await page.evaluate(() => document.exitFullscreen());
        await playsBeyond(inPlace, 4);
        assert.ok((await position(inPlace)) < 5.5);
        // The small height shows that the video is back in its place on the page.
        assert.ok(((await inPlace.boundingBox())?.height ?? 0) < 300);
        // After its end, the video can be played again.
        await entry.getByTestId(START).waitFor();
      },
      { os },
    ));
}

test('photos are available offline, also private ones, and never appear in the place of another one', () =>
  journey(async ({ sandbox, page }) => {
    const meal = page.getByTestId('catalogue/A photo for signed-in users only, also inside a drawing');
    const keyed = page.getByTestId('catalogue/A picture with a key');
    const row = page.getByTestId('catalogue/A picture that is used again');
    // An address that starts with 'blob:' means that the picture is shown from data the page
    // already holds.
    const photo = (place: Locator) => place.locator('img[src^="blob:"]');
    const open = async () => {
      await page.goto(`${sandbox.url}/?catalogue=image`);
      await photo(meal).waitFor({ state: 'attached' });
      await keyed.getByText('Show').click();
    };

    await open();
    await keyed.getByText('Fetched from its address').waitFor();
    for (const place of [meal, keyed, row]) await photo(place).waitFor({ state: 'attached' });

    sandbox.faults.delay = 500;
    await row.getByText('Ben').click();
    await row.getByText('Nobody').click();
    // Ben's picture needs at least 500 ms, so it would have arrived by now. A fixed wait is
    // needed, because the test proves that nothing appears.
    await page.waitForTimeout(1500);
    assert.equal(await photo(row).count(), 0);

    sandbox.faults.down = true;
    await open();
    // The text differs from the first visit: this time the key alone has to be enough.
    await keyed.getByText('Found by its key').waitFor();
    for (const place of [meal, keyed, row]) await photo(place).waitFor({ state: 'attached' });
    // The picture inside the drawing is an SVG image, which has its address in href instead of
    // src.
    await meal.locator('image[href^="blob:"]').waitFor({ state: 'attached' });
  }));
