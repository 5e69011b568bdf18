import type { SlicePersistence } from '@/core/persistence/types';
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import {
  type GroceryChecks,
  removeGroceryList,
  setGroceryChecks,
  setGroceryList,
  setGroceryListStatus,
  setGrocerySortFilter,
  settleGroceryChecks,
} from '@/feature/nutrition/mealPlanner/actions/grocery';
import {
  type GroceryCheck,
  type GroceryListFiltersState,
  type GroceryListRecord,
  type GroceryListState,
  GrocerySort,
} from '@/feature/nutrition/mealPlanner/types/grocery';

const initial: GroceryListState = { fetchStatus: Status.Success, data: {} };

/** Says what the slice `groceryList` keeps across restarts. */
export const persist: SlicePersistence<GroceryListState> = { whitelist: ['data'] };

type Entries<Entry extends GroceryCheck> = Record<number, Entry | undefined>;

/** Keeps the user's changes of checked items that the server hasn't confirmed yet, because the server's list lacks them. */
const keepUnsent = <Entry extends GroceryCheck>(entries: Entries<Entry>, before: Entries<Entry>): Entries<Entry> =>
  Object.fromEntries(
    Object.entries(entries).map(([id, entry]) => {
      const { isUnsent, isChecked = false } = before[Number(id)] ?? {};
      return [id, entry && isUnsent ? { ...entry, isUnsent, isChecked } : entry];
    }),
  );

const find = (list: GroceryListRecord | undefined, { foods, specialFoods }: GroceryChecks): GroceryCheck[] =>
  [...foods.map((id) => list?.foodsById[id]), ...specialFoods.map((id) => list?.specialFoodsById[id])].filter(
    (entry) => entry !== undefined,
  );

export const groceryListReducer = createReducer(initial, (on) => {
  on.addCase(setGroceryListStatus, (state, { payload }) => {
    state.fetchStatus = payload;
  })
    .addCase(setGroceryList, ({ data }, { payload: { userID, list } }) => {
      const before = data[userID];
      data[userID] =
        before && before.groceryListId === list.groceryListId
          ? {
              ...list,
              foodsById: keepUnsent(list.foodsById, before.foodsById),
              specialFoodsById: keepUnsent(list.specialFoodsById, before.specialFoodsById),
            }
          : list;
    })
    .addCase(removeGroceryList, ({ data }, { payload: userID }) => {
      delete data[userID];
    })
    .addCase(setGroceryChecks, ({ data }, { payload }) => {
      const { userID, isChecked } = payload;
      for (const entry of find(data[userID], payload)) Object.assign(entry, { isChecked, isUnsent: true });
    })
    .addCase(settleGroceryChecks, ({ data }, { payload }) => {
      const { userID, isAccepted, isChecked } = payload;
      for (const entry of find(data[userID], payload)) {
        if (entry.isChecked !== isChecked) continue;
        if (!isAccepted) entry.isChecked = !isChecked;
        delete entry.isUnsent;
      }
    });
});

const unsorted: GroceryListFiltersState = { sort: GrocerySort.name };

export const groceryListFiltersReducer = createReducer(unsorted, (on) => {
  on.addCase(setGrocerySortFilter, (state, { payload }) => {
    state.sort = payload;
  });
});
