declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** With `lockLandscape`, the list covers a video in landscape, and avoids notches at the sides of the screen. */
    LiveFeedList: { messageID?: number; lockLandscape?: boolean };
  }
}

export {};
