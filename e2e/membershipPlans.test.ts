/*
 * Checks how plans are chosen and paid for, and where the app leads afterwards. The main test goes
 * through promo code, terms and card selection in both looks and loses the checkout's response.
 * The second holds a checkout open while the member moves to another screen, and the third covers
 * people who can't simply pick a plan: a debtor and a guest whose trial is over. A recurring
 * concern is that going back must not return to an outdated list or a paid checkout.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { checkoutMembershipPlan, getMembership } from '@/feature/purchases/membership/actions';
import { membershipPaths as paths } from '@/feature/purchases/membership/paths';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { setProspectExpirationStatus } from '@/feature/signIn/prospectSignUp/actions';
import { card } from '../sandbox/seed/clubMembers';
import { closeBrowser, journey, mainWay, send, textFrame, until, untilQuiet } from './journey';

after(closeBrowser);

const looks = {
  classic: { overview: 'MembershipScreen', plans: 'ShowMembershipPlansScreen' },
  redesigned: { overview: 'MembershipScreenReimagine', plans: 'ShowMembershipPlanScreenReimagine' },
} as const;

/**
 * Opens a policy, accepts it and waits until its button is gone, since the next policy has a
 * button with the same text. The terms can be confirmed after scrolling to their end, hence the
 * scroll to the last paragraph. Other policies are confirmed without it.
 */
const agreeTo = async (page: Page, policy: string) => {
  const confirm = page.getByText('CONFIRM', { exact: true });
  await page.getByText(policy, { exact: true }).click();
  await confirm.waitFor();
  const text = textFrame(page).locator('p').last();
  if (policy.startsWith('Terms')) await text.scrollIntoViewIfNeeded();
  await until(() => confirm.isEnabled());
  await confirm.click();
  await confirm.waitFor({ state: 'hidden' });
};

for (const [look, { plans }] of Object.entries(looks)) {
  mainWay(`a member changes the plan and pays once, in the ${look} look, although the response is lost`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const { business, faults } = sandbox;
      await open(`robinAtClub&look=${look}`);
      await untilQuiet(phone);
      const { id } = business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
      const member = business.clubMembers[id];
      const { methods } = member;
      // The cards are taken away first, so that the checkout has to ask for one, and are put back
      // later from methods.
      member.methods = [];
      // Open the plans in the same way as after a class without sessions, without the membership screen below.
      await send(page, getMembership(), getXOLPaymentMethods(), navigateTo(plans));

      // With a promo code, the list shows only its plans. Without the code they disappear.
      await page.getByLabel('Enter Promo Code').fill('spring');
      await page.getByText('APPLY').click();
      await page.getByText('Spring Gold').waitFor();
      assert.equal(await page.getByText('Harbour Gold').count(), 0);
      await page.getByLabel('Remove').click();
      // Waiting for a regular plan first shows that the list has been replaced. Only then does the
      // absence of "Spring Gold" mean anything, because count() doesn't wait.
      await page.getByText('Harbour Gold').waitFor();
      await page.getByText('Student', { exact: true }).scrollIntoViewIfNeeded();
      await page.getByText('Swimmers').waitFor();
      assert.equal(await page.getByText('Spring Gold').count(), 0);

      await page
        .getByTestId(/Harbour Gold.*button/i)
        .first()
        .click();
      const pay = page.getByText('PAY', { exact: true });
      await pay.click();
      await page.getByText('You have to select a payment method.').waitFor();
      // The payment method may be outside the visible area, so the message is shown beside the button. In the classic look, it
      // appears after the terms have been accepted.
      if (look === 'classic') await page.getByText('Agree to the terms before you pay.').waitFor();
      else await page.getByText('Add a card for what is due today.').waitFor();
      await agreeTo(page, 'Terms & Conditions');
      await agreeTo(page, 'Auto Renew');
      await page.getByText('Add a card for what is due today.').waitFor();
      // The member's default card for both payments is preselected.
      member.methods = methods;
      await send(page, getXOLPaymentMethods());
      // The card ending in 1117 must appear on two buttons, one for what is due today and one for
      // the later dues.
      await until(async () => (await page.getByRole('button').filter({ hasText: '1117' }).count()) === 2);

      faults.lose[paths.checkoutPlan] = 1;
      await pay.click();
      await page.getByRole('button', { name: 'Confirm' }).click();
      // The response is lost, so the new plan can reach the store only if the app finds out by
      // itself that the checkout went through.
      await until(() =>
        page.evaluate(() => quillmoorStore.getState().membership.data?.membershipType === 'Harbour Gold'),
      );
      // $49.00 is charged once, as 4900 cents.
      assert.deepEqual(member.charges, [{ accountInfoId: 'A4201', cents: 4900, name: 'Harbour Gold' }]);
      await pay.waitFor({ state: 'hidden' });
      await page.goBack();
      // count() looks at once, so a screen that returned after a short transition would be missed
      // without this pause.
      await page.waitForTimeout(500);
      assert.equal(await pay.count(), 0, 'back in a checkout that is paid');
      assert.equal(await page.getByText('SELECT PLAN').count(), 0, 'back among the plans of before');
    }),
  );
}

