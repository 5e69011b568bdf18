import type { SlicePersistence } from '@/core/persistence/types';
import { configFetchStatus, defaultFetchStatus, Status } from '@/core/requests/fetchStatus';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { paymentMade } from '@/feature/purchases/paymentInfo/actions';
import {
  changeCreditsLoading,
  changeMyPurchaseLoading,
  fetchCreditList,
  refreshSubscriptionList,
  SaveSessionCredits,
  saveSessionBalance,
  saveSubscriptionList,
  toggleLoadingSessionBalance,
} from '@/feature/purchases/sessionCredits/actions';
import type { SessionBalanceState, SessionTrackingState } from '@/feature/purchases/sessionCredits/types';

/** Stores the credits for display across restarts. Purchases are loaded again. */
export const persist: SlicePersistence<SessionTrackingState> = {
  copy: 'late',
  whitelist: ['recentCredits'],
};
export const persistBalance: SlicePersistence<SessionBalanceState> = {
  copy: 'late',
  whitelist: ['locations'],
};

const nothingKnown: SessionTrackingState = {
  purchases: [],
  recentCredits: [],
  sessionCredits: [],
  loading: false,
  fetchStatus: defaultFetchStatus,
  purchasesLoading: false,
  purchasesStatus: defaultFetchStatus,
};

const toStatus = ({ loading, errorCode }: ReturnType<typeof changeCreditsLoading>['payload']) => {
  const ended = errorCode === undefined ? Status.Success : Status.Error;
  return configFetchStatus(loading ? Status.Loading : ended, errorCode ?? undefined);
};

export const sessionTrackingReducer = createReducer(nothingKnown, (on) => {
  on.addCase(fetchCreditList, (state, { payload: { userID } }) => {
    // Clears the credits of the last client while those of the next one are loading.
    if (userID !== state.creditsOf) state.sessionCredits = [];
    state.creditsOf = userID;
  })
    .addCase(SaveSessionCredits, (state, { payload: { sessionCredits, userID } }) => {
      state.sessionCredits = sessionCredits;
      state.recentCredits = keepRecent(state.recentCredits, String(userID), sessionCredits);
    })
    .addCase(saveSubscriptionList, (state, { payload: { purchases, userID } }) => {
      state.purchases = keepRecent(state.purchases, String(userID), purchases);
    })
    .addCase(refreshSubscriptionList, (state) => {
      // A purchase may have been cancelled. Without this, it would still seem to renew if the purchases can't be loaded again.
      state.purchases = [];
    })
    .addCase(changeCreditsLoading, (state, { payload }) => {
      state.loading = payload.loading;
      state.fetchStatus = toStatus(payload);
    })
    .addCase(changeMyPurchaseLoading, (state, { payload }) => {
      state.purchasesLoading = payload.loading;
      state.purchasesStatus = toStatus(payload);
    })
    .addCase(saveSessionUser, ({ purchases, recentCredits }) => ({ ...nothingKnown, purchases, recentCredits }));
});

const noBalance: SessionBalanceState = { locations: [], isLoading: Status.Success };

export const sessionBalanceReducer = createReducer(noBalance, (on) => {
  on.addCase(saveSessionBalance, (state, { payload }) => {
    state.locations = payload.locations;
  })
    .addCase(paymentMade, (state) => {
      state.locations = [];
    })
    .addCase(toggleLoadingSessionBalance, (state, { payload }) => {
      state.isLoading = payload.isLoading;
    })
    .addCase(saveSessionUser, () => noBalance);
});
