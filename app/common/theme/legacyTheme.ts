import { colorTable } from '@/common/theme/colorTable';
import { brandedTopBar } from '@/common/theme/themeBuilder';
import type { OverlayTheme } from '@/common/theme/types';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import type { BrandingSettings } from '@/common/whiteLabel/types';
import { deepMerge } from '@/core/store/deepMerge';

/**
 * The default theme for apps that are made for a single business. It has an old format, because the builds of those
 * apps contain changes to this theme as JSON.
 */
export const legacyThemeColors = {
  colorPalette: {
    red: '#C93325',
    blue: '#0078AA',
    green: '#76BD23',
    yellow: '#FFB400',
    black: '#000000',
    darkGrey: '#606366',
    lightGray: '#DAE0E5',
  },
  themeColor: {
    mode: 'dark',
    accentColor: '#ffffff',
    accentColorDisabled: '#8e8e8e',
    inactiveColor: '#8e8e8e',
    linkColor: '#02a3ef',
  },
  login: {
    mode: 'light',
    button: {
      backgroundColor: '#0c9ee3',
      backgroundColorDisabled: 'rgba(255, 255, 255, 0.3)',
      textColor: '#ffffff',
    },
  },
  loginSequence: { mode: 'light', progressBar: { barColor: '#0c9ee3' }, backgroundColor: '#ffffff' },
  filterBadge: { backgroundColor: '#02a3ef', disabledBackgroundColor: '#F5F5F5' },
  notificationBadge: { backgroundColor: '#ff5366', disabledBackgroundColor: '#A2AAAD' },
  buttons: { generalColor: '#0c9ee3', generalDisabledColor: '#A2AAAD', textColor: '#ffffff' },
  icons: { color: '#0c9ee3', disabledColor: '#A2AAAD' },
  bottomBar: { button: { textColor: '#0c9ee3' }, backgroundColor: '#F5F5F5' },
  progressBar: { barColor: '#0c9ee3' },
  graph: { color: '#0c9ee3', button: { backgroundColor: '#02a3ef' } },
  appBar: {
    mode: 'light',
    backgroundColor: '#ffffff',
    button: { textColor: '#444444', disabledColor: '#ADADAD' },
    title: { textColor: '#444444' },
  },
  summary: { backgroundColor: '#0c9ee3' },
  accomplishment: { badge: { backgroundColor: '#0c9ee3', textColor: '#373737' } },
};

/**
 * Merges the default theme in the old format, the business's top bar and the build's own theme. If several of them set
 * a field, the last one counts.
 */
export const themesMerger = ({ brandingSettings }: { brandingSettings: BrandingSettings }) =>
  deepMerge(
    deepMerge(legacyThemeColors, brandingSettings.isAppCustom ? brandedTopBar(brandingSettings) : undefined),
    WhiteLabel.getCustomThemeJson(),
  );

/**
 * Returns a theme for the top and the bottom bar in the business's own colour. The theme is empty if the business has
 * no app of its own.
 */
export const partialTheme = ({ isAppCustom, topBarColor, splashBackground }: BrandingSettings): OverlayTheme => {
  if (!isAppCustom || !topBarColor) return {};
  const isDark = splashBackground === '#000';
  const text = { color: isDark ? colorTable.colors.white : colorTable.colors.black };
  const appBar = { backgroundColor: topBarColor, title: text, button: { text } };
  return { type: isDark ? 'light-content' : 'dark-content', appBar, bottomBar: appBar };
};

/** Adds the business's logo to the top bar, if the business has an app of its own. */
export const mapNormalPelkLogo = <Settings extends { isAppCustom: boolean; topBarLogoUrl?: string }>(
  settings: Settings,
): Settings =>
  settings.isAppCustom ? deepMerge(settings, { appBar: { logo: { uri: settings.topBarLogoUrl } } }) : settings;
