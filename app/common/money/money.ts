import type { Currency } from '@/common/money/types';

/*
 * Amounts have different units: clubs use dollars, trainers' stores use the smallest unit of their currency (cents, pence,
 * yen).
 */

export const CurrencyCodes = { usd: 'USD' } as const;

/**
 * Returns how to write a currency. A currency that isn't on the business's list is written as in US English, and an
 * unknown currency gets no symbol.
 */
const describe = (currencies: readonly Currency[] | undefined, code = ''): Omit<Currency, 'code'> => {
  const currency = code.toUpperCase();
  const listed = currencies?.find((one) => one.code.toUpperCase() === currency);
  if (listed) return listed;
  try {
    const format = new Intl.NumberFormat('en-US', { style: 'currency', currency });
    const decimals = format.resolvedOptions().maximumFractionDigits ?? 2;
    return { symbol: format.format(0).replace(/[\d.,]/g, ''), isSymbolFirst: true, decimals };
  } catch {
    return { symbol: '', isSymbolFirst: true, decimals: 2 };
  }
};

/** Formats 1234.5 as "1,234.50". */
export const formatCurrencyValue = (value: number, decimals = 2, thousands = ',', point = '.') => {
  const [whole, rest] = value.toFixed(decimals).split('.');
  return [whole.replace(/\B(?=(\d{3})+$)/g, thousands), ...(rest ? [rest] : [])].join(point);
};

/** The left and the right part of a price, for components that draw them separately. The amount is in the smallest unit. */
export const getPriceWithSymbol = (currencies: readonly Currency[] | undefined, amount: number, code?: string) => {
  const { symbol, isSymbolFirst, decimals } = describe(currencies, code);
  const value = formatCurrencyValue(Math.abs(amount) / 10 ** decimals, decimals);
  const [left, rightValue] = isSymbolFirst ? [symbol, value] : [value, symbol];
  return { leftValue: `${amount < 0 ? '-' : ''}${left}`, rightValue };
};

/** A price such as "$1,234.50". The amount is in whole units, such as dollars, unless `isInSmallestUnit`. */
export const formatCurrency = (
  currencies: readonly Currency[] | undefined,
  amount: number,
  code?: string,
  isInSmallestUnit = false,
) => {
  const { isSymbolFirst, decimals } = describe(currencies, code);
  const smallest = isInSmallestUnit ? amount : Math.round(amount * 10 ** decimals);
  const { leftValue, rightValue } = getPriceWithSymbol(currencies, smallest, code);
  return [leftValue, rightValue].join(isSymbolFirst ? '' : ' ');
};

export const formatAmountByCurrency = (currencies: readonly Currency[] | undefined, amount: number, code?: string) =>
  formatCurrency(currencies, amount, code);

/** If a coupon has both fields, only `amountOff` is used. */
type Coupon = { amountOff?: number; percentOff?: number };

/** The discount of a coupon, as "$5.00" or "25%". */
export const getDiscount = (
  currencies: readonly Currency[] | undefined,
  { amountOff, percentOff }: Coupon = {},
  currency?: string,
) => {
  if (amountOff) return formatCurrency(currencies, amountOff, currency, true);
  return percentOff ? `${percentOff}%` : undefined;
};

/** The amount that is left to pay with a coupon. All amounts are in the smallest unit. */
export const applyCoupon = (amount: number, { amountOff, percentOff }: Coupon = {}) => {
  if (amountOff) return Math.max(0, amount - amountOff);
  return percentOff ? Math.round((amount * (100 - percentOff)) / 100) : amount;
};
