import type { CreditOffer } from '@/feature/purchases/sessionCredits/types';

/* The products of a trainer's business. Amounts are in the currency's smallest unit. */

export const EProductType = { core: 'core', addon: 'addon', session: 'session' } as const;
export type EProductType = (typeof EProductType)[keyof typeof EProductType];
/** How a product is paid: with recurring payments, with a single payment, or not at all. */
export const EPlanType = { plan: 'plan', package: 'package', free: 'free' } as const;
export type EPlanType = (typeof EPlanType)[keyof typeof EPlanType];
export const EIntervalType = { day: 'day', week: 'week', month: 'month', year: 'year' } as const;
export type EIntervalType = (typeof EIntervalType)[keyof typeof EIntervalType];
export const ECouponDuration = { forever: 'forever', once: 'once', repeating: 'repeating' } as const;
export type ECouponDuration = (typeof ECouponDuration)[keyof typeof ECouponDuration];
/** The screen from which an offer was opened. */
export const EventFromType = { calendar: 'calendar', clientProfile: 'clientProfile' } as const;
export type EventFromType = (typeof EventFromType)[keyof typeof EventFromType];

export type StoreSessionPack = {
  planSessionID: number;
  appointmentTypeID: number;
  sessionCount: number;
  amount: number;
};

export type StoreProduct = {
  planID: number;
  name: string;
  description?: string;
  amount: number;
  currency: string;
  planType: EPlanType;
  productType: EProductType;
  /** Together with `intervalType`, the time between two payments, such as 2 weeks. */
  interval?: number;
  intervalType?: EIntervalType;
  /** Products for new clients only can't be offered. */
  limitToNewClients?: boolean;
  image?: { id: number } | null;
  sessionPacks?: StoreSessionPack[];
  /** The address of the page on which clients pay. */
  paymentLink?: string | null;
};

export type StoreCoupon = {
  /** The code that clients enter. */
  couponID: string;
  /** If both are set, `amountOff` applies. */
  amountOff?: number;
  percentOff?: number;
  currency?: string;
  /** The products that the coupon applies to. Missing if it applies to all. */
  planList?: { planID: number }[];
  /** 0 means unlimited. */
  maxRedemptions?: number;
  timesRedeemed?: number;
  /** UTC. */
  redeemBy?: string;
  duration?: ECouponDuration;
};

/** The product in a message. `detail` is shown until the server returns the message. */
export type OfferInfo = {
  planID: number;
  couponID: string | null;
  detail?: { planDetail: StoreProduct & { imageID: number | null }; couponDetail?: StoreCoupon };
};

/**
 * `mentionsAvailable` says whether the message can mention users. Without a `threadID`, the product is added to a new message.
 */
export type ProductShareParams = Partial<CreditOffer> & {
  threadInfo?: { threadID?: number };
  mentionsAvailable?: boolean;
};

export type OfferMessage = {
  userID: number;
  /** Each recipient gets the offer in a separate conversation. */
  recipients: number[];
  subject: string;
  body: string;
  threadType: 'mainThread';
  conversationType: 'single';
  productInfo: OfferInfo;
  /** Whether the conversation opens after the offer was sent. */
  isThreadShown?: boolean;
};

/** The products and coupons for offers. Loaded when an offer is opened. */
export type StoreProductsState = {
  /** Whether an offer is being sent. */
  inProgress: boolean;
  plans: StoreProduct[];
  isPlanListLoading: boolean;
  /** Whether the load failed. Then an empty list doesn't mean that there are no products. */
  hasPlanListFailed: boolean;
  coupons: StoreCoupon[];
  isCouponListLoading: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    productReducer: StoreProductsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    SendOffer: CreditOffer & { clientID?: number };
    ProductShare: ProductShareParams & { clientID?: number; threadID?: number };
  }
}
