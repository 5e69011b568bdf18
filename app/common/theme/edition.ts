import { colorTable } from '@/common/theme/colorTable';
import { brandedParts, createDefaultTheme } from '@/common/theme/defaultTheme';
import type { OverlayTheme, Theme } from '@/common/theme/types';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { deepMerge } from '@/core/store/deepMerge';

/*
 * The look of a business's own edition of the app. A new edition brings its colours and pictures here; the business now
 * in it is the sandbox's.
 */

const { white, whiteDisabled, whiteInactive, transparent } = colorTable.colors;
const NIGHT = '#0B1F2E';
const TEAL = '#0B7A75';

const splashScreenUrl = require('@/assets/made/edition/splash.png');
const assets: Theme['assets'] = WhiteLabel.isCustomThemedApp
  ? {
      splashScreenUrl,
      tallLogoUrl: require('@/assets/made/edition/northsideTall.png'),
      topBarLogoUrl: require('@/assets/made/edition/northsideBar.png'),
    }
  : {
      splashScreenUrl,
      tallLogoUrl: require('@/assets/made/edition/quillmoorTall.png'),
      topBarLogoUrl: require('@/assets/made/edition/quillmoorBar.png'),
    };

/** The whole app's. */
export const PelkTheme: Theme = deepMerge(
  createDefaultTheme(
    {
      TOPBAR_COLOR: NIGHT,
      HYPERLINK: TEAL,
      CONTROL_COLOR: TEAL,
      NOTIFICATION_COLOUR: '#E4572E',
      SUMMARY_BG_COLOR: NIGHT,
    },
    { textColor: white, appThemeMode: 'light', lightButtonTextColor: white, darkButtonTextColor: white },
  ),
  {
    type: 'light-content',
    topBarColor: NIGHT,
    appBar: { logo: assets.topBarLogoUrl },
    assets,
    overlay: { opacity: 0.9 },
  },
);

/** Laid over the headers of the screens where a guest fills in their details. */
export const MainScreenTheme: OverlayTheme = {
  type: 'light-content',
  topBarColor: NIGHT,
  appBar: { ...brandedParts.appBarDark, backgroundColor: NIGHT },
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
