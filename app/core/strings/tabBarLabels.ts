/** The client's main tabs in the redesigned look. The classic look uses `tabbedBar`. */
export const tabBarLabels = {
  plan: 'Workouts',
  goalsAndHabits: 'Goals + Habits',
  mealPlanner: 'Meals',
};
