import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { logoutUser } from '@/feature/signIn/login/actions';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { turn } from './comeBack';
import {
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  kill,
  onPhone,
  rest,
  send,
  until,
  untilHome,
  untilStored,
} from './journey';
import { fingerOf, glide, restingMiddleOf } from './pointers';
import { leaveUntouched, watchScreen } from './untouched';

after(closeBrowser);

const THEIR_THREAD = 5001;

/** Collects the microphone's tracks and all sounds that the page plays. */
const listen = (page: Page) =>
  page.addInitScript(() => {
    const known = { tracks: [] as MediaStreamTrack[], sounds: [] as HTMLAudioElement[] };
    Object.assign(globalThis, { known });
    const open = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      known.tracks.push(...stream.getTracks());
      return stream;
    };
    const { play } = HTMLMediaElement.prototype;
    Object.assign(HTMLMediaElement.prototype, {
      play(this: HTMLAudioElement) {
        if (!known.sounds.includes(this)) known.sounds.push(this);
        return play.call(this);
      },
    });
  });
type Known = { tracks: MediaStreamTrack[]; sounds: HTMLAudioElement[] };
const isMicrophoneOn = (page: Page) =>
  page.evaluate(() =>
    (globalThis as any as { known: Known }).known.tracks.some((track) => track.readyState === 'live'),
  );
/** Returns the speeds of all playing sounds. Ignores the silent sound that the Android app plays in a loop. */
const heard = (page: Page) =>
  page.evaluate(() =>
    (globalThis as any as { known: Known }).known.sounds
      .filter(({ loop, paused }) => !paused && !loop)
      .map(({ playbackRate }) => playbackRate),
  );

const openThread = async ({ page, open }: Journey) => {
  await listen(page);
  await watchScreen(page);
  await open('trainer');
  await untilHome(page);
  // Hide the thread's hint.
  await send(page, guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH), openMessengerThread(THEIR_THREAD));
  await page.getByText('Deal. See you at nine?', { exact: true }).waitFor();
};
const recordButton = (page: Page) => page.getByLabel('Record a voice message');
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const recordHandsFree = async (page: Page, seconds = 2) => {
  await recordButton(page).focus();
  await page.keyboard.press('Enter');
  const time = page
    .getByText('Recording', { exact: true })
    .locator('..')
    .getByText(/^0:\d\d$/);
  await until(async () => Number((await time.innerText()).slice(-2)) >= seconds);
};
const voices = (page: Page) => page.getByLabel(/^Voice message/);
/** Selects a message, counted from the newest. On phones, the list is reversed and starts with it. */
const fromNewest = (all: Locator, count = 0) => all.nth(isPhone ? count : -1 - count);
const sent = ({ sandbox }: Journey) =>
  sandbox.business.threads.get(THEIR_THREAD)?.messages.filter(({ file }) => file?.contentType === 'audio/mp4') ?? [];
const untilWhole = (page: Page) =>
  until(
    () =>
      page.evaluate(() => {
        const { attachment, thread, message } = quillmoorStore.getState().messengerV4.messages;
        const newest = message[thread[5001].messages.at(-1) ?? ''];
        return Boolean(attachment[newest?.attachment ?? '']?.fileToken);
      }),
    'the server’s file has taken the place of the own one',
  );
const guide = 'Hold to record, release to send';

test('holding the button records and releasing it sends, but a tap, a short touch and a swipe send nothing', () =>
  journey(async (it) => {
    const { page } = it;
    await openThread(it);
    const finger = await fingerOf(it);
    const at = await restingMiddleOf(recordButton(page));
    const hold = async (milliseconds: number) => {
      await finger.down(at);
      await page.waitForTimeout(milliseconds);
    };
    const isOff = async () => !(await isMicrophoneOn(page));

    for (const touch of [50, 700]) {
      await hold(touch);
      await finger.up();
      await page.getByText(guide).click();
      await until(isOff, `the microphone is off after ${touch} ms`);
    }
    await hold(1500);
    assert.ok(await isMicrophoneOn(page));
    await glide(it, finger, at, { x: at.x - 130, y: at.y });
    await until(isOff, 'the microphone is off as soon as the finger is there');
    await finger.up();
    await page.getByPlaceholder('Type a message').waitFor();
    assert.equal(sent(it).length, 1);

    await hold(1700);
    await finger.up();
    await until(() => sent(it).length === 2, 'it is sent');
    await until(isOff);
    assert.ok((sent(it)[1].file?.duration ?? 0) > 1);
    await page.getByPlaceholder('Type a message').waitFor();
    await fromNewest(voices(page))
      .filter({ hasText: /0:0[12]/ })
      .waitFor();
  }));

