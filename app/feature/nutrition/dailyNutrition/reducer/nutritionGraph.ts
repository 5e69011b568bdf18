import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/dailyNutrition/actions';
import type { NutritionGraphState } from '@/feature/nutrition/dailyNutrition/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

export const persist: SlicePersistence<NutritionGraphState> = { notPersisted: true };

const initialState: NutritionGraphState = {
  startDate: '',
  endDate: '',
  nutrition: [],
  error: false,
  inProgress: false,
  refreshInProgress: false,
};

export const nutritionGraphReducer = createReducer(initialState, (on) => {
  on.addCase(actions.updateNutritionList, (state, { payload }) => ({ ...state, ...payload, error: false }))
    .addCase(actions.updateNutritionDate, (state, { payload }) => ({ ...state, ...payload, error: false }))
    .addCase(actions.updateNutritionError, (state, { payload }) => ({ ...state, ...payload, inProgress: false }))
    .addCase(actions.nutritionShowActivityIndicator, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.refreshNutritionTabInProgress, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(saveSessionUser, () => initialState);
});
