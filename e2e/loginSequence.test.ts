/*
 * Walks through the steps between the first sign-in and the home screen, for clients, trainers and
 * members of different businesses. Which steps appear depends on the account, the business and the
 * platform, so the tests first arrange the sandbox's data and then expect the titles in a fixed
 * order. Each step must be confirmed or skipped before the next title can be awaited. Failures are
 * switched on in the sandbox right before the tap that meets them. The results are read from the
 * home screen, the app's store and the sandbox's data.
 */
import assert from 'node:assert/strict';
import path from 'node:path';
import { after, test } from 'node:test';
import { mediaAddress } from '../sandbox/seed/files';
import {
  closeBrowser,
  firstStep,
  isAndroid,
  isPhone,
  type Journey,
  journey,
  mainWay,
  pressSignOut,
  until,
  untilStored,
} from './journey';
import { chooseRow, restingMiddleOf, turnWheel } from './pointers';

after(closeBrowser);

const SUBMIT = 'test:id/login_seq_submit';
const picture = path.join(__dirname, '../sandbox/files/jumpingJacks.png');

/**
 * Finds the fields by their position, the email address first and the password second, so it
 * doesn't depend on their labels.
 */
const signIn = async ({ page }: Journey, email: string) => {
  const fields = page.locator('input');
  await fields.first().fill(email);
  await fields.nth(1).fill('demo');
  await page.getByTestId('test:id/buttons_styled_button-SIGN_IN').click();
};
const title = ({ page }: Journey, text: string) => page.getByText(text, { exact: true }).waitFor();
const next = ({ page }: Journey) => page.getByText('Next', { exact: true }).click();
/** On a phone, the permission for notifications was already requested at the sign-in. */
const passNotifications = async (one: Journey) => {
  if (isPhone) return;
  await title(one, 'Turn on in-app notifications');
  await next(one);
};
/** Returns the brightness of a pixel, from 0 to 255. */
const brightnessAt = async ({ page }: Journey, x: number, y: number) => {
  // The test process has no decoder for images, so the screenshot of this one pixel is sent back
  // into the page and drawn on a canvas there. The brightest of red, green and blue counts,
  // without the opacity: (20, 40, 200) gives 200.
  const picture = await page.screenshot({ clip: { x, y, width: 1, height: 1 } });
  return page.evaluate(async (data) => {
    const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob());
    const context = new OffscreenCanvas(1, 1).getContext('2d');
    context?.drawImage(image, 0, 0);
    return Math.max(...(context?.getImageData(0, 0, 1, 1).data.subarray(0, 3) ?? []));
  }, picture.toString('base64'));
};
/** Waits for a tab of the home screen. A hint may already cover it. */
const homeTab = ({ page }: Journey, name: string) =>
  page.getByRole('tab', { name, exact: true, includeHidden: true }).waitFor();