onPhone("while the record button is held, the keyboard stays open and the composer doesn't move", () =>
  journey(async (it) => {
    const { page } = it;
    await openThread(it);
    const finger = await fingerOf(it);
    // The first touch asks for the permission to use the microphone.
    await finger.down(await restingMiddleOf(recordButton(page)));
    await rest(page, 300);
    await finger.up();
    await page.getByText(guide).click();
    await page.getByPlaceholder('Type a message').fill('');
    const at = await restingMiddleOf(recordButton(page));
    await finger.down(at);
    await until(() => isMicrophoneOn(page));
    await rest(page, 1000);
    assert.deepEqual(await restingMiddleOf(recordButton(page)), at);
    await glide(it, finger, at, { x: at.x, y: at.y - 130 });
    const keyboard = page.locator('phone-keyboard');
    await until(async () => (await keyboard.evaluate(({ clientHeight }) => clientHeight)) === 0, 'nobody needs it now');
    await finger.up();
    await page.getByText('Recording', { exact: true }).waitFor();
  }),
);

test("a recording that has reached the time limit isn't sent on release, but can be played first", () =>
  journey(async (it) => {
    const { page } = it;
    await openThread(it);
    const finger = await fingerOf(it);
    await finger.down(await restingMiddleOf(recordButton(page)));
    // Wait until the microphone is on.
    await page.getByText('0:01', { exact: true }).waitFor();
    await page.evaluate(() => {
      const now = Date.now;
      Date.now = () => now() + 5 * 60_000;
    });
    await page.getByTestId('test:id/messenger_composer_start_player').waitFor();
    await finger.up();
    await page.waitForTimeout(500);
    await press(page, 'Discard the recording');
    assert.equal(sent(it).length, 1);
  }));

test('a recording continues without holding the button, and stops when the user leaves the screen', () =>
  journey(async (it) => {
    const { page, context } = it;
    await openThread(it);
    const finger = await fingerOf(it);
    const at = await restingMiddleOf(recordButton(page));
    await finger.down(at);
    await page.waitForTimeout(800);
    await glide(it, finger, at, { x: at.x, y: at.y - 130 });
    await finger.up();
    await page.getByText('Recording', { exact: true }).waitFor();
    await page.waitForTimeout(800);
    assert.ok(await isMicrophoneOn(page));

    const isOff = async () => !(await isMicrophoneOn(page));
    await send(page, openMessengerThread(5002));
    await until(isOff, 'the microphone is off in another conversation');
    await send(page, openMessengerThread(THEIR_THREAD));
    await page.getByTestId('test:id/messenger_composer_start_player').click();
    await until(async () => (await heard(page)).length === 1, 'it is heard');
    await press(page, 'Discard the recording');
    await until(async () => (await heard(page)).length === 0, 'nothing is heard');

    await recordHandsFree(page);
    const other = await context.newPage();
    await other.bringToFront();
    await turn(page, 'hidden');
    await until(isOff, 'the microphone is off in the background');
    await turn(page, 'visible');
    await other.close();
    await press(page, 'Send');
    await until(() => sent(it).length === 2, 'what was recorded is sent');

    await recordHandsFree(page, 1);
    await page.goBack();
    await until(isOff, 'the microphone is off once the thread is left');

    await page.getByTestId('test:id/messenger_composer_send').waitFor({ state: 'detached' });
    await send(page, openMessengerThread(THEIR_THREAD));
    // The unfinished recording is restored, like an unsent text.
    await press(page, 'Discard the recording');
    await recordHandsFree(page, 1);
    await send(page, logoutUser());
    await page.getByPlaceholder('Email').waitFor();
    await until(isOff, 'the microphone is off after signing out');
  }));

