import type { Currency } from '@/common/money/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { StoreProduct } from '@/feature/purchases/storeProducts/types';

/** EFT stands for "electronic funds transfer", a payment from a bank account. */
export const PaymentMethodTypes = { EFT: 'EFT', CREDIT_CARD: 'Credit Card' } as const;
export type PaymentMethodTypes = (typeof PaymentMethodTypes)[keyof typeof PaymentMethodTypes];

/**
 * What a payment method pays for: membership dues, purchases in the club, the club account. Requests use these names. Responses
 * use "ClubBilling" and "CardOnFile" instead.
 */
export const paymentSlotNames = { primary: 'clubbilling', cardOnFile: 'cardonfile', club: 'clubaccount' } as const;
export type PaymentSlot = (typeof paymentSlotNames)[keyof typeof paymentSlotNames];

export const CardExpirationStatus = { EXPIRED: 'expired', SOON_BE_EXPIRED: 'soon_be_expired', VALID: 'valid' } as const;
export type CardExpirationStatus = (typeof CardExpirationStatus)[keyof typeof CardExpirationStatus];

/** The character that replaces the hidden digits of a card number. */
export const CardNumberPlaceholder = { dot: 0, star: 1 } as const;
export type CardNumberPlaceholder = (typeof CardNumberPlaceholder)[keyof typeof CardNumberPlaceholder];

/** Whether clients can pay the business online. */
export const paymentStatuses = { enabled: 'enabled', notEnabled: 'notEnabled' } as const;
export type PaymentStatus = (typeof paymentStatuses)[keyof typeof paymentStatuses];
export const gatewayStatuses = { notLive: 'notLive', pending: 'pending', live: 'live', paused: 'paused' } as const;
/** The business's account with the card processor. */
export type PaymentAccount = {
  stripePublishKey?: string;
  gatewayStatus?: (typeof gatewayStatuses)[keyof typeof gatewayStatuses];
};

/** A member's card or bank account in the format of the club's billing system. */
export type ClubPaymentMethod = {
  accountInfoId: string;
  paymentSlots?: string[];
  paymentMethodType: PaymentMethodTypes;
  creditCardInfo?: {
    creditCardFirstName?: string;
    creditCardLastName?: string;
    /** "Visa", "MasterCard" */
    creditCardType?: string;
    creditCardAccountNumberLastFour?: string;
    creditCardExpMonth?: string | number;
    creditCardExpYear?: string | number;
  };
  clubAccountBankAccount?: {
    accountFirstName?: string;
    accountLastName?: string;
    accountNumberLastFour?: string;
    accountBankName?: string;
  };
};

/** A card or bank account in the format that screens use. Selected payment methods are stored in this format too. */
export type StoredPaymentMethod = {
  accountInfoId: string;
  paymentMethodType: PaymentMethodTypes;
  firstName?: string;
  lastName?: string;
  lastFour?: string;
  /** Whether it pays the membership dues. */
  isPrimary: boolean;
  /** For cards: whether it pays for purchases in the club. */
  isCardOnFile?: boolean;
  /** For cards: the brand. */
  type?: string;
  expMonth?: string | number;
  expYear?: string | number;
  /** For bank accounts. */
  bankName?: string;
};

/** The checkout for which a payment method is being selected. */
export const PaymentMethodPickerScreens = {
  XOLSelfRechargeCheckoutScreen: 0,
  XOLMakeAPaymentCheckoutScreen: 1,
  XOLMembershipDueTodayCheckoutScreen: 2,
  XOLMembershipRecurringPaymentsCheckoutScreen: 3,
  XOLShopRecurringPaymentsCheckoutScreen: 4,
  XOLShopDueTodayCheckoutScreen: 5,
} as const;
export type PaymentMethodPickerScreens = (typeof PaymentMethodPickerScreens)[keyof typeof PaymentMethodPickerScreens];

/** The other members whose purchases are charged to the same account. */
export type SecondaryMembers = { members: { memberId: string; firstName?: string; lastName?: string }[] };
export type HeaderDropdownEntry = {
  text: string;
  value: string;
  key: string;
  description?: string;
  firstName: string;
  lastName: string;
};

