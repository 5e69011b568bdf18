import { unitsChanged } from '@/common/units/actions';
import { workoutStatus } from '@/common/workouts/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  addCardioEntry,
  brokenRecord,
  cardioLoading,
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
  blacklist: ['inProgress', 'isLoading', 'error', 'showSummary', 'brokenRecords', 'milestone'],
};

const initialState: CardioState = {
  cardioById: {},
  inProgress: {},
  isLoading: {},
  brokenRecords: {},
  showSummary: false,
  error: {},
  lastCardioActivities: [],
};

const LAST_ACTIVITIES = 3;

export const cardioReducer = createReducer(initialState, (on) => {
  on.addCase(addCardioEntry, (state, { payload }) => {
    state.cardioById[payload.id] = payload;
    delete state.error[payload.id];
  })
    .addCase(deleteCardioEntry, (state, { payload }) => {
      delete state.cardioById[payload.id];
      delete state.error[payload.id];
    })
    .addCase(storeCardioError, (state, { payload }) => {
      state.error[payload.id] = payload.error;
    })
    .addCase(storeLastCardioActivities, (state, { payload }) => {
      state.lastCardioActivities = [payload.lastCardioActivity, ...state.lastCardioActivities].slice(
        0,
        LAST_ACTIVITIES,
      );
    })
    .addCase(handleProgress, (state, { payload }) => {
      state.inProgress[payload.id] = payload.inProgress;
    })
    .addCase(cardioLoading, (state, { payload }) => {
      state.isLoading[payload.id] = payload.isLoading;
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
