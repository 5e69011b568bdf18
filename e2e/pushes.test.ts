/*
 * Push notifications are sent from the sandbox to a running app, or handed to a starting app as
 * already pressed, and the tests follow what they open, send or reload. Most journeys begin with
 * enterAsClara, which returns once the sandbox knows her phone, because a push needs a registered
 * device. For a start from a notification, about wraps the action and startWith loads the app with
 * it. Results are read from the screen, from the sandbox's threads and from its list of requests.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { celebration } from './celebration';
import { turn } from './comeBack';
import { closeBrowser, inBrowser, type Journey, journey, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const THEIR_THREAD = 5001;
const LAST_MESSAGE = 'Deal. See you at nine?';

/**
 * Resolves when the text is visible and rejects at the timeout, so a call is an assertion too.
 */
const see = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last().waitFor();
/**
 * Finds an alert by a part of its text, so either the title or the body identifies it.
 */
const notification = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });
/**
 * Devices are registered by a request of the app, some time after its start. A push sent earlier
 * would find no phone for this user.
 */
const isRegistered = ({ sandbox }: Journey, userID: number) =>
  until(() => [...sandbox.business.devices.values()].some((device) => device.userID === userID), 'the phone is known');

/**
 * Opens the app and signs in first, as the device is registered for a user. The guide update comes
 * last, when the app's store is in use.
 */
const enterAsClara = async (app: Journey) => {
  await app.open('fullClient');
  await untilHome(app.page);
  await isRegistered(app, CLARA);
  await send(app.page, guideUpdate(CLARA, GUIDE_THREAD_SWITCH));
};
/** Starts the app with a pressed notification, as if it wasn't running before. */
const startWith = async ({ page, sandbox }: Journey, press: object) => {
  // Loading the page again ends the running app, and the new one finds the press in its address.
  // The JSON is encoded because its quotes and braces can't stand there as they are.
  await page.goto(`${sandbox.url}/?pressed=${encodeURIComponent(JSON.stringify(press))}`);
};
/**
 * The action is a string inside the data, as in a real payload: { action: 'x' } becomes { data: {
 * action: '{"action":"x"}' } }. When startWith serialises the press, the action is therefore
 * encoded twice.
 */
const about = (action: object) => ({ data: { action: JSON.stringify(action) } });

test('a message notification appears over every screen except its own conversation, and opens that', () =>
  journey(async (app) => {
    const { page, sandbox, errors } = app;
    await enterAsClara(app);
    const action = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID: THEIR_THREAD, messageID: 1 };
    const message = { title: 'Tara', body: 'Are you there?', category: 'message', action };
    sandbox.pushes.send([CLARA], message);
    await notification(page, 'Are you there?').getByText('Tara').click();
    await see(page, LAST_MESSAGE);

    // Sends the same message again, now that its conversation is open.
    sandbox.pushes.send([CLARA], message);
    sandbox.pushes.send([CLARA], { title: 'Northside', body: 'We open at six', action: { action: 'announcement' } });
    // The announcement was sent after the message, so it serves as a marker: once it's visible,
    // the message has had its chance to appear, and a count of zero means that it was held back.
    await notification(page, 'We open at six').waitFor();
    assert.equal(await notification(page, 'Are you there?').count(), 0);
    assert.deepEqual(errors, []);
  }));

test('a notification for a tab selects this tab', () =>
  journey(async (app) => {
    const { page, sandbox } = app;
    await enterAsClara(app);
    const tab = page.getByRole('tab', { name: 'Calendar', exact: true });
    // Puts another screen over the tabs first, so the press has to close it as well as select the
    // tab.
    await send(page, openNotificationCenter());
    await see(page, 'Notifications');
    const body = 'Your calendar has changed';
    sandbox.pushes.send([CLARA], { title: 'Tara', body, action: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR } });
    await notification(page, body).getByText('Tara').click();
    // Being selected isn't enough, since a tab can be selected while a screen covers the bar. Both
    // conditions have to hold in the same attempt.
    await until(async () => (await tab.getAttribute('aria-selected')) === 'true' && (await tab.isVisible()));
    assert.equal(await page.getByText('Notifications', { exact: true }).filter({ visible: true }).count(), 0);
  }));

