import { type ColorValue, processColor } from 'react-native';
import { weakMapMemoize } from 'reselect';

type Channels = [red: number, green: number, blue: number];

const limit = (value: number, max: number) => Math.min(Math.max(value, 0), max);
const hex = (bytes: number[]) => `#${bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('')}`;
const alphaByte = (opacity: number) => Math.round(limit(opacity, 1) * 255);

/** Reads any colour that the toolkit understands. Its opacity is left out; nothing comes of what is no colour. */
const channelsOf = (color: ColorValue | undefined): Channels | undefined => {
  const value = processColor(color);
  return typeof value === 'number' ? [(value >> 16) & 255, (value >> 8) & 255, value & 255] : undefined;
};

/** The colour as "#rrggbbff", or the fallback unchanged. */
export const parseColor = <Fallback>(color: ColorValue | undefined, fallback: Fallback) => {
  const channels = channelsOf(color);
  return channels ? hex([...channels, 255]) : fallback;
};

/** The colour at an opacity of 0 to 1, whatever its own was. What is no colour comes back unchanged. */
export const changeOpacity = (color: string, opacity: number) => {
  const channels = channelsOf(color);
  return channels ? hex([...channels, alphaByte(opacity)]) : color;
};

/** `changeOpacity` in capitals. The default makes the light fill behind what is selected in an accent colour. */
export const toHexWithAlpha = (color: string, alpha = 0.12) =>
  channelsOf(color) ? changeOpacity(color, alpha).toUpperCase() : color;

/** "rgba(r,g,b,a)" of "#rgb" or "#rrggbb"; the alpha is put in as it is. Anything else gives black. */
export const hexToRGBA = (color: string, alpha: number | string) => {
  const digits = color.length === 4 ? color.replace(/[^#]/g, '$&$&') : color;
  const [red, green, blue] = [1, 3, 5].map((at) =>
    digits.length === 7 ? Number.parseInt(digits.slice(at, at + 2), 16) : 0,
  );
  return `rgba(${red},${green},${blue},${alpha})`;
};

/** The colour with the amount added to each channel: lighter above 0, darker below. */
export const adjustColorLightness = (color: string, amount: number) =>
  hex((channelsOf(color) ?? [0, 0, 0]).map((channel) => limit(channel + amount, 255)));

const luminance = (channels: Channels) => {
  const [red, green, blue] = channels.map((channel) => {
    const part = channel / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};

/** How well one colour can be read on another, by the WCAG 2 rules. The ratio is 0 when either is no colour. */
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

/** The colour, darkened until lines in it can be made out on white. It keeps its hue. */
export const darkenForWhite = weakMapMemoize((color: string): string => {
  const channels = channelsOf(color);
  if (!channels || checkContrastCompliance(color, 'white').uiComponents.AA) return color;
  return darkenForWhite(hex(channels.map((channel) => Math.floor(channel * 0.95))));
});

/** The value that a dotted path leads to, alone in a record under the given key; an empty record when there is none. */
export const getValueByKey = (record: unknown, path: string, key: string): Record<string, unknown> => {
  const value = path.split('.').reduce<any>((inner, step) => inner?.[step], record);
  return value ? { [key]: value } : {};
};