/** A payment of membership dues, in dollars. */
export type PaymentDue = {
  date: string;
  description?: string;
  paid?: number;
  lateFee?: number;
  serviceFee?: number;
  location?: string;
  method?: string;
};
/** A purchase in the club, in dollars. `tax` is always set, to distinguish it from a `PaymentDue`. */
export type PosTransaction = {
  date: string;
  tax: number;
  description?: string;
  price?: number;
  paid?: number;
  location?: string;
  method?: string;
};

/** The period that a request for payments covers. */
export type PaymentHistoryWindow = { startDate: string; endDate: string };
/** A page of payments, and the user whose payments they are. */
export type HistoryPage<Entry> = { userID: number | string; data: Entry[]; hasMore: boolean; startDate: string };
/** The payments that are loaded so far, newest first. `startDate` is the first day of the loaded period. */
export type PaymentHistory<Entry> = Omit<HistoryPage<Entry>, 'userID'>;

/** A new expiry date for a card. The other fields are the card's current values. */
export type CardUpdate = {
  firstName?: string;
  lastName?: string;
  accountInfoId: string;
  cardExpMonth: string;
  cardExpYear: string;
  isMembershipCard: boolean;
  isOneTimeCard: boolean;
};

/** The type of the payment method that a guest has entered on the pay page. */
export type PayPageTransactionDetails = { result?: { accountType?: string; detailAccountType?: string } };
/** Which payments of a new member the method is for. */
export type ProspectPayment = 'recurring' | 'dueToday';

/** The card with which a client pays for a trainer's products. */
export type StoreCard = { cardID: string; name?: string; brand?: string; last4?: string };

/** Payment data of the business, its clients and its members. */
export type PaymentInfoState = {
  /** All products that the business sells. Loaded when a screen needs them. */
  purchaseList: StoreProduct[];
  purchaseStatus: FetchStatus;
  /** Whether clients can pay the business online. `undefined` until it is loaded. */
  paymentStatus?: PaymentStatus;
  stripePublishKey?: string;
  /** The card with which a client pays for a trainer's products. `null` if there is none, `undefined` until it is loaded. */
  card?: StoreCard | null;
  /** Empty until loaded. `formatCurrency` works without it for common currencies. */
  currencies: Currency[];
  /** The payment methods by user id, in the server's order. A user has no entry until the methods are loaded. */
  XOLPaymentMethods: Record<number, ClubPaymentMethod[]>;
  /** The user whose payment methods couldn't be loaded at all, or not again after a change. The stored ones are outdated. */
  outdatedMethodsOf?: number;
  secondaryMembers?: SecondaryMembers;
  /** The member whose purchases are shown. `undefined` for the current user. */
  selectedMemberId?: string;
  /** The payments of membership dues, by user id. */
  paymentHistory: Record<number, PaymentHistory<PaymentDue>>;
  /** The purchases in the club, by the id of the current user or of another member on the account. */
  posTransactions: Record<number | string, PaymentHistory<PosTransaction>>;
  /** Whether payment methods are being loaded or changed. */
  inProgress: boolean;
  inProgressPaymentHistory: boolean;
  inProgressPOSTransactions: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    paymentInfo: PaymentInfoState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    PaymentMethodInfoXOL: { accountInfoId: number | string; paymentFailed?: boolean };
    UpdateXOLPaymentMethod: { accountInfoId: number | string };
    /**
     * `screenType` is the checkout for which the method is added. `isFromConvertProspect`, `type` and `paymentMethod` are set
     * only for a guest who joins. `paymentMethod` is what the plan accepts: "CCD", "EFT" or "ALL".
     */
    AddXOLPaymentMethod: {
      webview: string;
      screenType?: PaymentMethodPickerScreens;
      isFromConvertProspect?: boolean;
      type?: ProspectPayment;
      paymentMethod?: string;
    };
    PaymentHistoryInfoXOL: { payment: PaymentDue | PosTransaction };
    /** `selectedId` is the currently selected method. */
    PaymentMethodPicker: { screenType: PaymentMethodPickerScreens; selectedId?: string; takesBankAccounts?: boolean };
  }
}
