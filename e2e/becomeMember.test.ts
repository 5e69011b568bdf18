// About: convertProspect

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { enterAnswers } from '@/feature/purchases/convertProspect/actions';
import { convertProspectPaths as paths } from '@/feature/purchases/convertProspect/paths';
import {
  closeBrowser,
  isAndroid,
  journey,
  kill,
  mainWay,
  readToEnd,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const PAUL = people.prospect.profile.id;

const agreeTo = async (page: Page, policy: string) => {
  const confirm = page.getByText('CONFIRM', { exact: true });
  await page.getByText(policy, { exact: true }).click();
  await confirm.waitFor();
  if (policy.startsWith('Terms')) await readToEnd(page);
  await until(() => confirm.isEnabled());
  await confirm.click();
  await confirm.waitFor({ state: 'hidden' });
};

/** Enters a payment method on the club's pay page. */
const enterMethod = async (page: Page, entry: string, kind: 'Card' | 'Bank account') => {
  await page.getByText(entry, { exact: true }).last().click();
  const form = page.frameLocator('iframe');
  await form.getByLabel('First name').fill('Paul');
  await form.getByLabel('Last name').fill('Duarte');
  if (kind === 'Card') {
    assert.equal(await form.getByLabel('Bank account').isVisible(), false);
    await form.getByLabel('Card number').fill('4000 1234 5678 4242');
    await form.getByLabel('Month').fill('09');
    await form.getByLabel('Year').fill('2039');
  } else {
    await form.getByLabel(kind).check();
    await form.getByLabel('Account number').fill('000123456789');
    await form.getByLabel('Bank', { exact: true }).fill('Harbour Bank');
  }
  await form.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'PAY', exact: true }).waitFor();
};

for (const look of ['classic', 'redesigned']) {
  mainWay(`a guest becomes a member in the ${look} look, and pays once although the response is lost`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const { business, faults } = sandbox;
      const member = business.clubMembers[PAUL];
      const press = (text: string) => page.getByText(text, { exact: true }).last().click();

      await open(`prospect&look=${look}`);
      await untilQuiet(phone);
      if (look === 'redesigned') await press('Got it!');
      await skipHints(page, PAUL);
      await press(look === 'classic' ? 'JOIN NOW' : 'Tap to join now');

      // Without the list of required fields the user can't continue.
      faults.refuse[paths.getDemographicFields] = { status: 500, times: 1 };
      await page.getByText('SELECT PLAN').first().click();
      await page.getByText('TRY AGAIN', { exact: true }).waitFor();
      assert.equal(await page.getByText('CONTINUE').count(), 0);
      await press('TRY AGAIN');

      await press('CONTINUE');
      await page.getByText('State or province is required.').waitFor();
      await page.getByLabel('Street address', { exact: true }).fill('9 Beacon Road');
      await page.getByLabel('Postal code', { exact: true }).fill('98105');
      const choose = async (question: string, answer: string) => {
        await page.getByRole('button', { name: new RegExp(`^${question}`) }).click();
        await chooseRow(page, answer, 'Apply');
        await page.getByLabel(`${question}, ${answer}`).waitFor();
      };
      await choose('State or province', 'Oregon');
      // Ireland has no states. The old selection is cleared and isn't restored.
      await choose('Country', 'Ireland');
      assert.equal(await page.getByText('State or province').count(), 0);
      await choose('Country', 'United States');
      await page.getByText('State or province is required.').waitFor();
      await choose('State or province', 'Washington');
      await page.getByLabel('Emergency contact’s first name').fill('Ana');
      await page.getByLabel('Emergency contact’s last name').fill('Duarte');
      await page.getByLabel('Emergency contact’s phone').fill('206 555 0199');
      await press('CONTINUE');

      // Fees are also shown if there are no other recurring payments.
      const checkout = look === 'classic' ? 'ConvertProspectCheckoutScreen' : 'ConvertProspectCheckoutScreenReimagine';
      await send(page, navigateTo(checkout, { planId: 'P504' }, 'other'));
      await page.getByText('One year, paid at once').last().waitFor();
      await page.getByText('Annual club fee').last().waitFor();
      assert.equal(await page.getByText('RECURRING PAYMENTS').count(), 0);
      await send(page, navigateBack());

      // All dates have the same format.
      await page
        .getByText(/due .*\d{4}$/i)
        .nth(1)
        .waitFor();
      assert.equal(await page.getByText(/, \d{4}$/).count(), 0);

      // The amounts add up to the total, and the consent to calls is shown.
      const due = page.getByText('Total due today').last().locator('xpath=../../..');
      const [total, ...parts] = [...(await due.innerText()).matchAll(/\$([\d.]+)/g)].map(([, dollars]) =>
        Number(dollars),
      );
      assert.equal(parts.reduce((sum, part) => sum + part * 100, 0).toFixed(), (total * 100).toFixed());
      await page.getByText('Marketing Preferences', { exact: true }).click();
      await page.getByText(/that Harbour Club East Pier may deliver/).waitFor();
      await page.getByRole('button', { name: 'Close' }).last().click();
      await page.getByText(/that Harbour Club East Pier may deliver/).waitFor({ state: 'hidden' });

      const pay = page.getByRole('button', { name: 'PAY', exact: true });
      await pay.click();
      // The message appears beside the button, because the missing entry may be outside the visible area.
      await page.getByText('Add a card for what is due today.').waitFor();
      await enterMethod(page, 'Add card', 'Card');
      await page.getByText('Visa', { exact: true }).waitFor();
      await page.getByText('Add a payment method for the recurring payments.').waitFor();
      await enterMethod(page, 'Add payment method', 'Bank account');
      await page.getByText('Checking account').waitFor();
      await agreeTo(page, 'Terms & Conditions');
      await page.getByText('Agree to Auto Renew to become a member.').waitFor();
      assert.ok(await pay.isDisabled());
      await agreeTo(page, 'Auto Renew');

      // Simulates a user who presses several times.
      faults.lose[paths.convertProspect] = 1;
      await pay.evaluate((button: HTMLElement) => {
        for (let tap = 0; tap < 3; tap += 1) button.click();
      });
      await page.getByText('Welcome to the club!').waitFor();
      assert.deepEqual(
        member.charges.map(({ cents, name }) => [cents, name]),
        [[4900, 'Harbour Gold']],
      );
      assert.equal(
        member.methods.find(({ paymentSlots }) => paymentSlots?.includes('ClubBilling'))?.paymentMethodType,
        'EFT',
      );

      await press('GET STARTED');
      await page.getByText('Welcome to the club!').waitFor({ state: 'hidden' });
      for (const offer of ['JOIN NOW', 'Tap to join now']) assert.equal(await page.getByText(offer).count(), 0);
      await page.reload();
      await untilQuiet(phone);
      for (const offer of ['JOIN NOW', 'Tap to join now']) assert.equal(await page.getByText(offer).count(), 0);
    }),
  );
}

