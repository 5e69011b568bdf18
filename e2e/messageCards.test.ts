// About: messenger

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { messengerPaths as paths } from '@/feature/community/messenger/paths';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { closeBrowser, type Journey, journey, mainWay, until, untilHome } from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;
const THREAD = 5001;
const RUNNERS = 901;

/**
 * The action is copied into the page, so it must be a plain object. A function among its values
 * wouldn't survive the copy.
 */
const dispatch = (page: Page, action: object) =>
  page.evaluate((sent) => (globalThis as any).quillmoorStore.dispatch(sent), action);
const cards = (page: Page, name: string) => page.getByTestId(`test:id/${name}`);
/**
 * Screens below the current one may keep the same text in the page. Filtering by visibility leaves
 * those copies out, and last() takes the final match.
 */
const see = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).last().waitFor();

/**
 * Opens the app as the given account and goes straight to a thread. The hint about switching
 * threads is dealt with before the thread opens, because it would otherwise cover the messages to
 * be pressed.
 */
const openThread = async ({ open, page }: Journey, account: 'trainer' | 'fullClient', threadId = THREAD) => {
  await open(account);
  await untilHome(page);
  await dispatch(page, guideUpdate(people[account].profile.id, GUIDE_THREAD_SWITCH));
  await dispatch(page, { type: 'OPEN_MESSENGER_THREAD', payload: { threadId } });
};

/** Returns the addresses that are opened outside the app. */
const watchOutside = async (context: Journey['context']) => {
  const opened: string[] = [];
  await context.route('https://*.example.com/**', (route) => {
    opened.push(route.request().url());
    return route.fulfill({ body: 'Outside' });
  });
  return opened;
};

/** Returns the page that a press opens outside the app, such as the payment page. */
const opens = async (context: Journey['context'], press: () => Promise<void>) => {
  const [outside] = await Promise.all([context.waitForEvent('page'), press()]);
  return outside;
};

mainWay('a client opens the workout, the payment page and the free times that a trainer has shared', () =>
  journey(async (it) => {
    const { page, context, sandbox, errors } = it;
    const shared = sandbox.business.threads.get(THREAD)?.messages.find(({ workoutID }) => workoutID);
    // Reads the sandbox anew at each call. A workout begun from the shared message refers to it by
    // messageID, which separates it from the member's other workouts.
    const copies = () =>
      Object.values(sandbox.business.dailyWorkouts).filter(({ messageID }) => messageID === shared?.id);
    await openThread(it, 'fullClient');
    await see(page, 'Deal. See you at nine?');

    const opened = await watchOutside(context);
    const offers = cards(page, 'messenger_product_share');
    const offer = offers.filter({ hasText: 'Price: $280.00 / month' });
    const shop = await opens(context, () => offer.getByRole('button', { name: 'BUY NOW' }).click());
    await shop.getByLabel('Your email').fill('clara@northside.example.com');
    await shop.getByRole('button', { name: 'Pay' }).click();
    await shop.getByText('You have paid $280.00').waitFor();
    // Comparing the whole list proves both that the right client bought the right plan and that
    // nothing was paid twice.
    assert.deepEqual(
      sandbox.business.storePayments.map(({ userID, planID }) => [userID, planID]),
      [[CLARA, 802]],
    );
    await shop.close();
    await page.getByText('Harbour loop, 5 miles').click();
    await until(() => opened.includes('https://routes.example.com/harbour-loop'), 'the linked page is open');

    await cards(page, 'messenger_appointment_share').getByText('30 mins, Video call').waitFor();
    await page.getByRole('button', { name: 'BOOK NOW' }).click();
    // Until the menu opens there is no entry at the current index. The optional access then gives
    // undefined, and the polling continues instead of failing.
    await until(async () => {
      const menu = await page.evaluate(() => (globalThis as any).quillmoorStore.getState().menu);
      return menu.menuStack[menu.currentStackIndex]?.data.initTrainerID === TARA;
    }, 'the trainer’s free times are shown');
    // The menu opens with a hint on top. It is dismissed first, then the menu is closed, so that
    // the thread can be pressed again.
    await page.getByText('Got it!').click();
    await dispatch(page, { type: 'CLOSE_ADD_MENU', payload: {} });

    const workout = cards(page, 'wod_message_body');
    await workout.getByText(/^\d+ exercises$/).waitFor();
    await workout.getByRole('button', { name: 'VIEW' }).click();
    await page.getByRole('button', { name: 'START NOW' }).filter({ visible: true }).last().click();
    await see(page, 'Save');
    // Viewing and starting the workout must create one copy of it, not one for each press.
    await until(() => copies().length === 1, 'the workout has begun');
    assert.deepEqual(errors, []);
  }),
);

test('an item shared by a trainer appears in the thread at once, and a retry sends it completely', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await openThread(it, 'trainer', RUNNERS);
    await see(page, 'Done! My legs are jelly.');
    await see(page, 'I finished my 50th workout!');

    const packs = cards(page, 'messenger_product_share').filter({ hasText: '10% OFF' });
    await packs.getByText('$585.00').waitFor();
    // nth counts from zero, so this is the second button whose name ends in BUY. The payment page
    // has to show the same reduced price as the card.
    const shop = await opens(context, () => packs.getByRole('button', { name: /BUY$/ }).nth(1).click());
    await shop.getByText('$585.00').waitFor();
    await shop.close();

    // This refusal has no limit, so sending keeps failing until the faults are cleared below.
    sandbox.faults.refuse[paths.reply] = { status: 500 };
    const payload = { threadID: RUNNERS, workoutId: '302', text: 'Now this one' };
    await dispatch(page, { type: 'POST_MESSENGER_WOD', payload });
    const card = cards(page, 'wod_message_body').filter({ hasText: 'Now this one' });
    // The complete card must be visible although the sandbox refuses the message, because the app
    // shows it before an answer arrives.
    await card.getByText('WORKOUT OF THE DAY').waitFor();
    await card.getByText('Failed to send. Tap to retry').click();
    // The fault has to go before "Retry" is pressed, or the second attempt would fail as well.
    sandbox.faults.refuse = {};
    await page.getByText('Retry', { exact: true }).last().click();
    const last = () => sandbox.business.threads.get(RUNNERS)?.messages.at(-1);
    await until(() => last()?.body === 'Now this one', 'the message is sent');
    // The id is sent as the text "302" and must arrive as the number 302, since this comparison is
    // strict. It also shows that the retry carried the workout and not just the text.
    assert.equal(last()?.workoutID, 302);
    await card.getByText('Nobody has started this workout yet').waitFor();
  }));
