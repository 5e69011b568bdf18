import { createAction } from '@/core/store/action';

/** Asks whether a video of so many minutes may be streamed. The answer is the `credit` of the workouts' slice. */
export const checkVideoWorkoutCredit = createAction('CHECK_VIDEO_WORKOUT_CREDIT', (videoLength: number) => ({
  payload: { videoLength },
}));
/** Records minutes that were streamed. `startVideo` is for the first of a video. */
export const useVideoWorkoutCredit = createAction<{ id: number; startVideo: boolean; duration: number }>(
  'USE_VIDEO_WORKOUT_CREDIT',
);
/** Shows who does a workout that was shared in a group. Opened over a video, the list lies on its side like that. */
export const openLiveFeedList = createAction('OPEN_LIVE_FEED_LIST', (messageID: number, lockLandscape = false) => ({
  payload: { messageID, lockLandscape },
}));
