import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { fms, fmsFailed, fmsInProgress, fmsRemoved } from '@/feature/progress/fms/actions';
import type { FmsState } from '@/feature/progress/fms/types';

export const persist: SlicePersistence<FmsState> = { blacklist: ['inProgress', 'error'] };

const initialState: FmsState = { byId: {}, inProgress: false, error: {} };

export const fmsReducer = createReducer(initialState, (on) => {
  on.addCase(fms, ({ byId, error }, { payload }) => {
    byId[payload.id] = payload;
    delete error[payload.id];
  })
    .addCase(fmsFailed, ({ error }, { payload }) => {
      error[payload.id] = payload.error;
    })
    .addCase(fmsRemoved, ({ byId }, { payload }) => {
      delete byId[payload.id];
    })
    .addCase(fmsInProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
