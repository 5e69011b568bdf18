import { Dimensions, useWindowDimensions } from 'react-native';

export const SCREEN_SIZES = { SM: 'SM', MD: 'MD', LG: 'LG', XL: 'XL' } as const;
export type ScreenSize = keyof typeof SCREEN_SIZES;

/** The minimum window width for each size, in points. On larger windows the content isn't wider than `LG`. */
export const BreakPoint = { SM: 320, MD: 375, LG: 744, XL: 1024 } as const;

/** A column that is as wide as the window on a phone, and centred on a tablet. */
export const column = { width: '100%', maxWidth: BreakPoint.LG, alignSelf: 'center' } as const;

/**
 * Returns the width of a cell in a row of equal cells. It is slightly smaller than the exact share: phones round it, and the
 * last cell might not fit into the row.
 */
export const shareOfRow = (count: number) => `${99.95 / count}%` as const;

const windowWidth = () => Dimensions.get('window').width;

const sizeOf = (width: number): ScreenSize => {
  if (width >= BreakPoint.XL) return SCREEN_SIZES.XL;
  if (width >= BreakPoint.LG) return SCREEN_SIZES.LG;
  return width >= BreakPoint.MD ? SCREEN_SIZES.MD : SCREEN_SIZES.SM;
};

/* Returns the size at the time of the call. A component that has to follow the window uses `useScreenSize`. */
export const getScreenSize = () => sizeOf(windowWidth());

export const useScreenSize = () => sizeOf(useWindowDimensions().width);

/** Returns the padding on both sides that centres a column of `maxWidth`. */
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

/**
 * Returns the style that fits the window's size. For the key `card`, a large window gets `cardLG` if this style exists, and
 * otherwise `card`. An `XL` window gets `cardXL`, or else `cardLG`.
 */
export const getStyles = <Styles extends object, Key extends keyof Styles & string>(styles: Styles, key: Key) =>
  pickStyle(styles, key, getScreenSize());

export const useGetAdaptiveStyles = <Styles extends object, Key extends keyof Styles & string>(
  styles: Styles,
  key: Key,
) => pickStyle(styles, key, useScreenSize());