/** How many texts of the selected tab are drawn. Those of the header, the tab bar and a notification don't count. */
const countTexts = (page: Page) =>
  page.evaluate(() => {
    // Only texts between 20% and 85% of the window's height count. In a window 800 pixels high, a
    // text must start below 160 and end above 680. Inert parts are left out because they belong to
    // screens that can't be used at the moment.
    const isDrawn = (text: Element) => {
      const { top, bottom, height } = text.getBoundingClientRect();
      const isBetweenBars = top > innerHeight * 0.2 && bottom < innerHeight * 0.85;
      return (
        height > 0 && isBetweenBars && text.checkVisibility() && !text.closest('[inert], [role=alert], [role=tab]')
      );
    };
    return [...document.querySelectorAll('[dir=auto]')].filter(isDrawn).length;
  });

inBrowser('a notification shows the content of the tab that it leads to, also if the tab was open before', () =>
  journey(async (app) => {
    const { page, sandbox, join } = app;
    // Opens each tab once and then the home tab, so every target has been shown before its push
    // arrives. Then it presses one notification per tab. The key of ways is the tab's name, and
    // the value is the action that should lead there.
    const follow = async (
      on: Page,
      userID: number,
      home: string,
      ways: Record<string, { action: string; type?: string }>,
    ) => {
      const tab = (name: string) => on.getByRole('tab', { name, exact: true });
      for (const name of [...Object.keys(ways), home]) {
        await tab(name).click();
        // A count of zero is falsy, so this waits until at least one text is drawn.
        await until(() => countTexts(on), `${name} has opened`);
      }
      // Each push arrives on the tab that the previous one opened, and the first on the home tab,
      // so a change of tab is needed every time.
      for (const [name, action] of Object.entries(ways)) {
        const body = `Look at ${name}`;
        sandbox.pushes.send([userID], { title: 'Northside', body, action });
        await notification(on, body).getByText('Northside').click();
        // Selection and content are awaited separately: the tab can be selected while its content
        // is still empty, and the message tells which of the two failed.
        await until(async () => (await tab(name).getAttribute('aria-selected')) === 'true', `${name} is selected`);
        await until(() => countTexts(on), `${name} is shown`, 10_000);
      }
    };
    await enterAsClara(app);
    await skipHints(page, CLARA);
    await follow(page, CLARA, 'Dash', {
      Calendar: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR },
      Plan: { action: PUSH_ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN },
      Goals: { action: PUSH_ACTIONS.TEXT_GOAL_OPEN },
      Meals: { action: 'mealPlan', type: PUSH_ACTIONS.MEAL_PLAN_UPDATED },
    });

    const TARA = people.trainer.profile.id;
    const trainer = await join('trainer');
    // The trainer's page runs beside Clara's in the same sandbox and registers its own device,
    // which her pushes need.
    await isRegistered(app, TARA);
    await skipHints(trainer, TARA);
    await follow(trainer, TARA, 'Clients', {
      Appts: { action: 'appointment', type: PUSH_ACTIONS.APPOINTMENT_CANCELED },
    });
  }),
);

test('a quick reply to a notification is sent, and a failed one is kept and shows a notification', () =>
  journey(
    async (app) => {
      const { page, sandbox, join } = app;
      await enterAsClara(app);
      await turn(page, 'hidden');
      // Has to come before the trainer joins, because her connection would raise the count above
      // zero again.
      await until(() => sandbox.sockets.count === 0, 'Clara’s phone sleeps');
      const tara = await join('trainer');
      await tara.getByRole('tab', { name: /^Messages/ }).click();
      await send(tara, guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH));
      await tara.getByText('Clara Hill', { exact: true }).click();
      const write = async (text: string) => {
        await tara.getByPlaceholder('Type a message').fill(text);
        await tara.getByRole('button', { name: 'Send', exact: true }).click();
      };
      // Answers inside the notification, without opening the conversation. The text in to selects
      // the right one if several are shown.
      const reply = async (to: string, text: string) => {
        const shown = notification(page, to);
        await shown.getByText('Reply', { exact: true }).click();
        await shown.getByPlaceholder('Message').fill(text);
        await page.keyboard.press('Enter');
      };

      await write('Can you make it at seven?');
      await reply('Can you make it at seven?', 'Seven is fine');
      await see(tara, 'Seven is fine');
      // An unread count of zero and a missing one both mean that nothing is left to read.
      await until(() => !sandbox.business.threads.get(THEIR_THREAD)?.unread[CLARA], 'whoever answers has read it');

      // From here on the server rejects replies, so the second answer fails after Clara has
      // written it.
      sandbox.faults.refuse[messengerPaths.reply] = { status: 500 };
      sandbox.pushes.send([CLARA], {
        title: 'Tara',
        body: 'Shall I bring the mat?',
        category: 'message',
        action: { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID: THEIR_THREAD, messageID: 1 },
      });
      await reply('Shall I bring the mat?', 'Yes please');
      // Pressing the failure notification leads to the conversation, where the text is kept and
      // can be sent again.
      await notification(page, 'Reply not confirmed').getByText('Reply not confirmed').click();
      await see(page, 'Yes please');
      await see(page, 'Failed to send. Tap to retry');
    },
    // On Android, the app itself shows messages that arrive in the background.
    { os: 'android' },
  ));

