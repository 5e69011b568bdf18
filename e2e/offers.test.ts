// About: storeProducts, paymentInfo

import assert from 'node:assert/strict';
import { after } from 'node:test';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { refreshPaymentAccount } from '@/feature/purchases/paymentInfo/actions';
import { openSendOffer } from '@/feature/purchases/storeProducts/actions';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { closeBrowser, journey, mainWay, send, until, untilHome, untilStored } from './journey';

after(closeBrowser);

/**
 * Names are bound by position, so they must stay in the same order as the list of people.
 */
const [CLARA, TARA] = [people.fullClient, people.trainer].map(({ profile }) => profile.id);
const THREAD = 5001;

mainWay('a trainer offers a product at a discount, and the client buys it from the message', () =>
  journey(async ({ page, open, join, sandbox, errors }) => {
    const { business } = sandbox;
    await open('trainer');
    await untilHome(page);
    // The thread opens last, after both the payment account and the guide entry have been sent.
    await send(page, refreshPaymentAccount(), guideUpdate(TARA, GUIDE_THREAD_SWITCH), openMessengerThread(THREAD));
    const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
    // Picks an option in a row of the offer form. The match is on the start of the name only,
    // because a row's name also holds its chosen value, as in "Product … Movement screen".
    const choose = async (row: string, option: string | RegExp) => {
      await press(new RegExp(`^${row}`));
      await page.getByRole('checkbox', { name: option }).click();
      await press('Save');
      // The picker must be gone before the next step, because `press` takes the last button with a
      // name and could still hit one in the picker.
      await page.getByRole('checkbox').first().waitFor({ state: 'detached' });
    };
    await press(/product/i);
    await choose('Product', /^Personal training, monthly/);
    await choose('Apply discount code', /^COACHING15/);
    // The discount code isn't valid for this product.
    await choose('Product', /^Movement screen/);
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await choose('Apply discount code', /^RUNNERS10/);
    await page.getByLabel('Message').fill('This would do your knee good');
    // After a restart, the form is restored.
    await untilStored(page);
    // Loading the page drops whatever is only in memory, so this must come after the wait for
    // storage.
    await page.goto(sandbox.url);
    await page.getByRole('button', { name: /^Product.*Movement screen/ }).waitFor();
    await press('Send');
    await page.getByText('This would do your knee good').waitFor();
    await page.getByText('Price: $54.00 / one time').waitFor();

    const phone = await join('fullClient');
    await untilHome(phone);
    await send(phone, guideUpdate(CLARA, GUIDE_THREAD_SWITCH), openMessengerThread(THREAD));
    const card = phone.getByTestId('test:id/messenger_product_share').filter({ hasText: 'Movement screen' });
    // The wait for the new page starts before the click. In the other order, the shop could open
    // before anyone listens for it.
    const [shop] = await Promise.all([
      phone.context().waitForEvent('page'),
      card.getByRole('button', { name: 'BUY NOW' }).click(),
    ]);
    await shop.getByLabel('Your email').fill('clara@northside.example.com');
    await shop.getByRole('button', { name: 'Pay' }).click();
    await shop.getByText('You have paid $54.00').waitFor();
    await shop.close();
    // The whole list is compared, so a second payment would also fail. The 5400 cents are the
    // $54.00 of the message, and the discount code has come along from the offer.
    assert.deepEqual(business.storePayments, [{ userID: CLARA, planID: 805, couponID: 'RUNNERS10', cents: 5400 }]);
    await send(phone, { type: 'QLNavigation@NAVIGATE_TO_ROUTE', payload: { name: 'MyPurchase' } });
    await phone.getByText('Movement screen').last().waitFor();

    // Two clients without credits each get an offer for the missing sessions.
    const clients = business.accounts
      .filter(({ key }) => key === 'fullClient' || key === 'basicClient')
      .map(({ id }) => ({ userID: id }));
    // Without this check, an empty list of clients would make the last wait succeed with 0 offers
    // for 0 clients.
    assert.equal(clients.length, 2);
    await send(page, openSendOffer({ from: 'calendar', selectedClients: clients, initData: { appointmentTypeID: 1 } }));
    await press('Share a product');
    await page.getByRole('button', { name: /^Product.*Personal training, 10 sessions/ }).waitFor();
    await press('Send');
    await page.getByText('Product offer shared').waitFor();
    await page.getByText('Send Offer').waitFor({ state: 'detached' });
    // Counts threads, not messages, so two offers to one client can't pass for one offer each. A
    // thread without messages doesn't count.
    const offered = () =>
      [...business.threads.values()].filter(({ messages }) => messages.at(-1)?.product?.planID === 801);
    await until(() => offered().length === clients.length, 'each has the offer');
    assert.deepEqual(errors, []);
  }),
);
