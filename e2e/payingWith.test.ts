// About: paymentInfo, membership

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { getMembership } from '@/feature/purchases/membership/actions';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { card } from '../sandbox/seed/clubMembers';
import { closeBrowser, journey, rest, send, skipHints, until, untilQuiet } from './journey';

// Checks which payment method a purchase starts with, and what happens when none fits, loading
// fails or the membership is frozen. The tests change the club member in the sandbox, enter the
// payment screen anew and compare what it shows with the methods' last four digits. Charges
// recorded in the sandbox tell whether something was really paid. Membership data is loaded by
// sending an action before the steps that depend on it.
after(closeBrowser);

for (const look of ['classic', 'redesigned']) {
  test(`each payment preselects the membership's payment method, or says what is missing, in the ${look} look`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const isClassic = look === 'classic';
      // The failing assertion stops the test if the account is missing, and lets the type of id
      // exclude undefined.
      const { id } = sandbox.business.accounts.find(({ key }) => key === 'clubClient') ?? assert.fail();
      const member = sandbox.business.clubMembers[id];
      // Picks by position and skips the third method, so the order of the seeded methods matters:
      // 4242, 5454, the skipped one, then the bank account 0199.
      const [visa, masterCard, , account] = member.methods;
      visa.paymentSlots = ['ClubBilling'];
      masterCard.paymentSlots = ['CardOnFile'];
      await open(`clubClient&look=${look}`);
      await untilQuiet(phone);
      await skipHints(page, id);
      await send(page, getMembership());
      if (!isClassic) await page.getByText('Got it!').click();
      const button = (name: string) => page.getByRole('button', { name, exact: true }).last();
      // Going back to the top first means the screen is entered anew, so a selection made on the
      // previous visit doesn't count as a preselection.
      const toDues = () => send(page, popToTop(), navigateTo(isClassic ? 'MakePayment' : 'MakePaymentReimagine'));
      const toPackage = async () => {
        await send(page, popToTop());
        await page.getByRole('button', { name: 'Train with somebody who knows you' }).click();
        await page.getByRole('tab', { name: /packages/i }).click();
        await page
          .getByRole('group', { name: 'Personal training, 8 sessions', exact: true })
          .getByRole('button')
          .click();
      };

      await toDues();
      await page.getByRole('radio', { name: /4242/, checked: true }).waitFor();

      await toPackage();
      // The button shows the current method and opens the list. Waiting for a button with 0199
      // makes sure that the choice has arrived before PAY NOW is pressed.
      await page.getByRole('button', { name: /4242/ }).click();
      await page.getByRole('radio', { name: /0199/ }).click();
      await page.getByRole('button', { name: /0199/ }).waitFor();
      await button('PAY NOW').click();
      await page.getByText('Thank you for your purchase').waitFor();
      // Comparing the whole list checks two things: the chosen account was charged instead of the
      // preselected card, and it was charged only once.
      assert.deepEqual(
        member.charges.map(({ accountInfoId }) => accountInfoId),
        [account.accountInfoId],
      );

      // The next payment preselects the newly assigned method.
      await toPackage();
      // The package starts with 4242 again although 0199 paid for the previous one, so a single
      // purchase doesn't change the preselection.
      await page.getByRole('button', { name: /4242/ }).waitFor();
      await toDues();
      await page.getByRole('radio', { name: /5454/ }).click();
      await page.getByRole('radio', { name: /5454/, checked: true }).waitFor();
      // 5454 was selected but nothing was paid, so entering the screen again has to bring back
      // 4242.
      await toDues();
      await page.getByRole('radio', { name: /4242/, checked: true }).waitFor();

      // With only the bank account left, dues can't be paid. The app isn't told about the change,
      // so the screen has to load the methods when it is entered.
      member.methods = [account];
      await toDues();
      await page.getByText('Only credit cards are accepted here.').waitFor();
      // A locator looks for its button at each use, so this one stays valid after toDues has
      // entered the screen again.
      const pay = button(isClassic ? 'PAY NOW' : 'MAKE PAYMENT');
      assert.ok(await pay.isDisabled());

      // A payment for a whole year can be made in advance. If nothing is due, the button says what is missing.
      Object.assign(member, { methods: [visa], invoices: [] });
      member.details.nextPayment = 6000;
      await toDues();
      // The amount is filled in from the next payment, as no invoice is left: 6000 becomes
      // "$6,000.00". It is polled because the field can be there before its value.
      await until(async () => (await page.getByLabel('Confirm payment amount').inputValue()) === '$6,000.00');
      await until(() => pay.isEnabled());
      member.details.nextPayment = undefined;
      await toDues();
      await page.getByText('Please enter an amount').waitFor();
    }));
}

