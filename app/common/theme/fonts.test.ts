/*
 * Checks which font file is chosen for a weight, and two helpers for text variants and the system
 * text size.
 */
import { Dimensions } from 'react-native';
import { type FontWeightTypes, getFontStyleByFont } from '@/common/theme/fonts';
import { getFontScaleValue, getTypografyVariant } from '@/common/theme/typography';

// A weight with a font of its own wins over the fallback, so '400' with 'bold' stays regular. No
// family lists '600' or '300', so there the fallback decides, and without one the result is
// regular.
test.each<[any, FontWeightTypes | undefined, string, string]>([
  [undefined, undefined, 'BrandonText-Regular', 'Mulish-Regular'],
  ['400', 'bold', 'BrandonText-Regular', 'Mulish-Regular'],
  [500, undefined, 'BrandonText-Medium', 'Mulish-Medium'],
  ['800', undefined, 'BrandonText-Bold', 'Mulish-Bold'],
  ['900', undefined, 'BrandonText-Bold', 'Mulish-Black'],
  ['600', undefined, 'BrandonText-Regular', 'Mulish-Regular'],
  ['600', 'bold', 'BrandonText-Bold', 'Mulish-Bold'],
  ['300', 'black', 'BrandonText-Bold', 'Mulish-Black'],
])('selects the font for weight %s and fallback %s', (weight, fallback, classic, redesigned) => {
  expect(getFontStyleByFont('brandon')(weight, fallback)).toEqual({ fontFamily: classic });
  // Without a family name the classic fonts are used.
  expect(getFontStyleByFont()(weight, fallback)).toEqual({ fontFamily: classic });
  expect(getFontStyleByFont('mulish')(weight, fallback)).toEqual({ fontFamily: redesigned });
});

test('an unknown text variant has no style', () => {
  expect(getTypografyVariant('h1')).toEqual({ fontSize: 34, lineHeight: 43, fontWeight: '900' });
  expect(getTypografyVariant('h7' as any)).toBeUndefined();
});

// Values between 1 and 1.35 pass unchanged.
test.each([
  [0.85, 1],
  [1.2, 1.2],
  [2, 1.35],
])('a system text size of %s is limited to %s', (fontScale, expected) => {
  // Replaces the whole result of `Dimensions.get`, so only `fontScale` can be read here.
  jest.spyOn(Dimensions, 'get').mockReturnValue({ fontScale } as any);
  expect(getFontScaleValue()).toBe(expected);
});
