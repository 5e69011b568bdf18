/*
 * Checks which price, items and payment method a member gets, and what is sent to the server for a
 * package. The tests run the real reducers, selectors and request builders on small hand-made
 * data, without a server. `after` replays actions through the shop's reducer, and its result is
 * placed in a state for the selectors. The payment test fills the slices of dues, self-recharge
 * and the shop alike, to compare their choices side by side.
 */
import { stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import { getMakePaymentCreditCard } from '@/feature/purchases/makePayment/selectors';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { type ClubPaymentMethod, PaymentMethodTypes } from '@/feature/purchases/paymentInfo/types';
import { previewPurchaseService, toggleSelfRechargePaymentError } from '@/feature/purchases/selfRecharge/actions';
import { readPreview } from '@/feature/purchases/selfRecharge/answers';
import { memberSelfRechargeStore } from '@/feature/purchases/selfRecharge/reducer';
import { previewRequestOf, purchaseRequestOf } from '@/feature/purchases/selfRecharge/requests';
import { selectedCreditCard } from '@/feature/purchases/selfRecharge/selectors';
import {
  getXolPackageDetailsAction,
  resetXolShopServicesFilter,
  saveShopCreditCardForDuesToday,
  saveShopCreditCardForRecurring,
  setXolPackageDetails,
  setXolRecurring,
  setXolShopServicesFilter,
} from '@/feature/purchases/shop/actions';
import { xolShopReducer } from '@/feature/purchases/shop/reducer';
import { getPackagesDetail, getShopDueTodayCard, getShopRecurringCard } from '@/feature/purchases/shop/selectors';
import type { ShopServicesFilter, XolShopState } from '@/feature/purchases/shop/types';

/**
 * Serves to get the initial state from a reducer that is called with `undefined`.
 */
const start = { type: 'START' };
/**
 * The reducer supplies the initial state on the first action. Pass at least one action, because
 * `reduce` over none returns `undefined` despite the cast.
 */
const after = (...actions: { type: string }[]) =>
  actions.reduce<XolShopState | undefined>(xolShopReducer, undefined) as XolShopState;

test('shows only the price of the item that was opened last', () => {
  const [first, second] = ['1', '2'].map((saleItemID) => getXolPackageDetailsAction({ saleItemID, quantity: 4 }));
  // Returns the visible prices of packages "1" and "2", in this order, after the given actions.
  const shown = (...actions: { type: string }[]) => {
    const state = { xolShop: after(...actions) } as RootState;
    return ['1', '2'].map((id) => getPackagesDetail(state, id)?.taxedFinalPrice);
  };
  // `index + 1` gives the ids: package "1" costs 100 and package "2" costs 200.
  const [priceOfFirst, priceOfSecond] = [100, 200].map((taxedFinalPrice, index) =>
    setXolPackageDetails({ taxedFinalPrice }, String(index + 1)),
  );
  expect(shown(first, priceOfFirst)).toEqual([100, undefined]);
  // Opening the second package removes the price of the first, even before the second price has
  // arrived.
  expect(shown(first, priceOfFirst, second)).toEqual([undefined, undefined]);
  // The price of package "1" arrives last, but package "2" is open by then, so the late answer
  // must not replace the 200.
  expect(shown(first, second, priceOfSecond, priceOfFirst)).toEqual([undefined, 200]);
});

test('keeps the items when the shop is opened again, but not for another class', () => {
  // A single item is enough: the count is 1 if the list was kept and 0 if it was cleared.
  const offer = setXolRecurring({
    recurringServices: [{ recurringServicePlanId: '1', recurringServicePlanName: '' }],
    hasMore: false,
  });
  // Only `eventID` differs between the classes here, so the cast spares the other fields of the
  // filter.
  const forClass = (eventID: string) => setXolShopServicesFilter({ eventID } as ShopServicesFilter);
  const count = (...actions: { type: string }[]) => after(...actions).recurringData.recurringServices.length;
  // There is no filter before or after, so the loaded items still fit.
  expect(count(offer, resetXolShopServicesFilter())).toBe(1);
  expect(count(forClass('1'), offer, forClass('1'))).toBe(1);
  // Items loaded for class "1" may not be able to pay for class "2", so they must go.
  expect(count(forClass('1'), offer, forClass('2'))).toBe(0);
  // Removing the filter is a change too, because the list was loaded for one class.
  expect(count(forClass('1'), offer, resetXolShopServicesFilter())).toBe(0);
});

const { CREDIT_CARD, EFT } = PaymentMethodTypes;
const card = (accountInfoId: string, ...paymentSlots: string[]): ClubPaymentMethod => ({
  accountInfoId,
  paymentSlots,
  paymentMethodType: CREDIT_CARD,
});
/**
 * January 2020 has passed, so the result doesn't depend on the day of the test run.
 */
const expired = (method: ClubPaymentMethod): ClubPaymentMethod => ({
  ...method,
  creditCardInfo: { creditCardExpMonth: '1', creditCardExpYear: '2020' },
});
/**
 * It has the same slot as `dues`, so it is the default for dues. The table shows where a bank
 * account is skipped all the same.
 */
const bank: ClubPaymentMethod = { accountInfoId: 'bank', paymentSlots: ['ClubBilling'], paymentMethodType: EFT };
/**
 * `dues` is the default for dues and the shop, and `oneTime` for self-recharge. `other` has no
 * slot, so it is used only if it is selected or no default can be charged.
 */
const [dues, oneTime, other] = [card('dues', 'ClubBilling'), card('oneTime', 'CardOnFile'), card('other')];

// The expected ids stand in the order of the test's title: dues, self-recharge, package, recurring
// service. With `[bank, other]` the first two give "other", because they don't take bank accounts,
// while the shop's selectors are called with `true` and give "bank". If all methods have expired,
// the default is still returned, so the result isn't empty.
test.each<[string, { methods: ClubPaymentMethod[]; chosen?: string }, (string | undefined)[]]>([
  [
    'there is a default method for each payment',
    { methods: [other, dues, oneTime] },
    ['dues', 'oneTime', 'dues', 'dues'],
  ],
  ['a method is selected', { methods: [dues, oneTime, other], chosen: 'other' }, ['other', 'other', 'other', 'other']],
  [
    'the selected method was deleted',
    { methods: [dues, oneTime], chosen: 'other' },
    ['dues', 'oneTime', 'dues', 'dues'],
  ],
  ['the default is a bank account', { methods: [bank, other] }, ['other', 'other', 'bank', 'bank']],
  ['a bank account is selected', { methods: [oneTime, bank], chosen: 'bank' }, ['oneTime', 'oneTime', 'bank', 'bank']],
  [
    'the default method has expired',
    { methods: [expired(dues), expired(oneTime), other] },
    ['other', 'other', 'other', 'other'],
  ],
  ['no method can be charged', { methods: [other, dues, oneTime].map(expired) }, ['dues', 'oneTime', 'dues', 'dues']],
  ['there is no method', { methods: [] }, [undefined, undefined, undefined, undefined]],
])(
  'selects the payment method for dues, self-recharge, a package and a recurring service when %s',
  (_, { methods, chosen }, expected) => {
    const type = chosen === 'bank' ? EFT : CREDIT_CARD;
    // This copy lacks the slots and expiry date of the real method, so the selectors have to find
    // the current one by `accountInfoId`.
    const choice = chosen ? { accountInfoId: chosen, paymentMethodType: type, isPrimary: false } : undefined;
    const state = stateOf('clubClient', {
      paymentInfo: { ...paymentInfoReducer(undefined, start), XOLPaymentMethods: { 21: methods } },
      makePayment: { isProcessingPayment: false, selectedCreditCard: choice },
      selfRecharge: { ...memberSelfRechargeStore(undefined, start), selectedCreditCard: choice },
      xolShop: after(
        ...(choice ? [saveShopCreditCardForDuesToday(choice), saveShopCreditCardForRecurring(choice)] : [start]),
      ),
    });
    // Keep this order, because `expected` is compared by position.
    const paying = [
      getMakePaymentCreditCard(state),
      selectedCreditCard(state),
      getShopDueTodayCard(state, true),
      getShopRecurringCard(state, true),
    ];
    expect(paying.map((method) => method?.accountInfoId)).toEqual(expected);
  },
);

test('the price request and the purchase request have the same item and quantity', () => {
  const asked = { saleItemID: '7', quantity: 4 };
  // The three shapes name the id and quantity differently. They must still give the same request,
  // so that the member pays for the item and quantity whose price was shown.
  const sold = [
    { saleItemId: '7', quantity: { default: 4 } },
    { saleItemID: '7', defaultQuantity: 4 },
    { saleItemID: '7', sessionQuantity: 4 },
  ];
  expect(sold.map(previewRequestOf)).toEqual([asked, asked, asked]);
  expect(sold.map((one) => purchaseRequestOf(one, { accountInfoId: 'a' }))).toEqual(
    sold.map(() => ({ ...asked, accountInfoId: 'a' })),
  );
});

test('reads a price from a text, and fails if the response has none', () => {
  // The cast lets the test pass texts and `null` where the type promises a number.
  const read = (taxedFinalPrice: unknown) => readPreview({ taxedFinalPrice: taxedFinalPrice as number });
  expect(read('110.00')).toMatchObject({ taxedFinalPrice: 110 });
  // The message must contain "price", so an unrelated error doesn't pass the test.
  for (const missing of [undefined, null, '', 'soon']) expect(() => read(missing)).toThrow('price');
});

test('clears the error of a declined payment when the next checkout opens', () => {
  // Starts with the error set, so the later `false` can only come from opening the checkout.
  const declined = memberSelfRechargeStore(undefined, toggleSelfRechargePaymentError(true));
  const opened = memberSelfRechargeStore(declined, previewPurchaseService({ saleItemID: '7', quantity: 4 }));
  expect([declined.hasError, opened.hasError]).toEqual([true, false]);
});
