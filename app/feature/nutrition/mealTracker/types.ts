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

/** The ways to add a meal. */
export const MealTabsType = {
  camera: 'camera',
  pastMeals: 'pastMeals',
  favorites: 'favorites',
  discover: 'discover',
  recipes: 'recipes',
} as const;
export type MealTabsType = keyof typeof MealTabsType;

/** Into the day that is shown, from the day before it or from another one; or out of it. */
export const CopyType = { yesterday: 'yesterday', from: 'from', to: 'to' } as const;
export type CopyType = keyof typeof CopyType;

/** Whose servings are chosen: those of the meal that is being put together, or those of the food picker. */
export const FoodScreenType = { mealTracking: 'mealTracking', foodPicker: 'foodPicker' } as const;
export type FoodScreenType = keyof typeof FoodScreenType;

/** What the server has refused because a partner's diary fills the day. */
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

// What actions carry

/** The tabs whose meals are templates. */
export type TabOrigin = Extract<RecipeOrigin, 'tabDiscover' | 'tabFavorite' | 'tabRecipes'>;

/** A photo that was taken or chosen for a meal, and when. */
export type MealPhoto = { photo: { uri: string; size: { width: number; height: number } }; time: string };
/** A new meal as it is begun: with its photo, or with none. */
export type MealData = Partial<MealPhoto>;
/** The form of a new meal, by which its entries are known. */
export const NEW_MEAL = 'newMeal';

export type AddMeal = {
  description?: string;
  mealTimeframe: MealName;
  dates: string[];
  mealTime: string;
  /** The local file. */
  photo?: string;
  foods: MealFoodEntry[];
  mode: CopyMealMode;
};

/** Without a `mealGuid` the whole day is copied; without a `type`, out of the day that is shown. */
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

/** Which diary a client keeps, and how the one in this app is kept. */
export type NutritionTrackingSettings = {
  nutritionTrackingPerference?: MealTrackingType | 'noTracking';
  nutritionTrackingWorkflow?: keyof typeof mealTrackingWorkflow;
};

/** A food of the client's own. It has an id once it exists. */
export type CustomFood = {
  foodId?: number;
  name: string;
  serving: FoodServing[];
};

/** What the form of a recipe hands over. Without an id it is a new one; without an `image`, its photo stays. */
export type ClientRecipeData = Pick<
  SavedMealEntry,
  'mealName' | 'foods' | 'recipeServingAmount' | 'mealTypes' | 'tags' | 'includes' | 'cookInstruction'
> & {
  mealTemplateId?: number;
  image?: string;
  prepareTime: number | null;
  cookTime: number | null;
  /** The recipe as it was before the changes, which then go over what others have made of it. */
  seen?: Omit<ClientRecipeData, 'seen'>;
};

/**
 * What was refused, so that it can be sent once more. A single meal is kept as the user sent it, its photo inside. `form` is the
 * one in which the meal was put together: it ends with the second answer.
 */
export type PartnerConflictData =
  | { type: 'addMeal'; meals: AddMeal; form?: string }
  | { type: 'addMealMultiple'; meals: AddMealRequest[]; photo?: string; form?: string }
  | { type: 'copyMeal'; meals: CopyMeal }
  | { type: 'copyMultipleMeal'; meals: MealCopyRequest[]; showLoggedMealInfo: boolean }
  | { type: 'trackMeals'; meals: MealTrackRequest[]; origin: TabOrigin; showLoggedMealInfo: boolean };

/** How the partner knows the client, and what opens the client's diary there. The server has enciphered it. */
export type MfpUser = { mfpAccessTokenEncrypted?: string; connectedID?: string; integrationClientID?: string };
/** Whether the partner's paid plan can be offered to the client, who may have no account there. */
export type MfpUpsell = {
  mfpCode?: string;
  isMFPPremium?: boolean;
  isEligibleLocation?: boolean;
  mfpUser?: MfpUser | null;
};

/**
 * What the partner's banners hang on: the last answer about its paid plan, and which banners the user has sent away. The
 * flags with `Temp` in their names end with the next start.
 */
export type MfpBannerState = {
  upsellCode: string;
  isPremium: boolean;
  isEligibleLocation: boolean;
  mfpUser: MfpUser | null;
  /** The offer may show where the account is connected. */
  connectBanner: boolean;
  hideTempConnectUpsellBanner: boolean;
  // The banner that asks to connect the account again, in the diary and on the home
  hideDiaryReauthBanner: boolean;
  hideTempDiaryReauthBanner: boolean;
  hideDashReauthBanner: boolean;
  hideTempDashReauthBanner: boolean;
};

/** A name for a favourite: of a logged meal that is to become one, or of one that is there. `isError`: it is taken. */
export type FavoriteMealName = { name?: string; isError?: boolean } & (
  | { nutritionId: number; mealGuid: string }
  | { mealTemplateId: number }
);

// Foods

/** A food with its servings as the screens use them. */
export type FoodListItem = Pick<Food, 'foodId' | 'name' | 'isUsda' | 'imageId'> & {
  sampleServing: SampleServing;
  serving: SampleServing[];
};
export type FoodListName = MealFoodType;
/** `isLast`: the server has no more than these. */
export type FoodPage = { foods: Food[]; total: number; isLast: boolean };

/** The food of a barcode: being looked up, found, not known, or not to be had. */
export type BarcodeData = {
  scannedBarcode: string;
  data?: Food;
  status?: 'loading' | 'success' | 'notFound' | 'error';
};

// Screens

