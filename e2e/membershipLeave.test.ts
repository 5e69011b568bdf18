/*
 * Drives a member's whole exit from a membership through the browser, once per look: freeze,
 * unfreeze, then cancel with a fee. The steps build on each other, since one sandbox member
 * carries its state from one step to the next. After each step the test waits for the app's own
 * store to show the change and, for both freeze steps and the final charge, compares the sandbox's
 * records too. Faults set just before a press make the sandbox lose a response or refuse a
 * request, so the screens must recover without charging twice.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { membershipPaths as paths } from '@/feature/purchases/membership/paths';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { closeBrowser, journey, send, until, untilQuiet } from './journey';

after(closeBrowser);

for (const look of ['classic', 'redesigned']) {
  test(`a member freezes the membership, ends the freeze and cancels, in the ${look} look`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const { business, faults } = sandbox;
      await open(`robinAtClub&look=${look}`);
      await untilQuiet(phone);
      // assert.fail() never returns, so a missing account stops the test here and id is known to
      // exist below.
      const { id } = business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
      const member = business.clubMembers[id];
      // The fee is in cents: 7500 appears on the screen as "$ 75.00" and must be charged as 7500
      // at the end.
      member.cancelFee = 7500;
      const isRedesigned = look === 'redesigned';
      const overview = isRedesigned ? 'MembershipScreenReimagine' : 'MembershipScreen';
      await send(page, navigateTo(overview));
      const press = (text: string) => page.getByText(text, { exact: true }).click();
      const choose = async (entry: string, redesigned: string) => {
        await (isRedesigned ? page.getByText('Manage') : page.getByLabel('More', { exact: true }).last()).click();
        await press(isRedesigned ? redesigned : entry);
      };
      const answer = (name: string) => page.getByRole('button', { name, exact: true }).click();
      // isSo runs in the test, on a copy of the membership fetched from the page. Its source text
      // serves as the message, so a timeout tells which condition wasn't met.
      const inApp = (isSo: (membership: any) => boolean) =>
        until(async () => isSo(await page.evaluate(() => quillmoorStore.getState().membership.data)), `${isSo}`);

      // The redesigned look has no separate entry for freezing. There the way leads through
      // "Cancel plan", where the member chooses between cancelling and freezing.
      await choose('Freeze membership', 'Cancel plan');
      if (isRedesigned) await press('FREEZE PLAN');
      await press('Reason');
      await press('Holiday');
      await press('Number of months');
      await press('6 months');
      await press('NEXT');
      // One response to the freeze is lost, yet the member must still see the success message.
      faults.lose[paths.freeze] = 1;
      await press('CONFIRM FREEZE');
      await page.getByText('Your membership has been frozen').waitFor();
      await answer('OK');
      await inApp(({ isFrozen }) => isFrozen === true);
      assert.equal(member.details.isFrozen, true);
      assert.equal(await page.getByText('Cancel or freeze?').count(), 0);

      await choose('Unfreeze membership', 'Unfreeze plan');
      await press('UNFREEZE');
      await inApp(({ isFrozen }) => !isFrozen);
      assert.equal(member.details.isFrozen, false);

      await choose('Cancel membership', 'Cancel plan');
      if (isRedesigned) await press('Cancel plan');
      await page.getByText('$ 75.00').click();
      await page.getByText('Cancellation fee').waitFor();
      await press('CANCEL MEMBERSHIP');
      await page.getByText('Please select a reason.').waitFor();
      await press('Select a reason');
      await press('Health');
      // If changed payment methods can't be loaded, a member who wants to pay must load them before cancelling.
      faults.refuse[paymentInfoPaths.getPaymentMethods] = { status: 500 };
      // The refused request brings up a message, which has to be answered before the form can be
      // pressed again.
      await send(page, getXOLPaymentMethods());
      await answer('OK');
      await press('Pay now with this card');
      // Paying by card stays blocked while the methods couldn't be loaded. The fault must be
      // removed before "Try again", or the button would remain disabled.
      assert.ok(await page.getByRole('button', { name: 'CANCEL MEMBERSHIP', exact: true }).isDisabled());
      delete faults.refuse[paymentInfoPaths.getPaymentMethods];
      await press('Try again');
      faults.lose[paths.cancel] = 1;
      await press('CANCEL MEMBERSHIP');
      await answer('Confirm');
      await page.getByText('Your membership has been canceled').waitFor();
      assert.equal(await page.getByText('Please contact your club to pay').count(), 0);
      await answer('OK');
      await inApp(({ membershipStatus }) => membershipStatus === 'PendingCancellation');
      // A single entry proves that the lost response didn't lead to a second charge.
      assert.deepEqual(member.charges, [{ accountInfoId: 'A4201', cents: 7500, name: 'Cancellation' }]);
      for (const title of ['Cancel membership', 'Cancel or freeze?']) {
        assert.equal(await page.getByText(title, { exact: true }).count(), 0);
      }
    }));
}