mainWay('a client sets a picture, turns off emails and reaches the home screen', () =>
  journey(
    async (one) => {
      const { page, sandbox } = one;
      const { files, groups, profiles, userSettings } = sandbox.business;
      // The account normally has a picture. Without it, the app asks for one.
      delete profiles[11].profileIconUrl;
      groups[10].welcomeVideo = { id: 1, status: 'ready', videoUrl: mediaAddress('exercise-squat-female.mp4') };
      await one.open();
      await signIn(one, 'clara@northside.example.com');
      await title(one, 'Welcome to Northside Studio');
      await page.getByTestId('test:id/login_seq_play_button').click();
      // A video element alone doesn't prove that the video plays. The time must have moved on from
      // 0.
      await page.waitForFunction(() =>
        [...document.querySelectorAll('video')].some(({ currentTime }) => currentTime > 0),
      );
      await page.getByRole('button', { name: 'Close', exact: true }).click();
      await page.getByText('Skip', { exact: true }).click();
      await title(one, "Let's take a profile picture");
      await page.getByTestId(SUBMIT).click();
      // The wait must start before the tap that opens the chooser, or the event could be missed.
      // It is awaited only after the tap, as it can't end before.
      const choosing = page.waitForEvent('filechooser');
      await page.getByText('Pick from library').click();
      await (await choosing).setFiles(picture);
      // Refuses only the first upload, so the retry goes through.
      sandbox.faults.refuse['file/upload'] = { status: 500, times: 1 };
      await page.getByText('Use', { exact: true }).click();
      await page.getByText('Upload failed').waitFor();
      await page.getByText('Retry', { exact: true }).click();

      await passNotifications(one);
      await title(one, 'Turn off email notifications');
      // The server's own message must be shown, and the step must stay open, so that the same
      // button works at the second attempt.
      sandbox.faults.refuse['user/setSettings'] = { status: 406, message: 'Out of order', times: 1 };
      await page.getByTestId(SUBMIT).click();
      await page.getByText('Out of order').waitFor();
      await page.getByText('OK', { exact: true }).click();
      await title(one, 'Turn off email notifications');
      await page.getByTestId(SUBMIT).click();

      await title(one, 'Sync appointments to your calendar');
      await page.getByTestId(SUBMIT).click();
      await page.getByText('Allow', { exact: true }).click();
      await page.getByText('Work', { exact: true }).click();
      // The list of calendars contains "Work" too. Only after it has closed does the next line
      // prove that the step shows the selected calendar.
      await page.getByText('Pick a calendar to sync to').waitFor({ state: 'hidden' });
      await title(one, 'Work');
      await page.getByTestId(SUBMIT).click();

      // The simulated phone has neither a watch nor a health store.
      if (!isPhone) {
        await title(one, 'Try out the Apple Watch app');
        await page.getByTestId(SUBMIT).click();
        await page.getByText('Allow', { exact: true }).click();
        // Waits until the connection is in the store, under the id of Clara's account, before the
        // next step is expected.
        await page.waitForFunction(() => quillmoorStore.getState().userSettings[11].healthKit?.connected);
      }

      await title(one, 'See how it works');
      // The tabs will appear at the position of this link. A second tap must not press them.
      const link = page.getByText('Skip', { exact: true });
      await restingMiddleOf(link);
      // The position is kept, because the link is gone after the first tap and could not be found
      // for the second.
      const skip = await link.boundingBox();
      assert.ok(skip);
      // Wait for the screen's opening animation.
      const isDark = async () => (await brightnessAt(one, skip.x + skip.width / 2, skip.y + 4)) < 128;
      // The pixel lies 4 below the link's upper edge, which is the ground above the letters. Below
      // 128 counts as dark.
      await until(isDark, 'white letters stand on a dark ground');
      // Taps twice at the same position, 200 ms apart. The second tap hits whatever has taken the
      // link's place by then.
      for (const wait of [200, 0]) {
        await page.mouse.click(skip.x + skip.width / 2, skip.y + skip.height / 2);
        await page.waitForTimeout(wait);
      }
      // If the second tap had pressed a tab, another one than "Dash" could be selected now.
      await page.getByRole('tab', { name: 'Dash', selected: true }).waitFor();

      // The last upload is the one from the retry, and it must belong to Clara.
      assert.equal(files.at(-1)?.data.attachTo, 11);
      assert.deepEqual(userSettings[11].email, { newMessage: false, reminders: false, trainerUpdates: false });
    },
    { hasWatch: true },
  ),
);

test('after a kill during the login sequence, a trainer continues at the same step', () =>
  journey(async (one) => {
    await one.open();
    await signIn(one, 'tara@northside.example.com');
    await one.page.getByText('Setting up').waitFor();
    // Holds the server's answers back for ten seconds, so that the app is still in the setup when
    // its state is stored. The delay ends before the reload, which must be able to finish the
    // setup.
    one.sandbox.faults.delay = 10_000;
    await untilStored(one.page);
    one.sandbox.faults.delay = 0;
    await one.page.reload();
    await passNotifications(one);
    await title(one, 'Turn off email notifications');
    // This time the state is stored in the middle of the steps. The reload must lead back to the
    // same title, not to the first step.
    await untilStored(one.page);
    await one.page.reload();
    await title(one, 'Turn off email notifications');
    await next(one);
    await title(one, 'Sync appointments to your calendar');
    await one.page.getByTestId(SUBMIT).click();
    // Refusing the permission shows a message, but must not stop the sequence: the next title
    // follows after it is closed.
    await one.page.getByText('Don’t allow').click();
    await one.page.getByText('OK', { exact: true }).click();
    await title(one, 'See how it works');
    await one.page.getByText('Skip', { exact: true }).click();
    await homeTab(one, 'Overview');
  }));

