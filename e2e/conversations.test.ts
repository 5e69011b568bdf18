// About: messenger, pushes, notificationCenter, videoCall

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import { openNotificationCenter } from '@/feature/notifications/notificationCenter/actions';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { selfCancelAppointment } from '@/feature/schedule/appointments/actions';
import { turn } from './comeBack';
import { closeBrowser, type Journey, journey, rest, send, skipHints, until, untilHome } from './journey';

// Drives the messenger and the notification bell in a browser page, against a sandbox whose data,
// sockets and faults the tests read and change directly. The tests run inside `journey` and begin
// with `enter`, which leaves Tara on her list of conversations. From there `turn` hides and shows
// the page, `join` signs in a second device, and `sandbox.faults` delays or loses replies. What
// one side does is then awaited on the other side. The browser is shared by the tests and closed
// after the last one.
after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;
const THEIR_THREAD = 5001;
const OF_SEVERAL = 5002;
const RUNNERS = 1;
const DAY = 24 * 60 * 60_000;
const LAST_MESSAGE = 'Deal. See you at nine?';

/**
 * The same words can be on the page several times, so hidden matches are dropped and the last
 * visible one is taken. Without `last`, Playwright would reject a click or a wait that matches
 * several elements.
 */
const text = (page: Page, wanted: string | RegExp) =>
  page.getByText(wanted, { exact: true }).filter({ visible: true }).last();
const see = (page: Page, wanted: string | RegExp) => text(page, wanted).waitFor();
/**
 * Leaves out `last`, so a message that is shown twice gives 2. It counts at once and doesn't wait.
 */
const countOf = (page: Page, wanted: string) =>
  page.getByText(wanted, { exact: true }).filter({ visible: true }).count();
const write = async (page: Page, message: string) => {
  const field = page.getByPlaceholder('Type a message').last();
  await field.fill(message);
  await page.getByRole('button', { name: 'Send', exact: true }).last().click();
  // An emptied field doesn't mean that the server has responded. Callers can go on while the
  // request is still pending, and the tests with a delay depend on that.
  await until(async () => (await field.inputValue()) !== message, 'it is on its way');
};
const goBack = (page: Page) => page.getByLabel('Back').last().click();

const enter = async ({ page, open, sandbox }: Journey) => {
  await open('trainer');
  await untilHome(page);
  // Pushes are sent to a user ID, so a device with Tara's ID has to be registered before a test
  // can send one.
  await until(() => [...sandbox.business.devices.values()].some(({ userID }) => userID === TARA), 'the phone is known');
  await skipHints(page, TARA);
  await page.getByRole('tab', { name: /^Messages/ }).click();
  await see(page, 'Clara Hill');
};

test('after answering several notifications, one press on "Back" returns to the list, which shows the sent messages', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    // One place per kind of target: a thread, a group and another thread. Its key is spread into
    // the push action below and decides which conversation the notification opens.
    const places = [{ threadID: THEIR_THREAD }, { userGroupID: RUNNERS }, { threadID: OF_SEVERAL }];
    for (const [index, place] of places.entries()) {
      // The page is hidden before the push is sent and shown again only after the press, as when a
      // notification is answered from outside the app.
      await turn(page, 'hidden');
      // The number keeps the rounds apart: "Question 2" finds the second alert even if the first
      // one is still there.
      const body = `Question ${index + 1}`;
      const action = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', messageID: 1, ...place };
      sandbox.pushes.send([TARA], { title: 'Northside', body, category: 'message', action });
      await page.getByRole('alert').filter({ hasText: body }).getByText('Northside').click();
      await turn(page, 'visible');
      await page.getByPlaceholder('Type a message').last().waitFor();
      await write(page, `Answer ${index + 1}`);
      await see(page, `Answer ${index + 1}`);
    }
    // The server responds slowly, and Tara goes back before the last message is sent.
    sandbox.faults.delay = { [paths.reply]: 2000 };
    await write(page, 'See you all tomorrow');
    // Three conversations were opened one after another, but there is a single press. "New
    // message" belongs to the list, so it wouldn't appear if the conversations were stacked.
    await goBack(page);
    await page.getByLabel('New message').waitFor();
    await see(page, 'See you all tomorrow');
    await see(page, 'Answer 1');
  }));

