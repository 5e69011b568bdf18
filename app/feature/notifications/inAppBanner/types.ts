/** The designs of a banner. */
export const DesignType = { NoImage: 1, Thumbnail: 2, Background: 3 } as const;
export type DesignType = (typeof DesignType)[keyof typeof DesignType];

/** A business's message on its clients' home screen. It is shown only if it has a title, a message and a design. */
export type InAppBanner = {
  title?: string;
  message?: string;
  designType?: DesignType;
  buttonText?: string;
  /** The address of the banner's image. */
  fileUrl?: string;
  /** The address that a press opens. */
  customUrl?: string;
};

/** The business's banner, as it was last loaded. */
export type XolInAppBannerState = { content: InAppBanner | null; inProgress: boolean };

declare module '@/core/store/state' {
  interface RootState {
    xolInAppBanner: XolInAppBannerState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    InAppBannerWebView: { uri: string };
  }
}
