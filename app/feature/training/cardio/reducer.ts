import { unitsChanged } from '@/common/units/actions';
import { workoutStatus } from '@/common/workouts/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  addCardioEntry,
  brokenRecord,
  cardioMilestone,
  deleteCardioEntry,
  handleProgress,
  removeRecords,
  storeCardioError,
  storeLastCardioActivities,
  toggleSummary,
} from '@/feature/training/cardio/actions';
import type { CardioState } from '@/feature/training/cardio/types';

export const persist: SlicePersistence<CardioState> = {
  blacklist: ['inProgress', 'error', 'showSummary', 'brokenRecords', 'milestone'],
};

const initialState: CardioState = {
  cardioById: {},
  inProgress: false,
  brokenRecords: {},
  showSummary: false,
  error: null,
  lastCardioActivities: [],
};

const LAST_ACTIVITIES = 3;

export const cardioReducer = createReducer(initialState, (on) => {
  on.addCase(addCardioEntry, (state, { payload }) => {
    state.cardioById[payload.id] = payload;
    state.error = null;
  })
    .addCase(deleteCardioEntry, (state, { payload }) => {
      delete state.cardioById[payload.id];
      state.error = null;
    })
    .addCase(storeCardioError, (state, { payload }) => {
      state.error = payload.error;
    })
    .addCase(storeLastCardioActivities, (state, { payload }) => {
      state.lastCardioActivities = [payload.lastCardioActivity, ...state.lastCardioActivities].slice(
        0,
        LAST_ACTIVITIES,
      );
    })
    .addCase(handleProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(brokenRecord, (state, { payload }) => {
      state.brokenRecords = payload;
    })
    .addCase(removeRecords, (state) => {
      state.brokenRecords = {};
    })
    .addCase(cardioMilestone, (state, { payload }) => {
      state.milestone = payload;
    })
    .addCase(toggleSummary, (state, { payload }) => {
      state.showSummary = payload;
    })
    // Remove completed activities, so that their results are loaded again in the new unit. Planned ones have no results, and
    // the user may be doing one of them.
    .addCase(unitsChanged, ({ cardioById }) => {
      for (const { id, status } of Object.values(cardioById)) {
        if (status !== workoutStatus.scheduled) delete cardioById[id];
      }
    })
    .addCase(saveSessionUser, () => initialState);
});