test("a guest's entries are kept for other plans and after a kill, and are discarded only after a confirmation", () =>
  journey(async (phone) => {
    const { open, sandbox, context } = phone;
    let { page } = phone;
    const press = (text: string) => page.getByText(text, { exact: true }).last().click();
    const goBack = () => page.getByRole('button', { name: 'Back' }).last().click();
    const street = () => page.getByLabel('Street address', { exact: true });
    const isFilled = async () => assert.equal(await street().inputValue(), '9 Beacon Road');
    const terms = (checked: boolean) => page.getByRole('checkbox', { name: /^Terms/, checked }).waitFor();
    const choose = async (plan: string) => {
      const offer = page.getByText(plan, { exact: true }).last().locator('xpath=..');
      await until(async () => {
        await page.mouse.wheel(0, 600);
        return offer.isVisible();
      });
      await offer.getByText('SELECT PLAN').click();
      await street().waitFor();
    };
    const startAnew = async () => {
      await untilStored(page);
      page = await kill(page, context);
      await page.goto(sandbox.url);
    };

    await open('prospect&look=classic');
    await untilQuiet(phone);
    await skipHints(page, PAUL);
    await press('JOIN NOW');
    await choose('Student');
    await street().fill('9 Beacon Road');
    await page.getByLabel('Postal code', { exact: true }).fill('98105');
    await page.getByRole('button', { name: /^State/ }).click();
    await chooseRow(page, 'Washington', 'Apply');

    // This plan is on the second page of the list.
    await goBack();
    await choose('Swimmers');
    await isFilled();
    await startAnew();
    await street().waitFor();
    await isFilled();

    await press('CONTINUE');
    await agreeTo(page, 'Terms & Conditions');
    await startAnew();
    await page.getByText('Swimmers').last().waitFor();
    await terms(true);

    // Another plan has another agreement.
    await goBack();
    await goBack();
    await choose('Student');
    await press('CONTINUE');
    await terms(false);

    await goBack();
    await goBack();
    await page.getByText('SELECT PLAN').first().waitFor();
    await goBack();
    await press('Cancel');
    await goBack();
    await press('Discard');
    await press('JOIN NOW');
    await choose('Student');
    assert.equal(await street().inputValue(), '');
  }));

test('after an interrupted payment a guest finds all entries again, or is welcomed if the payment succeeded', () =>
  journey(async (phone) => {
    const { open, sandbox, context } = phone;
    const { business, faults } = sandbox;
    let { page } = phone;
    const pay = () => page.getByRole('button', { name: 'PAY', exact: true });
    /** Kills the app during a request. The club processes the request afterwards. */
    const endWhile = async (press: () => Promise<void>) => {
      let answer = () => {};
      faults.hold[paths.convertProspect] = new Promise<void>((resolve) => {
        answer = resolve;
      });
      const sent = page.waitForRequest((request) => request.url().endsWith(paths.convertProspect));
      await press();
      await sent;
      page = await kill(page, context);
      answer();
      await until(() => `/${sandbox.requests.at(-1)?.path}` === paths.convertProspect);
      await page.goto(sandbox.url);
    };

    await open('prospect&look=classic');
    await untilQuiet(phone);
    await skipHints(page, PAUL);
    await page.getByText('JOIN NOW', { exact: true }).click();
    await page.getByText('SELECT PLAN').first().waitFor();
    await send(page, enterAnswers({ street: '9 Beacon Road', zip: '98105', state: 'WA' }));
    await send(page, navigateTo('DemographicForm', { planId: 'P504' }));
    await page.getByText('CONTINUE', { exact: true }).click();
    await enterMethod(page, 'Add card', 'Card');
    await agreeTo(page, 'Terms & Conditions');

    await untilStored(page);
    faults.refuse[paths.convertProspect] = { status: 504, times: 1 };
    await endWhile(() => pay().click());
    await page.getByText('Visa', { exact: true }).waitFor();
    await pay().click();
    await endWhile(() => page.getByRole('button', { name: 'Pay now' }).click());
    await page.getByText('Welcome to the club!').waitFor();
    assert.equal(business.clubMembers[PAUL].charges.length, 1);

    // None of the sign-up screens is left below.
    if (isAndroid) await page.goBack();
    else await page.getByText('GET STARTED', { exact: true }).click();
    await untilHome(page);
    await until(async () => (await page.getByText(/Welcome to the club|Checkout|JOIN NOW/).count()) === 0);
  }));
