/* The functions for payments that epics use, as one service. Screens import them directly from their files. */

export {
  CurrencyCodes,
  formatAmountByCurrency,
  formatCurrency,
  formatCurrencyValue,
  getPriceWithSymbol,
} from '@/common/money/money';
export * from '@/feature/purchases/paymentInfo/cards';
export * from '@/feature/purchases/paymentInfo/history';
export * from '@/feature/purchases/paymentInfo/selectors';

declare module '@/core/store/state' {
  interface Services {
    Payment: typeof import('@/feature/purchases/paymentInfo/payment');
  }
}
