import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/* A membership as the club's billing system sends it. Amounts are in dollars, dates are days. Unknown fields are left out. */

export const MembershipStatus = {
  Active: 'Active',
  PendingCancellation: 'PendingCancellation',
  Cancelled: 'Cancelled',
} as const;
export type MembershipStatus = (typeof MembershipStatus)[keyof typeof MembershipStatus];

export type MembershipDetails = {
  /** Clubs may have more statuses than `MembershipStatus`. */
  membershipStatus?: string;
  agreementNumber?: string;
  agreementBegan?: string;
  /** "Open" if the agreement has no end date. */
  agreementTerm?: string;
  /** The plan's name. */
  membershipType?: string;
  downPayment?: number;
  autoRenew?: boolean;
  autoRenewCancellable?: boolean;
  nextPayment?: number;
  nextPaymentDate?: string;
  /** 0 or `undefined` if nothing is due. */
  overdueAmount?: number;
  /** Whether this member pays for everyone on the account. */
  isPrimaryMember?: boolean;
  /** Whether the user is a guest who hasn't joined yet. */
  isProspect?: boolean;
  isFrozen?: boolean;
  freezeStartDate?: string;
  freezeEndDate?: string;
  isFreezeManagementEnabled?: boolean;
  /** After a cancellation, the time until which the member can use the club, in UTC. */
  lastAccessDate?: string;
  clubName?: string;
  clubStreet?: string;
  clubAddress?: string;
  phoneNumber?: string;
  phoneNumberExtension?: string;
  /** How long a QR code is valid. */
  barcodeValidityMinutes?: number;
};

// The overview of a membership

export const MembershipViewActionTypes = { MAKE_A_PAYMENT: 'MAKE_A_PAYMENT' } as const;
export type MembershipViewActionTypes = (typeof MembershipViewActionTypes)[keyof typeof MembershipViewActionTypes];
/** Rows with `isOverdue` have a warning icon. */
export type MembershipRow = { id: number; title: string; value?: string; isOverdue?: boolean };
export type MembershipSection = { title: string; data: MembershipRow[]; action?: MembershipViewActionTypes };

// The next types describe membership plans. Their amounts are texts such as "$59.00". "$0.00" means that nothing is due.

export type PlanDownPayment = { name: string; total: string; subTotal?: string };
export type PlanSchedulePayment = {
  profitCenter: string;
  scheduleAmount: string;
  scheduleDueDate: string;
  numberOfPayments?: number;
  defaultChecked?: boolean;
  addon?: boolean;
};
export type PlanClubFee = { feeName: string; feeAmount: string; feeDueDate: string };
export type RenewalInformation = {
  /** "None", "Auto Renew to Open", or another term that the club has defined. */
  term?: string;
  /** Set if `term` is "Auto Renew to Open". */
  renewalFrequency?: string;
};

export type MembershipPlan = {
  planId: string;
  planName: string;
  scheduleTotalAmount?: string;
  scheduleFrequency?: string;
  downPaymentTotalAmount?: string;
  totalContractValue?: string;
  /** HTML with one line for each thing that the plan includes. */
  agreementDescriptionDecoded?: string;
  /** HTML. */
  agreementTermsDecoded?: string;
  renewalInformation?: RenewalInformation;
  schedules: PlanSchedulePayment[];
  downPayments: PlanDownPayment[];
  clubFees: PlanClubFee[];
  /** The payment methods that a guest can use: "CCD" (cards), "EFT" (bank accounts) or "ALL". */
  paymentMethod?: string;
};
/** The member's current plan. Its amounts have no dollar sign. */
export type CurrentMembershipPlan = { membershipType?: string; nextDueAmount?: string; projectedDueAmount?: string };
export type MembershipPlanPage = {
  plans: MembershipPlan[];
  currentMembership?: CurrentMembershipPlan;
  hasMore: boolean;
};

// Freezing

