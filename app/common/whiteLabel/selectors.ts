import * as Group from '@/common/group/selectors';
import { BRANDING_ASSETS, type BrandingAssetName, whiteLabelStatus, whiteLabelType } from '@/common/whiteLabel/types';
import { appConstants } from '@/core/server/constants';
import type { RootState } from '@/core/store/state';
import { build } from '@/platform/build/build';
import { system } from '@/platform/system/system';

/*
 * Selectors that say which edition of the app this is, and whether the current user's business has an app of its own.
 * Import them as `WhiteLabel`.
 */

export { BRANDING_ASSETS, whiteLabelType };

// This app's edition

const { DEV_NORMAL, PELK_NORMAL, PELK_ENTERPRISE, PELK_STUDIO } = whiteLabelType;
const edition: string = appConstants.whiteLabelAppType;

/** True if the app always has its own theme, whichever business the user belongs to. */
export const isCustomThemedApp = [DEV_NORMAL, PELK_ENTERPRISE, PELK_STUDIO].some((type) => type === edition);
/** True if the app is made for a single business. */
export const isStandaloneApp = [PELK_NORMAL, PELK_ENTERPRISE, PELK_STUDIO].some((type) => type === edition);
export const appCode = () => system.bundleId;
export const appName = () => system.appName;

/** Returns the theme from the build settings, which only older editions of the app have. */
export const getCustomThemeJson = (): Record<string, unknown> => {
  if (!isCustomThemedApp || !build.themeJSON) return {};
  try {
    return JSON.parse(build.themeJSON);
  } catch {
    console.warn('Failed parsing THEME_JSON');
    return {};
  }
};

// The business's own app

const whiteLabel = (state: RootState) => Group.settings(state)?.addons?.whiteLabel;
const assets = (state: RootState) => whiteLabel(state)?.assets;

const { PUBLISHED, PENDING, RECEIVED_ARTIFACTS, SUBMITTED, PENDING_PUBLISH } = whiteLabelStatus;
const PURCHASED: unknown[] = [PENDING, RECEIVED_ARTIFACTS, SUBMITTED, PENDING_PUBLISH, PUBLISHED];

export const isPublished = (state: RootState) => whiteLabel(state)?.status === PUBLISHED;
export const isPurchasedPek = (state: RootState) => PURCHASED.includes(whiteLabel(state)?.status);
/** True if the business has an app of its own, but this is the common app for all businesses. */
export const isPublishedPelkNomral = (state: RootState) => !isStandaloneApp && isPublished(state);
export const getGroupName = (state: RootState) => whiteLabel(state)?.name ?? '';
export const appType = (state: RootState) => whiteLabel(state)?.appType ?? 'default';

export const iconID = (state: RootState) => assets(state)?.icon?.id;
export const tallLogoID = (state: RootState) => assets(state)?.tallLogo?.id;
export const splashScreenID = (state: RootState) => assets(state)?.splashScreen?.id;
export const topBarLogoID = (state: RootState) => assets(state)?.topBarLogo?.id;
export const getUrl = (asset?: { url?: string }) => asset?.url ?? '';
/** The key of an image in the image cache. Each version has a key of its own. */
export const getBrandingKey = (name: BrandingAssetName, id: number, version?: number | null) =>
  `branding-${name}-${id}-v${version ?? 0}`;

declare module '@/core/store/state' {
  interface Services {
    WhiteLabel: typeof import('@/common/whiteLabel/selectors');
  }
}
