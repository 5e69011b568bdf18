import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/mealTracker/actions/discover';
import { clearSearchDiscoverMeals, searchDiscoverMeals } from '@/feature/nutrition/mealTracker/actions/search';
import { changeMultiplier, toggleMeal } from '@/feature/nutrition/mealTracker/reducer/selectedMeals';
import { firstPage, nextPage, noTemplates } from '@/feature/nutrition/mealTracker/reducer/templateList';
import type { DiscoverMealsState } from '@/feature/nutrition/mealTracker/types';

const initialState: DiscoverMealsState = { ...noTemplates, favorites: {} };

export const discoverMealsReducer = createReducer(initialState, (on) => {
  on.addCase(actions.setDiscoverMeals, (state, { payload }) => {
    const { meals, ...list } = firstPage(payload.mealTemplatesList, state.mealsById, state.selectedMeals);
    return { ...state, ...list, mealsById: meals };
  })
    .addCase(actions.setDiscoverMealsMore, (state, { payload }) => {
      const { meals, ...list } = nextPage(payload.mealTemplatesList, state.allIds, state.mealsById);
      return { ...state, ...list, mealsById: meals };
    })
    .addCase(actions.setDiscoverMealsFetchStatus, (state, { payload }) => {
      state.fetchStatus = payload.progressStatus;
    })
    .addCase(actions.setDiscoverMealsProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    })
    .addCase(actions.setDiscoverFilters, (state, { payload }) => {
      state.filters = payload.filters;
    })
    .addCase(actions.setToFavoriteMealState, ({ favorites }, { payload: { id, isFavorite } }) => {
      favorites[id] = isFavorite;
    })
    .addCase(actions.setDiscoverSearchTerm, (state, { payload }) => {
      state.searchTerm = payload.searchTerm;
    })
    .addCase(searchDiscoverMeals, (state, { payload }) => {
      state.searchTerm = payload.searchTerm;
    })
    .addCase(clearSearchDiscoverMeals, (state) => {
      state.searchTerm = '';
    })
    .addCase(actions.setDiscoverSelectedMeals, (state, { payload }) => {
      state.selectedMeals = toggleMeal(state.selectedMeals, payload.id);
    })
    .addCase(actions.setDiscoverSelectedMealMultiplier, (state, { payload: { id, multiplier } }) => {
      state.selectedMeals = changeMultiplier(state.selectedMeals, id, multiplier);
    })
    .addCase(actions.clearDiscoverSelectedMeals, (state) => {
      state.selectedMeals = [];
    });
});
