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

/** Loads a client's session credits. Without a `userID`, loads those of the selected user. */
export const fetchCreditList = createAction('FETCH_CREDIT_LIST', (userID?: number) => ({ payload: { userID } }));
/** Loads the trainer's products that a client has bought. Without a `userID`, loads those of the selected user. */
export const fetchSubscriptionList = createAction('FETCH_SUBSCRIPTION_LIST', (userID?: number) => ({
  payload: { userID },
}));
export const refreshSubscriptionList = createAction('REFRESH_SUBSCRIPTION_LIST');
/** Cancels a purchase. `shouldLogout` signs the user out afterwards, because without this purchase they can't use the app. */
export const cancelAutoReNew = createAction('CANCEL_AUTO_RENEW', (subscriptionID: number, shouldLogout?: boolean) => ({
  payload: { subscriptionID, shouldLogout },
}));
/** Opens the available times for an appointment type that the client has credits for. */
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
  /** When the form was opened, in ISO format. */
  formOpened: string;
  appointmentID?: number;
  /** Other unsaved changes of the appointment. */
  unsaved?: UnsavedEdit;
  isFromAppointment?: boolean;
  /**
   * Set if the trainer wants to add credits although earlier ones may still arrive. Applies to credits that were sent before
   * this time (ISO format).
   */
  knownUntil?: string;
};
/** Adds credits to clients. With an `appointmentID`, also books the clients into the appointment. */
export const giftSessionCredit = createAction<Gift>('GIFT_SESSION_CREDIT');
/**
 * Books the clients who got credits into the appointment, saves its other unsaved changes, and shows the result for all
 * clients.
 */
export const assignGiftedClients = createAction(
  'ASSIGN_GIFTED_CLIENTS',
  (appointmentID: number, clientIDs: GiftResult[], unsaved?: UnsavedEdit) => ({
    payload: { appointmentID, clientIDs, unsaved },
  }),
);
/** Loads the profiles of clients that the app doesn't have yet. */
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
/**
 * `errorCode` is the server's error code after a failure, or `null` if no response arrived. It is missing if the load hasn't
 * failed.
 */
const toLoading = (loading: boolean, errorCode?: number | null) => ({ payload: { loading, errorCode } });
export const changeCreditsLoading = createAction('SESSION_CREDITS_LOADING', toLoading);
export const changeMyPurchaseLoading = createAction('MY_PURCHASE_LOADING', toLoading);
export const saveSessionBalance = createAction('SAVE_SESSION_BALANCE', (locations: SessionBalanceLocation[]) => ({
  payload: { locations },
}));
export const toggleLoadingSessionBalance = createAction('TOGGLE_LOADING_SESSION_BALANCE', (isLoading: Status) => ({
  payload: { isLoading },
}));
