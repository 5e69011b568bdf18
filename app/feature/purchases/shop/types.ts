import type { Status } from '@/core/requests/fetchStatus';
import type { Opened } from '@/core/requests/opened';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import type { ShopPackagePreview, ShopServicePackage } from '@/feature/purchases/selfRecharge/types';

/** What is to be booked once it is paid for. */
export type ShopServicesFilter = {
  externalApplicationID: string;
  clientID: number;
  externalAppointmentTypeID: string;
  /** Heads the shop. */
  serviceName: string;
  externalTrainerID: string;
  levelID: string;
  filterTitle: 'Appointment' | 'Class';
  /** Of an appointment. */
  appointmentTime?: string;
  /** Of a class. */
  eventID?: string;
};

/** One of the two is given. */
export type SaleItemDiscount = { discountAmount?: number; discountPercentage?: number };

/** Sessions that are paid for once. Amounts are dollars. */
export type ShopPackage = {
  saleItemId: string;
  name: string;
  /** The appointments or classes that it pays for. */
  externalEventTypeID?: string;
  quantity: { default: number };
  /** Of one session. */
  unitPrice: number;
  defaultQuantityPrice?: number;
  saleItemDiscounts?: SaleItemDiscount[];
  /** Months. Without it, or with 0, the sessions last for ever. */
  expiresIn?: number;
};

/** Sessions that are paid for again and again. Its amounts are texts, as they are shown: "$1,200.00". */
export type ShopRecurringService = {
  recurringServicePlanId: string;
  recurringServicePlanName: string;
  /** The appointments or classes that it pays for. */
  externalEventTypeID?: string;
  autoRenew?: boolean;
  billing?: {
    /** How often it is paid for: "Monthly". */
    billingFrequency?: string;
    /** How often there are new sessions. */
    planFrequency?: string;
    invoiceTotal?: string;
    unitPrice?: string;
    serviceQuantity?: string;
    /** Before the discount. */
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
    /** The club's terms, in HTML. */
    webTerms?: string;
    /** What is charged today besides. */
    additionalCatalogItems?: AdditionalCatalogItem[];
    /** Goes back with the purchase: it stands for what the member has seen. */
    validationHash: string;
  };
};

export type RecurringPurchaseRequest = {
  /** Pays what is due today. */
  accountInfoId: string;
  recurringServicePlanId: string;
  validationHash: string;
  recurringAccountInfoId: string;
};

/** Every type but "class" is an appointment's. */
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

/** The club's shop. While it has a filter, it offers only what pays for that appointment or class. */
export type XolShopState = {
  /** A price, an agreement or an event type is being fetched. */
  inProgress: boolean;
  /** As far as they have been loaded, in the server's order. */
  recurringData: RecurringPage;
  packagesData: PackagePage;
  /** In place of the packages while there is a filter. */
  servicePackages: ShopServicePackage[];
  /** Of the last request; `Loading` also before the first one. */
  recurringStatus: Status;
  /** Of the packages, or of what is there in their place. */
  packagesStatus: Status;
  isProcessingPayment: boolean;
  /** As they were when they were chosen: read them through the selectors. */
  selectedShopCreditCardForDuesToday?: StoredPaymentMethod;
  selectedShopCreditCardForRecurring?: StoredPaymentMethod;
  /** What is in checkout, by its id. */
  xolPackageDetails?: Opened<ShopPackagePreview>;
  xolRecurringDetails?: Opened<ShopRecurringPreview>;
  /** The last purchase, for its receipt. */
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
    /** One of the two was bought. */
    ConfirmReceiptScreen: Receipt;
    ConfirmReceiptScreenReimagine: Receipt;
  }
}
