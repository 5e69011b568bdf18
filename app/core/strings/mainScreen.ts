/** What the header of the main screens says above the tabs whose names don't say it. */
export const mainScreen = {
  plans: 'Program',
  mealPlanner: 'Meal plan',
  appointments: 'Calendar',
  more: 'More',
};
