/*
 * Runs the sandbox's purchase handlers directly, without a server, and compares what they return
 * with what they record. Each test gets its own account from `enter` and plays a series of calls
 * on one business, so the steps build on each other and can't be reordered freely. Most checks end
 * at the recorded charges, which are in cents, while many handlers answer in dollars. Calls that
 * must be refused stand between successful ones, so the final lists also prove that a refusal
 * charged nothing.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { convertProspectPaths } from '@/feature/purchases/convertProspect/paths';
import { makePaymentPaths } from '@/feature/purchases/makePayment/paths';
import { membershipPaths } from '@/feature/purchases/membership/paths';
import { paymentInfoPaths } from '@/feature/purchases/paymentInfo/paths';
import { recurringServicePaths } from '@/feature/purchases/recurringServices/paths';
import { selfRechargePaths } from '@/feature/purchases/selfRecharge/paths';
import { shopPaths } from '@/feature/purchases/shop/paths';
import { findAClassPaths } from '@/feature/schedule/classes/paths';
import type { Call } from './api';
import { findClass } from './seed/classes';
import { api, createBusiness } from './world';

/* The end-to-end tests rely on the sandbox's payments. They must be correct, also if a request is sent twice. */

const enter = (key: string) => {
  const business = createBusiness(1);
  const account = business.accounts.find((one) => one.key === key);
  if (!account) throw new Error(`Nobody is called ${key}`);
  const ask = (path: string, body: object = {}, query = {}): any => {
    const handler = api[path];
    // Only these fields exist in the call, and the cast hides that from the compiler: a handler
    // that reads another field gets `undefined`. `push` and `send` do nothing, so no notices leave
    // a test.
    const call = { business, account, body, query, push: () => {}, send: () => [] } as unknown as Call;
    // An entry is either a function or an object with `handle`, like the ones from `page`. The
    // result is returned without waiting, so `toThrow` only sees errors that a handler throws
    // synchronously.
    return typeof handler === 'function' ? handler(call) : handler.handle(call);
  };
  // `member` is looked up once. Later checks see new charges only because the handlers change this
  // same object instead of replacing it.
  return { business, account, ask, member: business.clubMembers[account.id] };
};

test('buying a package charges its price each time, and pays for a booking that was refused before', () => {
  const { business, account, ask, member } = enter('clubClient');
  const { externalID: eventID, externalApplicationID, type, level } = findClass(business, 'Reformer Pilates', 1);
  const book = () => ask(findAClassPaths.bookClass, { externalApplicationID, userID: account.id, eventID });
  // This refusal shows that the account has no session left, which the count of 7 below depends
  // on.
  expect(book).toThrow();
  const wanted = { externalEventTypeID: type.id, levelID: level?.id, externalApplicationID, clientID: account.id };
  const pack = ask(selfRechargePaths.getServices, wanted).services.find((one: any) => one.defaultQuantity === 4);
  const sold = { saleItemID: pack.saleItemID, quantity: pack.defaultQuantity };
  const { taxedFinalPrice } = ask(selfRechargePaths.previewService, sold);
  const purchase = { ...sold, accountInfoId: 'A2101' };
  ask(selfRechargePaths.purchaseService, purchase);
  ask(selfRechargePaths.purchaseService, purchase);
  // Sending the same purchase twice counts as two purchases, each at the taxed price from the
  // preview.
  expect(member.charges.map(({ cents }) => cents / 100)).toEqual([taxedFinalPrice, taxedFinalPrice]);
  book();
  // Two packs of 4 sessions make 8, and the booking takes one: 2 × 4 − 1 = 7.
  expect(business.paidClassTypes[0].sessions[account.id]).toBe(7);
  // An expired card and an unknown item change nothing.
  expect(() => ask(selfRechargePaths.purchaseService, { ...purchase, accountInfoId: 'A2103' })).toThrow('expired');
  expect(() => ask(selfRechargePaths.purchaseService, { ...purchase, saleItemID: 'S601' })).toThrow();
  expect([member.charges.length, business.paidClassTypes[0].sessions[account.id]]).toEqual([2, 7]);
});

