import { unitsChanged } from '@/common/units/actions';
import { pickNewest } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { ERRORS } from '@/core/requests/errorType';
import { createReducer } from '@/core/store/reducer';
import { fms, fmsFailed, fmsInProgress, fmsLoading, fmsRemoved } from '@/feature/progress/fms/actions';
import type { FmsState } from '@/feature/progress/fms/types';

export const persist: SlicePersistence<FmsState> = {
  copy: 'early',
  blacklist: ['inProgress', 'isLoading', 'error'],
  transforms: [{ branches: ['byId'], onPersist: (byId: FmsState['byId']) => pickNewest(byId) }],
};

const initialState: FmsState = { byId: {}, inProgress: {}, isLoading: {}, error: {} };

export const fmsReducer = createReducer(initialState, (on) => {
  on.addCase(fms, ({ byId, error }, { payload }) => {
    byId[payload.id] = payload;
    delete error[payload.id];
  })
    .addCase(fmsFailed, ({ byId, error }, { payload }) => {
      error[payload.id] = payload.error;
      if (payload.error !== ERRORS.CONNECTION_ERROR) delete byId[payload.id];
    })
    .addCase(fmsRemoved, ({ byId }, { payload }) => {
      delete byId[payload.id];
    })
    .addCase(unitsChanged, (state) => {
      state.byId = {};
    })
    .addCase(fmsInProgress, (state, { payload }) => {
      state.inProgress[payload.id] = payload.inProgress;
    })
    .addCase(fmsLoading, (state, { payload }) => {
      state.isLoading[payload.id] = payload.isLoading;
    });
});
