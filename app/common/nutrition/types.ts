import type { Exclude, MacroSplit, RecipeTag } from '@/common/nutrition/mealPlanOptions';
import type { VideoMedia } from '@/common/video/types';

/* The types of foods, meals and nutrition, as the server sends them and as components use them. */

/** The times of day for which meals are logged. A meal's `name` is one of them. */
export const MealNames = { breakfast: 'breakfast', lunch: 'lunch', dinner: 'dinner', snacks: 'snacks' } as const;
export type MealName = keyof typeof MealNames;

/**
 * How a new meal is combined with the meals that the day already has. "replace" also replaces the nutrition of a
 * partner app.
 */
export const CopyMealMode = { replace: 'replace', rename: 'rename', none: 'none', add: 'add' } as const;
export type CopyMealMode = keyof typeof CopyMealMode;

/** The list from which a food was selected. */
export const MealFoodType = {
  Recent: 'recentFood',
  Favorites: 'favoriteFood',
  Custom: 'customFood',
  Search: 'searchFood',
} as const;
export type MealFoodType = (typeof MealFoodType)[keyof typeof MealFoodType];

/** The result for one of several meals that were logged together. */
export const MealStatusResponse = { success: 'success', sourceConflict: 'sourceConflict', error: 'error' } as const;
export type MealStatusResponse = keyof typeof MealStatusResponse;

/** Where a logged meal comes from. */
export const MealTrackingSource = { mealPlan: 'mealPlan', other: 'other' } as const;
export type MealTrackingSource = keyof typeof MealTrackingSource;

/** The screen or tab from which a recipe was opened. Each tab has its own selection of meals to log. */
export const RecipeOriginTypes = {
  tabRecent: 'tabRecent',
  tabFavorite: 'tabFavorite',
  tabDiscover: 'tabDiscover',
  tabRecipes: 'tabRecipes',
  mealPlan: 'mealPlan',
  swapMeal: 'swapMeal',
} as const;
export type RecipeOrigin = keyof typeof RecipeOriginTypes;

/** The recipe lists with filters. Each list has its own selected filters. */
export const MealFilterScreenType = {
  swapMeal: 'swapMeal',
  discover: 'discover',
  clientRecipes: 'clientRecipes',
} as const;
export type MealFilterScreenType = keyof typeof MealFilterScreenType;

// Foods

/** An amount of one nutrient, by its number in the food database of the U.S. Department of Agriculture. */
export type NutrientAmount = { nutrNo: number; nutrVal?: number };

/** A serving of a food. `name` is the unit, such as "g" or "cup". An unknown weight must be sent as `null`. */
export type FoodServing = { name: string; amount: number; weight?: number | null; nutrients: NutrientAmount[] };

/** A selected amount of a food, such as "2 cups", with the nutrition of that amount. */
export type SampleServing = {
  name: string;
  amount: number;
  weight?: number;
  calories: number;
  proteins: number;
  carbs: number;
  fat: number;
};

/** A food as the server sends it. Its first serving is the default. */
export type Food = {
  foodId: number;
  name: string;
  isUsda?: boolean;
  /** True if the client has created the food and can edit it. */
  isCustom?: boolean;
  imageId?: number;
  serving: FoodServing[];
};

type FoodRecord = { foodId?: number; name: string; type?: MealFoodType; isUsda?: boolean; imageId?: number };

/**
 * A food in a meal. `convertedAmount` and `convertedUnit` are the same amount in another unit, only for display: "1 cup (240
 * ml)".
 */
export type MealFoodEntry = FoodRecord &
  Omit<SampleServing, 'name' | 'weight'> & { unit: string; convertedAmount?: number; convertedUnit?: string };

/** A food that is selected for a meal, with the selected serving. */
export type SelectedFood = FoodRecord & { sampleServing: SampleServing };

/**
 * The foods that the user is selecting, in the order of `selectedFoodAllIds`. `foodServingAmountInput` holds each amount as
 * typed. The keys are the foods' ids. Foods without an id have a negative key.
 */
export type FoodSelection = {
  selectedFoodAllIds: number[];
  selectedFood: Record<number, SelectedFood>;
  foodSelectedServing: Record<number, SampleServing>;
  foodServingAmountInput: Record<number, string>;
};

// Meal templates: meals that can be logged again

/** The owner of a template: the system's library, a user (saved meal), the business, or a client (own recipe). */
export const MealTemplateType = { system: 'system', user: 'user', group: 'group', client: 'client' } as const;
export type MealTemplateType = keyof typeof MealTemplateType;

/** The owners of meal templates by which a recipe list can be filtered. */
export const TemplateTypes = { group: 'group', system: 'system', client: 'client' } as const;
type TemplateType = keyof typeof TemplateTypes;

/** The photo or video of a meal template. `modified` changes when the photo is replaced. */
export type MealMedia = VideoMedia & { id?: number; mediaType?: 'image' | 'video'; modified?: string };

/** The nutrition of one serving of a meal template. The percentages, from 0 to 100, are shares of the energy. */
type MealTemplateSummary = {
  caloriesSummary: number;
  proteinSummary: number;
  carbsSummary: number;
  fatSummary: number;
  proteinPercent: number;
  carbsPercent: number;
  fatPercent: number;
};

/** A meal template in a list. The foods are loaded when the template is opened. */
export type SavedMealListItem = Partial<MealTemplateSummary> & {
  mealTemplateId: number;
  mealName: string;
  templateType: MealTemplateType;
  media?: MealMedia;
  /** The number of servings that this item stands for. */
  multiplier?: number;
  mealTypes?: MealName[];
  /** The number of servings that the recipe makes. For a saved meal it is 1. */
  recipeServingAmount?: number;
  /** In minutes. Missing means unknown, and 0 means that the meal needs no time. */
  prepareTime?: number;
  cookTime?: number;
};

