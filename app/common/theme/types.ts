import type { ImageSourcePropType } from 'react-native';
import type { BrandingSettings } from '@/common/whiteLabel/types';

/** One shape of an icon. Without a colour of its own it takes the one that the icon is drawn in. */
export type IconLayer = { d: string; color?: string; opacity?: number };

/** An icon: a box, and in it one shape in one colour, or layers from back to front. */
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
  /** Stands in place of the title, in the apps of single businesses. */
  logo?: ImageSourcePropType;
};

export type FilterBadgeColors = TextColors & { backgroundColor: string; disabledBackgroundColor: string };

/**
 * How the app looks: what the components take their colours from. Built from one of the two looks, the business's
 * branding and its theme settings; a screen may lay some fields of its own over it.
 */
export type Theme = Partial<BrandingSettings> & {
  /** The status bar's texts: "light-content" for a dark top bar, "dark-content" for a light one. */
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
  /** Without a general colour, texts keep their own. */
  texts: { general: { color?: string }; title: Colored; p: Colored };
  input: { border: { borderColor: string }; color?: string; backgroundColor?: string };
  icons: { general: TextColors };
  appBar: AppBar;
  bottomBar: Omit<AppBar, 'button'> & { button: { text: TextColors & { inactiveColor: string } } };
  progressBar: { backgroundColor: string; barColor: string };
  errorColor: string;
  /** Pictures of the edition; the app's own look has none. */
  assets: {
    splashScreenUrl?: ImageSourcePropType;
    tallLogoUrl?: ImageSourcePropType;
    topBarLogoUrl?: ImageSourcePropType;
  };
  /** Lies over the splash picture behind the first steps, and hides it unless it is translucent. */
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

/** Some fields of a theme, to be laid over the rest. */
export type OverlayTheme = PartialDeep<Theme>;
type PartialDeep<T> = T extends object ? { [Key in keyof T]?: PartialDeep<T[Key]> } : T;

/** Makes a component's style sheet from the theme. */
export type StyleFunction<Styles> = (theme: Theme) => Styles;
export type StyledTheme<Styles> = Theme & { styles: Styles };

/** What `withTheme` gives a component. */
export type ThemeProps<Styles = object> = { theme: StyledTheme<Styles> };