test('messages written on another device appear on the phone, and messages from the phone appear there once', () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    await enter(it);
    const desk = await join('trainer');
    await skipHints(desk, TARA);
    await send(desk, openMessengerThread(THEIR_THREAD));
    await see(desk, LAST_MESSAGE);
    await text(page, 'Clara Hill').click();
    await see(page, LAST_MESSAGE);
    // Both connections have to be open before the first message, so that it can arrive live on the
    // other device.
    await until(() => sandbox.sockets.count === 2, 'both are connected');

    await write(desk, 'Written at the desk');
    await see(page, 'Written at the desk');
    // The other device gets the message long before the response. For the second message, there is no response.
    sandbox.faults.delay = { [paths.reply]: 1500 };
    for (const message of ['On my way', 'Nearly there']) {
      if (message === 'Nearly there') sandbox.faults.lose[paths.reply] = 1;
      await write(page, message);
      await see(desk, message);
      // Twenty looks with 100 ms between them take at least 2 seconds, longer than the delay of
      // 1.5 seconds. So the late response to "On my way" falls within the checks, and a second
      // copy would be counted.
      for (let look = 0; look < 20; look += 1) {
        assert.equal(await countOf(page, message), 1);
        await rest(page, 100);
      }
    }
    await write(desk, 'Take your time');
    await see(page, 'Take your time');
    // Checked again after a further message has come in, because "Nearly there" got no response
    // that could have matched it with the copy from the server.
    assert.equal(await countOf(page, 'Nearly there'), 1);
    sandbox.faults.delay = 0;

    // The list and the search show the last message.
    await goBack(page);
    await see(page, 'Take your time');
    await page.getByPlaceholder('Search conversations').pressSequentially('Cla');
    const found = page.getByTestId(/messenger_highlighted_title/).filter({ hasText: 'Clara Hill' });
    await found.first().click();
    await write(page, 'See you there');
    await goBack(page);
    // The search is still expected to be active after the way back, and its result has to show the
    // message that was just written.
    await found.first().waitFor();
    await see(page, 'See you there');
  }));

test('the bell shows new notifications at once, also those that arrived while the app was in the background', () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    await enter(it);
    // The function runs in the page and can't see the variables of the test, so the ID is handed
    // over as an argument. Missing settings count as no news.
    const hasNews = () =>
      page.evaluate((id) => quillmoorStore.getState().userSettings[id]?.hasNewNotification === true, TARA);
    const readAll = async () => {
      await send(page, openNotificationCenter());
      // The flag has to be off before the next cancellation. Otherwise the later wait for
      // `hasNews` would end at once, on the old notification.
      await until(async () => !(await hasNews()), 'all is seen');
      await goBack(page);
    };
    const clara = await join('fullClient');
    const [next, later] = sandbox.business.appointments.filter(
      ({ userID, attendents, startDate, eventCategory }) =>
        userID === TARA &&
        attendents?.length === 1 &&
        attendents[0].userID === CLARA &&
        eventCategory === 'appointment' &&
        startDate > convertToUtc(Date.now() + 2 * DAY),
    );
    // The filter keeps Tara's appointments with Clara alone that start more than two days from
    // now. If there is a second one, there is a first one too, so this check covers both.
    assert.ok(later);
    await readAll();
    await send(clara, selfCancelAppointment(next.id, '', next.startDate));
    await until(hasNews, 'an appointment was cancelled');

    await readAll();
    await turn(page, 'hidden');
    // Tara's phone and Clara's page make two connections. One left means that the phone's is
    // closed, so the next cancellation can't reach it live.
    await until(() => sandbox.sockets.count === 1, 'the phone sleeps');
    await send(clara, selfCancelAppointment(later.id, '', later.startDate));
    // The cancellation is finished on the server before the phone wakes up, so the bell has to
    // catch up on something it missed.
    await until(() => !sandbox.business.appointments.includes(later), 'it is cancelled');
    await turn(page, 'visible');
    await until(hasNews, 'another one was cancelled meanwhile');
  }));
