/*
 * Members end recurring services of their club, with a fee, a newly added card or an open debt in
 * the way. Each journey signs in, waits for quiet and opens the list of services through
 * navigation. The sandbox then makes single requests fail, wait or lose their response, while the
 * test acts as the member. What was really paid is read from the sandbox's charges, because the
 * screen alone can't show that a fee was taken twice.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { strings } from '@/core/strings/strings';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { recurringServicePaths as paths } from '@/feature/purchases/recurringServices/paths';
import { closeBrowser, journey, mainWay, send, skipHints, until, untilQuiet } from './journey';

after(closeBrowser);

for (const look of ['classic', 'redesigned']) {
  test(`a member ends a service in the ${look} look, and pays the fee once though the response gets lost`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const { business, faults } = sandbox;
      await open(`robinAtClub&look=${look}`);
      await untilQuiet(phone);
      // The call of assert.fail never returns, so a missing account stops the test and id is a
      // plain number afterwards.
      const { id } = business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
      // This is the sandbox's own list, so charges made later appear in it. The agreements are
      // read through a function instead, which looks them up anew each time.
      const { charges } = business.clubMembers[id];
      const agreements = () => business.recurringAgreements[id];
      const answer = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
      const press = (text: string | RegExp) => page.getByText(text, { exact: true }).last().click();
      const cancelButton = page.getByRole('button', { name: /^cancel recurring service$/i }).last();

      // This dialog appears only in the redesigned look and would cover the screens below.
      if (look === 'redesigned') await answer('Got it!');
      await skipHints(page, id);
      await send(page, navigateTo('ListRecurringServicesScreen'));
      // Only the club's desk can end this service.
      await press('Recovery');
      // The details must be visible before the buttons are counted, since a count doesn't wait and
      // would also be zero on an empty screen.
      await page.getByText('Purchase on').waitFor();
      assert.equal(await cancelButton.count(), 0);
      await answer('Back');

      await press('Two trainings a week');
      await page.getByText('$1,200.00').waitFor();
      // The server carries out the next such request, but its response is dropped. The app must
      // still arrive at the new state, which is checked on the screen and in the sandbox.
      faults.lose[paths.cancelAutoRenew] = 1;
      await press('Cancel auto renew');
      await answer('Yes');
      await page.getByText('None', { exact: true }).waitFor();
      assert.equal(agreements()[0].autoRenew, false);

      await cancelButton.click();
      await press('Select Reason');
      await press('Health');
      // The fee shown here is the one charged at the end: $25.00 is 2500 cents.
      await page.getByText('$25.00').waitFor();
      const confirm = async () => {
        await cancelButton.click();
        await answer('Yes');
      };
      // Declines the first attempt only. The charges must still be empty afterwards, so the
      // attempts below start without a payment.
      faults.refuse[paths.cancelService] = { status: 406, message: 'Your card was declined.', times: 1 };
      await confirm();
      await page.getByText('Your card was declined.').waitFor();
      await answer('OK');
      assert.deepEqual(charges, []);

      // If the club's list can't be loaded, the member is asked. A missing list doesn't mean that the service has ended.
      const list = (url: URL) => url.pathname.endsWith(paths.getPurchased);
      // Answers in place of the server with a null list, which is different from an empty one.
      await page.route(list, (route) => route.fulfill({ json: { recurringServices: null } }));
      await confirm();
      await page.getByText(strings.xolShopStrings.noRecord).waitFor();
      await answer('Cancel');
      // The route is removed by the same function that registered it; another function with equal
      // code wouldn't match.
      await page.unroute(list);

      // The service is ended and the fee taken, but the app doesn't hear of it. A blind second
      // attempt would add another entry to the charges, so exactly one is expected.
      faults.lose[paths.cancelService] = 1;
      await confirm();
      await page.getByText('Cancellation Confirmed').waitFor();
      await answer('OK');
      assert.deepEqual(charges, [
        { accountInfoId: 'A4201', cents: 2500, name: 'Cancellation of Two trainings a week' },
      ]);
      // The list has to be back before the absence of the ended service says anything.
      await page.getByText('Recovery').waitFor();
      await until(async () => (await page.getByText('Two trainings a week').count()) === 0);
      assert.equal(agreements().length, 11);
    }));
}

test('a card that was just added pays the fee, also on a slow connection', () =>
  journey(async (phone) => {
    const { page, open, sandbox } = phone;
    const { business, faults } = sandbox;
    await open('robinAtClub&look=classic');
    await untilQuiet(phone);
    const { id } = business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
    const { charges, methods } = business.clubMembers[id];
    await skipHints(page, id);
    const press = (text: string) => page.getByText(text, { exact: true }).last().click();
    const cancelButton = page.getByRole('button', { name: 'CANCEL RECURRING SERVICE' }).last();
    await send(page, navigateTo('ListRecurringServicesScreen'));
    await press('Two trainings a week');
    await cancelButton.click();
    await press('Select Reason');
    await press('Health');

    await press('Add Payment Method');
    // Hovering waits until the frame is visible and no longer moves, so the fields are filled in a
    // settled form.
    await page.locator('iframe').hover();
    const card = { first: 'Robin', last: 'Vale', number: '5500 0000 0000 0004', month: '04', year: '2040' };
    const payPage = page.frameLocator('iframe');
    // The keys of card are the name attributes of the fields, so the object fills the form without
    // a list of selectors.
    for (const [name, text] of Object.entries(card)) await payPage.locator(`[name=${name}]`).fill(text);
    let answer = () => {};
    const isAnswered = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // Has to be set before saving, because the app then requests the payment methods again. While
    // they are held back, the form is closed but the new card isn't known yet.
    faults.hold = { [paymentInfoPaths.getPaymentMethods]: isAnswered };
    await payPage.getByRole('button', { name: 'Save' }).click();
    await page.locator('iframe').waitFor({ state: 'detached' });
    // The old card is still selected, so nothing can be paid.
    await assert.rejects(cancelButton.click({ timeout: 2000 }));
    answer();
    // The new card is recognised by its last four digits, here 0004 from 5500 0000 0000 0004. Only
    // then may the fee be paid.
    await page.getByRole('button').filter({ hasText: '0004' }).waitFor();
    await cancelButton.click();
    await page.getByRole('button', { name: 'Yes', exact: true }).click();
    await page.getByText('Cancellation Confirmed').waitFor();
    const added = methods.find(({ creditCardInfo }) => creditCardInfo?.creditCardAccountNumberLastFour === '0004');
    // Expects exactly one charge, on the added card. A charge on the old card or a second one
    // would make the lists differ.
    assert.deepEqual(
      charges.map(({ accountInfoId }) => accountInfoId),
      [added?.accountInfoId],
    );
  }));

mainWay('a member with a debt to the club pays before cancelling', () =>
  journey(async (phone) => {
    const { page, open } = phone;
    await open('clubClient&look=classic');
    await untilQuiet(phone);
    await send(page, navigateTo('ListRecurringServicesScreen'));
    await page.getByRole('button').filter({ hasText: 'training' }).last().click();
    await page.getByText('Member charges past due').waitFor();
    const cancel = page.getByRole('button', { name: 'CANCEL RECURRING SERVICE' });
    // The first attempt ends in a refusal because charges are past due. After the payment, the
    // same button leads on to the reason, which shows that the debt was the only obstacle.
    await cancel.click();
    await page.getByText('Unable to cancel').waitFor();
    await page.getByRole('button', { name: 'OK' }).click();
    await page.getByText('MAKE A PAYMENT').click();
    await page.getByText('PAY NOW', { exact: true }).click();
    await cancel.click();
    await page.getByText('Reason for Cancellation').waitFor();
  }),
);
