/** The titles in the main screen's header, for tabs whose title differs from their name. */
export const mainScreen = {
  plans: 'Program',
  mealPlanner: 'Meal plan',
  appointments: 'Calendar',
  more: 'More',
};
