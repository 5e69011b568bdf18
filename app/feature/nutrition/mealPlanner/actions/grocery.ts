import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type {
  GroceryListRecord,
  GroceryListRequest,
  GrocerySort,
  GroceryToggle,
} from '@/feature/nutrition/mealPlanner/types/grocery';

/** Opens the grocery list of the selected user, or the form to create one. */
export const openGroceryListScreen = createAction('GROCERY_LIST_MIDDLEWARE_OPEN_GROCERY_LIST_SCREEN');
export const openGroceryFiltersScreen = createAction('GROCERY_LIST_MIDDLEWARE_OPEN_GROCERY_FILTERS_SCREEN');

export const createGroceryList = createAction<Omit<GroceryListRequest, 'userId'>>(
  'GROCERY_LIST_MIDDLEWARE_CREATE_GROCERY_LIST',
);
export const getGroceryList = createAction('GROCERY_LIST_MIDDLEWARE_GET_GROCERY_LIST');
export const deleteGroceryList = createAction('GROCERY_LIST_MIDDLEWARE_DELETE_GROCERY_LIST');

/** Checks or unchecks items. */
export const toggleGroceryListItems = createAction<GroceryToggle>('GROCERY_LIST_MIDDLEWARE_TOGGLE_ITEM');
export const uncheckAllGroceryListItems = createAction('GROCERY_LIST_MIDDLEWARE_UNCHECK_ALL_ITEMS');

// Actions that change the slices

export const setGroceryListStatus = createAction<Status>('groceryList/setGroceryListStatus');
export const setGroceryList = createAction<{ userID: number; list: GroceryListRecord }>('groceryList/setGroceryList');
export const removeGroceryList = createAction<number>('groceryList/removeGroceryList');
export type GroceryChecks = { userID: number; foods: number[]; specialFoods: number[]; isChecked: boolean };
/** Checks or unchecks items in the store before the server has confirmed it. */
export const setGroceryChecks = createAction<GroceryChecks>('groceryList/setGroceryChecks');
/**
 * Stores whether the server has accepted the checked and unchecked items. If the user has pressed an item again since the
 * request, that newer state stays.
 */
export const settleGroceryChecks = createAction<GroceryChecks & { isAccepted: boolean }>(
  'groceryList/settleGroceryChecks',
);
export const setGrocerySortFilter = createAction<GrocerySort>('groceryListFilters/setGrocerySortFilter');
