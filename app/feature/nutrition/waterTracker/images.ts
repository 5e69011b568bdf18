export const waterTrackerImages = {
  waterIntakeBg: require('@/assets/made/waterTracker/waterIntakeBg.png'),
  waterLevel: require('@/assets/made/waterTracker/waterLevel.png'),
};
