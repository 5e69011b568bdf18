import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { brandedParts, createDefaultTheme } from '@/common/theme/defaultTheme';
import type { OverlayTheme, Theme } from '@/common/theme/types';
import { deepMerge } from '@/core/store/deepMerge';
import { build } from '@/platform/build/build';

/* The theme of an app for one business. Its colours and images are part of the build. */

const { white, black, whiteDisabled, whiteInactive, transparent } = colorTable.colors;
const { barColor, controlColor } = build;
const onControl = checkContrastCompliance(white, controlColor).uiComponents.AA ? white : black;

const assets: Theme['assets'] = {
  splashScreenUrl: require('@/assets/made/edition/splash.png'),
  tallLogoUrl: require('@/assets/made/edition/tallLogo.png'),
  topBarLogoUrl: require('@/assets/made/edition/barLogo.png'),
};

/** The theme of the whole app. */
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

/** The overlay theme for the headers of the screens where guests enter their details. */
export const MainScreenTheme: OverlayTheme = {
  type: 'light-content',
  topBarColor: barColor,
  appBar: { ...brandedParts.appBarDark, backgroundColor: barColor },
};

/** The overlay theme for the sign-in and sign-up screens, which have the splash image as background. */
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
