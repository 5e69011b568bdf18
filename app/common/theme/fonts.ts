import type { TextStyle } from 'react-native';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import type { FontFace } from '@/platform/fonts/fonts';

export const FONT_FAMILIES = {
  /** The classic look's texts. */
  primary: { regular: 'BrandonText-Regular', medium: 'BrandonText-Medium', bold: 'BrandonText-Bold' },
  /** Large figures. */
  numeric: { regular: 'Akrobat-Regular', semiBold: 'Akrobat-SemiBold', bold: 'Akrobat-Bold' },
  /** The redesigned look's texts. */
  mulish: { regular: 'Mulish-Regular', medium: 'Mulish-Medium', bold: 'Mulish-Bold', black: 'Mulish-Black' },
} as const satisfies Record<string, Record<string, FontFace>>;

export const FontWeightTypes = { Regular: 'regular', Medium: 'medium', Bold: 'bold', Black: 'black' } as const;
export type FontWeightTypes = (typeof FontWeightTypes)[keyof typeof FontWeightTypes];

const { primary, mulish } = FONT_FAMILIES;
type Faces = Record<string, FontFace>;

/** Of both looks: the classic family has none. */
const italic: FontFace = 'Mulish-Italic';

/** By weight, and by the name of a fallback weight. The classic family has no black face. */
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
 * The rule that turns a weight into a face of the family: "mulish", or anything else for the classic one. Texts carry their
 * weight in the face, so that no system thickens one by itself. Android would take its own font for a weight or a slant.
 */
export const getFontStyleByFont = (family?: string) => (family === 'mulish' ? redesignedFace : classicFace);

/** Is the redesigned family in use? */
export const useMulishFont = () => useAppSelector(Group.allowTotalRedesign);
