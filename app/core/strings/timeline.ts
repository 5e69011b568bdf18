export const timeline = {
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