test('a voice message plays at three speeds and from any position, and only one plays at a time', () =>
  journey(async (it) => {
    const { page } = it;
    await openThread(it);
    for (const count of [1, 2]) {
      await recordHandsFree(page, 4);
      await press(page, 'Send');
      await until(() => sent(it).length === 1 + count);
    }
    await untilWhole(page);

    const rows = page
      .getByTestId('test:id/messenger_thread_item_view')
      .filter({ has: page.locator('[aria-label^="Voice message"]') });
    const [newest, older] = [fromNewest(rows), fromNewest(rows, 1)];
    await newest.getByRole('button', { name: 'Play' }).click();
    await until(async () => (await heard(page)).length === 1);
    assert.equal(await leaveUntouched(page), false, 'a phone that locks itself falls silent');
    for (const rate of [1, 1.5, 2]) {
      await until(async () => (await heard(page)).join() === `${rate}`, `it plays at ${rate}`);
      await newest.getByRole('button', { name: /^Speed/ }).click();
    }
    await older.getByRole('button', { name: 'Play' }).click();
    await until(async () => (await newest.getByRole('button', { name: 'Play' }).count()) === 1, 'the other one stops');
    await until(async () => (await heard(page)).length === 1);
    await until(async () => (await heard(page)).length === 0, 'it comes to its end');

    const track = await older.getByRole('slider').boundingBox();
    assert.ok(track);
    await page.mouse.click(track.x + track.width * 0.7, track.y + track.height / 2);
    await until(async () => (await heard(page)).length === 1, 'it plays from there');
    await fromNewest(voices(page), 1)
      .filter({ hasText: /0:0[23]/ })
      .waitFor();

    await page.mouse.click(track.x + track.width * 0.4, track.y + track.height / 2);
    await until(async () => (await heard(page)).length === 1);
    // Simulates unplugging the headphones, which pauses all sounds.
    await page.evaluate(() => {
      for (const sound of (globalThis as any as { known: Known }).known.sounds) sound.pause();
    });
    await older.getByRole('button', { name: 'Play' }).click();
    await until(async () => (await heard(page)).length === 1, 'it plays on');
    await fromNewest(voices(page), 1)
      .filter({ hasText: /0:0[123]/ })
      .waitFor();
  }));

test('a recording waits while a message is edited, is sent once, and keeps playing after its upload', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openThread(it);
    await recordHandsFree(page);
    const text = 'Love it, let’s run it on Saturday!';
    const own = page.getByTestId('test:id/messenger_thread_item_view').filter({ hasText: text });
    await own.getByRole('button', { name: 'Message options' }).first().press('Enter');
    await page.getByText('Edit', { exact: true }).click();
    await until(async () => !(await isMicrophoneOn(page)), 'the microphone is off');
    assert.equal(await page.getByPlaceholder('Type a message').inputValue(), text);
    await page.getByText('Cancel', { exact: true }).click();
    await page.getByTestId('test:id/messenger_composer_start_player').waitFor();
    await press(page, 'Discard the recording');

    await recordHandsFree(page, 6);
    sandbox.faults.delay = { [filePaths.finishVoiceMessageUpload]: 2000 };
    await page.getByRole('button', { name: 'Send', exact: true }).dblclick();
    await fromNewest(page.getByRole('button', { name: 'Play' })).click();
    await until(async () => (await heard(page)).length === 1, 'it is heard on its way');
    await untilWhole(page);
    await page.waitForTimeout(300);
    assert.equal((await heard(page)).length, 1);
    assert.equal(sent(it).length, 2);
  }));

