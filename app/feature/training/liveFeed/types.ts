declare module '@/common/navigation/types' {
  interface ScreenParams {
    /**
     * `lockLandscape` is true if the list covers a video in landscape. The list then avoids the notches at the sides of
     * the screen.
     */
    LiveFeedList: { messageID?: number; lockLandscape?: boolean };
  }
}

export {};
