import type { ImageSourcePropType } from 'react-native';
import type { BrandingSettings } from '@/common/whiteLabel/types';

/** A shape of an icon. Without a colour, it has the icon's colour. */
export type IconLayer = { d: string; color?: string; opacity?: number };

/** An icon: its size, and either one path or several layers, from back to front. */
export type IconDefinition = { width: number; height: number; path: string | readonly IconLayer[] };

type Border = { color: string; width: number; radius: number };
type TextColors = { color: string; disabledColor: string };
type Colored = { color: string };

export type ThemeButton = {
  backgroundColor: string;
  backgroundColorDisabled: string;
  text: TextColors;
  border: Border;
};

export type AppBar = {
  button: {
    backgroundColor: string;
    disabledBackgroundColor: string;
    text: TextColors & { inactiveColor: string };
    border?: Border;
  };
  title: Colored;
  subTitle: Colored;
  backgroundColor: string;
  /** The logo that replaces the title in apps for single businesses. */
  logo?: ImageSourcePropType;
};

export type FilterBadgeColors = TextColors & { backgroundColor: string; disabledBackgroundColor: string };

/**
 * The colours and images that components use. The theme is built from the classic or the redesigned look, the business's
 * branding and its theme settings. A screen can override some fields.
 */
export type Theme = Partial<BrandingSettings> & {
  /** The style of the status bar: "light-content" for a dark top bar, "dark-content" for a light one. */
  type: 'default' | 'light-content' | 'dark-content';
  primaryColor: string;
  accentColor: string;
  backgroundColor: string;
  buttons: {
    link: Omit<ThemeButton, 'backgroundColorDisabled' | 'text'> & {
      disabledBackgroundColor: string;
      text: TextColors & { inactiveColor: string; pressedColor: string };
    };
    general: ThemeButton;
    primary: ThemeButton;
    secondary: ThemeButton;
  };
  /** The colours of texts. `general` may be without a colour: then each text keeps its own. */
  texts: { general: { color?: string }; title: Colored; p: Colored };
  input: { border: { borderColor: string }; color?: string; backgroundColor?: string };
  icons: { general: TextColors };
  appBar: AppBar;
  bottomBar: Omit<AppBar, 'button'> & { button: { text: TextColors & { inactiveColor: string } } };
  progressBar: { backgroundColor: string; barColor: string };
  errorColor: string;
  /** Images of an app for one business. Otherwise empty. */
  assets: {
    splashScreenUrl?: ImageSourcePropType;
    tallLogoUrl?: ImageSourcePropType;
    topBarLogoUrl?: ImageSourcePropType;
  };
  /**
   * A colour that is drawn over the splash image behind the first screens. It must be translucent, because it would
   * hide the image otherwise.
   */
  overlay?: { color?: string; opacity?: number };
  splash: { pageColor: string; groupTextColor: string };
  formDivivder: string;
  filterBadge: FilterBadgeColors;
  notificationBadge: { color: string; disableColor: string; backgroundColor: string; disabledBackgroundColor: string };
  graph: {
    backgroundColor: string;
    yAxis: { grid: Colored; text: Colored };
    xAxis: { grid: Colored; text: Colored };
    marker: { text: Colored };
    data: { line: Colored; circle: Colored; text: Colored };
    button: { backgroundColor: string; backgroundColorDisabled: string; text: Colored };
  };
  summary: { backgroundColor: string };
  accomplishment: { badge: { backgroundColor: string; text: Colored } };
  splashSettings?: Record<string, unknown>;
};

/** Fields that override those of the theme. */
export type OverlayTheme = PartialDeep<Theme>;
type PartialDeep<T> = T extends object ? { [Key in keyof T]?: PartialDeep<T[Key]> } : T;

/** Creates a component's style sheet from the theme. */
export type StyleFunction<Styles> = (theme: Theme) => Styles;
export type StyledTheme<Styles> = Theme & { styles: Styles };

/** The props that `withTheme` adds. */
export type ThemeProps<Styles = object> = { theme: StyledTheme<Styles> };
