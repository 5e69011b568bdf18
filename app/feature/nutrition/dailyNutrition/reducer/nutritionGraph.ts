import type { SlicePersistence } from '@/core/persistence/types';
import { keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/dailyNutrition/actions';
import type { NutritionGraphState } from '@/feature/nutrition/dailyNutrition/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

export const persist: SlicePersistence<NutritionGraphState> = {
  copy: 'late',
  whitelist: ['recent'],
};

const initialState: NutritionGraphState = {
  startDate: '',
  endDate: '',
  nutrition: [],
  error: false,
  inProgress: false,
  refreshInProgress: false,
  recent: [],
};

export const nutritionGraphReducer = createReducer(initialState, (on) => {
  on.addCase(actions.updateNutritionList, (state, { payload }) => ({ ...state, ...payload, error: false }))
    .addCase(actions.updateNutritionDate, (state, { payload }) => ({ ...state, ...payload, error: false }))
    .addCase(actions.updateNutritionError, (state, { payload }) => ({ ...state, ...payload, inProgress: false }))
    .addCase(actions.nutritionShowActivityIndicator, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.refreshNutritionTabInProgress, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.keepGraphDays, (state, { payload: { key, nutrition } }) => {
      // The graph needs only the daily sums. Without the meals, the days need much less storage.
      const days = nutrition.map(({ meals, nutrients, ...day }) => day);
      state.recent = keepRecent(state.recent, key, days, 6);
    })
    .addCase(saveSessionUser, ({ recent }) => ({ ...initialState, recent }));
});
