export const liveFeedImages = {
  /** Shown to clients if nobody has started the workout yet. */
  first: require('@/assets/made/liveFeed/first.png'),
  finished: require('@/assets/made/liveFeed/finished.png'),
};
