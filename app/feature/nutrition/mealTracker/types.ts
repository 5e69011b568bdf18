import type { MealFilters } from '@/common/nutrition/mealFilters';
import type {
  AddMealRequest,
  CopyMealMode,
  DailyNutrition,
  Food,
  FoodSelection,
  FoodServing,
  LoggedMeal,
  MealCopyRequest,
  MealFilterScreenType,
  MealFoodEntry,
  MealFoodType,
  MealName,
  MealTemplatePage,
  MealTrackRequest,
  RecipeOrigin,
  SampleServing,
  SavedMealEntry,
  SavedMealListItem,
  SelectedMeal,
} from '@/common/nutrition/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { Status } from '@/core/requests/fetchStatus';
import type { Recent } from '@/core/requests/recent';
import type { MealTrackingType, mealTrackingWorkflow } from '@/feature/progress/goals/types';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** The tabs of the screen to add a meal. */
export const MealTabsType = {
  camera: 'camera',
  pastMeals: 'pastMeals',
  favorites: 'favorites',
  discover: 'discover',
  recipes: 'recipes',
} as const;
export type MealTabsType = keyof typeof MealTabsType;

/** The direction of a copy: to the open day from the day before or from another day, or from the open day to another one. */
export const CopyType = { yesterday: 'yesterday', from: 'from', to: 'to' } as const;
export type CopyType = keyof typeof CopyType;

/** Where a serving was selected: in the new meal or in the food picker. */
export const FoodScreenType = { mealTracking: 'mealTracking', foodPicker: 'foodPicker' } as const;
export type FoodScreenType = keyof typeof FoodScreenType;

/** The requests that the server can refuse because the day has meals from a connected food diary app. */
export const PartnerAppConflictType = {
  trackMeals: 'trackMeals',
  copyMeal: 'copyMeal',
  copyMultipleMeal: 'copyMultipleMeal',
  addMeal: 'addMeal',
  addMealMultiple: 'addMealMultiple',
} as const;
export type PartnerAppConflictType = keyof typeof PartnerAppConflictType;

/** The kinds of photos in the upload queue. */
export const MealUploadType = {
  meal: 'mealPhoto',
  savedMeal: 'savedMealPhoto',
  recipe: 'customRecipeMedia',
} as const;

// Payloads of actions

/** The tabs that contain meal templates. */
export type TabOrigin = Extract<RecipeOrigin, 'tabDiscover' | 'tabFavorite' | 'tabRecipes'>;

/** A photo for a meal, and the time at which it was taken or selected. */
export type MealPhoto = { photo: { uri: string; size: { width: number; height: number } }; time: string };
/** The initial data of a new meal, with or without a photo. */
export type MealData = Partial<MealPhoto>;
/** The name of the form for a new meal. Its entries are stored under this name. */
export const NEW_MEAL = 'newMeal';

export type AddMeal = {
  description?: string;
  mealTimeframe: MealName;
  dates: string[];
  mealTime: string;
  /** The path of the file on the phone. */
  photo?: string;
  foods: MealFoodEntry[];
  mode: CopyMealMode;
};

/** Without a `mealGuid`, copies the whole day. Without a `type`, copies from the open day. */
export type CopyMeal = {
  fromId?: number;
  fromDate?: string;
  toDate: string;
  mealGuid?: string | null;
  name?: MealName | null;
  mode: CopyMealMode;
  type?: CopyType;
  toMealTime?: string;
};

/** The app in which a client tracks meals, and how they track them in this app. */
export type NutritionTrackingSettings = {
  nutritionTrackingPerference?: MealTrackingType | 'noTracking';
  nutritionTrackingWorkflow?: keyof typeof mealTrackingWorkflow;
};

/** A custom food of the client. A new one has no id. */
export type CustomFood = {
  foodId?: number;
  name: string;
  serving: FoodServing[];
};

/**
 * The data from the form of a recipe. Without a `mealTemplateId`, it is a new one. Without an `image`, the photo doesn't
 * change.
 */
export type ClientRecipeData = Pick<
  SavedMealEntry,
  'mealName' | 'foods' | 'recipeServingAmount' | 'mealTypes' | 'tags' | 'includes' | 'cookInstruction'
> & {
  mealTemplateId?: number;
  image?: string;
  prepareTime: number | null;
  cookTime: number | null;
  /**
   * The recipe before the user's changes. Needed to find out what the user has changed, and to apply only that to the server's
   * current record.
   */
  seen?: Omit<ClientRecipeData, 'seen'>;
};

/**
 * A request that the server has refused because of the meals from the food diary app. It is sent again if the user agrees to
 * replace these meals. `form` is the form of the new meal, which closes afterwards.
 */
export type PartnerConflictData =
  | { type: 'addMeal'; meals: AddMeal; form?: string }
  | { type: 'addMealMultiple'; meals: AddMealRequest[]; photo?: string; form?: string }
  | { type: 'copyMeal'; meals: CopyMeal }
  | { type: 'copyMultipleMeal'; meals: MealCopyRequest[]; showLoggedMealInfo: boolean }
  | { type: 'trackMeals'; meals: MealTrackRequest[]; origin: TabOrigin; showLoggedMealInfo: boolean };

