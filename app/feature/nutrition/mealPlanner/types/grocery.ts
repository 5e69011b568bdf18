import type { Status } from '@/core/requests/fetchStatus';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';

/** An item is a food, combined from several meals, or a meal whose ingredients are only a text. */
export const GroceryListFoodTypes = { ingredient: 'ingredient', specialFood: 'specialFood' } as const;
type GroceryListFoodType = keyof typeof GroceryListFoodTypes;

/** A check is shown immediately, also without a connection. `isUnsent` is true until the server has confirmed it. */
export type GroceryCheck = { isChecked: boolean; isUnsent?: boolean };

/** A food to buy. It combines the same food from several meals: `groceryListItemId` has the ids of all of them. */
export type GroceryListFood = GroceryCheck & {
  id: number;
  name: string;
  amount: number;
  unit: string;
  /** 0 is a valid category: foods that aren't sorted yet. */
  categoryId: number;
  groceryListItemId: number[];
};

export type GroceryListSpecialFood = GroceryCheck & {
  groceryFoodId: number;
  specialMealName: string;
  /** The ingredients as a text. */
  manualMealText: string;
  recipeServingAmount: number;
  amountOfServingsToBuy: number;
};

/** The grocery list in the server's format. Without an id, there is no list. */
export type GroceryListAnswer = {
  groceryListId?: number;
  /** UTC. */
  createdAt?: string;
  numberOfPeople?: number;
  /** Whether meals of the plan have changed since the list was created. */
  isMealUpdated?: boolean;
  /** The numbers of the selected days of the plan. */
  selectedDays?: number[];
  foods?: GroceryListFood[];
  specialFoods?: GroceryListSpecialFood[];
};

export type GroceryListDay = { dayIndex: number; meals: Pick<PlannedMeal, 'mealTemplateId' | 'multiplier'>[] };
export type GroceryListRequest = { userId: number; numberOfPeople: number; mealTemplates: GroceryListDay[] };
/** The request that checks or unchecks one item. */
export type GroceryItemCheck = {
  groceryListId: number;
  foodType: GroceryListFoodType;
  groceryListItemId: number[];
  isChecked: boolean;
};

/**
 * The payload of a press on an item. `foodListId` is the id of the item, and `groceryListItemId` has the ids of the foods that
 * it combines.
 */
export type GroceryToggle = Omit<GroceryItemCheck, 'groceryListId'> & { foodListId: number };

/** The grocery list in the store. The ids are in display order. */
export type GroceryListRecord = Pick<
  GroceryListAnswer,
  'groceryListId' | 'createdAt' | 'numberOfPeople' | 'isMealUpdated' | 'selectedDays'
> & {
  foodsIds: number[];
  foodsById: Record<number, GroceryListFood | undefined>;
  specialFoodsIds: number[];
  specialFoodsById: Record<number, GroceryListSpecialFood | undefined>;
  foodsByCategoryId: Record<number, number[] | undefined>;
};

/** Grocery lists by client. A client without a list isn't in `data`. */
export type GroceryListState = { fetchStatus: Status; data: Record<number, GroceryListRecord | undefined> };

export const GrocerySort = { name: 'name', category: 'category' } as const;
export type GrocerySort = keyof typeof GrocerySort;
/** The sort order applies to all clients. */
export type GroceryListFiltersState = { sort: GrocerySort };

declare module '@/core/store/state' {
  interface RootState {
    groceryList: GroceryListState;
    groceryListFilters: GroceryListFiltersState;
  }
}
