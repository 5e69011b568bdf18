import { createReducer } from '@/core/store/reducer';
import { setMfpUpsellData, setPartnerConflictData } from '@/feature/nutrition/mealTracker/actions/conflicts';
import type { MfpUpsell, PartnerConflictsState } from '@/feature/nutrition/mealTracker/types';

const noConflicts: PartnerConflictsState = {
  trackMeals: null,
  copyMeal: null,
  copyMultipleMeal: null,
  addMeal: null,
  addMealMultiple: null,
};

export const partnerConflictsReducer = createReducer(noConflicts, (on) => {
  on.addCase(setPartnerConflictData, (state, { payload }) => ({ ...state, [payload.type]: payload }));
});

export const mfpUpsellReducer = createReducer<MfpUpsell>({}, (on) => {
  on.addCase(setMfpUpsellData, (_, { payload }) => payload);
});
