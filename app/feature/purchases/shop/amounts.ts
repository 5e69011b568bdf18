import { formatCurrency } from '@/common/money/money';
import { strings } from '@/core/strings/strings';
import type { SaleItemDiscount, ShopRecurringPreview, ShopRecurringService } from '@/feature/purchases/shop/types';

type Amount = number | string | null;

/** Formats 12.5 as "$12.5", without rounding or adding decimals. Returns an empty text if the amount is missing or 0. */
export const addDollarSign = (amount?: Amount) => {
  if (!amount) return '';
  const text = String(amount);
  return text.startsWith('$') ? text : `$${text}`;
};

/** The number in a text like "$1,200.00", or `undefined` if there is none. */
export const extractDollarValue = (text = '') => {
  const digits = text.replaceAll(',', '').match(/\d+(\.\d+)?/)?.[0];
  return digits === undefined ? undefined : Number(digits);
};

/** "$1,200.00" */
export const formatAmount = (dollars: number) => formatCurrency(undefined, dollars, 'USD');

/** The price of one session after the discount. `undefined` if the total or the number of sessions is unknown. */
export const getPricePerSession = ({ billing }: ShopRecurringService) => {
  const total = extractDollarValue(billing?.invoiceTotal);
  const count = Number(billing?.serviceQuantity);
  return total && count > 0 ? formatAmount(total / count) : undefined;
};

/** Formats the first discount as "$5.00" or "10%". */
export const getDiscountTextFromSaleItem = (discounts: SaleItemDiscount[] = []) => {
  const { discountAmount, discountPercentage } = discounts[0] ?? {};
  if (discountAmount) return formatAmount(discountAmount);
  return discountPercentage ? `${discountPercentage}%` : undefined;
};
export const getSaveLabel = (discounts?: SaleItemDiscount[]) => {
  const discount = getDiscountTextFromSaleItem(discounts);
  return discount && strings.xolShopStrings.formatSaveLabel(discount);
};

const isDue = (amount?: string) => Boolean(extractDollarValue(amount));

/** Whether something must be paid today. */
export const shouldShowDueTodayCard = ({ purchaseToday }: ShopRecurringService) =>
  isDue(purchaseToday?.totalDueTodayAmount);
export const shouldShowMonthlyDueCard = ({ billing }: ShopRecurringService) => isDue(billing?.invoiceTotal);
export const getTaxAmountText = ({ recurringServices }: ShopRecurringPreview) => {
  const tax = recurringServices.purchaseToday?.taxAmount;
  return isDue(tax) ? addDollarSign(tax) : undefined;
};
