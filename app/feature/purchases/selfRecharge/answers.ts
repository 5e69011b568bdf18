import { readList } from '@/core/server/readList';
import type { ShopPackagePreview, ShopServicePackage } from '@/feature/purchases/selfRecharge/types';

/* Readers for responses of the club's system, which sends some numbers as texts. */

/** Reads 12.5 or "12.5". `undefined` for anything else. */
export const readNumber = (value: unknown) => {
  const isWritten = typeof value === 'string' && value.trim() !== '';
  const number = isWritten || typeof value === 'number' ? Number(value) : Number.NaN;
  return Number.isFinite(number) ? number : undefined;
};

/** Throws if the total is missing, because the charge would be unknown. */
export const readPreview = (sent: ShopPackagePreview): ShopPackagePreview => {
  const taxedFinalPrice = readNumber(sent?.taxedFinalPrice);
  if (taxedFinalPrice === undefined) throw new Error('The answer lacks the price');
  return {
    price: readNumber(sent.price),
    discountedPrice: readNumber(sent.discountedPrice),
    discountAmount: readNumber(sent.discountAmount),
    taxAmount: readNumber(sent.taxAmount),
    taxedFinalPrice,
  };
};

const readService = (service: ShopServicePackage): ShopServicePackage | undefined => {
  const price = readNumber(service.price);
  const defaultQuantity = readNumber(service.defaultQuantity);
  if (price === undefined || defaultQuantity === undefined) return undefined;
  const expiresInMonths = readNumber(service.expiresInMonths);
  return { ...service, saleItemID: String(service.saleItemID), price, defaultQuantity, expiresInMonths };
};

export const readServices = ({ services }: { services?: ShopServicePackage[] }) =>
  readList(services ?? [], readService, 'saleItemID', 'name');