/** The client's account in the connected food diary app, with the encrypted token for the diary. */
export type MfpUser = { mfpAccessTokenEncrypted?: string; connectedID?: string; integrationClientID?: string };
/**
 * The data that decides whether the client gets an offer for the paid plan of the food diary app. `mfpUser` is missing for
 * clients without an account there.
 */
export type MfpUpsell = {
  mfpCode?: string;
  isMFPPremium?: boolean;
  isEligibleLocation?: boolean;
  mfpUser?: MfpUser | null;
};

/**
 * The banners about the connected food diary app: the last response about its paid plan, and which banners the user has hidden.
 * Flags with `Temp` in their name are reset at a restart.
 */
export type MfpBannerState = {
  upsellCode: string;
  isPremium: boolean;
  isEligibleLocation: boolean;
  mfpUser: MfpUser | null;
  /** Whether the offer may be shown. False after the user has hidden it permanently. */
  connectBanner: boolean;
  hideTempConnectUpsellBanner: boolean;
  // Whether the user has hidden the banner to connect the diary app again, in the diary or on the home screen
  hideDiaryReauthBanner: boolean;
  hideTempDiaryReauthBanner: boolean;
  hideDashReauthBanner: boolean;
  hideTempDashReauthBanner: boolean;
};

/**
 * The name of a favourite: a new one from a logged meal, or an existing one. `isError` means that the name is already taken.
 */
export type FavoriteMealName = { name?: string; isError?: boolean } & (
  | { nutritionId: number; mealGuid: string }
  | { mealTemplateId: number }
);

// Foods

/** A food with its servings in the format that screens use. */
export type FoodListItem = Pick<Food, 'foodId' | 'name' | 'isUsda' | 'imageId'> & {
  sampleServing: SampleServing;
  serving: SampleServing[];
};
export type FoodListName = MealFoodType;
/** `isLast` is true if the server has no more foods. */
export type FoodPage = { foods: Food[]; total: number; isLast: boolean };

/** The food for a barcode, and the status of the request. */
export type BarcodeData = {
  scannedBarcode: string;
  data?: Food;
  status?: 'loading' | 'success' | 'notFound' | 'error';
};

// Screens

export type RecentRecipeParams = {
  /** The id of the day on which the meal was logged. */
  id: number;
  mealGuid: string;
  fromDate: string;
  mealType: MealName;
  dates: string[];
  viewedDate?: string;
};
export type DiscoverRecipeParams = {
  id: number;
  mealMultiplier?: number;
  origin: TabOrigin;
  mealType: MealName;
  dates: string[];
  viewedDate?: string;
};

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `tab` is the open tab. The default is the camera. */
    MealTabs: { viewedDate: string; tab?: MealTabsType };
    MealDetails: { mealData: MealData };
    MealFullDetails: { mealData: MealData };
    /** Without an `id` and a `userID`, opens the day of the selected user. */
    MealsScreen: { date: string; id?: number; userID?: number };
    MealsPhotos: { mealGuid: string; date: string };
    /** `id` is the guid of a logged meal. */
    MealItemEditDescription: { id: string; date: string };
    MealsListFoodDetails: { nutritionId: number; mealGuid: string; foodId: number; date: string; index?: number };
    MealFoodDetails: { foodId: number; screenType: FoodScreenType };
    ScanBarcode: { onReview?: () => void };
    CustomFood: { workflowType: 'add' | 'edit'; id?: number };
    DiscoverRecipe: DiscoverRecipeParams;
    RecentRecipe: RecentRecipeParams;
    MealFilter: { type: MealFilterScreenType };
    SavedMealsEditDescription: { id: number };
    SavedMealsFoodDetails: { mealId: number; foodId: number; index?: number };
    FavoriteMealNameModal: FavoriteMealName;
    ClientRecipes: { openedFromRecipeTab: boolean };
    ClientRecipeForm: { recipeID?: number };
    PartnerAppConflictModal: { type: PartnerAppConflictType };
  }
}

// State

/** A list of meal templates that is loaded in pages. `mealsById` also has the selected meals that are no longer in the list. */
export type TemplateList = {
  allIds: number[];
  mealsById: Record<number, SavedMealListItem>;
  /** The total number of results on the server. */
  total: number;
  fetchStatus: Status;
  filters: MealFilters;
  searchTerm: string;
  /** Whether selected meals are being logged or a meal is being saved. */
  inProgress: boolean;
  selectedMeals: SelectedMeal[];
};

/** The client's meals of the last two weeks. `selectedMeals` contains guids. */
export type PastMealsState = { nutrition: DailyNutrition[]; fetchStatus: Status; selectedMeals: SelectedMeal[] };

/** The day that contains the open past meal, with all meals of that day. */
export type RecentMealsState = {
  allMeals: string[];
  mealsByGuid: Record<string, LoggedMeal>;
  mealPhotoId: number | null;
  fetchStatus: Status;
};

