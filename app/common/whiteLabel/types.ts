import type { Observable } from 'rxjs';

/** The editions of the app: the common one for all businesses, or one for a single business. */
export const whiteLabelType = {
  NORMAL: 'NORMAL',
  DEV_NORMAL: 'DEV_NORMAL',
  PELK_NORMAL: 'PELK_NORMAL',
  PELK_ENTERPRISE: 'PELK_ENTERPRISE',
  PELK_STUDIO: 'PELK_STUDIO',
} as const;
export type whiteLabelType = (typeof whiteLabelType)[keyof typeof whiteLabelType];

/** The states of a business's own app, until it is published. */
export const whiteLabelStatus = {
  PUBLISHED: 'published',
  PENDING: 'pending',
  RECEIVED_ARTIFACTS: 'receivedArtifacts',
  SUBMITTED: 'submitted',
  PENDING_PUBLISH: 'pendingPublish',
  DEACTIVATED: 'deactivated',
} as const;

/** The images of a business's branding. */
export const BRANDING_ASSETS = {
  ICON: 'icon',
  TALL_LOGO: 'tallLogo',
  SPLASH: 'splash',
  TOP_BAR_LOGO: 'topBarLogo',
} as const;
export type BrandingAssetName = (typeof BRANDING_ASSETS)[keyof typeof BRANDING_ASSETS];

/**
 * The branding of the current user's business. It is updated whenever the business's settings are loaded. It is persisted, so
 * that the theme is right from the start, before the settings have been loaded again.
 */
export type BrandingSettings = {
  /** True if the business's own app is published. */
  isAppCustom: boolean;
  hasLogo: boolean;
  groupLogoUri: string | null;
  splashBackground: string;
  groupName: string;
  topBarColor: string | null;
  /** The version of the images in the image cache. */
  assetsVersion: number | null;
};

/** The functions of the image cache that the branding needs. */
export interface ImageCache {
  /** Fetches a file from the server's file storage and emits its local address. With `path`, stores it there. */
  getS3: (id: number, key: string, path?: string) => Observable<string>;
  /** Removes an image. Does nothing if it isn't in the cache. */
  invalidate: (entry: { uri: string; path?: string }) => Promise<void>;
  exists: (path: string) => Promise<boolean>;
}

declare module '@/core/store/state' {
  interface RootState {
    brandingSettings: BrandingSettings;
  }
  interface Services {
    ImageCache: ImageCache;
  }
}
