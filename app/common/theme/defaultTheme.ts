/*
 * Builds complete themes from a few colours that differ between looks or businesses.
 * `createDefaultTheme` spreads those colours over buttons, bars, badges and graphs, and takes the
 * rest from the fixed colour table. The default themes of both looks are made here once, when the
 * module loads, and the theme of an app for one business is made by the same function.
 * `brandedParts` holds ready-made pieces that are laid over such a theme when the top bar has a
 * colour of its own.
 */
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity } from '@/common/theme/colorUtils';
import type { AppBar, FilterBadgeColors, Theme, ThemeButton } from '@/common/theme/types';

const named = colorTable.colors;

/**
 * The control and link colours also get a paler variant through `changeOpacity`. A colour that it
 * cannot parse comes back unchanged, and the disabled state would then look like the enabled one.
 */
type ColorSet = {
  TOPBAR_COLOR: string;
  HYPERLINK: string;
  CONTROL_COLOR: string;
  /**
   * Background of the notification badge. The text on it is white in every theme built here, so
   * the colour has to be dark enough for that.
   */
  NOTIFICATION_COLOUR: string;
  SUMMARY_BG_COLOR: string;
};
type TextSet = {
  /**
   * Colour of the texts and buttons in the top bar, so it must be readable on `TOPBAR_COLOR`.
   * Texts on ordinary buttons don't use it.
   */
  textColor: string;
  /** Selects the colour of texts on buttons: `darkButtonTextColor` for "dark", otherwise `lightButtonTextColor`. */
  appThemeMode: string;
  lightButtonTextColor: string;
  darkButtonTextColor: string;
};

/**
 * Must stay above the exported themes, because they call it while the module loads. The result has
 * every part filled in, so callers such as `PelkTheme` only merge in what differs.
 */
export const createDefaultTheme = (colorSet: ColorSet, textSet: TextSet): Theme => {
  const { CONTROL_COLOR: control, HYPERLINK: link } = colorSet;
  const { textColor, appThemeMode, lightButtonTextColor, darkButtonTextColor } = textSet;
  // Any mode other than "dark" selects the light variant. Despite its name that can be a dark
  // colour: the redesigned look passes "light" and gets '#241F20', which is readable on its yellow
  // buttons.
  const buttonText = appThemeMode === 'dark' ? darkButtonTextColor : lightButtonTextColor;
  // The control colour at 20% opacity: 0.2 * 255 = 51, so '#FFCA10' becomes '#ffca1033'. What lies
  // behind a disabled button shows through.
  const disabledControl = changeOpacity(control, 0.2);
  // One object shared by all the buttons below that have a border. Changing it in place would
  // change them all, so override it with a new object.
  const border = { color: named.transparent, width: 0, radius: 0 };
  // Used for both `general` and `primary`. The text keeps its colour when disabled, so only the
  // paler background shows the state.
  const button: ThemeButton = {
    backgroundColor: control,
    backgroundColorDisabled: disabledControl,
    text: { color: buttonText, disabledColor: buttonText },
    border,
  };
  // Disabled and inactive texts are the text colour at 40% and 70% opacity, so they suit a dark or
  // a light bar without colours of their own. The bottom bar copies this object but replaces
  // `button` and `backgroundColor` entirely. It therefore keeps the title colours from here, but
  // its buttons have no background or border.
  const appBar: AppBar = {
    button: {
      backgroundColor: named.transparent,
      disabledBackgroundColor: named.transparent,
      text: {
        color: textColor,
        disabledColor: changeOpacity(textColor, 0.4),
        inactiveColor: changeOpacity(textColor, 0.7),
      },
      border,
    },
    title: { color: textColor },
    subTitle: { color: textColor },
    backgroundColor: colorSet.TOPBAR_COLOR,
  };
  // Both axes of a graph share this object.
  const axis = { grid: { color: '#D8D8D8' }, text: { color: named.gray3 } };

  return {
    type: 'default',
    primaryColor: control,
    accentColor: control,
    backgroundColor: named.white,
    buttons: {
      link: {
        backgroundColor: named.transparent,
        disabledBackgroundColor: named.transparent,
        text: {
          color: link,
          disabledColor: changeOpacity(link, 0.2),
          inactiveColor: named.gray,
          pressedColor: named.grayAluminium,
        },
        border,
      },
      general: button,
      primary: button,
      secondary: {
        backgroundColor: named.gray,
        backgroundColorDisabled: disabledControl,
        text: { color: named.white, disabledColor: named.white },
        border,
      },
    },
    texts: { general: {}, title: { color: named.onBoardingTitle }, p: { color: named.onBoardingText } },
    input: { border: { borderColor: named.lightGray } },
    icons: { general: { color: control, disabledColor: control } },
    appBar,
    bottomBar: {
      ...appBar,
      button: { text: { color: control, disabledColor: disabledControl, inactiveColor: named.grayAluminium } },
      backgroundColor: named.white,
    },
    progressBar: { backgroundColor: named.lightGray, barColor: control },
    errorColor: named.red,
    assets: {},
    splash: { pageColor: named.black, groupTextColor: named.white },
    formDivivder: named.lightGray,
    filterBadge: {
      color: control,
      disabledColor: named.disabledLightBlue,
      backgroundColor: named.white,
      disabledBackgroundColor: named.whiteDisabled,
    },
    notificationBadge: {
      color: named.white,
      disableColor: named.whiteDisabled,
      backgroundColor: colorSet.NOTIFICATION_COLOUR,
      disabledBackgroundColor: named.pink,
    },
    graph: {
      backgroundColor: named.white,
      yAxis: axis,
      xAxis: axis,
      marker: { text: { color: named.grayAluminium } },
      data: { line: { color: control }, circle: { color: control }, text: { color: control } },
      button: { backgroundColor: '#DCF7FF', backgroundColorDisabled: named.white, text: { color: control } },
    },
    summary: { backgroundColor: colorSet.SUMMARY_BG_COLOR },
    accomplishment: { badge: { backgroundColor: control, text: { color: named.gray9 } } },
  };
};