test('a recurring service is sold for the price in its preview, and cancelling it charges a fee', () => {
  const { business, ask, member } = enter('robinAtClub');
  const recurringServicePlanId = 'R701';
  const seen = ask(shopPaths.previewRecurringService, { recurringServicePlanId }).recurringServices;
  // The total is the extended price less the discount: 1,280 − 80 = 1,200 dollars.
  expect(seen.billing).toMatchObject({ invoiceTotal: '$1,200.00', extendedPrice: '$1,280.00', discount: '$80.00' });
  expect(seen.purchaseToday).toMatchObject({ totalDueTodayAmount: '$1,244.00', taxAmount: '$4.00' });
  const card = { accountInfoId: 'A4201', recurringAccountInfoId: 'A4201' };
  const buy = () =>
    ask(shopPaths.purchaseRecurringService, {
      ...card,
      recurringServicePlanId,
      validationHash: seen.validationHash,
    });
  buy();
  // The hash in `buy` still belongs to the preview. After the price rises by one dollar, the same
  // request must be refused, so this has to follow the successful purchase.
  business.recurringPlans[0].cents += 100;
  expect(buy).toThrow('changed');

  const [own] = ask(recurringServicePaths.getPurchased, { start: 0, count: 1 }).recurringServices;
  const { recurringServiceDetails, recurringServiceReasonCodes } = ask(recurringServicePaths.getDetails, own);
  // The agreement keeps the price from the day of the purchase.
  expect(recurringServiceDetails[0]).toMatchObject({ invoiceTotal: 1200, cancelAmount: '25.00' });
  const [reason] = recurringServiceReasonCodes.reasonCodes;
  const end = { recurringServiceId: own.recurringServiceId, reasonCode: reason.id };
  // Without a payment method there is nothing to charge the fee to, so the service must stay
  // active for the next call.
  expect(() => ask(recurringServicePaths.cancelService, end)).toThrow();
  ask(recurringServicePaths.cancelService, { ...end, accountInfoId: 'A4201' });
  expect(() => ask(recurringServicePaths.cancelService, { ...end, accountInfoId: 'A4201' })).toThrow('cancelled');
  // $1,244.00 for the purchase and one fee of $25.00. The refused purchase and the two refused
  // cancellations add nothing.
  expect(member.charges.map(({ cents }) => cents)).toEqual([124400, 2500]);
});

test('a guest pays with the method from the pay page and becomes a member, and sending it again charges again', () => {
  const { business, account, ask, member } = enter('prospect');
  const enterMethod = (kind: string) => {
    const agreement = new URL(ask(paymentInfoPaths.getPayPageUrl).url).searchParams.get('agreement');
    const entry = { agreement, kind, first: 'Paul', last: 'Duarte', number: '4242', month: '09', year: '2090' };
    // The answer is a script, and the ID of the saved method is the quoted text in it. The pattern
    // is greedy, so it needs a line with just one quoted string.
    return /"(.+)"/.exec(ask('payPage/save.js', {}, entry).content)?.[1];
  };
  const payPageBillingInfo = {
    payPageDueTodayCreditCard: { todayCreditCardTransactionId: enterMethod('card') },
    payPageDraftBankAccount: { draftAccountTransactionId: enterMethod('eft') },
  };
  const request = {
    paymentPlanId: 'P505',
    payPageBillingInfo,
    agreementContactInfo: {
      firstName: 'Paul',
      lastName: 'Duarte',
      birthday: '04/12/1990',
      email: 'paul@harbour.example.com',
      cellPhone: '2065550134',
      agreementAddressInfo: { addressLine1: '1 Pier Road', city: 'Port Alder', country: 'US', zipCode: '98101' },
    },
  };
  const convert = (body: object) => ask(convertProspectPaths.convertProspect, body);
  expect(() => convert(request)).toThrow('state');
  // Changes the nested address in place, so each later use of `request` includes the state, also
  // the spread copy.
  Object.assign(request.agreementContactInfo.agreementAddressInfo, { state: 'WA' });
  expect(() => convert({ ...request, payPageBillingInfo: {} })).toThrow('payment method');
  // Both refused requests must leave the guest a prospect.
  expect(business.profiles[account.id].prospect).toBeTruthy();
  convert(request);
  convert(request);
  expect(business.profiles[account.id].prospect).toBeNull();
  expect(member.charges.map(({ cents }) => cents)).toEqual([1900, 1900]);
  const slots = member.methods.map(({ paymentMethodType, paymentSlots }) => [paymentMethodType, paymentSlots]);
  // Although the conversion ran twice, each method is listed once, with the bank account for the
  // club's billing and the card on file.
  expect(slots).toEqual([
    ['EFT', ['ClubBilling']],
    ['Credit Card', ['CardOnFile']],
  ]);
});

