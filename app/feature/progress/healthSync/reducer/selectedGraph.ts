import { isAnyOf } from '@reduxjs/toolkit';
import { dayChanged } from '@/common/today/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  graphLoadFailed,
  resetGraph,
  setGraphConfig,
  setGraphIsTracked,
  setGraphProgress,
  updateGraphData,
} from '@/feature/progress/healthSync/actions';
import type { SelectedGraphState } from '@/feature/progress/healthSync/types';

export const persistSelectedGraph: SlicePersistence<SelectedGraphState> = { blacklist: ['inProgress', 'hasFailed'] };

const noGraph: SelectedGraphState = {
  duration: 3,
  inProgress: false,
  hasFailed: false,
  dataByDate: {},
  addons: { isTracked: false },
};

export const selectedGraphReducer = createReducer(noGraph, (on) => {
  on.addCase(setGraphConfig, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(updateGraphData, ({ dataByDate }, { payload: { data, window } }) => {
      for (const date of Object.keys(dataByDate)) {
        if (window && date >= window.startDate && date <= window.endDate) delete dataByDate[date];
      }
      Object.assign(dataByDate, data);
    })
    .addCase(setGraphProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
      if (payload.inProgress) state.hasFailed = false;
    })
    .addCase(graphLoadFailed, (state) => {
      state.hasFailed = true;
    })
    .addCase(setGraphIsTracked, ({ addons }, { payload }) => {
      addons.isTracked = payload.isTracked;
    })
    .addCase(dayChanged, (state, { payload: { today, before } }) => {
      const { endDate = '' } = state;
      // Days among which was today go on to the new one, as soon as they are loaded. Others were chosen.
      if (before <= endDate && endDate < today) state.endDate = today;
    })
    .addMatcher(isAnyOf(resetGraph, saveSessionUser), () => noGraph);
});
