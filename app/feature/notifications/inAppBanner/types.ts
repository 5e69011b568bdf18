/** How a banner looks. */
export const DesignType = { NoImage: 1, Thumbnail: 2, Background: 3 } as const;
export type DesignType = (typeof DesignType)[keyof typeof DesignType];

/** What a business has to tell on its clients' home. Without a title, a message or a design it isn't shown. */
export type InAppBanner = {
  title?: string;
  message?: string;
  designType?: DesignType;
  buttonText?: string;
  /** The address of its picture. */
  fileUrl?: string;
  /** Where it leads. */
  customUrl?: string;
};

/** The banner that the business shows at present, as it was last loaded. */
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