test('a client buys a pack from an offer, with a coupon if it is still valid', () => {
  const { business, account, ask } = enter('fullClient');
  const link = { id: '801', planSessionID: '8011' };
  expect(ask('product', {}, { ...link, code: 'RUNNERS10' }).content).toContain('$585.00');
  const { email } = account;
  for (const code of ['RUNNERS10', 'SUMMER', 'FIRST50']) ask('product/pay', { ...link, code, email });
  // RUNNERS10 takes a tenth off: 65000 − 6500 = 58500. The other two codes don't stop the payment,
  // but it costs the full price.
  expect(business.storePayments.map(({ cents }) => cents)).toEqual([58500, 65000, 65000]);
  const credits = ask('/SessionCredit/GetCreditList', { userID: account.id }).sessionCredits;
  // Credits without an invoice are left out, so exactly one pack of 10 remains for each of the
  // three payments.
  expect(credits.filter(({ amount, invoiceID }: any) => amount === 10 && invoiceID)).toHaveLength(3);
});

test('each payment appears in the history at once, even if the membership is updated later', () => {
  const { ask, member } = enter('clubClient');
  Object.assign(member, { keepsCredit: true, changesNextMonth: true });
  // The account may already have entries, so only the growth of both lists is checked at the end.
  const [dues, sold] = [member.dues.length, member.purchases.length];
  const accountInfoId = 'A2101';
  const payment = { accountInfoId, paymentAmount: 49.99 };
  ask(makePaymentPaths.makeClubAccountPayment, payment);
  // Taken after the first payment, because only the next payment and the change of plan must leave
  // the membership as it was.
  const before = ask(membershipPaths.getMembership);
  ask(makePaymentPaths.makePayment, payment);
  ask(membershipPaths.checkoutPlan, { planId: 'P504', cardOnFileAccountInfoId: accountInfoId });
  expect(ask(membershipPaths.getMembership)).toEqual(before);
  ask(membershipPaths.freeze, { freezeReasonCode: 'Holiday', duration: '1' });
  const { freezeStartDate, isFrozen } = ask(membershipPaths.getMembership);
  expect([isFrozen, freezeStartDate > getAPIFormattedDate(dayjs())]).toEqual([false, true]);
  ask(selfRechargePaths.purchaseService, { accountInfoId, saleItemID: 'S612', quantity: 1 });
  const [{ recurringServiceId }] = ask(recurringServicePaths.getPurchased).recurringServices;
  ask(recurringServicePaths.cancelService, { recurringServiceId, reasonCode: 'RC1', accountInfoId });
  ask(membershipPaths.cancel, { cancelCodeId: 'C1', accountInfoId });

  const today = getAPIFormattedDate(dayjs());
  const days = { startDate: today, endDate: today };
  const listed = [
    ...ask(paymentInfoPaths.getPaymentHistory, days).paymentHistory,
    ...ask(paymentInfoPaths.getPOSTransactions, days).transactions,
  ].map(({ paid }) => Math.round(paid * 100));
  // The two sources list payments in another order than the charges. `toSorted` compares numbers
  // as text, so 124400 would come before 2500, but both sides are sorted alike.
  expect(listed.toSorted()).toEqual(member.charges.map(({ cents }) => cents).toSorted());
  expect([member.dues.length - dues, member.purchases.length - sold]).toEqual([5, 2]);
});
