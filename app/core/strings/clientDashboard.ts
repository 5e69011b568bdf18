/**
 * Holds dashboard labels for nutrition, durations and groups, with abbreviated time units.
 */
export const clientDashboard = {
  nutrition: 'Nutrition',
  calories: 'Calories',
  protein: 'Protein',
  carbs: 'Carbs',
  fat: 'Fat',
  hr: 'hr',
  hrs: 'hrs',
  min: 'min',
  myGroups: 'My Groups',
};
