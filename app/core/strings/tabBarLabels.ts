/** The client's main tabs in the redesigned look; the classic one reads `tabbedBar`. */
export const tabBarLabels = {
  plan: 'Workouts',
  goalsAndHabits: 'Goals + Habits',
  mealPlanner: 'Meals',
};
