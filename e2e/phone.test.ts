// About: platform

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { holdBarcode } from './barcode';
import { turn } from './comeBack';
import { beyondStandIn, closeBrowser, isAndroid, journey, mainWay, until } from './journey';

after(closeBrowser);

/**
 * Limits all searches to one entry of the catalogue, so that the same words in another entry or in
 * a notification can't satisfy a test.
 */
const trial = (page: Page, title: string) => {
  const entry = page.getByTestId(`catalogue/${title}`);
  return {
    entry,
    press: (name: string) => entry.getByText(name, { exact: true }).click(),
    sees: (text: RegExp) => entry.getByText(text).waitFor(),
  };
};

test('a push arrives in the foreground and in the background, can start the app, and can be answered', () =>
  journey(async ({ sandbox, page, errors }) => {
    const { id } = people.fullClient.profile;
    // Loads the page anew and waits for the token, which the test needs to address this device.
    // The parameter is appended to the address as it is, so it has to bring its own "&".
    const open = async (pressed = '') => {
      await page.goto(`${sandbox.url}/?catalogue=phone${pressed}`);
      const pushes = trial(page, 'Pushes and notifications');
      await pushes.sees(/Token: [\w-]+/);
      return pushes;
    };
    const { entry, press, sees } = await open();
    const [, token] = /Token: ([\w-]+)/.exec(await entry.innerText()) ?? [];
    // The test registers the device itself. The authorization is what ties the device to the first
    // of the two pushes below.
    sandbox.business.devices.set(token, { userID: id, isAndroid, authorization: 'mine' });
    const message = { title: 'Tara', body: 'See you at six?', category: 'message', action: { action: 'msg.open' } };

    // The push sent with the device's own authorization is left out, and the one without it
    // arrives. Hence exactly one "Push in front" is expected from two sends.
    sandbox.pushes.send([id], message, 'mine');
    sandbox.pushes.send([id], message);
    await sees(/Push in front: {.*"action":"msg.open"/);
    assert.equal((await entry.innerText()).match(/Push in front/g)?.length, 1);
    const shown = page.getByRole('alert').filter({ hasText: 'See you at six?' });
    await shown.getByText('Reply').click();
    await shown.getByPlaceholder('Message').fill('On my way');
    await page.keyboard.press('Enter');
    // The typed answer has to reach the app together with the name of the pressed button, and the
    // notification has to disappear afterwards.
    await sees(/Pressed: reply On my way/);
    assert.equal(await shown.count(), 0);

    // In the background, the phone shows the notification itself.
    await turn(page, 'hidden');
    // This push has no title or body, so there is nothing to press, and the app just gets its
    // data. The next one has both and is shown as a notification.
    sandbox.pushes.send([id], { action: { action: 'refreshCal' } });
    await sees(/Push in the background: {.*"action":"refreshCal"/);
    sandbox.pushes.send([id], { ...message, body: 'Still there?' });
    await page.getByRole('alert').getByText('Still there?').click();
    // The two spaces enclose the place where a reply's text would be, which is empty here. The
    // action arrives as JSON inside JSON, hence the backslashes before the inner quotes.
    await sees(/Pressed: open {2}{"action":"{.*\\"action\\":\\"msg\.open\\"/);

    await press('Set the badge');
    await sees(/The badge is set/);
    sandbox.pushes.renew(token, 'renewed');
    await sees(/Token: renewed/);
    assert.deepEqual(errors, []);

    // Simulates a start of the app by a pressed notification: the page gets the notification's
    // data in its address and must report the press without a further step.
    const opening = JSON.stringify({ data: { action: 'calendar.open' } });
    await (await open(`&pressed=${encodeURIComponent(opening)}`)).sees(/Pressed: open {2}{"action":"calendar.open"}/);
  }));

test('a voice message is recorded to a permanent file and plays', () =>
  journey(async ({ sandbox, context, page, errors }) => {
    await context.grantPermissions(['microphone']);
    await page.goto(`${sandbox.url}/?catalogue=phone`);
    const { entry, press, sees } = trial(page, 'Clips and voice messages');
    await press('Play a clip');
    await sees(/Clip: true/);
    await press('Record');
    await sees(/Heard after \d+ ms/);
    // Gives the recording a known length of about a second, on which the limits for the played
    // duration rest.
    await page.waitForTimeout(1000);
    await press('Stop');
    await sees(/Recorded file:\/\/.*\.mp4/);
    await press('Play the recording');
    await sees(/Played \d+ ms/);
    const [, duration] = /Played (\d+) ms/.exec(await entry.innerText()) ?? [];
    // The lower limit allows for a slightly short recording, the upper one for a slow machine. If
    // no duration was found, Number gives NaN, and both comparisons fail.
    assert.ok(Number(duration) > 900 && Number(duration) < 6000, duration);
    assert.deepEqual(errors, []);
  }));

beyondStandIn('a connected watch shows the current workout', () =>
  journey(
    async ({ sandbox, page }) => {
      await page.goto(`${sandbox.url}/?catalogue=phone`);
      const { press, sees } = trial(page, 'The watch');
      await press('Start a workout');
      await sees(/The watch follows/);
      // Only the latest call that reached the watch is compared, so earlier calls don't matter.
      // The next step tests the other direction, from the watch to the app.
      assert.deepEqual(await page.evaluate(() => quillmoorWatch.heard.at(-1)), ['sendTimeSync', 5, 0]);
      await page.evaluate(() => quillmoorWatch.say({ type: 'companionStat', message: { bpm: 120 } }));
      await sees(/companionStat {"bpm":120}/);
      // After the disconnection, the same button must give the opposite answer, without a reload
      // of the page.
      await page.evaluate(() => quillmoorWatch.connect(false));
      await press('Start a workout');
      await sees(/No watch follows/);
    },
    { hasWatch: true },
  ),
);

test('documents can be picked and opened, and images can be picked, cropped, captured and emailed', () =>
  journey(async ({ sandbox, context, page, errors }) => {
    await page.goto(`${sandbox.url}/?catalogue=phone`);
    const { press, sees } = trial(page, 'Documents, pictures and mails');
    const pick = async (button: string, file: { name: string; mimeType: string; buffer: Buffer }) => {
      // The wait has to begin before the press, because an event that fires earlier would be
      // missed. For the same reason, the wait for the viewer's page begins before the document is
      // picked.
      const chooser = page.waitForEvent('filechooser');
      await press(button);
      await (await chooser).setFiles(file);
    };

    const viewer = context.waitForEvent('page');
    await pick('Pick a document', { name: 'plan.txt', mimeType: 'text/plain', buffer: Buffer.from('Leg day') });
    // "Leg day" has 7 characters of one byte each, so the size shows that the content arrived
    // complete.
    await sees(/plan\.txt, text\/plain, 7 bytes/);
    const shown = await viewer;
    await shown.getByText('Leg day').waitFor();
    await shown.close();

    await press('Still of a video');
    await sees(/\d{3,} × \d{3,}, JPEG/);
    await press('Crop it');
    await page.getByText('Turn', { exact: true }).click();
    await page.getByText('Use', { exact: true }).click();
    await sees(/1200 × 1200, JPEG/);
    const middle = page.locator('img[src^="blob:"]').evaluate(async (photo: HTMLImageElement) => {
      await photo.decode();
      const canvas = document.createElement('canvas').getContext('2d')!;
      // Shifts the photo by half of its 1200 pixels, so that its middle lands on the canvas's
      // first pixel, the one that is read. The decoding has to finish first, because an image that
      // isn't loaded can't be drawn.
      canvas.drawImage(photo, -600, -600);
      return [...canvas.getImageData(0, 0, 1, 1).data];
    });
    // Opaque black in the middle would mean that the crop has lost the picture.
    assert.notDeepEqual(await middle, [0, 0, 0, 255]);

    await press('Mail a picture of this page');
    await page
      .getByRole('alertdialog')
      .getByText(/Attached: .*\.jpg/)
      .waitFor();
    assert.deepEqual(errors, []);
  }));

test('a video is uploaded to the storage, and the server is notified at the end', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=phone`);
    const { press, sees } = trial(page, 'Documents, pictures and mails');
    await press('Upload a video');
    await sees(/The server has the video/);
    // The newest file is this upload, because the message that the server has the video came
    // first.
    const stored = sandbox.business.files.at(-1);
    assert.ok(stored && stored.content.length > 10_000);
    assert.deepEqual(stored.data, { attachTo: 1, attachType: 'exerciseVideo', videoIsVertical: false });
  }));

test('the camera scans a barcode', () =>
  journey(async ({ sandbox, context, page }) => {
    await context.grantPermissions(['camera']);
    await page.goto(`${sandbox.url}/?catalogue=camera`);
    await page.getByText('Scan a barcode').waitFor();
    // The barcode is in front of the camera before the scanner opens, so the first pictures can
    // already contain it.
    await holdBarcode(page, '4006381333931');
    await page.getByText('Scan a barcode').click();
    await page.getByText('4006381333931').waitFor();
  }));

mainWay("two users are online and see each other's changes, also after a lost connection", () =>
  journey(async ({ sandbox, page, open, join }) => {
    await open('trainer&catalogue=phone');
    const client = await join('fullClient&catalogue=phone');
    const [mine, theirs] = [page, client].map((one) => trial(one, 'What others do'));
    const isConnected = (count: number) => () => sandbox.sockets.count === count;
    await until(isConnected(2));
    sandbox.sockets.cut();
    // Without this wait, the next one could pass at once, on the old connections that are about to
    // close.
    await until(isConnected(0));
    await until(isConnected(2));
    // Both listen only after the reconnection, so the typing event has to travel over the new
    // connections.
    await mine.press('Listen');
    await theirs.press('Listen');
    await theirs.press('Type');
    const { id, firstName } = people.fullClient.profile;
    await mine.sees(new RegExp(`"threadID":5001,"user":{"id":${id},"firstName":"${firstName}"}`));
    // The typing user must not hear of the own typing. This is checked after the trainer got the
    // event, when an echo would have had its chance to arrive.
    assert.equal(await client.getByText(/msg\.typing/).count(), 0);
  }),
);
