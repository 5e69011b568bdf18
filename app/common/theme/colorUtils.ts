import { type ColorValue, processColor } from 'react-native';
import { weakMapMemoize } from 'reselect';

type Channels = [red: number, green: number, blue: number];

const limit = (value: number, max: number) => Math.min(Math.max(value, 0), max);
const hex = (bytes: number[]) => `#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`;
const alphaByte = (opacity: number) => Math.round(limit(opacity, 1) * 255);

/** The red, green and blue of any colour that React Native accepts, without its opacity. `undefined` for an invalid colour. */
const channelsOf = (color: ColorValue | undefined): Channels | undefined => {
  const value = processColor(color);
  return typeof value === 'number' ? [(value >> 16) & 255, (value >> 8) & 255, value & 255] : undefined;
};

/** The colour as "#rrggbbff", or the fallback if it is invalid. */
export const parseColor = <Fallback>(color: ColorValue | undefined, fallback: Fallback) => {
  const channels = channelsOf(color);
  return channels ? hex([...channels, 255]) : fallback;
};

/** The colour with this opacity, from 0 to 1, instead of its own. Returns an invalid colour unchanged. */
export const changeOpacity = (color: string, opacity: number) => {
  const channels = channelsOf(color);
  return channels ? hex([...channels, alphaByte(opacity)]) : color;
};

/** Like `changeOpacity`, in capital letters. The default opacity is for the background of selected elements. */
export const toHexWithAlpha = (color: string, alpha = 0.12) =>
  channelsOf(color) ? changeOpacity(color, alpha).toUpperCase() : color;

/** Turns "#rgb" or "#rrggbb" into "rgba(r,g,b,a)" with the given alpha. Any other format gives black. */
export const hexToRGBA = (color: string, alpha: number | string) => {
  const digits = color.length === 4 ? color.replace(/[^#]/g, '$&$&') : color;
  const [red, green, blue] = [1, 3, 5].map((at) =>
    digits.length === 7 ? Number.parseInt(digits.slice(at, at + 2), 16) : 0,
  );
  return `rgba(${red},${green},${blue},${alpha})`;
};

/** Adds the amount to each channel. A positive amount makes the colour lighter, a negative one darker. */
export const adjustColorLightness = (color: string, amount: number) =>
  hex((channelsOf(color) ?? [0, 0, 0]).map((channel) => limit(channel + amount, 255)));

const luminance = (channels: Channels) => {
  const [red, green, blue] = channels.map((channel) => {
    const part = channel / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};

/** Checks the contrast of two colours against WCAG 2. The ratio is 0 if one of them is invalid. */
export const checkContrastCompliance = (foreground: string, background: string) => {
  const [front, back] = [channelsOf(foreground), channelsOf(background)];
  const [darker, lighter] = front && back ? [luminance(front), luminance(back)].sort((a, b) => a - b) : [];
  const contrastRatio = darker === undefined ? 0 : (lighter + 0.05) / (darker + 0.05);
  return {
    contrastRatio,
    normalText: { AA: contrastRatio >= 4.5, AAA: contrastRatio >= 7 },
    largeText: { AA: contrastRatio >= 3, AAA: contrastRatio >= 4.5 },
    uiComponents: { AA: contrastRatio >= 3 },
  };
};

/** Darkens a colour until lines in this colour are visible on a white background. Keeps the hue. */
export const darkenForWhite = weakMapMemoize((color: string): string => {
  const channels = channelsOf(color);
  if (!channels || checkContrastCompliance(color, 'white').uiComponents.AA) return color;
  return darkenForWhite(hex(channels.map((channel) => Math.floor(channel * 0.95))));
});

/** Returns `{ [key]: value }` with the value at a path such as "appBar.title", or `{}` if there is no value. */
export const getValueByKey = (record: unknown, path: string, key: string): Record<string, unknown> => {
  const value = path.split('.').reduce<any>((inner, step) => inner?.[step], record);
  return value ? { [key]: value } : {};
};
