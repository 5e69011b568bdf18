/**
 * Icons for the video controls. Each `require` needs a literal path, because Metro resolves assets
 * when it bundles; a path built at runtime would not be found.
 */
export const videoWorkoutImages = {
  play: require('@/assets/made/workoutVideo/play.png'),
  pause: require('@/assets/made/workoutVideo/pause.png'),
  skipBack: require('@/assets/made/workoutVideo/skipBack.png'),
  skipAhead: require('@/assets/made/workoutVideo/skipAhead.png'),
  stop: require('@/assets/made/workoutVideo/stop.png'),
  flag: require('@/assets/made/workoutVideo/flag.png'),
  closeCaptionOff: require('@/assets/made/workoutVideo/closeCaptionOff.png'),
  closeCaptionOn: require('@/assets/made/workoutVideo/closeCaptionOn.png'),
};
