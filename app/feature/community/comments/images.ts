export const commentItemImages = { rpe: require('@/assets/made/mealPlanner/fire.png') };
