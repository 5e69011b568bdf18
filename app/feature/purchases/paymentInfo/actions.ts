import type { Currency } from '@/common/money/types';
import { createAction } from '@/core/store/action';
import type {
  CardUpdate,
  ClubPaymentMethod,
  HistoryPage,
  PaymentDue,
  PaymentMethodPickerScreens,
  PaymentSlot,
  PaymentStatus,
  PosTransaction,
  ProspectPayment,
  SecondaryMembers,
  StoreCard,
  StoredPaymentMethod,
} from '@/feature/purchases/paymentInfo/types';
import type { StoreProduct } from '@/feature/purchases/storeProducts/types';

/** Loads the products that the business sells. */
export const getPurchaseList = createAction('GET_PURCHASE_LIST');
export const savePurchaseList = createAction<StoreProduct[]>('SAVE_PURCHASE_LIST');
export const purchaseListFailed = createAction('PURCHASE_LIST_FAILED', (errorCode?: number) => ({
  payload: { errorCode },
}));

// The next actions are for a member's cards and bank accounts.

export const openPaymentInfo = createAction('OPEN_PAYMENT_INFO');
export const getXOLPaymentMethods = createAction('GET_XOL_PAYMENT_METHODS');
/**
 * Opens the web page on which a card or bank account is entered. `screenType` is the checkout that uses the new payment method
 * afterwards.
 */
export const addXOLPaymentMethod = createAction(
  'ADD_XOL_PAYMENT_METHOD',
  (screenType?: PaymentMethodPickerScreens) => ({ payload: { screenType } }),
);
export const updateXOLPaymentMethod = createAction<CardUpdate>('UPDATE_XOL_PAYMENT_METHOD');
/** Stores the payment method that was entered on the pay page. */
export const updatePrimaryPaymentMethod = createAction(
  'UPDATE_PRIMARY_PAYMENT_METHOD',
  (transactionId: string, screenType?: PaymentMethodPickerScreens) => ({ payload: { transactionId, screenType } }),
);

const forMethod = (accountInfoId: string) => ({ payload: { accountInfoId } });
/** Selects the payment method that pays the membership dues. */
export const setPrimaryPaymentMethod = createAction('SET_PRIMARY_PAYMENT_METHOD', forMethod);
/** Selects the card that pays for purchases in the club. */
export const setCardOnFile = createAction('SET_CARD_ON_FILE', forMethod);
export const deleteXOLPaymentMethod = createAction('DELETE_XOL_PAYMENT_METHOD', forMethod);
export const resetPaymentSlot = createAction(
  'RESET_PAYMENT_SLOT',
  (accountInfoId: string, targetSlot: PaymentSlot) => ({ payload: { accountInfoId, targetSlot } }),
);

/** Selects a payment method for the checkout `screenType`. */
export const getPaymentMethodPickerAction = createAction(
  'GET_PAYMENT_METHOD_PICKER_ACTION',
  (paymentMethod: StoredPaymentMethod | undefined, screenType: PaymentMethodPickerScreens) => ({
    payload: { paymentMethod, screenType },
  }),
);

// The next actions are for the payment methods of a guest who becomes a member.

export const addProspectPaymentMethodAction = createAction<{ type: ProspectPayment; paymentMethod?: string }>(
  'ADD_PROSPECT_PAYMENT_METHOD',
);
export const getDetailsByTransactionId = createAction(
  'GET_DETAILS_BY_TRANSACTION_ID',
  (transactionId: string, type: ProspectPayment) => ({ payload: { transactionId, type } }),
);

// Payment history

export const openPaymentHistory = createAction('OPEN_PAYMENT_HISTORY');
export const getXOLPaymentHistory = createAction('GET_XOL_PAYMENT_HISTORY', (loadMore?: boolean) => ({
  payload: { loadMore },
}));
/** Loads a member's purchases in the club. Without a `memberId`, those of the current user. */
export const getXOLPostTransactions = createAction(
  'GET_XOL_POST_TRANSACTIONS',
  (loadMore?: boolean, memberId?: string) => ({ payload: { loadMore, memberId } }),
);
export const getSecondaryMembersForTheUser = createAction('GET_SECONDARY_MEMBERS_FOR_THE_USER');

// The business's own account

export const refreshPaymentAccount = createAction('REFRESH_PAYMENT_ACCOUNT');
export const getCard = createAction('GET_CARD');
export const refreshCurrency = createAction('REFRESH_CURRENCY');

// Actions that change the slice

export const savePaymentSettings = createAction(
  'SAVE_PAYMENT_SETTINGS',
  (paymentStatus: PaymentStatus, stripePublishKey?: string) => ({ payload: { paymentStatus, stripePublishKey } }),
);
export const updateCardInfo = createAction<StoreCard>('UPDATE_CARD_INFO');
export const deleteCardInfo = createAction('DELETE_CARD_INFO');
export const saveCurrencies = createAction<Currency[]>('SAVE_CURRENCIES');
export const saveXOLPaymentMethods = createAction<{ data: ClubPaymentMethod[]; userID: number }>(
  'SAVE_XOL_PAYMENT_METHODS',
);
/**
 * Stores that the user's payment methods couldn't be loaded at all, or not again after a change. Nothing can be paid until they
 * are loaded.
 */
export const markPaymentMethodsOutdated = createAction('MARK_PAYMENT_METHODS_OUTDATED', (userID: number) => ({
  payload: { userID },
}));
export const saveSecondaryMembersForTheUser = createAction<SecondaryMembers>('SAVE_SECONDARY_MEMBERS_FOR_THE_USER');
/** Selects the member whose purchases are shown. `undefined` selects the current user. */
export const setPaymentInfoSelectedMemberId = createAction(
  'SET_PAYMENT_INFO_SELECTED_MEMBER_ID',
  (memberId?: string) => ({ payload: { memberId } }),
);
export const showActivityIndicator = createAction<boolean>('PAYMENT_INFO_SHOW_ACTIVITY_INDICATOR');
export const fetchingPaymentHistory = createAction<
  { inProgressPaymentHistory: boolean } | { inProgressPOSTransactions: boolean }
>('FETCHING_PAYMENT_HISTORY');
/**
 * Tells that a payment was made, or may have been made. Reducers then forget data from before the payment, because it would look
 * current if it can't be loaded again.
 */
export const paymentMade = createAction('PAYMENT_MADE');
export const saveXOLPaymentHistory = createAction<HistoryPage<PaymentDue>>('SAVE_XOL_PAYMENT_HISTORY');
/** Adds a page of older payments to the history. */
export const updateXOLPaymentHistory = createAction<HistoryPage<PaymentDue>>('UPDATE_XOL_PAYMENT_HISTORY');
export const saveXOLPostTransactions = createAction<HistoryPage<PosTransaction>>('SAVE_XOL_POST_TRANSACTIONS');
export const updateXOLPostTransactions = createAction<HistoryPage<PosTransaction>>('UPDATE_XOL_POST_TRANSACTIONS');
