import { BRANDING_ASSETS, type ImageCache } from '@/common/whiteLabel/types';
import { cachePath } from '@/platform/files/files';

/*
 * The business's splash image and tall logo have fixed paths, so that the next start of the app can show them at once. The file
 * names are the SHA-1 hashes of the images' keys in the image cache.
 */
export const SPLASH_PATH = `${cachePath}/photos/326d177fc0fd78f79f4fbbf7f3d30fe1ab420c0c.jpg`;
export const TALL_LOGO_PATH = `${cachePath}/photos/0bfce0acb858d548ab9336a1e77c66bedc3e6ce5.jpg`;

export const createBrandingImageCache = (imageCache: ImageCache) => ({
  SPLASH_PATH,
  TALL_LOGO_PATH,
  invalidateSplashImages: () =>
    Promise.all([
      imageCache.invalidate({ uri: BRANDING_ASSETS.TALL_LOGO, path: TALL_LOGO_PATH }),
      imageCache.invalidate({ uri: BRANDING_ASSETS.SPLASH, path: SPLASH_PATH }),
    ]),
  /** Resolves with two booleans: whether the tall logo exists, and whether the splash image exists. */
  doSplashImagesExist: () => Promise.all([imageCache.exists(TALL_LOGO_PATH), imageCache.exists(SPLASH_PATH)]),
});

declare module '@/core/store/state' {
  interface Services {
    PEKSplashModule: ReturnType<typeof createBrandingImageCache>;
  }
}
