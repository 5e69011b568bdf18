import type { Recent } from '@/core/requests/recent';

/* The recurring services that a club member has. Amounts are dollars, as numbers or texts; dates are "YYYY-MM-DD". */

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
  /** Only the first counts. */
  recurringServiceDetails?: RecurringServiceDetail[];
  recurringServiceReasonCodes?: { reasonCodes?: CancellationReason[] };
};
export type ClubAccountInvoiceDetails = {
  /** What is overdue on the club account, in dollars. */
  PASAmount?: number | string;
};

export type CancelRecurringServiceRequest = {
  recurringServiceId: string;
  reasonCode: string;
  /** Pays the fee, if there is one. */
  accountInfoId?: string;
};

export type RecurringServicesPage = { recurringServices: PurchasedRecurringService[]; hasMore: boolean };

export type XolCancelRecurringState = {
  inProgress: boolean;
  /** The last request for the list failed. */
  hasFailed: boolean;
  isLoadingMoreServices: boolean;
  /** A service is being loaded or changed. */
  inProgressDetails: boolean;
  /** As far as they have been loaded, in the server's order. */
  recurringServicesData: { services: PurchasedRecurringService[]; hasMore: boolean };
  /** The service that was asked for last. */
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
