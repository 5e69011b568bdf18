/*
 * Drives the app in a browser against a sandbox, and checks that session credits and purchased
 * products end up right on the screen and in the sandbox's data. Most tests first set the
 * sandbox's credits or appointments, then press through the forms and compare the amounts that
 * remain. A trainer's gift, a kill during saving and a replaced client are followed to the point
 * where each credit is counted once. Faults have to be set before the press that sends the
 * request, and lifted before the next attempt. The last tests cover the phone's keyboard and
 * cancelled products.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { openProfile } from '@/feature/people/profile/actions';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { sessionCreditPaths as paths } from '@/feature/purchases/sessionCredits/paths';
import { openSendOffer } from '@/feature/purchases/storeProducts/actions';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { addCredit } from '../sandbox/seed/sessionCredits';
import {
  closeBrowser,
  journey,
  kill,
  mainWay,
  onPhone,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';
import { takeTime } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/** Monday of next week. The trainer works from 7 o'clock. */
const monday = dayjs().startOf('day').add(1, 'week').day(1);

/**
 * Binds the two helpers to one page, because some tests work with several: the trainer's page, the
 * client's phone or the page opened after a kill.
 */
const handsOf = (page: Page) => ({
  press: (name: string | RegExp) => page.getByRole('button', { name }).last().click(),
  answer: async (title: string | RegExp, button: string) => {
    const dialog = page.getByRole('alertdialog', { name: title });
    await dialog.getByRole('button', { name: button, exact: true }).click();
    // Without this wait, the next press could hit a button of the closing dialog.
    await dialog.waitFor({ state: 'detached' });
  },
});

test("a trainer's gift of credits is added once, and the client books with them", () =>
  journey(async ({ page, open, join, sandbox, errors }) => {
    const { business, requests } = sandbox;
    // Adds up Clara's credits for the first appointment type. The array is read again on each
    // call, because the test replaces it right below.
    const left = () =>
      business.sessionCredits
        .filter(({ userID, appointmentTypeID }) => userID === CLARA && appointmentTypeID === 1)
        .reduce((sum, { amount }) => sum + amount, 0);
    business.sessionCredits = business.sessionCredits.filter(({ userID }) => userID !== CLARA);
    // An empty schedule keeps the times that the client books later free of conflicts.
    business.appointments = [];
    await open('trainer');
    await untilHome(page);
    const { press, answer } = handsOf(page);
    // The trainer has an unsaved offer for another client. Clara must not get that client's appointment.
    const selectedClients = [{ userID: people.basicClient.profile.id }];
    const initData = { appointmentTypeID: 2, appointmentID: 1 };
    await send(page, openSendOffer({ from: 'calendar', selectedClients, initData }));
    await page.getByText('Send Offer').waitFor();
    await send(page, openProfile(CLARA));
    await press('Add');
    await press('Add Session Credits');

    // Nothing has been chosen yet, so saving must be refused with a message and without a request.
    // The count of requests further down includes this attempt.
    await press('Save');
    await answer('Unable to add session credits', 'OK');
    await press(/^Select event type/);
    await press('Personal training');
    // A number with a leading zero is entered first and then replaced. The gift must follow the
    // last input, which is 2.
    await page.getByLabel('Number of session credits').fill('07');
    await page.getByLabel('Number of session credits').fill('2');
    await press('Save');
    // Slows the request down so that the form stays in the saving state for a while. A single
    // request must come out of it.
    sandbox.faults.delay = 300;
    await answer('Are you sure you want to proceed?', 'Save');
    sandbox.faults.delay = 0;
    await page.getByText('Credits added').waitFor();
    await press('View session credits');
    await page.getByText('2 credits').waitFor();
    await page.getByText('added', { exact: true }).waitFor();
    assert.equal(requests.filter(({ path }) => path.endsWith(paths.giftCredits)).length, 1);

    // The client joins the same sandbox on a second page, so the gift made by the trainer is what
    // the client sees.
    const phone = await join('fullClient');
    await untilHome(phone);
    await skipHints(phone, CLARA);
    await send(phone, openSessionCredits());
    await phone.getByText('2 credits').waitFor();
    const client = handsOf(phone);
    // Books Monday at the given time. The pattern for BOOK accepts capitals only and nothing
    // around them, whereas a plain string would also match longer names in any case. The second
    // press on the time confirms the first.
    const book = async (time: string) => {
      await client.press(/^BOOK$/);
      await client.press(/today/i);
      await phone
        .locator(`[data-testid*="${monday.format('YYYY-MM-DD')}"]`)
        .last()
        .click();
      await client.press('Apply');
      await client.press(time);
      await client.press(time);
    };
    await book('9:00 AM');
    await until(() => left() === 1, 'the booking has taken a credit');
    // Checked before the booking that is meant to be refused, since a refusal is logged as an
    // error as well.
    assert.deepEqual(errors, []);

    // The open list updates when the last credit is used elsewhere, which the next booking shows, and when new credits are
    // added.
    await phone.getByText('1 credit', { exact: true }).waitFor();
    // The credits are used up in the sandbox without the app being told. The open list still shows
    // 1 credit, and only the refused booking reveals the change.
    for (const credit of business.sessionCredits) credit.amount = 0;
    await book('11:00 AM');
    await client.answer('Unable to book appointment', 'OK');
    await client.press('Back');
    await phone.getByText('1 credit', { exact: true }).waitFor({ state: 'detached' });
    // Adds 3 credits for the first appointment type. The list is open and isn't reloaded by hand,
    // so the push message has to bring the new number to the screen.
    addCredit(business, CLARA, [1, 3]);
    const action = { action: PUSH_ACTIONS.SESSION_CREDIT_GIFTED };
    sandbox.pushes.send([CLARA], { title: 'A present for you', body: 'You have been given 3 sessions.', action });
    await phone.getByText('3 credits').waitFor();
  }));

