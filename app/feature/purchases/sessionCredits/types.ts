import type { FetchStatus, Status } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';
import type { AppointmentUpdate, EventCategory } from '@/feature/schedule/appointments/types';

/** Prepaid sessions of one appointment type. The client has bought them in a pack, or the business's staff have added them. */
export type SessionCredit = {
  sessionCreditID: number;
  appointmentTypeID: number;
  /** The name of the appointment type. */
  name: string;
  /** The client who owns the sessions. */
  userID: number;
  /** The number of sessions left. */
  amount: number;
  /** UTC. If missing, the sessions don't expire. */
  expires?: string | null;
  isExpired?: boolean;
  /** The invoice of the purchase. Missing if staff added the credits. */
  invoiceID?: number | null;
  /** Whether only staff can book this type. */
  isPrivate?: boolean;
  isVideoCall?: boolean;
  /** Minutes. */
  appointmentTypeDuration: number;
  eventCategory: EventCategory;
};

/** A client's purchase of one of the trainer's products. Dates are in UTC. */
export type ProductSubscription = {
  subscriptionID: number;
  status: 'active' | 'pending' | 'upcoming' | 'expired' | 'canceled' | 'failing' | 'failed' | 'paid';
  startDate?: string;
  endDate?: string;
  nextRenewDate?: string;
  plan: SubscribedPlan;
  /** The sessions that a session pack contains. */
  sessionPacks?: { sessionCount: number }[];
};
export type SubscribedPlan = {
  name: string;
  productType: 'core' | 'addon' | 'session';
  /** How the product is paid: with recurring payments, with a single payment, or not at all. */
  planType: 'plan' | 'package' | 'free';
  /** Whether the client can cancel or decline it. */
  canCancel?: boolean;
  image?: { id: number } | null;
  /** In the currency's smallest unit. */
  amount?: number;
  currency?: string;
  /** Together with `intervalType`, the time between two payments, such as 2 weeks. */
  interval?: number;
  intervalType?: 'day' | 'week' | 'month' | 'year';
};

/** A member's sessions of one type at one club. */
export type SessionBalanceItem = {
  eventTypeExternalID: string;
  levelID: string;
  levelName: string;
  sessionName: string;
  isVideoCall?: boolean;
  /** -1 means unlimited. */
  availableCredits: number;
  isExpired?: boolean;
  /** UTC. If missing, the sessions don't expire. */
  expirationDateUtc?: string;
  purchaseDate?: string;
  purchased?: number;
  scheduled?: number;
};
export type SessionBalanceLocation = { locationName?: string; sessions: SessionBalanceItem[] };

/** Clients' purchases and session credits. Loaded when a screen needs them. */
export type SessionTrackingState = {
  /** The purchases by client. */
  purchases: Recent<ProductSubscription[]>;
  /**
   * The last known credits by client, for display only. They are stored across restarts, so they may be outdated and must not
   * be used for bookings.
   */
  recentCredits: Recent<SessionCredit[]>;
  /** The current credits, for bookings. Empty after a restart, and when another user is selected. */
  sessionCredits: SessionCredit[];
  /** The client whose credits were requested last. `undefined` if that was the selected user. */
  creditsOf?: number;
  /** Whether credits are being loaded. */
  loading: boolean;
  /** The status of the last load of credits. After a failure, an empty list doesn't mean that there are no credits. */
  fetchStatus: FetchStatus;
  /** Like `loading` and `fetchStatus`, but for purchases. */
  purchasesLoading: boolean;
  purchasesStatus: FetchStatus;
};

/** A member's sessions at the clubs. Loaded when the screen opens. */
export type SessionBalanceState = { locations: SessionBalanceLocation[]; isLoading: Status };

/** Credits for one or more clients. Each client gets the same number. */
export type SessionCreditGift = {
  userIDs: number[];
  sessionCount: number;
  appointmentTypeID: number;
  /** How many days, weeks or months the credits last. */
  expireDuration?: number;
  expireDurationType?: 'day' | 'week' | 'month';
};

export const BULK_ACTION_STATUS = { Success: 'success', Fail: 'fail' } as const;
/** The result for one client. */
export type GiftResult = { status: (typeof BULK_ACTION_STATUS)[keyof typeof BULK_ACTION_STATUS]; userID: number };

/** Changes of an appointment that couldn't be saved because of missing credits. `form` is the open form that contains them. */
export type UnsavedEdit = { edited: AppointmentUpdate; form?: string };

/** The initial values of the form for new credits. */
export type CreditOffer = {
  from: 'calendar' | 'clientProfile';
  selectedClients?: { userID: number }[];
  /** The appointment that couldn't be booked because of missing credits. It has an id only if it already exists. */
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
    /** Without a `userID`, the screen shows the credits of the selected user. */
    SessionCredit: { userID?: number };
    GiftSessionCredits: { sendOffer: CreditOffer; clientID?: number };
    /** Without a `userID`, the screen shows the purchases of the selected user. */
    MyPurchase: { userID?: number } | undefined;
  }
}
