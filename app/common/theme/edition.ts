import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { brandedParts, createDefaultTheme } from '@/common/theme/defaultTheme';
import type { OverlayTheme, Theme } from '@/common/theme/types';
import { deepMerge } from '@/core/store/deepMerge';
import { build } from '@/platform/build/build';

/* The look of a business's own edition of the app: its colours and pictures come with the build. */

const { white, black, whiteDisabled, whiteInactive, transparent } = colorTable.colors;
const { barColor, controlColor } = build;
const onControl = checkContrastCompliance(white, controlColor).uiComponents.AA ? white : black;

const assets: Theme['assets'] = {
  splashScreenUrl: require('@/assets/made/edition/splash.png'),
  tallLogoUrl: require('@/assets/made/edition/tallLogo.png'),
  topBarLogoUrl: require('@/assets/made/edition/barLogo.png'),
};

/** The whole app's. */
export const PelkTheme: Theme = deepMerge(
  createDefaultTheme(
    {
      TOPBAR_COLOR: barColor,
      HYPERLINK: controlColor,
      CONTROL_COLOR: controlColor,
      NOTIFICATION_COLOUR: '#E4572E',
      SUMMARY_BG_COLOR: barColor,
    },
    { textColor: white, appThemeMode: 'light', lightButtonTextColor: onControl, darkButtonTextColor: onControl },
  ),
  {
    type: 'light-content',
    topBarColor: barColor,
    appBar: { logo: assets.topBarLogoUrl },
    assets,
    overlay: { opacity: 0.9 },
  },
);

/** Laid over the headers of the screens where a guest fills in their details. */
export const MainScreenTheme: OverlayTheme = {
  type: 'light-content',
  topBarColor: barColor,
  appBar: { ...brandedParts.appBarDark, backgroundColor: barColor },
};

/** Laid over the screens of signing in and up, which stand on the splash picture. */
export const LoginTheme: OverlayTheme = {
  ...MainScreenTheme,
  appBar: { ...brandedParts.appBarDark, backgroundColor: transparent },
  texts: { general: { color: white }, title: { color: white }, p: { color: white } },
  input: { color: white, backgroundColor: '#FFFFFF24', border: { borderColor: whiteInactive } },
  buttons: {
    link: {
      text: { color: white, disabledColor: whiteDisabled, inactiveColor: whiteInactive, pressedColor: whiteInactive },
    },
    secondary: { backgroundColor: transparent, text: { color: white, disabledColor: whiteDisabled } },
  },
  progressBar: { barColor: white },
  assets,
};