for (const moment of ['before the response', 'right after the response']) {
  test(`missing credits are added once after a kill ${moment}, and the trainer returns to the calendar`, () =>
    journey(async ({ page, context, open, sandbox, errors }) => {
      const { business, requests } = sandbox;
      business.sessionCredits = [];
      await open('trainer');
      const calendar = (on: Page) => on.getByRole('tab').nth(2);
      await calendar(page).click();
      // In the same way as after booking a series without enough credits. Its form is already closed.
      const offer = openSendOffer({
        from: 'calendar',
        selectedClients: [{ userID: CLARA }],
        initData: { appointmentTypeID: 1 },
      });
      // The offer is kept in a variable because the same action opens the form a second time at
      // the end.
      await send(page, offer);
      await handsOf(page).press('Add Session Credits');
      await page.getByLabel('Number of session credits').fill('5');
      // The entered 5 has to be in the storage before the kill, as the restarted app is expected
      // to show it again.
      await untilStored(page);
      if (moment === 'before the response') {
        sandbox.faults.late = { [paths.giftCredits]: 1 };
        // The response takes 500 ms, and the kill follows 400 ms after the confirmation. The app
        // is gone before it can learn that the credits were added.
        sandbox.faults.delay = { [paths.giftCredits]: 500 };
      } else {
        // The app is killed before it can store the result.
        await page.evaluate(() => {
          // Has to be set up before saving, because the message may appear at any moment
          // afterwards. From the change that shows it, writing to the storage does nothing, so the
          // stored state remains that of an unsaved form. The replacement disappears with the
          // killed page.
          new MutationObserver(() => {
            if (document.body.textContent?.includes('Credits added')) Storage.prototype.setItem = () => undefined;
          }).observe(document.body, { childList: true, subtree: true });
        });
      }
      await handsOf(page).press('Save');
      await page.getByRole('alertdialog').getByRole('button', { name: 'Save' }).click();
      if (moment === 'before the response') await page.waitForTimeout(400);
      else await page.getByText('Credits added').waitFor();
      const next = await kill(page, context);
      // This page was opened after the kill, so its errors are added to the test's list here.
      next.on('pageerror', ({ message }) => errors.push(message));
      // The gift must have been carried out before the app starts again. Otherwise the second
      // attempt would be the first one to add credits.
      await until(() => business.sessionCredits.length, 'the credits are there');
      sandbox.faults.late = {};
      sandbox.faults.delay = 0;

      await next.goto(sandbox.url);
      const { press, answer } = handsOf(next);
      // The form is restored with its input, since the app doesn't know that it was already saved.
      assert.equal(await next.getByLabel('Number of session credits').inputValue(), '5');
      await press('Save');
      await answer('Are you sure you want to proceed?', 'Save');
      await answer('Credits added', 'OK');
      await calendar(next).click();
      // The second attempt is reported as a success, but there is still one entry of 5 and not
      // two.
      assert.deepEqual(
        business.sessionCredits.map(({ amount }) => amount),
        [5],
      );

      // Opening the form again adds further credits.
      await send(next, offer);
      await press('Add Session Credits');
      await next.getByLabel('Number of session credits').fill('5');
      await press('Save');
      await answer('Are you sure you want to proceed?', 'Save');
      await next.getByText('Credits added').waitFor();
      await calendar(next).click();
      // The form was opened anew, so the same number counts as another gift: one entry of 5
      // becomes two.
      assert.deepEqual(
        business.sessionCredits.map(({ amount }) => amount),
        [5, 5],
      );
      // Saving was confirmed three times, yet two gift requests are on record, one for each entry
      // of credits.
      assert.equal(requests.filter(({ path }) => path.endsWith(paths.giftCredits)).length, 2);
      // On a slow machine, the app gets the gateway timeout before the kill.
      assert.deepEqual(
        errors.filter((error) => !error.includes('504')),
        [],
      );
    }));
}

