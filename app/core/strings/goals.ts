export const goals = {
  alreadySet: 'There is one already. Change it in the list of goals.',
  /** The texts for adding a goal, by the type of the goal. */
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
    habitGoal: {
      title: 'Habit',
      description: 'Something small to practice day after day',
    },
  },
  addTitle: 'Add New',
  allTitle: 'My Goals',
  allTitleOf: (name: string) => (name ? `${name}'s Goals` : 'Goals'),
  archivedCustomGoal: {
    title: 'Goal already achieved',
    content: 'The progress of an achieved goal can no longer be changed.',
  },
  custom: {
    title: 'Custom Goal',
    instructions: 'Write down what to achieve. You set the progress by hand.',
    placeholder: 'Run 5 km without a break',
    label: 'Goal',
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
    percentMode: '%',
    gramsMode: 'Grams',
    total: (percent: number) => `Total: ${percent}%`,
    calories: (calories: number) => `${calories} calories`,
    percent: {
      error: 'The total must be 100%',
    },
  },
  /** The apps in which a client can log meals: this app or a partner's. */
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
    title: 'Nutrition Goal',
    calories: 'Calories per day',
    goalType: 'Goal type',
    macros: 'Macros',
    deviation: 'Allowed deviation',
    deviationHint: 'By how much each target may be missed in a day for the goal to count as hit.',
    lockedByMealPlan: 'The calories and macros follow the meal plan. Change them there.',
    proteinGoal: 'Protein',
    carbsGoal: 'Carbs',
    fatGoal: 'Fat',
    carbsAndFatGoal: 'Carbs + Fat',
    /** Says from which app the meals for a nutrition goal come. */
    tracking: {
      trackWithQM: 'Progress towards this goal comes from meals logged in this app.',
      trackWithMFP: 'Progress towards this goal comes from meals logged in MyFitnessPal.',
      trackWithFitbit: 'Progress towards this goal comes from meals logged in Fitbit.',
    },
  },
  /** The titles of goals in a list. */
  tile: {
    calories: (calories: number) => `Eat ${calories} Calories per day`,
    macroSplit: ', with the following macro split',
    protein: (grams: number) => `, with at least ${grams}g of protein`,
    weight: (weight: number, unit: string) => `Reach a body weight of ${weight} ${unit}`,
  },
  achieved: (stamp: string, isDate: boolean) => `${isDate ? 'Achieved on' : 'Achieved'} ${stamp}`,
  menu: {
    updateProgress: 'Update progress',
    update: 'Update',
    logWeight: 'Log body weight',
    changeMealPlanGoal: 'Change calories and macros',
  },
  fitness: { title: 'Fitness Goal' },
  sections: { goals: 'Goals', habits: 'Habits', achieved: 'Achieved' },
  noneSet: { goals: 'No goals set yet', habits: 'No habits yet' },
  /** A nutrition goal in one line, for lists of clients. */
  shortNutrition: {
    calorieOnly: (calories: number) => `Eat ${calories} calories`,
    protein: (calories: number, grams: number) => `Eat ${calories} cals + ${grams}g protein`,
    fullMacros: (calories: number) => `Eat ${calories} cals + full macros`,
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
    lastEntry: (weight: string, date: string) => `Last weight entry was ${weight} ${date}`,
    incomplete: 'Please check that all fields have correct entries',
  },
};
