import type { SlicePersistence } from '@/core/persistence/types';
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { setXolCheckInHistory, toggleLoadingXOLCheckInHistory } from '@/feature/schedule/checkInHistory/actions';
import type { CheckInHistoryState } from '@/feature/schedule/checkInHistory/types';

/** Stores the check-ins, so that the screen can show them without a connection. */
export const persist: SlicePersistence<CheckInHistoryState> = {
  copy: 'late',
  whitelist: ['history', 'since'],
};

const initialState: CheckInHistoryState = { history: [], since: '', status: Status.Loading };

export const checkInHistoryReducer = createReducer(initialState, (on) => {
  on.addCase(setXolCheckInHistory, (state, { payload }) => {
    state.history = payload.data.checkins;
    state.since = payload.since;
  })
    .addCase(toggleLoadingXOLCheckInHistory, (state, { payload }) => {
      state.status = payload.status;
    })
    .addCase(saveSessionUser, () => initialState);
});