/** Recipes of the business and of the library. `favorites` says for each requested recipe whether it is a favourite. */
export type DiscoverMealsState = TemplateList & { favorites: Record<number, boolean> };

/** The client's own recipes. */
export type ClientRecipesState = TemplateList & { nameExistsError: boolean };

/**
 * The client's favourite meals. `entries` has the foods of every meal that was opened, also from other lists. Their amounts are
 * for the number of servings with which the meal was opened.
 */
export type SavedMealsState = {
  allIds: number[];
  /** The favourites by id, including selected ones that are no longer in the list. */
  byId: Record<number, SavedMealListItem>;
  total: number;
  progressStatus: Status;
  searchTerm: string;
  /** Whether the client has any favourites, independent of the search. */
  dataExists: boolean;
  inProgress: boolean;
  selectedMeals: SelectedMeal[];
  entries: Record<number, SavedMealEntry>;
  /** Whether a template is being loaded or saved. */
  entryInProgress: Record<number, boolean>;
  /** Why a template couldn't be loaded. Cleared by a successful load. */
  entryError: Record<number, ErrorType>;
  /** Whether the details of a meal are open in the list. */
  collapsers: Record<number, boolean>;
  /** The failed photo uploads, by the id of the saved meal. `imageId` is the id of the item in the upload queue. */
  failedSavedMealImages: Record<number, { imageId: number }>;
};

/** A list of foods in the server's order. */
export type FoodList = {
  allIds: number[];
  total: number;
  isLoading: boolean;
  isLoadingMore: boolean;
  /** Whether the first page failed to load. */
  isError: boolean;
  /** Whether the server has no more foods. */
  isComplete: boolean;
};

/**
 * The lists of the food picker, and the details of foods. A food that failed to load has an entry without `data` in
 * `mealFoodById`, so that it isn't requested again and again.
 */
export type MealFoodState = Record<FoodListName, FoodList> & {
  search: string;
  isSearchMode: boolean;
  /** The number of foods on a page. */
  count: number;
  mealFoodListById: Record<number, FoodListItem>;
  mealFoodById: Record<number, { isLoading: boolean; data?: Food }>;
  favoriteFoodById: Record<number, boolean>;
  scannedBarcodeData: BarcodeData;
  customFoodEntryLoading: boolean;
};

/** A local photo that is shown until the upload is done. `id` is the guid of a meal or the id of a template. */
export type TempMealImage = { id: string | number; uri: string };
/** Photos of meals. `failedMealImages` has the failed items in the upload queue, by meal. */
export type MealPhotosState = {
  tempImages: Record<string | number, TempMealImage>;
  failedMealImages: Record<string, { mealId: string; imageId: number }>;
};

/**
 * The selection of the food picker. `opening` gets a new value each time the picker is opened, so that a screen can tell
 * whether the selection is still its own. `begunWith` has the foods that the meal contained at that time.
 */
export type FoodTrackingState = FoodSelection & { opening: string; begunWith: number[] };

/**
 * The new meal or recipe. `opening` gets a new value each time a form is opened, so that a form can tell whether the foods are
 * still its own. The selected serving of a food is its `sampleServing`.
 */
export type MealFoodTrackingState = Omit<FoodSelection, 'foodSelectedServing'> & {
  opening: string;
  dates: string[];
  repeatOptions: RepeatOptionsRecord;
  mealType: MealName;
  showCalendar: boolean;
};

/** The last refused request of each kind. */
export type PartnerConflictsState = {
  [Type in PartnerAppConflictType]: Extract<PartnerConflictData, { type: Type }> | null;
};

/** The shared state of the meal tracker. It belongs to the selected user and is cleared when another one is selected. */
export type MealTrackerState = {
  pastMealsTabReducer: PastMealsState;
  mealFood: MealFoodState;
  meals: MealPhotosState;
  savedMeals: SavedMealsState;
  discoverMeals: DiscoverMealsState;
  recentMealsRecipe: RecentMealsState;
  foodTracking: FoodTrackingState;
  mealFoodTracking: MealFoodTrackingState;
  clientRecipes: ClientRecipesState;
  mfpUpsellBanner: MfpBannerState;
  partnerConflicts: PartnerConflictsState;
};

/**
 * Meals that were opened recently, for use without a connection: templates with their foods, and the first pages of lists. A
 * separate slice, because `mealTracker` clears its own copies when a screen opens.
 */
export type SeenMealsState = { entries: Recent<SavedMealEntry>; lists: Recent<MealTemplatePage> };

export const seenKey = (id: number, multiplier?: number) => `${id}/${multiplier ?? ''}`;
/** The prefix of the keys for lists of favourites. */
export const FAVORITES = 'favorites of';

declare module '@/core/store/state' {
  interface RootState {
    mealTracker: MealTrackerState;
    seenMeals: SeenMealsState;
    /** Whether to explain the effects of a change to a custom food. */
    customFoodAlert: { showAlert: boolean };
  }
}