/**
 * A complete meal template. `foods` are the foods of all its servings, or of the requested number of servings. The
 * nutrition is always that of one serving.
 */
export type SavedMealEntry = SavedMealListItem & {
  description?: string;
  foods: MealFoodEntry[];
  /** Foods that were entered as text only. */
  manualFoods?: string;
  tags?: RecipeTag[];
  /** Those ingredients of the recipe that a filter can exclude. */
  includes?: Exclude[];
  cookInstruction?: { text: string }[];
};

/** A page of meal templates. `total` is the number of templates on all pages. */
export type MealTemplatePage = { mealTemplates: SavedMealListItem[]; total: number };

// What a client eats on one day

/** A client's nutrition targets for one day. A nutrient without a target has no limit. */
export type NutritionTargets = {
  caloricGoal?: number;
  proteinGrams?: number;
  carbsGrams?: number;
  fatGrams?: number;
  /** The allowed deviation from a target, in percent. */
  nutritionDeviation?: number;
};

/** Where a day's nutrition comes from: a partner app or this app. */
export const NutritionSourceType = { fitbit: 'fitbit', mFP: 'mFP', quillmoor: 'quillmoor' } as const;
export type NutritionSourceType = keyof typeof NutritionSourceType;

export type LoggedMeal = {
  mealGuid: string;
  name: MealName;
  /** The type that the server has sent, if this version doesn't know it. */
  newerName?: MealName;
  /** The time of the meal. The server leaves it out for some meals. */
  mealTime?: string;
  description?: string;
  foods?: MealFoodEntry[];
  hasImage?: boolean;
  /** Changes when the meal changes, so also when its photo is replaced. */
  modifiedAt?: string;
};

/** What a client ate on one day. The percentages are shares of the day's energy, from 0 to 1. A day without meals has no id. */
export type DailyNutrition = {
  id?: number;
  /** The client's user id. */
  userID?: number;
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
  /** The goal that applied on that day. */
  goal?: NutritionTargets;
  numberOfComments?: number;
};

// Requests about meals

/** A meal that is selected in a list. `id` is a template's id or, for a logged meal, its guid. */
export type SelectedMeal = { id: number | string; multiplier: number };

/** A saved meal, recipe or planned meal to log. */
export type MealToTrack = {
  mealTemplateId: number;
  toMealType: MealName;
  toMealTime: string;
  mode: CopyMealMode;
  multiplier: number;
};
export type MealTrackRequest = MealToTrack & {
  userId: number;
  toDate: string;
  mealTrackingSource?: MealTrackingSource;
};

/** A logged meal to copy to other days. */
export type MealToCopy = {
  mealGuid: string;
  fromId?: number;
  fromDate?: string;
  name?: MealName;
  toMealTime: string;
  mode: CopyMealMode;
  multiplier?: number;
};
/**
 * A request to copy one meal or, without a `mealGuid`, the whole day. Each meal of a copied day keeps its time of day,
 * and `toName` is ignored.
 */
export type MealCopyRequest = Partial<Omit<MealToCopy, 'fromId' | 'name' | 'mode'>> & {
  userID: number;
  fromID?: number;
  toDate: string;
  toName: MealName;
  mode: CopyMealMode;
};

/** A new meal on one day. */
export type AddMealRequest = {
  userID: number;
  date: string;
  name: MealName;
  mealTime: string;
  description?: string;
  foods: MealFoodEntry[];
  mode: CopyMealMode;
};

/** A change of a logged meal. Omitted fields keep their values: a request that only changes the time of day has no `foods`. */
export type SetMealRequest = {
  id: number;
  mealGuid: string;
  date: string;
  mealTime?: string;
  name?: MealName;
  description?: string;
  foods?: MealFoodEntry[];
  mode?: 'changeMealType';
};

/** The editable fields of a favorite meal. `foods` is missing if the user renames the meal before its foods have loaded. */
export type EditedMeal = Pick<SavedMealEntry, 'mealName'> & Partial<Pick<SavedMealEntry, 'description' | 'foods'>>;
/** Omitted fields keep their values. */
export type SetSavedMealRequest = EditedMeal & { mealTemplateId: number };

/** A page of recipes: the system's, the business's (with a `groupId`) or a client's own (with a `userId`). */
export type MealLibraryRequest = {
  userId?: number;
  groupId?: number | null;
  start: number;
  count: number;
  searchTerm?: string;
  sort: 'lastModified' | 'calories' | 'caloriesSwap';
  filters: {
    templateTypes: TemplateType[];
    excludes?: Exclude[];
    mealTypes?: MealName[];
    tags?: RecipeTag[];
    sides?: string[];
    /** The maximum time in minutes. */
    prepareTime?: string | null;
    /** Finds only meals with about this many calories. */
    calories?: { value: number; multiplier: number } | null;
    /** Finds only meals with this macro split. */
    macroSplit?: MacroSplit | null;
  };
  mealsPerDay?: number;
  caloriesTarget?: number;
  mealType?: string;
};

/** A client's own recipe, as it is saved. */
export type MealTemplateRequest = Pick<
  SavedMealEntry,
  'mealName' | 'foods' | 'recipeServingAmount' | 'mealTypes' | 'tags' | 'includes' | 'cookInstruction'
> & {
  userId: number;
  templateType: 'client';
  prepareTime: number | null;
  cookTime: number | null;
};
