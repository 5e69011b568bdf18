import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { strings } from '@/core/strings/strings';
import { convertProspectPaths } from '@/feature/purchases/convertProspect/paths';
import { makePaymentPaths } from '@/feature/purchases/makePayment/paths';
import { getMembership } from '@/feature/purchases/membership/actions';
import { membershipPaths } from '@/feature/purchases/membership/paths';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { recurringServicePaths } from '@/feature/purchases/recurringServices/paths';
import { selfRechargePaths } from '@/feature/purchases/selfRecharge/paths';
import { resetXolShopServicesFilter, setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import type { ClubMember } from '../sandbox/seed/clubMembers';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  overlookHidden,
  readToEnd,
  send,
  until,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const { alreadyPaid, noRoom, payAgain, payNow, priceChanged } = strings.xolShopStrings;
const { cancel } = strings.dialogs;

/** Without hints that cover a button, and with the membership that the screens ask for. */
const prepare = (page: Page, id: number) =>
  send(page, ...Object.values(guides).map((name) => guideUpdate(id, name)), getMembership());

const enter = async (phone: Journey, key: string, known: Partial<ClubMember> = {}) => {
  const { page, open, sandbox } = phone;
  const { id } = sandbox.business.accounts.find((account) => account.key === key) ?? assert.fail();
  const member = Object.assign(sandbox.business.clubMembers[id], known);
  await open(`${key}&look=classic`);
  await untilQuiet(phone);
  await prepare(page, id);
  return { id, member };
};

const centsOf = ({ charges }: ClubMember) => charges.map(({ cents }) => cents);
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const question = (page: Page) => page.getByRole('alertdialog', { name: payAgain });
const successful = (page: Page) => page.getByText('Payment successful');

const agreeToTerms = async (page: Page) => {
  const confirm = page.getByText('CONFIRM', { exact: true });
  await press(page, 'Terms & Conditions');
  await confirm.waitFor();
  await readToEnd(page);
  await until(() => confirm.isEnabled());
  await confirm.click();
  await confirm.waitFor({ state: 'hidden' });
};

// The ways to a button that charges, from wherever the member is.

const amount = (page: Page) => page.getByLabel('Confirm payment amount');
const toDues = async (page: Page, due = '$49.99') => {
  await send(page, popToTop(), navigateTo('MakePayment'));
  await until(async () => (await amount(page).inputValue()) === due, due);
  return page.getByText('PAY NOW', { exact: true });
};

const toPaymentAhead = async (page: Page) => {
  await send(page, popToTop(), navigateTo('MakePayment'));
  await page.getByRole('radio').last().waitFor();
  await amount(page).fill('5900');
  return page.getByText('PAY NOW', { exact: true });
};

const toClubAccount = async (page: Page) => {
  const go = page.getByText('MAKE A PAYMENT', { exact: true });
  if (!(await go.isVisible())) {
    await send(page, popToTop(), navigateTo('ListRecurringServicesScreen'));
    await page.getByRole('button').filter({ hasText: 'training' }).last().click();
  }
  await go.click();
  return page.getByText('PAY NOW', { exact: true });
};

const toPlan = async (page: Page) => {
  await send(page, popToTop(), getXOLPaymentMethods(), navigateTo('ShowMembershipPlansScreen'));
  await page
    .getByTestId(/One year.*button/i)
    .first()
    .click();
  await page.getByText('PAY', { exact: true }).waitFor();
  await agreeToTerms(page);
  const choose = page.getByText('Please select');
  if (await choose.count()) {
    await choose.first().click();
    await page.getByRole('radio').filter({ hasText: '1117' }).click();
    await page.getByText('Payment methods').waitFor({ state: 'hidden' });
  }
  await press(page, 'PAY');
  return page.getByRole('button', { name: 'Confirm' });
};

const toCancelling = async (page: Page) => {
  await send(page, popToTop(), getMembership(), navigateTo('MembershipScreen'));
  await page.getByText('HC-2100-4471').waitFor();
  await page.getByLabel('More', { exact: true }).last().click();
  for (const text of ['Cancel membership', 'Select a reason', 'Health', 'Pay now with this card'])
    await press(page, text);
  await press(page, 'CANCEL MEMBERSHIP');
  return page.getByRole('button', { name: 'Confirm' });
};

const toFreeze = async (page: Page) => {
  await send(page, popToTop(), navigateTo('MembershipScreen'));
  await page.getByText('HC-2100-4471').waitFor();
  await page.getByLabel('More', { exact: true }).last().click();
  for (const text of ['Freeze membership', 'Reason', 'Holiday', 'Number of months', '1 month', 'NEXT']) {
    await press(page, text);
  }
  await page.getByText('$10.00').waitFor();
  return page.getByText('CONFIRM FREEZE');
};

/** The questions and the card stay answered. */
const toJoining = async (page: Page) => {
  const pay = page.getByRole('button', { name: 'PAY', exact: true });
  const go = page.getByText('CONTINUE', { exact: true });
  if (await pay.isVisible()) return pay;
  if (!(await go.isVisible())) {
    await send(page, popToTop(), navigateTo('ShowMembershipPlansScreen'));
    await page
      .getByTestId(/One year.*button/i)
      .first()
      .click();
    await page.getByLabel('Street address', { exact: true }).fill('9 Beacon Road');
    await page.getByLabel('Postal code', { exact: true }).fill('98105');
    await page.getByRole('button', { name: /^State or province/ }).click();
    await page.getByRole('slider').last().press('End');
    await page.getByRole('button', { name: 'Apply' }).click();
  }
  await go.click();
  await pay.waitFor();
  if (await page.getByText('Add card', { exact: true }).count()) {
    await press(page, 'Add card');
    const form = page.frameLocator('iframe');
    const entry = {
      'First name': 'Paul',
      'Last name': 'Duarte',
      'Card number': '4242424242424242',
      Month: '09',
      Year: '2039',
    };
    for (const [label, text] of Object.entries(entry)) await form.getByLabel(label).fill(text);
    await form.getByRole('button', { name: 'Save' }).click();
    await pay.waitFor();
  }
  await agreeToTerms(page);
  return pay;
};

const toShop = async (page: Page) => {
  await send(page, popToTop());
  await page.getByRole('button', { name: 'Train with somebody who knows you' }).click();
  await page.getByRole('tab', { name: /packages/i }).click();
  await page.getByRole('group', { name: 'Personal training, 8 sessions', exact: true }).getByRole('button').click();
  await page.getByText('$554.40').first().waitFor();
  return page.getByRole('button', { name: 'PAY NOW' });
};

const monday = dayjs().startOf('day').add(1, 'week').day(1).hour(11);
/** Another package the second time: either pays for the appointment. */
const toAppointment = async (page: Page, attempt = 0, time = monday) => {
  const massage = {
    externalApplicationID: 'HC-772',
    clientID: await page.evaluate(() => Number(quillmoorStore.getState().user.userid)),
    externalAppointmentTypeID: 'MAS45',
    serviceName: 'Sports massage',
    externalTrainerID: 'T902',
    levelID: '1',
    filterTitle: 'Appointment',
    appointmentTime: convertToUtc(time),
  } as const;
  await send(page, popToTop(), setXolShopServicesFilter(massage), navigateTo('ShopServicesScreen'));
  await page.getByRole('tab', { name: /packages/i }).click();
  const [name, price] = attempt ? ['Sports massage', '$66.00'] : ['Sports massage, 5 sessions', '$302.50'];
  await page.getByRole('group', { name, exact: true }).getByRole('button').click();
  await page.getByText(price).first().waitFor();
  return page.getByRole('button', { name: 'PAY AND BOOK' });
};

type Payment = {
  reach: (page: Page, attempt: number) => Promise<Locator>;
  /** What says that it is paid. */
  done: (page: Page) => Locator;
  /** A path that fails from the second press on. */
  fails?: string;
};

/**
 * Whoever reads that a payment isn't confirmed tries again: at once, and when the club has had its time. "Pay once more?"
 * is never answered with yes. Gives what was read on the way.
 */
const insist = async ({ page, sandbox }: Journey, member: ClubMember, { reach, done, fails }: Payment) => {
  const read: string[] = [];
  for (let attempt = 0; attempt < 3; attempt += 1) {
    if (attempt === 2) await until(() => member.charges.length, 'the club has booked it');
    const pay = await reach(page, attempt);
    if (fails && attempt) sandbox.faults.refuse = { [fails]: { status: 503 } };
    await pay.click();
    // Not the one in which the press was confirmed: it is about to close.
    const confirmed = page.getByRole('button', { name: 'Confirm' });
    const dialog = page.getByRole('alertdialog').filter({ hasNot: confirmed }).last();
    await dialog.or(done(page)).first().waitFor();
    if (await done(page).first().isVisible()) return read;
    sandbox.faults.late = {};
    const text = (await dialog.innerText()).replaceAll('\n', ' ');
    read.push(text);
    await dialog.getByRole('button').first().click();
    await dialog.waitFor({ state: 'detached' });
    if (text.startsWith(alreadyPaid)) {
      await done(page).first().waitFor();
      return read;
    }
  }
  return assert.fail(`Nobody says that it is paid, only: ${read.join(' | ')}`);
};

/** An uncertain payment is never called a failed one, and the question names the sum and the time. */
const assertTrue = (read: string[], sum: string) => {
  for (const text of read) {
    assert.doesNotMatch(text, /unable to (pay|create)|internet connection|could(n.t| not) (be )?create/i);
    if (text.startsWith(payAgain)) assert.match(text.replace(sum, 'SUM'), /SUM.*\d:\d\d|\d:\d\d.*SUM/);
  }
};

type Case = Payment & {
  account: string;
  member?: Partial<ClubMember>;
  path: string;
  /** The club works on, this long after its gateway has given up. Without it only the answer is lost. */
  late?: number;
  cents: number;
  sum: string;
};

const once: Record<string, Case> = {
  'the dues, which the club books much later': {
    account: 'clubClient',
    path: makePaymentPaths.makePayment,
    late: 12_000,
    reach: async (page, attempt) => (attempt ? page.getByText('PAY NOW', { exact: true }) : toDues(page)),
    done: successful,
    cents: 4999,
    sum: '$49.99',
  },
  'a guest’s membership, which takes the club long': {
    account: 'prospect',
    path: convertProspectPaths.convertProspect,
    late: 20_000,
    reach: toJoining,
    done: (page) => page.getByText('Welcome to the club!'),
    cents: 102000,
    sum: '$1,020.00',
  },
  'ahead of time, what the club books as credit': {
    account: 'clubClient',
    member: { invoices: [], keepsCredit: true },
    path: makePaymentPaths.makePayment,
    reach: toPaymentAhead,
    done: successful,
    cents: 5900,
    sum: '$59.00',
  },
  'to the club account, whose balance can’t be had afterwards': {
    account: 'clubClient',
    path: makePaymentPaths.makeClubAccountPayment,
    late: 3000,
    fails: recurringServicePaths.getInvoice,
    reach: toClubAccount,
    done: successful,
    cents: 4999,
    sum: '$49.99',
  },
  'a plan that begins next month': {
    account: 'robinAtClub',
    member: { changesNextMonth: true },
    path: membershipPaths.checkoutPlan,
    reach: toPlan,
    done: (page) => page.getByText('HC-4200-0912'),
    cents: 102000,
    sum: '$1,020.00',
  },
  'a freeze that begins next month': {
    account: 'clubClient',
    member: { invoices: [], changesNextMonth: true },
    path: membershipPaths.freeze,
    reach: toFreeze,
    done: (page) => page.getByText('Your membership has been frozen'),
    cents: 1000,
    sum: '$10.00',
  },
  'an appointment, with another package the next time': {
    account: 'clubClient',
    path: selfRechargePaths.purchaseService,
    reach: toAppointment,
    done: successful,
    cents: 30250,
    sum: '$302.50',
  },
};

for (const [what, { account, member: known, path, late = 0, cents, sum, ...payment }] of Object.entries(once)) {
  test(`paid once, though no answer comes and the member presses again: ${what}`, () =>
    journey(async (phone) => {
      const { faults } = phone.sandbox;
      const { member } = await enter(phone, account, known);
      if (late) faults.late = { [path]: late };
      else faults.lose = { [path]: 1 };
      const read = await insist(phone, member, payment);
      await phone.page.waitForTimeout(late);
      assert.deepEqual(centsOf(member), [cents]);
      assertTrue(read, sum);
    }));
}

test('what a gateway gave up before it began is charged when "Pay once more?" is answered with yes', () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    sandbox.faults.refuse = { [makePaymentPaths.makePayment]: { status: 504, message: 'Gateway Time-out', times: 1 } };
    const pay = await toDues(page);
    await pay.click();
    const notice = page.getByRole('alertdialog').last();
    const read = [await notice.innerText()];
    await notice.getByRole('button').first().click();
    await pay.click();
    await question(page).or(successful(page)).first().waitFor();
    assert.deepEqual(centsOf(member), []);
    read.push(await question(page).innerText());
    await question(page).getByRole('button', { name: payNow }).click();
    await successful(page).waitFor();
    assert.deepEqual(centsOf(member), [4999]);
    assertTrue(read, '$49.99');
  }));

