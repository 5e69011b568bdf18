// About: membership, makePayment, paymentInfo

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { membershipPaths } from '@/feature/purchases/membership/paths';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { closeBrowser, journey, rest, send, skipHints, until, untilQuiet } from './journey';

after(closeBrowser);

test('going back before the club has responded pays nothing, and the late response opens no screen', () =>
  journey(async (phone) => {
    const { page, open, sandbox } = phone;
    await open('robinAtClub&look=classic');
    await untilQuiet(phone);
    const { id } = sandbox.business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
    await skipHints(page, id);
    const press = (name: string) => page.getByText(name, { exact: true }).last().click();
    /** Presses, goes back and opens another screen. Only then the response arrives. */
    const leaveAfter = async (path: string, press: () => Promise<void>) => {
      // A promise runs its function at once, so `answer` is already the real resolver when the
      // path is put on hold.
      let answer = () => {};
      const isAnswered = new Promise<void>((resolve) => {
        answer = resolve;
      });
      sandbox.faults.hold = { [path]: isAnswered };
      await press();
      await rest(page, 300);
      await page.getByRole('button', { name: 'Back' }).last().click();
      await send(page, navigateTo('Units'));
      await page.getByRole('radio').first().waitFor();
      // The count is taken before the response is released. Otherwise, the new entry could already
      // be included, and the wait for a longer list would not end.
      const { length } = sandbox.requests;
      answer();
      await until(() => sandbox.requests.length > length);
      // A late response needs time to open a screen. Without this pause, the check of the heading
      // could pass too early.
      await rest(page, 1000);
      sandbox.faults.hold = {};
      assert.ok(await page.getByRole('heading', { name: 'Units', exact: true }).isVisible());
    };

    await send(page, navigateTo('MembershipScreen'), navigateTo('MakePayment'));
    const amount = page.getByLabel('Confirm payment amount');
    // The button counts only once the amount is loaded: while the field shows $0.00, the wait goes
    // on without looking at the button.
    await until(async () => (await amount.inputValue()) !== '$0.00' && page.getByText('PAY NOW').isEnabled());
    await leaveAfter(membershipPaths.getMembership, () => press('PAY NOW'));
    // Checks the sandbox too, because a payment could go through without any sign on the screen.
    assert.deepEqual(sandbox.business.clubMembers[id].charges, []);

    // The previous case ends on the Units screen, so each further case goes back to the top first.
    await send(page, popToTop(), navigateTo('MembershipScreen'));
    await leaveAfter(membershipPaths.getFreezeDetails, async () => {
      await page.getByLabel('More', { exact: true }).last().click();
      await press('Freeze membership');
    });

    await send(page, popToTop(), navigateTo('PaymentInfoXOL'));
    await leaveAfter(paymentInfoPaths.getPayPageUrl, () => press('ADD PAYMENT METHOD'));
  }));
