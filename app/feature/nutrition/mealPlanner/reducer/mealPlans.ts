import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  fetchMealPlanDataSuccess,
  forgetMealPlan,
  mealPlanFetchError,
  openingMealPlanPdf,
  saveMealPlanPdfInfo,
  showActivityIndicator,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import type { MealPlansState } from '@/feature/nutrition/mealPlanner/types/plan';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

export const persist: SlicePersistence<MealPlansState> = { whitelist: ['data', 'pdfOnPhone'] };

const nothingUnderWay = { inProgress: false, openingMealPlanPdf: false, failedToFetchMeals: false };
const initial: MealPlansState = { data: {}, pdfOnPhone: {}, ...nothingUnderWay };

export const mealPlanReducer = createReducer(initial, (on) => {
  on.addCase(fetchMealPlanDataSuccess, ({ data }, { payload }) => {
    if (!payload.data) {
      delete data[payload.userId];
      return;
    }
    const { mealPlanDays, ...plan } = payload.data;
    data[payload.userId] = plan;
  })
    .addCase(forgetMealPlan, (state, { payload }) => {
      delete state.data[payload.userId];
      state.failedToFetchMeals = false;
    })
    .addCase(saveMealPlanPdfInfo, ({ data, pdfOnPhone }, { payload: { userid, created } }) => {
      data[userid] = { ...data[userid], cachedPdfFile: created };
      pdfOnPhone[userid] = created;
    })
    .addCase(showActivityIndicator, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(openingMealPlanPdf, (state, { payload }) => {
      state.openingMealPlanPdf = payload.downloading;
    })
    .addCase(mealPlanFetchError, (state, { payload }) => {
      state.failedToFetchMeals = payload.fetchStatus;
    })
    // When another client is selected, resets the flags for running requests, because they belong to the previous client.
    .addCase(saveSessionUser, (state) => ({ ...state, ...nothingUnderWay }));
});
