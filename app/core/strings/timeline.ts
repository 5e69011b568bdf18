/**
 * Holds the texts of a list that shows a trainer what clients do. `empty` suits a filter without
 * results, `noClients` a trainer who has no clients yet.
 */
export const timeline = {
  title: 'Activity',
  filters: 'Filters',
  empty: { title: 'Nothing here yet', text: 'What your clients do appears here. A wider filter may show more.' },
  noClients: { title: 'No clients yet', text: 'Once you have clients, you read here what they do.' },
  filterCategory: {
    all: 'All',
    workouts: 'Workouts',
    cardios: 'Cardio',
    habits: 'Habits',
    goalHit: 'Goals Hit',
    bodyStats: 'Body Stats',
    progressPhotos: 'Progress Photos',
    payments: 'Payments',
    nutrition: 'Nutrition',
    forms: 'Check-In Forms',
    otherEvents: 'Other Events',
  },
};