/** The default theme of the redesigned look. */
export const defaultThemeData = createDefaultTheme(
  {
    TOPBAR_COLOR: colors.gray[100],
    // Links have a darker blue, because the blue of the palette is too light for text.
    HYPERLINK: named.linkBlue,
    CONTROL_COLOR: colors.yellow[500],
    NOTIFICATION_COLOUR: named.red2,
    SUMMARY_BG_COLOR: colors.gray[100],
  },
  {
    textColor: colors.neutral[500],
    appThemeMode: 'light',
    lightButtonTextColor: colors.neutral[500],
    darkButtonTextColor: colors.white,
  },
);

/** The default theme of the classic look. */
export const defaultThemeDataOld = createDefaultTheme(
  {
    TOPBAR_COLOR: named.lightBlue,
    HYPERLINK: named.lightBlue,
    CONTROL_COLOR: named.lightBlue,
    NOTIFICATION_COLOUR: named.red2,
    SUMMARY_BG_COLOR: named.blue1,
  },
  {
    textColor: named.white,
    appThemeMode: 'light',
    lightButtonTextColor: colors.white,
    darkButtonTextColor: colors.white,
  },
);

/**
 * The colours of the top bar and the filter badge for businesses that have chosen their own colour for the top bar.
 * "Dark" and "Light" describe the chosen colour.
 */
export const brandedParts: {
  /**
   * For a dark bar, so texts and buttons are white. The blue background is only a starting value:
   * `MainScreenTheme` puts the bar colour of the build over it, and `LoginTheme` makes it
   * transparent.
   */
  appBarDark: AppBar;
  /**
   * For a light bar: texts are dark, except for the orange subtitle.
   */
  appBarLight: AppBar;
  /**
   * A white badge with blue content, which stands out on a dark bar.
   */
  filterBadeDark: FilterBadgeColors;
  /**
   * The reverse: a dark badge with white content for a light bar.
   */
  filterBadeLight: FilterBadgeColors;
} = {
  appBarDark: {
    button: {
      backgroundColor: named.transparent,
      disabledBackgroundColor: named.transparent,
      text: { color: named.white, disabledColor: named.whiteDisabled, inactiveColor: named.whiteInactive },
    },
    title: { color: named.white },
    subTitle: { color: named.white },
    backgroundColor: named.lightBlue,
  },
  appBarLight: {
    button: {
      backgroundColor: named.transparent,
      disabledBackgroundColor: named.transparent,
      text: { color: named.dark, disabledColor: named.grayAluminium, inactiveColor: named.lightGray },
    },
    title: { color: named.dark },
    subTitle: { color: named.orange },
    backgroundColor: named.lightGray1,
  },
  filterBadeDark: {
    color: named.lightBlue,
    disabledColor: named.lightGray3,
    backgroundColor: named.white,
    disabledBackgroundColor: named.whiteDisabled,
  },
  filterBadeLight: {
    color: named.white,
    disabledColor: named.lightGray,
    backgroundColor: named.dark,
    disabledBackgroundColor: named.grayAluminium,
  },
};
