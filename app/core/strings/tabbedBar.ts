/**
 * Holds the fixed labels of the classic tabs and profile sections.
 */
export const tabbedBar = {
  home: 'Home',
  plan: 'Plan',
  goalsAndHabits: 'Goals',
  mealPlanner: 'Meals',
  profile: 'Profile',
  profileSummary: 'Summary',
  profileDetails: 'Details',
};
