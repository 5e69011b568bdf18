import type { Status } from '@/core/requests/fetchStatus';
import type { Opened } from '@/core/requests/opened';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

/* One-time purchases: sessions for the club's appointments and classes. Amounts are in dollars. */

/** Sessions for one type of appointment or class. */
export type ShopServicePackage = {
  saleItemID: string;
  name: string;
  description?: string | null;
  /** The price of one session, or of all sessions if they are unlimited. */
  price: number;
  /** The number of sessions. 0 means unlimited. */
  defaultQuantity: number;
  /** If missing or 0, the sessions don't expire. */
  expiresInMonths?: number;
  isVirtual?: boolean;
};

/** Asks for the price of a service, including taxes and discounts. */
export type PreviewServiceRequest = { saleItemID: string; quantity: number };
export type ShopPackagePreview = {
  /** The price of all sessions before discount and tax. */
  price?: number;
  discountedPrice?: number;
  discountAmount?: number;
  taxAmount?: number;
  /** The amount that will be charged. */
  taxedFinalPrice: number;
};

/** Charges the card immediately. Sending the same request twice charges twice. */
export type PurchaseServiceRequest = PreviewServiceRequest & { accountInfoId: string };

/** The appointment or class that needs a session. */
export type SelfRechargeServicesRequest = {
  externalApplicationID: string;
  externalEventTypeID: string;
  externalTrainerID: string;
  clientID: number;
  levelID: string;
};

export const SelfRechargeEventType = { Appointment: 'Appointment', Class: 'Class' } as const;
export type SelfRechargeEventType = (typeof SelfRechargeEventType)[keyof typeof SelfRechargeEventType];

/** The appointment or class that is booked after the payment. */
type Wanted = Omit<SelfRechargeServicesRequest, 'clientID'> & {
  /** Set for a class. */
  eventID?: string;
  /** Set for an appointment. */
  appointmentTime?: string;
};

/** The state of buying sessions for a booking. */
export type SelfRechargeState = {
  services: ShopServicePackage[];
  fetchStatus: Status;
  /** Whether the last payment failed. */
  hasError: boolean;
  isProcessingPayment: boolean;
  /** The selected card, as it was when the member selected it. Use `selectedCreditCard` to get its current data. */
  selectedCreditCard?: StoredPaymentMethod;
  /** The price of the service in the checkout, with the service's `id`. */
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
  /** The name of the appointment or class. */
  name: string;
  /** The price of one session. */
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
