export const liveFeedImages = {
  /** For whoever could be the first. */
  first: require('@/assets/made/liveFeed/first.png'),
  finished: require('@/assets/made/liveFeed/finished.png'),
};
