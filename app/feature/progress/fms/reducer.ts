import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { fms, fmsInProgress, fmsRemoved } from '@/feature/progress/fms/actions';
import type { FmsState } from '@/feature/progress/fms/types';

export const persist: SlicePersistence<FmsState> = { blacklist: ['inProgress'] };

const initialState: FmsState = { byId: {}, inProgress: false };

export const fmsReducer = createReducer(initialState, (on) => {
  on.addCase(fms, ({ byId }, { payload }) => {
    byId[payload.id] = payload;
  })
    .addCase(fmsRemoved, ({ byId }, { payload }) => {
      delete byId[payload.id];
    })
    .addCase(fmsInProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
