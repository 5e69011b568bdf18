import type { Status } from '@/core/requests/fetchStatus';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';

/** An entry stands for the same food of several meals, or for a meal whose foods were only written down. */
export const GroceryListFoodTypes = { ingredient: 'ingredient', specialFood: 'specialFood' } as const;
type GroceryListFoodType = keyof typeof GroceryListFoodTypes;

/** An entry is ticked off at once, also where there is no reception: `isUnsent` until the server has heard of it. */
export type GroceryCheck = { isChecked: boolean; isUnsent?: boolean };

/** A food to buy. It is ticked off by the ids of all the items that it stands for. */
export type GroceryListFood = GroceryCheck & {
  id: number;
  name: string;
  amount: number;
  unit: string;
  /** 0 is a category, too: that of foods which nobody has sorted yet. */
  categoryId: number;
  groceryListItemId: number[];
};

export type GroceryListSpecialFood = GroceryCheck & {
  groceryFoodId: number;
  specialMealName: string;
  /** What it takes, as it was written. */
  manualMealText: string;
  recipeServingAmount: number;
  amountOfServingsToBuy: number;
};

/** The list as the server sends it. Without an id there is none. */
export type GroceryListAnswer = {
  groceryListId?: number;
  /** UTC. */
  createdAt?: string;
  numberOfPeople?: number;
  /** Meals of the plan have changed since. */
  isMealUpdated?: boolean;
  /** Days of the plan. */
  selectedDays?: number[];
  foods?: GroceryListFood[];
  specialFoods?: GroceryListSpecialFood[];
};

export type GroceryListDay = { dayIndex: number; meals: Pick<PlannedMeal, 'mealTemplateId' | 'multiplier'>[] };
export type GroceryListRequest = { userId: number; numberOfPeople: number; mealTemplates: GroceryListDay[] };
/** One entry is ticked off, or on again. */
export type GroceryItemCheck = {
  groceryListId: number;
  foodType: GroceryListFoodType;
  groceryListItemId: number[];
  isChecked: boolean;
};

/** A press on an entry: `foodListId` is its id, the others are what it stands for. */
export type GroceryToggle = Omit<GroceryItemCheck, 'groceryListId'> & { foodListId: number };

/** The list as the app keeps it. Ids stand in the order in which they are shown. */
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

/** The grocery lists by client. Who has none isn't in `data`. */
export type GroceryListState = { fetchStatus: Status; data: Record<number, GroceryListRecord | undefined> };

export const GrocerySort = { name: 'name', category: 'category' } as const;
export type GrocerySort = keyof typeof GrocerySort;
/** One choice for the whole app. */
export type GroceryListFiltersState = { sort: GrocerySort };

declare module '@/core/store/state' {
  interface RootState {
    groceryList: GroceryListState;
    groceryListFilters: GroceryListFiltersState;
  }
}
