/**
 * The progress of one of a trainer's two videos: the business's welcome video, or the video on the trainer's profile. The
 * videos themselves are in the business settings and in the profile.
 */
export type TrainerVideoState = {
  /** True while the server is processing the video. */
  processing: boolean;
  /** True while a request for the video is pending. */
  inProgress?: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    welcomeVideo: TrainerVideoState;
    profileVideo: TrainerVideoState;
  }
}
