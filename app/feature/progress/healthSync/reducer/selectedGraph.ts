/*
 * Keeps the graph on the screen and a list of recent ones. New data and changes of tracking are
 * also written to `recent` under the graph's key, and `resetGraph` looks there, so that a graph
 * seen before starts with its data. A new session user clears everything, including that list.
 */
import { daysBetween, getCurrentDate } from '@/common/dates/timeHelpers';
import { dayChanged } from '@/common/today/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { findRecent, keepRecent } from '@/core/requests/recent';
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

export const persistSelectedGraph: SlicePersistence<SelectedGraphState> = {
  copy: 'late',
  blacklist: ['inProgress', 'hasFailed'],
};

const noGraph: SelectedGraphState = {
  key: '',
  duration: 3,
  inProgress: false,
  hasFailed: false,
  dataByDate: {},
  addons: { isTracked: false },
  recent: [],
};

/**
 * Call this after the change, because it copies the current values. `since` goes along with the
 * days, because it says which range they cover.
 */
const remember = (state: SelectedGraphState) => {
  const { key, dataByDate, addons, since } = state;
  state.recent = keepRecent(state.recent, key, { dataByDate, addons, since });
};

export const selectedGraphReducer = createReducer(noGraph, (on) => {
  on.addCase(setGraphConfig, (state, { payload }) => ({ ...state, ...payload, hasFailed: false }))
    .addCase(updateGraphData, (state, { payload: { data, window } }) => {
      // `since` is the first day of the loaded range, which ends today. While no days are loaded, the range begins with
      // today.
      const { dataByDate, since = getCurrentDate() } = state;
      // Example: `since` is 2026-05-20. A window from 05-01 to 05-19 adjoins it, so `since`
      // becomes 05-01. A window that ends on 05-10 would leave a gap, so `since` stays.
      if (window && window.startDate < since && daysBetween(window.endDate, since) <= 1) state.since = window.startDate;
      for (const date of Object.keys(dataByDate)) {
        // `Object.assign` alone can't remove a day whose data was deleted on the server. So clear
        // the window first, including both its ends.
        if (window && date >= window.startDate && date <= window.endDate) delete dataByDate[date];
      }
      Object.assign(dataByDate, data);
      remember(state);
    })
    .addCase(setGraphProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
      // Only the start of a load clears the failure. Its end doesn't, so the mark of
      // `graphLoadFailed` stays visible.
      if (payload.inProgress) state.hasFailed = false;
    })
    .addCase(graphLoadFailed, (state) => {
      state.hasFailed = true;
    })
    .addCase(setGraphIsTracked, (state, { payload }) => {
      state.addons.isTracked = payload.isTracked;
      remember(state);
    })
    .addCase(dayChanged, (state, { payload: { today, before } }) => {
      // Example for a change from 05-20 to 05-21: an end of 05-20 becomes 05-21, while 04-30 and
      // 05-31 stay.
      const { endDate = '' } = state;
      // If the graph shows the current day, it moves on to the new day. Otherwise the user has chosen the days, so they stay.
      if (before <= endDate && endDate < today) state.endDate = today;
    })
    .addCase(resetGraph, ({ recent }, { payload: { key } }) => ({
      ...noGraph,
      ...findRecent(recent, key),
      key,
      recent,
    }))
    .addCase(saveSessionUser, () => noGraph);
});
