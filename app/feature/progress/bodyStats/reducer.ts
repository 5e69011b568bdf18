import { unitsChanged } from '@/common/units/actions';
import { pickNewest } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { ERRORS } from '@/core/requests/errorType';
import { createReducer } from '@/core/store/reducer';
import {
  bodyStat,
  bodyStatDeleted,
  showActivityIndicator,
  storeBodyStatError,
} from '@/feature/progress/bodyStats/actions';
import type { BodyStatsState } from '@/feature/progress/bodyStats/types';

export const persist: SlicePersistence<BodyStatsState> = {
  copy: 'early',
  blacklist: ['inProgress', 'error'],
  transforms: [{ branches: ['data'], onPersist: (data: BodyStatsState['data']) => pickNewest(data) }],
};

const initialState: BodyStatsState = { data: {}, inProgress: false, error: {} };

export const bodyStatsReducer = createReducer(initialState, (on) => {
  on.addCase(bodyStat, ({ data, error }, { payload }) => {
    data[payload.id] = payload;
    delete error[payload.id];
  })
    .addCase(bodyStatDeleted, ({ data }, { payload }) => {
      delete data[payload.id];
    })
    .addCase(storeBodyStatError, ({ data, error }, { payload }) => {
      error[payload.id] = payload.error;
      if (payload.error !== ERRORS.CONNECTION_ERROR) delete data[payload.id];
    })
    .addCase(unitsChanged, (state) => {
      state.data = {};
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