test("a member who has paid for another plan sees a confirmation, and going back doesn't return to the plans", () =>
  journey(async (phone) => {
    const { page, open, sandbox } = phone;
    const { id } = sandbox.business.accounts.find(({ key }) => key === 'robinAtClub') ?? assert.fail();
    // A second card lets the test tell the two payment methods of a checkout apart.
    sandbox.business.clubMembers[id].methods.push(card('A4202', 'Visa', ['Robin', 'Vale'], '2222', 12));
    await open('robinAtClub&look=classic');
    await untilQuiet(phone);
    const { overview, plans } = looks.classic;
    const choose = (plan: RegExp) => page.getByTestId(plan).first().click();
    // The overview is opened before the plans, so there is a screen below them to which going back
    // could lead.
    await send(page, getMembership(), navigateTo(overview), navigateTo(plans));
    await choose(/Harbour Gold.*button/i);
    await page.getByText('PAY', { exact: true }).waitFor();
    let confirm = () => {};
    // The checkout hangs until confirm() is called. The promise runs its function immediately, so
    // confirm already holds resolve by the time it is needed.
    sandbox.faults.hold = {
      [paths.checkoutPlan]: new Promise<void>((resolve) => {
        confirm = resolve;
      }),
    };
    // The plan's id is looked up in the store by name. If the plan were missing, the empty
    // fallback below would be sent.
    const planId = await page.evaluate(
      () => quillmoorStore.getState().membership.membershipPlans.find((one) => one.planName === 'Harbour Gold')?.planId,
    );
    // The checkout is sent directly and the member leaves for another screen at once, so the
    // answer arrives away from the plans. The dues go to A4202, the card ending in 2222, and
    // today's payment to A4201.
    await send(page, checkoutMembershipPlan(planId ?? '', 'A4202', 'A4201'), navigateTo('Units'));
    await page.getByRole('radio').first().waitFor();
    confirm();
    await page.getByRole('alertdialog').getByText('Harbour Gold').waitFor();
    await page.getByRole('button', { name: 'OK' }).click();
    await page.goBack();
    await page.getByRole('radio').first().waitFor({ state: 'detached' });
    // After leaving the other screen, neither the list nor the checkout may be waiting underneath.
    for (const offer of ['SELECT PLAN', 'PAY']) assert.equal(await page.getByText(offer, { exact: true }).count(), 0);

    // The payment method for the dues is also preselected for the next plan.
    await send(page, navigateTo(plans));
    await choose(/Harbour Plus.*button/i);
    await page.getByRole('button').filter({ hasText: '2222' }).waitFor();
  }));

test('a member with a debt must pay it first, and a guest whose trial has ended can join or sign out', () =>
  journey(async (phone) => {
    await phone.open('clubClient');
    await untilQuiet(phone);
    // Takes the page as a parameter because the member and the guest each have their own.
    const openPlans = async (page: Page) => {
      await send(page, navigateTo(looks.redesigned.plans));
      await page.getByText('Harbour Gold').waitFor();
    };
    const { page } = phone;
    await send(page, getMembership());
    await openPlans(page);
    // Choosing a plan with a debt open brings up the dues instead of a checkout, and "Pay" leads
    // away from the plans.
    await page.getByText('SELECT PLAN').first().click();
    await page.getByText('Outstanding dues').waitFor();
    await page.getByRole('button', { name: 'Pay' }).click();
    await page.getByText('SELECT PLAN').first().waitFor({ state: 'hidden' });

    const guest = await phone.join('prospect');
    await untilQuiet(phone);
    // The end of the trial is set by an action in the guest's app, so the test needn't depend on
    // dates.
    await send(guest, setProspectExpirationStatus(true));
    await openPlans(guest);
    const isOver = guest.getByText('Your trial period is over');
    const answer = (name: string) => guest.getByRole('button', { name, exact: true }).click();
    await answer('Join');
    // Both ways back, the browser's and the header's button, must bring the notice up again.
    // Otherwise a guest could get past it by joining and then going back.
    await guest.goBack();
    await isOver.waitFor();
    await answer('Join');
    await guest.getByLabel('Back').click();
    // Declining isn't final: the guest is offered to log out, but can still join from there.
    await answer('Cancel');
    await guest.getByText('Log out').waitFor();
    await answer('Join');
    await isOver.waitFor({ state: 'hidden' });
    // A guest has no membership yet, so no invoice amount may appear beside the plans.
    assert.equal(await guest.getByText('Next invoice amount').count(), 0);
    await guest.getByText('SELECT PLAN').first().click();
    await guest.getByText('SELECT PLAN').first().waitFor({ state: 'hidden' });
  }));
