import { formatCurrency } from '@/common/money/money';
import { strings } from '@/core/strings/strings';
import type { SaleItemDiscount, ShopRecurringPreview, ShopRecurringService } from '@/feature/purchases/shop/types';

type Amount = number | string | null;

/** "$12.5" of 12.5, and nothing of what is missing or the number 0. Neither rounds nor adds decimals. */
export const addDollarSign = (amount?: Amount) => {
  if (!amount) return '';
  const text = String(amount);
  return text.startsWith('$') ? text : `$${text}`;
};

/** The number in "$1,200.00", if there is one. */
export const extractDollarValue = (text = '') => {
  const digits = text.replaceAll(',', '').match(/\d+(\.\d+)?/)?.[0];
  return digits === undefined ? undefined : Number(digits);
};

/** "$1,200.00" */
export const formatAmount = (dollars: number) => formatCurrency(undefined, dollars, 'USD');

/** After the discount. Nothing when the sessions or their price aren't known. */
export const getPricePerSession = ({ billing }: ShopRecurringService) => {
  const total = extractDollarValue(billing?.invoiceTotal);
  const count = Number(billing?.serviceQuantity);
  return total && count > 0 ? formatAmount(total / count) : undefined;
};

/** The first discount as "$5.00" or "10%". */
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

/** Something is to be paid today. */
export const shouldShowDueTodayCard = ({ purchaseToday }: ShopRecurringService) =>
  isDue(purchaseToday?.totalDueTodayAmount);
export const shouldShowMonthlyDueCard = ({ billing }: ShopRecurringService) => isDue(billing?.invoiceTotal);
export const getTaxAmountText = ({ recurringServices }: ShopRecurringPreview) => {
  const tax = recurringServices.purchaseToday?.taxAmount;
  return isDue(tax) ? addDollarSign(tax) : undefined;
};
