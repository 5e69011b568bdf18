// About: login, pushes

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { getUserProfiles, saveCertifications } from '@/common/user/requests/actions';
import { devicePaths } from '@/feature/notifications/pushes/paths';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { logoutUser } from '@/feature/signIn/login/actions';
import { closeBrowser, firstStep, isPhone, journey, pressSignOut, send, until, untilStored } from './journey';

after(closeBrowser);

/** Returns the numbers of events in the phone's calendar and of scheduled reminders. */
const onPhone = (page: Page) =>
  page.evaluate(async () => ({
    events: Object.keys(JSON.parse(localStorage.getItem('@phoneCalendar') ?? '{}')).length,
    reminders: (await (globalThis as any).quillmoorNotifications.getScheduled()).length,
  }));
const waitForPhone = async (page: Page, isThere: boolean) => {
  await page.waitForFunction(() => 'quillmoorNotifications' in globalThis);
  for (;;) {
    const { events, reminders } = await onPhone(page);
    if (events > 0 === isThere && reminders > 0 === isThere) return;
    await page.waitForTimeout(200);
  }
};

/** Returns the content of all files of the app, by their names. */
const filesOn = (page: Page) =>
  page.evaluate(async () => {
    const files = await caches.open('quillmoor.files');
    const read = async (file: Request) => [decodeURIComponent(file.url), await (await files.match(file))?.text()];
    return Object.fromEntries(await Promise.all((await files.keys()).map(read))) as Record<string, string>;
  });

test("a sign-out by the server closes all dialogs over the login screen, and clears the number on the app's icon", () =>
  journey(async ({ page, open }) => {
    await page.addInitScript(() => {
      Object.assign(navigator, {
        async setAppBadge(badge: number) {
          Object.assign(globalThis, { badge });
        },
      });
    });
    const badge = () => page.evaluate(() => (globalThis as { badge?: number }).badge);
    const tab = page.getByRole('tab', { name: 'More' });
    await open('trainer');
    await until(async () => (await badge())! > 0, 'the icon has a number');
    await page.getByRole('tab', { name: /^Messages, \d+ unread$/ }).waitFor();
    await tab.click();
    await pressSignOut(page);
    await page.getByRole('alertdialog').waitFor();
    await page.evaluate((action) => quillmoorStore.dispatch(action), logoutUser());
    // The app can't close a dialog of the phone itself.
    if (isPhone) await page.getByRole('alertdialog').getByText('Cancel', { exact: true }).click();
    await page.getByLabel('Email').click();
    assert.equal(await page.getByRole('alertdialog').count(), 0);
    assert.equal(await badge(), 0);
  }));

/** Returns the store, the storage, the files and the text of the screen as a single text. */
const everything = async (page: Page) =>
  JSON.stringify([
    await page.evaluate(() => [quillmoorStore.getState(), { ...localStorage }, document.body.textContent]),
    await filesOn(page),
  ]);

