import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  changeMyPurchaseLoading,
  fetchCreditList,
  fetchSubscriptionList,
  SaveSessionCredits,
  saveSessionBalance,
  saveSubscriptionList,
  toggleLoadingSessionBalance,
} from '@/feature/purchases/sessionCredits/actions';
import type { SessionBalanceState, SessionTrackingState } from '@/feature/purchases/sessionCredits/types';

/** Credits are money: what a start finds must be what the server has by then. */
export const persist: SlicePersistence = { notPersisted: true };

const nothingKnown: SessionTrackingState = {
  subscription: {},
  sessionCredits: [],
  loading: false,
  fetchStatus: defaultFetchStatus,
};

export const sessionTrackingReducer = createReducer(nothingKnown, (on) => {
  on.addCase(fetchCreditList, (state, { payload: { userID } }) => {
    // Nobody sees the last client's credits while the next one's are on their way.
    if (userID !== state.creditsOf) state.sessionCredits = [];
    state.creditsOf = userID;
  })
    .addCase(fetchSubscriptionList, (state, { payload: { userID } }) => {
      if (userID !== state.purchasesOf) state.subscription = {};
      state.purchasesOf = userID;
    })
    .addCase(SaveSessionCredits, (state, { payload }) => {
      state.sessionCredits = payload.sessionCredits;
    })
    .addCase(saveSubscriptionList, (state, { payload }) => {
      state.subscription = payload.subscription;
    })
    .addCase(changeMyPurchaseLoading, (state, { payload: { loading, errorCode } }) => {
      const ended = errorCode === undefined ? Status.Success : Status.Error;
      state.loading = loading;
      state.fetchStatus = configFetchStatus(loading ? Status.Loading : ended, errorCode);
    })
    .addCase(saveSessionUser, () => nothingKnown);
});

const noBalance: SessionBalanceState = { locations: [], isLoading: Status.Success };

export const sessionBalanceReducer = createReducer(noBalance, (on) => {
  on.addCase(saveSessionBalance, (state, { payload }) => {
    state.locations = payload.locations;
  })
    .addCase(toggleLoadingSessionBalance, (state, { payload }) => {
      state.isLoading = payload.isLoading;
    })
    .addCase(saveSessionUser, () => noBalance);
});
