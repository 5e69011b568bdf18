/*
 * What people eat, as the server keeps it and as the screens work with it.
 */

/** The times of day under which meals are logged. A meal's `name` is one of them. */
export const MealNames = { breakfast: 'breakfast', lunch: 'lunch', dinner: 'dinner', snacks: 'snacks' } as const;
export type MealName = keyof typeof MealNames;

/** How a copied, tracked or added meal lands on its day. "replace" takes the day over from a partner's diary. */
export const CopyMealMode = { replace: 'replace', rename: 'rename', none: 'none', add: 'add' } as const;
export type CopyMealMode = keyof typeof CopyMealMode;

/** The list that a food was picked from. */
export const MealFoodType = {
  Recent: 'recentFood',
  Favorites: 'favoriteFood',
  Custom: 'customFood',
  Search: 'searchFood',
} as const;
export type MealFoodType = (typeof MealFoodType)[keyof typeof MealFoodType];

/** How one of several meals fared that were logged at once. */
export const MealStatusResponse = { success: 'success', sourceConflict: 'sourceConflict', error: 'error' } as const;
export type MealStatusResponse = keyof typeof MealStatusResponse;

// Foods

/** An amount of one nutrient, by its number in the food database of the U.S. Department of Agriculture. */
export type NutrientAmount = { nutrNo: number; nutrVal?: number };

/** `name` is the unit: "g", "cup". The server wants to be told that a weight is unknown. */
export type FoodServing = { name: string; amount: number; weight?: number | null; nutrients: NutrientAmount[] };

/** A serving as the screens use it, at the amount that was chosen. */
export type SampleServing = {
  name: string;
  amount: number;
  weight?: number;
  calories: number;
  proteins: number;
  carbs: number;
  fat: number;
};

type FoodRecord = { foodId?: number; name: string; type?: MealFoodType; isUsda?: boolean; imageId?: number };

/** A food as a meal holds it. */
export type MealFoodEntry = FoodRecord & Omit<SampleServing, 'name' | 'weight'> & { unit: string };

/** A food that is picked for a meal, with the serving that was chosen. */
export type SelectedFood = FoodRecord & { sampleServing: SampleServing };

/**
 * The foods that are being picked, in the order of `selectedFoodAllIds`. `foodServingAmountInput` holds each amount as it
 * is typed. The keys are the foods' ids, and below 0 where a food has none of its own.
 */
export type FoodSelection = {
  selectedFoodAllIds: number[];
  selectedFood: Record<number, SelectedFood>;
  foodSelectedServing: Record<number, SampleServing>;
  foodServingAmountInput: Record<number, string>;
};

// Days

/** What a client is to eat in a day. Without a target a nutrient is free. */
export type NutritionTargets = {
  caloricGoal?: number;
  proteinGrams?: number;
  carbsGrams?: number;
  fatGrams?: number;
  /** By how many percent the client may miss a target and still hit it. */
  nutritionDeviation?: number;
};

/** Where a day's nutrition comes from: a partner's diary, or the app itself. */
export const NutritionSourceType = { fitbit: 'fitbit', mFP: 'mFP', quillmoor: 'quillmoor' } as const;
export type NutritionSourceType = keyof typeof NutritionSourceType;

export type LoggedMeal = {
  mealGuid: string;
  name: MealName;
  mealTime: string;
  description?: string;
  foods?: MealFoodEntry[];
  hasImage?: boolean;
  /** A meal that was changed since may have another photo. */
  modifiedAt?: string;
};

/** What a client ate in a day. The percents are fractions of the day's energy, 0 to 1. */
export type DailyNutrition = {
  id?: number;
  date: string;
  source?: NutritionSourceType;
  meals?: LoggedMeal[];
  mealPhoto?: { id: number };
  calories?: number;
  proteinGrams?: number;
  carbsGrams?: number;
  fatGrams?: number;
  proteinPercent?: number;
  carbsPercent?: number;
  fatPercent?: number;
  nutrients?: NutrientAmount[];
  /** The goal that held on that day. */
  goal?: NutritionTargets;
};

// Requests

/** A saved meal, a recipe or a planned meal that is to be logged. */
export type MealToTrack = {
  mealTemplateId: number;
  toMealType: MealName;
  toMealTime: string;
  mode: CopyMealMode;
  multiplier: number;
};
export type MealTrackRequest = MealToTrack & { userId: number; toDate: string };

/** A logged meal that is to be copied to other days. */
export type MealToCopy = {
  mealGuid: string;
  fromId?: number;
  fromDate?: string;
  name?: MealName;
  toMealTime: string;
  mode: CopyMealMode;
  multiplier?: number;
};
export type MealCopyRequest = Omit<MealToCopy, 'fromId' | 'name'> & {
  userID: number;
  fromID?: number;
  toDate: string;
  toName: MealName;
};