test('nobody pays another sum than the one that stands there', () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    const answer = (name: string) => page.getByRole('alertdialog').last().getByRole('button', { name }).click();
    const ok = strings.dialogs.ok;

    // It has been paid at the desk while the screen was open.
    const { invoices } = member;
    const toAccount = await toClubAccount(page);
    await untilQuiet(phone);
    member.invoices = [];
    await toAccount.click();
    await answer(ok);
    if (await toAccount.isVisible()) await toAccount.click({ force: true });
    await page.waitForTimeout(1500);
    assert.deepEqual(centsOf(member), []);

    // Some of what is due was typed before the club had said how much that is by now.
    Object.assign(member, { invoices: [{ ...invoices[0], cents: 58_800 }], overdueLastNight: 4999 });
    sandbox.faults.delay = { [membershipPaths.getInvoices]: 3000 };
    const toMembership = await toDues(page);
    await amount(page).fill('2000');
    await page.waitForTimeout(4000);
    sandbox.faults.delay = 0;
    await toMembership.click();
    await successful(page).waitFor();
    assert.deepEqual(centsOf(member), [2000]);

    // Leaving has become dearer.
    Object.assign(member, { invoices: [], overdueLastNight: undefined });
    await send(page, popToTop(), getMembership(), navigateTo('MembershipScreen'));
    await untilQuiet(phone);
    await page.getByLabel('More', { exact: true }).last().click();
    await press(page, 'Cancel membership');
    await page.getByText('$ 75.00').waitFor();
    await press(page, 'Select a reason');
    await press(page, 'Health');
    await press(page, 'Pay now with this card');
    member.cancelFee = 30_000;
    await press(page, 'CANCEL MEMBERSHIP');
    await answer('Confirm');
    await page.getByText('$ 300.00').or(page.getByText('has been canceled')).first().waitFor();
    assert.deepEqual(centsOf(member), [2000]);
  }));

