export const mealTrackerSettings = {
  onlyOneSource: 'You can only select 1 meal tracker as the source for your meals. Other sources will stop syncing.',
  headerTitle: 'Meal Tracker',
  workflow: 'Workflow',
};
