import type { Opened } from '@/core/requests/opened';
import type { Agreed } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import type { PayPageTransactionDetails } from '@/feature/purchases/paymentInfo/types';

export const FieldTypes = { textbox: 'textbox', dropdown: 'dropdown', datepicker: 'datepicker' } as const;
export type FieldTypes = (typeof FieldTypes)[keyof typeof FieldTypes];

/** The questions that are treated in a way of their own. */
export const FieldOptionCode = {
  country: 'country',
  state: 'state',
  salesPersonId: 'salesPersonId',
  promotion: 'promotion',
  marketingPreferences: 'marketingPreferences',
  workNumber: 'workNumber',
  homeNumber: 'homeNumber',
  cellNumber: 'cellNumber',
} as const;

export type Country = { country: string; countryCode: string; countryID: string };
/** Unlike a country's own, its country's id ends in a small d. */
export type Province = { province: string; provinceCode: string; countryId: string };
export type SalesPerson = { name: string; employeeId: string };
export type Promotion = { name: string; id: string };
export type FieldValues = Country[] | Province[] | SalesPerson[] | Promotion[];

/** Something that the club asks of those who join on a plan. */
export type DemographicField = {
  fieldOptionCode: string;
  /** "required", or anything else. */
  state?: string;
  values?: FieldValues;
  /** The app knows these of most questions, and the server may say otherwise. */
  type?: FieldTypes;
  validation?: string;
  title?: string;
};
/** One of the answers that a question offers. */
export type Choice = { label: string; value: string };
/** By `fieldOptionCode`. */
export type DemographicAnswers = Record<string, string>;

/** What the pay page has taken in. The id is sent as the page has given it. */
export type ProspectTransaction = PayPageTransactionDetails & { transactionId: string };

/** Nothing that is empty is sent. */
export type ConvertProspectRequest = {
  paymentPlanId: string;
  salesPersonId?: string;
  campaignId?: string;
  agreementContactInfo?: Record<string, string | Record<string, string>>;
  combinedMarketingPreferences?: boolean;
  payPageBillingInfo?: {
    payPageDueTodayCreditCard?: { todayCreditCardTransactionId: string };
    payPageDraftBankAccount?: { draftAccountTransactionId: string };
    payPageDraftCreditCard?: { draftCreditCardTransactionId: string };
  };
  /** What is chosen besides the plan itself. */
  schedules?: string[];
};

/**
 * A guest on the way to a membership. What they enter belongs to the joining and not to one plan. It is kept, also when the
 * app is killed, until they have joined or discard it. Numbers of cards and accounts stay with the club's pay page.
 */
export type ConvertProspectState = {
  /** By the plan's id. */
  demographicFields?: Opened<DemographicField[]>;
  inProgress: boolean;
  /** As typed so far, to whatever plan's questions. What the club knows of its guest anyway isn't here. */
  entered: DemographicAnswers;
  /** The answers to all that the chosen plan asks. */
  convertProspectForm: DemographicAnswers | null;
  /** What was agreed to on one plan holds for no other. */
  agreed?: { planId: string; agreed: Agreed };
  dueTodayPaymentDetails?: ProspectTransaction;
  recurringPaymentDetails?: ProspectTransaction;
};

declare module '@/core/store/state' {
  interface RootState {
    convertProspect: ConvertProspectState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ConvertProspectCheckoutScreen: { planId: string };
    ConvertProspectCheckoutScreenReimagine: { planId: string };
  }
}
