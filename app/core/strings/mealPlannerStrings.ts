const servings = (amount: number) => `${amount} ${amount > 1 ? 'servings' : 'serving'}`;

export const mealPlannerStrings = {
  ateThis: {
    today: 'Ate this today',
    anotherDay: 'Ate this on another day',
  },
  banners: {
    pdf: {
      text: 'Do you have a meal plan as a PDF? Upload it for your client.',
      button: 'Upload PDF',
    },
    start: {
      text: 'Have a meal plan with recipes made for the nutrition goal of your client.',
      button: 'Create meal plan',
    },
    switch: {
      text: 'Switch to the meal planner: recipes that fit the nutrition goal, and a grocery list.',
      button: 'Switch',
    },
  },
  calorieTotal: {
    total: (calories: number) => `${calories} Cal - Total Calories per day`,
    difference: (calories: number, difference: number, isOver: boolean) =>
      `${calories} Cal - ${difference} Cal ${isOver ? 'over' : 'under'} the daily goal`,
  },
  calendar: {
    title: 'Which day?',
    logMeal: 'Log meal',
  },
  clientRegenerateAlert: {
    title: 'Create a new meal plan?',
    subtitle: 'Your current meal plan will be replaced.',
    button: 'Create',
  },
  createMealPlan: {
    unselectedValue: 'None',
    form: {
      title: 'Create Meal Plan',
      clientTitle: 'My Meal Plan',
      settings: 'Meal plan settings',
      fields: {
        caloriesPerDay: 'Calories per day',
        mealsPerDay: 'Meals per day',
        macroSplit: 'Macro split',
        dietaryPreference: 'Dietary preference',
        exclude: 'Exclude',
        numberOfSampleDays: 'Number of sample days',
      },
      hintWithGoal: 'The calories and macros of the meal plan will be the nutrition goal.',
      hintWithNoGoal: (dailyCalories: number) =>
        `The estimated energy use is ${Math.round(dailyCalories)} calories per day. Choose less to lose weight or more to gain weight.`,
      hintNoTdee: 'Fill in age, height, weight and activity level to see how many calories are used per day.',
      hintNonBinary: 'The daily energy use can only be estimated for a male or a female body. ',
      readMore: 'Read more',
    },
    goalCreation: {
      title: 'Nutrition goal will be created',
      subtitle: 'The calories and macros of this meal plan will be set as the nutrition goal.',
    },
    replace: {
      title: 'Replace nutrition goal?',
      subtitle: 'The calories and macros of this meal plan are different from the current nutrition goal.',
    },
    impossible: {
      title: 'No meal plan fits these settings',
      subtitle: 'Exclude fewer foods, or choose other calories.',
    },
    cancelAlert: {
      title: (isNewPlan: boolean) => (isNewPlan ? 'Abort creating the meal plan?' : 'Abort changing the meal plan?'),
      subtitle: "Your selections won't be saved.",
    },
  },
  dayTab: (day: number) => `DAY ${day}`,
  disclaimer: {
    pages: [
      {
        title: 'Use your meal plan as a guide how to hit your daily nutrition goal',
        description:
          'The meal plan contains sample days of recipes ideas so you can stay within your caloric and macro-nutrient goals.',
        button: 'NEXT',
      },
      {
        title: 'Swap meals and discover new recipes',
        description:
          'Each meal’s caloric range is roughly the same. Feel free to repeat your favourite breakfast multiple mornings. Or swap out a dinner by discovering new recipes.',
        button: 'NEXT',
      },
      {
        title: 'Avoid any food sensitivities you have',
        description:
          ' If any meals contain foods you might be sensitive to, please filter them out and avoid those ingredients or just swap out that meal.',
        button: 'AGREE AND START',
      },
    ],
    termsBefore: 'By clicking button below, you agree to the',
    termsLink: ' Terms of Service',
    termsAfter: '.',
  },
  duration: (hours: number, minutes: number) =>
    [hours && `${hours} h`, (minutes || !hours) && `${minutes} min`].filter(Boolean).join(' '),
  feedbackBanner: {
    title: 'the meal planner',
  },
  groceryList: {
    header: {
      title: 'Grocery List',
      generate: 'Generate',
    },
    filters: {
      title: 'Sort Grocery List',
      sort: {
        title: 'Sort by',
        byName: 'Name',
        byCategory: 'Category',
      },
    },
    cancelGeneratingListAlert: {
      title: 'Leave without a grocery list?',
      subtitle: "Your selections won't be saved.",
    },
    groceryListSettings: {
      numOfPeople: 'Number of people',
      numOfPeopleDesc: 'The amounts of all ingredients will be multiplied by the number of people.',
      singlePersonLabel: '1 person',
      selectDaysOrMeals: 'Select days or meals',
      chooseDaysOrMeals: 'Only the ingredients of the selected meals will be on the grocery list.',
      generateAlert: {
        title: 'No meals selected',
        subtitle: 'Select at least 1 meal to generate a grocery list.',
      },
      mealServings: servings,
    },
    groceryShoppingList: {
      myGroceryList: 'My grocery list',
      uncheckAll: 'Uncheck all',
      uncheckAllTitle: 'Uncheck everything on this list?',
      specialMealsText: 'Recipes with their own list of ingredients',
      specialMealsHint: {
        title: 'Recipes with their own list',
        subtitle: 'The ingredients of these recipes are shown as they were written and are not part of the list below.',
      },
      recipeMakes: (amount: number) => `Recipe makes ${servings(amount)}`,
      servingsToBuy: (amount: number) => `Buy ingredients for ${servings(amount)}`,
      madeFor: (date: string, people: string) => `Made on ${date} for ${people}`,
      people: (count: number) => (count === 1 ? '1 person' : `${count} people`),
      mealsChanged: 'Meals of the plan have changed since then.',
      newList: 'New grocery list',
      newListAlert: {
        title: 'Make a new grocery list?',
        subtitle: 'This list and what is checked on it will be deleted.',
      },
    },
  },
  file: {
    view: 'View',
    empty: (clientName: string) =>
      `Let’s start populating ${clientName ? `${clientName}’s` : 'the'} account with content.`,
  },
  menu: {
    label: 'Meal plan options',
    create: 'Create meal plan',
    regenerate: 'Create new meal plan',
    changeGoal: 'Change nutrition goal',
    uploadPDF: 'Upload PDF',
    replacePDF: 'Replace PDF',
    delete: 'Delete meal plan',
    deleteTitle: 'Delete this meal plan?',
    deleteText: 'Its days, recipes and swapped meals will be gone.',
  },
  mealTypes: {
    breakfast: 'Breakfast',
    lunch: 'Lunch',
    dinner: 'Dinner',
    snacks: 'Snack',
  },
  notQmTrackPreferenceAlert: {
    title: 'Meals aren’t tracked here',
    subtitle: (sourceName: string) =>
      `Your meal tracker is set to “${sourceName}”. Change it to this app to log your meals here.`,
    settingsOption: 'Change meal tracker',
    goToAppOption: (sourceShortName: string) => `Continue with ${sourceShortName}`,
    noTrackingOption: 'Continue without tracking',
  },
  /** The options for meal plans and recipes. */
  options: {
    calories: (calories: number) => `${calories} calories`,
    meals: (count: number) => `${count} meals`,
    days: (count: number) => `${count} day${count === 1 ? '' : 's'}`,
    macroSplit: {
      balanced: 'Balanced',
      lowCarb: 'Low carb',
      lowFat: 'Low fat',
      highProtein: 'High protein',
    },
    macroSplitExtended: (name: string, carbs: number, protein: number, fat: number) =>
      `${name} (${carbs}% carbs, ${protein}% protein, ${fat}% fat)`,
    dietaryPreference: {
      noPreferences: 'No preferences',
      pescatarian: 'Pescatarian',
      vegetarian: 'Vegetarian',
      vegan: 'Vegan',
      paleo: 'Paleo',
    },
    exclude: {
      meat: 'Meat',
      pork: 'Pork',
      fish: 'Fish',
      shellfish: 'Shellfish',
      dairy: 'Dairy',
      eggs: 'Eggs',
      gluten: 'Gluten',
      soy: 'Soy',
      peanuts: 'Peanuts',
      treeNuts: 'Tree nuts',
    },
    tags: {
      simpleMeals: 'Simple meals',
      noCooking: 'No cooking',
      mealPrep: 'Good for meal prep',
      highFiber: 'High fiber',
      paleo: 'Paleo',
    },
    prepTime: (minutes: number) => `Up to ${minutes} min`,
    sides: {
      salad: 'Salad',
      vegetables: 'Vegetables',
      soup: 'Soup',
      bread: 'Bread',
      fruit: 'Fruit',
    },
  },
  recipe: {
    title: 'Recipe',
    preparation: 'Preparation',
    cooking: 'Cooking',
    preparationTime: 'Total time',
    noTime: 'None',
    noMealPrep: 'No meal prep',
    mealPrepNotSet: 'Not set',
    recommended: 'Recommended',
    originalRecipe: 'Original recipe',
    servingUnit: servings,
    /** The user's own portion, shown next to the number of servings to cook. */
    eaten: (amount: string) => `You eat ${amount}`,
    warningStart: 'Contains',
    ingredients: 'Ingredients',
    directions: 'Directions',
    grams: (amount: number) => `${amount} g`,
  },
  swapMeal: {
    title: 'Swap Meal',
    swapButtonOf: (mealName: string) => `Swap ${mealName}`,
    recipeTabText: {
      system: 'Meal Library',
      client: 'My Recipes',
    },
    recipeTabTextOf: (firstName: string) => `${firstName}’s Recipes`,
    searchPlaceholder: 'Search for meals',
    notificationSwitch: 'Notify client',
    notificationHint: 'Clients are told when a meal of their plan is swapped. Turn this off to swap meals quietly.',
    mealsDontFitGoal: 'Some of these meals may not fit the nutrition goal.',
    noMealPrep: 'No meal prep',
    swapButton: 'Swap',
    clientRecipesNullScreen: {
      title: (firstName: string) => `${firstName} has no recipes yet`,
      text: (firstName: string) => `Recipes that ${firstName} creates will be shown here.`,
    },
  },
  uploadPDF: {
    title: 'Uploading meal plan...',
    editTitle: 'Name this meal plan',
    replacesOld: 'It takes the place of the current meal plan.',
    titlePlaceholder: 'Meal plan name',
    uploadFailed: 'Meal plan not confirmed',
    tryAgain: 'Please check your internet connection and try again.',
    replaceTitle: 'Replace the new meal plan?',
    replaceText: (clientName: string, name: string) =>
      `${clientName} has been given another meal plan since you chose "${name}".`,
    replace: 'Replace',
  },
};