export type RecentRecipeParams = {
  /** Of the day on which the meal was logged. */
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
    /** `tab` is the one that is shown, the camera at first. */
    MealTabs: { viewedDate: string; tab?: MealTabsType };
    MealDetails: { mealData: MealData };
    MealFullDetails: { mealData: MealData };
    /** The day with this id, or that of the user in view. */
    MealsScreen: { date: string; id?: number; userID?: number };
    MealsPhotos: { mealGuid: string; date: string };
    /** Of a logged meal: its guid. */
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

// The slice

/** A page by page list of meal templates. `mealsById` also holds those that are picked, whatever is searched for now. */
export type TemplateList = {
  allIds: number[];
  mealsById: Record<number, SavedMealListItem>;
  /** How many match on the server. */
  total: number;
  fetchStatus: Status;
  filters: MealFilters;
  searchTerm: string;
  /** Picked meals are being logged, or one is being saved. */
  inProgress: boolean;
  selectedMeals: SelectedMeal[];
};

/** What the client has logged in the last two weeks, and which meals of it are picked, by guid. */
export type PastMealsState = { nutrition: DailyNutrition[]; fetchStatus: Status; selectedMeals: SelectedMeal[] };

/** One past day, of which a meal is open. */
export type RecentMealsState = {
  allMeals: string[];
  mealsByGuid: Record<string, LoggedMeal>;
  mealPhotoId: number | null;
  fetchStatus: Status;
};

/** Recipes of the business and of the library. `favorites` tells of each that was asked about whether it is one. */
export type DiscoverMealsState = TemplateList & { favorites: Record<number, boolean> };

/** The client's own recipes. */
export type ClientRecipesState = TemplateList & { nameExistsError: boolean };

/**
 * The client's favourite meals, and in `entries` every template that was opened, whoever's it is: its foods are those of as
 * many servings as it was opened with.
 */
export type SavedMealsState = {
  allIds: number[];
  /** With those that are picked, whatever is searched for now. */
  byId: Record<number, SavedMealListItem>;
  total: number;
  progressStatus: Status;
  searchTerm: string;
  /** Has the client any at all? */
  dataExists: boolean;
  inProgress: boolean;
  selectedMeals: SelectedMeal[];
  entries: Record<number, SavedMealEntry>;
  /** An entry is being loaded or saved. */
  entryInProgress: Record<number, boolean>;
  /** Why entries could not be loaded. A successful load clears it. */
  entryError: Record<number, ErrorType>;
  /** The meal is unfolded in the list. */
  collapsers: Record<number, boolean>;
  /** By template, the item in the upload queue. */
  failedSavedMealImages: Record<number, { imageId: number }>;
};

/** A list of foods in the order of the server. */
export type FoodList = {
  allIds: number[];
  total: number;
  isLoading: boolean;
  isLoadingMore: boolean;
  /** The beginning couldn't be loaded. */
  isError: boolean;
  /** The server has no more. */
  isComplete: boolean;
};

/**
 * The food picker's lists and what is known of each food. A food that couldn't be loaded has an entry without `data` in
 * `mealFoodById`, so that nobody asks for it for ever.
 */
export type MealFoodState = Record<FoodListName, FoodList> & {
  search: string;
  isSearchMode: boolean;
  /** How many foods a page has. */
  count: number;
  mealFoodListById: Record<number, FoodListItem>;
  mealFoodById: Record<number, { isLoading: boolean; data?: Food }>;
  favoriteFoodById: Record<number, boolean>;
  scannedBarcodeData: BarcodeData;
  customFoodEntryLoading: boolean;
};

/** A photo on the phone that stands for one that the server hasn't got yet: of a meal by its guid, of a template by its id. */
export type TempMealImage = { id: string | number; uri: string };
/** Photos, and not meals. `failedMealImages` names by meal the item in the upload queue. */
export type MealPhotosState = {
  tempImages: Record<string | number, TempMealImage>;
  failedMealImages: Record<string, { mealId: string; imageId: number }>;
};

/** What is picked in the food picker. Each `opening` has its own, and `begunWith` are the foods that the meal has. */
export type FoodTrackingState = FoodSelection & { opening: string; begunWith: number[] };

/** The meal or recipe that is being put together, each in an `opening` of its own. A food's chosen serving is its `sampleServing`. */
export type MealFoodTrackingState = Omit<FoodSelection, 'foodSelectedServing'> & {
  opening: string;
  dates: string[];
  repeatOptions: RepeatOptionsRecord;
  mealType: MealName;
  showCalendar: boolean;
};

/** The last refusal of each kind. It stays until the next one. */
export type PartnerConflictsState = {
  [Type in PartnerAppConflictType]: Extract<PartnerConflictData, { type: Type }> | null;
};

/** All that is shared while a client logs meals. It is about the user in view, and empties when another one comes. */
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
 * What was looked at last, to be read where no reception is: templates with their foods, by template and servings, and how the lists
 * of them begin. `mealTracker` empties its own when their screens open. Filled along with those.
 */
export type SeenMealsState = { entries: Recent<SavedMealEntry>; lists: Recent<MealTemplatePage> };

export const seenKey = (id: number, multiplier?: number) => `${id}/${multiplier ?? ''}`;
/** Begins the keys of the lists of favourites. */
export const FAVORITES = 'favorites of';

declare module '@/core/store/state' {
  interface RootState {
    mealTracker: MealTrackerState;
    seenMeals: SeenMealsState;
    /** Whether the user is still told what a change of an own food means. */
    customFoodAlert: { showAlert: boolean };
  }
}
