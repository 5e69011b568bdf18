import { createAction } from '@/core/store/action';

/**
 * Checks whether a video of this length in minutes can be streamed. The result is stored as `credit` in the slice of the
 * workouts.
 */
export const checkVideoWorkoutCredit = createAction('CHECK_VIDEO_WORKOUT_CREDIT', (videoLength: number) => ({
  payload: { videoLength },
}));
/** Records the streamed minutes. `startVideo` is true for the first minutes of a video. */
export const useVideoWorkoutCredit = createAction<{ id: number; startVideo: boolean; duration: number }>(
  'USE_VIDEO_WORKOUT_CREDIT',
);
/**
 * Opens the list of users who are doing a shared workout. With `lockLandscape`, the list stays in landscape, like the video
 * below it.
 */
export const openLiveFeedList = createAction('OPEN_LIVE_FEED_LIST', (messageID: number, lockLandscape = false) => ({
  payload: { messageID, lockLandscape },
}));
