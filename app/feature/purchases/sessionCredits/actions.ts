import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type {
  CreditOffer,
  GiftResult,
  ProductSubscription,
  SessionBalanceLocation,
  SessionCredit,
  SessionCreditGift,
  UnsavedEdit,
} from '@/feature/purchases/sessionCredits/types';

/** Loads the credits of a client; those of the user in view when nobody is named. */
export const fetchCreditList = createAction('FETCH_CREDIT_LIST', (userID?: number) => ({ payload: { userID } }));
/** Loads what a client has bought of the trainer's products; the user in view when nobody is named. */
export const fetchSubscriptionList = createAction('FETCH_SUBSCRIPTION_LIST', (userID?: number) => ({
  payload: { userID },
}));
export const refreshSubscriptionList = createAction('REFRESH_SUBSCRIPTION_LIST');
/** Ends a purchase. Whoever loses the access to the app with it is signed out. */
export const cancelAutoReNew = createAction('CANCEL_AUTO_RENEW', (subscriptionID: number, shouldLogout?: boolean) => ({
  payload: { subscriptionID, shouldLogout },
}));
/** Leads to the free times of an appointment type for which there are credits. */
export const bookAppointmentFromSessionCredit = createAction(
  'BOOK_APPOINTMENT_FROM_SESSION_CREDIT',
  (appointmentTypeID: number, isVirtual?: boolean) => ({ payload: { appointmentTypeID, isVirtual } }),
);
export const fetchSessionBalance = createAction('FETCH_SESSION_BALANCE');

export const openSessionCredits = createAction('OPEN_SESSION_CREDITS', (userID?: number) => ({ payload: { userID } }));
export const openGiftSessionCredits = createAction('OPEN_GIFT_SESSION_CREDITS', (sendOffer: CreditOffer) => ({
  payload: { sendOffer },
}));
export type Gift = {
  sessionCredit: SessionCreditGift;
  /** When the form was opened, in ISO form. */
  formOpened: string;
  appointmentID?: number;
  /** What else the trainer has changed of the appointment. */
  unsaved?: UnsavedEdit;
  isFromAppointment?: boolean;
  /** The trainer knows that credits which they sent until then may still come. In ISO form. */
  knownUntil?: string;
};
/** Adds credits, and books the clients into the appointment if one is named. */
export const giftSessionCredit = createAction<Gift>('GIFT_SESSION_CREDIT');
/** Books those who got credits into the appointment, with all else that was changed of it, and says how it went for all. */
export const assignGiftedClients = createAction(
  'ASSIGN_GIFTED_CLIENTS',
  (appointmentID: number, clientIDs: GiftResult[], unsaved?: UnsavedEdit) => ({
    payload: { appointmentID, clientIDs, unsaved },
  }),
);
/** Loads the profiles of clients whom the app hasn't met yet. */
export const getSelectedUserProfiles = createAction('GET_SELECTED_USER_PROFILE', (userIDs: number[]) => ({
  payload: { userIDs },
}));

export const saveSubscriptionList = createAction(
  'SAVE_SUBSCRIPTION_LIST',
  (purchases: ProductSubscription[], userID: number) => ({ payload: { purchases, userID } }),
);
export const SaveSessionCredits = createAction(
  'SAVE_SESSION_CREDITS',
  (sessionCredits: SessionCredit[], userID: number) => ({ payload: { sessionCredits, userID } }),
);
/** `errorCode` is set only after a failure. It is `null` if no response arrived. */
export const changeMyPurchaseLoading = createAction(
  'MY_PURCHASE_LOADING',
  (loading: boolean, errorCode?: number | null) => ({
    payload: { loading, errorCode },
  }),
);
export const saveSessionBalance = createAction('SAVE_SESSION_BALANCE', (locations: SessionBalanceLocation[]) => ({
  payload: { locations },
}));
export const toggleLoadingSessionBalance = createAction('TOGGLE_LOADING_SESSION_BALANCE', (isLoading: Status) => ({
  payload: { isLoading },
}));
