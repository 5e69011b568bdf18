// About: digitalPasses, makePayment, membership, paymentInfo

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { sleep } from './comeBack';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { scan } from './scanner';

after(closeBrowser);

/**
 * Returns the member's record in the sandbox itself. Tests read new charges from it, and changes
 * to it count as changes made by the club.
 */
const enter = async (phone: Journey, account: keyof typeof people, look: string) => {
  const { page, open, sandbox } = phone;
  const { id } = people[account].profile;
  // The phone's clock is two hours ahead of the club's.
  await page.clock.install({ time: dayjs().add(2, 'hour').toDate() });
  // The look is added to the account as a further parameter of the address.
  await open(`${account}&look=${look}`);
  await untilHome(page);
  await skipHints(page, id);
  await untilQuiet(phone);
  return sandbox.business.clubMembers[id];
};

const overdue = (page: Page) => page.getByText('Membership overdue');
const card = (page: Page, lastFour: string) => page.getByRole('radio').filter({ hasText: lastFour });

test('a member pays with a new card, can enter the club that evening, and later pays with the newly selected method', () =>
  journey(async (phone) => {
    const { page } = phone;
    const member = await enter(phone, 'clubClient', 'redesigned');
    // Going back to the top first makes the result independent of the screens that were open
    // before.
    const toPass = () => send(page, popToTop(), navigateTo('DigitalPasses'));
    await toPass();
    // The time is the third part of the scanned code. It is undefined as long as nothing can be
    // scanned, so the wait below goes on.
    const readTime = async () => (await scan(page))[0]?.split('/')[2];
    await until(readTime, 'the pass scans');
    // The difference is cut to whole minutes, so 0 means less than a minute. A pass that used the
    // phone's clock would be about 120 minutes off.
    const isOff = dayjs.utc(await readTime(), 'MMDDYYYY-HHmmss').diff(dayjs(), 'minute');
    assert.equal(isOff, 0);

    await overdue(page).waitFor();
    await page.getByText('PAY NOW').click();
    // The amount is filled in after loading. Wait for it before leaving for the new card.
    await until(async () => (await page.getByLabel('Confirm payment amount').inputValue()) === '$49.99');
    await page.getByText('Add payment method').click();
    // Hovering waits until the frame is visible and no longer moves, so the fields aren't filled
    // during an animation.
    await page.locator('iframe').hover();
    const entries = { first: 'Mia', last: 'Lindholm', number: '5500 0000 0000 0004', month: '04', year: '2040' };
    const payPage = page.frameLocator('iframe');
    for (const [name, text] of Object.entries(entries)) await payPage.locator(`[name=${name}]`).fill(text);
    await payPage.getByRole('button', { name: 'Save' }).click();
    await page.locator('iframe').waitFor({ state: 'detached' });
    await page.getByText('MAKE PAYMENT', { exact: true }).click();
    await page.getByText('Payment successful').waitFor();
    const added = member.methods.at(-1);
    assert.equal(added?.creditCardInfo?.creditCardAccountNumberLastFour, '0004');
    // The list must contain exactly one charge, made with the card that was just added.
    assert.deepEqual(
      member.charges.map(({ accountInfoId }) => accountInfoId),
      [added.accountInfoId],
    );

    // The club's own record is updated only on the next day.
    await toPass();
    // The debt could also be missing because the data is still loading. So all requests have to
    // finish before the count.
    await untilQuiet(phone);
    assert.equal(await overdue(page).count(), 0);

    const toPlan = async () => {
      await send(page, popToTop(), navigateTo('ShowMembershipPlanScreenReimagine'));
      await page
        .getByTestId(/One year.*button/i)
        .first()
        .click();
    };
    await toPlan();
    await page.getByRole('button', { name: /4242/ }).click();
    await card(page, '5454').click();
    await page.getByRole('button', { name: /5454/ }).waitFor();
    // After this pause, the plan screen offers the card ending in 4242 again. The choice of 5454
    // above was not kept.
    await sleep(page, 1);
    await toPlan();
    await page.getByRole('button', { name: /4242/ }).waitFor();

    // Open the screen in the same way as a notification.
    const opened = { accountInfoId: 'A2102', paymentFailed: true };
    await send(page, popToTop(), navigateTo('PaymentMethodInfoXOL', opened, 'A2102'));
    const failed = page.getByText('We tried processing your payment and it failed.');
    await failed.waitFor();
    await page.getByRole('checkbox', { name: 'Membership' }).click();
    // Wait for the checked state before the next step, so that the change has taken effect.
    await page.getByRole('checkbox', { name: 'Membership', checked: true }).waitFor();
    await page.getByLabel('More options').click();
    await page.getByText('Update expiration date').click();
    await page.getByLabel('Month').fill('11');
    await page.getByLabel('Year').fill('2041');
    await page.getByText('SAVE').click();
    await page.getByText('EXP 11/2041').waitFor();
    // The message about the failed payment has to go once the new expiration date is saved.
    await failed.waitFor({ state: 'detached' });
    await send(page, popToTop(), navigateTo('MakePaymentReimagine'));
    await card(page, '5454')
      .and(page.getByRole('radio', { checked: true }))
      .waitFor();
  }));

