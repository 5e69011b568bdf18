export const mealTrackerStrings = {
  onlyClientsTrackMeals: 'Only clients can track meals.',
  onlyClientsManageMeals: 'Only clients can copy and delete their meals.',
  caloriesShortenText: 'Cal',
  min: 'min',
  totalCal: (calories: number) => `Total Cal ${calories}`,
  clientRecipesTab: {
    createRecipe: 'Create new recipe',
    manageRecipes: 'Manage my recipes',
  },
  barcode: {
    scan: 'Hold the barcode of the food inside the frame to scan it.',
    manualBarcode: 'Enter barcode',
    barcodePlaceholder: 'Barcode number',
    noMatchingFood: 'No matching food found.',
    title: 'Scan barcode',
    lookupFailed: 'The food could not be looked up.',
    flash: 'Flash',
    notFound: {
      addCustom: 'Add custom food',
    },
  },
  clientRecipes: {
    title: 'MY RECIPES',
    addRecipe: 'Add new recipe',
    createRecipe: 'Create recipe',
    edit: 'Edit recipe',
    delete: 'Delete recipe',
    deleteTitle: 'Delete this recipe?',
  },
  copyDayHasNoMeals: {
    title: 'No meals to copy',
    subtitle: 'There are no meals on the selected day.',
  },
  copyNotQMMeal: {
    title: 'Unable to copy meals',
    subtitle: 'Only meals that were tracked in this app can be copied.',
  },
  camera: {
    takePhoto: 'Take photo',
    openLibrary: 'Choose from library',
    skipPhoto: 'Skip photo',
  },
  createCustomMeal: {
    recipeName: 'Recipe name',
    recipeNamePlaceholder: 'Enter a name',
    recipeNameHint: 'Choose a name by which you will find this recipe again.',
    preparation: 'Preparation time',
    cooking: 'Cooking time',
    directions: 'Directions',
    directionsHint: 'Describe step by step how to make this recipe.',
    directionsPlaceholders: {
      step1: 'Wash and cut the vegetables...',
      step2: 'Heat the pan and add the oil...',
      step3: 'Cook until golden and serve...',
    },
    AddStep: 'Add step',
    addTitle: 'New Recipe',
    editTitle: 'Edit Recipe',
    servings: 'Servings',
    mealTypes: 'Meal types',
    tags: 'Tags',
    contains: 'Contains',
    ingredients: 'INGREDIENTS',
    steps: (count: number) => (count === 1 ? '1 step' : `${count} steps`),
    simpleMealsAlert: {
      title: 'Is it a simple meal?',
      subtitle: 'This recipe has more than 10 ingredients. Save it as a simple meal anyway?',
    },
    noCookingAlert: {
      title: 'Is there no cooking?',
      subtitle: 'This recipe has a cooking time. Save it as one without cooking anyway?',
    },
    imageUploadFailed: {
      title: 'Photo not confirmed',
      subtitle: 'Your recipe is saved, but maybe without its photo. Edit the recipe to add the photo again.',
    },
    errors: {
      mealNameRequired: 'Recipe name is required.',
      mealNameExist: 'You already have a recipe with this name.',
      servingSize: 'Serving size is required.',
      foods: 'Add at least 1 ingredient.',
    },
  },
  customFood: {
    customServingSizePlaceholder: 'Custom',
    customServingSizePrompt: {
      title: 'Custom serving size',
      subtitle: 'Enter the name of the serving, such as slice or bowl.',
      placeholder: 'Serving name',
    },
    keyboardPlaceholder: {
      required: 'Required',
      optional: 'Optional',
    },
    addTitle: 'Add custom food',
    editTitle: 'Edit custom food',
    foodName: 'Food name',
    editAlert: {
      title: 'Only new meals change',
      subtitle: 'Meals that are already logged keep the values they were logged with.',
      dontShowAgain: "Don't show again",
    },
    nameHint: {
      title: 'Serving size',
      subtitle: 'Enter the amount that the nutrition values on the label stand for, such as 100 g or 1 slice.',
    },
  },
  mealDetails: {
    headerTitle: 'Meal Details',
    addPhoto: 'Add photo',
    changePhoto: 'Change photo',
    textPlaceholder: 'Add a description',
    addFoodTitle: 'Add food',
    addMoreFood: 'Add more food',
    /** Shown directly after the serving, so it begins with a separator. */
    brandValue: (brand?: string) => (brand ? `, ${brand}` : ''),
    cancelDialog: {
      title: 'Discard this meal?',
      subtitle: 'Your meal has not been logged yet.',
    },
    feedbackBanner: {
      title: 'meal tracking',
    },
  },
  mealFilters: {
    title: 'Filter',
    clear: 'Clear all',
    groups: {
      mealTypes: 'Meal type',
      prepTime: 'Preparation time',
      dietaryPreference: 'Dietary preference',
      excludes: 'Exclude',
      tags: 'Tags',
      sides: 'Side dishes',
    },
    fitGoalSwitch: {
      title: 'Meals that fit nutrition goal',
      subtitle: 'Only show meals that match the daily calories and macros of the nutrition goal.',
    },
  },
  mealFood: {
    pickerHeader: {
      calories: 'Cal',
      amount: (amount: number) => (amount === 1 ? 'food selected' : 'foods selected'),
    },
    searchPlaceholder: 'Search for food',
    scanBarcode: 'Scan a barcode',
    noFoods: {
      recentFood: { title: 'No recent foods yet', text: 'Foods of the meals that you log will appear here.' },
      favoriteFood: { title: 'No favorite foods yet', text: 'Open a food and tap the heart to find it here.' },
      customFood: { title: 'No custom foods yet', text: 'Add foods with the values on their label.' },
    },
    deleteCustomFood: (food: string) => `Delete ${food}?`,
  },
  mealFoodDetails: {
    caloriesMacros: 'Calories & macros',
    microNutrients: 'Other nutrients',
    numberOfServings: 'Number of servings',
    servingSizeTitle: 'Serving size',
    cannotChangeServing: 'Only clients can change the servings of their meals.',
    addToFavorites: 'Add to favorites',
    removeFromFavorites: 'Remove from favorites',
  },
  mealPhotoUploadFailed: {
    title: 'Meal photo not confirmed',
    subtitle: 'Please check your internet connection and try again.',
  },
  mealTabs: {
    cameraTabLabel: 'Camera',
    pastMealsTabLabel: 'Past Meals',
    discoverTabLabel: 'Discover',
    favoritesHeaderTitle: 'Favorites',
    recipesHeaderTitle: 'My Recipes',
    manageFavorites: 'Manage my favorites',
    cameraPermission: {
      subtitleIOS: (appName: string) =>
        `To take photos of your meals, go to Settings > ${appName} and turn on the camera.`,
      subtitleAndroid: (appName: string) =>
        `To take photos of your meals, go to Settings > Apps > ${appName} > Permissions and allow the camera.`,
    },
    cannotLogMealsAlert: {
      title: 'Too many meals selected',
      subtitle: (maxMeals: number, maxDays: number) =>
        `You can log up to ${maxMeals} meals on up to ${maxDays} days at once.`,
    },
    servingLabel: (amount: number) => (amount > 1 ? 'servings' : 'serving'),
  },
  mealsList: {
    cannotCopy: 'Only meals that were tracked in this app can be copied.',
    cannotManageQMMeal: {
      title: 'Unable to edit meals',
      subtitle: (sourceName: string) =>
        `The meal tracker is set to “${sourceName}”. Change it to this app to add and edit meals here.`,
    },
    deleteNutritionDialog: {
      title: 'Delete all meals?',
      subtitle: 'All meals of this day will be deleted. This cannot be undone.',
      titleSingle: 'Delete this meal?',
      subtitleSingle: 'This cannot be undone.',
    },
    description: {
      addDescriptionTitle: 'Add description',
      editDescriptionTitle: 'Edit description',
    },
    addMeal: 'Add meal',
    dayOptions: 'Options of this day',
    photosOfDay: 'Photos of this day',
    photoOf: (meal: string) => `Photo of ${meal}`,
    nextPhoto: 'Next photo',
    previousPhoto: 'Previous photo',
    nothingLogged: {
      title: 'No meals yet',
      client: 'Log what you eat to see how this day adds up.',
      trainer: 'Nothing was logged on this day.',
    },
  },
  mealMenu: {
    optionsOf: (meal: string) => `Options of ${meal}`,
    copy: 'Copy to another day',
    changeType: 'Change meal type',
    changeTime: 'Change time',
    takePhoto: 'Take a photo',
    retakePhoto: 'Retake photo',
    saveToFavorites: 'Save to favorites',
    delete: 'Delete meal',
  },
  mfpDetails: {
    clientHint: 'Open the MyFitnessPal app to see the details of your meals.',
    trainerHint: {
      linkContent: 'Open the food diary',
      textContent: ' on MyFitnessPal to see the details of these meals.',
    },
  },
  mfpHideBanner: {
    title: 'Hide this banner?',
    subtitle: 'You can always connect MyFitnessPal in More > Connect Apps and Devices.',
    trainerSubtitle: 'Your client can always connect MyFitnessPal in More > Connect Apps and Devices.',
    hide: 'Hide',
    showMeLater: 'Show me later',
  },
  mfpReauthBanner: {
    title: 'MyFitnessPal is no longer connected. Reconnect to keep your meals in sync.',
    button: 'Reconnect',
  },
  mfpUpsellBanner: {
    title: 'Get more out of your food diary with MyFitnessPal Premium.',
    button: 'See the offer',
  },
  mfpUpsellNotEligible: {
    title: 'Offer not available',
    subtitle: 'This MyFitnessPal offer is not available for your account or in your location.',
  },
  missingFoodBanner: {
    textBeforeLink: 'Missing a food? ',
    linkText: 'Let us know',
    textAfterLink: ' and we will add it.',
  },
  /** The question before new meals replace those that come from a partner app. */
  partnerConflict: {
    title: 'Replace meals from another app?',
    subtitle: (days: string) =>
      `Your meals of ${days} come from another food diary. What you log here would take their place.`,
    othersLogged: 'Your other meals have been logged.',
  },
  moreMenu: {
    select: 'Select an option',
    copyFromYesterday: 'Copy from yesterday',
    copyFromDay: 'Copy from another day',
    copyToDay: 'Copy to another day',
    deleteDay: 'Delete all meals',
  },
  nutrientsProgressBar: {
    caloriesShortenText: 'Cal',
    caloriesText: (calories: number) => (Math.round(calories) === 1 ? 'Calorie' : 'Calories'),
  },
  overMaxCaloriesAlert: {
    title: (maxCalories: number) => `A meal can't have more than ${maxCalories} calories`,
    subtitle: 'Please remove some foods or choose smaller servings.',
  },
  saveMeal: {
    addPromptTitle: 'Save meal',
    promptMessage: 'Name this meal to find it again in your favorites.',
    nameConflictTitle: 'Name already in use',
    nameConflictMessage: 'You already saved a meal with this name. Please enter a different name.',
  },
  savedMealEdit: {
    namePrompt: {
      title: 'Rename meal',
      subtitle: 'Enter a new name for this meal.',
      placeholder: 'Meal name',
    },
  },
  savedMeals: {
    title: 'FAVORITE MEALS',
    menuTitle: 'Favorite meals',
    /** Why a meal can't be edited, by the creator of the meal. */
    cannotEdit: {
      system: 'This recipe comes from the library and can’t be edited.',
      group: 'This recipe comes from your trainer and can’t be edited.',
      client: 'This is one of your recipes. Edit it under “My Recipes”.',
    },
    searchPlaceholder: 'Search',
    searchForMealsPlaceholder: 'Search for meals',
    rename: 'Rename meal',
    remove: 'Remove from favorites',
  },
  servingPicker: {
    title: 'Select serving',
    lastColumnTitle: 'servings',
    modalSelectTitle: {
      integer: 'Select whole number',
      decimal: 'Select fraction',
    },
  },
  usdaTooltip: {
    title: 'Verified food',
    subtitle: 'The nutrition values of this food come from the food database of the U.S. Department of Agriculture.',
  },
};
