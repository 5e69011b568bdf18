import { Dimensions, useWindowDimensions } from 'react-native';

export const SCREEN_SIZES = { SM: 'SM', MD: 'MD', LG: 'LG', XL: 'XL' } as const;
export type ScreenSize = keyof typeof SCREEN_SIZES;

/** The narrowest window of each class, in points. Content grows no wider than `LG` on larger ones. */
export const BreakPoint = { SM: 320, MD: 375, LG: 744, XL: 1024 } as const;

/** What has the width of the window on a phone, and stands in its middle on a tablet. */
export const column = { width: '100%', maxWidth: BreakPoint.LG, alignSelf: 'center' } as const;

/** The width of one of so many equal cells. A hair less, so that the last one fits: phones reckon with fewer digits. */
export const shareOfRow = (count: number) => `${99.95 / count}%` as const;

const windowWidth = () => Dimensions.get('window').width;

const sizeOf = (width: number): ScreenSize => {
  if (width >= BreakPoint.XL) return SCREEN_SIZES.XL;
  if (width >= BreakPoint.LG) return SCREEN_SIZES.LG;
  return width >= BreakPoint.MD ? SCREEN_SIZES.MD : SCREEN_SIZES.SM;
};

/* Read at the moment of the call. A component that is to follow the window takes the hooks. */
export const getScreenSize = () => sizeOf(windowWidth());

export const useScreenSize = () => sizeOf(useWindowDimensions().width);

/** The padding at both sides that centres a column of `maxWidth`. */
export const getPagePadding = (maxWidth: number = BreakPoint.LG, fallback = 0) =>
  windowWidth() >= maxWidth ? (windowWidth() - maxWidth) / 2 : fallback;

const pickStyle = <Styles extends object, Key extends keyof Styles & string>(
  styles: Styles,
  key: Key,
  size: ScreenSize,
) => {
  const names = size === 'XL' ? [`${key}XL`, `${key}LG`] : [`${key}${size}`];
  return styles[(names.find((name) => name in styles) ?? key) as Key];
};

/** Of `card` and `cardLG`, the one for the window: an entry with its class in the name wins, and `XL` makes do with `LG`. */
export const getStyles = <Styles extends object, Key extends keyof Styles & string>(styles: Styles, key: Key) =>
  pickStyle(styles, key, getScreenSize());

export const useGetAdaptiveStyles = <Styles extends object, Key extends keyof Styles & string>(
  styles: Styles,
  key: Key,
) => pickStyle(styles, key, useScreenSize());