test('a member can read loaded data offline, and paying shows that there is no connection', () =>
  journey(async (phone) => {
    const { context, sandbox } = phone;
    // Replaced after the app is killed. The helpers below read this variable at each call, so they
    // then use the new page.
    let { page } = phone;
    await enter(phone, 'clubClient', 'redesigned');
    const see = async (name: RouteName, text: string) => {
      await send(page, popToTop(), navigateTo(name));
      // Screens further down may still be in the document with the same text, so only visible
      // matches count.
      await page.getByText(text).filter({ visible: true }).first().waitFor();
      assert.equal(await page.getByRole('alertdialog').count(), 0);
    };
    const seeAll = async () => {
      await see('PaymentInfoReimagined', '•••• 5454');
      await see('PaymentHistoryReimagined', 'Monthly membership dues');
      await see('SessionBalanceReimagine', 'Master trainer');
      await see('MembershipScreenReimagine', 'Harbour Plus');
    };
    const seeServices = async () => {
      await see('ShopServicesScreenReimagine', 'Two trainings a week');
      await see('ListRecurringServicesScreen', 'One training a week');
      await page.getByText('One training a week').click();
      await page.getByText('Purchase on').waitFor();
    };
    await seeServices();
    await seeAll();
    // Everything has to be loaded completely before the sandbox goes down, since the later visits
    // rely on it.
    await untilQuiet(phone);

    sandbox.faults.down = true;
    await seeServices();
    await seeAll();
    // Killing the app earlier could lose data that wasn't written to storage yet.
    await untilStored(page);
    page = await kill(page, context);
    await page.goto(sandbox.url);
    await untilHome(page);
    await seeAll();
    // Until here only the sandbox was down. Now the browser itself has no network, which leads to
    // the message about the connection.
    await context.setOffline(true);
    await page.getByText('MAKE A PAYMENT').click();
    await page.getByText('MAKE PAYMENT', { exact: true }).click();
    await page.getByText(strings.dialogs.errorNoConnection).waitFor();
    // The failed attempt must not leave a charge in the club's records.
    assert.deepEqual(sandbox.business.clubMembers[people.clubClient.profile.id].charges, []);
  }));

test('after a payment at the front desk, the home screen of the light version no longer shows the debt', () =>
  journey(async (phone) => {
    const { page } = phone;
    const member = await enter(phone, 'lightAppClient', 'classic');
    // See the debt first, or its absence at the end would prove nothing.
    await overdue(page).waitFor();
    // Pays the debt only in the sandbox. The app gets no message about it and has to find out when
    // it wakes up.
    member.invoices = [];
    await sleep(page, 3);
    await overdue(page).waitFor({ state: 'detached' });
  }));
