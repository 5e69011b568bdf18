import { of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { readServerClock } from '@/core/server/serverClock';
import {
  saveXOLPaymentMethods,
  saveXOLPostTransactions,
  updateXOLPostTransactions,
} from '@/feature/purchases/paymentInfo/actions';
import { isValidExpireDate } from '@/feature/purchases/paymentInfo/cards';
import * as Payment from '@/feature/purchases/paymentInfo/payment';
import { paymentInfoReducer } from '@/feature/purchases/paymentInfo/reducer';
import { type ClubPaymentMethod, PaymentMethodTypes } from '@/feature/purchases/paymentInfo/types';
import { countInBooks$ } from '@/feature/purchases/payments/books';

beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 1, 12) }));
afterEach(() => jest.useRealTimers());

const card = (accountInfoId: string, month: string, year: string, paymentSlots: string[] = []): ClubPaymentMethod => ({
  accountInfoId,
  paymentMethodType: PaymentMethodTypes.CREDIT_CARD,
  paymentSlots,
  creditCardInfo: { creditCardExpMonth: month, creditCardExpYear: year },
});
const methodsOf = (data: ClubPaymentMethod[]) =>
  stateOf('clubClient', { paymentInfo: paymentInfoReducer(undefined, saveXOLPaymentMethods({ data, userID: 21 })) });

test('a selected card has its current data, and is no longer selected once it is deleted', () => {
  const nothingLoaded = stateOf('clubClient', { paymentInfo: paymentInfoReducer(undefined, { type: 'NONE' }) });
  const chosen = Payment.buildPaymentMethodData(card('A1', '01', '2025'));
  expect(Payment.getChosenMethod(nothingLoaded, chosen)).toBe(chosen);
  expect(Payment.getChosenMethod(methodsOf([card('A1', '01', '2030')]), chosen)?.expYear).toBe('2030');
  expect(Payment.getChosenMethod(methodsOf([card('A2', '01', '2030')]), chosen)).toBeUndefined();
  expect(Payment.getChosenMethod(methodsOf([]), chosen)).toBeUndefined();
});

test.each([
  ['02', '2025', 'expired'],
  ['3', '25', 'soon_be_expired'],
  ['04', '2025', 'soon_be_expired'],
  ['05', '2025', 'valid'],
  [undefined, undefined, 'valid'],
])('a card until %s/%s is %s', (month, year, status) => {
  expect(Payment.isCardExpired(year, month)).toBe(status);
});

test("accepts an expiry date only if the month exists and isn't over", () => {
  const accepted = [
    ['2025', '3'],
    ['2030', ' 12'],
    ['2025', '02'],
    ['2030', '13'],
    ['30', '12'],
    ['', ''],
  ].map(([year, month]) => isValidExpireDate(year, month));
  expect(accepted).toEqual([true, true, false, false, false, false]);
});

test('lists a purchase once if two requests return it, and two equal purchases twice', () => {
  const sold = (date: string, description: string) => ({ date, description, tax: 0 });
  const [bottle, towel, shake] = [
    sold('2024-09-12', 'Bottle'),
    sold('2024-09-12', 'Towel'),
    sold('2024-08-01', 'Shake'),
  ];
  const page = (data: object[], startDate: string) => ({ userID: 'M2', data: data as any[], hasMore: true, startDate });
  const state = [
    saveXOLPostTransactions(page([bottle, towel], 'first')),
    updateXOLPostTransactions(
      page([{ tax: 0, description: 'Bottle', date: '2024-09-12' }, bottle, towel, shake, shake], 'second'),
    ),
  ].reduce(paymentInfoReducer, undefined);
  expect(state?.posTransactions.M2).toEqual({
    data: [bottle, towel, bottle, shake, shake],
    hasMore: true,
    startDate: 'second',
  });
});

test('each request for payments covers 170 days', () => {
  const first = Payment.getPaginationPaymentHistoryRange();
  expect(first).toEqual({ startDate: '2024-09-12 00:00:00', endDate: '2025-03-02 23:59:59' });
  expect(Payment.getPaginationPaymentHistoryRange(first.startDate)).toEqual({
    startDate: '2024-03-26 00:00:00',
    endDate: '2024-09-13 23:59:59',
  });
});

test("the latest payments are found also if the phone's clock is a week slow", () => {
  const load = jest.fn(() => of({ data: [], hasMore: false }));
  readServerClock(new Date(2025, 2, 8, 12).toUTCString(), Date.now());
  const { endDate } = Payment.getPaginationPaymentHistoryRange();
  countInBooks$(50, { paymentInfoService: { getXOLPaymentHistory$: load, getXOLPOSTransactions$: load } as any });
  readServerClock(new Date().toUTCString(), Date.now());
  expect(endDate).toBe('2025-03-09 23:59:59');
  expect(load).toHaveBeenCalledWith({ startDate: '2025-03-07 00:00:00', endDate: '2025-03-09 23:59:59' });
});

const crowns = [{ code: 'SEK', symbol: 'kr', isSymbolFirst: false, decimals: 2 }];
test.each([
  [19.99, 'USD', false, '$19.99'],
  [-1234.5, 'usd', false, '-$1,234.50'],
  [1234567, 'JPY', true, '¥1,234,567'],
  [1250, 'SEK', true, '12.50 kr'],
])('formats %s %s, in the smallest unit: %s', (amount, code, isSmallest, text) => {
  expect(Payment.formatCurrency(crowns, amount, code, isSmallest)).toBe(text);
});
