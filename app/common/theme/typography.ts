import { Dimensions, type TextStyle } from 'react-native';

/** The text styles of the redesigned look: headings, then paragraphs from large to small. */
const variants = {
  h1: { fontSize: 34, lineHeight: 43, fontWeight: '900' },
  h2: { fontSize: 28, lineHeight: 35, fontWeight: '700' },
  h3: { fontSize: 22, lineHeight: 28, fontWeight: '800' },
  h4: { fontSize: 20, lineHeight: 25, fontWeight: '800' },
  h5: { fontSize: 17, lineHeight: 21, fontWeight: '700' },
  h6: { fontSize: 15, lineHeight: 19, fontWeight: '800' },
  p: { fontSize: 17, lineHeight: 20, fontWeight: '400' },
  sp: { fontSize: 15, lineHeight: 19, fontWeight: '400' },
  cp: { fontSize: 13, lineHeight: 16, fontWeight: '400' },
  scp: { fontSize: 12, lineHeight: 15, fontWeight: '400' },
} as const satisfies Record<string, TextStyle>;
export type TypographyVariant = keyof typeof variants;

export const getTypografyVariant = (name?: TypographyVariant): TextStyle | undefined => name && variants[name];

/** The text sizes that layouts support, relative to the normal size. */
export const FontScales = { L: 1, XL: 1.12, XXL: 1.23, XXXL: 1.35 } as const;

/** The system's text size, limited to the range that layouts support. */
export const getFontScaleValue = () =>
  Math.min(Math.max(Dimensions.get('window').fontScale, FontScales.L), FontScales.XXXL);
