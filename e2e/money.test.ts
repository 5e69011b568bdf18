// About: purchases

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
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
import { shopPaths } from '@/feature/purchases/shop/paths';
import type { ShopServicesFilter } from '@/feature/purchases/shop/types';
import type { Business } from '../sandbox/business';
import { findClass } from '../sandbox/seed/classes';
import type { ClubMember } from '../sandbox/seed/clubMembers';
import {
  closeBrowser,
  inBrowser,
  type Journey,
  journey,
  kill,
  overlookHidden,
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

const { alreadyPaid, bookedWithOwn, membershipChanged, noRoom, onceMore, payAgain, payNow, priceChanged } =
  strings.xolShopStrings;
const { balanceChanged } = strings.makePayment;
const { cancel } = strings.dialogs;

/** Hides hints that would cover a button, and loads the membership that the screens need. */
const prepare = async (page: Page, id: number) => {
  await skipHints(page, id);
  await send(page, getMembership());
};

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

/** A payment: how its screen opens, and which buttons pay. */
type Way = {
  path: string;
  open: (page: Page, business: Business) => Promise<unknown>;
  press: string[];
  /** The text that confirms the payment. */
  done: string;
  cents: number;
};

const amount = (page: Page) => page.getByLabel('Confirm payment amount');
const toDues = async (page: Page) => {
  await send(page, popToTop(), navigateTo('MakePayment'));
  await until(async () => (await amount(page).inputValue()) === '$49.99');
};
const dues: Way = {
  path: makePaymentPaths.makePayment,
  open: toDues,
  press: ['PAY NOW'],
  done: 'Payment successful',
  cents: 4999,
};
const ahead: Way = {
  ...dues,
  open: async (page) => {
    await send(page, popToTop(), navigateTo('MakePayment'));
    await page.getByRole('radio').last().waitFor();
    await amount(page).fill('5900');
  },
  cents: 5900,
};

const toService = async (page: Page, name: string) => {
  await send(page, popToTop(), navigateTo('ListRecurringServicesScreen'));
  await page.getByRole('button').filter({ hasText: name }).last().click();
};
const clubAccount: Way = {
  ...dues,
  path: makePaymentPaths.makeClubAccountPayment,
  open: async (page) => {
    await toService(page, 'training');
    await press(page, 'MAKE A PAYMENT');
    await until(async () => (await amount(page).inputValue()) === '$49.99');
  },
};

const plan: Way = {
  path: membershipPaths.checkoutPlan,
  open: async (page) => {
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
  },
  press: ['PAY', 'Confirm'],
  done: 'HC-4200-0912',
  cents: 102_000,
};

const joining: Way = {
  path: convertProspectPaths.convertProspect,
  open: async (page) => {
    await send(page, popToTop(), navigateTo('ShowMembershipPlansScreen'));
    await page
      .getByTestId(/One year.*button/i)
      .first()
      .click();
    await page.getByLabel('Street address', { exact: true }).fill('9 Beacon Road');
    await page.getByLabel('Postal code', { exact: true }).fill('98105');
    await page.getByRole('button', { name: /^State or province/ }).click();

    await chooseRow(page, 'Washington', 'Apply');
    await press(page, 'CONTINUE');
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
    await page.getByText('PAY', { exact: true }).waitFor();
    await agreeToTerms(page);
  },
  press: ['PAY'],
  done: 'Welcome to the club!',
  cents: 102_000,
};

const toMenu = async (page: Page, ...entries: string[]) => {
  await send(page, popToTop(), getMembership(), navigateTo('MembershipScreen'));
  await page.getByText('HC-2100-4471').waitFor();
  await page.getByLabel('More', { exact: true }).last().click();
  for (const entry of entries) await press(page, entry);
};
const leaving: Way = {
  path: membershipPaths.cancel,
  open: (page) => toMenu(page, 'Cancel membership', 'Select a reason', 'Health', 'Pay now with this card'),
  press: ['CANCEL MEMBERSHIP', 'Confirm'],
  done: 'Your membership has been canceled',
  cents: 7500,
};
const freeze: Way = {
  path: membershipPaths.freeze,
  open: async (page) => {
    await toMenu(page, 'Freeze membership', 'Reason', 'Holiday', 'Number of months', '1 month', 'NEXT');
    await page.getByText('$10.00').waitFor();
  },
  press: ['CONFIRM FREEZE'],
  done: 'Your membership has been frozen',
  cents: 1000,
};

const openShop = (page: Page) => send(page, popToTop(), resetXolShopServicesFilter(), navigateTo('ShopServicesScreen'));
const choose = (page: Page, name: string) => page.getByRole('group', { name, exact: true }).getByRole('button').click();
const choosePackage = async (page: Page, name: string, price: string) => {
  // Without recurring services, there is only one list and no tabs.
  const packages = page.getByRole('tab', { name: /packages/i });
  const goods = page.getByRole('group', { name, exact: true });
  await packages.or(goods).first().waitFor();
  if (await packages.count()) await packages.click();
  await choose(page, name);
  await page.getByText(price).first().waitFor();
};
const sessions: Way = {
  path: selfRechargePaths.purchaseService,
  open: async (page) => {
    await openShop(page);
    await choosePackage(page, 'Personal training, 8 sessions', '$554.40');
  },
  press: ['PAY NOW'],
  done: 'Payment successful',
  cents: 55_440,
};
const massages: Way = {
  ...sessions,
  open: async (page) => {
    await openShop(page);
    await choosePackage(page, 'Sports massage, 5 sessions', '$302.50');
  },
  cents: 30_250,
};
const toPlan =
  (plan: string, ...terms: RegExp[]) =>
  async (page: Page) => {
    await openShop(page);
    await choose(page, plan);
    for (const name of terms) {
      await page.getByRole('checkbox', { name }).click();
      await press(page, 'CONFIRM');
      await page.getByRole('checkbox', { name, checked: true }).waitFor();
    }
  };
const monthly: Way = {
  path: shopPaths.purchaseRecurringService,
  open: toPlan('First month free', /^Terms/, /^Auto/),
  press: ['BUY'],
  done: 'Payment successful',
  cents: 0,
};
const monthlyMassage: Way = { ...monthly, open: toPlan('A massage every month', /^Terms/), cents: 5000 };
const endOfService: Way = {
  path: recurringServicePaths.cancelService,
  open: async (page) => {
    await toService(page, 'Two trainings a week');
    await press(page, 'CANCEL RECURRING SERVICE');
    for (const text of ['Select Reason', 'Health']) await press(page, text);
    await page.getByText('$25.00').waitFor();
  },
  press: ['CANCEL RECURRING SERVICE', 'Yes'],
  done: 'Cancellation Confirmed',
  cents: 2500,
};

const monday = dayjs().startOf('day').add(1, 'week').day(1).hour(11);
const toBooking = async (page: Page, wanted: Partial<ShopServicesFilter>, name: string, price: string) => {
  const clientID = await page.evaluate(() => Number(quillmoorStore.getState().user.userid));
  const filter = { externalApplicationID: 'HC-772', clientID, externalTrainerID: 'T902', levelID: '1', ...wanted };
  await send(
    page,
    popToTop(),
    setXolShopServicesFilter(filter as ShopServicesFilter),
    navigateTo('ShopServicesScreen'),
  );
  await choosePackage(page, name, price);
};
const massageAt =
  (hour: number, name = 'Sports massage, 5 sessions', price = '$302.50') =>
  (page: Page) => {
    const type = {
      externalAppointmentTypeID: 'MAS45',
      serviceName: 'Sports massage',
      filterTitle: 'Appointment',
    } as const;
    return toBooking(page, { ...type, appointmentTime: convertToUtc(monday.hour(hour)) }, name, price);
  };
const classIn =
  (days: number): Way['open'] =>
  (page, business) => {
    const { externalID: eventID, externalApplicationID } = findClass(business, 'Reformer Pilates', days);
    const type = { externalAppointmentTypeID: 'PIL50', serviceName: 'Reformer Pilates', filterTitle: 'Class' } as const;
    return toBooking(page, { ...type, eventID, externalApplicationID }, 'Reformer Pilates, 4 classes', '$99.00');
  };
const appointment: Way = { ...massages, open: massageAt(11), press: ['PAY AND BOOK'] };
const classes: Way = { ...appointment, open: classIn(1), cents: 9900 };

/** Pays, and returns the text of the first dialog. `''` if the payment succeeds without one. */
const pay = async (page: Page, way: Pick<Way, 'press' | 'done'>) => {
  for (const name of way.press) await page.getByRole('button', { name, exact: true }).last().click();
  const confirmed = page.getByRole('button', { name: 'Confirm' }).or(page.getByText('Are you sure'));
  const dialog = page.getByRole('alertdialog').filter({ hasNot: confirmed });
  const done = page.getByText(way.done).first();
  await dialog.or(done).first().waitFor();
  const text = (await dialog.count()) ? (await dialog.last().innerText()).replaceAll('\n', ' ') : '';
  // The confirmation after a change of plan asks nothing.
  return text.trim() === `${membershipChanged} OK` ? '' : text;
};
const answer = async (page: Page, name?: string) => {
  const dialog = page.getByRole('alertdialog').last();
  // Keep the element, because the next dialog may open at once.
  const read = (await dialog.elementHandle()) ?? assert.fail();
  await (name ? dialog.getByRole('button', { name }) : dialog.getByRole('button').first()).click();
  await read.waitForElementState('hidden');
};

type Kind = Way & {
  account?: string;
  member?: Partial<ClubMember>;
  /** Returns the sold items, for purchases that charge nothing today. */
  sold?: (business: Business, id: number) => unknown[];
  /** The screen on the second phone, if it differs from the first one's. */
  old?: Way['open'];
  /** The question before the next payment, after the club has recorded the first one: on this phone, and on the second one. */
  here: string | RegExp;
  there: string | RegExp;
};

const kinds: Record<string, Kind> = {
  dues: { ...dues, here: alreadyPaid, there: balanceChanged },
  'dues ahead, which the club books as credit': {
    ...ahead,
    member: { invoices: [], keepsCredit: true },
    here: payAgain,
    there: payAgain,
  },
  'the club account': { ...clubAccount, here: alreadyPaid, there: balanceChanged },
  'another plan': { ...plan, account: 'robinAtClub', here: alreadyPaid, there: /You have the plan “One year/ },
  'a plan that begins next month': {
    ...plan,
    account: 'robinAtClub',
    member: { changesNextMonth: true },
    here: payAgain,
    there: payAgain,
  },
  'a guest who becomes a member': { ...joining, account: 'prospect', here: alreadyPaid, there: /member by now/ },
  'a freeze that begins next month': {
    ...freeze,
    member: { invoices: [], changesNextMonth: true },
    here: alreadyPaid,
    there: /frozen from/,
  },
  leaving: { ...leaving, member: { invoices: [] }, here: alreadyPaid, there: /has been canceled/ },
  sessions: { ...sessions, here: alreadyPaid, there: payAgain },
  'an appointment': { ...appointment, old: massageAt(12), here: alreadyPaid, there: bookedWithOwn },
  'a class': { ...classes, old: classIn(2), here: alreadyPaid, there: bookedWithOwn },
  'a service whose first month is free': {
    ...monthly,
    sold: ({ recurringAgreements }, id) => recurringAgreements[id].filter(({ plan: { startsFree } }) => startsFree),
    here: /^$/,
    there: /“First month free” already/,
  },
  'cancelling a service': {
    ...endOfService,
    account: 'robinAtClub',
    here: alreadyPaid,
    there: endOfService.done,
  },
};

/**
 * The first phone gets no response. The second phone has a screen that was opened before the payment.
 *
 *     the record shows | and also                          | the first phone      | the second phone
 *     -----------------|-----------------------------------|----------------------|-----------------
 *     nothing          | the same sum for something else   | asks, and "yes" pays |
 *     the purchase     |                                   | `here`               | `there`
 */
for (const [what, { account = 'clubClient', member: known, sold, old, here, there, ...way }] of Object.entries(kinds)) {
  test(`one confirmation pays only once, also if responses are lost: ${what}`, () =>
    journey(async (phone) => {
      const { page, sandbox } = phone;
      const { business, faults } = sandbox;
      const { id, member } = await enter(phone, account, known);
      const count = () => (sold?.(business, id) ?? member.charges).length;
      const other = await phone.join(`${account}&look=classic`);
      await prepare(other, id);
      await (old ?? way.open)(other, business);
      await way.open(page, business);

      // The gateway times out before the club gets the request.
      faults.refuse = { [way.path]: { status: 504, times: 1 } };
      assert.match(await pay(page, way), /not confirmed/i);
      await answer(page);
      const price = way.cents / 100;
      const sale = { date: dayjs().format('YYYY-MM-DD'), description: 'Gift card', price, tax: 0, paid: price };
      if (price) member.purchases.push(sale);
      const read = await pay(page, way);
      assert.match(read, price ? new RegExp(`^${payAgain.replace('?', '.')}.*\\$.*\\d:\\d\\d`) : new RegExp(onceMore));
      assert.equal(count(), 0);

      // The club gets the request, and processes it after the gateway has timed out.
      faults.late = { [way.path]: 2500 };
      await answer(page, price ? payNow : 'Yes');
      await page.getByText(/not confirmed/i).waitFor();
      faults.late = {};
      await answer(page);
      await until(() => count() === 1, 'the club has booked it');
      assert.match(await pay(page, way), new RegExp(here));
      const next = await pay(other, way);
      assert.match(next, new RegExp(there));
      assert.equal(count(), 1);
      if (price) assert.deepEqual(centsOf(member), [way.cents]);

      // The user can pay again after confirming the question.
      if (!/once more/i.test(next)) return;
      await answer(other, price ? payNow : 'Yes');
      await other.getByText(way.done).first().waitFor();
      assert.equal(count(), 2);
    }));
}

test('the charged amount is always the displayed one', () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');

    // While the screen was open, the member has paid at the front desk.
    const { invoices } = member;
    await clubAccount.open(page, sandbox.business);
    const toAccount = page.getByText('PAY NOW', { exact: true });
    await untilQuiet(phone);
    member.invoices = [];
    await toAccount.click();
    await answer(page);
    if (await toAccount.isVisible()) await toAccount.click({ force: true });
    await page.waitForTimeout(1500);
    assert.deepEqual(centsOf(member), []);

    // The user has typed a part of the amount before the club returns the current amount.
    Object.assign(member, { invoices: [{ ...invoices[0], cents: 58_800 }], overdueLastNight: 4999 });
    sandbox.faults.delay = { [membershipPaths.getInvoices]: 3000 };
    await toDues(page);
    await amount(page).fill('2000');
    await page.waitForTimeout(4000);
    sandbox.faults.delay = 0;
    await press(page, 'PAY NOW');
    await successful(page).waitFor();
    assert.deepEqual(centsOf(member), [2000]);

    // The fee for cancelling has increased.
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
    await answer(page, 'Confirm');
    await page.getByText('$ 300.00').or(page.getByText('has been canceled')).first().waitFor();
    assert.deepEqual(centsOf(member), [2000]);
  }));

