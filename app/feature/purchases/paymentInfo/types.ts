import type { FetchStatus } from '@/core/requests/fetchStatus';

/** Something that the business sells: a package of sessions, a membership. */
export type Product = { id: number; name: string; [field: string]: unknown };

/** `mentionsAvailable` says whether the text that goes with it can mention somebody. */
export type ProductShareParams = { threadInfo: { threadID?: number }; mentionsAvailable: boolean };

/** What the business and its clients need to know of each other to pay and be paid. */
export type PaymentInfoState = {
  /** All that the business sells. Filled when a screen asks for it. */
  purchaseList: Product[];
  purchaseStatus: FetchStatus;
  /** Whether the business can be paid online; nothing as long as it isn't known. */
  paymentStatus?: 'enabled' | 'notEnabled';
};

declare module '@/core/store/state' {
  interface RootState {
    paymentInfo: PaymentInfoState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ProductShare: ProductShareParams;
    PaymentMethodInfoXOL: { accountInfoId: number | string; paymentFailed?: boolean };
  }
}