test('after a failed setup the user can retry or sign out', () =>
  journey(async (one) => {
    const { page, sandbox } = one;
    // Two refusals cover the first two sign-ins. The retry after the second one is the third
    // request, and it succeeds.
    sandbox.faults.refuse['group/getSettings'] = { status: 500, times: 2 };
    await one.open();
    await signIn(one, 'clara@northside.example.com');
    await title(one, 'Something went wrong');
    await pressSignOut(page);

    await signIn(one, 'clara@northside.example.com');
    await title(one, 'Something went wrong');
    await page.getByTestId(SUBMIT).click();
    await title(one, firstStep);
  }));

test('a user with two businesses reaches the home screen of the selected one', () =>
  journey(async (one) => {
    const { page } = one;
    await one.open();
    await page.getByLabel('Email').fill('robin.vale@mail.example.com');
    await page.getByText('Choose your business').click();
    if (!isPhone) {
      const wheel = page.getByRole('slider');
      // The wheel's text value names the business it has stopped at, so waiting for it also waits
      // for the end of the turn.
      const turnedTo = (name: string) => wheel.and(page.locator(`[aria-valuetext="${name}"]`)).waitFor();
      await turnWheel(page, 'Harbour Club');
      await turnedTo('Harbour Club');
      // The arrow key goes one entry back, from Harbour Club to Northside Studio. The selection
      // below must then turn the wheel again.
      await wheel.press('ArrowUp');
      await turnedTo('Northside Studio');
    }
    await chooseRow(page, 'Harbour Club', 'Apply');
    await page.getByText('Choose your business').waitFor({ state: 'hidden' });
    await signIn(one, 'robin.vale@mail.example.com');
    await title(one, "Let's take a profile picture");
    await next(one);
    await passNotifications(one);
    await title(one, 'Turn off email notifications');
    await next(one);
    await title(one, 'Sync appointments to your calendar');
    await page.getByTestId(SUBMIT).click();
    await page.getByText('Allow', { exact: true }).click();
    // The permission was given, but no calendar is picked. This must continue with the next step
    // as well.
    await page.getByText('Turn Off Sync').click();
    await page.getByText('Use the digital pass to scan into the gym').waitFor();
    await next(one);
    await title(one, 'See how it works');
    await page.getByText('Skip', { exact: true }).click();
    await homeTab(one, 'Home');
    // The id 20 belongs to the selected Harbour Club, whereas Northside Studio has 10.
    assert.equal(await page.evaluate(() => quillmoorStore.getState().user.groupID), 20);
  }));

test("a member of a business with its own edition sees the business's colours on the home screen", () =>
  journey(async (one) => {
    const { page } = one;
    await one.open();
    await signIn(one, 'lena@corner.example.com');
    // The step for the app icon is not expected on Android.
    if (!isAndroid) {
      await title(one, 'Personalizing your app icon');
      await page.getByTestId(SUBMIT).click();
    }
    await passNotifications(one);
    await title(one, 'Turn off email notifications');
    await next(one);
    await homeTab(one, 'Dash');
    // Takes the elements at a point near the upper edge, from the front to the back, and leaves
    // out the simulated phone's own bar. The first background that is not fully transparent is the
    // color the user sees there.
    const bar = await page.evaluate(() => {
      const behind = document
        .elementsFromPoint(195, 5)
        .filter(({ localName }) => localName !== 'phone-bar')
        .map((element) => getComputedStyle(element).backgroundColor);
      return behind.find((color) => color !== 'rgba(0, 0, 0, 0)');
    });
    assert.equal(bar, 'rgb(140, 28, 43)');
  }));