for (const [what, way] of Object.entries({ dues, sessions })) {
  test(`after a kill during a payment, the user is asked before paying again: ${what}`, async () => {
    const dieAfter = (life: number) =>
      journey(async (phone) => {
        const { context, sandbox } = phone;
        const { member } = await enter(phone, 'clubClient');
        await way.open(phone.page, sandbox.business);
        const slow = 12_000;
        sandbox.faults.delay = { [way.path]: slow };
        await press(phone.page, 'PAY NOW');
        await phone.page.waitForTimeout(life);
        const page = await kill(phone.page, context);
        sandbox.faults.delay = 0;

        await page.goto(sandbox.url);
        await untilHome(page);
        await way.open(page, sandbox.business);
        const isAsked = (await pay(page, way)).startsWith(payAgain);
        if (isAsked) await answer(page, cancel);
        await page.waitForTimeout(slow);
        // The kill may have happened after the app has stored the payment, but before it has sent the request.
        const isUnsent = isAsked && !member.charges.length;
        assert.ok(isUnsent || member.charges.length === 1, `${centsOf(member)}, killed after ${life} ms`);
      });
    await Promise.all([50, 150, 400, 2000].map(dieAfter));
  });
}

const inTwoTabs: Record<string, [account: string, way: Way]> = {
  'another plan': ['robinAtClub', plan],
  'a guest who becomes a member': ['prospect', joining],
  sessions: ['clubClient', sessions],
  'an appointment': ['clubClient', appointment],
};