const killed = {
  'the dues': [makePaymentPaths.makePayment, toDues],
  'in the shop': [selfRechargePaths.purchaseService, toShop],
} as const;

for (const [what, [path, reach]] of Object.entries(killed)) {
  test(`whose app dies after the press isn’t charged twice without being asked: ${what}`, async () => {
    for (const life of [50, 150, 400, 2000]) {
      await journey(async (phone) => {
        const { context, sandbox } = phone;
        const { member } = await enter(phone, 'clubClient');
        const pay = await reach(phone.page);
        const slow = 12_000;
        sandbox.faults.delay = { [path]: slow };
        await pay.click();
        await phone.page.waitForTimeout(life);
        const page = await kill(phone.page, context);
        sandbox.faults.delay = 0;

        await page.goto(sandbox.url);
        await page.getByRole('tab').first().waitFor();
        await (await reach(page)).click();
        const paid = successful(page);
        await question(page).or(paid).first().waitFor();
        const isAsked = await question(page).isVisible();
        if (isAsked) await question(page).getByRole('button', { name: cancel }).click();
        await page.waitForTimeout(slow);
        // The app may have died between the note and the request.
        const isUnsent = isAsked && !member.charges.length;
        assert.ok(isUnsent || member.charges.length === 1, `${centsOf(member)}, killed after ${life} ms`);
      });
    }
  });
}

