import { isAnyOf } from '@reduxjs/toolkit';
import type { SavedMealEntry } from '@/common/nutrition/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { ERRORS } from '@/core/requests/errorType';
import { findRecent, keepRecent } from '@/core/requests/recent';
import { createReducer } from '@/core/store/reducer';
import { removeClientRecipe } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import * as actions from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { keepMealList } from '@/feature/nutrition/mealTracker/actions/seenMeals';
import { FAVORITES, type SeenMealsState, seenKey } from '@/feature/nutrition/mealTracker/types';

export const persist: SlicePersistence<SeenMealsState> = { copy: 'late' };

/** The number of opened meals that are kept for use without a connection. Enough for a meal plan, which has about 35 meals. */
const KEPT_ENTRIES = 40;

/**
 * Applies an edit to the stored template and to its rows in the stored lists. Doesn't change the versions for other numbers of
 * servings, because their amounts differ.
 */
const change = ({ entries, lists }: SeenMealsState, id: number, fields: Partial<SavedMealEntry>) => {
  const entry = findRecent(entries, seenKey(id));
  if (entry) Object.assign(entry, fields);
  const { foods, description, cookInstruction, ...listed } = fields;
  for (const { item } of lists) {
    const row = item.mealTemplates.find(({ mealTemplateId }) => mealTemplateId === id);
    if (row) Object.assign(row, listed);
  }
};

const removeFrom = (lists: SeenMealsState['lists'], id: number) => {
  for (const { item } of lists) {
    const left = item.mealTemplates.filter(({ mealTemplateId }) => mealTemplateId !== id);
    if (left.length < item.mealTemplates.length) Object.assign(item, { mealTemplates: left, total: item.total - 1 });
  }
};
const remove = (state: SeenMealsState, id: number) => {
  state.entries = state.entries.filter(({ item }) => item.mealTemplateId !== id);
  removeFrom(state.lists, id);
};

export const seenMealsReducer = createReducer<SeenMealsState>({ entries: [], lists: [] }, (on) => {
  on.addCase(keepMealList, (state, { payload: { key, page } }) => {
    state.lists = keepRecent(state.lists, key, page, 6);
  })
    .addCase(actions.setSavedMealEntry, (state, { payload: { id, entry } }) => {
      state.entries = keepRecent(state.entries, seenKey(id, entry.multiplier), entry, KEPT_ENTRIES);
    })
    .addCase(actions.changeSavedMealName, (state, { payload: { id, mealName } }) => change(state, id, { mealName }))
    .addCase(actions.changeSavedMealDescription, (state, { payload: { id, description } }) =>
      change(state, id, { description }),
    )
    .addCase(actions.setSavedMealEntryMediaData, (state, { payload: { id, media } }) => change(state, id, { media }))
    // Removes the meal only from lists of favourites: a recipe still exists in the other lists.
    .addCase(actions.deleteSavedMealEntry, ({ lists }, { payload }) =>
      removeFrom(
        lists.filter(({ key }) => key.startsWith(FAVORITES)),
        payload,
      ),
    )
    .addCase(removeClientRecipe, (state, { payload }) => remove(state, payload))
    .addCase(actions.savedMealEntryFailed, (state, { payload: { id, error } }) => {
      if (error !== ERRORS.CONNECTION_ERROR) remove(state, id);
    })
    .addMatcher(
      isAnyOf(actions.setSavedMealEntryData, actions.setSavedMealFoodAndSummary),
      (state, { payload: { id, fields } }) => change(state, id, fields),
    );
});
