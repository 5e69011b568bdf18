import type { Observable } from 'rxjs';

/** The editions that the app is built as: the maker's own, or one of a single business. */
export const whiteLabelType = {
  NORMAL: 'NORMAL',
  DEV_NORMAL: 'DEV_NORMAL',
  PELK_NORMAL: 'PELK_NORMAL',
  PELK_ENTERPRISE: 'PELK_ENTERPRISE',
  PELK_STUDIO: 'PELK_STUDIO',
} as const;
export type whiteLabelType = (typeof whiteLabelType)[keyof typeof whiteLabelType];

/** How far a business's own app has come. */
export const whiteLabelStatus = {
  PUBLISHED: 'published',
  PENDING: 'pending',
  RECEIVED_ARTIFACTS: 'receivedArtifacts',
  SUBMITTED: 'submitted',
  PENDING_PUBLISH: 'pendingPublish',
  DEACTIVATED: 'deactivated',
} as const;

/** The pictures of a business's branding. */
export const BRANDING_ASSETS = {
  ICON: 'icon',
  TALL_LOGO: 'tallLogo',
  SPLASH: 'splash',
  TOP_BAR_LOGO: 'topBarLogo',
} as const;
export type BrandingAssetName = (typeof BRANDING_ASSETS)[keyof typeof BRANDING_ASSETS];

/**
 * How the signed-in user's business looks, copied out of its settings document whenever that was loaded. The theme reads it
 * from the first moment of the next start on, before the document is there again.
 */
export type BrandingSettings = {
  /** The business's own app is published. */
  isAppCustom: boolean;
  hasLogo: boolean;
  groupLogoUri: string | null;
  splashBackground: string;
  groupName: string;
  topBarColor: string | null;
  /** The version of the pictures that lie in the image cache. */
  assetsVersion: number | null;
};

/** What the branding needs of the cache of pictures. */
export interface ImageCache {
  /** Fetches a file of the server's file store, and gives its local address. It is written to `path` when one is given. */
  getS3: (id: number, key: string, path?: string) => Observable<string>;
  /** Drops an entry. One that isn't there counts as dropped. */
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
