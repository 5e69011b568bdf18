export const dailyScreenImages = { longestStreak: require('@/assets/made/dailyScreen/longestStreak.png') };
