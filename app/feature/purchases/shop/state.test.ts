import { stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { type ClubPaymentMethod, PaymentMethodTypes } from '@/feature/purchases/paymentInfo/types';
import { previewPurchaseService, toggleSelfRechargePaymentError } from '@/feature/purchases/selfRecharge/actions';
import { readPreview } from '@/feature/purchases/selfRecharge/answers';
import { memberSelfRechargeStore } from '@/feature/purchases/selfRecharge/reducer';
import { previewRequestOf, purchaseRequestOf } from '@/feature/purchases/selfRecharge/requests';
import {
  getXolPackageDetailsAction,
  saveShopCreditCardForDuesToday,
  setXolPackageDetails,
} from '@/feature/purchases/shop/actions';
import { xolShopReducer } from '@/feature/purchases/shop/reducer';
import { getPackagesDetail, getShopDueTodayCard, getShopRecurringCard } from '@/feature/purchases/shop/selectors';
import type { XolShopState } from '@/feature/purchases/shop/types';

const start = { type: 'START' };
const after = (...actions: { type: string }[]) =>
  actions.reduce<XolShopState | undefined>(xolShopReducer, undefined) as XolShopState;

test('only the price of what was opened last is shown', () => {
  const [first, second] = ['1', '2'].map((saleItemID) => getXolPackageDetailsAction({ saleItemID, quantity: 4 }));
  const shown = (...actions: { type: string }[]) => {
    const state = { xolShop: after(...actions) } as RootState;
    return ['1', '2'].map((id) => getPackagesDetail(state, id)?.taxedFinalPrice);
  };
  const [priceOfFirst, priceOfSecond] = [100, 200].map((taxedFinalPrice, index) =>
    setXolPackageDetails({ taxedFinalPrice }, String(index + 1)),
  );
  expect(shown(first, priceOfFirst)).toEqual([100, undefined]);
  expect(shown(first, priceOfFirst, second)).toEqual([undefined, undefined]);
  expect(shown(first, second, priceOfSecond, priceOfFirst)).toEqual([undefined, 200]);
});

test('whoever has chosen no card, or one that is gone, pays as for the membership', () => {
  const card = (accountInfoId: string, ...paymentSlots: string[]): ClubPaymentMethod => ({
    accountInfoId,
    paymentSlots,
    paymentMethodType: PaymentMethodTypes.CREDIT_CARD,
  });
  const cardsOf = (methods: ClubPaymentMethod[], chosen?: string) => {
    const method = { accountInfoId: chosen ?? '', paymentMethodType: PaymentMethodTypes.CREDIT_CARD, isPrimary: false };
    const paymentInfo = { ...paymentInfoReducer(undefined, start), XOLPaymentMethods: { 21: methods } };
    const xolShop = after(chosen ? saveShopCreditCardForDuesToday(method) : start);
    const state = stateOf('clubClient', { paymentInfo, xolShop });
    return [getShopDueTodayCard(state)?.accountInfoId, getShopRecurringCard(state)?.accountInfoId];
  };
  const both = [card('a'), card('b', 'ClubBilling')];
  expect(cardsOf(both)).toEqual(['b', 'b']);
  expect(cardsOf(both, 'a')).toEqual(['a', 'b']);
  expect(cardsOf(both, 'deleted')).toEqual(['b', 'b']);
  expect(cardsOf([card('a')])).toEqual(['a', 'a']);
  expect(cardsOf([])).toEqual([undefined, undefined]);
});

test('what is asked for is what is charged, whoever sells it', () => {
  const asked = { saleItemID: '7', quantity: 4 };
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

test('a price is read from a text, too, and an answer without one is a failure', () => {
  const read = (taxedFinalPrice: unknown) => readPreview({ taxedFinalPrice: taxedFinalPrice as number });
  expect(read('110.00')).toMatchObject({ taxedFinalPrice: 110 });
  for (const missing of [undefined, null, '', 'soon']) expect(() => read(missing)).toThrow('price');
});

test('a declined payment is forgotten when the next checkout opens', () => {
  const declined = memberSelfRechargeStore(undefined, toggleSelfRechargePaymentError(true));
  const opened = memberSelfRechargeStore(declined, previewPurchaseService({ saleItemID: '7', quantity: 4 }));
  expect([declined.hasError, opened.hasError]).toEqual([true, false]);
});
