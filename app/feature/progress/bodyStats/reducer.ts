import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  bodyStat,
  bodyStatDeleted,
  showActivityIndicator,
  storeBodyStatError,
} from '@/feature/progress/bodyStats/actions';
import type { BodyStatsState } from '@/feature/progress/bodyStats/types';

export const persist: SlicePersistence<BodyStatsState> = { blacklist: ['inProgress', 'error'] };

const initialState: BodyStatsState = { data: {}, inProgress: false, error: {} };

export const bodyStatsReducer = createReducer(initialState, (on) => {
  on.addCase(bodyStat, ({ data, error }, { payload }) => {
    data[payload.id] = payload;
    delete error[payload.id];
  })
    .addCase(bodyStatDeleted, ({ data }, { payload }) => {
      delete data[payload.id];
    })
    .addCase(storeBodyStatError, ({ error }, { payload }) => {
      error[payload.id] = payload.error;
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