/** How often the membership is billed. */
export const FreezeFrequency = {
  Weekly: 'Weekly',
  BiWeekly: 'BiWeekly',
  Monthly: 'Monthly',
  Quarterly: 'Quarterly',
  SemiAnnually: 'SemiAnnually',
  Annually: 'Annually',
} as const;
export type FreezeFrequency = (typeof FreezeFrequency)[keyof typeof FreezeFrequency];
/**
 * How a club counts the duration of a freeze: as a number of invoices that are skipped for a fee (`Billing`), or as a number of
 * billing periods (`Period`).
 */
export const FreezeType = { Billing: 'Billing', Period: 'Period' } as const;
export type FreezeType = (typeof FreezeType)[keyof typeof FreezeType];

export type FreezeReason = { id: string; name: string };
export type SelfFreezeDetails = {
  pastDueAmount?: number;
  /** Whether the member pays at the desk. */
  isCashMember?: boolean;
  paymentFrequency?: FreezeFrequency;
  membershipPrice?: string;
  freezeType?: FreezeType;
  freezeReasons: FreezeReason[];
  /** Numbers of invoices or billing periods. */
  freezeDurations: number[];
};
export type FreezeConfirmationDetails = { startDate: string; endDate: string; freezeFee?: number | string };
export type UnfreezeDetails = {
  freezeStartDate?: string;
  freezeEndDate?: string;
  /** The day from which the member can use the club again. */
  unfreezeDate?: string;
  nextPayment?: number;
  nextPaymentDate?: string;
};

// Cancelling

export type CancelReason = { cancelCodeId: string; name: string };
export type MemberCancelDetails = {
  /** "45.00". The sum of `remainingAmount` and `cancelAmount`, if the server sends those. */
  totalDueAmount?: string;
  remainingAmount?: string;
  cancelAmount?: string;
  /** UTC. */
  lastAccessDate?: string;
  cancellationType?: string;
  cancelReasons: CancelReason[];
  /** Whether the member joined so recently that cancelling is free. */
  isGracefulPeriod?: boolean;
};

export type MembershipState = {
  /** `null` until the membership is loaded, and for a user without a membership. */
  data: MembershipDetails | null;
  /** Whether the membership has been loaded. Also true if the server has said that the user has none. */
  isKnown: boolean;
  /** The overdue amount before `forgetMembership`. Only set until the membership is loaded again. */
  lastOverdue?: number;
  inProgress: boolean;
  selfFreezeDetails: SelfFreezeDetails | null;
  selfFreezeConfirmation: FreezeConfirmationDetails | null;
  unfreezeDetails: UnfreezeDetails | null;
  cancellationData: MemberCancelDetails | null;
  /** The plans that are loaded so far, in the server's order. */
  membershipPlans: MembershipPlan[];
  currentMembershipPlan: CurrentMembershipPlan | null;
  hasMoreMembershipPlans: boolean;
  morePlansInProgress: boolean;
  /** The promo code of the listed plans. */
  promoCode?: string;
  /** The card for the amount due today, as it was when it was selected. `getCardForDuesToday` returns its current data. */
  selectedCreditCardForDuesToday: StoredPaymentMethod | null;
  /** The payment method for the recurring payments. `getCardForRecurringPayments` returns its current data. */
  selectedCreditCardForRecurringPayments: StoredPaymentMethod | null;
};

declare module '@/core/store/state' {
  interface RootState {
    membership: MembershipState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    CheckoutMembershipPlanScreen: { planId: string };
    CheckoutMembershipPlanScreenReimagine: { planId: string };
    DemographicForm: { planId: string };
    DemographicFormReimagine: { planId: string };
    SelfFreezeConfirmationScreen: { duration: string; reason: FreezeReason };
    SelfFreezeConfirmationScreenReimagine: { duration: string; name: string };
    /** Shows the web page at `uri`, or the `htmlContent` if `uri` is empty. */
    TermsAndConditionsScreen: { htmlContent: string; uri: string };
  }
}