/** What is read first after a press, which is neither confirmed nor answered. */
const firstWord = async (page: Page, done: Locator) => {
  const dialog = page.getByRole('alertdialog').filter({ hasNot: page.getByRole('button', { name: 'Confirm' }) });
  await dialog.or(done).first().waitFor();
  return (await dialog.count()) ? dialog.last().innerText() : '';
};

const inTwoTabs: Record<string, Pick<Case, 'account' | 'reach' | 'done' | 'cents'>> = {
  'another plan': once['a plan that begins next month'],
  'a guest’s membership': once['a guest’s membership, which takes the club long'],
  'in the shop': { account: 'clubClient', reach: toShop, done: successful, cents: 55_440 },
};

for (const [what, { account, reach, done, cents }] of Object.entries(inTwoTabs)) {
  test(`whoever presses in two tabs pays once: ${what}`, () =>
    journey(async (phone) => {
      const { context, page, sandbox } = phone;
      const { member } = await enter(phone, account);
      await untilStored(page);
      const tab = await context.newPage();
      overlookHidden(tab);
      await tab.goto(sandbox.url);
      await tab.getByRole('tab').first().waitFor();
      const pages = [page, tab];
      const buttons: Locator[] = [];
      for (const one of pages) buttons.push(await reach(one, 0));
      sandbox.faults.delay = { [paymentInfoPaths.getPaymentHistory]: 1000 };
      for (const button of buttons) await button.click();
      const read = await Promise.all(pages.map((one) => firstWord(one, done(one))));
      await page.waitForTimeout(2000);
      assert.deepEqual(centsOf(member), [cents]);
      assert.ok(
        read.some((text) => text.startsWith(alreadyPaid) || text.startsWith(payAgain)),
        `${read}`,
      );
    }));
}

