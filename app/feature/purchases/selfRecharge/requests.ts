import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import type {
  PreviewServiceRequest,
  PurchaseServiceRequest,
  ShopServicePackage,
} from '@/feature/purchases/selfRecharge/types';
import type { ShopPackage } from '@/feature/purchases/shop/types';

/* Builders for the requests of a one-time purchase. Use them for the price and for the purchase, so that both requests have
   the same id and quantity. */

type Sold =
  | Pick<ShopPackage, 'saleItemId' | 'quantity'>
  | Pick<ShopServicePackage, 'saleItemID' | 'defaultQuantity'>
  | { saleItemID: string; sessionQuantity: number };

export const previewRequestOf = (sold: Sold): PreviewServiceRequest => {
  if ('saleItemId' in sold) return { saleItemID: sold.saleItemId, quantity: sold.quantity.default };
  return {
    saleItemID: sold.saleItemID,
    quantity: 'defaultQuantity' in sold ? sold.defaultQuantity : sold.sessionQuantity,
  };
};

export const purchaseRequestOf = (
  sold: Sold,
  { accountInfoId }: Pick<StoredPaymentMethod, 'accountInfoId'>,
): PurchaseServiceRequest => ({ ...previewRequestOf(sold), accountInfoId });