test("replacing a client who needs credits returns the old client's credit, and all other changes are saved", () =>
  journey(async ({ page, open, sandbox, errors }) => {
    const { business } = sandbox;
    const { id: userID } = people.trainer.profile;
    // Stops the test with a failure if the client isn't in the sandbox, so AARON is a number from
    // here on.
    const AARON = Object.values(business.profiles).find(({ firstName }) => firstName === 'Aaron')?.id ?? assert.fail();
    const leftOf = (client: number) =>
      business.sessionCredits
        .filter((credit) => credit.userID === client && credit.appointmentTypeID === 1)
        .reduce((sum, { amount }) => sum + amount, 0);
    await open('trainer');
    await untilHome(page);
    await skipHints(page, userID);
    const { press, answer } = handsOf(page);
    // A click on the checkbox reverses the selection. The first call below selects Aaron for the
    // new appointment, and the second one removes him from it.
    const pickClient = async (name: string) => {
      await press('Change');
      await page.getByRole('checkbox', { name }).click();
    };

    // Without any other appointment of the trainer, own can identify the new one by the trainer's
    // ID alone.
    business.appointments = business.appointments.filter((one) => one.userID !== userID);
    await send(page, openAppointment({ date: monday.format('YYYY-MM-DD'), eventCategory: 'appointment' }));
    await press(/^Type:/);
    await press('Personal training');
    await pickClient('Aaron Garcia');
    await press('Done');
    await press('Save');
    const own = () => business.appointments.find((one) => one.userID === userID);
    await until(own, 'the appointment is booked');
    // Read after the booking has taken its credit. If Aaron had 3 credits at first, this is 2, and
    // the refund must bring it back to 3.
    const before = leftOf(AARON);
    // Clara is left without credits, so choosing her can't succeed before some are added.
    business.sessionCredits = business.sessionCredits.filter((credit) => credit.userID !== CLARA);

    await send(page, openAppointment({ id: own()?.id ?? 0 }));
    await press('More');
    await press('Edit');
    await pickClient('Aaron Garcia');
    await page.getByRole('checkbox', { name: 'Clara Hill' }).click();
    await press('Done');
    // The time and the notes are changed in the same form as the client. They have to survive the
    // detour through the refund and the credits.
    await page.getByText('Time', { exact: true }).last().click();
    await page.getByLabel('Time', { exact: true }).fill('11:00');
    await takeTime(page);
    await page.getByRole('textbox', { name: 'Notes' }).fill('Bring shoes');
    await press('Save');
    // The refund for the old client is asked about first. Only then does the app report that the
    // new client lacks credits.
    await answer('Refund session credits?', 'Refund');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Send Offer' }).click();
    await press('Add Session Credits');
    // One credit is just enough for this appointment, and adding it also completes the booking.
    await page.getByLabel('Number of session credits').fill('1');
    await press('Save');
    await answer('Are you sure you want to proceed?', 'Save');
    await page.getByText('Session credits added and the client booked').waitFor();
    // Clara has replaced Aaron and wasn't added next to him.
    assert.deepEqual(
      own()?.attendents?.map((one) => one.userID),
      [CLARA],
    );
    assert.equal(leftOf(AARON), before + 1);
    assert.deepEqual([own()?.startDate, own()?.notes], [convertToUtc(monday.hour(11)), 'Bring shoes']);
    await press('OK');
    await page.getByText('Bring shoes').waitFor();
    assert.equal(await page.getByRole('textbox', { name: 'Notes' }).count(), 0, 'the form is closed');
    assert.deepEqual(
      errors.filter((error) => !/status of 406/.test(error)),
      [],
    );
  }));