for (const [what, [account, way]] of Object.entries(inTwoTabs)) {
  inBrowser(`pressing in two tabs pays once, and once more for each confirmation of something new: ${what}`, () =>
    journey(async (phone) => {
      const { context, page, sandbox } = phone;
      const { member } = await enter(phone, account);
      await untilStored(page);
      const tab = await context.newPage();
      overlookHidden(tab);
      await tab.goto(sandbox.url);
      await untilHome(tab);
      for (const one of [page, tab]) await way.open(one, sandbox.business);
      sandbox.faults.delay = { [way.path]: 1500 };
      const read = await Promise.all([page, tab].map((one) => pay(one, way)));
      await page.waitForTimeout(2000);
      assert.deepEqual(centsOf(member), [way.cents]);
      assert.equal(read.filter(Boolean).length, 1, `${read}`);
    }),
  );
}

inBrowser('a question that is open in two tabs is answered in each tab separately', () =>
  journey(async (phone) => {
    const { context, page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    await untilStored(page);
    const tab = await context.newPage();
    overlookHidden(tab);
    await tab.goto(sandbox.url);
    await untilHome(tab);
    await sessions.open(page, sandbox.business);
    sandbox.faults.refuse = { [sessions.path]: { status: 504, times: 1 } };
    await pay(page, sessions);
    await answer(page);
    await sessions.open(tab, sandbox.business);
    for (const one of [page, tab]) assert.match(await pay(one, sessions), new RegExp(payAgain));
    await answer(page, payNow);
    await successful(page).waitFor();
    // In the meantime the payment in the other tab has succeeded, so this tab asks again.
    await answer(tab, payNow);
    await question(tab).waitFor();
    assert.deepEqual(centsOf(member), [55_440]);
    await answer(tab, payNow);
    await successful(tab).waitFor();
    assert.deepEqual(centsOf(member), [55_440, 55_440]);
  }),
);

/** A first payment, and another one that would pay for the same thing. */
const inAnotherWay: Record<string, [first: Way, other: Way]> = {
  'another time for the appointment': [appointment, { ...appointment, open: massageAt(12) }],
  'another package for the appointment': [
    appointment,
    { ...appointment, open: massageAt(11, 'Sports massage', '$66.00') },
  ],
  'the same package in the shop': [appointment, massages],
  'as a recurring service': [appointment, monthlyMassage],
  'through the club account': [dues, clubAccount],
  'by cancelling the membership': [dues, leaving],
};

for (const [what, [first, other]] of Object.entries(inAnotherWay)) {
  test(`after a payment with an unknown result, paying for the same thing in another way asks first: ${what}`, () =>
    journey(async (phone) => {
      const { page, sandbox } = phone;
      const { member } = await enter(phone, 'clubClient');
      sandbox.faults.refuse = { [first.path]: { status: 504, times: 1 } };
      await first.open(page, sandbox.business);
      await pay(page, first);
      await answer(page);
      // The membership's record is updated later than the invoices, so a member with a debt can still cancel.
      if (other === leaving) member.overdueLastNight = 0;
      await other.open(page, sandbox.business);
      assert.match(await pay(page, other), new RegExp(payAgain));

      // After a failed payment, the earlier confirmation doesn't count for the next one.
      sandbox.faults.refuse = { [other.path]: { status: 406, message: 'Ask your bank.', times: 1 } };
      await answer(page, payNow);
      await page.getByText('Ask your bank.').waitFor();
      await answer(page);
      member.overdueLastNight = undefined;
      await first.open(page, sandbox.business);
      assert.match(await pay(page, first), new RegExp(payAgain));
      assert.deepEqual(centsOf(member), []);
    }));
}

test('if the price rises while the payment is being checked, the new price is shown before paying', () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    await sessions.open(page, sandbox.business);
    const sold = sandbox.business.clubServices.find(({ name }) => name === 'Personal training, 8 sessions');
    sandbox.faults.delay = { [paymentInfoPaths.getPaymentHistory]: 3000 };
    const read = pay(page, sessions);
    await page.waitForTimeout(1500);
    Object.assign(sold ?? assert.fail(), { cents: 20_000 });
    assert.match(await read, new RegExp(priceChanged));
    assert.deepEqual(centsOf(member), []);
  }));