const onTwoPhones: Record<string, Pick<Case, 'account' | 'member' | 'reach' | 'done'> & { told: RegExp }> = {
  'a plan': { ...once['a plan that begins next month'], member: {}, told: /You have the plan “One year/ },
  'a plan that begins next month': {
    ...once['a plan that begins next month'],
    told: /from today or yesterday/,
  },
  'a freeze': { ...once['a freeze that begins next month'], told: /frozen from/ },
  'an appointment': { ...once['an appointment, with another package the next time'], told: /no longer free/ },
};

for (const [what, { account, member: known, reach, done, told }] of Object.entries(onTwoPhones)) {
  test(`an old screen sells nothing that the member has got on another phone: ${what}`, () =>
    journey(async (phone) => {
      const { id, member } = await enter(phone, account, known);
      const other = await phone.join(`${account}&look=classic`);
      await prepare(other, id);
      const old = await reach(other, 0);
      await (await reach(phone.page, 0)).click();
      await done(phone.page).first().waitFor();
      const paid = centsOf(member);
      await old.click();
      assert.match(await firstWord(other, done(other).first()), told);
      assert.deepEqual(centsOf(member), paid);
    }));
}

const { 'an appointment, with another package the next time': appointment } = once;
const toOtherTime = (page: Page) => toAppointment(page, 0, monday.add(1, 'hour'));
const toMassages = async (page: Page) => {
  await send(page, popToTop(), resetXolShopServicesFilter(), navigateTo('ShopServicesScreen'));
  await page.getByRole('tab', { name: /packages/i }).click();
  const goods = page.getByRole('group', { name: 'Sports massage, 5 sessions', exact: true });
  await goods.getByRole('button').click();
  await page.getByText('$302.50').first().waitFor();
  return page.getByRole('button', { name: 'PAY NOW' });
};
const dues = { path: makePaymentPaths.makePayment, reach: toDues };

