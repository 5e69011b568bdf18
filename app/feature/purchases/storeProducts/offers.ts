import { dayjs } from '@/common/dates/dayjs';
import { formatCurrency, getDiscount } from '@/common/money/money';
import type { Currency } from '@/common/money/types';
import { strings } from '@/core/strings/strings';
import {
  EPlanType,
  EProductType,
  type OfferInfo,
  type StoreCoupon,
  type StoreProduct,
} from '@/feature/purchases/storeProducts/types';

const { productOfferStrings: texts, productShare } = strings;

export const isCouponValid = ({ maxRedemptions, redeemBy, timesRedeemed }: Partial<StoreCoupon>) =>
  (!maxRedemptions || (timesRedeemed !== undefined && maxRedemptions > timesRedeemed)) &&
  (!redeemBy || dayjs().isBefore(dayjs.utc(redeemBy)));

export const isFreeProduct = (product?: StoreProduct) => product?.planType === EPlanType.free;
/** Existing clients can't buy products that are only for new clients. */
export const filterOutNewClientsOnlyProducts = (products: StoreProduct[]) =>
  products.filter(({ limitToNewClients }) => !limitToNewClients);

/** `undefined` if the server sends no interval. */
const describeInterval = ({ planType, interval = 1, intervalType }: StoreProduct) => {
  if (planType !== EPlanType.plan) return productShare.oneTimeProduct;
  return interval > 1 && intervalType ? `${interval} ${intervalType}s` : intervalType;
};

/** "$280.00/month", "$60.00/one time" */
export const constructProductPriceText = (currencies: Currency[], product: StoreProduct) => {
  if (product.productType === EProductType.session) return `${productShare.sessionPack}/${productShare.oneTimeProduct}`;
  if (isFreeProduct(product)) return texts.productPlanType.free;
  const price = formatCurrency(currencies, product.amount, product.currency, true);
  return [price, describeInterval(product)].filter(Boolean).join('/');
};

/** "-$25.00", "-15%" */
export const constructCouponText = (currencies: Currency[], coupon: StoreCoupon) => {
  const off = getDiscount(currencies, coupon, coupon.currency);
  return off ? `-${off}` : '';
};

/** Finds the first product that contains sessions of this type. */
export const findSessionPackFromPlan = (appointmentTypeID: number | undefined, products: StoreProduct[]) =>
  products.find(
    ({ productType, sessionPacks }) =>
      productType === EProductType.session &&
      sessionPacks?.some((pack) => Number(pack.appointmentTypeID) === Number(appointmentTypeID)),
  );

const fits = ({ planList }: StoreCoupon, planID: number) => !planList || planList.some((one) => one.planID === planID);
export const filterCoupons = (coupons: StoreCoupon[], product?: StoreProduct) =>
  product ? coupons.filter((coupon) => fits(coupon, product.planID)) : coupons;

/**
 * Returns the changed values of an offer after another product was selected, and a `refusal` that says why the product or its
 * coupon can't be used.
 */
export const chooseProduct = (product: StoreProduct, coupon?: StoreCoupon) => {
  if (coupon && isFreeProduct(product)) return { refusal: texts.couponAlert.freeProductMsg };
  if (coupon && !fits(coupon, product.planID)) {
    return { planID: product.planID, couponID: null, refusal: texts.couponAlert.couponErrMsg };
  }
  return { planID: product.planID };
};

export const getProductInfo = (product: StoreProduct, coupon?: StoreCoupon): OfferInfo => ({
  planID: product.planID,
  couponID: coupon?.couponID ?? null,
  detail: { planDetail: { ...product, imageID: product.image?.id ?? null }, couponDetail: coupon },
});
