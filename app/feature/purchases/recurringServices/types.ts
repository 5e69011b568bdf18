import type { Recent } from '@/core/requests/recent';

/* A club member's recurring services. Amounts are in dollars, as numbers or texts. Dates are "YYYY-MM-DD". */

/** The server may send `recurringServiceId` as a number. It must get it back unchanged. */
export type PurchasedRecurringService = { recurringServiceId: string; serviceItem: string };

export type CancellationReason = { id: string; name: string };

export type RecurringServiceDetail = {
  recurringServiceDates?: { saleDate?: string; finalBillingDate?: string };
  frequency?: string;
  /** "true" or "false". */
  autoRenew?: string;
  autoRenewCancellable?: boolean;
  invoiceTotal?: number | string;
  cancelAmount?: number | string;
};
export type RecurringServiceDetails = {
  serviceQuantity?: number | string;
  allowRecurringServicesOnlineCancellation?: boolean;
  /** Only the first entry is used. */
  recurringServiceDetails?: RecurringServiceDetail[];
  recurringServiceReasonCodes?: { reasonCodes?: CancellationReason[] };
};
export type ClubAccountInvoiceDetails = {
  /** The overdue amount of the club account, in dollars. */
  PASAmount?: number | string;
};

export type CancelRecurringServiceRequest = {
  recurringServiceId: string;
  reasonCode: string;
  /** The card that pays the cancellation fee, if there is one. */
  accountInfoId?: string;
};

export type RecurringServicesPage = { recurringServices: PurchasedRecurringService[]; hasMore: boolean };

export type XolCancelRecurringState = {
  inProgress: boolean;
  /** Whether the last request for the list failed. */
  hasFailed: boolean;
  isLoadingMoreServices: boolean;
  /** Whether a service is being loaded or changed. */
  inProgressDetails: boolean;
  /** The services that are loaded so far, in the server's order. */
  recurringServicesData: { services: PurchasedRecurringService[]; hasMore: boolean };
  /** The id of the service that was requested last. */
  openedService?: string;
  details: Recent<RecurringServiceDetails>;
  clubAccountInvoiceDetails?: ClubAccountInvoiceDetails;
};

declare module '@/core/store/state' {
  interface RootState {
    xolCancelRecurring: XolCancelRecurringState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    DetailRecurringScreen: { recurringServiceId: string };
    CancelRecurringServiceScreen: { recurringServiceId: string };
  }
}
