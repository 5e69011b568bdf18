export const goals = {
  /** By kind of goal. */
  addNew: {
    textGoal: {
      title: 'Custom Goal',
      description: 'Anything to work towards, in your own words',
    },
    weightGoal: {
      title: 'Weight Goal',
      description: 'A body weight to reach',
    },
    nutritionGoal: {
      title: 'Nutrition Goal',
      description: 'Calories and macros to eat each day',
    },
  },
  archivedCustomGoal: {
    title: 'Goal already achieved',
    content: 'The progress of an achieved goal can no longer be changed.',
  },
  dailyNutrition: {
    isEmpty: 'No meals tracked',
  },
  goalType: {
    title: 'Nutrition Goal',
    calorieOnly: 'Calories only',
    protein: 'Calories and protein',
    fullMacros: 'Calories and full macros',
  },
  macros: {
    percent: {
      error: 'The total must be 100%',
    },
  },
  /** By the meal tracker that the client uses. */
  mealTrackingType: {
    trackWithQM: {
      title: 'In this app',
      description: 'Meals are logged with the built-in meal tracker',
    },
    trackWithMFP: {
      title: 'MyFitnessPal',
      description: 'Meals are synced from MyFitnessPal',
    },
    trackWithFitbit: {
      title: 'Fitbit',
      description: 'Meals are synced from Fitbit',
    },
  },
  nutrition: {
    proteinGoal: 'Protein',
    carbsGoal: 'Carbs',
    fatGoal: 'Fat',
    carbsAndFatGoal: 'Carbs + Fat',
    /** By the meal tracker that the client uses. */
    tracking: {
      trackWithQM: 'Progress towards this goal comes from meals logged in this app.',
      trackWithMFP: 'Progress towards this goal comes from meals logged in MyFitnessPal.',
      trackWithFitbit: 'Progress towards this goal comes from meals logged in Fitbit.',
    },
  },
  titleHeader: {
    current: 'Current Goals + Habits',
    upcoming: 'Upcoming Goals + Habits',
    past: 'Past Goals + Habits',
  },
  weight: {
    title: 'Weight Goal',
    instructions: 'Set a body weight to work towards.',
    goalLabel: 'Goal weight',
    weightLabel: 'Current weight',
    weightLoading: 'Loading last weight entry...',
    addEntry: 'Add a new entry',
  },
};
