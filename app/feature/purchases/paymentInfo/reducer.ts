import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import {
  deleteCardInfo,
  fetchingPaymentHistory,
  getPurchaseList,
  markPaymentMethodsOutdated,
  paymentMade,
  purchaseListFailed,
  saveCurrencies,
  savePaymentSettings,
  savePurchaseList,
  saveSecondaryMembersForTheUser,
  saveXOLPaymentHistory,
  saveXOLPaymentMethods,
  saveXOLPostTransactions,
  setPaymentInfoSelectedMemberId,
  showActivityIndicator,
  updateCardInfo,
  updateXOLPaymentHistory,
  updateXOLPostTransactions,
} from '@/feature/purchases/paymentInfo/actions';
import { withoutHeld } from '@/feature/purchases/paymentInfo/history';
import type { HistoryPage, PaymentHistory, PaymentInfoState } from '@/feature/purchases/paymentInfo/types';

export const persist: SlicePersistence<PaymentInfoState> = {
  copy: 'early',
  blacklist: ['purchaseStatus', 'inProgress', 'inProgressPaymentHistory', 'inProgressPOSTransactions'],
};

const initialState: PaymentInfoState = {
  purchaseList: [],
  purchaseStatus: defaultFetchStatus,
  currencies: [],
  XOLPaymentMethods: {},
  paymentHistory: {},
  posTransactions: {},
  inProgress: false,
  inProgressPaymentHistory: false,
  inProgressPOSTransactions: false,
};

const goOn = <Entry>(
  held: PaymentHistory<Entry> | undefined,
  { userID: _, ...page }: HistoryPage<Entry>,
): PaymentHistory<Entry> => {
  const rows = held?.data ?? [];
  return { ...page, data: [...rows, ...withoutHeld(rows, page.data)] };
};

const begin = <Entry>({ userID: _, ...page }: HistoryPage<Entry>): PaymentHistory<Entry> => page;

export const paymentInfoReducer = createReducer(initialState, (on) => {
  on.addCase(savePurchaseList, (state, { payload }) => {
    state.purchaseList = payload;
    state.purchaseStatus = configFetchStatus(Status.Success);
  })
    .addCase(getPurchaseList, (state) => {
      state.purchaseStatus = configFetchStatus(Status.Loading);
    })
    .addCase(purchaseListFailed, (state, { payload }) => {
      state.purchaseStatus = configFetchStatus(Status.Error, payload.errorCode);
    })
    .addCase(savePaymentSettings, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(updateCardInfo, (state, { payload }) => {
      state.card = payload;
    })
    .addCase(deleteCardInfo, (state) => {
      state.card = null;
    })
    .addCase(saveCurrencies, (state, { payload }) => {
      state.currencies = payload;
    })
    .addCase(saveXOLPaymentMethods, (state, { payload: { userID, data } }) => {
      state.XOLPaymentMethods[userID] = data;
      if (state.outdatedMethodsOf === userID) state.outdatedMethodsOf = undefined;
    })
    .addCase(markPaymentMethodsOutdated, (state, { payload }) => {
      state.outdatedMethodsOf = payload.userID;
    })
    .addCase(saveSecondaryMembersForTheUser, (state, { payload }) => {
      state.secondaryMembers = payload;
    })
    .addCase(setPaymentInfoSelectedMemberId, (state, { payload }) => {
      state.selectedMemberId = payload.memberId;
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload;
    })
    .addCase(fetchingPaymentHistory, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(paymentMade, (state) => {
      state.paymentHistory = {};
      state.posTransactions = {};
      state.inProgressPaymentHistory = false;
      state.inProgressPOSTransactions = false;
    })
    .addCase(saveXOLPaymentHistory, (state, { payload }) => {
      state.paymentHistory[Number(payload.userID)] = begin(payload);
    })
    .addCase(updateXOLPaymentHistory, ({ paymentHistory }, { payload }) => {
      const userID = Number(payload.userID);
      paymentHistory[userID] = goOn(paymentHistory[userID], payload);
    })
    .addCase(saveXOLPostTransactions, (state, { payload }) => {
      state.posTransactions[payload.userID] = begin(payload);
    })
    .addCase(updateXOLPostTransactions, ({ posTransactions }, { payload }) => {
      posTransactions[payload.userID] = goOn(posTransactions[payload.userID], payload);
    });
});
