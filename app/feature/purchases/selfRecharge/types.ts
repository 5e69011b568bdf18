import type { Status } from '@/core/requests/fetchStatus';
import type { Opened } from '@/core/requests/opened';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/* What the club sells once: sessions for its appointments and classes. Amounts are dollars. */

/** Pays for one kind of appointment or class. */
export type ShopServicePackage = {
  saleItemID: string;
  name: string;
  description?: string | null;
  /** Of one session, or of all when they are unlimited. */
  price: number;
  /** How many sessions; 0 stands for as many as the member likes. */
  defaultQuantity: number;
  /** Without it, or with 0, they last for ever. */
  expiresInMonths?: number;
  isVirtual?: boolean;
};

/** What the service costs, taxes and discounts included. */
export type PreviewServiceRequest = { saleItemID: string; quantity: number };
export type ShopPackagePreview = {
  /** All sessions together, before discount and tax. */
  price?: number;
  discountedPrice?: number;
  discountAmount?: number;
  taxAmount?: number;
  /** What will be charged. */
  taxedFinalPrice: number;
};

/** Charges the card at once: the same request twice charges twice. */
export type PurchaseServiceRequest = PreviewServiceRequest & { accountInfoId: string };

/** What a service has to pay for. */
export type SelfRechargeServicesRequest = {
  externalApplicationID: string;
  externalEventTypeID: string;
  externalTrainerID: string;
  clientID: number;
  levelID: string;
};

export const SelfRechargeEventType = { Appointment: 'Appointment', Class: 'Class' } as const;
export type SelfRechargeEventType = (typeof SelfRechargeEventType)[keyof typeof SelfRechargeEventType];

/** The appointment or class that is booked once it is paid for. */
type Wanted = Omit<SelfRechargeServicesRequest, 'clientID'> & {
  /** Of a class. */
  eventID?: string;
  /** Of an appointment. */
  appointmentTime?: string;
};

/** Buying sessions for a booking that found none. */
export type SelfRechargeState = {
  services: ShopServicePackage[];
  fetchStatus: Status;
  /** The last payment failed. */
  hasError: boolean;
  isProcessingPayment: boolean;
  /** As it was when it was chosen: read it through `selectedCreditCard`. */
  selectedCreditCard?: StoredPaymentMethod;
  /** By the service's id. */
  selectedServicePaymentInformation?: Opened<ShopPackagePreview>;
};

declare module '@/core/store/state' {
  interface RootState {
    selfRecharge: SelfRechargeState;
  }
}

type ListParams = Wanted & { headerTitle: SelfRechargeEventType; serviceName: string };
type CheckoutParams = Wanted & {
  eventType: SelfRechargeEventType;
  /** Of the appointment or class. */
  name: string;
  /** Of one session. */
  price: number;
  sessionQuantity: number;
  paymentType: string;
  saleItemID: string;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    SelfRechargeScreen: ListParams;
    SelfRechargeScreenReimagine: ListParams;
    SelfRechargeCheckout: CheckoutParams;
    SelfRechargeCheckoutReimagine: CheckoutParams;
  }
}