test('a failed voice message can be retried, also after a restart, and is sent only once', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const failed = 'Failed to send. Tap to retry';
    const retry = async (shown: Page) => {
      await shown.getByText(failed).click();
      await shown.getByRole('dialog').getByRole('button', { name: 'Retry', exact: true }).click();
    };
    const uploads = () =>
      sandbox.requests.filter(({ path }) => filePaths.getVoiceMessageUploadUrl.endsWith(path)).length;
    await openThread(it);
    sandbox.faults.refuse[filePaths.finishVoiceMessageUpload] = { status: 500, times: 1 };
    await recordHandsFree(page);
    await press(page, 'Send');
    await page.getByText(failed).waitFor();
    // Kill the app during a retry that the server is still processing.
    let answer = () => {};
    sandbox.faults.hold[filePaths.finishVoiceMessageUpload] = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const isOnItsWay = page.waitForRequest((request) => request.url().endsWith(filePaths.finishVoiceMessageUpload));
    await retry(page);
    await isOnItsWay;
    await untilStored(page);
    const again = await kill(page, context);
    sandbox.faults.hold = {};
    await again.goto(sandbox.url);
    await again.getByRole('tab', { name: /^Messages/ }).click();
    await again.getByText('Clara Hill', { exact: true }).and(again.locator(':not([inert] *)')).first().click();
    const before = uploads();
    await retry(again);
    await until(() => uploads() > before, 'it is uploaded anew');
    await rest(again, 1000);
    answer();
    await until(() => sent(it).length === 2, 'it is sent');
    await until(async () => !(await again.getByText(failed).count()));
    assert.equal(sent(it).length, 2);
  }));

test('an unsent recording is restored for the same user, also after a kill', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await openThread(it);
    const isKept = (shown: Page) => shown.getByTestId('test:id/messenger_composer_start_player');
    // The user leaves the screen once after the recording, and once during it.
    for (const hasStopped of [true, false]) {
      await recordHandsFree(page);
      if (hasStopped) await page.getByTestId('test:id/messenger_composer_stop_recorder').click();
      await page.goBack();
      await isKept(page).waitFor({ state: 'detached' });
      await send(page, openMessengerThread(THEIR_THREAD));
      await isKept(page).waitFor();
      if (hasStopped) await press(page, 'Discard the recording');
    }
    await untilStored(page);

    const again = await kill(page, context);
    await again.goto(sandbox.url);
    await untilHome(again);
    await send(again, openMessengerThread(THEIR_THREAD));
    await isKept(again).waitFor();
    await press(again, 'Send');
    await until(() => sent(it).length === 2, 'it is sent');
    assert.ok((sent(it)[1].file?.duration ?? 0) > 1);
    await untilStored(again);
    assert.deepEqual(await again.evaluate(() => quillmoorStore.getState().messengerV4.drafts), {});
  }));

test('a voice message to several clients is sent to each separately, also after a failure and a kill', () =>
  journey(async (it) => {
    const { page, context, sandbox, open } = it;
    await listen(page);
    await open('trainer');
    await page.getByRole('tab', { name: /^Messages/ }).click();
    await page.getByLabel('New message').click();
    await page.getByTestId('test:id/search_bar_input').last().waitFor();
    const names = ['Clara Hill', 'Priya Nair'];
    for (const name of names) {
      await page.keyboard.type(name);
      await page.getByText(name, { exact: true }).filter({ visible: true }).last().click();
      await page.getByRole('button', { name: `Remove ${name}` }).waitFor();
    }
    sandbox.faults.refuse[filePaths.finishVoiceMessageMassUpload] = { status: 500, times: 1 };
    await recordHandsFree(page);
    // This recording can't be restored, so leaving asks for a confirmation.
    await press(page, 'Close');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
    await press(page, 'Send');
    await page.getByText(/no confirmation that your voice message was sent/).waitFor();
    await press(page, 'OK');
    let answer = () => {};
    sandbox.faults.hold[filePaths.finishVoiceMessageMassUpload] = new Promise<void>((resolve) => {
      answer = resolve;
    });
    const isOnItsWay = page.waitForRequest((request) => request.url().endsWith(filePaths.finishVoiceMessageMassUpload));
    await press(page, 'Send');
    await isOnItsWay;
    assert.ok(!(await isMicrophoneOn(page)));
    await untilStored(page);
    const again = await kill(page, context);
    await again.goto(sandbox.url);
    await press(again, 'Send');
    await rest(again, 1000);
    answer();
    const { threads, profiles } = sandbox.business;
    const reached = () =>
      [...threads.values()]
        .filter(({ messages }) => messages.at(-1)?.file?.contentType === 'audio/mp4')
        .map(({ members }) =>
          members.filter((id) => id !== people.trainer.profile.id).map((id) => profiles[id].firstName),
        );
    await until(() => reached().length > 0, 'it is sent');
    assert.deepEqual(reached().sort(), [['Clara'], ['Priya']]);
    await again.getByLabel('New message').waitFor();
  }));
