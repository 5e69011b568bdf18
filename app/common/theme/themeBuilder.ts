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

/** The top bar in the business's own colour, with texts that can be read on it. */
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
 * Makes a builder of the theme that the store asks for: the business's branding over the default, its theme settings over
 * that, the overlay over all. The same theme comes back until something that it is built from differs in content.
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

/** The same for the edition of one business, whose own look stands above what the store says. */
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
 * The theme with the overlay over it and the style sheet that the function makes of both. Made once for the three, however
 * many components ask, so that the rows of a list share one style sheet.
 */
export const styleBuilder = weakMapMemoize(
  <Styles>(value: Theme, mapThemeToStyles?: StyleFunction<Styles>, overlayTheme?: OverlayTheme) => {
    const theme = deepMerge(value, overlayTheme);
    return { ...theme, styles: mapThemeToStyles?.(theme) ?? {} } as StyledTheme<Styles>;
  },
);