test("if the device's storage is full, the app deletes data that it can load again, or shows a message", () =>
  journey(async (phone) => {
    const { page, sandbox } = phone;
    const { member } = await enter(phone, 'clubClient');
    await sessions.open(page, sandbox.business);
    sandbox.faults.refuse = { [sessions.path]: { status: 504, times: 1 } };
    await pay(page, sessions);
    await answer(page);
    await untilStored(page);
    const fill = () =>
      page.evaluate(() => {
        let text = localStorage.getItem('full') ?? '';
        for (let size = 5_000_000; size >= 1; size = Math.floor(size / 2)) {
          try {
            localStorage.setItem('full', text + 'x'.repeat(size));
            text += 'x'.repeat(size);
          } catch {
            // A smaller piece may still fit.
          }
        }
      });
    await fill();
    assert.match(await pay(page, sessions), new RegExp(payAgain));
    await answer(page, payNow);
    await successful(page).waitFor();
    assert.deepEqual(centsOf(member), [55_440]);

    await sessions.open(page, sandbox.business);
    await untilStored(page);
    await page.evaluate(() => {
      const slices = Object.keys(localStorage).filter((key) => key.startsWith('persist:') && key !== 'persist:user');
      for (const key of slices) localStorage.removeItem(key);
    });
    await fill();
    assert.match(await pay(page, sessions), new RegExp(payAgain));
    await answer(page, payNow);
    await page.getByRole('alertdialog', { name: noRoom }).waitFor();
    assert.deepEqual(centsOf(member), [55_440]);
  }));
