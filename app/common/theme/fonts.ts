import type { TextStyle } from 'react-native';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import type { FontFace } from '@/platform/fonts/fonts';

export const FONT_FAMILIES = {
  /** The fonts for texts in the classic look. */
  primary: { regular: 'BrandonText-Regular', medium: 'BrandonText-Medium', bold: 'BrandonText-Bold' },
  /** The fonts for large numbers. */
  numeric: { regular: 'Akrobat-Regular', semiBold: 'Akrobat-SemiBold', bold: 'Akrobat-Bold' },
  /** The fonts for texts in the redesigned look. */
  mulish: { regular: 'Mulish-Regular', medium: 'Mulish-Medium', bold: 'Mulish-Bold', black: 'Mulish-Black' },
} as const satisfies Record<string, Record<string, FontFace>>;

export const FontWeightTypes = { Regular: 'regular', Medium: 'medium', Bold: 'bold', Black: 'black' } as const;
export type FontWeightTypes = (typeof FontWeightTypes)[keyof typeof FontWeightTypes];

const { primary, mulish } = FONT_FAMILIES;
type Faces = Record<string, FontFace>;

/** The italic font of both looks, since the classic family has none. */
const italic: FontFace = 'Mulish-Italic';

/**
 * The fonts of the classic look by weight, and the `fallbacks` for any other weight. This family has no black font, so
 * bold replaces it.
 */
const CLASSIC: { weights: Faces; fallbacks: Record<FontWeightTypes, FontFace> } = {
  weights: {
    normal: primary.regular,
    400: primary.regular,
    500: primary.medium,
    bold: primary.bold,
    700: primary.bold,
    800: primary.bold,
    900: primary.bold,
    italic,
  },
  fallbacks: { ...primary, black: primary.bold },
};
const REDESIGNED: typeof CLASSIC = {
  weights: {
    normal: mulish.regular,
    400: mulish.regular,
    500: mulish.medium,
    bold: mulish.bold,
    700: mulish.bold,
    800: mulish.bold,
    black: mulish.black,
    900: mulish.black,
    italic,
  },
  fallbacks: mulish,
};

const faceChooser =
  ({ weights, fallbacks }: typeof CLASSIC) =>
  (weight?: TextStyle['fontWeight'] | 'italic', fallback: FontWeightTypes = FontWeightTypes.Regular) => ({
    fontFamily: weights[String(weight)] ?? fallbacks[fallback],
  });
const classicFace = faceChooser(CLASSIC);
const redesignedFace = faceChooser(REDESIGNED);

/**
 * Returns a function that selects the font for a weight, from the family "mulish" or else from the classic family. Each
 * weight is a font of its own, so styles must not set `fontWeight` or `fontStyle`: iOS and browsers would make the font
 * bolder still, and Android would replace it with a system font.
 */
export const getFontStyleByFont = (family?: string) => (family === 'mulish' ? redesignedFace : classicFace);

/** True if the app uses the font of the redesigned look. */
export const useMulishFont = () => useAppSelector(Group.allowTotalRedesign);