test('a sign-out leaves no data for the next user', { timeout: 120_000 }, () =>
  journey(async ({ page, open, sandbox }) => {
    Object.assign(sandbox.business.userSettings[11], { reminderTime: 480, appointmentReminder: 30 });
    await open('fullClient');
    await page.getByRole('tab', { name: 'More' }).click();
    await page.getByText('Appointment sync').click();
    await page.getByText('Allow', { exact: true }).click();
    await page.getByText('Home', { exact: true }).click();
    await waitForPhone(page, true);
    // The state is stored a moment after it has changed, and the widgets' data at the next start.
    await untilStored(page);
    await page.goto(sandbox.url);
    await page.getByRole('tab', { name: 'More' }).waitFor();
    await waitForPhone(page, true);
    await until(async () => /appData.{1,300}Clara/.test(await everything(page)), 'the widgets know her');
    assert.match(await everything(page), /Clara/);
    await page.getByRole('tab', { name: 'More' }).click();
    await until(async () => /\/pictures\//.test(Object.keys(await filesOn(page)).join()), 'a picture is kept');

    // These responses arrive after the next user has signed in.
    sandbox.faults.delay = 6000;
    await page.evaluate((action) => quillmoorStore.dispatch(action), getUserProfiles([11]));
    await page.waitForTimeout(500);
    sandbox.faults.delay = 0;
    sandbox.requests.length = 0;

    await page.getByRole('tab', { name: 'More' }).click();
    await pressSignOut(page);
    await page.getByText('OK', { exact: true }).click();
    await page.getByLabel('Email').waitFor();
    await waitForPhone(page, false);
    await untilStored(page);
    assert.doesNotMatch(await everything(page), /Clara/);
    // The login screen has a theme too, which iOS shares with the widgets. So this file stays.
    const left = Object.keys(await filesOn(page)).filter((name) => !name.endsWith('/group/shared/theme.json'));
    assert.deepEqual(left, []);

    await page.getByLabel('Email').fill('mia@harbour.example.com');
    await page.getByLabel('Password').fill('demo');
    await page.getByText('SIGN IN', { exact: true }).click();
    await page.getByText(firstStep).waitFor();
    await page.waitForTimeout(5000);
    assert.ok(sandbox.requests.some(({ path, userID }) => path === userPaths.getProfile && userID === 11));
    assert.doesNotMatch(await everything(page), /Clara/);
    assert.deepEqual(await onPhone(page), { events: 0, reminders: 0 });
  }),
);

const CLARA = people.fullClient.profile.id;
const MIA = people.clubClient.profile.id;

test('after a sign-out without a connection the phone shows no more messages, and the next user gets only their own', () =>
  journey(
    async ({ page, context, open, sandbox }) => {
      const { business, faults, pushes, requests } = sandbox;
      const owners = () => [...business.devices.values()].map(({ userID }) => userID);
      /** Sends a message notification. The simulated phone needs a moment to connect after its start. */
      const tell = async (userID: number, body: string) => {
        const action = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID: 5001, messageID: 1 };
        pushes.send([userID], { title: 'Tara', body, category: 'message', action });
        await page.waitForTimeout(1000);
        return page.getByRole('alert').filter({ hasText: body }).count();
      };
      const signOutOffline = async () => {
        await page.getByRole('tab', { name: 'More' }).click();
        await context.setOffline(true);
        await pressSignOut(page);
        await page.getByText('OK', { exact: true }).click();
        await page.getByLabel('Email').waitFor();
      };
      await open('fullClient');
      await until(() => owners().includes(CLARA), 'the phone is known');
      assert.equal(await tell(CLARA, 'Hello'), 1);

      await signOutOffline();
      // The device is online again, but the server is still down.
      faults.refuse[userPaths.logout] = { status: 503 };
      await context.setOffline(false);
      await page.goto(sandbox.url);
      await page.getByLabel('Email').waitFor();
      assert.deepEqual(owners(), [CLARA]);
      assert.equal(await tell(CLARA, 'Your blood test is back'), 0);

      delete faults.refuse[userPaths.logout];
      await page.getByLabel('Email').fill('mia@harbour.example.com');
      await page.getByLabel('Password').fill('demo');
      await page.getByText('SIGN IN', { exact: true }).click();
      await until(() => requests.some(({ path, userID }) => path === devicePaths.registerPush && userID === MIA));
      assert.ok(requests.some(({ path, status }) => path === userPaths.logout && status === 200));
      assert.deepEqual(owners(), [MIA]);
      assert.equal(await tell(MIA, 'Welcome, Mia'), 1);
      for (const device of business.devices.values()) device.userID = CLARA;
      assert.equal(await tell(CLARA, 'Your blood test is back'), 0);

      await context.setOffline(true);
      await send(page, logoutUser());
      await page.getByLabel('Email').waitFor();
      await context.setOffline(false);
      await until(() => owners().length === 0, 'the server hears of it');
    },
    // On Android, the app itself shows messages.
    { os: 'android' },
  ));

test('changes that are pending at a sign-out are saved for the user who made them', () =>
  journey(async ({ page, open, sandbox }) => {
    const { business, faults, requests } = sandbox;
    const TARA = people.trainer.profile.id;
    await open('trainer');
    await page.getByRole('tab', { name: 'More' }).waitFor();
    // A certificate was added on another phone. So the app must load the profile before it saves.
    business.profiles[TARA].certificates = ['First aid'];
    faults.delay = { [userPaths.setProfile]: 1500 };
    for (const name of ['Yoga', 'Nutrition']) await send(page, saveCertifications(TARA, name));
    await send(page, logoutUser());
    await page.getByLabel('Email').fill('mia@harbour.example.com');
    await page.getByLabel('Password').fill('demo');
    await page.getByText('SIGN IN', { exact: true }).click();
    await until(() => business.profiles[TARA].certificates?.length === 3, 'both are saved');
    await until(() => requests.some(({ userID }) => userID === MIA), 'the next user is there');
    const saves = requests.filter(({ path }) => path === userPaths.setProfile);
    assert.deepEqual(
      saves.map(({ userID, status }) => [userID, status]),
      [
        [TARA, 200],
        [TARA, 200],
      ],
    );
  }));
