import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { clearSearchClientRecipes, searchClientRecipes } from '@/feature/nutrition/mealTracker/actions/search';
import { changeMultiplier, toggleMeal } from '@/feature/nutrition/mealTracker/reducer/selectedMeals';
import { firstPage, nextPage, noTemplates } from '@/feature/nutrition/mealTracker/reducer/templateList';
import type { ClientRecipesState } from '@/feature/nutrition/mealTracker/types';

const initialState: ClientRecipesState = { ...noTemplates, nameExistsError: false };

export const clientRecipesReducer = createReducer(initialState, (on) => {
  on.addCase(actions.setClientRecipes, (state, { payload }) => {
    const { meals, ...list } = firstPage(payload, state.mealsById, state.selectedMeals);
    return { ...state, ...list, mealsById: meals };
  })
    .addCase(actions.setClientRecipesMore, (state, { payload }) => {
      const { meals, ...list } = nextPage(payload, state.allIds, state.mealsById);
      return { ...state, ...list, mealsById: meals };
    })
    .addCase(actions.setClientRecipesFetchStatus, (state, { payload }) => {
      state.fetchStatus = payload;
    })
    .addCase(actions.setClientRecipesProgress, (state, { payload }) => {
      state.inProgress = payload;
    })
    .addCase(actions.setClientRecipeNameError, (state, { payload }) => {
      state.nameExistsError = payload;
    })
    .addCase(actions.editClientRecipe, ({ mealsById }, { payload }) => {
      // Merges the form's fields into the stored recipe, to keep fields that aren't in the form, such as the photo.
      const recipe = mealsById[payload.mealTemplateId];
      if (recipe) Object.assign(recipe, payload);
    })
    .addCase(actions.removeClientRecipe, (state, { payload: id }) => {
      if (!state.allIds.includes(id)) return;
      delete state.mealsById[id];
      state.allIds = state.allIds.filter((one) => one !== id);
      state.selectedMeals = state.selectedMeals.filter((meal) => meal.id !== id);
      state.total -= 1;
    })
    .addCase(actions.setClientRecipesFilters, (state, { payload }) => {
      state.filters = payload;
    })
    .addCase(searchClientRecipes, (state, { payload }) => {
      state.searchTerm = payload.searchTerm;
    })
    .addCase(clearSearchClientRecipes, (state) => {
      state.searchTerm = '';
    })
    .addCase(actions.setClientRecipesSelectedMeals, (state, { payload }) => {
      state.selectedMeals = toggleMeal(state.selectedMeals, payload);
    })
    .addCase(actions.setClientRecipesSelectedMealMultiplier, (state, { payload: { id, multiplier } }) => {
      state.selectedMeals = changeMultiplier(state.selectedMeals, id, multiplier);
    })
    .addCase(actions.clearClientRecipesSelectedMeals, (state) => {
      state.selectedMeals = [];
    });
});
