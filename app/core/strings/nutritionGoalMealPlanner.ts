export const nutritionGoalMealPlanner = {
  nutritionGoal: {
    form: {
      dailyNutritionHeader: 'Daily nutrition',
      mealTrackingHeader: 'Meal tracking',
      fields: {
        caloriesPerDay: 'Calories per day',
        mealsPerDay: 'Meals per day',
        macroSplit: 'Macro split',
        track: 'Track meals with',
      },
      changingGoalHintStart: 'Changing this goal will also change the ',
      smartPlanLink: 'smart meal plan',
      changingGoalHintFinish: '.',
      changingGoalToolTip:
        'This goal belongs to a smart meal plan. When the goal changes, a new meal plan that fits it will be created.',
    },
  },
};
