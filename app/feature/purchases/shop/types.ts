import type { Status } from '@/core/requests/fetchStatus';
import type { Opened } from '@/core/requests/opened';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import type { ShopPackagePreview, ShopServicePackage } from '@/feature/purchases/selfRecharge/types';

/** The appointment or class to book after the payment. */
export type ShopServicesFilter = {
  externalApplicationID: string;
  clientID: number;
  externalAppointmentTypeID: string;
  /** The title of the shop. */
  serviceName: string;
  externalTrainerID: string;
  levelID: string;
  filterTitle: 'Appointment' | 'Class';
  /** Set for an appointment. */
  appointmentTime?: string;
  /** Set for a class. */
  eventID?: string;
};

/** A discount as an amount or as a percentage. Only one of the two is set. */
export type SaleItemDiscount = { discountAmount?: number; discountPercentage?: number };

/** A package of sessions with a single payment. Amounts are in dollars. */
export type ShopPackage = {
  saleItemId: string;
  name: string;
  /** The type of appointment or class that the sessions are for. */
  externalEventTypeID?: string;
  quantity: { default: number };
  /** The price of one session. */
  unitPrice: number;
  defaultQuantityPrice?: number;
  saleItemDiscounts?: SaleItemDiscount[];
  /** Months. If missing or 0, the sessions don't expire. */
  expiresIn?: number;
};

/** A service with recurring payments. Its amounts are texts for the user, such as "$1,200.00". */
export type ShopRecurringService = {
  recurringServicePlanId: string;
  recurringServicePlanName: string;
  /** The type of appointment or class that the sessions are for. */
  externalEventTypeID?: string;
  autoRenew?: boolean;
  billing?: {
    /** How often a payment is due, such as "Monthly". */
    billingFrequency?: string;
    /** How often the member gets new sessions. */
    planFrequency?: string;
    invoiceTotal?: string;
    unitPrice?: string;
    serviceQuantity?: string;
    /** The price before the discount. */
    extendedPrice?: string;
    discount?: string;
  };
  purchaseToday?: {
    totalDueTodayAmount?: string;
    unitPrice?: string;
    serviceQuantity?: string;
    totalServiceQuantity?: string;
    extendedPrice?: string;
    discount?: string;
    taxAmount?: string;
  };
};
export type AdditionalCatalogItem = {
  additionalCatalogItemId: string;
  additionalCatalogItemName: string;
  additionalCatalogItemAmount: string;
};
export type ShopRecurringPreview = {
  recurringServices: ShopRecurringService & {
    /** The club's terms as HTML. */
    webTerms?: string;
    /** Other items that are charged today. */
    additionalCatalogItems?: AdditionalCatalogItem[];
    /** Sent with the purchase, to tell the club which terms the member has seen. */
    validationHash: string;
  };
};

export type RecurringPurchaseRequest = {
  /** The payment method for the amount due today. */
  accountInfoId: string;
  recurringServicePlanId: string;
  validationHash: string;
  recurringAccountInfoId: string;
};

/** `category` is "class" for a class. Every other value means an appointment. */
export type EventTypeDetails = { category: string; eventTypeId: string; name: string };

export type EventTypeRequest = { externalEventTypeID: string };
export type AgreementRequest = { recurringServicePlanId: string };

export type ShopListRequest = {
  start: number;
  count: number;
  eventTypeId?: string;
  levelId?: string;
  externalTrainerID?: string;
};
export type RecurringPage = { recurringServices: ShopRecurringService[]; total?: number; hasMore: boolean };
export type PackagePage = { singleServices: ShopPackage[]; total?: number; hasMore: boolean };

/** The state of the club's shop. With a filter, the shop offers only items that can pay for that appointment or class. */
export type XolShopState = {
  /** Whether a price, an agreement or an event type is being loaded. */
  inProgress: boolean;
  /** The recurring services that are loaded so far, in the server's order. */
  recurringData: RecurringPage;
  /** The packages that are loaded so far, in the server's order. */
  packagesData: PackagePage;
  /** The packages that match the filter. Shown instead of `packagesData` while there is a filter. */
  servicePackages: ShopServicePackage[];
  /** The status of the last request for `recurringData`. `Loading` before the first one. */
  recurringStatus: Status;
  /** The status of `packagesData`, or of `servicePackages` while there is a filter. */
  packagesStatus: Status;
  isProcessingPayment: boolean;
  /**
   * The payment method for the amount due today, as it was when the member selected it. `getShopDueTodayCard` returns its
   * current data.
   */
  selectedShopCreditCardForDuesToday?: StoredPaymentMethod;
  /**
   * The payment method for the recurring payments, as it was when the member selected it. `getShopRecurringCard` returns its
   * current data.
   */
  selectedShopCreditCardForRecurring?: StoredPaymentMethod;
  /** The price of the package in the checkout, with the package's `id`. */
  xolPackageDetails?: Opened<ShopPackagePreview>;
  /** The price of the recurring service in the checkout, with the service's `id`. */
  xolRecurringDetails?: Opened<ShopRecurringPreview>;
  /** The last purchase, for the receipt. */
  recurringServicePurchaseData?: ShopRecurringService;
  shopServicesFilter?: ShopServicesFilter;
};

declare module '@/core/store/state' {
  interface RootState {
    xolShop: XolShopState;
  }
}

type Receipt = { saleItemID?: string; recurringServicePlanId?: string };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    RecurringCheckoutScreen: { recurringServicePlanId: string };
    RecurringCheckoutScreenReimagine: { recurringServicePlanId: string };
    PackagesCheckoutScreen: { saleItemId: string };
    PackagesCheckoutScreenReimagine: { saleItemId: string };
    ServicePackagesCheckoutScreen: { saleItemID: string };
    /** Only one of the two ids is set: that of the package or that of the recurring service. */
    ConfirmReceiptScreen: Receipt;
    ConfirmReceiptScreenReimagine: Receipt;
  }
}