/** What is paid for first, and what would pay for the same. */
const inAnotherWay: Record<string, [{ path: string; reach: (page: Page) => Promise<Locator> }, Payment['reach']]> = {
  'another time for the appointment': [{ ...appointment, reach: toAppointment }, toOtherTime],
  'the same package in the shop': [{ ...appointment, reach: toAppointment }, toMassages],
  'to the club account': [dues, toClubAccount],
  'with a cancellation': [dues, toCancelling],
};

for (const [what, [first, reachOther]] of Object.entries(inAnotherWay)) {
  test(`who has paid and doesn’t know it is asked before paying for it in another way: ${what}`, () =>
    journey(async (phone) => {
      const { page, sandbox } = phone;
      const { member } = await enter(phone, 'clubClient');
      sandbox.faults.refuse = { [first.path]: { status: 504, times: 1 } };
      await (await first.reach(page)).click();
      const notice = page.getByRole('alertdialog').last();
      await notice.getByRole('button').first().click();
      await notice.waitFor({ state: 'detached' });
      // The record lags behind the invoices, and lets those leave who still owe something.
      if (reachOther === toCancelling) member.overdueLastNight = 0;
      await (await reachOther(page, 0)).click();
      const read = await firstWord(page, successful(page).first());
      assert.ok(read.startsWith(payAgain), read);
      assert.deepEqual(centsOf(member), []);
    }));
}

test('a price that rises while the club looks into its books is seen before it is paid', () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    const pay = await toShop(page);
    const sold = sandbox.business.clubServices.find(({ name }) => name === 'Personal training, 8 sessions');
    sandbox.faults.delay = { [paymentInfoPaths.getPaymentHistory]: 3000 };
    await pay.click();
    await page.waitForTimeout(1500);
    Object.assign(sold ?? assert.fail(), { cents: 20_000 });
    assert.match(await firstWord(page, successful(page)), new RegExp(priceChanged));
    assert.deepEqual(centsOf(member), []);
  }));

test('what somebody pays at the desk isn’t taken for the package that never came', () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    const pay = await toShop(page);
    sandbox.faults.refuse = { [selfRechargePaths.purchaseService]: { status: 504, times: 1 } };
    await pay.click();
    await page.getByRole('alertdialog').getByRole('button').first().click();
    const date = dayjs().format('YYYY-MM-DD');
    member.purchases.push({ date, description: 'Gift card', price: 554.4, tax: 0, paid: 554.4 });
    await pay.click();
    await question(page).getByRole('button', { name: payNow }).click();
    await successful(page).waitFor();
    assert.deepEqual(centsOf(member), [55_440]);
  }));

test('a full device gives up what can be fetched again, and says what is the matter when there is nothing', () =>
  journey(async (phone) => {
    const { page } = phone;
    const { member } = await enter(phone, 'clubClient');
    const pay = await toShop(page);
    await untilStored(page);
    const fill = () =>
      page.evaluate(() => {
        let text = localStorage.getItem('full') ?? '';
        for (let size = 5_000_000; size >= 1; size = Math.floor(size / 2)) {
          try {
            localStorage.setItem('full', text + 'x'.repeat(size));
            text += 'x'.repeat(size);
          } catch {
            // A smaller piece may fit.
          }
        }
      });
    await fill();
    await pay.click();
    await successful(page).waitFor();
    assert.deepEqual(centsOf(member), [55_440]);

    const again = await toShop(page);
    await untilStored(page);
    await page.evaluate(() => {
      for (const key of ['persist:calendar', 'persist:clientDashboard', 'persist:graphs']) localStorage.removeItem(key);
    });
    await fill();
    await again.click();
    assert.match(await firstWord(page, successful(page)), new RegExp(noRoom));
    assert.deepEqual(centsOf(member), [55_440]);
  }));
