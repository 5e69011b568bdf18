/*
 * Turns a purchase into name and amount pairs for a receipt, with one reader for packages and one
 * for recurring services. Both hand their candidate rows to partsOf, which keeps the order and
 * drops rows without an amount.
 */
import { strings } from '@/core/strings/strings';
import type { ShopPackagePreview } from '@/feature/purchases/selfRecharge/types';
import { formatAmount } from '@/feature/purchases/shop/amounts';
import { partsOf } from '@/feature/purchases/shop/screens/checkout/partsOf';
import { formatQuantityWithSessions, getDateAfterMonths } from '@/feature/purchases/shop/sessions';
import type { ShopPackage, ShopRecurringService } from '@/feature/purchases/shop/types';

const texts = strings.xolShopStrings;

/**
 * The session word becomes the row's name and the formatted quantity its value, so both come from
 * the same formatting call.
 */
const countRow = (quantity?: number | string): [string, string] => {
  const { quantityWithSessionText, sessionText } = formatQuantityWithSessions(quantity);
  return [sessionText, quantityWithSessionText];
};

/**
 * Either argument may be missing, and its rows are then left out. A discountAmount or taxAmount of
 * 0 gives no row, but a final price of 0 still does, because formatAmount turns it into text
 * first.
 */
export const readPackageReceipt = (sold?: ShopPackage, preview?: ShopPackagePreview) =>
  partsOf([
    sold && countRow(sold.quantity.default),
    sold?.expiresIn && [texts.expiresOn, getDateAfterMonths(sold.expiresIn)],
    preview && [texts.totalAmount, formatAmount(preview.taxedFinalPrice)],
    preview?.discountAmount && [texts.discount, formatAmount(preview.discountAmount)],
    preview?.discountedPrice && [texts.subtotal, formatAmount(preview.discountedPrice)],
    preview?.taxAmount && [texts.tax, formatAmount(preview.taxAmount)],
  ]);

/**
 * These amounts are already text, so they skip formatAmount. A missing billing or purchaseToday
 * part costs its rows and doesn't fail.
 */
export const readRecurringReceipt = ({ billing = {}, purchaseToday = {} }: ShopRecurringService) =>
  partsOf([
    billing.serviceQuantity && countRow(billing.serviceQuantity),
    [texts.totalAmount, purchaseToday.totalDueTodayAmount],
    [texts.dueBillingFrequency(billing.billingFrequency ?? ''), billing.invoiceTotal],
    [texts.discount, billing.discount],
  ]);
