/*
 * Lists a business's products and coupons for its staff, and runs the web page on which clients
 * buy them. The page works in two steps: `showOffer` displays the price and a form, and `buy`
 * receives that form. Both call `findOffer`, which works out the price from the stored product,
 * pack and coupon, so the amount isn't taken from the request. A purchase records the payment,
 * counts the coupon, starts a subscription and adds credits for a pack.
 */
import { dayjs } from '@/common/dates/dayjs';
import { applyCoupon, formatCurrency } from '@/common/money/money';
import { StaffRole } from '@/common/user/types';
import { storeProductPaths as paths } from '@/feature/purchases/storeProducts/paths';
import { type Api, type Call, Refusal } from '../api';
import type { Business } from '../business';
import { page } from '../page';
import { addCredit, subscribe } from '../seed/sessionCredits';

type Page = { start?: number; count?: number };
/** Returns a page of the business's items. Without `start` and `count`, returns all of them. */
const listOwn = <Item extends { groupID: number }>({ business, account, body }: Call<Page>, all: Item[]) => {
  // Only trainers may list items, and group instructors are excluded although they are of that
  // type.
  const { type, role } = business.profiles[account.id];
  if (type !== 'trainer' || role === StaffRole.GroupInstructor) throw new Refusal(403, 'No privilege to sell', 403);
  const { start = 0, count = all.length } = body;
  // `groupID` selects the items and is then dropped from them. `total` is counted before the page
  // is cut: with 5 items, `start` 4 and `count` 2 return one item and a total of 5.
  const own = all.filter(({ groupID }) => groupID === account.groupID).map(({ groupID, ...item }) => item);
  return { items: own.slice(start, start + count), total: own.length };
};

// The web page on which clients pay. It has no signed-in user, so buyers enter their email address.

type Purchase = { id: string; planSessionID?: string; code?: string };

/**
 * A coupon without `redeemBy` has no end date, and one without `maxRedemptions` has no limit. With
 * a limit of 3, it works after 2 uses but not after 3.
 */
const isRedeemable = ({ redeemBy, maxRedemptions, timesRedeemed }: Business['coupons'][number]) =>
  (!redeemBy || dayjs.utc(redeemBy).isAfter(dayjs())) && (!maxRedemptions || timesRedeemed < maxRedemptions);

const findOffer = ({ products, coupons }: Business, { id, planSessionID, code }: Purchase) => {
  const product = products.find(({ planID }) => planID === Number(id));
  if (!product) throw new Refusal(404, 'This product is not sold any more.', 404);
  // Without `planSessionID`, the number is NaN, which equals nothing. Then there is no pack and
  // the product's own amount counts.
  const pack = product.sessionPacks?.find((one) => one.planSessionID === Number(planSessionID));
  // The code has to belong to the group that sells the product. A coupon without `planList` is
  // good for all products of that group.
  const coupon = coupons.find(
    ({ couponID, groupID, planList }) =>
      couponID === code &&
      groupID === product.groupID &&
      (!planList || planList.some(({ planID }) => planID === product.planID)),
  );
  // An unknown or used-up code doesn't stop the purchase. The buyer simply sees and pays the full
  // price.
  const valid = coupon && isRedeemable(coupon) ? coupon : undefined;
  return { product, pack, coupon: valid, cents: applyCoupon(pack?.amount ?? product.amount, valid) };
};

const hidden = (fields: object) =>
  Object.entries(fields)
    .map(([name, value]) => `<input type="hidden" name="${name}" value="${String(value).replace(/[^\w-]/g, '')}">`)
    .join('');

/**
 * The form carries the query along in hidden fields, because `buy` needs the same ids and code to
 * find the offer again.
 */
const showOffer = ({ business, query }: Pick<Call, 'business' | 'query'>) => {
  const { product, pack, cents } = findOffer(business, query as Purchase);
  const what = pack ? `<p>${pack.sessionCount} sessions</p>` : `<p>${product.description}</p>`;
  return page(
    product.name,
    `${what}<p><strong>${formatCurrency([], cents, product.currency, true)}</strong></p>
<form method="post" action="product/pay">${hidden(query)}
<label>Your email <input name="email" type="email" autocomplete="email" required></label> <button>Pay</button></form>`,
  ).handle();
};

/** Buys a product. Each request is a new purchase. */
const buy = ({ business, body }: Pick<Call<Purchase & { email: string }>, 'business' | 'body'>) => {
  // The offer is worked out again at this moment. If the coupon has run out since the page was
  // shown, the full price is charged.
  const { product, pack, coupon, cents } = findOffer(business, body);
  const email = body.email?.trim().toLowerCase();
  // The buyer needs an account in the group that sells the product. Otherwise a page asks them to
  // try again, and nothing has been recorded yet.
  const buyer = business.accounts.find((one) => one.email === email && one.groupID === product.groupID);
  if (!buyer) return page('Who are you?', '<p>No client has this email. Please go back and try again.</p>').handle();
  const { planID, currency } = product;
  business.storePayments.push({ userID: buyer.id, planID, couponID: coupon?.couponID, cents });
  // `coupon` is the stored object, so the next call of `isRedeemable` sees the higher count.
  if (coupon) coupon.timesRedeemed += 1;
  // Has to come before `addCredit`, which needs the new `subscriptionID` to tie the pack's credits
  // to this subscription.
  const { subscriptionID } = subscribe(business, buyer.id, planID, { sessionCount: pack?.sessionCount });
  if (pack) addCredit(business, buyer.id, [pack.appointmentTypeID, pack.sessionCount, undefined, subscriptionID]);
  return page(
    'Thank you',
    `<p>You have paid ${formatCurrency([], cents, currency, true)} for ${product.name}.</p>`,
  ).handle();
};

export const storeProductsApi: Api = {
  [paths.getPlanList]: (call) => {
    const { items: plans, total } = listOwn(call, call.business.products);
    return { plans, total };
  },
  /** Also returns coupons that have expired or been used up. */
  [paths.getCouponList]: (call) => {
    const { items: coupons, total } = listOwn(call, call.business.coupons);
    return { coupons, total };
  },
  product: { open: true, handle: showOffer },
  'product/pay': { open: true, handle: buy },
};
