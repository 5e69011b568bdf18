/*
 * Copies the business's branding into the app's state and then fetches its images.
 * `updateBranding` saves the texts and colours and emits `updateBrandingAssets`, which starts the
 * second epic. That one compares the version in the settings with the one in `brandingSettings` to
 * decide whether the splash images must be deleted before they are fetched.
 */
import { concat, defer, EMPTY, ignoreElements, merge, mergeMap, of } from 'rxjs';
import { saveBrandingSettings, updateBranding, updateBrandingAssets } from '@/common/whiteLabel/actions';
import { initialState } from '@/common/whiteLabel/reducer';
import { BRANDING_ASSETS, type BrandingAssetName } from '@/common/whiteLabel/types';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';

const { ICON, TALL_LOGO, SPLASH, TOP_BAR_LOGO } = BRANDING_ASSETS;

export const updateBrandingEpic: Epic = (actions, { getState }, { Group, WhiteLabel }) =>
  actions.pipe(
    ofType(updateBranding),
    mergeMap(() => {
      const document = Group.settings(getState());
      // Without settings nothing is emitted, so the branding saved earlier stays as it is.
      if (!document) return EMPTY;
      const { hasLogo = false, logoUrl = null, groupName = '', themes } = document;
      const branding = saveBrandingSettings({
        isAppCustom: WhiteLabel.isPublished(getState()),
        hasLogo,
        groupLogoUri: logoUrl,
        groupName,
        splashBackground: themes?.splashBackground ?? initialState.splashBackground,
        topBarColor: themes?.topBarColor ?? initialState.topBarColor,
      });
      return of(branding, updateBrandingAssets());
    }),
  );

/**
 * Fetches the images of the branding. A failed image needs no message: the app shows its own image instead, and tries again
 * next time.
 */
export const updateBrandingAssetsEpic: Epic = (
  actions,
  { getState },
  { Group, WhiteLabel, ImageCache, PEKSplashModule },
) =>
  actions.pipe(
    ofType(updateBrandingAssets),
    mergeMap(() => {
      const state = getState();
      // `defer` delays the deletion until something subscribes, so nothing is deleted if the
      // version is unchanged. `ignoreElements` keeps the result of the deletion from being emitted
      // as an action.
      const dropSplash = defer(PEKSplashModule.invalidateSplashImages).pipe(ignoreElements());
      if (!WhiteLabel.isPublished(state)) return dropSplash.pipe(catchFailure());

      // The state holds null if there is no version. An undefined one would never equal it, and
      // the splash images would be deleted at each update.
      const assetsVersion = Group.assetsVersion(state) ?? null;
      /**
       * Downloads an image into the image cache. An image with a fixed `path` has the same key in all versions, so the
       * old version must be deleted first.
       */
      const fetchPicture = (name: BrandingAssetName, id?: number, path?: string) => {
        if (!id) return EMPTY;
        const key = path ? name : WhiteLabel.getBrandingKey(name, id, assetsVersion);
        // Failures are caught for each image, because an error inside `merge` would cancel the
        // other downloads.
        return defer(() => ImageCache.getS3(id, key, path)).pipe(ignoreElements(), catchFailure());
      };
      // `concat` starts the downloads only after the deletion has completed. If the deletion
      // fails, the new version isn't saved either, so the next update tries to delete again.
      const splash = concat(
        assetsVersion === state.brandingSettings.assetsVersion ? EMPTY : dropSplash,
        merge(
          fetchPicture(TALL_LOGO, WhiteLabel.tallLogoID(state), PEKSplashModule.TALL_LOGO_PATH),
          fetchPicture(SPLASH, WhiteLabel.splashScreenID(state), PEKSplashModule.SPLASH_PATH),
          of(saveBrandingSettings({ assetsVersion })),
        ),
      );
      return merge(
        fetchPicture(ICON, WhiteLabel.iconID(state)),
        fetchPicture(TOP_BAR_LOGO, WhiteLabel.topBarLogoID(state)),
        splash.pipe(catchFailure()),
      );
    }),
  );

export const brandingEpics = combineEpics(updateBrandingEpic, updateBrandingAssetsEpic);
