import type { CreditOffer } from '@/feature/purchases/sessionCredits/types';

/* What a trainer sells. Amounts are in the currency's smallest unit. */

export const EProductType = { core: 'core', addon: 'addon', session: 'session' } as const;
export type EProductType = (typeof EProductType)[keyof typeof EProductType];
/** Paid again and again, once, or not at all. */
export const EPlanType = { plan: 'plan', package: 'package', free: 'free' } as const;
export type EPlanType = (typeof EPlanType)[keyof typeof EPlanType];
export const EIntervalType = { day: 'day', week: 'week', month: 'month', year: 'year' } as const;
export type EIntervalType = (typeof EIntervalType)[keyof typeof EIntervalType];
export const ECouponDuration = { forever: 'forever', once: 'once', repeating: 'repeating' } as const;
export type ECouponDuration = (typeof ECouponDuration)[keyof typeof ECouponDuration];
/** Where an offer was begun. */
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
  /** How often it is paid: every so many days, weeks, months or years. */
  interval?: number;
  intervalType?: EIntervalType;
  /** Such a product isn't offered to anybody. */
  limitToNewClients?: boolean;
  image?: { id: number } | null;
  sessionPacks?: StoreSessionPack[];
  /** Where clients pay for it. */
  paymentLink?: string | null;
};

export type StoreCoupon = {
  /** The code itself. */
  couponID: string;
  /** Of the two, this one counts. */
  amountOff?: number;
  percentOff?: number;
  currency?: string;
  /** All products when there is no list. */
  planList?: { planID: number }[];
  /** 0 stands for as often as anyone likes. */
  maxRedemptions?: number;
  timesRedeemed?: number;
  /** In UTC. */
  redeemBy?: string;
  duration?: ECouponDuration;
};

/** What a message carries. The details are there to draw it until the server's copy comes. */
export type OfferInfo = {
  planID: number;
  couponID: string | null;
  detail?: { planDetail: StoreProduct & { imageID: number | null }; couponDetail?: StoreCoupon };
};

/** `mentionsAvailable` says whether the text that goes with it can mention somebody. Without a thread it is for a new message. */
export type ProductShareParams = Partial<CreditOffer> & {
  threadInfo?: { threadID?: number };
  mentionsAvailable?: boolean;
};

export type OfferMessage = {
  userID: number;
  /** Each gets the offer in a thread of their own. */
  recipients: number[];
  subject: string;
  body: string;
  threadType: 'mainThread';
  conversationType: 'single';
  productInfo: OfferInfo;
  /** Where the offer stands is what its sender sees next. */
  isThreadShown?: boolean;
};

/** What the business sells, as offers need it. Filled when an offer begins, and loading until then. */
export type StoreProductsState = {
  /** An offer is being sent. */
  inProgress: boolean;
  plans: StoreProduct[];
  isPlanListLoading: boolean;
  /** Then no products mean only that nobody knows. */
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
