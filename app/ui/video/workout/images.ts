/**
 * Bundles the picture that stands for a queued workout video.
 */
export const workoutVideoImages = { queued: require('@/assets/made/workoutVideo/queued.png') };