onPhone('a trainer selects credits without an open keyboard in the way', () =>
  journey(async ({ page, open }) => {
    await open('trainer');
    await untilHome(page);
    await skipHints(page, people.trainer.profile.id);
    await send(page, navigateTo('GiftSessionCredits', { sendOffer: { from: 'calendar' } }));
    // Filling the field gives it the focus, which brings up the phone's keyboard. Opening the
    // selection of clients has to put it away again.
    await page.getByLabel('Number of session credits').fill('2');
    await handsOf(page).press('Change');
    await page.getByPlaceholder('Search for a client to add').waitFor();
    const keyboard = page.locator('phone-keyboard');
    // The height is polled until it reaches 0, because the keyboard may need a moment to close.
    await until(async () => (await keyboard.evaluate(({ clientHeight }) => clientHeight)) === 0);
  }),
);

mainWay("a client cancels an active product and one that hasn't started yet", () =>
  journey(async ({ page, open, sandbox }) => {
    const { business } = sandbox;
    // Reads the subscriptions again on each call, so it reflects what the app has changed in the
    // sandbox.
    const own = () => business.subscriptions.filter(({ userID }) => userID === CLARA);
    await open('fullClient&look=redesigned');
    await untilHome(page);
    await send(page, { type: 'QLNavigation@NAVIGATE_TO_ROUTE', payload: { name: 'MyPurchase' } });
    const { press, answer } = handsOf(page);

    // The name of the button includes the product, which selects the right menu among several.
    await press('More options: Personal training, monthly');
    await press('Cancel Auto-renew');
    await answer('Cancel auto-renew', 'Confirm');
    await page.getByText('Expires on').waitFor();

    await press('More options: Online coaching');
    await press('Decline Product');
    await answer('Decline product?', 'Confirm');
    await page.getByText('No Add-ons').waitFor();
    // The declined product is gone. The monthly one stays in the list, because cancelling its
    // renewal only lets it expire, and the product with 10 sessions is untouched.
    assert.deepEqual(
      own().map(({ plan }) => plan.name),
      ['Personal training, monthly', 'Personal training, 10 sessions'],
    );
  }),
);
