import { weakMapMemoize } from 'reselect';
import { colorTable } from '@/common/theme/colorTable';
import { brandedParts } from '@/common/theme/defaultTheme';
import type { OverlayTheme, StyledTheme, StyleFunction, Theme } from '@/common/theme/types';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import type { BrandingSettings } from '@/common/whiteLabel/types';
import { deepMerge } from '@/core/store/deepMerge';
import { createDeepEqualSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';

type Input = { defaultThemeData: Theme; state: RootState; overlayTheme?: OverlayTheme };
type EditionInput = { defaultThemeData: Theme; PelkTheme: Theme; overlayTheme?: OverlayTheme };

/** The top bar in the business's own colour, with readable texts. */
export const brandedTopBar = ({ topBarColor, splashBackground }: BrandingSettings) => {
  const { appBarDark, appBarLight, filterBadeDark, filterBadeLight } = brandedParts;
  if (topBarColor && splashBackground !== '#FFF') {
    return {
      type: 'light-content',
      appBar: { ...appBarDark, backgroundColor: topBarColor },
      filterBadge: { ...filterBadeDark, color: topBarColor },
    };
  }
  const color = topBarColor || colorTable.colors.topBarColor;
  return {
    type: 'dark-content',
    appBar: { ...appBarLight, backgroundColor: color },
    filterBadge: { ...filterBadeLight, color },
  };
};

/**
 * Creates a function that builds the theme. It merges the default theme, the business's branding, its theme settings and the
 * overlay; later ones take precedence. The result stays the same object until the content of one of them changes.
 */
export const themeBuilder = () =>
  createDeepEqualSelector(
    [
      ({ defaultThemeData }: Input) => defaultThemeData,
      ({ state }: Input) => state.brandingSettings,
      ({ state }: Input) => state.groupSettings[User.id(state)]?.themes,
      ({ overlayTheme }: Input) => overlayTheme,
    ],
    (defaultThemeData, branding, themes, overlayTheme) => {
      const topBar = branding.isAppCustom && !WhiteLabel.isCustomThemedApp ? brandedTopBar(branding) : undefined;
      const layers = [topBar, themes?.splashSettings, branding, themes, overlayTheme];
      return layers.reduce<Theme>((theme, layer) => deepMerge(theme, layer), defaultThemeData);
    },
  );

/**
 * Creates a function that builds the theme in an app for one business. It uses the app's own theme instead of the business's
 * settings in the store.
 */
export const themeBuilderPelk = () =>
  createDeepEqualSelector(
    [
      ({ defaultThemeData }: EditionInput) => defaultThemeData,
      ({ PelkTheme }: EditionInput) => PelkTheme,
      ({ overlayTheme }: EditionInput) => overlayTheme,
    ],
    (defaultThemeData, PelkTheme, overlayTheme) => deepMerge(deepMerge(defaultThemeData, PelkTheme), overlayTheme),
  );

/**
 * Merges the overlay into the theme and creates the component's style sheet. Memoized, so that all components of one type, such
 * as the rows of a list, share one style sheet.
 */
export const styleBuilder = weakMapMemoize(
  <Styles>(value: Theme, mapThemeToStyles?: StyleFunction<Styles>, overlayTheme?: OverlayTheme) => {
    const theme = deepMerge(value, overlayTheme);
    return { ...theme, styles: mapThemeToStyles?.(theme) ?? {} } as StyledTheme<Styles>;
  },
);
