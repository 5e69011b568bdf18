import type { Exclude, MacroSplit, RecipeTag } from '@/common/nutrition/mealPlanOptions';
import type { VideoMedia } from '@/common/video/types';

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

/** Where a meal that is logged comes from. */
export const MealTrackingSource = { mealPlan: 'mealPlan', other: 'other' } as const;
export type MealTrackingSource = keyof typeof MealTrackingSource;

/** From where a recipe was opened. Each tab has its own selection of meals to log. */
export const RecipeOriginTypes = {
  tabRecent: 'tabRecent',
  tabFavorite: 'tabFavorite',
  tabDiscover: 'tabDiscover',
  tabRecipes: 'tabRecipes',
  mealPlan: 'mealPlan',
  swapMeal: 'swapMeal',
} as const;
export type RecipeOrigin = keyof typeof RecipeOriginTypes;

/** The lists of recipes that can be filtered, each by its own choices. */
export const MealFilterScreenType = {
  swapMeal: 'swapMeal',
  discover: 'discover',
  clientRecipes: 'clientRecipes',
} as const;
export type MealFilterScreenType = keyof typeof MealFilterScreenType;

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

/** A food as the server lists it. The first of its servings is the usual one. */
export type Food = {
  foodId: number;
  name: string;
  isUsda?: boolean;
  /** The client has added it, and can change it. */
  isCustom?: boolean;
  imageId?: number;
  serving: FoodServing[];
};

type FoodRecord = { foodId?: number; name: string; type?: MealFoodType; isUsda?: boolean; imageId?: number };

/** A food as a meal holds it. The second measure of the same amount, "1 cup (240 ml)", is only there to be read. */
export type MealFoodEntry = FoodRecord &
  Omit<SampleServing, 'name' | 'weight'> & { unit: string; convertedAmount?: number; convertedUnit?: string };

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

// Meal templates: what can be logged again

/** Whose a template is: the common library's, the user's saved meal, the business's, or a client's own recipe. */
export const MealTemplateType = { system: 'system', user: 'user', group: 'group', client: 'client' } as const;
export type MealTemplateType = keyof typeof MealTemplateType;

/** The owners that a list of recipes can be asked for. */
export const TemplateTypes = { group: 'group', system: 'system', client: 'client' } as const;
type TemplateType = keyof typeof TemplateTypes;

/** The photo or video of a template. Another photo has another stamp. */
export type MealMedia = VideoMedia & { id?: number; mediaType?: 'image' | 'video'; modified?: string };

/** Of one serving; the percents are those of its energy, 0 to 100. */
type MealTemplateSummary = {
  caloriesSummary: number;
  proteinSummary: number;
  carbsSummary: number;
  fatSummary: number;
  proteinPercent: number;
  carbsPercent: number;
  fatPercent: number;
};

/** A template in a list. Its foods come when it is opened. */
export type SavedMealListItem = Partial<MealTemplateSummary> & {
  mealTemplateId: number;
  mealName: string;
  templateType: MealTemplateType;
  media?: MealMedia;
  /** Of how many servings the list speaks. */
  multiplier?: number;
  mealTypes?: MealName[];
  /** How many servings the recipe makes. A saved meal makes one. */
  recipeServingAmount?: number;
  /** In minutes. Without a time nobody has said how long it takes; 0 takes none. */
  prepareTime?: number;
  cookTime?: number;
};

/**
 * A whole template. Its foods are those of all its servings, or of as many as it was asked for; its summary is always that
 * of one.
 */
export type SavedMealEntry = SavedMealListItem & {
  description?: string;
  foods: MealFoodEntry[];
  /** Foods that were only written down. */
  manualFoods?: string;
  tags?: RecipeTag[];
  /** What the recipe contains of that which some leave out. */
  includes?: Exclude[];
  cookInstruction?: { text: string }[];
};

/** A page of templates, and how many there are in all. */
export type MealTemplatePage = { mealTemplates: SavedMealListItem[]; total: number };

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
  /** The server leaves it out of some meals. */
  mealTime?: string;
  description?: string;
  foods?: MealFoodEntry[];
  hasImage?: boolean;
  /** A meal that was changed since may have another photo. */
  modifiedAt?: string;
};

/** What a client ate in a day. The percents are fractions of the day's energy, 0 to 1. A day without meals has no id. */
export type DailyNutrition = {
  id?: number;
  /** Whose day it is. */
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
  /** The goal that held on that day. */
  goal?: NutritionTargets;
  numberOfComments?: number;
};

// Requests

/** A meal that is ticked in a list: a template's id, or the guid of a meal that was logged. */
export type SelectedMeal = { id: number | string; multiplier: number };

/** A saved meal, a recipe or a planned meal that is to be logged. */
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
/** Without a `mealGuid` the whole day is copied, and each of its meals keeps its type whatever `toName` says. */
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

/** A change of a logged meal. What isn't sent stays: a change of the type alone has no foods. */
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

/** What can be changed of a favourite meal. It can get another name before its foods are loaded. */
export type EditedMeal = Pick<SavedMealEntry, 'mealName'> & Partial<Pick<SavedMealEntry, 'description' | 'foods'>>;
/** What isn't sent stays. */
export type SetSavedMealRequest = EditedMeal & { mealTemplateId: number };

/** A page of the library's recipes, of the business's (with a `groupId`) or of a client's own (with a `userId`). */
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
    /** At most so many minutes. */
    prepareTime?: string | null;
    /** Only meals with about so many calories, and of this composition. */
    calories?: { value: number; multiplier: number } | null;
    macroSplit?: MacroSplit | null;
  };
  mealsPerDay?: number;
  caloriesTarget?: number;
  mealType?: string;
};

/** What is saved of a client's own recipe. */
export type MealTemplateRequest = Pick<
  SavedMealEntry,
  'mealName' | 'foods' | 'recipeServingAmount' | 'mealTypes' | 'tags' | 'includes' | 'cookInstruction'
> & {
  userId: number;
  templateType: 'client';
  prepareTime: number | null;
  cookTime: number | null;
};
