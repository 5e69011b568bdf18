declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** With `lockLandscape` the list lies over a video, and keeps clear of what is cut out of the screen's sides. */
    LiveFeedList: { messageID?: number; lockLandscape?: boolean };
  }
}

export {};
