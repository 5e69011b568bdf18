import type { Currency } from '@/common/money/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import type { StoreProduct } from '@/feature/purchases/storeProducts/types';

/** A bank account is debited by electronic funds transfer. */
export const PaymentMethodTypes = { EFT: 'EFT', CREDIT_CARD: 'Credit Card' } as const;
export type PaymentMethodTypes = (typeof PaymentMethodTypes)[keyof typeof PaymentMethodTypes];

/**
 * What a method can be set to pay: membership dues, what is bought in the club, the club account. These names are sent; the
 * server's own lists spell them "ClubBilling" and "CardOnFile".
 */
export const paymentSlotNames = { primary: 'clubbilling', cardOnFile: 'cardonfile', club: 'clubaccount' } as const;
export type PaymentSlot = (typeof paymentSlotNames)[keyof typeof paymentSlotNames];

export const CardExpirationStatus = { EXPIRED: 'expired', SOON_BE_EXPIRED: 'soon_be_expired', VALID: 'valid' } as const;
export type CardExpirationStatus = (typeof CardExpirationStatus)[keyof typeof CardExpirationStatus];

/** What stands for the digits of a card that nobody is shown. */
export const CardNumberPlaceholder = { dot: 0, star: 1 } as const;
export type CardNumberPlaceholder = (typeof CardNumberPlaceholder)[keyof typeof CardNumberPlaceholder];

/** Can the business be paid online? */
export const paymentStatuses = { enabled: 'enabled', notEnabled: 'notEnabled' } as const;
export type PaymentStatus = (typeof paymentStatuses)[keyof typeof paymentStatuses];
export const gatewayStatuses = { notLive: 'notLive', pending: 'pending', live: 'live', paused: 'paused' } as const;
/** The business's account with the card processor. */
export type PaymentAccount = {
  stripePublishKey?: string;
  gatewayStatus?: (typeof gatewayStatuses)[keyof typeof gatewayStatuses];
};

/** A member's card or bank account, as the club's billing system lists it. */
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

/** The same as screens read it. Whatever a member chooses to pay with is such a record. */
export type StoredPaymentMethod = {
  accountInfoId: string;
  paymentMethodType: PaymentMethodTypes;
  firstName?: string;
  lastName?: string;
  lastFour?: string;
  /** Pays the membership dues. */
  isPrimary: boolean;
  /** Of cards: pays what is bought in the club. */
  isCardOnFile?: boolean;
  /** Of cards: their brand. */
  type?: string;
  expMonth?: string | number;
  expYear?: string | number;
  /** Of bank accounts. */
  bankName?: string;
};

/** Where the method is used that is being picked. */
export const PaymentMethodPickerScreens = {
  XOLSelfRechargeCheckoutScreen: 0,
  XOLMakeAPaymentCheckoutScreen: 1,
  XOLMembershipDueTodayCheckoutScreen: 2,
  XOLMembershipRecurringPaymentsCheckoutScreen: 3,
  XOLShopRecurringPaymentsCheckoutScreen: 4,
  XOLShopDueTodayCheckoutScreen: 5,
} as const;
export type PaymentMethodPickerScreens = (typeof PaymentMethodPickerScreens)[keyof typeof PaymentMethodPickerScreens];

/** Members whose purchases go on the same account. */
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
/** Something bought in the club, in dollars. It always has a tax, if only of 0: by that the two are told apart. */
export type PosTransaction = {
  date: string;
  tax: number;
  description?: string;
  price?: number;
  paid?: number;
  location?: string;
  method?: string;
};

/** The days that one request for payments is about. */
export type PaymentHistoryWindow = { startDate: string; endDate: string };
/** One answer, and whose payments they are. */
export type HistoryPage<Entry> = { userID: number | string; data: Entry[]; hasMore: boolean; startDate: string };
/** Payments as far as they have been loaded, newest first. `startDate` is the first day that was asked for. */
export type PaymentHistory<Entry> = Omit<HistoryPage<Entry>, 'userID'>;

/** A new expiry date of a card; what else there is stays as it was. */
export type CardUpdate = {
  firstName?: string;
  lastName?: string;
  accountInfoId: string;
  cardExpMonth: string;
  cardExpYear: string;
  isMembershipCard: boolean;
  isOneTimeCard: boolean;
};

/** What the pay page has taken in: how a guest who becomes a member pays. */
export type PayPageTransactionDetails = { result?: { accountType?: string; detailAccountType?: string } };
/** Which of a new member's payments a method is for. */
export type ProspectPayment = 'recurring' | 'dueToday';

/** A card in a trainer's store. */
export type StoreCard = { cardID: string; name?: string; brand?: string; last4?: string };

/** What the business and its clients need to know of each other to pay and be paid. */
export type PaymentInfoState = {
  /** All that the business sells. Filled when a screen asks for it. */
  purchaseList: StoreProduct[];
  purchaseStatus: FetchStatus;
  /** Whether the business can be paid online; nothing as long as it isn't known. */
  paymentStatus?: PaymentStatus;
  stripePublishKey?: string;
  /** Of a client of a trainer's business. `null` when there is none, nothing as long as it isn't known. */
  card?: StoreCard | null;
  /** Empty until it has been loaded, which harms nobody: `formatCurrency` knows the common ones. */
  currencies: Currency[];
  /** By user, in the server's order. Nobody's as long as they haven't been loaded. */
  XOLPaymentMethods: Record<number, ClubPaymentMethod[]>;
  secondaryMembers?: SecondaryMembers;
  /** Whose purchases in the club are shown: a secondary member's, or the user's own when there is none. */
  selectedMemberId?: string;
  /** By user. */
  paymentHistory: Record<number, PaymentHistory<PaymentDue>>;
  /** By the user's id, or that of a secondary member. */
  posTransactions: Record<number | string, PaymentHistory<PosTransaction>>;
  /** Methods are being loaded or changed. */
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
     * `screenType` names the checkout at which the method is added. The last three are there only while a guest becomes a
     * member; `paymentMethod` is what the plan takes: "CCD", "EFT" or "ALL".
     */
    AddXOLPaymentMethod: {
      webview: string;
      screenType?: PaymentMethodPickerScreens;
      isFromConvertProspect?: boolean;
      type?: ProspectPayment;
      paymentMethod?: string;
    };
    PaymentHistoryInfoXOL: { payment: PaymentDue | PosTransaction };
    /** `selectedId` marks what is chosen so far. */
    PaymentMethodPicker: { screenType: PaymentMethodPickerScreens; selectedId?: string; takesBankAccounts?: boolean };
  }
}