test('a notification about an achievement starts the app and shows the celebration', () =>
  journey(async (app) => {
    await enterAsClara(app);
    const [challenge] = app.sandbox.business.challenges;
    const passed = {
      action: PUSH_ACTIONS.CHALLENGE_THRESHOLD_PASSED,
      challengeID: challenge.challengeID,
      levelReached: 4,
    };
    // Clara has signed in before, so the new start finds her session and can go straight to the
    // celebration.
    await startWith(app, about(passed));
    await celebration(app.page).waitFor();
  }));

test("actions on a notification are done after the start if the app wasn't running", () =>
  journey(async (app) => {
    const { page, sandbox } = app;
    await enterAsClara(app);
    const message = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID: THEIR_THREAD, messageID: 1 };
    // The outer action names the pressed button, and the one inside data names the message. The
    // text is what was typed into the notification.
    await startWith(app, { ...about(message), action: 'reply', text: 'On my way' });
    await until(() => sandbox.business.threads.get(THEIR_THREAD)?.messages.at(-1)?.body === 'On my way');

    // The same notification without a button: this press opens the conversation, which now ends
    // with the reply.
    await startWith(app, about(message));
    await see(page, 'On my way');
    // Counts first pages over the whole test. A missing start and a start of 0 both count, while a
    // start of 20 is a later page. The total of one therefore also means that the reply before
    // didn't load the conversation.
    const opened = sandbox.requests.filter(
      // The visible list also requests its next page, which doesn't count.
      ({ path, body }) => path === messengerPaths.getMessages && !(body as { start?: number }).start,
    );
    assert.equal(opened.length, 1, 'it is opened once');
  }));

test('each silent push reloads the data that it names', () =>
  journey(async (app) => {
    const { sandbox, page } = app;
    await enterAsClara(app);
    // Wait until the requests of the app's start have ended.
    let count = 0;
    // Compares the number of requests a second apart. With 12 requests, the first pass sees 0 and
    // 12 and goes on; the next sees 12 and 12 and ends. Otherwise a request of the start could be
    // taken for the effect of a push.
    await until(async () => {
      const before = count;
      count = sandbox.requests.length;
      await page.waitForTimeout(1000);
      return count === before;
    });
    // Pairs each action with the path that it has to request again.
    const refreshes: [object, RegExp][] = [
      [{ action: PUSH_ACTIONS.REFRESH_CAL }, /calendar\/getList/i],
      [{ action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR, type: 'appointmentCanceled' }, /calendar\/getList/i],
      [{ action: PUSH_ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN }, /program\/getUserProgramList/],
      [{ action: PUSH_ACTIONS.TRAINING_UPDATE_MEAL_PLAN }, /mealPlan\/get/],
      [{ action: PUSH_ACTIONS.CHALLENGE_START }, /challenge\/getList/],
      [{ action: PUSH_ACTIONS.REFRESH_VIDEO_PROFILE_VIDEO }, /user\/getProfile/i],
    ];
    for (const [action, path] of refreshes) {
      // Remembers the length before the push, so only later requests can satisfy the wait.
      const before = sandbox.requests.length;
      // Without a title and a body there is nothing to show, which the count of alerts at the end
      // confirms.
      sandbox.pushes.send([CLARA], { action } as any);
      await until(() => sandbox.requests.slice(before).some((request) => path.test(request.path)), `${path}`);
    }
    assert.equal(await page.getByRole('alert').count(), 0, 'nobody sees them');
  }));
