import { createReducer } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { Status } from '@/core/requests/fetchStatus';
import {
  removeGroceryList,
  setGroceryChecks,
  setGroceryList,
  setGroceryListStatus,
  setGrocerySortFilter,
} from '@/feature/mealPlanner/actions/grocery';
import { type GroceryListFiltersState, type GroceryListState, GrocerySort } from '@/feature/mealPlanner/types/grocery';

const initial: GroceryListState = { fetchStatus: Status.Success, data: {} };

/** Of the slice `groceryList`. */
export const persist: SlicePersistence<GroceryListState> = { whitelist: ['data'] };

export const groceryListReducer = createReducer(initial, (on) => {
  on.addCase(setGroceryListStatus, (state, { payload }) => {
    state.fetchStatus = payload;
  })
    .addCase(setGroceryList, ({ data }, { payload: { userID, list } }) => {
      data[userID] = list;
    })
    .addCase(removeGroceryList, ({ data }, { payload: userID }) => {
      delete data[userID];
    })
    .addCase(setGroceryChecks, ({ data }, { payload: { userID, foods, specialFoods, isChecked } }) => {
      const list = data[userID];
      const changed = [
        ...foods.map((id) => list?.foodsById[id]),
        ...specialFoods.map((id) => list?.specialFoodsById[id]),
      ];
      for (const food of changed) if (food) food.isChecked = isChecked;
    });
});

const unsorted: GroceryListFiltersState = { sort: GrocerySort.name };

export const groceryListFiltersReducer = createReducer(unsorted, (on) => {
  on.addCase(setGrocerySortFilter, (state, { payload }) => {
    state.sort = payload;
  });
});
