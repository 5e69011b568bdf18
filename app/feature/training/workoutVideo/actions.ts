import { createAction } from '@/core/store/action';

/**
 * Checks whether the business has enough credit to stream a video of this length, in minutes. The result is stored in
 * `credit`, next to the loaded workouts.
 */
export const checkVideoWorkoutCredit = createAction('CHECK_VIDEO_WORKOUT_CREDIT', (videoLength: number) => ({
  payload: { videoLength },
}));
/** Reports streamed minutes, which the business pays for. `startVideo` is true for the first report of a video. */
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
