export const goalTileImages = {
  options: require('@/assets/made/goalTiles/ic_options.png'),
  longestStreak: require('@/assets/made/goalTiles/longestStreak.png'),
};
