/*
 * Reads clients' grocery lists from the store and derives what the screens and the sync need:
 * checked items, unsent changes and category sections. Nearly all selectors take the client's id
 * first and go through `getGroceryList`, which gives `undefined` for a client without a list; the
 * others turn that into an empty or missing result. Foods and special foods are kept in separate
 * maps, so code that covers the whole list has to handle both.
 */
import { weakMapMemoize } from 'reselect';
import type { RootState } from '@/core/store/state';
import { sortedFoodCategoryIds } from '@/feature/nutrition/mealPlanner/foodCategories';
import {
  type GroceryCheck,
  GroceryListFoodTypes,
  type GroceryListRecord,
  type GroceryToggle,
} from '@/feature/nutrition/mealPlanner/types/grocery';

/**
 * One shared array, so that a missing list gives the same reference with each call and doesn't
 * cause needless renders. Must not be mutated.
 */
const noIDs: number[] = [];

export const getGroceryList =
  (userID: number) =>
  ({ groceryList }: RootState) =>
    groceryList.data[userID];
export const getGroceryListId = (userID: number) => (state: RootState) => getGroceryList(userID)(state)?.groceryListId;
export const getGroceryListStatus = ({ groceryList }: RootState) => groceryList.fetchStatus;
export const getGroceryListFoodIds = (userID: number) => (state: RootState) =>
  getGroceryList(userID)(state)?.foodsIds ?? noIDs;
export const getGroceryListFoodById = (userID: number, id: number) => (state: RootState) =>
  getGroceryList(userID)(state)?.foodsById[id];
export const getGroceryListSpecialFoodIds = (userID: number) => (state: RootState) =>
  getGroceryList(userID)(state)?.specialFoodsIds ?? noIDs;
export const getGroceryListSpecialFoodById = (userID: number, id: number) => (state: RootState) =>
  getGroceryList(userID)(state)?.specialFoodsById[id];
export const getGroceryListFoodsByCategory = (userID: number, categoryID: number) => (state: RootState) =>
  getGroceryList(userID)(state)?.foodsByCategoryId[categoryID] ?? noIDs;
export const getGrocerySortFilter = ({ groceryListFilters }: RootState) => groceryListFilters.sort;

/** The checked items. */
export const getCheckedGroceries = (userID: number) => (state: RootState) => {
  // The result and its arrays are new with each call, so compare their content and not the
  // references.
  const { foodsById = {}, specialFoodsById = {} } = getGroceryList(userID)(state) ?? {};
  // Object keys are strings, hence the conversion. Integer keys come in ascending order and not in
  // display order: with 12 and 3 checked and 7 unchecked, the result is `[3, 12]`.
  const checkedOf = (foods: Record<number, { isChecked: boolean } | undefined>) =>
    Object.keys(foods)
      .map(Number)
      .filter((id) => foods[id]?.isChecked);
  return { foods: checkedOf(foodsById), specialFoods: checkedOf(specialFoodsById) };
};
/**
 * The filter also drops `undefined` entries, which makes the cast valid. A missing list counts as
 * empty.
 */
const unsentOf = <Entry extends GroceryCheck>(entries: Record<number, Entry | undefined> = {}) =>
  Object.values(entries).filter((entry) => entry?.isUnsent) as Entry[];
/** The items that the user has checked or unchecked without a confirmation by the server. */
export const getUnsentGroceries =
  (userID: number) =>
  (state: RootState): GroceryToggle[] => {
    const { ingredient, specialFood } = GroceryListFoodTypes;
    // An item has one entry with its latest state, so checking and unchecking it before a
    // confirmation gives one toggle. A special food combines no other items, so its own id fills
    // the array: id 5 becomes `[5]`.
    const list = getGroceryList(userID)(state);
    return [
      ...unsentOf(list?.foodsById).map(({ id, groceryListItemId, isChecked }) => ({
        foodListId: id,
        groceryListItemId,
        isChecked,
        foodType: ingredient,
      })),
      ...unsentOf(list?.specialFoodsById).map(({ groceryFoodId: id, isChecked }) => ({
        foodListId: id,
        groceryListItemId: [id],
        isChecked,
        foodType: specialFood,
      })),
    ];
  };
export const isAnyGroceryItemChecked = (userID: number) => (state: RootState) => {
  const { foods, specialFoods } = getCheckedGroceries(userID)(state);
  return foods.length + specialFoods.length > 0;
};
/**
 * False if one of the foods isn't in the list, and true for an empty `foodIDs`.
 */
export const isCategoryChecked = (userID: number, foodIDs: number[]) => (state: RootState) =>
  foodIDs.every((id) => getGroceryListFoodById(userID, id)(state)?.isChecked);

/**
 * A constant, so that clients without a list share one memoized result.
 */
const noCategories: GroceryListRecord['foodsByCategoryId'] = {};
/**
 * Memoized by the reference of `foods`, so a reducer has to replace this object to make a change
 * visible. The order comes from `sortedFoodCategoryIds`: if that has 2 before 0, `{ 0: [11], 2:
 * [4, 9] }` gives the section of 2 first.
 */
const toSections = weakMapMemoize((foods: GroceryListRecord['foodsByCategoryId']) =>
  sortedFoodCategoryIds.flatMap((id) => {
    // Skips categories without an entry. An empty array would still give a section.
    const data = foods[id];
    return data ? [{ id, data }] : [];
  }),
);
/** The categories that contain foods, sorted. */
export const getFormattedCategorySections = (userID: number) => (state: RootState) =>
  toSections(getGroceryList(userID)(state)?.foodsByCategoryId ?? noCategories);
