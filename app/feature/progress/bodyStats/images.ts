export const bodyStatsImages = {
  bodyStatsScheduled: require('@/assets/made/bodyStats/scheduled.png'),
  handIcon: require('@/assets/made/bodyStats/hand.png'),
};
