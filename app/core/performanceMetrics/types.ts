/** The screens that are measured. */
export const PERFORMANCE_METRIC_DESTINATIONS = {
  mealsScreen: 'MealsScreen',
  dashboard: 'Dashboard',
  trainerDashboard: 'TrainerDashboard',
  xolDashboard: 'XolDashboard',
  login: 'Login',
} as const;
/**
 * The union of the table's values, not of its keys: "MealsScreen" is allowed, "mealsScreen" isn't.
 * It relies on `as const`, without which the values would widen to `string` and any text would be
 * accepted.
 */
export type PerformanceMetricDestination =
  (typeof PERFORMANCE_METRIC_DESTINATIONS)[keyof typeof PERFORMANCE_METRIC_DESTINATIONS];

/** The user's actions that start a measurement, by screen. */
export const PERFORMANCE_METRIC_SOURCES = {
  messengerThread: { moreMenuOpenProfile: 'MessengerThreadOpenProfileFromMore' },
  trainerTimeline: {
    mealPhotoPress: 'TrainerTimelineMealPhotoPress',
    nutritionLinkPress: 'TrainerTimelineNutritionLinkPress',
  },
  dailyNutritionGoalPress: 'DailyNutritionGoalPress',
  clientProfile: { openSessionPress: 'ClientProfileOpenSessionPress' },
  switchInto: {
    closeClientPress: 'SwithIntoCloseClientPress',
    trainerPress: 'SwitchIntoTrainerPress',
    clientPress: 'SwitchIntoClientPress',
    afterUserDelete: 'SwitchIntoTrainerAfterUserDelete',
  },
  loginSequenceCompleted: 'LoginSequenceCompleted',
  confirmTos: 'ConfirmTosFromResume',
  logout: { epicAction: 'LogoutUserEpicAction' },
  notificationCenter: {
    dailyNutrition: 'NotificationCenterDailyNutrition',
    nutritionComment: 'NotificationCenterNutritionComment',
  },
  pushNotification: { nutritionComment: 'PushNotificationNutritionComment' },
  calendar: { nutritionPress: 'CalendarNutritionPress' },
  singleDayCalendar: { nutritionPress: 'SingleDayCalendarNutritionPress' },
  mealsScreen: {
    copyFromYesterdayPress: 'MealsScreenCopyFromYesterdayPress',
    copyFrom: 'MealsScreenCopyFrom',
    mealDeleted: 'MealsScreenMealDeleted',
    dayDeleted: 'MealsScreenDayDeleted',
  },
  mealTabs: {
    discoverTabLogPress: 'MealTabsDiscoverTabLogPress',
    favoritesTabLogPress: 'MealTabsFavoritesTabLogPress',
    recentsTabLogPress: 'MealTabsRecentsTabLogPress',
    recipesTabLogPress: 'MealTabsRecipesTabLogPress',
  },
  mealDetails: { addMealFromMealsScreenPress: 'MealDetailsAddMealFromMealsScreenPress' },
  discoverRecipe: {
    favoriteLogPress: 'DiscoverRecipeFavoriteLogPress',
    myRecipesLogPress: 'DiscoverRecipeMyRecipesLogPress',
    discoverLogPress: 'DiscoverRecipeDiscoverLogPress',
  },
  recentRecipeLogpress: 'RecentRecipeLogPress',
} as const;

/**
 * Collects the strings of a nested table, at any depth, into one union. A string is its own result
 * and ends the recursion. For an object, each property is replaced with its leaves, and indexing
 * with `keyof Table` joins them. For example, `{ confirmTos: 'A', logout: { epicAction: 'B' } }`
 * first becomes `{ confirmTos: 'A', logout: 'B' }` and then `'A' | 'B'`.
 */
type Leaves<Table> = Table extends string ? Table : { [Key in keyof Table]: Leaves<Table[Key]> }[keyof Table];
/**
 * Contains just the texts, not the groups around them, so moving an entry to another group keeps
 * the type the same, while changing a text breaks the code that passes the old one.
 */
export type PerformanceMetricSource = Leaves<typeof PERFORMANCE_METRIC_SOURCES>;
