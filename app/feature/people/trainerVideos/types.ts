/**
 * One of a trainer's two videos on its way to the server: the business's welcome video, or the one on the trainer's
 * profile. The videos themselves stand in the business settings and in the profile.
 */
export type TrainerVideoState = {
  /** The server is at work on it. */
  processing: boolean;
  /** A request about it is under way. */
  inProgress?: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    welcomeVideo: TrainerVideoState;
    profileVideo: TrainerVideoState;
  }
}
