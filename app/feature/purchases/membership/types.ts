import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/*
 * A club member's membership, as the club's own system tells it: amounts are dollars, dates are days. It may leave out
 * whatever isn't known.
 */

export const MembershipStatus = {
  Active: 'Active',
  PendingCancellation: 'PendingCancellation',
  Cancelled: 'Cancelled',
} as const;
export type MembershipStatus = (typeof MembershipStatus)[keyof typeof MembershipStatus];

export type MembershipDetails = {
  /** The club may know others than those of `MembershipStatus`. */
  membershipStatus?: string;
  agreementNumber?: string;
  agreementBegan?: string;
  /** "Open" when it has no end. */
  agreementTerm?: string;
  /** The plan's name. */
  membershipType?: string;
  downPayment?: number;
  autoRenew?: boolean;
  autoRenewCancellable?: boolean;
  nextPayment?: number;
  nextPaymentDate?: string;
  /** 0, or nothing, when nothing is due. */
  overdueAmount?: number;
  /** The one who pays for everybody on the account. */
  isPrimaryMember?: boolean;
  /** A guest who hasn't joined yet. */
  isProspect?: boolean;
  isFrozen?: boolean;
  freezeStartDate?: string;
  freezeEndDate?: string;
  isFreezeManagementEnabled?: boolean;
  /** The last moment in the club of who has cancelled, in UTC. */
  lastAccessDate?: string;
  clubName?: string;
  clubStreet?: string;
  clubAddress?: string;
  phoneNumber?: string;
  phoneNumberExtension?: string;
  /** How long one QR code opens the door. */
  barcodeValidityMinutes?: number;
};

// Overview

export const MembershipViewActionTypes = { MAKE_A_PAYMENT: 'MAKE_A_PAYMENT' } as const;
export type MembershipViewActionTypes = (typeof MembershipViewActionTypes)[keyof typeof MembershipViewActionTypes];
/** `isOverdue` rows are marked with a warning. */
export type MembershipRow = { id: number; title: string; value?: string; isOverdue?: boolean };
export type MembershipSection = { title: string; data: MembershipRow[]; action?: MembershipViewActionTypes };

// Plans. Their amounts are texts: "$59.00", and "$0.00" for none.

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
  /** "None", "Auto Renew to Open", or another term of the club's. */
  term?: string;
  /** With "Auto Renew to Open". */
  renewalFrequency?: string;
};

export type MembershipPlan = {
  planId: string;
  planName: string;
  scheduleTotalAmount?: string;
  scheduleFrequency?: string;
  downPaymentTotalAmount?: string;
  totalContractValue?: string;
  /** In HTML, a line for each thing that is included. */
  agreementDescriptionDecoded?: string;
  /** In HTML. */
  agreementTermsDecoded?: string;
  renewalInformation?: RenewalInformation;
  schedules: PlanSchedulePayment[];
  downPayments: PlanDownPayment[];
  clubFees: PlanClubFee[];
  /** What a guest can pay it with: "CCD", "EFT" or "ALL". */
  paymentMethod?: string;
};
/** What the member has now. These amounts come without a dollar sign. */
export type CurrentMembershipPlan = { membershipType?: string; nextDueAmount?: string; projectedDueAmount?: string };
export type MembershipPlanPage = {
  plans: MembershipPlan[];
  currentMembership?: CurrentMembershipPlan;
  hasMore: boolean;
};

// Freezing

/** How often the membership is paid for. */
export const FreezeFrequency = {
  Weekly: 'Weekly',
  BiWeekly: 'BiWeekly',
  Monthly: 'Monthly',
  Quarterly: 'Quarterly',
  SemiAnnually: 'SemiAnnually',
  Annually: 'Annually',
} as const;
export type FreezeFrequency = (typeof FreezeFrequency)[keyof typeof FreezeFrequency];
/** With `Billing` invoices are skipped for a fee. */
export const FreezeType = { Billing: 'Billing', Period: 'Period' } as const;
export type FreezeType = (typeof FreezeType)[keyof typeof FreezeType];

export type FreezeReason = { id: string; name: string };
export type SelfFreezeDetails = {
  pastDueAmount?: number;
  /** Pays at the desk. */
  isCashMember?: boolean;
  paymentFrequency?: FreezeFrequency;
  membershipPrice?: string;
  freezeType?: FreezeType;
  freezeReasons: FreezeReason[];
  /** In invoices, or in billing periods. */
  freezeDurations: number[];
};
export type FreezeConfirmationDetails = { startDate: string; endDate: string; freezeFee?: string };
export type UnfreezeDetails = {
  freezeStartDate?: string;
  freezeEndDate?: string;
  /** From when on the club can be used again. */
  unfreezeDate?: string;
  nextPayment?: number;
  nextPaymentDate?: string;
};

// Cancelling

export type CancelReason = { cancelCodeId: string; name: string };
export type MemberCancelDetails = {
  /** "45.00", also when it is made of the two that follow. */
  totalDueAmount?: string;
  remainingAmount?: string;
  cancelAmount?: string;
  /** In UTC. */
  lastAccessDate?: string;
  cancellationType?: string;
  cancelReasons: CancelReason[];
  /** Soon after joining, leaving costs nothing. */
  isGracefulPeriod?: boolean;
};

export type MembershipState = {
  /** Nothing until it has been loaded, and for who has none. */
  data: MembershipDetails | null;
  /** The club has told of it, or that there is none. */
  isKnown: boolean;
  inProgress: boolean;
  selfFreezeDetails: SelfFreezeDetails | null;
  selfFreezeConfirmation: FreezeConfirmationDetails | null;
  unfreezeDetails: UnfreezeDetails | null;
  cancellationData: MemberCancelDetails | null;
  /** As far as they have been loaded, in the server's order. */
  membershipPlans: MembershipPlan[];
  currentMembershipPlan: CurrentMembershipPlan | null;
  hasMoreMembershipPlans: boolean;
  morePlansInProgress: boolean;
  /** Of the plans that are listed. */
  promoCode?: string;
  /** As they were when they were chosen: read them through `Membership`. */
  selectedCreditCardForDuesToday: StoredPaymentMethod | null;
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
    /** The address wins. */
    TermsAndConditionsScreen: { htmlContent: string; uri: string };
  }
}