test('repeated taps on "Try again" load the payment methods and pay nothing', () =>
  journey(async (phone) => {
    const { page, open, sandbox } = phone;
    const { id } = sandbox.business.accounts.find(({ key }) => key === 'clubClient') ?? assert.fail();
    // Without a number of times the refusal lasts until it is deleted below, so the payment
    // methods can't load before the first tap.
    sandbox.faults.refuse[paymentInfoPaths.getPaymentMethods] = { status: 500 };
    await open('clubClient&look=classic');
    await untilQuiet(phone);
    await skipHints(page, id);
    await page.getByRole('button', { name: 'Train with somebody who knows you' }).click();
    await page.getByRole('tab', { name: /packages/i }).click();
    await page.getByRole('group', { name: 'Personal training, 8 sessions', exact: true }).getByRole('button').click();
    const retry = page.getByText('Try again', { exact: true });
    await retry.waitFor();
    await rest(page, 500);
    // The position is kept because the button disappears once loading succeeds. Later taps then
    // land on whatever has taken its place, which a click on the locator wouldn't do.
    const { x, y } = (await retry.boundingBox()) ?? assert.fail();
    delete sandbox.faults.refuse[paymentInfoPaths.getPaymentMethods];
    // Five taps with pauses of 250 ms take a little over a second, so some can come during loading
    // and some after it.
    for (let taps = 0; taps < 5; taps++) {
      await page.mouse.click(x + 10, y + 10);
      await rest(page, 250);
    }
    await page.getByText(/4242/).first().waitFor();
    // A payment set off by a late tap would still be on its way, so the charges are read only once
    // the app is quiet.
    await untilQuiet(phone);
    assert.deepEqual(sandbox.business.clubMembers[id].charges, []);
  }));

test("the current plan can't be bought again, and a frozen member goes directly to the fee for cancelling", () =>
  journey(async (phone) => {
    const { page, open, sandbox } = phone;
    const { id } = sandbox.business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
    const { details, methods } = sandbox.business.clubMembers[id];
    // Gives the member a second card to switch to. It is added before the app opens, so it is
    // there when the methods are loaded.
    methods.push(card('A4202', 'Visa', ['Robin', 'Vale'], '2222', 12));
    await open('robinAtClub&look=redesigned');
    await untilQuiet(phone);
    await send(page, getMembership(), getXOLPaymentMethods(), navigateTo('ShowMembershipPlanScreenReimagine'));
    await page.getByTestId(/Harbour Plus.*button/i).waitFor();
    // The count doesn't wait, so the wait for another plan above is needed: on a list that hasn't
    // rendered yet, zero would prove nothing.
    assert.equal(await page.getByTestId(/Harbour Basic.*button/i).count(), 0);
    await page.getByText('CURRENT MEMBERSHIP TYPE').waitFor();

    // A payment method that was selected but not used isn't preselected for the next plan.
    const method = (lastFour: string) => page.getByRole('button').filter({ hasText: lastFour });
    const goToCheckout = () =>
      page
        .getByTestId(/Harbour Gold.*button/i)
        .first()
        .click();
    await goToCheckout();
    await method('1117').first().click();
    await page.getByRole('radio').filter({ hasText: '2222' }).click();
    await method('2222').waitFor();
    // Leaves the checkout without paying, which should drop the selection of 2222.
    await send(page, popToTop(), navigateTo('ShowMembershipPlanScreenReimagine'));
    await goToCheckout();
    await method('1117').first().waitFor();
    assert.equal(await method('2222').count(), 0);

    details.isFrozen = true;
    await send(page, popToTop(), navigateTo('MembershipScreenReimagine'), getMembership());
    // Runs in the browser and reads the app's store. Pressing Manage before the reloaded
    // membership has arrived would still use the one that isn't frozen.
    await until(() => page.evaluate(() => quillmoorStore.getState().membership.data?.isFrozen));
    await page.getByText('Manage').click();
    await page.getByText('Cancel plan', { exact: true }).click();
    await page.getByText('Select a reason').waitFor();
  }));
