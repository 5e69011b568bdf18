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

/** Loads what the business sells. */
export const getPurchaseList = createAction('GET_PURCHASE_LIST');
export const savePurchaseList = createAction<StoreProduct[]>('SAVE_PURCHASE_LIST');
export const purchaseListFailed = createAction('PURCHASE_LIST_FAILED', (errorCode?: number) => ({
  payload: { errorCode },
}));

// A member's cards and bank accounts

export const openPaymentInfo = createAction('OPEN_PAYMENT_INFO');
export const getXOLPaymentMethods = createAction('GET_XOL_PAYMENT_METHODS');
/** Opens the page on which a card or a bank account is entered. At a checkout that is named, it is what pays from then on. */
export const addXOLPaymentMethod = createAction(
  'ADD_XOL_PAYMENT_METHOD',
  (screenType?: PaymentMethodPickerScreens) => ({ payload: { screenType } }),
);
export const updateXOLPaymentMethod = createAction<CardUpdate>('UPDATE_XOL_PAYMENT_METHOD');
/** Takes over what was entered on the pay page. */
export const updatePrimaryPaymentMethod = createAction(
  'UPDATE_PRIMARY_PAYMENT_METHOD',
  (transactionId: string, screenType?: PaymentMethodPickerScreens) => ({ payload: { transactionId, screenType } }),
);

const forMethod = (accountInfoId: string) => ({ payload: { accountInfoId } });
/** Has the method pay the membership dues, in place of the one before. */
export const setPrimaryPaymentMethod = createAction('SET_PRIMARY_PAYMENT_METHOD', forMethod);
/** Has the card pay what is bought in the club. */
export const setCardOnFile = createAction('SET_CARD_ON_FILE', forMethod);
export const deleteXOLPaymentMethod = createAction('DELETE_XOL_PAYMENT_METHOD', forMethod);
export const resetPaymentSlot = createAction(
  'RESET_PAYMENT_SLOT',
  (accountInfoId: string, targetSlot: PaymentSlot) => ({ payload: { accountInfoId, targetSlot } }),
);

/** A member has picked what to pay with, on the way to the screen named. */
export const getPaymentMethodPickerAction = createAction(
  'GET_PAYMENT_METHOD_PICKER_ACTION',
  (paymentMethod: StoredPaymentMethod | undefined, screenType: PaymentMethodPickerScreens) => ({
    payload: { paymentMethod, screenType },
  }),
);

// How a guest pays who becomes a member

export const addProspectPaymentMethodAction = createAction<{ type: ProspectPayment; paymentMethod?: string }>(
  'ADD_PROSPECT_PAYMENT_METHOD',
);
export const getDetailsByTransactionId = createAction(
  'GET_DETAILS_BY_TRANSACTION_ID',
  (transactionId: string, type: ProspectPayment) => ({ payload: { transactionId, type } }),
);

// What was paid

export const openPaymentHistory = createAction('OPEN_PAYMENT_HISTORY');
export const getXOLPaymentHistory = createAction('GET_XOL_PAYMENT_HISTORY', (loadMore?: boolean) => ({
  payload: { loadMore },
}));
/** What somebody has bought in the club: the user, when no other member is named. */
export const getXOLPostTransactions = createAction(
  'GET_XOL_POST_TRANSACTIONS',
  (loadMore?: boolean, memberId?: string) => ({ payload: { loadMore, memberId } }),
);
export const getSecondaryMembersForTheUser = createAction('GET_SECONDARY_MEMBERS_FOR_THE_USER');

// The business's own account

export const refreshPaymentAccount = createAction('REFRESH_PAYMENT_ACCOUNT');
export const getCard = createAction('GET_CARD');
export const refreshCurrency = createAction('REFRESH_CURRENCY');

// What the slice keeps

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
export const saveSecondaryMembersForTheUser = createAction<SecondaryMembers>('SAVE_SECONDARY_MEMBERS_FOR_THE_USER');
/** Nobody stands for the user. */
export const setPaymentInfoSelectedMemberId = createAction(
  'SET_PAYMENT_INFO_SELECTED_MEMBER_ID',
  (memberId?: string) => ({ payload: { memberId } }),
);
export const showActivityIndicator = createAction<boolean>('PAYMENT_INFO_SHOW_ACTIVITY_INDICATOR');
export const fetchingPaymentHistory = createAction<
  { inProgressPaymentHistory: boolean } | { inProgressPOSTransactions: boolean }
>('FETCHING_PAYMENT_HISTORY');
export const saveXOLPaymentHistory = createAction<HistoryPage<PaymentDue>>('SAVE_XOL_PAYMENT_HISTORY');
/** Goes on with what is there. */
export const updateXOLPaymentHistory = createAction<HistoryPage<PaymentDue>>('UPDATE_XOL_PAYMENT_HISTORY');
export const saveXOLPostTransactions = createAction<HistoryPage<PosTransaction>>('SAVE_XOL_POST_TRANSACTIONS');
export const updateXOLPostTransactions = createAction<HistoryPage<PosTransaction>>('UPDATE_XOL_POST_TRANSACTIONS');
