import type { FetchStatus, Status } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';
import type { AppointmentUpdate, EventCategory } from '@/feature/schedule/appointments/types';

/** Prepaid sessions of one appointment type: bought in a pack, or added by the business's staff. */
export type SessionCredit = {
  sessionCreditID: number;
  appointmentTypeID: number;
  /** The appointment type's. */
  name: string;
  /** Whose sessions they are. */
  userID: number;
  /** How many are left. */
  amount: number;
  /** In UTC. Without it they last for ever. */
  expires?: string | null;
  isExpired?: boolean;
  /** Of the purchase; none when staff added the credits. */
  invoiceID?: number | null;
  /** Clients can't book this type themselves. */
  isPrivate?: boolean;
  isVideoCall?: boolean;
  /** Minutes. */
  appointmentTypeDuration: number;
  eventCategory: EventCategory;
};

/** What a client has bought of the trainer's products. Dates are in UTC. */
export type ProductSubscription = {
  subscriptionID: number;
  status: 'active' | 'pending' | 'upcoming' | 'expired' | 'canceled' | 'failing' | 'failed' | 'paid';
  startDate?: string;
  endDate?: string;
  nextRenewDate?: string;
  plan: SubscribedPlan;
  /** What a session pack gives. */
  sessionPacks?: { sessionCount: number }[];
};
export type SubscribedPlan = {
  name: string;
  productType: 'core' | 'addon' | 'session';
  /** Paid again and again, once, or not at all. */
  planType: 'plan' | 'package' | 'free';
  /** May the client cancel or decline it? */
  canCancel?: boolean;
  image?: { id: number } | null;
  /** In the currency's smallest unit. */
  amount?: number;
  currency?: string;
  /** How often it is paid: every so many days, weeks, months or years. */
  interval?: number;
  intervalType?: 'day' | 'week' | 'month' | 'year';
};

/** How many sessions of one kind a club member has at one of the clubs. */
export type SessionBalanceItem = {
  eventTypeExternalID: string;
  levelID: string;
  levelName: string;
  sessionName: string;
  isVideoCall?: boolean;
  /** -1: as many as the member likes. */
  availableCredits: number;
  isExpired?: boolean;
  /** In UTC. Without it they last for ever. */
  expirationDateUtc?: string;
  purchaseDate: string;
  purchased?: number;
  scheduled?: number;
};
export type SessionBalanceLocation = { locationName?: string; sessions: SessionBalanceItem[] };

/** What clients have bought of the trainer's products. Filled whenever a screen asks. */
export type SessionTrackingState = {
  /** By client. */
  purchases: Recent<ProductSubscription[]>;
  /** By client, to be read only: they outlive the app's end, so nobody books by them. */
  recentCredits: Recent<SessionCredit[]>;
  /** The latest, for bookings. Empty for whoever else is in view, and at a start. */
  sessionCredits: SessionCredit[];
  /** Whose credits these are, as it was asked; nobody stands for the user in view. */
  creditsOf?: number;
  /** Credits or purchases are being loaded. */
  loading: boolean;
  /** How the last load went: after a failure, no credits mean only that nobody knows. */
  fetchStatus: FetchStatus;
};

/** The sessions that a club member has bought at the clubs. Filled when the screen opens. */
export type SessionBalanceState = { locations: SessionBalanceLocation[]; isLoading: Status };

/** Credits for some clients: as many for each. */
export type SessionCreditGift = {
  userIDs: number[];
  sessionCount: number;
  appointmentTypeID: number;
  /** How many days, weeks or months the credits last. */
  expireDuration?: number;
  expireDurationType?: 'day' | 'week' | 'month';
};

export const BULK_ACTION_STATUS = { Success: 'success', Fail: 'fail' } as const;
/** How it went for one of the clients. */
export type GiftResult = { status: (typeof BULK_ACTION_STATUS)[keyof typeof BULK_ACTION_STATUS]; userID: number };

/** An edit of an appointment that couldn't be saved for want of credits, and the form in which it waits. */
export type UnsavedEdit = { edited: AppointmentUpdate; form?: string };

/** What the editor of new credits begins with. */
export type CreditOffer = {
  from: 'calendar' | 'clientProfile';
  selectedClients?: { userID: number }[];
  /** The appointment that couldn't be booked for want of credits. It has an id only if it stands already. */
  initData?: { appointmentTypeID: number; appointmentID?: number; unsaved?: UnsavedEdit };
};

declare module '@/core/store/state' {
  interface RootState {
    sessionTracking: SessionTrackingState;
    sessionBalance: SessionBalanceState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** The prepaid sessions of a client; the user's own when nobody is named. */
    SessionCredit: { userID?: number };
    GiftSessionCredits: { sendOffer: CreditOffer; clientID?: number };
    /** What a client has bought; the user's own purchases when nobody is named. */
    MyPurchase: { userID?: number } | undefined;
  }
}
